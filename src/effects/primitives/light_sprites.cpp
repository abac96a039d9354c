/*
 * Gives sprites a blur or a brightness that a shader applies, and runs the endless actions that
 * make lights pulse. ShaderOpacity works out a brightness from its progress and stores it in the
 * OpacitySprite that it runs on; the sprite hands it to its material when it is drawn. The two
 * kinds of light differ in the sequence that they start once their picture is there.
 */
#include "effects/primitives/light_sprites.h"

#include "battle/barrage/random.h"

using namespace engine;

namespace Eff {

// Loops have fixed lengths, as phones demand.
static constexpr char blurShader[] = R"(
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
uniform vec2 resolution;
uniform float blurRadius;
uniform float sampleNum;

vec3 blurred() {
  vec3 sum = vec3(0.0);
  float total = 0.0, step = blurRadius / sampleNum;
  for (int i = 0; i < 64; ++i) {
    float x = float(i) * step - blurRadius;
    if (x >= blurRadius) break;
    for (int k = 0; k < 64; ++k) {
      float y = float(k) * step - blurRadius;
      if (y >= blurRadius) break;
      float weight = (blurRadius - abs(x)) * (blurRadius - abs(y));
      sum += texture2D(u_texture, v_texCoord + vec2(x, y) / resolution).rgb * weight;
      total += weight;
    }
  }
  return sum / total;
}

void main() {
  vec4 color = texture2D(u_texture, v_texCoord);
  if (blurRadius > 0.0 && sampleNum > 1.0) color.rgb = blurred();
  gl_FragColor = color * v_fragmentColor;
})";

// --- Effects ---

bool Effect::initGLProgramState(const char* fragment) { return initGLProgramState("", fragment); }

bool Effect::initGLProgramState(const char* vertex, const char* fragment) {
  program_ = make<Material>(make<Program>(vertex, fragment, "of an effect"));
  return true;
}

EffectBlur::EffectBlur(float radius, float samples) : radius_(radius), samples_(samples) {
  program_ = make<Material>(programFromSource(blurShader, "blur"));
}

// The shader steps by radius / samples from -radius up to radius: radius 8 with 4 samples gives
// steps of 2 and 8 positions along each axis. Its loops stop at 64 positions, hence the limit of
// 32 samples. Without a texture the size is 1 by 1, as the shader divides by it.
void EffectBlur::setTarget(EffectSprite2D* sprite) {
  const Size size = sprite->getTexture() ? sprite->getTexture()->getSize() : Size{1, 1};
  program_->setVec2("resolution", {size.width, size.height});
  setUniformFloat("blurRadius", radius_);
  setUniformFloat("sampleNum", samples_);
}

// --- Sprites ---

RefPtr<EffectSprite> EffectSprite::create(const std::string& file) {
  auto sprite = make<EffectSprite>();
  return sprite->load(file) ? sprite : RefPtr<EffectSprite>();
}

// The value goes to the material held at this moment, so the material may be set or exchanged
// after the value.
void OpacitySprite::draw(Renderer& renderer) {
  if (Material* const own = getMaterial()) own->setFloat("u_opacity", value_);
  EffectSprite::draw(renderer);
}

RefPtr<ShaderOpacity> ShaderOpacity::create(float duration, float from, float to) {
  return make<ShaderOpacity>(duration, from, to);
}

// From 0.4 to 1.8, a progress of 0.5 gives 0.4 + 1.4 * 0.5 = 1.1. Targets that are no
// OpacitySprite are left alone.
void ShaderOpacity::update(float progress) {
  if (auto* const sprite = dynamic_cast<OpacitySprite*>(getTarget()))
    sprite->setOpacityValue(from_ + delta_ * progress);
}

RefPtr<BreathLightSprite> BreathLightSprite::create(const std::string& file) {
  auto sprite = make<BreathLightSprite>();
  return sprite->initBreathLightSprite(file) ? sprite : RefPtr<BreathLightSprite>();
}

RefPtr<BreathLightSprite> BreathLightSprite::create(RefPtr<Texture> texture) {
  auto sprite = make<BreathLightSprite>();
  return sprite->initBreathLightSprite(std::move(texture)) ? sprite : RefPtr<BreathLightSprite>();
}

bool BreathLightSprite::initBreathLightSprite(const std::string& file) {
  if (!load(file)) return false;
  const auto breath = ShaderOpacity::create(1, 0.4f, 1.8f);
  run(repeat(sequence({breath, breath->reverse()})));
  return true;
}

bool BreathLightSprite::initBreathLightSprite(RefPtr<Texture> texture) {
  if (!texture) return false;
  setTexture(std::move(texture));
  // Drawn once for the sprite, so its rests are all equal: a draw of 4 gives (4 + 10) / 10 = 1.4.
  const float rest = float(RandValue(10) + 10) / 10;
  const auto breath = ShaderOpacity::create(1, 0.9f, 1.5f);
  run(repeat(sequence({wait(rest), breath, breath->reverse()})));
  return true;
}

RefPtr<AimLightingSprite> AimLightingSprite::create(const std::string& file) {
  auto sprite = make<AimLightingSprite>();
  return sprite->initAimLightingSprite(file) ? sprite : RefPtr<AimLightingSprite>();
}

bool AimLightingSprite::initAimLightingSprite(const std::string& file) {
  constexpr float stretch = 400, shoot = 0.2f, glow = 0.3f;
  if (!load(file)) return false;
  // With the anchor at the top edge, stretching moves only the lower end.
  setAnchor(0.5f, 1);
  const float height = getContentSize().height;
  const auto appear = ShaderOpacity::create(shoot, 0, 0.4f);
  // The scale makes the beam 400 longer than its picture: a height of 100 gives a factor of 5 and
  // thus 500. The glow ends at 1.8 while the reversed action begins at 0.4, so the brightness
  // drops at once before it fades out. The last step flattens the sprite, so that the next round
  // grows from nothing.
  run(repeat(sequence({together({appear, scaleTo(shoot, 1, (stretch + height) / height)}),
                       ShaderOpacity::create(glow, 0.4f, 1.8f), appear->reverse(),
                       call([this] { setScaleY(0); })})));
  return true;
}

}  // namespace Eff
