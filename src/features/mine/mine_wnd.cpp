// The player's own mine, and the guild's calls for help.
#include <algorithm>
#include <cmath>

#include "features/common/asking_wnd.h"
#include "features/common/countdown.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/mine/wnds.h"
#include "net/packets/mine.h"
#include "tables/rival_tables.h"
#include "ui/item_got_view.h"
#include "ui/motions.h"
#include "ui/text_colors.h"

static std::string hoursText(uint32_t text, MineData::Hours hours) {
  return GetStr(text, hours.first / 100, hours.last / 100);
}
static std::string closedText() { return hoursText(4000434, MineData::GetOpenHours()); }

std::string MineName(Byte mine) {
  const auto* const row = g_oTblMine.Get(mine);
  return row ? row->Name : std::string();
}

std::string MineServerText(Dword server) {
  return GetStr(4000459, MineData::getServerNameByServerId(server));
}

bool CheckMineOpen() {
  const bool open = MineData::checkOpenTime();
  if (!open) Toast(closedText());
  return open;
}

void OfferMineFight(MineData::Fight fight) {
  mine().m_oFight = std::move(fight);
  OpenDialog(kDialogMinePlunderInfo);
}

namespace {

bool hasMine() { return mine().m_oMine.m_nMine != 0; }
int64_t secondsLeft() { return SecondsUntil(mine().m_oMine.m_nEndTime); }

void selectMine() {
  if (hasMine()) return Toast(4000383);
  OpenDialog(kDialogMineSelect);
}

void answerCall(const tagGMDT_MINE_HELP_MEMBER& call) {
  if (call.m_nRole == player().m_nRole) return Toast(4000451);
  if (call.m_oPlunderer.m_nRole == player().m_nRole) return Toast(4000450);
  OfferMineFight({.m_nPlunderType = MineData::HelpRetake,
                  .m_byTargetMineType = call.m_nMine,
                  .m_oTarget = call.m_oPlunderer,
                  .m_dwHelpID = call.m_nTime,
                  .m_dwHelpExtraID = call.m_nKey});
}

void showCall(const Ui& row, const tagGMDT_MINE_HELP_MEMBER& call) {
  row["Label_Name_Text"].Text("[%s]%s[%s]: ", kLabelText, call.m_strRoleName, kPlainText);
  row["Label_Target_Name_Text"].Text(call.m_oPlunderer.m_strRoleName);
  row["Label_Player_Combat"].Text(call.m_oPlunderer.m_nCombat);
  row["Label_Server_Text"].Text(MineServerText(call.m_oPlunderer.m_nServer));
  row["Label_Mine_Name_Text"].Text(MineName(call.m_nMine));
  row["Label_Tip_Text4"].Tap([call] { answerCall(call); });
}

class MineWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Mine_Root.json");
    BindExtraLayout();
    FindWidgets({{"Label_Mine_State_Text", m_oState},
                 {"Label_tips_Text3", Ui::Hidden},
                 {"Panel_Msg_Tips", Ui::Hidden},
                 {"Image_Bottom_Msg_Tips", Ui::Hidden}});
    m_oRoot["Image_Icon_Honor"].Image("dailyicon/50.png");
    m_oRewards.Bind(m_oRoot["ScrollView_Reward"], m_oRoot["Panel_Reward_item"]);
    m_oCalls.Bind(m_oRoot["ScrollView_Mine_Msg"], m_oRoot["Panel_Mine_Msg_List"]);
    BindButtons();
    Listen(this, "NC_MINE_SHOW_RANK", &MineWnd::onRankDataCallback);
  }

  void Enter(bool opened) override {
    m_bJustOpened = opened;
    if (!opened) UpdateWnd();
  }

  void UpdateWnd() override {
    updateMineInfo();
    Ask(this, tagGMPKG_MINE_DATA_REQ{}, [this](const tagGMPKG_MINE_DATA_ACK& answer) {
      if (answer.m_nResult != 0) return;
      updateMineInfo();
      updateMineState();
      updateRewardInfo();
      updateMsgScollView(answer.m_oVecGuildHelpList);
      if (home().GetTopDialog() == this) getReportData();  // the reports above ask for the same
    });
    mine().ShowFightItems();
  }

 private:
  static constexpr const char* kCountdown = "countdown";

  void BindButtons() {
    CloseOnTap(m_oRoot["Button_Fanhui"]);
    m_oRoot["Button_Mine_Tips"].Tap([] { OpenDialog(kDialogMineRule); });
    m_oRoot["Button_Mine_Shop"].Tap([] { OpenDialog(kDialogMineStore); });
    m_oRoot["Button_Ranking"].Tap([] { mine().RequestRank("NC_HTTP_MINE_RANK"); });
    m_oRoot["Label_Exploit_Text"].Tap(selectMine);
    m_oRoot["Button_Mine_Select"].Tap([] {
      if (CheckMineOpen()) selectMine();
    });
    m_oRoot["Button_Mine_List"].Tap([] {
      if (CheckMineOpen()) OpenDialog(kDialogMinePlunder);
    });
    m_oReportPoint = RedPointOf(m_oRoot["Button_Plunder"].Tap([] { OpenDialog(kDialogMinePlunderReport); }));
    m_oReportPoint.Hide();
  }

  void onRankDataCallback() {
    if (home().GetTopDialog() == this) OpenDialog(kDialogMineRanking);
  }

  void updateMineInfo() {
    const tagGMDT_MINE_BAG& bag = player().m_oMineBag;
    m_oRoot["Label_Integral_Number"].Text(bag.m_nPoint);
    m_oRoot["Label_Honor_Number"].Text(bag.m_nHonor);
    RedPointOf(m_oRoot["Button_Mine_List"]).Show(bag.m_nPlundered < MineData::getMinePlunderTimes());
  }

  void updateMineState() {
    const bool open = MineData::checkOpenTime(), mining = open && hasMine();
    for (const char* name : {"ProgressBar_Mine", "Label_Mid_ProgressBar_Value", "Image_Mid_ProgressBar_Bg",
                             "Panel_Reward_Title", "Panel_Reward"})
      m_oRoot[name].Show(mining);
    for (const char* name : {"Label_tips_Text", "Label_Exploit_Text"}) m_oRoot[name].Show(open && !mining);
    m_oRoot["Label_tips_Text1"].Hide();
    m_oRoot["Label_tips_Text3"].Show(open).Text(hoursText(4000452, MineData::GetDoubleHours()));
    m_oRoot["Panel_Msg_Tips"].Show(!open);
    m_oState.Show(!open || mining).Text(closedText());
    cancel(kCountdown);
    if (mining) updateProgressBar();
    if (mining && secondsLeft() > 0)
      every(
          1, [this](float) { onCountdownTime(); }, kCountdown);
    if (hasMine() && secondsLeft() == 0 && m_bJustOpened) showRewardWnd();
  }

  void onCountdownTime() {
    updateProgressBar();
    if (secondsLeft() > 0) return;
    cancel(kCountdown);
    showRewardWnd();
  }

  void showRewardWnd() {
    if (home().IsOpen(this)) OpenDialog(kDialogMineReward);
  }

  void updateProgressBar() {
    const int64_t left = secondsLeft();
    const auto* const row = g_oTblMine.Get(mine().m_oMine.m_nMine);
    const int seconds = row ? row->MiningTime : 0;
    const float percent = std::floor(PercentOf(seconds - left, seconds));
    m_oState.Text(left > 0 ? GetStr(4000382, left / 60, left % 60) : GetStr(4000380));
    m_oRoot["ProgressBar_Mine"].Percent(percent);
    m_oRoot["Label_Mid_ProgressBar_Value"].Text("%d%%", int(percent));
  }

  // The icon has the whole yield, the text what plunderers have left of it.
  void updateRewardInfo() {
    const ItemCounts whole = mine().getTotalReward(), left = mine().getReward();
    m_oRewards.Show(left.size(), [&](const Ui& row, size_t i) {
      row["Label_Item_Name"].Text(GetStr(4000381, left[i].m_nCount));
      row["Image_Item_Lucky"].Show(i == 0 && mine().hasLuckyItem());
      ShowItem(row["Panel_Reward_Item_Container"], whole[i].m_nItem, whole[i].m_nCount);
    });
    auto* const list = m_oRewards.View().As<engine::ScrollView>();
    engine::Node* const background = m_oRoot["Image_Mid_Reward_Bg"].Get();
    if (!list) return;
    const float rows = SizeOf(m_oRewards[0]).height * float(left.size());
    const float room = list->getContentSize().height;
    list->setBounce(rows > room);
    if (background)
      background->setContentSize({background->getContentSize().width, std::min(rows, room) + 60});
  }

  void updateMsgScollView(const std::vector<tagGMDT_MINE_HELP_MEMBER>& calls) {
    m_oRoot["Image_Bottom_Msg_Tips"].Show(calls.empty() && MineData::checkOpenTime());
    m_oCalls.View().Show(!calls.empty());
    m_oCalls.Show(calls.size(), [&](const Ui& row, size_t i) { showCall(row, calls[i]); });
  }

  void getReportData() {
    const auto showPoint = engine::guarded(this, [this] { m_oReportPoint.Show(mine().HasReportRedPoint()); });
    mine().RequestRecords(engine::guarded(this, [showPoint] { mine().RequestRetakeRewards(showPoint); }));
  }

  Ui m_oState, m_oReportPoint;
  RowList m_oRewards, m_oCalls;
  bool m_bJustOpened = false;
};

class MineRewardWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Mine_Reward.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    m_oRoot["Button_Tip_Confirm"].Tap(this, &MineRewardWnd::OnCollect);
  }

  void UpdateWnd() override {
    m_oRoot["Label_Tips1"].Text(GetStr(4000429, MineName(mine().m_oMine.m_nMine)));
    ShowMineStrip(m_oRoot, mine().getReward(), 260);
  }

 private:
  void OnCollect() {
    Ask(this, tagGMPKG_MINE_END_REQ{}, [](const tagGMPKG_MINE_END_ACK& answer) {
      if (answer.m_nResult != 0) return;
      ItemGotView::ShowWithItems(answer.m_oVecShowItem);
      home().CloseDialog(kDialogMineReward);
    });
  }
};

// All that it says stands in its layout.
class RuleWnd : public UIBaseWnd {
 public:
  explicit RuleWnd(const char* layout) : m_pLayout(layout) {}
  void InitWnd(void*) override {
    LoadJsonFile(m_pLayout);
    BindCloseButton();
  }

 private:
  const char* m_pLayout;
};

}  // namespace

void ShowMineStrip(const Ui& layout, const MineData::Items& items, float middle) {
  constexpr size_t kSlots = 4;
  constexpr float kGap = 130;
  const size_t count = std::min(items.size(), kSlots);
  for (size_t i = 0; i < kSlots; ++i) {
    const Ui slot = layout[Format("Panel_Reward_item%d", i)].Show(i < count);
    if (i >= count || !slot) continue;
    ShowItem(slot, items[i].m_nItem, items[i].m_nCount);
    slot.Get()->setPositionX(middle + kGap * (float(i) - float(count - 1) / 2));
  }
}

engine::RefPtr<UIBaseWnd> makeMineWnd() { return engine::make<MineWnd>(); }
engine::RefPtr<UIBaseWnd> makeMineRewardWnd() { return engine::make<MineRewardWnd>(); }
engine::RefPtr<UIBaseWnd> makeMineRuleWnd() { return engine::make<RuleWnd>("Normal_Mine_Rule_Tips.json"); }
engine::RefPtr<UIBaseWnd> makeMinePlunderRuleWnd() {
  return engine::make<RuleWnd>("Normal_Mine_Plunder_Rule_Tips.json");
}
