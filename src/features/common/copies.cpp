#include "features/common/copies.h"

#include "engine/widget.h"

using namespace engine;

static constexpr int kCopyTag = 9985;

Vec2 StepBetween(const Ui& first, const Ui& second) {
  return first && second ? second.Get()->getPosition() - first.Get()->getPosition() : Vec2();
}

Ui PlaceCopy(const Ui& model, size_t index, Vec2 offset) {
  const auto* const widget = model.As<Widget>();
  if (index == 0 || !widget) return model.Show();
  const auto copy = widget->clone();
  copy->setPosition(widget->getPosition() + offset);
  widget->getParent()->add(copy, widget->getLocalZ(), kCopyTag);
  return Ui(copy.get()).Show();
}

void RemoveCopies(const Ui& model) {
  if (!model) return;
  const auto siblings = model.Get()->getParent()->getChildren();
  for (const auto& sibling : siblings) {
    if (sibling->getTag() == kCopyTag && sibling->getName() == model.Get()->getName()) sibling->remove();
  }
}

Ui FindByTag(const Ui& root, int tag) { return root ? root.Get()->findByTag(tag) : nullptr; }

Ui FindTagged(const Ui& parent, int tag, const std::string& name) {
  const Ui tagged = FindByTag(parent, tag);
  return tagged ? tagged : parent[name];
}
