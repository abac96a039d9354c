// Chat, friends and mail.
#include "dialogs/pop_data.h"
#include "features/chat/chat_data.h"
#include "features/chat/chat_wnd.h"
#include "features/friends/friends_data.h"
#include "handlers/verbs.h"
#include "net/packets/chat.h"
#include "net/packets/friend.h"
#include "net/packets/mail.h"

static ChatData& chat() { return *ChatData::GetInstance(); }
static FriendsData& friends() { return *FriendsData::GetInstance(); }

// --- Chat ---

static ChatWnd* OpenChatWnd() {
  ChatWnd* const wnd = IsHome() ? FindWnd<ChatWnd>(kDialogChat) : nullptr;
  return wnd && wnd->isEnabled() ? wnd : nullptr;
}

static void HearPrivately(const tagGMPKG_CHAT_NTF& r) {
  chat().PushPrivateChatMsg(
      {r.m_strMsg, r.m_strSpeakerName, player().m_strRoleName, r.m_nLevel, r.m_nValue1, r.m_nInstructorFlag});
  ChatWnd* const wnd = OpenChatWnd();
  if (!wnd || !wnd->PushNewPrivateMsg()) chat().MarkUnseenPrivateMsg(r.m_strSpeakerName);
}

static void ProcGMPKG_CHAT_NTF(const tagGMPKG_CHAT_NTF& r) {
  if (r.m_nChannel == ChatData::kPrivate) return HearPrivately(r);
  if (r.m_nChannel != ChatData::kWorld && r.m_nChannel != ChatData::kGuild) return;
  const tagGMDT_CHAT_MSG message{.m_strMsg = r.m_strMsg,
                                 .m_strSpeakerRoleName = r.m_strSpeakerName,
                                 .m_nLevel = r.m_nLevel,
                                 .m_nValue1 = r.m_nValue1,
                                 .m_nInstructorFlag = r.m_nInstructorFlag,
                                 .m_nSequence = r.m_nSequence};
  chat().CheckLastSeq(r.m_nChannel, r.m_strSpeakerName, r.m_nSequence);
  chat().PushChatMsg(message, r.m_nChannel);
  if (ChatWnd* const wnd = OpenChatWnd()) wnd->PushNewPublicMsg(r.m_nChannel);
}

static void ProcGMPKG_CHAT_ACK(const tagGMPKG_CHAT_ACK& r) {
  constexpr Int kTooFast = 901;
  if (r.m_nResult == kTooFast) return Toast(1000019);
  if (Accepted(r)) chat().setChatSendSuccess(true);
}

static void ProcGMPKG_CHAT_OPEN_ACK(const tagGMPKG_CHAT_OPEN_ACK& r) {
  if (!Accepted(r)) return;
  if (!r.m_oVecMsgs.empty()) {  // against what was read before
    const tagGMDT_CHAT_MSG& last = r.m_oVecMsgs.back();
    chat().CheckLastSeq(r.m_nChannel, last.m_strSpeakerRoleName, last.m_nSequence);
  }
  chat().UpdateChatMsgData(r.m_oVecMsgs, r.m_nChannel);
  chat().setChatListRefresh(true);
}

// --- Friends ---

static void PostFriends(FriendsData::Change change) { PostNumber("NC_FRIEND_DATA_REFRESH", change); }

template <class Answer, FriendsData::Change kChange>
constexpr PacketHandler FriendsAre{Answer::kId, [](void* record) {
                                     if (!Accepted(*static_cast<Answer*>(record))) return;
                                     PostFriends(kChange);
                                     friends().RequestFriends();
                                     friends().RequestReqsFriends();
                                   }};

static void ProcGMPKG_FRIEND_LIST_ACK(tagGMPKG_FRIEND_LIST_ACK& r) {
  if (Accepted(r)) {
    friends().m_oVecFriends = r.m_oVecFriends;
    friends().m_oFriendBag = r.m_oFriendBag;
  }
  // The window gets a refusal, too, and closes.
  if (auto* const wnd = IsHome() ? home().GetDialogByType(kDialogFriends) : nullptr) wnd->ReceiveData(&r);
}

static void ProcGMPKG_FRIEND_ADD_ACK(const tagGMPKG_FRIEND_ADD_ACK& r) {
  constexpr Int kAskedBefore = 927;
  if (r.m_nResult == kAskedBefore) return Toast(1000107);
  if (Accepted(r)) PostFriends(FriendsData::kAsked);
}

