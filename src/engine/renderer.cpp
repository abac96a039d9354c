#include "engine/renderer.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <cstddef>

#include "engine/clock.h"
#include "engine/director.h"
#include "engine/log.h"
#include "engine/texture.h"

namespace engine {
namespace {

constexpr size_t maxVertices = 65536;  // what 16-bit indices reach
constexpr int maxMasks = 8;            // one stencil bit each

struct Scissor {
  int x = 0, y = 0, width = -1, height = 0;  // in pixels; a width below 0 is none
  bool operator==(const Scissor&) const = default;
};

struct Mask;

// One draw call, one custom drawing or one masked group.
struct Command {
  float z = 0;
  RefPtr<Texture> texture;
  RefPtr<Material> material;
  Blend blend = normalBlend;
  Scissor clip;
  size_t firstVertex = 0, vertices = 0, firstIndex = 0, indices = 0;
  std::function<void()> custom;
  std::unique_ptr<Mask> mask;

  bool draws() const { return indices > 0; }
  bool looksLike(const Command& o) const {
    return texture == o.texture && material == o.material && blend == o.blend && clip == o.clip;
  }
};

using Commands = std::vector<Command>;

struct Mask {
  bool inverted;
  float threshold;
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

Color premultiplied(Color c) {
  return {uint8_t(c.r * c.a / 255), uint8_t(c.g * c.a / 255), uint8_t(c.b * c.a / 255), c.a};
}

}  // namespace

struct Renderer::Frame {
  Size design;
  Rect viewport;
  Color clear;
  RefPtr<RenderTarget> target;
  float matrix[16];
  Pool<Vertex> vertices;
  Pool<uint16_t> indices;
  Commands commands;
  std::vector<Mask*> masks;
  std::vector<std::pair<Scissor, Rect>> clips;  // in pixels and in design units
  GLuint buffers[2] = {};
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
  void append(Command& to, const Command& more);
  void upload(uint32_t now);
};

void Renderer::Frame::begin(Size size, Rect view, Color color, RenderTarget* into) {
  design = {std::max(size.width, 1.f), std::max(size.height, 1.f)};
  viewport = view, clear = color, target = into;
  vertices.used = indices.used = 0;
  commands.clear(), masks.clear(), clips.clear();
  const float up = into ? -1.f : 1.f;  // a texture's first row is its top
  const float whole[16] = {
      2 / design.width, 0, 0, 0, 0, up * 2 / design.height, 0, 0, 0, 0, -1 / 4096.f, 0, -1, -up, 0, 1};
  std::copy(std::begin(whole), std::end(whole), matrix);
}

Scissor Renderer::Frame::toPixels(const Rect& r) const {
  const float kx = viewport.width / design.width, ky = viewport.height / design.height;
  const float bottom = target ? design.height - r.y - r.height : r.y;
  const auto pixel = [](float at) { return int(std::lround(at)); };
  const int left = pixel(viewport.x + r.x * kx), low = pixel(viewport.y + bottom * ky);
  return {left, low, pixel(viewport.x + (r.x + r.width) * kx) - left,
          pixel(viewport.y + (bottom + r.height) * ky) - low};
}

// The last command when the new part can go out with it, else a new one.
Command& Renderer::Frame::extend(Command&& look, size_t newVertices) {
  Commands& all = list();
  look.clip = clip();
  if (!all.empty() && all.back().draws() && all.back().z == look.z && all.back().looksLike(look) &&
      all.back().vertices + newVertices <= maxVertices)
    return all.back();
  look.firstVertex = vertices.used, look.firstIndex = indices.used;
  return all.emplace_back(std::move(look));
}

// Moves both to the end of the pools, one after the other, unless the first is there already.
void Renderer::Frame::append(Command& to, const Command& more) {
  const auto copy = [&](const Command& from, size_t base) {
    Vertex* corners = vertices.take(from.vertices);
    std::copy_n(vertices.items.data() + from.firstVertex, from.vertices, corners);
    uint16_t* index = indices.take(from.indices);
    for (size_t i = 0; i < from.indices; ++i) index[i] = uint16_t(indices.items[from.firstIndex + i] + base);
  };
  if (to.firstVertex + to.vertices != vertices.used) {
    const size_t vertex = vertices.used, index = indices.used;
    copy(to, 0);
    to.firstVertex = vertex, to.firstIndex = index;
  }
  copy(more, to.vertices);
  to.vertices += more.vertices, to.indices += more.indices;
}

void Renderer::Frame::arrange(Commands& all) {
  for (Command& command : all)
    if (command.mask) arrange(command.mask->shape), arrange(command.mask->content);
  const auto lower = [](const Command& a, const Command& b) { return a.z < b.z; };
  if (std::is_sorted(all.begin(), all.end(), lower)) return;
  std::stable_sort(all.begin(), all.end(), lower);
  Commands merged;
  for (Command& next : all) {
    if (!merged.empty() && merged.back().draws() && next.draws() && merged.back().looksLike(next) &&
        merged.back().vertices + next.vertices <= maxVertices)
      append(merged.back(), next);
    else
      merged.push_back(std::move(next));
  }
  all = std::move(merged);
}

void Renderer::Frame::upload(uint32_t now) {
  if (context != now) glGenBuffers(2, buffers);
  context = now;
  glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
  glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertices.used * sizeof(Vertex)), vertices.items.data(),
               GL_STREAM_DRAW);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.used * 2), indices.items.data(), GL_STREAM_DRAW);
}

