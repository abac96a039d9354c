#pragma once
#include "engine/widget.h"

// The notice that runs across every scene.
class GlobalBanner : public engine::Layout {};
