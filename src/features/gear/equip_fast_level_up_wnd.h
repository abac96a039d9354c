#pragma once
#include "features/common/tabs.h"
#include "features/gear/equip_wnd.h"

// Levels all pieces of the selected unit at once; a plane's can be refined here, too.
class EquipFastLevelUpWnd : public EquipWnd {
 public:
  using EquipWnd::EquipWnd;
  void InitWnd(void* param) override;
  void Enter(bool opened) override;
  void Leave(bool closed) override;

 private:
  enum Tab { kLevelTab, kRefineTab };
  enum LEVELUP_TYPE { kOneStep, kBatch };

  std::vector<EquipPiece> worn() const;  // no more than there are rows
  void Listen();
  void OnTab();
  void Refresh();
  void Redraw();
  void ShowLevels(const std::vector<EquipPiece>& pieces);
  void updateRefinePnl(const std::vector<EquipPiece>& pieces);
  void ShowPrices(int64_t level, int64_t refineGold, int64_t refineItems);

  void RequestQuickLevel(LEVELUP_TYPE type);
  void AutoSmartLevelUp();
  void EquipRefine(int steps);
  void OnLevelUpSmartCallback(const tagGMDT_ITEM& piece);
  void OnRaised(const std::vector<Word>& slots);
  void Flash(Word slot);
  void ShowFloatInfo();

  Ui m_oRows[kEquipSlots];
  Tabs m_oTabs;
  std::vector<EquipPiece> m_oVecSaved;  // as they were at the last banner
  size_t m_nStepsLeft = 0;              // of the chain of single level-ups
};
