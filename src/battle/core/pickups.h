#pragma once
#include <string>

#include "battle/barrage/pool.h"
#include "battle/core/core_object.h"

// What the hero collects by touching it. HitOnBody gives it all.
class CoreStub : public CoreObject {
 public:
  CoreStub(unsigned id, CoreObjType type, unsigned short configId, unsigned char kind);
  unsigned char m_nKind;
};

struct CoreSpecialFactory {
  // Null for a kind that is none; adds the model and links both ways.
  static CoreObject* createSpecial(const std::string& kind, const std::string& model, BarrageObjPlus* unit);
};

// The incoming missile: a warning at the edge where it will appear.
class CoreMissile : public CoreStub {
 public:
  using CoreStub::CoreStub;
  void StopAlert() {}
};
