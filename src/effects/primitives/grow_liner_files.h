#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "effects/primitives/grow_liner.h"

namespace tinyxml2 {
class XMLElement;
}

// Files of growing lines: groups of lines, named points and named movements.
struct GrowLinerLinePart {
  int id = 0;
  float width = 0, red = 0, green = 0, blue = 0, alpha = 0;
};

struct GrowLinerLine {
  bool loop = false;  // `count` lines like the first part, numbered on from it
  int count = 0;
  std::vector<GrowLinerLinePart> parts;
};

enum class GrowLinerTotalTypeEnum { None, Sequence = 3, Spawn, Grow, Hide };

struct GrowLinerMovementCtrl {
  GrowLinerTotalTypeEnum kind = GrowLinerTotalTypeEnum::None;  // None: its children side by side
  int target = 0;                                              // the line
  std::string sb, so, eb, eo;  // points: the line's start goes from sb to so, its end from eb to eo
  float duration = 0;
  std::vector<std::unique_ptr<GrowLinerMovementCtrl>> children;

  GrowLinerMovementCtrl* createSequenceMovementData();  // all four: a new one below this
  GrowLinerMovementCtrl* createSpawnMovementData();
  GrowLinerMovementCtrl* createBaseMovementByParam(float duration, int target, std::string sb, std::string so,
                                                   std::string eb, std::string eo);
  GrowLinerMovementCtrl* createHideMovementByParam(float duration, int target);
};

struct GrowLinerGroup {
  std::string name;
  GrowLinerLine line;
  std::map<std::string, engine::Vec2> points;
  std::map<std::string, GrowLinerMovementCtrl> movements;
};

class GrowLinerDataHelper {
 public:
  using Groups = std::map<std::string, GrowLinerGroup>;
  static GrowLinerDataHelper* GetInstance();
  const Groups& ReadXMLByFilePath(const std::string& path);  // each file once; empty when it is broken
  bool ifHadGroupByPath(const std::string& path) const { return files_.contains(path); }
  // Gives a growing line the lines and the movements of a group.
  void CookGrowLinerByFilePath(const std::string& path, const std::string& group, GrowLiner* liner);
  engine::RefPtr<Movement> createMovementByGrowLineCtrl(const GrowLinerMovementCtrl& ctrl, GrowLiner* liner,
                                                        const GrowLinerGroup& group);
  // A flat list in place of a tree: the element and the "e" elements after it, each a line that grows or
  // hides.
  void setElementMovmenetData(const tinyxml2::XMLElement* element, GrowLinerMovementCtrl* ctrl);
  // Into the writable folder.
  bool WriteXMLBYGroupData(const GrowLinerGroup& group, const std::string& file = "Test.xml");
  bool MakeGrowLinerGroupData();  // writes an example

 private:
  std::map<std::string, Groups> files_;
};
