// The cursor, the cipher and the frames.
#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <cstdint>
#include <numeric>
#include <vector>

#include "net/dispatch.h"
#include "net/packets/account.h"
#include "net/wire/game_server_proto.h"

namespace {
using Bytes = std::vector<unsigned char>;

// Owns the memory that the cursor writes to. The filler 0x55 lets a test see that a refused write
// left a byte untouched.
struct Buffer {
  explicit Buffer(int capacity) : area(static_cast<size_t>(capacity), 0x55) {
    data.Prepare(area.data(), capacity, 0);
  }
  Bytes Written() const { return {area.begin(), area.begin() + data.GetDataLen()}; }
  std::vector<signed char> area;
  CNetData data;
};

// Runs one read over a body and returns where the cursor stopped. The copy is exactly as large as
// the body, so a read past its end leaves the allocation and the sanitizers can see it.
int Sequence(const Bytes& body, const auto& read) {
  std::vector<signed char> area(body.begin(), body.end());
  CNetData data;
  data.Prepare(area.data(), static_cast<int>(area.size()), 0);
  read(data);
  return data.GetDataLen();
}
}  // namespace

TEST(NetData, WritesEveryKindInItsByteOrder) {
  Buffer b(64);
  b.data.AddByte(0xFE);
  b.data.AddChar(-2);
  b.data.AddWord(0xA1B2);
  b.data.AddShort(-2);
  b.data.AddDword(0x01020304);
  b.data.AddInt(-2);
  b.data.AddInt64(1);
  b.data.AddDInt64(0x0102030405060708);
  // The numbers take 1+1+2+2+4+4+8+8 = 30 bytes, the text a length of 4 and its 3 characters,
  // which makes 37. The 16 and 32 bit kinds go high byte first, both 64 bit kinds low byte first.
  EXPECT_EQ(b.data.AddString("abc", 4), 37);
  EXPECT_EQ(b.Written(), (Bytes{0xFE, 0xFE, 0xA1, 0xB2, 0xFF, 0xFE, 1, 2, 3,   4,   0xFF, 0xFF, 0xFF,
                                0xFE, 1,    0,    0,    0,    0,    0, 0, 0,   8,   7,    6,    5,
                                4,    3,    2,    1,    0,    0,    0, 3, 'a', 'b', 'c'}));
}

TEST(NetData, RefusesWhatDoesNotFitAndWritesNothing) {
  Buffer b(10);
  // The cursor starts at 9 of 10, so a word doesn't fit, one byte does and brings it to 10, and
  // the next is refused.
  b.data.Prepare(b.area.data(), 10, 9);
  EXPECT_EQ(b.data.AddWord(1), -1);
  EXPECT_EQ(b.area[9], 0x55);
  EXPECT_EQ(b.data.AddByte(1), 10);
  EXPECT_EQ(b.data.AddByte(1), -1);
  // Six bytes are left from position 4. "abc" needs 4 + 3 = 7 and is refused before even its
  // length is written; "ab" needs 6 and ends exactly at 10.
  b.data.Prepare(b.area.data(), 10, 4);
  EXPECT_EQ(b.data.AddString("abc", 3), -1) << "the limit itself is refused";
  EXPECT_EQ(b.data.AddString("abc", 9), -1) << "one byte short";
  EXPECT_EQ(b.area[4], 0x55);
  EXPECT_EQ(b.data.AddString("ab", 9), 10);
}

TEST(NetData, ReadsTextsOnlyWithinLimitAndBody) {
  struct Case {
    Bytes body;
    int limit, result, position;
    std::string text;
  };
  // A refused text leaves the target as it was, but the cursor has already passed the four length
  // bytes, hence position 4. With three bytes the length itself can't be read and the cursor stays
  // at 0. 0x80000000 is negative as a signed length, and 0x7FFFFFFF added to position 4 would
  // overflow an int.
  const Case cases[] = {{{0, 0, 0, 0}, 5, 4, 4, "old"},
                        {{0, 0, 0, 2, 'h', 'i'}, 3, 6, 6, "hi"},
                        {{0, 0, 0, 2, 'h', 'i'}, 2, -1, 4, "old"},
                        {{0, 0, 0, 3, 'h', 'i'}, 9, -1, 4, "old"},
                        {{0x80, 0, 0, 0, 'h'}, 9, -1, 4, "old"},
                        {{0x7F, 0xFF, 0xFF, 0xFF, 'h'}, INT32_MAX, -1, 4, "old"},
                        {{0, 0, 0}, 9, -1, 0, "old"}};
  for (const Case& c : cases) {
    std::string text = "old";
    EXPECT_EQ(Sequence(c.body, [&](CNetData& data) { EXPECT_EQ(data.DelString(text, c.limit), c.result); }),
              c.position);
    EXPECT_EQ(text, c.text);
  }
}

