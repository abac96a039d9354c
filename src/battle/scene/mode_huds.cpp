// The displays of the duel, the guild's boss and the world boss.
#include "battle/battle_data.h"
#include "battle/core_manager.h"
#include "battle/scenario/arena_mode.h"
#include "battle/scenario/scenario.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/scene/countdown.h"
#include "engine/action.h"
#include "engine/sprite.h"
#include "model/player.h"

using namespace engine;

namespace {

// Says that the planes fight by themselves.
void AddAutoSign(Node* hud, float delay) {
  // AddSign leaves the sign hidden, so it is shown after the delay and then blinks once every two
  // seconds for good.
  AddSign(hud, "ArenaAuto", "battlescene/ui/arena_text_auto.png", {100, 50})
      ->run(sequence({wait(delay), show(true), repeat(blink(2, 1))}));
}

// Three, two, one, fight: a second each.
void AddCountdown(Node* hud) {
  // Has to match the length of CountDown: 0.5 s of rest and three numbers of 1 s each.
  constexpr float kFightBegins = 3.5f;
  hud->run(CountDown(hud, []() -> RefPtr<Action> { return ease(Ease::BounceInOut, scaleTo(0.2f, 1)); }));
  const auto fight = AddSign(hud, "ArenaFt", "battlescene/ui/main_countdown_set.png", hud->getCenter());
  const auto word = make<Sprite>("battlescene/ui/arena_text_fight.png");
  word->setPosition(fight->getCenter());
  fight->add(word);
  AddGlow(fight, 628, {100, 70});
  fight->setScale(3);
  fight->setOpacity(180);
  const RefPtr<Action> entry = together({ease(Ease::BounceInOut, scaleTo(0.4f, 1)), fadeIn(0.2f)});
  // The wait inside `together` stretches the 0.4 s entry to a full second, so the sign goes at 4.5
  // s, just when the one for automatic flight appears.
  fight->run(sequence({wait(kFightBegins), show(true), together({entry, wait(1)}), removeSelf()}));
  AddAutoSign(hud, kFightBegins + 1);
}

// Answers its life bar.
Ui ShowDuellist(const Ui& plate, Word level, const std::string& name) {
  plate["Label_Boss_Level"].Text(level);
  plate["Label_Boss_Name"].Text(name);
  return plate["ProgressBar_BossHp1"].Percent(100);
}

}  // namespace

void BattleSceneUILayer::InitArenaBattleMainUIDisplay() {
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  const BattleData& data = *BattleData::GetInstance();
  // A duel can't be paused: the pause button is bound to skipping instead, and starts hidden.
  m_oRoot.Find(this, {{"Button_Battle_Pause", m_oPauseButton, Ui::Hidden,
                       &BattleSceneUILayer::handleSkipArenaBattleBtnTouchEvent}});
  // Each plate has children of the same names, so they are looked up within the plate and not from
  // the root.
  m_oArenaHeroBlood = ShowDuellist(m_oRoot["Image_BossHp_Bg1"], player.m_nLevel, player.m_strRoleName);
  m_oArenaOpponentBlood =
      ShowDuellist(m_oRoot["Image_BossHp_Bg2"], data.getArenaBattleLv(), data.getArenaBattleName());
  AddCountdown(this);
}

void BattleSceneUILayer::handleSkipArenaBattleBtnTouchEvent() {
  const CoreManager& core = *CoreManager::GetInstance();
  // Skipping needs a real core with a duel in it whose result is still open; a tap after the
  // decision does nothing.
  if (core.IsReal() && core.GetArena() && core.GetGameResult() == kNoResult) core.GetArena()->ArenaSkip();
}

void BattleSceneUILayer::InitCorpsBattleMainUIDisplay() {
  constexpr int seconds = 10;
  // The layout is shared with the world boss, so each of the two displays hides the other's head.
  m_oRoot["Panel_Battle_Bg_Yuzhou"].Hide();
  const Ui head = m_oRoot["Panel_Battle_Bg_Head"].Show();
  m_oBossClock = head["AtlasLabel_Time"];
  // The clock may lie outside the head; then the whole layout is searched.
  if (!m_oBossClock) m_oBossClock = m_oRoot["AtlasLabel_Time"];
  // Only the starting text. The layer's own update() moves the clock for the world boss alone.
  m_oBossClock.Text(seconds);
  AddAutoSign(this, 4);
}

Ui BattleSceneUILayer::InitFullBossUIDisplay() {
  AddHeroHit();
  m_oRoot["Panel_Battle_Bg_Head"].Hide();
  const Ui head = m_oRoot["Panel_Battle_Bg_Yuzhou"].Show();
  m_oRoot.Find(
      this, {{"AtlasLabel_Time", m_oBossClock, Ui::In{head}},
             {"ProgressBar_Wanjia_Xuetiao", m_oHeroBlood},
             {"Button_Battle_Pause", m_oPauseButton, &BattleSceneUILayer::handlePauseBattleBtnTouchEvent}});
  // PlaceHead needs it, because its fallback is the panel hidden above.
  return head;
}
