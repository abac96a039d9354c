#pragma once
#include "base/base_data.h"

// The equipment of the leader's commanders.
class RoleEquipData : public client_base::Single<RoleEquipData> {
 public:
  bool CheckRoleEquipRedPoint() const { return false; }
};
