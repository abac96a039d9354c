/*
 * Shows a piece of equipment as a frame chosen by quality and a picture looked up by id and
 * quality. InitWithParams copies the layout into the object first; the update methods then find
 * their images in it by name and keep both numbers, which a clone takes over.
 */
#include "ui/equip_object.h"

#include "engine/layout.h"
#include "model/leader_equip.h"
#include "tables/leader_tables.h"
#include "ui/shader_effects.h"

using namespace engine;

RefPtr<EquipObject> EquipObject::create() { return make<EquipObject>(); }

void EquipObject::InitWithParams(Size size) {
  if (const auto layout = loadLayout("Common_Icon_Shape_Equip.json")) copyFrom(*layout);
  const float width = getContentSize().width;
  // Scales by width alone: 50 wanted of 100 gives 0.5.
  if (size.width != 0 && width > 0) setScale(size.width / width);
}

void EquipObject::copyProperties(const Widget& other) {
  Layout::copyProperties(other);
  const auto* const icon = dynamic_cast<const EquipObject*>(&other);
  if (!icon) return;
  m_nEquip = icon->m_nEquip;
  m_nQuality = icon->m_nQuality;
  setTag(kCloneTag);
}

void EquipObject::UpdateItemByGMDT_LEADEREQUIP(const CGMLeaderEquip& equip) {
  UpdateItemByEquipId(equip.m_nEquip, equip.m_nQuality);
}

void EquipObject::UpdateItemByEquipId(uint16_t equip, uint16_t quality) {
  m_nEquip = equip;
  m_nQuality = quality;
  const Ui ui(this);
  // The frame depends only on the low byte: quality 259 uses frame 3.
  ui["Image_Icon_Frame"].Image(Format("normalscene/common/common_icon_b_%d.png", quality & 0xFF));
  const auto* const row = g_oTblLeaderEquip.Get(equip, quality);
  ui["Image_Icon_Png"].Image(row ? Format("equipicon/%d.png", row->EquipID) : "");
}

void EquipObject::PlayLiuGuang() {
  RunLiuGuangEffect(Ui(this)["Image_Icon_Png"], 0, 0.7f, 1.1f, false, false);
}
