// What the military ranks give: properties and an achievement.
#include <algorithm>
#include <cmath>
#include <set>

#include "engine/sound.h"
#include "features/common/window_words.h"
#include "features/endless/endless_battle_data.h"
#include "features/endless/endless_parts.h"
#include "model/daily_data.h"
#include "net/packets/daily.h"
#include "tables/picks.h"
#include "tables/welfare_tables.h"
#include "ui/item_got_view.h"
#include "ui/kx_scroll_view.h"
#include "ui/slide_panel.h"

using namespace engine;

// One ID serves the table lookup, the player's progress and the claim, so the panel and its button
// stay on the same achievement.
static constexpr Word kAchievement = 31;

// Takes a tier counted from 1: tier 3 reads names[2], 1000286. Outside 1 to 8 the name is empty.
static std::string GetChestName(int tier) {
  static constexpr uint32_t names[] = {1000284, 1000285, 1000286, 1000287,
                                       1000288, 1000289, 1000600, 1000601};
  return tier >= 1 && tier <= std::ssize(names) ? GetStr(names[tier - 1]) : "";
}

// Tiers are numbered from 1 in the order of their ranks.
TipPartEndless::TipPartEndless() : Popup("Normal_Checkpoint_Wujinzhengzhan_Tips.json") {
  // A new group opens whenever DuanWei differs from the row before, so the table must keep a
  // tier's ranks together: 1, 1, 2 gives groups of two and one. Starting at -1 makes the first row
  // open a group before back() is used.
  for (int tier = -1; const auto& rank : g_oTblEndlessRank.Rows()) {
    if (std::exchange(tier, rank.DuanWei) != rank.DuanWei) m_oVecTier.emplace_back();
    m_oVecTier.back().push_back(rank.RankID);
  }
  m_oRoot["Button_Tips_Close"].Tap([this] { Close(); });
  m_oRoot["Button_Tips"].Tap([] { OpenDialog(kDialogEndlessTreasure); });
  // Hidden until updateAchieveLayout finds a reward to claim.
  m_oRoot["Panel_Rank_Achieve_List"]["Panel_Button"].Hide()["Button_Tips_Confirm"].Tap([this] { OnClaim(); });
  const Ui list = m_oRoot["ScrollView_Wujinzhengzhan_Bottom"];
  m_oRanks.Bind(list, list["Panel_Military_Rank_List_1"],
                [this](const Ui& row, size_t index) { updateViewData(row, index); });
  AddTabs();
  BindSlide();
}

void TipPartEndless::AddTabs() {
  const Ui bar = m_oRoot["Panel_Checkbox"]["ScrollView_Top"];
  RowList tabs;
  std::vector<Ui> boxes;
  tabs.Bind(bar, bar["Panel_Military"], Layout::Flow::Horizontal);
  // Each group has at least one rank, so front() is valid and names the tab. The boxes are
  // gathered by reference and moved away below, so Show has to fill the tabs before it returns.
  tabs.Show(m_oVecTier.size(), [&](const Ui& tab, size_t tier) {
    tab["Label_Tast_Name"].Text(g_oTblEndlessRank.Get(m_oVecTier[tier].front())->DuanWeiName);
    boxes.push_back(tab["CheckBox_Military_Rank1"]);
  });
  m_oTabs.HearEveryTap();
  m_oTabs.Bind(this, std::move(boxes), [this](int tab) {
    sound().playEffect("audio/effect/qiehuanyeqian.mp3");
    // The sound plays for each reported tap, but the rows are replaced only when the tab differs
    // from the previous one.
    if (tab != m_oTabs.Previous()) changeViewWithRankID(m_oTabs.Previous());
  });
}

void TipPartEndless::BindSlide() {
  const auto slide = make<SlidePanel>();
  add(slide);
  slide->setTargetPanel(m_oRoot["Panel_Scrollview"].Get(), false, SlidePanel::Horizontal);
  slide->setThreshold(300);
  slide->m_oEndedCallback = [this](Vec2, SLDirection direction) {
    // A left slide leads to the next tier, a right slide to the one before. At tier 0 a right
    // slide gives -1, which the lookup of the tab below has to turn down.
    const int tier = m_oTabs.Current() + (direction == kSlideLeft ? 1 : -1);
    if (direction == kSlideNone || !m_oTabs[tier]) return;
    // Select comes first because changeViewWithRankID reads the new tier from Current() and gets
    // only the old one as its argument.
    m_oTabs.Select(tier);
    changeViewWithRankID(m_oTabs.Previous());
  };
  slide->setTouchEnabled(true);
}

void TipPartEndless::Open() {
  Popup::Open();
  // Opens on the tier that contains the player's rank, or on the first tier if none does.
  const auto own = std::ranges::find_if(m_oVecTier, [](const auto& ranks) {
    return std::ranges::count(ranks, endless().m_oBag.m_nEndlessRank) > 0;
  });
  m_oTabs.Select(own == m_oVecTier.end() ? 0 : int(own - m_oVecTier.begin()));
  // Passing the current tier as the origin selects the fade instead of a sideways entry.
  changeViewWithRankID(m_oTabs.Current());
  Ask(this, tagGMPKG_ACHIEVE_DATA_REQ(), [this](const tagGMPKG_ACHIEVE_DATA_ACK& answer) {
    if (answer.m_nResult == 0) updateAchieveLayout();
  });
}

