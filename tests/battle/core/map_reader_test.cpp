// What a map's texts mean.
#include <random>

#include "battle/scenario/map_reader.h"
#include "engine/files.h"
#include "engine/log.h"
#include "engine/value.h"
#include "stage.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// "class/level/tag/x/y/ai" of each monster, and the waits; "%" marks those that aren't cut short.
std::string Told(const GroupDef& group) {
  std::string text = std::to_string(group.startInterval);
  for (const GroupMonster& m : group.monsters)
    text += " " + std::to_string(m.classId) + "/" + std::to_string(m.level) + "/" + m.tag + "/" +
            std::to_string(int(m.x)) + "/" + std::to_string(int(m.y)) + "/" + std::to_string(m.ai);
  for (size_t i = 0; i < group.intervals.size(); ++i)
    text += " " + std::to_string(group.intervals[i]) + (group.intervalIsPercent[i] ? "%" : "");
  return text;
}
}  // namespace

TEST(MapText, Groups) {
  const std::pair<const char*, const char*> cases[] = {
      {"2000;(1001,3|100,MAXHEIGHT+50);500;(1001,3@2:leader)",
       "2000 1001/3//100/1186/0 1001/3/leader/0/0/2 500"},
      {" (1001,2);(1002,2);(1003,2) ", "0 1001/2//0/0/0 1002/2//0/0/0 1003/2//0/0/0 0 0"},
      {"1500;(1001,2);800%;(1002,2)", "1500 1001/2//0/0/0 1002/2//0/0/0 800%"},
      {"(7,1:wing);(7,1@3)", "0 7/1/wing/0/0/0 7/1//0/0/3 0"},
      {"(7,1|MAXWIDTH-40,MAXHEIGHT-100);(7,1|320,-20);(7,1|TOP+5,0)",
       "0 7/1//600/1036/0 7/1//320/-20/0 7/1//1141/0/0 0 0"},
      {"", "0"},
      {"-5;(x,1);(7,1);-9;(8,99999999999)", "0 7/1//0/0/0 8/2147483647//0/0/0 0"}};
  engine::setLogSink([](const std::string&) {});
  for (const auto& [text, wanted] : cases) EXPECT_EQ(Told(MapText::ToGroup(text)), wanted) << text;
  engine::setLogSink({});
}

TEST(MapText, Lists) {
  std::string marks;
  for (const LoopGroupDef& group : MapText::ToGroupList("3, 4#,5*,#4 "))
    marks += std::to_string(group.groupId) + ":" + std::to_string(group.mark) + " ";
  EXPECT_EQ(marks, "3:0 4:1 5:2 0:0 ");
  EXPECT_THAT(MapText::ToPairs("(101,1);(102,3); (5,5);7"),
              ElementsAre(IDandLevel{101, 1}, IDandLevel{102, 3}));
  std::vector<_lpTmp> shows;
  MapText::_showUpTemplateParser(shows, "0:0, 2|1 : -1|7");
  ASSERT_EQ(shows.size(), 3u);
  EXPECT_EQ(shows[1].occurrence, 2);
  EXPECT_EQ(shows[2].loopIndex, 1u);
  EXPECT_EQ(shows[2].occurrence, -1);
  shows.clear();
  MapText::_showUpTemplateParser(shows, "");
  EXPECT_THAT(shows, IsEmpty());
}

TEST(MapText, Conditions) {
  std::string log;
  engine::setLogSink([&](const std::string& line) { log += line; });
  const auto kinds = [](const char* text) {
    std::vector<int> kinds;
    for (const LGCondition& condition : MapText::_strToExp(text).conditions) kinds.push_back(condition.kind);
    return kinds;
  };
  using C = LGCondition;
  EXPECT_THAT(kinds(" Kill=(2,boss) and GroupsExtra=3"), ElementsAre(C::Kill, C::GroupsExtra));
  EXPECT_THAT(kinds("GroupsExtra2=1 or GroupsExtra3=1 or Groups=1"),
              ElementsAre(C::GroupsExtra2, C::GroupsExtra3, C::Groups));
  EXPECT_THAT(kinds("StoryDone=3 and var12=-4 x ToolID=5 Position=20.5"),
              ElementsAre(C::StoryDone, C::Var, C::Position));
  EXPECT_THAT(kinds("and"), IsEmpty());
  EXPECT_EQ(log, "");
  // It would hold at once, and win the stage.
  EXPECT_THAT(kinds("Groups = 3"), ElementsAre(C::Never));
  EXPECT_NE(log, "");
  engine::setLogSink({});
  EXPECT_EQ(MapText::_strToExp("Kill=(3,the_boss)").conditions[0].tag, "the_boss");
}

static const char* const kMap = R"(<plist><dict>
<key>DynamicSkill</key><string>(101,1);(102,3)</string>
<key>Map</key><dict>
 <key>BGFile</key><dict><key>Image</key><string>a.png</string><key>Speed</key><integer>120</integer></dict>
 <key>Loop0</key><dict><key>Speed</key><integer>60</integer><key>Scale</key><real>1</real>
  <key>MapTemplates</key><string>0,1</string><key>Group</key><string>0#,1</string>
  <key>GroupExtra2</key><dict><key>Type</key><string>seq</string><key>Group</key><string>1</string>
   <key>Condition_Begin</key><string>Groups=1</string></dict>
  <key>ShadowOff</key><true/>
  <key>Timer0</key><dict><key>VarChange</key><string>var1 = 7</string></dict>
  <key>Timer1</key><dict><key>VarChange</key><string>var1</string></dict>
  <key>SummonPet</key><dict><key>MemberID0</key><integer>6000</integer></dict>
  <key>SummonPet1</key><dict/><key>SummonPet2</key><dict/></dict>
 <key>Loop1</key><dict/><key>Loop3</key><dict/></dict>
