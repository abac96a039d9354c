#include "features/feature.h"

Feature commanderFeature() { return {}; }
