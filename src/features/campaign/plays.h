#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "tables/records.h"

// How often the selected stage can still be played today.
struct Plays {
  static constexpr int kManySweeps = 5;
  int affordable = 0, left = 0, limit = 0;

  static Plays OfCampaign();
  static Plays OfHeroCampaign();
  int GetPossible() const;
  std::string GetSweepCaption() const;  // of the button that sweeps many times
};

// More plays of a stage, for diamonds.
struct PlayOffer {
  enum Text : uint32_t { kNoMore = 1000235, kBought = 1000236, kAllBought = 1000239 };
  std::vector<tagSTblCampaignVipLimit> limits;  // purchases a day
  int bought = 0;
  int64_t price = 0;
  bool hero = false;
  Text soldOut = kAllBought;

  void Show(std::function<void()> buy) const;

 private:
  int GetLimit() const;
  int GetShownLimit() const;
  bool HigherVipHelps() const;
  std::string GetMessage() const;
  void Confirm(const std::function<void()>& buy) const;
};

// --- The campaign's selected stage ---

struct tagGMDT_CAMPAIGN;
// The player's record of it. Without one the player is told, and the server asked again.
const tagGMDT_CAMPAIGN* RequireSelectCampaign();
void BuyCampaignPlays(std::function<void()> bought, PlayOffer::Text soldOut = PlayOffer::kAllBought);
