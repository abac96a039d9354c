#include "features/arena/arena_reports.h"

#include "features/common/shortcuts.h"
#include "net/packets/arena.h"
#include "net/packets/cross_arena.h"
#include "net/packets/friend.h"

// --- Sentences ---

static std::string ageText(Dword time) {
  static constexpr std::pair<int64_t, uint32_t> units[] = {{86400, 1000255}, {3600, 1000254}, {60, 1000248}};
  const int64_t age = std::max<int64_t>(0, int64_t{player().GetCurServerTime()} - time);
  for (const auto& [seconds, name] : units) {
    if (age > seconds) return std::to_string(age / seconds) + GetStr(name);
  }
  return std::to_string(age) + GetStr(1000247);
}

// The beginning: what it was, when, and with whom.
static std::string meetingText(Byte kind, Dword time, const std::string& other) {
  return GetStr(kind == 1 ? 1000518 : 1000519) + ageText(time) + other +
         GetStr(kind == 1 ? 1000249 : 1000250);
}

std::string ReportText(const tagGMDT_ARENA_REPORT& report) {
  const bool won = report.m_nOutcome == 1;
  const Dword places = won ? report.m_nOldRank - report.m_nRank : report.m_nRank - report.m_nOldRank;
  return meetingText(report.m_nKind, report.m_nTime, report.m_strRoleName) + GetStr(won ? 1000251 : 1000252) +
         GetStr(1000253, Int(places));
}

// A rank of 0 is none.
static std::string rankChangeText(bool won, Dword after, Dword before) {
  constexpr uint32_t kPlaces = 2004322, kUp = 2004330, kDown = 2004331, kEntered = 2004332, kSame = 2004333,
                     kUnranked = 2004334;
  if (won && before == 0) return GetStr(kEntered) + GetStr(kPlaces, after);
  if (!won && after == 0) return GetStr(kUnranked);
  if (after == before) return GetStr(kSame);
  return GetStr(won ? kUp : kDown) + GetStr(kPlaces, won ? before - after : after - before);
}

std::string ReportText(const tagGMDT_CROSS_ARENA_REPORT& report) {
  const bool won = report.m_nOutcome == 1;
  const std::string other = report.m_strRoleName + GetStr(2004335) + report.m_strServerName + GetStr(2004336);
  return meetingText(report.m_nKind, report.m_nTime, other) + GetStr(won ? 2004328 : 2004329) +
         rankChangeText(won, report.m_nRank, report.m_nOldRank);
}

// --- Pages ---

void BattleReportArenaLayout::onLoadRes() {
  const Ui list = m_oRoot["ScrollView_Battlefield_Report"];
  m_oRows.Bind(list, list["Panel_Battlefield_Report_List"]);
}

void BattleReportArenaLayout::onUpdateData() {
  Ask(this, tagGMPKG_ARENA_REPORT_REQ{}, [this](const tagGMPKG_ARENA_REPORT_ACK& answer) {
    if (answer.m_nResult != 0) return;
    const auto& reports = answer.m_oOk.m_oVecReportList;
    m_oRows.Show(reports.size(), [&](const Ui& row, size_t i) {
      const tagGMDT_ARENA_REPORT& report = reports[reports.size() - 1 - i];
      row["Label_Battlefield_Report_Text"].Text(ReportText(report));
      row["Button_Tips_Confirm"].Tap([this, name = report.m_strRoleName] {
        Ask(this, tagGMPKG_FRIEND_ADD_REQ{{name}}, [](const tagGMPKG_FRIEND_ADD_ACK& asked) {
          if (asked.m_nResult == 0) Toast(1000144);
        });
      });
    });
  });
}

void CrossArenaBattleReportLayout::onLoadRes() {
  m_oRows.Bind(m_oRoot["ScrollView_Battle_Report"], m_oRoot["Panel_Battle_Report_List"]);
}

void CrossArenaBattleReportLayout::onUpdateData() {
  Ask(this, tagGMPKG_CROSS_ARENA_REPORT_REQ{}, [this](const tagGMPKG_CROSS_ARENA_REPORT_ACK& answer) {
    if (answer.m_nResult != 0) return;
    const auto& reports = answer.m_oOk.m_oVecReportList;
    m_oRows.Show(reports.size(), [&](const Ui& row, size_t i) {
      row["Label_Battle_Report_Text"].Text(ReportText(reports[reports.size() - 1 - i]));
    });
  });
}
