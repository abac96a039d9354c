#pragma once
#include <functional>
#include <string>
#include <vector>

#include "base/base_data.h"
#include "net/records/guild.h"
#include "net/records/guild_boss.h"

struct tagGMPKG_GUILD_LUCKY_DRAW_ACK;

// The player's guild, the search for one, and the guild boss. The windows learn of changes by the dirty
// flags, which they clear. Its first use makes the list of medals, and for that the player's record must be
// there.
class GuildData : public client_base::Single<GuildData> {
 public:
  enum EGuildRole : Byte { kNoRole = 0, kCaptain = 1, kOfficer = 2, kMember = 3 };
  enum ESearchType { kPagedList = 0, kRecommended = 1 };
  // Locked ones are told by what opens them.
  enum ActiveType { kOwned = -1, kReady = 0, kOpensAtOnce = 1, kOpensByLevel = 2, kOpensByContribution = 3 };
  struct STC_MEDAL_ACTIVE {
    Word m_nMedal;
    ActiveType m_eState;
  };
  using Done = std::function<void()>;
  using Result = std::function<void(bool done)>;

  bool Init() override;

  // --- What changed ---
  bool getGuildSearchDirty() const { return m_bGuildSearchDirty; }
  void setGuildSearchDirty(bool dirty) { m_bGuildSearchDirty = dirty; }
  bool getGuildMainDirty() const { return m_bGuildMainDirty; }
  void setGuildMainDirty(bool dirty) { m_bGuildMainDirty = dirty; }
  bool getGuildNewsDirty() const { return m_bGuildNewsDirty; }
  void setGuildNewsDirty(bool dirty) { m_bGuildNewsDirty = dirty; }
  bool getGuildAuditDirty() const { return m_bGuildAuditDirty; }
  void setGuildAuditDirty(bool dirty) { m_bGuildAuditDirty = dirty; }
  bool getGuildRankScrollDirty() const { return m_bGuildRankScrollDirty; }
  void setGuildRankScrollDirty(bool dirty) { m_bGuildRankScrollDirty = dirty; }
  bool getGuildRankWndDirty() const { return m_bGuildRankWndDirty; }
  void setGuildRankWndDirty(bool dirty) { m_bGuildRankWndDirty = dirty; }

  // --- The guild ---
  bool getIsInGuild() const { return m_bIsInGuild; }
  void setIsInGuild(bool is) { m_bIsInGuild = is; }
  void setGuildInfo(const tagGMDT_GUILD_INFO& info);  // the first one turns an open guild window to its page
  Dword getGuildExp() const { return m_nGuildExp; }
  void setGuildExp(Dword exp);
  const std::string& getGuildAnnouncement() const { return m_strGuildAnnouncement; }
  void setGuildAnnouncement(const std::string& text);
  // Online ones first, then by post, contribution of the week and level.
  const std::vector<tagGMDT_GUILD_LIST_MEMBER>& getGuildMemberList() const { return m_oVecGuildMember; }
  std::vector<tagGMDT_GUILD_LIST_MEMBER>& GetGuildMemberList() { return m_oVecGuildMember; }
  void setGuildMemberList(const std::vector<tagGMDT_GUILD_LIST_MEMBER>& members);
  const std::vector<tagGMDT_GUILD_MSG>& getGuildNews() const { return m_oVecGuildNews; }
  void setGuildNews(const std::vector<tagGMDT_GUILD_MSG>& news);
  const std::vector<tagGMDT_GUILD_LIST_REQ>& getGuildReqList() const { return m_oVecGuildReq; }
  void setGuildReqList(const std::vector<tagGMDT_GUILD_LIST_REQ>& applications);
  const tagGMDT_GUILD_ENDLESS_RANKING_OK& getGuildEndlessRankInfo() const { return m_oGuildEndlessRankInfo; }
  void setGuildEndlessRankInfo(const tagGMDT_GUILD_ENDLESS_RANKING_OK& i) { m_oGuildEndlessRankInfo = i; }
  bool getFireMemberPrompt() const { return m_bFireMemberPrompt; }
  void setFireMemberPrompt(bool ask) { m_bFireMemberPrompt = ask; }
  void CheckToShowGuild(const Done& show) { show(); }
  void TriggerAcceptNotify();                    // an application of the player was accepted
  void TriggerTansferNotify(bool ownCaptaincy);  // the captain has changed

  // --- Where its window opens ---
  bool getJumpToRank() const { return m_bJumpToRank; }
  void setJumpToRank(bool jump) { m_bJumpToRank = jump; }
  const std::string& getJumpToSearchName() const { return m_strJumpToSearchName; }
  void setJumpToSearchName(const std::string& guild) { m_strJumpToSearchName = guild; }

  // --- The search ---
  int getCurSearchPage() const { return m_nCurSearchPage; }
  void setCurSearchPage(int page) { m_nCurSearchPage = page; }
  int getMaxSearchPage() const { return m_nMaxSearchPage; }
  void setMaxSearchPage(int pages) { m_nMaxSearchPage = pages; }
  ESearchType getSearchType() const { return m_eSearchType; }
  void setSearchType(ESearchType type) { m_eSearchType = type; }
  const std::vector<tagGMDT_GUILD_INFO>& getSearchList() const { return m_oVecSearch; }
  void setSearchList(std::vector<tagGMDT_GUILD_INFO> list, bool clearFirst);

