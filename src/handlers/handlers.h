#pragma once
#include <span>

#include "net/dispatch.h"

// The handlers of the game's packets, one list for each subject; handlers.cpp adds them up.
std::span<const PacketHandler> loginHandlers();
std::span<const PacketHandler> enterGameHandlers();
std::span<const PacketHandler> playerHandlers();
std::span<const PacketHandler> planeHandlers();
std::span<const PacketHandler> campaignHandlers();
std::span<const PacketHandler> endlessHandlers();
std::span<const PacketHandler> rechargeHandlers();
std::span<const PacketHandler> storeHandlers();
std::span<const PacketHandler> taskHandlers();
std::span<const PacketHandler> socialHandlers();
std::span<const PacketHandler> guildHandlers();
std::span<const PacketHandler> flagHandlers();
std::span<const PacketHandler> welfareHandlers();
std::span<const PacketHandler> activityHandlers();
std::span<const PacketHandler> modeStoreHandlers();
std::span<const PacketHandler> gearHandlers();
std::span<const PacketHandler> commanderHandlers();
std::span<const PacketHandler> towerHandlers();
std::span<const PacketHandler> huntHandlers();
std::span<const PacketHandler> rivalHandlers();
std::span<const PacketHandler> explorationHandlers();
std::span<const PacketHandler> baseHandlers();

std::span<const std::span<const PacketHandler>> allHandlers();
void BindPacketHandlers();
