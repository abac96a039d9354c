#pragma once
#include <cstdint>
#include <vector>

#include "engine/renderer.h"

namespace Eff {

struct V2 {
  float x = 0, y = 0;
};
struct V4 {
  float r = 1, g = 1, b = 1, a = 1;
};
struct IDTriangle {
  uint16_t a = 0, b = 0, c = 0;
};
struct IDLine {
  uint16_t a = 0, b = 0;
};

struct EffMeshWire : engine::Ref {
  std::vector<V2> positions, texCoords;
  std::vector<V4> colors;
  std::vector<IDLine> lines;
  void draw(engine::Renderer& renderer, engine::Texture* texture, const engine::Affine& transform,
            engine::Color tint, engine::Blend blend, engine::Material* material, float globalZ,
            float width = 1) const;
};

// Fewer than 65,536 vertices.
struct EffMesh : engine::Ref {
  std::vector<V2> positions, texCoords;
  std::vector<V4> colors;
  std::vector<IDTriangle> triangles;
  void draw(engine::Renderer& renderer, engine::Texture* texture, const engine::Affine& transform,
            engine::Color tint, engine::Blend blend, engine::Material* material, float globalZ) const;
  void drawWire(engine::Renderer& renderer, const engine::Affine& transform,
                float globalZ) const;  // to debug
};

}  // namespace Eff
