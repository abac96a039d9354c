#pragma once
#include <vector>

#include "net/wire/net_data.h"
#include "net/wire/net_tea.h"
#include "net/wire/packet_codec.h"

// The start of every frame, here in the order of the machine.
struct SNetHeader {
  static constexpr int kSize = 8;
  static constexpr Byte kPlain = 0xB0;
  static constexpr Byte kEnciphered = 0xD0;

  Byte m_nFlag = 0;
  Byte m_nCheckSum = 0;
  Word m_nId = 0;
  Dword m_nLength = 0;  // of the plain body, enciphered or not

  static SNetHeader Read(const signed char* frame);
  void Write(signed char* frame) const;
  // The whole frame's length on the wire; a hostile header can claim more than 32 bits hold.
  Int64 GetFrameLength() const;
};

// Turns packet records into frames and frames into records. Handlers may encode while their own frame is
// still being decoded.
class CGameServerProto {
 public:
  static constexpr int kMaxBody = 819200;

  // 16 bytes of key; null keeps the cipher's own.
  int Init(const unsigned char* key);
  // The frame's length, or -1.
  int Encode(Word id, void* record, signed char* out, int capacity, bool encipher);
  // Decodes and dispatches: 1, or -1.
  int Decode(Word id, signed char* frame, int length);
  // Decodes into the caller's fresh record of the packet's own type.
  int Decode(Word id, signed char* frame, int length, void* record);

  int (*FindEncodeFunc(Word id) const)(void*, CNetData*);
  int (*FindDecodeProcFunc(Word id) const)(CNetData*);
  int (*FindDecodeFunc(Word id) const)(void*, CNetData*);
  static int CheckSum(const SNetHeader* header);

 private:
  const PacketCodec* Find(Word id) const;
  int EncodePlain(const PacketCodec& codec, void* record, signed char* out, int capacity);
  int EncodeEnciphered(const PacketCodec& codec, void* record, signed char* out, int capacity);
  template <class F>
  int DecodeBody(signed char* frame, int length, F&& decode);

  CNetTea m_oTea;
  std::vector<const PacketCodec*> m_oVecCodecs;  // by id
  CNetData m_oData;
};
