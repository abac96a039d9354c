// The day's bonuses of the player's VIP level: one for recharging, one for free, and a look at the next
// level's.
#include <algorithm>

#include "features/common/asking_wnd.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/welfare/windows.h"
#include "net/packets/recharge.h"
#include "net/packets/welfare.h"
#include "tables/shop_tables.h"
#include "tables/welfare_tables.h"

namespace {
constexpr int kBonusSlots = 4, kHighestVip = 15;

int64_t rechargeNeededFor(int level) {
  const auto rights = g_oTblVipRight.Rows();
  const auto* const row =
      rights.empty() ? nullptr : g_oTblVipRight.Get(Byte(std::min<int>(level, rights.back().Vip)));
  return row ? std::max<int64_t>(0, int64_t{row->Recharge} - home().m_oRechargeBag.m_nVipExp) : 0;
}

class LuxuryWelfareWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_Welfare_Luxury.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    CloseOnTap(m_oRoot["Button_Tip_Confirm"]);
    FindWidgets({{"Panel_One_Day_Welfare%d", m_oPanels}});
    button(kRecharge).Tap([] { SendAndWait(tagGMPKG_FULI_VIPBONUS_CZ_REQ()); });
    button(kVip).Tap([] { SendAndWait(tagGMPKG_FULI_VIPBONUS_VIP_REQ()); });
    button(kNext).Tap(OpenRechargeDialog);
    m_oRecharge = AddTwinButton(button(kRecharge), "Button_Recharge", "big_blue")
                      .Text(GetStr(3000348))
                      .Tap(OpenRechargeDialog);
    Listen(this, "NC_FULI_VIPBONUS_CZ", &LuxuryWelfareWnd::OnLuxuryWelfareCallBack);
    Listen(this, "NC_FULI_VIPBONUS_VIP", &LuxuryWelfareWnd::OnVipWelfareCallBack);
  }

  void Enter(bool opened) override {
    if (!opened) AskForData();
  }

  void ReceiveData(void* state) override {
    m_oState = *static_cast<const tagGMPKG_FULI_VIPBONUS_DATA_ACK*>(state);
    redraw();
    ShowOnce();
  }

 private:
  enum Panel { kRecharge, kVip, kNext };
  Ui button(Panel panel) const { return m_oPanels[panel]["Button_Tips_Confirm"]; }

  void AskForData() override {
    Ask(this, tagGMPKG_RCG_BAG_REQ(),
        [](const tagGMPKG_RCG_BAG_ACK&) { SendAndWait(tagGMPKG_FULI_VIPBONUS_DATA_REQ()); });
  }

  void OnLuxuryWelfareCallBack() {
    m_oState.m_nClaimedFlag = 1;
    redraw();
  }

  void OnVipWelfareCallBack() {
    m_oState.m_nVipClaimedFlag = 1;
    redraw();
  }

  void showOffer(Panel panel, const std::vector<tagSTblItemCount>& items, bool earned, bool claimed) {
    ShowItems(m_oPanels[panel], ToItemCounts(items), kBonusSlots);
    button(panel).Show(earned && !claimed);
    m_oPanels[panel]["Image_Text_Yilingqu"].Show(earned && claimed);
  }

  void redraw() {
    const Byte level = player().m_nVipLevel;
    const auto *const own = g_oTblVipBonus.Get(level), *const next = g_oTblVipBonus.Get(Byte(level + 1));
    const CTblVipBonus::CItem bonus = own ? *own : CTblVipBonus::CItem();
    showOffer(kRecharge, bonus.CZItem, m_oState.m_nRechargedFlag != 0, m_oState.m_nClaimedFlag != 0);
    m_oRecharge.Show(m_oState.m_nRechargedFlag == 0);
    showOffer(kVip, bonus.BonusItem, true, m_oState.m_nVipClaimedFlag != 0);
    m_oPanels[kVip]["AtlasLabel_Diamond_Number"].Text(level);
    m_oRoot["Image_Vip_Target"].Show(!next);
    m_oPanels[kNext].Show(next != nullptr)["AtlasLabel_Diamond_Number"].Text(
        std::min(level + 1, kHighestVip));
    m_oPanels[kNext]["Label_Time_Name"].Text(GetStr(4000166, rechargeNeededFor(level + 1)));
    if (next) ShowItems(m_oPanels[kNext], ToItemCounts(next->BonusItem), kBonusSlots);
  }

  Ui m_oPanels[3], m_oRecharge;
  tagGMPKG_FULI_VIPBONUS_DATA_ACK m_oState;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeLuxuryWelfareWnd() { return engine::make<LuxuryWelfareWnd>(); }
