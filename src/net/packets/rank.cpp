/*
 * Gathers the codecs of the rank packets for the registry.
 */
#include "net/packets/rank.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> RankPackets() {
  return Codecs<tagGMPKG_RANK_REQ, tagGMPKG_RANK_ACK, tagGMPKG_RANK_DIANZAN_REQ, tagGMPKG_RANK_DIANZAN_ACK>();
}
