// What a chest of the task window holds, with a button that claims it.
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "model/daily_data.h"
#include "tables/item_tables.h"
#include "tables/welfare_tables.h"
#include "ui/item_got_view.h"
#include "ui/quality.h"

namespace {

bool closeIfOnTop(Dialog_Type type) {
  const UIBaseWnd* const top = home().GetTopDialog();
  return top && top->getDialogType() == type && home().PopTopDialog();
}

class TaskChestWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Everyday_Tips.json");
    FindWidgets(
        {{"Button_Tips_Close", &TaskChestWnd::Close}, {"Button_Tips_Apply", &TaskChestWnd::OnDrawClick}});
  }

 protected:
  virtual void OnDrawClick() = 0;

  // The task window needn't ask for its data again.
  void Close() { daily().setQuitFromDailyReward(closeIfOnTop(getDialogType())); }

  void Show(const ItemCounts& rewards, bool reached, bool drawn) {
    ShowItems(m_oRoot, rewards, 3);
    for (size_t i = 0; i < 3; ++i) {
      const auto* const item = i < rewards.size() ? g_oTblItem.Get(rewards[i].m_nItem) : nullptr;
      m_oRoot[Format("Label_Icon_Name%d", i + 1)]
          .Show(i < rewards.size())
          .Text(item ? Format("[%s]%s", GetHtmlColorByColor(item->Color), item->Name) : GetStr(1000282));
    }
    m_oRoot["Button_Tips_Apply"].Gray(!reached);
    m_oRoot["Panel_Everyday_Tips_Bottom"].Show(!drawn);
    m_oRoot["Image_Text_Yilingqu"].Show(drawn);
  }
};

// One of the four for the day's activity.
class DailyRewardWnd : public TaskChestWnd {
  static const CTblDailyActive::CItem* Chest() {
    return g_oTblDailyActive.Get(DailyData::GetDailyActiveByID(daily().getSelectReward()));
  }

  void AskAgain() override {
    daily().RequestDataToShow(engine::guarded(this, [this] { UpdateWnd(); }));
  }

  void UpdateWnd() override {
    const auto* const chest = Chest();
    if (!chest) return Show({}, false, true);
    Show(ToItemCounts(chest->Reward), daily().getActiveValue() >= chest->Active,
         !daily().CheckChestDrawStatus(chest->Active));
  }

  void OnDrawClick() override {
    const auto* const chest = Chest();
    if (!chest) return;
    if (player().m_nLevel < chest->Level) return Toast(4000164, chest->Level);
    if (daily().getActiveValue() < chest->Active) return Toast(2000021, chest->Active);
    daily().RequestDrawChestByIdx(daily().getSelectReward(), [](const ItemCounts& items) {
      ItemGotView::ShowWithItems(items);
      closeIfOnTop(kDialogDailyReward);
    });
  }
};

// The next one for main tasks that are done.
class MainTaskRewardWnd : public TaskChestWnd {
  static const CTblMainTaskReward::CItem* Chest() {
    return g_oTblMainTaskReward.Get(daily().getMainTaskAckPkg().m_nRewardStep);
  }
  static bool IsReached() { return Chest() && daily().getMainTaskAckPkg().m_nProgress >= Chest()->Progress; }

  void AskAgain() override {
    Ask(this, tagGMPKG_MAINTASK_DATA_REQ{}, [this](const tagGMPKG_MAINTASK_DATA_ACK& answer) {
      if (answer.m_nResult != 0) return;
      daily().setMainTaskAckPkg(answer);
      UpdateWnd();
    });
  }

  void UpdateWnd() override {
    Show(Chest() ? ToItemCounts(Chest()->Reward) : ItemCounts(), IsReached(), !Chest());
  }

  void OnDrawClick() override {
    if (!Chest()) return;
    if (!IsReached()) return Toast(2000021, Chest()->Progress);
    Send(tagGMPKG_MAINTASK_REWARD_REQ{});
    Close();
  }
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeDailyRewardWnd() { return engine::make<DailyRewardWnd>(); }
engine::RefPtr<UIBaseWnd> makeMainTaskRewardWnd() { return engine::make<MainTaskRewardWnd>(); }
