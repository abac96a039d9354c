#include "effects/primitives/mesh.h"

#include <GLES2/gl2.h>

#include <utility>

#include "effects/primitives/sketch.h"

using namespace engine;

namespace Eff {

static_assert(sizeof(IDTriangle) == 3 * sizeof(uint16_t) && sizeof(IDLine) == 2 * sizeof(uint16_t));

enum Attribute : GLuint { kPosition, kColor, kTexCoord };  // as every Program binds them

void EffMesh::drawWire(Renderer& renderer, const Affine& transform, float globalZ, float width) const {
  Sketch sketch(width);
  for (const auto& [a, b, c] : triangles) sketch.outline({positions[a], positions[b], positions[c]});
  sketch.draw(renderer, transform, globalZ);
}

void EffIndexVBO::submit(RefPtr<const EffVertices> mesh) {
  mesh_ = std::move(mesh);
  for (GLBuffer& buffer : buffers_) buffer.outdate();
}

void EffIndexVBO::draw(Renderer& renderer, Texture* texture, const Affine& transform, Color tint, Blend blend,
                       Material* material, float globalZ) {
  if (!texture || !mesh_ || mesh_->indices().empty()) return;
  const bool premultiplied = texture->isPremultiplied() && blend.source == GL_SRC_ALPHA;
  if (premultiplied) blend.source = GL_ONE;
  const V4 shade{tint.r / 255.f, tint.g / 255.f, tint.b / 255.f, tint.a / 255.f};
  renderer.custom(
      [self = RefPtr(this), picture = RefPtr(texture), look = RefPtr(material),
       matrix = toScreen(renderer, transform), blend, shade, premultiplied] {
        useLook(look, matrix, blend);
        picture->bind();
        self->bindColors(shade, premultiplied);
        self->drawElements();
      },
      globalZ);
}

void EffIndexVBO::bindColors(V4 tint, bool premultiplied) {
  if (tint != tint_ || premultiplied != premultiplied_) submit(Colors);
  tint_ = tint;
  premultiplied_ = premultiplied;
  if (!buffers_[Colors].bind()) {
    std::vector<V4> colors = mesh_->colors;
    colors.resize(mesh_->positions.size());
    for (V4& color : colors) {
      const float alpha = color.a * tint.a, light = premultiplied ? alpha : 1;
      color = {color.r * tint.r * light, color.g * tint.g * light, color.b * tint.b * light, alpha};
    }
    buffers_[Colors].fill(colors);
  }
  glVertexAttribPointer(kColor, 4, GL_FLOAT, GL_FALSE, 0, nullptr);
}

void EffIndexVBO::drawElements() {
  const auto bindPoints = [](GLBuffer& buffer, const std::vector<V2>& points, Attribute attribute) {
    if (!buffer.bind()) buffer.fill(points);
    glVertexAttribPointer(attribute, 2, GL_FLOAT, GL_FALSE, 0, nullptr);
  };
  bindPoints(buffers_[Positions], mesh_->positions, kPosition);
  bindPoints(buffers_[TexCoords], mesh_->texCoords, kTexCoord);
  const std::span<const std::byte> indices = mesh_->indices();
  if (!buffers_[Indices].bind()) buffers_[Indices].fill(indices.data(), indices.size());
  glDrawElements(mesh_->isWire() ? GL_LINES : GL_TRIANGLES, GLsizei(indices.size() / sizeof(uint16_t)),
                 GL_UNSIGNED_SHORT, nullptr);
}

}  // namespace Eff
