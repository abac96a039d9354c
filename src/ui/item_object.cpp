/*
 * Draws an item's icon from a layout chosen by type. InitWithParams copies the layout's widgets
 * in; the UpdateItem calls then set the id, and show() derives picture, frame and marks from the
 * tables. Counts, levels and a special quality are set after the item, because show() resets the
 * quality and a count needs a table row. Widgets are looked up by name at each use, so copied or
 * replaced children leave no stale pointers behind.
 */
#include "ui/item_object.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

#include "base/screen.h"
#include "base/text.h"
#include "engine/action.h"
#include "engine/clock.h"
#include "engine/layout.h"
#include "engine/particles.h"
#include "model/player.h"
#include "tables/companion_tables.h"
#include "tables/leader_tables.h"
#include "tables/plane_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_count.h"
#include "ui/quality.h"
#include "ui/shader_effects.h"

using namespace engine;

namespace {
// GetItemCountById divides the gold by 10,000 for this id, and UpdateItemCount multiplies it back
// for display.
constexpr uint16_t kGoldInTenThousands = 2;
constexpr uint8_t kPlaneFragment = 30, kCommanderEquip = 13, kMountFragment = 59;
constexpr uint32_t kLevelText = 4000202;
constexpr int kGhostTag = 9989;  // the copy that rises and fades

// The order must follow ItemObjectType, as the type is the index; OwnPlane, the last, uses the
// plain item layout again. A type beyond the table gives null, and the icon then gets no widgets.
const char* layoutOf(ItemObject::ItemObjectType type) {
  static constexpr const char* files[] = {"Common_Icon_Shape_Item.json",    "Common_Icon_Shape_Material.json",
                                          "Common_Icon_Shape_Equip.json",   "Common_Icon_Shape_Chapter.json",
                                          "Common_Icon_Shape_Lottery.json", "Common_Icon_Shape_Gem.json",
                                          "Common_Icon_Shape_Item.json"};
  return size_t(type) < std::size(files) ? files[type] : nullptr;
}
}  // namespace

// --- Making ---

RefPtr<ItemObject> ItemObject::create() { return make<ItemObject>(); }

ItemObject* ItemObject::PutInto(const Ui& panel, ItemObjectType type) {
  if (!panel) return nullptr;
  // The loop runs over its own list, so removing an icon from the panel doesn't disturb it. Other
  // children of the panel stay.
  const auto children = panel.Get()->getChildren();
  for (const auto& child : children) {
    if (dynamic_cast<ItemObject*>(child.get())) child->remove();
  }
  const auto icon = create();
  const Size room = panel.Get()->getContentSize();
  // The shorter side decides: a panel of 120 by 90 gets an icon of 90 by 90.
  const float side = std::min(room.width, room.height);
  icon->InitWithParams(type, {side, side});
  icon->setAnchor(0.5f, 0.5f);
  icon->setPosition(panel.Get()->getCenter());
  panel.Get()->add(icon);
  // The panel keeps the icon alive; the caller gets only a plain pointer.
  return icon;
}

Ui ItemObject::part(const char* name) const { return Ui(const_cast<ItemObject*>(this))[name]; }

void ItemObject::InitWithParams(ItemObjectType type, Size size, bool grayWhenMissing) {
  m_bGrayWhenMissing = grayWhenMissing;
  // The type alone isn't enough here: a new icon already has type Item but no children yet. The
  // gray setting above is taken over in either case and shows at the next item update.
  if (type == m_nType && !getChildren().empty()) return;
  removeAllChildren();
  m_nType = type;
  const char* const file = layoutOf(type);
  if (const auto layout = file ? loadLayout(file) : nullptr) copyFrom(*layout);
  // These marks belong to certain items or states, so they stay hidden until a later call shows
  // them.
  for (const char* mark : {"Image_Refine_Lv", "Image_Icon_Fragment_Quality", "Image_Plane_Judge",
                           "Image_Number_Bg", "Image_Corner", "Image_Corner_Extra"}) {
    part(mark).Hide();
  }
  const float width = getContentSize().width;
  // The scale comes from the width alone: a layout 100 wide asked to be 80 gets 0.8. The height
  // only has to differ from 0.
  if (size.width != 0 && size.height != 0 && width > 0) setScale(size.width / width);
  bindInfo();
  part("Panel_Touch").Touchable(false);
}

