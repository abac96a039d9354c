/*
 * Draws the outline of a 3D sprite by rendering its model with a program of its own and only the
 * faces turned away from the viewer. setTarget chooses the program and marks the buffers as
 * outdated, and draw sets the uniforms and queues the work. The renderer later calls paint, which
 * sets up the look, the bones and the culling before drawElements fills the buffers if needed and
 * draws.
 */
#include <GLES2/gl2.h>

#include <algorithm>
#include <cstddef>
#include <utility>

#include "effects/primitives/sprite3d.h"
#include "engine/log.h"

using namespace engine;

RefPtr<Effect3DOutline> Effect3DOutline::create() { return make<Effect3DOutline>(); }

RefPtr<Program> Effect3DOutline::getOrCreateProgram(bool skinned) {
  return skinned ? loadProgram(_fragSkinnedShaderFile, _vertSkinnedShaderFile)
                 : loadProgram(_fragShaderFile, _vertShaderFile);
}

void Effect3DOutline::setTarget(EffectSprite3D* target) {
  // Setting the same target again keeps the material and the filled buffers.
  if (target == target_.get()) return;
  target_ = target;
  material_ = target ? make<Material>(getOrCreateProgram(target->isSkinned())) : RefPtr<Material>();
  // Both buffers still hold the former model's geometry; the next drawElements sees this and fills
  // them again.
  corners_.outdate();
  faces_.outdate();
}

void Effect3DOutline::draw(Renderer& renderer, const Affine& transform) {
  const RefPtr<EffectSprite3D> target(target_.get());
  // The target is tested first, since material_ is null whenever the target was set to null.
  if (!target || target->getFaces().empty() || !material_->getProgram()) return;
  const Color tint = target->getDisplayedColor();
  material_->setVec3("OutLineColor", color_);
  material_->setFloat("OutlineWidth", width_);
  material_->setFloat("u_extent", target->getExtent());
  // Color has channels from 0 to 255 and the shader gets 0 to 1: 51 becomes 0.2.
  material_->setVec4("u_color", tint.r / 255.f, tint.g / 255.f, tint.b / 255.f, tint.a / 255.f);
  // The lambda runs later, so it holds references to the outline and the target and its own copy
  // of the matrix.
  renderer.custom([self = RefPtr(this), target,
                   matrix = Eff::toScreen(renderer, transform)] { self->paint(*target, matrix); },
                  target->getGlobalZ());
}

// False when the program has no room for all the bones. A driver may drop rows of a rigid model's one bone
// that the shader doesn't read.
static bool passPalette(Program& program, const Model& model) {
  const std::vector<float> palette = model.getPalette();
  const auto& uniforms = program.getUniforms();
  const auto place = std::ranges::find(uniforms, "u_matrixPalette", &Program::Uniform::name);
  // A row is one vec4. A palette of 24 floats has 6 rows; if the uniform has room for 4, only 4
  // are passed and a skinned model gives false. A missing uniform counts as no room.
  const int rows = int(palette.size() / 4), room = place == uniforms.end() ? 0 : place->count;
  if (room > 0) glUniform4fv(place->location, std::min(rows, room), palette.data());
  return rows <= room || !model.isSkinned();
}

void Effect3DOutline::paint(const EffectSprite3D& target, const Eff::Matrix& matrix) {
  Program& program = *material_->getProgram();
  if (!program.isValid()) return;
  // Has to come before passPalette, because glUniform calls affect the program in use.
  Eff::useLook(material_, matrix, normalBlend);
  if (!passPalette(program, target)) {
    if (!std::exchange(warned_, true)) log("Shader %s: too many bones to outline", program.getName().c_str());
    return;
  }
  // A negative determinant means the transform mirrors the model, which turns the winding of its
  // triangles round, so the culled side must change too. With a horizontal scale of -1, -1 * 1 < 0
  // * 0 holds and GL_BACK is culled.
  const bool mirrored = matrix[0] * matrix[5] < matrix[1] * matrix[4];
  glEnable(GL_CULL_FACE);
  glCullFace(mirrored ? GL_BACK : GL_FRONT);
  drawElements(target, program.glName());
  glCullFace(GL_BACK);
}

void Effect3DOutline::drawElements(const EffectSprite3D& target, unsigned program) {
  static constexpr struct {
    const char* name;
    GLint size;
    size_t offset;
  } attributes[] = {{"a_position", 3, offsetof(ModelCorner, at)},
                    {"a_normal", 3, offsetof(ModelCorner, normal)},
                    {"a_texCoord", 2, offsetof(ModelCorner, u)},
                    {"a_blendIndex", 1, offsetof(ModelCorner, bone)}};
  const auto corners = target.getCorners();
  const auto faces = target.getFaces();
  // bind also makes the buffer current, which the attribute pointers and the draw call below rely
  // on.
  if (!corners_.bind()) corners_.fill(corners.data(), corners.size_bytes());
  if (!faces_.bind()) faces_.fill(faces.data(), faces.size_bytes());
  for (GLuint usual = 0; usual < 3; ++usual) glDisableVertexAttribArray(usual);
  std::vector<GLuint> used;
  for (const auto& [name, size, offset] : attributes) {
    const GLint place = glGetAttribLocation(program, name);
    // The location is -1 when the linked shader doesn't use the attribute, as a rigid model's may
    // not use the bone index.
    if (place < 0) continue;
    glEnableVertexAttribArray(used.emplace_back(place));
    glVertexAttribPointer(used.back(), size, GL_FLOAT, GL_FALSE, sizeof(ModelCorner),
                          reinterpret_cast<const void*>(offset));
  }
  // Three 16-bit indices per face; the null pointer is an offset into the bound index buffer.
  glDrawElements(GL_TRIANGLES, GLsizei(faces.size() * 3), GL_UNSIGNED_SHORT, nullptr);
  for (const GLuint place : used) glDisableVertexAttribArray(place);
}
