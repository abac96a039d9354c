// What the head-up display says about hits and kills.
#include <algorithm>

#include "battle/battle_data.h"
#include "battle/core/play_effect.h"
#include "battle/core_manager.h"
#include "battle/scene/battle_ui_layer.h"
#include "engine/action.h"
#include "engine/director.h"
#include "engine/sound.h"
#include "engine/sprite.h"

using namespace engine;

static Node* Field() { return CoreManager::GetInstance()->GetGameNode(); }
static constexpr int kTop = 99999;

// --- The hero is hit: the screen's borders light up ---

void BattleSceneUILayer::AddHeroHit() {
  const auto glow = make<Sprite>("battlescene/ui/heroHit.png");
  SceneBase* const scene = BattleData::GetInstance()->Scene;
  const Size picture = glow->getContentSize(), window = director().getDesignSize();
  // Without a scene or a loaded picture m_oHeroHit stays unset and HeroHit does nothing. The size
  // check also guards the divisions below.
  if (!scene || picture.width <= 0 || picture.height <= 0) return;
  glow->setScale(window.width / picture.width, window.height / picture.height);
  glow->setPosition(window.width / 2, window.height / 2);
  glow->setVisible(false);
  scene->add(glow);
  m_oHeroHit = glow.get();
}

void BattleSceneUILayer::HeroHit() {
  Node* const glow = m_oHeroHit.Get();
  if (!glow) return;
  // A new hit starts the glow afresh; the old sequence would otherwise hide it too early.
  glow->stopAllActions();
  glow->setVisible(true);
  glow->setOpacity(255);
  glow->run(sequence({fadeOut(1), wait(1), show(false), call([glow] { glow->setOpacity(255); })}));
}

// --- Kills in a row ---

void BattleSceneUILayer::ShowKillHint(bool on) {
  for (const Ui& widget : m_oKillHint) widget.Show(on);
}

void BattleSceneUILayer::KillHint(unsigned streak) {
  // Streaks over 999 show as 999, which is a multiple of neither 100 nor 20, so they bring no
  // further effect or sound.
  const unsigned shown = std::min(streak, 999u);
  Node* const number = m_oKillHint[1].Get();
  if (!number) return;
  ShowKillHint(true);
  m_oKillHint[1].Text(shown);
  if (Node* text = m_oKillHint[2].Get()) text->stopAllActions();
  // Also cancels the hiding planned by the previous kill, so the hint stays for 3 seconds after
  // the last one.
  number->stopAllActions();
  number->setScale(0.2f);
  number->run(sequence({scaleTo(0.1f, 1.5f), scaleTo(0.08f, 0.8f), scaleTo(0.08f, 1), wait(3),
                        call([this] { ShowKillHint(false); })}));
  // 0 is divisible by 100 and would set off the big effect.
  if (streak == 0) return;
  // Hundreds are tested first because they are multiples of 20 too: 100 and 200 get the big
  // effect, 120 and 140 only the smaller sound.
  if (shown % 100 == 0) {
    if (const auto effect = PlayEffOnce(Field(), 643, {320, 700}, kTop)) effect->setScale(2);
    sound().playEffect("audio/battle/effect/huge_kill.mp3");
  } else if (shown % 20 == 0) {
    sound().playEffect("audio/battle/effect/hundred_kill.mp3");
  }
}

void BattleSceneUILayer::KillInstant() {
  if (!IsOfBattle()) return;
  // Takes away an effect that still plays, so that two kills in quick succession don't draw over
  // each other.
  if (Node* last = m_oInstantKill.get()) last->remove();
  const auto effect = PlayEffOnce(Field(), 642, {320, 700}, kTop);
  if (effect) effect->setScale(1.5f);
  m_oInstantKill = effect.get();
  sound().playEffect("audio/battle/effect/instant_kill.mp3");
}
