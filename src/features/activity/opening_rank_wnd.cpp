// The rankings of a server's first seven days, and their rewards.
#include <algorithm>

#include "features/activity/rank_marks.h"
#include "features/common/asking_wnd.h"
#include "features/common/countdown.h"
#include "features/common/rank_rows.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "model/login_data.h"
#include "net/packets/rank.h"
#include "tables/campaign_tables.h"
#include "tables/rival_tables.h"

namespace {
// By tab.
struct Measure {
  Byte kind;
  const char *panel, *label, *ownPanel, *ownLabel;
  uint32_t caption;
};
constexpr Measure kMeasures[] = {
    {kStrengthRank, "Panel_Battle_List", "Label_Battle_Num", "Panel_Battle_Bottom", "Label_Battle_Num_1",
     2002556},
    {kLevelRank, "Panel_Level_List", "Label_Level_Num", "Panel_Level_Bottom", "Label_Level_Num_1", 4000189},
    {kRechargeRank, "Panel_Chongzhi_List", "Label_Chongzhi_Num", "Panel_Chongzhi_Bottom",
     "Label_Chongzhi_Num", 4000190}};
enum OpeningTab { kCombat, kLevel, kRecharge, kTabs };

int tabOf(Byte kind) { return int(std::ranges::find(kMeasures, kind, &Measure::kind) - kMeasures); }

Int valueOf(const tagGMDT_RANK_MEMBER& member, int tab) {
  return tab == kCombat ? member.m_nCombat : tab == kLevel ? member.m_nLevel : member.m_nRecharged;
}

void showPlayer(const Ui& row, const tagGMDT_RANK_MEMBER& member, int tab) {
  ShowRankHead(row, member.m_nHead);
  ShowRankGround(row, member.m_strRoleName == player().m_strRoleName);
  TapOpensCard(row["Image_Head_Portrait_Icon"], member.m_strRoleName);
  row["Label_Name_Text"].Text(member.m_strRoleName);
  row[kMeasures[tab].panel].Show().Touchable(false)[kMeasures[tab].label].Text(valueOf(member, tab));
}

class OpeningRankWnd : public AskingWnd {
 public:
  void ReceiveData(void* ranks) override {
    const tagGMDT_RANK_OK& ranking = static_cast<const tagGMPKG_RANK_ACK*>(ranks)->m_oOk;
    const int tab = tabOf(ranking.m_nKind);
    if (tab == kTabs) return;
    m_oRankings[tab] = ranking;
    if (tab == m_oTabs.Current()) showTab(tab);
  }

 protected:
  void initLayout(const char* file, KXScrollView::AnimationType animation) {
    LoadJsonFile(file);
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    m_oTabs.Bind(this, m_oRoot, "CheckBox_Common_Tab%d", kTabs, [this](int tab) { onTab(tab); });
    const Ui view = m_oRoot["ScrollView_Rank_List"];
    m_oList.Bind(view, view["Panel_Rank_List1"], animation, [this](const Ui& row, size_t index) {
      for (const Measure& measure : kMeasures) row[measure.panel].Hide();
      setInfo(row, index);
    });
  }

  void AskForData() override {
    Ask(this, tagGMPKG_RANK_REQ{kMeasures[m_oTabs.Current()].kind}, [this](const tagGMPKG_RANK_ACK& answer) {
      if (IsWaiting()) Opens(answer);
    });
  }

  void showTab(int tab) {
    m_nShown = tab;
    m_oRoot["Label_My_Rank_Num"].Text(Dword(shown().m_oOwn.m_nRank + 1));
    redraw();
  }

  const tagGMDT_RANK_OK& shown() const { return m_oRankings[m_nShown]; }
  virtual void onTab(int tab) = 0;
  virtual void redraw() = 0;
  virtual void setInfo(const Ui& row, size_t index) = 0;

