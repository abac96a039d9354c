/*
 * Fills the closing windows of three modes that count points. The endless one is prepared in
 * InitWnd and completed by ReceiveMessage, when the server's answer brings the score, the record,
 * the bonus and the next rank. The other two are filled at once in InitWnd: the nuclear one from
 * m_nScore, the crisis data and the scenario's mode, the guild's from the battle's data.
 */
#include "base/text.h"
#include "battle/battle_data.h"
#include "battle/core/core_hero.h"
#include "battle/core_manager.h"
#include "battle/results/result_wnds.h"
#include "battle/scenario/nuclear_mode.h"
#include "battle/scenario/scenario.h"
#include "battle/shortcuts.h"
#include "features/endless/endless_battle_data.h"
#include "features/nuclear/nuclear_crisis_data.h"
#include "net/packets/endless.h"
#include "tables/picks.h"
#include "ui/motions.h"

using namespace engine;

static EndlessBattleData& Endless() { return *EndlessBattleData::GetInstance(); }

// --- The endless expedition ---

void InfiniteBattleWnd::InitWnd(void*) {
  LoadOverBattle("Normal_Checkpoint_Wujinzhengzhan_Jiesuan.json", 5);
  // Image_Week comes back in ShowRecordStamp, the added numbers in ShowBonus and the rank texts in
  // ShowNextRank, each under its own condition.
  for (const char* name : {"Image_Week", "Label_Number_Add_Text", "Label_Number_Add",
                           "Label_Military_Rank_Text1", "Label_Military_Rank_Text", "Image_Text_Click"})
    m_oRoot[name].Hide();
  LetTouchesThrough({"Panel_Wujinzhengzhan_Jiesuan_Top", "Panel_Wujinzhengzhan_Jiesuan_Bottom"});
  if (const auto* rank = Endless().GetRank())
    m_oRoot["Image_Icon_Shape_Item"].Image(EndlessChestPicture(rank->DuanWei));
  m_oRoot["Label_Military_Reward_Text1"].Text("%d/%d", Endless().getAfterBattleBoxGotNum(),
                                              Data().getInfiniteMaxTreasureBox());
}

void InfiniteBattleWnd::ReceiveMessage(tagGMPKG_ENDLESS_ENDBATTLE_ACK* answer) {
  const tagGMDT_ENDLESS_ENDBATTLE_OK& result = answer->m_oOk;
  m_oRoot["AtlasLabel_jiesuan_Number"].Text(result.m_nScore);
  m_oRoot["Label_History_Number"].Text(result.m_nHistoryScore);
  // Only the first reward is counted here; an empty list gives 0.
  m_oRoot["AtlasLabel_Treasure_Number"].Text(
      result.m_oVecRewardItem.empty() ? 0 : result.m_oVecRewardItem[0].m_nCount);
  // A score equal to the best one gets the stamp too.
  if (result.m_nScore >= result.m_nBestScore) ShowRecordStamp();
  ShowBonus();
  ShowNextRank(result.m_nRankProgress);
  // The closing tap is set here and not in InitWnd, so that it comes after the answer has been
  // shown.
  OnAnyTap([this] { Close(Won); });
  // The base takes a campaign's answer. This mode has none, so null is passed.
  AfterBattle::ReceiveMessage(nullptr);
}

void InfiniteBattleWnd::ShowRecordStamp() {
  Node* const stamp = m_oRoot["Image_Week"].Show().Get();
  if (!stamp) return;
  // The stamp starts five times too large and almost transparent, then bounces down to its normal
  // size while it fades in.
  stamp->setScale(5);
  stamp->setOpacity(10);
  stamp->run(together({ease(Ease::BounceInOut, scaleTo(1.2f, 1)), fadeIn(1.2f)}));
}

