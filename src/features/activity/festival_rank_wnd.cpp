// The festival's rankings: of the player's own server, and from the web service those over all servers.
#include <cstdlib>
#include <string>
#include <string_view>

#include "engine/log.h"
#include "features/activity/festival_wnd.h"
#include "features/activity/rank_marks.h"
#include "features/activity/rank_service.h"
#include "features/common/rank_rows.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"

namespace {
enum Tab { kEvent, kEventRewards, kDay, kDayRewards };
using RankRewards = decltype(tagGMDT_ACT_OP_CFG::m_oVecRankCfg) tagGMDT_ACT_OP_CFG::*;

struct Ranking {
  const char* file = "Major_Festival_Rank.json";
  uint32_t title = 0;
  std::string_view lists[2] =
      {};  // of the web service, for the event and for the day; none: the game server ranks
  Tab firstTab = kEvent;
  RankRewards rewards[2] = {};  // of the event and of the day; without them there are no tabs
  const char* tip = "";
  uint32_t tipTexts[2] = {};
  int rewardSlots = 4;
  bool servers = false, titles = true;

  bool IsOfService() const { return !lists[0].empty() || !lists[1].empty(); }
};
constexpr Ranking kAllServers{
    .title = 4000252,
    .lists = {"alist", "tlist"},
    .rewards = {&tagGMDT_ACT_OP_CFG::m_oVecAllRankCfg, &tagGMDT_ACT_OP_CFG::m_oVecAllDayRankCfg},
    .tip = "Label_tips",
    .tipTexts = {4000275, 4000277},
    .rewardSlots = 5,
    .servers = true};
constexpr Ranking kChannel{.title = 4000254, .lists = {"clist"}, .tip = "Label_tips_2", .titles = false};
constexpr Ranking kOwnServer{
    .title = 4000253,
    .rewards = {&tagGMDT_ACT_OP_CFG::m_oVecRankCfg, &tagGMDT_ACT_OP_CFG::m_oVecDayRankCfg},
    .tip = "Label_tips_1",
    .tipTexts = {4000276, 4000278}};
constexpr Ranking kYesterday{
    .file = "Major_Festival_Yesterday_Rank.json", .lists = {"", "ytlist"}, .firstTab = kDay, .servers = true};

struct Entry {
  bool own = false;
  Word head = 0, title = 0;
  std::string server, name, combat;
  Int points = 0;
};

Word numberOf(const std::string& text) { return Word(std::strtol(text.c_str(), nullptr, 10)); }
FestivalActivity* festival() { return FindWnd<FestivalActivity>(kDialogFestivalActivity); }

void showPointIcon(const Ui& image) {
  if (festival()) image.Image(Format("dailyicon/%u.png", festival()->getItemIconID()));
}

class FestivalRankWnd : public AskingWnd {
 public:
  explicit FestivalRankWnd(const Ranking& ranking) : m_oRanking(ranking) {}

  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile(m_oRanking.file);
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    m_oList.Bind(m_oRoot["ScrollView_Rank_List"], m_oRoot["Panel_Rank_List1"], KXScrollView::FromRight,
                 [this](const Ui& row, size_t index) { fillRow(row, index); });
    if (&m_oRanking != &kYesterday) bindTabs();
    m_oTabs.Select(m_oRanking.firstTab);
    Listen(this, "NC_FESTIVAL_RANK_UPDATE", &FestivalRankWnd::OnRankHttpCallback);
  }

  void ReceiveData(void* ranks) override {
    const auto& answer = *static_cast<const tagGMPKG_AMS_RANK_ACK*>(ranks);
    if (answer.m_nActivity != 0 && answer.m_nActivity != ActivityOfKind(EventKind::Festival)) return;
    if (!Opens(answer)) return;
    const auto points =
        m_bAskedForDay ? &tagGMDT_AMS_RANK_MEMBER::m_nDayScore : &tagGMDT_AMS_RANK_MEMBER::m_nScore;
    standing(m_bAskedForDay) = {Int(answer.m_oSelf.m_nRank), answer.m_oSelf.*points};
    std::vector<Entry>& entries = m_oVecEntry[m_bAskedForDay];
    entries.clear();
    for (const tagGMDT_AMS_RANK_MEMBER& member : answer.m_oVecMembers) {
      entries.push_back({member.m_strRoleName == player().m_strRoleName, member.m_nHead, member.m_nTitle, "",
                         member.m_strRoleName, std::to_string(member.m_nCombat), member.*points});
    }
    redraw();
  }

 private:
  using Standing = FestivalActivity::Standing;

  Standing& standing(bool day) {
    return !m_oRanking.IsOfService() && festival() ? festival()->m_oOwn[day] : m_oOwn[day];
  }

  void bindTabs() {
    m_oRoot["Label_Title_Name"].Text(GetStr(m_oRanking.title));
    m_oTabs.Bind(this, m_oRoot, "CheckBox_Common_Tab%d", 4, [this](int tab) {
      PlayTabSound();
      const bool ranks = tab == kEvent || tab == kDay;
      if (ranks) AskForData();
      if (!ranks || m_oRanking.IsOfService()) redraw();  // the service may take long
    });
    for (int tab = 0; tab < 4; ++tab) m_oTabs[tab].Show(m_oRanking.rewards[0] != nullptr);
    const Ui tips = m_oRoot["Panel_Tips"];
    for (const char* name : {"Label_tips", "Label_tips_1", "Label_tips_2"}) tips[name].Hide();
    m_oTip = tips[m_oRanking.tip].Show();
    m_oYesterday =
        tips["Button_Yesteday_Rank"].Hide().Tap([] { OpenDialog(kDialogFestivalYesterdayAllRank); });
  }

