// The leader's rank of honour, and the offers of the points that raise it.
#include <algorithm>

#include "effects/primitives/tweens.h"
#include "features/common/growth.h"
#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "net/packets/honor.h"
#include "tables/leader_tables.h"
#include "ui/global_logic_data.h"
#include "ui/message_wnd.h"
#include "ui/showcase.h"

namespace {
// Refers to the live record, which already holds the new values when an event arrives. The windows
// below therefore keep their own copies of what they last showed.
const tagGMDT_HONOR_BAG& honor() { return player().m_oHonorBag; }

// Shows the rank and its progress. The buttons only send requests or open the offers; the display
// changes when one of the two events comes in.
class LeaderPromoteWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Major_Soul_Chief.json");
    BindCloseButton();
    FindWidgets({{"Panel_Major_Soul_Head", m_oHead},
                 {"ProgressBar_Sign_ProgressBar_0", m_oBar, Ui::In{m_oHead}},
                 {"Panel_Soul_Jinsheng", m_oPanel}});
    m_oPanel["Button_Soul_Up"].Tap([] { SendAndWait(tagGMPKG_HONOR_RANKUP_REQ{}); });
    m_oPanel["Button_Add"].Tap(OnAdd);
    Listen(this, "RECEIVE_HONOR_RANKUP", &LeaderPromoteWnd::RecvHonorRankup);
    Listen(this, "RECEIVE_HONOR_BUY", &LeaderPromoteWnd::UpdateMainLayout);
  }

  void Enter(bool) override {
    UpdateMainLayout();
    // UpdateMainLayout works out the percentage but doesn't move the bar. Entering sets it at
    // once, while a rank-up animates it.
    m_oBar.Percent(m_fPercent);
  }

 private:
  static void OnAdd() {
    std::string reason;
    // A closed system fills in the reason, which is shown in place of the offers.
    if (!CheckSystemOpen(kSystemHonor, &reason))
      return GlobalLogicData::GetInstance()->getMessageWnd()->PushFloatMessage(reason);
    OpenDialog(kDialogHonorBuy);
  }

  void UpdateMainLayout() {
    m_oPanel["Label_Nature_0"].Text(honor().m_nHonor);
    RedPointOf(m_oPanel["Button_Soul_Up"]).Show(home().HasPromoteRedPoint());
    // The dot stays until the first offer has been taken.
    RedPointOf(m_oPanel["Button_Add"]).Show(honor().m_oVecGiven.empty());
    ShowProps();
    m_nRank = honor().m_nHonorRank;
    const auto* const rank = g_oTblHonor.Get(m_nRank);
    if (!rank) return;
    // A need of 0 marks the top rank, which has no next step, so the bar and its numbers are
    // hidden.
    const bool highest = rank->UpNeedExp == 0;
    // With 30 of 120 points this is 25.
    m_fPercent = PercentOf(honor().m_nHonorExp, rank->UpNeedExp);
    PutPicture(m_oHead["Panel_Icon_Shape"], Format("rankicon/%d.png", rank->Icon));
    m_oHead["Label_Name"].Text(rank->RankName);
    m_oHead["Label_Corps"].Text(GetStr(highest ? 2002852 : 3000114));
    m_oHead["Label_ArmyCorps_Name"].Show(!highest).Text("%d/%d", honor().m_nHonorExp, rank->UpNeedExp);
    m_oHead["Image_Iconbg_Circle"].Show(!highest);
    m_oBar.Show(!highest);
    m_oPanel["Label_Nature"].Text(rank->SingleExp);
  }

  // Before the first promotion, the two that will come.
  void ShowProps() {
    // With no properties yet, both lines appear with types 5 and 6 and the value 0. With a single
    // property, the second line is hidden.
    const auto& props = honor().m_oVecProps;
    for (size_t i = 0; i < 2; ++i) {
      const Ui line = m_oRoot[Format("Panel_Attribute%d", i + 1)].Show(props.empty() || i < props.size());
      line["Label_Nature_Text"].Text(GetPropName(i < props.size() ? props[i].m_nProp : Word(5 + i)));
      line["Label_Nature"].Text(i < props.size() ? Format("+ %d", props[i].m_nValue) : "0");
    }
  }

  void RecvHonorRankup() {
    // Both values must be read before UpdateMainLayout overwrites them with the new ones.
    const float from = m_fPercent;
    const bool promoted = m_nRank != honor().m_nHonorRank;
    UpdateMainLayout();
    if (honor().m_nHonorExp == 0) PlayEffectSound("zhujuejunxian");
    engine::Node* const bar = m_oBar.Get();
    if (!bar) return;
    // Ends an animation still running from an earlier rank-up, so that two don't move the same
    // bar.
    bar->stopAllActions();
    // A promotion fills the bar to the end before it drops to the new value: from 80 with 10 in
    // the new rank, it runs from 80 to 100 and then jumps to 10. Without a promotion it runs
    // straight to the new value.
    bar->run(engine::sequence({Eff::LoadingBarAction::create(0.2f, from, promoted ? 100 : m_fPercent),
                               engine::call([this] { m_oBar.Percent(m_fPercent); })}));
    PlaySpine(bar, "uieffect/jin_du_tiao/xiao/eff_feijijindutiaoxiao");
  }

  Ui m_oHead, m_oPanel, m_oBar;
  Byte m_nRank = 0;  // as shown
  float m_fPercent = 0;
};

