#include "features/dark/dark_win_wnd.h"

#include "features/common/shortcuts.h"
#include "net/packets/dark.h"

void DarkBattleWinWnd::InitWnd(void*) {
  LoadJsonFile(DarkDrawList::kLayout);
  m_oRoot["Button_Tips_Confirm"].Tap(this, &DarkBattleWinWnd::SendSaoDangDrawReq);
  m_oRoot["Button_Tips_Cancel"].Tap(engine::guarded(this, [this] { OutBattle(Won); }));
  m_oList.Bind(m_oRoot);
  KXNotification& notices = *KXNotification::GetInstance();
  notices.BindNotification(this, "RECEIVE_DARKHUNTING_DRAW", [this](const Notice& notice) {
    m_oList.Add(notice.As<tagGMPKG_DARK_BATTLE_DRAW_ACK>().m_oOk.m_oVecItemGet, false);
  });
  // A lost draw may have counted.
  notices.BindNotification(this, "NETWORK_RECONNECT", [this](const Notice&) {
    Ask(this, tagGMPKG_DARK_BAG_REQ{}, [this](const tagGMPKG_DARK_BAG_ACK&) { m_oList.ShowPrice(); });
  });
  notices.BindNotification(this, "RECEIVE_DARKHUNTING_SAODANG", [this](const Notice& notice) {
    const auto& answer = notice.As<tagGMPKG_DARK_SAODANG_ACK>();
    if (answer.m_nResult == 0) m_oList.Add(answer.m_oOk.m_oVecItemGet, false);
  });
}

void DarkBattleWinWnd::ReceiveData(void* endAnswer) {
  ReceiveMessage(nullptr);
  m_oList.Add(static_cast<tagGMPKG_DARK_END_BATTLE_ACK*>(endAnswer)->m_oOk.m_oVecItemGet, false);
}

void DarkBattleWinWnd::SendSaoDangDrawReq() {
  // The next one has another price.
  if (IsSettling(GMPKG_DARK_BATTLE_DRAW_REQ) || IsAwaited(GMPKG_DARK_BAG_REQ)) return;
  if (DarkDrawList::CheckMayDraw()) Send(tagGMPKG_DARK_BATTLE_DRAW_REQ());
}
