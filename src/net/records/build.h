#pragma once
#include "net/wire/fields.h"

// The base's resource values.
struct tagGMDT_BUILD_VALUE {
  Int m_nIron{}, m_nCopper{}, m_nCrystal{}, m_nCapacity{}, m_nProsperity{};
  WIRE(c(r.m_nIron, r.m_nCopper, r.m_nCrystal, r.m_nCapacity, r.m_nProsperity))
};

// One upgrade queue.
struct tagGMDT_QUEUE {
  Byte m_nQueue{};
  Word m_nBuild{}, m_nLevel{};
  Dword m_nEndTime{};  // 0 once finished
  WIRE(c(r.m_nQueue, r.m_nBuild, r.m_nLevel, r.m_nEndTime))
};

// One raw stone set in a divine weapon.
struct tagGMDT_BUILD_YUANSHI {
  Byte m_nPosition{};
  Word m_nYuanShi{};
  WIRE(c(r.m_nPosition, r.m_nYuanShi))
};

// The divine weapon of one building.
struct tagGMDT_BUILD_SHENBING {
  Byte m_nActiveFlag{};
  Word m_nLevel{}, m_nQuality{};
  Vec<tagGMDT_BUILD_YUANSHI, 6> m_oVecYuanShi;
  WIRE(c(r.m_nActiveFlag, r.m_nLevel, r.m_nQuality, r.m_oVecYuanShi))
};

// The main building.
struct tagGMDT_BASEBUILD {
  Word m_nLevel{};
  Byte m_nQueue{};
  tagGMDT_BUILD_SHENBING m_oShenBing;
  WIRE(c(r.m_nLevel, r.m_nQueue, r.m_oShenBing))
};

// One sub-building: a resource mine or a research item.
struct tagGMDT_BUILD {
  Word m_nSubBuild{}, m_nLevel{};
  Byte m_nQueue{};
  WIRE(c(r.m_nSubBuild, r.m_nLevel, r.m_nQueue))
};

// The resource building.
struct tagGMDT_RESBUILD {
  Word m_nLevel{};
  Byte m_nQueue{};
  Int m_nIronPerHour{}, m_nCopperPerHour{}, m_nCrystalPerHour{};
  Vec<tagGMDT_BUILD, 20> m_oVecSubBuild;
  Vec<tagGMDT_QUEUE, 3> m_oVecSubQueue;
  Dword m_nValue4{};
  tagGMDT_BUILD_SHENBING m_oShenBing;
  WIRE(c(r.m_nLevel, r.m_nQueue, r.m_nIronPerHour, r.m_nCopperPerHour, r.m_nCrystalPerHour, r.m_oVecSubBuild,
         r.m_oVecSubQueue, r.m_nValue4, r.m_oShenBing))
};

// The technology building.
struct tagGMDT_TECHBUILD {
  Word m_nLevel{};
  Byte m_nQueue{};
  Vec<tagGMDT_BUILD, 20> m_oVecSubBuild;
  Vec<tagGMDT_QUEUE, 3> m_oVecSubQueue;
  tagGMDT_BUILD_SHENBING m_oShenBing;
  WIRE(c(r.m_nLevel, r.m_nQueue, r.m_oVecSubBuild, r.m_oVecSubQueue, r.m_oShenBing))
};

// One production queue of the equipment factory.
struct tagGMDT_EQUIPQUEUE {
  Word m_nProduct{};
  Dword m_nEndTime{};
  WIRE(c(r.m_nProduct, r.m_nEndTime))
};

// The equipment factory.
struct tagGMDT_EQUIPBUILD {
  Word m_nLevel{};
  Byte m_nQueue{};
  Vec<tagGMDT_EQUIPQUEUE, 3> m_oVecSubQueue;
  Vec<Byte, 4> m_oVecReward;
  Byte m_nReset{};
  tagGMDT_BUILD_SHENBING m_oShenBing;
  WIRE(c(r.m_nLevel, r.m_nQueue, r.m_oVecSubQueue, r.m_oVecReward, r.m_nReset, r.m_oShenBing))
};

// All base buildings.
struct tagGMDT_BUILD_BAG {
  tagGMDT_BUILD_VALUE m_oValue;
  tagGMDT_BASEBUILD m_oBaseBuild;
  tagGMDT_RESBUILD m_oResBuild;
  tagGMDT_TECHBUILD m_oTechBuild;
  tagGMDT_EQUIPBUILD m_oEquipBuild;
  Vec<tagGMDT_QUEUE, 3> m_oVecMainQueue;
  WIRE(c(r.m_oValue, r.m_oBaseBuild, r.m_oResBuild, r.m_oTechBuild, r.m_oEquipBuild, r.m_oVecMainQueue))
};

// The state of one building task line.
struct tagGMDT_BUILD_TASK {
  Byte m_nTask{}, m_nStep{};
  Dword m_nProgress{};
  WIRE(c(r.m_nTask, r.m_nStep, r.m_nProgress))
};
