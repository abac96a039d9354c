/*
 * Gathers the codecs of the gift code, secret file and prize wheel packets. A new packet type has
 * to be added to this list to be in the span that is returned.
 */
#include "net/packets/events.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> EventPackets() {
  return Codecs<tagGMPKG_GIFT_CARD_REDEEM_REQ, tagGMPKG_GIFT_CARD_REDEEM_ACK, tagGMPKG_GIFT_CARD_REQ,
                tagGMPKG_GIFT_CARD_ACK, tagGMPKG_XFILE_DATA_REQ, tagGMPKG_XFILE_DATA_ACK,
                tagGMPKG_XFILE_DECRYPTION_REQ, tagGMPKG_XFILE_DECRYPTION_ACK, tagGMPKG_XFILE_REWARD_REQ,
                tagGMPKG_XFILE_REWARD_ACK, tagGMPKG_ZHUANPAN_DATA_REQ, tagGMPKG_ZHUANPAN_DATA_ACK,
                tagGMPKG_ZHUANPAN_LOTT_REQ, tagGMPKG_ZHUANPAN_LOTT_ACK, tagGMPKG_ZHUANPAN_LEJI_REQ,
                tagGMPKG_ZHUANPAN_LEJI_ACK, tagGMPKG_ZHUANPAN_NTF>();
}
