#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "effects/primitives/movement.h"

struct GrowLinerPoint {
  engine::Vec2 position;
  bool visible = false;
};

struct GrowLinerLineSt {
  int id = 0;
  engine::Color color{0, 0, 255};
  float width = 0.5f;  // to either side
  GrowLinerPoint start, end;
};

// A movement of lines as a tree: one line that grows or hides, or several movements in a row or side by side.
struct GrowLineMovementDataSt {
  enum Kind { Single, Sequence, Spawn };
  float duration = 0;
  int line = 0;
  engine::Vec2 startFrom, startTo, endFrom, endTo;
  bool grow = true;
  Kind kind = Single;
  std::vector<std::unique_ptr<GrowLineMovementDataSt>> children;

  GrowLineMovementDataSt* PushMovementData(float duration, int line, engine::Vec2 startFrom,
                                           engine::Vec2 startTo, engine::Vec2 endFrom, engine::Vec2 endTo);
  GrowLineMovementDataSt* PushHideData(float duration, int line);
  GrowLineMovementDataSt* GetSequnceData();  // a new one below this
  GrowLineMovementDataSt* GetSpawnData();
};

enum class GrowLinePointType { Start, End };

// Numbered lines, hidden at first, that movements let grow, travel and vanish.
class GrowLiner : public engine::Drawing, public MovementProtocol {
 public:
  GrowLiner();
  GrowLinerLineSt* createInitLineDataAndMap(int id, float width, engine::Color color);  // or the one there is
  GrowLinerLineSt* getLineByID(int id);  // null when there is none
  GrowLinerPoint* getStartPointByLineID(int id);
  GrowLinerPoint* getEndPointByLineID(int id);
  void SetTargetPosition(engine::Vec2 offset) { offset_ = offset; }  // added to every point
  void update(float dt) override;

  // Null without that line. The second moves one end by an offset while the other stays.
  engine::RefPtr<Movement> createMovementAboutGrowLiner(float duration, int line, engine::Vec2 startFrom,
                                                        engine::Vec2 startTo, engine::Vec2 endFrom,
                                                        engine::Vec2 endTo);
  engine::RefPtr<Movement> createMovementAboutGrowLiner(float duration, GrowLinePointType point, int line,
                                                        engine::Vec2 from, engine::Vec2 offset);
  engine::RefPtr<Movement> createHideMovementByLineID(float duration, int line);
  engine::RefPtr<Movement> cookMovementByData(const GrowLineMovementDataSt& data);
  Movements cookVectorMovementByData(const GrowLineMovementDataSt& data);
  // To be played with RunGroupMovmentByKey.
  void SaveGrowLinerMovmentDataCtrlStWithName(const std::string& name, const GrowLineMovementDataSt& data);

 private:
  std::map<int, GrowLinerLineSt> lines_;
  engine::Vec2 offset_;
};
