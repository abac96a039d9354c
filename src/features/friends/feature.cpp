#include "features/feature.h"

#include "features/friends/friends_data.h"

Feature friendsFeature() { return {.forget = destroyModels<FriendsData>}; }
