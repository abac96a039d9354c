/*
 * Reads groups of growing lines from XML, sets up a GrowLiner from them and writes groups back. A
 * group holds its lines, named points and named movements; movements are trees whose leaves refer
 * to lines by number and to points by name. Files are parsed once and kept by path. The names are
 * resolved when a group is cooked: first the lines are created, then the movements that need them.
 * Reading and writing share the attribute names, so a change to one side needs the same change on
 * the other.
 */
#include "effects/primitives/grow_liner_files.h"

#include <tinyxml2.h>

#include <algorithm>
#include <cmath>

#include "effects/primitives/movement_table.h"
#include "engine/files.h"
#include "engine/log.h"
#include "tables/cells.h"

using namespace engine;
using tinyxml2::XMLElement;
using Kind = GrowLinerTotalTypeEnum;

// The names of the kinds as kindOf reads them; the writing functions below spell them out again,
// so both must agree.
static const std::pair<const char*, Kind> kindNames[] = {
    {"sq", Kind::Sequence}, {"sp", Kind::Spawn}, {"grow", Kind::Grow}, {"hide", Kind::Hide}};

// --- Movements written in code ---

static GrowLinerMovementCtrl* push(GrowLinerMovementCtrl& parent, GrowLinerMovementCtrl child) {
  // The parent owns the child by pointer, so the returned address stays valid when more are added
  // or the parent is moved.
  parent.children.push_back(std::make_unique<GrowLinerMovementCtrl>(std::move(child)));
  return parent.children.back().get();
}

GrowLinerMovementCtrl* GrowLinerMovementCtrl::createSequenceMovementData() {
  return push(*this, {.kind = Kind::Sequence});
}
GrowLinerMovementCtrl* GrowLinerMovementCtrl::createSpawnMovementData() {
  return push(*this, {.kind = Kind::Spawn});
}
// The four strings are names of the group's points, not positions. They are looked up in
// createMovementByGrowLineCtrl.
GrowLinerMovementCtrl* GrowLinerMovementCtrl::createBaseMovementByParam(float seconds, int line,
                                                                        std::string startFrom,
                                                                        std::string startTo,
                                                                        std::string endFrom,
                                                                        std::string endTo) {
  return push(*this, {Kind::Grow, line, std::move(startFrom), std::move(startTo), std::move(endFrom),
                      std::move(endTo), seconds});
}
GrowLinerMovementCtrl* GrowLinerMovementCtrl::createHideMovementByParam(float seconds, int line) {
  return push(*this, {.kind = Kind::Hide, .target = line, .duration = seconds});
}

// --- Reading ---

static std::string text(const XMLElement& element, const char* name) {
  // A missing attribute comes back as an empty string, because a std::string must not be built
  // from null.
  const char* const value = element.Attribute(name);
  return value ? value : "";
}

static int number(const XMLElement& element, const char* name) {
  return int(tables::toInteger(text(element, name)));
}

template <class Function>
static void eachChild(const XMLElement* parent, const char* name, Function function) {
  // Accepts a null parent, so callers can hand over the result of FirstChildElement or RootElement
  // untested.
  if (!parent) return;
  for (auto* child = parent->FirstChildElement(name); child; child = child->NextSiblingElement(name))
    function(*child);
}

static GrowLinerLine readLineDataByXML(const XMLElement* element) {
  GrowLinerLine line;
  if (!element) return line;
  line.loop = text(*element, "type") == "loop";
  line.count = element->IntAttribute("count");
  eachChild(element, "p", [&](const XMLElement& p) {
    line.parts.push_back({number(p, "name"), p.FloatAttribute("lw"), p.FloatAttribute("r"),
                          p.FloatAttribute("g"), p.FloatAttribute("b"), p.FloatAttribute("a")});
  });
  // A loop is one pattern repeated, so just its first part is kept, and none when the count is
  // below 1. Plain lines keep all their parts.
  if (line.loop) line.parts.resize(line.count >= 1 ? std::min<size_t>(line.parts.size(), 1) : 0);
  return line;
}

