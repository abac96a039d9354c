/*
 * Keeps the three chapter lists in step with the server, sends the campaign's requests and books
 * the answers. A bag replaces a whole list, while smaller messages append a chapter or campaign,
 * or change plays, stars or drawn chests inside one. Messages name a campaign by its id, which
 * positionOf turns into its place in the chapter, since the lists are read by place. A disconnect
 * empties the lists, and a reconnect asks for them again through IsValidData. The dirty flags tell
 * the windows that what they show is out of date.
 */
#include "model/campaign_data.h"

#include <algorithm>

#include "base/screen.h"
#include "base/text.h"
#include "engine/log.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/notification.h"
#include "tables/campaign_tables.h"

using engine::log;
using tables::firstOf;

bool CampaignData::Init() {
  KXNotification::GetInstance()->BindNotification(this, "NETWORK_DISCONNECT", &CampaignData::Disconnect);
  KXNotification::GetInstance()->BindNotification(this, "NETWORK_RECONNECT", &CampaignData::Connect);
  return true;
}

// The windows' selection stays, but for the chapter type.
bool CampaignData::Reset() {
  m_nNewStarObtained = m_nNewChapterOpen = m_nNewChapterTypeOpen = 0;
  m_bCampaignPrepareWndDataDirty = m_bJumpToCamp = m_bIsRequest = false;
  m_nJumpToChapter = 1;
  m_nChapterType = kNormal;
  // A reward answer that comes after the reset then calls nobody.
  m_pfReward = {};
  m_oVecNormal.clear();
  m_oVecDifficult.clear();
  m_oVecElite.clear();
  return true;
}

void CampaignData::Disconnect(const Notice&) {
  log("KXDebug: CampaignData received disconnect msg");
  const auto type = m_nChapterType;  // the open windows name a stage of it
  Reset();
  // Reset has put the type back to kNormal, so the saved one is restored last.
  m_nChapterType = type;
}

void CampaignData::Connect(const Notice&) {
  log("KXDebug: CampaignData received connect msg");
  // UpdateBag and Reset clear m_bIsRequest, so repeated reconnect notices don't send the same
  // requests again while the first ones are unanswered.
  if (m_bIsRequest || !NetCtrl::GetInstance()->IsLinkUp()) return;
  IsValidData();
  m_bIsRequest = true;
}

// The pointer to a list stays good, but pointers to chapters or campaigns inside it don't survive
// a new bag or an append that reallocates. Null has to be expected for a type that comes from a
// message.
CampaignData::Chapters* CampaignData::ListOf(int type) {
  switch (type) {
    case kNormal: return &m_oVecNormal;
    case kDifficult: return &m_oVecDifficult;
    case kElite: return &m_oVecElite;
    default: return nullptr;
  }
}

// --- What the windows share ---

void CampaignData::SetDrawed(Byte card) {
  // Cards count from 0. A number beyond the array is ignored here and answers false in GetDrawed.
  if (card < std::size(m_bDrawed)) m_bDrawed[card] = true;
}
bool CampaignData::GetDrawed(Byte card) const { return card < std::size(m_bDrawed) && m_bDrawed[card]; }
void CampaignData::ResetDrawInfo() { std::ranges::fill(m_bDrawed, false); }

void CampaignData::SaveLadderPos(const std::vector<engine::Vec2>& points, Byte count) {
  // The smaller number wins, so a count of 10 with 7 points saves 7 and doesn't read past the end.
  m_oVecLadderPos.assign(points.begin(), points.begin() + std::min<ptrdiff_t>(count, std::ssize(points)));
}
void CampaignData::LoadLadderPos(std::vector<engine::Vec2>& points, Byte count) const {
  points = m_oVecLadderPos;
  // The result has exactly count points: with 7 saved and a count of 5, the last two are dropped.
  points.resize(count);
}

// --- Requests ---

// A list is behind when its last campaign is passed and the next one is missing.
static bool isFresh(const CampaignData::Chapters& list, Byte type) {
  if (list.empty() || list.back().m_oVecCampaign.empty()) return false;
  const auto& opened = list.back().m_oVecCampaign;
  const auto* row = firstOf(g_oTblChapter.Get(type), &CTblChapter::CItem::ChapterID, list.back().m_nChapter);
  if (!row || row->Campaigns.empty()) return false;
  // With 10 campaigns in the table and 4 opened, the list is fresh while the fourth has no stars.
  // Once it has some, the fifth should be there, so the list is behind. With all 10 opened it is
  // fresh either way.
  return opened.back().GetStar() == 0 || opened.size() >= row->Campaigns.size();
}

