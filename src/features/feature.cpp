#include "features/feature.h"

#define FEATURE(offer) Feature offer();
#include "features/features.def"
#undef FEATURE

std::span<const Feature> allFeatures() {
#define FEATURE(offer) offer(),
  static const Feature all[] = {
#include "features/features.def"
  };
#undef FEATURE
  return all;
}

void ForgetFeatures() {
  for (const Feature& feature : allFeatures()) {
    if (feature.forget) feature.forget();
  }
}
