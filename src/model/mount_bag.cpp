#include "model/mount_bag.h"

#include "model/lists.h"
#include "tables/companion_tables.h"

static int positionOf(const tagGMDT_ITEM& mount) {
  const auto* row = g_oTblGuaZai.Get(mount.m_nItem);
  return row ? row->Position : -1;
}

void CGMMountBag::UpdateMountItem(const tagGMDT_ITEM& item) { PutRecord(m_oVecGuaZais, positionOf, item); }

const tagGMDT_ITEM* CGMMountBag::At(Byte position) const {
  return tables::firstOf(m_oVecGuaZais, positionOf, position);
}

// The part of the properties that grows with a level of the mount.
static void addGrown(const tagGMDT_ITEM& mount, Word level, PropList& out) {
  const auto* row = g_oTblGuaZai.Get(mount.m_nItem);
  const auto* grown = row ? g_oTblGuaZaiLevel.Get(row->Position, level) : nullptr;
  if (grown) GetBasicPropValues(row->AdvanProp, out, grown->PropCoe);
}

static void addBasic(const tagGMDT_ITEM& mount, PropList& out) {
  if (const auto* row = g_oTblGuaZai.Get(mount.m_nItem)) GetBasicPropValues(row->Property, out);
}

void CGMMountBag::GetPropsByItem(PropList& out, const tagGMDT_ITEM& item) {
  addBasic(item, out);
  addGrown(item, item.m_oMount.m_nLevel, out);
  GetBasicPropValues(item.m_oMount.m_oVecStarProps, out);
}

void CGMMountBag::GetPropsByItem(PropMap& map, const tagGMDT_ITEM& item) {
  PropList props;
  GetPropsByItem(props, item);
  GetBasicPropValuesMap(props, map);
}

void CGMMountBag::GetProps(PropList& out) const {
  for (const tagGMDT_ITEM& mount : m_oVecGuaZais) GetPropsByItem(out, mount);
}

void CGMMountBag::GetPropsMapByPos(PropMap& map, Byte position) const {
  if (const auto* mount = At(position)) GetPropsByItem(map, *mount);
}

void CGMMountBag::GetStarupProps(PropMap& map, Word slot) const {
  const auto* const mount = tables::firstOf(m_oVecGuaZais, &tagGMDT_ITEM::m_nSlot, slot);
  if (!mount) return;
  PropList props;
  GetBasicPropValues(mount->m_oMount.m_oVecStarProps, props);
  GetBasicPropValuesMap(props, map);
}

void CGMMountBag::GetStrengthenProps(PropMap& map, Byte position) const {
  const auto* const mount = At(position);
  if (!mount) return;
  PropList props;
  addGrown(*mount, mount->m_oMount.m_nLevel, props);
  GetBasicPropValuesMap(props, map);
}

void CGMMountBag::GetRefineProps(PropMap& map, Byte position) const {
  const auto* const mount = At(position);
  if (!mount) return;
  PropList props;
  addBasic(*mount, props);
  addGrown(*mount, mount->m_oMount.m_nStar, props);
  GetBasicPropValuesMap(props, map);
}

void CGMMountBag::GetPropsAchieve(PropList& out) const {
  std::map<Word, Byte> counts;
  CheckMountAchieve(counts);
  for (const auto& row : g_oTblGuaZaiJingTong.Rows()) {
    int count = 0;
    for (const auto& [quality, mounts] : counts) count += quality >= row.NeedQual ? mounts : 0;
    if (count >= row.NeedNum) GetBasicPropValues(row.Effect, out);
  }
}

void CGMMountBag::CheckMountAchieve(std::map<Word, Byte>& counts) const {
  for (const tagGMDT_ITEM& mount : m_oVecGuaZais) {
    if (const auto* row = g_oTblGuaZai.Get(mount.m_nItem)) ++counts[row->Quality];
  }
}

STC_MOUNT_INFO CGMMountBag::GetMountInfoByMountPart(int part) const {
  const auto* const mount = tables::firstOf(m_oVecGuaZais, positionOf, part);
  const auto* const row = mount ? g_oTblGuaZai.Get(mount->m_nItem) : nullptr;
  return row ? STC_MOUNT_INFO{.m_nSkill = row->SkillID, .m_strModel = row->Model} : STC_MOUNT_INFO();
}
