#include "features/activity/activity_state.h"

#include <algorithm>
#include <numeric>

#include "base/text.h"
#include "features/common/countdown.h"
#include "features/common/shortcuts.h"
#include "tables/picks.h"
#include "tables/text.h"

Dword ActivityOfKind(EventKind kind) {
  const auto running = home().getVecMainCityActIds();
  const auto* const found = tables::firstOf(running, &tagGMPKG_AMS_TYPE_ACTID::m_nKind, Byte(kind));
  return found ? found->m_nActivity : 0;
}

Dword LastActivityOfKind(EventKind kind) {
  Dword last = 0;
  for (const tagGMPKG_AMS_TYPE_ACTID& running : home().getVecMainCityActIds()) {
    if (running.m_nKind == Byte(kind)) last = running.m_nActivity;
  }
  return last;
}

std::string EventTimeText(int64_t seconds) {
  const auto part = [](int64_t count, uint32_t some, uint32_t none) {
    return count ? GetStr(some, count) : GetStr(none);
  };
  const TimeSpan span(seconds);
  return part(span.days, 1000467, 1000466) + part(span.hours, 4000183, 4000186) +
         part(span.minutes, 4000184, 4000187) + part(span.seconds, 4000185, 4000188);
}

std::vector<std::string> DescriptionParts(const tagGMDT_ACT& activity) {
  std::vector<std::string> parts;
  SplitString(activity.m_strDesc.c_str(), '|', parts);
  return parts;
}

Int ActivityState::GetJoin(size_t index) const {
  const auto* const join = tables::firstOf(m_oVecJoin, &tagGMDT_AMS_JOIN::m_nIndex, int64_t(index));
  return join ? join->m_nCount : 0;
}

bool ActivityState::HasJoinsLeft() const {
  return (m_oAct.m_nLimitKind == 1 || m_oAct.m_nLimitKind == 2) && Left() > 0;
}

int64_t ActivityState::Left(Int limit, size_t index) const {
  return int64_t{limit > 0 ? limit : m_oAct.m_nJoinLimit} - GetJoin(index);
}

std::string ActivityState::Description() const {
  const auto parts = DescriptionParts(m_oAct);
  return parts.size() == 2 ? parts[0] : std::string(m_oAct.m_strDesc);
}

std::string ActivityState::CountText(int64_t count, const std::string& usualFormat) const {
  const auto parts = DescriptionParts(m_oAct);
  return Format(parts.size() == 2 ? parts[1] : usualFormat, count);
}

// --- Exchanges ---

std::vector<tagGMDT_ACT_ITEM> ActivityState::Cost(size_t entry) const {
  if (entry >= m_oAct.m_oVecCostCfg.size()) return {};
  return m_oAct.m_oVecCostCfg[entry].m_oVecItems;
}

const tagGMDT_ACT_RULE* ActivityState::Rule(size_t entry) const {
  const auto& lists = m_oAct.m_oVecRuleCfg;
  if (entry >= lists.size() || lists[entry].m_oVecRuleList.empty()) return nullptr;
  return &lists[entry].m_oVecRuleList.back();
}

bool ActivityState::HasAllRules() const {
  return std::ranges::all_of(ExchangeOrder(), [this](size_t entry) { return Rule(entry) != nullptr; });
}

bool ActivityState::IsDone(size_t entry) const {
  return !IsUnlimited() && Left(m_oAct.m_oOp.m_oVecFenCfg[entry].m_nLimit, entry) <= 0;
}

std::vector<size_t> ActivityState::ExchangeOrder() const {
  std::vector<size_t> order(m_oAct.m_oOp.m_oVecFenCfg.size());
  std::iota(order.begin(), order.end(), 0);
  std::ranges::stable_sort(order, {}, [this](size_t entry) { return IsDone(entry); });
  return order;
}

std::string FormatActTime(Dword time) { return GetTimeString(time).substr(5, 11); }
