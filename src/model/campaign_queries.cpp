// What windows and red points ask of the campaign.
#include <algorithm>

#include "base/text.h"
#include "model/campaign_data.h"
#include "model/player.h"
#include "tables/campaign_tables.h"

using tables::firstOf;

// The n-th of a list, from 1.
template <class List>
static auto* nth(List&& list, size_t n) {
  // 0 is turned away before the subtraction can wrap. With three entries, 3 gives the last one and
  // 4 gives null. The pointer is into the caller's data and lasts no longer than that.
  return n >= 1 && n <= list.size() ? &list[n - 1] : nullptr;
}

// --- One campaign ---

Word CampaignData::GetSpecifyCampaignID(Word checkPoint, Word chapter, Char type) {
  // The chapter is taken as the place of its row: chapter 2, check point 3 reads the second row's
  // third campaign.
  const auto* const row = nth(g_oTblChapter.Get(Byte(type)), chapter);
  const Word* const campaign = row ? nth(row->Campaigns, checkPoint) : nullptr;
  return campaign ? *campaign : Word(0);
}

Word CampaignData::GetSelectCampaignID() const {
  return GetSpecifyCampaignID(m_nSelectCheckPoint, m_nSelectChapter, m_nChapterType);
}

tagGMDT_CHAPTER* CampaignData::GetChapterByTypeAndID(Byte type, Word chapter) {
  Chapters* const list = ListOf(type);
  // Searches by the number in the record, not by place, so a chapter that isn't opened gives null
  // and not a neighbour.
  return list ? firstOf(*list, &tagGMDT_CHAPTER::m_nChapter, chapter) : nullptr;
}

tagGMDT_CAMPAIGN* CampaignData::GetCampaignByChapter(Word checkPoint, tagGMDT_CHAPTER* chapter) {
  return chapter ? nth(chapter->m_oVecCampaign, checkPoint) : nullptr;
}

tagGMDT_CAMPAIGN* CampaignData::GetCampaignByID(Word checkPoint, Word chapter, Byte type) {
  return GetCampaignByChapter(checkPoint, GetChapterByTypeAndID(type, chapter));
}

tagGMDT_CAMPAIGN* CampaignData::GetSelectCampaign() {
  return GetCampaignByID(m_nSelectCheckPoint, m_nSelectChapter, Byte(m_nChapterType));
}

Byte CampaignData::GetSelectCampainStars() {
  const auto* const campaign = GetSelectCampaign();
  // 0 can mean a campaign without stars or a selection that has no record.
  return campaign ? Byte(campaign->GetStar()) : Byte(0);
}

Byte CampaignData::CalcSelectPlayCountLimit() const {
  const auto* const row = g_oTblCampaign.Get(GetSelectCampaignID());
  if (!row || row->DailyLimit.empty()) return 0;
  const auto* const limit = tables::lastReached(row->DailyLimit, &tagSTblCampaignVipLimit::VIP,
                                                CGMPlayer::GetInstance()->m_nVipLevel);
  // When no VIP step is reached, the first entry holds. The test above has made sure that there is
  // one.
  return limit ? limit->Count : row->DailyLimit.front().Count;
}

// --- How far the player is ---

Byte CampaignData::GetLastChapter(Byte type) const {
  const Chapters* const list = ListOf(type);
  return list && !list->empty() ? list->back().m_nChapter : Byte(0);
}

size_t CampaignData::GetLastCheckPoint(Byte type) const {
  const Chapters* const list = ListOf(type);
  // Campaigns are appended as they open and check points count from 1, so the size is the number
  // of the furthest one.
  return list && !list->empty() ? list->back().m_oVecCampaign.size() : 0;
}

// This is the last campaign opened, which need not be won yet. With 3 chapters in the list and 4
// campaigns in the last, it is the fourth campaign of the table's third row. Without a list it is
// 0, so no campaign passes for it.
Word CampaignData::GetLastCampaign(Byte type) const {
  const Chapters* const list = ListOf(type);
  const auto* const row = list ? nth(g_oTblChapter.Get(type), list->size()) : nullptr;
  const Word* const campaign = row ? nth(row->Campaigns, GetLastCheckPoint(type)) : nullptr;
  return campaign ? *campaign : Word(0);
}

