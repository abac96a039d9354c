#pragma once
#include <fstream>
#include <iterator>
#include <string>

#include "tables/port.h"

// The tables read the sample pack.
inline void useSampleTables() {
  tables::port().readFile = [](const std::string& path) {
    std::ifstream file(SOURCE_DIR "/samples/" + path, std::ios::binary);
    return std::string(std::istreambuf_iterator<char>(file), {});
  };
}
