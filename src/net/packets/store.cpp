#include "net/packets/store.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> StorePackets() {
  return Codecs<tagGMPKG_STORE_DATA_REQ, tagGMPKG_STORE_DATA_ACK, tagGMPKG_STORE_REFRESH_REQ,
                tagGMPKG_STORE_REFRESH_ACK, tagGMPKG_STORE_BUY_REQ, tagGMPKG_STORE_BUY_ACK,
                tagGMPKG_STORE_BUY_NUM_REQ, tagGMPKG_STORE_BUY_NUM_ACK, tagGMPKG_STORE_NTF>();
}
