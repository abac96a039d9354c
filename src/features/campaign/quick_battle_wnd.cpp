// Sweeps: the selected stage is won again without a battle, once a second.
#include <algorithm>

#include "features/campaign/hero_campaign_data.h"
#include "features/campaign/plays.h"
#include "features/common/prices.h"
#include "features/common/row_list.h"
#include "features/common/window_words.h"
#include "model/campaign_data.h"
#include "ui/common_wnd.h"
#include "ui/item_object.h"
#include "ui/message_center.h"
#include "ui/motions.h"
#include "ui/text_colors.h"
#include "ui/ui_actions.h"

using namespace engine;

namespace {

using Items = std::vector<tagGMDT_ITEM_COUNT>;
// A row waits for the first and slides in during the second. Its numbers start to roll after both,
// at 0.368 seconds.
constexpr float kRowDelay = 0.048f, kRowEntry = 0.32f;
// The timer's name. OnSweepButton looks for it to tell whether a series is still running.
constexpr const char* kNextSweep = "next sweep";

bool IsHero() { return campaign().getQuickBattleType() == CampaignData::kQuickHero; }
bool IsCampaign() {
  const auto type = campaign().getQuickBattleType();
  return type == CampaignData::kQuickNormal || type == CampaignData::kQuickElite;
}

// With the icon that it hangs on.
void HideGain(const Ui& row, const Ui& number) {
  Node* const icon = number.Hide() ? number.Get()->getParent() : nullptr;
  // If the number lies directly in the row, its parent is the row itself, and hiding that would
  // take the whole row away.
  if (icon && icon != row.Get()) icon->setVisible(false);
}

// They pop up one after the other; those that were drawn as cards have a mark.
void AddIcons(const Ui& row, Items items, const Items& drawn, float delay) {
  auto* const strip = row["ScrollView_Item_List"].As<ScrollView>();
  if (!strip) return;
  const float side = strip->getContentSize().height;
  // Taken before the drawn ones are appended: with 3 items and 2 cards it is 3, and icons 3 and 4
  // get the mark.
  const size_t plain = items.size();
  items.insert(items.end(), drawn.begin(), drawn.end());
  strip->setFlow(Layout::Flow::Horizontal);
  // The inner width must hold all icons, or the last could not be scrolled to: 5 of them at a side
  // of 60 need 350.
  strip->setInnerSize({float(items.size()) * (side + 10), side});
  for (size_t i = 0; i < items.size(); ++i) {
    const auto icon = ItemObject::create();
    icon->InitWithParams(ItemObject::Item, {side, side});
    icon->UpdateItemByGMDT_ITEM_COUNT(items[i]);
    icon->SetItemInfoTouchEnable(true);
    icon->SetCornerVisible(i >= plain);
    icon->AutoContentSize(10, 0);
    // Unseen until its turn, though it already takes its place in the strip.
    icon->setOpacity(0);
    strip->add(icon);
    // A plain pointer is enough, as the icon runs this action itself. A counted one would make the
    // icon keep itself alive while the action lasts.
    const auto pop = [icon = icon.get()] {
      icon->run(together({fadeIn(0.016f), CookSpriteHitAction(icon)}));
    };
    // With a delay of 0.48 the third icon pops up after 0.048 + 0.48 + 0.032 = 0.56 seconds.
    icon->run(sequence({wait(kRowDelay + delay + 0.016f * float(i)), call(pop)}));
  }
}

// A series of sweeps is a loop through the server. OnQuickBattleClick sends one request, its
// answer reaches a callback, and AddItem counts it and sets the timer for the next. When a check
// refuses a sweep nothing is sent, so no answer comes and the series ends by itself.
class QuickBattleWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void Enter(bool opened) override;
  void UpdateWnd() override;

 private:
  void OnData();
  void OnSweepButton(int count);
  void OnQuickBattleClick();
  void SweepCampaign();
  void SweepHeroCampaign();
  void OnNormalSweepCallback(const tagGMPKG_CAMP_SAODANG_ACK& answer);
  void OnHeroSweepCallback(const tagGMPKG_HEROCAMP_SAODANG_ACK& answer);
  Ui AddItem();

  Ui m_oPanel;
  RowList m_oList;
  // Sweeps still to be answered. It goes down with an answer and not with a request, so a refused
  // sweep is not counted.
  int m_nRemaining = 0;
};

void QuickBattleWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Sweep.json");
  BindCloseButton();
  FindWidgets({{"Panel_Sweep_Type1", Ui::Hidden},
               {"Panel_Sweep_Type2", m_oPanel},
               {"Panel_Sweep_Botttom2", Ui::In{m_oPanel}, Ui::Hidden}});
  m_oPanel.Show()["Panel_Sweep_Botttom1"].Show();
  m_oPanel["Button_Search"].Tap(guarded(this, [this] { OnSweepButton(1); }));
  m_oPanel["Button_Search_0"].Tap(guarded(this, [this] { OnSweepButton(Plays::kManySweeps); }));
  const Ui list = m_oPanel["ScrollView_List2"];
  m_oList.Bind(list, list["Panel_Sweep_List1"]);
  MessageCenter::GetInstance()->Add(HeroCampaignData::kPlaysBoughtForSweep,
                                    guarded(this, [this](void*) { UpdateWnd(); }));
  Listen(this, "NC_QUICKBATTLE_NORMAL_SWEEP", &QuickBattleWnd::OnNormalSweepCallback);
  Listen(this, "NC_QUICKBATTLE_HERO_SWEEP", &QuickBattleWnd::OnHeroSweepCallback);
  for (const char* notice : {HeroCampaignData::kChanged, "NC_CAMP_BAG"})
    Listen(this, notice, &QuickBattleWnd::OnData);
}

void QuickBattleWnd::Enter(bool opened) {
  if (!opened || home().IsReopening()) return UpdateWnd();  // it sweeps only when the player comes for it
  m_nRemaining = IsHero() ? heroCampaign().getSaoDangCount() : campaign().getSaoDangCount();
  // A hero series is cut to what can be played: 3 possible gives 3, and 9 gives 5. A campaign
  // series keeps its count and stops at the checks in SweepCampaign.
  if (IsHero() && m_nRemaining > 1)
    m_nRemaining = std::min(Plays::OfHeroCampaign().GetPossible(), Plays::kManySweeps);
  m_oList.Clear();
  after(
      0, [this] { OnQuickBattleClick(); }, kNextSweep);  // what it may open belongs above this window
}

void QuickBattleWnd::UpdateWnd() {
  if (IsHero()) {
    if (const auto* row = heroCampaign().GetSelectRow()) m_oPanel["Label_Chapter_Name"].Text(row->Name);
  } else if (IsCampaign() && RequireSelectCampaign()) {
    if (const auto* row = g_oTblCampaign.Get(campaign().GetSelectCampaignID()))
      m_oPanel["Label_Chapter_Name"].Text(row->CampaignName);
  } else {
    return;
  }
  const Plays plays = IsHero() ? Plays::OfHeroCampaign() : Plays::OfCampaign();
  // Unlike the window before it, this one counts stamina too: with 3 left of 5 and stamina for 2
  // it reads 2/5. Zero is red.
  const int possible = plays.GetPossible();
  m_oPanel["Button_Search_0"].Text(plays.GetSweepCaption());
  m_oPanel["Label_Residue_Num"].Text("[%s]%d[%s]/%d", possible ? kGreenText : kRedText, possible, kPlainText,
                                     plays.limit);
}

// It may be that of another campaign.
void QuickBattleWnd::OnData() {
  // Without this check UpdateWnd would run into RequireSelectCampaign, which shows a message and
  // asks the server again at every such notice.
  if (IsHero() || campaign().GetSelectCampaign()) UpdateWnd();
}

// --- One sweep ---

void QuickBattleWnd::OnSweepButton(int count) {
  // A tap during a running series or an open request is dropped. Otherwise it would overwrite the
  // count and start a second chain beside the first.
  if (isScheduled(kNextSweep) || NetCtrl::GetInstance()->GetWaitingCount() > 0) return;
  m_nRemaining = count;
  OnQuickBattleClick();
}

void QuickBattleWnd::OnQuickBattleClick() {
  // The timer may fire when the window is no longer open, and then the series stops here.
  if (m_nRemaining <= 0 || !home().IsOpen(this)) return;
  if (IsHero()) SweepHeroCampaign();
  if (IsCampaign()) SweepCampaign();
}

