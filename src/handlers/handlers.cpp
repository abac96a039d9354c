#include "handlers/handlers.h"

std::span<const std::span<const PacketHandler>> allHandlers() {
  static const std::span<const PacketHandler> all[] = {
      loginHandlers(),       enterGameHandlers(), playerHandlers(),   planeHandlers(),    campaignHandlers(),
      endlessHandlers(),     storeHandlers(),     rechargeHandlers(), taskHandlers(),     socialHandlers(),
      guildHandlers(),       flagHandlers(),      welfareHandlers(),  activityHandlers(), modeStoreHandlers(),
      gearHandlers(),        commanderHandlers(), towerHandlers(),    huntHandlers(),     rivalHandlers(),
      explorationHandlers(), baseHandlers(),
  };
  return all;
}

void BindPacketHandlers() {
  for (const auto rows : allHandlers()) AddPacketHandlers(rows);
}
