#pragma once
#include "host/game_server.h"
