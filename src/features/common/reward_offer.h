#pragma once
#include <functional>
#include <string>
#include <vector>

#include "base/ui.h"
#include "features/common/progress_chests.h"
#include "tables/records.h"

// A chest's contents in the shared reward window, with the button that claims them.
struct RewardOffer {
  std::string title;
  std::vector<tagSTblItemCount> items;
  ChestState state = ChestState::Closed;
  std::string refusal;  // why it is closed
  std::function<void()> claim;
};
void ShowRewardOffer(const RewardOffer& offer);

// A row that tells what a range of ranks earns: a medal or the range, and four items.
void ShowRankRange(const Ui& row, uint32_t first, uint32_t last, const std::vector<tagSTblItemCount>& items);
std::string MedalPicture(uint32_t rank);
