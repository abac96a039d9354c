// Signing in day by day, in cycles of a week with three chests.
#include <algorithm>

#include "engine/layout.h"
#include "features/common/asking_wnd.h"
#include "features/common/prices.h"
#include "features/common/progress_chests.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/welfare/limit_reward.h"
#include "net/packets/daily.h"
#include "tables/picks.h"
#include "tables/welfare_tables.h"
#include "ui/item_got_view.h"

using namespace engine;

namespace {
constexpr size_t kWeek = 7, kSignInChests = 3;
enum StateBit : Byte { kSigned = 1, kChestClaimed = 2 };
using Plan = std::vector<const CTblSignin::CItem*>;

struct Chest {
  Byte day = 0;
  int64_t diamonds = 0;
};

Plan planOf(Word number) {
  Plan plan;
  for (const CTblSignin::CItem& row : g_oTblSignin.Rows()) {
    if (row.Plan == number) plan.push_back(&row);
  }
  return plan;
}

std::vector<Chest> getHeapDays(const Plan& plan) {
  if (plan.empty()) return {{3, 10}, {5, 20}, {7, 30}};
  std::vector<Chest> chests;
  for (const CTblSignin::CItem* row : plan) {
    if (row->HeapReward.empty()) continue;
    chests.push_back({row->Day});
    for (const tagSTblItemCount& item : row->HeapReward)
      chests.back().diamonds += item.ItemID == kItemDiamond ? item.Count : 0;
  }
  chests.resize(kSignInChests);
  return chests;
}

// The row's first slot is the pattern, and its second one tells the spacing.
void showRewards(const Ui& row, const CTblSignin::CItem& day) {
  row["AtlasLabel_Gold_Number"].Text(day.GoldCost);
  const auto *const pattern = row["Panel_Icon_Shape_Item1"].Hide().As<Widget>(),
                    *const second = row["Panel_Icon_Shape_Item2"].Hide().As<Widget>();
  if (!pattern || !second) return;
  Vec2 place = pattern->getPosition();
  for (const tagSTblItemCount& reward : day.Reward) {
    const RefPtr<Widget> copy = pattern->clone();
    row.Get()->add(copy, 1, "Panel_Reward");
    copy->setPosition(place);
    place.x += second->getPosition().x - pattern->getPosition().x;
    const Ui slot = Ui(copy.get()).Show();
    ShowItem(slot, reward.ItemID, reward.Count);
    const bool vip = tables::firstOf(day.VIPReward, &tagSTblItemCount::ItemID, reward.ItemID) != nullptr;
    for (const Ui& badge :
         {slot["Image_Recharge_Vip"], slot["Label_Vip_Text"].Text(GetStr(1000468, day.VIPLevel))}) {
      if (badge.Show(vip)) badge.Get()->setLocalZ(1);
    }
  }
}

class SignInWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Major_Sign.json");
    FindWidgets({{"Image_Sign_Chests%d", m_oChests, &SignInWnd::handleHeapBoxTouched},
                 {"Label_Day_Text%d", m_oChestLabels},
                 {"ProgressBar_Sign_ProgressBar", m_oBar},
                 {"Label_Day_Text", m_oSummary}});
    m_oBar.Percent(0);
    m_oSummary.Text(GetStr(1000482));
    m_oRoot["Button_Tips_Close"].Tap([] {
      home().PopTopDialog();
      OfferLimitRewardOnceADay();
    });
    m_oDays.Bind(m_oRoot["ScrollView_Sign_List"], loadLayout("Common_Icon_Shape_Sign_List.json").get());
  }

  void ReceiveData(void* cycle) override {
    const auto& answer = *static_cast<const tagGMPKG_SIGNIN_DATA_ACK*>(cycle);
    if (!Opens(answer)) return;
    m_oVecState = answer.m_oVecSigninState;
    m_nToday = size_t(answer.m_nToday);
    const Plan plan = planOf(answer.m_nPlan);
    m_oVecChest = getHeapDays(plan);
    updateHeapSignState();
    m_oDays.Clear();
    m_oDays.Show(std::max(kWeek, plan.size()), [&](const Ui& row, size_t day) {
      if (day < plan.size()) showRewards(row, *plan[day]);
      if (day < m_oVecState.size()) updateSignInStatue(row, day);
    });
    scrollToFocus();
  }

  void OnUpdateDayPassNTF() override { AskForData(); }

 private:
  void AskForData() override { SendAndWait(tagGMPKG_SIGNIN_DATA_REQ()); }

  // Once a cycle is over, the first day of the next one waits. Days count from 0.
  bool inCycle() const { return m_nToday < m_oVecState.size(); }
  size_t today() const { return inCycle() ? m_nToday : 0; }
  bool has(size_t day, StateBit bit) const {
    return inCycle() && day < m_oVecState.size() && (m_oVecState[day] & bit);
  }
  bool canSign(size_t day) const { return day <= today() && !has(day, kSigned); }

  void updateHeapSignState() {
    int count = 0;
    for (size_t day = 0; day < kWeek; ++day) count += has(day, kSigned);
    SlideBarTo(m_oBar, float(count) * 100 / kWeek);
    m_oSummary.Text(inCycle() ? GetStr(1000467, count) : GetStr(1000466));
    for (size_t i = 0; i < kSignInChests; ++i) {
      const auto [day, diamonds] = m_oVecChest[i];
      const bool reached = day > 0 && count >= day;
      const ChestState state = ChestStateOf(reached, reached && has(day - size_t{1}, kChestClaimed));
      ShowProgressChest(m_oChests[i], i, state);
      ShowChestGlow(m_oChests[i], state == ChestState::Filled);
      m_oChestLabels[i].Text(state == ChestState::Emptied ? GetStr(2000020) : GetStr(1000465, day, diamonds));
    }
  }

  void updateSignInStatue(const Ui& row, size_t day) {
    const bool isToday = day == today();
    row["Image_Sign_Date"].Image(
        Format("normalscene/sign/sign_text_%d%s.png", day + 1, isToday ? "_uncheck" : ""));
    row["Panel_Sign_Button1"].Show(!canSign(day))["Image_Sign_List_Bg"].Image(
        Format("normalscene/sign/major_sign_text_%s.png", day <= today() ? "yilingqu" : "weidacheng"));
    row["Panel_Sign_Button2"].Show(canSign(day) && !isToday);
    row["Panel_Sign_Button3"].Show(canSign(day) && isToday);
    row[isToday ? "Panel_Sign_Button3" : "Panel_Sign_Button2"]["Button_Sign_List_Bg"].Gray(false).Tap(
        [this, day] { sign(Byte(day + 1)); });
  }

  // On the first day that can be signed, else on today.
  void scrollToFocus() {
    size_t focus = 0;
    while (focus < today() && !canSign(focus)) ++focus;
    auto* const view = m_oDays.View().As<ScrollView>();
    if (!view || !m_oDays[0]) return;
    const float top = view->getContentSize().height - view->getInnerSize().height;
    const float place = (float(focus) - 5) * m_oDays[0].Get()->getContentSize().height;
    view->getInner()->setPositionY(focus < 2 ? top : std::min(std::max(place, top), 0.f));
  }

  void sign(Byte day) {
    Ask(this, tagGMPKG_SIGNIN_REQ{day}, [this](const tagGMPKG_SIGNIN_ACK& answer) {
      if (!Accepted(answer)) return;
      ItemGotView::ShowWithItems(answer.m_oVecItem);
      AskForData();
    });
  }

  void handleHeapBoxTouched(int chest) {
    const Byte day = m_oVecChest[size_t(chest)].day;
    if (day < 1 || day > kWeek) return;
    Ask(this, tagGMPKG_SIGNIN_HEAP_REQ{day}, [this](const tagGMPKG_SIGNIN_HEAP_ACK& answer) {
      if (answer.m_nResult != 0) return;
      ItemGotView::ShowWithItems(answer.m_oVecItem);
      AskForData();
    });
  }

  Ui m_oChests[kSignInChests], m_oChestLabels[kSignInChests], m_oBar, m_oSummary;
  RowList m_oDays;
  std::vector<Byte> m_oVecState;
  std::vector<Chest> m_oVecChest{kSignInChests};
  size_t m_nToday = 0;
};
}  // namespace

RefPtr<UIBaseWnd> makeSignInWnd() { return make<SignInWnd>(); }
