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
void BarrageAlgHarmonic::EnableWithParam(BS_Vec2, float, unsigned, unsigned char) {}
void BarrageAlgEnterBattleAsSin::EnableWithParam(float, unsigned, unsigned char) {}
void BarrageAlgShiftMove::EnableWithParam(BS_Vec2, float) {}
void BarrageAlgEnterBattleAsArc::EnableWithParam(unsigned, float, unsigned char) {}
void BarrageAlgEnterBattleAsCircle::EnableWithParam(BS_Vec2, unsigned, float) {}
void BarrageAlgLeaveBattle::EnableWithParam(BS_Vec2) {}
void BarrageAlgRouting::EnableWithParam(const std::vector<BS_Vec2>&, unsigned char, unsigned, unsigned,
                                        Arrive) {}
void BarrageAlgTank::EnableWithParam(std::string, std::string) {}
void BarrageAlgTank::Move(BS_Vec2, int, unsigned, float) {}
