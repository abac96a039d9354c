/*
 * Lists bullets that split, sometimes twice, into fans about 180, straight up, and emitters that
 * send out such fans at once. Split takes the next pattern, a speed and one heading per shot, so
 * chains run from row to row: 30278 gives two bullets of 30279, and each of those gives three of
 * 30280, six in the end.
 */
#include <span>

#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// A row has room for one setup, so the growth and the spin are joined here.
void setup_30280(BarrageObj* o, const PatternStart& start) {
  Growing{.percent = 180, .ms = 300}(o, start);
  Spin(o, 6 * kPi);
}

// clang-format off
constexpr Pattern kFrom30270[] = {
    {30270, 213, Bullet, Split<30262, 1800, 180>, {{0, 100, 1}}, Spinning<-10>},
    {30271, 213, Bullet, Split<30262, 1800, 160, 180, 200>, {{0, 200, 1}}, Spinning<-10>},
    {30272, 213, Bullet, Split<30273, 1800, 180>, {{0, 100, 1}}, Spinning<-10>},
    {30273, 213, Bullet, Split<30262, 1800, 170, 190>, {{0, 200, 1}}, Spinning<-10>},
    {30274, 213, Bullet, Split<30275, 1800, 180>, {{0, 100, 1}}, Spinning<-10>},
    {30275, 213, Bullet, Split<30262, 1800, 160, 180, 200>, {{0, 200, 1}}, Spinning<-10>},
    {30276, 213, Bullet, Split<30277, 1800, 170, 190>, {{0, 100, 1}}, Spinning<-10>},
    {30277, 213, Bullet, Split<30262, 1800, 190, 170>, {{0, 200, 1}}, Spinning<-10>},
    {30278, 213, Bullet, Split<30279, 1800, 160, 200>, {{0, 100, 1}}, Spinning<-10>},
    {30279, 213, Bullet, Split<30280, 1800, 190, 170, 180>, {{0, 200, 1}}, Spinning<-10>},
    {30280, 213, Bullet, nullptr, {}, setup_30280},
    {30281, 213, Bullet, Split<30282, 1800, 170, 190>, {{0, 100, 1}}, Spinning<-10>},
    {30282, 213, Bullet, Split<30280, 1800, 170, 180, 190>, {{0, 160, 1}}, Spinning<-10>},
    {30283, 213, Emitter, Split<1, 1500, 180>, {{0, 0, 1}}},
    {30284, 213, Bullet, nullptr, {}, As<Growing{.percent = 130, .ms = 300}>},
    {30285, 213, Emitter, Split<1, 1500, 175, 180>, {{0, 0, 1}}},
    {30286, 213, Emitter, Split<1, 2000, 175, 180>, {{0, 0, 1}}},
    {30287, 213, Emitter, Split<30284, 2000, 175, 180>, {{0, 0, 1}}},
    {30288, 213, Emitter, Split<30284, 2000, 175, 180, 170>, {{0, 0, 1}}},
    {30289, 213, Emitter, Split<30284, 2000, 175, 180, 170>, {{0, 0, 1}}},
};

}  // namespace

// Rows here name 30262 of Patterns30258To30269, and 30284 is fired from Patterns30290To30308, so
// renumbering a row means following it through the other tables too.
std::span<const Pattern> Patterns30270To30289() { return kFrom30270; }
