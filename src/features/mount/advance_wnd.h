/*
 * Declares the window with its frame and its pages kept apart. The frame decides which page may be
 * shown and hands that page's update method the Mount and the roll flag. The pages draw into their
 * own entry of m_oPanels. A refresh takes the page to draw from MountData, not from a member here.
 */
#pragma once
#include "base/ui_base_wnd.h"
#include "features/common/tabs.h"
#include "features/mount/mount_data.h"
#include "model/properties.h"
#include "tables/companion_tables.h"

struct tagGMPKG_GUAZAI_LEVELUP_ACK;

// Develops the selected mount, in one of four ways.
class PlaneMountAdvanceWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override;
  void Enter(bool opened) override;
  void UpdateWnd() override { Redraw(false); }

 private:
  using Row = CTblGuaZai::CItem;
  // Raw pointers into the player's items and the table, meant to live for one call. Make a new one
  // for each event and test it before use.
  struct Mount {  // the selected one
    Mount();
    explicit operator bool() const { return row != nullptr; }
    const CTblGuaZaiStarUp::CItem* Star() const;
    PropMap Props() const;
    // Must stay declared before row, whose initializer reads it.
    const tagGMDT_ITEM* item = nullptr;
    const Row* row = nullptr;
  };
  // The values index the tabs, the gates and m_oPanels; kPages is their count and must stay last.
  enum Page { kStrengthen, kRefine, kStarUp, kEvolution, kPages };
  // Lowest qualities, each inclusive: a mount of 400 is offered awakening but not evolution.
  static constexpr Word kStarQuality = 300, kAwakeQuality = 400, kEvolutionQuality = 410;

  // --- The frame. With `roll` numbers that have grown count up. ---
  void OnTab(int page);
  void changeAdvanceByType(int page, bool roll);
  void Redraw(bool roll);
  void ShowHead(const Mount& mount, bool roll);
  void Celebrate(const char* sound);
  void Disconnect();

  // --- The pages (advance_pages.cpp) ---
  void BindBottles();
  void updateStrengthenLayout(const Mount& mount, bool roll);
  bool CheckLevelUpCondition(Word bottle, bool show);
  void onScheAutoLevelUp(Word bottle, float held);
  void OnLevelUp(const tagGMPKG_GUAZAI_LEVELUP_ACK& answer);

  void updateRefineLayout(const Mount& mount, bool roll);
  void handleRefineButtonTouched();

  void BindStarUp();
  void updateStarupLayout(const Mount& mount, bool roll);
  void ShowStarProps(const Mount& mount, bool roll);
  const tagSTblItemCount* StarPrice() const;
  bool CheckStarUpCondition();
  void onScheAutoStarUp();

  void updateEvolutionLayout(const Mount& mount, bool roll);
  void ShowEvolution(const Mount& mount, bool roll);
  void handleEvolutionButtonTouched();

  Ui m_oHead, m_oPanels[kPages];
  Ui m_oIcon, m_oBottleIcons[MountData::kBottleKinds], m_oBottleLights[MountData::kBottleKinds];
  Tabs m_oTabs, m_oStarPrices;
  Word m_nShownLevel = 0, m_nShownStar = 0;
};
