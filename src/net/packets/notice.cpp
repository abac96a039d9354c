/*
 * Gathers the codecs of the bulletin, scrolling message and developer command packets into one
 * block for the registry.
 */
#include "net/packets/notice.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> NoticePackets() {
  return Codecs<tagGMPKG_NOTICE_REQ, tagGMPKG_NOTICE_ACK, tagGMPKG_NOTICE_SCROLL_REQ,
                tagGMPKG_NOTICE_SCROLL_ACK, tagGMPKG_NOTICE_SCROLL_NTF, tagGMPKG_NOTICE_CHANGE_NTF,
                tagGMPKG_GMCMD_REQ>();
}
