#include "platform/loading_data.h"

#include "engine/settings.h"

engine::RefPtr<engine::Material> LoadingData::GetFshFromCache(const std::string& shaderFile, bool force) {
  if (!force && engine::settings().getInt("EFFECT_SWITCHER") == 0) return nullptr;
  const auto program = engine::loadProgram(shaderFile);
  return program ? engine::make<engine::Material>(program) : nullptr;
}
