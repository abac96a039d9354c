#pragma once
#include <functional>
#include <string>

#include "engine/widget.h"

namespace engine {

// The widget tree of a JSON layout file, described in docs/layout.md. Each file is parsed once and copied on every
// request. Null, with one log line, when it can't be read.
RefPtr<Widget> loadLayout(const std::string& path);
template <class T>
RefPtr<T> loadLayout(const std::string& path) { return RefPtr<T>(dynamic_cast<T*>(loadLayout(path).get())); }
void purgeLayouts();

// Every text of a layout passes through the first; the second hears the path of each tree that is built.
void setLayoutTextHook(std::function<std::string(const std::string&)> hook);
void setLayoutBuiltHook(std::function<void(const std::string& path)> hook);

// Stand-ins for missing assets: a layout that is missing grows the widgets that the code looks up, each a labelled
// box; a missing picture is a labelled shape. For the desktop host and for tests.
void setStandIns(bool on);
bool hasStandIns();

}  // namespace engine
