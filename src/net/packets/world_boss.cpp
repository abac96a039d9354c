#include "net/packets/world_boss.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> WorldBossPackets() {
  return Codecs<tagGMPKG_FULL_BOSS_DATA_REQ, tagGMPKG_FULL_BOSS_DATA_ACK, tagGMPKG_FULL_BOSS_ATTACK_START_REQ,
                tagGMPKG_FULL_BOSS_ATTACK_START_ACK, tagGMPKG_FULL_BOSS_ATTACK_END_REQ,
                tagGMPKG_FULL_BOSS_ATTACK_END_ACK, tagGMPKG_FULL_BOSS_ATTACK_QUIT_REQ,
                tagGMPKG_FULL_BOSS_ATTACK_QUIT_ACK, tagGMPKG_FULL_BOSS_REWARD_REQ,
                tagGMPKG_FULL_BOSS_REWARD_ACK, tagGMPKG_FULL_BOSS_JUJI_REQ, tagGMPKG_FULL_BOSS_JUJI_ACK,
                tagGMPKG_FULL_BOSS_QH_REQ, tagGMPKG_FULL_BOSS_QH_ACK>();
}
