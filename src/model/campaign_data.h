/*
 * Holds what the campaign's windows and the server's messages share: the chapter lists, the
 * selection, the dirty flags and the last quick battle. Chapter type, chapter and check point
 * together form the selection, from which the campaign's id and record are found. It has to be set
 * before BeginBattle or RequestReward, which take the chapter from it. The Update methods write
 * the server's news into the lists, and the questions read lists and tables without sending
 * anything. Until a bag has come, and again after Reset, the lists are empty and questions about
 * the player's progress answer 0, false or null.
 */
#pragma once
#include <functional>
#include <span>
#include <vector>

#include "base/base_data.h"
#include "engine/geometry.h"
#include "net/packets/campaign.h"

// The story campaign: the chapters that the player has opened, by their three types, and what the campaign's
// windows have selected. Chapters and check points count from 1.
class CampaignData : public client_base::Single<CampaignData> {
 public:
  // These values go to the server as m_nChapterKind and select the rows of g_oTblChapter, so they
  // can't be renumbered here. They have gaps, so don't loop from the first to the last.
  enum ChapterType : Byte { kNormal = 1, kElite = 2, kDifficult = 10 };
  // 1, 2 and 10 match the chapter types. 0 and 7 have no chapter list, so ListOf answers null for
  // them.
  enum QuickBattleType {
    kQuickNone = 0,
    kQuickNormal = 1,
    kQuickElite = 2,
    kQuickHero = 7,
    kQuickDifficult = 10
  };
  using RewardItems = std::function<void(const std::vector<tagGMDT_ITEM_COUNT>&)>;
  using Chapters = std::vector<tagGMDT_CHAPTER>;

  bool Init() override;
  bool Reset() override;
  void Disconnect(const Notice& notice) override;
  void Connect(const Notice& notice) override;

  // --- What the windows share ---
  bool getIsRequest() const { return m_bIsRequest; }
  void setIsRequest(bool is) { m_bIsRequest = is; }
  bool getIsFirstTime() const { return m_bIsFirstTime; }
  void setIsFirstTime(bool is) { m_bIsFirstTime = is; }
  Word getSelectChapter() const { return m_nSelectChapter; }
  // Nothing is checked here. A chapter out of range makes the questions answer 0 or null, and
  // UpdateBag puts it back to 1 when it lies beyond a new list of the selected type.
  void setSelectChapter(Word chapter) { m_nSelectChapter = chapter; }
  Word getSelectCheckPoint() const { return m_nSelectCheckPoint; }
  void setSelectCheckPoint(Word checkPoint) { m_nSelectCheckPoint = checkPoint; }
  Byte getNewStarObtained() const { return m_nNewStarObtained; }
  void setNewStarObtained(Byte stars) { m_nNewStarObtained = stars; }
  Byte getNewChapterOpen() const { return m_nNewChapterOpen; }
  void setNewChapterOpen(Byte chapter) { m_nNewChapterOpen = chapter; }
  Byte getNewChapterTypeOpen() const { return m_nNewChapterTypeOpen; }
  void setNewChapterTypeOpen(Byte type) { m_nNewChapterTypeOpen = type; }
  Word getNewCampOpen() const { return m_nNewCampOpen; }
  void setNewCampOpen(Word campaign) { m_nNewCampOpen = campaign; }
  Byte getJumpToChapter() const { return m_nJumpToChapter; }
  void setJumpToChapter(Byte chapter) { m_nJumpToChapter = chapter; }
  bool getCampaignPrepareWndDataDirty() const { return m_bCampaignPrepareWndDataDirty; }
  // Reading the flag doesn't clear it, so whoever has redrawn must set it to false.
  void setCampaignPrepareWndDataDirty(bool dirty) { m_bCampaignPrepareWndDataDirty = dirty; }
  bool getJumpToCamp() const { return m_bJumpToCamp; }
  void setJumpToCamp(bool jump) { m_bJumpToCamp = jump; }
  const tagGMDT_CAMP_SAODANG_OK& getQuickBattleData() const { return m_oQuickBattleData; }
  void setQuickBattleData(const tagGMDT_CAMP_SAODANG_OK& data) { m_oQuickBattleData = data; }
  const tagGMDT_CAMP_SAODANG_DRAW_OK& getQuickBattleDrawData() const { return m_oQuickBattleDrawData; }
  void setQuickBattleDrawData(const tagGMDT_CAMP_SAODANG_DRAW_OK& data) { m_oQuickBattleDrawData = data; }
  bool getCampMainWndDirty() const { return m_bCampMainWndDirty; }
  void setCampMainWndDirty(bool dirty) { m_bCampMainWndDirty = dirty; }
  QuickBattleType getQuickBattleType() const { return m_eQuickBattleType; }
  void setQuickBattleType(QuickBattleType type) { m_eQuickBattleType = type; }
  Char getChapterType() const { return m_nChapterType; }
  // Changes the type alone: the chapter and check point keep their numbers, which then mean places
  // in another list.
  void setChapterType(Char type) { m_nChapterType = type; }
  Byte getSaoDangCount() const { return m_nSaoDangCount; }
  void setSaoDangCount(Byte count) { m_nSaoDangCount = count; }
  void SetDrawed(Byte card);
  bool GetDrawed(Byte card) const;
  void ResetDrawInfo();
  void SaveLadderPos(const std::vector<engine::Vec2>& points, Byte count);
  void LoadLadderPos(std::vector<engine::Vec2>& points, Byte count) const;  // zeros behind those saved