// Everything is checked again before each sweep, since the one before has used up stamina and a
// play.
void QuickBattleWnd::SweepCampaign() {
  const auto* const row = g_oTblCampaign.Get(campaign().GetSelectCampaignID());
  if (!row || !RequireSelectCampaign()) return;
  if (campaign().GetSelectCampainStars() < 3) return Toast(1000167);
  if (row->SPCost > player().m_oStaminaBag.m_nStamina) return CommonWnd::Get()->ShowSpMessage();
  if (Plays::OfCampaign().left == 0)
    return BuyCampaignPlays(guarded(this, [this] { UpdateWnd(); }), PlayOffer::kNoMore);
  campaign().RequestQuickBattle(row->CampaignID, Byte(campaign().getChapterType()),
                                campaign().getSelectChapter());
}

void QuickBattleWnd::SweepHeroCampaign() {
  const auto stage = Word(heroCampaign().getSelectCampID());
  if (!heroCampaign().getHeroCampInfoByID(stage)) {
    Toast(1000234);
    return heroCampaign().RequestBag();
  }
  if (heroCampaign().RequirePlay()) SendAndWait(tagGMPKG_HEROCAMP_SAODANG_REQ{stage});
}

// --- What it has brought ---

Ui QuickBattleWnd::AddItem() {
  // Of 5 sweeps the first four answers set the timer, and the fifth brings the count to 0 and
  // leaves it.
  if (--m_nRemaining > 0)
    after(
        1, [this] { OnQuickBattleClick(); }, kNextSweep);
  UpdateWnd();
  const Ui row = m_oList.Add();
  if (!row) return row;
  // The list has to make room for the new row before it can scroll down to it.
  m_oList.Fit();
  m_oList.ScrollTo(m_oList.size(), kRowEntry);
  const Vec2 way{SizeOf(row).width, 0};
  row.Get()->setOpacity(0);
  // The row jumps left by its own width and slides back by the same, so it ends exactly where the
  // list has put it.
  Run(row, sequence({wait(kRowDelay), moveBy(0, way * -1.f),
                     together({fadeIn(kRowEntry), ease(Ease::BackInOut, moveBy(kRowEntry, way))})}));
  row["Panel_Level_Bonus"].Show(!IsHero());
  row["Label_Sweep_List"].Show(IsHero());
  return row;
}

void QuickBattleWnd::OnNormalSweepCallback(const tagGMPKG_CAMP_SAODANG_ACK& answer) {
  const tagGMDT_CAMP_SAODANG_OK& sweep = answer.m_oOk;
  const Ui row = AddItem();
  const Ui exp = row["AtlasLabel_Team_Exp"], gold = row["AtlasLabel_Gold"];
  // Both labels start at 0 and roll up once the row has arrived.
  for (const auto& [label, gain] : {std::pair{exp, sweep.m_nGainExp}, {gold, sweep.m_nGainGold}})
    Run(label.Text(0), sequence({wait(kRowDelay + kRowEntry), CookRollNumberAction(0, gain)}));
  if (campaign().getQuickBattleType() == CampaignData::kQuickElite) HideGain(row, gold);
  AddIcons(row, sweep.m_oVecRewardItem, sweep.m_oVecDrawItem, 0.48f);
}

void QuickBattleWnd::OnHeroSweepCallback(const tagGMPKG_HEROCAMP_SAODANG_ACK& answer) {
  const tagGMDT_HEROCAMP_SAODANG_OK& sweep = answer.m_oOk;
  const Ui row = AddItem();
  // The name comes from the stage in the answer and not from the selection, which may have changed
  // since.
  if (const auto* stage = g_oTblHeroCampaign.Get(sweep.m_nCamp)) row["Label_Sweep_List"].Text(stage->Name);
  for (const char* name : {"AtlasLabel_Team_Exp", "AtlasLabel_Gold"}) HideGain(row, row[name]);
  Items items = sweep.m_oVecRewardItem;
  // The gold label is hidden for hero stages, so their gold is shown as one more icon.
  if (sweep.m_nGainGold > 0) items.push_back({kItemGold, sweep.m_nGainGold});
  AddIcons(row, std::move(items), {}, 0);
}

}  // namespace

RefPtr<UIBaseWnd> makeQuickBattleWnd() { return make<QuickBattleWnd>(); }
