// Every motion program at once: the same bits from every compiler, build and processor.
#include <bit>
#include <vector>

#include "motion.h"

using Begin = void (*)(BarrageObj*, BS_Vec2 target, int i);
static constexpr Begin kBegins[] = {
    [](BarrageObj* o, BS_Vec2 to, int i) { o->AimAt(to, 100, BarragePathType(i % 5)); },
    [](BarrageObj* o, BS_Vec2, int) { o->ChaseHero(200, 3000, 60); },
    [](BarrageObj* o, BS_Vec2 to, int) { o->ChaseForMissile(to, 3000, 0, 20); },
    [](BarrageObj* o, BS_Vec2, int i) {
      o->ChangeOrientation({1, float(i % 5) - 2}, 700);
    },
    [](BarrageObj* o, BS_Vec2 to, int) { o->ShiftToStandby(to, 800, 20); },
    [](BarrageObj* o, BS_Vec2, int) { o->StartHarmonic(30, 1700, 3); },
    [](BarrageObj* o, BS_Vec2, int) { o->StartEnterBattleAsSin(100, 150, 3); },
    [](BarrageObj* o, BS_Vec2 to, int) { o->StartShiftMove(to, 400); },
    [](BarrageObj* o, BS_Vec2, int i) { o->EnterBattleAsArc(300, 1100, i % 2); },
    [](BarrageObj* o, BS_Vec2 to, int) { o->EnterBattleAsCircle(to, 100, 300); },
    [](BarrageObj* o, BS_Vec2, int) { o->StartArmHero(); },
    [](BarrageObj* o, BS_Vec2 to, int) { o->LeaveBattle(to); },
};

TEST_F(Motion, GivesTheSameBitsEverywhere) {
  for (int run = 0; run < 2; ++run) {  // the second after the first: nothing may be left over
    mgr.clearScenario();
    g_oRandom = 1;
    std::vector<BarrageObj*> all;
    for (int i = 0; i < 240; ++i) {
      BarrageObj* o = Bullet({});
      // Replaces all attributes at once but carries the ID over, since the bullet already has its
      // number.
      o->m_oAttr = {.Position = {float(i * 37 % 640), float(300 + i * 53 % 700)},
                    .Speed = SpeedTransfer(float(100 + i), float(i * 7)),
                    .ID = o->m_oAttr.ID};
      // The pointers in all are read for 600 frames, so no bullet may be removed for leaving the
      // field.
      o->m_bNoOutCheck = true;
      // i % 12 picks the program and i / 12, from 0 to 19, its variant, so the 240 bullets play
      // each program 20 times. Bullet 27 gets entry 3, ChangeOrientation, with variant 2.
      kBegins[size_t(i) % std::size(kBegins)](o, {float(i * 91 % 640), float(i * 17 % 1000)}, i / 12);
      all.push_back(o);
    }
    uint64_t hash = 14695981039346656037u;
    // The callback runs after the update, so a step meets the hero where the frame before put him.
    // He moves one unit a frame from x 101 and jumps back to 100 in frame 400.
    Run(600, [&](int frame) {
      Hero({float(100 + frame % 400), 200});
      for (const BarrageObj* o : all) {
        const BarrageObj::ObjAttribute& a = o->m_oAttr;
        // Raw bits are hashed, so even 0 and -0 count as different.
        for (const float value : {a.Position.x, a.Position.y, a.Speed.x, a.Speed.y, a.Angle})
          hash = (hash ^ std::bit_cast<uint32_t>(value)) * 1099511628211u;
      }
    });
    EXPECT_EQ(hash, 0x33d082756814f667u);
  }
}
