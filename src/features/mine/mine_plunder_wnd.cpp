// The mines of others, and the last look at an opponent.
#include <algorithm>

#include "features/common/asking_wnd.h"
#include "features/common/rank_rows.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/mine/wnds.h"
#include "net/packets/mine.h"
#include "tables/item_tables.h"
#include "tables/rival_tables.h"
#include "ui/quality.h"

namespace {

using Candidate = tagGMDT_MINE_LIST_MEMBER;

void showOpponent(const Ui& panel, const tagGMDT_MINE_MEMBER& opponent) {
  panel["Image_Icon_Avator_Item"].Image(HeadPicture(opponent.m_nHead));
  panel["Label_Player_Name"].Text(opponent.m_strRoleName);
  panel["Label_Player_Combat"].Text(opponent.m_nCombat);
  panel["Label_Server_Name"].Text(MineServerText(MineData::GetServerOf(opponent)));
}

void plunder(const Candidate& candidate) {
  if (player().m_oMineBag.m_nEnergy < MineData::GetEnergyCostOf(candidate.m_oOwner)) return Toast(4000458);
  OfferMineFight({MineData::Plunder, candidate.m_nMine, candidate.m_oOwner, candidate.m_oVecReward,
                  candidate.m_oVecLuckReward});
}

void showCandidate(const Ui& row, const Candidate& candidate) {
  constexpr const char* kGold = "255,222,38";
  const std::string& guild = candidate.m_oOwner.m_strGuildName;
  const int cost = MineData::GetEnergyCostOf(candidate.m_oOwner);
  const auto& luck = candidate.m_oVecLuckReward;
  showOpponent(row, candidate.m_oOwner);
  row["Image_Mine_List_Item_Bg"].Image(
      Format("normalscene/mine/mine_plunder_list_bg%d.png", candidate.m_nMine));
  row["Label_Player_Guide"].Text(GetStr(4000422, guild.empty() ? GetStr(4000421) : guild));
  row["Label_Energy_Cost_Number"].Show(cost != 0).Text(GetStr(4000423, cost));
  row["Image_Lucky_Cirt"].Show(!luck.empty());
  if (const auto* const item = luck.empty() ? nullptr : g_oTblItem.Get(luck[0].m_nItem))
    row["Label_Lucky_Tips_Text"].Text(
        GetStr(4000453, kGold, GetHtmlColorByQuality(item->Quality), item->Name, kGold));
  row["Button_Tips_Confirm"].Tap([candidate] { plunder(candidate); });
}

class MinePlunderWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Mine_Plunder_Root.json");
    BindExtraLayout();
    CloseOnTap(m_oRoot["Button_Fanhui"]);
    m_oRoot["Button_Tips"].Tap([] { OpenDialog(kDialogMinePlunderRule); });
    FindWidgets(
        {{"Button_Tips_Pre", &MinePlunderWnd::OnPrevious}, {"Button_Tips_Next", &MinePlunderWnd::OnNext}});
    m_oRows.Bind(m_oRoot["ScrollView_Mine_List"], m_oRoot["Panel_Mine_List_Item"]);
  }

  void Enter(bool opened) override {
    if (!opened) return UpdateWnd();
    Ask(this, tagGMPKG_MINE_LIST_REQ{}, [this](const tagGMPKG_MINE_LIST_ACK& answer) {
      if (answer.m_nResult != 0) return;
      m_oVecMineList = answer.m_oVecList;
      ShowPage(0);
    });
  }

  void UpdateWnd() override {
    const tagGMDT_MINE_BAG& bag = player().m_oMineBag;
    m_oRoot["Label_Server_Name_Text"].Text(MineData::getServerNameByServerId(MineData::GetOwnServer()));
    m_oRoot["Label_Count_Number"].Text(MineData::getMinePlunderTimes() - bag.m_nPlundered);
    m_oRoot["Label_Energy_Number"].Text("%d/%d", bag.m_nEnergy, MineData::getMinePlunderMaxEnergy());
    mine().ShowFightItems();
  }

 private:
  static constexpr size_t kOnPage = 5;

  size_t GetPageCount() const { return (m_oVecMineList.size() + kOnPage - 1) / kOnPage; }

  void OnPrevious() {
    if (m_nPage > 0) ShowPage(m_nPage - 1);
  }
  void OnNext() {
    if (m_nPage + 1 < GetPageCount()) ShowPage(m_nPage + 1);
  }

  void ShowPage(size_t page) {
    const size_t first = page * kOnPage;
    m_nPage = page;
    m_oRoot["Label_page"].Text("%d/%d", page + 1, GetPageCount());
    m_oRows.Clear();
    m_oRows.Show(std::min(kOnPage, m_oVecMineList.size() - first),
                 [&](const Ui& row, size_t i) { showCandidate(row, m_oVecMineList[first + i]); });
    m_oRows.SlideIn(0.15f, 0.5f);
  }

  RowList m_oRows;
  std::vector<Candidate> m_oVecMineList;
  size_t m_nPage = 0;
};

class MinePlunderInfoWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Mine_Plunder_Info.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    m_oRoot["Button_Tip_Confirm"].Tap(Fight);
  }

  void UpdateWnd() override {
    const MineData::Fight& fight = mine().m_oFight;
    showOpponent(m_oRoot, fight.m_oTarget);
    ShowTitle(m_oRoot["Image_Player_Title"], fight.m_oTarget.m_nTitle);
    m_oRoot["Label_Mine_Info_Text"].Text(GetStr(4000424, MineName(fight.m_byTargetMineType)));
    m_oRoot["Label_Integral_Number_Text"].Text(MineData::getCombatIntegral(fight.m_nPlunderType));
    m_oRoot["Label_tips_Text2"].Show(fight.m_nPlunderType == MineData::HelpRetake);
    ShowMineStrip(m_oRoot, GetStakes(fight), 250);
    const bool lucky = fight.m_oTarget.m_nRobotFlag != 1 && !fight.m_oVecTargetLuckReward.empty();
    for (int slot = 0; slot < 4; ++slot) {
      const Ui mark = m_oRoot[Format("Image_Item_Lucky%d", slot)].Show(slot == 0 && lucky);
      if (mark) mark.Get()->setLocalZ(1);
    }
  }

 private:
  // Without their counts.
  static ItemCounts GetStakes(const MineData::Fight& fight) {
    ItemCounts items = fight.m_oVecTargetLuckReward;
    items.insert(items.end(), fight.m_oVecTargetReward.begin(), fight.m_oVecTargetReward.end());
    if (fight.m_oTarget.m_nRobotFlag == 1 && fight.m_nPlunderType != MineData::HelpRetake) {
      const auto* const kind = g_oTblMine.Get(fight.m_byTargetMineType);
      items = kind ? ToItemCounts(kind->OutputResource) : ItemCounts();
    }
    items.push_back({MineData::kHonorItem});
    for (tagGMDT_ITEM_COUNT& item : items) item.m_nCount = 0;
    return items;
  }

  // After a retake the player comes back to the mine, not to its reports.
  static void Fight() {
    for (const Dialog_Type closed : {kDialogMinePlunderInfo, kDialogMinePlunderReport}) {
      const UIBaseWnd* const top = home().GetTopDialog();
      if (top && top->getDialogType() == closed) home().PopTopDialogWithNoAnimation();
    }
    mine().StartFight();
  }
};

}  // namespace

engine::RefPtr<UIBaseWnd> makeMinePlunderWnd() { return engine::make<MinePlunderWnd>(); }
engine::RefPtr<UIBaseWnd> makeMinePlunderInfoWnd() { return engine::make<MinePlunderInfoWnd>(); }
