// Before a stage of the campaign or the hero campaign: what it asks and brings; fight it, or sweep.
#include "features/campaign/hero_campaign_data.h"
#include "features/campaign/plays.h"
#include "features/common/button_glow.h"
#include "features/common/copies.h"
#include "features/common/window_words.h"
#include "model/campaign_data.h"
#include "model/new_point_data.h"
#include "ui/common_wnd.h"
#include "ui/item_object.h"
#include "ui/message_center.h"
#include "ui/motions.h"
#include "ui/shader_effects.h"

using namespace engine;

namespace {

// The common frame of both windows. A subclass names its layout and answers the three buttons,
// while this class loads the layout, binds the buttons and fills the parts that both have. The
// widget handles below are empty until UseLayout has run, which is why Enter calls it before
// UpdateWnd.
class PrepareWnd : public UIBaseWnd {
 public:
  void Enter(bool) override {
    UseLayout();
    UpdateWnd();
  }

 protected:
  virtual const char* GetLayoutFile() const = 0;
  virtual void BtnEnterBattle() = 0;
  virtual void BtnQuickBattle(Byte count) = 0;
  virtual void BtnBuyBattleCount() = 0;

  void ShowBoss(Word boss) const;
  void ShowPlays(const Plays& plays) const;
  static void ShowCombat(const Ui& label, uint32_t asked);
  void Fight(uint32_t recommended, std::function<void()> begin);

  Ui m_oTop, m_oBottom, m_oSweep;

 private:
  void UseLayout();
  void DecorateSortie(const Ui& button);
  // The layout now loaded, null before the first Enter. UseLayout compares the addresses and not
  // the text, so GetLayoutFile must hand out a lasting literal.
  const char* m_pFile = nullptr;
};

void PrepareWnd::UseLayout() {
  // A window entered again for a stage of the same kind keeps its widgets. Going from a plain
  // stage to a boss changes the file and rebuilds everything.
  if (std::exchange(m_pFile, GetLayoutFile()) == GetLayoutFile()) return;
  // The old tree has to go first, or both layouts would lie in the window. On the first load there
  // is none.
  if (m_oRoot) m_oRoot.Get()->remove();
  LoadJsonFile(m_pFile);
  BindCloseButton();
  // These are looked up after every load, since the earlier handles belong to the tree just
  // removed.
  FindWidgets({{"Panel_Checkpoint_Root_Top", m_oTop},
               {"Panel_Checkpoint_Root_Bottom", m_oBottom},
               {"Button_Checkpoint_Promotion_Icon", Ui::In{m_oTop}, &PrepareWnd::BtnBuyBattleCount},
               {"Button_Checkpoint_GM", Ui::Hidden}});
  m_oSweep = m_oRoot["Button_Checkpoint_Button_Saodang"].Tap(guarded(this, [this] { BtnQuickBattle(1); }));
  m_oRoot["Button_Checkpoint_Button_Saodang_five"].Tap(
      guarded(this, [this] { BtnQuickBattle(Plays::kManySweeps); }));
  DecorateSortie(m_oRoot["Button_Chuji"].Tap(this, &PrepareWnd::BtnEnterBattle));
}

void PrepareWnd::DecorateSortie(const Ui& button) {
  RunLiuGuangEffect(button, 65, 0.7f, 1.1f, true, false);
  ButtonGlow(button, {2, 2}, {2, 2}).Show(true);
}

void PrepareWnd::ShowBoss(Word boss) const {
  constexpr int pictureTag = 1000238733;
  const Ui picture = FindByTag(m_oTop, pictureTag);
  RunSignalEffect(picture.Image(Format("normalscene/checkpoint/checkpoint_boss_%u.png", boss)));
}

// The first number is what the day allows, whatever the stamina. Stamina comes in through the
// caption of the button: with 4 left and stamina for 2, the label says 4 and the button speaks of
// 2.
void PrepareWnd::ShowPlays(const Plays& plays) const {
  m_oTop["AtlasLabel_Number_1"].Text(plays.left);
  m_oTop["AtlasLabel_Number_2"].Text(plays.limit);
  m_oRoot["Button_Checkpoint_Button_Saodang_five"].Text(plays.GetSweepCaption());
}

// It glows red while the player is weaker.
void PrepareWnd::ShowCombat(const Ui& label, uint32_t asked) {
  constexpr Color white{255, 255, 255}, red{255, 0, 0}, calm{204, 215, 220};
  // Exactly the asked strength counts as enough, as it does in Fight.
  const bool weak = player().GetCombatPoint() < asked;
  Still(label).Text(asked).Color(weak ? white : calm);
  // The loop ends each round on white, the colour a weak label starts with, so it repeats without
  // a jump.
  if (weak) Run(label, repeat(sequence({tintTo(2, red), tintTo(2, white)})));
}

// A weak player is offered the hangar first; cancelling that fights all the same.
void PrepareWnd::Fight(uint32_t recommended, std::function<void()> begin) {
  // Holds its own copy of `begin`, because the advice dialog may call it long after Fight has
  // returned. This window is closed before the battle begins.
  const auto fight = [begin = std::move(begin)] {
    home().PopTopDialogWithNoAnimation();
    begin();
  };
  if (player().GetCombatPoint() >= recommended) return fight();
  const Ui advice = CommonWnd::Get()->ShowCommonLayoutFromJsonFile(
      "Battle_CheckPoint_Compel_Combat.json", [] { OpenDialog(kDialogBattlePlane); }, guarded(this, fight));
  advice["Label_CheckPoint_Icon_Name"].Text(GetStr(1000262, player().GetCombatPoint(), recommended));
}

// --- The campaign ---

class CampaignPrepareWnd : public PrepareWnd {
 public:
  void UpdateWnd() override {
    // This merely notes that a refresh is due and lets update do it. Several calls before the next
    // update thus cost one refresh.
    campaign().setCampaignPrepareWndDataDirty(true);
    setUpdating(true);
  }
  void update(float) override;

