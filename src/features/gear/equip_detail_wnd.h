#pragma once

#include "features/common/tabs.h"
#include "features/gear/equip_wnd.h"

// The piece in the selected slot, with a page each for its level, its quality and its stars.
class EquipDetailWnd : public EquipWnd {
 public:
  using EquipWnd::EquipWnd;
  void InitWnd(void* param) override;
  void UpdateWnd() override { model().setEquipDetailDirty(true); }
  void Enter(bool opened) override;
  void Leave(bool closed) override;
  void update(float dt) override;

 private:
  enum Page { kLevelPage, kQualityPage, kStarPage, kPages };
  static constexpr size_t kPropRows = 4;

  void BindTopWidget();
  void BindBodyWidget();
  void BindTapOrHold(const Ui& button, float interval, bool (EquipDetailWnd::*press)(),
                     void (EquipDetailWnd::*act)());
  void EndPress();
  void ShowTop(const EquipPiece& piece);
  void ShowProps(const EquipPiece& piece);
  void ShowGains(MessageWnd::MessageType banner, int64_t least);
  void TellShortage() const;
  void OnTab(int page);
  void OnChange();

  void BindLevelPage();
  void ShowLevelPage(const EquipPiece& piece);
  bool OnLevelupClick();
  void OnScheOneKeyLevelupEquip();

  // --- equip_detail_pages.cpp ---
  void BindQualityPage();
  void ShowQualityPage(const EquipPiece& piece);
  void ShowMaterials(const EquipPiece& piece);
  void OnQualityUpClick();
  void OnQualityRaised();

  void BindStarPage();
  void ShowStarPage(const EquipPiece& piece);
  void ShowStars(int star);
  void ShowStarProgress(int64_t exp, int64_t needed);
  void ShowStarPrices(const EquipStarRow& row);
  void OfferPriceOf(const EquipStarRow& row);
  bool OnUpStarBtnQuickClick();
  void OnUpStarBtnClick();

  Ui m_oTop, m_oLevel, m_oPage[kPages];
  Tabs m_oTabs, m_oPriceOptions;
  int m_nPriceChosen = 0;  // m_oPriceOptions differs where a star lacks that price
  std::vector<Ui> m_oVecStar;
  PropRows m_oShownProps;
  Word m_nEnteredItem = 0;
  float m_fStarPercent = 0;
};
