// Windows that need more than their number.
#include "base/systems.h"
#include "dialogs/dialog_ui_layer.h"
#include "dialogs/normal_scene_data.h"
#include "features/chat/chat_data.h"
#include "features/guild/guild_dialogs.h"
#include "features/leader_equip/equip_data.h"
#include "features/player/player_info_data.h"
#include "features/player/player_info_wnd.h"
#include "features/player/view_player_wnd.h"
#include "features/recharge/recharge_wnd.h"
#include "net/net_ctrl.h"
#include "net/packets/player.h"
#include "ui/ui_actions.h"

template <class Wnd>
Wnd* NormalSceneDialogUILayer::take(Dialog_Type type) {
  UIBaseWnd* const wnd = GetDialog(type);
  return dynamic_cast<Wnd*>(wnd ? wnd : make(type));
}

void NormalSceneDialogUILayer::hide(Dialog_Type type, void (*leave)(engine::Node*, NodeCall)) {
  UIBaseWnd* const wnd = GetDialog(type);
  if (wnd) leave(wnd, [](engine::Node* node) { static_cast<UIBaseWnd*>(node)->setEnabled(false); });
}

void NormalSceneDialogUILayer::ShowRechargeDialog(bool, RechargeTipEnum) {
  auto* const wnd = take<RechargeWnd>(kDialogRecharge);
  if (wnd && !NormalSceneData::GetInstance()->IsOpen(wnd)) InsertDialog(wnd);
}

void NormalSceneDialogUILayer::ShowGuildApplyInfoDialog(bool show, int index) {
  auto* const wnd = show ? take<GuildApplyInfoWnd>(kDialogGuildApplyInfo) : nullptr;
  if (!wnd) return;
  wnd->SetGuildIndex(index);
  InsertDialog(wnd);
}

void NormalSceneDialogUILayer::ShowPlayerInfoWnd(bool show, int backToCommonWnd) {
  if (!show) return hide(kDialogPlayerInfo, RunRectToPointAction);
  tagGMPKG_PLAYER_INFO_PANEL_REQ request;
  request.m_strRoleName = PlayerInfoData::GetInstance()->GetViewPlayerName();
  const auto open = [this, backToCommonWnd](const tagGMPKG_PLAYER_INFO_PANEL_ACK& answer) {
    if (answer.m_nResult != 0) return;
    PlayerInfoData::GetInstance()->SetPlayerData(answer.m_oInfo);
    auto* const wnd = take<PlayerInfoWnd>(kDialogPlayerInfo);
    if (!wnd) return;
    wnd->SetBackToCommonWnd(backToCommonWnd == 1);
    InsertDialog(wnd);
  };
  NetCtrl::GetInstance()->Ask<tagGMPKG_PLAYER_INFO_PANEL_ACK>(request, engine::guarded(this, open));
}

void NormalSceneDialogUILayer::ShowViewPlayerDialog(bool show, const std::string& name,
                                                    const tagGMDT_PLAYER_LESSINFO* info, bool isFriend) {
  if (!show) return hide(kDialogViewPlayer, RunRectToPointAction);
  tagGMPKG_VIEW_PLAYER_REQ request;
  request.m_strRoleName = name;
  const auto open = [this, name, info = info ? *info : tagGMDT_PLAYER_LESSINFO(),
                     isFriend](const tagGMPKG_VIEW_PLAYER_ACK& answer) {
    auto* const wnd = answer.m_nResult == 0 ? take<ViewPlayerWnd>(kDialogViewPlayer) : nullptr;
    if (!wnd) return;
    wnd->SetPlayerInfoData(info);
    wnd->SetPlayerName(name);
    wnd->SetRelationStatus(isFriend);
    InsertDialog(wnd);
  };
  NetCtrl::GetInstance()->Ask<tagGMPKG_VIEW_PLAYER_ACK>(request, engine::guarded(this, open));
}

void NormalSceneDialogUILayer::ShowViewPlayerPropDialog(bool show, ViewPlayerPropType type) {
  if (!show) {
    if (UIBaseWnd* wnd = GetDialog(kDialogViewPlayerProp)) wnd->setEnabled(false);
    return;
  }
  auto* const wnd = take<ViewPlayerPropWnd>(kDialogViewPlayerProp);
  if (!wnd) return;
  wnd->SetViewPlayerType(type);
  InsertDialog(wnd);
}

// An open chat shows who is a friend.
void NormalSceneDialogUILayer::ShowFriendsDialog(bool show) {
  if (!CheckCondition(kSystemFriends)) return;
  if (show) {
    ShowDialog(kDialogFriends);
    return;
  }
  hide(kDialogFriends, [](engine::Node* node, NodeCall done) {
    RunCenterToUpAction(node, [done](engine::Node* wnd) {
      done(wnd);
      UIBaseWnd* const chat = NormalSceneData::GetInstance()->GetDialogByType(kDialogChat);
      if (chat && chat->isEnabled()) chat->UpdateWnd();
    });
  });
}

void NormalSceneDialogUILayer::ShowChatWnd(bool show, const std::string& partner, Byte channel) {
  if (!CheckCondition(kSystemChat)) return;
  if (!show) return hide(kDialogChat, RunCenterToUpAction);
  ChatData::GetInstance()->setPartner(partner);
  ChatData::GetInstance()->setCurChannel(partner.empty() ? channel : Byte{ChatData::kPrivate});
  ShowDialog(kDialogChat);
}

void NormalSceneDialogUILayer::OnLeaderEquipClick() {
  EquipData::GetInstance()->setCrtEquipPart(1);
  OpenAlone(kDialogLeaderEquip);
}
