/*
 * Gathers the codecs of the flying chess packets, requests and answers first and the two notices
 * last. A packet type must be named here to be in the span.
 */
#include "net/packets/flying_chess.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> FlyingChessPackets() {
  return Codecs<tagGMPKG_FLYING_CHESS_GO_REQ, tagGMPKG_FLYING_CHESS_GO_ACK, tagGMPKG_FLYING_CHESS_PAPER_REQ,
                tagGMPKG_FLYING_CHESS_PAPER_ACK, tagGMPKG_FLYING_CHESS_BUY_REQ, tagGMPKG_FLYING_CHESS_BUY_ACK,
                tagGMPKG_FLYING_CHESS_BUY_DICE_REQ, tagGMPKG_FLYING_CHESS_BUY_DICE_ACK,
                tagGMPKG_FLYING_CHESS_EXCHANGE_REQ, tagGMPKG_FLYING_CHESS_EXCHANGE_ACK,
                tagGMPKG_FLYING_CHESS_HONOR_NTF, tagGMPKG_FLYING_CHESS_DICE_NTF>();
}
