// The endless expedition's main window.
#include "effects/primitives/tweens.h"
#include "engine/skeleton.h"
#include "features/common/countdown.h"
#include "features/common/prices.h"
#include "features/common/window_words.h"
#include "features/endless/endless_battle_data.h"
#include "features/endless/endless_parts.h"
#include "model/guild_data.h"
#include "model/new_point_data.h"
#include "net/packets/endless.h"
#include "net/records/rank.h"
#include "ui/common_wnd.h"
#include "ui/motions.h"

using namespace engine;

void PlayBlessing(const Ui& parent, Vec2 place) {
  constexpr int tag = 1010;
  if (!parent) return;
  if (Node* old = parent.Get()->childByTag(tag)) old->remove();
  const auto sparkle = Armature::create("zhufu");
  if (!sparkle) return;
  sparkle->setPosition(place);
  parent.Get()->add(sparkle, 10, tag);
  sparkle->play(size_t(0));
}

namespace {

std::string GetRecoveryText() {
  return endless().IsPowerFull() ? GetStr(1000292) : ClockText(endless().GetSecondsToPower());
}
const CTblEndlessBuyPpt::CItem* GetPowerPrice() {
  return g_oTblEndlessBuyPpt.Get(Byte(endlessBag().m_nPowerBought + 1));
}
int GetPowerPurchases() {
  return endless().getVipRightDataNow() ? endless().getVipRightDataNow()->EndlessBuyPowerPoint : 0;
}

void ShowChest(const Ui& image) {
  if (const auto* rank = endless().GetRank()) image.Image(EndlessChestPicture(rank->DuanWei));
}

void OpenLeaderboard(Byte type) {
  if (!PassesGate(kSystemRank)) return;
  home().setRankType(type);
  OpenDialog(kDialogAllRank);
}

void handleComradesRankButtonTouched() {
  if (player().m_oGuildBag.m_nState != 1) return Toast(1000305);
  GuildData& guild = *GuildData::GetInstance();
  guild.RequestGuildInfo();
  guild.RequestGuildRank();
  guild.setJumpToRank(true);
  OpenDialog(kDialogGuild);
}

class EndlessBattleWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void Enter(bool) override;
  void update(float) override;

 private:
  void Redraw();
  static void TellOfBoxes();
  void ShowBlessing() const;
  void OnBlessed();
  void handleAddPowerPointTouched();
  void handleBuyPowerPointLayout() const;
  void handleBuyPowerPointTouched();

  Ui m_oList, m_oBlessing, m_oHelp;
  Ui m_oRecovery;  // in the common dialog
  RefPtr<ScrollViewPartEndless> m_poList;
  TipPartEndless* m_poTips = nullptr;  // children
  TaskPartEndless* m_poTask = nullptr;
};

void EndlessBattleWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Checkpoint_Wujinzhengzhan_Root.json");
  BindExtraLayout();
  FindWidgets({{"ScrollView_Wujinzhengzhan_Bottom", m_oList},
               {"Label_Welfare_Message", m_oBlessing, Ui::Hidden},
               {"Button_Query_Icon", m_oHelp}});
  m_oRoot["Button_Fanhui"].Tap(CloseTopDialog);
  m_oRoot["Button_Challenge"].Tap([] { SendAndWait(tagGMPKG_ENDLESS_STARTBATTLE_REQ()); });
  m_oRoot["Panel_Information"]["Button_Add"].Tap(this, &EndlessBattleWnd::handleAddPowerPointTouched);
  m_oRoot["Image_Treasure"].Tap([] { OpenDialog(kDialogEndlessTreasure); });
  m_oRoot["Button_Celebrity_Enter"].Show(CheckSystemOpen(kSystemRank)).Tap([] {
    OpenLeaderboard(kStrengthRank);
  });
  m_oRoot["Panel_Root_Edit"]["Button_Rank"].Tap([] { OpenLeaderboard(kEndlessRank); });
  m_oRoot["Panel_Main_Root_Bottom"].Child("Button_Rank").Tap(handleComradesRankButtonTouched);
  m_poTips = AddPopup<TipPartEndless>(this);
  m_poTask = AddPopup<TaskPartEndless>(this);
  for (const Ui& button : {m_oHelp, m_oRoot["Image_Rank_Bg"]}) button.Tap([this] { m_poTips->Open(); });
  m_poList = make<ScrollViewPartEndless>(
      m_oList, [this] { m_poTask->Open(); }, guarded(this, [this] { OnBlessed(); }));
  add(m_poList);
  setUpdating(true);
}

void EndlessBattleWnd::Enter(bool) {
  m_oList.Hide();
  endless().getBaseViewNeedReqWithCallBack(guarded(this, [this] {
    m_oList.Show();
    Redraw();
    m_poTask->UpdateWnd();
    m_poList->SlideIn();
  }));
  NewPointData::GetInstance()->Mark(kSystemEndless);
}

