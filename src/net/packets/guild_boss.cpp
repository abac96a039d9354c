#include "net/packets/guild_boss.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> GuildBossPackets() {
  return Codecs<tagGMPKG_GUILD_BOSS_BAG_REQ, tagGMPKG_GUILD_BOSS_BAG_ACK, tagGMPKG_GUILD_BOSS_START_NTF,
                tagGMPKG_GUILD_BOSS_CHANLLEGE_REQ, tagGMPKG_GUILD_BOSS_CHANLLEGE_ACK,
                tagGMPKG_GUILD_BOSS_GET_REWARD_REQ, tagGMPKG_GUILD_BOSS_GET_REWARD_ACK,
                tagGMPKG_GUILD_BOSS_PLAYER_RANK_REQ, tagGMPKG_GUILD_BOSS_PLAYER_RANK_ACK,
                tagGMPKG_GUILD_BOSS_GUILD_RANK_REQ, tagGMPKG_GUILD_BOSS_GUILD_RANK_ACK,
                tagGMPKG_GUILD_BOSS_BUY_REQ, tagGMPKG_GUILD_BOSS_BUY_ACK>();
}
