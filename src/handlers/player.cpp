// The player's strength, money, level and items, and what the server announces.
#include <algorithm>
#include <climits>

#include "battle/battle_data.h"
#include "features/bulletin/bulletin_data.h"
#include "features/bulletin/global_banner.h"
#include "handlers/battle_state.h"
#include "handlers/verbs.h"
#include "net/packets/item.h"
#include "net/packets/leader.h"
#include "net/packets/notice.h"
#include "net/packets/player.h"
#include "net/packets/role_equip.h"
#include "ui/global_logic_data.h"
#include "ui/item_got_view.h"

// The player sees by how much he has become stronger; losses are passed over.
static void ShowCombat(int combat) {
  if (IsHome()) {
    if (auto* const screen = home().getMainUILayer()) screen->updateTopData();
    const int64_t gain = int64_t{combat} - g_snCombatPoint;
    if (gain > 0) {
      GlobalLogicData::GetInstance()->getMessageWnd()->ShowCombatPointChangeMessage(
          int(std::min<int64_t>(gain, INT_MAX)));
    }
  }
  g_snCombatPoint = combat;
}

static void SetCombat(int combat) {
  home().NotifyCombatChanged(Dword(combat));  // rolls from the value that still stands
  player().SetCombatPointFromServer(combat);
}

static void ProcGMPKG_PLAYER_PROP_NTF(tagGMPKG_PLAYER_PROP_NTF& r) {
  SetCombat(r.m_nCombat);
  player().SetGMDT_PROP_BAG(r.m_oPropBag);
  ShowCombat(r.m_nCombat);
  Post("NC_COMBAT_POINT_NOTIFY", r);
}

static void ProcGMPKG_COMBAT_POINT_NTF(tagGMPKG_COMBAT_POINT_NTF& r) {
  player().SetCombatPointFromServer(r.m_nCombat);
  ShowCombat(r.m_nCombat);
  Post("NC_COMBAT_POINT_NOTIFY", r);
}

static void ProcGMPKG_VIP_CHANGE_NTF(const tagGMPKG_VIP_CHANGE_NTF& r) {
  if (!IsHome()) return;  // the notice of the experience tells the level, too
  const Byte before = player().m_nVipLevel;
  if (r.m_nVipLevel > before) home().ShowVipLevelUpWnd(before, r.m_nVipLevel);
  player().UpdateVipLevel(r.m_nVipLevel);
}

static void ProcGMPKG_VIPEXP_CHANGE_NTF(const tagGMPKG_VIPEXP_CHANGE_NTF& r) {
  player().UpdateVipLevel(r.m_nVipLevel);
  player().m_nVipExp = home().m_oRechargeBag.m_nVipExp = r.m_nVipExp;
}

// The home screen shows it after the battle. The totals hold from now on.
static void KeepLevelUp(tagGMDT_LEVELUP levelUp) {
  BattleData& battle = *BattleData::GetInstance();
  const GMDT_LEVELUP_DATA& kept = battle.getGMDTLvUpDt();
  levelUp.m_nOldLevel = kept.m_bPending ? kept.m_oLevelUp.m_nOldLevel : player().m_nLevel;
  battle.setGMDTLvUpDt({true, levelUp});
  player().UpdatePlayerSp(levelUp.m_nStamina);
  player().UpdatePlayerDiamond(levelUp.m_nDiamond);
  player().UpdatePlayerGold(levelUp.m_nGold);
}

static void ProcGMPKG_EXP_CHANGE_NTF(const tagGMPKG_EXP_CHANGE_NTF& r) {
  if (r.m_nLevelUpFlag == 1) {
    if (IsFighting()) {
      KeepLevelUp(r.m_oLevelUp);
    } else {
      player().UpdateLevelUpInfo(r.m_oLevelUp);
    }
  }
  player().m_nExp = Dword(r.m_nExp);
  home().NotifyExpChanged(player().m_nExp);
}

static void ProcGMPKG_PLAYER_INFO_PANEL_ACK(tagGMPKG_PLAYER_INFO_PANEL_ACK& r) {
  constexpr Int kNobody = 15;
  if (r.m_nResult != kNobody && Accepted(r)) Post("NC_PLAYER_INFO_DATA", r);
}

