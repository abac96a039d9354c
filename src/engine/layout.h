#pragma once
#include <functional>
#include <string>

#include "engine/widget.h"

namespace engine {

// The widget tree of a JSON layout file, described in docs/layout.md. Each file is parsed once and copied on
// every request. Null, with one log line, when it can't be read.
RefPtr<Widget> loadLayout(const std::string& path);
template <class T>
RefPtr<T> loadLayout(const std::string& path) {
  return RefPtr<T>(dynamic_cast<T*>(loadLayout(path).get()));
}
// From a text instead of a file, not kept; the name is for the log.
RefPtr<Widget> parseLayout(std::string_view json, const std::string& name);
void purgeLayouts();

// Titles, hints and texts of a layout pass through the first as the file is parsed; the second hears the path
// of each tree that is built or copied.
void setLayoutTextHook(std::function<std::string(const std::string&)> hook);
void setLayoutBuiltHook(std::function<void(const std::string& path)> hook);

// Stand-ins for missing assets: a layout that is missing grows the widgets that the code looks up, each a
// labelled box; a missing picture is a labelled shape. For the desktop host and for tests.
void setStandIns(bool on);
bool hasStandIns();
// A labelled shape for a model or an effect that is missing; null with stand-ins off.
RefPtr<Node> makeStandIn(const std::string& name, Size size);

}  // namespace engine
