// A whole frame of a battle in its scene, on the samples: the hero fires, fifty units fight and leave coins,
// thousands of bullets fly. The logic and the building of the draw list are timed apart; nothing is painted.
// Beside it the plainest loop that moves as many bullets, tests them against the hero and writes their quads.
#include <benchmark/benchmark.h>

#include <cmath>
#include <ctime>
#include <filesystem>

#include "app/app.h"
#include "battle/barrage/mgr.h"
#include "battle/barrage/object_ops.h"
#include "battle/battle_data.h"
#include "battle/core/core_hero.h"
#include "battle/core/pickups.h"
#include "battle/core_manager.h"
#include "engine/director.h"
#include "engine/files.h"
#include "engine/layout.h"
#include "engine/log.h"
#include "engine/renderer.h"
#include "host/samples/pack.h"
#include "model/player.h"
#include "net/port.h"
#include "ui/scene_manager.h"

namespace {
constexpr float kFrameSeconds = 1 / 60.f;

// The thread's own time: what else the machine does counts for little.
template <class Work>
double Milliseconds(Work work) {
  const auto now = [] {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
  };
  const double start = now();
  work();
  return now() - start;
}

void LaunchGame() {
  // An empty sink keeps the printing of log lines out of the measured time.
  engine::setLogSink([](const std::string&) {});
  engine::Files::setWritablePath(std::filesystem::temp_directory_path() / "game-bench");
  engine::setStandIns(true);
  engine::director().setFrameSize({640, 1136});
  App::SetUp();
  useSamplePack();
  net::port().scene = [] { return int(kSceneLogin); };  // where nobody misses the server
}

// A battle kept at a steady load: before every frame the hero is healed and moved, and missing
// units and bullets are topped up. It works on the game's singletons, so two of these must not
// live at once.
class CrowdedBattle {
 public:
  explicit CrowdedBattle(size_t bullets) : m_nBullets(bullets) {
    // The exchange yields false just the first time, so the game is set up once per process
    // although every benchmark argument builds its own battle.
    if (static bool launched = false; !std::exchange(launched, true)) LaunchGame();
    CGMPlayer::GetInstance()->m_oChuZhanBag.m_oLineUp.m_nPlane = 710;
    BattleData& data = *BattleData::GetInstance();
    tagGMDT_PROP_BAG strength;
    strength.m_oVecProps = {{1, 5000}, {3, 400}};  // life, attack
    data.SetPropBag(strength);
    data.setCampaignID(2);  // scrolls for ever
    // The same random state for every battle makes runs comparable. It is set before the scene is
    // entered, so that the scene's own draws start from it too.
    g_oRandom = 1;
    SceneManager::GetInstance()->DirectGotoScene(kSceneBattle);
    // Ten seconds of play fill the field before anything is measured; the kills made meanwhile are
    // dropped below.
    for (int i = 0; i < 600; ++i) Step();
    m_nKills = 0;
  }
  ~CrowdedBattle() { core.QuitBattle(); }

  // The topping up goes before the director's step, so the frame runs with the full load.
  // BattleFrame times this whole method, so the topping up counts as logic.
  void Step() {
    if (CoreHero* hero = core.GetHero()) Steer(*hero);
    AddUnits();
    AddBullets();
    engine::director().step(kFrameSeconds);
  }
  size_t CountBullets() const { return core.m_mapEnemyBullet.size() + core.m_mapMarkedBullet.size(); }

  CoreManager& core = *CoreManager::GetInstance();
  int m_nKills = 0;

 private:
  static constexpr size_t kOthers = 60;  // the hero's shots and what has no body
  // Life goes back to its limit every frame, so damage cannot add up over frames. The hero sways
  // between x 70 and 570, once in about 314 frames; the sway's counter stands still while he
  // cannot be controlled.
  void Steer(CoreHero& hero) {
    hero.m_fBlood = hero.m_fLimitBlood;
    if (!hero.m_bCanBeControlled) return;
    SetPosX(hero.m_poBarrage, 320 + 250 * std::sin(float(m_nFrame++) / 50));
  }
  void AddUnits() {
    constexpr unsigned short monsters[] = {1, 2, 3, 5};
    // A dead unit may stay in the map for several frames. Its first drop serves as the mark that
    // it was counted: the value goes from 1 to 2 at the first sight of a unit without life, and
    // later frames find 2. The cast is unchecked, so the map must hold CoreEntity objects only.
    for (const auto& [id, object] : core.m_mapEnemy) {
      auto& drops = static_cast<CoreEntity*>(object)->m_oVecDrop;
      if (drops.empty()) drops.assign(3, {5, kCoinPickup, 1});
      m_nKills += object->GetBlood() <= 0 && std::exchange(drops[0].m_nValue, 2) == 1;
    }
    // At most one unit joins per frame, so an empty field needs at least 50 frames to fill.
    if (core.m_mapEnemy.size() < 50)
      core.PushEnemy(Somewhere(300), monsters[RandValue(4)], 1, LayerType::Air, 0, 0);
  }
  // In rings. Few can be shot down, or the hero's shots would reach no unit.
  void AddBullets() {
    // Must divide 360, as the angles are computed in integers: 24 gives steps of 15 degrees.
    constexpr int ring = 24;
    const std::vector<BarrageObj*>& flying = BarrageMgr::Instance()->m_oVecBullet;
    // The division comes first: 2000 bullets allow 2 rings a frame, 8000 allow 8, and fewer than
    // 2000 none at all. The vector is a live reference, so it grows as rings are added; the limit
    // is tested before a ring, which may overshoot it by up to 23.
    for (size_t rings = 0; rings < m_nBullets / 2000 * 2 && flying.size() < m_nBullets + kOthers; ++rings) {
      const BS_Vec2 from = Somewhere(500);
      // About one ring in sixteen gets the other look.
      const char* const look = RandValue(16) ? "4" : "2";
      for (int i = 0; i < ring; ++i)
        SetSpeed(InitSolution(213, 1, from, look, 0, {}, {}, nullptr), 200, float(i * 360 / ring));
    }
  }
  // The bound must stay below 1100, or the unsigned subtraction wraps round. The results are x
  // from 40 to 599 and y from the bound to 1099.
  static BS_Vec2 Somewhere(unsigned lowest) {
    const unsigned x = 40 + RandValue(560), y = lowest + RandValue(1100 - lowest);
    return {float(x), float(y)};
  }

