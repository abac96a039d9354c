#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A zip file in memory, which must outlive it. Opening checks what can be checked without unpacking: every
// entry lies within the bytes and names a place below the folder that it is unpacked into.
class Archive {
 public:
  struct Entry {
    std::string name;  // folders end with "/"
    uint32_t size = 0, crc = 0;
    bool packed = false;
    std::string_view bytes;  // as they lie in the archive
  };

  static std::optional<Archive> open(std::string_view bytes, std::string& fault);
  const std::vector<Entry>& getEntries() const { return entries_; }
  static std::optional<std::string> read(const Entry& entry);  // nothing when it isn't what the archive says

 private:
  std::vector<Entry> entries_;
};

}  // namespace engine
