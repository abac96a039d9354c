/*
 * Builds GL programs lazily and feeds them the uniform values of materials. A program keeps its
 * sources, so that it can be built again whenever the renderer reports another graphics context;
 * isValid does this and the other calls go through it. Programs are shared through one map by key,
 * while each material holds its own values. Since GL keeps uniform values in the program, a
 * material has to write its values anew before each use.
 */
#include "engine/shader.h"

#include <GLES2/gl2.h>

#include <algorithm>

#include "engine/files.h"
#include "engine/log.h"
#include "engine/renderer.h"

namespace engine {
namespace {

constexpr char standardVertex[] = R"(
attribute vec4 a_position;
attribute vec4 a_color;
attribute vec2 a_texCoord;
uniform mat4 u_matrix;
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
void main() {
  gl_Position = u_matrix * a_position;
  v_fragmentColor = a_color;
  v_texCoord = a_texCoord;
})";

constexpr char standardFragment[] = R"(
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
void main() { gl_FragColor = v_fragmentColor * texture2D(u_texture, v_texCoord); })";

constexpr char greyFragment[] = R"(
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
void main() {
  vec4 c = v_fragmentColor * texture2D(u_texture, v_texCoord);
  gl_FragColor = vec4(vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), c.a);
})";

constexpr char precision[] = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
)";

// Gives 0 on failure, after logging; the caller may pass that on to glDeleteShader, which ignores
// 0.
GLuint compile(GLenum kind, const std::string& source, const std::string& name) {
  const GLuint shader = glCreateShader(kind);
  const char* text = source.c_str();
  glShaderSource(shader, 1, &text, nullptr);
  glCompileShader(shader);
  GLint good = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
  if (good) return shader;
  char message[300] = "";
  glGetShaderInfoLog(shader, sizeof message, nullptr, message);
  // Keeps the message on one log line.
  std::replace(message, message + sizeof message, '\n', ' ');
  log("Shader %s doesn't compile: %s", name.c_str(), message);
  glDeleteShader(shader);
  return 0;
}

std::map<std::string, RefPtr<Program>>& programs() {
  static auto& all = *new std::map<std::string, RefPtr<Program>>;
  return all;
}

}  // namespace

Program::Program(std::string vertexSource, std::string fragmentSource, std::string name)
    : vertex_(std::move(vertexSource)), fragment_(std::move(fragmentSource)), name_(std::move(name)) {
  if (vertex_.empty()) vertex_ = standardVertex;
  // GLSL ES has no default float precision in fragment shaders, so a source that doesn't mention
  // the word gets one in front.
  if (fragment_.find("precision") == std::string::npos) fragment_.insert(0, precision);
}

// Compares the text, so a copy of the standard source counts as well.
bool Program::keepsPlaces() const { return vertex_ == standardVertex; }

Program::~Program() {
  // A name from an earlier context went with that context, and the same number may belong to
  // another program now.
  if (program_ && context_ == renderer().getContext()) glDeleteProgram(program_);
}

bool Program::isValid() {
  const uint32_t now = renderer().getContext();
  if (!now || failed_) return false;
  if (context_ != now) {
    context_ = now;
    build();
  }
  return program_ != 0;
}

void Program::build() {
  // Only forgotten, not deleted: what it named belonged to the context before.
  program_ = 0;
  failed_ = true;  // once: another context would say the same
  const GLuint vertex = compile(GL_VERTEX_SHADER, vertex_, name_);
  const GLuint fragment = vertex ? compile(GL_FRAGMENT_SHADER, fragment_, name_) : 0;
  if (fragment) {
    const GLuint program = glCreateProgram();
    glAttachShader(program, vertex);
    glAttachShader(program, fragment);
    // Locations take effect at linking, so they are bound before it. With the same three in each
    // program, vertex data can be set up alike for all.
    glBindAttribLocation(program, 0, "a_position");
    glBindAttribLocation(program, 1, "a_color");
    glBindAttribLocation(program, 2, "a_texCoord");
    glLinkProgram(program);
    GLint good = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &good);
    // Only a successful link clears the flag, which lets a later context build again.
    failed_ = !good;
    if (good) program_ = program;
    if (!good) {
      log("Shader %s doesn't fit its vertex shader", name_.c_str());
      glDeleteProgram(program);
    }
  }
  // A shader attached to a program is only marked here and goes with the program; 0 is ignored.
  glDeleteShader(vertex);
  glDeleteShader(fragment);
  if (program_) listUniforms();
}

