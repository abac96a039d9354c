/*
 * Builds a zip archive in memory, so tests can give it names and contents that no packing tool
 * would accept. Each file is deflated and appended behind its local header, while its directory
 * entry is gathered separately. At the end the directory, the end record and the note follow the
 * files.
 */
#pragma once
#include <zlib.h>

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

// A zip file with these files in it.
inline std::string zip(const std::vector<std::pair<std::string, std::string>>& files,
                       const std::string& note = "") {
  // Writes the low byte first, as zip wants: 0x04034b50 in 4 bytes becomes "PK\3\4". Widths beyond
  // 8 just add zeros.
  const auto number = [](uint64_t value, int width) {
    std::string bytes;
    for (; width > 0; --width, value >>= 8) bytes += char(value);
    return bytes;
  };
  std::string out, list;
  for (const auto& [name, content] : files) {
    // Large enough for a single deflate call with Z_FINISH to complete.
    std::string packed(compressBound(uLong(content.size())) + 16, '\0');
    z_stream stream{};
    // Negative window bits give bare deflate data without the zlib header and trailer, which is
    // what method 8 means.
    deflateInit2(&stream, 9, Z_DEFLATED, -MAX_WBITS, 8, Z_DEFAULT_STRATEGY);
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(content.data()));
    stream.avail_in = uInt(content.size());
    stream.next_out = reinterpret_cast<Bytef*>(packed.data());
    stream.avail_out = uInt(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    const uLong crc = crc32(0, reinterpret_cast<const Bytef*>(content.data()), uInt(content.size()));
    // These 26 bytes are the same in both headers.
    const std::string common = number(20, 2) + number(0, 2) + number(8, 2) + number(0, 4) + number(crc, 4) +
                               number(packed.size(), 4) + number(content.size(), 4) + number(name.size(), 2) +
                               number(0, 2);
    // Must come before out grows, since its size is still the offset of this file's local header.
    list += number(0x02014b50, 4) + number(20, 2) + common + number(0, 10) + number(out.size(), 4) + name;
    out += number(0x04034b50, 4) + common + name + packed;
  }
  return out + list + number(0x06054b50, 4) + number(0, 4) + number(files.size(), 2) +
         number(files.size(), 2) + number(list.size(), 4) + number(out.size(), 4) + number(note.size(), 2) +
         note;
}
