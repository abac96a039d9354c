/*
 * Builds enveloped texts with its own enciphering routine and checks that CryTool opens them and
 * hands back anything else as it came. An envelope is the mark GaMe, one byte telling how many
 * bytes of the last block count, and enciphered blocks of 8 bytes. The block cipher and the
 * reading of hexadecimal keys are also tested on their own.
 */
#include "tables/envelope.h"

#include <gtest/gtest.h>

#include <cstring>
#include <random>

// The published routine, for any number of cycles.
static void encipher(uint32_t* v, const uint32_t* k, int cycles) {
  uint32_t y = v[0], z = v[1], sum = 0;
  while (cycles-- > 0) {
    sum += 0x9E3779B9;
    y += ((z << 4) + k[0]) ^ (z + sum) ^ ((z >> 5) + k[1]);
    z += ((y << 4) + k[2]) ^ (y + sum) ^ ((y >> 5) + k[3]);
  }
  v[0] = y;
  v[1] = z;
}

static std::string envelope(std::string text, char tail) {
  // Pads with zero bytes to whole blocks: 3 bytes become 8, 11 become 16, and an empty text stays
  // empty.
  text.resize((text.size() + 7) / 8 * 8);
  const uint32_t key[4] = {};
  for (size_t at = 0; at < text.size(); at += 8) {
    uint32_t block[2];
    std::memcpy(block, &text[at], 8);
    encipher(block, key, 16);
    std::memcpy(&text[at], block, 8);
  }
  return std::string("GaMe") + tail + text;
}

TEST(Envelope, OpensWholeAndPartLastBlocks) {
  const CryTool& tool = CryTool::getInstance();
  EXPECT_EQ(tool.deCryData(envelope("abcdefgh", 0)), "abcdefgh");
  EXPECT_EQ(tool.deCryData(envelope("abcdefgh", 8)), "abcdefgh");
  EXPECT_EQ(tool.deCryData(envelope("abc", 3)), "abc");
  EXPECT_EQ(tool.deCryData(envelope("abcdefghijk", 3)), "abcdefghijk");
  EXPECT_EQ(tool.deCryData(envelope("", 0)), "");
  EXPECT_EQ(tool.deCryData(envelope("", 3)), "");
}

TEST(Envelope, HandsAnythingElseOnUnchanged) {
  // In turn: too short, a wrong mark, a tail count above 8, and 12 bytes, which leave 7 after the
  // five of the head and so no whole block.
  for (const std::string& bytes :
       {std::string(), std::string("GaM"), std::string("GaMe"), std::string("GaM\0\0abcdefgh", 13),
        std::string("GaMe\x09") + "12345678", std::string("GaMe\xff") + "12345678",
        envelope("abcdefgh", 0).substr(0, 12)}) {
    EXPECT_EQ(CryTool::getInstance().deCryData(bytes), bytes);
  }
}

TEST(Envelope, DamagedFilesAreHarmless) {
  std::mt19937 random(3);
  for (int round = 0; round < 2000; ++round) {
    std::string bytes = "GaMe";
    // Even rounds draw bytes from 0 to 9 only, so the tail count is mostly a valid one and the
    // blocks get opened; odd rounds draw from all 256 values. The fixed seed makes a failure
    // repeatable.
    for (int i = random() % 64; i > 0; --i) bytes += static_cast<char>(random() % (round % 2 ? 256 : 10));
    EXPECT_LE(CryTool::getInstance().deCryData(bytes).size(), bytes.size());
  }
}

TEST(Envelope, DeciphersThePublishedVector) {
  const uint32_t enciphered[] = {0x41EA3A0A, 0x94BAA940};
  uint32_t plain[] = {1, 1};
  TeaEd(nullptr, 32).decrypt(enciphered, plain);
  EXPECT_EQ(plain[0], 0u);
  EXPECT_EQ(plain[1], 0u);
  // The same key as in words below, each word with its low byte first.
  const uint8_t key[16] = {1, 0, 0, 0, 2, 0, 0, 0, 3, 0, 0, 0, 4, 0, 0, 0};
  const uint32_t words[] = {1, 2, 3, 4};
  uint32_t block[] = {5, 6};
  encipher(block, words, 32);
  TeaEd(key, 32).decrypt(block, block);
  EXPECT_EQ(block[0], 5u);
  EXPECT_EQ(block[1], 6u);
}

TEST(Envelope, KeysAreHexadecimal) {
  uint8_t bytes[2] = {};
  // An odd last digit fills the high half of its byte, so c becomes C0 and the count is rounded up
  // to 2.
  EXPECT_EQ(cypher::hexStringToBytes("abc", bytes), 2);
  EXPECT_EQ(bytes[0], 0xAB);
  EXPECT_EQ(bytes[1], 0xC0);
  EXPECT_EQ(cypher::hexStringToBytes("zz", bytes), 1);
  EXPECT_EQ(bytes[0], 0x53);
}
