#include "features/skin/member_skin_data.h"

#include <algorithm>
#include <cmath>

#include "features/common/growth.h"
#include "features/common/shortcuts.h"
#include "net/packets/skin.h"
#include "tables/picks.h"
#include "tables/plane_tables.h"

static constexpr Byte kGradeSSS = 7, kGradeSP = 8;

static Byte gradeOf(const CTblMemberSkin::CItem& skin) {
  const auto* const plane = g_oTblMember.Get(skin.MemberID);
  return plane ? plane->PingJia.Grade : Byte(0);
}

static bool canPayFirst(const std::vector<tagSTblItemCount>& cost) {
  return !cost.empty() && HoldsCost(cost.front());
}

// --- Requests ---

void MemberSkinData::RequestBag() { Send(tagGMPKG_MEMBER_SKIN_DATA_REQ{}); }

void MemberSkinData::RequestSkinActive(Word skin) { Send(tagGMPKG_MEMBER_SKIN_ACTIVE_REQ{{skin}}); }

void MemberSkinData::RequestSkinLoad(Word skin) {
  if (const auto* row = g_oTblMemberSkin.Get(skin)) Send(tagGMPKG_MEMBER_SKIN_LOAD_REQ{row->MemberID, skin});
}

void MemberSkinData::RequestSkinUnload(Word skin) {
  if (const auto* row = g_oTblMemberSkin.Get(skin))
    Send(tagGMPKG_MEMBER_SKIN_UNLOAD_REQ{{row->MemberID, skin}});
}

void MemberSkinData::RequestSkinStarUp(Word skin) { Send(tagGMPKG_MEMBER_SKIN_STARUP_REQ{{skin}}); }

// --- Answers ---

static void post(const char* name, Word skin) { Post(name, skin); }

static void changePlane(const tagGMDT_MEMBER& record, const char* notice) {
  if (CGMMember* const plane = PlaneOf(record.m_nPlane)) plane->UpdateMember(record);
  post(notice, record.m_nSkin);
}

void MemberSkinData::SetBag(const tagGMPKG_MEMBER_SKIN_DATA_ACK& answer) {
  m_oVecSkin = answer.m_oPlaneSkinBag.m_oVecMemberSkin;
  Post("NC_MEMBERSKIN_DATA_NTF", m_oVecSkin);
}

void MemberSkinData::SetSkinActive(const tagGMPKG_MEMBER_SKIN_ACTIVE_ACK& answer) {
  m_oVecSkin = answer.m_oPlaneSkinBag.m_oVecMemberSkin;
  post("NC_MEMBERSKIN_ACTIVE_ACK", answer.m_nSkin);
}

void MemberSkinData::SetSkinLoad(const tagGMPKG_MEMBER_SKIN_LOAD_ACK& answer) {
  changePlane(answer.m_oPlane, "NC_MEMBERSKIN_LOAD_ACK");
}

void MemberSkinData::SetSkinUnload(const tagGMPKG_MEMBER_SKIN_UNLOAD_ACK& answer) {
  changePlane(answer.m_oPlane, "NC_MEMBERSKIN_UNLOAD_ACK");
}

void MemberSkinData::SetSkinStarUp(const tagGMPKG_MEMBER_SKIN_STARUP_ACK& answer) {
  auto* const owned = tables::firstOf(m_oVecSkin, &tagGMDT_MEMBER_SKIN::m_nSkin, answer.m_nSkin);
  if (owned) owned->m_nStar = answer.m_nStar;
  post("NC_MEMBERSKIN_STARUP_ACK", answer.m_nSkin);
}

// --- The collection ---

Word MemberSkinData::GetSkinData(Word skin) const {
  const auto* const owned = tables::firstOf(m_oVecSkin, &tagGMDT_MEMBER_SKIN::m_nSkin, skin);
  return owned ? owned->m_nStar : kNone;
}

Word MemberSkinData::GetSkinNum(Word skin) const {
  const auto* const row = g_oTblMemberSkin.Get(skin);
  if (!row || gradeOf(*row) != kGradeSP) return kNone;
  return Word(std::ranges::count_if(g_oTblMemberSkin.Rows(), [&](const auto& other) {
    return other.MemberID == row->MemberID && GetSkinData(other.SkinID) != kNone;
  }));
}

