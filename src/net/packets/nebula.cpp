#include "net/packets/nebula.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> NebulaPackets() {
  return Codecs<tagGMPKG_NEBULA_BAG_REQ, tagGMPKG_NEBULA_BAG_ACK, tagGMPKG_NEBULA_NERGY_NTF,
                tagGMPKG_NEBULA_ZIZUAN_NTF, tagGMPKG_NEBULA_BUYENERGY_REQ, tagGMPKG_NEBULA_BUYENERGY_ACK,
                tagGMPKG_NEBULA_MINE_REQ, tagGMPKG_NEBULA_MINE_ACK, tagGMPKG_NEBULA_OPENCHEST_REQ,
                tagGMPKG_NEBULA_OPENCHEST_ACK, tagGMPKG_NEBULA_ROB_LIST_REQ, tagGMPKG_NEBULA_ROB_LIST_ACK,
                tagGMPKG_NEBULA_ROB_LIST_REFRESH_REQ, tagGMPKG_NEBULA_ROB_LIST_REFRESH_ACK,
                tagGMPKG_NEBULA_ROB_REQ, tagGMPKG_NEBULA_ROB_ACK>();
}