// Sends a frame out, keeping track of OpenGL's state.
struct Renderer::Painter {
  Frame& frame;
  RefPtr<Texture> white;
  const Material* material = nullptr;
  GLuint program = 0;
  Scissor clip;
  Blend blend{0, 0};
  int masks = 0;
  const Mask* shaping = nullptr;

  void reset();
  void play(const Commands& all);
  void draw(const Command& command);
  void playMask(const Command& command);
  void setStencil();
  void setClip(const Scissor& next);
  void setBlend(Blend next);
  void setProgram(const Material* next);
  Program* choose(const Material* next) const;
};

void Renderer::Painter::reset() {
  glViewport(int(frame.viewport.x), int(frame.viewport.y), int(frame.viewport.width),
             int(frame.viewport.height));
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_CULL_FACE);
  glDisable(GL_SCISSOR_TEST);
  glEnable(GL_BLEND);
  glBlendEquation(GL_FUNC_ADD);
  glDepthMask(GL_TRUE);
  glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
  glActiveTexture(GL_TEXTURE0);
  glBindBuffer(GL_ARRAY_BUFFER, frame.buffers[0]);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, frame.buffers[1]);
  for (GLuint i = 0; i < 3; ++i) glEnableVertexAttribArray(i);
  clip = {}, blend = {0, 0}, program = 0;
  setStencil();
}

void Renderer::Painter::play(const Commands& all) {
  for (const Command& command : all) {
    if (command.mask) {
      playMask(command);
    } else if (command.custom) {
      setClip(command.clip);
      GLint buffer = 0;
      glGetIntegerv(GL_FRAMEBUFFER_BINDING, &buffer);
      command.custom();
      glBindFramebuffer(GL_FRAMEBUFFER, GLuint(buffer));
      reset();
    } else {
      draw(command);
    }
  }
}

void Renderer::Painter::draw(const Command& command) {
  setClip(command.clip);
  setBlend(command.blend);
  setProgram(command.material);
  (command.texture ? command.texture : white)->bind();
  const auto at = [&](size_t member) {
    return reinterpret_cast<const void*>(command.firstVertex * sizeof(Vertex) + member);
  };
  glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, x)));
  glVertexAttribPointer(1, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), at(offsetof(Vertex, color)));
  glVertexAttribPointer(2, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, u)));
  glDrawElements(GL_TRIANGLES, GLsizei(command.indices), GL_UNSIGNED_SHORT,
                 reinterpret_cast<const void*>(command.firstIndex * 2));
}

