#pragma once
#include <functional>

#include "base/base_data.h"
#include "net/wire/fields.h"

class BossTowerData : public client_base::Single<BossTowerData> {
 public:
  void EndBattle() {}  // sends the result
  Word GetCurFloor() const { return 0; }  // 0 until the server has told it
  void UpdateBagFromSvr(std::function<void()> /*onDone*/) {}
};
