/*
 * Answers questions about a monster id from the battle tables: its model, class, type, strength
 * and skills. Model and class look first in a small built-in list of pickups and the opponent,
 * then in the monster table. Strength starts from the monster's row and, if that row names a level
 * list, picks values by level; level 0 means that the current battle mode decides. Skill look-ups
 * read the row alone and ignore the level. An id without a row gives an empty or zero result, and
 * no state is kept here between calls.
 */
#include "battle/core/monster_ctrl.h"

#include <algorithm>
#include <cstdlib>

#include "base/format.h"
#include "base/strings.h"
#include "battle/battle_data.h"
#include "battle/core/core_enemy.h"
#include "battle/core/pickups.h"
#include "battle/core_manager.h"
#include "battle/scenario/modes.h"
#include "battle/scenario/scenario.h"
#include "tables/campaign_tables.h"

using Row = CTblBattleMonster::CItem;

// --- Model and class ---

struct SpecialMonster {
  unsigned short id;
  // A format pattern that GetModelFile fills with a number. Both texts end up in a std::string, so
  // neither may be null.
  const char* model;
  const char* className;
};
static constexpr SpecialMonster kSpecials[] = {
    {kCoinPickup, "battlescene/Monster/stone_%02d.png", "coins"},
    {kMissilePickup, "tx_yujing_daodan.def", "missile"},
    {kWeaponPickup, "tx_buff_zq.def", "weaponup"},
    {kRagePickup, "tx_buff_bz.def", "weaponup"},
    {kEnergyPickup, "tx_buff_jn.def", "mpinc"},
    {kCurePickup, "tx_buff_hf.def", "cure"},
    {kShieldPickup, "tx_buff_fhd.def", "protective"},
    {kSpiritPickup, "tx_xihun_1_1.def", "ghost"},
    {kTreasurePickup, "battlescene/Monster/treasure_box_%d.png", "treasurebox"},
    {kOpponentMonster, "", "opponent"},
};

static const SpecialMonster* FindSpecial(unsigned short id) {
  const auto it = std::find_if(std::begin(kSpecials), std::end(kSpecials),
                               [id](const SpecialMonster& special) { return special.id == id; });
  return it == std::end(kSpecials) ? nullptr : it;
}

std::string BattleMonsterCtrl::GetModelFile(unsigned short id, unsigned char level) {
  if (const SpecialMonster* special = FindSpecial(id)) {
    // Coins go round three pictures: levels 1, 2 and 3 give 1, 2 and 3, and level 4 gives (4 - 1)
    // % 3 + 1 = 1 again. Level 0 stays 0 and so gives "stone_00.png". The other patterns get the
    // level itself, so a treasure of level 2 is "treasure_box_2.png".
    const int crystal = level ? (level - 1) % 3 + 1 : 0;
    return Format(special->model, id == kCoinPickup ? crystal : int(level));
  }
  const Row* row = g_oTblBattleMonster.Get(id);
  return row && !row->Model.empty() ? row->Model[0] : std::string();
}

std::string BattleMonsterCtrl::GetClassName(unsigned short id, unsigned short) {
  if (const SpecialMonster* special = FindSpecial(id)) return special->className;
  const Row* row = g_oTblBattleMonster.Get(id);
  return row ? row->Classname : std::string();
}

int BattleMonsterCtrl::GetMonsterType(unsigned short id) {
  // The opponent is answered before the range test. Ids from kCoinPickup upward are not looked up
  // and get 0, like an id without a row.
  if (id == kOpponentMonster) return 4;
  const Row* row = id < kCoinPickup ? g_oTblBattleMonster.Get(id) : nullptr;
  return row ? row->MonsterType : 0;
}

// --- Strength by level ---

static unsigned short CampaignLevel() {
  const auto* stage = g_oTblCampaign.Get(BattleData::GetInstance()->getCampaignID());
  return stage ? stage->DefaultMonsterLv : 1;
}

static unsigned short BossLevel() {
  const BattleScenarioCtrl* scenario = CoreManager::GetInstance()->GetScenario();
  // Level 1 stands in while there is no scenario or it has no hard-plus part.
  return scenario && scenario->GetHardPlus() ? scenario->GetHardPlus()->getBossLevel() : 1;
}

