// Every registered pattern, and the timing of those whose slots share counters or end each other.
#include <bit>
#include <cmath>
#include <map>
#include <set>

#include "battle/barrage/registry.h"
#include "battle/barrage/tree_spec.h"
#include "battle/scripts/recorder.h"
#include "battle/scripts/words.h"
#include "fixture.h"
#include "tables/battle_tables.h"

namespace {
constexpr int kLimit = 1200;  // frames: 20 seconds

// What a pattern is excused from, with its reason.
enum Excuse { kLingers, kSilent };
// A multimap, since one number may have both excuses. The two macros turn the entries of
// excuses.def into pairs of this table.
const std::multimap<int, Excuse> excuses = {
#define LINGERS(id) {id, kLingers},  // its bullets are meant to stay on the field
#define SILENT(id) {id, kSilent},    // an emitter that fires nothing when it is started like this
#include "battle/barrage/excuses.def"
};
bool IsExcused(int id, Excuse excuse) {
  const auto [first, last] = excuses.equal_range(id);
  return std::any_of(first, last, [&](const auto& entry) { return entry.second == excuse; });
}

bool AnyLost(const BarrageMgr& mgr) {
  return std::any_of(mgr.m_oVecBullet.begin(), mgr.m_oVecBullet.end(), [](const BarrageObj* o) {
    const BarrageObj::ObjAttribute& a = o->m_oAttr;
    // One sum is enough: an infinity or NaN in any part makes the whole sum infinite or NaN, and
    // opposite infinities give NaN.
    return !std::isfinite(a.Position.x + a.Position.y + a.Speed.x + a.Speed.y + a.Angle + a.Alpha);
  });
}

// Alone and at its row's speed, a bullet that brakes may come to rest. At the speed of a shot it flies on.
bool EndsAsAShot(int id, const Pattern& pattern) {
  // Only a plain bullet gets this second try. It can take another 1200 frames, so Check asks for
  // it last, after the empty field and the excuse.
  return pattern.body == PatternBody::Bullet && PatternRecorder(id, {320, 800}, "1", 1000).Run(kLimit);
}

std::set<int> Unknown(const std::vector<RecordedShot>& shots) {
  std::set<int> unknown;
  for (const RecordedShot& shot : shots)
    if (!ScriptRegistry::Instance().FindPattern(shot.m_nId)) unknown.insert(shot.m_nId);
  return unknown;
}

// Plays one pattern until its objects are gone, 1200 frames have passed or a value is no longer
// finite, and then judges the recording. The expectations do not stop each other, so one pattern
// may fail in several ways.
void Check(int id, const Pattern& pattern) {
  PatternRecorder run(id);
  bool lost = false;
  while (!run.mgr.m_oVecBullet.empty() && run.m_nFrame < kLimit && !lost) {
    run.Step();
    lost = AnyLost(run.mgr);
  }
  EXPECT_FALSE(lost) << "pattern " << id << ": a bullet got lost in frame " << run.m_nFrame;
  EXPECT_THAT(Unknown(run.m_oShots), testing::IsEmpty())
      << "pattern " << id << " starts numbers that nobody has";
  // Only an emitter with a handler and without an excuse has to fire. The others count as silent
  // whether they fire or not.
  const bool silent = !pattern.on || pattern.body != PatternBody::Emitter || IsExcused(id, kSilent);
  EXPECT_TRUE(silent || !run.m_oShots.empty()) << "pattern " << id << " fires nothing";
  EXPECT_TRUE(run.mgr.m_oVecBullet.empty() || IsExcused(id, kLingers) || EndsAsAShot(id, pattern))
      << "pattern " << id << " never ends";
}
}  // namespace

// One test for each series, so that they run side by side.
class Series : public testing::TestWithParam<int> {};
// Each value is the first number of its series, which reaches up to the next 10000.
INSTANTIATE_TEST_SUITE_P(Patterns, Series, testing::Values(0, 10000, 20000, 30000, 40000));

