// The small dialog that asks how many gift packs to buy.
#include <algorithm>

#include "dialogs/dialog_ui_layer.h"
#include "dialogs/normal_scene_data.h"
#include "features/leader_equip/equip_data.h"
#include "features/welfare/gift_chooser.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/packets/welfare.h"
#include "tables/welfare_tables.h"
#include "ui/common_wnd.h"
#include "ui/error_warning.h"
#include "ui/global_logic_data.h"
#include "ui/message_wnd.h"

Dword GetNormalBuyCost(Byte n, const std::vector<tagSTblFuLiGiftCost>& steps) {
  return Dword(GiftStepOf(steps, n));
}

Dword GetNormalBuyCostCount(Byte first, Byte last, const std::vector<tagSTblFuLiGiftCost>& steps) {
  Dword total = 0;
  for (int n = first; n <= last; ++n) total += GetNormalBuyCost(Byte(n), steps);
  return total;
}

static const CTblFuLiGiftLimit::CItem* findGift(Word item) {
  const auto rows = g_oTblFuLiGiftLimit.Rows();
  const auto found = std::ranges::find(rows, item, [](const auto& row) { return row.Items.ItemID; });
  return found == rows.end() ? nullptr : &*found;
}

void NormalSceneDialogUILayer::ShowChooseBuyCountView(Word item, Word bought, Dialog_Type asker) {
  const Ui layout = CommonWnd::ShowLayout(kGiftChooserFile);
  const auto* const gift = findGift(item);
  if (!gift) {
    MessageWnd::CenterMessage(Format("%d not found in fuLiGiftLimit.tbl", item));
    CommonWnd::Get()->setEnabled(false);
    return;
  }
  const GiftOffer offer(gift->ID, bought);
  const int left = offer.left;
  ShowGiftOffer(layout, offer);
  const std::function<void(int)> choose =
      engine::guarded(this, [this, layout, bought, costs = gift->Cost](int count) {
        setChooseCount(Byte(count));
        setTotalCost(count > 0 ? GetNormalBuyCostCount(Byte(bought + 1), Byte(bought + count), costs) : 0);
        layout["Label_Sold_Num"].Text(count);
        layout["AtlasLabel_Diamond_Number"].Text(getTotalCost());
      });
  choose(left > 0 ? 1 : 0);
  layout["Button_Sold_Minus"].Tap([this, choose] {
    if (getChooseCount() > 1) choose(getChooseCount() - 1);
  });
  layout["Button_Sold_Add"].Tap([this, choose, left] {
    if (getChooseCount() < left) choose(getChooseCount() + 1);
  });
  layout["Button_Sold_Max"].Tap([choose, left] { choose(left); });
  layout["Button_Tips_Confirm"].Tap(engine::guarded(this, [this, asker, id = gift->ID] {
    CommonWnd::Get()->setEnabled(false);
    buyGift(id, asker);
  }));
}

static void enterTopDialog() {
  if (UIBaseWnd* top = NormalSceneData::GetInstance()->GetTopDialog()) top->Enter(false);
}

static void onBought(const tagGMPKG_FULI_GIFT_BUY_ACK& answer, Dialog_Type asker) {
  if (answer.m_nResult != 0) return ErrorWarning(answer.m_nResult);
  if (asker == kDialogLeaderEquip) EquipData::GetInstance()->setGifts(answer.m_oVecGift);
  enterTopDialog();
  ShowGiftGain(answer.m_oVecItem);
}

void NormalSceneDialogUILayer::buyGift(Word gift, Dialog_Type asker) {
  if (int64_t{getTotalCost()} > CGMPlayer::GetInstance()->m_nDiamond) return SHOW_DIAMOND_MESSAGE();
  if (getChooseCount() == 0) return;
  const auto order = GiftOrder(kLimitedGifts, gift, getChooseCount());
  if (!order) return;
  NetCtrl::GetInstance()->Ask<tagGMPKG_FULI_GIFT_BUY_ACK>(
      *order, [asker](const tagGMPKG_FULI_GIFT_BUY_ACK& answer) { onBought(answer, asker); });
}
