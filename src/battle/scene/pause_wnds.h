#pragma once
#include "base/ui_base_wnd.h"
#include "net/wire/fields.h"

struct tagGMPKG_CAMP_REVIVE_ACK;

class BattlePauseWnd : public UIBaseWnd {
 public:
  void InitWnd(void* layer) override;
  void UpdateWnd() override;

 private:
  void QuitClick();
  void ContinueClick();
  void Settle();  // of a mode that counts what was achieved
  void GiveUp();
  void Resume();
  bool m_bClosing = false;
};

// Sells one more life. Made anew for each offer.
class BattleReviveWnd : public UIBaseWnd {
 public:
  static int GetPrice();  // of the next offer, in diamonds
  void InitWnd(void* layer) override;
  void UpdateWnd() override;

 private:
  void QuitClick();
  void ContinueClick();
  void ReturnToBattle();
  void Ask();
  void OnAnswer(const tagGMPKG_CAMP_REVIVE_ACK& answer);
  Byte m_nOffer = 0;
  bool m_bClosing = false, m_bAnswered = false;
};