// The level of a monster that the map gives none.
static unsigned short ModeLevel(unsigned short otherwise) {
  // The first flag that is set wins, so the order matters if several are set at once. The fallback
  // counts only when none is: GetAttribute passes 1, GetCollisionDamage 200.
  const BattleData& data = *BattleData::GetInstance();
  if (data.getInfiniteBattleFlag() || data.getNuclearCrisisFlag())
    return CoreManager::GetInstance()->GetLevelMonsterLv();
  if (data.getBossTowerFlag()) return data.getBT_MonsterLv();
  if (data.getYuanLiTowerFlag()) return data.getBT_YuanLiMonsterLv();
  if (data.getWarBattleFlag()) return data.getWarBattleLevel();
  if (data.getMysteryWarBattleFlag()) return data.getMysteryWarBattleLevel();
  if (data.getEliteBattleFlag()) return BossLevel();
  if (data.getStoryBattleFlag()) return CampaignLevel();
  if (data.getDarkBattleFlag()) return data.getDarkMonsterLv();
  return data.getFullBossFlag() ? 200 : otherwise;
}

static const std::vector<tagSTblBattleAttrValue>* AttributeOf(const CTblBattleLevelMonster::CItem& row,
                                                              int type) {
  using List = std::vector<tagSTblBattleAttrValue>;
  // The position in this array is the monster type less one: type 1 reads Attribute1, type 6 reads
  // Attribute6. Any other type gets null. The result points into the table row, not to a copy.
  static constexpr List CTblBattleLevelMonster::CItem::*lists[] = {
      &CTblBattleLevelMonster::CItem::Attribute1, &CTblBattleLevelMonster::CItem::Attribute2,
      &CTblBattleLevelMonster::CItem::Attribute3, &CTblBattleLevelMonster::CItem::Attribute4,
      &CTblBattleLevelMonster::CItem::Attribute5, &CTblBattleLevelMonster::CItem::Attribute6};
  return type >= 1 && type <= 6 ? &(row.*lists[type - 1]) : nullptr;
}

static bool IsBossType(int type) { return type == 5 || type == 6; }

std::vector<tagSTblBattleAttrValue> BattleMonsterCtrl::GetAttribute(unsigned short id, unsigned char level) {
  const Row* row = g_oTblBattleMonster.Get(id);
  if (!row) return {};
  // Such a monster has fixed attributes, whatever the level.
  if (row->LevelMonsterID == 0) return row->Attribute;
  // Wider than the level parameter, because mode levels are unsigned short and may pass 255.
  const unsigned short at = level ? level : ModeLevel(1);
  // The boss tables of the towers count only if the map gave no level. If they have no row for it,
  // the search goes on to the level table, and last to the monster's own attributes.
  if (level == 0 && IsBossType(row->MonsterType)) {
    const BattleData& data = *BattleData::GetInstance();
    const auto* boss = data.getBossTowerFlag() ? g_oTblBattleTowerBoss.Get(at) : nullptr;
    if (boss) return boss->Attribute;
    const auto* yuanLi =
        data.getYuanLiTowerFlag() && !data.getBossTowerFlag() ? g_oTblBattleYuanLiBoss.Get(at) : nullptr;
    if (yuanLi) return yuanLi->Attribute;
  }
  const auto* values = g_oTblBattleLevelMonster.Get(row->LevelMonsterID, at);
  const auto* list = values ? AttributeOf(*values, row->MonsterType) : nullptr;
  return list ? *list : row->Attribute;
}

unsigned BattleMonsterCtrl::GetCollisionDamage(unsigned short id, unsigned char level) {
  const Row* row = id < kCoinPickup ? g_oTblBattleMonster.Get(id) : nullptr;
  if (!row) return 0;
  // Here CollisionParam is the damage itself; in the last line of this method it is a share in
  // ten-thousandths.
  if (row->LevelMonsterID == 0) return row->CollisionParam;
  const int type = row->MonsterType;
  const unsigned short at = level ? level : ModeLevel(200);
  if (level == 0 && IsBossType(type)) {
    const BattleData& data = *BattleData::GetInstance();
    // Unlike in GetAttribute, a tower boss without a row ends here with 0 and does not go on to
    // the level table.
    if (data.getBossTowerFlag()) {
      const auto* boss = g_oTblBattleTowerBoss.Get(at);
      return boss ? boss->CollisionParam : 0;
    }
    if (data.getYuanLiTowerFlag()) {
      const auto* boss = g_oTblBattleYuanLiBoss.Get(at);
      return boss ? boss->CollisionParam : 0;
    }
  }
  const auto* values = g_oTblBattleLevelMonster.Get(row->LevelMonsterID, at);
  if (!values || type < 1 || type > 6) return row->CollisionParam;
  const double base = IsBossType(type) ? values->CollisionParam2 : values->CollisionParam1;
  // A base of 300 with a CollisionParam of 15000 gives 300 * 15000 / 10000 = 450; a fraction is
  // cut off. As base is a double, the product can't wrap around as an integer would.
  return unsigned(base * row->CollisionParam / 10000);
}