 private:
  using Row = CTblCampaign::CItem;
  static const Row* GetRow() { return g_oTblCampaign.Get(campaign().GetSelectCampaignID()); }
  const char* GetLayoutFile() const override {
    // Without a row the plain layout is taken, so the window still has its widgets when update
    // finds nothing to fill in.
    return GetRow() && GetRow()->BossID != 0 ? "Battle_Checkpoint_Sortie_Boss.json"
                                             : "Battle_Checkpoint_Sortie_Mini.json";
  }
  void RefreshTopPanel(const Row& row);
  void RefreshBodyPanel(const Row& row, int stars);
  void ShowRewards(const Row& row);
  void BtnEnterBattle() override;
  void BtnQuickBattle(Byte count) override;
  void BtnBuyBattleCount() override { BuyCampaignPlays({}); }
  static void ShowTipsChooseWnd();
};

void CampaignPrepareWnd::update(float) {
  if (!campaign().getCampaignPrepareWndDataDirty()) return;
  // Cleared before the work, so a refresh asked for while the panels are being filled is kept for
  // the next update.
  campaign().setCampaignPrepareWndDataDirty(false);
  const Row* const row = GetRow();
  if (!row) return;
  RefreshTopPanel(*row);
  // For a stage without a daily limit a missing record is passed over in silence. One with a limit
  // needs it for the counts, so there the player is told and the server asked again. In both cases
  // the top panel is already filled and the body stays as it was.
  const auto* const record =
      row->DailyLimit.empty() ? campaign().GetSelectCampaign() : RequireSelectCampaign();
  if (record) RefreshBodyPanel(*row, record->GetStar());
}

void CampaignPrepareWnd::RefreshTopPanel(const Row& row) {
  ShowBoss(row.BossID);
  m_oRoot["Label_Checkpoint_Name"].Text(row.CampaignName);
  ShowCombat(m_oTop["Label_Attribute1"], row.Fighting);
  m_oTop["Label_Attribute2"].Text(row.SPCost);
  for (const char* name : {"AtlasLabel_Number_1", "AtlasLabel_Number_2", "Button_Checkpoint_Promotion_Icon"})
    m_oTop[name].Show(!row.DailyLimit.empty());
}

void CampaignPrepareWnd::RefreshBodyPanel(const Row& row, int stars) {
  // No stars yet means that the first victory is still to come, and its extra rewards are added
  // below. Elite stages show no gold.
  const bool first = stars == 0, hasGold = row.TypeID != CampaignData::kElite;
  ShowPlays(Plays::OfCampaign());
  ShowRewards(row);
  // Widened before adding, so the sum cannot overflow a narrower type. With 100 usual and 50 extra
  // it shows 150 before the first victory and 100 after it.
  m_oBottom["AtlasLabel_Attribute1"].Text(int64_t(row.RewardExp) + (first ? row.FirstRewardExp : 0));
  m_oBottom["AtlasLabel_Attribute2"]
      .Text(int64_t(row.RewardGold) + (first ? row.FirstRewardGold : 0))
      .Show(hasGold);
  m_oBottom["Image_Gold"].Show(hasGold);
  m_oBottom["Label_Diqiu_Lianbang"].Text(row.Description);
  // Three stars are also what BtnQuickBattle demands, so the reminder does not point to a sweep
  // that would be refused for its stars.
  m_oSweep["Image_Common_New_Reminder"].Show(stars == 3 && NewPointData::GetInstance()->Check(kSystemSweep));
}

// Those of a first victory cover the first of the usual ones.
void CampaignPrepareWnd::ShowRewards(const Row& row) {
  for (size_t i = 0; i < 4; ++i) {
    const bool first = i < row.FirstRewardDiaplay.size();
    // Both lists are read at the same index, so nothing moves up: with {7} for the first victory
    // and {1, 2, 3} as usual, the slots show 7, 2, 3 and an empty one.
    const std::vector<uint16_t>& items = first ? row.FirstRewardDiaplay : row.RewardDiaplay;
    // The slots of this layout are numbered 6 to 9, and item 0 stands for an empty one.
    ItemObject* const icon =
        FillSlot(m_oBottom[Format("Panel_Icon_Shape_Item%d", i + 6)], i < items.size() ? items[i] : 0);
    if (!icon) continue;
    icon->SetCornerVisible(first);
    icon->SetCornerString(GetStr(2003909));
  }
}

// The order of the checks decides which obstacle the player hears of: level, plays, stamina, then
// strength. Someone out of both plays and stamina is offered plays first.
void CampaignPrepareWnd::BtnEnterBattle() {
  const Row* const row = GetRow();
  if (!row || !RequireSelectCampaign()) return;
  if (player().m_nLevel < row->OpenLv) return Toast(1000166, row->OpenLv);
  // A limit of 0 means here that the day sets none, so the count left is not looked at.
  if (const Plays plays = Plays::OfCampaign(); plays.limit != 0 && plays.left <= 0)
    return BtnBuyBattleCount();
  if (player().m_oStaminaBag.m_nStamina < row->SPCost) return CommonWnd::Get()->ShowSpMessage();
  // The lower of the two is the hard floor. With 1000 recommended and 800 at least, a strength of
  // 700 ends here, 900 gets the advice in Fight and may go on, and 1000 fights at once.
  if (player().GetCombatPoint() < std::min(row->Fighting, row->FightingLeast)) return ShowTipsChooseWnd();
  Fight(row->Fighting, [] { campaign().BeginBattle(); });
}

// Far too weak.
void CampaignPrepareWnd::ShowTipsChooseWnd() {
  const Ui tips = CommonWnd::Get()->ShowCommonLayoutFromJsonFile("Normal_Hidetreasure_Tips.json",
                                                                 [] { OpenDialog(kDialogBattlePlane); });
  tips["Label_Logout_Tips"].Text(GetStr(4000181));
  tips["Button_Tips_Cancel"].Text(GetStr(3000021));
  tips["Button_Tips_Confirm"].Text(GetStr(4000182));
}

void CampaignPrepareWnd::BtnQuickBattle(Byte count) {
  if (!PassesGate(kSystemSweep) || !RequireSelectCampaign() || !GetRow()) return;
  if (player().m_oStaminaBag.m_nStamina < GetRow()->SPCost) return CommonWnd::Get()->ShowSpMessage();
  if (campaign().GetSelectCampainStars() < 3) return Toast(1000167);
  if (Plays::OfCampaign().left == 0) return BtnBuyBattleCount();
  // The reminder is marked once the checks have passed, so a refused tap leaves it in place.
  NewPointData::GetInstance()->Mark(kSystemSweep);
  const bool normal = campaign().getChapterType() == CampaignData::kNormal;
  // Kind and count travel to the sweep window through the campaign data, which it reads on
  // entering. Both must be set before it opens.
  campaign().setQuickBattleType(normal ? CampaignData::kQuickNormal : CampaignData::kQuickElite);
  campaign().setSaoDangCount(count);
  OpenDialog(kDialogQuickBattle);
}

// --- The hero campaign ---

class HeroCampPrepareWnd : public PrepareWnd {
 public:
  void InitWnd(void* param) override {
    UIBaseWnd::InitWnd(param);
    // Sweeps and purchases change the counts while this window is open, so it refreshes on both
    // notices. The second hands over a pointer that is not needed here.
    Listen(this, HeroCampaignData::kChanged, &HeroCampPrepareWnd::UpdateWnd);
    MessageCenter::GetInstance()->Add(HeroCampaignData::kPlaysBought,
                                      guarded(this, [this](void*) { UpdateWnd(); }));
  }
  void UpdateWnd() override;

