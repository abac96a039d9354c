#include "features/tasks/achieve_row.h"

#include "features/common/rewards.h"
#include "model/daily_data.h"
#include "ui/item_got_view.h"

void ShowAchieveRow(const Ui& row, const AchieveStep& step, std::function<void()> onClaimed) {
  const auto& rewards = step.row->Reward;
  if (!rewards.empty()) row["Image_Icon"].Image(Format("itemicon/%u.png", rewards.front().ItemID));
  row["Label_Task_Name"].Text(step.row->Name);
  row["Label_Award_item"].Text(GetRewardText(rewards));
  row["ProgressBar_Task"].Percent(step.Percent());
  row["AtlasLabel_Progress_Percent"].Show().Text("%d/%d", step.progress, step.row->Var);
  row["Label_Underway"].Show(step.state == AchieveStep::kUnderway);
  row["Label_Complete"].Show(step.state == AchieveStep::kDone);
  row["Button_Tips_Confirm"].Show(step.state == AchieveStep::kClaimable).Tap([id = step.row->SID, onClaimed] {
    DailyData::GetInstance()->RequestAchieveDrawByID(id, [onClaimed](const ItemCounts& items) {
      ItemGotView::ShowWithItems(items);
      onClaimed();
    });
  });
}