  size_t m_nBullets;
  int m_nFrame = 0;
};

// The yardstick for the battle: a flat array of places and speeds, and one quad written per bullet
// into a buffer allocated beforehand.
class PlainBullets {
 public:
  explicit PlainBullets(size_t count) : quads_(count) {
    // Speeds run from 1 to 200 across and from -200 to -31 down the axis. None is zero, which the
    // division by the length in Step needs, and all point towards the same two edges, so Step
    // wraps at those two alone.
    for (size_t i = 0; i < count; ++i)
      bullets_.push_back(
          {{float(i * 37 % 640), float(i * 91 % 1136)}, {float(i % 200) + 1, float(i % 170) - 200}});
  }
  void Step() {
    int hits = 0;
    engine::Quad* quad = quads_.data();
    for (auto& [at, speed] : bullets_) {
      at += speed * kFrameSeconds;
      if (at.x > 640) at.x = 0;
      if (at.y < 0) at.y = 1136;
      // The hero is a fixed square here, reaching 16 to either side of (320, 200).
      hits += std::fabs(at.x - 320) < 16 && std::fabs(at.y - 200) < 16;
      // Half the quad's length along the flight, and the same turned by a right angle. A speed of
      // (30, -40) has length 50, so ahead is (4.8, -6.4) and side is (-6.4, -4.8), which makes a
      // 16 by 16 quad.
      const engine::Vec2 ahead = speed * (8 / speed.length()), side{ahead.y, -ahead.x};
      const auto corner = [](engine::Vec2 p) { return engine::Vertex{p.x, p.y}; };
      *quad++ = {corner(at + ahead - side), corner(at - ahead - side), corner(at + ahead + side),
                 corner(at - ahead + side)};
    }
    // Without these the compiler could drop the loop, since nobody reads the hits or the quads.
    benchmark::DoNotOptimize(hits);
    benchmark::DoNotOptimize(quads_.data());
    benchmark::ClobberMemory();
  }

 private:
  std::vector<std::pair<engine::Vec2, engine::Vec2>> bullets_;
  std::vector<engine::Quad> quads_;
};

void BattleFrame(benchmark::State& state) {
  CrowdedBattle battle(size_t(state.range(0)));
  PlainBullets bullets(size_t(state.range(0)));
  double logic = 0, list = 0, plain = 0, flying = 0, units = 0;
  for (auto _ : state) {
    const double stepped = Milliseconds([&] { battle.Step(); });
    const double listed = Milliseconds([] { engine::director().draw(); });
    // Only the battle's two parts count as the benchmark's time, in seconds; the plain loop runs
    // in the same iteration but outside that figure.
    state.SetIterationTime((stepped + listed) / 1e3);
    logic += stepped;
    list += listed;
    plain += Milliseconds([&] { bullets.Step(); });
    flying += double(battle.CountBullets());
    units += double(battle.core.m_mapEnemy.size());
  }
  // The library divides such a counter by the number of iterations, which turns the sums into
  // means per frame.
  const auto mean = [](double sum) { return benchmark::Counter(sum, benchmark::Counter::kAvgIterations); };
  // Kills are a total over the run, and the draw calls are those of the last frame alone.
  state.counters = {{"ms_logic", mean(logic)},
                    {"ms_draw_list", mean(list)},
                    {"times_plain", (logic + list) / plain},
                    {"bullets", mean(flying)},
                    {"units", mean(units)},
                    {"kills", battle.m_nKills},
                    {"draw_calls", double(engine::renderer().getDrawCalls())}};
}
}  // namespace

// The fixed count is 30 seconds of play, so kills compare between runs. It also spares the trial
// runs that look for a count, each of which would build and warm up another battle.
BENCHMARK(BattleFrame)
    ->Arg(2000)
    ->Arg(8000)
    ->Iterations(1800)
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);
