#pragma once
#include "features/common/asking_wnd.h"
#include "features/common/row_list.h"

// Attempts, scores and honours; on a second screen the week's best.
class NuclearCrisisWnd : public AskingWnd {
 public:
  void InitWnd(void*) override;
  void AskForData() override;
  void Enter(bool opened) override;
  void Leave(bool closed) override;
  void UpdateWnd() override;

 private:
  void BindMain();
  void PlaceTarget();
  void ShowRewards();
  void ShowAttempts();
  void OnSortie();
  void OnExplain();
  void OnHonor();
  void OpenHonor();
  void OnBack();

  Ui m_oMain, m_oHonor, m_oSortiePanel, m_oSortie, m_oExplanation;
  RowList m_oRewards, m_oRanks;
  engine::Vec2 m_oSortiePlace;
  bool m_bOnHonor = false, m_bSliding = false;
};
