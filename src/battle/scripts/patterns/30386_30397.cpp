/*
 * Parks three, five or seven bullets on an arc one after another and then lets them leave in a
 * fan. The emitter row names the bullet row, whose setup places the bullet and whose callback
 * sends it off; bullet rows list no timers, so that callback is started from elsewhere. Slot 1 of
 * an emitter comes 80 after its last bullet: 7 runs of 80 end at 560, and slot 1 is at 640.
 */
#include <span>

#include "battle/scripts/patterns/figures.h"

namespace {

struct GrowAndLeave {
  int percent, ms;
  void operator()(BarrageObj* o, int slot) const {
    // 130 percent becomes a factor of 1.3; a whole-number division would give 1.
    BarrageScaleTo(o, percent / 100.f, ms);
    // These angles suit seven bullets: from 165 in steps of 5 they end at 195, evenly about 180.
    LeavePark{.first = 165, .step = 5}(o, slot);
  }
};

// clang-format off
constexpr Pattern kFrom30386[] = {
    {30386, 213, Emitter, As<ParkBullets{.bullet = 30387}>, {{0, 80, 3}, {1, 320, 1}}, KeepGivenStart},
    {30387, 213, Bullet, As<LeavePark{.first = 155, .step = 20}>, {},
     As<ParkOnArc{.first = -240, .step = 60, .spinPis = 6}>},
    {30388, 213, Emitter, As<ParkBullets{.bullet = 30389}>, {{0, 80, 5}, {1, 480, 1}}, KeepGivenStart},
    {30389, 213, Bullet, As<LeavePark{.first = 154, .step = 12}>, {},
     As<ParkOnArc{.first = 108, .step = 36, .spinPis = 6}>},
    {30390, 213, Emitter, As<ParkBullets{.bullet = 30391}>, {{0, 80, 5}, {1, 480, 1}}, KeepGivenStart},
    {30391, 213, Bullet, As<LeavePark{.first = 154, .step = 12}>, {},
     As<ParkOnArc{.first = 108, .step = 36, .spinPis = 6}>},
    {30392, 213, Emitter, As<ParkBullets{.bullet = 30393}>, {{0, 80, 7}, {1, 640, 1}}, KeepGivenStart},
    {30393, 213, Bullet, As<LeavePark{.first = 165, .step = 5}>, {},
     As<ParkOnArc{.first = 135, .step = 15, .spinPis = 6}>},
    {30394, 213, Emitter, As<ParkBullets{.bullet = 30395}>, {{0, 80, 7}, {1, 640, 1}}, KeepGivenStart},
    {30395, 213, Bullet, As<GrowAndLeave{.percent = 130, .ms = 500}>, {},
     As<ParkOnArc{.first = 135, .step = 15, .spinPis = 6}>},
    {30396, 213, Emitter, As<ParkBullets{.bullet = 30397}>, {{0, 80, 7}, {1, 640, 1}}, KeepGivenStart},
    {30397, 213, Bullet, As<GrowAndLeave{.percent = 150, .ms = 800}>, {},
     As<ParkOnArc{.first = 135, .step = 15, .spinPis = 6}>},
};

}  // namespace

std::span<const Pattern> Patterns30386To30397() { return kFrom30386; }
