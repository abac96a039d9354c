#pragma once
#include "base/base_data.h"
#include "net/records/build.h"

// The divine weapons that the base's buildings make.
class BuildingShenBingData : public client_base::Single<BuildingShenBingData> {
 public:
  static Word getBuildingLevel(int type);                 // 0 for no such building
  void setShenBingItem(const tagGMDT_BUILD_SHENBING&) {}  // of the building whose window is open
  bool judgeBaseRedPoint() const { return false; }
  bool judgeResRedPoint() const { return false; }
  bool judgeTechRedPoint() const { return false; }
  bool judgeEquipRedPoint() const { return false; }

  static inline int _shenBingType = 1;  // the building whose window is open
};