TEST(Patterns, HaveEveryNumberOfTheirSeries) {
  AddScripts();
  constexpr int series[][2] = {{1, 460}, {10000, 10387}, {20000, 20236}, {30000, 30423}, {40000, 40590}};
  for (const auto& [first, last] : series)
    for (int id = first; id <= last; ++id)
      EXPECT_TRUE(ScriptRegistry::Instance().FindPattern(id)) << "pattern " << id << " is missing";
}

TEST_P(Series, EveryPatternPlaysToItsEnd) {
  // The log has to listen before AddScripts, or a number registered twice would go unnoticed.
  Logged log;
  AddScripts();
  const auto& patterns = ScriptRegistry::Instance().GetPatterns();
  // Sorted by number, so that lower_bound finds the start of the series and the loop can stop at
  // its end.
  const std::map<int, const Pattern*> sorted(patterns.begin(), patterns.end());
  for (auto it = sorted.lower_bound(GetParam()); it != sorted.end() && it->first < GetParam() + 10000; ++it)
    Check(it->first, *it->second);
  EXPECT_FALSE(log.has("registered twice"));
}

namespace {
using Totals = std::map<int, int>;  // shots by the pattern that they start

struct Course {
  int id;
  Totals totals;
  // index counts all shots of the run in the order of the recording, whatever pattern they start.
  struct Sample {
    size_t index;
    int frame;  // 0: any
    BS_Vec2 pos, speed;
  };
  std::vector<Sample> samples;
};
}  // namespace

TEST(Patterns, FireWhatTheyShouldWhenTheyShould) {
  // Each entry gives a pattern, its exact number of shots by started pattern and, for some, single
  // shots to look at closely. For 20231 those are 40 shots of pattern 1, and the ninth, index 8,
  // has to start in frame 19 at (140, 780).
  const Course courses[] = {
      {66, {{1, 40}}, {{0, 0, {320, 800}, Polar(600, -45)}, {5, 0, {320, 800}, Polar(600, -22.5f)}}},
      {126, {{127, 216}, {145, 72}}, {{216, 0, {320, 800}, Polar(500, 20)}}},
      {227, {{1, 200}}, {{0, 0, {320, 900}, Polar(400, 120)}}},
      {233, {{1, 24}}, {}},
      {262, {{1, 372}, {3, 12}}, {}},
      {266, {{1, 350}}, {}},
      {284, {{1, 288}}, {}},
      {357, {{358, 28}, {359, 192}, {360, 140}}, {}},
      {382, {{383, 28}, {384, 120}}, {}},
      {442, {{1, 40}}, {{0, 0, {140, 630}, {0, -800}}}},
      {10041, {{10000, 38}}, {}},
      {10079, {{10000, 18}}, {}},
      {10116, {{10000, 80}}, {}},
      {10123, {{10000, 160}}, {}},
      {10190, {{1, 144}}, {}},
      {10195, {{1, 21}, {10000, 13}}, {}},
      {10266, {{1, 350}}, {{0, 0, {420 + Polar(100, 240).x, 800 + Polar(100, 240).y}, Polar(400, 150)}}},
      {10275, {{1, 288}}, {}},
      {10276, {{10277, 152}}, {}},
      {10282, {{2, 8}}, {}},
      {10297, {{10175, 54}}, {}},
      {10301, {{10302, 28}, {10303, 192}, {10304, 140}}, {}},
      {10365, {{1, 5}}, {}},
      {20077, {{20069, 24}}, {}},
      {20081, {{1, 372}, {20069, 12}}, {}},
      {20091, {{10000, 30}}, {}},
      {20231, {{1, 40}}, {{8, 19, {140, 780}, Polar(800, 0)}}},
      {20233, {{20234, 7}}, {}},
      {30039, {{1, 19}}, {}},
      {30090, {{10175, 54}}, {}},
      {30140, {{1, 144}}, {}},
      {40006, {{1, 52}}, {}},
      {40038, {{1, 8}}, {}},
      {40127, {{40128, 2}, {40129, 3}, {40130, 5}}, {}},
      {40139, {{40140, 120}}, {}},
      {40141, {{40140, 240}}, {}},
      {40159, {{40157, 60}, {40158, 90}}, {}},
      {40266, {{1, 170}}, {{1, 0, BS_Vec2{420, 800} + Polar(100, 280), Polar(400, 190)}}},
      {40267, {{376, 540}, {30408, 144}}, {}},
      {40301, {{40302, 36}}, {{18, 0, {320, 780}, Polar(1200, -54)}, {27, 0, {320, 780}, Polar(1200, 54)}}},
      {40316, {{1, 56}, {40317, 112}, {40318, 112}, {40319, 112}}, {}},
      {40431, {{1, 372}, {20069, 90}}, {}},
      {40438, {{10000, 80}}, {}},
      {40464, {{40363, 14}, {40465, 39}}, {}},
      {40520, {{1, 2739}}, {}},
      {40528, {{1, 1111}}, {}},
      {40562, {{1, 178}, {10000, 72}}, {}},
      {40572, {{1, 28}, {10000, 30}}, {}},
  };
  Logged log;
  for (const Course& course : courses) {
    PatternRecorder run(course.id);
    // Ten seconds at most: the totals above count no shot that comes later.
    run.Run(600);
    Totals totals;
    for (const RecordedShot& shot : run.m_oShots) ++totals[shot.m_nId];
    // Whole maps are compared, so a shot that starts an unlisted number fails too.
    EXPECT_EQ(totals, course.totals) << "pattern " << course.id;
    for (const Course::Sample& sample : course.samples) {
      // Ends the test here, since the next line would read past the last shot.
      ASSERT_GT(run.m_oShots.size(), sample.index) << "pattern " << course.id;
      const RecordedShot& shot = run.m_oShots[sample.index];
      EXPECT_TRUE(sample.frame == 0 || shot.m_nFrame == sample.frame) << "pattern " << course.id;
      EXPECT_LT(ExactLength(shot.m_oStart.m_oPos - sample.pos), 0.01f) << "pattern " << course.id;
      EXPECT_LT(ExactLength(shot.m_oStart.m_oSub.Speed - sample.speed), 0.01f) << "pattern " << course.id;
    }
  }
}