static void ProcGMPKG_FRIEND_ACCEPT_NTF(tagGMPKG_FRIEND_ACCEPT_NTF& r) {
  friends().RequestFriends();
  Post("NC_FRIEND_ACCEPT_NTF", r);
  PopData::GetInstance()->PushBubbleData(
      {GMDT_POP_DATA::kFriendAccept, r.m_strRoleName, player().GetCurServerTime()});
  UIBaseWnd* const wnd = IsHome() ? FindWnd(kDialogMessageBox) : nullptr;
  if (wnd && wnd->isEnabled()) wnd->UpdateWnd();
}

static void ProcGMPKG_FRIEND_REQS_ACK(tagGMPKG_FRIEND_REQS_ACK& r) {
  friends().m_oVecFriendReqs = r.m_oVecFriendReqs;
  if (!Accepted(r)) return;
  PopData::GetInstance()->UpdateFriendPopData(r.m_oVecFriendReqs);
  Post("NC_FRIEND_REQS", r);
}

std::span<const PacketHandler> socialHandlers() {
  static constexpr PacketHandler rows[] = {
      On([](tagGMPKG_CHAT_ACK& r) { ProcGMPKG_CHAT_ACK(r); }),
      On([](tagGMPKG_CHAT_NTF& r) { ProcGMPKG_CHAT_NTF(r); }),
      On([](tagGMPKG_CHAT_OPEN_ACK& r) { ProcGMPKG_CHAT_OPEN_ACK(r); }),
      OnlyRefusals<tagGMPKG_CHAT_BAN_ACK>,

      On([](tagGMPKG_FRIEND_LIST_ACK& r) { ProcGMPKG_FRIEND_LIST_ACK(r); }),
      OnlyRefusals<tagGMPKG_FRIEND_SEARCH_ACK>,
      On([](tagGMPKG_FRIEND_ADD_ACK& r) { ProcGMPKG_FRIEND_ADD_ACK(r); }),
      On([](tagGMPKG_FRIEND_ADD_NTF& r) {
        PopData::GetInstance()->PushFriendReqData(r.m_oVecFriendReqs);
        friends().m_oVecFriendReqs = r.m_oVecFriendReqs;
        Post("NC_FRIEND_REQS", r);
      }),
      FriendsAre<tagGMPKG_FRIEND_ACCEPT_ACK, FriendsData::kAccepted>,
      On([](tagGMPKG_FRIEND_ACCEPT_NTF& r) { ProcGMPKG_FRIEND_ACCEPT_NTF(r); }),
      On([](tagGMPKG_FRIEND_REQS_ACK& r) { ProcGMPKG_FRIEND_REQS_ACK(r); }),
      FriendsAre<tagGMPKG_FRIEND_DEL_ACK, FriendsData::kRemoved>,
      On([](tagGMPKG_FRIEND_REFUSE_ACK& r) {
        if (Accepted(r)) PostFriends(FriendsData::kRefused);
      }),
      On([](tagGMPKG_FRIEND_DEL_NTF&) {
        friends().RequestFriends();
        PostFriends(FriendsData::kRemoved);
      }),
      On([](tagGMPKG_FRIEND_GIVESP_ACK& r) {
        if (Accepted(r)) {
          friends().m_oFriendBag = r.m_oFriendBag;
          PostFriends(FriendsData::kGaveStamina);
        }
      }),
      On([](tagGMPKG_FRIEND_RECESP_LIST_ACK& r) {
        if (Accepted(r)) {
          friends().m_oVecReceSps = r.m_oVecReceSps;
          Post("NC_FRIEND_RECV_SP_LIST", r);
        }
      }),
      On([](tagGMPKG_FRIEND_RECESP_ACK& r) {
        if (Accepted(r)) {
          friends().UpdateRecvSP(r);
          PostFriends(FriendsData::kTookStamina);
        }
      }),
      On([](tagGMPKG_FRIEND_RECOMMEND_ACK& r) {
        if (Accepted(r)) {
          friends().m_oVecRecommendList = r.m_oVecRecommendList;
          Post("NC_FRIEND_RECOMMAND", r);
        }
      }),

      On([](tagGMPKG_MAIL_GET_LIST_ACK& r) {
        if (Accepted(r)) player().m_oVecMail = r.m_oVecMailList;
      }),
      Posts<tagGMPKG_MAIL_READ_ACK, "NC_MAIL_READ_ACK">,
      On([](tagGMPKG_MAIL_RECEIVE_NTF& r) { player().PushMailToVector(r.m_oMail); }),
      On([](tagGMPKG_MAIL_DEL_NTF& r) { player().EraseMailsFromVector(r.m_oVecMailID); }),
  };
  return rows;
}