  // --- Medals ---
  const std::vector<STC_MEDAL_ACTIVE>& GetAllMedalActiveType() const { return m_oVecMedalActive; }
  STC_MEDAL_ACTIVE* GetMedalActTypeByID(Word medal);
  void UpdateAllActiveType();    // owned ones first, then those that can be activated
  bool GetMetalRPState() const;  // one can be raised

  // --- Requests ---
  void RequestGuildInfo();
  void RequestCreateGuild(const std::string& name, Done done);
  void RequestDismissGuild();
  void RequestGuildMember();
  void RequestGuildList();  // recommended ones
  void RequestGuildList(int page);
  void RequestGuildList(const std::string& name);
  void RequestApplyGuild(DInt64 guild);
  void RequestFireMember(const std::string& name, Result done);
  void RequestNominateMember(const std::string& name, Result done);
  void RequestRelieveMember(const std::string& name, Result done);
  void RequestQuitGuild();
  void RequestActiveMetal(int medal, Done done);
  void RequestLevelupMetal(int medal, Done done);
  void RequestGuildNews();
  void RequestAccpetMember(const std::string& name, Done done);
  void RequestRejectMember(const std::string& name, Done done);
  void RequestGuildReqList();
  void RequestLimitSwitch(bool on, Byte level);
  void RequestGuildRank();
  void RequestTransfer(int index, std::function<void(void*)> done);  // in the member list
  void RequestCaptain();
  void RequestGuildBossBag(Done done);
  void RequestGuildBossPlayerRank(Done done);  // and then the guilds'
  void RequestGuildBossGuildRank();
  void RequestRedPocket(std::function<void(tagGMPKG_GUILD_LUCKY_DRAW_ACK*)> done);

  // --- The guild boss, and the red points ---
  bool CheckGuildBossAllowTime() const;
  int getRewardItemStatus(Byte tier) const;  // 0 waits, 1 not reached yet, 2 taken
  bool CheckRewardRedPointWithGuildBossBagData() const;
  bool CheckRewardRedPoint() const;
  bool HasRedPoint() const;

  tagGMDT_GUILD_INFO m_oGuildInfo;
  std::vector<tagGMDT_GUILD_INFO> m_oVecSearch;
  tagGMDT_GUILD_BOSS_BAG m_oGuildBossBag;
  std::vector<tagGMDT_GUILD_BOSS_RANK_PLAYER> m_oVecBossPlayerRank;
  std::vector<tagGMDT_GUILD_BOSS_RANK_GUILD> m_oVecBossGuildRank;
  tagGMDT_GUILD_BOSS_RANK_GUILD m_oBossOwnGuild;
  Dword m_nBossOwnPlayerRank = 0, m_nBossOwnGuildRank = 0;  // 0 for none
  DInt64 m_nBossOwnDamage = 0;
  int m_nGuildBossPage = 0;  // open now: 1 the boss, 2 its ranking

  // --- Nothing in the game reads these ---
  bool getGuildBossDirty() const { return m_bGuildBossDirty; }
  void setGuildBossDirty(bool dirty) { m_bGuildBossDirty = dirty; }
  bool getGuildBossPlayerRankDirty() const { return m_bGuildBossPlayerRankDirty; }
  void setGuildBossPlayerRankDirty(bool dirty) { m_bGuildBossPlayerRankDirty = dirty; }
  bool getGuildBossGuildRankDirty() const { return m_bGuildBossGuildRankDirty; }
  void setGuildBossGuildRankDirty(bool dirty) { m_bGuildBossGuildRankDirty = dirty; }

 private:
  bool HasBossReward() const;

  bool m_bGuildSearchDirty = true, m_bGuildMainDirty = true, m_bGuildNewsDirty = true,
       m_bGuildAuditDirty = true, m_bGuildBossDirty = true, m_bGuildBossPlayerRankDirty = true,
       m_bGuildBossGuildRankDirty = true, m_bGuildRankScrollDirty = true, m_bGuildRankWndDirty = true;
  bool m_bIsInGuild = false, m_bJumpToRank = false, m_bFireMemberPrompt = true;
  std::string m_strJumpToSearchName, m_strGuildAnnouncement;
  int m_nCurSearchPage = 1, m_nMaxSearchPage = 1;
  ESearchType m_eSearchType = kPagedList;
  Dword m_nGuildExp = 0;
  tagGMDT_GUILD_ENDLESS_RANKING_OK m_oGuildEndlessRankInfo;
  std::vector<tagGMDT_GUILD_LIST_MEMBER> m_oVecGuildMember;
  std::vector<tagGMDT_GUILD_MSG> m_oVecGuildNews;
  std::vector<tagGMDT_GUILD_LIST_REQ> m_oVecGuildReq;
  std::vector<STC_MEDAL_ACTIVE> m_oVecMedalActive;
};
