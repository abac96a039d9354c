#pragma once
#include <condition_variable>
#include <mutex>
#include <string>
#include <unordered_map>
#include <unordered_set>

#include "engine/files.h"
#include "engine/geometry.h"
#include "engine/image.h"
#include "engine/ref.h"

namespace engine {

// A picture for drawing. Made on any thread; it reaches the graphics memory when it is first drawn. After a
// loss of the context one with a path is read again; others keep their pixels for that.
class Texture : public Ref {
 public:
  explicit Texture(Image image, std::string path = {});
  ~Texture() override;
  Size getSize() const { return {float(width_), float(height_)}; }
  void replace(Image image);                     // main thread
  void change(int x, int y, const Image& part);  // a rectangle of one made in memory; main thread
  // Drawn into by the renderer: its colours carry their alpha already.
  bool isPremultiplied() const { return premultiplied_; }

  // For the renderer and custom drawing: binds it to the active unit, uploading it when needed.
  void bind();
  unsigned glName();

 private:
  friend class RenderTarget;
  void upload();
  void discard();
  int width_, height_;
  std::string path_;
  Image pixels_;
  unsigned name_ = 0;
  uint32_t context_ = 0;
  bool waiting_ = true, premultiplied_ = false;
};

// Part of a texture under a name, as a sheet defines it.
struct SpriteFrame : Ref {
  RefPtr<Texture> texture;
  Rect rect;             // in the texture, from its upper left; width and height as the frame looks upright
  bool rotated = false;  // stored a quarter turn clockwise
  Vec2 offset;           // of the trimmed part's centre from the centre of the whole, y up
  Size size;             // of the whole
};

// Pictures and sheets by path. Safe from worker threads, which pass workerFiles().
class TextureCache {
 public:
  // Null when missing or broken, logged once; tried again after a purge. Waits for a thread that is at it.
  RefPtr<Texture> load(const std::string& path, Files& from = files());
  bool isReady(const std::string& path) const;  // load() answers at once
  RefPtr<Texture> add(const std::string& key, Image image);
  // The picture is named by the sheet unless given here.
  bool loadSheet(const std::string& plistPath, const std::string& texturePath = {});
  RefPtr<SpriteFrame> frame(const std::string& name) const;  // null when no sheet has it
  void remove(const std::string& path);
  void purge();  // whatever nobody else holds

 private:
  RefPtr<Texture> keep(const std::string& path, Image image);
  mutable std::mutex mutex_;
  std::condition_variable loaded_;
  std::unordered_map<std::string, RefPtr<Texture>> textures_;
  std::unordered_map<std::string, RefPtr<SpriteFrame>> frames_;
  std::unordered_set<std::string> sheets_, loading_, missing_;
};

TextureCache& textures();

}  // namespace engine