// Three offers, each to be taken once.
class HonorBuyWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Major_Soul_Shouxun.json");
    BindCloseButton();
    Listen(this, "RECEIVE_HONOR_BUY", &HonorBuyWnd::RecvHonorBuy);
  }

  // Stores the current honour as the base from which the next gain is counted, then fills the
  // three panels. A panel without an offer is hidden.
  void UpdateWnd() override {
    static constexpr const char* sizes[] = {"normal", "high", "highest"};
    m_nHonor = honor().m_nHonor;
    const auto offers = g_oTblHonorGiven.Rows();
    for (size_t i = 0; i < 3; ++i) {  // the layout names them the other way round
      // Offer 0 goes to panel 3, whose picture widget is named highest but receives the normal
      // picture; offer 2 goes to panel 1 the same way.
      const Ui panel = m_oRoot[Format("Panel_Major_Shouxun%d", 3 - i)].Show(i < offers.size());
      panel[Format("Image_honor_%s", sizes[2 - i])].Image(
          Format("normalscene/majorcity/honor_%s.png", sizes[i]));
      if (i < offers.size()) ShowOffer(panel, offers[i]);
    }
  }

 private:
  static void ShowOffer(const Ui& panel, const CTblHonorGiven::CItem& offer) {
    panel["Label_Corps"].Text(offer.Name);
    panel["Label_Corps_0"].Text(GetStr(4000008, offer.Honor));
    panel["Label_Nature"].Text(offer.CostItem.Count);
    // For a cost in any other item, the picture from the layout stays.
    if (offer.CostItem.ItemID == kItemGold) panel["Image_Diamond"].Image("common/common_gold.png");
    if (offer.CostItem.ItemID == kItemDiamond) panel["Image_Diamond"].Image("common/common_diamond.png");
    const bool taken = std::ranges::count(honor().m_oVecGiven, offer.ID) != 0;
    // An offer already taken is both disabled and greyed. The handler copies the ID, so it doesn't
    // depend on the table row.
    panel["Button_Shouxun"].Enable(!taken).Gray(taken).Tap(
        [id = offer.ID] { SendAndWait(tagGMPKG_HONOR_GIVEN_REQ{id}); });
  }

  void RecvHonorBuy() {
    // The gain is the new honour less the stored one: 150 after 100 shows 50. The toast must come
    // before UpdateWnd, which replaces the stored value and would make the next difference 0.
    // Widening first keeps the subtraction signed.
    Toast(4000120, int64_t{honor().m_nHonor} - m_nHonor);
    UpdateWnd();
  }

  Int m_nHonor = 0;  // before the next purchase
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeLeaderPromoteWnd() { return engine::make<LeaderPromoteWnd>(); }
engine::RefPtr<UIBaseWnd> makeHonorBuyWnd() { return engine::make<HonorBuyWnd>(); }