static Kind kindOf(const XMLElement& element) {
  const auto kind = std::ranges::find(kindNames, text(element, "type"), &std::pair<const char*, Kind>::first);
  // An unknown or missing type gives None, which is later played as parts side by side.
  return kind == std::end(kindNames) ? Kind::None : kind->second;
}

// Takes all attributes whatever the kind; those that a kind does not use stay empty or 0.
static GrowLinerMovementCtrl readCtrl(const XMLElement& element, Kind kind) {
  return {kind,
          number(element, "target"),
          text(element, "sb"),
          text(element, "so"),
          text(element, "eb"),
          text(element, "eo"),
          element.FloatAttribute("dr")};
}

static void setCtrlMovementData(const XMLElement& element, GrowLinerMovementCtrl& parent) {
  eachChild(&element, "ctrl", [&](const XMLElement& one) {
    GrowLinerMovementCtrl* const ctrl = push(parent, readCtrl(one, kindOf(one)));
    // Goes deeper just for the two kinds that hold others; elements nested in a grow or hide are
    // ignored.
    if (ctrl->kind == Kind::Sequence || ctrl->kind == Kind::Spawn) setCtrlMovementData(one, *ctrl);
  });
}

void GrowLinerDataHelper::setElementMovmenetData(const XMLElement* element, GrowLinerMovementCtrl* ctrl) {
  // Starts with the given element itself and goes on through its siblings. Whatever is not a grow
  // counts as a hide, and a null element adds nothing.
  for (; element; element = element->NextSiblingElement("e"))
    push(*ctrl, readCtrl(*element, kindOf(*element) == Kind::Grow ? Kind::Grow : Kind::Hide));
}

static GrowLinerGroup readGroup(const XMLElement& element) {
  GrowLinerGroup group{text(element, "name"), readLineDataByXML(element.FirstChildElement("l"))};
  eachChild(element.FirstChildElement("point"), "p", [&](const XMLElement& p) {
    // With two points of the same name the first one stays; the same holds for movements and
    // groups.
    group.points.try_emplace(text(p, "name"), Vec2{p.FloatAttribute("x"), p.FloatAttribute("y")});
  });
  eachChild(&element, "movement", [&](const XMLElement& movement) {
    GrowLinerMovementCtrl ctrl;
    // The type of the movement element itself is not read. Its ctrl elements become the parts of
    // one holder.
    setCtrlMovementData(movement, ctrl);
    group.movements.try_emplace(text(movement, "name"), std::move(ctrl));
  });
  return group;
}

GrowLinerDataHelper* GrowLinerDataHelper::GetInstance() {
  // Never deleted, so it stays usable while other static objects are destroyed at exit.
  static auto& one = *new GrowLinerDataHelper;
  return &one;
}

const GrowLinerDataHelper::Groups& GrowLinerDataHelper::ReadXMLByFilePath(const std::string& path) {
  const auto [file, isNew] = files_.try_emplace(path);
  Groups& groups = file->second;
  // The entry is made before reading, so a missing or broken file leaves an empty one: the failure
  // is logged once and the file is not tried again.
  if (!isNew) return groups;
  const auto bytes = files().read(path);
  tinyxml2::XMLDocument document;
  if (!bytes || document.Parse(bytes->data(), bytes->size()) != tinyxml2::XML_SUCCESS)
    log("Growing lines %s are %s", path.c_str(), bytes ? "broken" : "missing");
  eachChild(document.RootElement(), "group", [&](const XMLElement& element) {
    GrowLinerGroup group = readGroup(element);
    // The key needs a copy of its own, as the same call moves the group that holds the name into
    // the map.
    const std::string name = group.name;
    groups.try_emplace(name, std::move(group));
  });
  return groups;
}

// --- Lines of a group ---

static Color colorOf(const GrowLinerLinePart& part) {
  // Shares outside 0 to 1 are clamped before the conversion, as a byte would wrap round. Rounding
  // turns 0.5 (127.5) into 128.
  const auto byte = [](float share) { return uint8_t(std::lround(std::clamp(share, 0.f, 1.f) * 255)); };
  return {byte(part.red), byte(part.green), byte(part.blue), byte(part.alpha)};
}

