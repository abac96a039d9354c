// A hunt without its battle, and the draws after it.
#include "features/common/asking_wnd.h"
#include "features/common/awaited.h"
#include "features/common/shortcuts.h"
#include "features/dark/dark_draw_list.h"
#include "features/dark/wnds.h"
#include "net/packets/dark.h"
#include "tables/base_tables.h"
#include "ui/global_logic_data.h"

namespace {

class DarkHuntingChestWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile(DarkDrawList::kLayout);
    FindWidgets({{"Button_Tips_Confirm", &DarkHuntingChestWnd::OnDraw}});
    CloseOnTap(m_oRoot["Button_Tips_Cancel"]);
    m_oDraws.Bind(m_oRoot);
    Listen(this, "RECEIVE_DARKHUNTING_SAODANG", &DarkHuntingChestWnd::OnRecvSaoDangData);
    Listen(this, "RECEIVE_DARKHUNTING_DRAW", &DarkHuntingChestWnd::OnRecvDrawData);
  }

  void UpdateWnd() override { m_oDraws.ShowPrice(); }  // a lost draw may have counted

  // Also by the phone's back key: the next hunt would meet another boss than the one in view.
  void Leave(bool closed) override {
    if (closed) Send(tagGMPKG_DARK_SAODANG_QUIT_REQ{});
  }

  // A sweep, not a question: only the player's own opening asks for it.
  void AskAgain() override {}
  void AskForData() override {
    if (home().IsReopening()) return Dismiss();
    if (player().m_nVipLevel < GetParamInt32(kDarkSweepVipParam)) return SHOW_VIP_MESSAGE();
    SendAndWait(tagGMPKG_DARK_SAODANG_REQ{});
  }

 private:
  void OnRecvSaoDangData(const tagGMPKG_DARK_SAODANG_ACK& answer) {
    if (!IsWaiting() || !Opens(answer)) return;
    m_oDraws.Clear();
    m_oDraws.Add(answer.m_oOk.m_oVecItemGet, true);
  }

  void OnRecvDrawData(const tagGMPKG_DARK_SAODANG_DRAW_ACK& answer) {
    m_oDraws.Add(answer.m_oOk.m_oVecItemGet, true);
  }

  void OnDraw() {
    if (IsSettling(GMPKG_DARK_SAODANG_DRAW_REQ)) return;  // the next one has another price
    if (DarkDrawList::CheckMayDraw()) Send(tagGMPKG_DARK_SAODANG_DRAW_REQ{});
  }

  DarkDrawList m_oDraws;
};

}  // namespace

engine::RefPtr<UIBaseWnd> makeDarkHuntingChestWnd() { return engine::make<DarkHuntingChestWnd>(); }
