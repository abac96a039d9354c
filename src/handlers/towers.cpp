// The modes that climb floors: towers, ladders, the nuclear crisis.
#include "battle/battle_data.h"
#include "features/ladder/ladder_data.h"
#include "features/nuclear/nuclear_crisis_data.h"
#include "features/tower/boss_tower_data.h"
#include "features/yuanli/yuan_li_data.h"
#include "handlers/verbs.h"
#include "net/packets/ladder.h"
#include "net/packets/nuclear.h"
#include "net/packets/tower.h"
#include "net/packets/yuanli.h"
#include "ui/item_got_view.h"

static SkyLadderData& sky() { return *SkyLadderData::GetInstance(); }
static MysteryWarData& mystery() { return *MysteryWarData::GetInstance(); }

static void BeginTowerBattle(const auto& r) {
  if (!Accepted(r)) return;
  BattleData::GetInstance()->setSeed(r.m_nSeed);
  BattleData::GetInstance()->SetPropBag(r.m_oPropBag);
}

static void SetPath(LadderPath& path, const auto& r) {
  path.setCurFloor(r.m_nFloor);
  path.setCurPos(r.m_nPosition);
  path.setLastFloor(r.m_nLastFloor);
  path.setLastPos(r.m_nLastPosition);
  path.setChestStatus(r.m_oVecReward);
  path.m_nBought = r.m_nBought;
}

// The bag that comes then opens the chests.
static void MoveOn(auto& ladder, const auto& r) {
  if (!Accepted(r)) return;
  Take(r);
  ladder.setCurPos(r.m_nPosition);
  if (ladder.IsAtChest()) ladder.RequestBag();
}

static void ProcGMPKG_WAR_BAG_ACK(tagGMPKG_WAR_BAG_ACK& r) {
  if (!Accepted(r)) return;
  SetPath(sky(), r);
  player().setWarCrystalCount(unsigned(r.m_nCrystal));
  const UIBaseWnd* const top = home().GetTopDialog();
  if (sky().IsAtChest() && top && top->getDialogType() == kDialogSkyLadder)
    OpenDialog(kDialogSkyLadderBossPosChest);
}

static void ProcGMPKG_MYSTERY_WAR_BAG_ACK(tagGMPKG_MYSTERY_WAR_BAG_ACK& r) {
  if (!Accepted(r)) return;
  SetPath(mystery(), r);
  player().m_oMysteryWarBag = {r.m_nPoint, r.m_nHonor};
  const bool open = home().IsOpen(FindWnd(kDialogMysteryWarBossPosChest));  // perhaps below another one
  if (mystery().IsAtChest() && !open) OpenDialog(kDialogMysteryWarBossPosChest);
}

// Who listens still finds the old items.
static void BuyChest(auto& r, const auto& items, const char* notice) {
  if (!Accepted(r)) return;
  Post(notice, r);
  Take(r);
  ItemGotView::ShowWithItems(items);
}

template <class Answer>
constexpr PacketHandler GivesProps = On([](Answer& r) {
  if (!Accepted(r)) return;
  Take(r);
  player().SetGMDT_PROP_BAG(r.m_oOk.m_oPropBag);
});

