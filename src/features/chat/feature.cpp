#include "features/feature.h"

#include "features/chat/bulletin_data.h"
#include "features/chat/chat_data.h"

Feature chatFeature() { return {.forget = destroyModels<BulletinData, ChatData>}; }
