#include "net/packets/honor.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> HonorPackets() {
  return Codecs<tagGMPKG_HONOR_RANKUP_REQ, tagGMPKG_HONOR_RANKUP_ACK, tagGMPKG_HONOR_GIVEN_REQ,
                tagGMPKG_HONOR_GIVEN_ACK, tagGMPKG_HONOR_TUP_REQ, tagGMPKG_HONOR_TUP_ACK,
                tagGMPKG_HONOR_FLAG_NTF, tagGMPKG_TITLE_NTF, tagGMPKG_TITLE_DATA_REQ, tagGMPKG_TITLE_DATA_ACK,
                tagGMPKG_TITLE_ACTIVATE_REQ, tagGMPKG_TITLE_ACTIVATE_ACK, tagGMPKG_TITLE_DRESS_REQ,
                tagGMPKG_TITLE_DRESS_ACK, tagGMPKG_TITLE_TIME_REWARD_REQ, tagGMPKG_TITLE_TIME_REWARD_ACK>();
}
