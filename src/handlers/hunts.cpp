// Dark hunting and the world boss.
#include "battle/battle_data.h"
#include "engine/log.h"
#include "features/boss/full_boss_data.h"
#include "features/dark/dark_hunting_data.h"
#include "handlers/verbs.h"
#include "net/net_ctrl.h"
#include "net/packets/dark.h"
#include "net/packets/world_boss.h"
#include "ui/item_got_view.h"

static tagGMDT_DARK_BAG& dark() { return player().m_oLeader.m_oDarkBag; }
static DarkHuntingData& hunting() { return *DarkHuntingData::GetInstance(); }

constexpr Int kHuntIsOver = DarkHuntingData::kHuntIsOver;

static void TakeHunt(const auto& result) {
  dark().m_nDrawn = result.m_nDrawn;
  if constexpr (requires { result.m_nFought; }) dark().m_nFought = result.m_nFought;
  hunting().m_nDrawState = result.m_nDrawState;
  Take(result);
  hunting().UpdateDarkBagItems(result.m_oVecItemChange);
}

static void TakeDraw(auto& r) {
  if (r.m_nResult == kHuntIsOver) return Toast(4000146);
  if (Accepted(r)) {
    TakeHunt(r.m_oOk);
    Post("RECEIVE_DARKHUNTING_DRAW", r);
  }
}

static void ProcGMPKG_DARK_SAODANG_ACK(tagGMPKG_DARK_SAODANG_ACK& r) {
  if (r.m_nResult == kHuntIsOver) {
    NetCtrl::GetInstance()->Send(tagGMPKG_DARK_SAODANG_QUIT_REQ{});
    Toast(4000146);
  } else if (Accepted(r)) {
    TakeHunt(r.m_oOk);
  }
  Post("RECEIVE_DARKHUNTING_SAODANG", r);
}

static void TakeTrade(const auto& r) {
  if (!Accepted(r)) return;
  dark().m_nPoint = r.m_oOk.m_nPoint;
  hunting().UpdateDarkBagItems(r.m_oOk.m_oVecItemChange);
}

static void ProcGMPKG_DARK_ACTIVE_TECH_ACK(const tagGMPKG_DARK_ACTIVE_TECH_ACK& r) {
  if (!Accepted(r)) return;
  dark().m_oVecDarkTech.push_back(r.m_oOk.m_nTech);
  if (r.m_oOk.m_nDoneFlag) dark().m_oVecDarkTech.clear();
  dark().m_nTechLevel = r.m_oOk.m_nTechLevel;
  hunting().UpdateDarkBagItems(r.m_oOk.m_oVecItemChange);
}

// --- The world boss ---

static tagGMPKG_FULL_BOSS_DATA_ACK& boss() { return FullBossData::GetInstance()->GetData(); }

static void ProcGMPKG_FULL_BOSS_DATA_ACK(tagGMPKG_FULL_BOSS_DATA_ACK& r) {
  if (Accepted(r)) {
    FullBossData::GetInstance()->UpdateBag(r);
    Post("NC_FULL_BOSS_BAG", r);
  }
  // The window gets a refusal, too, and closes.
  if (auto* const wnd = IsHome() ? home().GetDialogByType(kDialogFullBoss) : nullptr) wnd->ReceiveData(&r);
}

static void ProcGMPKG_FULL_BOSS_ATTACK_START_ACK(tagGMPKG_FULL_BOSS_ATTACK_START_ACK& r) {
  if (!Accepted(r)) return;
  player().m_oChuZhanBag.UpdateChuZhanConfByGMDT_CHUZHAN_CONF(r.m_oLineUp);
  BattleData::GetInstance()->SetPropBag(r.m_oPropBag);
  worldBoss().StartBattle(r);
}

static void TellBossRefreshed(Int result) {
  KXNotification::GetInstance()->PostNotification("NC_FULL_BOSS_DATA_REFRESH", nullptr, result);
}

static void ProcGMPKG_FULL_BOSS_JUJI_ACK(const tagGMPKG_FULL_BOSS_JUJI_ACK& r) {
  if (Accepted(r)) {
    boss().m_nSniped = r.m_nSniped;
    boss().m_nSnipeValue = r.m_nSnipeValue;
  }
  TellBossRefreshed(r.m_nResult);
}

static void ProcGMPKG_FULL_BOSS_QH_ACK(const tagGMPKG_FULL_BOSS_QH_ACK& r) {
  if (Accepted(r)) {
    boss().m_nGoldInspired = r.m_nGoldInspired;
    boss().m_nGoldBonus = r.m_nGoldBonus;
    boss().m_nDiamondInspired = r.m_nDiamondInspired;
    boss().m_nDiamondBonus = r.m_nDiamondBonus;
  }
  TellBossRefreshed(r.m_nResult);
}

