#pragma once
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "engine/renderer.h"

// The renderer's own: what it collects for one picture, and how that reaches OpenGL.
namespace engine::drawing {

inline constexpr size_t maxVertices = 65536;  // what 16-bit indices reach

struct Scissor {
  int x = 0, y = 0, width = -1, height = 0;  // in pixels; a width below 0 is none
  bool operator==(const Scissor&) const = default;
};

// Around what is drawn, in design units.
struct Box {
  static constexpr float far = 1e9f;
  Vec2 low{far, far}, high{-far, -far};
  void add(Vec2 p) {
    low = {std::min(low.x, p.x), std::min(low.y, p.y)};
    high = {std::max(high.x, p.x), std::max(high.y, p.y)};
  }
  void add(const Box& o) {
    add(o.low);
    add(o.high);
  }
  bool meets(const Box& o) const {
    return low.x < o.high.x && o.low.x < high.x && low.y < o.high.y && o.low.y < high.y;
  }
};

struct Mask;

// One draw call, one custom drawing or one masked group.
struct Command {
  float z = 0;
  RefPtr<Texture> texture;
  RefPtr<Material> material;
  Blend blend = normalBlend;
  Scissor clip;
  size_t firstVertex = 0;  // that its indices count from
  size_t firstIndex = 0, indices = 0;
  Box box;
  std::function<void()> custom;
  std::unique_ptr<Mask> mask;

  bool draws() const { return indices > 0; }
  bool looksLike(const Command& o) const {
    return firstVertex == o.firstVertex && texture == o.texture && material == o.material &&
           blend == o.blend && clip == o.clip;
  }
};

using Commands = std::vector<Command>;

struct Mask {
  bool inverted;
  bool shaped = false;  // the shape is complete, what follows is content
  Commands shape, content;
};

// Grows, but never clears what it will overwrite anyway.
template <class T>
struct Pool {
  std::vector<T> items;
  size_t used = 0;
  T* take(size_t count) {
    if (used + count > items.size()) items.resize(std::max(used + count, items.size() * 2));
    return items.data() + std::exchange(used, used + count);
  }
};

// Indices that were collected together, and the call that they go out with.
struct Part {
  size_t call, first, count;
};

struct Frame {
  Size design;
  Rect viewport;
  Color clear;
  RefPtr<RenderTarget> target;
  float matrix[16];
  Pool<Vertex> vertices;
  Pool<uint16_t> indices, ordered;  // as they were collected, and call by call
  size_t firstVertex = 0;           // that new indices count from
  std::vector<Part> parts;
  Commands commands;
  std::vector<Mask*> masks;
  std::vector<std::pair<Scissor, Rect>> clips;  // in pixels and in design units
  unsigned buffers[2] = {};
  uint32_t context = 0;

  void begin(Size size, Rect view, Color color, RenderTarget* into);
  Commands& list() {
    return masks.empty() ? commands : masks.back()->shaped ? masks.back()->content : masks.back()->shape;
  }
  Rect visible() const {
    return clips.empty() ? Rect{0, 0, design.width, design.height} : clips.back().second;
  }
  Scissor clip() const { return clips.empty() ? Scissor() : clips.back().first; }
  Scissor toPixels(const Rect& world) const;
  Command& extend(Command&& look, size_t newVertices);
  void arrange(Commands& list);
  void join(Commands& list);
  void order(Commands& list);
  void upload(uint32_t now);
};

// Sends a frame out, keeping track of OpenGL's state.
struct Painter {
  Frame& frame;
  RefPtr<Texture> white;
  const Material* material = nullptr;
  unsigned program = 0;
  Scissor clip;
  Blend blend{0, 0};
  int masks = 0;
  const Mask* shaping = nullptr;
  size_t firstVertex = size_t(-1);

  void reset();
  void play(const Commands& all);
  void draw(const Command& command);
  void playMask(const Command& command);
  void setStencil();
  void setVertices(size_t first);
  void setClip(const Scissor& next);
  void setBlend(Blend next);
  void setProgram(const Material* next);
};

}  // namespace engine::drawing
