#pragma once

// The numbers of all packet types: GMPKG_PING = 1, ...
enum : unsigned short {
#define PACKET_ID(name, id) name = id,
#include "net/packets/ids.def"
#undef PACKET_ID
};

// Notices that complete a request, too.
struct AnsweringNotice {
  unsigned short notice, request;
};
constexpr AnsweringNotice kAnsweringNotices[] = {
    {GMPKG_SIGNIN_NTF, GMPKG_SIGNIN_NTF_REQ},
    {GMPKG_BUILD_NTF, GMPKG_BUILD_BAG_REQ},
    {GMPKG_ZHANLING_REWARD_NTF, GMPKG_ZHANLING_REWARD_REQ},  // whichever answer comes first
};

// Answers to requests that this client never sends; they find no asker.
constexpr unsigned short kUnaskedAnswers[] = {GMPKG_ITEM_LIFE_ACK,          GMPKG_RCG_CHECK_ACK,
                                              GMPKG_BOSSTOWER_UNLOCK_ACK,   GMPKG_ROLEEQUIP_BAG_ACK,
                                              GMPKG_HEROCAMP_REVIVE_ACK,    GMPKG_TITLE_TIME_REWARD_ACK,
                                              GMPKG_YUANLITOWER_UNLOCK_ACK, GMPKG_CRAREAN_DATA_ACK};

// An answer has the number after its request's.
constexpr bool Answers(unsigned short answer, unsigned short request) {
  for (const AnsweringNotice& pair : kAnsweringNotices) {
    if (answer == pair.notice && request == pair.request) return true;
  }
  for (const unsigned short unasked : kUnaskedAnswers) {
    if (answer == unasked) return false;
  }
  return answer == request + 1;
}

// "GMPKG_PING" for 1; null for a number that no packet has. For logs.
const char* PacketName(unsigned short id);
// A request that changes nothing on the server, so that it may be repeated.
bool OnlyReads(unsigned short id);
