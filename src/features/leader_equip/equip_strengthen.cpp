// The panel that raises the level of a piece of the leader's equipment.
#include "features/common/awaited.h"
#include "features/common/copies.h"
#include "features/common/growth.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "features/leader_equip/equip_dialog.h"
#include "net/packets/leader.h"
#include "net/packets/welfare.h"
#include "tables/welfare_tables.h"
#include "ui/item_object.h"

static constexpr int kMaterialTag = 106042, kMoneyTag = 125758;
static constexpr const char* kRepeat = "strengthen";

void EquipDialog::updateLayoutBody() {
  const CGMLeaderEquip* const piece = Piece();
  const Ui& panel = m_oStrengthen.Show(piece != nullptr);
  if (!piece) return;
  const bool top = piece->m_nLevel >= EquipData::kTopLevel;
  panel["Panel_EquipAdvance_Maxlevel"].Show(top);
  panel["Panel_EquipAdvance_Level"].Show(!top);
  const auto* const level = top ? nullptr : LevelRow();
  if (!level) return;

  if (auto* const icon = KeepItem(FindByTag(panel, kMaterialTag), level->Item.ItemID))
    icon->OnTap([this] { OfferGift(); });
  panel["Label_Own"].Text(ItemName(level->Item.ItemID));
  panel["Label_Cost"].Text(CostText(level->Item));
  ShowReady(panel["Button_Intensify"],
            HoldsCost(level->Item) && piece->m_nQuality >= EquipData::kStrengthenQuality);
  panel["Label_Advance_Value"].Text(GetStr(2004029, level->Level, (level->Result - 1) * 100));
  const Dword exp = piece->m_nExp;
  if (level->UpNeedEXP)
    panel["ProgressBar_Equip_Advance"].Percent(float(int(PercentOf(exp, level->UpNeedEXP))));
  panel["Label_EXP_Progress"].Text("%d/%d", exp, level->UpNeedEXP);
  FindByTag(panel, kMoneyTag).Image(level->Diamond ? "common/common_diamond.png" : "common/common_gold.png");
  panel["AtlasLabel_Cost"].Text(level->Diamond ? level->Diamond : level->Gold);
}

// Once when the button is let go, and ever faster while it is held.
void EquipDialog::handleAdvanceTouched(engine::TouchPhase phase) {
  using engine::TouchPhase;
  if (phase == TouchPhase::Moved) return;
  cancel(kRepeat);
  m_fInterval = kFirstInterval;
  if (phase == TouchPhase::Began) RepeatStrengthening(0.48f + m_fInterval);
  if (phase == TouchPhase::Ended) advanceUpdate(false);
}

void EquipDialog::RepeatStrengthening(float delay) {
  every(
      m_fInterval, [this](float) { advanceUpdate(true); }, kRepeat, forever, delay);
}

void EquipDialog::advanceUpdate(bool repeated) {
  const auto* const level = LevelRow();
  if (!level || level->Level >= EquipData::kTopLevel || IsAwaited(GMPKG_LEADEREQUIP_QIANGHUA_REQ)) return;
  if (player().m_nGold < level->Gold || player().m_nDiamond < level->Diamond) return Toast(1000402);
  if (Piece()->m_nQuality < EquipData::kStrengthenQuality) return Toast(4000145);
  if (!HoldsCost(level->Item)) return OfferGift();
  Ask(this, tagGMPKG_LEADEREQUIP_QIANGHUA_REQ{level->Part},
      [this, repeated, before = level->Level](const tagGMPKG_LEADEREQUIP_QIANGHUA_ACK& answer) {
        if (answer.m_nResult == 0) OnStrengthened(answer.m_oOk.m_oLeaderEquip.m_nLevel > before);
        if (!repeated || !isScheduled(kRepeat) || m_fInterval <= 0.1f) return;
        m_fInterval -= 0.05f;
        RepeatStrengthening(m_fInterval);
      });
}

void EquipDialog::OnStrengthened(bool levelled) {
  updateLayoutTop(levelled);
  updateLayoutBody();
  if (levelled) FlashIcon(FindByTag(m_oStrengthen, kMaterialTag));
}

static Word boughtToday(const std::vector<tagGMDT_FULI_GIFT>& gifts, Word item) {
  for (const tagGMDT_FULI_GIFT& gift : gifts) {
    const auto* const row = g_oTblFuLiGiftLimit.Get(gift.m_nGift);
    if (row && row->Items.ItemID == item) return gift.m_nBought;
  }
  return 0;
}

// The gift pack that sells the material.
void EquipDialog::OfferGift() {
  cancel(kRepeat);
  if (!LevelRow()) return;
  Ask(this, tagGMPKG_FULI_GIFT_DATA_REQ{1},
      [item = LevelRow()->Item.ItemID](const tagGMPKG_FULI_GIFT_DATA_ACK& answer) {
        auto* const layer = home().getDialogLayer();
        if (answer.m_nResult != 0 || !layer) return;
        EquipData::GetInstance()->setGifts(answer.m_oVecGift);
        layer->ShowChooseBuyCountView(item, boughtToday(answer.m_oVecGift, item), kDialogLeaderEquip);
      });
}
