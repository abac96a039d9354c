/*
 * Gathers the codecs of the battle pass packets into one span for the caller.
 */
#include "net/packets/battle_pass.h"

#include "net/wire/codec.h"

// A span does not own its entries. A new packet of the header has to be added to this list as
// well.
std::span<const PacketCodec> BattlePassPackets() {
  return Codecs<tagGMPKG_ZHANLING_DATA_REQ, tagGMPKG_ZHANLING_DATA_ACK, tagGMPKG_ZHANLING_REWARD_REQ,
                tagGMPKG_ZHANLING_REWARD_ACK, tagGMPKG_ZHANLING_REWARD_ALL_REQ,
                tagGMPKG_ZHANLING_REWARD_ALL_ACK, tagGMPKG_ZHANLING_REWARD_NTF,
                tagGMPKG_ZHANLING_BUY_LEVEL_REQ, tagGMPKG_ZHANLING_BUY_LEVEL_ACK>();
}
