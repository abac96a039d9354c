/*
 * Gathers the codecs of the reward center and growth fund packets into one block for the registry.
 */
#include "net/packets/reward_center.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> RewardCenterPackets() {
  // A packet type missing from this list would have no codec in the block.
  return Codecs<tagGMPKG_REWARD_CENTER_REQ, tagGMPKG_REWARD_CENTER_NTF, tagGMPKG_REWARD_CENTER_GETREWARD_REQ,
                tagGMPKG_REWARD_CENTER_GETREWARD_ACK, tagGMPKG_REWARD_CENTER_ALLREWARD_REQ,
                tagGMPKG_REWARD_CENTER_ALLREWARD_ACK, tagGMPKG_FUND_DATA_REQ, tagGMPKG_FUND_DATA_ACK,
                tagGMPKG_FUND_BUY_REQ, tagGMPKG_FUND_BUY_ACK, tagGMPKG_FUND_GET_REQ, tagGMPKG_FUND_GET_ACK,
                tagGMPKG_FUND_NTF>();
}
