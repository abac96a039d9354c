#include "features/arena/arena_rewards.h"

#include "engine/layout.h"
#include "features/arena/arena_data.h"
#include "features/arena/cross_arena_data.h"
#include "features/common/copies.h"
#include "features/common/plane_looks.h"
#include "features/common/rank_rows.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/common/window_words.h"
#include "features/tasks/achieve_row.h"
#include "model/daily_data.h"
#include "net/packets/arena.h"
#include "net/packets/daily.h"
#include "tables/picks.h"
#include "tables/rival_tables.h"
#include "ui/item_object.h"
#include "ui/list_actions.h"
#include "ui/motions.h"

static void showDayReward(const Ui& panel, const CTblArenaReward::CItem* range) {
  FillSlots(panel, range ? ToItemCounts(range->DayReward) : ItemCounts(), 3);
}

// --- The last days ---

static tagGMDT_ARENA_OPEN_OK& rewardDays() { return ArenaRewardData::GetInstance()->GetOpenData(); }

void ArenaRewardDialog::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Arena_Bonous.json");
  m_oRoot["Button_Tip_Close"].Tap(CloseTopDialog);
  const auto row = engine::loadLayout("Common_Arena_Bonous_List.json");
  const Ui icons = Ui(row.get())["Panel_Item_List"], first = icons["Panel_Icon_Shape_Item1"];
  m_oFirstIcon = PlaceOf(first);
  m_oIconSize = SizeOf(first);
  m_fIconStep = StepBetween(first, icons["Panel_Icon_Shape_Item2"]).x;
  m_oDays.Bind(m_oRoot["ScrollView_Bonous_List"], row.get());
}

void ArenaRewardDialog::UpdateWnd() {
  const std::vector<size_t> days = ArenaRewardData::GetInstance()->GetRewardDays();
  m_oDays.Show(days.size(), [&](const Ui& row, size_t i) { updateItemLayout(row, days[i]); });
}

std::string ArenaRewardDialog::getDayStr(uint16_t day) { return day < 7 ? GetStr(1000128u - day) : ""; }

void ArenaRewardDialog::updateItemLayout(const Ui& row, size_t day) {
  const Dword rank = rewardDays().m_oVecRankingHistories[day];
  const bool claimed = rewardDays().m_oVecDayRewardGetFlags[day] == ArenaRewardData::kClaimed;
  for (const char* unused : {"Label_Title_Rank_Num", "Panel_Reward_Center", "Label_Time", "Label_Title_Name"})
    row[unused].Hide();
  row["Label_Title_Rank"].Text(GetStr(2004032, rank)).Show();
  const auto* const range = ArenaRewardOf(rank);
  showItems(row["Panel_Item_List"], range ? ToItemCounts(range->DayReward) : ItemCounts());
  row["Panel_Bonous_Button1"].Show(claimed);
  row["Panel_Bonous_Button2"].Show(!claimed)["Button_Sign_List_Bg"].Tap([this, day] { claim(day); });
}

// The layout's two slots only give the measure for three icons.
void ArenaRewardDialog::showItems(const Ui& panel, const ItemCounts& items) const {
  if (!panel) return;
  EmptyPanel(panel);
  for (size_t i = 0; i < 3; ++i) {
    const auto icon = ItemObject::create();
    icon->InitWithParams(ItemObject::Item, m_oIconSize);
    icon->setPosition(m_oFirstIcon + engine::Vec2{m_fIconStep * float(i), 0});
    if (i < items.size()) icon->UpdateItemByGMDT_ITEM_COUNT(items[i]);
    panel.Get()->add(icon);
  }
}

void ArenaRewardDialog::claim(size_t day) {
  if (day >= rewardDays().m_oVecRankingHistories.size()) return;
  const tagGMPKG_ARENA_DAY_REWARD_REQ request{Byte(day + 1), rewardDays().m_oVecRankingHistories[day]};
  // Also for who has left meanwhile: it must not be offered again.
  const std::function<void()> show = engine::guarded(this, [this] { UpdateWnd(); });
  Ask(ArenaRewardData::GetInstance(), request, [day, show](const tagGMPKG_ARENA_DAY_REWARD_ACK& answer) {
    auto& states = rewardDays().m_oVecDayRewardGetFlags;
    if (answer.m_nResult != 0 || day >= states.size()) return;
    states[day] = ArenaRewardData::kClaimed;
    show();
  });
}

// --- Every rank ---

static void SetRewardItemInfo(const Ui& row, size_t index) {
  const auto ranges = g_oTblArenaReward.Rows();
  if (index >= ranges.size()) return;
  const auto& range = ranges[index];
  const bool single = range.MinRank == range.MaxRank, medal = single && range.MinRank <= 3;
  const bool last = index + 1 == ranges.size();
  row["Label_Rank_Award"].Show(!medal).Text(GetStr(single ? 4000056
                                                   : last ? 4000159
                                                          : 4000057,
                                                   range.MinRank, range.MaxRank));
  const Ui image = row["Image_Rank"].Show(medal);
  if (medal) image.Image(Format("normalscene/secretgold/icon_no%u.png", range.MinRank));
  showDayReward(row, &range);
}

void ArenaRewardWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Arena_Achievement.json");
  BindCloseButton();
  const Ui list = m_oRoot["ScrollView_Achievement_List"];
  m_oRanges.Bind(list, list["Panel_Rank_Reward"], SetRewardItemInfo);
}

static void showRecord(const Ui& root, bool withNextReward) {
  const Dword rank = ArenaData::GetInstance()->m_nRank;
  const tagGMDT_ARENA_BAG& bag = player().m_oArenaBag;
  root.Child("Label_Rank_Num").Text(rank);
  root.Child("Label_Rank_Percent").Text("%d%%", tables::percentOf(bag.m_nWon, bag.m_nFought));
  root.Child("Label_Win_Num").Text(bag.m_nWon);
  root.Child("Label_Lose_Num").Text(int64_t{bag.m_nFought} - bag.m_nWon);

  const auto* const now = ArenaRewardOf(rank);
  const auto* const better = now && now != g_oTblArenaReward.Rows().data() ? now - 1 : nullptr;
  const Ui upgrade = root.Child("Panel_Upgrade_Award"), climb = upgrade.Child("Label_Now_Award").Show(better);
  if (better) climb.Text(GetStr(1000528, rank - better->MaxRank));
  showDayReward(root.Child("Panel_Now_Award"), now);
  showDayReward(upgrade, withNextReward ? better : nullptr);
}

void ArenaRewardWnd::Enter(bool) {
  showRecord(m_oRoot, true);
  m_oRanges.Show(g_oTblArenaReward.Rows().size());
}

// --- Achievements ---

void ArenaAchieveWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Arena_Achievement.json");
  m_oRoot["Button_Tips_Cancel"].Tap(CloseTopDialog);
  m_oAchievements.Bind(m_oRoot["ScrollView_Achievement_List"],
                       engine::loadLayout("Common_Fit_Achievement.json").get());
}

void ArenaAchieveWnd::UpdateWnd() {
  Ask(this, tagGMPKG_ACHIEVE_DATA_REQ{}, [this](const tagGMPKG_ACHIEVE_DATA_ACK& answer) {
    if (answer.m_nResult != 0) return;
    showRecord(m_oRoot, false);
    updateLayoutBottom();
  });
}

void ArenaAchieveWnd::updateLayoutBottom() {
  constexpr Byte kArena = 4;
  std::vector<AchieveStep> goals;
  for (const auto steps : g_oTblAchieve.Groups()) {
    const CTblAchieve::CItem& first = steps.front();
    if (first.System == kArena && !DailyData::GetInstance()->GetAchievementStateByID(first.SID))
      goals.push_back({&first, AchieveStep::kUnderway, 0});
  }
  m_oAchievements.Show(goals.size(), [&](const Ui& row, size_t i) {
    ShowAchieveRow(row, goals[i], engine::guarded(this, [this] { UpdateWnd(); }));
    row["Label_Tast_Name"].Text(goals[i].row->Name);
  });
  RunScrollViewBottomToUp(0, 0.3f, m_oAchievements.View().As<engine::ScrollView>());
}

// --- Across servers ---

static float heightOf(const Ui& panel) { return panel ? panel.Get()->getContentSize().height : 0; }

static void showSeasonReward(const Ui& row, size_t index) {
  const auto ranges = g_oTblCrossArenaReward.Rows();
  if (index >= ranges.size()) return;
  const auto& range = ranges[index];
  ShowRankMark(row, range.MinRank == range.MaxRank ? range.MinRank : 0);
  row["Label_Grade_Ranking"].Text(GetStr(4000004, range.MinRank, range.MaxRank));
  row["Image_Ranking_Bg"].Hide();
  const Ui items = row["Panel_Reward_Item_List"];
  ShowIconRow(items, ToItemCounts(range.Reward), 0.8f * heightOf(items), 15);
}

void CrossArenaRewardDialog::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_CrossArena_Rank_Reward.json");
  BindCloseButton();
  m_oRanges.Bind(m_oRoot["ScrollView_Reward_List"], m_oRoot["Panel_CrossArena_Reward_List"],
                 showSeasonReward);
}

void CrossArenaRewardDialog::Enter(bool opened) {
  if (!opened) return;
  const Dword rank = CrossArenaData::GetInstance()->GetMyRanking();
  const auto* const range = rank ? CrossArenaRewardOf(rank) : nullptr;
  m_oRoot["Label_Ranking_Number"].Text(rank);
  const Ui own = m_oRoot["ScrollView_My_Reward_Item_List"].Show(rank != 0);
  ShowIconRow(own, range ? ToItemCounts(range->Reward) : ItemCounts(), heightOf(own), 10);
  m_oRanges.Show(g_oTblCrossArenaReward.Rows().size());
}

engine::RefPtr<UIBaseWnd> makeArenaRewardWnd() { return engine::make<ArenaRewardWnd>(); }
engine::RefPtr<UIBaseWnd> makeArenaRewardDialog() { return engine::make<ArenaRewardDialog>(); }
engine::RefPtr<UIBaseWnd> makeCrossArenaRewardDialog() { return engine::make<CrossArenaRewardDialog>(); }
