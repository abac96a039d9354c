#pragma once
#include <functional>
#include <memory>
#include <mutex>
#include <vector>

#include "engine/geometry.h"
#include "engine/ref.h"
#include "engine/shader.h"

namespace engine {

struct Vertex {
  float x = 0, y = 0, z = 0;
  Color color;
  float u = 0, v = 0;
};
struct Quad {
  Vertex topLeft, bottomLeft, topRight, bottomRight;
};

// OpenGL's blend factors.
struct Blend {
  unsigned source, destination;
  constexpr bool operator==(const Blend&) const = default;
};
inline constexpr Blend normalBlend{0x0302, 0x0303};    // alpha, one minus alpha
inline constexpr Blend additiveBlend{0x0302, 1};       // alpha, one
inline constexpr Blend premultipliedBlend{1, 0x0303};  // one, one minus alpha

namespace drawing {
struct Frame;
}
class RenderTarget;

// Collects a frame's drawing, sorts it by global z and sends it out in as few calls as it can. Without a
// graphics context it collects all the same, so that logic and tests run alike.
class Renderer {
 public:
  void begin(Size design, Rect viewport, Color clear = {0, 0, 0, 255});
  void end();

  // Corners are in the node's coordinates; colours already carry the node's tint. No texture: plain colours.
  void quads(Texture* texture, const Quad* quads, size_t count, const Affine& transform,
             Blend blend = normalBlend, Material* material = nullptr, float globalZ = 0);
  void triangles(Texture* texture, const Vertex* vertices, size_t count, const uint16_t* indices,
                 size_t indexCount, const Affine& transform, Blend blend = normalBlend,
                 Material* material = nullptr, float globalZ = 0);
  // Draws by itself when its turn comes; what it changes of the state is put back by the renderer. It is not
  // called without a graphics context.
  void custom(std::function<void()> draw, float globalZ = 0);

  void pushClip(const Rect& world);  // within those already in force
  void popClip();
  // What is drawn between begin and end of a mask decides where the content between endMask and popMask
  // shows; it counts as drawn, see-through or not. Global z orders the content only among itself. Eight masks
  // can lie within each other.
  void beginMask(bool inverted);
  void endMask();
  void popMask();
  // Draws into the texture instead of the screen, until popTarget: then it is done, also outside of a frame.
  void pushTarget(RenderTarget* target, Color clear = {0, 0, 0, 0});
  void popTarget();

  bool isVisible(const Affine& transform, Size size) const;  // some of the box is on the screen
  const float* getMatrix() const;                            // 16 floats: design units to the screen
  size_t getDrawCalls() const { return calls_; }             // of the last frame
  size_t getQuadCount() const { return drawnQuads_; }
  bool hasContext() const { return context_ != 0; }
  // Another number after each loss: whoever owns OpenGL objects then makes them anew.
  uint32_t getContext() const { return context_; }
  void contextCreated();  // from the host, also after a loss: everything is uploaded anew
  void contextLost();
  Image screenshot() const;                              // of the last frame, as the host's buffer holds it
  void discardTexture(unsigned name, uint32_t context);  // from any thread

  Renderer();
  ~Renderer();

 private:
  drawing::Frame& open(Size design, Color clear, Rect viewport, RenderTarget* target);
  void finish();
  void paint(drawing::Frame& frame);
  void deleteDiscarded();
  std::vector<std::unique_ptr<drawing::Frame>>
      frames_;  // the screen's, then those of targets within; kept for their memory
  size_t open_ = 0;
  RefPtr<Texture> white_;
  uint32_t context_ = 0, contexts_ = 0;
  size_t calls_ = 0, drawnQuads_ = 0, countedCalls_ = 0, countedQuads_ = 0;
  std::mutex mutex_;
  std::vector<unsigned> discarded_;
};

Renderer& renderer();

Image readPixels(int width, int height);  // of the bound buffer, its first row first

// A texture to draw into. y points up, as on the screen. What was drawn is lost with the graphics context.
class RenderTarget : public Ref {
 public:
  explicit RenderTarget(Size size);
  ~RenderTarget() override;
  Texture* getTexture() const { return texture_; }
  Size getSize() const { return size_; }
  Image read();
  void keep();  // what is drawn now survives a loss of the context

 private:
  friend class Renderer;
  bool bind();
  Image readBuffer();
  Size size_;
  RefPtr<Texture> texture_;
  unsigned buffer_ = 0, stencil_ = 0;
  uint32_t context_ = 0;
};

class Node;
// The node with its children as they look now, in a texture of the given size with (0, 0) at its lower left.
RefPtr<RenderTarget> drawToTexture(Node* node, Size size);

}  // namespace engine
