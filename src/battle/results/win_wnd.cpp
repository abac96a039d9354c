/*
 * Turns the server's result of a won battle into stars, counting numbers, plane panels and reward
 * panels. InitWnd must come first: it finds one model panel of each kind, measures the spacing
 * from its neighbours and switches the view for elite and ladder battles. ReceiveMessage then
 * fills the window and keeps the cards and the three-star mark until a tap calls NextStep. From
 * there a boss battle goes home, a campaign goes on to the card window and the others close.
 */
#include "battle/results/win_wnd.h"

#include <algorithm>
#include <map>

#include "base/text.h"
#include "battle/battle_data.h"
#include "battle/results/choose_card_wnd.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/shortcuts.h"
#include "effects/primitives/tweens.h"
#include "model/player.h"
#include "net/packets/campaign.h"
#include "tables/plane_tables.h"
#include "ui/item_object.h"
#include "ui/motions.h"

using namespace engine;

namespace {

constexpr size_t kPlanesInRow = 5, kRewardsInRow = 6;
constexpr float kPlaneRowHeight = 150;

bool IsLadder() { return Data().getWarBattleFlag() || Data().getMysteryWarBattleFlag(); }
// The campaign is what remains when no other flag is set. A boss battle without those flags counts
// as one too, which is why NextStep asks for the boss first.
bool IsCampaign() { return !Data().getEliteBattleFlag() && !IsLadder(); }

// The layout shows the second of a row only to tell how far apart they stand.
Vec2 TakeStep(const Ui& first, const Ui& second) {
  const Vec2 step = PlaceOf(second) - PlaceOf(first);
  if (second) second.Get()->remove();
  return step;
}

// The widget itself and so many copies of it that there are `count`.
std::vector<Ui> Multiply(const Ui& model, const Ui& parent, size_t count) {
  // The model is the first of the result, so a count of 1 clones nothing. A count of 0 gives an
  // empty list but leaves the model visible; hiding it is up to the caller.
  const auto* const widget = model.As<Widget>();
  if (!widget || !parent || count == 0) return {};
  std::vector<Ui> all{model};
  while (all.size() < count) {
    const RefPtr<Widget> copy = widget->clone();
    parent.Get()->add(copy);
    all.push_back(copy.get());
  }
  return all;
}

void CountUp(const Ui& label, int to, float seconds, const std::string& prefix = {}) {
  Run(label.Text(prefix + std::to_string(to)), Eff::TextChangeAction::create(seconds, 0, to, prefix));
}

float PercentOfLevel(int64_t exp, Word level) {
  const auto* const row = g_oTblMemberLevel.Get(level);
  // 150 of 600 points give 25. A missing row or a need of 0 gives an empty bar, and experience
  // outside the level is held to 0 or 100.
  return row && row->UpNeedExp > 0 ? std::clamp(float(exp) * 100 / float(row->UpNeedExp), 0.f, 100.f) : 0;
}

// The experience counts from the level's beginning.
Word LevelBefore(const tagGMDT_MEMBER_EXP_REWARD& gain) {
  Word level = gain.m_nLevel;
  // Walks back while the experience before the gain is negative. At level 12 with 30 points after
  // a gain of 250 it starts at -220; if level 11 needs 150 and level 10 needs 200, it goes to -70
  // and then 130, so the answer is 10. The widening to 64 bits lets the difference go below zero.
  // A missing row adds nothing, but the level still falls, so the loop ends at level 1 at the
  // latest.
  for (int64_t exp = int64_t(gain.m_nExp) - gain.m_nGainExp; exp < 0 && level > 1;) {
    const auto* const row = g_oTblMemberLevel.Get(--level);
    exp += row ? row->UpNeedExp : 0;
  }
  return level;
}

// The bar fills once for each level gained.
RefPtr<Action> Growth(const tagGMDT_MEMBER_EXP_REWARD& gain) {
  using Bar = Eff::LoadingBarAction;
  const float now = PercentOfLevel(gain.m_nExp, gain.m_nLevel);
  const Word before = LevelBefore(gain);
  if (before == gain.m_nLevel)
    return Bar::create(0.8f, PercentOfLevel(int64_t(gain.m_nExp) - gain.m_nGainExp, gain.m_nLevel), now);
  const float nearlyEmpty = PercentOfLevel(int64_t(gain.m_nExp) - gain.m_nGainExp, before) / 100;
  Actions runs{Bar::create(0.4f, nearlyEmpty, 100)};
  // From level 10 to 13 there are two levels between, so after the first run to 100 the bar fills
  // twice in 0.2 seconds each, and then once more to its present share. With neighbouring levels
  // nothing is repeated.
  if (const int between = gain.m_nLevel - before - 1)
    runs.push_back(repeat(Bar::create(0.2f, 0, 100), between));
  runs.push_back(Bar::create(0.4f, 0, now));
  return sequence(std::move(runs));
}

}  // namespace

