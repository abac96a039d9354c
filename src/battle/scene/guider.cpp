/*
 * Decides when the tutorial of a new stage speaks up. Events of the battle call the Notify
 * methods, which announce a step with a delay in frames; update() counts the delay down and, for a
 * lesson, pushes the scene that shows it. One step is active at a time, and the lesson's layer
 * ends it through EndLesson.
 */
#include "battle/scene/guider.h"

#include "battle/battle_data.h"
#include "battle/core_manager.h"
#include "battle/scene/battle_pause_layer.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/scene/guide_lessons.h"
#include "engine/director.h"
#include "engine/widget.h"
#include "model/campaign_data.h"
#include "ui/guide_data.h"
#include "ui/motions.h"

using namespace engine;

// Of the campaign, if the player hasn't passed it yet; else 0.
static Word GetNewStage() {
  const BattleData& data = *BattleData::GetInstance();
  const Word stage = data.getCampaignID();
  return data.getStoryBattleFlag() && !CampaignData::GetInstance()->CheckCampaignIsPassed(stage) ? stage
                                                                                                 : Word(0);
}

BattleGuider::BattleGuider() {
  const Word stage = GetNewStage();
  // Stage 1 is always taught, stage 2 only while the guide is running; otherwise m_nStage stays 0
  // and the lessons keep quiet.
  if (stage == 1 || (stage == 2 && GuideData::GetInstance()->isRunning())) m_nStage = stage;
  if (IsNeedGuide()) Hud().m_oSkill.m_oButton.Hide();
}

bool BattleGuider::LockTheLastBlood() const {
  // Wider than the tutorial itself: stages 3 and 4 are covered too. A stage already passed counts
  // as 0 and is not.
  const Word stage = GetNewStage();
  return stage >= 1 && stage <= 4;
}

// --- What happens in the battle ---

void BattleGuider::Announce(Step lesson, int frames) {
  // A refused lesson is not queued; it needs another event after the delay or step that blocked
  // it.
  if (m_nDelay > 0 || m_eStep != kNone || m_bShown[lesson]) return;
  m_eStep = lesson;
  m_nDelay = frames;
}

void BattleGuider::NotifyHeroMove() {
  // Moves within the first 60 frames of the hint don't count, so it can be read.
  if (m_nDelay > 0 || m_eStep != kSwipe) return;
  m_eStep = kNone;
  m_bHeroMoved = true;
  m_nDelay = 60;
  Run(m_oSwipeHint, sequence({fadeOut(2), removeSelf()}));
}

void BattleGuider::NotifyMonsterSkill() {
  if (m_bHeroMoved) Announce(kHitLesson, 30);
}

void BattleGuider::NotifyMonsterDrop() {
  // From the second drop on, every drop tries again, which makes up for refusals.
  if (++m_nDrops >= 2 && m_nStage == 1) Announce(kToolsLesson, 90);
}

void BattleGuider::NotifyGroupKill() {
  if (m_nStage == 2) Announce(kSkillLesson, 120);
}

// --- A frame ---

void BattleGuider::update() {
  const CoreManager& core = *CoreManager::GetInstance();
  if (!CanControlHero() && m_eStep == kNone && core.GetHero() && core.m_bHeroPresent) {
    Announce(kSwipe, 60);
    ShowSwipeHint();
  }
  // The flag is set only when the delay has run out, and keeps the scene from being pushed again
  // while the step lasts. With a delay of 30, thirty updates count down and the next one opens the
  // lesson.
  if (m_eStep > kSwipe && m_nDelay == 0 && !std::exchange(m_bShown[m_eStep], true))
    director().push(BattlePauseLayer::scene(nullptr, false, true));
  if (m_nDelay > 0) --m_nDelay;
}

void BattleGuider::ShowSwipeHint() {
  const Size screen = director().getDesignSize();
  m_oSwipeHint = GetGuideJsonWidget(&Hud(), 3000327, {screen.width / 2, screen.height * 2 / 3});
  if (!m_oSwipeHint) return;
  const auto hand = make<ImageView>("guide/guide_hand.png");
  hand->setPosition(screen.width / 2, -100);
  m_oSwipeHint.Get()->add(hand);
  // -150, +300 and -150 add up to 0, so the hand doesn't drift from round to round.
  hand->run(repeat(sequence({moveBy(1, {-150, 0}), moveBy(2, {300, 0}), moveBy(1, {-150, 0})})));
}
