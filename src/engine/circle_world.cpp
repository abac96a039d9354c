#include "engine/circle_world.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {
struct Circle {
  Vec2 center;
  float radius;
};

Circle Place(const CircleWorld::Body& body) {
  const Affine world = body.m_poNode->toWorld();
  return {world * body.m_oOffset, body.m_fRadius * Vec2{world.a, world.b}.length()};
}

bool Wants(const CircleWorld::Body& a, const CircleWorld::Body& b) {
  return (a.m_nContact & b.m_nCategory) || (b.m_nContact & a.m_nCategory);
}

bool Touches(const Circle& a, const Circle& b) {
  return (a.center - b.center).length() <= a.radius + b.radius;
}

// How far along the ray its first point in the circle lies: 0 inside, above 1 not at all.
float Enters(const Circle& circle, Vec2 from, Vec2 way) {
  const Vec2 off = from - circle.center;
  const float c = off.dot(off) - circle.radius * circle.radius;
  if (c <= 0) return 0;
  const float a = way.dot(way), b = off.dot(way), under = b * b - a * c;
  return a == 0 || b >= 0 || under < 0 ? 2 : (-b - std::sqrt(under)) / a;
}

auto Find(std::vector<CircleWorld::Body>& bodies, unsigned id) {
  return std::lower_bound(bodies.begin(), bodies.end(), id,
                          [](const CircleWorld::Body& body, unsigned id) { return body.m_nId < id; });
}
}  // namespace

void CircleWorld::Add(const Body& body) {
  const auto it = Find(m_oVecBody, body.m_nId);
  if (it != m_oVecBody.end() && it->m_nId == body.m_nId)
    *it = body;
  else
    m_oVecBody.insert(it, body);
}

void CircleWorld::Remove(unsigned id) {
  const auto it = Find(m_oVecBody, id);
  if (it != m_oVecBody.end() && it->m_nId == id) m_oVecBody.erase(it);
}

void CircleWorld::Step(const std::function<void(unsigned, unsigned)>& onBegin) {
  std::vector<std::pair<unsigned, unsigned>> touching, begun;
  for (const Body& a : m_oVecBody) {
    if (a.m_nContact == 0) continue;
    const Circle circle = Place(a);
    for (const Body& b : m_oVecBody) {
      if (&a == &b || (b.m_nContact != 0 && b.m_nId < a.m_nId) || !Wants(a, b) || !Touches(circle, Place(b)))
        continue;
      touching.emplace_back(a.m_nId, b.m_nId);
    }
  }
  for (const auto& pair : touching)
    if (std::find(m_oVecTouch.begin(), m_oVecTouch.end(), pair) == m_oVecTouch.end()) begun.push_back(pair);
  m_oVecTouch = std::move(touching);
  for (const auto& [a, b] : begun) onBegin(a, b);
}

void CircleWorld::RayCast(Vec2 from, Vec2 to, const std::function<bool(const Hit&)>& onHit) const {
  const Vec2 way = to - from;
  for (const Body& body : m_oVecBody) {
    const Circle circle = Place(body);
    const float fraction = Enters(circle, from, way);
    if (fraction > 1) continue;
    const Vec2 point = from + way * fraction, out = point - circle.center;
    const float length = out.length();
    if (!onHit({body.m_nId, fraction, point, length > 0 ? out / length : Vec2{}})) return;
  }
}

}  // namespace engine