void CampaignData::IsValidData() {
  const struct {
    Byte type;
    const char* note;
  } lists[] = {{kNormal, "campagin main data is dirty, requesting new data"},
               {kDifficult, "campagin difficult data is dirty, requesting new data"},
               {kElite, "campagin jingying data is dirty, requesting new data"}};
  // Each list is judged by itself, so between none and three requests go out.
  for (const auto& [type, note] : lists) {
    if (isFresh(*ListOf(type), type)) continue;
    log("%s", note);
    tagGMPKG_CAMP_BAG_REQ request;
    request.m_nChapterKind = type;
    NetCtrl::GetInstance()->Send(request, NetCtrl::JustWait);
  }
}

void CampaignData::BeginBattle() {
  tagGMPKG_CAMP_BEGIN_REQ request;
  request.m_nChapterKind = Byte(m_nChapterType);
  request.m_nChapter = Byte(m_nSelectChapter);
  // The server gets the campaign's id from the table, not the check point.
  request.m_nStage = GetSelectCampaignID();
  NetCtrl::GetInstance()->Ask<tagGMPKG_CAMP_BEGIN_ACK>(
      request,
      engine::guarded(this, [this](const tagGMPKG_CAMP_BEGIN_ACK& answer) { HandleBeginBattle(answer); }));
}

void CampaignData::HandleBeginBattle(const tagGMPKG_CAMP_BEGIN_ACK& answer) {
  // The id is read from the selection again, so the selection has to stay the same between the
  // request and the answer.
  if (answer.m_nResult == 0) screen::port().startStage(GetSelectCampaignID());
}

void CampaignData::RequestQuickBattle(Word campaign, Byte type, Word chapter) {
  tagGMPKG_CAMP_SAODANG_REQ request;
  request.m_nChapterKind = type;
  request.m_nChapter = Byte(chapter);
  request.m_nStage = campaign;
  NetCtrl::GetInstance()->Send(request, NetCtrl::JustWait);
}

void CampaignData::RequestReward(Word chest, RewardItems onItems) {
  // There is one slot: another request before the answer replaces the callback. An empty function
  // is fine, as the answer tests for it.
  m_pfReward = std::move(onItems);
  tagGMPKG_CAMP_CHAPTER_REWARD_REQ request;
  request.m_nChapterKind = Byte(m_nChapterType);
  request.m_nChapter = Byte(m_nSelectChapter);
  request.m_nChest = chest;
  NetCtrl::GetInstance()->Send(request, NetCtrl::JustWait);
}

// --- What the server tells ---

void CampaignData::UpdateBag(Byte type, const tagGMDT_SUB_CAMP_BAG& bag, const char* note) {
  m_bIsRequest = false;
  Chapters& list = *ListOf(type);
  list = bag.m_oVecChapter;
  // The new list may be shorter than the selection reaches, but that matters only for the type now
  // selected. With 3 chapters, a selected chapter 5 goes back to 1, and the check point is then
  // tested against chapter 1.
  if (m_nChapterType == type) {
    if (m_nSelectChapter > list.size()) m_nSelectChapter = 1;
    const size_t chapter = GetSelectChapterIdx();
    // The size test comes first because an empty list still yields index 0.
    if (chapter < list.size() && m_nSelectCheckPoint > list[chapter].m_oVecCampaign.size()) {
      m_nSelectCheckPoint = 1;
    }
  }
  m_bCampaignPrepareWndDataDirty = m_bCampMainWndDirty = true;
  log("%s", note);
}

void CampaignData::UpdateCampaignByGMPKG_CAMP_CAMPACTIVE_NTF(const tagGMPKG_CAMP_CAMPACTIVE_NTF& push) {
  if (auto* chapter = GetChapterByTypeAndID(push.m_nChapterKind, push.m_nChapter)) {
    // Appended, since a campaign's place in the list is its check point. The pushes therefore have
    // to come in the table's order.
    chapter->m_oVecCampaign.push_back(push.m_oCampaign);
  }
  m_nNewCampOpen = push.m_nStage;
}

void CampaignData::UpdateChapterByGMPKG_CAMP_CHAPTERACTIVE_NTF(const tagGMPKG_CAMP_CHAPTERACTIVE_NTF& push) {
  if (Chapters* const list = ListOf(push.m_nChapterKind)) {
    list->push_back(push.m_oChapter);
    m_nNewChapterOpen = push.m_oChapter.m_nChapter;
    m_nNewChapterTypeOpen = push.m_nChapterKind;
  }
  // On the home scene the selection is left alone. Elsewhere it moves to the new chapter if the
  // player's level is high enough for it.
  if (screen::port().scene() == kSceneHome) return;
  const auto rows = g_oTblChapter.Get(m_nNewChapterTypeOpen);
  const size_t row = size_t(m_nNewChapterOpen) - 1;  // 0 is beyond the rows
  if (row < rows.size() && rows[row].OpenLv <= CGMPlayer::GetInstance()->m_nLevel) {
    m_nSelectChapter = m_nNewChapterOpen;
  }
}