// Leaves the liner untouched when the file has no such group.
void GrowLinerDataHelper::CookGrowLinerByFilePath(const std::string& path, const std::string& name,
                                                  GrowLiner* liner) {
  constexpr int most = 10000;
  const Groups& groups = ReadXMLByFilePath(path);
  const auto found = groups.find(name);
  if (found == groups.end()) return;
  const GrowLinerGroup& group = found->second;
  // The count comes from a file, so it is capped to keep a wrong one from creating lines without
  // end.
  const int copies = group.line.loop ? std::min(group.line.count, most) : 1;
  for (const GrowLinerLinePart& part : group.line.parts)
    for (int i = 0; i < copies; ++i)
      liner->createInitLineDataAndMap(int(int64_t(part.id) + i), part.width, colorOf(part));
  std::map<std::string, RefPtr<Movement>> movements;
  for (const auto& [key, ctrl] : group.movements)
    if (const RefPtr<Movement> movement = createMovementByGrowLineCtrl(ctrl, liner, group)) {
      movement->SetTarget(liner);
      movements[key] = movement;
    }
  liner->SaveGroupMovment(std::move(movements));
}

RefPtr<Movement> GrowLinerDataHelper::createMovementByGrowLineCtrl(const GrowLinerMovementCtrl& ctrl,
                                                                   GrowLiner* liner,
                                                                   const GrowLinerGroup& group) {
  if (ctrl.kind == Kind::Hide) return liner->createHideMovementByLineID(ctrl.duration, ctrl.target);
  if (ctrl.kind == Kind::Grow) {
    Vec2 at[4];
    // The order matches the arguments below: where the start comes from and goes to, then the same
    // for the end. An unknown name is logged and leaves its place at the default, and the movement
    // is still made.
    const std::string* const names[] = {&ctrl.sb, &ctrl.so, &ctrl.eb, &ctrl.eo};
    for (size_t i = 0; i < 4; ++i) {
      const auto point = group.points.find(*names[i]);
      if (point != group.points.end())
        at[i] = point->second;
      else
        log("Growing lines %s have no point %s", group.name.c_str(), names[i]->c_str());
    }
    return liner->createMovementAboutGrowLiner(ctrl.duration, ctrl.target, at[0], at[1], at[2], at[3]);
  }
  // Parts that give null are dropped and the others still run.
  Movements children;
  for (const auto& child : ctrl.children)
    if (const RefPtr<Movement> movement = createMovementByGrowLineCtrl(*child, liner, group))
      children.push_back(movement);
  if (ctrl.kind == Kind::Sequence) return SequenceMovement::createSequenseMovement(children);
  // Spawn and None both end here, so a movement read from a file plays its ctrl elements side by
  // side.
  return SpawnMovement::createSpawnMovement(children);
}

// --- Writing ---

static void writeLine(XMLElement& group, const GrowLinerLine& line) {
  XMLElement* const element = group.InsertNewChildElement("l");
  element->SetAttribute("type", line.loop ? "loop" : "base");
  if (line.loop) element->SetAttribute("count", line.count);
  for (const GrowLinerLinePart& part : line.parts) {
    XMLElement* const p = element->InsertNewChildElement("p");
    p->SetAttribute("name", part.id);
    p->SetAttribute("lw", part.width);
    p->SetAttribute("r", part.red);
    p->SetAttribute("g", part.green);
    p->SetAttribute("b", part.blue);
    p->SetAttribute("a", part.alpha);
    // One part is enough for a loop, as readLineDataByXML would drop the others anyway.
    if (line.loop) break;
  }
}

static const char* getStrType(Kind kind) {
  return kind == Kind::Sequence ? "sq" : kind == Kind::Spawn ? "sp" : "";
}

static void writeLineMovement(XMLElement& element, const GrowLinerMovementCtrl& ctrl) {
  element.SetAttribute("type", ctrl.kind == Kind::Grow ? "grow" : "hide");
  element.SetAttribute("target", ctrl.target);
  // A hide needs no points, so their names are left out.
  if (ctrl.kind == Kind::Grow) {
    element.SetAttribute("sb", ctrl.sb.c_str());
    element.SetAttribute("so", ctrl.so.c_str());
    element.SetAttribute("eb", ctrl.eb.c_str());
    element.SetAttribute("eo", ctrl.eo.c_str());
  }
  element.SetAttribute("dr", ctrl.duration);
}

