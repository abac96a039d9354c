/*
 * Gathers the codecs of the plane piece packets, requests beside their replies, into one block for
 * the registry.
 */
#include "net/packets/plane_piece.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> PlanePiecePackets() {
  return Codecs<tagGMPKG_MEMBER_PIECE_DATA_REQ, tagGMPKG_MEMBER_PIECE_DATA_ACK,
                tagGMPKG_MEMBER_PIECE_BREAK_REQ, tagGMPKG_MEMBER_PIECE_BREAK_ACK,
                tagGMPKG_MEMBER_PIECE_COM_REQ, tagGMPKG_MEMBER_PIECE_COM_ACK,
                tagGMPKG_MEMBER_PIECE_HIGHCOM_REQ, tagGMPKG_MEMBER_PIECE_HIGHCOM_ACK>();
}