  Tabs m_oTabs;
  LongList m_oList;
  tagGMDT_RANK_OK m_oRankings[kTabs];  // of kind 0 until they have come
  int m_nShown = kCombat;
};

class ActivitiesRankWnd : public OpeningRankWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    initLayout("Normal_Kaifu_Rank.json", KXScrollView::FromRight);
    m_oTabs.Select(tabOf(home().getRankType()) % kTabs);
  }

 private:
  void onTab(int tab) override {
    PlayTabSound();
    home().setRankType(kMeasures[tab].kind);
    if (m_oRankings[tab].m_nKind == 0) {
      AskForData();
    } else {
      showTab(tab);
    }
  }

  void redraw() override {
    for (const Measure& measure : kMeasures) m_oRoot[measure.ownPanel].Hide();
    const Measure& measure = kMeasures[m_nShown];
    m_oRoot[measure.ownPanel].Show()[measure.ownLabel].Text(valueOf(shown().m_oOwn, m_nShown));
    m_oList.Show(shown().m_oVecMembers.size());
  }

  void setInfo(const Ui& row, size_t index) override {
    if (index >= shown().m_oVecMembers.size()) return;
    const tagGMDT_RANK_MEMBER& member = shown().m_oVecMembers[index];
    showPlayer(row, member, m_nShown);
    ShowRankMark(row, int64_t{member.m_nRank} + 1);
    TapOpensCard(row["Label_Name_Text"], member.m_strRoleName);
    const auto* const tier = g_oTblEndlessRank.Get(member.m_nEndlessRank);
    row["Image_Icon_Rank"].Image(tier ? Format("rankicon/%d.png", tier->Icon) : "");
  }
};

class ActivitiesRankAwardWnd : public OpeningRankWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    initLayout("Normal_Kaifu_RankAward.json", KXScrollView::FromLeft);
    m_oTime = m_oRoot["Label_Rank_Shuoming"];
    m_oRoot["Button_Tips_Rank"].Tap([] {
      home().setRankType(kMeasures[kCombat].kind);
      OpenDialog(kDialogActivitiesRank);
    });
    setUpdating(true);
  }

  void update(float) override {
    constexpr int64_t kWeek = 7 * 86400;
    const TimeSpan left(SecondsUntil(LoginData::GetInstance()->getFirstOpenTime() + kWeek));
    m_oTime.Text(GetStr(4000191, left.days, left.hours, left.minutes, left.seconds));
  }

 private:
  auto rewards() const { return g_oTblRankReward.Get(kMeasures[m_nShown].kind); }
  void onTab(int) override { AskForData(); }

  void redraw() override {
    m_oRoot["Label_My_Rank_1"].Text(GetStr(kMeasures[m_nShown].caption));
    m_oRoot["Label_Rank_Num_1"].Text(valueOf(shown().m_oOwn, m_nShown));
    m_oList.Show(rewards().size());
  }

  // The first three rows name who holds the rank; who has recharged most stays private.
  void setInfo(const Ui& row, size_t index) override {
    if (index >= rewards().size()) return;
    const CTblRankReward::CItem& reward = rewards()[index];
    const bool named = m_nShown != kRecharge && index < std::min<size_t>(3, shown().m_oVecMembers.size());
    for (const char* name : {"Panel_Icon_Shape_Head", "Image_Head_Portrait_Icon", "Label_Name_Text"})
      row[name].Show(named);
    row["Label_Rank_Text"].Show(!named).Text(
        GetStr(reward.MinRank == reward.MaxRank ? 4000193 : 4000192, reward.MinRank, reward.MaxRank));
    if (named) {
      ShowRankMark(row, int64_t(index + 1));
      showPlayer(row, shown().m_oVecMembers[index], m_nShown);
    } else {
      row["Image_Ranking_Logo"].Hide();
      ShowRankGround(row, false);
    }
    ShowItems(row, ToItemCounts(reward.Reward), 4, "Panel_Icon_item_%d");
  }

  Ui m_oTime;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeActivitiesRankWnd() { return engine::make<ActivitiesRankWnd>(); }
engine::RefPtr<UIBaseWnd> makeActivitiesRankAwardWnd() { return engine::make<ActivitiesRankAwardWnd>(); }
