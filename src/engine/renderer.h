#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/geometry.h"
#include "engine/ref.h"
#include "engine/texture.h"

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

// A compiled shader program. Attributes: a_position, a_color, a_texCoord; varyings: v_fragmentColor, v_texCoord.
// The renderer sets u_matrix (design units to the screen), u_texture and u_time (seconds).
class Program : public Ref {
 public:
  Program(std::string vertexSource, std::string fragmentSource, std::string name);
  ~Program() override;
  bool isValid();  // compiles at the first call with a graphics context; an error is logged once
  unsigned glName();
  int location(const std::string& uniform);  // -1 when unknown

 private:
  std::string vertex_, fragment_, name_;
  std::map<std::string, int, std::less<>> locations_;
  unsigned program_ = 0;
  uint32_t context_ = 0;
  bool failed_ = false;
};

// By file, through the file reader; an empty vertex path takes the standard one. Null when a file is missing.
RefPtr<Program> loadProgram(const std::string& fragmentPath, const std::string& vertexPath = {});
RefPtr<Program> programFromSource(const std::string& fragment, const std::string& name);
RefPtr<Program> greyProgram();
void purgePrograms();

// A program with uniform values of its own. One that the program lacks is ignored.
class Material : public Ref {
 public:
  explicit Material(RefPtr<Program> program) : program_(std::move(program)) {}
  Program* getProgram() const { return program_; }
  void setFloat(const std::string& name, float value) { uniforms_[name] = std::vector<float>{value}; }
  void setVec2(const std::string& name, Vec2 v) { uniforms_[name] = std::vector<float>{v.x, v.y}; }
  void setVec3(const std::string& name, Vec3 v) { uniforms_[name] = std::vector<float>{v.x, v.y, v.z}; }
  void setVec4(const std::string& name, float x, float y, float z, float w) {
    uniforms_[name] = std::vector<float>{x, y, z, w};
  }
  void setMatrix(const std::string& name, const float (&values)[16]) {
    uniforms_[name] = std::vector<float>(values, values + 16);
  }
  void setInt(const std::string& name, int value) { uniforms_[name] = value; }
  void setTexture(const std::string& name, RefPtr<Texture> texture) { uniforms_[name] = std::move(texture); }
  void apply();  // the program is in use

 private:
  using Value = std::variant<std::vector<float>, int, RefPtr<Texture>>;
  RefPtr<Program> program_;
  std::map<std::string, Value> uniforms_;
};

// Collects a frame's drawing, sorts it by global z and sends it out in as few calls as it can. Without a graphics
// context it collects all the same, so that logic and tests run alike.
class Renderer {
 public:
  void begin(Size design, Rect viewport, Color clear = {0, 0, 0, 255});
  void end();

  // Corners are in the node's coordinates; colours already carry the node's tint.
  void quads(Texture* texture, const Quad* quads, size_t count, const Affine& transform, Blend blend = normalBlend,
             Material* material = nullptr, float globalZ = 0);
  void triangles(Texture* texture, const Vertex* vertices, size_t count, const uint16_t* indices, size_t indexCount,
                 const Affine& transform, Blend blend = normalBlend, Material* material = nullptr,
                 float globalZ = 0);
  // Draws by itself when its turn comes; what it changes of the state is put back by the renderer. It is not called
  // without a graphics context.
  void custom(std::function<void()> draw, float globalZ = 0);

  void pushClip(const Rect& world);  // within those already in force
  void popClip();
  // What is drawn between begin and end of a mask decides where the content between endMask and popMask shows.
  void beginMask(bool inverted);
  void endMask();
  void popMask();
  // Draws into the texture instead of the screen, until popTarget.
  void pushTarget(class RenderTarget* target, Color clear = {0, 0, 0, 0});
  void popTarget();

  bool isVisible(const Affine& transform, Size size) const;  // some of the box is on the screen
  const float* getMatrix() const;                            // 16 floats: design units to the screen
  size_t getDrawCalls() const { return calls_; }             // of the last frame
  size_t getQuadCount() const { return drawnQuads_; }
  bool hasContext() const { return context_ != 0; }
  uint32_t getContext() const { return context_; }
  void contextCreated();  // from the host, also after a loss: everything is uploaded anew
  void contextLost();
  Image screenshot() const;  // of the last frame, as the host's buffer holds it

  Renderer();
  ~Renderer();

 private:
  struct Command;
  struct State;
  std::unique_ptr<State> state_;
  uint32_t context_ = 0;
  size_t calls_ = 0, drawnQuads_ = 0;
};

Renderer& renderer();

// A texture to draw into. y points up, as on the screen.
class RenderTarget : public Ref {
 public:
  explicit RenderTarget(Size size);
  ~RenderTarget() override;
  Texture* getTexture() const { return texture_; }
  Size getSize() const { return size_; }
  Image read() const;

 private:
  friend class Renderer;
  Size size_;
  RefPtr<Texture> texture_;
  unsigned buffer_ = 0, stencil_ = 0;
  uint32_t context_ = 0;
};

class Node;
// The node with its children as they look now, in a texture of the given size with (0, 0) at its lower left.
RefPtr<RenderTarget> drawToTexture(Node* node, Size size);

}  // namespace engine