// Else no hash would tell of a pattern that takes the wrong one.
TEST(Patterns, StartFromSampleRowsThatDiffer) {
  const auto differ = [](const auto& rows) {
    std::set<int> omegas;  // no shot replaces it
    for (const auto& row : rows) omegas.insert(row.Omega);
    // A set drops repeats, so equal sizes mean that no two rows share an Omega. A single row would
    // pass that too, but proves nothing.
    return rows.size() > 1 && omegas.size() == rows.size();
  };
  EXPECT_TRUE(differ(g_oTblBattleBltCfg.Rows()));
  EXPECT_TRUE(differ(g_oTblBattlePlusCfg.Rows()));
  PatternRecorder run(30018);  // of row 213, and fires by another
  run.Run(600);
  ASSERT_EQ(run.m_oShots.size(), 16u);
  // Taking row 213, the emitter's own, would give another Omega and fail here.
  EXPECT_EQ(run.m_oShots[0].m_oStart.m_oSub.Omega, float(g_oTblBattleBltCfg.Get(200)->Omega));
}

TEST(Patterns, MissilesGoForAnEnemy) {
  PatternRecorder run(30374, {320, 500});
  int body;
  BarrageObjPlus* unit = InitSolutionPlus(0, {400, 900}, 0, 60010, 0, LayerType::Air, 0);
  unit->m_poCore = reinterpret_cast<CoreObject*>(&body);
  unit->m_bEntered = true;
  // The unit must stand still, because the distance below is taken to the fixed point (400, 900).
  SetSpeed(unit, BS_Vec2{});
  float nearest = 1000;
  while (!run.mgr.m_oVecBullet.empty() && run.m_nFrame < kLimit) {
    // A step may remove the last object, so the list is looked at again before its first element
    // is read.
    run.Step();
    if (!run.mgr.m_oVecBullet.empty())
      nearest = std::min(nearest, CalcDistance(run.mgr.m_oVecBullet[0], {400, 900}));
  }
  // From (320, 500) a straight flight along +y would pass the unit at a distance of 80, so less
  // than 60 takes steering.
  EXPECT_LT(nearest, 60);
  EXPECT_TRUE(run.mgr.m_oVecBullet.empty());
}

