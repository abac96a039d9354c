/*
 * Fills a BattleMap from a property list and checks whether the result can be played. DoLoadMap
 * picks the file, lets the given modes read their own part of the root, then hands it to
 * ReadBattleMap, whose static helpers each read one kind of entry and leave the small text
 * languages to MapText. Loops, groups and tiles are appended, so a map that is to be read again
 * has to be cleared first. Tile numbers are taken unchecked while reading. DropUnknownTiles and
 * then FindMapFault have to run, in that order, before anything uses them as indexes.
 */
#include "battle/scenario/map_reader.h"

#include <algorithm>

#include "base/strings.h"
#include "battle/editor/skill_editor_data.h"
#include "battle/scenario/endless_mode.h"
#include "battle/scenario/map_text.h"
#include "battle/scenario/nuclear_mode.h"
#include "battle/scenario/scenario.h"
#include "engine/log.h"
#include "engine/value.h"

using engine::Value;

static constexpr int kLongest = 100000;  // of a tile's edges

// Numbered entries end at the first gap.
template <class Read>
static void EachNumbered(const Value& from, const std::string& name, Read read) {
  // Counts from 0, so with "Loop0" and "Loop2" only the first is read.
  for (int n = 0;; ++n) {
    const Value& entry = from[name + std::to_string(n)];
    if (!entry) return;
    read(entry);
  }
}

// Limits the double before it is narrowed, since a value beyond float's range has no defined
// conversion.
static float Real(const Value& value) { return float(std::clamp(value.number(), -1e9, 1e9)); }
static LGExpression Condition(const Value& from, const char* key = "Condition") {
  return MapText::_strToExp(from[key].text());
}
// An entry that is there but blank still adds an empty list, so a list's index stays equal to its
// number in the sheet.
std::vector<std::vector<LoopGroupDef>> ReadGroupLists(const Value& from, const char* name) {
  std::vector<std::vector<LoopGroupDef>> lists;
  EachNumbered(from, name, [&](const Value& list) {
    const std::string text = Trimmed(list.text());
    lists.push_back(text.empty() ? std::vector<LoopGroupDef>() : MapText::ToGroupList(text));
  });
  return lists;
}

// --- Loops ---

static LoopGroupExtraDef ReadExtraTrack(const Value& from) {
  // A negative duration becomes 0. The type is true for exactly "seq" and false for any other
  // text. The groups stay empty unless the sheet gives some.
  LoopGroupExtraDef track;
  track.duration = std::max(from["Duration"].integer(), 0);
  track.type = from["Type"].text() == "seq";
  track.beginCondition = Condition(from, "Condition_Begin");
  track.endCondition = Condition(from, "Condition_End");
  if (const std::string groups = from["Group"].text(); !groups.empty())
    track.groups = MapText::ToGroupList(groups);
  return track;
}

static void ReadChanges(const Value& from, MapLoop& loop) {
  EachNumbered(from, "ChangeSpeed", [&](const Value& v) {
    loop.changeSpeeds.push_back({Real(v["TargetSpeed"]), Real(v["Duration"]), Condition(v)});
  });
  EachNumbered(from, "ChangeScale", [&](const Value& v) {
    loop.changeScales.push_back({Real(v["TargetScale"]), v["Duration"].integer(), Condition(v)});
  });
  EachNumbered(from, "UseSkill", [&](const Value& v) {
    loop.useSkills.push_back({uint8_t(v["Can"].integer()), Condition(v)});
  });
}

static void ReadShows(const Value& from, MapLoop& loop) {
  EachNumbered(from, "Hint", [&](const Value& v) {
    loop.hints.push_back(
        {v["Duration"].integer(), v["Effect"].text(), Condition(v), uint8_t(v["BossRoomInOut"].integer())});
  });
  EachNumbered(from, "Effect", [&](const Value& v) {
    loop.sceneEffs.push_back({v["EffectName"].text(), v["Layer"].integer(), Condition(v, "Condition_Begin"),
                              Condition(v, "Condition_End"), v["Duration"].integer()});
  });
}

// "VarChange" has the form name=value: "var1 = 5" gives the name "var1" and the value 5. Without
// an equals sign the timer is left out, and the ones numbered after it are still read.
static void ReadTimer(const Value& from, MapLoop& loop) {
  std::vector<std::string> halves;
  stringSplit(from["VarChange"].text(), "=", &halves);
  if (halves.size() < 2) return;
  loop.timers.push_back(
      {from["Duration"].integer(), Trimmed(halves[0]), MapText::ToInt(halves[1]), Condition(from)});
}

