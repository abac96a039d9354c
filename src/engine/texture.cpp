/*
 * Holds pictures for the graphics chip and a cache that finds them, and the frames of their
 * sheets, by name. A Texture starts as pixels in memory and reaches the chip when first bound; in
 * a new context it is uploaded again from its file or from the pixels it kept. The cache reads
 * each file once, even if several threads ask for it, and remembers those that are missing. A
 * mutex guards its maps, but isn't held while files are read.
 */
#include "engine/texture.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <vector>

#include "engine/log.h"
#include "engine/renderer.h"
#include "engine/standins.h"
#include "engine/value.h"

namespace engine {

// The path decides what happens after the upload: with one, the pixels are dropped and later read
// again from the file; without one, they are kept.
Texture::Texture(Image image, std::string path)
    : width_(image.width), height_(image.height), path_(std::move(path)), pixels_(std::move(image)) {}

Texture::~Texture() { discard(); }

void Texture::discard() {
  if (name_) renderer().discardTexture(name_, context_);
  name_ = 0;
}

// The path is cleared because the file no longer matches: upload would drop the new pixels and
// load the old picture in a new context. The upload itself waits for the next bind.
void Texture::replace(Image image) {
  width_ = image.width;
  height_ = image.height;
  path_.clear();
  pixels_ = std::move(image);
  waiting_ = true;
}

void Texture::change(int x, int y, const Image& part) {
  // The part must lie wholly inside, and the pixels must still be in memory. A texture from a file
  // has dropped them after its upload, so nothing changes there.
  const bool inside =
      x >= 0 && y >= 0 && x + part.width <= pixels_.width && y + part.height <= pixels_.height;
  if (!inside || !part || pixels_.pixels.empty()) return;
  const size_t row = size_t(part.width) * 4;
  for (int i = 0; i < part.height; ++i)
    std::copy_n(&part.pixels[size_t(i) * row], row,
                &pixels_.pixels[(size_t(y + i) * size_t(width_) + size_t(x)) * 4]);
  // When an upload is still due, it will carry the changed pixels along, so only a texture already
  // in this context needs the part sent now.
  if (waiting_ || !name_ || context_ != renderer().getContext()) return;
  bind();
  glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, part.width, part.height, GL_RGBA, GL_UNSIGNED_BYTE,
                  part.pixels.data());
}

void Texture::upload() {
  // After a context was lost, a texture from a file has no pixels left and reads them again.
  if (!pixels_ && !path_.empty())
    if (const auto bytes = files().read(path_)) pixels_ = decodeImage(*bytes, path_);
  GLint largest = 0;
  glGetIntegerv(GL_MAX_TEXTURE_SIZE, &largest);
  static constexpr uint8_t nothing[4] = {};
  if (pixels_ && pixels_.width <= largest && pixels_.height <= largest) {
    std::vector<uint8_t> clear;  // for a target that nothing has been drawn into yet
    if (pixels_.pixels.empty()) clear.resize(size_t(pixels_.width) * size_t(pixels_.height) * 4);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, pixels_.width, pixels_.height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 clear.empty() ? pixels_.pixels.data() : clear.data());
  } else {
    if (pixels_) log("Picture %s is too large for this device", path_.c_str());
    // A single clear pixel keeps the texture usable when its picture can't be loaded or is too
    // large.
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, 1, 1, 0, GL_RGBA, GL_UNSIGNED_BYTE, nothing);
  }
  // The file can supply them again. Without a file these pixels are the only copy and must stay.
  if (!path_.empty()) pixels_ = {};
  waiting_ = false;
}