void ItemObject::AutoContentSize(int width, int height) {
  const Size size = getContentSize();
  if (getScale() == 0) return;
  // The extra room is given in the parent's units, while the content size is in the icon's own: 20
  // more at scale 0.5 adds 40.
  setContentSize({size.width + float(width) / getScale(), size.height + float(height) / getScale()});
}

// Carries over what identifies the item, but not count, quality or levels, which start at their
// defaults in the copy. A plain layout, as InitWithParams loads it, has none of this to give.
void ItemObject::copyProperties(const Widget& other) {
  Layout::copyProperties(other);
  const auto* const icon = dynamic_cast<const ItemObject*>(&other);
  if (!icon) return;
  m_nType = icon->m_nType;
  m_nItem = icon->m_nItem;
  m_nSlot = icon->m_nSlot;
  m_bGrayWhenMissing = icon->m_bGrayWhenMissing;
  setTag(kCloneTag);
}

void ItemObject::copyChildren(const Widget& other) {
  Layout::copyChildren(other);
  if (dynamic_cast<const ItemObject*>(&other)) bindInfo();  // or taps would tell about the other's item
}

// --- The item ---

tagGMDT_ITEM* ItemObject::getGMDT_ITEMData() const {
  tagGMDT_ITEM* const record = m_nSlot == kNoSlot ? nullptr : GetGMDT_ITEMBySlot(uint16_t(m_nSlot));
  // A slot can hold something else by now. If slot 7 had item 500 and now has 612, the record is
  // looked up by id 500 instead.
  return record && record->m_nItem == m_nItem ? record : GetGMDT_ITEMById(m_nItem);
}

void ItemObject::UpdateItemByItemId(uint16_t item) {
  m_nItem = item;
  // Forgets the certain piece shown before, so that lookups go by id.
  m_nSlot = kNoSlot;
  updateItem();
}

void ItemObject::UpdateItemByGMDT_ITEM(const tagGMDT_ITEM& record) {
  m_nItem = record.m_nItem;
  m_nSlot = record.m_nSlot;
  // Whether it is owned comes from the given record, not from the bag. Only the id and slot are
  // kept, never the record's address.
  show(record.m_nCount > 0);
}

void ItemObject::UpdateItemByGMDT_ITEM_COUNT(const tagGMDT_ITEM_COUNT& item) {
  UpdateItemByItemId(item.m_nItem);
  UpdateItemCount(item.m_nCount);
}

void ItemObject::UpdateItem(const tagSTblItemCount& item) {
  UpdateItemByItemId(item.ItemID);
  UpdateItemCount(item.Count);
}

void ItemObject::updateItem() {
  const tagGMDT_ITEM* const record = getGMDT_ITEMData();
  show(record && record->m_nCount > 0);
}

// Hides the marks of the item before, as the steps below only show those that apply. Without a
// table row the picture, frame and number are blanked.
void ItemObject::show(bool owned) {
  for (const char* mark : {"Image_Icon_Fragment", "Image_Icon_Fragment_Quality", "Image_Plane_Judge"}) {
    part(mark).Hide();
  }
  const CTblItem::CItem* const row = getTblItem();
  if (row) {
    UpdateQuality(0);
    updateItemIcon(*row, owned);
    UpdateFragmentVisible(*row);
  } else {  // the icon may have shown another one
    part("Image_Icon_Png").Image("");
    part("Image_Icon_Frame").Image("");
    UpdateItemCount("");
  }
  // Comes last because updateItemIcon uses the same mark for commander equipment, and a mount's
  // picture has to win. It also runs without a row, since the mount table is searched by id.
  UpdateMountInfo(row);
}

