#include "battle/core/damage.h"

#include <algorithm>
#include <cmath>

#include "battle/barrage/angles.h"
#include "battle/barrage/random.h"
#include "battle/battle_data.h"
#include "model/player.h"
#include "tables/battle_tables.h"
#include "tables/campaign_tables.h"

WEAPON_PART PartOfWeapon(int type) {
  static constexpr WEAPON_PART parts[] = {kCommonPart, kCommonPart, kMountPart,  kPetPart,
                                          kPetPart,    kManualPart, kSummonPart, kCommonPart};
  return type >= 0 && type < int(std::size(parts)) ? parts[type] : kCommonPart;
}

// A hit is critical when the draw is above the rate: a higher rating makes that rarer. Battles replay by it.
static float CommonDamage(const Strike& strike, bool& critical) {
  const float attack = strike.attacker[kAttrAttack], rating = strike.attacker[kAttrCriticalRating];
  const float rate = rating * 0.4f / (float(strike.level) * 50 + rating + 500);
  critical = float(RandDraw() % 10000) / 10000 > rate;
  return critical ? attack + strike.attacker[kAttrCriticalDamage] * 1.5f : attack;
}

static float PartDamage(const Strike& strike) {
  struct Attributes {
    uint16_t strength, bonus;
  };
  static constexpr Attributes ofPart[] = {{}, {11, 18}, {14, 21}, {13, 20}, {12, 19}};
  const auto [strength, bonus] = ofPart[strike.part];
  const float value = strike.attacker[strength] + 100;
  const float damage = (value / (float(strike.level) * 30 + value) + 0.2f) * strike.attacker[kAttrAttack] *
                       (1 + strike.attacker[bonus] / 10000);
  return strike.part == kManualPart ? damage * 300 : damage;
}

// A floor of the YuanLi tower has an attack and a defence of its own, which its bosses fight with.
static float AgainstFloor(const Strike& strike, float damage) {
  const BattleData& battle = *BattleData::GetInstance();
  const auto* floor = strike.boss && battle.getYuanLiTowerFlag()
                          ? g_oTblYuanLiTower.Get(battle.getYuanLiTowerFloor())
                          : nullptr;
  if (!floor) return damage;
  const float attack = strike.plain ? float(floor->YuanLiAttack) : strike.attacker[kAttrYuanLiAttack];
  const float defence = strike.plain ? strike.defender[kAttrYuanLiDefence] : float(floor->YuanLiDefense);
  return attack == 0 ? damage : std::max(damage * (1 + (attack - defence) / attack), damage * 0.1f);
}

float _damageResult(const Strike& strike, bool& critical) {
  const float damage = strike.plain                 ? strike.attacker[kAttrAttack]
                       : strike.part == kCommonPart ? CommonDamage(strike, critical)
                                                    : PartDamage(strike);
  return AgainstFloor(strike, damage);
}

float _treatResult(const CoreAttributes& healer, const CoreAttributes& healed) {
  return healer[kAttrAttack] * (1 + healer[kAttrHealingBonus] / 10000 + healed[kAttrHealedBonus] / 10000);
}

// --- Modes whose damage follows the hero's life ---

static double Param(int id, double otherwise) {
  const auto* row = g_oTblBattleParam.Get(static_cast<uint16_t>(id));
  return row && row->Value != 0 ? row->Value : otherwise;
}

// By how much, in steps of ten percent, the player is stronger than the floor asks.
static double TowerDivisor(int firstParam) {
  const auto* floor = g_oTblBossTower.Get(BattleData::GetInstance()->getBossTowerFloor());
  const int64_t own = CGMPlayer::GetInstance()->GetCombatPoint(), asked = floor ? floor->CombatPointReq : own;
  if (own <= asked) return 1;
  const double percent = asked ? double(own - asked) * 100 / double(asked) : 100;
  const double step = std::clamp(std::ceil(percent / 10) - 1, 0.0, 5.0);
  return Param(firstParam + int(step), 1);
}

bool TowerBossDamage(unsigned short param, float limitBlood, float& damage, int& planned) {
  const auto* share = g_oTblBattleParam.Get(param);
  if (!share) return false;
  const double whole = limitBlood * share->Value, divisor = TowerDivisor(param + 1);
  damage = float(whole / divisor);
  planned = ToInt(ToInt(whole) / divisor);
  return true;
}

static double RecommendedCombat() {
  const BattleData& battle = *BattleData::GetInstance();
  if (battle.getEliteBattleFlag()) {
    const auto* stage = g_oTblHeroCampaign.Get(battle.getHeroCampaignID());
    return stage ? stage->CombatRecommend : 0;
  }
  return battle.getMysteryWarBattleFlag() ? battle.getMysteryWarBattleCombatPoint()
                                          : battle.getWarBattleCombatPoint();
}

float WarDamage(float limitBlood, bool byBoss, float otherwise) {
  const double share = Param(byBoss ? 22 : 21, 0);
  if (share == 0) return otherwise;
  const double own = CGMPlayer::GetInstance()->GetCombatPoint(), asked = RecommendedCombat();
  const double part =
      own <= asked || asked == 0 ? 1 : 1 / (std::sqrt((own - asked) * Param(23, 0) / asked) + 1);
  return float(part * limitBlood / share);
}
