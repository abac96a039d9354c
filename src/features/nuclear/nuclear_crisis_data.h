#pragma once
#include <functional>
#include <string>

#include "base/base_data.h"
#include "net/wire/fields.h"

class NuclearCrisisData : public client_base::Single<NuclearCrisisData> {
 public:
  Dword getStartValue() const { return 0; }  // follows the seed in the start answer
  void EndBattle(int /*score*/, std::string /*token*/, std::function<void()> /*onDone*/) {}
};
