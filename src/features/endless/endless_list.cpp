/*
 * Fills the endless mode's scrolling list: three panels taken from the layout, then a cloned row
 * for each state that has a price. The constructor wires the buttons and rebuilds the list's
 * children; updateView then redraws everything from endless() and endlessBag(), so it can be run
 * again after the model changes. Button handlers test the conditions locally and send a request
 * only when they hold. ShowStrength and OnStrengthened share m_nShownPercent, the percentage last
 * drawn, and the order in which they read and replace it matters.
 */
#include "effects/primitives/tweens.h"
#include "engine/skeleton.h"
#include "engine/sound.h"
#include "features/common/button_glow.h"
#include "features/common/growth.h"
#include "features/common/prices.h"
#include "features/common/window_words.h"
#include "features/endless/endless_battle_data.h"
#include "features/endless/endless_parts.h"
#include "net/packets/endless.h"
#include "tables/base_tables.h"
#include "tables/item_tables.h"
#include "ui/common_wnd.h"
#include "ui/global_logic_data.h"
#include "ui/item_count.h"
#include "ui/list_actions.h"
#include "ui/message_wnd.h"
#include "ui/motions.h"
#include "ui/showcase.h"
#include "ui/text_colors.h"

using namespace engine;
using List = ScrollViewPartEndless;

namespace {

enum TextStyleTag { kPlain = 10004, kUnmet = 10007, kMet = 10008 };
// A Cost.Type of 1 is gold. Zero means not for sale, and any other value is handled as diamonds,
// both in the row's look and in OnBuy.
constexpr Byte kPricedInGold = 1;

// Looked up by the strengthening level, not by the player's own rank. Callers take null as nothing
// to show or do.
const EndlessBattleData::Rank* GetStrengthenedRank() {
  return g_oTblEndlessRank.Get(endlessBag().m_oQiangHua.m_nLevel);
}

// A label that is missing or isn't a Text keeps its look.
void Style(const Ui& label, TextStyleTag style) {
  if (auto* text = label.As<Text>()) text->setFontPatternByTag(style);
}

// Both named effects are taken off before a new glow is shown, so repeated refreshes begin from a
// button without them.
void Highlight(const Ui& button, bool on) {
  for (const char* name : {"chuzhantexiaoguang", "chuzhantexiaolizi"}) {
    if (Node* const effect = button ? button.Get()->child<Skeleton>(name) : nullptr) effect->remove();
  }
  if (on) ButtonGlow(button, {1, 1.8f}, {1.3f, 1.3f}).Show(true);
  RedPointOf(button).Show(on);
}

}  // namespace

List::ScrollViewPartEndless(const Ui& view, std::function<void()> onTask, std::function<void()> onBlessed)
    : m_oView(view),
      m_oTask(view["Panel_Rank_Task_List"]),
      m_oPromotion(view["Panel_Rank_Assess_List"]),
      m_oStrength(view["Panel_Wujinzhengzhan_List_0"]),
      m_pfBlessed(std::move(onBlessed)) {
  m_oTask["Button_Tips_Confirm"].Tap(std::move(onTask));
  m_oPromotion["Button_Tips_Confirm"].Tap([this] { handlePromotionButtonTouched(); });
  m_oStrength["Button_Tips_Confirm"].Tap([this] { OnStrengthen(); });
  Style(m_oTask["Label_Rank_Assess_State"], kPlain);

  // The row template and the panels are children of the view that is about to be emptied. These
  // references keep them alive past removeAllChildren, so they must be taken before it.
  const RefPtr<Widget> model = view["Panel_Wujinzhengzhan_List"].As<Widget>();
  const RefPtr<Node> panels[] = {m_oTask.Get(), m_oPromotion.Get(), m_oStrength.Get()};
  if (!view) return;
  view.Get()->removeAllChildren();
  // Added back in array order: task, promotion, strengthening, with the state rows after them.
  for (const RefPtr<Node>& panel : panels) {
    if (panel) view.Get()->add(panel);
  }
  for (const auto& status : g_oTblEndlessStatus.Rows()) {
    // A state without a price type or with a count of 0 isn't offered and gets no row.
    if (!model || status.Cost.Type == 0 || status.Cost.Count == 0) continue;
    const RefPtr<Widget> row = model->clone();
    view.Get()->add(row, 1, status.StatusID);
    setEndlessStateItem(row.get(), status);
  }
}

// Decides which panels are visible before it measures, because hidden rows add no height: rows of
// 100, 150 and a hidden 80 need 250. A missing system row for the tasks leaves their panel shown.
void List::Arrange() const {
  const auto* const tasks = g_oTblSystem.Get(kSystemEndlessTasks);
  m_oTask.Show(!tasks || player().m_nLevel >= tasks->OpenLevel);
  m_oStrength.Show(CheckSystemOpen(kSystemEndlessStrength));
  auto* const view = m_oView.As<ScrollView>();
  if (!view) return;
  float height = 0;
  for (const auto& row : view->getInner()->getChildren())
    height += row->isVisible() ? row->getContentSize().height : 0;
  // Once the flow is vertical and the inner size holds all visible rows, the layout is left alone.
  // Otherwise the size is set before arrange() places the rows.
  if (view->getInner()->getFlow() == Layout::Flow::Vertical && height <= view->getInnerSize().height) return;
  view->setFlow(Layout::Flow::Vertical);
  view->setInnerSize({0, height});
  view->getInner()->arrange();
}

