#pragma once
#include <functional>

#include "base/base_data.h"
#include "net/wire/fields.h"

// The gifts of one app store's game centre.
class VivoCenterData : public client_base::Single<VivoCenterData> {
 public:
  void reqGetFlag(std::function<void()> /*onDone*/) {}
  Byte m_nFlag = 1;  // 1: nothing to collect
};
