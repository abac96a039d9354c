#pragma once
#include <string>
#include <vector>

#include "battle/core/model_box.h"
#include "effects/nodes/factory.h"

// Lists the files that a battle needs, and keeps the hit boxes of its models.
struct BattleLoading {
  static std::vector<ResLoadProtocol> Load(unsigned short mapId);
  static void ReleaseResources();
  static bool GetModelBoxConfig(const std::string& model, std::vector<ModelForm>& forms);
};
