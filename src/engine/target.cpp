/*
 * Lets nodes be drawn into a texture and read back as an image. The framebuffer is made when first
 * bound and again in each new graphics context. drawToTexture goes through the whole path: it
 * pushes a target, visits the node, pops the target and keeps a copy of the pixels.
 */
#include <GLES2/gl2.h>
#include <GLES2/gl2ext.h>

#include <algorithm>

#include "engine/log.h"
#include "engine/node.h"
#include "engine/renderer.h"
#include "engine/texture.h"

namespace engine {

// Limits each side to 1 to 4096 and leaves out the pixels, which Texture::upload then fills with
// zeros.
static Image blank(Size size) {
  const auto side = [](float length) { return int(std::clamp(length, 1.f, 4096.f)); };
  return {side(size.width), side(size.height), {}};
}

RenderTarget::RenderTarget(Size size) : texture_(make<Texture>(blank(size))) {
  size_ = texture_->getSize();
  texture_->premultiplied_ = true;
}

RenderTarget::~RenderTarget() {
  // The names mean something only in the context that made them; in another one they could belong
  // to other objects.
  if (!buffer_ || context_ != renderer().getContext()) return;
  glDeleteFramebuffers(1, &buffer_);
  glDeleteRenderbuffers(1, &stencil_);
}

bool RenderTarget::bind() {
  const uint32_t now = renderer().getContext();
  // Asked for even when the framebuffer exists, since this also creates or uploads the texture if
  // needed.
  const unsigned picture = texture_->glName();
  if (buffer_ && context_ == now) {
    glBindFramebuffer(GL_FRAMEBUFFER, buffer_);
    return true;
  }
  context_ = now;
  glGenFramebuffers(1, &buffer_);
  glGenRenderbuffers(1, &stencil_);
  glBindFramebuffer(GL_FRAMEBUFFER, buffer_);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, picture, 0);
  glBindRenderbuffer(GL_RENDERBUFFER, stencil_);
  glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8_OES, int(size_.width), int(size_.height));
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, stencil_);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_STENCIL_ATTACHMENT, GL_RENDERBUFFER, stencil_);
  if (glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE) return true;
  log("A texture of %.0f x %.0f can't be drawn into", size_.width, size_.height);
  return false;
}

Image RenderTarget::readBuffer() {
  if (!renderer().hasContext()) return {};
  GLint before = 0;
  // Reading may happen while something else is being drawn into, so the framebuffer bound before
  // is put back.
  glGetIntegerv(GL_FRAMEBUFFER_BINDING, &before);
  Image image = bind() ? readPixels(int(size_.width), int(size_.height)) : Image();
  glBindFramebuffer(GL_FRAMEBUFFER, GLuint(before));
  return image;
}

// The texture has no file to load again, so this copy is what refills it in a new context. If
// nothing could be read, the earlier pixels stay.
void RenderTarget::keep() {
  if (Image image = readBuffer()) texture_->pixels_ = std::move(image);
}

Image RenderTarget::read() {
  Image image = readBuffer();
  for (size_t i = 0; i < image.pixels.size(); i += 4) {
    uint8_t* p = &image.pixels[i];
    // Alpha must be at least as large as every colour, or the division below would exceed 255.
    // Premultiplied (100, 50, 0, 200) becomes (127, 63, 0, 200); (100, 0, 0, 0) becomes (255, 0,
    // 0, 100).
    p[3] = std::max({p[0], p[1], p[2], p[3]});  // light alone, from additive blending, has no alpha
    for (int k = 0; k < 3 && p[3]; ++k) p[k] = uint8_t(p[k] * 255 / p[3]);
  }
  return image;
}

RefPtr<RenderTarget> drawToTexture(Node* node, Size size) {
  auto target = make<RenderTarget>(size);
  renderer().pushTarget(target);
  if (node) node->visit(renderer(), {}, {});
  renderer().popTarget();
  target->keep();
  return target;
}

}  // namespace engine