void BattleWinWnd::InitWnd(void*) {
  LoadOverBattle("Battle_Checkpoint_Win.json", 5);
  OnAnyTap([this] { NextStep(); });
  FindWidgets({{"Image_Settlement_Star%d", m_oStars},
               {"Panel_Checkpoint_Root_Top", m_oTop, Ui::Untouchable},
               {"Panel_Checkpoint_Root_Bottom", m_oBottom, Ui::Untouchable},
               {"Panel_Checkpoint_Bonus1", m_oReward},
               {"Panel_Icon_Shape_Equip1", m_oPlane}});
  // TakeStep removes the second panel, so each distance can be measured just once and is kept for
  // ShowRewards and ShowPlanes. The second bonus panel gives the step sideways, the third the step
  // to the next row.
  m_oRewardStep.x = TakeStep(m_oReward, m_oRoot["Panel_Checkpoint_Bonus2"]).x;
  m_oRewardStep.y = TakeStep(m_oReward, m_oRoot["Panel_Checkpoint_Bonus3"]).y;
  m_fPlaneStep = TakeStep(m_oPlane, m_oRoot["Panel_Icon_Shape_Equip2"]).x - 2;
  m_oTop["AtlasLabel_Attribute1"].Text(CGMPlayer::GetInstance()->m_nLevel);
  // All stars start with this picture; ShowStars changes those that were earned.
  for (const Ui& star : m_oStars) star.Image("common/checkpoint_settlement_star2.png");
  if (IsCampaign()) return;

  m_oPlane.Hide();
  m_oTop.Hide();
  const Ui elite = m_oRoot["Panel_Elite_Jiesuan"].Show();
  // The elite view shows the money, the ladder's does not.
  m_oEliteMoney = elite["AtlasLabel_Attribute"].Show(!IsLadder());
  elite["Image_Common_Gold"].Show(!IsLadder());
}

void BattleWinWnd::ReceiveMessage(tagGMPKG_CAMP_RESULT_ACK* answer) {
  const tagGMDT_CAMP_RESULT_WIN& win = answer->m_oOk.m_oWin;
  // From the sixth plane on there is a second row, and the rewards and the hint move down by its
  // height.
  const Vec2 shift{0, win.m_oVecMemberExp.size() > kPlanesInRow ? -kPlaneRowHeight : 0};
  ShowStars(win.m_nStar);
  ShowGains(win);
  ShowPlanes(win.m_oVecMemberExp);
  ShowRewards(win, shift);
  const Ui hint = m_oRoot["Image_Text_Click"];
  Place(hint, PlaceOf(hint) + shift);
  m_oVecCards = win.m_oVecDrawItem;
  m_bThreeStars = win.m_nStar == 3;
  AfterBattle::ReceiveMessage(answer);
}

void BattleWinWnd::ShowStars(int stars) {
  for (int i = 0; i < std::min<int>(stars, std::size(m_oStars)); ++i) {
    const auto light = [star = m_oStars[i]] { star.Image("common/checkpoint_settlement_star1.png"); };
    // The stars light up after 0, 0.35 and 0.7 seconds. The picture holds its own copy of the
    // star, for it runs after the loop has ended.
    Run(m_oStars[i], sequence({wait(0.35f * float(i)), call(light)}));
  }
}

void BattleWinWnd::ShowGains(const tagGMDT_CAMP_RESULT_WIN& win) {
  // The top panel has one place for money and shows the larger sum: 20 diamonds and 500 gold show
  // gold. A tie shows diamonds.
  const bool diamonds = win.m_nGainDiamond >= win.m_nGainGold;
  CountUp(m_oTop["AtlasLabel_Attribute3"], diamonds ? win.m_nGainDiamond : win.m_nGainGold, 0.55f);
  m_oTop["Image_Common_Gold"].Image(diamonds ? "common/common_diamond.png" : "common/common_gold.png");
  m_oEliteMoney.Text(win.m_nGainGold);
  const int64_t firstExp = win.m_nFirstFlag == 1 ? win.m_oFirstReward.m_nGainExp : 0;
  CountUp(m_oTop["AtlasLabel_Attribute2"], int(win.m_nGainExp + firstExp), 0.65f);
  m_oTop["AtlasLabel_Attribute1"].Text(CGMPlayer::GetInstance()->m_nLevel);
}

