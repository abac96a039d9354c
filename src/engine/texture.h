#pragma once
#include <mutex>
#include <string>
#include <unordered_map>

#include "engine/geometry.h"
#include "engine/image.h"
#include "engine/ref.h"

namespace engine {

// A picture for drawing. Made on any thread; it reaches the graphics memory when it is first drawn.
class Texture : public Ref {
 public:
  explicit Texture(Image image, std::string path = {});
  ~Texture() override;
  Size getSize() const { return {float(width_), float(height_)}; }
  const std::string& getPath() const { return path_; }  // empty for one made in memory
  void setSmooth(bool smooth) { smooth_ = smooth; }
  void setRepeat(bool repeat) { repeat_ = repeat; }
  void replace(Image image);  // main thread
  void change(int x, int y, const Image& part);  // a rectangle of it, as new glyphs come; main thread

  // For the renderer and custom drawing: binds it to the active unit, uploading it when needed.
  void bind();
  unsigned glName();

 private:
  friend class RenderTarget;
  void upload();
  int width_, height_;
  std::string path_;
  Image waiting_;
  unsigned name_ = 0;
  uint32_t context_ = 0;
  bool smooth_ = true, repeat_ = false, smoothNow_ = true, repeatNow_ = false;
};

// Part of a texture under a name, as a sheet defines it.
struct SpriteFrame : Ref {
  RefPtr<Texture> texture;
  Rect rect;             // in the texture, from its upper left
  bool rotated = false;  // stored a quarter turn clockwise
  Vec2 offset;           // of the trimmed part's centre from the centre of the whole
  Size size;             // of the whole
};

// Pictures and sheets by path. Safe from worker threads.
class TextureCache {
 public:
  RefPtr<Texture> load(const std::string& path);  // null when missing, logged once
  RefPtr<Texture> add(const std::string& key, Image image);
  bool loadSheet(const std::string& plistPath, const std::string& texturePath = {});
  RefPtr<SpriteFrame> frame(const std::string& name) const;  // null when no sheet has it
  void addFrame(const std::string& name, RefPtr<SpriteFrame> frame);
  void remove(const std::string& path);
  void purge();  // whatever nobody else holds
  void lock() { mutex_.lock(); }
  void unlock() { mutex_.unlock(); }

 private:
  mutable std::recursive_mutex mutex_;
  std::unordered_map<std::string, RefPtr<Texture>> textures_;
  std::unordered_map<std::string, RefPtr<SpriteFrame>> frames_;
};

TextureCache& textures();

}  // namespace engine
