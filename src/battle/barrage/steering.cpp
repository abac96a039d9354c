#include "battle/barrage/obj.h"

void BarrageObj::onTimer(int, void*) {}
void BarrageObj::AimAt(BS_Vec2, float, BarragePathType) {}
void BarrageObj::StartRouting(int, const BS_Vec2*, const BarragePathType*, bool) {}
void BarrageObj::BreakRouting() {}
void BarrageObj::StartAutoRouting(BS_Vec2, BS_Vec2, unsigned, unsigned short,
                                  void (*)(BarrageObj*, unsigned)) {}
void BarrageObj::ChaseHero(float, float, float) {}
void BarrageObj::ChaseForMissile(BS_Vec2, float, float, float) {}
void BarrageObj::ChangeOrientation(BS_Vec2, int) {}
void BarrageObj::ChangeTransparency(float, float, float, int) {}
void BarrageObj::ShiftToStandby(BS_Vec2, unsigned, unsigned short) {}
void BarrageObj::StepStandby() {}
void BarrageObj::DisEvt_cb_routing() {}

void BarrageObj::StartHarmonic(float, unsigned, unsigned char) {}
void BarrageObj::StopHarmonic() {}
void BarrageObj::StartEnterBattleAsSin(float, unsigned, unsigned char) {}
void BarrageObj::StartShiftMove(BS_Vec2, float) {}
void BarrageObj::EnterBattleAsArc(float, unsigned, unsigned char) {}
void BarrageObj::EnterBattleAsCircle(BS_Vec2, unsigned, float) {}
void BarrageObj::StartArmHero() {}
void BarrageObj::StopArmHero() {}
void BarrageObj::LeaveBattle(BS_Vec2) {}
void BarrageObj::StartAlgRouting(const std::vector<BS_Vec2>&, unsigned char, unsigned, unsigned,
                                 void (*)(BarrageObj*, unsigned)) {}
void BarrageObj::StopAlgRouting() {}
void BarrageObj::SetAsTank(std::string, std::string) {}
void BarrageObj::TankMove(BS_Vec2, int, unsigned, float) {}