std::span<const PacketHandler> towerHandlers() {
  static constexpr PacketHandler rows[] = {
      OnlyRefusals<tagGMPKG_BOSSTOWER_BAG_ACK>,
      OnlyRefusals<tagGMPKG_BOSSTOWER_EXPLORE_ACK>,
      OnlyTakes<tagGMPKG_BOSSTOWER_REFRESH_BUFF_ACK>,
      GivesProps<tagGMPKG_BOSSTOWER_START_BATTLE_ACK>,
      OnlyTakes<tagGMPKG_BOSSTOWER_ENDBATTLE_ACK>,
      OnlyRefusals<tagGMPKG_BOSSTOWER_QUITBATTLE_ACK>,
      OnlyTakes<tagGMPKG_BOSSTOWER_SAODANG_ACK>,
      OnlyTakes<tagGMPKG_BOSSTOWER_GETREWARD_ACK>,
      OnlyRefusals<tagGMPKG_BOSSTOWER_NEXTFLOOR_ACK>,
      OnlyTakes<tagGMPKG_BOSSTOWER_RESET_ACK>,
      QuietlyTakes<tagGMPKG_BOSSTOWER_UNLOCK_ACK>,
      On([](tagGMPKG_BOSSTOWER_MTBOX_BUY_ACK& r) {
        if (r.m_nResult == 0) BossTowerData::GetInstance()->m_oBag.m_nBought = r.m_nBought;
        BuyChest(r, r.m_oVecRewardItem, "NC_BOSS_TOWER_CHEST_BUY");
      }),

      OnlyRefusals<tagGMPKG_NUCLEAR_BAG_ACK>,
      GivesProps<tagGMPKG_NUCLEAR_START_BATTLE_ACK>,
      OnlyRefusals<tagGMPKG_NUCLEAR_END_BATTLE_ACK>,
      OnlyRefusals<tagGMPKG_NUCLEAR_QUIT_BATTLE_ACK>,
      On([](tagGMPKG_NUCLEAR_GET_REWARD_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        NuclearCrisisData::GetInstance()->MarkClaimed(r.m_oOk.m_oVecID);
        ItemGotView::ShowWithItems(r.m_oOk.m_oVecRewardItem);
        Post("NC_NUCLEAR_GET_REWARD");
      }),
      OnlyRefusals<tagGMPKG_NUCLEAR_GET_RANKLIST_ACK>,

      On([](tagGMPKG_WAR_BAG_ACK& r) { ProcGMPKG_WAR_BAG_ACK(r); }),
      On([](tagGMPKG_WAR_START_ACK& r) { BeginTowerBattle(r); }),
      On([](tagGMPKG_WAR_END_ACK& r) { MoveOn(sky(), r); }),
      OnlyRefusals<tagGMPKG_WAR_QUIT_ACK>,
      On([](tagGMPKG_WAR_SAODANG_ACK& r) { MoveOn(sky(), r); }),
      OnlyTakes<tagGMPKG_WAR_REWARD_ACK>,
      On([](tagGMPKG_WAR_BUY_ACK& r) { BuyChest(r, r.m_oVecGetItem, "NC_SKY_LADDER_CHEST_BUY"); }),
      On([](tagGMPKG_WAR_POINT_NTF& r) { player().setWarCrystalCount(unsigned(r.m_nCrystal)); }),

      On([](tagGMPKG_MYSTERY_WAR_BAG_ACK& r) { ProcGMPKG_MYSTERY_WAR_BAG_ACK(r); }),
      On([](tagGMPKG_MYSTERY_WAR_START_ACK& r) { BeginTowerBattle(r); }),
      On([](tagGMPKG_MYSTERY_WAR_END_ACK& r) { MoveOn(mystery(), r); }),
      OnlyRefusals<tagGMPKG_MYSTERY_WAR_QUIT_ACK>,
      On([](tagGMPKG_MYSTERY_WAR_SAODANG_ACK& r) { MoveOn(mystery(), r); }),
      OnlyTakes<tagGMPKG_MYSTERY_WAR_REWARD_ACK>,
      On([](tagGMPKG_MYSTERY_WAR_BUY_ACK& r) { BuyChest(r, r.m_oVecGetItem, "NC_MYSTERY_WAR_CHEST_BUY"); }),
      On([](tagGMPKG_MYSTERY_WAR_POINT_NTF& r) { player().m_oMysteryWarBag.m_nPoint = r.m_nPoint; }),
      On([](tagGMPKG_MYSTERY_WAR_HONOR_NTF& r) { player().m_oMysteryWarBag.m_nHonor = r.m_nHonor; }),

      OnlyRefusals<tagGMPKG_YUANLITOWER_BAG_ACK>,
      OnlyRefusals<tagGMPKG_YUANLITOWER_EXPLORE_ACK>,
      OnlyRefusals<tagGMPKG_YUANLITOWER_START_BATTLE_ACK>,
      OnlyTakes<tagGMPKG_YUANLITOWER_ENDBATTLE_ACK>,
      OnlyRefusals<tagGMPKG_YUANLITOWER_QUITBATTLE_ACK>,
      OnlyTakes<tagGMPKG_YUANLITOWER_GETREWARD_ACK>,
      OnlyRefusals<tagGMPKG_YUANLITOWER_NEXTFLOOR_ACK>,
      OnlyTakes<tagGMPKG_YUANLITOWER_RESET_ACK>,
      QuietlyTakes<tagGMPKG_YUANLITOWER_REFRESH_BUFF_ACK>,
      QuietlyTakes<tagGMPKG_YUANLITOWER_SAODANG_ACK>,
      QuietlyTakes<tagGMPKG_YUANLITOWER_UNLOCK_ACK>,
      On([](tagGMPKG_YUANLITOWER_MTBOX_BUY_ACK& r) {
        if (r.m_nResult == 0) YuanLiData::GetInstance()->m_oBag.m_nBought = r.m_nBought;
        BuyChest(r, r.m_oVecRewardItem, "NC_BOSS_TOWER_CHEST_BUY");
      }),
      OnlyRefusals<tagGMPKG_YUANLI_BAG_ACK>,
      OnlyRefusals<tagGMPKG_YUANLI_ACTIVE_ACK>,
      On([](tagGMPKG_YUANLI_SCORE_CHANGE_NTF& r) { player().m_oLeader.m_oYuanLiBag.m_nScore = r.m_nScore; }),
  };
  return rows;
}
