#pragma once
#include <span>

#include "base/base_data.h"
#include "engine/geometry.h"
#include "net/wire/fields.h"

// Where the maps of the campaign and its like draw their stages.
class CampLineData : public client_base::Single<CampLineData> {
 public:
  using Points = std::span<const engine::Vec2>;
  Points GetPointPosByChapterID(Word chapter) const;   // nine layouts in turn
  Points GetPointPosBySkyLadderID(Word ladder) const;  // three
  Points GetPointPosByMysteryID(Word) const;
  Points GetLadderLine() const;                  // the path of the hero campaign, which repeats upwards
  std::span<const Byte> GetLadderPoint() const;  // of each of its points: 1 a stage, 2 a bend
};
