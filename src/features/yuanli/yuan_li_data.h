#pragma once
#include "base/base_data.h"

class YuanLiData : public client_base::Single<YuanLiData> {
 public:
  void EndBattle() {}  // sends the tower's result
};
