#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/geometry.h"
#include "engine/ref.h"
#include "engine/texture.h"

namespace engine {

// A compiled shader program. Attributes: a_position, a_color, a_texCoord; varyings: v_fragmentColor,
// v_texCoord. The renderer sets u_matrix (design units to the screen), u_texture and u_time (seconds, back to
// 0 every hour).
class Program : public Ref {
 public:
  Program(std::string vertexSource, std::string fragmentSource, std::string name);
  ~Program() override;
  bool keepsPlaces() const;  // its vertex shader is the standard one
  bool isValid();            // compiles at the first call with a graphics context; an error is logged once
  const std::string& getName() const { return name_; }
  unsigned glName();
  int location(const std::string& uniform);  // -1 when unknown

  struct Uniform {
    std::string name;
    int location, count;
    unsigned type;
  };
  const std::vector<Uniform>& getUniforms() const { return uniforms_; }  // once it is valid

 private:
  void build();
  void listUniforms();
  std::string vertex_, fragment_, name_;
  std::vector<Uniform> uniforms_;
  unsigned program_ = 0;
  uint32_t context_ = 0;
  bool failed_ = false;
};

// By file, through the file reader; an empty vertex path takes the standard one. Null when a file is missing.
RefPtr<Program> loadProgram(const std::string& fragmentPath, const std::string& vertexPath = {});
RefPtr<Program> programFromSource(const std::string& fragment, const std::string& name);
RefPtr<Program> standardProgram();
RefPtr<Program> greyProgram();
void purgePrograms();

// A program with uniform values of its own. One that the program lacks is ignored; without a program, or with
// a broken one, things look as usual. The values count that stand when the frame goes out: nodes that differ
// need materials of their own.
class Material : public Ref {
 public:
  explicit Material(RefPtr<Program> program) : program_(std::move(program)) {}
  Program* getProgram() const { return program_; }
  void setFloat(const std::string& name, float value) { uniforms_[name].numbers = {value}; }
  void setVec2(const std::string& name, Vec2 v) { uniforms_[name].numbers = {v.x, v.y}; }
  void setVec3(const std::string& name, Vec3 v) { uniforms_[name].numbers = {v.x, v.y, v.z}; }
  void setVec4(const std::string& name, float x, float y, float z, float w) {
    uniforms_[name].numbers = {x, y, z, w};
  }
  void setInt(const std::string& name, int value) { uniforms_[name].numbers = {float(value)}; }
  void setTexture(const std::string& name, RefPtr<Texture> texture) {
    uniforms_[name].texture = std::move(texture);
  }
  virtual void apply() const;  // the program is in use

 private:
  struct Value {
    std::vector<float> numbers;
    RefPtr<Texture> texture;
  };
  RefPtr<Program> program_;
  std::map<std::string, Value> uniforms_;
};

}  // namespace engine
