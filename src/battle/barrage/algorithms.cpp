#include "battle/barrage/algorithms.h"

void BarrageAlgorithms::Init(BarrageObj*) {}
void BarrageAlgorithms::Update() {}
void BarrageAlgorithms::Disable() {}
bool BarrageAlgorithms::IsDone() const { return true; }

void BarrageAlgHarmonic::Update() {}
void BarrageAlgEnterBattleAsSin::Update() {}
void BarrageAlgShiftMove::Update() {}
void BarrageAlgEnterBattleAsArc::Update() {}
void BarrageAlgEnterBattleAsCircle::Update() {}
void BarrageAlgArmHero::EnableWithParam() {}
void BarrageAlgArmHero::Update() {}
void BarrageAlgLeaveBattle::Update() {}
void BarrageAlgRouting::Update() {}
void BarrageAlgTank::Update() {}
void BarrageAlgMuzzleAim::EnableWithParam(const std::string&, float) {}
void BarrageAlgMuzzleAim::Update() {}
