#include "battle/core/core_servo.h"

#include "battle/scene/guider.h"

BattleCoreServo::BattleCoreServo() : m_poGuider(std::make_unique<BattleGuider>()) {}
BattleCoreServo::~BattleCoreServo() = default;
void BattleCoreServo::update() {}
void BattleCoreServo::Kill(CoreObject*) {}
void BattleCoreServo::SetInBossRoom(bool, bool, float) {}
void BattleAudioResourcePreload() {}
void BattleAudioResourceUnload() {}
