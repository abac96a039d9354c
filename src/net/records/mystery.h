/*
 * Nests mysteries and their equipment into one bag record, with the war currencies kept in a
 * separate record.
 */
#pragma once
#include "net/records/item.h"
#include "net/wire/fields.h"

// One mystery.
struct tagGMDT_MYSTERY {
  Word m_nMystery{}, m_nLevel{};
  // Full bag entries, so the kind in each one decides which state part follows it on the wire.
  Vec<tagGMDT_ITEM, 6> m_oVecEquips;
  Byte m_nEquipTechLevel{}, m_nEquipTechQuality{}, m_nEquipTechStar{};
  WIRE(c(r.m_nMystery, r.m_nLevel, r.m_oVecEquips, r.m_nEquipTechLevel, r.m_nEquipTechQuality,
         r.m_nEquipTechStar))
};

// The player's mysteries.
struct tagGMDT_MYSTERY_BAG {
  Vec<tagGMDT_MYSTERY, 50> m_oVecMystery;
  WIRE(c(r.m_oVecMystery))
};

// The player's mystery-war currencies.
struct tagGMDT_MYSTERY_WAR_BAG {
  Int m_nPoint{}, m_nHonor{};
  WIRE(c(r.m_nPoint, r.m_nHonor))
};
