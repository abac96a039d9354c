#pragma once
#include <functional>

#include "base/base_data.h"

// The skins of the planes.
class MemberSkinData : public client_base::Single<MemberSkinData> {
 public:
  void RequestBag(std::function<void(void*)> /*onData*/) {}
  bool HasRedPoint() const { return false; }
  // Answers; each is told to the windows.
  void SetBag(void*) {}
  void SetSkinActive(void*) {}
  void SetSkinLoad(void*) {}
  void SetSkinUnload(void*) {}
  void SetSkinStarUp(void*) {}
};
