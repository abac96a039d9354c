/*
 * Supplies what custom drawing needs: buffers that survive a loss of the context, a matrix for the
 * screen, and the program, uniforms and blending. A caller binds a buffer, fills it when bind
 * returns false, and then draws.
 */
#include "effects/primitives/own_drawing.h"

#include <GLES2/gl2.h>

#include "engine/clock.h"

using namespace engine;

namespace Eff {

static_assert(GLBuffer::Vertices == GL_ARRAY_BUFFER && GLBuffer::Indices == GL_ELEMENT_ARRAY_BUFFER);

GLBuffer::~GLBuffer() {
  // A name counts only in the context that made it. In a newer one the same number could belong to
  // another buffer.
  if (name_ && context_ == renderer().getContext()) glDeleteBuffers(1, &name_);
}

bool GLBuffer::bind() {
  if (context_ != renderer().getContext()) {
    context_ = renderer().getContext();
    glGenBuffers(1, &name_);
    filled_ = false;
  }
  glBindBuffer(target_, name_);
  return filled_;
}

void GLBuffer::fill(const void* bytes, size_t size) {
  // The first fill is hinted as static. A buffer filled again has shown that it changes, so later
  // fills use the stream hint.
  glBufferData(target_, GLsizeiptr(size), bytes, changes_ ? GL_STREAM_DRAW : GL_STATIC_DRAW);
  filled_ = changes_ = true;
}

Matrix toScreen(const Renderer& renderer, const Affine& transform) {
  const float* const frame = renderer.getMatrix();
  const Affine all = Affine{frame[0], frame[1], frame[4], frame[5], frame[12], frame[13]} * transform;
  // Column by column, as OpenGL expects; the zero third column drops depth.
  return {all.a, all.b, 0, 0, all.c, all.d, 0, 0, 0, 0, 0, 0, all.tx, all.ty, 0, 1};
}

void useLook(const Material* material, const Matrix& matrix, Blend blend) {
  constexpr int64_t hour = 3'600'000;
  const bool own = material && material->getProgram() && material->getProgram()->isValid();
  Program* const program = own ? material->getProgram() : standardProgram().get();
  glUseProgram(program->glName());
  glUniformMatrix4fv(program->location("u_matrix"), 1, GL_FALSE, matrix.data());
  glUniform1i(program->location("u_texture"), 0);
  // The remainder is taken in integers, because a float would lose milliseconds as time grows.
  // 3,600,500 ms gives 0.5 s.
  glUniform1f(program->location("u_time"), float(engine::clock().steadyMilliseconds() % hour) / 1000);
  if (own) material->apply();
  // Alpha is blended apart from colour so that source alpha isn't multiplied by itself. With a
  // destination factor of GL_ONE, the target's alpha stays as it was.
  const GLenum alpha = blend.source == GL_SRC_ALPHA ? GL_ONE : blend.source;
  glBlendFuncSeparate(blend.source, blend.destination, blend.destination == GL_ONE ? GL_ZERO : alpha,
                      blend.destination);
}

}  // namespace Eff
