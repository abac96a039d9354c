#pragma once
#include <array>
#include <cstdint>
#include <vector>

#include "engine/renderer.h"

// For what draws from buffers of its own, within Renderer::custom.
namespace Eff {

// A buffer of OpenGL's. It comes into being at its first use, and again after a loss of the context.
class GLBuffer {
 public:
  enum Target { Vertices = 0x8892, Indices };  // OpenGL's numbers
  explicit GLBuffer(Target target = Vertices) : target_(target) {}
  GLBuffer(const GLBuffer&) = delete;
  GLBuffer& operator=(const GLBuffer&) = delete;
  ~GLBuffer();

  void outdate() { filled_ = false; }
  [[nodiscard]] bool bind();  // false: it has to be filled
  void fill(const void* bytes, size_t size);
  template <class T>
  void fill(const std::vector<T>& items) {
    fill(items.data(), items.size() * sizeof(T));
  }

 private:
  Target target_;
  unsigned name_ = 0;
  uint32_t context_ = 0;
  bool filled_ = false, changes_ = false;
};

// From a node's coordinates to those of the screen or texture that is being drawn, without depth.
using Matrix = std::array<float, 16>;
Matrix toScreen(const engine::Renderer& renderer, const engine::Affine& transform);

// As the renderer does for its own calls. Without a working program things look as usual.
void useLook(const engine::Material* material, const Matrix& matrix, engine::Blend blend);

}  // namespace Eff
