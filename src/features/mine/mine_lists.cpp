// Who has plundered the player and what was won back; the ranking.
#include <cstdlib>

#include "features/common/asking_wnd.h"
#include "features/common/rank_rows.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/mine/wnds.h"
#include "net/packets/mine.h"
#include "tables/rival_tables.h"
#include "ui/item_got_view.h"
#include "ui/text_colors.h"

namespace {

std::string timeText(Dword time) { return GetTimeString(time, "%d-%d-%d %02d:%02d:%02d"); }

std::string getContentByStatus(const tagGMDT_MINE_RECORD& record) {
  const std::string &name = record.m_oPlunderer.m_strRoleName, kind = MineName(record.m_nMine);
  const std::string server = MineData::getServerNameByServerId(record.m_oPlunderer.m_nServer);
  switch (record.m_nState) {
    case MineData::Open:
    case MineData::Retaken: return GetStr(4000403, kPlainText, name, kOrangeText, server, kBlueText, kind);
    case MineData::Repelled:
      return GetStr(4000404, kBlueText, kPlainText, name, kOrangeText, server, kBlueText, kind);
    default: return {};
  }
}

void retakeReward(const tagGMDT_MINE_RECORD& record) {
  if (!CheckMineOpen()) return;
  OfferMineFight({MineData::Retake, record.m_nMine, record.m_oPlunderer, record.m_oVecPlunderItems,
                  record.m_oVecLuckReward, record.m_nTime});
}

void iNeedHelp(Dword time) {
  if (!CheckMineOpen()) return;
  Ask(&mine(), tagGMPKG_MINE_HELP_REQ{time}, [](const tagGMPKG_MINE_HELP_ACK& answer) {
    if (answer.m_nResult == 0) Toast(4000406);
  });
}

void showRecord(const Ui& row, const tagGMDT_MINE_RECORD& record) {
  const bool open = record.m_nState == MineData::Open && MineData::IsToday(record.m_nTime);
  const char* const stamp = record.m_nState == MineData::Retaken ? "normalscene/mine/mine_recapture.png"
                            : record.m_nState == MineData::Repelled
                                ? "normalscene/mine/mine_plunder_success.png"
                                : "normalscene/mine/mine_plunder_expire.png";
  row["Label_Report_Time"].Text(timeText(record.m_nTime));
  row["Label_Report_Content"].Text(getContentByStatus(record));
  const Ui retake = row["Button_Tips_Confirm"].Tap([record] { retakeReward(record); });
  const Ui help = row["Button_Tips_Help"].Tap([time = record.m_nTime] { iNeedHelp(time); });
  if (record.m_nState < MineData::Open || record.m_nState > MineData::Repelled) return;
  retake.Show(open);
  help.Show(open);
  row["Image_Report_State"].Show(!open).Image(stamp);
}

class MinePlunderReportWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Mine_Plunder_Report.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    FindWidgets(
        {{"CheckBox_Plunder_Report", m_oTabs[kReports]}, {"CheckBox_Plunder_Reward", m_oTabs[kRewards]}});
    m_oLists[kReports].Bind(m_oRoot["ScrollView_Report_List"].Hide(), m_oRoot["Panel_Report_List_Item"]);
    m_oLists[kRewards].Bind(m_oRoot["ScrollView_Reward_Msg_List"].Hide(),
                            m_oRoot["Panel_Reward_List_Msg_Item"]);
    for (const Tab tab : {kReports, kRewards}) {
      if (auto* const box = m_oTabs[tab].As<engine::CheckBox>())
        box->onChange([this, tab](auto*, bool) { OpenTab(tab); });
    }
    every(1, [this](float) { checkRedPoint(); });
  }

  void Enter(bool opened) override {
    if (opened) OpenTab(kReports);
    checkRedPoint();
    mine().ShowFightItems();
  }
  void AskAgain() override { OpenTab(m_nTab); }  // a claim may have been lost

 private:
  enum Tab { kReports, kRewards };

  // Also the open one is loaded again.
  void OpenTab(Tab tab) {
    m_nTab = tab;
    for (const Tab each : {kReports, kRewards}) m_oTabs[each].Select(each == tab);
    const auto show = engine::guarded(this, [this] { changeLayout(); });
    if (tab == kReports) {
      mine().RequestRecords(show);
    } else {
      mine().RequestRetakeRewards(show);
    }
  }

  void checkRedPoint() {
    RedPointOf(m_oTabs[kReports]).Show(mine().HasRecordToRetake());
    RedPointOf(m_oTabs[kRewards]).Show(mine().HasRetakeRewardOfToday());
  }

  // The newest first.
  void changeLayout() {
    for (const Tab each : {kReports, kRewards}) m_oLists[each].View().Show(each == m_nTab);
    RowList& list = m_oLists[m_nTab];
    const auto& records = mine().m_oVecPlunderRecord;
    const auto& rewards = mine().m_oVecRetakeRecord;
    list.Clear();
    if (m_nTab == kReports) {
      for (auto record = records.rbegin(); record != records.rend(); ++record)
        showRecord(list.Add(), *record);
    } else {
      for (auto reward = rewards.rbegin(); reward != rewards.rend(); ++reward)
        ShowReward(list.Add(), *reward);
    }
    list.Fit();
    checkRedPoint();
  }

  void ShowReward(const Ui& row, const tagGMDT_MINE_RETAKE& reward) {
    row["Label_Reward_Time"].Text(timeText(reward.m_nTime));
    row["Label_Reward_Content"].Text(
        GetStr(4000405, kPlainText, reward.m_strRoleName, kBlueText, MineName(reward.m_nMine)));
    row["Image_Reward_State"].Show(reward.m_nClaimedFlag);
    row["Button_Reward_Confirm"]
        .Show(!reward.m_nClaimedFlag)
        .Tap(engine::guarded(this, [this, time = reward.m_nTime] { Claim(time); }));
    ItemCounts items = reward.m_oVecLuckReward;
    items.insert(items.end(), reward.m_oVecRetakeItems.begin(), reward.m_oVecRetakeItems.end());
    RowList strip;
    strip.Bind(row["ScrollView_Reward_List"], row["Panel_Reward_Item"], RowList::Flow::Horizontal);
    strip.Show(items.size(), [&](const Ui& slot, size_t i) {
      ShowItem(slot["Panel_Reward_Item_Container"], items[i].m_nItem, items[i].m_nCount);
      slot["Image_Item_Lucky"].Show(i == 0 && !reward.m_oVecLuckReward.empty());
    });
  }

  void Claim(Dword time) {
    Ask(this, tagGMPKG_MINE_RETAKE_REWARD_REQ{time}, [this](const tagGMPKG_MINE_RETAKE_REWARD_ACK& answer) {
      if (answer.m_nResult != 0) return;
      ItemGotView::ShowWithItems(answer.m_oVecShowItem);
      OpenTab(kRewards);
    });
  }

  Ui m_oTabs[2];
  RowList m_oLists[2];
  Tab m_nTab = kReports;
  OwnChoice m_oChoice{this, [this] { return m_nTab; }, [this](int tab) { OpenTab(Tab(tab)); }};
};

class MineRankingWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Mine_Ranking.json");
    BindCloseButton();
    m_oList.Bind(m_oRoot["ScrollView_Ranking_List"], m_oRoot["Panel_Ranking_Item"], setRankInfo);
  }

  void UpdateWnd() override {
    const WebRank& rank = mine().m_oRank;
    m_oRoot["Label_My_Integral_Num"].Text(rank.m_oOwn.m_strValue);
    m_oRoot["Label_My_Rank_Num"].Text(RankText(rank.m_oOwn.m_nRank));
    m_oList.Show(rank.m_oVecRows.size());
  }

 private:
  static void setRankInfo(const Ui& row, size_t index) {
    if (index >= mine().m_oRank.m_oVecRows.size()) return;
    const MineData::RankItemData& entry = mine().m_oRank.m_oVecRows[index];
    const auto number = [](const std::string& text) { return std::strtoll(text.c_str(), nullptr, 10); };
    row["Label_Grade_Ranking"].Text(entry.m_nRank);
    row["Image_Head_Portrait_Icon"].Image(HeadPicture(Word(number(entry.m_strHead))));
    row["Label_Name_Text"].Text(entry.m_strRoleName);
    row["AtlasLabel_Zhan_Number"].Text(FormatNumberStrByNumber(number(entry.m_strCombat)));
    row["Label_Sever_Text"].Text(MineData::getServerNameByServerId(Dword(number(entry.m_strServerId))));
    row["Label_Total_Integral_Num"].Text(entry.m_strValue);
    const auto* const range = MineRankRewardOf(uint32_t(entry.m_nRank));
    for (size_t i = 0; i < 2; ++i) {
      const Ui slot = row[Format("Panel_Reward_Item%d", i)].Show(range && i < range->Reward.size());
      if (slot.IsShown())
        ShowItem(slot["Panel_Reward_Item_Container"], range->Reward[i].ItemID, range->Reward[i].Count,
                 ItemObject::Equip);
    }
  }

  LongList m_oList;
};

}  // namespace

engine::RefPtr<UIBaseWnd> makeMinePlunderReportWnd() { return engine::make<MinePlunderReportWnd>(); }
engine::RefPtr<UIBaseWnd> makeMineRankingWnd() { return engine::make<MineRankingWnd>(); }