// --- Skills ---

// Entries count from 1; beyond the list it is the first one.
template <class List>
static const typename List::value_type* Entry(const List& list, int index) {
  // Null means an empty list only. With three entries, index 3 gives the last one, while 0, 4 and
  // negative numbers give the first. The pointer leads into the table's list.
  if (list.empty()) return nullptr;
  return &list[index >= 1 && size_t(index) <= list.size() ? size_t(index) - 1 : 0];
}

int BattleMonsterCtrl::GetSkillCount(unsigned short id, unsigned char) {
  const Row* row = g_oTblBattleMonster.Get(id);
  return row ? int(row->MonsterSkill.size()) : 0;
}

unsigned short BattleMonsterCtrl::GetSkillID(unsigned short id, unsigned char, int index) {
  const Row* row = g_oTblBattleMonster.Get(id);
  const auto* skill = row ? Entry(row->MonsterSkill, index) : nullptr;
  return skill ? skill->ID : 0;
}

unsigned char BattleMonsterCtrl::GetSkillLv(unsigned short id, unsigned char, int index) {
  const Row* row = g_oTblBattleMonster.Get(id);
  const auto* skill = row ? Entry(row->MonsterSkill, index) : nullptr;
  return skill ? skill->Value : 0;
}

std::vector<std::string> BattleMonsterCtrl::GetSkillBind(unsigned short id, unsigned char, int index) {
  const Row* row = g_oTblBattleMonster.Get(id);
  const std::string* binds = row ? Entry(row->SkillBind, index) : nullptr;
  std::vector<std::string> names;
  if (!binds) return names;
  stringSplit(*binds, ";", &names);
  // A list that ends in a semicolon leaves an empty last name: "a;b;" must give a and b only.
  // Empty names further forward stay.
  if (names.back().empty()) names.pop_back();
  return names;
}

float BattleMonsterCtrl::GetSkillRate(unsigned short id, unsigned char, int index) {
  const Row* row = g_oTblBattleMonster.Get(id);
  const uint16_t* weight = row ? Entry(row->Weight, index) : nullptr;
  // Weights are ten-thousandths, so 2500 gives 0.25. The cast comes first because an integer
  // division would give 0 for every weight below 10000.
  return weight ? float(*weight) / 10000 : 0;
}

std::vector<std::string> BattleMonsterCtrl::GetSkillAction(unsigned short id, unsigned char) {
  const Row* row = g_oTblBattleMonster.Get(id);
  return row ? row->Action : std::vector<std::string>();
}

static std::string Trimmed(std::string text) {
  stringTrim(text);
  return text;
}

// "prefix:names,next" or "prefix:names,callback(seconds),third,fourth"; the prefix may be missing.
SkillActionDef BattleMonsterCtrl::GetSkillAction(unsigned short id, unsigned char level,
                                                 unsigned char index) {
  SkillActionDef action;
  const std::vector<std::string> list = GetSkillAction(id, level);
  if (list.empty()) return action;
  // This index counts from 0 and beyond the list takes the last entry, unlike the skill look-ups
  // above. The empty list has to be ruled out first, or size() - 1 would wrap around.
  std::string text = Trimmed(list[std::min<size_t>(index, list.size() - 1)]);
  // Gives the same empty action as a monster without a list.
  if (text == "null") return action;
  // Only the first colon splits, so later ones stay in the names.
  if (const size_t colon = text.find(':'); colon != text.npos) {
    action.m_strPrefix = Trimmed(text.substr(0, colon));
    text = text.substr(colon + 1);
  }
  std::vector<std::string> parts;
  stringSplit(Trimmed(text), ",", &parts);
  action.m_strNames = Trimmed(parts[0]);
  if (parts.size() > 1) action.m_strThird = Trimmed(parts[1]);
  // With two parts the second is kept whole, brackets included; a time is read only from three
  // parts on.
  if (parts.size() <= 2) return action;
  const size_t open = action.m_strThird.find('(');
  if (open != std::string::npos) {
    // "run:a,shoot(1.5),b,c" gives prefix "run", names "a", third "shoot", time 1.5, fourth "b"
    // and fifth "c". atof stops at the closing bracket, and the time must be read before resize
    // cuts it away.
    action.m_fTime = float(std::atof(action.m_strThird.c_str() + open + 1));
    action.m_strThird.resize(open);
  }
  action.m_strFourth = parts[2];
  if (parts.size() > 3) action.m_strFifth = parts[3];
  return action;
}