// The first pet's key has no number and the next ones start at 2: "SummonPet", "SummonPet2",
// "SummonPet3". A gap ends the list, so without the plain key no pet is read.
static void ReadPets(const Value& from, MapLoop& loop) {
  const Value* pet = &from["SummonPet"];
  for (int n = 2; *pet; pet = &from["SummonPet" + std::to_string(n++)]) {
    const Value& v = *pet;
    loop.summonPets.push_back({uint16_t(v["MemberID0"].integer()), uint16_t(v["MemberID1"].integer()),
                               Real(v["SettleScale"]), Condition(v, "Condition_Begin"),
                               Condition(v, "Condition_End")});
  }
}

static MapLoop ReadLoop(const Value& from) {
  MapLoop loop;
  loop.speed = from["Speed"].integer();
  loop.loopCount = from["LoopCount"].integer();
  loop.scale = Real(from["Scale"]);
  std::vector<std::string> templates;
  stringSplit(Trimmed(from["MapTemplates"].text()), ",", &templates);
  // A negative number wraps to a huge one, -1 to 4294967295, which DropUnknownTiles then finds
  // past the end of the tiles.
  for (const std::string& number : templates) loop.mapTemplates.push_back(uint32_t(MapText::ToInt(number)));
  loop.groups = MapText::ToGroupList(from["Group"].text());
  loop.groupExtra = ReadExtraTrack(from["GroupExtra"]);
  loop.groupExtra2 = ReadExtraTrack(from["GroupExtra2"]);
  loop.groupExtra3 = ReadExtraTrack(from["GroupExtra3"]);
  loop.breakCondition = Condition(from, "Break");
  // The sheet holds the opposite of the field: its flag turns the shadow off.
  loop.shadowOn = !from["ShadowOff"].flag();
  ReadChanges(from, loop);
  ReadShows(from, loop);
  loop.gamePass = Condition(from, "GamePass");
  EachNumbered(from, "Timer", [&](const Value& v) { ReadTimer(v, loop); });
  EachNumbered(from, "Story", [&](const Value& v) {
    loop.stories.push_back({uint16_t(v["StoryID"].integer()), Condition(v)});
  });
  ReadPets(from, loop);
  return loop;
}

// --- The background, tiles ---

static void ReadBackground(const Value& from, BattleMap& map) {
  std::vector<std::string> names;
  stringSplit(from["Image"].text(), ";", &names);
  for (std::string& name : names) stringTrim(name);
  // Blank names go before the count is taken, so "a.png;" still counts as one picture and is
  // repeated to make three. Two or more stay as they are.
  std::erase(names, "");
  if (names.size() == 1) names.resize(3, std::string(names[0]));
  map.bgImages.insert(map.bgImages.end(), names.begin(), names.end());
  // The cast comes before the division to keep the fraction: 90 gives 1.5.
  map.bgSpeed = float(from["Speed"].integer()) / 60;
  // Without the key the map keeps the scale it had, which BattleMap::clear also leaves alone.
  if (from["Scale"]) map.bgScale = Real(from["Scale"]);
}

// Reads "(12,-3.5)" and stops at the first part that doesn't fit. "(12" sets x alone, and y keeps
// its starting value.
static BS_Vec2 Place(const Value& from) {
  const std::string text = from["Position"].text();
  TextCursor cursor(text);
  BS_Vec2 place;
  if (cursor.Word("(") && cursor.Real(place.x) && cursor.Word(",")) cursor.Real(place.y);
  return place;
}

// Needs the tile's width, so ReadTemplate sets that before it goes through the entries.
static void ReadFixedMonster(const Value& from, TemplateMap& tile) {
  FixedMonster monster;
  monster.tag = Trimmed(from["Tag"].text());
  const BS_Vec2 place = Place(from);
  // Takes half of what the tile has beyond 640 off x: a tile 840 wide shifts its monsters by 100.
  // One of 640 or less shifts nothing. The halving is in whole numbers, so 641 shifts by 0.
  monster.x = place.x - float(std::max(tile.width - 640, 0) / 2);
  monster.y = place.y;
  monster.layer = from["Layer"].integer();
  monster.zOrder = from["Zorder"].integer();
  monster.classId = from["ClassID"].integer();
  monster.level = from["Level"].integer();
  // The key occurs in three spellings, and the first one present counts.
  const Value& ai = from["AI"] ? from["AI"] : from["ai"] ? from["ai"] : from["Ai"];
  monster.ai = ai.integer();
  std::vector<_lpTmp> shows;
  MapText::_showUpTemplateParser(shows, from["ShowupIndex"].text());
  // One copy is added for each pair the text yields: "0:1,2|3:-1" makes three monsters that differ
  // only in showUp. A text without a pair adds none.
  for (const _lpTmp& show : shows) {
    monster.showUp = show;
    tile.fixedMonsters.push_back(monster);
  }
}