Word MemberSkinData::GetTopStar(Word skin) {
  const auto* const row = g_oTblMemberSkin.Get(skin);
  return row && gradeOf(*row) > kGradeSSS ? 20 : 25;
}

void MemberSkinData::GetSkinProp(PropList& props, std::vector<Word>& skins) const {
  for (const tagGMDT_MEMBER_SKIN& owned : m_oVecSkin) {
    skins.push_back(owned.m_nSkin);
    if (const auto* star = g_oTblMemberSkinStar.Get(owned.m_nSkin, owned.m_nStar))
      GetBasicPropValues(star->Prop, props);
  }
}

int64_t MemberSkinData::GetCollectionBonus(Word prop, int64_t base) const {
  PropList props;
  std::vector<Word> skins;
  GetSkinProp(props, skins);
  int64_t sum = 0;
  for (const Word skin : skins) {
    const auto* const row = g_oTblMemberSkin.Get(skin);
    if (row) sum += int64_t(float(base) * (float(row->Effect) * 0.0001f));
  }
  for (const CGMProp& bonus : props) sum += bonus.m_nProp == prop ? std::llround(bonus.m_nValue) : 0;
  return sum;
}

int MemberSkinData::GetExtraPiece(Word skin) const {
  const auto* const row = g_oTblMemberSkin.Get(skin);
  const Word count = GetSkinNum(skin);
  const bool owned = GetSkinData(skin) != kNone;
  if (!row || count == kNone || (!owned && row->Cost.empty())) return 0;
  const size_t index = owned ? count - 1u : count;
  return index < row->ExtraPiece.size() ? row->ExtraPiece[index] / 100 : 0;
}

static bool fits(const CTblMemberSkin::CItem& skin, MemberSkinData::SelectOption option) {
  switch (option) {
    case MemberSkinData::GradeSSS: return gradeOf(skin) == kGradeSSS;
    case MemberSkinData::GradeSP: return gradeOf(skin) == kGradeSP;
    case MemberSkinData::OwnPlanes: return PlaneOf(skin.MemberID) != nullptr;
    default: return true;
  }
}

bool MemberSkinData::SetSkinList(std::vector<CurveScrollView::STC_LIST_ITEM>* list,
                                 SelectOption option) const {
  std::vector<CurveScrollView::STC_LIST_ITEM> items;
  for (const auto& row : g_oTblMemberSkin.Rows()) {
    if (!fits(row, option)) continue;
    items.push_back({.id = row.SkinID,
                     .quality = Word(Byte(gradeOf(row) - 2) * 100),
                     .unlocked = GetSkinData(row.SkinID) != kNone,
                     .redPoint = CanActivate(row.SkinID)});
  }
  if (items.empty()) return false;
  std::stable_partition(items.begin(), items.end(), [](const auto& item) { return item.unlocked != 0; });
  *list = std::move(items);
  return true;
}

// --- Red points ---

bool MemberSkinData::CanActivate(Word skin) const {
  const auto* const row = g_oTblMemberSkin.Get(skin);
  return row && GetSkinData(skin) == kNone && canPayFirst(row->Cost);
}

bool MemberSkinData::CanStarUp(Word skin) const {
  const Word star = GetSkinData(skin);
  const auto* const row = star == kNone ? nullptr : g_oTblMemberSkinStar.Get(skin, star);
  return row && canPayFirst(row->Cost);
}

bool MemberSkinData::HasActive() const {
  return std::ranges::any_of(g_oTblMemberSkin.Rows(),
                             [this](const auto& row) { return CanActivate(row.SkinID); });
}

bool MemberSkinData::HasStarUp() const {
  return std::ranges::any_of(m_oVecSkin, [this](const auto& owned) { return CanStarUp(owned.m_nSkin); });
}

bool MemberSkinData::HasRedPoint() const {
  return CheckSystemOpen(kSystemMemberSkin) && (HasActive() || HasStarUp());
}
