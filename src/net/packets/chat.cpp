/*
 * Gathers the codecs of the chat packets into one span that does not own them; new packets must be
 * listed here.
 */
#include "net/packets/chat.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> ChatPackets() {
  return Codecs<tagGMPKG_CHAT_REQ, tagGMPKG_CHAT_ACK, tagGMPKG_CHAT_NTF, tagGMPKG_CHAT_OPEN_REQ,
                tagGMPKG_CHAT_OPEN_ACK, tagGMPKG_CHAT_CLOSE_RPT, tagGMPKG_CHAT_BAN_REQ, tagGMPKG_CHAT_BAN_ACK,
                tagGMPKG_CHAT_BAN_LIST_REQ, tagGMPKG_CHAT_BAN_LIST_ACK>();
}
