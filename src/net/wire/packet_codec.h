#pragma once

class CNetData;

// The three functions of a packet type. The encoder returns the position behind the body, the decoders 1; all
// return -1 at the first field that fails.
struct PacketCodec {
  unsigned short id;
  int (*encode)(void* record, CNetData* data);
  int (*decodeProc)(CNetData* data);  // hands the decoded record to the port
  int (*decode)(void* record, CNetData* data);
};