void ItemObject::UpdateQuality(uint16_t quality) {
  const CTblItem::CItem* const row = getTblItem();
  if (!row) return;
  // A given quality goes before the table's, but for OwnPlane the quality of the player's plane
  // replaces both.
  m_nQuality = quality ? quality : row->Quality;
  if (m_nType == OwnPlane) {
    if (const CGMMember* plane = CGMPlayer::GetInstance()->m_oMemberBag.GetMemberByID(m_nItem)) {
      m_nQuality = plane->m_nQuality;
    }
  }
  showFrame(*row);
}

void ItemObject::showFrame(const CTblItem::CItem& row) {
  if (m_nType == Chapter || !layoutOf(m_nType)) return;
  const Ui frame = part("Image_Icon_Frame");
  if (m_nType != Gem) {
    // Pictures exist per full hundred, so 430 uses the one for 400.
    frame.Image(Format("normalscene/common/common_icon_b_%d.png", m_nQuality / 100 * 100));
    return;
  }
  static constexpr const char* frames[] = {
      "normalscene/plane/plane_advance_green_bg.png", "normalscene/plane/plane_advance_blue_bg.png",
      "normalscene/plane/plane_advance_purple_bg.png", "normalscene/plane/plane_advance_orange_bg.png"};
  // Colors 2 to 5 select the four frames. For 0 or 1 the unsigned subtraction wraps to a huge
  // number, which the range check turns away.
  const size_t color = size_t(row.Color) - 2;  // one without a frame keeps the last
  if (color < std::size(frames)) frame.Image(frames[color]);
}

void ItemObject::updateItemIcon(const CTblItem::CItem& row, bool owned) {
  part("Image_Icon_Png")
      .Image(Format(m_nType == Gem ? "roleequipgemicon/%d.png" : "itemicon/%d.png", row.Icon));
  // Called for owned items too, so that an icon turned gray earlier gets its colors back.
  setGray(m_bGrayWhenMissing && !owned);
  if (row.Type != kCommanderEquip) return;
  const auto* const equip = g_oTblRoleEquip.Get(m_nItem);
  if (!equip) return;
  part("Image_Icon_Fragment_Quality")
      .Show()
      .Image(Format("normalscene/common/commander_%d.png", equip->Quality));
}

void ItemObject::UpdateFragmentVisible(const CTblItem::CItem& row) {
  if (m_nType == OwnPlane) return;
  const auto* const type = g_oTblItemType.Get(row.Type);
  if (!type || type->IconTypeName != "Common_Icon_Shape_Material") return;
  SetFragmentVisible(true);
  // For plane fragments the icon number is also the plane's id in the member table, which leads to
  // its grade.
  const auto* const plane = type->TypeID == kPlaneFragment ? g_oTblMember.Get(row.Icon) : nullptr;
  if (plane) part("Image_Plane_Judge").Show().Image(GetElementByID(plane->PingJia.Grade));
}

void ItemObject::UpdateMountInfo(const CTblItem::CItem* row) {
  const auto* const mount = g_oTblGuaZai.Get(m_nItem);
  // The mount table decides first. For a fragment the place is in the low byte of Result: 0x0203
  // gives 3, so the third picture. 0 means no mark.
  const int place = mount ? mount->Position : row && row->Type == kMountFragment ? row->Result & 0xFF : 0;
  if (place == 0) return;
  static constexpr const char* pictures[] = {
      "normalscene/guazai/text_liao.png", "normalscene/guazai/text_tou.png",
      "normalscene/guazai/text_dan.png", "normalscene/guazai/text_fu.png"};
  const Ui mark = part("Image_Icon_Fragment_Quality").Show();
  if (place <= int(std::size(pictures))) mark.Image(pictures[place - 1]);
}

// --- Count and marks ---

