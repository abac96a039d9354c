/*
 * Builds the table of packet blocks by including blocks.def twice, with PACKET_BLOCK defined
 * differently each time.
 */
#include "net/packets/registry.h"

// Declares the block functions, so that the table below can name them without their headers. A
// name in blocks.def with no matching definition fails at link time.
#define PACKET_BLOCK(name) std::span<const PacketCodec> name();
#include "net/packets/blocks.def"
#undef PACKET_BLOCK

std::span<std::span<const PacketCodec> (*const)()> PacketBlocks() {
  // Static, so that the returned span stays valid after the call. The size and order of the table
  // follow the entries of blocks.def.
  static constexpr std::span<const PacketCodec> (*kBlocks[])() = {
#define PACKET_BLOCK(name) name,
#include "net/packets/blocks.def"
#undef PACKET_BLOCK
  };
  return kBlocks;
}
