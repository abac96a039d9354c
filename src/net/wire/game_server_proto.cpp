/*
 * Builds and opens frames: an 8-byte header, then a body that a packet's codec writes or reads.
 * Init sets up the cipher and the table of codecs by id, so it has to come before Encode and
 * Decode, which find nothing in an empty table. Both directions share the cursor m_oData; each
 * call points it at its own buffer before a codec runs. The body's plain length goes into the
 * header, while an enciphered body takes up whole blocks of 8 on the wire.
 */
#include "net/wire/game_server_proto.h"

#include <algorithm>
#include <memory>

#include "net/packets/registry.h"

namespace {
// To whole cipher blocks: 13 becomes 20 / 8 * 8 = 16, while 16 and 0 stay as they are.
int RoundUp(int length) { return (length + 7) / 8 * 8; }

unsigned char* Bytes(signed char* data) { return reinterpret_cast<unsigned char*>(data); }

// The length is that of the plain body. The checksum can be filled in last because CheckSum reads
// only id and length.
SNetHeader Header(Byte flag, Word id, int length) {
  SNetHeader header{.m_nFlag = flag, .m_nId = id, .m_nLength = static_cast<Dword>(length)};
  header.m_nCheckSum = static_cast<Byte>(CGameServerProto::CheckSum(&header));
  return header;
}
}  // namespace

SNetHeader SNetHeader::Read(const signed char* frame) {
  return {CNetData::Load<Byte>(frame), CNetData::Load<Byte>(frame + 1), CNetData::Load<Word>(frame + 2),
          CNetData::Load<Dword>(frame + 4)};
}

void SNetHeader::Write(signed char* frame) const {
  CNetData::Store(frame, m_nFlag);
  CNetData::Store(frame + 1, m_nCheckSum);
  CNetData::Store(frame + 2, m_nId);
  CNetData::Store(frame + 4, m_nLength);
}

// Computed in 64 bits, since rounding up a length near the top of 32 bits would wrap. A body of 13
// gives 21 plain and 8 + 16 = 24 enciphered.
Int64 SNetHeader::GetFrameLength() const {
  const Int64 body = m_nLength;
  return kSize + (m_nFlag == kEnciphered ? (body + 7) / 8 * 8 : body);
}

int CGameServerProto::Init(const unsigned char* key) {
  m_oTea.init(key, 4, false);
  for (auto block : PacketBlocks()) {
    for (const PacketCodec& codec : block()) {
      // Ids without a packet leave null entries, which Find passes on. If an id comes twice, the
      // later block wins.
      if (codec.id >= m_oVecCodecs.size()) m_oVecCodecs.resize(codec.id + size_t{1});
      m_oVecCodecs[codec.id] = &codec;
    }
  }
  return 1;
}

int CGameServerProto::Encode(Word id, void* record, signed char* out, int capacity, bool encipher) {
  const PacketCodec* codec = Find(id);
  if (!codec || !out || capacity < SNetHeader::kSize) return -1;
  return encipher ? EncodeEnciphered(*codec, record, out, capacity)
                  : EncodePlain(*codec, record, out, capacity);
}

// The cursor starts behind the header, so the encoder's result is already the frame's length: a
// body of 13 ends at 21. The header is written last, as the length is known only then.
int CGameServerProto::EncodePlain(const PacketCodec& codec, void* record, signed char* out, int capacity) {
  m_oData.Prepare(out, capacity, SNetHeader::kSize);
  const int end = codec.encode(record, &m_oData);
  if (end < 0) return -1;
  Header(SNetHeader::kPlain, codec.id, end - SNetHeader::kSize).Write(out);
  return end;
}