// The parts of one without a kind run side by side.
static void createXmlByMovementCtrlData(XMLElement& parent, const GrowLinerMovementCtrl& ctrl) {
  // An empty part without a kind would play nothing, and written out it would turn into a spawn.
  if (ctrl.kind == Kind::None && ctrl.children.empty()) return;
  XMLElement& element = *parent.InsertNewChildElement("ctrl");
  if (ctrl.kind == Kind::Grow || ctrl.kind == Kind::Hide) return writeLineMovement(element, ctrl);
  // None is written as a spawn, which is how createMovementByGrowLineCtrl plays it.
  element.SetAttribute("type", getStrType(ctrl.kind == Kind::None ? Kind::Spawn : ctrl.kind));
  for (const auto& child : ctrl.children) createXmlByMovementCtrlData(element, *child);
}

static void writeGroup(XMLElement& root, const GrowLinerGroup& group) {
  XMLElement* const element = root.InsertNewChildElement("group");
  element->SetAttribute("name", group.name.c_str());
  writeLine(*element, group.line);
  XMLElement* const points = element->InsertNewChildElement("point");
  for (const auto& [name, at] : group.points) {
    XMLElement* const p = points->InsertNewChildElement("p");
    p->SetAttribute("name", name.c_str());
    p->SetAttribute("x", at.x);
    p->SetAttribute("y", at.y);
  }
  for (const auto& [name, ctrl] : group.movements) {
    XMLElement* const movement = element->InsertNewChildElement("movement");
    movement->SetAttribute("name", name.c_str());
    // Empty for a kind other than sequence or spawn. readGroup does not need it, as the kinds
    // stand in the ctrl elements below.
    movement->SetAttribute("type", getStrType(ctrl.kind));
    // One made by a file holds its parts; one made in code may be a part itself.
    if (ctrl.kind != Kind::None)
      createXmlByMovementCtrlData(*movement, ctrl);
    else
      for (const auto& child : ctrl.children) createXmlByMovementCtrlData(*movement, *child);
  }
}

bool GrowLinerDataHelper::WriteXMLBYGroupData(const GrowLinerGroup& group, const std::string& file) {
  tinyxml2::XMLDocument document;
  document.InsertEndChild(document.NewDeclaration());
  XMLElement* const root = document.NewElement("growliner");
  document.InsertEndChild(root);
  root->SetAttribute("version", "1.0");
  writeGroup(*root, group);
  return writeDocument(document, file);
}

// A zigzag that grows line by line, each hiding a while after the next has come.
bool GrowLinerDataHelper::MakeGrowLinerGroupData() {
  constexpr int lines = 9, points = 11;
  constexpr float rise = 40, reach = 60, growing = 0.2f, apart = 0.02f, staying = 0.7f, hiding = 0.15f;
  GrowLinerGroup group{"bl", {true, lines, {{1, 1, 1, 146 / 255.f, 83 / 255.f, 0.9f}}}};
  // Odd points lie at x 0 and even ones at 60, each 40 higher than the last: (0, 40), (60, 80),
  // (0, 120).
  for (int i = 1; i <= points; ++i) group.points[std::to_string(i)] = {i % 2 ? 0 : reach, rise * float(i)};
  GrowLinerMovementCtrl grow{.kind = Kind::Spawn};
  for (int i = 1; i <= lines; ++i) {
    const std::string here = std::to_string(i), next = std::to_string(i + 1);
    GrowLinerMovementCtrl* const one = grow.createSequenceMovementData();
    one->createHideMovementByParam(apart + growing * float(i - 1), i);
    // The start rests at its point while the end travels from there to the next one.
    one->createBaseMovementByParam(growing, i, here, here, here, next);
    // Nothing moves here; the same points on both sides hold the full line in place for a while.
    one->createBaseMovementByParam(staying, i, here, here, next, next);
    one->createHideMovementByParam(hiding, i);
  }
  group.movements.emplace("grow", std::move(grow));
  return WriteXMLBYGroupData(group);
}
