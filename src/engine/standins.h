#pragma once
#include <string>

#include "engine/texture.h"

namespace engine {

// A coloured box with the name on it, for a picture that is missing. From any thread; empty with stand-ins off.
Image standInPicture(const std::string& name, int width = 0, int height = 0);
// The picture of an atlas text. A missing one gets its signs from the font while stand-ins are on.
RefPtr<Texture> digitPicture(const std::string& path, int cellWidth, int cellHeight, char first);

}  // namespace engine
