#pragma once
#include "features/gear/gear_test.h"
#include "ui/tip_wnd.h"

// Windows of stand-ins, for a player who flies plane 7 and owns plane 8.
struct HangarWindows : GearTest {
  static constexpr Word kFlown = 7, kSpare = 8;

  HangarWindows() {
    std::vector<std::string> systems;
    for (int system = 1; system <= 110; ++system) systems.push_back(std::to_string(system) + " 1 1");
    rows(g_oTblSystem, "SystemID OpenLevel OpenCond", systems);
    rows(g_oTblItem, "ItemID Name Result UnitPrice",
         {"23 Drop 100 0", "24 Flask 500 0", "501 Oil 10 0", "600 Piece 0 12.6", "700 Dust 0 0"});
    for (const Word plane : {kFlown, kSpare})
      player.m_oMemberBag.AddNewMemberByGMDT_MEMBER({.m_nPlane = plane, .m_nLevel = 1, .m_nQuality = 101});
    player.m_oChuZhanBag.UpdateChuZhanConfByGMDT_CHUZHAN_CONF({.m_nPlane = kFlown});
  }

  static bool offersSources() {
    return CommonWnd::Get()->isEnabled() && hosted("Normal_Item_Getway.json").IsShown();
  }
  static void closeQuestion() { CommonWnd::Get()->setEnabled(false); }

  // A real finger, which can rest and slide.
  void touch(const Ui& widget, engine::TouchPhase phase, float offset = 0) {
    GlobalLogicData::GetInstance()->getNetMessageWnd()->StopEff();
    const engine::Vec2 start = widget.Get()->worldPoint(widget.Get()->getCenter()),
                       at = start + engine::Vec2{offset, 0};
    engine::events().touch({1, phase, at, start, start});
    engine::events().frame();
  }
  // Out of the heap of stand-ins, to where it can be touched.
  static const Ui& expose(const Ui& widget) {
    widget.Get()->setGlobalZ(100);
    widget.Get()->setPosition(widget.Get()->getParent()->nodePoint({320, 480}));
    return widget;
  }
};
