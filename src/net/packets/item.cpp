#include "net/packets/item.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> ItemPackets() {
  return Codecs<tagGMPKG_BAG_ITEM_CHANGE_NTF, tagGMPKG_ITEM_COMPOSE_REQ, tagGMPKG_ITEM_COMPOSE_ACK,
                tagGMPKG_ITEM_SELL_REQ, tagGMPKG_ITEM_SELL_ACK, tagGMPKG_ITEM_USE_REQ, tagGMPKG_ITEM_USE_ACK,
                tagGMPKG_ITEM_HECHENG_REQ, tagGMPKG_ITEM_HECHENG_ACK, tagGMPKG_ITEM_COMPOSE_BUY_REQ,
                tagGMPKG_ITEM_COMPOSE_BUY_ACK, tagGMPKG_ITEM_BUY_REQ, tagGMPKG_ITEM_BUY_ACK,
                tagGMPKG_ITEM_NTF, tagGMPKG_ITEM_REAL_REQ, tagGMPKG_ITEM_REAL_ACK, tagGMPKG_ITEM_LIFE_REQ,
                tagGMPKG_ITEM_LIFE_ACK>();
}
