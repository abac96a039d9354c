/*
 * Copies the names and resource paths of the effect containers out of the game's table and writes
 * them as an XML document. GetTblToData has to run before BeginWrite, which writes whatever
 * groups_ holds at that moment; without it the root element gets no groups.
 */
#include "effects/primitives/movement_table.h"

#include <tinyxml2.h>

#include <cstdio>

#include "engine/files.h"
#include "engine/log.h"
#include "tables/effect_tables.h"

using namespace engine;

void MovementWirteManager::GetTblToData() {
  // Without this a second call would append every item to its group again.
  groups_.clear();
  for (const auto& [name, row] : g_oTblEffContainer.ByName()) {
    // Looking the group up creates it, so a container without items is still listed, with an empty
    // "res".
    std::vector<EffResData>& group = groups_[name];
    for (const auto& item : row->EffItemList) group.push_back({item.Name, item.ResPath});
  }
}

bool MovementWirteManager::BeginWrite() const {
  tinyxml2::XMLDocument document;
  document.InsertEndChild(document.NewDeclaration());
  // The document owns its elements and frees them, so the plain pointers need no cleanup.
  tinyxml2::XMLElement* const root = document.NewElement("mmt");
  document.InsertEndChild(root);
  root->SetAttribute("version", "1.0");
  root->InsertNewComment("Written by the game from its effect containers");
  for (const auto& [name, items] : groups_) {
    log("=======> group name is %s", name.c_str());
    tinyxml2::XMLElement* const group = root->InsertNewChildElement("group");
    group->SetAttribute("name", name.c_str());
    tinyxml2::XMLElement* const files = group->InsertNewChildElement("res");
    for (const EffResData& item : items) {
      tinyxml2::XMLElement* const p = files->InsertNewChildElement("p");
      p->SetAttribute("name", item.name.c_str());
      p->SetAttribute("path", item.path.c_str());
    }
  }
  return writeDocument(document, "MovementTBL.xml");
}

bool writeDocument(const tinyxml2::XMLDocument& document, const std::string& file) {
  tinyxml2::XMLPrinter printer;
  document.Print(&printer);
  const std::string path = Files::writablePath() + file;
  log("wirten file : %s", path.c_str());
  const bool written = writeFile(path, printer.CStr());
  if (!written) log("%s can't be written", path.c_str());
  // Printed even when the file couldn't be written; the result speaks of the file alone.
  std::puts(printer.CStr());
  return written;
}
