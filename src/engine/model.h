#pragma once
#include <string>
#include <vector>

#include "engine/action.h"
#include "engine/node.h"
#include "engine/renderer.h"

namespace engine {

struct ModelData;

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
  void setTime(float seconds) { time_ = seconds, stale_ = true; }
  void setTurn(Vec3 degrees) { turn_ = degrees, stale_ = true; }  // about its own axes
  void draw(Renderer& renderer) override;
  // Its far side grown by the width, for drawing before the body.
  void drawOutline(Renderer& renderer, Color color, float width);

 protected:
  Model();
  explicit Model(RefPtr<ModelData> data);
  bool init(const std::string& path);  // for subclasses that begin empty

 private:
  struct Corner {
    Vec3 at, normal;
  };
  void move();
  void drawFaces(Renderer& renderer, bool front, Color color, float grown);
  RefPtr<ModelData> data_;
  RefPtr<Texture> texture_;
  Blend blend_ = normalBlend;
  Vec3 turn_;
  float time_ = 0;
  bool stale_ = true;
  std::vector<Corner> corners_;
  std::vector<Vertex> vertices_;
  std::vector<std::pair<float, uint32_t>> faces_;
  std::vector<uint16_t> indices_;
};

// Moves the model it runs on through its time from `start` on. Null when the file can't be read.
TimedPtr playModel(const std::string& path, float start, float seconds, float speed = 1);

}  // namespace engine
