#pragma once
#include "effects/primitives/movement.h"
#include "engine/skeleton.h"

// A skeleton from a file and its atlas. Always made; isLoaded() tells whether there was one.
class Spiner : public engine::Skeleton, public MovementProtocol {
 public:
  static engine::RefPtr<Spiner> createWithFile(const std::string& skeleton, const std::string& atlas,
                                               float scale);
  static engine::RefPtr<Spiner> createWithData(engine::RefPtr<engine::SkeletonData> data);
  explicit Spiner(engine::RefPtr<engine::SkeletonData> data);
  Spiner* initForMovement();
};
