/*
 * Makes a skeleton that hands itself to SetHostNode as its own host; both factories pass through
 * the constructor, which sees to this.
 */
#include "effects/primitives/spiner.h"

using namespace engine;

Spiner::Spiner(RefPtr<SkeletonData> data) : Skeleton(std::move(data)) { initForMovement(); }

RefPtr<Spiner> Spiner::createWithFile(const std::string& skeleton, const std::string& atlas, float scale) {
  return createWithData(load(skeleton, atlas, scale));
}

RefPtr<Spiner> Spiner::createWithData(RefPtr<SkeletonData> data) { return make<Spiner>(std::move(data)); }

Spiner* Spiner::initForMovement() {
  SetHostNode(this);
  return this;
}
