#include "engine/archive.h"

#include <zlib.h>

#include <algorithm>

#include "engine/zip.h"

namespace engine {
namespace {

constexpr uint32_t kFileMark = 0x04034b50, kListMark = 0x02014b50, kEndMark = 0x06054b50;
constexpr size_t kFileHead = 30, kListHead = 46, kEndHead = 22, kLongestNote = 0xFFFF;
constexpr uint32_t kMostBytes = 512u << 20;  // of one entry
constexpr uint64_t kMostInAll = 2ull << 30;

uint32_t number(std::string_view bytes, size_t at, int width) {
  uint32_t value = 0;
  for (int i = 0; i < width; ++i) value |= uint32_t(uint8_t(bytes[at + size_t(i)])) << (8 * i);
  return value;
}

// The list of entries stands at the end, before a note of any length.
size_t findEnd(std::string_view bytes) {
  if (bytes.size() < kEndHead) return bytes.npos;
  const size_t last = bytes.size() - kEndHead, first = last - std::min(last, kLongestNote);
  for (size_t at = last + 1; at-- > first;)
    if (number(bytes, at, 4) == kEndMark) return at;
  return bytes.npos;
}

bool staysBelow(std::string_view name) {
  if (name.empty() || name.front() == '/') return false;
  if (name.find_first_of(std::string_view("\\:\0", 3)) != name.npos) return false;
  for (size_t at = 0; at <= name.size();) {
    const size_t next = std::min(name.find('/', at), name.size());
    const std::string_view part = name.substr(at, next - at);
    if (part == "." || part == ".." || (part.empty() && next != name.size())) return false;
    at = next + 1;
  }
  return true;
}

// Reads the entry that is listed at `at` and moves on behind it.
std::optional<Archive::Entry> readEntry(std::string_view bytes, size_t& at, std::string& fault) {
  const auto broken = [&](const char* what) {
    fault = what;
    return std::nullopt;
  };
  if (at + kListHead > bytes.size() || number(bytes, at, 4) != kListMark) return broken("broken list");
  const uint32_t flags = number(bytes, at + 8, 2), method = number(bytes, at + 10, 2);
  const size_t packed = number(bytes, at + 20, 4), name = number(bytes, at + 28, 2);
  const size_t more = number(bytes, at + 30, 2) + size_t{number(bytes, at + 32, 2)};
  const size_t file = number(bytes, at + 42, 4);
  Archive::Entry entry;
  entry.crc = number(bytes, at + 16, 4);
  entry.size = number(bytes, at + 24, 4);
  entry.packed = method == Z_DEFLATED;
  at += kListHead;
  if (at + name + more > bytes.size()) return broken("broken list");
  entry.name = bytes.substr(at, name);
  at += name + more;

  if (!staysBelow(entry.name)) return broken("a name that leaves the folder");
  if (flags & 1 || (method && !entry.packed)) return broken("an unknown way of packing");
  if (entry.size > kMostBytes) return broken("a file that is too large");
  if (file + kFileHead > bytes.size() || number(bytes, file, 4) != kFileMark) return broken("broken entry");
  const size_t start = file + kFileHead + number(bytes, file + 26, 2) + number(bytes, file + 28, 2);
  if (start > bytes.size() || packed > bytes.size() - start) return broken("an entry that ends too early");
  entry.bytes = bytes.substr(start, packed);
  return entry;
}

}  // namespace

std::optional<Archive> Archive::open(std::string_view bytes, std::string& fault) {
  const size_t end = findEnd(bytes);
  if (end == bytes.npos) {
    fault = "no archive";
    return std::nullopt;
  }
  Archive archive;
  size_t at = number(bytes, end + 16, 4);
  uint64_t all = 0;
  for (uint32_t left = number(bytes, end + 10, 2); left > 0; --left) {
    auto entry = readEntry(bytes.substr(0, end), at, fault);
    if (!entry) return std::nullopt;
    if ((all += entry->size) > kMostInAll) {
      fault = "more than fits";
      return std::nullopt;
    }
    archive.entries_.push_back(std::move(*entry));
  }
  return archive;
}

std::optional<std::string> Archive::read(const Entry& entry) {
  std::optional<std::string> out =
      entry.packed ? inflated(entry.bytes, -MAX_WBITS, entry.size) : std::string(entry.bytes);
  if (!out || out->size() != entry.size) return std::nullopt;
  const auto* const start = reinterpret_cast<const Bytef*>(out->data());
  if (crc32_z(0, start, out->size()) != entry.crc) return std::nullopt;
  return out;
}

}  // namespace engine