// The campaigns' numbers rise along each chapter type.
bool CampaignData::CheckCampaignIsPassed(Word campaign) {
  const auto* const row = g_oTblCampaign.Get(campaign);
  if (!row) return false;
  const Word last = GetLastCampaign(row->TypeID);
  // What lies before the last opened campaign is passed and what lies behind it isn't: if 205 is
  // the last, 204 answers true and 206 false. The last one itself is decided by its stars below.
  if (campaign != last) return campaign < last;
  const auto* const chapter = nth(g_oTblChapter.Get(row->TypeID), row->ChapterID);
  if (!chapter) return false;
  const auto place = std::ranges::find(chapter->Campaigns, campaign) - chapter->Campaigns.begin();
  // Places count from 0 and check points from 1, so place 4 is check point 5. The minimum keeps
  // the number inside the chapter when the search has run to its end.
  const auto checkPoint = std::min(place + 1, std::ssize(chapter->Campaigns));
  const auto* const entry = GetCampaignByID(Word(checkPoint), row->ChapterID, row->TypeID);
  return entry && entry->GetStar() > 0;
}

bool CampaignData::SetJumpToCampaign(Word campaign) {
  // The tests come before the first assignment, so a refusal can't leave half a selection behind.
  if (!CheckCampaignIsPassed(campaign)) return false;
  // The row needs no null test, as CheckCampaignIsPassed has just found it in the same table.
  const auto* const row = g_oTblCampaign.Get(campaign);
  const auto* const chapter =
      firstOf(g_oTblChapter.Get(row->TypeID), &CTblChapter::CItem::ChapterID, row->ChapterID);
  if (!chapter) return false;
  const auto place = std::ranges::find(chapter->Campaigns, campaign);
  if (place == chapter->Campaigns.end()) return false;
  m_nSelectCheckPoint = Word(place - chapter->Campaigns.begin() + 1);
  // The chapter is stored twice: as the selection, and as the target that goes with m_bJumpToCamp.
  m_nSelectChapter = m_nJumpToChapter = row->ChapterID;
  m_nChapterType = Char(row->TypeID);
  return m_bJumpToCamp = true;
}

// --- Stars, and the chests for ten of them each ---

Word CampaignData::GetChapterStars(Byte chapter, Byte type) const {
  const Chapters* const list = ListOf(type);
  const auto* const record = list && chapter <= GetLastChapter(type) ? nth(*list, chapter) : nullptr;
  if (!record) return 0;
  int stars = 0;
  for (const tagGMDT_CAMPAIGN& campaign : record->m_oVecCampaign) stars += campaign.GetStar();
  return Word(stars);
}

Word CampaignData::GetAllStars(Byte type) const {
  int stars = 0;
  // Stops before the last chapter: if that is 4, chapters 1 to 3 are added up, and with a single
  // chapter the sum is 0.
  for (int chapter = 1; chapter < GetLastChapter(type); ++chapter)
    stars += GetChapterStars(Byte(chapter), type);
  return Word(stars);
}

bool CampaignData::HasChest(const tagGMDT_CHAPTER& chapter, Byte type) const {
  const CBitFlag drawn(chapter.m_oVecRewardDraw);
  // Only full tens count: 27 stars earn chests 0 and 1, and 9 stars earn none. The chest's number
  // is also its bit in m_oVecRewardDraw.
  const int chests = GetChapterStars(chapter.m_nChapter, type) / 10;
  for (int chest = 0; chest < chests; ++chest) {
    // One earned chest that isn't drawn yet is enough.
    if (!drawn.IsSet(Word(chest))) return true;
  }
  return false;
}

bool CampaignData::HasChest(Byte type) const {
  return std::ranges::any_of(*ListOf(type), [&](const auto& chapter) { return HasChest(chapter, type); });
}

bool CampaignData::HasChestToDraw(Word chapter, Byte type) const {
  const Chapters* const list = ListOf(type);
  const auto* const record = list ? firstOf(*list, &tagGMDT_CHAPTER::m_nChapter, chapter) : nullptr;
  // Unlike the private overloads, this one can be asked about an unknown type or an unopened
  // chapter, and answers false.
  return record && HasChest(*record, type);
}

bool CampaignData::HasCampaignRedPoint() const {
  return HasNormalCampaignChest() || HasDifficultCampaignChest() || HasJingYingCampaignChest();
}