std::span<const PacketHandler> huntHandlers() {
  static constexpr PacketHandler rows[] = {
      On([](tagGMPKG_DARK_BAG_ACK& r) {
        dark() = r.m_oDarkBag;
        for (const Dialog_Type type :
             {kDialogDarkHunting, kDialogDarkHuntingChest, kDialogDarkHuntingStore}) {
          if (UIBaseWnd* const wnd = FindOpenWnd(type)) wnd->UpdateWnd();
        }
      }),
      On([](tagGMPKG_DARK_START_BATTLE_ACK& r) {
        if (r.m_nResult != kHuntIsOver && Accepted(r)) player().SetGMDT_PROP_BAG(r.m_oOk.m_oPropBag);
      }),
      On([](tagGMPKG_DARK_END_BATTLE_ACK& r) {
        if (r.m_nResult == 0) TakeHunt(r.m_oOk);
      }),
      On([](tagGMPKG_DARK_BATTLE_DRAW_ACK& r) { TakeDraw(r); }),
      On([](tagGMPKG_DARK_QUIT_BATTLE_ACK&) { engine::log("dark battle quit"); }),
      On([](tagGMPKG_DARK_SAODANG_ACK& r) { ProcGMPKG_DARK_SAODANG_ACK(r); }),
      On([](tagGMPKG_DARK_SAODANG_DRAW_ACK& r) { TakeDraw(r); }),
      On([](tagGMPKG_DARK_SAODANG_QUIT_ACK& r) {
        dark().m_nBoss = r.m_nBoss;
        dark().m_nRefreshed = r.m_nRefreshed;
        dark().m_nDrawn = r.m_nDrawn;
        if (UIBaseWnd* const hunt = FindOpenWnd(kDialogDarkHunting)) hunt->UpdateWnd();  // the next boss
      }),
      On([](tagGMPKG_DARK_REFRESH_BOSS_ACK& r) {
        if (r.m_nResult == kHuntIsOver || !Accepted(r)) return;
        Take(r);
        dark().m_nRefreshed = r.m_oOk.m_nRefreshed;
        dark().m_nBoss = r.m_oOk.m_nBoss;
      }),
      On([](tagGMPKG_DARK_BUY_ITEM_ACK& r) {
        TakeTrade(r);
        if (r.m_nResult == 0)
          ItemGotView::ShowWithItems(std::vector<tagGMDT_ITEM_COUNT>{{r.m_oOk.m_nItem, 1}});
      }),
      On([](tagGMPKG_DARK_SELL_ITEM_ACK& r) { TakeTrade(r); }),
      On([](tagGMPKG_DARK_ITEM_NTF& r) { hunting().UpdateDarkBagItems(r.m_oVecItemChange); }),
      On([](tagGMPKG_DARK_ACTIVE_TECH_ACK& r) { ProcGMPKG_DARK_ACTIVE_TECH_ACK(r); }),
      On([](tagGMPKG_DARK_POINT_NTF& r) { dark().m_nPoint = r.m_nPoint; }),

      On([](tagGMPKG_FULL_BOSS_DATA_ACK& r) { ProcGMPKG_FULL_BOSS_DATA_ACK(r); }),
      On([](tagGMPKG_FULL_BOSS_ATTACK_START_ACK& r) { ProcGMPKG_FULL_BOSS_ATTACK_START_ACK(r); }),
      On([](tagGMPKG_FULL_BOSS_ATTACK_END_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        boss().m_nUsed = r.m_nUsed;
        boss().m_nTotalDamage = r.m_nTotalDamage;
        Post("NC_FULL_BOSS_START_END", r);
      }),
      OnlyRefusals<tagGMPKG_FULL_BOSS_ATTACK_QUIT_ACK>,
      On([](tagGMPKG_FULL_BOSS_REWARD_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        boss().m_oVecDamageReward = r.m_oVecDamageReward;
        ItemGotView::ShowWithItems(r.m_oVecRewardItem);
        Post("NC_FULL_BOSS_REWARD");
      }),
      On([](tagGMPKG_FULL_BOSS_JUJI_ACK& r) { ProcGMPKG_FULL_BOSS_JUJI_ACK(r); }),
      On([](tagGMPKG_FULL_BOSS_QH_ACK& r) { ProcGMPKG_FULL_BOSS_QH_ACK(r); }),
  };
  return rows;
}