void Program::listUniforms() {
  uniforms_.clear();
  GLint count = 0;
  glGetProgramiv(program_, GL_ACTIVE_UNIFORMS, &count);
  for (GLint i = 0; i < count; ++i) {
    char name[128];
    GLint size = 0;
    GLenum type = 0;
    glGetActiveUniform(program_, GLuint(i), sizeof name, nullptr, &size, &type, name);
    const int location = glGetUniformLocation(program_, name);
    // GL reports an array as "u_points[0]", which is kept as "u_points" with its element count.
    // Without a bracket, find gives npos and the whole name stays.
    uniforms_.push_back(
        {std::string(name).substr(0, std::string_view(name).find('[')), location, size, type});
  }
}

unsigned Program::glName() { return isValid() ? program_ : 0; }

int Program::location(const std::string& uniform) {
  // This comes first because it may build the program and so fill the list that is searched below.
  if (!isValid()) return -1;
  const auto found =
      std::find_if(uniforms_.begin(), uniforms_.end(), [&](auto& u) { return u.name == uniform; });
  return found == uniforms_.end() ? -1 : found->location;
}

// Works on a copy of the numbers, cut or filled up with zeros to what GL will read. An array of
// two vec3 needs 3 * 2 = 6 floats, so {1, 2} becomes 1, 2, 0, 0, 0, 0.
static void setNumbers(const Program::Uniform& uniform, std::vector<float> numbers) {
  const auto fill = [&](size_t each) {
    numbers.resize(each * size_t(uniform.count));
    return numbers.data();
  };
  switch (uniform.type) {
    case GL_FLOAT: return glUniform1fv(uniform.location, uniform.count, fill(1));
    case GL_FLOAT_VEC2: return glUniform2fv(uniform.location, uniform.count, fill(2));
    case GL_FLOAT_VEC3: return glUniform3fv(uniform.location, uniform.count, fill(3));
    case GL_FLOAT_VEC4: return glUniform4fv(uniform.location, uniform.count, fill(4));
    case GL_FLOAT_MAT4: return glUniformMatrix4fv(uniform.location, uniform.count, GL_FALSE, fill(16));
    case GL_INT:
    // Whole numbers are stored as floats, so they are exact up to 16777216. Of an array only the
    // first element is set.
    case GL_BOOL: return glUniform1i(uniform.location, int(*fill(1)));
    default: return;
  }
}

// glUniform calls act on the program in use, so this one has to be in use already.
void Material::apply() const {
  if (!program_ || !program_->isValid()) return;
  int unit = 0;
  for (const auto& uniform : program_->getUniforms()) {
    const auto found = uniforms_.find(uniform.name);
    const bool standard =
        uniform.name == "u_matrix" || uniform.name == "u_texture" || uniform.name == "u_time";
    // These belong to the renderer unless the material sets them itself.
    if (found == uniforms_.end() && standard) continue;
    if (uniform.type != GL_SAMPLER_2D) {
      // A value that the material lacks is set to zeros; otherwise the one left by another
      // material of the same program would remain.
      setNumbers(uniform, found == uniforms_.end() ? std::vector<float>() : found->second.numbers);
    } else if (found != uniforms_.end() && found->second.texture) {
      // Counts from unit 1, as unit 0 is left to the renderer's own texture. A sampler without a
      // texture is passed over.
      glActiveTexture(GLenum(GL_TEXTURE0 + ++unit));
      found->second.texture->bind();
      glUniform1i(uniform.location, unit);
    }
  }
  glActiveTexture(GL_TEXTURE0);
}

RefPtr<Program> loadProgram(const std::string& fragmentPath, const std::string& vertexPath) {
  const std::string key = fragmentPath + '|' + vertexPath;
  // A null entry counts as known too, so missing files are looked for and logged once until the
  // map is purged.
  if (const auto known = programs().find(key); known != programs().end()) return known->second;
  const auto fragment = files().read(fragmentPath);
  // An empty path gives an empty source, which the constructor replaces by the standard one, and
  // not a missing file.
  const auto vertex = vertexPath.empty() ? std::string() : files().read(vertexPath);
  if (!fragment || !vertex) {
    log("Shader %s is missing", (fragment ? vertexPath : fragmentPath).c_str());
    return programs()[key] = nullptr;
  }
  return programs()[key] = make<Program>(*vertex, *fragment, fragmentPath);
}

RefPtr<Program> programFromSource(const std::string& fragment, const std::string& name) {
  // The name alone decides: another source under a name already in use gets the program that is
  // there.
  auto& place = programs()[name];
  if (!place) place = make<Program>("", fragment, name);
  return place;
}

RefPtr<Program> standardProgram() { return programFromSource(standardFragment, "standard"); }
RefPtr<Program> greyProgram() { return programFromSource(greyFragment, "grey"); }
// Programs that a material still holds live on; the next request makes new ones.
void purgePrograms() { programs().clear(); }

}  // namespace engine