// The hero's own share, and that of the states bought for the run.
void InfiniteBattleWnd::ShowBonus() {
  constexpr Word scoreBonus = 97;  // in ten-thousandths
  const CoreHero* const hero = CoreManager::GetInstance()->GetHero();
  std::string text;
  // An attribute of 1250 is 12.5 percent; with 10 bought, the text becomes "12.5%+10.0%". A part
  // below 0.1 is left out, and without both parts the label and its caption are hidden.
  for (const double percent :
       {hero ? hero->m_oAttr[scoreBonus] / 100.0 : 0, double(Data().getInfiniteScoreAdd())}) {
    if (percent >= 0.1) text += Format(text.empty() ? "%.1f%%" : "+%.1f%%", percent);
  }
  m_oRoot["Label_Number_Add_Text"].Show(!text.empty());
  m_oRoot["Label_Number_Add"].Text(text).Show(!text.empty());
}

void InfiniteBattleWnd::ShowNextRank(int progress) {
  // Looks for the rank one above the player's own. At the highest there is none, and both texts
  // stay hidden as InitWnd left them.
  const auto* const next = tables::firstOf(g_oTblEndlessRank.Rows(), &CTblEndlessRank::CItem::RankID,
                                           Endless().m_oBag.m_nEndlessRank + 1);
  if (!next) return;
  m_oRoot["Label_Military_Rank_Text1"].Text(GetStr(4000082, next->ScoreCount, next->ScoreReq)).Show();
  m_oRoot["Label_Military_Rank_Text"].Text("(%d/%d)", progress, next->ScoreCount).Show();
}

// --- The nuclear crisis ---

static std::string Share(double part, double whole) {
  // A whole of 0 gives "0%" instead of a division by zero. One part of three gives "33.3%";
  // results below 0.1 or above 99.9 are written as plain "0%" and "100%".
  const double percent = whole > 0 ? part * 100 / whole : 0;
  if (percent < 0.1) return "0%";
  return percent > 99.9 ? "100%" : Format("%.1f%%", percent);
}

void NuclearBattleWnd::InitWnd(void*) {
  LoadOverBattle("Normal_Crisis_Integral_Jiesuan.json", 10);
  ReceiveMessage(nullptr);
  OnAnyTap([this] {
    // Disabled before leaving, so that a second tap does not quit again. This mode leaves through
    // its own data and not through Close.
    setEnabled(false);
    NuclearCrisisData::GetInstance()->QuitBattle(Won);
  });
  m_oRoot["AtlasLabel_jiesuan_Number"].Text(m_nScore);
  const auto orNone = [](Int number) { return number ? std::to_string(number) : GetStr(1000017); };
  const NuclearCrisisData& crisis = *NuclearCrisisData::GetInstance();
  m_oRoot["Label_Number_First"].Text(orNone(crisis.m_iFirstScore));
  m_oRoot["Label_Number_Second"].Text(orNone(crisis.m_iSecondScore));

  const BattleScenarioCtrl* const scenario = CoreManager::GetInstance()->GetScenario();
  const BattleNuclearCrisisMode* const mode = scenario ? scenario->GetNuclearMode() : nullptr;
  // Without the mode there are no damage figures, and the three labels below keep the layout's
  // text.
  if (!mode) return;
  m_oRoot["Label_Num_Damage_Crisis"].Text(Share(mode->m_nSkillDamage, mode->m_nHeroBlood));
  // The skill's part has its own line and is taken out here: with 1000 blood, 300 damage and 100
  // of it by the skill, the lines read "10.0%" and "20.0%". The conversion to double comes before
  // the subtraction, so the difference cannot wrap round.
  m_oRoot["Label_Num_Damage_Boss"].Text(
      Share(double(mode->m_nHeroDamage) - mode->m_nSkillDamage, mode->m_nHeroBlood));
  m_oRoot["Label_Num_Boss_Kill"].Text(mode->m_nBossKilled);
}

// --- The guild's boss ---

void CorpsBattleWnd::InitWnd(void*) {
  LoadOverBattle("Normal_ArmyCorps_Boss_Jiesuan.json");
  OnAnyTap([this] { Close(Won); });
  m_oRoot["AtlasLabel_jiesuan_Number"].Text(int64_t(Data().getCorpsDamage()));
  m_oRoot["AtlasLabel_Gold_Number_0"].Text("%4.2f:",
                                           Data().getCorpsDamagePercent());  // the digits draw ":" as "%"
  if (Data().getCorpsBossDead()) m_oRoot["Image_Celebrate"].Show();
}