void Texture::bind() {
  const uint32_t now = renderer().getContext();
  if (!now) return;
  // A name from an earlier context is worthless in this one, so a new one is made.
  const bool fresh = !name_ || context_ != now;
  if (fresh) {
    glGenTextures(1, &name_);
    context_ = now;
  }
  glBindTexture(GL_TEXTURE_2D, name_);
  if (fresh || waiting_) upload();
  if (!fresh) return;
  // There are no mipmaps, which the default filter would need. Clamping is required by OpenGL ES 2
  // for sizes that aren't powers of two.
  for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
    glTexParameteri(GL_TEXTURE_2D, filter, GL_LINEAR);
  for (const GLenum side : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
    glTexParameteri(GL_TEXTURE_2D, side, GL_CLAMP_TO_EDGE);
}

unsigned Texture::glName() {
  bind();
  return name_;
}

// --- The cache ---

bool TextureCache::isReady(const std::string& path) const {
  const std::lock_guard guard(mutex_);
  // A picture known to be missing is ready too, since load would answer at once.
  return textures_.contains(path) || missing_.contains(path);
}

RefPtr<Texture> TextureCache::load(const std::string& path, Files& from) {
  if (path.empty()) return {};
  std::unique_lock guard(mutex_);
  // If another thread is reading the same path, this one waits and takes its result instead of
  // decoding the picture again.
  loaded_.wait(guard, [&] { return !loading_.contains(path); });
  if (const auto known = textures_.find(path); known != textures_.end() && known->second)
    return known->second;
  if (missing_.contains(path)) return {};
  loading_.insert(path);
  guard.unlock();  // reading and decoding block nobody else
  const auto bytes = from.read(path);
  if (!bytes) log("Picture %s is missing", path.c_str());
  Image image = bytes ? decodeImage(*bytes, path) : Image();
  guard.lock();
  // The path is released and the result stored under the same lock, so a waiting thread that wakes
  // up finds the outcome.
  loading_.erase(path);
  loaded_.notify_all();
  return keep(path, std::move(image));
}

// Locked by its caller.
RefPtr<Texture> TextureCache::keep(const std::string& path, Image image) {
  if (!image) {
    missing_.insert(path);
    Image standIn = standInPicture(path);
    return standIn ? textures_[path] = make<Texture>(std::move(standIn)) : nullptr;
  }
  auto& place = textures_[path];
  // Something may have been added under this path while the lock was open for reading; that one
  // stays.
  if (!place) place = make<Texture>(std::move(image), path);
  return place;
}

RefPtr<Texture> TextureCache::add(const std::string& key, Image image) {
  const std::lock_guard guard(mutex_);
  // Replaces what was under the key; whoever holds the earlier texture keeps it. An empty image
  // leaves a null entry, which load doesn't count as known.
  return textures_[key] = image ? make<Texture>(std::move(image)) : nullptr;
}

RefPtr<SpriteFrame> TextureCache::frame(const std::string& name) const {
  const std::lock_guard guard(mutex_);
  const auto found = frames_.find(name);
  return found == frames_.end() ? nullptr : found->second;
}

// Null when it lies outside its picture.
static RefPtr<SpriteFrame> readFrame(const Value& row, const RefPtr<Texture>& texture) {
  auto frame = make<SpriteFrame>();
  const auto number = [&](const char* key, double otherwise = 0) {
    return float(row[key].number(otherwise));
  };
  frame->texture = texture;
  frame->rect = {number("x"), number("y"), number("width"), number("height")};
  frame->rotated = row["rotated"].flag();
  frame->offset = {number("offsetX"), number("offsetY")};
  frame->size = {number("fullWidth", frame->rect.width), number("fullHeight", frame->rect.height)};
  const Rect& r = frame->rect;
  // The rect gives the upright size, but a rotated frame lies on its side in the sheet: 30 x 50
  // covers 50 x 30 there.
  const Size held = frame->rotated ? Size{r.height, r.width} : Size{r.width, r.height};
  const Size all = texture->getSize();
  const bool inside = r.x >= 0 && r.y >= 0 && held.width > 0 && held.height > 0 &&
                      r.x + held.width <= all.width && r.y + held.height <= all.height;
  // The full size includes the trimmed margin, so it can't be smaller than what is left of the
  // picture.
  const bool whole = frame->size.width >= r.width && frame->size.height >= r.height;
  return inside && whole ? frame : nullptr;
}

static std::string besideSheet(const std::string& sheet, const Value& plist) {
  // For "ui/shop.plist", a named texture "a.png" gives "ui/a.png", and without a name it is
  // "ui/shop.png".
  const size_t slash = sheet.rfind('/');
  const std::string folder = slash == std::string::npos ? "" : sheet.substr(0, slash + 1);
  if (const std::string named = plist["texture"].text(); !named.empty()) return folder + named;
  return sheet.substr(0, sheet.rfind('.')) + ".png";
}

bool TextureCache::loadSheet(const std::string& plistPath, const std::string& texturePath) {
  {
    // Released again before load, which takes the same lock. Two threads may therefore read one
    // sheet at once; the later one just stores its frames over the others.
    const std::lock_guard guard(mutex_);
    if (sheets_.contains(plistPath)) return true;
  }
  const Value plist = loadPlist(plistPath);
  if (!plist) return false;
  const auto texture = load(texturePath.empty() ? besideSheet(plistPath, plist) : texturePath);
  if (!texture) return false;
  const std::lock_guard guard(mutex_);
  size_t broken = 0;
  for (const auto& [name, row] : plist["frames"].dictionary()) {
    if (auto frame = readFrame(row, texture))
      frames_[name] = std::move(frame);
    else
      ++broken;
  }
  if (broken) log("Sheet %s: %zu frames don't fit their picture", plistPath.c_str(), broken);
  sheets_.insert(plistPath);
  return true;
}

void TextureCache::remove(const std::string& path) {
  const std::lock_guard guard(mutex_);
  missing_.erase(path);
  const auto found = textures_.find(path);
  if (found == textures_.end()) return;
  // Frames hold on to their texture, so they go first, while the entry to compare them with still
  // exists.
  std::erase_if(frames_, [&](const auto& entry) { return entry.second->texture == found->second; });
  textures_.erase(found);
  sheets_.clear();  // those still whole are only read once more
}

void TextureCache::purge() {
  const std::lock_guard guard(mutex_);
  // Frames before textures: each frame counts as a user of its texture, which is only free once
  // its unused frames are gone. A count of 1 means that the cache alone holds it.
  std::erase_if(frames_, [](const auto& entry) { return entry.second->useCount() == 1; });
  std::erase_if(textures_, [](const auto& entry) { return !entry.second || entry.second->useCount() == 1; });
  // Some of their frames may be gone now, and loadSheet would skip any sheet still listed here.
  sheets_.clear();
  missing_.clear();
}

TextureCache& textures() {
  static TextureCache& cache = *new TextureCache;  // outlives whatever is torn down at the end
  return cache;
}

}  // namespace engine
