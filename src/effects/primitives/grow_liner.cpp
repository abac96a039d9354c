/*
 * Draws numbered lines as polygons and makes movements that change their ends over time. Movements
 * write into the line data, and update redraws all visible lines from it. A tree of movement data
 * is turned into nested movements recursively and can be saved under a name. Lines must be created
 * before movements for them, because the number is looked up when the movement is made and not
 * when it plays.
 */
#include "effects/primitives/grow_liner.h"

#include <cmath>

using namespace engine;

// --- Movements as data ---

static GrowLineMovementDataSt* push(GrowLineMovementDataSt& parent, GrowLineMovementDataSt child) {
  // Children are held by pointer, so the address handed out stays valid when the list grows and
  // when the parent is moved.
  parent.children.push_back(std::make_unique<GrowLineMovementDataSt>(std::move(child)));
  return parent.children.back().get();
}

GrowLineMovementDataSt* GrowLineMovementDataSt::PushMovementData(float seconds, int id, Vec2 sf, Vec2 st,
                                                                 Vec2 ef, Vec2 et) {
  return push(*this, {seconds, id, sf, st, ef, et});
}
GrowLineMovementDataSt* GrowLineMovementDataSt::PushHideData(float seconds, int id) {
  return push(*this, {.duration = seconds, .line = id, .grow = false});
}
GrowLineMovementDataSt* GrowLineMovementDataSt::GetSequnceData() { return push(*this, {.kind = Sequence}); }
GrowLineMovementDataSt* GrowLineMovementDataSt::GetSpawnData() { return push(*this, {.kind = Spawn}); }

// --- Lines ---

GrowLiner::GrowLiner() {
  SetHostNode(this);
  setUpdating(true);
}

GrowLinerLineSt* GrowLiner::createInitLineDataAndMap(int id, float width, Color color) {
  // A number already in use keeps its line, with the old colour and width. Map entries do not
  // move, so the pointers that movements hold survive later insertions.
  return &lines_.try_emplace(id, GrowLinerLineSt{id, color, width}).first->second;
}

GrowLinerLineSt* GrowLiner::getLineByID(int id) {
  const auto found = lines_.find(id);
  return found == lines_.end() ? nullptr : &found->second;
}
GrowLinerPoint* GrowLiner::getStartPointByLineID(int id) {
  GrowLinerLineSt* const line = getLineByID(id);
  return line ? &line->start : nullptr;
}
GrowLinerPoint* GrowLiner::getEndPointByLineID(int id) {
  GrowLinerLineSt* const line = getLineByID(id);
  return line ? &line->end : nullptr;
}

// With round ends.
static std::vector<Vec2> outline(Vec2 from, Vec2 to, float radius) {
  constexpr int corners = 8;
  const float heading = std::atan2(to.y - from.y, to.x - from.x);
  std::vector<Vec2> points;
  // Two half circles of nine points each, joined by the straight sides. From (0, 0) to (10, 0)
  // with radius 1 it runs from (10, -1) over (11, 0) to (10, 1), then from (0, 1) over (-1, 0) to
  // (0, -1). If both ends coincide, atan2 gives 0 and the result is a full circle.
  for (const auto& [middle, first] : {std::pair{to, heading - pi / 2}, std::pair{from, heading + pi / 2}})
    for (int i = 0; i <= corners; ++i) {
      const float angle = first + pi * float(i) / corners;
      points.push_back(middle + Vec2{std::cos(angle), std::sin(angle)} * radius);
    }
  return points;
}

void GrowLiner::update(float) {
  // The whole drawing is rebuilt each time. The offset is added just here, so the stored positions
  // stay free of it.
  clear();
  for (const auto& [id, line] : lines_)
    if (line.start.visible && line.end.visible)
      polygon(outline(line.start.position + offset_, line.end.position + offset_, line.width), line.color);
}

// --- Movements ---

// The lines live as long as the node, and so do the movements that it carries.
RefPtr<Movement> GrowLiner::createMovementAboutGrowLiner(float duration, int id, Vec2 startFrom, Vec2 startTo,
                                                         Vec2 endFrom, Vec2 endTo) {
  GrowLinerLineSt* const line = getLineByID(id);
  if (!line) return {};
  return Movement::createMovement(duration, [=](MovementProtocol*, float& t, float) {
    // Both ends become visible as the movement runs, not when it is made: halfway from (0, 0) to
    // (10, 0) an end is at (5, 0).
    line->start = {startFrom + (startTo - startFrom) * t, true};
    line->end = {endFrom + (endTo - endFrom) * t, true};
  });
}

RefPtr<Movement> GrowLiner::createMovementAboutGrowLiner(float duration, GrowLinePointType point, int id,
                                                         Vec2 from, Vec2 offset) {
  GrowLinerLineSt* const line = getLineByID(id);
  if (!line) return {};
  const bool start = point == GrowLinePointType::Start;
  GrowLinerPoint* const moving = start ? &line->start : &line->end;
  // Unlike the overload above, this shows the line as soon as the movement is made, even if it is
  // played later. The last argument is a distance from the start and not a target.
  line->start.visible = line->end.visible = true;
  return Movement::createMovement(
      duration, [=](MovementProtocol*, float& t, float) { moving->position = from + offset * t; });
}

RefPtr<Movement> GrowLiner::createHideMovementByLineID(float duration, int id) {
  GrowLinerLineSt* const line = getLineByID(id);
  if (!line) return {};
  // Hides at its first step already; the rest of the duration is a pause, which holds up what
  // follows in a sequence.
  return Movement::createMovement(
      duration, [=](MovementProtocol*, float&, float) { line->start.visible = line->end.visible = false; });
}

RefPtr<Movement> GrowLiner::cookMovementByData(const GrowLineMovementDataSt& data) {
  if (data.kind == GrowLineMovementDataSt::Sequence)
    return SequenceMovement::createSequenseMovement(cookVectorMovementByData(data));
  if (data.kind == GrowLineMovementDataSt::Spawn)
    return SpawnMovement::createSpawnMovement(cookVectorMovementByData(data));
  if (!data.grow) return createHideMovementByLineID(data.duration, data.line);
  return createMovementAboutGrowLiner(data.duration, data.line, data.startFrom, data.startTo, data.endFrom,
                                      data.endTo);
}

Movements GrowLiner::cookVectorMovementByData(const GrowLineMovementDataSt& data) {
  Movements all;
  for (const auto& child : data.children)
    if (const RefPtr<Movement> movement = cookMovementByData(*child)) all.push_back(movement);
  return all;
}

void GrowLiner::SaveGrowLinerMovmentDataCtrlStWithName(const std::string& name,
                                                       const GrowLineMovementDataSt& data) {
  const RefPtr<Movement> movement = cookMovementByData(data);
  // A lone movement of an unknown line leaves nothing under the name.
  if (!movement) return;
  movement->SetTarget(this);
  SaveGroupMovment({{name, movement}});
}
