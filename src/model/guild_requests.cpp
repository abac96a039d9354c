// What the player asks of the guild's server. The handlers have applied an answer before it comes here.
#include "base/screen.h"
#include "base/text.h"
#include "features/endless/endless_battle_data.h"
#include "model/guild_data.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/packets/guild.h"
#include "net/packets/guild_boss.h"
#include "tables/guild_tables.h"

// Passes no function for the answer, so anything it changes has to come from the handler that
// applies it.
static void ask(const auto& request) { NetCtrl::GetInstance()->Send(request, NetCtrl::JustWait); }

// Boils the answer down to a bool: an m_nResult of 0 gives then(true), any other value
// then(false). An empty then is allowed. Ack is named by hand at each call and isn't derived from
// the request, so the two must be kept matching there.
template <class Ack>
static void askThen(const auto& request, GuildData::Result then) {
  NetCtrl::GetInstance()->Ask<Ack>(request, [then = std::move(then)](const Ack& answer) {
    if (then) then(answer.m_nResult == 0);
  });
}

// Turns a Done into the Result that askThen wants. A refusal ends here in silence, so a caller
// that has to react to one needs to pass a Result itself.
static GuildData::Result onSuccess(GuildData::Done done) {
  return [done = std::move(done)](bool success) {
    if (success && done) done();
  };
}

// --- Founding, finding and joining ---

void GuildData::RequestGuildInfo() { ask(tagGMPKG_GUILD_INFO_REQ{}); }
void GuildData::RequestDismissGuild() { ask(tagGMPKG_GUILD_DISMISS_REQ{}); }
void GuildData::RequestGuildMember() { ask(tagGMPKG_GUILD_MEMBER_LIST_REQ{}); }
void GuildData::RequestQuitGuild() { ask(tagGMPKG_GUILD_QUIT_REQ{}); }
void GuildData::RequestGuildNews() { ask(tagGMPKG_GUILD_NEWS_REQ{}); }
void GuildData::RequestGuildReqList() { ask(tagGMPKG_GUILD_REQ_LIST_REQ{}); }
void GuildData::RequestCaptain() { ask(tagGMPKG_GUILD_GET_CAPTAIN_REQ{}); }

void GuildData::RequestCreateGuild(const std::string& name, Done done) {
  tagGMPKG_GUILD_CREATE_REQ request;
  request.m_strGuildName = name;
  // done runs before the guild info and the ranking have been asked for, so it can't count on what
  // those two answers bring.
  askThen<tagGMPKG_GUILD_CREATE_ACK>(request, onSuccess(engine::guarded(this, [this, done] {
                                       if (done) done();
                                       RequestGuildInfo();
                                       RequestGuildRank();
                                     })));
}

void GuildData::RequestGuildList() {
  // The bool is ignored on purpose of the flag: the search counts as changed after a refusal too.
  const auto onAnswer = engine::guarded(this, [this](bool) { m_bGuildSearchDirty = true; });
  askThen<tagGMPKG_GUILD_LIST_RAN_ACK>(tagGMPKG_GUILD_LIST_RAN_REQ{}, onAnswer);
}

void GuildData::RequestGuildList(int page) {
  tagGMPKG_GUILD_LIST_REQ request;
  // The page travels as a Word and isn't checked here, so the caller has to pass one that fits.
  request.m_nPage = Word(page);
  const auto onAnswer = engine::guarded(this, [this](bool) { m_bGuildSearchDirty = true; });
  askThen<tagGMPKG_GUILD_LIST_ACK>(request, onAnswer);
}

// Unlike the two overloads above it passes no function, so m_bGuildSearchDirty isn't set from
// here.
void GuildData::RequestGuildList(const std::string& name) {
  tagGMPKG_GUILD_SEARCH_REQ request;
  request.m_strGuildName = name;
  ask(request);
}

void GuildData::RequestApplyGuild(DInt64 guild) {
  tagGMPKG_GUILD_APPLY_REQ request;
  request.m_nGuild = guild;
  // The toast appears only once the server has agreed; a refusal shows nothing from here.
  askThen<tagGMPKG_GUILD_APPLY_ACK>(request, onSuccess([] { screen::port().toast(GetStr(1000059)); }));
}

// --- Its members and those who want to be ---

// Nothing is sent for a name that the list doesn't hold.
template <class Request, class Ack>
static void askAbout(const auto& list, const std::string& name, const GuildData::Result& done) {
  // Without a match done is never called either, so a caller must not wait for it. The name is the
  // key on both sides, and each Request used here needs the field m_strCandidateRoleName.
  for (const auto& person : list) {
    if (person.m_strRoleName != name) continue;
    Request request;
    request.m_strCandidateRoleName = person.m_strRoleName;
    askThen<Ack>(request, done);
  }
}