static TemplateMap ReadTemplate(const Value& from) {
  TemplateMap tile;
  tile.width = std::clamp(from["Width"].integer(), 0, kLongest);
  tile.height = std::clamp(from["Height"].integer(), 0, kLongest);
  tile.bgFile = from["BGFile"].text();
  // These entries are found by the start of their keys, so gaps in their numbers don't matter, and
  // they come in the dictionary's own order.
  for (const auto& [key, value] : from.dictionary()) {
    if (key.starts_with("FIX_ID")) ReadFixedMonster(value, tile);
    if (!key.starts_with("ITEM")) continue;
    const BS_Vec2 place = Place(value);
    tile.items.push_back({value["Image"].text(), place.x, place.y, value["Zorder"].integer()});
  }
  return tile;
}

// --- The whole ---

void ReadBattleMap(const Value& root, BattleMap& map) {
  map.dynamicSkills = MapText::ToPairs(root["DynamicSkill"].text());
  const Value& ground = root["Map"];
  if (ground["BGFile"]) ReadBackground(ground["BGFile"], map);
  // Loops are read before the templates they name, which is why their tile numbers can't be
  // checked here.
  EachNumbered(ground, "Loop", [&](const Value& v) { map.loops.push_back(ReadLoop(v)); });
  EachNumbered(ground, "Transition", [&](const Value& v) {
    map.transitions.push_back(
        {uint8_t(v["FromLoopMap"].integer()), uint8_t(v["ToLoopMap"].integer()), v["Effect"].text()});
  });
  // A group is added even if none of its monsters could be read, so the indexes that loops use
  // still match the sheet's numbers.
  EachNumbered(root["Monster"], "Group",
               [&](const Value& v) { map.groups.push_back(MapText::ToGroup(v.text())); });
  map.summons = MapText::ToPairs(root["Monster"]["Summon"].text());
  EachNumbered(root, "Template", [&](const Value& v) { map.templates.push_back(ReadTemplate(v)); });
}

void BattleScenarioCtrl::DoLoadMap(unsigned mapId, BattleMap& map, BattleInfiniteMode* endless,
                                   BattleNuclearCrisisMode* nuclear) {
  engine::log("Loading map sheet...");
  // The skill editor has a map of its own, whatever the id. Otherwise id 12 loads Map_12.plist.
  const std::string name = IsEditingBattle() ? "SkillEditor" : std::to_string(mapId);
  const Value root = engine::loadPlist("battlescene/Maps/Map_" + name + ".plist");
  if (endless) endless->LoadMapData(root);
  if (nuclear) nuclear->LoadMapData(root);
  ReadBattleMap(root, map);
}

// Empties the map for another reading but carries the background's speed and scale over, which the
// assignment would reset.
void BattleMap::clear() {
  const float speed = bgSpeed, scale = bgScale;
  *this = {};
  bgSpeed = speed;
  bgScale = scale;
}

// With three tiles, a loop of 1 and 7 keeps 1, and a loop of 7 alone falls back to tile 0. A loop
// that had no tiles from the start stays empty, for FindMapFault to report. If the map has no
// tiles at all, the fallback 0 is reported there too.
void DropUnknownTiles(BattleMap& map) {
  const auto isUnknown = [&map](uint32_t tile) {
    if (tile >= map.templates.size()) engine::log("the map has no tile %u", tile);
    return tile >= map.templates.size();
  };
  for (MapLoop& loop : map.loops) {
    if (std::erase_if(loop.mapTemplates, isUnknown) > 0 && loop.mapTemplates.empty()) loop.mapTemplates = {0};
  }
}

// Returns the first fault found, or an empty text when the map can be played. After an empty
// answer there is at least one loop, each loop has a tile, and each tile number is a valid index
// into the templates.
std::string FindMapFault(const BattleMap& map) {
  if (map.loops.empty()) return "no loop";
  for (size_t i = 0; i < map.loops.size(); ++i) {
    const std::vector<uint32_t>& tiles = map.loops[i].mapTemplates;
    if (tiles.empty()) return "a loop without tiles";
    for (const uint32_t tile : tiles)
      if (tile >= map.templates.size())
        return "loop " + std::to_string(i) + " names tile " + std::to_string(tile);
  }
  return {};
}
