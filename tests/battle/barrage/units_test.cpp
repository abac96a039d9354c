// Every registered unit script, and the courses of those whose timing is tricky.
#include <cmath>
#include <map>
#include <set>

#include "battle/scripts/unit_recorder.h"
#include "fixture.h"

namespace {
constexpr int kLimit = 60 * 120;

// What a wave can't wait for: units that are neither gone nor in reach after two minutes, with the reason.
const std::set<int> kStaysOut = {
#define STAYS_OUT(id) id,
#include "battle/barrage/unit_excuses.def"
};

void Check(int id, BS_Vec2 from) {
  UnitRecorder run(id, from);
  ASSERT_TRUE(run.GetUnit()) << "unit script " << id << " makes no unit";
  while (run.IsAlive() && run.m_nFrame < kLimit) {
    run.Step();
    const BarrageObjPlus* unit = run.GetUnit();
    if (!unit) break;
    const BarrageObj::ObjAttribute& a = unit->m_oAttr;
    ASSERT_TRUE(std::isfinite(a.Position.x + a.Position.y + a.Speed.x + a.Speed.y + a.Angle + a.Alpha))
        << "unit script " << id << ": the unit got lost in frame " << run.m_nFrame;
  }
  if (!run.IsAlive() || kStaysOut.contains(id)) return;
  const BS_Vec2 at = run.GetUnit()->ConvertToSky();
  const bool inReach = at.x > -20 && at.x < 660 && at.y > -20 && at.y < 1156;
  EXPECT_TRUE(inReach || at.x == from.x)  // one that only falls or halts is where the stage has put it
      << "unit script " << id << " from " << from.x << " " << from.y << " stays out of reach at " << at.x
      << " " << at.y;
}
}  // namespace

// One test for each side that a unit comes from, so that they run side by side.
class UnitScripts : public testing::TestWithParam<std::pair<float, float>> {};
INSTANTIATE_TEST_SUITE_P(From, UnitScripts,
                         testing::Values(std::pair(320, 1180), std::pair(-40, 900), std::pair(680, 900),
                                         std::pair(320, 700)));

TEST_P(UnitScripts, EveryOneLeavesOrStaysInReach) {
  Logged log;
  AddScripts();
  const auto& units = ScriptRegistry::Instance().GetUnits();
  for (const auto& [id, entry] : std::map<int, UnitEntry>(units.begin(), units.end()))
    if (entry.m_poScript->row != UnitScript::kNoUnit && !entry.m_poScript->when)
      Check(id, {GetParam().first, GetParam().second});
  EXPECT_FALSE(log.has("registered twice"));
}
