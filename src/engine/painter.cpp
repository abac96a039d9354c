/*
 * Plays recorded draw commands into OpenGL ES and remembers the clip, blend, material and vertex
 * offset last set, so repeated state costs no further calls. That memory must match the context:
 * whatever changes GL state from outside has to be followed by reset. Masks play their shape and
 * content through play again, with masks counting the open levels and shaping marking the pass
 * that writes the stencil.
 */
#include <GLES2/gl2.h>

#include <cstddef>

#include "engine/clock.h"
#include "engine/frame.h"

namespace engine::drawing {

static constexpr int maxMasks = 8;  // one stencil bit each

void Painter::reset() {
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
  clip = {};
  blend = {0, 0};
  // Zero makes setProgram bind and fill the uniforms again, even for the same material.
  program = 0;
  firstVertex = size_t(-1);
  // Derived from masks and shaping, so a reset inside a mask brings its stencil test back.
  setStencil();
}

void Painter::play(const Commands& all) {
  for (const Command& command : all) {
    if (command.mask) {
      playMask(command);
    } else if (command.custom) {
      setClip(command.clip);
      // A custom call may bind its own framebuffer and change any state, so the binding is read
      // first and put back before reset.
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

void Painter::draw(const Command& command) {
  setClip(command.clip);
  setBlend(command.blend);
  setProgram(command.material);
  (command.texture ? command.texture : white)->bind();
  setVertices(command.firstVertex);
  // GL wants a byte offset, and each index takes two: firstIndex 6 starts at byte 12.
  glDrawElements(GL_TRIANGLES, GLsizei(command.indices), GL_UNSIGNED_SHORT,
                 reinterpret_cast<const void*>(command.firstIndex * 2));
}

void Painter::setVertices(size_t first) {
  if (std::exchange(firstVertex, first) == first) return;
  const auto at = [&](size_t member) {
    return reinterpret_cast<const void*>(first * sizeof(Vertex) + member);
  };
  glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, x)));
  glVertexAttribPointer(1, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), at(offsetof(Vertex, color)));
  glVertexAttribPointer(2, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, u)));
}

// Each level of masks owns one stencil bit: the shape sets or clears it, the content asks for all bits so
// far.
void Painter::playMask(const Command& command) {
  const Mask& mask = *command.mask;
  // A ninth level has no bit left, and a shape can't be masked itself: the content is then drawn
  // without this mask.
  if (masks == maxMasks || shaping) return play(mask.content);
  const GLuint bit = 1u << masks;
  setClip(command.clip);
  // glClear obeys both this mask and the scissor, so the outer levels' bits survive.
  glStencilMask(bit);
  glClearStencil(mask.inverted ? int(bit) : 0);
  glClear(GL_STENCIL_BUFFER_BIT);
  shaping = &mask;
  setStencil();
  play(mask.shape);
  shaping = nullptr;
  // Counted only after the shape is drawn, since setStencil takes the bit to write from masks.
  ++masks;
  setStencil();
  play(mask.content);
  --masks;
  setStencil();
}

void Painter::setStencil() {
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
  // With two levels open, content passes where both low bits are set: reference and mask are 3.
  const GLenum change = shaping ? GL_REPLACE : GL_KEEP;
  glStencilOp(GL_KEEP, GL_KEEP, change);
  program = 0;  // shapes have one of their own
}

void Painter::setClip(const Scissor& next) {
  if (clip == next) return;
  clip = next;
  if (next.width < 0) return glDisable(GL_SCISSOR_TEST);
  glEnable(GL_SCISSOR_TEST);
  glScissor(next.x, next.y, next.width, next.height);
}

// Alpha is blended so that a texture drawn into ends up with colours that carry their alpha.
void Painter::setBlend(Blend next) {
  if (blend == next) return;
  blend = next;
  const bool adds = next.destination == GL_ONE;
  // Alpha 0.5 over an empty target must store 0.5; GL_SRC_ALPHA would store 0.25.
  const GLenum source = next.source == GL_SRC_ALPHA ? GL_ONE : next.source;
  glBlendFuncSeparate(next.source, next.destination, adds ? GL_ZERO : source, next.destination);
}

static Program* programOf(const Material* material) {
  Program* const own = material ? material->getProgram() : nullptr;
  if (own && own->isValid()) return own;
  return standardProgram();
}

void Painter::setProgram(const Material* next) {
  if (program && material == next) return;
  Program* chosen = programOf(next);
  material = next;
  program = chosen->glName();
  glUseProgram(program);
  glUniformMatrix4fv(chosen->location("u_matrix"), 1, GL_FALSE, frame.matrix);
  glUniform1i(chosen->location("u_texture"), 0);
  // Starting over each hour keeps the float fine enough for smooth motion.
  glUniform1f(chosen->location("u_time"), float(clock().steadyMilliseconds() % 3600000) / 1000);
  // The material's uniforms belong to its own program, not to the standard one in its place.
  if (next && next->getProgram() == chosen) next->apply();
}

}  // namespace engine::drawing
