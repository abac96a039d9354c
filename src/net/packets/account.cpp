#include "net/packets/account.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> AccountPackets() {
  return Codecs<tagGMPKG_PING, tagGMPKG_BIG_LOGIN_REQ, tagGMPKG_BIG_LOGIN_ACK, tagGMPKG_LOGOUT_REQ,
                tagGMPKG_LOGOUT_ACK, tagGMPKG_KICK_PLAYER_NTF, tagGMPKG_BIGDATA_PING, tagGMPKG_LOG_REQ,
                tagGMPKG_LOGIN_ACK, tagGMPKG_SMALL_LOGIN_REQ, tagGMPKG_SMALL_LOGIN_ACK,
                tagGMPKG_BIND_ACCOUNT_REQ, tagGMPKG_BIND_ACCOUNT_ACK>();
}