int CGameServerProto::EncodeEnciphered(const PacketCodec& codec, void* record, signed char* out,
                                       int capacity) {
  signed char* const body = out + SNetHeader::kSize;
  const int room = std::min(capacity - SNetHeader::kSize, kMaxBody);
  // Starts at 0 within the body, so here the encoder returns the body's length alone.
  m_oData.Prepare(body, room, 0);
  const int length = codec.encode(record, &m_oData);
  // The padding needs room too: with room for 20, a body of 17 fits but its 24 enciphered bytes
  // don't.
  if (length < 0 || RoundUp(length) > room) return -1;
  // The cipher reads whole blocks, so the bytes up to the block's end must be set before it runs.
  std::memset(body + length, 0, static_cast<size_t>(RoundUp(length) - length));
  m_oTea.encrypt(Bytes(body), Bytes(body), length);
  Header(SNetHeader::kEnciphered, codec.id, length).Write(out);
  return SNetHeader::kSize + RoundUp(length);
}

// Checks the frame and points the cursor at its plain body. An enciphered body gets an area of its own, since
// a handler may send, and so encode, while its frame is decoded.
template <class F>
int CGameServerProto::DecodeBody(signed char* frame, int length, F&& decode) {
  if (!frame || length < SNetHeader::kSize) return -1;
  const SNetHeader header = SNetHeader::Read(frame);
  if (header.m_nCheckSum != CheckSum(&header)) return -1;
  // Every flag other than kEnciphered counts as plain. Such a body is read in place, bounded by
  // the caller's length.
  if (header.m_nFlag != SNetHeader::kEnciphered) {
    m_oData.Prepare(frame, length, SNetHeader::kSize);
    return decode(&m_oData);
  }
  const int body = length - SNetHeader::kSize;
  if (body > kMaxBody || header.m_nLength > static_cast<Dword>(body)) return -1;
  const std::unique_ptr<signed char[]> plain(new signed char[static_cast<size_t>(body)]);
  if (m_oTea.decrypt(Bytes(frame + SNetHeader::kSize), Bytes(plain.get()), body) < 0) return -1;
  // The capacity is the plain length from the header, which keeps the padding out of the decoder's
  // reach.
  m_oData.Prepare(plain.get(), static_cast<int>(header.m_nLength), 0);
  return decode(&m_oData);
}

// The caller's id chooses the decoder; the one in the header only enters the checksum.
int CGameServerProto::Decode(Word id, signed char* frame, int length) {
  const auto decode = FindDecodeProcFunc(id);
  return decode ? DecodeBody(frame, length, decode) : -1;
}

int CGameServerProto::Decode(Word id, signed char* frame, int length, void* record) {
  const auto decode = FindDecodeFunc(id);
  if (!decode || !frame || length < SNetHeader::kSize) return -1;
  // Applies to plain frames as well, which DecodeBody doesn't measure against their header. The
  // tests above come first because Read needs 8 bytes.
  if (SNetHeader::Read(frame).m_nLength > static_cast<Dword>(length - SNetHeader::kSize)) return -1;
  return DecodeBody(frame, length, [&](CNetData* data) { return decode(record, data); });
}

// Null for an id behind the table's end as well as for a gap in it.
const PacketCodec* CGameServerProto::Find(Word id) const {
  return id < m_oVecCodecs.size() ? m_oVecCodecs[id] : nullptr;
}

int (*CGameServerProto::FindEncodeFunc(Word id) const)(void*, CNetData*) {
  const PacketCodec* codec = Find(id);
  return codec ? codec->encode : nullptr;
}

int (*CGameServerProto::FindDecodeProcFunc(Word id) const)(CNetData*) {
  const PacketCodec* codec = Find(id);
  return codec ? codec->decodeProc : nullptr;
}

int (*CGameServerProto::FindDecodeFunc(Word id) const)(void*, CNetData*) {
  const PacketCodec* codec = Find(id);
  return codec ? codec->decode : nullptr;
}

// Folds the bytes of length and id together with XOR; the cast keeps the lowest 8 bits. Length
// 0x0D and id 0x0102 give 0x0D ^ 0x02 ^ 0x01 ^ 0x3F = 0x31. The flag isn't covered.
int CGameServerProto::CheckSum(const SNetHeader* header) {
  if (!header) return 0x3F;
  const Dword length = header->m_nLength, id = header->m_nId;
  return static_cast<Byte>(length ^ (length >> 8) ^ (length >> 16) ^ (length >> 24) ^ id ^ (id >> 8) ^ 0x3F);
}
