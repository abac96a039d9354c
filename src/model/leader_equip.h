#pragma once
#include "net/records/leader.h"

// One piece of the leader's equipment.
class CGMLeaderEquip {
 public:
  void UpdateEquip(const tagGMDT_LEADEREQUIP& record) {
    m_nEquip = record.m_nEquip, m_nQuality = record.m_nQuality;
  }
  Word m_nEquip = 0, m_nQuality = 0;
};
