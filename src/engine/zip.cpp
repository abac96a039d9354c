#include "engine/zip.h"

#include <zlib.h>

std::string engine::unzip(std::string_view bytes, size_t most) {
  z_stream stream{};
  stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
  stream.avail_in = uInt(bytes.size());
  constexpr int eitherHeader = 32;
  if (inflateInit2(&stream, MAX_WBITS + eitherHeader) != Z_OK) return {};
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
  return state == Z_STREAM_END && out.size() <= most ? out : std::string();
}