  // --- Requests ---
  void IsValidData();  // asks for every list that is missing or behind
  void BeginBattle();  // the selected campaign
  void RequestQuickBattle(Word campaign, Byte type, Word chapter);
  // The callback gets the items when the answer reports success. It isn't called on a refusal or
  // when Reset came first. Whatever it captures must still be alive when the answer arrives.
  void RequestReward(Word chest, RewardItems onItems);

  // --- What the server tells ---
  void UpdateCampaignBag(const tagGMDT_SUB_CAMP_BAG& bag) {
    UpdateBag(kNormal, bag, "main campaign bag is updated");
  }
  void UpdateDifficultCampaignBag(const tagGMDT_SUB_CAMP_BAG& bag) {
    UpdateBag(kDifficult, bag, "difficult campaign bag is updated");
  }
  void UpdateJingYingCampaignBag(const tagGMDT_SUB_CAMP_BAG& bag) {
    UpdateBag(kElite, bag, "jingying campaign bag is updated");
  }
  void UpdateCampaignByGMPKG_CAMP_CAMPACTIVE_NTF(const tagGMPKG_CAMP_CAMPACTIVE_NTF& push);
  void UpdateChapterByGMPKG_CAMP_CHAPTERACTIVE_NTF(const tagGMPKG_CAMP_CHAPTERACTIVE_NTF& push);
  void UpdateGMPKG_CAMP_BUYCOUNT_ACK(const tagGMPKG_CAMP_BUYCOUNT_ACK& answer);
  void UpdateGMPKG_CAMP_CHAPTER_REWARD_ACK(const tagGMPKG_CAMP_CHAPTER_REWARD_ACK& answer);
  void UpdateCampResult(const tagGMPKG_CAMP_RESULT_ACK& answer);
  // Sets the plays used and nothing else. The overload that takes an answer books the stars as
  // well.
  void UpdateCampResult(Byte type, Word chapter, Word campaign, Byte used);
  // Mind the order: the type comes last here but first in UpdateCampResult, and since these are
  // plain integers a mix-up compiles. The campaign is its id, not its check point.
  void UpdateStarsByType(Word chapter, Word campaign, Byte stars, Byte type);
  void UpdateDayPassNtf();
  void HandleBeginBattle(const tagGMPKG_CAMP_BEGIN_ACK& answer);

