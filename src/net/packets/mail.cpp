#include "net/packets/mail.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> MailPackets() {
  return Codecs<tagGMPKG_MAIL_GET_LIST_REQ, tagGMPKG_MAIL_GET_LIST_ACK, tagGMPKG_MAIL_READ_REQ,
                tagGMPKG_MAIL_READ_ACK, tagGMPKG_MAIL_RECEIVE_NTF, tagGMPKG_MAIL_DEL_NTF>();
}