void BattleWinWnd::ShowPlanes(const std::vector<tagGMDT_MEMBER_EXP_REWARD>& planes) {
  const std::vector<Ui> panels = Multiply(m_oPlane, m_oBottom, planes.size());
  // The row is centred on 320 by its number of planes: with three and a step of 100, the first
  // stands at 320 - 150 = 170. More than five count as five, so a second row starts at the same x.
  const Vec2 first{320 - 0.5f * m_fPlaneStep * float(std::min(planes.size(), kPlanesInRow)),
                   PlaceOf(m_oPlane).y};
  // Multiply returns nothing for no planes and would leave the model standing there.
  if (planes.empty()) m_oPlane.Hide();
  for (size_t i = 0; i < planes.size(); ++i) {
    const tagGMDT_MEMBER_EXP_REWARD& gain = planes[i];
    const Ui panel = i < panels.size() ? panels[i] : Ui();
    // The seventh plane has index 6: 6 % 5 = 1 and 6 / 5 = 1 put it in the second column of the
    // second row.
    Place(panel,
          first + Vec2{m_fPlaneStep * float(i % kPlanesInRow), -kPlaneRowHeight * float(i / kPlanesInRow)});
    Run(panel["ProgressBar_Success_Progress_Bar"], Growth(gain));
    CountUp(panel["Label_Activation2"], gain.m_nLevel, 0.8f, GetStr(2003586));
    if (ItemObject* icon = ItemObject::PutInto(panel, ItemObject::OwnPlane)) {
      icon->setLocalZ(100);
      icon->UpdateItemByItemId(gain.m_nPlane);
    }
  }
}

BattleWinWnd::Items BattleWinWnd::mergeSameRewards(const Items& items) {
  // Two entries of item 5 with counts 2 and 3 become one with 5. The map also puts the result in
  // ascending order of item numbers. The sums have 64 bits and are cut to the range of a count
  // only at the end, so adding up does not overflow it.
  std::map<Word, int64_t> sums;
  for (const tagGMDT_ITEM_COUNT& item : items) sums[item.m_nItem] += item.m_nCount;
  Items merged;
  for (const auto& [item, sum] : sums) merged.push_back({item, Int(std::clamp<int64_t>(sum, 0, INT32_MAX))});
  return merged;
}

// Those of a first victory come first, and are marked.
void BattleWinWnd::ShowRewards(const tagGMDT_CAMP_RESULT_WIN& win, Vec2 shift) {
  // The two lists are merged apart from each other: an item in both gets two panels, and only the
  // one from the first victory is marked.
  Items items = mergeSameRewards(win.m_oFirstReward.m_oVecRewardItem);
  const size_t marked = win.m_nFirstFlag ? items.size() : 0;
  std::ranges::copy(mergeSameRewards(win.m_oVecRewardItem), std::back_inserter(items));
  // Below this line the panel's node is asked for its parent, so it has to exist.
  if (!m_oReward.Show(!items.empty())) return;
  const Vec2 first = PlaceOf(m_oReward) + shift;
  for (size_t i = 0; const Ui& panel : Multiply(m_oReward, m_oReward.Get()->getParent(), items.size())) {
    const bool below = i >= kRewardsInRow;
    // Six stand in the first row and all the others in the second: index 7 is below and becomes
    // column 7 - 6 = 1.
    Place(panel,
          first + Vec2{m_oRewardStep.x * float(below ? i - kRewardsInRow : i), below ? m_oRewardStep.y : 0});
    const Ui slot = panel["Panel_Icon_Shape_Item1"];
    if (ItemObject* icon = ItemObject::PutInto(slot)) icon->UpdateItemByGMDT_ITEM_COUNT(items[i]);
    slot["Label_Settlement_Success_Text"].Show(i < marked);
    panel["Image_Tiaozhan_Wire_Bg"].Show(i < marked).Touchable(false);
    ++i;
  }
}

void BattleWinWnd::NextStep() {
  if (Data().getBossBattleFlag()) {  // the server knows nothing of it
    setEnabled(false);
    return GoHome();
  }
  // If the card window opens, this one is only disabled and the cards take over; if not, the
  // battle is closed here.
  ChooseCardWnd* const cards = IsCampaign() ? Hud().ShowChooseCardDialog(true) : nullptr;
  if (!cards) return Close(Won);
  cards->SetDrawGift(m_oVecCards);
  cards->SetFirstReward(m_bThreeStars);
  setEnabled(false);
}
