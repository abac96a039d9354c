#pragma once
#include <deque>
#include <string>
#include <utility>
#include <vector>

#include "battle/scenario/battle_map.h"
#include "engine/node.h"
#include "engine/sprite.h"

class EffContainer;

// What is seen of a stage: its layers, the ground with its tiles, the background, effects, the dark shade.
class StageField {
 public:
  StageField(engine::Node* scene, engine::Node* game);
  ~StageField();  // the nodes stay with their scene, which may still fade
  engine::Node* GetLayer(int layer) const {
    return layer >= 0 && layer < 3 ? m_poLayer[layer].get() : nullptr;
  }
  engine::Node* GetMapLayer() const { return m_poMapLayer; }
  float GetScale() const { return m_poMapRoot->getScale(); }
  void Place(float offset, float scale);  // the ground

  void AddTile(const TemplateMap& tile, float center);
  void DropTile();  // the lowest
  void _loadTranstion(const std::string& file, float y);
  void BuildBackground(const BattleMap& map);
  void _updateBGImage(const BattleMap& map);

  // Numbers of effects are told in a byte. 0: none plays.
  uint8_t PlayEffect(int layer, const std::string& name);
  bool StopEffect(uint8_t id);
  void StopEffects();

  void SetVisualMask(bool on, float radius, float seconds);  // a round hole that follows the hero
  void _updateMaskLayer();

  // --- The shade over the ground ---
  void ShadeForSkill(unsigned ms);
  void BeginFinal();
  void EndFinal();  // if it has begun

 private:
  using NodePtr = engine::RefPtr<engine::Node>;
  struct Tile {
    NodePtr low, middle, top;
  };
  static Tile _createTemplate(const TemplateMap& tile);
  void AddArenaLayer(engine::Node* scene);
  void AddMask(engine::Node* game);
  void SetRadius(float radius);
  void ShowSpeedLines();

  NodePtr m_poGame, m_poLayer[3], m_poMapRoot, m_poMapLayer, m_poShade;
  engine::RefPtr<engine::Sprite> m_poMask;
  engine::RefPtr<engine::Material> m_poMaskLook;
  float m_fMaskRadius = 0;
  bool m_bFinal = false;
  std::deque<Tile> m_oVecTile;  // the lowest first
  std::deque<engine::RefPtr<engine::Sprite>> m_oVecBackground;
  std::vector<std::pair<uint8_t, engine::RefPtr<EffContainer>>> m_oVecEffect;
  unsigned m_nEffectsPlayed = 0;
};
