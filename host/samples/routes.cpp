// The ways to the windows that show what another one hands them, and into every kind of battle.
#include "host/samples/routes.h"

#include "dialogs/pop_data.h"
#include "features/bag/item_multi_use.h"
#include "features/leader/command.h"
#include "features/leader_equip/equip_data.h"
#include "features/player/view_player_wnd.h"
#include "host/samples/pilots.h"

static constexpr std::pair<Dialog_Type, const char*> kThroughOthers[] = {
    {kDialogPlaneUp, "1 Button_Plane_Advance Button_Upgrade"},
    {kDialogCampaignPrepare, "15 Guide_CheckPoint_4#2"},
    {kDialogHeroCampPrepare, "17 Image_Point_2"},
    {kDialogQuickBattle, "15 Guide_CheckPoint_1#2 Button_Checkpoint_Button_Saodang"},
    {kDialogHeroCampReward, "17 Image_Point_6"},
    {kDialogSkyLadderPrepare, "25 26"},
    {kDialogEquipCompose, "27 Panel_Module"},
    {kDialogWelfareBuyItem, "216 Button_Tips_Buy"},
    {kDialogTreasureReward, "135 Button_Compose"},
    {kDialogMailboxContent, "60 Panel_Mailbox_List"},
    {kDialogBulletin, "64 Button_Help"},
    {kDialogPlayerInfo, "68 Image_Touxiang"},
    {kDialogGuildApplyInfo,
     "73 CheckBox_Common_Tab2 Button_ArmyCorps_Jiesan Button_Tips_Confirm Button_Apply"},
    {kDialogGuildNews, "73 CheckBox_Common_Tab2 Button_ArmyCorps_Dongtai"},
    {kDialogGuildAudit, "73 CheckBox_Common_Tab4 Button_Fanhui 78"},
    {kDialogArenaReward, "81 Button_Achievement"},
    {kDialogArenaBonus, "81 Button_Bonous"},
    {kDialogBossTowerBoss, "86 Panel_Touch"},
    {kDialogBossTowerSweep, "86 Button_Checkpoint_Button_Saodang Button_Tip_Close"},
    {kDialogDarkHuntingLianChou, "104 Button_gold"},
    {kDialogPlaneSelect, "108 Image_Equip_Bg"},
    {kDialogMountStrengthenMaterial, "108 Image_Icon_Png 112"},
    {kDialogInterstellarPatrolSelectPlane, "116 Button_Plane_Click"},
    {kDialogGalaxyExploreSwitchArea, "118 Button_changearea"},
    {kDialogGalaxyExploreBuyStam, "118 120"},
    {kDialogGalaxyExploreFindTreasure, "118 Button_explore"},
    {kDialogGalaxyExploreBuyKey, "118 Button_Guazai Button_tentimes"},

    {kDialogBuildingLevelUp, "141 CheckBox_Buid Button_Lock"},
    {kDialogBuildingAccelerate, "141 CheckBox_Buid Button_Lock Button_Tips_Level_UP - Button_Lock"},
    {kDialogBuildingResLevelUp, "142 CheckBox_Buid Button_Lock"},
    {kDialogBuildingTechLevelUp, "143 CheckBox_Buid Button_Lock"},
    {kDialogReward, "93 Image_Treasure_Chests1"},
    {kDialogEndlessTreasure, "20 Image_Treasure"},
    {kDialogDarkHuntingChest, "104 Button_Saodang"},
    {kDialogSkyLadderBossPosChest, "25 155"},
    {kDialogBossTowerChest, "86 156"},
    {kDialogFestivalAllRank, "157 Button_AllRank"},
    {kDialogFestivalPTRank, "157 159"},
    {kDialogFestivalRank, "157 Button_Rank"},
    {kDialogGuazaiAwake, "111 Button_Juexing_Enter"},
    {kDialogMysteryWarPrepare, "173 174"},
    {kDialogMysteryWarBossPosChest, "173 176"},
    {kDialogBuildingShenBing, "141 Button_ShenBing"},
    {kDialogBattleShenBingEquipSelect, "141 Button_ShenBing touchPart"},
    {kDialogShenBingProp, "141 Button_ShenBing Button_PropExtra"},
    {kDialogYuanshiInfo, "141 Button_ShenBing touchPart Button_Tips_Confirm Image_Icon_Png"},
    {kDialogMineReward, "190 191 Button_Mine_Start Button_Tips_Confirm 192"},
    {kDialogMinePlunderInfo, "190 Button_Mine_List Button_Tips_Confirm"},
    {kDialogMineRanking, "190 Button_Ranking"},
    {kDialogRepoBuy, "205 Button_Tips_Confirm"},
    {kDialogOuQiTreasurePreview, "207 Panel_ShowAll"},
    {kDialogYuanLiChest, "215 217"},
    {kDialogYuanLiBoss, "215 - - Panel_Touch"},
    {kDialogYuanLiSweep, "215 Button_Saodang Button_Tip_Close"},
    {kDialogFestivalYesterdayAllRank, "157 Button_AllRank CheckBox_Common_Tab3 Button_Yesteday_Rank"},
    {kDialogZhanLingBuy, "223 Button_Jinjie"},
    {kDialogZhanLingRewardPreview, "223 CheckBox_Task Button_Preview"},
    {kDialogZhanLingBuyLevel, "223 CheckBox_Task Button_BuyLevel"},
    {kDialogCrossArenaReward, "228 Button_RankReward"},
    {kDialogCrossArenaKing, "228 Button_Achievement"},
    {kDialogSkinLotteryPreview, "233 Button_Preview"},
    {kDialogSkinLotteryCount, "233 Button_Count"},
    {kDialogSkinLotteryTreasure, "233 Image_baoxiang"},
    {kDialogSkinLotteryRank, "233 Button_Rank"},
    {kDialogGalaxyTreasurePreview, "240 Button_Preview"},
    {kDialogGalaxyTreasureTask, "240 Button_Task"},
    {kDialogGalaxyTreasureExchange, "240 Button_Exchange"},
    {kDialogGalaxyTreasureTips, "240 Button_Tips"},
};

