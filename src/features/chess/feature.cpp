#include "features/feature.h"

Feature chessFeature() { return {}; }
