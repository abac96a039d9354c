#include "net/packets/yuanli.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> YuanLiPackets() {
  return Codecs<tagGMPKG_YUANLI_BAG_REQ, tagGMPKG_YUANLI_BAG_ACK, tagGMPKG_YUANLI_ACTIVE_REQ,
                tagGMPKG_YUANLI_ACTIVE_ACK, tagGMPKG_YUANLI_ITEM_DECOMPOSE_REQ,
                tagGMPKG_YUANLI_ITEM_DECOMPOSE_ACK, tagGMPKG_YUANLI_SCORE_CHANGE_NTF,
                tagGMPKG_YUANLI_MASTER_EFFECT_SHOW_REQ, tagGMPKG_YUANLI_MASTER_EFFECT_SHOW_ACK>();
}
