// What comes from outside: digests, tickets, packages.
#include <gtest/gtest.h>
#include <zlib.h>

#include <filesystem>
#include <random>

#include "base/md5.h"
#include "engine/archive.h"
#include "engine/files.h"
#include "login/package.h"
#include "platform/base64.h"
#include "support/archives.h"
#include "support/folder.h"
#include "support/logged.h"

using engine::Archive;

TEST(Md5, KnowsItsReferenceTexts) {
  // The 62 characters of the third text, the end mark and 8 bytes of length make 71, more than one
  // block of 64, so the padding needs a second block. The 80 digits fill one block and go on into
  // another.
  const std::pair<std::string, const char*> cases[] = {
      {"", "d41d8cd98f00b204e9800998ecf8427e"},
      {"message digest", "f96b697d7cb7938d525a2f31aaf161d0"},
      {"ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789",  // leaves no room for its length
       "d174ab98d277d9f5a5611c2c9f419d9f"},
      {"12345678901234567890123456789012345678901234567890123456789012345678901234567890",
       "57edf4a22be3c955ac49da2e2107b67a"},
  };
  for (const auto& [text, digest] : cases) EXPECT_EQ(Md5(text), digest) << text;
}

TEST(Base64, EndsAtTheFirstSignThatIsNoneOfItsOwn) {
  // A single sign left over carries 6 bits, too few for a byte, so "TWFuT" gives only "Man". Two
  // signs give one byte and three give two, with or without the padding. The space after "TW" ends
  // the text there.
  const std::pair<const char*, const char*> cases[] = {
      {"", ""},         {"TWFu", "Man"},      {"TWE=", "Ma"}, {"TQ==", "M"},
      {"TWFuT", "Man"}, {"TWFuTWE", "ManMa"}, {"TW Fu", "M"}, {"TWFu\nTWFu", "Man"},
  };
  for (const auto& [text, bytes] : cases) EXPECT_EQ(base64_decode(text), bytes) << text;
  std::string bytes;
  // Lengths from 0 to 255 cover each remainder by three. Steps of 7 don't repeat within 256, so
  // the bytes vary widely, and the very first is a zero that must not end the text.
  for (int i = 0; i < 256; ++i) {
    EXPECT_EQ(base64_decode(base64_encode(bytes.data(), bytes.size())), bytes);
    bytes += char(i * 7);
  }
}

namespace {
// Gives the reason why an archive doesn't open, or the first entry that can't be read, or nothing
// if all is well. Names ending in a slash are folders and have no content to read.
std::string faultOf(const std::string& bytes) {
  std::string fault;
  const auto archive = Archive::open(bytes, fault);
  if (!archive) return fault;
  for (const auto& entry : archive->getEntries())
    if (!entry.name.ends_with('/') && !Archive::read(entry)) return "broken " + entry.name;
  return "";
}
}  // namespace

TEST(Archives, GiveWhatWasPacked) {
  const std::string large(100000, 'x');
  // The note follows the end record, so the reader has to search for that record instead of
  // expecting it in the last bytes.
  const std::string bytes =
      zip({{"a.txt", "hello"}, {"data/", ""}, {"data/b.tbl", large}}, "a note at the end");
  std::string fault;
  const auto archive = Archive::open(bytes, fault);
  ASSERT_TRUE(archive) << fault;
  ASSERT_EQ(archive->getEntries().size(), 3u);
  EXPECT_EQ(Archive::read(archive->getEntries()[0]), "hello");
  // The folder counts as an entry of its own, which puts the large file at index 2.
  EXPECT_EQ(Archive::read(archive->getEntries()[2]), large);
}

TEST(Archives, RefuseNamesThatLeaveTheirFolder) {
  for (const std::string name :
       {"../a", "a/../../b", "/etc/a", "a/..", "..", "./a", "a//b", "c:\\a", "a\\..\\b", ""})
    EXPECT_EQ(faultOf(zip({{name, "x"}})), "a name that leaves the folder") << name;
  // Dots are refused only as a whole part of a path; within a longer name they are ordinary
  // characters. The content is empty because the last name is a folder.
  for (const std::string name : {"a..b", "..a/b", "a/b..", "a/b/"})
    EXPECT_EQ(faultOf(zip({{name, ""}})), "") << name;
}

TEST(Archives, DamagedBytesNeverCrashNorPassAsWhole) {
  const std::string good = zip({{"a.txt", std::string(3000, 'a') + "b"}, {"b/c.txt", "short"}});
  ASSERT_EQ(faultOf(good), "");
  // Even the longest of these pieces lacks the last byte of the end record, so each must give a
  // fault.
  for (size_t length = 0; length < good.size(); ++length)
    EXPECT_NE(faultOf(good.substr(0, length)), "") << length;
  std::minstd_rand random(5);
  for (int i = 0; i < 20000; ++i) {
    std::string bytes = good;
    // Changes one to four bytes. The result isn't checked, since a random byte may equal the one
    // it replaces; here it is the run itself that must hold.
    for (int changes = 1 + i % 4; changes > 0; --changes) bytes[random() % bytes.size()] = char(random());
    faultOf(bytes);
  }
}

TEST(Packages, AreUnpackedOnlyWhenTheyAreWhatWasAnnounced) {
  Logged log;
  const Folder folder;
  const std::string bytes = zip({{"data/version.tbl", "new"}, {"a.png", "picture"}});
  // Announces the true size, so a refusal comes from the digest or the content. Whatever the
  // outcome, the downloaded file must be gone afterwards.
  const auto unpack = [&](const std::string& content, const std::string& digest) {
    const Package package{"", folder.path, digest, content.size()};
    folder.write("valdren-update-package.zip", content);
    const int error = package.Unpack();
    EXPECT_FALSE(std::filesystem::exists(package.GetFile()));
    return error;
  };
  EXPECT_EQ(unpack(bytes, Md5("another")), Package::Broken);
  EXPECT_EQ(unpack(bytes, ""), Package::Broken);
  // The digest fits and the first entry is good, so the second name alone must stop the package.
  const std::string bad = zip({{"a.png", "picture"}, {"../out.txt", "x"}});
  EXPECT_EQ(unpack(bad, Md5(bad)), Package::Broken);
  std::string damaged = bytes;  // the first entry is good, the second fails its check sum
  // The last "PK\1\2" begins the directory entry of the second file. Its check sum lies at 16: 4
  // bytes of signature, 2 + 2 of versions, 2 of flags, 2 of method and 4 of time. One flipped bit
  // makes it differ from the content.
  damaged[damaged.rfind("PK\1\2") + 16] ^= 1;
  EXPECT_EQ(unpack(damaged, Md5(damaged)), Package::Broken);
  EXPECT_TRUE(std::filesystem::is_empty(folder.path)) << "nothing of a bad package may stay";
  // An update adds to the folder and replaces files of the same name; what it doesn't contain must
  // survive.
  folder.write("data/earlier.tbl", "stays");
  EXPECT_EQ(unpack(bytes, Md5(bytes)), 0);
  EXPECT_EQ(engine::readFile(folder.path + "data/earlier.tbl"), "stays");
  EXPECT_EQ(engine::readFile(folder.path + "data/version.tbl"), "new");
}