void List::SlideIn() const { RunScrollViewLeftOrRight(0.1f, 0.4f, m_oView.As<ScrollView>(), false); }

void List::updateView() {
  Arrange();
  ShowTask();
  ShowPromotion();
  ShowStrength();
  for (const auto& [status, row] : m_oVecStatus)
    row["Label_Bullet_Number"].Text(endless().GetStatusCount(status));
}

// --- The task ---

void List::ShowTask() const {
  // Indexed directly by the task state, so the four texts must stay in the order of the TaskState
  // values.
  static constexpr uint32_t states[] = {3000177, 1000273, 3000042, 3000178};
  const auto state = endless().GetTaskState();
  m_oTask["Label_Rank_Assess_State"].Text(GetStr(states[state]));
  m_oTask["Label_Object_Time"].Text(GetTaskTimeText());
  m_oTask["Label_Object_Num"].Text(state == EndlessBattleData::kNoTask
                                       ? GetStr(1000542)
                                       : std::to_string(endlessBag().m_oChallenge.m_nTarget));
  RedPointOf(m_oTask["Button_Tips_Confirm"]).Show(endless().HasTaskRedPoint());
}

// --- The next rank ---

void List::ShowPromotion() {
  // Null means there is no higher rank: the panel for the maximum replaces the advance panel and
  // nothing else is filled in.
  const auto* const next = endless().GetNextRank();
  const Ui button = m_oPromotion["Button_Tips_Confirm"].Show(next);
  m_oPromotion["Panel_Rank_Advance"].Show(next);
  m_oPromotion["Panel_Rank_Max"].Show(!next);
  if (!next) return;
  // The two conditions are shown separately, but the highlight and the tip need both. With the
  // level reached and the assessment open, the tick shows while the button stays plain.
  const bool assessed = endless().IsAssessed(), grown = endless().HasLevelForNextRank();
  Style(m_oPromotion["Label_Rank_Assess_Text"].Text(GetStr(1000522, next->ScoreReq, next->ScoreCount,
                                                           endlessBag().m_nRankProgress, next->ScoreCount)),
        assessed ? kMet : kUnmet);
  Style(m_oPromotion["Label_Captain_Rank"].Text(GetStr(1000523, next->LevelReq)), grown ? kMet : kUnmet);
  m_oPromotion["Image_Green_Tick"].Show(grown);
  Highlight(button, assessed && grown);
  if (assessed && grown) showTaskFinishedTip();
}

// Offers the promotion in a separate window. Its callback uses this list, hence the guarded
// wrapper. On an answer the bag is requested anew, whatever result the answer carries.
void List::showTaskFinishedTip() {
  const auto promote = [this] {
    Ask(this, tagGMPKG_ENDLESS_RANKUP_REQ(),
        [](const tagGMPKG_ENDLESS_RANKUP_ACK&) { SendAndWait(tagGMPKG_ENDLESS_BAG_REQ()); });
  };
  const Ui tip = CommonWnd::Get()->ShowCommonLayoutFromJsonFile("Battle_CheckPoint_Advance_Tips.json",
                                                                guarded(this, promote));
  tip["Label_CheckPoint_Icon_Name"].Text(GetStr(1000290));
  tip["Button_Tips_Confirm"].Text(GetStr(1000291));
}

// The assessment is tested first, so a player who lacks both conditions is told only about that
// one.
void List::handlePromotionButtonTouched() const {
  if (!endless().IsAssessed()) return Toast(1000303);
  if (!endless().HasLevelForNextRank()) return Toast(1000304);
  SendAndWait(tagGMPKG_ENDLESS_RANKUP_REQ());
}

// --- Strengthening ---

void List::ShowStrength() {
  using Bar = Eff::LoadingBarAction;
  const auto* const rank = GetStrengthenedRank();
  if (!rank) return;
  // The exchange stores the new percentage and yields the one drawn last, which is where the
  // animation starts. The first call starts from 0.
  const auto now = float(endless().GetStrengthPercent()),
             before = float(std::exchange(m_nShownPercent, int(now)));
  const Ui bar = Still(m_oStrength["ProgressBar_Task"]);
  // A lower percentage means the bar has run over into the next level. From 80 to 30 it fills 80
  // to 100, then 0 to 30, in 0.2 seconds each.
  if (now < before) Run(bar, sequence({Bar::create(0.2f, before, 100), Bar::create(0.2f, 0, now)}));
  if (now >= before) Run(bar, Bar::create(0.2f, before, now));
  m_oStrength["Label_Bullet_Name_0"].Text("%u/%u", endlessBag().m_oQiangHua.m_nExp, rank->UpNeedExp);
  m_oStrength["Image_Bullet_Icon"].Image(Format("rankicon/%u.png", rank->Icon));
  m_oStrength["Label_Bullet_Name"].Text(rank->RankName);
  const auto [item, cost] = rank->SingleCost;
  const uint32_t held = GetItemCountById(item);
  m_oStrength["Label_Gold_Number"].Text("[%s]%s[220,245,255]/%d", held < cost ? kRedText : kPlainText,
                                        AutoUnitScale(held), cost);
  if (const auto* row = g_oTblItem.Get(item))
    m_oStrength["Image_Gold"].Image(Format("dailyicon/%u.png", row->Icon));
}

