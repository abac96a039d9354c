#pragma once
#include <cstdint>
#include <span>
#include <vector>

#include "effects/primitives/own_drawing.h"

namespace Eff {

struct V2 {
  float x = 0, y = 0;
};
struct V4 {
  float r = 1, g = 1, b = 1, a = 1;  // above 1 brightens the picture
  bool operator==(const V4&) const = default;
};
struct IDTriangle {
  uint16_t a = 0, b = 0, c = 0;
};
struct IDLine {
  uint16_t a = 0, b = 0;
};

// Fewer than 65,536 of them, each with its place in the picture. One without a colour is white.
struct EffVertices : engine::Ref {
  std::vector<V2> positions, texCoords;
  std::vector<V4> colors;
  virtual std::span<const std::byte> indices() const = 0;
  virtual bool isWire() const = 0;
};

struct EffMesh : EffVertices {
  std::vector<IDTriangle> triangles;
  std::span<const std::byte> indices() const override { return std::as_bytes(std::span(triangles)); }
  bool isWire() const override { return false; }
  void drawWire(engine::Renderer& renderer, const engine::Affine& transform, float globalZ,
                float width = 1) const;  // to debug
};

// Its lines are one pixel wide.
struct EffMeshWire : EffVertices {
  std::vector<IDLine> lines;
  std::span<const std::byte> indices() const override { return std::as_bytes(std::span(lines)); }
  bool isWire() const override { return true; }
};

// Keeps a mesh on the graphics card and draws it with one call. Only what was submitted anew goes there
// again.
class EffIndexVBO : public engine::Ref {
 public:
  enum Array { Positions, TexCoords, Indices, Colors };
  void submit(engine::RefPtr<const EffVertices> mesh);  // all of it
  void submit(Array changed) { buffers_[changed].outdate(); }
  // Nothing without a texture.
  void draw(engine::Renderer& renderer, engine::Texture* texture, const engine::Affine& transform,
            engine::Color tint, engine::Blend blend, engine::Material* material, float globalZ);

 private:
  void bindColors(V4 tint, bool premultiplied);
  void drawElements();
  engine::RefPtr<const EffVertices> mesh_;
  GLBuffer buffers_[4]{GLBuffer(), GLBuffer(), GLBuffer(GLBuffer::Indices), GLBuffer()};
  V4 tint_;  // both: as the colours on the card have it
  bool premultiplied_ = false;
};

}  // namespace Eff