void ItemObject::UpdateItemCount(int64_t count, bool force, bool showAlways) {
  if ((count < 0 && !showAlways) || !getTblItem()) return;
  const bool tenThousands = m_nItem == kGoldInTenThousands;
  const bool visible = count > 1 || showAlways || tenThousands;
  part("Image_Number_Bg").Show(visible);
  const Ui label = part("Label_Item_Number").Show(visible);
  // Only the text is converted: 5 of item 2 is written as 50,000, shortened by AutoUnitScale,
  // while getCount() still returns 5.
  label.Text(AutoUnitScale(tenThousands ? count * 10'000 : count));
  // Stored even with the effect off, so that switching it on later compares with the latest count.
  const int64_t before = std::exchange(m_nCount, count);
  // From 0 to 8 nothing pulses, as that is usually the first filling; from 8 to 9 it does. `force`
  // skips the comparison but not the effect switch.
  if (!m_bEffectOn || !(force || (before != 0 && before != count))) return;
  UseItem();
  PlayLiuGuang(false);
}

// Digits are shortened like a count, other text stands as it is, and empty text hides the label
// and its background. The stored count doesn't change.
void ItemObject::UpdateItemCount(const std::string& text) {
  part("Image_Number_Bg").Show(!text.empty());
  const Ui label = part("Label_Item_Number").Show(!text.empty());
  label.Text(IsNumber(text) ? AutoUnitScale(std::strtoll(text.c_str(), nullptr, 10)) : text);
}

// The level takes the place of the count in the same label, so a later UpdateItemCount overwrites
// it.
void ItemObject::UpdateGemLevel(uint8_t level) {
  if (m_nType != Gem) return;
  SetCountBGVisible(true);
  part("Label_Item_Number").Show().Text(GetStr(kLevelText, level));
}

void ItemObject::setEquipLevel(uint16_t level) {
  // Kept even when the layout has no label for it, so the getter works for every type.
  m_nEquipLevel = level;
  const Ui label = part("Label_Level_Number");
  if (!label) return;
  label.Show().Text(GetStr(kLevelText, level));
  part("Image_Quality_Grade_Bg1").Show();
}

void ItemObject::setEquipQuality(const std::string& text) {
  // The plus sign is stored as well: "3" is shown, and returned by the getter, as "+3".
  m_strEquipQuality = text.empty() ? "" : "+" + text;
  const Ui label = part("Label_Number");
  if (!label) return;
  label.Show().Text(m_strEquipQuality);
  if (const auto* row = getTblItem()) label.Color(GetColorByColor(row->Color));
  part("Image_Quality_Grade_Bg2").Show(!text.empty());
}

void ItemObject::UpdateEquipRefineLvByRefineLv(uint16_t level) {
  const Ui badge = part("Image_Refine_Lv");
  // The badge is for qualities 401 to 499. It reads the current quality, so the item has to be set
  // first.
  if (m_nQuality <= 400 || m_nQuality >= 500) {
    badge.Hide();
  } else if (m_nType == Equip) {
    badge.Show().Image(Format("equiprefinefont/refine_%u.png", level));
  }
}

// --- Touches ---

void ItemObject::setTouchEnabled(bool on) {
  // The icon itself stays off whatever is asked; the request goes to the picture below.
  Layout::setTouchEnabled(false);
  if (getChildren().empty()) return;  // still being made
  part("Image_Icon_Frame").Enable(false);
  part("Image_Icon_Png").Touchable(on);
  part("Label_Item_Number").Enable(false);
}

void ItemObject::addTouchEventListener(TouchCall listener) {
  if (auto* const picture = part("Image_Icon_Png").As<Widget>()) picture->onTouch(std::move(listener));
}

void ItemObject::OnTap(std::function<void()> call) {
  setTouchEnabled(true);
  part("Image_Icon_Png").Tap(std::move(call));
}

void ItemObject::bindInfo() {
  // The handler holds this very icon, which is why each copy has to bind its own. It gets taps
  // only once SetItemInfoTouchEnable has turned the panel on.
  auto* const panel = part("Panel_Touch").As<Widget>();
  if (panel) panel->onTap(guarded(this, [this] { onInfo(); }));
}

void ItemObject::SetItemInfoTouchEnable(bool on) { part("Panel_Touch").Touchable(on).Show(on); }

void ItemObject::onInfo() {
  const CTblItem::CItem* const row = getTblItem();
  if (!row) return;
  if (m_bGetway) return screen::port().showWaysTo(row->ItemID);
  const ItemObjectType kind = m_nType;  // the tip may replace the layout that this icon stands in
  // From here on only `row`, which belongs to the table, and `kind` are used, because this icon
  // may be gone after the call.
  const Ui tip = CommonWnd::ShowLayout("Normal_Item_Message_Info_Tips.json");
  if (Node* const panel = tip["Panel_Icon_Shape_Equip"].Get()) {
    panel->removeAllChildren();
    PutInto(panel, kind)->UpdateItemByItemId(row->ItemID);
  }
  tip["Button_Tips_Confirm"].Text(GetStr(1000043));
  SetTextNameColor(tip["Label_Icon_Name"].Text(row->Name), row->Color);
  tip["AtlasLabel_Level_Number"].Text(row->Level);
  const auto* const type = g_oTblItemType.Get(row->Type);
  tip["Label_Icon_Type"].Text(type ? type->TypeName : "");
  tip["Label_Item_Description"].Text(row->ItemDesc);
}

// --- Animations ---

// False while the last one still runs.
static bool mayStart(int64_t& until, int milliseconds) {
  const int64_t now = engine::clock().steadyMilliseconds();
  if (now < until) return false;
  // The end time is the caller's field: a start at 1000 for 800 refuses a call at 1500 and allows
  // one at 1800.
  until = now + milliseconds;
  return true;
}

void ItemObject::PlayLiuGuang(bool repeat) {
  if (mayStart(m_nLightUntil, 800)) {
    RunLiuGuangEffect(part("Image_Icon_Png"), 45, 0.7f, 1.1f, repeat, false);
  }
}

void ItemObject::UseItem() {
  Node* const label = part("Label_Item_Number").Get();
  if (!label) return;
  // Stops a pulse still under way, so that quick changes don't pull at the scale together. The new
  // one ends at 1 again.
  label->stopAllActions();
  label->run(sequence({scaleTo(0.32f, 1.3f), scaleTo(0.16f, 1)}));
}

void ItemObject::PlayScaleAnimate() {
  // The 560 milliseconds outlast the 350 of the scaling below, so the scale saved next is normally
  // the resting one.
  if (!mayStart(m_nPopUntil, 560)) return;
  if (getScale() != 0) m_fRestScale = getScale();  // 0: the last one never ran
  stopAllActions();
  setOpacity(0);
  setScale(0);
  run(sequence({together({scaleTo(0.2f, 1.5f), fadeIn(0.2f)}), scaleTo(0.15f, m_fRestScale)}));
}

void ItemObject::PlayDisappearAnimate() {
  if (Node* const picture = part("Image_Icon_Png").Get()) {
    picture->run(together({scaleTo(0.32f, 2), fadeOut(0.32f)}));
  }
  // Waits as long as the picture takes to fade, then the icon removes itself; pointers to it
  // mustn't be used after that.
  run(sequence({wait(0.32f), removeSelf()}));
}

void ItemObject::PlayUpFadeAnimate() {
  // The copy rises 45 above its place, beyond the icon's edge, where clipping would cut it off.
  setClipping(false);
  // Must happen before the cloning, or the new copy would contain the old one.
  if (Node* const last = childByTag(kGhostTag)) last->remove();
  const auto ghost = clone();
  ghost->setTouchEnabled(false);
  ghost->setEnabled(false);
  // The copy is a child of this icon and already shrinks or grows with it, so its own scale is 1.
  ghost->setScale(1);
  ghost->setAnchor(0.5f, 0.5f);
  ghost->setPosition(getCenter());
  // Replaces the tag that cloning gave it, so that the next call can find it.
  add(ghost, 1000, kGhostTag);
  ghost->run(
      together({scaleTo(0.3f, 1.1f), sequence({fadeOut(0.32f), removeSelf()}), moveBy(0.24f, Vec2{0, 45})}));
}

void ItemObject::PlayUpgradeAnimate() {
  const auto shine = Particles::load("uieffect/tongyongshengjilizi.plist");
  if (!shine) return;
  shine->setDuration(3);
  // Nothing here keeps hold of the particles, so they have to remove themselves when done.
  shine->setAutoRemove(true);
  shine->setPosition(getCenter());
  add(shine, 10);
}
