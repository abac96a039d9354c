/*
 * Gathers the codecs of the phone binding packets into one block for the registry.
 */
#include "net/packets/phone.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> PhonePackets() {
  return Codecs<tagGMPKG_BIND_PHONE_RANDCODE_REQ, tagGMPKG_BIND_PHONE_RANDCODE_ACK, tagGMPKG_BIND_PHONE_REQ,
                tagGMPKG_BIND_PHONE_ACK>();
}