// This one and the next two look among the members, and done also hears of a refusal, as false.
void GuildData::RequestFireMember(const std::string& name, Result done) {
  askAbout<tagGMPKG_GUILD_FIRE_REQ, tagGMPKG_GUILD_FIRE_ACK>(m_oVecGuildMember, name, done);
}
void GuildData::RequestNominateMember(const std::string& name, Result done) {
  askAbout<tagGMPKG_GUILD_NOMINATE_REQ, tagGMPKG_GUILD_NOMINATE_ACK>(m_oVecGuildMember, name, done);
}
void GuildData::RequestRelieveMember(const std::string& name, Result done) {
  askAbout<tagGMPKG_GUILD_RELIEVE_REQ, tagGMPKG_GUILD_RELIEVE_ACK>(m_oVecGuildMember, name, done);
}
// Applicants stand in m_oVecGuildReq, not among the members. For accepting and rejecting, done
// runs on success only.
void GuildData::RequestAccpetMember(const std::string& name, Done done) {
  askAbout<tagGMPKG_GUILD_ACCEPT_REQ, tagGMPKG_GUILD_ACCEPT_ACK>(m_oVecGuildReq, name, onSuccess(done));
}
void GuildData::RequestRejectMember(const std::string& name, Done done) {
  askAbout<tagGMPKG_GUILD_REFUSE_REQ, tagGMPKG_GUILD_REFUSE_ACK>(m_oVecGuildReq, name, onSuccess(done));
}

// The index is a place in m_oVecGuildMember as it is now, so a window has to count in the same
// order. With five members 0 to 4 are valid; anything else returns without a request, a message or
// a call of done.
void GuildData::RequestTransfer(int index, std::function<void(void*)> done) {
  if (index < 0 || size_t(index) >= m_oVecGuildMember.size()) return;
  const std::string& name = m_oVecGuildMember[size_t(index)].m_strRoleName;
  // The player can't hand the guild to himself: he gets a toast, and no request goes out.
  if (name == CGMPlayer::GetInstance()->m_strRoleName) return screen::port().toast(GetStr(1000060));
  tagGMPKG_GUILD_TRANSFER_CAPTAIN_REQ request;
  request.m_strRolename = name;
  // done goes to Send as it is, without the success check of onSuccess, so judging the answer is
  // up to done.
  NetCtrl::GetInstance()->Send(request, std::move(done));
}

// Both values go out in one request, so to change just one of them the caller passes the other as
// it stands.
void GuildData::RequestLimitSwitch(bool on, Byte level) {
  tagGMPKG_GUILD_SETLIMIT_REQ request;
  request.m_nLimitFlag = on;
  request.m_nLimitLevel = level;
  ask(request);
}

// --- Medals ---

template <class Request, class Ack>
static void askForMedal(GuildData* guild, int medal, GuildData::Done done) {
  // A medal without a row in the table sends nothing, and done isn't called.
  const auto* const row = g_oTblGuildHonor.Get(Word(medal));
  if (!row) return;
  Request request;
  request.m_nMedal = row->ID;
  askThen<Ack>(request, onSuccess(engine::guarded(guild, [guild, done] {
                 // The flag is set before done runs, so a done that looks at it already finds the
                 // guild's main view marked for a refresh.
                 guild->setGuildMainDirty(true);
                 if (done) done();
               })));
}

void GuildData::RequestActiveMetal(int medal, Done done) {
  askForMedal<tagGMPKG_GUILD_ACTIVE_MEDAL_REQ, tagGMPKG_GUILD_ACTIVE_MEDAL_ACK>(this, medal, std::move(done));
}
void GuildData::RequestLevelupMetal(int medal, Done done) {
  askForMedal<tagGMPKG_GUILD_UPGRADE_MEDAL_REQ, tagGMPKG_GUILD_UPGRADE_MEDAL_ACK>(this, medal,
                                                                                  std::move(done));
}

// --- Rankings, the boss and the red packet ---

void GuildData::RequestGuildRank() {
  // The callback is empty because nothing here depends on it; the ranking request below goes out
  // without waiting for it.
  EndlessBattleData::GetInstence()->getBaseViewNeedReqWithCallBack([] {});
  ask(tagGMPKG_GUILD_ENDLESS_RANKING_REQ{});
}

void GuildData::RequestGuildBossBag(Done done) {
  askThen<tagGMPKG_GUILD_BOSS_BAG_ACK>(tagGMPKG_GUILD_BOSS_BAG_REQ{}, onSuccess(std::move(done)));
}

// Two requests in a chain: the guild ranking is asked for only after the player ranking has
// succeeded. done runs once both have, and not at all if either is refused.
void GuildData::RequestGuildBossPlayerRank(Done done) {
  askThen<tagGMPKG_GUILD_BOSS_PLAYER_RANK_ACK>(
      tagGMPKG_GUILD_BOSS_PLAYER_RANK_REQ{}, onSuccess([done = std::move(done)] {
        askThen<tagGMPKG_GUILD_BOSS_GUILD_RANK_ACK>(tagGMPKG_GUILD_BOSS_GUILD_RANK_REQ{}, onSuccess(done));
      }));
}

// Asks for the second half of the chain above on its own, with no function for the answer.
void GuildData::RequestGuildBossGuildRank() {
  NetCtrl::GetInstance()->Send(tagGMPKG_GUILD_BOSS_GUILD_RANK_REQ{});
}

void GuildData::RequestRedPocket(std::function<void(tagGMPKG_GUILD_LUCKY_DRAW_ACK*)> done) {
  NetCtrl::GetInstance()->Ask<tagGMPKG_GUILD_LUCKY_DRAW_ACK>(
      tagGMPKG_GUILD_LUCKY_DRAW_REQ{}, [done = std::move(done)](tagGMPKG_GUILD_LUCKY_DRAW_ACK& answer) {
        // done gets the answer whatever its m_nResult, so it has to check that itself. The pointer
        // is to the answer being handled; copy what is needed later instead of keeping it.
        if (done) done(&answer);
      });
}
