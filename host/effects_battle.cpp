// The battle's composite explosions and its flying numbers.
#include "battle/barrage/mgr.h"
#include "battle/barrage/random.h"
#include "battle/effects/effect_mgr.h"
#include "engine/action.h"
#include "host/effects.h"
#include "tables/effect_tables.h"

using namespace engine;

static RefPtr<Node> playComposite(uint16_t id) {
  constexpr float seconds = 4.5f;
  // The rows from 403 up are loaded whatever the id is, before the composite is played.
  for (const auto& row : g_oTblEffNode.Rows())
    if (row.ID >= 403) loadEffectFiles(row.ID);
  auto layer = make<Node>();
  BattleEffMgr::DoPlayCustomerizedEff(layer, id, {320, 568}, 0);
  // Taking the layer away is what lets the effect scene make the next explosion.
  layer->run(sequence({wait(seconds), removeSelf()}));
  return layer;
}

// What a dense fight shows of its hits.
static RefPtr<Node> playNumbers() {
  struct Hits : Node {
    BattleEffMgr effects;
    int count = 0;
    void update(float) override {
      BarrageMgr::Instance()->update();  // for its clock
      const Vec2 place{float(LooseRand() % 400 + 100), float(LooseRand() % 600 + 200)};
      // A remainder of 0 gives the value 0, the other four give 100 to 999.
      const unsigned value = LooseRand() % 5 ? unsigned(LooseRand() % 900 + 100) : 0;
      ++count;
      // The first flag is set for counts such as 4 and 8, and both for 32, which is a multiple of
      // 4 too.
      effects.FlyDamageText(value, place, count % 4 == 0, count % 32 == 0);
    }
  };
  auto hits = make<Hits>();
  hits->effects.SetSkyLayer(hits);
  hits->setUpdating(true);
  return hits;
}

void addBattleEffects(std::vector<Opener>& all) {
  // The explosion is already placed at (320, 568) inside its layer, so the layer itself stays at
  // the origin instead of the default place.
  constexpr EffectShow onField{false, {}};
  for (uint16_t id = 701; id <= 734; ++id)
    addEffect(
        all, std::to_string(id), "composite explosion", [id] { return playComposite(id); }, onField);
  addEffect(all, "damage", "flying numbers", playNumbers, onField);
}