// Each level of masks owns one stencil bit: the shape sets or clears it, the content asks for all bits so
// far.
void Renderer::Painter::playMask(const Command& command) {
  const Mask& mask = *command.mask;
  if (masks == maxMasks || shaping) return play(mask.content);
  const GLuint bit = 1u << masks;
  setClip(command.clip);
  glStencilMask(bit);
  glClearStencil(mask.inverted ? int(bit) : 0);
  glClear(GL_STENCIL_BUFFER_BIT);
  shaping = &mask;
  setStencil();
  play(mask.shape);
  shaping = nullptr;
  ++masks;
  setStencil();
  play(mask.content);
  --masks;
  setStencil();
}

void Renderer::Painter::setStencil() {
  const GLboolean visible = !shaping;
  const GLuint bit = 1u << masks;
  glColorMask(visible, visible, visible, visible);
  glStencilMask(shaping ? bit : 0);
  if (shaping || masks)
    glEnable(GL_STENCIL_TEST);
  else
    glDisable(GL_STENCIL_TEST);
  if (shaping)
    glStencilFunc(GL_ALWAYS, shaping->inverted ? 0 : int(bit), bit);
  else
    glStencilFunc(GL_EQUAL, int(bit - 1), bit - 1);
  const GLenum change = shaping ? GL_REPLACE : GL_KEEP;
  glStencilOp(GL_KEEP, GL_KEEP, change);
  program = 0;  // shapes have one of their own
}

void Renderer::Painter::setClip(const Scissor& next) {
  if (clip == next) return;
  clip = next;
  if (next.width < 0) return glDisable(GL_SCISSOR_TEST);
  glEnable(GL_SCISSOR_TEST);
  glScissor(next.x, next.y, next.width, next.height);
}

// Alpha is blended so that a texture drawn into ends up with colours that carry their alpha.
void Renderer::Painter::setBlend(Blend next) {
  if (blend == next) return;
  blend = next;
  const bool adds = next.destination == GL_ONE;
  const GLenum source = next.source == GL_SRC_ALPHA ? GL_ONE : next.source;
  glBlendFuncSeparate(next.source, next.destination, adds ? GL_ZERO : source, next.destination);
}

Program* Renderer::Painter::choose(const Material* next) const {
  static constexpr char cut[] = R"(
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
uniform float u_threshold;
void main() {
  if (v_fragmentColor.a * texture2D(u_texture, v_texCoord).a <= u_threshold) discard;
  gl_FragColor = vec4(1.0);
})";
  if (next && next->getProgram() && next->getProgram()->isValid()) return next->getProgram();
  if (shaping && shaping->threshold < 1) return programFromSource(cut, "mask");
  return standardProgram();
}

void Renderer::Painter::setProgram(const Material* next) {
  if (program && material == next) return;
  Program* chosen = choose(next);
  material = next, program = chosen->glName();
  glUseProgram(program);
  glUniformMatrix4fv(chosen->location("u_matrix"), 1, GL_FALSE, frame.matrix);
  glUniform1i(chosen->location("u_texture"), 0);
  glUniform1f(chosen->location("u_time"), float(clock().steadyMilliseconds() % 3600000) / 1000);
  if (shaping) glUniform1f(chosen->location("u_threshold"), shaping->threshold);
  if (next && next->getProgram() == chosen) next->apply();
}

// --- Collecting ---

Renderer::Renderer() = default;
Renderer::~Renderer() = default;

Renderer& renderer() {
  static Renderer& one = *new Renderer;  // outlives the textures that are torn down at the end
  return one;
}

