/*
 * Makes numbers and hint pictures that fly off a place and fade. Damage passes a filter of time
 * and chance first and may show nothing, while hints skip it and go to the arena layer; both end
 * in Fly, which hands the node to FlyFadeAction.
 */
#include "battle/barrage/mgr.h"
#include "battle/core_manager.h"
#include "battle/effects/effect_mgr.h"
#include "engine/action.h"
#include "engine/label.h"
#include "engine/sprite.h"

using namespace engine;

void BattleEffMgr::FlyFadeAction(Node* node, const std::function<void(Node*)>& callback, bool pop, bool big,
                                 bool small) {
  // Scales both the size and the pace of the pop: a small hint gets 1.6 / 1.23, about 1.3, while a
  // big 4.1 takes 0.41 seconds to swell to 10.25.
  const float size = (big ? 4.1f : 1.6f) / (small ? 1.23f : 1);
  Actions actions;
  if (pop) {
    node->setScale(0);
    actions = {scaleTo(0.1f * size, 2.5f * size), scaleTo(0.08f * size, 0.5f * size),
               scaleTo(0.08f * size, size)};
  }
  // The target is worked out now from the node's position, so a caller has to place the node
  // first, as Fly does.
  actions.push_back(together({moveTo(0.6f, node->getPosition() + Vec2{20, 50}), fadeOut(0.6f)}));
  if (callback) actions.push_back(call([callback, node] { callback(node); }));
  node->run(sequence(std::move(actions)));
}

static void Fly(Node* layer, Node* node, Vec2 place, bool pop, bool big, bool small) {
  node->setPosition(place);
  layer->add(node, 10);
  BattleEffMgr::FlyFadeAction(
      node, [](Node* flown) { flown->remove(); }, pop, big, small);
}

template <class Made>
static Made Looking(Made node, float scale, uint8_t opacity) {
  node->setScale(scale);
  node->setOpacity(opacity);
  return node;
}

// Every other one, and none sooner than `gap` after the last one.
static bool IsShown(uint32_t& last, float gap) {
  const float now = BarrageMgr::Instance()->GetClock();
  // A hit that loses the coin toss leaves the clock as it was, so the next one may try at once.
  if (now - float(last) < gap || !(std::rand() & 1)) return false;
  last = uint32_t(now);
  return true;
}

RefPtr<Node> BattleEffMgr::CreateDamageText(unsigned value, bool critical) {
  if (value == 0) {
    if (!IsShown(m_nLastNormal, 125)) return {};
    return Looking(make<Sprite>("battlescene/ui/_text_resist.png"), 1, 230);
  }
  const std::string text = std::to_string(value);
  // A critical hit that is held back here still gets a try as a normal number, by the other clock.
  if (critical && IsShown(m_nLastCritical, 50))
    return make<AtlasText>(text, "font/battle_piaozi_baoji.png", 17, 22);
  if (!IsShown(m_nLastNormal, 100)) return {};
  return Looking(make<AtlasText>(text, "font/battle_piaozi_putong.png", 14, 18), 1.2f, 240);
}

void BattleEffMgr::FlyDamageText(unsigned value, Vec2 place, bool critical, bool skill) {
  if (!m_poSky) return;
  if (const RefPtr<Node> text = CreateDamageText(value, critical))
    Fly(m_poSky, text, place, critical, skill, false);
}

void BattleEffMgr::FlyHintText(int hint, Vec2 place) {
  static constexpr const char* pictures[] = {
      "battlescene/ui/_text_resist.png", "battlescene/ui/_text_miss.png", "battlescene/ui/_text_baoji.png"};
  Node* const layer = CoreManager::GetInstance()->m_poArenaLayer;
  if (!layer || hint < kResist || hint > kCritical) return;
  const auto picture = Looking(make<Sprite>(pictures[hint]), 0.05f, 230);
  picture->setRotation(180);  // the layer stands on its head
  Fly(layer, picture, place, true, false, true);
}
