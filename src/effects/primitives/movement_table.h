#pragma once
#include <map>
#include <string>
#include <vector>

namespace tinyxml2 {
class XMLDocument;
}

// Lists what the effect containers are made of, for those who look after the assets.
class MovementWirteManager {
 public:
  struct EffResData {
    std::string name, path;
  };
  void GetTblToData();
  bool BeginWrite() const;  // "MovementTBL.xml" in the writable folder

 private:
  std::map<std::string, std::vector<EffResData>> groups_;  // by container
};

// Into the writable folder, and to the standard output for whoever works on it.
bool writeDocument(const tinyxml2::XMLDocument& document, const std::string& file);