void EndlessBattleWnd::update(float) {
  m_oRoot["AtlasLabel_Number_Times1"].Text(endlessBag().m_nPower);
  m_oRoot["AtlasLabel_Number_Times2"].Text(endless().GetMostPower());
  m_oRoot["Label_Time_Number"].Text(GetRecoveryText());
  RedPointOf(m_oHelp).Show(player().m_oStatFlags.m_nFlag[tagGMDT_STAT_FLAGS::kAchieve5]);
  m_poList->ShowTask();
  if (m_oRecovery.IsShown()) handleBuyPowerPointLayout();
  if (endless().getRankUpDirty()) Redraw();
}

void EndlessBattleWnd::Redraw() {
  endless().setRankUpDirty(false);
  const auto* const rank = endless().GetRank();
  m_oRoot["Label_Rank_Text"].Text(rank ? rank->DuanWeiName + "·" + rank->RankName : GetStr(1000294));
  const Ui icon = m_oRoot["Image_Rank_Icon"].Show(rank);
  if (rank) icon.Image(Format("rankicon/%d.png", rank->Icon));
  ShowChest(m_oRoot["Image_Treasure"]);
  m_oRoot["AtlasLabel_jiesuan_Number_0"].Text(endlessBag().m_nBestScore);
  m_oRoot["Label_Lishi_Number"].Text(GetStr(2004049, endlessBag().m_nHistoryScore));
  ShowBlessing();
  m_poList->updateView();
  TellOfBoxes();
}

// Last, as the next rank's pop-up would take its place; that one comes again.
void EndlessBattleWnd::TellOfBoxes() {
  if (endless().getAfterBattleBoxGotNum() == 0) return;
  endless().setAfterBattleBoxGotNum(0);
  Confirm(GetStr(1000492), [] { OpenDialog(kDialogBag); });  // to open them
}

void EndlessBattleWnd::ShowBlessing() const {
  const auto* const blessing = g_oTblEndlessStatus.Get(endlessBag().m_nBlessing);
  m_oBlessing.Show(blessing).Text(blessing ? blessing->StatusName : "");
}

void EndlessBattleWnd::OnBlessed() {
  const auto* const blessing = g_oTblEndlessStatus.Get(endlessBag().m_nBlessing);
  if (!blessing) return;
  PlayBlessing(m_oRoot, {SizeOf(m_oRoot).width / 2, SizeOf(m_oRoot["Panel_Main_Root_Bottom"]).height + 20});
  Run(Still(m_oBlessing), Eff::TextSequenceAction::createWithTotalTime(0.3f, blessing->StatusName));
}

// --- Power points for diamonds ---

void EndlessBattleWnd::handleAddPowerPointTouched() {
  if (endless().IsPowerFull()) return Toast(1000299);
  m_oRecovery =
      CommonWnd::Get()->ShowCommonLayoutFromJsonFile("Normal_Checkpoint_Wujinzhengzhan_Recover.json",
                                                     guarded(this, [this] { handleBuyPowerPointTouched(); }));
  ShowChest(m_oRecovery["Image_Chests"]);
  handleBuyPowerPointLayout();
}

void EndlessBattleWnd::handleBuyPowerPointLayout() const {
  const bool full = endless().IsPowerFull();
  m_oRecovery["Label_Chests_Num_Now"].Text(endlessBag().m_nPower);
  m_oRecovery["Label_Chests_Num_All"].Text("/%d", endless().GetMostPower());
  m_oRecovery["Panel_Chests_Recover_Complete"].Show(full);
  for (const char* name : {"Panel_Chests_Recover", "Label_Chests_Time_Tag"}) m_oRecovery[name].Show(!full);
  m_oRecovery["Label_Chests_Time"].Show(!full).Text(GetRecoveryText());
  m_oRecovery["Label_Recover_Num"].Text("%d/%d", endlessBag().m_nPowerBought, GetPowerPurchases());
  if (const auto* price = GetPowerPrice()) m_oRecovery["AtlasLabel_Diamond_Number"].Text(price->DiamondCost);
}

void EndlessBattleWnd::handleBuyPowerPointTouched() {
  if (endlessBag().m_nPowerBought >= GetPowerPurchases()) return Toast(1000307);
  if (endlessBag().m_nPower + 1 == endless().GetMostPower()) return Toast(1000308);  // not worth it
  if (GetPowerPrice() && !CheckDiamonds(GetPowerPrice()->DiamondCost)) return;
  Ask(this, tagGMPKG_ENDLESS_BUY_POWERPOINT_REQ(), [](const tagGMPKG_ENDLESS_BUY_POWERPOINT_ACK& answer) {
    if (answer.m_nResult == 0) Toast(1000309);
  });
}

}  // namespace

RefPtr<UIBaseWnd> makeEndlessBattleWnd() { return make<EndlessBattleWnd>(); }
