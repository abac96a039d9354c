#pragma once
#include <string>

#include "base/base_data.h"
#include "engine/shader.h"

class LoadingData : public client_base::Single<LoadingData> {
 public:
  // A look of the file's fragment shader, with values of its own. Null while the player has such effects
  // switched off, unless forced.
  engine::RefPtr<engine::Material> GetFshFromCache(const std::string& shaderFile, bool force);
};
