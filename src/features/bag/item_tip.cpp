// The tip of an item in the bag, and what its buttons do.
#include "engine/action.h"
#include "features/bag/item_bag_dialog.h"
#include "features/bag/item_multi_use.h"
#include "features/bag/item_rules.h"
#include "features/common/awaited.h"
#include "features/common/copies.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "features/leader/rename.h"
#include "features/leader_equip/equip_data.h"
#include "features/role_equip/role_equip_data.h"
#include "net/packets/item.h"
#include "net/packets/leader.h"
#include "tables/base_tables.h"
#include "tables/plane_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_count.h"
#include "ui/item_got_view.h"
#include "ui/item_object.h"

namespace {
using ItemRow = CTblItem::CItem;
constexpr const char *kInfoTip = "Normal_Bag_Main_Message_Info_Tips.json",
                     *kAttribTip = "Normal_Bag_Main_Message_Attrib_Tips.json";

// --- Using ---

void showBoxButtons(const Ui& tip, uint32_t count) {
  // For a single box one button replaces the two. Above five getDayByIndex gives an empty string,
  // so openTip sets another text afterwards.
  tip["Button_Tips_Confirm"].Show(count != 1).Text(GetStr(1000130, getDayByIndex(count)));  // open so many
  tip["Button_Tips_Cancel"].Show(count != 1).Text(GetStr(1000129));                         // open one
  tip["Button_Tips_Single"].Show(count == 1);
}

ItemObject* showIcon(const Ui& tip, Word item) {
  ItemObject* const icon = ItemObject::PutInto(tip["Panel_Message_Tips_Up"]["Panel_Icon_Shape_Equip"]);
  if (icon) icon->UpdateItemByItemId(item);
  return icon;
}

const tagGMDT_ITEM* itemIn(Word slot, Word item) {
  const tagGMDT_ITEM* const held = GetGMDT_ITEMBySlot(slot);
  return held && held->m_nItem == item ? held : nullptr;
}

// The tip of a box stays open until the last one is gone. What it brought may lie in its slot then.
void showBoxesLeft(Word slot, Word item) {
  const Ui tip = CommonWnd::Get()->GetLayoutByJsonName(kInfoTip);
  // By the time the answer comes, the player may have closed the tip or opened another layout.
  // There is nothing to bring up to date then.
  if (!tip.IsShown() || !CommonWnd::Get()->isEnabled()) return;
  const tagGMDT_ITEM* const left = itemIn(slot, item);
  if (!left) return CommonWnd::Get()->setEnabled(false);
  if (ItemObject* const icon = showIcon(tip, left->m_nItem)) icon->UpdateItemCount(left->m_nCount);
  // With more than five left, the buttons stay as openTip set them. From five down the text names
  // the exact number, and at one the single button takes over.
  if (left->m_nCount <= kBoxesAtOnce) showBoxButtons(tip, left->m_nCount);
}

void useOne(Word slot, Word item) {
  // The tip stays open, so the button can be tapped again before the answer. One request at a time
  // is let through, and only while the slot still holds this box.
  if (IsAwaited(GMPKG_ITEM_USE_REQ) || !itemIn(slot, item)) return;
  // Slot and item go in by value; a pointer to the item could be stale after the answer has
  // changed the bag.
  Ask(&home(), tagGMPKG_ITEM_USE_REQ{slot, 1}, [slot, item](const tagGMPKG_ITEM_USE_ACK& answer) {
    if (answer.m_nResult != 0) return;
    ItemBagDialog::Refresh();
    showBoxesLeft(slot, item);
    ItemGotView::ShowWithItems(answer.m_oVecGetItem);
  });
}

void openLineUp() {
  const auto* const first = g_oTblMix.Get(1);
  // Only the first row sets the level needed. If it is missing, the dialog opens at any level.
  if (first && player().m_nLevel < first->LevelReq) return Toast(first->Tip);
  OpenDialog(kDialogPlanesMix);
}

// The stones 998 down to 991 belong to the parts 1 to 8.
void openLeaderEquipOf(Word stone) {
  // 998 gives 999 - 998 = part 1, and 991 gives part 8. Any other item gives 0.
  const int part = stone >= 991 && stone <= 998 ? 999 - stone : 0;
  if (!EquipData::GetPiece(part)) return Toast(2000013);
  // The part and its row are set before the dialog opens. The bag has to be popped first, or the
  // pop would take the new dialog instead.
  EquipData::GetInstance()->setCrtEquipPart(part);
  EquipData::GetInstance()->setLeaderEquipItem(EquipData::GetRow(part));
  home().PopTopDialog();
  OpenDialog(kDialogLeaderEquip);
}

void use(Word slot, Word item, Byte type) {
  switch (type) {
    case kTypeLeaderEquip:
      // Checked before asking, so a piece that doesn't qualify costs no request.
      if (!MayPutOnLeaderEquip(item)) return Toast(2000012);
      Send(tagGMPKG_LEADEREQUIP_PUTON_REQ{slot});
      break;
    case kTypeLineUp: openLineUp(); break;
    case kTypeLeaderStone: openLeaderEquipOf(item); break;
    case kTypeRoleEquipMaterial:
      RoleEquipData::OpenPage(RoleEquipData::kBagPage);
      OpenDialog(kDialogRoleEquipMaterial);
      break;
    case kTypeGem: RoleEquipData::OpenPage(RoleEquipData::kGemComposePage); break;
    case kTypeHangar: OpenDialog(kDialogBattlePlane); break;
    case kTypeRenameCard: OnRenameClick(); break;
    default:
      // Boxes cover several type numbers, so they are tested here and not by a case. Any type left
      // over does nothing.
      if (IsBox(type) || type == kTypeUsable) useOne(slot, item);
  }
}

void openSeveral(Word item) {
  // The last box may be gone while the tip was still open.
  if (!GetGMDT_ITEMById(item)) return Toast(2000008);
  CommonWnd::Get()->setEnabled(false);
  ItemMultiUseData::GetInstance()->Open(item);
}

void compose(Word slot, Word item) {
  const auto* const recipe = g_oTblHeCheng.Get(item);
  // Stops at the first check that fails: diamonds aren't looked at when the gold is short.
  if (!recipe || !CheckGold(recipe->GoldCost) || !CheckDiamonds(recipe->DiamondCost)) return;
  NetCtrl::GetInstance()->Send(tagGMPKG_ITEM_HECHENG_REQ{slot}, [](void*) { ItemBagDialog::Refresh(); });
}

// --- What it shows ---

// In two columns.
void setTipInfoProps(const Ui& panel, const std::vector<tagSTblProp>& props) {
  const Ui first = panel["Panel_Item_Attribute1"];
  // The three samples give the grid: the second lies one column across from the first, the third
  // one line down.
  const float across = StepBetween(first, panel["Panel_Item_Attribute2"]).x;
  const float down = StepBetween(first, panel["Panel_Item_Attribute3"]).y;
  RemoveCopies(first.Hide());
  for (size_t i = 0; i < props.size(); ++i) {
    const auto* const name = g_oTblPropName.Get(props[i].PropID);
    // The place goes by the index, so an unknown property leaves a gap and the others don't move
    // up.
    if (!name) continue;
    // Index 5 lands in the right column (5 % 2 = 1) of the third line (5 / 2 = 2).
    const Ui line = PlaceCopy(first, i, {across * float(i % 2), down * float(i / 2)});
    line["Label_Item_Attribute1_Text"].Text(name->Name).Color(kPropNameColor);
    line["Label_Item_Attribute1"].Text(props[i].Value);
  }
}

void DrawStars(const Ui& model, int count) {
  RemoveCopies(model.Hide());
  // The lines below read the model's size, which a layout without stars doesn't have.
  if (!model) return;
  const float width = model.Get()->getContentSize().width;
  for (int i = 0; i < count; ++i) {
    // The step is a width and a half, with the half rounded down: 20 wide gives 0, 30, 60; 21 wide
    // gives 0, 31, 62.
    engine::Node* const star = PlaceCopy(model, 1, {float(i) * (float(int(width / 2)) + width), 0}).Get();
    star->setAnchor(0, 0);
    // Begins invisible, then the stars appear one after another: the fourth waits 0.15 seconds and
    // takes 0.05 to fade in.
    star->setOpacity(0);
    star->run(engine::sequence({engine::wait(0.05f * float(i)), engine::fadeIn(0.05f)}));
  }
}

void showStrength(const Ui& tip, const ItemStrength& strength, bool withCombat, bool isMount) {
  const Ui top = tip["Panel_Message_Tips_Up"];
  top["AtlasLabel_Level_Number"].Text(strength.level);
  top["Image_BattleNum_Bg"].Show(withCombat)["Label_Battle_Num"].Text(strength.combat);
  // A mount whose type shows no combat points gets no stars either.
  DrawStars(top["Image_Star"], isMount && !withCombat ? 0 : strength.stars);
  setTipInfoProps(tip["Panel_Message_Tips_Mid"], strength.props);
}

// Opens the layout that suits the item, with its buttons.
Ui openTip(Word slot, const ItemRow& row, const CTblItemType::CItem& type) {
  constexpr Byte kUnsellable = 2;
  // Copies the values it needs, since the buttons call it long after openTip has returned.
  const auto onUse = [slot, item = row.ItemID, type = row.Type] { use(slot, item, type); };
  // Sets all three buttons anew, so that a greyed or hidden one from an earlier tip has no effect.
  // Without a confirm handler the type's own button name would promise a use that isn't there, so
  // a fixed text is shown. The single button stays hidden until showBoxButtons needs it.
  const auto open = [&](const char* file, std::function<void()> confirm, std::function<void()> cancel,
                        uint32_t cancelText, bool closes = true) {
    const Ui tip = CommonWnd::Get()->ShowCommonLayoutFromJsonFile(file, confirm, cancel, closes);
    tip["Button_Tips_Confirm"].Show().Text(confirm ? type.BtnName : GetStr(1000043));
    tip["Button_Tips_Cancel"].Show().Touchable().Gray(false).Text(GetStr(cancelText));
    tip["Button_Tips_Single"].Hide().Tap(onUse);
    return tip;
  };
  // Comes before the tests by type: an item with a recipe gets the button to compose it, whatever
  // its type is.
  if (g_oTblHeCheng.Get(row.ItemID))
    return open(
        kInfoTip, {}, [slot, item = row.ItemID] { compose(slot, item); }, 4000009);
  if (!type.IsAttr && row.Type == kTypeRenameCard) return open(kInfoTip, onUse, {}, 1000043);
  if (!type.IsAttr && IsBox(row.Type)) {
    // Confirm opens several, cancel opens one. The buttons don't close this tip: showBoxesLeft
    // keeps it up to date, and openSeveral closes it itself.
    const Ui tip = open(
        kInfoTip, [item = row.ItemID] { openSeveral(item); }, onUse, 1000129, false);
    const uint32_t held = GetItemCountById(row.ItemID);
    showBoxButtons(tip, held);
    // Replaces the text for exactly five as well. With 4 held, the one from showBoxButtons stays.
    if (held >= kBoxesAtOnce) tip["Button_Tips_Confirm"].Text(GetStr(1000131));
    return tip;
  }
  const Ui tip = open(
      type.IsAttr ? kAttribTip : kInfoTip, onUse, [slot] { handleMainSellBtTouched(slot); }, 2003565);
  // The cancel button sells here, so it is greyed and dead for an item that can't be sold.
  tip["Button_Tips_Cancel"].Touchable(row.SellType != kUnsellable).Gray(row.SellType == kUnsellable);
  return tip;
}
}  // namespace

void ShowItemTip(Word slot) {
  const tagGMDT_ITEM* const item = GetGMDT_ITEMBySlot(slot);
  const ItemRow* const row = item ? g_oTblItem.Get(item->m_nItem) : nullptr;
  const auto* const type = row ? g_oTblItemType.Get(row->Type) : nullptr;
  // Covers an empty slot, an item without a row and a type without a row alike.
  if (!type) return;
  const Ui tip = openTip(slot, *row, *type), top = tip["Panel_Message_Tips_Up"];
  showIcon(tip, row->ItemID);
  ShowItemName(top["Label_Icon_Name"], row->ItemID);
  top["Label_Icon_Type"].Text(" %s", type->TipsTypeName);
  top["AtlasLabel_Level_Number"].Text(row->Level);
  tip["Label_Item_Description"].Text(row->ItemDesc);
  // Has to follow the lines above, since it replaces the table's level with the item's own. Items
  // with a recipe are left out because openTip gave them the layout without attributes.
  if (type->IsAttr && !g_oTblHeCheng.Get(row->ItemID))
    showStrength(tip, GetItemStrength(*item, *row), type->IsFightScore, row->Type == tagGMDT_ITEM::kMount);
}