namespace {
// Everything that a pattern moves, in every frame, bit by bit.
uint64_t HashCourse(int id) {
  PatternRecorder run(id);
  uint64_t hash = 14695981039346656037u;
  // bit_cast needs four-byte values here, which fits the floats, the control variables and the
  // mask. Each value is mixed in before the multiplication, so the order of values and objects
  // counts as well.
  const auto add = [&hash](auto value) { hash = (hash ^ std::bit_cast<uint32_t>(value)) * 1099511628211u; };
  while (!run.mgr.m_oVecBullet.empty() && run.m_nFrame < 600) {
    run.Step();
    for (BarrageObj* o : run.mgr.m_oVecBullet) {
      const BarrageObj::ObjAttribute& a = o->m_oAttr;
      for (float part : {a.Position.x, a.Position.y, a.Speed.x, a.Speed.y, a.Angle, a.Alpha}) add(part);
      // Control variables and timers go in too, so a pattern that has gone astray can show before
      // its bullets do.
      for (int var = 0; var < 4; ++var) add(GetCtrlVarInt(o, var));
      add(o->m_nTimerMask);
    }
  }
  // The random state tells of a draw too many or too few, even one that moved nothing.
  add(g_oRandom);
  return hash;
}
}  // namespace

// Every compiler, build and phone plays the same battle. A change here means that replays of old battles go
// another way: only a mended rule may do that.
TEST(Patterns, KeepTheirCourseToTheBit) {
  const std::pair<int, uint64_t> courses[] = {
      {12, 0xed252c7e412c042a}, {16, 0x46b4099242a7c2d1},  {20, 0x6b37e5d76bd9dbff},
      {30, 0x1de56e7c6fab2a26}, {36, 0x6b6a1dcdd21f66d0},  {38, 0x28ba53d4d1adff28},
      {46, 0x452a1631be3f0c4c}, {56, 0xc3fefa18fa2522e3},  {67, 0x2c3a48a728aa0d91},
      {81, 0xbb780dee8a2d82b9}, {106, 0x139b8259083f4738}, {112, 0xf0ef35b3ce21c9e3},
  };
  Logged log;
  HashCourse(38);  // what an earlier battle leaves behind must not matter
  for (const auto& [id, hash] : courses) EXPECT_EQ(HashCourse(id), hash) << "pattern " << id;
}

TEST(TreeSpec, GivesEveryChild) {
  // A child past the end gets the last one, and * stands for the number before the brackets. In
  // "213(214(215,216),*)" the inner comma does not split: child 0 is 214 with its own brackets,
  // child 1 is * and so 213, and child 2 repeats that.
  const struct {
    const char *spec, *first, *second, *third;
  } cases[] = {
      {"213", "213", "213", "213"},
      {"213()", "213", "213", "213"},
      {"213(214)", "214", "214", "214"},
      {"213(*)", "213", "213", "213"},
      {"213(214,215)", "214", "215", "215"},
      {"213(214(215,216),*)", "214(215,216)", "213", "213"},
      {"213(214,215,)", "214", "215", "215"},
      {"213(,214)", "", "214", "214"},
      {"", "", "", ""},
      {"213)", "213)", "213)", "213)"},     // no group
      {"213)(214,215", "214", "21", "21"},  // a group without its end
  };
  for (const auto& c : cases) {
    EXPECT_EQ(getChild(c.spec, 0), c.first) << c.spec;
    EXPECT_EQ(getChild(c.spec, 1), c.second) << c.spec;
    EXPECT_EQ(getChild(c.spec, 2), c.third) << c.spec;
  }
  // An index below 0 counts as 0.
  EXPECT_EQ(getChild("213(214,215)", -1), "214");
}
