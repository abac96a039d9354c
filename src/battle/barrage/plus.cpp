#include "battle/barrage/plus.h"

BarrageObjPlus::BarrageObjPlus()
    : m_fLiftScaleX(0.6f), m_fLiftScaleY(0.6f), m_nCrazyStart(800), m_nCrazyPeriod(100) {}

void BarrageObjPlus::update() { BarrageObj::update(); }
void BarrageObjPlus::check_out() { BarrageObj::check_out(); }
bool BarrageObjPlus::isInScreen() { return BarrageObj::isInScreen(); }
void BarrageObjPlus::ResetState() { BarrageObj::ResetState(); }
BS_Vec2 BarrageObjPlus::ConvertToSky() const { return m_oAttr.Position; }
void BarrageObjPlus::SetSkyPosition(BS_Vec2 pos) { m_oAttr.Position = pos; }
bool BarrageObjHero::UpdatePosition() { return false; }
