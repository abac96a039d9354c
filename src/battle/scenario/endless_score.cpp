// The endless expedition's score, and what the player has bought for it.
#include <algorithm>

#include "battle/barrage/random.h"
#include "battle/battle_data.h"
#include "battle/core/core_hero.h"
#include "battle/core_manager.h"
#include "battle/scenario/endless_mode.h"
#include "battle/scenario/stage_shows.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/shortcuts.h"
#include "features/endless/endless_battle_data.h"
#include "model/player.h"
#include "tables/campaign_tables.h"
#include "tables/plane_tables.h"

unsigned BattleInfiniteMode::CrystalScore(unsigned char kind) {
  static constexpr unsigned scores[] = {0, 4, 8, 20, 4, 8, 20};
  return kind < std::size(scores) ? scores[kind] : 0;
}

void BattleInfiniteMode::EatCrystal(unsigned char kind) {
  if (IsOn()) doIncreaseScore(CrystalScore(kind));
}

void BattleInfiniteMode::doIncreaseScore(unsigned points) {
  const float bonus = Core().GetHero() ? Core().GetHero()->m_oAttr[kAttrScoreBonus] : 0;
  const float factor = bonus / 10000 + float(Data().getInfiniteScoreAdd()) / 100 + 1;
  m_nScore += unsigned(std::clamp(float(points) * factor, 0.f, 4e9f));
  ShowScore();
}

void BattleInfiniteMode::ShowScore() {
  const BattleSceneUILayer& hud = Hud();
  hud.m_oScore.Text(m_nScore);
  if (m_nScore > unsigned(EndlessBattleData::GetInstance()->m_oBag.m_nBestScore)) {
    hud.m_oBestScore.Text(m_nScore);
    if (!std::exchange(m_bBestShown, true)) ShowStageEffect(646, {320, 700});
  }
  const unsigned next = CGMPlayer::GetInstance()->m_nEndlessRank + 1u;
  const auto* rank = next < 256 ? g_oTblEndlessRank.Get(uint8_t(next)) : nullptr;
  if (!m_bRankShown && rank && rank->ScoreReq < m_nScore) {
    m_bRankShown = true;
    ShowStageEffect(645, {320, 600});
    hud.m_oNextRankScore.Hide();
    hud.m_oNextRankReached.Show();
  }
  const int task = Data().getInfiniteTaskScore();
  if (task != 0 && int64_t(task) < int64_t(m_nScore)) {
    hud.m_oTaskDone.Show();
    hud.m_oTaskPending.Hide();
  }
}

// --- A boss's chest ---

void BattleInfiniteMode::DropBox(BS_Vec2 where) {
  const Word left = Data().getInfiniteTreasureBox();
  if (left == 0) return;
  const auto* rank = g_oTblEndlessRank.Get(CGMPlayer::GetInstance()->m_nEndlessRank);
  if (!rank) return;
  const double rate = EndlessDropRate(Core().GetLevelMonsterLv() / 2, rank->DuanWei);
  if (LooseRand() % 100 > rate * (Data().getInfiniteDropUp() + 1) * 100) return;
  Core().DropTreasureBox(where, rank->DuanWei);
  Data().setInfiniteTreasureBox(static_cast<Word>(left - 1));
}

// --- Bought statuses ---

static std::vector<Word> PlanesOf(uint8_t element) {
  std::vector<Word> planes;
  for (const auto& row : g_oTblMember.Rows())
    if (row.ElemType == element) planes.push_back(row.MemberID);
  return planes;
}

static void ChoosePet() {
  std::vector<Word> pets = PlanesOf(99);
  std::erase(pets, CGMPlayer::GetInstance()->m_oChuZhanBag.m_oLineUp.m_nPlane + 1000);
  if (!pets.empty()) Data().setInfinitePet(pets[size_t(LooseRand()) % pets.size()]);
}

static void ChooseSecondPet(Byte code) {
  const std::vector<Word> pets = PlanesOf(100);
  if (pets.empty()) return;
  Data().setInfinitePetTwo(static_cast<Word>(pets[0] + code - 6));
  Data().setInfinitePetTwoLv(code);
}

void BattleInfiniteMode::DoParserStatus() {
  for (const Byte code : std::vector(Data().getInfiniteStatus())) {
    if (code == 2) Data().setInfiniteBeginRush(true);
    if (code == 3) Data().setInfiniteDamageGain(true);
    if (code == 4) ChoosePet();
    if (code >= 6 && code <= 8) ChooseSecondPet(code);
    if (code >= 9 && code <= 11) Data().setInfiniteScoreAdd((code - 8) * 5);
  }
  Data().setInfiniteStatus({});
}