 private:
  static bool IsBoss() {
    // Without a selected row this is false, and the plain layout is used.
    return heroCampaign().GetSelectRow() && heroCampaign().GetSelectRow()->Type == HeroCampaignData::kBoss;
  }
  const char* GetLayoutFile() const override {
    return IsBoss() ? "Battle_Elite_Boss.json" : "Battle_Elite_Mini.json";
  }
  void BtnEnterBattle() override;
  void BtnQuickBattle(Byte count) override;
  void BtnBuyBattleCount() override { heroCampaign().BuyBattleCount(); }
};

void HeroCampPrepareWnd::UpdateWnd() {
  const auto* const row = heroCampaign().GetSelectRow();
  if (!row) return;
  m_oRoot["Label_Checkpoint_Name"].Text(row->Name);
  ShowCombat(m_oTop["Label_Battle_Num"], row->CombatRecommend);
  m_oTop["Label_Elite_Cost"].Text(row->HeroSP);
  m_oRoot["AtlasLabel_Attribute"].Text(row->RewardGold);
  for (size_t i = 0; i < 4; ++i)
    FillSlot(m_oBottom[Format("Panel_Icon_Shape_Item%d", i + 1)],
             i < row->RewardDiaplay.size() ? row->RewardDiaplay[i] : 0);
  // Stages without a boss are done here, and their layout gets neither picture nor play counts.
  if (!IsBoss()) return;
  ShowBoss(row->BossID);
  ShowPlays(Plays::OfHeroCampaign());
}

void HeroCampPrepareWnd::BtnEnterBattle() {
  const auto* const row = heroCampaign().GetSelectRow();
  if (!row) return;
  if (player().m_nLevel < row->LevelReq) return Toast(1000295, row->LevelReq);
  if (!heroCampaign().RequirePlay()) return;
  // CombatReq is a bar that cannot be passed, whereas CombatRecommend merely leads to the advice
  // in Fight.
  if (player().GetCombatPoint() < row->CombatReq) return Toast(1000321, row->CombatReq);
  // The stage is captured by number, so a fight confirmed later in the advice dialog is for the
  // stage that was checked here.
  Fight(row->CombatRecommend, [stage = row->HeroCampaignID] { heroCampaign().RequestBattle(stage); });
}

void HeroCampPrepareWnd::BtnQuickBattle(Byte count) {
  if (!heroCampaign().getHeroCampInfoByID(heroCampaign().getSelectCampID())) {
    Toast(1000296);  // win it first
    return heroCampaign().RequestBag();
  }
  if (!heroCampaign().RequirePlay()) return;
  // The hero count is kept in the hero data but the kind of sweep in the campaign data, and the
  // sweep window reads them from the same two places.
  heroCampaign().setSaoDangCount(count);
  campaign().setQuickBattleType(CampaignData::kQuickHero);
  OpenDialog(kDialogQuickBattle);
}

}  // namespace

// The classes are local to this file, so the two makers are the way to get at them.
RefPtr<UIBaseWnd> makeCampaignPrepareWnd() { return make<CampaignPrepareWnd>(); }
RefPtr<UIBaseWnd> makeHeroCampPrepareWnd() { return make<HeroCampPrepareWnd>(); }
