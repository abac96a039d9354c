/*
 * Gathers the codecs of the nuclear battle packets into one block for the registry.
 */
#include "net/packets/nuclear.h"

#include "net/wire/codec.h"

// The name and signature must match the prototype that registry.cpp makes from blocks.def.
std::span<const PacketCodec> NuclearPackets() {
  return Codecs<tagGMPKG_NUCLEAR_BAG_REQ, tagGMPKG_NUCLEAR_BAG_ACK, tagGMPKG_NUCLEAR_START_BATTLE_REQ,
                tagGMPKG_NUCLEAR_START_BATTLE_ACK, tagGMPKG_NUCLEAR_END_BATTLE_REQ,
                tagGMPKG_NUCLEAR_END_BATTLE_ACK, tagGMPKG_NUCLEAR_QUIT_BATTLE_REQ,
                tagGMPKG_NUCLEAR_QUIT_BATTLE_ACK, tagGMPKG_NUCLEAR_GET_REWARD_REQ,
                tagGMPKG_NUCLEAR_GET_REWARD_ACK, tagGMPKG_NUCLEAR_GET_RANKLIST_REQ,
                tagGMPKG_NUCLEAR_GET_RANKLIST_ACK, tagGMPKG_NUCLEAR_NTF>();
}
