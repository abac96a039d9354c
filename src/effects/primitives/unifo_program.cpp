#include "effects/primitives/unifo_program.h"

#include <GLES2/gl2.h>

#include <map>

#include "engine/files.h"
#include "engine/log.h"

using namespace engine;

namespace Eff {

RefPtr<GLProgramWithUnifos> GLProgramWithUnifos::load(const std::string& fragmentPath,
                                                      const std::string& vertexPath,
                                                      std::set<std::string> unifos) {
  static std::map<std::string, Weak<GLProgramWithUnifos>> living;
  Weak<GLProgramWithUnifos>& known = living[fragmentPath + '|' + vertexPath];
  RefPtr<GLProgramWithUnifos> program = known.get();
  if (!program) {
    const auto fragment = files().read(fragmentPath);
    const auto vertex = vertexPath.empty() ? std::string() : files().read(vertexPath);
    if (!fragment || !vertex) {
      log("Shader %s is missing", (fragment ? vertexPath : fragmentPath).c_str());
      return {};
    }
    program = make<GLProgramWithUnifos>(*vertex, *fragment, fragmentPath);
    known = program.get();
  }
  program->unifos_.merge(unifos);
  return program;
}

// A name that nobody has registered stands for location 0.
int GLProgramWithUnifos::place(const std::string& name) {
  return unifos_.contains(name) ? location(name) : 0;
}

void GLProgramWithUnifos::passUnifoValue1f(const std::string& name, float value) {
  glUniform1f(place(name), value);
}
void GLProgramWithUnifos::passUnifoValue1i(const std::string& name, int value) {
  glUniform1i(place(name), value);
}

void GLProgramWithUnifos::passUnifoValueNfv(const std::string& name, const float* values, int n) {
  passUnifoValueNfvN(name, values, n, 1);
}
void GLProgramWithUnifos::passUnifoValueNfv(const std::string& name, const std::vector<float>& values) {
  passUnifoValueNfvN(name, values.data(), int(values.size()), 1);
}

void GLProgramWithUnifos::passUnifoValueNfvN(const std::string& name, const float* values, int n, int count) {
  switch (n) {
    case 1: return glUniform1fv(place(name), count, values);
    case 2: return glUniform2fv(place(name), count, values);
    case 3: return glUniform3fv(place(name), count, values);
    case 4: return glUniform4fv(place(name), count, values);
    default: return;
  }
}

void GLProgramWithUnifos::passUnifoValueNiv(const std::string& name, const int* values, int n) {
  switch (n) {
    case 1: return glUniform1iv(place(name), 1, values);
    case 2: return glUniform2iv(place(name), 1, values);
    case 3: return glUniform3iv(place(name), 1, values);
    case 4: return glUniform4iv(place(name), 1, values);
    default: return;
  }
}
void GLProgramWithUnifos::passUnifoValueNiv(const std::string& name, const std::vector<int>& values) {
  passUnifoValueNiv(name, values.data(), int(values.size()));
}

void GLProgramWithUnifos::passUnifoValueMatrixNfv(const std::string& name, const float* values, int n) {
  switch (n) {
    case 4: return glUniformMatrix2fv(place(name), 1, GL_FALSE, values);
    case 9: return glUniformMatrix3fv(place(name), 1, GL_FALSE, values);
    case 16: return glUniformMatrix4fv(place(name), 1, GL_FALSE, values);
    default: return;
  }
}
void GLProgramWithUnifos::passUnifoValueMatrixNfv(const std::string& name, const std::vector<float>& values) {
  passUnifoValueMatrixNfv(name, values.data(), int(values.size()));
}

UnifoMaterial::UnifoMaterial(RefPtr<GLProgramWithUnifos> program, Pass pass)
    : Material(program), own_(std::move(program)), pass_(std::move(pass)) {}

void UnifoMaterial::apply() const {
  Material::apply();
  if (own_ && pass_) pass_(*own_);
}

}  // namespace Eff