  void AskForData() override {
    const Dword activity = ActivityOfKind(EventKind::Festival);
    if (activity == 0) return engine::log("ActId == ");
    m_bAskedForDay = m_oTabs.Current() >= kDay;
    if (m_oRanking.IsOfService()) {
      AMSWndData::GetInstance()->RequestRankList(std::string(m_oRanking.lists[m_bAskedForDay]),
                                                 std::to_string(activity));
    } else {
      SendAndWait(tagGMPKG_AMS_RANK_REQ{activity, Byte(m_bAskedForDay ? 2 : 1)});
    }
  }

  void OnRankHttpCallback(const std::string& list) {
    const bool day = list == m_oRanking.lists[1];
    if (list != m_oRanking.lists[day]) return;
    const ServiceRanking& data = AMSWndData::GetInstance()->m_mapRanking[list];
    const RankItemData& own = data.m_oOwn;
    m_oOwn[day] =
        own.m_nRank == -1 ? Standing() : Standing{own.m_nRank, day ? own.m_nDayScore : own.m_nScore};
    m_oVecEntry[day].clear();
    for (const RankItemData& item : data.m_oVecRank) {
      m_oVecEntry[day].push_back({item.m_strRoleId == std::to_string(player().m_nRole),
                                  numberOf(item.m_strHead), numberOf(item.m_strTitle), item.m_strServerName,
                                  item.m_strRoleName, item.m_strCombat, item.m_nScore});
    }
    if (day != (m_oTabs.Current() >= kDay)) return;
    ShowOnce();
    redraw();
  }

  void redraw() {
    const int tab = m_oTabs.Current();
    const bool day = tab >= kDay;
    m_bShowsDay = day;
    m_bRewards = tab == kEventRewards || tab == kDayRewards;
    if (m_bRewards && festival())
      m_oVecReward = festival()->getAMSAckData().m_oAct.m_oOp.*m_oRanking.rewards[day];
    m_oList.Show(m_bRewards ? m_oVecReward.size() : m_oVecEntry[day].size());
    const auto [rank, points] = standing(day);
    const bool unranked = m_oRanking.IsOfService() ? rank == 0 && !m_bRewards : rank == -1;
    m_oRoot["Label_My_Rank"].Show();
    m_oRoot["Label_My_Rank_Num"].Show().Text(unranked ? GetStr(4000272) : std::to_string(rank));
    m_oRoot["Label_item_Num"].Show().Text(points);
    showPointIcon(m_oRoot["Image_item_Mini_Icon"].Show());
    if (m_oRanking.tipTexts[day]) m_oTip.Text(GetStr(m_oRanking.tipTexts[day]));
    if (&m_oRanking != &kAllServers) return;
    m_oYesterday.Show(tab == kDay);
    if (m_oTip) m_oTip.Get()->setPositionX(tab == kDay ? 195 : 250);
  }

  void fillRow(const Ui& row, size_t index) {
    row["Panel_Rank"].Show(!m_bRewards);
    row["Panel_Reward"].Show(m_bRewards);
    if (m_bRewards) {
      setRewardInfo(row, m_oVecReward[index]);
    } else {
      setRankInfo(row, m_oVecEntry[m_bShowsDay][index], index);
    }
  }

  void setRankInfo(const Ui& row, const Entry& entry, size_t place) const {
    const bool servers = m_oRanking.servers;
    ShowRankGround(row, entry.own);
    ShowRankMark(row, int64_t(place + 1));
    ShowRankHead(row, entry.head);
    row["Panel_Name_Server"].Show(servers);
    row["Label_Sever_Text"].Show(servers).Text(entry.server);
    row["Label_Name_Text"].Show(servers).Text(entry.name);
    row["Panel_Name_No_Server"].Show(!servers);
    row["Label_Name_No_Serv_Text"].Show(!servers).Text(entry.name);
    row["Panel_Item_Num"].Show();
    row["Label_Item_Num"].Text(entry.points);
    showPointIcon(row["Image_Item_Num_Icon"]);
    row["Panel_Level_List"].Show();
    row["Label_Level_List_Num"].Text(entry.combat);
    ShowTitle(row["Image_ChengHao"], m_oRanking.titles ? entry.title : 0);
  }

  void setRewardInfo(const Ui& row, const tagGMDT_ACT_RANK_CFG& reward) const {
    const Word first = reward.m_nFirstRank, last = reward.m_nLastRank;
    ShowRankGround(row, false);
    ShowItems(row, ToItemCounts(reward.m_oVecItems), m_oRanking.rewardSlots, "Panel_Icon_Shape_Item%d",
              ItemObject::Equip);
    const Ui badge = row["Image_RankNumber"];
    ShowRankBadge(badge, first == last ? first : 0);
    row["Label_Rank_Name"]
        .Show(!badge.IsShown())
        .Text(first == last ? std::to_string(first) : GetStr(4000004, first, last));
  }

  const Ranking& m_oRanking;
  Tabs m_oTabs;
  LongList m_oList;
  Ui m_oTip, m_oYesterday;
  std::vector<tagGMDT_ACT_RANK_CFG> m_oVecReward;
  std::vector<Entry> m_oVecEntry[2];  // in the event, and of the day
  Standing m_oOwn[2];
  bool m_bAskedForDay = false, m_bShowsDay = false, m_bRewards = false;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeFestivalAllRank() { return engine::make<FestivalRankWnd>(kAllServers); }
engine::RefPtr<UIBaseWnd> makeFestivalPTRank() { return engine::make<FestivalRankWnd>(kChannel); }
engine::RefPtr<UIBaseWnd> makeFestivalRank() { return engine::make<FestivalRankWnd>(kOwnServer); }
engine::RefPtr<UIBaseWnd> makeFestivalYesterdayAllRank() { return engine::make<FestivalRankWnd>(kYesterday); }