  // --- Questions. Any other chapter type answers 0, false or null. ---
  Word GetSelectCampaignID() const;
  // Gives 0 for chapter 1 even when the list is empty, so compare it with the list's size before
  // use.
  Word GetSelectChapterIdx() const { return Word(m_nSelectChapter - 1); }
  // Goes from a place in the chapter, counted from 1, to the campaign's id. It needs the table
  // alone, so it also works for campaigns that the player hasn't opened.
  static Word GetSpecifyCampaignID(Word checkPoint, Word chapter, Char type);
  // Points into the list, as the campaign pointers below do. Use it at once and don't keep it: a
  // new bag, a new chapter or Reset may leave it dangling.
  tagGMDT_CHAPTER* GetChapterByTypeAndID(Byte type, Word chapter);
  tagGMDT_CAMPAIGN* GetCampaignByID(Word checkPoint, Word chapter, Byte type);
  static tagGMDT_CAMPAIGN* GetCampaignByChapter(Word checkPoint, tagGMDT_CHAPTER* chapter);
  tagGMDT_CAMPAIGN* GetSelectCampaign();
  Byte GetSelectCampainStars();
  Byte GetLastChapter(Byte type) const;
  size_t GetLastCheckPoint(Byte type) const;
  Word GetLastCampaign(Byte type) const;
  bool CheckCampaignIsPassed(Word campaign);
  // On false the selection is unchanged.
  bool SetJumpToCampaign(Word campaign);  // the map opens there; only one that is passed
  Byte CalcSelectPlayCountLimit() const;  // plays a day at the player's VIP level
  Word GetChapterStars(Byte chapter, Byte type) const;
  Word GetAllStars(Byte type) const;  // without the last chapter
  bool HasNormalCampaignChest() const { return HasChest(kNormal); }
  bool HasDifficultCampaignChest() const { return HasChest(kDifficult); }
  bool HasJingYingCampaignChest() const { return HasChest(kElite); }
  bool HasChestToDraw(Word chapter, Byte type) const;
  bool HasCampaignRedPoint() const;

 private:
  Chapters* ListOf(int type);  // null for no such type
  // Borrows the switch of the other overload and gives the result back as const, so that const
  // methods can't change a list through it.
  const Chapters* ListOf(int type) const { return const_cast<CampaignData*>(this)->ListOf(type); }
  // The type must be one of ChapterType, because the result of ListOf is used without a null test.
  // The same goes for HasChest(Byte).
  void UpdateBag(Byte type, const tagGMDT_SUB_CAMP_BAG& bag, const char* note);
  bool HasChest(Byte type) const;
  bool HasChest(const tagGMDT_CHAPTER& chapter, Byte type) const;

  bool m_bIsRequest = false, m_bIsFirstTime = true, m_bCampaignPrepareWndDataDirty = false,
       m_bJumpToCamp = false, m_bCampMainWndDirty = false;
  Word m_nSelectChapter = 1, m_nSelectCheckPoint = 1, m_nNewCampOpen = 0;
  Byte m_nNewStarObtained = 0, m_nNewChapterOpen = 0, m_nNewChapterTypeOpen = 0, m_nJumpToChapter = 1,
       m_nSaoDangCount = 0;
  Char m_nChapterType = kNormal;
  QuickBattleType m_eQuickBattleType = kQuickNone;
  tagGMDT_CAMP_SAODANG_OK m_oQuickBattleData;
  tagGMDT_CAMP_SAODANG_DRAW_OK m_oQuickBattleDrawData;
  bool m_bDrawed[6] = {};
  std::vector<engine::Vec2> m_oVecLadderPos;
  RewardItems m_pfReward;
  // Some methods find a chapter by its number and others by its place, so chapters have to stand
  // in order from 1 without gaps. In each chapter, check point n is the entry at n - 1.
  Chapters m_oVecNormal, m_oVecDifficult, m_oVecElite;
};
inline CampaignData& campaign() { return *CampaignData::GetInstance(); }
