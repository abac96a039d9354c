#include "net/packets/treasure.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> TreasurePackets() {
  return Codecs<tagGMPKG_TREASURE_DATA_REQ, tagGMPKG_TREASURE_DATA_ACK, tagGMPKG_TREASURE_MINING_REQ,
                tagGMPKG_TREASURE_MINING_ACK, tagGMPKG_TREASURE_GOLDMINING_REWARD_REQ,
                tagGMPKG_TREASURE_GOLDMINING_REWARD_ACK, tagGMPKG_TREASURE_NTF, tagGMPKG_LOTTERY_DATA_REQ,
                tagGMPKG_LOTTERY_DATA_ACK, tagGMPKG_LOTTERY_REQ, tagGMPKG_LOTTERY_ACK,
                tagGMPKG_LOTTERY_TEN_REQ, tagGMPKG_LOTTERY_TEN_ACK, tagGMPKG_LOTTERY_NTF>();
}
