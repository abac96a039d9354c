// The secret gold: draws for diamonds, which bring points for a ranking.
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "engine/layout.h"
#include "features/common/button_glow.h"
#include "features/common/countdown.h"
#include "features/common/rank_rows.h"
#include "features/common/reward_offer.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "features/lottery/treasury.h"
#include "net/packets/activity_kinds.h"
#include "ui/item_got_view.h"

using namespace normal_scene_ui;

namespace {
constexpr Dword kMedals = 3, kUnranked = UINT32_MAX;
constexpr Byte kWholeEvent = 1;

// What a player needs to be ranked; the description has a format for each condition.
std::string rankOpenTips(const tagGMDT_ACT& act) {
  auto formats = DescriptionParts(act);
  formats.resize(3);
  const tagGMDT_ACT_RANK_LIMIT& limit = act.m_oOp.m_oRankLimit;
  const int values[] = {limit.m_nMinScore, limit.m_nCondition2, limit.m_nCondition3};
  std::string tips;
  for (size_t i = 0; i < formats.size(); ++i) {
    if (values[i] > 0) tips += Format(formats[i], values[i]);
  }
  return tips;
}

void fillMember(const Ui& row, const tagGMDT_AMS_RANK_MEMBER& member, size_t place) {
  const bool medal = place < kMedals, own = member.m_strRoleName == player().m_strRoleName;
  row["Image_9"]
      .Image(Format("normalscene/soul/%d.png", member.m_nHead))
      .Tap([name = std::string(member.m_strRoleName)] { ShowPlayerCard(name); });
  row["Label_Name"].Text(member.m_strRoleName);
  row["Label_Name_1"].Text(member.m_nCombat);
  row["Image_RankNumber_bg"].Show(!medal);
  row["Panel_Rank_Number"]["AtlasLabel_Diamond_Number"].Show(!medal).Text(member.m_nRank);
  if (row["Image_RankNumber"].Show(medal).IsShown())
    row["Image_RankNumber"].Image(MedalPicture(uint32_t(place + 1)));
  row["AtlasLabel_Number"].Text(member.m_nScore);
  ShowTitle(row["Image_ChengHao"], member.m_nTitle);
  row["Image_Bg"].Show(!own);
  row["Image_Bg_my"].Show(own);
}

void fillTier(const Ui& row, const tagGMDT_ACT_RANK_CFG& tier) {
  const Word first = tier.m_nFirstRank, last = tier.m_nLastRank;
  const bool medal = first == last && first <= kMedals;
  row["Label_Name"].Show(!medal).Text(first == last ? std::to_string(first) : GetStr(4000004, first, last));
  if (row["Image_RankNumber"].Show(medal).IsShown()) row["Image_RankNumber"].Image(MedalPicture(first));
  ShowCentredItems(row, ToItemCounts(tier.m_oVecItems));
}

void AskForRank(Dword activity) { SendAndWait(tagGMPKG_AMS_RANK_REQ{activity, kWholeEvent}); }

class SecretGoldRank : public LayoutPage {
 public:
  bool init() override {
    if (!LoadJsonFile("Normal_SecretGold_Ranking.json")) return false;
    m_oTabs.Bind(this, m_oRoot, "CheckBox_Rank%d", 2, [this](int tab) { ShowTab(tab); });
    return true;
  }

  // Opened by the player, it gets its data at once.
  void Enter() override {
    LayoutPage::Enter();
    const auto* const wnd = FindWnd<TreasuryWnd>(kDialogSecretGold);
    if (wnd && home().IsReopening()) AskForRank(wnd->GetActivity().m_nActivity);
  }

  void UpdateRankInfo(const tagGMPKG_AMS_RANK_ACK& answer, const tagGMDT_ACT& act) {
    const tagGMDT_AMS_RANK_MEMBER& own = answer.m_oSelf;
    const Ui bottom = m_oRoot["Panel_Bottom"];
    bottom["Label_Score4"].Text(own.m_nScore ? std::to_string(own.m_nScore) : GetStr(1000567));
    bottom["Label_Score2"].Text(own.m_nRank != kUnranked ? std::to_string(own.m_nRank) : GetStr(1000567));
    m_oRoot["Label_Rank_Tips"].Text(rankOpenTips(act));
    m_oVecMember = answer.m_oVecMembers;
    m_oVecTier = act.m_oOp.m_oVecRankCfg;
    ShowTab(m_oTabs.Current());
  }