// Sends the request only if the bag holds the cost of one step; otherwise it opens the window for
// getting that item.
void List::OnStrengthen() {
  const auto* const rank = GetStrengthenedRank();
  if (!rank) return;
  if (GetItemCountById(rank->SingleCost.ItemID) < rank->SingleCost.Count)
    return home().ShowItemGetwayWnd(rank->SingleCost.ItemID);
  Ask(this, tagGMPKG_ENDLESS_QHUP_REQ(), [this](const tagGMPKG_ENDLESS_QHUP_ACK& answer) {
    if (answer.m_nResult == 0) OnStrengthened();
  });
}

// Called after a successful answer, and relies on the model already holding the new level and
// experience.
void List::OnStrengthened() {
  sound().playEffect("audio/effect/zhanjikeji.mp3");
  // Must come before ShowStrength, which overwrites m_nShownPercent. Going from 90 to 10 means a
  // completed level, and so does an unchanged value, as when one step fills a whole bar from 0
  // back to 0.
  if (m_nShownPercent >= endless().GetStrengthPercent())  // a rank is done
    PlaySpine(m_oStrength["ProgressBar_Task"].Get(), "uieffect/jin_du_tiao/xiao/eff_feijijindutiaoxiao",
              1.2f);
  ShowStrength();
  // Read again, since the level may have risen. The property lines appear after each successful
  // step whose row lists any.
  const auto* const rank = GetStrengthenedRank();
  if (!rank || rank->LevelUpProp.empty()) return;
  std::vector<std::string> lines;
  for (const auto [prop, value] : rank->LevelUpProp)
    lines.push_back(Format("%s+%d", GetPropName(prop), value));
  GlobalLogicData::GetInstance()->getMessageWnd()->ShowTextMessage(lines, MessageWnd::LevelUp);
}

// --- States for the next run ---

void List::setEndlessStateItem(const Ui& row, const CTblEndlessStatus::CItem& status) {
  // The blessing has a fixed icon and shows no count; for the price, either the gold pair or the
  // diamond pair is visible.
  const bool blessing = status.StatusID == EndlessBattleData::kBlessing,
             gold = status.Cost.Type == kPricedInGold;
  row["Label_Bullet_Name"].Text(status.StatusName);
  row["Label_Bullet_Content"].Text(status.Desc);
  row["Image_Bullet_Icon"].Image(Format("itemicon/%d.png", blessing ? 51 : status.Icon));
  for (const char* name : {"Label_Bullet_Number", "Image_Num_Bg"}) row[name].Show(!blessing);
  row["Image_Gold"].Show(gold);
  row["AtlasLabel_Gold_Number"].Show(gold).Text(status.Cost.Count);
  row["Image_Diamond"].Show(!gold);
  row["AtlasLabel_Diamond_Money"].Show(!gold).Text(status.Cost.Count);
  // The ID is copied into the handler, which therefore doesn't depend on the table row passed in
  // here.
  row["Button_Tips_Confirm"].Tap([this, row, id = status.StatusID] { OnBuy(row, id); });
  // updateView writes the counts through these pairs.
  m_oVecStatus.emplace_back(status.StatusID, row);
}

void List::OnBuy(const Ui& row, uint8_t status) const {
  constexpr Word most = 999;
  // While an earlier blessing purchase is still settling, further taps do nothing.
  if (status == EndlessBattleData::kBlessing && IsSettling(GMPKG_ENDLESS_BUYBLESS_REQ)) return;
  const auto* const offer = g_oTblEndlessStatus.Get(status);
  // With 998 held one more can be bought; at 999 the purchase stops here.
  if (endless().GetStatusCount(status) >= most) return Toast(1000412);
  // Picks the check that fits the currency and calls it with the price. The test of offer stands
  // first because the rest reads through it.
  if (!offer || !(offer->Cost.Type == kPricedInGold ? CheckGold : CheckDiamonds)(offer->Cost.Count)) return;
  // The blessing reports back to the window through m_pfBlessed; other states just flash the icon
  // of their own row.
  if (status == EndlessBattleData::kBlessing) return endless().getBlessBuy(m_pfBlessed);
  endless().getEndlessStateBuy(status, [icon = row["Image_Bullet_Icon"]] { FlashIcon(icon); });
}