Renderer::Frame& Renderer::open(Size design, Color clear, Rect viewport, RenderTarget* target) {
  if (open_ == frames_.size()) frames_.push_back(std::make_unique<Frame>());
  Frame& frame = *frames_[open_++];
  frame.begin(design, viewport, clear, target);
  return frame;
}

void Renderer::begin(Size design, Rect viewport, Color clear) {
  countedCalls_ = countedQuads_ = 0;
  open(design, clear, viewport, nullptr);
}

void Renderer::end() {
  finish();
  calls_ = countedCalls_, drawnQuads_ = countedQuads_;
}

void Renderer::pushTarget(RenderTarget* target, Color clear) {
  const Size size = target->getSize();
  open(size, clear, {0, 0, size.width, size.height}, target);
}

void Renderer::popTarget() { finish(); }

void Renderer::quads(Texture* texture, const Quad* quads, size_t count, const Affine& transform, Blend blend,
                     Material* material, float globalZ) {
  static constexpr uint16_t corners[] = {0, 1, 2, 2, 1, 3};
  static constexpr size_t most = maxVertices / 4;
  static const std::vector<uint16_t> indices = [] {
    std::vector<uint16_t> all(most * 6);
    for (size_t i = 0; i < all.size(); ++i) all[i] = uint16_t(i / 6 * 4 + corners[i % 6]);
    return all;
  }();
  static_assert(sizeof(Quad) == 4 * sizeof(Vertex));
  for (; count > 0; quads += std::min(count, most), count -= std::min(count, most)) {
    const size_t now = std::min(count, most);
    triangles(texture, &quads->topLeft, now * 4, indices.data(), now * 6, transform, blend, material,
              globalZ);
  }
}

void Renderer::triangles(Texture* texture, const Vertex* vertices, size_t count, const uint16_t* indices,
                         size_t indexCount, const Affine& transform, Blend blend, Material* material,
                         float globalZ) {
  if (!open_ || !count || !indexCount || count > maxVertices) return;
  Frame& frame = *frames_[open_ - 1];
  const bool ready = texture && texture->isPremultiplied() && blend.source == GL_SRC_ALPHA;
  if (ready) blend.source = GL_ONE;
  Command& command = frame.extend({globalZ, texture, material, blend}, count);
  Vertex* corner = frame.vertices.take(count);
  for (const Vertex* from = vertices; from != vertices + count; ++from, ++corner) {
    const Vec2 place = transform * Vec2{from->x, from->y};
    *corner = {place.x, place.y, from->z, ready ? premultiplied(from->color) : from->color, from->u, from->v};
  }
  uint16_t* index = frame.indices.take(indexCount);
  const size_t base = command.vertices;
  for (size_t i = 0; i < indexCount; ++i) index[i] = uint16_t(base + indices[i]);
  command.vertices += count, command.indices += indexCount;
  countedQuads_ += indexCount / 6;
}

void Renderer::custom(std::function<void()> draw, float globalZ) {
  if (!open_ || !draw) return;
  Frame& frame = *frames_[open_ - 1];
  Command command{globalZ};
  command.clip = frame.clip();
  command.custom = std::move(draw);
  frame.list().push_back(std::move(command));
}

void Renderer::pushClip(const Rect& world) {
  if (!open_) return;
  Frame& frame = *frames_[open_ - 1];
  const Rect now = frame.visible();
  const float left = std::max(now.x, world.x), low = std::max(now.y, world.y);
  const float right = std::min(now.x + now.width, world.x + world.width);
  const float high = std::min(now.y + now.height, world.y + world.height);
  const Rect inner{left, low, std::max(0.f, right - left), std::max(0.f, high - low)};
  frame.clips.emplace_back(frame.toPixels(inner), inner);
}

void Renderer::popClip() {
  if (open_ && !frames_[open_ - 1]->clips.empty()) frames_[open_ - 1]->clips.pop_back();
}

