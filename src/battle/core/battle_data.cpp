#include "battle/battle_data.h"

#include <algorithm>

#include "battle/editor/skill_editor_data.h"
#include "model/player.h"
#include "tables/campaign_tables.h"

void BattleData::DestroyInstance() {
  if (IsEditingBattle()) return;
  Single::DestroyInstance();
}

void BattleData::ResetBattleData() {
  const Word campaign = getCampaignID();
  m_oFight = {};
  if (SkillEditorData::GetInstance()->getEnable()) setCampaignID(campaign);
  ReviveOffers = 0;
  ReviveCount = 0;
  std::fill(std::begin(CrystalsDropped), std::end(CrystalsDropped), Word(0));
  std::fill(std::begin(CrystalsEaten), std::end(CrystalsEaten), Word(0));
}

// --- Properties. Memory holds them disguised, and rounding shifts most of them for good. ---

static constexpr Word kDisguise = 256;
static bool IsKept(Word prop) { return prop == 22 || prop == 23; }

void BattleData::SetPropBag(const tagGMDT_PROP_BAG& bag) {
  m_oVecProp.clear();
  for (const tagGMDT_PROP& prop : bag.m_oVecProps) {
    const double raised = std::clamp(prop.m_nValue * 1.1, double(INT32_MIN), double(INT32_MAX - 4));
    Int value = Int(raised);
    if (value < prop.m_nValue) value += 4;
    m_oVecProp.push_back({Word(prop.m_nProp + kDisguise), IsKept(prop.m_nProp) ? prop.m_nValue : value});
  }
}

std::vector<tagGMDT_PROP> BattleData::GetPropBag() const {
  std::vector<tagGMDT_PROP> props = m_oVecProp;
  for (tagGMDT_PROP& prop : props) {
    prop.m_nProp = Word(prop.m_nProp - kDisguise);
    if (!IsKept(prop.m_nProp)) prop.m_nValue = Int(prop.m_nValue / 1.1 + 4.0);
  }
  return props;
}

// --- How well it went ---

// Larger crystals count for more.
static int Weigh(const Word (&crystals)[3]) { return 5 * crystals[0] + 10 * crystals[1] + 20 * crystals[2]; }

int BattleData::GetCrystalShare() const {
  const int dropped = Weigh(CrystalsDropped);
  return dropped ? int(std::min(10000.f, float(Weigh(CrystalsEaten)) * 10000 / float(dropped))) : 10000;
}

static float WeakPlayerFactor(float missing) {
  for (const auto& [most, factor] : {std::pair{5.f, 0.9f}, {10.f, 0.8f}, {20.f, 0.7f}, {30.f, 0.6f}})
    if (missing <= most) return factor;
  return 0.5f;
}

int BattleData::LevelGrade() const {
  static constexpr int bases[] = {60, 55, 50, 40};
  const int base = ReviveOffers >= 0 && ReviveOffers < 4 ? bases[int(ReviveOffers)] : 30;
  const float own = float(CGMPlayer::GetInstance()->GetCombatPoint());
  const auto* stage = g_oTblCampaign.Get(getCampaignID());
  const float wanted = stage ? float(stage->Fighting) : 0;
  const float factor = own >= wanted ? 1 : WeakPlayerFactor((wanted - own) * 100 / wanted);
  const int score = int(float(base) * factor + float(GetCrystalShare()) / 10000 * 40 + 0.5f);
  return score >= 85 ? 3 : score >= 70 ? 2 : 1;
}
