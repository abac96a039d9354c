#pragma once
// The modes act only in battles of their kind.
#include "battle/scenario/arena_mode.h"
#include "battle/scenario/endless_mode.h"
#include "battle/scenario/hard_plus.h"
#include "battle/scenario/nuclear_mode.h"
