/*
 * Works out what a battle has to load by following references outward from the map. Load empties
 * the one shared object, reads the map, then fills the lists: monsters, skills with buffs,
 * bullets, files. Each step reads what the earlier ones have left in the members, so the order
 * can't change. The hit boxes that _loadModelBox stores stay there for GetModelBoxConfig until the
 * next Load or ReleaseResources.
 */
#include "battle/scenario/battle_loading.h"

#include <algorithm>

#include "battle/battle_data.h"
#include "battle/core/collision.h"
#include "battle/core/pickups.h"
#include "battle/core/skill_ctrl.h"
#include "battle/editor/formation_editor_data.h"
#include "battle/editor/skill_editor_data.h"
#include "battle/scenario/hard_plus.h"
#include "battle/scenario/map_text.h"
#include "battle/scenario/scenario.h"
#include "engine/files.h"
#include "model/player.h"
#include "tables/battle_tables.h"

BattleLoading* BattleLoading::GetInstance() {
  static BattleLoading* const loading = new BattleLoading;
  return loading;
}

template <class T>
static void _addToList(std::vector<T>& list, const T& entry) {
  // Keeps the order of the first finds. _bfsSkillAndBuff relies on the dropped repeats to come to
  // an end.
  if (std::ranges::find(list, entry) == list.end()) list.push_back(entry);
}
// Levels wrap at 256: 300 becomes 44, and entries that differ only above the byte become one.
static IDandLevel ByteLevel(int id, int level) { return {id, static_cast<uint8_t>(level)}; }

std::vector<ResLoadProtocol> BattleLoading::Load(unsigned mapId) {
  BattleLoading& o = *GetInstance();
  o.Clear();
  BattleScenarioCtrl::DoLoadMap(mapId, o.m_oBattleMap, nullptr, nullptr);
  const BattleData& data = *BattleData::GetInstance();
  // Has to come before LoadMonster, which reads the groups of this same map.
  if (data.getWarBattleFlag() || data.getEliteBattleFlag() || data.getMysteryWarBattleFlag())
    BattleHardPlus::doGenHardGroups(&o.m_oBattleMap);
  o.LoadMonster();
  o.LoadSkill();
  o.LoadBullet();
  o.LoadResources();
  return o.m_oVecRes;
}

void BattleLoading::ReleaseResources() { GetInstance()->Clear(); }
// A fresh object replaces all members, the hit boxes included.
void BattleLoading::Clear() { *this = {}; }

// --- Monsters ---

void BattleLoading::LoadMonster() {
  const auto add = [this](const auto& monster) {
    // Class ids from kCoinPickup up are left out; the summons below aren't filtered.
    if (monster.classId < kCoinPickup) _addToList(m_oVecMonster, ByteLevel(monster.classId, monster.level));
  };
  for (const GroupDef& group : m_oBattleMap.groups) std::ranges::for_each(group.monsters, add);
  for (const TemplateMap& tile : m_oBattleMap.templates) std::ranges::for_each(tile.fixedMonsters, add);
  for (const IDandLevel& summon : m_oBattleMap.summons)
    _addToList(m_oVecMonster, ByteLevel(summon.id, summon.level));
  _addToList(m_oVecMonster, {40012, 1});
  // Comes last, as it clears the list and builds it anew from the table.
  if (FormationEditorData::GetInstance()->getEnable()) LoadEveryMonster();
}

// The ending picks the test: "x.png" is looked up as it stands, "x.def" passes unchecked,
// "x.spine" needs x.json and x.atlas, and a plain "x" needs x.png, x.plist and x.xml in the
// monster folder.
static bool ModelExists(const std::string& model) {
  const size_t dot = model.rfind('.');
  const std::string ending = dot == model.npos ? model : model.substr(dot + 1);
  const auto all = [](const std::string& path, std::initializer_list<const char*> endings) {
    return std::ranges::all_of(endings, [&](const char* end) { return engine::files().exists(path + end); });
  };
  if (ending == "png") return engine::files().exists(model);
  if (ending == "def") return true;
  if (ending == "spine") return all("battlemodel/monster_spine/" + model.substr(0, dot), {".json", ".atlas"});
  return all("battlemodel/monster/" + model, {".png", ".plist", ".xml"});
}

void BattleLoading::LoadEveryMonster() {
  m_oVecMonster.clear();
  for (const auto& row : g_oTblBattleMonster.Rows())
    if (std::ranges::any_of(row.Model, ModelExists)) _addToList(m_oVecMonster, {row.MonsterID, 1});
}

// --- Skills, and all that they bring about ---

void BattleLoading::LoadSkill() {
  if (!IsEditingBattle()) _getHeroSkill();
  for (const IDandLevel& monster : m_oVecMonster) __getMonsterSKill(unsigned(monster.id));
  // While editing, only the monsters' own skills are listed, and m_oVecBuff stays empty.
  if (IsEditingBattle()) return;
  for (const IDandLevel& skill : m_oBattleMap.dynamicSkills)
    _addToList(m_oVecSkill, ByteLevel(skill.id, skill.level));
  _bfsSkillAndBuff();
}

