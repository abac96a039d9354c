/*
 * Gathers the codecs of the sign-in, daily task and achievement packets for the code that
 * registers them. A packet type has to be named in this list for its codec to be in the span.
 */
#include "net/packets/daily.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> DailyPackets() {
  return Codecs<tagGMPKG_SIGNIN_DATA_REQ, tagGMPKG_SIGNIN_DATA_ACK, tagGMPKG_SIGNIN_REQ, tagGMPKG_SIGNIN_ACK,
                tagGMPKG_SIGNIN_HEAP_REQ, tagGMPKG_SIGNIN_HEAP_ACK, tagGMPKG_SIGNIN_NTF_REQ,
                tagGMPKG_SIGNIN_NTF, tagGMPKG_DAILY_DATA_REQ, tagGMPKG_DAILY_DATA_ACK,
                tagGMPKG_DAILY_ACTIVE_REWARD_REQ, tagGMPKG_DAILY_ACTIVE_REWARD_ACK, tagGMPKG_DAILY_REWARD_REQ,
                tagGMPKG_DAILY_REWARD_ACK, tagGMPKG_DAILY_NTF, tagGMPKG_ACHIEVE_DATA_REQ,
                tagGMPKG_ACHIEVE_DATA_ACK, tagGMPKG_ACHIEVE_REWARD_REQ, tagGMPKG_ACHIEVE_REWARD_ACK,
                tagGMPKG_ACHIEVE_NTF>();
}
