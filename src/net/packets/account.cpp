#include "net/packets/account.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> AccountPackets() { return Codecs<tagGMPKG_PING, tagGMPKG_BIG_LOGIN_REQ>(); }
