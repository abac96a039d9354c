#include "effects/primitives/mesh.h"

#include <algorithm>

using namespace engine;

namespace Eff {

// Of either mesh. What has no colour is white.
template <class Mesh>
static Vertex corner(const Mesh& mesh, size_t i, Color tint) {
  const V4 c = i < mesh.colors.size() ? mesh.colors[i] : V4();
  const V2 at = mesh.positions[i], uv = i < mesh.texCoords.size() ? mesh.texCoords[i] : V2();
  const auto shade = [](float share, uint8_t full) { return uint8_t(std::clamp(share, 0.f, 1.f) * full); };
  const Color color{shade(c.r, tint.r), shade(c.g, tint.g), shade(c.b, tint.b), shade(c.a, tint.a)};
  return {at.x, at.y, 0, color, uv.x, uv.y};
}

void EffMesh::draw(Renderer& renderer, Texture* texture, const Affine& transform, Color tint, Blend blend,
                   Material* material, float globalZ) const {
  std::vector<Vertex> vertices;
  vertices.reserve(positions.size());
  for (size_t i = 0; i < positions.size(); ++i) vertices.push_back(corner(*this, i, tint));
  static_assert(sizeof(IDTriangle) == 3 * sizeof(uint16_t));
  renderer.triangles(texture, vertices.data(), vertices.size(), triangles.empty() ? nullptr : &triangles[0].a,
                     triangles.size() * 3, transform, blend, material, globalZ);
}

void EffMesh::drawWire(Renderer& renderer, const Affine& transform, float globalZ) const {
  EffMeshWire wire;
  wire.positions = positions;
  for (const auto& [a, b, c] : triangles) wire.lines.insert(wire.lines.end(), {{a, b}, {b, c}, {c, a}});
  wire.draw(renderer, nullptr, transform, {}, normalBlend, nullptr, globalZ);
}

void EffMeshWire::draw(Renderer& renderer, Texture* texture, const Affine& transform, Color tint, Blend blend,
                       Material* material, float globalZ, float width) const {
  std::vector<Quad> quads;
  quads.reserve(lines.size());
  for (const IDLine line : lines) {
    const Vertex from = corner(*this, line.a, tint), to = corner(*this, line.b, tint);
    const Vec2 way{to.x - from.x, to.y - from.y};
    const float length = way.length();
    if (!(length > 0)) continue;
    const Vec2 side = Vec2{-way.y, way.x} * (width / 2 / length);
    const auto moved = [](Vertex vertex, Vec2 by) { return vertex.x += by.x, vertex.y += by.y, vertex; };
    quads.push_back({moved(from, side), moved(from, -side), moved(to, side), moved(to, -side)});
  }
  renderer.quads(texture, quads.data(), quads.size(), transform, blend, material, globalZ);
}

}  // namespace Eff
