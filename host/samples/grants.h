#pragma once
// What the tables name as rewards and costs, in a sample answer. Only the bag changes: money is left alone.
#include <vector>

#include "host/samples/server.h"
#include "tables/records.h"

inline bool IsBagItem(Word item) { return item > 100; }

inline void Spend(tagGMDT_ITEM_CHANGE& change, const std::vector<tagSTblItemCount>& costs) {
  for (const auto& [item, count] : costs) {
    if (IsBagItem(item)) SampleServer::Change(change, item, -int(count));
  }
}

void Grant(auto& answer, const std::vector<tagSTblItemCount>& rewards) {
  for (const auto& [item, count] : rewards) {
    answer.m_oVecItem.push_back({item, Int(count)});
    if (IsBagItem(item)) SampleServer::Change(answer.m_oItemChange, item, int(count));
  }
}

void Refuse(auto& answer) { answer.m_nResult = 1; }