 private:
  void ShowRows(const char* file, size_t count, const FillRow& fill) {
    const auto row = engine::loadLayout(file);
    m_oList.Bind(m_oRoot["ScrollView_Ranking"], row.get());
    m_oList.Show(count, fill);
  }
  void ShowTab(int tab) {
    if (tab == 0) {
      ShowRows("Normal_SecretGold_Rank.json", m_oVecMember.size(),
               [this](const Ui& row, size_t i) { fillMember(row, m_oVecMember[i], i); });
    } else {
      ShowRows("Normal_SecretGold_RankView.json", m_oVecTier.size(),
               [this](const Ui& row, size_t i) { fillTier(row, m_oVecTier[i]); });
    }
  }

  std::vector<tagGMDT_AMS_RANK_MEMBER> m_oVecMember;
  std::vector<tagGMDT_ACT_RANK_CFG> m_oVecTier;
  Tabs m_oTabs;
  RowList m_oList;
};

class SecretGoldMain : public TreasuryPage {
 public:
  bool init() override {
    if (!LoadJsonFile("Normal_SecretGold_Main.json")) return false;
    FindWidgets({{"Panel_Top", m_oTop},
                 {"Panel_Bottom", m_oBottom},
                 {"Label_Score2", m_oCountdown, Ui::In{m_oBottom}},
                 {"Button_Tips_Confirm%d", m_oButtons, &SecretGoldMain::Draw, Ui::In{m_oBottom}}});
    m_oTop["Button_Ranking"].Tap([this] { AskForRank(m_nActivity); });
    m_oGlow = ButtonGlow(m_oButtons[1], {1.4f, 2}, {1.4f, 1.4f});
    Listen(this, "RECEIVE_TREASURE", &SecretGoldMain::RecvTreasureData);
    Listen(this, "RECEIVE_RANK", &SecretGoldMain::RecvRankData);
    return true;
  }

  void update(float) override {
    const int64_t left = SecondsUntil(m_nDeadline);
    m_oCountdown.Text(left > 0 ? GetStr(2003585) + ":" + EventTimeText(left) : GetStr(4000260));
    for (const Ui& button : m_oButtons) button.Gray(left <= 0).Touchable(left > 0);
    m_oGlow.Show(left > 0);
  }

  void UpdateActInfo(const tagGMPKG_AMS_DATA_ACK& data) override {
    TreasuryPage::UpdateActInfo(data);
    const ActivityState state{data.m_oAct, {}};
    for (const size_t mode : {0, 1}) {
      const auto cost = state.Cost(mode);
      m_oBottom[Format("Panel_Cost_Money%d", mode + 1)]["AtlasLabel_Diamond_Number"].Text(
          cost.empty() ? 0 : cost[0].m_nCount);
    }
    ShowCounts(data.m_nValue1, data.m_nValue4);
  }

 private:
  void ShowCounts(Int points, int64_t drawn) {
    m_oTop["Label_Score2"].Text(points);
    ShowDrawLimit(m_oRoot["Label_Tips"], m_oRoot["Label_Tips_2"], drawn);
  }

  void Draw(int mode) { SendAndWait(tagGMPKG_AMS_TREASURY_REQ{m_nActivity, Byte(mode)}); }

  void RecvTreasureData(const tagGMPKG_AMS_TREASURY_ACK& answer) {
    int64_t drawn = 0;
    for (const tagGMDT_AMS_JOIN& join : answer.m_oVecJoin) drawn += join.m_nCount;
    ShowCounts(answer.m_nScore, drawn);
    ItemGotView::ShowWithItems(answer.m_oVecItem);
  }

  void RecvRankData(const tagGMPKG_AMS_RANK_ACK& answer) {
    WidgetManager& pages = *WidgetManager::GetInstance();
    const auto* const wnd = FindWnd<TreasuryWnd>(kDialogSecretGold);
    if (answer.m_nResult != 0 || answer.m_nActivity != m_nActivity || !wnd) return;
    if (pages.GetTopDialog() == wnd) pages.Push(kDialogSecretGold, WidgetManager::kSecretGoldRank);
    auto* const page = dynamic_cast<SecretGoldRank*>(pages.GetWidget(WidgetManager::kSecretGoldRank));
    if (page) page->UpdateRankInfo(answer, wnd->GetActivity());
  }

  Ui m_oTop, m_oBottom, m_oCountdown, m_oButtons[2];
  ButtonGlow m_oGlow;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeSecretGoldWnd() {
  return engine::make<TreasuryWnd>(EventKind::SecretGold, WidgetManager::kSecretGoldMain, 4000234u);
}
engine::RefPtr<BaseWidget> makeSecretGoldMain() { return engine::make<SecretGoldMain>(); }
engine::RefPtr<BaseWidget> makeSecretGoldRank() { return engine::make<SecretGoldRank>(); }
