#pragma once
#include <string>
#include <vector>

#include "net/records/activity.h"
#include "net/records/activity_config.h"

// Activities that have an entry of their own on the home screen.
enum class EventKind : Byte {
  SecretGold = 2,
  LimitReward = 3,
  VastTreasure = 4,
  RedPacket = 5,
  Festival = 6,
  WeekFund = 7,
  SecondWeekFund = 8,
  MonthFund = 9,
  SecondMonthFund = 10,
  OuQi = 11,
  SkinLottery = 14,
  HonorExchange = 15,
  GalaxyExchange = 17,
  GalaxyTreasure = 18
};
Dword ActivityOfKind(EventKind kind);      // 0: none is running
Dword LastActivityOfKind(EventKind kind);  // where the server lists several

// Answers about activities go to all who listen. A refusal need not name its activity: then it is for who
// waits.
inline bool ConcernsActivity(Int result, Dword named, Dword own, bool waiting) {
  return named == own || (result != 0 && named == 0 && waiting);
}

std::string EventTimeText(int64_t seconds);  // days, hours, minutes and seconds, in words
std::vector<std::string> DescriptionParts(const tagGMDT_ACT& activity);

// One activity, and how often the player has joined it (index 0) or made each of its exchanges.
struct ActivityState {
  Int GetJoin(size_t index) const;
  bool IsFree() const { return m_oAct.m_nFreeFlag == 1; }
  bool IsUnlimited() const { return m_oAct.m_nLimitKind == 3; }
  bool HasJoinsLeft() const;  // of a limited one
  // Of an entry whose own limit, if it has one, goes before the activity's. May be below 0.
  int64_t Left(Int limit = 0, size_t index = 0) const;

  // A description may end in "|" and the format of the activity's counts.
  std::string Description() const;
  std::string CountText(int64_t count, const std::string& usualFormat = "%d") const;

  // --- Exchanges ---
  std::vector<tagGMDT_ACT_ITEM> Cost(size_t entry) const;  // that of entry 0 is the price of a join, too
  const tagGMDT_ACT_RULE* Rule(size_t entry) const;
  bool HasAllRules() const;
  bool IsDone(size_t entry) const;
  std::vector<size_t> ExchangeOrder() const;  // those that are done come last

  tagGMDT_ACT m_oAct;
  std::vector<tagGMDT_AMS_JOIN> m_oVecJoin;
};

std::string FormatActTime(Dword time);  // without the year and the seconds
