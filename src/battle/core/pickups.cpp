#include "battle/core/pickups.h"

CoreStub::CoreStub(unsigned id, CoreObjType type, unsigned short configId, unsigned char kind)
    : CoreObject(id, type, configId), m_nKind(kind) {}
CoreObject* CoreSpecialFactory::createSpecial(const std::string&, const std::string&, BarrageObjPlus*) {
  return {};
}
