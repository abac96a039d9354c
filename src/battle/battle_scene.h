#pragma once
#include "base/scene_base.h"

// Where a battle is played. Its field, 1136 high, lies in the middle of taller screens.
class BattleScene : public SceneBase {
 public:
  static engine::RefPtr<SceneBase> createScene();
  ~BattleScene() override;
  void InitScene() override;
  void ReleaseScene() override;
  void PreRelease() override;
  void update(float dt) override;

  // With an order of its own a node goes onto the field's layers; without one it covers the whole screen.
  void add(engine::Node* child, int z = 0) override;
  using Node::add;
  void AddResult(engine::Node* wnd);  // over the battle, below the game's messages

 private:
  void AddWindows();
  void EndBattle();
  engine::Node* m_poRoot = nullptr;
  engine::Node* m_poWaitingLayer = nullptr;
};
