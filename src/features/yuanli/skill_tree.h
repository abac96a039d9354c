#pragma once
#include <map>

#include "tables/leader_tables.h"

// One row of a part's tree as it is drawn: two units of the trunk, each with a branch of up to two.
struct BigSkillTreeItem {
  using Unit = CTblYuanLi::CItem;
  const Unit* trunk[2] = {};
  const Unit* branch[4] = {};
  bool last = false;

  BigSkillTreeItem(uint8_t part, size_t index);
  static size_t CountOf(uint8_t part);
};

// --- What the player's active units add up to ---
int GetYuanLiStarLevel(uint8_t part);           // the highest; 0 without any
std::map<uint16_t, int64_t> GetYuanLiTotals();  // by property
constexpr uint16_t kYuanLiValueProp = 22;
