/*
 * Builds the triangles of a ribbon from a row of footprints. The points become segments with
 * directions and texture positions; then each side of the middle line is walked on its own, giving
 * one half-width quad per segment and extra quads where the way turns. After that the missing
 * alphas are filled in from each quad and its successor, and the quads are written out as vertices
 * and indices. These steps share the corner numbering of EffQuad and a side factor of 1 or -1.
 */
#include <array>
#include <cmath>
#include <optional>

#include "effects/primitives/tail.h"

using namespace engine;

namespace Eff {
namespace {

constexpr float halfWidth = 35;
constexpr float leftSide = 1, rightSide = -1;

enum class eTurnType { Right, Left, Straight, Back };

// Corners 0 and 1 are the edge at its start, 2 and 3 that at its end; 0 and 2 lie to the left.
struct EffQuad {
  std::array<Vec2, 4> at, uv;
  float value = 0;
  // addFan sets the two at the turning point; fillAlpha must supply the rest before addQuad reads
  // them.
  std::array<std::optional<float>, 4> alpha{};  // where it isn't the value's
  bool joint = false;
};

struct Segment {
  Vec2 from, to, way, normal;
  float length = 0, u0 = 0, u1 = 0, life = 1;
  float middle() const { return (u0 + u1) / 2; }
};

float cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }

std::vector<Segment> segmentsOf(const std::vector<EffFootPrint>& points) {
  std::vector<Segment> all;
  float total = 0;
  for (size_t i = 0; i + 1 < points.size(); ++i) {
    const Vec2 from = points[i].position, to = points[i + 1].position;
    const float length = (to - from).length();
    // Drops repeated points, which have no direction and would divide by zero.
    if (!(length > 0)) continue;
    const Vec2 way = (to - from) / length;
    // The normal is the way turned 90 degrees counter-clockwise, 35 long: a way of (1, 0) gives
    // (0, 35).
    all.push_back(
        {from, to, way, Vec2{-way.y, way.x} * halfWidth, length, total, total + length, points[i].life});
    total += length;
  }
  // Lengths become shares of the whole: segments of 30 and 10 run from 0 to 0.75 and from 0.75 to
  // 1.
  for (Segment& segment : all) {
    segment.u0 /= total;
    segment.u1 /= total;
  }
  return all;
}

eTurnType turnBetween(const Segment& a, const Segment& b) {
  const float side = cross(a.way, b.way);
  // A cross product of 0 means parallel or opposite, so the dot product has to tell the two apart.
  if (side != 0) return side > 0 ? eTurnType::Left : eTurnType::Right;
  return a.way.dot(b.way) > 0 ? eTurnType::Straight : eTurnType::Back;
}

// The half of the ribbon on one side of a segment.
EffQuad half(const Segment& s, float side) {
  const Vec2 out = s.normal * side;
  if (side == leftSide)
    return {{s.from + out, s.from, s.to + out, s.to},
            {{{s.u0, 0}, {s.u0, 0.5f}, {s.u1, 0}, {s.u1, 0.5f}}},
            s.life};
  return {
      {s.from, s.from + out, s.to, s.to + out}, {{{s.u0, 0.5f}, {s.u0, 1}, {s.u1, 0.5f}, {s.u1, 1}}}, s.life};
}

// Directions from a to b in steps of 30 degrees: counter-clockwise if sense is 1, clockwise if -1. An inner
// fan goes the long way round.
std::vector<Vec2> fan(Vec2 a, Vec2 b, float sense, bool inner) {
  constexpr int step = 30, halfTurn = 180;
  std::vector<Vec2> directions{a};
  for (int turn = step;; turn += step) {
    const auto angle = float(turn * 3.141592653589793 / 180) * sense;
    const float c = std::cos(angle), s = std::sin(angle);
    const Vec2 next{a.x * c - a.y * s, a.x * s + a.y * c};
    // Goes on while b still lies ahead. With b 75 degrees away the result is a, 30, 60 and b. An
    // inner fan takes the steps up to 180 without this test, which would otherwise see b as
    // already passed.
    if (!(cross(next, b) * sense > 0) && !(inner && turn <= halfTurn)) break;
    directions.push_back(next);
  }
  directions.push_back(b);
  return directions;
}

void addFan(std::vector<EffQuad>& quads, const Segment& a, const Segment& b, float side, float sense,
            bool inner) {
  const std::vector<Vec2> rim = fan(a.normal * side, b.normal * side, sense, inner);
  const size_t count = rim.size() - 1;
  float arc = 0;
  for (size_t i = 0; i < count; ++i) arc += (rim[i + 1] - rim[i]).length();
  // Texture distance per unit from the middle of a, round the arc, to the middle of b. Two lengths
  // of 40 with middles at 0.25 and 0.75 and an arc of 60 give 0.5 / 100 = 0.005, so the fan starts
  // at 0.35 and spans 0.3.
  const float perLength = (b.middle() - a.middle()) / (a.length / 2 + arc + b.length / 2);
  const float start = a.middle() + perLength * a.length / 2, span = perLength * arc;
  // With lives of 0.5 and 0.9 in the same example this is 0.5 + 20 * 0.4 / 80 = 0.6, from where
  // the quads climb towards 0.9.
  const float first = a.life + a.length / 2 * (b.life - a.life) / (a.length / 2 + arc);
  const float centre = (a.life + b.life) / 2;
  for (size_t i = 0; i < count; ++i) {
    const float share = float(i) / float(count), next = float(i + 1) / float(count);
    const Vec2 middle{a.u1, 0.5f}, point = a.to;
    EffQuad quad;
    quad.value = first + (b.life - first) * share;
    quad.joint = true;
    const size_t inside = side == leftSide ? 1 : 0, outside = 1 - inside;
    const float v = side == leftSide ? 0 : 1;
    quad.at[inside] = quad.at[inside + 2] = point;
    quad.uv[inside] = quad.uv[inside + 2] = middle;
    quad.alpha[inside] = quad.alpha[inside + 2] = centre;
    quad.at[outside] = point + rim[i];
    quad.uv[outside] = {start + span * share, v};
    quad.at[outside + 2] = point + rim[i + 1];
    quad.uv[outside + 2] = {start + span * next, v};
    quads.push_back(quad);
  }
}

void mergeCorners(Vec2& a, Vec2& b) { a = b = (a + b) / 2; }

// One side of the ribbon from end to end. Turns away from it get a round join; turns towards it, where its
// quads overlap, meet in the middle or, when they are sharp, go round the point.
std::vector<EffQuad> sideOf(const std::vector<Segment>& segments, float side) {
  constexpr float gentle = -0.70710677f;
  const eTurnType towards = side == leftSide ? eTurnType::Left : eTurnType::Right;
  const size_t outer = side == leftSide ? 0 : 1;
  std::vector<EffQuad> quads{half(segments[0], side)};
  for (size_t i = 0; i + 1 < segments.size(); ++i) {
    const Segment &a = segments[i], &b = segments[i + 1];
    const eTurnType turn = turnBetween(a, b);
    EffQuad next = half(b, side);
    // The product is at most -0.707 for bends up to 45 degrees: 30 degrees gives -0.866 and
    // merges, 60 gives -0.5 and gets an inner fan.
    if (turn == towards && (-a.way).dot(b.way) <= gentle) {
      // The last quad is still a's own half, since each round pushes b's half after its joint.
      mergeCorners(quads.back().at[outer + 2], next.at[outer]);
    } else if (turn != eTurnType::Straight) {
      addFan(quads, a, b, side, -side, turn == towards);
    }
    quads.push_back(next);
  }
  return quads;
}

void fillAlpha(std::vector<EffQuad>& quads) {
  for (size_t i = 0; i < quads.size(); ++i) {
    const float own = quads[i].value, next = quads[i + 1 < quads.size() ? i + 1 : i].value;
    for (size_t k = 0; k < 4; ++k)
      if (!quads[i].alpha[k]) quads[i].alpha[k] = k < 2 ? own : next;
  }
}

uint16_t addVertex(EffMesh& mesh, Vec2 at, Vec2 uv, float alpha) {
  mesh.positions.push_back({at.x, at.y});
  mesh.texCoords.push_back({uv.x, uv.y});
  mesh.colors.push_back({1, 1, 1, alpha});
  return uint16_t(mesh.positions.size() - 1);
}

// Its edges cross: only the half along the middle of the ribbon remains.
void addCrossed(EffMesh& mesh, const EffQuad& quad, const std::array<uint16_t, 4>& corners, float side) {
  const auto& [c0, c1, c2, c3] = quad.at;
  const float before = PNDisPointToLine(c2, c0, c1), after = PNDisPointToLine(c3, c0, c1);
  // The two distances have opposite signs, so the divisor is not 0: 10 and -30 put the crossing a
  // quarter of the way from c2 to c3.
  const Vec2 middle = c2 + (c3 - c2) * (before / (before - after));
  const float a = std::abs(PNDisPointToLine(middle, c0, c2)), b = std::abs(PNDisPointToLine(middle, c3, c1));
  const float v = quad.uv[0].y + (a + b > 0 ? 0.5f * a / (a + b) : 0);
  const uint16_t x = addVertex(mesh, middle, {(quad.uv[0].x + quad.uv[2].x) / 2, v}, quad.value);
  if (side == leftSide) {
    mesh.triangles.push_back({x, corners[3], corners[1]});
  } else {
    mesh.triangles.push_back({x, corners[2], corners[0]});
  }
}

void addQuad(EffMesh& mesh, const EffQuad& quad, float side) {
  std::array<uint16_t, 4> corner{};
  for (const size_t k : {0, 1, 3, 2}) corner[k] = addVertex(mesh, quad.at[k], quad.uv[k], *quad.alpha[k]);
  const auto& at = quad.at;
  const bool apart = PNDisPointToLine(at[2], at[0], at[1]) * PNDisPointToLine(at[3], at[0], at[1]) < 0;
  if (apart && !quad.joint) return addCrossed(mesh, quad, corner, side);
  mesh.triangles.push_back({corner[0], corner[1], corner[3]});
  mesh.triangles.push_back({corner[3], corner[2], corner[0]});
}

}  // namespace

float PNDisPointToLine(Vec2 p, Vec2 a, Vec2 b) {
  const float length = (b - a).length();
  return length > 0 ? cross(b - a, p - a) / length : 0;
}

RefPtr<EffMesh> generateMesh(const std::vector<EffFootPrint>& points) {
  auto mesh = make<EffMesh>();
  const std::vector<Segment> segments = segmentsOf(points);
  // sideOf reads segments[0], so an empty list must stop here.
  if (segments.empty()) return mesh;
  for (const float side : {leftSide, rightSide}) {
    std::vector<EffQuad> quads = sideOf(segments, side);
    fillAlpha(quads);
    for (const EffQuad& quad : quads) addQuad(*mesh, quad, side);
  }
  return mesh;
}

}  // namespace Eff
