#include "net/packets/skin.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> SkinPackets() {
  return Codecs<tagGMPKG_DRESS_GET_REQ, tagGMPKG_DRESS_GET_ACK, tagGMPKG_DRESS_UP_REQ, tagGMPKG_DRESS_UP_ACK,
                tagGMPKG_DRESS_WEAR_REQ, tagGMPKG_DRESS_WEAR_ACK, tagGMPKG_MEMBER_SKIN_DATA_REQ,
                tagGMPKG_MEMBER_SKIN_DATA_ACK, tagGMPKG_MEMBER_SKIN_ACTIVE_REQ,
                tagGMPKG_MEMBER_SKIN_ACTIVE_ACK, tagGMPKG_MEMBER_SKIN_LOAD_REQ, tagGMPKG_MEMBER_SKIN_LOAD_ACK,
                tagGMPKG_MEMBER_SKIN_UNLOAD_REQ, tagGMPKG_MEMBER_SKIN_UNLOAD_ACK,
                tagGMPKG_MEMBER_SKIN_STARUP_REQ, tagGMPKG_MEMBER_SKIN_STARUP_ACK>();
}
