#pragma once

// The numbers of all packet types: GMPKG_PING = 1, ...
enum : unsigned short {
#define PACKET_ID(name, id) name = id,
#include "net/packets/ids.def"
#undef PACKET_ID
};

// "GMPKG_PING" for 1; null for a number that no packet has. For logs.
const char* PacketName(unsigned short id);
// A request that changes nothing on the server, so that it may be repeated.
bool OnlyReads(unsigned short id);
