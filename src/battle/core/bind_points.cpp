// Where skills start, and where their lasers end.
#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "battle/barrage/skill_ops.h"
#include "battle/core/core_hero.h"
#include "battle/core/segments.h"
#include "battle/core_manager.h"
#include "effects/models/base_model.h"

using engine::Vec2;

// --- Bind points: numbers are fixed places on the model, all other names its bones or a script's effects ---

static Vec2 OffsetOf(const std::string& number) {
  switch (std::atoi(number.c_str())) {
    case 1: return {-40, 0};
    case 2: return {40, 0};
    case 3: return {0, 40};
    case 4:
    case 6: return {0, -80};
    case 5: return {0, -110};
    case 20: return {-100, 0};
    case 21: return {100, 0};
    default: return {};
  }
}

BS_Vec2 CoreManager::FromWorld(const CoreObject* object, Vec2 world) const {
  const Vec2 own = FieldOf(object)->nodePoint(world);
  return {own.x, own.y / m_fScale};
}

static bool FindEffect(BarrageScript* script, const CoreObject* object, const std::string& bind,
                       BS_Vec2& out) {
  const auto* entity = script ? dynamic_cast<const CoreEntity*>(object) : nullptr;
  const unsigned* effect = entity ? entity->FindBind(script, bind) : nullptr;
  return effect && Script_GetEffPosition(script, *effect, out);
}

bool CoreManager::GetRealBindPosition(BarrageObj* script, CoreObject* object, const std::string& bind,
                                      BS_Vec2& out) {
  if (object->getDead()) return false;
  if (bind.find_first_not_of("0123456789") == bind.npos) {
    const Vec2 offset = OffsetOf(bind);
    if (!m_bReal) {
      const BS_Vec2 at = object->GetSkyPosition();
      out = {at.x + offset.x, at.y + offset.y};
      return true;
    }
    if (object->GetModel()) out = FromWorld(object, object->GetModel()->worldPoint(offset));
    return object->GetModel() != nullptr;
  }
  if (FindEffect(dynamic_cast<BarrageScript*>(script), object, bind, out)) return true;
  Eff::BonesNode* model = object->GetBonesModel();
  Vec2 world;
  if (!model || !model->GetRealBindPosition(bind, world)) return false;
  out = FromWorld(object, world);
  return true;
}

// --- The first thing that a ray meets ---

static bool Counts(bool heroes, const CoreObject* object) {
  if (!object) return false;
  return heroes ? object->m_eType == kCoreEnemy || object->m_eType == kCoreEnemyBullet
                : object->m_eType == kCoreHero;
}

LazerCollisionResult CoreManager::LazerCollisionPoint(BarrageObj* script, CoreObject* shooter,
                                                      const std::string& bind, unsigned short, int length) {
  LazerCollisionResult result{.m_nLength = static_cast<unsigned short>(length)};
  BS_Vec2 start;
  if (!shooter->GetModel() || !GetRealBindPosition(script, shooter, bind, start)) return result;
  const bool heroes = shooter == m_poHero;
  const bool down = !heroes && shooter->m_eType != kCoreOpponent;  // the opponent's field is turned about
  const float angle = (shooter->GetModel()->getRotation() + (down ? 180 : 0)) * kCorePi / 180;
  const Vec2 from = Drawn(start), way = Vec2{std::sin(angle), std::cos(angle)} * float(length);
  const engine::Node* field = FieldOf(shooter);
  float nearest = 1;
  m_oBodies.RayCast(field->worldPoint(from), field->worldPoint(from + way),
                    [&](const engine::CircleWorld::Hit& hit) {
                      CoreObject* object = nullptr;
                      const int kind = FindObject(hit.m_nId, object);
                      if (!Counts(heroes, object) || object->GetFakeDead() || hit.m_fFraction >= nearest)
                        return true;
                      nearest = hit.m_fFraction;
                      const Vec2 point = from + way * nearest;
                      result = {hit.m_nId,
                                kind,
                                {point.x, point.y / m_fScale},
                                static_cast<unsigned short>(float(length) * nearest)};
                      return nearest > 0;
                    });
  return result;
}

