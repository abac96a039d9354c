/*
 * Lists patterns 20206 to 20219, volleys and rings in graded versions. Rows of one group share a
 * routine and differ in its numbers; from 20206 to 20208 the speed rises from 300 to 600 and the
 * step from 6 to 12, which keeps their ratio at 50. The volley callbacks pass their slot on to
 * shared helpers with a list for each volley. Their rows time slot 0 alone, so later slots depend
 * on what the helper arms.
 */
#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// An aimed column.
template <int kSpeed>
void pattern_timer_cb_20209(BarrageObj* o, int) {
  // The aim is read once, so the three bullets fly parallel, 20 units apart in y; aiming from each
  // offset could give them different headings.
  const float aim = Aim(o);
  Shots(o, 1).Fire(kSpeed, aim).Fire(kSpeed, aim, {0, -20}).Fire(kSpeed, aim, {0, -40});
  Die(o);
}

void pattern_timer_cb_20212(BarrageObj* o, int slot) {
  ThreeVolleys(o, slot, 20069, 20212, 400, 10, {{-1, 1}, {0}, {-1, 1}});
}
void pattern_timer_cb_20213(BarrageObj* o, int slot) {
  AimedVolleys(o, slot, 20069, 20213, 500, 15, {{-1, 1}, {0}, {-1, 1}});
}
void pattern_timer_cb_20214(BarrageObj* o, int slot) {
  // Nine entries in all against five in 20213, with -2 and 2 as the outermost; the middle volley
  // is still the single 0.
  AimedVolleys(o, slot, 20069, 20214, 500, 12, {{-2, -1, 1, 2}, {0}, {-2, -1, 1, 2}});
}

// clang-format off
constexpr Pattern kFrom20206[] = {
    {20206, 200, Emitter, As<ThreesAndTwos{.pattern = 1, .speed = 300, .step = 6}>, {{0, 120, 3}, {2, 60, 1}},
     KeepStart<1>},
    {20207, 200, Emitter, As<ThreesAndTwos{.pattern = 1, .speed = 400, .step = 8}>, {{0, 120, 3}, {2, 60, 1}},
     KeepStart<1>},
    {20208, 200, Emitter, As<ThreesAndTwos{.pattern = 1, .speed = 600, .step = 12}>, {{0, 120, 3}, {2, 60, 1}},
     KeepStart<1>},
    {20209, 213, Emitter, pattern_timer_cb_20209<450>, {{0, 10, 1}}},
    {20210, 213, Emitter, pattern_timer_cb_20209<600>, {{0, 10, 1}}},
    {20211, 213, Emitter, pattern_timer_cb_20209<700>, {{0, 10, 1}}},
    {20212, 213, Emitter, pattern_timer_cb_20212, {{0, 20, 1}}},
    {20213, 213, Emitter, pattern_timer_cb_20213, {{0, 20, 1}}},
    {20214, 213, Emitter, pattern_timer_cb_20214, {{0, 20, 1}}},
    {20215, 200, Emitter, As<FoursAndThrees{.speed = 250, .step = 22, .times = 7}>, {{0, 500, 7}, {2, 250, 1}}},
    {20216, 200, Emitter, AimedLine<300>, {{0, 33, 6}}, As<KeepAim{.aim = 1, .start = 1}>},
    {20217, 200, Emitter, AimedLine<400>, {{0, 33, 6}}, As<KeepAim{.aim = 1, .start = 1}>},
    {20218, 200, Emitter, AimedLine<500>, {{0, 33, 6}}, As<KeepAim{.aim = 1, .start = 1}>},
    {20219, 200, Emitter, As<SplitRings{.pattern = 1, .shots = 12}>,
     {{0, 10, 1}, {1, 40, 1}, {2, 70, 1}, {3, 370, 1}, {4, 400, 1}, {5, 430, 1}}},
};

}  // namespace

// The rings of 20219 get their slots in two groups, at 10, 40 and 70 ms and at 370, 400 and 430
// ms, so slots 3 to 5 each run 360 ms after their partner in the first group.
std::span<const Pattern> Patterns20206To20219() { return kFrom20206; }