static void viewPilot() {
  tagGMDT_PLAYER_LESSINFO pilot;
  SamplePilot(0).Into(pilot);
  home().getDialogLayer()->ShowViewPlayerDialog(true, pilot.m_strRoleName, &pilot, false);
}

static void viewPlane() {
  ViewPlayerData::GetInstance()->m_oPlane = CGMMember(SamplePilot::kPlane);
  home().getDialogLayer()->ShowViewPlayerPropDialog(true, ViewPlayerPropWnd::kPlane);
}

static void showMessages() {
  PopData& messages = *PopData::GetInstance();
  messages.PushBubbleData({GMDT_POP_DATA::kFriendReq, SamplePilot(9).name});
  messages.PushBubbleData({GMDT_POP_DATA::kFriendAccept, SamplePilot(2).name});
  messages.ShowPopWnd();
}

static void offerBooks() {
  if (auto* const wnd = dynamic_cast<CaptainBookBuy*>(OpenDialog(kDialogCaptainBookBuy)))
    wnd->SetBuyInfo(1, 37003, 5);
}

static void showSources() {
  EquipData::GetInstance()->m_wCollectItemID = 1001;
  OpenDialog(kDialogEquipCollect);
}

static constexpr std::pair<Dialog_Type, void (*)()> kByHand[] = {
    {kDialogEquipCollect, showSources},
    {kDialogCaptainBookBuy, offerBooks},
    {kDialogItemMultiUse, [] { ItemMultiUseData::GetInstance()->Open(37001); }},
    {kDialogMessageBox, showMessages},
    {kDialogViewPlayer, viewPilot},
    {kDialogViewPlayerProp, viewPlane},
    {kDialogBuilding, [] { OpenDialogAt(kDialogBuilding, 1); }},
    {kDialogBuildingEquipLevelUp, [] { OpenDialogAt(kDialogBuildingEquipLevelUp, 1); }},
    {kDialogLevelUp, [] { GainExp(100'000); }},
};

Route RouteToDialog(Dialog_Type type) {
  for (const auto& [dialog, steps] : kThroughOthers) {
    if (dialog == type) return {steps};
  }
  for (const auto& [dialog, open] : kByHand) {
    if (dialog == type) return {"", open};
  }
  return {std::to_string(type)};
}

std::span<const SampleBattle> SampleBattles() {
  static constexpr SampleBattle battles[] = {
      {"1", "the next stage of the campaign, with a boss", "15 Guide_CheckPoint_4#2 Button_Chuji"},
      {"hero", "the hero campaign", "17 Image_Point_2 Button_Chuji"},
      {"endless", "the endless expedition", "20 Button_Challenge"},
      {"nuclear", "the nuclear crisis", "92 Button_Chuji"},
      {"duel", "the arena, against a weaker player", "81 Button_Tips_Confirm#6"},
      {"duel-lost", "the arena, against a stronger one", "81 Button_Tips_Confirm"},
      {"cross-duel", "the arena across servers", "228 Button_Challenge_Confirm"},
      {"plunder", "a raid on another player's mine",
       "190 Button_Mine_List Button_Tips_Confirm Button_Tip_Confirm"},
      {"plunder-lost", "one that fails", "190 Button_Mine_List Button_Tips_Confirm#2 Button_Tip_Confirm"},
      {"tower", "a floor's boss in the boss tower", "86 Panel_Touch Button_Chuji"},
      {"yuanli", "the same in the YuanLi tower", "215 - - Panel_Touch Button_Chuji"},
      {"ladder", "the sky ladder", "25 26 Button_Chuji"},
      {"mystery-war", "the mystery war", "173 Button_Open_Door Button_Checkpoint_Chuji"},
      {"dark", "dark hunting", "104 Button_Chuji"},
      {"guild-boss", "the guild's boss", "73 Button_Boss Button_Chuji"},
      {"world-boss", "the boss of all servers", "167 Button_Tips_Confirm"},
  };
  return battles;
}