// Where a campaign stands in its chapter, from 0; -1 when the table doesn't know it there.
static int positionOf(Byte type, Word chapter, Word campaign) {
  // A chapter may span several rows, so the campaigns of its earlier rows are added up: after a
  // row of 5, the third campaign of the next row stands at 5 + 2 = 7.
  int before = 0;
  for (const auto& row : g_oTblChapter.Get(type)) {
    if (row.ChapterID != chapter) continue;
    const auto found = std::ranges::find(row.Campaigns, campaign);
    before += int(found - row.Campaigns.begin());
    if (found != row.Campaigns.end()) return before;
  }
  return -1;
}

void CampaignData::UpdateGMPKG_CAMP_BUYCOUNT_ACK(const tagGMPKG_CAMP_BUYCOUNT_ACK& answer) {
  const tagGMDT_CAMP_BUYCOUNT_OK& bought = answer.m_oOk;
  const int position = positionOf(bought.m_nChapterKind, bought.m_nChapter, bought.m_nStage);
  // An unknown campaign has position -1, which becomes check point 0, and that finds nothing.
  auto* const campaign = GetCampaignByID(Word(position + 1), bought.m_nChapter, bought.m_nChapterKind);
  if (!campaign) return;
  *campaign = bought.m_oCampaign;
  m_bCampaignPrepareWndDataDirty = true;
}

void CampaignData::UpdateGMPKG_CAMP_CHAPTER_REWARD_ACK(const tagGMPKG_CAMP_CHAPTER_REWARD_ACK& answer) {
  if (answer.m_nResult) return;
  const tagGMDT_CAMP_CHAPTER_REWARD_OK& reward = answer.m_oOk;
  if (auto* chapter = GetChapterByTypeAndID(reward.m_nChapterKind, reward.m_nChapter)) {
    // The bits are changed in a CBitFlag and its bytes written back before the callback runs, so
    // the callback already sees the chest as drawn.
    CBitFlag drawn(chapter->m_oVecRewardDraw);
    drawn.Set(reward.m_nChest, true);
    chapter->m_oVecRewardDraw = drawn.GetBytes();
  }
  // A copy is called, because a RequestReward from inside would otherwise replace the function
  // while it is still running.
  if (const RewardItems onItems = m_pfReward) onItems(reward.m_oVecItem);  // it may ask for the next one
  m_bCampMainWndDirty = true;
}

void CampaignData::UpdateCampResult(const tagGMPKG_CAMP_RESULT_ACK& answer) {
  const tagGMDT_CAMP_RESULT_OK& result = answer.m_oOk;
  // The plays go in before the stars, so that the refresh at the end of UpdateStarsByType comes
  // after both.
  UpdateCampResult(result.m_nChapterKind, result.m_nChapter, result.m_nStage, result.m_oWin.m_nUsed);
  UpdateStarsByType(result.m_nChapter, result.m_nStage, result.m_oWin.m_nStar, result.m_nChapterKind);
}

void CampaignData::UpdateCampResult(Byte type, Word chapter, Word campaign, Byte used) {
  const int position = positionOf(type, chapter, campaign);
  // Sets the server's figure instead of counting up, so the same result applied twice changes
  // nothing more.
  if (auto* played = GetCampaignByID(Word(position + 1), chapter, type)) played->m_nUsed = used;
}

void CampaignData::UpdateStarsByType(Word chapter, Word campaign, Byte stars, Byte type) {
  const int position = positionOf(type, chapter, campaign);
  if (position < 0) return screen::port().toast(GetStr(1000042));
  Chapters* const list = ListOf(type);
  // Takes the chapter's number as its place, 1 being index 0. Chapter 0 wraps to a huge index and
  // fails the size test below.
  const size_t index = size_t(chapter) - 1;
  tagGMDT_CHAPTER* const record = list && index < list->size() ? &(*list)[index] : nullptr;
  if (auto* won = GetCampaignByChapter(Word(position + 1), record)) {
    // Only a better result counts: 3 stars over 1 make 2 new ones, while 2 over 3 make none and
    // leave the record alone.
    m_nNewStarObtained = Byte(std::max(0, stars - won->GetStar()));
    // The stars are the low three bits and the higher bits are kept: 0x11 with 3 stars becomes
    // 0x13.
    if (m_nNewStarObtained) won->m_nStarAndBought = Byte((won->m_nStarAndBought & ~7) | (stars & 7));
  }
  screen::port().refresh(kDialogCampaign);
}

// The number of plays bought today stays: so does the server's price of the next one.
void CampaignData::UpdateDayPassNtf() {
  for (Chapters* list : {&m_oVecNormal, &m_oVecDifficult, &m_oVecElite}) {
    for (tagGMDT_CHAPTER& chapter : *list) {
      for (tagGMDT_CAMPAIGN& campaign : chapter.m_oVecCampaign) campaign.m_nUsed = 0;
    }
  }
  m_bCampaignPrepareWndDataDirty = m_bCampMainWndDirty = true;
}
