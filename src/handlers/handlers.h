#pragma once
#include <span>

#include "net/dispatch.h"

// What packets do to the models. Each source file offers its own; handlers.cpp lists them.
void BindPacketHandlers();

std::span<const PacketHandler> loginHandlers();
