#include <span>

#include "battle/scripts/patterns/figures.h"

namespace {

template <int kPercent, int kMs>
void GrowAndLeave(BarrageObj* o, int slot) {
  BarrageScaleTo(o, kPercent / 100.f, kMs);
  LeavePark<165, 5>(o, slot);
}

// clang-format off
constexpr Pattern kFrom30386[] = {
    {30386, 213, Emitter, ParkBullets<30387>, {{0, 80, 3}, {1, 320, 1}}, KeepGivenStart},
    {30387, 213, Bullet, LeavePark<155, 20>, {}, ParkOnArc<-240, 60, 6>},
    {30388, 213, Emitter, ParkBullets<30389>, {{0, 80, 5}, {1, 480, 1}}, KeepGivenStart},
    {30389, 213, Bullet, LeavePark<154, 12>, {}, ParkOnArc<108, 36, 6>},
    {30390, 213, Emitter, ParkBullets<30391>, {{0, 80, 5}, {1, 480, 1}}, KeepGivenStart},
    {30391, 213, Bullet, LeavePark<154, 12>, {}, ParkOnArc<108, 36, 6>},
    {30392, 213, Emitter, ParkBullets<30393>, {{0, 80, 7}, {1, 640, 1}}, KeepGivenStart},
    {30393, 213, Bullet, LeavePark<165, 5>, {}, ParkOnArc<135, 15, 6>},
    {30394, 213, Emitter, ParkBullets<30395>, {{0, 80, 7}, {1, 640, 1}}, KeepGivenStart},
    {30395, 213, Bullet, GrowAndLeave<130, 500>, {}, ParkOnArc<135, 15, 6>},
    {30396, 213, Emitter, ParkBullets<30397>, {{0, 80, 7}, {1, 640, 1}}, KeepGivenStart},
    {30397, 213, Bullet, GrowAndLeave<150, 800>, {}, ParkOnArc<135, 15, 6>},
};

}  // namespace

std::span<const Pattern> Patterns30386To30397() { return kFrom30386; }
