#include "features/feature.h"

#include "features/skin/member_skin_data.h"

Feature skinFeature() { return {.forget = destroyModels<MemberSkinData>}; }
