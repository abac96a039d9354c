#pragma once
#include <functional>
#include <string>

#include "base/ui_base_wnd.h"
#include "features/common/popup.h"
#include "features/common/row_list.h"
#include "features/common/tabs.h"
#include "tables/plane_tables.h"

class CurveScrollView;

// A page of the skins' window.
class MemberSkinBaseLayout : public engine::Node {
 public:
  explicit MemberSkinBaseLayout(const std::string& file);
  ~MemberSkinBaseLayout() override;
  virtual void Open(bool slides) = 0;
  void Close();

 protected:
  Ui m_oRoot;
};

// One skin at a time, to activate, wear or take off.
class MemberSkinSelectLayout : public MemberSkinBaseLayout {
 public:
  MemberSkinSelectLayout(Choices* window, std::function<void()> onHelp);
  void Open(bool slides) override;
  void update(float dt) override;

 private:
  using Row = CTblMemberSkin::CItem;

  bool resetPanelSkinContainer(int filter);
  void OnFilter(int filter);
  void onRequestBagCallback();
  void onRequestActiveCallback(const uint16_t& skin);
  void Outdate() { m_nShown = 0; }
  void Show(const Row& skin);
  void ShowOffer(const Row& skin);
  void TouchAdvanceButton();

  CurveScrollView* m_poCarousel = nullptr;
  Ui m_oStage, m_oDetails;
  Tabs m_oFilters;
  uint16_t m_nShown = 0, m_nAwaited = 0;  // the second is selected once the skins have come
  std::string m_strModel;
  OwnChoice m_oChoice;
};

// All skins as cards, and what they add up to.
class MemberSkinCollectionLayout : public MemberSkinBaseLayout {
 public:
  explicit MemberSkinCollectionLayout(std::function<void(uint16_t skin)> onCard);
  void Open(bool slides) override;

 private:
  void onRequestStarUpCallback();
  void updateProp();
  void updateCard(const Ui& card, size_t index);

  std::function<void(uint16_t)> m_pfCard;
  Ui m_oTop;
  engine::Vec2 m_oTopPlace;
  LongList m_oList;
};

class MemberSkinStarUpLayout : public Popup {
 public:
  MemberSkinStarUpLayout();
  ~MemberSkinStarUpLayout() override;
  void Show(uint16_t skin);

 private:
  void initData();
  void ShowPrice(const tagSTblItemCount* price);
  void TouchStarUpButton();

  uint16_t m_nSkin = 0;
};

class MemberSkinWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override;
  void Enter(bool opened) override;
  void AskAgain() override;

 private:
  void ShowPage(MemberSkinBaseLayout* page, bool slides = true);
  void showCollectionRedPoint();
  void TouchBackButton();

  engine::RefPtr<MemberSkinBaseLayout> m_poBrowse, m_poCollection;
  MemberSkinBaseLayout* m_poShown = nullptr;
  OwnChoice m_oPage{this, [this] { return m_poShown == m_poCollection.get(); },
                    [this](int) { ShowPage(m_poCollection, false); }};
};