<key>Monster</key><dict><key>Group0</key><string>(1,1)</string><key>Group1</key><string>(2,1)</string>
 <key>Summon</key><string>(9,2)</string></dict>
<key>Template0</key><dict><key>Width</key><integer>840</integer><key>Height</key><integer>900</integer>
 <key>ITEM_3</key><dict><key>Position</key><string>(10,20.5)</string><key>Image</key><string>t.png</string></dict>
 <key>Item1</key><dict/>
 <key>FIX_ID7</key><dict><key>Position</key><string>(700,300)</string><key>ai</key><integer>2</integer>
  <key>Ai</key><integer>5</integer><key>ShowupIndex</key><string>0:0,2|1:-1</string></dict>
 <key>FIX_ID8</key><dict><key>ClassID</key><integer>1</integer></dict></dict>
<key>Template1</key><dict/>
</dict></plist>)";

TEST(MapReader, ReadsAWholeMap) {
  BattleMap map;
  ReadBattleMap(engine::parsePlist(kMap, "map"), map);
  EXPECT_EQ(map.bgImages, (std::vector<std::string>{"a.png", "a.png", "a.png"}));
  EXPECT_EQ(map.bgSpeed, 2);
  EXPECT_EQ(map.bgScale, 1);
  EXPECT_THAT(map.dynamicSkills, ElementsAre(IDandLevel{101, 1}, IDandLevel{102, 3}));
  EXPECT_THAT(map.summons, ElementsAre(IDandLevel{9, 2}));
  ASSERT_EQ(map.loops.size(), 2u);  // up to the gap
  const MapLoop& loop = map.loops[0];
  EXPECT_THAT(loop.mapTemplates, ElementsAre(0, 1));
  EXPECT_EQ(loop.groupExtra2.type, 1);
  EXPECT_EQ(loop.groupExtra2.beginCondition.conditions.size(), 1u);
  EXPECT_TRUE(loop.groupExtra.groups.empty());
  EXPECT_EQ(loop.shadowOn, 0);
  EXPECT_EQ(map.loops[1].shadowOn, 1);
  EXPECT_EQ(loop.summonPets.size(), 2u);  // without the first number
  ASSERT_EQ(loop.timers.size(), 1u);
  EXPECT_EQ(loop.timers[0].varName + std::to_string(loop.timers[0].varValue), "var17");
  EXPECT_THAT(map.loops[1].mapTemplates, ElementsAre(0));
  ASSERT_EQ(map.templates.size(), 2u);
  ASSERT_EQ(map.templates[0].items.size(), 1u);
  EXPECT_EQ(map.templates[0].items[0].y, 20.5f);
  ASSERT_EQ(map.templates[0].fixedMonsters.size(), 3u);
  EXPECT_EQ(map.templates[0].fixedMonsters[2].x, 600);
  EXPECT_EQ(map.templates[0].fixedMonsters[2].ai, 2);
  EXPECT_EQ(FindMapFault(map), "");
  map.loops[0].mapTemplates = {1, 9, 0};
  map.loops[1].mapTemplates = {2};
  EXPECT_EQ(FindMapFault(map), "loop 0 names tile 9");
  DropUnknownTiles(map);
  EXPECT_THAT(map.loops[0].mapTemplates, ElementsAre(1, 0));
  EXPECT_EQ(FindMapFault(map), "");
  EXPECT_EQ(FindMapFault({}), "no loop");
}

// Whatever a broken map says, it is refused or plays.
struct MapFuzz : StageTest {};
TEST_F(MapFuzz, BrokenMapsAreRefusedOrPlay) {
  engine::setLogSink([](const std::string&) {});
  std::mt19937 random(7);
  const std::string whole = kMap,
                    splices[] = {"-1", "99999999999", "nan", "1e38", "#", "*",        "(",   ")",     ",",
                                 ";",  "|",           ":",   "",     "0", "Kill=(1,", "and", "var1=1"};
  int played = 0;
  for (int round = 0; round < 3000; ++round) {
    std::string text = whole;
    for (unsigned change = random() % 6 + 1; change > 0; --change) {
      const size_t at = text.find_first_of("0123456789,;:()=", random() % text.size());
      if (at == text.npos) continue;
      text.replace(at, 1, splices[random() % std::size(splices)]);
    }
    stage.~Stage();
    new (&stage) Stage(*this);
    came.clear();
    alive.clear();
    tiles.clear();
    ReadBattleMap(engine::parsePlist(text, "map"), map);
    DropUnknownTiles(map);
    if (!FindMapFault(map).empty()) continue;
    ++played;
    begin();
    for (int i = 0; i < 12; ++i) {
      stage.SetSpeed(float(random() % 90000), 0, true);
      frames(30);
      killAll();
    }
  }
  EXPECT_GT(played, 1000);
  engine::setLogSink({});
}
