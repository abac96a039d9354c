#pragma once
#include <functional>
#include <set>
#include <string>
#include <vector>

#include "engine/shader.h"

namespace Eff {

// A program whose uniforms are set by hand while it is in use: see UnifoMaterial.
class GLProgramWithUnifos : public engine::Program {
 public:
  using Program::Program;
  // With the uniforms that will be set. Shared by those who ask for the same files; null when one is missing.
  static engine::RefPtr<GLProgramWithUnifos> load(const std::string& fragmentPath,
                                                  const std::string& vertexPath = {},
                                                  std::set<std::string> unifos = {});

  void passUnifoValue1f(const std::string& name, float value);
  void passUnifoValue1i(const std::string& name, int value);
  // Vectors of n numbers, 1 to 4; another n sets nothing.
  void passUnifoValueNfv(const std::string& name, const float* values, int n);
  void passUnifoValueNfv(const std::string& name, const std::vector<float>& values);
  void passUnifoValueNfvN(const std::string& name, const float* values, int n, int count);
  void passUnifoValueNiv(const std::string& name, const int* values, int n);
  void passUnifoValueNiv(const std::string& name, const std::vector<int>& values);
  // n is 4, 9 or 16.
  void passUnifoValueMatrixNfv(const std::string& name, const float* values, int n);
  void passUnifoValueMatrixNfv(const std::string& name, const std::vector<float>& values);

 private:
  int place(const std::string& name);
  std::set<std::string> unifos_;
};

// Calls a function that sets the program's uniforms each time that it is put to use.
class UnifoMaterial : public engine::Material {
 public:
  using Pass = std::function<void(GLProgramWithUnifos&)>;
  UnifoMaterial(engine::RefPtr<GLProgramWithUnifos> program, Pass pass);
  void apply() const override;

 private:
  engine::RefPtr<GLProgramWithUnifos> own_;
  Pass pass_;
};

}  // namespace Eff
