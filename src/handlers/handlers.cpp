#include "handlers/handlers.h"

void BindPacketHandlers() {
  for (const auto& handlers : {loginHandlers()}) AddPacketHandlers(handlers);
}
