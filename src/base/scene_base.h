#pragma once
#include "engine/director.h"

namespace engine {
class Widget;
}

// The world: battle field, home base.
class GameBaseLayer : public engine::Node {
 public:
  GameBaseLayer();
  virtual void InitLayer() {}
  virtual void ReleaseLayer() {}
  virtual void ShowExitMessage() {}
};

// Holds windows.
class UIBaseLayer : public engine::Node {
 public:
  UIBaseLayer();
  virtual void AddWidgetCustomized(engine::Widget* widget);
  virtual void InitLayer() {}
  virtual void ReleaseLayer() {}

 protected:
  engine::Widget* m_poWidgets[5] = {};  // for derived layers; none uses them
};

// One of the five scenes. Its step pumps the connection, from InitScene to ReleaseScene.
class SceneBase : public engine::Scene {
 public:
  virtual bool init() { return true; }  // false: the scene can't be shown
  virtual void InitScene();             // while the last scene is still shown
  virtual void ReleaseScene();          // before the next one is made
  virtual void PreRelease() {}
  void ShowSidePanel() {}
  void update(float dt) override;

  GameBaseLayer* getGameLayer() const { return m_poGameLayer; }
  UIBaseLayer* getUILayer() const { return m_poUILayer; }
  UIBaseLayer* getTopLayer() const { return m_poTopLayer; }
  UIBaseLayer* getDialogLayer() const { return m_poDialogLayer; }

 protected:
  // Adds the layer at its place and sets it up.
  template <class Layer>
  Layer* addLayer(Layer*& member, engine::RefPtr<Layer> layer, int z) {
    member = layer;
    add(layer.get(), z);
    member->InitLayer();
    return member;
  }
  static constexpr int kGameZ = 0, kUIZ = 1, kDialogZ = 2, kTopZ = 4;

  GameBaseLayer* m_poGameLayer = nullptr;
  UIBaseLayer* m_poUILayer = nullptr;
  UIBaseLayer* m_poTopLayer = nullptr;     // global windows and the touch effect
  UIBaseLayer* m_poDialogLayer = nullptr;  // only at home
};
