// Energy for diamonds, a few times a day.
#include "features/common/asking_wnd.h"
#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "features/nebula/nebula_mine_data.h"
#include "net/packets/nebula.h"
#include "tables/shop_tables.h"

namespace {

int bought() { return NebulaMineData::GetInstance()->m_oBag.m_nBought; }
const CTblSpBuy::CItem* nextPurchase() { return g_oTblSpBuy.Get(Byte(bought() + 1)); }

int purchasesAllowed() {
  const auto* const row = g_oTblSpVip.Get(player().m_nVipLevel);
  return row ? row->NebulaEnergyBuyTimes : 0;
}

int firstVipToBuy() {
  Byte level = 0;
  while (level < UINT8_MAX && g_oTblSpVip.Get(level) && g_oTblSpVip.Get(level)->NebulaEnergyBuyTimes == 0)
    ++level;
  return level;
}

class NebulaBuyEnWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Zijing_Power.json");
    for (const char* name : {"Button_Tips_Close", "Button_Tips_Cancel"}) CloseOnTap(m_oRoot[name]);
    m_oRoot["Button_Tips_Confirm"].Tap(this, &NebulaBuyEnWnd::OnBuyEnClick);
    m_oRoot["Button_Chongzhi"].Tap(OpenRechargeDialog);
    Listen(this, "NC_NEBULA_ENERGY_NTF", &NebulaBuyEnWnd::UpdateWnd);
  }

  void UpdateWnd() override {
    const int allowed = purchasesAllowed();
    m_oRoot["Button_Chongzhi"].Show(allowed == 0);
    m_oRoot["Label_Jinriyigoumai_Text"].Text(GetStr(1000208, bought()));
    m_oRoot["Label_Haikeyigoumai_Text"].Text(bought() < allowed ? GetStr(1000209, allowed - bought())
                                             : allowed != 0     ? GetStr(1000229)
                                                                : GetStr(2000097, firstVipToBuy()));
    if (const auto* const next = nextPurchase()) {
      m_oRoot["AtlasLabel_Zijing_Number"].Text(next->GetNebulaEnergy);
      m_oRoot["AtlasLabel_Diamond_Number"].Text(next->EnergyDiamondCost);
    }
  }

 private:
  void OnBuyEnClick() {
    if (bought() >= purchasesAllowed() || !nextPurchase()) return Toast(1000229);
    if (!CheckDiamonds(nextPurchase()->EnergyDiamondCost)) return;
    Ask(this, tagGMPKG_NEBULA_BUYENERGY_REQ{}, [](const tagGMPKG_NEBULA_BUYENERGY_ACK& answer) {
      if (answer.m_nResult == 0) Toast(1000105);
      home().CloseDialog(kDialogNebulaBuyEn);
    });
  }
};

}  // namespace

engine::RefPtr<UIBaseWnd> makeNebulaBuyEnWnd() { return engine::make<NebulaBuyEnWnd>(); }