void BattleLoading::_getHeroSkill() {
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  const Word plane = player.m_oChuZhanBag.m_oLineUp.m_nPlane;
  const CGMMember* member = player.m_oMemberBag.GetMemberByID(plane);
  // Without the member, 2001 stands in for the plane. Four ids in a row go in: a shot of 500 gives
  // 500 to 503.
  const int shot = CGMMember::GetWeaponSkillID(member ? plane : 2001, 0, member);
  for (int i = 0; i < 4; ++i) _addToList(m_oVecSkill, {shot + i, 1});
}

void BattleLoading::__getMonsterSKill(unsigned monster) {
  // Only the id counts, cut to 16 bits; the monster's level has no say in its skills here.
  const auto* row = g_oTblBattleMonster.Get(static_cast<uint16_t>(monster));
  if (!row) return;
  for (const auto& skill : row->MonsterSkill) _addToList(m_oVecSkill, {skill.ID, skill.Value});
}

void BattleLoading::FollowSkill(const IDandLevel& skill) {
  const auto* row = g_oTblBattleSkill.Get(static_cast<uint16_t>(skill.id), static_cast<uint8_t>(skill.level));
  if (!row) return;
  // Any rate but 0 counts: the odds play no part in what is listed.
  if (row->StrSkillRate) _addToList(m_oVecSkill, {row->StrSkill.ID, row->StrSkillLv});
  if (row->StrBuffRate) _addToList(m_oVecBuff, {row->StrBuffID, row->StrBuffLv});
}

void BattleLoading::FollowBuff(const IDandLevel& buff) {
  const auto* row = g_oTblBattleBuff.Get(static_cast<uint16_t>(buff.id), static_cast<uint8_t>(buff.level));
  if (!row || !row->StrRate) return;
  const auto& event = row->StrEvent;
  // Events of other types lead nowhere.
  if (event.Type == 1) _addToList(m_oVecSkill, {event.ID, event.Level});
  if (event.Type == 2) _addToList(m_oVecBuff, {event.ID, event.Level});
}

// All skills found so far come before the next buff. The lists grow meanwhile.
void BattleLoading::_bfsSkillAndBuff() {
  // Both indexes only move forward and an entry is listed once, so a skill and a buff that bring
  // about each other don't keep the loop going.
  size_t skill = 0, buff = 0;
  while (skill < m_oVecSkill.size() || buff < m_oVecBuff.size()) {
    // FollowSkill may grow the list and move its storage, so it gets a copy of the entry.
    if (skill < m_oVecSkill.size())
      FollowSkill(IDandLevel(m_oVecSkill[skill++]));
    else
      FollowBuff(IDandLevel(m_oVecBuff[buff++]));
  }
}

void BattleLoading::LoadBullet() {
  for (const IDandLevel& skill : m_oVecSkill) {
    const std::string text = BattleSkillCtrl::GetBulletID(static_cast<unsigned short>(skill.id),
                                                          static_cast<unsigned char>(skill.level));
    constexpr const char* digits = "0123456789";
    // Each run of digits is an id and anything else a separator: "101,0;205" gives 101 and 205, as
    // 0 is dropped.
    for (size_t at = 0; (at = text.find_first_of(digits, at)) != text.npos;) {
      const size_t end = std::min(text.find_first_not_of(digits, at), text.size());
      const unsigned bullet = unsigned(MapText::ToInt(std::string_view(text).substr(at, end - at)));
      if (bullet != 0) _addToList(m_oVecBullet, bullet);
      at = end;
    }
  }
}

// --- Hit boxes ---

void BattleLoading::_loadModelBox(const std::string& path) {
  std::string key = path;
  // "a/b/boss.png" gives "boss"; a name without a folder is kept whole, with its ending if it has
  // one.
  if (const size_t slash = path.rfind('/'); slash != path.npos) {
    key = path.substr(slash + 1);
    key = key.substr(0, key.rfind('.'));
  }
  if (m_mapModelBox.contains(key)) return;
  std::vector<ModelForm> forms = BattleCollision::GetModelBox(key);
  // A model without boxes isn't stored, so the next call asks for it again.
  if (!forms.empty()) m_mapModelBox.emplace(std::move(key), std::move(forms));
}

bool BattleLoading::GetModelBoxConfig(const std::string& model, std::vector<ModelForm>& forms) {
  const auto& boxes = GetInstance()->m_mapModelBox;
  const auto found = boxes.find(model);
  // On a miss forms keeps its content. The name has to match the key that _loadModelBox has made.
  if (found == boxes.end()) return false;
  forms = found->second;
  return true;
}