// --- The first thing in an upright beam ---

static int Sign(double value) { return std::fabs(value) < 1e-7 ? 0 : value > 0 ? 1 : -1; }
static double Cross(Vec2 u, Vec2 v) { return double(u.x) * v.y - double(u.y) * v.x; }

int betweenCmp(Vec2 p, Vec2 a, Vec2 b) {
  return Sign(double(a.x - p.x) * (b.x - p.x) + double(a.y - p.y) * (b.y - p.y));
}

int segcross(Vec2 a, Vec2 b, Vec2 c, Vec2 d, Vec2& point) {
  const double d1 = Cross(b - a, c - a), d2 = Cross(b - a, d - a);
  const double d3 = Cross(d - c, a - c), d4 = Cross(d - c, b - c);
  if (Sign(d1) * Sign(d2) == -1 && Sign(d3) * Sign(d4) == -1) {
    point = {float((d2 * c.x - d1 * d.x) / (d2 - d1)), float((d2 * c.y - d1 * d.y) / (d2 - d1))};
    return 1;
  }
  const bool touches =
      (Sign(d1) == 0 && betweenCmp(c, a, b) < 1) || (Sign(d2) == 0 && betweenCmp(d, a, b) < 1) ||
      (Sign(d3) == 0 && betweenCmp(a, c, d) < 1) || (Sign(d4) == 0 && betweenCmp(b, c, d) < 1);
  return touches ? 2 : 0;
}

namespace {
struct Beam {
  engine::Rect area;
  float start;  // y
  LazerCollisionResult result;
  float best;

  bool Take(const body_line& line, Vec2 point) {
    const float way = std::fabs(point.y - start);
    if (way >= best) return false;
    best = way;
    result = {line.m_nId, line.m_eType, point, static_cast<unsigned short>(way)};
    return true;
  }
  void Test(const body_line& line);
};

void Beam::Test(const body_line& line) {
  const float right = area.x + area.width, top = area.y + area.height;
  const Vec2 corners[] = {{right, top}, {area.x, top}, {area.x, area.y}, {right, area.y}};
  const std::vector<Vec2>& points = line.m_oVecPoint;
  bool taken = false;
  for (size_t i = 0; i < points.size(); ++i)
    for (size_t edge = 0; edge < 4; ++edge) {
      Vec2 crossing;
      const Vec2 next = points[(i + 1) % points.size()];
      if (segcross(points[i], next, corners[edge], corners[(edge + 1) % 4], crossing) == 1)
        taken |= Take(line, crossing);
    }
  if (taken) return;
  for (const Vec2 point : points)  // it may lie wholly inside
    if (area.contains(point)) Take(line, point);
}
}  // namespace

std::vector<body_line> CoreManager::OutlinesAgainst(const CoreObject* shooter) const {
  std::vector<body_line> lines;
  if (shooter == m_poHero) {
    for (const Objects* objects : {&m_mapEnemy, &m_mapMarkedBullet})
      for (const auto& [id, object] : *objects) object->AppendBodyLines(lines);
  } else if (m_poHero) {
    m_poHero->AppendBodyLines(lines);
  }
  for (body_line& line : lines)
    for (Vec2& point : line.m_oVecPoint) {
      point = m_poGameNode->nodePoint(point);
      point.y /= m_fScale;
    }
  return lines;
}

LazerCollisionResult CoreManager::RazerCollisionPoint(BarrageObj* script, CoreObject* shooter,
                                                      const std::string& bind, unsigned short width,
                                                      bool down) {
  BS_Vec2 start;
  if (!GetRealBindPosition(script, shooter, bind, start)) return {};
  const float length = down ? start.y : 1136 - start.y, left = start.x - float(width) / 2;
  Beam beam{{left, down ? 0 : start.y, float(width), length}, start.y, {}, length};
  beam.result.m_oPoint = {start.x, down ? 0.f : 1136.f};
  beam.result.m_nLength = static_cast<unsigned short>(std::max(0.f, length));
  for (const body_line& line : OutlinesAgainst(shooter)) beam.Test(line);
  return beam.result;
}
