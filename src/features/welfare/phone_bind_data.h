#pragma once
#include <string>

#include "base/base_data.h"
#include "net/wire/fields.h"

// The last request for a verification code. It outlives the window, whose count-down goes on.
class PhoneBindData : public client_base::Single<PhoneBindData> {
 public:
  std::string m_strPhone;
  Dword m_nAskedAt = 0;  // 0: never
};
