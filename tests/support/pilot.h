#pragma once
#include <algorithm>

#include "battle/core/core_hero.h"
#include "battle/shortcuts.h"
#include "engine/events.h"

// A player who dodges: drags the plane to where the next shots leave most room, rather below an enemy.
class Pilot {
 public:
  ~Pilot() { lift(); }

  // Once a frame.
  void fly() {
    if (!Barrage().m_poHero || !Core().GetHero() || Core().GetHero()->GetFakeDead()) return lift();
    const engine::Vec2 from = place(Barrage().m_poHero);
    engine::Vec2 best;
    float bestWorth = -1e9f;
    for (int i = 0; i < 9; ++i) {
      const engine::Vec2 way{float(i % 3 - 1) * kStep, float(i / 3 % 3 - 1) * kStep};
      const float worth = worthOf(from, way);
      if (worth > bestWorth) best = way, bestWorth = worth;
    }
    drag(best);
  }

 private:
  static constexpr float kStep = 9, kRoom = 60;

  static engine::Vec2 place(const BarrageObj* object) {
    return {object->m_oAttr.Position.x, object->m_oAttr.Position.y};
  }
  static float targetX(float otherwise) {
    for (const auto& [id, enemy] : Core().m_mapEnemy)
      if (!enemy->GetFakeDead()) return enemy->GetSkyPosition().x;
    return otherwise;
  }
  // How near anything comes in the next half second, if the plane moves on for a few frames and stays.
  static float room(engine::Vec2 from, engine::Vec2 way) {
    float least = kRoom;
    for (const auto* objects : {&Core().m_mapEnemyBullet, &Core().m_mapMarkedBullet, &Core().m_mapEnemy})
      for (const auto& [id, object] : *objects) {
        if (object->getDead()) continue;
        const BarrageObj& shot = *object->m_poBarrage;
        const float size = objects == &Core().m_mapEnemy ? 70 : 0;
        const engine::Vec2 speed{shot.m_oAttr.Speed.x / 60, shot.m_oAttr.Speed.y / 60};
        for (float frame = 0; frame <= 32; frame += 2) {
          const engine::Vec2 gap = place(&shot) + speed * frame - from - way * std::min(frame, 8.f);
          least = std::min(least, gap.length() - size);
        }
      }
    return least;
  }
  static float worthOf(engine::Vec2 from, engine::Vec2 way) {
    const engine::Vec2 to = from + way * 8;
    if (to.x < 40 || to.x > 600 || to.y < 80 || to.y > 700) return -1e8f;
    return room(from, way) * 10 - std::abs(to.x - targetX(320)) * 0.2f - std::abs(to.y - 250) * 0.1f;
  }
  void drag(engine::Vec2 way) {
    if (!down_) engine::events().touch({1, engine::TouchPhase::Began, finger_ = {320, 300}});
    down_ = true;
    engine::events().touch({1, engine::TouchPhase::Moved, finger_ = finger_ + way});
  }
  void lift() {
    if (std::exchange(down_, false)) engine::events().touch({1, engine::TouchPhase::Cancelled, finger_});
  }

  engine::Vec2 finger_;
  bool down_ = false;
};
