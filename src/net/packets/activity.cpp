#include "net/packets/activity.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> ActivityPackets() {
  return Codecs<tagGMPKG_AMS_LIST_REQ, tagGMPKG_AMS_LIST_ACK, tagGMPKG_AMS_TYPE_ACTID_REQ,
                tagGMPKG_AMS_TYPE_ACTID_ACK, tagGMPKG_AMS_NTF, tagGMPKG_AMS_ACT_NTF, tagGMPKG_AMS_DATA_REQ,
                tagGMPKG_AMS_DATA_ACK, tagGMPKG_AMS_INTEGRAL_NTF, tagGMPKG_AMS_JOIN_REQ,
                tagGMPKG_AMS_JOIN_ACK, tagGMPKG_AMS_FEN_REQ, tagGMPKG_AMS_FEN_ACK, tagGMPKG_AMS_RANK_REQ,
                tagGMPKG_AMS_RANK_ACK, tagGMPKG_AMS_RCG_REQ, tagGMPKG_AMS_RCG_ACK, tagGMPKG_AMS_RCG_NTF>();
}
