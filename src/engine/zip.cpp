#include "engine/zip.h"

#include <zlib.h>

std::optional<std::string> engine::inflated(std::string_view bytes, int windowBits, size_t most) {
  z_stream stream{};
  stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
  stream.avail_in = uInt(bytes.size());
  if (inflateInit2(&stream, windowBits) != Z_OK) return std::nullopt;
  std::string out;
  int state = Z_OK;
  while (state == Z_OK && out.size() <= most) {
    char part[16384];
    stream.next_out = reinterpret_cast<Bytef*>(part);
    stream.avail_out = sizeof part;
    state = inflate(&stream, Z_NO_FLUSH);
    out.append(part, sizeof part - stream.avail_out);
  }
  inflateEnd(&stream);
  if (state != Z_STREAM_END || out.size() > most) return std::nullopt;
  return out;
}

std::string engine::unzip(std::string_view bytes, size_t most) {
  constexpr int eitherHeader = 32;
  return inflated(bytes, MAX_WBITS + eitherHeader, most).value_or("");
}
