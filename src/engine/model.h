#pragma once
#include <array>
#include <span>
#include <string>
#include <vector>

#include "engine/action.h"
#include "engine/node.h"
#include "engine/renderer.h"

namespace engine {

struct ModelData;

// At rest, in the coordinates of its bone.
struct ModelCorner {
  Vec3 at, normal;
  float u = 0, v = 0;
  float bone = 0;  // its number, as a shader takes it
};

// A textured body of triangles that its bones move, see docs/effects.md. Seen from the front, without
// perspective: x and y are the node's, z comes towards the viewer.
class Model : public Node {
 public:
  static RefPtr<Model> load(const std::string& path);  // null, with one log line, when it can't be read
  static void purge();
  ~Model() override;
  void setTexture(RefPtr<Texture> texture) { texture_ = std::move(texture); }
  void setBlend(Blend blend) { blend_ = blend; }
  float getLength() const;  // seconds
  float getExtent() const;  // of its longest side
  void setTime(float seconds) {
    time_ = seconds;
    stale_ = true;
  }
  // about its own axes
  void setTurn(Vec3 degrees) {
    turn_ = degrees;
    stale_ = true;
  }
  void draw(Renderer& renderer) override;

  // For passes that draw it by themselves.
  std::span<const ModelCorner> getCorners() const;
  std::span<const std::array<uint16_t, 3>> getFaces() const;
  bool isSkinned() const;                 // it has more than one bone
  std::vector<float> getPalette() const;  // where the bones are now: a matrix of three rows of four for each

 protected:
  Model();
  explicit Model(RefPtr<ModelData> data);
  bool init(const std::string& path);  // for subclasses that begin empty

 private:
  void move();
  RefPtr<ModelData> data_;
  RefPtr<Texture> texture_;
  Blend blend_ = normalBlend;
  Vec3 turn_;
  float time_ = 0;
  bool stale_ = true;
  std::vector<Vec3> corners_;
  std::vector<Vertex> vertices_;
  std::vector<std::pair<float, uint32_t>> faces_;
  std::vector<uint16_t> indices_;
};

// Moves the model it runs on through its time from `start` on. Null when the file can't be read.
TimedPtr playModel(const std::string& path, float start, float seconds, float speed = 1);

}  // namespace engine