void Renderer::beginMask(bool inverted, float threshold) {
  if (!open_) return;
  Frame& frame = *frames_[open_ - 1];
  Command command;
  command.clip = frame.clip();
  command.mask = std::make_unique<Mask>(Mask{inverted, threshold});
  Mask* mask = command.mask.get();
  frame.list().push_back(std::move(command));
  frame.masks.push_back(mask);
}

void Renderer::endMask() {
  if (open_ && !frames_[open_ - 1]->masks.empty()) frames_[open_ - 1]->masks.back()->shaped = true;
}

void Renderer::popMask() {
  if (open_ && !frames_[open_ - 1]->masks.empty()) frames_[open_ - 1]->masks.pop_back();
}

bool Renderer::isVisible(const Affine& transform, Size size) const {
  return open_ && frames_[open_ - 1]->visible().intersects(transform.box({0, 0, size.width, size.height}));
}

const float* Renderer::getMatrix() const {
  static constexpr float none[16] = {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};
  return open_ ? frames_[open_ - 1]->matrix : none;
}

// --- Sending out ---

static size_t countCalls(const Commands& all) {
  size_t calls = 0;
  for (const Command& command : all)
    calls += command.mask ? countCalls(command.mask->shape) + countCalls(command.mask->content) : 1;
  return calls;
}

void Renderer::finish() {
  if (!open_) return;
  Frame& frame = *frames_[open_ - 1];
  frame.arrange(frame.commands);
  countedCalls_ += countCalls(frame.commands);
  if (context_) paint(frame);
  frame.commands.clear();  // lets go of textures and materials
  frame.target = nullptr;
  --open_;  // only now: custom drawing may have opened others
}

void Renderer::paint(Frame& frame) {
  deleteDiscarded();
  GLint before = 0;
  glGetIntegerv(GL_FRAMEBUFFER_BINDING, &before);
  glActiveTexture(GL_TEXTURE0);
  if (!frame.target || frame.target->bind()) {
    if (!white_) white_ = make<Texture>(Image{1, 1, {255, 255, 255, 255}});
    frame.upload(context_);
    Painter painter{frame, white_};
    painter.reset();
    const Color c = frame.clear;
    glClearColor(c.r / 255.f, c.g / 255.f, c.b / 255.f, c.a / 255.f);
    glStencilMask(0xff);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    glStencilMask(0);
    painter.play(frame.commands);
    painter.setClip({});
  }
  glBindFramebuffer(GL_FRAMEBUFFER, GLuint(before));
}

// --- The context ---

void Renderer::contextCreated() {
  const std::lock_guard guard(mutex_);
  context_ = ++contexts_;
  discarded_.clear();
}

void Renderer::contextLost() { context_ = 0; }

void Renderer::discardTexture(unsigned name, uint32_t context) {
  const std::lock_guard guard(mutex_);
  if (context == contexts_) discarded_.push_back(name);
}

void Renderer::deleteDiscarded() {
  const std::lock_guard guard(mutex_);
  if (!discarded_.empty()) glDeleteTextures(GLsizei(discarded_.size()), discarded_.data());
  discarded_.clear();
}

Image readPixels(int width, int height) {
  Image image{width, height, std::vector<uint8_t>(size_t(width) * size_t(height) * 4)};
  glPixelStorei(GL_PACK_ALIGNMENT, 4);
  glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
  return image;
}

Image Renderer::screenshot() const {
  const Size size = director().getFrameSize();
  if (!context_ || size.width < 1 || size.height < 1) return {};
  Image image = readPixels(int(size.width), int(size.height));
  const size_t row = size_t(image.width) * 4;
  for (size_t low = 0, high = size_t(image.height) - 1; low < high; ++low, --high)
    std::swap_ranges(&image.pixels[low * row], &image.pixels[low * row] + row, &image.pixels[high * row]);
  for (size_t i = 3; i < image.pixels.size(); i += 4) image.pixels[i] = 255;  // a screen is not see-through
  return image;
}

}  // namespace engine
