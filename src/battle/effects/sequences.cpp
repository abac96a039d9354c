/*
 * Holds the hand-made rows that PlaySequence plays, and finds one by its number. A row gives its
 * defaults first, then the explosions and the score that calls them by letter. Each phrase of a
 * score has its own beat, so one that should wait first opens with a blank: sequence 18 sets off a
 * and # at once, bcde after 0.7 seconds and the second # one second later. The table is checked
 * while it is compiled, so a row whose letters and explosions do not match stops the build.
 */
#include "battle/effects/sequence.h"

namespace {

// The origin changes what the first two values of an explosion mean. A Here row adds them to the
// place it is played at, a Field row ignores that place and uses them as they are, and the Screen
// row counts grid cells from -1 to 1, so a length there would land far off.
constexpr auto Here = Sequence::Here, Field = Sequence::Field, Screen = Sequence::Screen;
// Takes away the default sound, not that of a single explosion: in sequence 13 the first letter
// has its own, so each pass of abcdef sounds once.
constexpr const char* kQuiet = nullptr;
constexpr char kSkill[] = "audio/battle/effect/explode_skill.mp3";
constexpr char kElite[] = "audio/battle/effect/explode_elite.mp3";
constexpr char kBoss[] = "audio/battle/effect/explode_boss.mp3";
// The second number is a span, not an end: kAnyway draws -50 to 49 degrees, kHardly -5 to 4 and
// kSlightly -10 to 9. A bare number as a turn is fixed, but a bare scale is not, since LooseScale
// takes three steps by default: 2.1 draws 2.1, 2.2 or 2.3, and a fixed 1.5 has to be written {1.5,
// 0}.
constexpr Loose kAnyway{-50, 100}, kHardly{-5, 10}, kSlightly{-10, 20};  // turns

// clang-format off
constexpr Sequence kSequences[] = {
    // Single bursts, small and large.
    {1, 615, Here, kQuiet, 0, {{0, 0, {.8, 5, .4}, kAnyway}}, {}},
    {2, 615, Here, kQuiet, 0, {{0, 0, {.9, 4, .9}, kAnyway}}, {}},
    // Small ones all around, then a large one in the middle.
    {3, 615, Here, kQuiet, 0,
     {{{-150, 300}, {-150, 300}, .9, kAnyway},
      {.scale = {.8, 3, 1.4}, .turn = kAnyway, .effect = 616}},
     {{.3, "a a a a a b"}}},
    {4, 615, Here, kQuiet, 0,
     {{{-250, 500}, {-200, 400}, {.9, 3, 1.2}, kAnyway},
      {.scale = {.95, 2, 1.6}, .turn = kAnyway, .effect = 616}},
     {{.3, "a a a a a a a a a a a b"}}},
    {5, 615, Here, kQuiet, 0, {{{-30, 60}, {-30, 60}, {.9, 3, .8}, kAnyway}}, {{0, "a"}}},
    // Beams that come in over the edges.
    {7, 620, Field, kSkill, 0,
     {{-675, 850, {1.5, 0}, 90}, {1315, 450, {1.5, 0}, -90}, {-675, 450, {1.5, 0}, 90}, {1315, 850, {1.5, 0}, -90},
      {-675, 600, {1.5, 0}, 90}, {1315, 600, {1.5, 0}, -90}, {320, 1586, {1.5, 0}, 180}, {320, -450, {1.5, 0}, 0}},
     {{.15, "a *b c d * efgh"}}},
    {9, 625, Here, kQuiet, 0, {{.scale = {.8, 5, .95}, .turn = kAnyway, .speed = 1.2f}}, {}},
    {10, 625, Here, kQuiet, 0, {{.scale = {.9, 4, 1.7}, .turn = kAnyway, .speed = 1.2f}}, {}},
    {11, 626, Here, kQuiet, 0, {{.scale = {.95, 5}, .speed = 1.2f}}, {}},
    {12, 626, Here, kQuiet, 0, {{.scale = {1, 4, 2.2}, .speed = 1.2f}}, {}},

    // The whole screen, five times over.
    {13, 625, Screen, kQuiet, 0,
     {{-1, 1, {.8, 3, 1.4}, kAnyway, kElite}, {-1, 0, {.8, 3, 1.4}, kAnyway}, {-1, -1, {.8, 3, 1.4}, kAnyway},
      {1, 1, {.8, 3, 1.4}, kAnyway}, {1, 0, {.8, 3, 1.4}, kAnyway}, {1, -1, {.8, 3, 1.4}, kAnyway}},
     {{.3, "abcdef abcdef abcdef abcdef abcdef"}}},
    // The middle and four corners.
    {14, 629, Here, kQuiet, 0,
     {{{-90, 180}, {-150, 300}, 1.3, 0, kSkill},
      {{-240, 80}, {350, -100}, 1.3}, {{-240, 80}, {-200, 60}, 1},
      {{160, 80}, {350, -100}, 1}, {{160, 80}, {-200, 60}, 1}},
     {{.1, "a *a"}, {.15, " abcde bcde*"}, {.05, " a"}, {.06, " abd"}, {.3, " *"}}},
    {15, 630, Here, kSkill, 0,
     {{-150, 100, 1.5, kHardly}, {150, -50, 1.5, kHardly}, {0, 0, 1.5, kHardly}, {250, -100, 1.5, kHardly},
      {-50, -200, 1.5, kHardly}, {-200, 100, 1.5, kHardly}, {250, 250, 1.5, kHardly}},
     {{.1, "abfg c*"}, {.2, " deg cfg badeg"}}},
    {16, 631, Field, kSkill, 0,
     {{320, -100}, {213, -300}, {427, -300, {}, 0, kBoss}, {163, -600}, {477, -600}, {320, -400, {}, 0, kBoss}},
     {{.2, "abc* de f*"}}},
    {17, 633, Here, kQuiet, 0,
     {{{-90, 180}, {-150, 300}, 3.5, kHardly, kSkill},
      {{-240, 80}, {350, -100}, 3.5, kSlightly}, {{-240, 80}, {-200, 60}, 3.5, kSlightly},
      {{160, 80}, {350, -100}, 3.5, kSlightly}, {{160, 80}, {-200, 60}, 3.5, kSlightly}},
     {{.1, "a *a"}, {.15, " abcde bcde*"}, {.05, " a"}, {.06, " abd"}, {.3, " *"}}},
    // Blasts.
    {18, 652, Here, kQuiet, 0,
     {{0, -100}, {-150, -300}, {150, -300}, {-150, 100}, {150, 100}},
     {{.7, "a# bcde"}, {1, " #"}}},
    {19, 653, Here, kQuiet, 0,
     {{0, -100, {1.5, 0}}, {-230, 100}, {-230, -300}, {230, 100}, {230, -300}},
     {{.2, "a! bcde"}, {.3, " a"}, {.4, " !"}}},
    {20, 654, Here, kQuiet, 0, {{0, 0}}, {{.7, "a !"}}},
    {21, 655, Here, kQuiet, 0,
     {{0, -100, {1.5, 0}}, {-230, 100}, {-230, -300}, {230, 100}, {230, -300}},
     {{.2, "a! bcde"}, {.3, " a"}, {.4, " !"}}},

    // Bombardments of the whole field.
    {22, 656, Field, kSkill, 0,
     {{170, 850, {}, {15, 10}}, {470, 700, {}, {15, 10}}, {320, 750, {}, {15, 10}}, {570, 650, {}, {15, 10}},
      {270, 550, {}, {15, 10}}, {120, 850, {}, {15, 10}}, {570, 1000, {}, {15, 10}}},
     {{.1, "abfg c*"}, {.2, " deg cfg badeg"}}},
    {23, 659, Field, kSkill, 0,
     {{90, 850, 2.1}, {230, 450, 2.1}, {560, 850, 2.1}, {400, 450, 2.1}},
     {{.15, "*a b c d"}}},
    {24, 659, Field, kSkill, 0,
     {{90, 750, 1.8}, {230, 450, 1.9}, {560, 850, 2.0}, {460, 450, 2.1}, {160, 300, 2.2}, {500, 300, 2.2}},
     {{.15, "*a b c d *"}, {.2, " ef"}}},
    {25, 659, Field, kSkill, 0,
     {{90, 850, 2.1}, {480, 450, 2.1}, {500, 850, 2.1, -80}, {140, 860, 2.1, 100},
      {200, 650, 2.3, -90}, {440, 650, 2.3, 90}, {420, 700, 2.1, 30}, {200, 636, 2.1, -150}},
     {{.15, "*a b cd * ef gh"}}},
    {26, 659, Field, kSkill, 0,
     {{90, 800, 2.1}, {220, 800, 2.1}, {420, 800, 2.1}, {560, 800, 2.1},
      {560, 540, 2.3}, {420, 540, 2.3}, {220, 540, 2.3}, {90, 540, 2.3},
      {90, 300, 2.3}, {220, 300, 2.3}, {360, 300, 2.3}, {540, 300, 2.3}},
     {{.05, "*a b  c d *  e f  g h  i j k l"}}},
    {27, 658, Field, kSkill, 100,
     {{.x = 430, .y = 800, .scale = 2.3, .turn = 90, .draws = 2}, {40, 600, 2.3, 90}, {320, 800, 2.5, -90},
      {50, 600, 2.6, -90}, {190, 350, 2.6}, {450, 450, 2.6}},
     {{.1, "*a b c d e f"}}},
    {28, 658, Field, kSkill, 50,
     {{.x = 155, .y = 675, .scale = 4.1, .turn = 90, .draws = 2}, {495, 575, 3.1, 90}, {445, 675, 3.1, -90},
      {155, 875, 3.1, 90}, {95, 625, 3.1, -90}, {445, 775, 4.1, -90}},
     {{.1, "*a b c d"}, {.05, " e f*"}}},
    {29, 658, Field, kSkill, 50,
     {{95, 775, 3.1, 90}, {295, 875, 3.1, 90}, {495, 675, 3.1, -90}, {495, 575, 3.1, -90}, {195, 375, 3.1, 90},
      {65, 275, 3.1, -90}, {495, 275, 3.1, 180}, {295, 575, 3.1}, {95, 675, 3.1}},
     {{.05, "*a b c d * e f g h i"}}},
    {30, 658, Field, kSkill, 50,
     {{95, 895, 2.3, 90}, {295, 895, 2.4, 90}, {495, 895, 2.5, -90}, {495, 665, 2.6, -90},
      {495, 435, 2.7, 90}, {495, 205, 2.8, -90}, {295, 205, 2.9, 180}, {95, 205, 3.0},
      {95, 435, 3.1}, {95, 665, 3.2, 180}, {295, 665, 3.3}, {295, 435, 3.4}},
     {{.08, "*a b c d * e f g h i j k l"}}},
    {31, 657, Field, kSkill, 100,
     {{.x = 130, .y = 900, .scale = 3.1, .turn = 90, .draws = 2}, {130, 630, 3.1, 90}, {420, 900, 3.1, -90},
      {420, 630, 3.1, -90}},
     {{.1, "*a b c d"}}},
    {32, 657, Field, kSkill, 50,
     {{.x = 65, .y = 775, .scale = 2.3, .turn = 90, .draws = 2}, {295, 875, 3.4, 90}, {535, 775, 2.6, -90},
      {95, 575, 3.1, 90}, {295, 575, 3.1, -90}, {505, 575, 2.8, -90}},
     {{.1, "*a b c d e f*"}}},
    {33, 657, Field, kSkill, 50,
     {{95, 875, 2.3, 90}, {295, 875, 2.3, 90}, {495, 875, 2.3, -90},
      {95, 575, 2.8, -90}, {295, 575, 2.8, 90}, {495, 575, 2.8, -90},
      {95, 275, 3.3, 180}, {295, 275, 3.3}, {495, 275, 3.3}},
     {{.15, "*abc d*ef ghi"}}},
    {34, 657, Field, kSkill, 50,
     {{95, 895, 2.8, 90}, {295, 895, 2.8, 90}, {495, 895, 2.8, -90},
      {95, 665, 2.8, -90}, {295, 665, 2.8, 90}, {495, 665, 2.8, -90},
      {95, 435, 2.8, 180}, {295, 435, 2.8}, {495, 435, 2.8},
      {95, 205, 2.8, 180}, {295, 205, 2.8}, {495, 205, 2.8}},
     {{.15, "*a bc d*e fgh ijk l"}}},
};
// clang-format on

// Each letter has its explosion, and each explosion goes off.
constexpr bool IsWhole(const Sequence& sequence) {
  // One bit for each letter seen: sequence 3 uses a and b, which makes 3, and its two explosions
  // ask for (1 << 2) - 1, also 3. A stray c would make 7 and a forgotten b would make 1, so the
  // one comparison catches both.
  unsigned used = 0;
  // Blanks and the marks *, ! and # come before 'a' in ASCII and set no bit.
  for (const Phrase& phrase : sequence.score)
    for (const char* note = phrase.notes; *note; ++note)
      if (*note >= 'a') used |= 1u << (*note - 'a');
  // Without a score the explosions go off together, and no letter is needed.
  return sequence.score.count == 0 || used == (1u << sequence.explosions.count) - 1;
}
constexpr bool AreWhole() {
  for (const Sequence& sequence : kSequences)
    if (!IsWhole(sequence)) return false;
  return true;
}
// PlayNote takes a letter as an index without a check of its own, so it relies on this. The list
// sizes are guarded at compile time as well: a thirteenth explosion or a sixth phrase would write
// past its array, which a constant expression may not do.
static_assert(AreWhole());

}  // namespace

// The pointer leads into the static table and stays valid, as the delayed calls of PlayScore need.
// The first match wins, so a repeated number would hide the later row.
const Sequence* FindSequence(int number) {
  for (const Sequence& sequence : kSequences)
    if (sequence.number == number) return &sequence;
  return nullptr;
}
