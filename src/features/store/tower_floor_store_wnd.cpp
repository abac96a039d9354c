// Tiers of five packages, unlocked by floors of the boss tower. The server picks which package is bought.
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/common/asking_wnd.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/store/goods.h"
#include "features/tower/boss_tower_data.h"
#include "net/packets/mode_stores.h"
#include "tables/item_tables.h"
#include "tables/picks.h"
#include "tables/shop_tables.h"

namespace {
using Tier = CTblTowerFloorStore::CItem;
constexpr size_t kPackages = 5;
constexpr int kNoLaterTier = 1711, kFloorTooLow = 1712, kNothingBought = 1713;

class TowerFloorStoreWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Starcraft_Store.json");
    BindCloseButton();
    FindWidgets({{"Image_Buff_Checked", Ui::Hidden},
                 {"Panel_Store_Buy", m_oBuying},
                 {"Button_Tips_Confirm", m_oBuy, &TowerFloorStoreWnd::TouchBuyButton, Ui::In{m_oBuying}},
                 {"Button_Tips_Cancel", &TowerFloorStoreWnd::TouchNextButton, Ui::In{m_oBuying}},
                 {"Panel_Store_Buy_Clear", m_oAllBought, Ui::Hidden},
                 {"Panel_Icon_Shape_Item%d", m_oCells},
                 {"Image_Buy_Clear%d", m_oMarks, Ui::Hidden}});
  }
  void Enter(bool opened) override {
    if (!opened) AskForData();
  }
  void ReceiveData(void* record) override {
    const auto& answer = *static_cast<tagGMPKG_TOWER_FLOOR_STORE_DATA_ACK*>(record);
    if (!Opens(answer)) return;
    m_oData = answer;
    stateUpdate();
  }

 private:
  void AskForData() override { SendAndWait(tagGMPKG_TOWER_FLOOR_STORE_DATA_REQ()); }
  int64_t PriceIn(const Tier& tier) const { return tier.Cost + int64_t{tier.AddCost} * m_oData.m_nBought; }
  const Tier* NextTier() const {
    const auto tiers = g_oTblTowerFloorStore.Rows();
    return tables::firstAtLeast(tiers, &Tier::CondFloor, m_oData.m_nFloor + 1);
  }

  void stateUpdate() {
    const Tier* const tier = g_oTblTowerFloorStore.Get(m_oData.m_nFloor);
    if (!tier) return;
    m_oRoot["Label_Buy_Tips1"].Text(GetStr(1000536, tier->CondFloor));
    for (size_t i = 0; i < kPackages; ++i) ShowPackage(i);
    const bool selling = m_oData.m_nBought < kPackages, finished = !selling && !NextTier();
    m_oBuying.Show(!finished);
    m_oAllBought.Show(finished);
    m_oBuying["AtlasLabel_Diamond_Number"].Show(selling).Text(PriceIn(*tier));
    m_oBuying["Image_Diamond"].Show(selling);
    m_oBuy.Gray(!selling).Touchable(selling);
  }

  void ShowPackage(size_t index) {
    const auto* const package = index < m_oData.m_oVecItem.size() ? &m_oData.m_oVecItem[index] : nullptr;
    m_oCells[index].Show(package);
    m_oMarks[index].Show(package && package->m_nBoughtFlag == 1);
    if (!package) return;
    const auto* const item = g_oTblItem.Get(package->m_nItem);
    m_oCells[index]["AtlasLabel_Diamond_Number"].Text(item ? int64_t(item->UnitPrice * package->m_nCount)
                                                           : 0);
    ShowItem(m_oCells[index], package->m_nItem, package->m_nCount);
  }

  void TouchBuyButton() {
    if (IsSettling(GMPKG_TOWER_FLOOR_STORE_BUY_REQ)) return;
    const Tier* const tier = g_oTblTowerFloorStore.Get(m_oData.m_nFloor);
    if (!tier || !CanPay(tier->CostType, PriceIn(*tier))) return;
    Ask(this, tagGMPKG_TOWER_FLOOR_STORE_BUY_REQ(), [this](const tagGMPKG_TOWER_FLOOR_STORE_BUY_ACK& answer) {
      if (!Accepted(answer)) return;
      m_oData.m_nBought = answer.m_nBought;
      m_oData.m_oVecItem = answer.m_oVecItem;
      stateUpdate();
    });
  }

  void TouchNextButton() {
    const Tier* const next = NextTier();
    if (m_oData.m_nBought == 0) return ErrorWarning(kNothingBought);
    if (!next) return ErrorWarning(kNoLaterTier);
    if (BossTowerData::GetInstance()->GetCurFloor() < next->CondFloor) return ErrorWarning(kFloorTooLow);
    Ask(this, tagGMPKG_TOWER_FLOOR_STORE_NEXT_REQ(),
        [this](const tagGMPKG_TOWER_FLOOR_STORE_NEXT_ACK& answer) {
          if (!Accepted(answer)) return;
          m_oData = answer;
          stateUpdate();
        });
  }

  tagGMPKG_TOWER_FLOOR_STORE_DATA_ACK m_oData;
  Ui m_oBuying, m_oBuy, m_oAllBought, m_oCells[kPackages], m_oMarks[kPackages];
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeTowerFloorStoreWnd() { return engine::make<TowerFloorStoreWnd>(); }