TEST(NetData, FixedArraysKeepTheirLastByteForTheEnd) {
  Buffer b(64);
  const std::array<signed char, 4> full = {'a', 'b', 'c', 'd'};
  // The array has no closing zero, so its fourth character is left out: 4 bytes of length and
  // "abc" make 7. An array of size 0 has no last byte to keep and is refused.
  EXPECT_EQ(b.data.AddString(full.data(), 4, 32), 7);
  EXPECT_EQ(b.data.AddString(full.data(), 0, 32), -1);
  std::array<signed char, 4> back = {9, 9, 9, 9};
  b.data.Reset();
  EXPECT_EQ(b.data.DelString(back.data(), 3, 32), -1) << "no place for the closing zero";
  b.data.Reset();
  // Three characters and the closing zero fill the four places exactly, and the zero replaces the
  // last 9.
  EXPECT_EQ(b.data.DelString(back.data(), 4, 32), 7);
  EXPECT_EQ(back, (std::array<signed char, 4>{'a', 'b', 'c', 0}));
  // Without a zero in the array the count stops at the given size instead of running on.
  EXPECT_EQ(CNetData::Strnlen(full.data(), 4), 4);
}

TEST(NetTea, MeetsThePublishedVector) {
  CNetTea tea;
  const Bytes zero(16);
  tea.init(zero.data(), 32, true);
  Bytes block(8);
  // One byte asked for still fills a whole block of 8, so the output must have room for the
  // rounded length. Source and target may be the same memory.
  EXPECT_EQ(tea.encrypt(block.data(), block.data(), 1), 8);
  EXPECT_EQ(block, (Bytes{0x41, 0xEA, 0x3A, 0x0A, 0x94, 0xBA, 0xA9, 0x40}));
}

TEST(NetTea, DeciphersWhatItEnciphered) {
  Bytes key(16), text(24), out(24);
  std::iota(key.begin(), key.end(), 1);
  std::iota(text.begin(), text.end(), 100);
  for (int cycles : {1, 4, 5, 16, 32}) {
    for (bool bigEndian : {false, true}) {
      CNetTea tea;
      tea.init(key.data(), cycles, bigEndian);
      // 17 bytes round up to 24. All 24 come back below, so the last 7 are taken from the source
      // too: it must be readable up to the next multiple of 8.
      EXPECT_EQ(tea.encrypt(text.data(), out.data(), 17), 24);
      EXPECT_NE(out, text);
      EXPECT_EQ(tea.decrypt(out.data(), out.data(), 24), 24);
      EXPECT_EQ(out, text);
      // 12 is no multiple of 8; -8 is one, but negative. Both are refused.
      EXPECT_EQ(tea.decrypt(out.data(), out.data(), 12), -1);
      EXPECT_EQ(tea.decrypt(out.data(), out.data(), -8), -1);
    }
  }
}

// Puts its own sink in place of the global one, so that a decoded packet lands in the fixture. The
// sink notes the id, copies a ping and then runs the hook of the test, if there is one.
struct Frames : testing::Test {
  Frames() {
    Bytes key(16);
    std::iota(key.begin(), key.end(), 7);
    proto.Init(key.data());
    PacketSink() = [this](Word id, void* record) {
      arrived = id;
      if (id == GMPKG_PING) ping = *static_cast<tagGMPKG_PING*>(record);
      if (onPacket) onPacket();
    };
  }
  // The sink captures this fixture, so the usual one must be back before the fixture is gone.
  ~Frames() override { PacketSink() = ProcGameServerProto; }
  int Encode(bool encipher, int capacity = 64) {
    return proto.Encode(GMPKG_PING, &request, frame, capacity, encipher);
  }

  CGameServerProto proto;
  tagGMPKG_PING request{.m_nClientTime = 0x01020304, .m_nServerTime = 5}, ping;
  signed char frame[64] = {};
  int arrived = 0;
  std::function<void()> onPacket;
};

TEST_F(Frames, PingTravelsBothWays) {
  for (bool encipher : {true, false}) {
    const int length = Encode(encipher);
    // The body of a ping is 9 bytes. Plain it makes 8 + 9 = 17; enciphered it is padded to 16,
    // which makes 24. The header says 9 both times, and GetFrameLength has to work out the padding
    // from the flag.
    ASSERT_EQ(length, encipher ? 24 : 17);
    const Bytes head(frame, frame + 8);
    EXPECT_EQ(head, (Bytes{static_cast<unsigned char>(encipher ? 0xD0 : 0xB0), 0x37, 0, 1, 0, 0, 0, 9}));
    EXPECT_EQ(SNetHeader::Read(frame).GetFrameLength(), length);
    // Cleared so that the second round can't pass on what the first one left.
    ping = {};
    EXPECT_EQ(proto.Decode(GMPKG_PING, frame, length), 1);
    EXPECT_EQ(ping.m_nClientTime, 0x01020304u);
    tagGMPKG_PING own;
    EXPECT_EQ(proto.Decode(GMPKG_PING, frame, length, &own), 1);
    EXPECT_EQ(own.m_nServerTime, 5u);
  }
}