static void ProcGMPKG_PLAYER_PROP_ACK(tagGMPKG_PLAYER_PROP_ACK& r) {
  player().SetGMDT_PROP_BAG(r.m_oPropBag);
  HandTo(kDialogLeaderInfo, r);
}

std::span<const PacketHandler> playerHandlers() {
  static constexpr PacketHandler rows[] = {
      On([](tagGMPKG_VIEW_PLAYER_ACK& r) {
        if (Accepted(r)) player().m_oViewData = r.m_oView;
      }),
      On([](tagGMPKG_PLAYER_PROP_ACK& r) { ProcGMPKG_PLAYER_PROP_ACK(r); }),
      On([](tagGMPKG_PLAYER_PROP_NTF& r) { ProcGMPKG_PLAYER_PROP_NTF(r); }),
      On([](tagGMPKG_COMBAT_POINT_ACK& r) { SetCombat(r.m_nCombat); }),
      On([](tagGMPKG_COMBAT_POINT_NTF& r) { ProcGMPKG_COMBAT_POINT_NTF(r); }),
      On([](tagGMPKG_PLAYER_INFO_PANEL_ACK& r) { ProcGMPKG_PLAYER_INFO_PANEL_ACK(r); }),
      On([](tagGMPKG_NOTICE_ACK& r) { BulletinData::GetInstance()->onDataNetCallBack(r); }),
      On([](tagGMPKG_NOTICE_SCROLL_ACK& r) { BulletinData::GetInstance()->onScrollMsgCallBack(r); }),
      On([](tagGMPKG_NOTICE_CHANGE_NTF&) { BulletinData::GetInstance()->GetScrollMsg(); }),
      On([](tagGMPKG_NOTICE_SCROLL_NTF& r) {
        GlobalLogicData::GetInstance()->getGlobalBanner()->PushMsg(r.m_strMsg);
      }),
      On([](tagGMPKG_DIAMOND_CHANGE_NTF& r) { Take(r); }),
      On([](tagGMPKG_GOLD_CHANGE_NTF& r) { Take(r); }),
      On([](tagGMPKG_VIP_CHANGE_NTF& r) { ProcGMPKG_VIP_CHANGE_NTF(r); }),
      On([](tagGMPKG_VIPEXP_CHANGE_NTF& r) { ProcGMPKG_VIPEXP_CHANGE_NTF(r); }),
      On([](tagGMPKG_EXP_CHANGE_NTF& r) { ProcGMPKG_EXP_CHANGE_NTF(r); }),
      On([](tagGMPKG_BAG_ITEM_CHANGE_NTF& r) {
        if (Accepted(r) && r.m_nApplyFlag == 1) {
          TakeItems(r);
          RefreshHomeMarks();
        }
      }),
      On([](tagGMPKG_ITEM_SELL_ACK& r) { Take(r); }),  // it has no result
      OnlyTakes<tagGMPKG_ITEM_COMPOSE_ACK>,
      TakesAndPosts<tagGMPKG_ITEM_USE_ACK, "NC_ITEM_USE_NOTIFY">,
      On([](tagGMPKG_ITEM_HECHENG_ACK& r) {
        if (Accepted(r)) {
          Take(r);
          ItemGotView::ShowWithItems(r.m_oVecHechengItem);
        }
      }),
      On([](tagGMPKG_ITEM_COMPOSE_BUY_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        player().m_oLeader.m_oLeaderEquipBag.m_nBought = r.m_oOk.m_nBought;
      }),
      On([](tagGMPKG_LEADER_SEL_ICON_ACK& r) {
        if (Accepted(r)) player().UpdateLeaderIcon(r.m_nHead);
      }),
      On([](tagGMPKG_SAVE_CHUZHAN_CONF_ACK& r) {
        if (!Accepted(r)) return;
        player().m_oChuZhanBag.UpdateChuZhanConfByGMDT_CHUZHAN_CONF(r.m_oLineUp);
        Post("MYSTERY_SELECT");
      }),
      On([](tagGMPKG_ROLEEQUIP_CHANGE_NTF& r) {
        player().m_oLeader.UpdateMutiOffRoleEquip(r.m_oVecEquips);
        RefreshHomeMarks();
      }),
  };
  return rows;
}