// Its rows come from the side that the tier lies on.
void TipPartEndless::changeViewWithRankID(int from) {
  const int tier = m_oTabs.Current();
  // Also covers an empty rank table, where tier 0 has no group.
  if (tier >= std::ssize(m_oVecTier)) return;
  // Set before Show, so that the new rows appear with it. Going from tier 2 to tier 1 brings them
  // from the left.
  if (auto* list = m_oRanks.View().As<KXScrollView>())
    list->setAnimationType(tier == from  ? KXScrollView::FadeIn2
                           : tier < from ? KXScrollView::FromLeft
                                         : KXScrollView::FromRight);
  m_oRanks.Show(m_oVecTier[size_t(tier)].size());
  // Tabs count from 0, chest pictures and names from 1.
  m_oRoot["Image_Item_Icon"].Image(EndlessChestPicture(tier + 1));
  m_oRoot["Label_Item_Name"].Text(GetChestName(tier + 1));
}

// The rank's own properties, and after them what strengthening has added.
void TipPartEndless::updateViewData(const Ui& row, size_t index) const {
  constexpr size_t lines = 6, ownLines = 4;
  // Rows belong to whichever tab is current, so the tab must be selected before the list asks for
  // them.
  const auto& ranks = m_oVecTier[size_t(m_oTabs.Current())];
  const auto* const rank = index < ranks.size() ? g_oTblEndlessRank.Get(ranks[index]) : nullptr;
  if (!rank) return;
  std::vector<tagSTblProp> props = rank->Prop;
  const std::vector<tagSTblProp> added = endless().GetStrengthOf(*rank);
  const auto cutTo = [&props](size_t most) {  // the last one takes the last line
    // Drops entries from the middle and keeps the last: six properties cut to four leave the 1st,
    // 2nd, 3rd and 6th.
    if (props.size() > most) props.erase(props.begin() + ptrdiff_t(most - 1), props.end() - 1);
  };
  // Cutting the rank's own properties first leaves at least two of the six lines for the added
  // ones. Four own and three added make seven, and the second cut then drops the second of the
  // added ones.
  cutTo(ownLines);
  props.insert(props.end(), added.begin(), added.end());
  cutTo(lines);
  // Writes all six lines, hiding and clearing the spare ones, so a row that is filled again keeps
  // nothing from its former rank.
  for (size_t i = 0; i < lines; ++i) {
    const bool shown = i < props.size();
    row[Format("Label_Prop_Name%d", i + 1)].Show(shown).Text(shown ? GetPropName(props[i].PropID) : "");
    row[Format("Label_Prop_Value%d", i + 1)].Show(shown).Text(shown ? props[i].Value : 0);
  }
  const bool own = rank->RankID == endless().m_oBag.m_nEndlessRank;
  row.Touchable()["Label_Prop_Name6_1"].Show(!added.empty());
  row["Label_Military_Rank"].Text(rank->RankName);
  row["Image_Military_Rank_Icon"].Image(Format("rankicon/%d.png", rank->Icon));
  row["Image_Military_Rank_List_Bg"].Show(!own);
  row["Image_Military_Rank_List_Bg2"].Show(own);
}

// --- The achievement ---

void TipPartEndless::updateAchieveLayout() {
  const auto steps = g_oTblAchieve.Get(kAchievement);
  if (steps.empty()) return;
  const auto* const state = DailyData::GetInstance()->GetAchievementStateByID(kAchievement);
  // The number of claimed steps doubles as the index of the next one. Without a state the first
  // step is shown with no progress. With five steps all claimed the index is 5, so the clamp shows
  // the last step and all is true. The clamp needs the check for empty steps above, as size() - 1
  // would wrap around.
  const size_t index = state ? state->m_nStep : 0;
  const auto& step = steps[std::min(index, steps.size() - 1)];
  const bool all = index >= steps.size(), done = state && state->m_nProgress >= int64_t(step.Var);
  const Ui panel = m_oRoot["Panel_Rank_Achieve_List"];
  // Exactly one of the three is visible: all complete, ready to claim, or under way.
  panel["Image_All_Complete"].Show(all);
  panel["Panel_Button"].Show(!all && done);
  panel["Image_Underway"].Show(!all && !done);
  panel["Image_Icon"].Image(Format("rankicon/%u.png", step.Icon));
  panel["Label_Tast_Name"].Text(step.Name);
  panel["ProgressBar_Task"].Percent(
      all || done ? 100 : float(tables::percentOf(state ? state->m_nProgress : 0, step.Var)));
  // The panel has two reward places; further rewards aren't drawn and spare places are hidden.
  for (size_t i = 0; i < 2; ++i) {
    const bool any = i < step.Reward.size();
    const Ui icon = panel[Format("Image_Icon_Energy%d", i + 1)].Show(any);
    panel[Format("AtlasLabel_Cost_Money%d", i + 1)].Show(any).Text(any ? step.Reward[i].Count : 0);
    if (any) icon.Image(Format("dailyicon/%d.png", step.Reward[i].ItemID));
  }
}

// On success it shows at most ten of the received items, then redraws the panel from DailyData for
// the step that follows. A failed claim changes nothing here.
void TipPartEndless::OnClaim() {
  Ask(this, tagGMPKG_ACHIEVE_REWARD_REQ{kAchievement}, [this](const tagGMPKG_ACHIEVE_REWARD_ACK& answer) {
    if (answer.m_nResult != 0) return;
    constexpr size_t mostShown = 10;
    ItemCounts items = ToItemCounts(answer.m_oVecItem);
    items.resize(std::min(items.size(), mostShown));
    ItemGotView::ShowWithItems(items);
    updateAchieveLayout();
  });
}
