#include "net/packets/task.h"

#include "net/wire/codec.h"

std::span<const PacketCodec> TaskPackets() {
  return Codecs<tagGMPKG_MAINTASK_DATA_REQ, tagGMPKG_MAINTASK_DATA_ACK, tagGMPKG_MAINTASK_GET_REQ,
                tagGMPKG_MAINTASK_GET_ACK, tagGMPKG_MAINTASK_REWARD_REQ, tagGMPKG_MAINTASK_REWARD_ACK,
                tagGMPKG_MAINTASK_FLAG_NTF, tagGMPKG_NEW_TASK_GET_REWARD_REQ,
                tagGMPKG_NEW_TASK_GET_REWARD_ACK, tagGMPKG_NEW_TASK_NTF>();
}
