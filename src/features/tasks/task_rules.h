#pragma once
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "net/packets/task.h"
#include "tables/welfare_tables.h"

// --- Daily tasks ---

// Those with rules of their own.
enum DailyTask : Word {
  kNoonStamina = 1,
  kEveningStamina = 2,
  kMonthCard = 6,
  kVipGift = 10,
  kVipExp = 24,
  kSecondCard = 27,
  kShareTask = 31,
  kGiftStoreTask = 38,
};
inline bool IsStaminaTask(Word task) { return task == kNoonStamina || task == kEveningStamina; }

float GetActivePercent(int active);  // the chests at 30, 50, 100 and 150 points stand a quarter apart
std::vector<Word> GetCollectableTasks();
std::string GetDailyRewardText(const CTblDaily::CItem& task);
std::string GetDailyContent(const CTblDaily::CItem& task);
// Each reward as "Name*3", with `between` behind it.
std::string GetRewardText(std::span<const tagSTblItemCount> rewards, const std::string& between = "  ");

// --- Achievements ---

struct AchieveStep {
  enum AchieveLayoutType { kClaimable = 1, kUnderway = 2, kDone = 3 };
  const CTblAchieve::CItem* row;  // the current step, or the last
  AchieveLayoutType state;
  int progress;
  float Percent() const;
};
std::optional<AchieveStep> GetAchieveStep(Word achieve);  // none without its rows

// --- Main tasks ---

// What the steps of a type are measured by; none for an unknown one.
std::optional<int64_t> GetMainTaskValue(Byte type);
bool IsMainTaskReached(const CTblMainTask::CItem& step);
// The next step of each type; those that are reached come first.
std::vector<CTblMainTask::CItem> GetMainTasks(std::span<const tagGMDT_MAINTASK> claimed);