TEST_F(Frames, HandlersMaySendWhileTheirFrameIsDecoded) {
  signed char answer[64];
  // The handler runs inside Decode and enciphers with the same proto, so the two must not disturb
  // each other's state.
  onPacket = [&] { EXPECT_EQ(proto.Encode(GMPKG_PING, &request, answer, 64, true), 24); };
  EXPECT_EQ(proto.Decode(GMPKG_PING, frame, Encode(true)), 1);
}

TEST_F(Frames, RefusesBrokenOnes) {
  // The enciphered frame needs 24 bytes and the plain one 17, so 23 and 16 are each one short; 7
  // doesn't even hold the header.
  EXPECT_EQ(Encode(true, 23), -1);
  EXPECT_EQ(Encode(true, 7), -1);
  EXPECT_EQ(Encode(false, 16), -1);
  EXPECT_EQ(proto.Encode(4, &request, frame, 64, true), -1) << "no such packet";
  const int length = Encode(true);
  EXPECT_EQ(proto.Decode(GMPKG_PING, frame, 7), -1);
  EXPECT_EQ(proto.Decode(GMPKG_PING, frame, length - 1), -1) << "not a multiple of 8";
  // 16 bytes leave one block of 8 after the header, while the header announces 9 plain bytes.
  EXPECT_EQ(proto.Decode(GMPKG_PING, frame, 16), -1) << "more plain bytes than came";
  EXPECT_EQ(proto.Decode(4, frame, length), -1);
  // Flips each of the 56 bits in header bytes 1 to 7, one at a time, and flips it back with the
  // second xor. Byte 0, the flag, is left out: the second byte is 0x37 under both flags, as the
  // ping test shows.
  for (int bit = 0; bit < 8 * 7; ++bit) {
    frame[1 + bit / 8] ^= static_cast<signed char>(1 << bit % 8);
    EXPECT_EQ(proto.Decode(GMPKG_PING, frame, length), -1) << "bit " << bit;
    frame[1 + bit / 8] ^= static_cast<signed char>(1 << bit % 8);
  }
  // Not one of the refused frames may have reached the sink.
  EXPECT_EQ(arrived, 0);
}

TEST_F(Frames, OnlyThePlainLengthIsReadable) {
  Encode(true);
  SNetHeader header = SNetHeader::Read(frame);
  header.m_nLength = 8;
  // The check sum is renewed so that the header agrees with itself. The ninth byte of the ping has
  // arrived in the 16 enciphered ones, but lies beyond the 8 now announced.
  header.m_nCheckSum = static_cast<Byte>(CGameServerProto::CheckSum(&header));
  header.Write(frame);
  EXPECT_EQ(proto.Decode(GMPKG_PING, frame, 24), -1);
}

TEST_F(Frames, LengthsDoNotWrap) {
  const SNetHeader hostile{.m_nFlag = SNetHeader::kPlain, .m_nLength = 0xFFFFFFF9};
  // 0xFFFFFFF9 + 8 is 0x100000001. In 32 bits it would wrap to 1, and a huge frame would look as
  // if it had arrived already.
  EXPECT_EQ(hostile.GetFrameLength(), 0x100000001);
  EXPECT_EQ(CGameServerProto::CheckSum(nullptr), 0x3F);
}

TEST_F(Frames, LoginCarriesOnlyThePartOfItsType) {
  struct Case {
    Byte type;
    int length;
  };
  // Both the guest and the platform part are filled in each round, so the differing lengths come
  // from the type alone. The 8 added below is the header of a plain frame.
  for (const Case& c : {Case{1, 24}, Case{3, 41}, Case{4, 42}}) {
    tagGMPKG_BIG_LOGIN_REQ login{.m_strAccount = "abc", .m_nKind = c.type};
    login.m_oGuest.m_strGuestAccount = "me";
    login.m_oPlatform.m_strTrelTicket = "t";
    signed char out[256];
    EXPECT_EQ(proto.Encode(GMPKG_BIG_LOGIN_REQ, &login, out, 256, false), 8 + c.length) << int{c.type};
  }
  // An account of 101 characters makes the whole Encode fail; it isn't cut to fit.
  tagGMPKG_BIG_LOGIN_REQ login{.m_strAccount = std::string(101, 'a')};
  signed char out[256];
  EXPECT_EQ(proto.Encode(GMPKG_BIG_LOGIN_REQ, &login, out, 256, false), -1);
}
