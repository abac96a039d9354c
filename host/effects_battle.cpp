// The battle's composite explosions and its flying numbers.
#include "battle/barrage/random.h"
#include "battle/effects/effect_mgr.h"
#include "effects/nodes/factory.h"
#include "engine/action.h"
#include "engine/label.h"
#include "host/effects.h"
#include "tables/effect_tables.h"

using namespace engine;

static RefPtr<Node> playComposite(uint16_t id) {
  constexpr float seconds = 4.5f;
  for (const auto& row : g_oTblEffNode.Rows())
    if (row.ID >= 403) loadEffectFiles(row.ID);
  auto layer = make<Node>();
  BattleEffMgr::DoPlayCustomerizedEff(layer, id, {320, 568}, 0);
  layer->run(sequence({wait(seconds), removeSelf()}));
  return layer;
}

// A number now and then, every third one critical.
static RefPtr<Node> playNumbers() {
  constexpr float pause = 0.25f;
  auto layer = make<Node>();
  layer->every(pause, [shown = layer.get(), count = 0](float) mutable {
    const auto text = make<Label>(std::to_string(100 + RandValue(900)));
    const bool critical = ++count % 3 == 0;
    text->setPosition(float(RandValue(400)) + 100, float(RandValue(600)) + 200);
    shown->add(text);
    BattleEffMgr::FlyFadeAction(
        text, [](Node* flown) { flown->remove(); }, critical, false, false);
  });
  return layer;
}

void addBattleEffects(std::vector<Opener>& all) {
  constexpr EffectShow onField{false, {}};
  for (uint16_t id = 701; id <= 734; ++id)
    addEffect(
        all, std::to_string(id), "composite explosion", [id] { return playComposite(id); }, onField);
  addEffect(all, "damage", "flying numbers", playNumbers, onField);
}
