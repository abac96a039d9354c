#pragma once
#include <string>

#include "engine/sprite.h"

namespace engine {

// What widgets do with their own pictures.

inline RefPtr<Sprite> picture(const std::string& path, const Rect& ninePatch = {}) {
  auto sprite = make<Sprite>();
  if (!path.empty()) sprite->load(path);
  if (ninePatch.width > 0) sprite->setNinePatch(ninePatch);
  return sprite;
}

inline void stretch(Sprite* sprite, Size size) {
  if (!sprite) return;
  sprite->setContentSize(size);
  sprite->setPosition(size.width / 2, size.height / 2);
}

// Without a picture of its own a state shows the usual one.
inline const std::string& orElse(const std::string& path, const std::string& usual) {
  return path.empty() ? usual : path;
}

}  // namespace engine
