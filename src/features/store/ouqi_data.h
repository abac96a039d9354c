#pragma once
#include "base/base_data.h"
#include "net/wire/fields.h"

namespace normal_scene_ui {

// The lucky chest.
class OuqiData : public client_base::Single<OuqiData> {
 public:
  Dword m_nEndTime = 0;
};

}  // namespace normal_scene_ui
