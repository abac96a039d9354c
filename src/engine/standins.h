#pragma once
#include <string>

#include "engine/texture.h"
#include "engine/widget.h"

namespace engine {

// A coloured box with the name on it, for a picture that is missing. From any thread; empty with stand-ins
// off.
Image standInPicture(const std::string& path);
// The picture of an atlas text. A missing one gets its signs from the font while stand-ins are on.
RefPtr<Texture> digitPicture(const std::string& path, int cellWidth, int cellHeight, char first);

// For the picture of a stand-in widget: the path, or when it is missing a box that fits such widgets.
std::string standInFor(const std::string& path);
// The root in place of a missing layout.
RefPtr<Widget> standInLayout(const std::string& path);
// The widget that a stand-in makes up when it is asked for the name.
Widget* growStandIn(Widget& parent, const std::string& name, const std::type_info& kind);
// A stand-in that turns out to lie within another one takes no more room than it needs.
void nestStandIn(Widget& root);

}  // namespace engine
