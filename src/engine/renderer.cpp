/*
 * Gathers quads, triangles and custom calls in the open frame and sends them to OpenGL when that
 * frame is closed. Open frames form a stack: begin opens the screen's, pushTarget puts a texture's
 * on top, and drawing, clips and masks go to the topmost. Corners are transformed as they come in,
 * so that one command can hold the triangles of several calls. finish arranges and counts the
 * commands, and paints them if there is a context. Texture names to be deleted wait in a list
 * behind a mutex until the next painting.
 */
#include "engine/renderer.h"

#include <GLES2/gl2.h>

#include <algorithm>

#include "engine/director.h"
#include "engine/frame.h"
#include "engine/texture.h"

namespace engine {

using namespace drawing;

// --- Collecting ---

static Color premultiplied(Color c) {
  // The products are computed as int and rounded down: 200 at alpha 128 gives 25600 / 255 = 100.
  return {uint8_t(c.r * c.a / 255), uint8_t(c.g * c.a / 255), uint8_t(c.b * c.a / 255), c.a};
}

Renderer::Renderer() = default;
Renderer::~Renderer() = default;

Renderer& renderer() {
  static Renderer& one = *new Renderer;  // outlives the textures that are torn down at the end
  return one;
}

Frame& Renderer::open(Size design, Color clear, Rect viewport, RenderTarget* target) {
  // open_ counts the frames in use; those beyond it wait to be used again. As each has its own
  // allocation, a reference to an outer frame stays good when the vector grows.
  if (open_ == frames_.size()) frames_.push_back(std::make_unique<Frame>());
  Frame& frame = *frames_[open_++];
  frame.begin(design, viewport, clear, target);
  return frame;
}

void Renderer::begin(Size design, Rect viewport, Color clear) {
  // Targets drawn between begin and end add to the same counters. end copies them out, so the
  // getters show a finished frame instead of a half counted one.
  countedCalls_ = countedQuads_ = 0;
  open(design, clear, viewport, nullptr);
}

void Renderer::end() {
  finish();
  calls_ = countedCalls_;
  drawnQuads_ = countedQuads_;
}

void Renderer::pushTarget(RenderTarget* target, Color clear) {
  const Size size = target->getSize();
  open(size, clear, {0, 0, size.width, size.height}, target);
}

void Renderer::popTarget() { finish(); }

void Renderer::quads(Texture* texture, const Quad* quads, size_t count, const Affine& transform, Blend blend,
                     Material* material, float globalZ) {
  // Two triangles over top left, bottom left, top right and bottom right. The second quad's
  // indices are 4, 5, 6, 6, 5, 7.
  static constexpr uint16_t corners[] = {0, 1, 2, 2, 1, 3};
  static constexpr size_t most = maxVertices / 4;
  // Built once for the largest batch; a smaller one uses just the beginning.
  static const std::vector<uint16_t> indices = [] {
    std::vector<uint16_t> all(most * 6);
    for (size_t i = 0; i < all.size(); ++i) all[i] = uint16_t(i / 6 * 4 + corners[i % 6]);
    return all;
  }();
  // Quads are read below as a plain row of vertices, which padding would break.
  static_assert(sizeof(Quad) == 4 * sizeof(Vertex));
  // Both steps take their length from the old count, so quads has to move on before count shrinks.
  for (; count > 0; quads += std::min(count, most), count -= std::min(count, most)) {
    const size_t now = std::min(count, most);
    triangles(texture, &quads->topLeft, now * 4, indices.data(), now * 6, transform, blend, material,
              globalZ);
  }
}

void Renderer::triangles(Texture* texture, const Vertex* vertices, size_t count, const uint16_t* indices,
                         size_t indexCount, const Affine& transform, Blend blend, Material* material,
                         float globalZ) {
  // Indices have 16 bits and can't be split here, so a mesh with too many vertices is left out
  // whole.
  if (!open_ || !count || !indexCount || count > maxVertices) return;
  Frame& frame = *frames_[open_ - 1];
  // The texture's colours already contain their alpha. The tint is brought to the same form and
  // the source factor becomes one, or alpha would be applied twice.
  const bool ready = texture && texture->isPremultiplied() && blend.source == GL_SRC_ALPHA;
  if (ready) blend.source = GL_ONE;
  Command& command = frame.extend({globalZ, texture, material, blend}, count);
  // Vertices the command already holds. If there are 8, the caller's indices 0, 1, 2 become 8, 9,
  // 10. It is read before take claims the new room.
  const size_t base = frame.vertices.used - command.firstVertex;
  Vertex* corner = frame.vertices.take(count);
  for (const Vertex* from = vertices; from != vertices + count; ++from, ++corner) {
    const Vec2 place = transform * Vec2{from->x, from->y};
    command.box.add(place);
    *corner = {place.x, place.y, from->z, ready ? premultiplied(from->color) : from->color, from->u, from->v};
  }
  uint16_t* index = frame.indices.take(indexCount);
  for (size_t i = 0; i < indexCount; ++i) index[i] = uint16_t(base + indices[i]);
  command.indices += indexCount;
  countedQuads_ += indexCount / 6;
}

void Renderer::custom(std::function<void()> draw, float globalZ) {
  if (!open_ || !draw) return;
  Frame& frame = *frames_[open_ - 1];
  Command command{globalZ};
  // The clip is noted now because the drawing runs in finish, when popClip may long have removed
  // it.
  command.clip = frame.clip();
  command.custom = std::move(draw);
  frame.list().push_back(std::move(command));
}

void Renderer::pushClip(const Rect& world) {
  if (!open_) return;
  Frame& frame = *frames_[open_ - 1];
  const Rect now = frame.visible();
  // Intersects the two boxes. 0 to 100 with 80 to 150 leaves 80 to 100; with 120 to 150 the width
  // would be -20 and becomes 0, so nothing shows.
  const float left = std::max(now.x, world.x), low = std::max(now.y, world.y);
  const float right = std::min(now.x + now.width, world.x + world.width);
  const float high = std::min(now.y + now.height, world.y + world.height);
  const Rect inner{left, low, std::max(0.f, right - left), std::max(0.f, high - low)};
  frame.clips.emplace_back(frame.toPixels(inner), inner);
}

void Renderer::popClip() {
  if (open_ && !frames_[open_ - 1]->clips.empty()) frames_[open_ - 1]->clips.pop_back();
}

void Renderer::beginMask(bool inverted) {
  if (!open_) return;
  Frame& frame = *frames_[open_ - 1];
  Command command;
  command.clip = frame.clip();
  command.mask = std::make_unique<Mask>(Mask{inverted});
  // The command owns the mask. The plain pointer outlasts the move into the list, as moving a
  // unique_ptr leaves its object where it is.
  Mask* mask = command.mask.get();
  frame.list().push_back(std::move(command));
  frame.masks.push_back(mask);
}

void Renderer::endMask() {
  // From here on drawing belongs to the mask's content; the mask stays on the stack until popMask.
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
  // A target can be painted in the middle of another frame's custom drawing, and the host's buffer
  // need not be 0, so the binding found here is put back at the end.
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
    // glClear heeds the stencil mask, so it is opened for clearing and closed again for the
    // drawing that follows.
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
  // Names of the lost context mean nothing in the new one, where the same numbers may soon belong
  // to other textures.
  discarded_.clear();
}

void Renderer::contextLost() { context_ = 0; }

void Renderer::discardTexture(unsigned name, uint32_t context) {
  const std::lock_guard guard(mutex_);
  // Compared with contexts_, as context_ is 0 during a loss. Names of an older context are
  // dropped.
  if (context == contexts_) discarded_.push_back(name);
}

void Renderer::deleteDiscarded() {
  const std::lock_guard guard(mutex_);
  if (!discarded_.empty()) glDeleteTextures(GLsizei(discarded_.size()), discarded_.data());
  discarded_.clear();
}

Image readPixels(int width, int height) {
  Image image{width, height, std::vector<uint8_t>(size_t(width) * size_t(height) * 4)};
  // A row of four-byte pixels is a multiple of 4 long, so no padding is written and the buffer's
  // size fits.
  glPixelStorei(GL_PACK_ALIGNMENT, 4);
  glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
  return image;
}

Image Renderer::screenshot() const {
  const Size size = director().getFrameSize();
  if (!context_ || size.width < 1 || size.height < 1) return {};
  Image image = readPixels(int(size.width), int(size.height));
  const size_t row = size_t(image.width) * 4;
  // OpenGL delivers the lowest row first, an image starts at the top. Of 5 rows, 0 and 4 then 1
  // and 3 change places. The height is at least 1 here, so high can't wrap around.
  for (size_t low = 0, high = size_t(image.height) - 1; low < high; ++low, --high)
    std::swap_ranges(&image.pixels[low * row], &image.pixels[low * row] + row, &image.pixels[high * row]);
  for (size_t i = 3; i < image.pixels.size(); i += 4) image.pixels[i] = 255;  // a screen is not see-through
  return image;
}

}  // namespace engine
