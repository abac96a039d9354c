// Chat, friends, mail, titles, cards and leaderboards.
#include <algorithm>
#include <memory>

#include "features/bulletin/bulletin_data.h"
#include "host/samples/grants.h"
#include "host/samples/pilots.h"
#include "model/lists.h"
#include "net/packets/chat.h"
#include "net/packets/friend.h"
#include "net/packets/honor.h"
#include "net/packets/mail.h"
#include "net/packets/notice.h"
#include "net/packets/player.h"
#include "net/packets/rank.h"
#include "net/packets/recharge.h"
#include "tables/leader_tables.h"

namespace {

void addPilots(auto& records, int first, int count) {
  for (int i = first; i < first + count; ++i) SamplePilot(i).AddTo(records);
}

void chat(SampleServer& server) {
  server.On([](const tagGMPKG_CHAT_OPEN_REQ& request, tagGMPKG_CHAT_OPEN_ACK& answer) {
    answer.m_nChannel = request.m_nChannel;
    int speaker = request.m_nChannel;
    for (const char* line : {"大家好 Hello, all", "有人打首领吗 Anybody for the boss?", "马上来 On my way"})
      SamplePilot(speaker++).AddTo(answer.m_oVecMsgs).m_strMsg = line;
  });
  server.On([&server](const tagGMPKG_CHAT_REQ& request, tagGMPKG_CHAT_ACK& answer) {
    const bool whisper = !request.m_strTargetName.empty();  // is answered with the same words
    answer.m_strTargetName = request.m_strTargetName;
    tagGMPKG_CHAT_NTF said;
    said.m_nChannel = request.m_nChannel;
    said.m_nLevel = player().m_nLevel;
    said.m_strMsg = request.m_strMsg;
    said.m_strSpeakerName = whisper ? std::string(request.m_strTargetName) : player().m_strRoleName;
    server.Send(said);
  });
}

// Who is a friend, who is blocked, and whose stamina waits.
struct Circle {
  Vec<tagGMDT_PLAYER_LESSINFO, 50> friends, blocked;
  Vec<tagGMDT_FRIEND_REQ, 50> gifts;
  tagGMDT_FRIEND_BAG bag;
};

void friends(SampleServer& server) {
  const auto circle = std::make_shared<Circle>();
  addPilots(circle->friends, 0, 5);
  addPilots(circle->gifts, 1, 2);
  server.On([circle](const tagGMPKG_FRIEND_LIST_REQ&, tagGMPKG_FRIEND_LIST_ACK& answer) {
    answer.m_oVecFriends = circle->friends;
    answer.m_oFriendBag = circle->bag;
  });
  server.On([circle](const tagGMPKG_FRIEND_ACCEPT_REQ& request, tagGMPKG_FRIEND_ACCEPT_ACK&) {
    tagGMDT_PLAYER_LESSINFO pilot;
    PutRecord(circle->friends, &tagGMDT_PLAYER_LESSINFO::m_nRole,
              SamplePilot::Named(request.m_strRoleName).Into(pilot));
  });
  server.On([circle](const tagGMPKG_FRIEND_DEL_REQ& request, tagGMPKG_FRIEND_DEL_ACK&) {
    DropRecord(circle->friends, &tagGMDT_PLAYER_LESSINFO::m_nRole,
               int64_t(SamplePilot::Named(request.m_strRoleName).role));
  });
  server.On([circle](const tagGMPKG_CHAT_BAN_LIST_REQ&, tagGMPKG_CHAT_BAN_LIST_ACK& answer) {
    answer.m_oVecBanLists = circle->blocked;
  });
  server.On([circle](const tagGMPKG_CHAT_BAN_REQ& request, tagGMPKG_CHAT_BAN_ACK&) {
    DropRecord(circle->blocked, &tagGMDT_PLAYER_LESSINFO::m_nRole, int64_t(request.m_nRole));
    const auto number = (request.m_nRole - SamplePilot(0).role) % SamplePilot::kCount;
    if (request.m_nBanFlag) SamplePilot(int(number)).AddTo(circle->blocked);
  });
  server.On([circle](const tagGMPKG_FRIEND_GIVESP_REQ& request, tagGMPKG_FRIEND_GIVESP_ACK& answer) {
    circle->bag.m_oVecGiveSps.push_back({request.m_nRole, 0});
    answer.m_oFriendBag = circle->bag;
  });
  server.On([circle](const tagGMPKG_FRIEND_RECESP_LIST_REQ&, tagGMPKG_FRIEND_RECESP_LIST_ACK& answer) {
    answer.m_oVecReceSps = circle->gifts;
  });
  server.On([&server, circle](const tagGMPKG_FRIEND_RECESP_REQ& request, tagGMPKG_FRIEND_RECESP_ACK& answer) {
    constexpr Word kGift = 5;
    DropRecord(circle->gifts, &tagGMDT_FRIEND_REQ::m_nRole, int64_t(request.m_nRole));
    answer = {0, request.m_nRole, request.m_nTime, ++circle->bag.m_nClaimed};
    server.account.m_oStaminaBag.m_nStamina += kGift;
    TellStamina();
  });
  server.On([](const tagGMPKG_FRIEND_RECOMMEND_REQ&, tagGMPKG_FRIEND_RECOMMEND_ACK& answer) {
    addPilots(answer.m_oVecRecommendList, 5, 4);
  });
  server.On([](const tagGMPKG_FRIEND_SEARCH_REQ& request, tagGMPKG_FRIEND_SEARCH_ACK& answer) {
    SamplePilot::Named(request.m_strRoleName).Into(answer.m_oPlayer);
  });
}

void mail(SampleServer& server) {
  const auto box = std::make_shared<std::vector<tagGMDT_MAIL>>();
  const auto add = [&](DInt64 sender, const char* subject, const char* content) -> tagGMDT_MAIL& {
    tagGMDT_MAIL& mail = box->emplace_back();
    mail.m_nMail = box->size();
    mail.m_nTime = HoursAgo(20 * int(mail.m_nMail));
    mail.m_nSender = sender;
    mail.m_strSubject = subject;
    mail.m_strContent = content;
    return mail;
  };
  add(1, "欢迎 Welcome", "一点心意 Something to start with").m_oVecAttachments = {{3, 100}, {1001, 20}};
  add(2, "排名奖励 For your rank", "继续加油 Keep it up").m_oVecAttachments = {{1, 10'000}};
  add(1, "维护完成 Maintenance is over", "感谢等待 Thanks for waiting").m_nReadFlag = 1;
  server.On([box](const tagGMPKG_MAIL_GET_LIST_REQ&, tagGMPKG_MAIL_GET_LIST_ACK& answer) {
    answer.m_oVecMailList = *box;
  });
  server.On([box](const tagGMPKG_MAIL_READ_REQ& request, tagGMPKG_MAIL_READ_ACK& answer) {
    const auto mail = std::ranges::find(*box, answer.m_nMail = request.m_nMail, &tagGMDT_MAIL::m_nMail);
    if (mail == box->end()) return;
    for (const auto& [item, count] : mail->m_oVecAttachments) Gain({{item, Int(count)}});
    box->erase(mail);
  });
}

// Only for who asks: nothing stands in the way after a login.
void notices(SampleServer& server) {
  server.On([](const tagGMPKG_NOTICE_REQ&, tagGMPKG_NOTICE_ACK& answer) {
    if (!BulletinData::GetInstance()->getAskedByPlayer()) return;
    answer.m_oVecNotice = {{.m_nNotice = 1,
                            .m_strTitle = "新赛季 A new season",
                            .m_strBody = "跨服竞技场已开放 The galaxy's arena is open."}};
  });
}

void titles(SampleServer& server) {
  constexpr Word kEarned = 2;
  const auto waits = [] { return player().m_oTitleBag.m_oVecTitleActivated.size() == 1; };
  server.account.m_oTitleBag.m_oVecTitleActivated = {1};
  server.On([waits](const tagGMPKG_TITLE_DATA_REQ&, tagGMPKG_TITLE_DATA_ACK& answer) {
    if (waits()) answer.m_oVecTitleVar = {{kEarned, 1}};
  });
  server.On([waits](const tagGMPKG_TITLE_ACTIVATE_REQ& request, tagGMPKG_TITLE_ACTIVATE_ACK& answer) {
    if (request.m_nTitle != kEarned || !waits()) return Refuse(answer);
    answer.m_nTitle = answer.m_nWornTitle = request.m_nTitle;
    answer.m_oVecTitleActivated = player().m_oTitleBag.m_oVecTitleActivated;
    answer.m_oVecTitleActivated.push_back(request.m_nTitle);
    answer.m_oVecItem = Gain(g_oTblTitle.Get(request.m_nTitle), &CTblTitle::CItem::Reward);
  });
  server.On([](const tagGMPKG_TITLE_DRESS_REQ& request, tagGMPKG_TITLE_DRESS_ACK& answer) {
    answer.m_nWornTitle = request.m_nTitle;
  });
}

// The player stands among the others. Ranks count from 0.
constexpr Dword kOwnRank = 7;

tagGMDT_RANK_MEMBER memberAt(Dword rank) {
  tagGMDT_RANK_MEMBER member;
  (rank == kOwnRank ? SamplePilot::Own() : SamplePilot(int(rank - (rank > kOwnRank)))).Into(member);
  member.m_nRank = rank;
  member.m_nRecharged = std::max(Account().m_nRechargeDiamond + 980 * (Int(kOwnRank) - Int(rank)), 0);
  member.m_nEndlessRank = 1;
  const int passed = std::max(10 - int(rank), 0), kFloor = 9;
  member.m_nHeroScore = Word(passed + 1);
  member.m_nLadderFloor = member.m_nMysteryFloor = Byte(passed / kFloor + 1);
  member.m_nLadderPosition = member.m_nMysteryPosition = Byte(passed % kFloor + 1);
  member.m_nProsperity = Int(840 - 60 * rank);
  member.m_nChessPoint = 330 - 25 * rank;
  return member;
}

void cards(SampleServer& server) {
  // Everybody flies what the sample account does.
  server.On([&server](const tagGMPKG_PLAYER_INFO_PANEL_REQ& request, tagGMPKG_PLAYER_INFO_PANEL_ACK& answer) {
    tagGMDT_PLAYER_INFO_DATA& card = SamplePilot::Named(request.m_strRoleName).Into(answer.m_oInfo);
    card.m_strRoleName = request.m_strRoleName;
    card.m_nProsperity = 640;
    card.m_nEndlessRank = 1;
    card.m_oLineUpBag = server.account.m_oLineUpBag;
    card.m_oPlaneBag = server.account.m_oPlaneBag;
    card.m_oMountBag = server.account.m_oMountBag;
    card.m_oLeaderEquipBag = server.account.m_oLeader.m_oLeaderEquipBag;
    card.m_oRoleEquipBag = server.account.m_oLeader.m_oRoleEquipBag;
    card.m_oMysteryBag = server.account.m_oMysteryBag;
    card.m_oLineUpBag.m_oLineUp.m_nMystery = card.m_oMysteryBag.m_oVecMystery.front().m_nMystery;
    card.m_oCommanderBag = server.account.m_oLeader.m_oCommanderBag;
  });
  server.On([](const tagGMPKG_VIEW_PLAYER_REQ& request, tagGMPKG_VIEW_PLAYER_ACK& answer) {
    answer.m_oView.m_strRoleName = request.m_strRoleName;
    answer.m_oView.m_oPlane = Account().m_oPlaneBag.m_oVecMembers.front();
    answer.m_oView.m_oMountBag = Account().m_oMountBag;
    answer.m_oView.m_oLeaderEquipBag = Account().m_oLeader.m_oLeaderEquipBag;
  });
  server.On([](const tagGMPKG_RANK_REQ& request, tagGMPKG_RANK_ACK& answer) {
    answer.m_oOk.m_nKind = request.m_nKind;
    for (Dword rank = 0; rank <= SamplePilot::kCount; ++rank)
      answer.m_oOk.m_oVecMembers.push_back(memberAt(rank));
    answer.m_oOk.m_oOwn = memberAt(kOwnRank);
    answer.m_oVecFlags = player().m_oExtBag.m_oVecDianZanFlags;
  });
  server.On([](const tagGMPKG_RANK_DIANZAN_REQ& request, tagGMPKG_RANK_DIANZAN_ACK& answer) {
    answer.m_nKind = Byte(request.m_nKind);
    answer.m_nRole = request.m_nRole;
    answer.m_oVecFlags = player().m_oExtBag.m_oVecDianZanFlags;
    if (std::ranges::count(answer.m_oVecFlags, answer.m_nKind) > 0) return Refuse(answer);
    answer.m_oVecFlags.push_back(answer.m_nKind);
    answer.m_oVecShowItem = Gain({{1, 2000}});
  });
}
}  // namespace

void socialSamples(SampleServer& server) {
  for (const auto add : {chat, friends, mail, notices, titles, cards}) add(server);
}
