/*
 * Loads window armatures by name, starts them and puts them in place, and computes polygon
 * outlines. The creating functions go through one loader, which registers the picture, plist and
 * xml before it asks for the armature. Each hands back null when that fails, so callers must test
 * the result.
 */
#include "effects/primitives/construct.h"

#include <cmath>

#include "effects/callbacks.h"

using namespace engine;

namespace Eff {

// Goes counter-clockwise from the point on the positive x axis: radius 10 with 4 sides gives about
// (10, 0), (0, 10), (-10, 0), (0, -10). With 0 sides or fewer the loop never runs and the result
// is empty.
std::vector<Vec2> makeRegularPolygon(int radius, int sides) {
  std::vector<Vec2> points;
  const auto step = float(360.0 / sides);
  float angle = 0;
  for (int i = 0; i < sides; ++i, angle += step) {
    const auto turn = float(angle * 3.141592653589793 / 180);
    points.push_back({float(radius) * std::cos(turn), float(radius) * std::sin(turn)});
  }
  return points;
}

std::vector<Vec2> makeRectPolygon(float w, float h) { return {{-w, h}, {-w, -h}, {w, -h}, {w, h}}; }

static RefPtr<Armature> windowArmature(const std::string& name) {
  const std::string path = "uieffect/" + name;
  Armature::addFiles(path + ".png", path + ".plist", path + ".xml");
  return Armature::create(name);
}

static RefPtr<Armature> playing(const std::string& name, bool loop, float speed = animationSpeed) {
  RefPtr<Armature> armature = windowArmature(name);
  if (!armature) return {};
  armature->setSpeed(speed);
  armature->play(size_t(0), loop ? 0 : -1);
  return armature;
}

RefPtr<Armature> CreateArmatureSimple(const std::string& name) {
  RefPtr<Armature> armature = windowArmature(name);
  if (!armature) return {};
  armature->setSpeed(animationSpeed);
  armature->setVisible(false);
  return armature;
}

RefPtr<Armature> CreateArmatureWithADD(Node* parent, const std::string& name, bool loop, int tag) {
  RefPtr<Armature> armature = playing(name, loop);
  // A null parent also gives null, though the armature has been made by then.
  if (!armature || !parent) return {};
  SetUIPosition(parent, armature);
  parent->add(armature, 0, tag);
  return armature;
}

RefPtr<Armature> CreateArmatureWithBind(const std::string& name, bool loop) { return playing(name, loop); }

RefPtr<Armature> CreateArmatureWithBind(Node* placeholder, const std::string& name) {
  RefPtr<Armature> armature = playing(name, true);
  if (!armature || !placeholder) return {};
  // Position and scale are read before remove(), since leaving its parent may free the
  // placeholder.
  armature->setPosition(placeholder->getPosition());
  armature->setScale(placeholder->getScaleX(), placeholder->getScaleY());
  placeholder->remove();
  return armature;
}

RefPtr<Armature> CreateArmatureWithPosition(Vec2 position, const std::string& name) {
  RefPtr<Armature> armature = playing(name, true, 1);
  if (armature) armature->setPosition(position);
  return armature;
}

void SetUIPosition(Node* parent, Node* child) { child->setPosition(parent->getCenter()); }

}  // namespace Eff
