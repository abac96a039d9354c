#include "model/dress_bag.h"

#include "tables/plane_tables.h"

bool CGMDress::Init(Word dress, Word level) {
  m_nDress = dress;
  m_nLevel = level;
  return true;
}

void CGMDress::GetActiveProps(PropList& out) const {
  if (const auto* row = g_oTblDress.Get(m_nDress)) GetBasicPropValues(row->GetProp, out);
}

static const CTblDressType::CItem* typeOf(const CGMDress& dress) {
  const auto* row = g_oTblDress.Get(dress.m_nDress);
  return row ? g_oTblDressType.Get(row->Type, dress.m_nLevel) : nullptr;
}

void CGMDress::GetCollectProps(PropList& out) const {
  if (const auto* type = typeOf(*this)) GetBasicPropValues(type->CollectProp, out);
}

void CGMDress::GetWearProps(PropList& out) const {
  if (const auto* type = typeOf(*this)) GetBasicPropValues(type->Prop, out);
}

static void sum(const CGMDress& dress, void (CGMDress::*get)(PropList&) const, PropMap& map) {
  PropList props;
  (dress.*get)(props);
  GetBasicPropValuesMap(props, map);
}

void CGMDress::GetActiveProps(PropMap& map) const { sum(*this, &CGMDress::GetActiveProps, map); }
void CGMDress::GetCollectProps(PropMap& map) const { sum(*this, &CGMDress::GetCollectProps, map); }
void CGMDress::GetWearProps(PropMap& map) const { sum(*this, &CGMDress::GetWearProps, map); }

void CGMDress::GetProps(PropList& out, Word plane, Word worn) const {
  const auto* row = g_oTblDress.Get(m_nDress);
  if (!row || row->PlaneID != plane) return;
  GetActiveProps(out);
  GetCollectProps(out);
  if (m_nDress == worn) GetWearProps(out);
}

// --- CGMDressBag ---

void CGMDressBag::UpdateBag(const tagGMDT_DRESS_BAG& bag) {
  for (const tagGMDT_DRESS& dress : bag.m_oVecDress) UpdateDress(dress);
}

void CGMDressBag::UpdateDress(const tagGMDT_DRESS& dress) {
  m_oDresses.Put(dress.m_nDress).m_nLevel = dress.m_nLevel;
}

void CGMDressBag::GetProps(PropList& out, Word plane, Word worn) const {
  for (const auto& dress : m_oDresses.GetAll()) dress->GetProps(out, plane, worn);
}

void CGMDressBag::GetPropMaps(PropMap& map, Word plane, Word worn) const {
  PropList props;
  GetProps(props, plane, worn);
  GetBasicPropValuesMap(props, map);
}
