#include "effects/primitives/mesh.h"

using namespace engine;

namespace Eff {

void EffMesh::draw(Renderer& renderer, Texture* texture, const Affine& transform, Color tint, Blend blend,
                   Material* material, float globalZ) const {
  std::vector<Vertex> vertices;
  vertices.reserve(positions.size());
  for (size_t i = 0; i < positions.size(); ++i) {
    const V4 c = i < colors.size() ? colors[i] : V4();
    const V2 uv = i < texCoords.size() ? texCoords[i] : V2();
    const Color color{uint8_t(c.r * tint.r), uint8_t(c.g * tint.g), uint8_t(c.b * tint.b),
                      uint8_t(c.a * tint.a)};
    vertices.push_back({positions[i].x, positions[i].y, 0, color, uv.x, uv.y});
  }
  static_assert(sizeof(IDTriangle) == 3 * sizeof(uint16_t));
  renderer.triangles(texture, vertices.data(), vertices.size(), triangles.empty() ? nullptr : &triangles[0].a,
                     triangles.size() * 3, transform, blend, material, globalZ);
}

}  // namespace Eff
