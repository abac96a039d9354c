#pragma once
#include <span>

#include "net/wire/packet_codec.h"

// Every block of packets: one function each, listed in blocks.def.
std::span<std::span<const PacketCodec> (*const)()> PacketBlocks();
