#pragma once
#include <map>
#include <string>

#include "battle/barrage/types.h"
#include "engine/director.h"
#include "engine/sprite.h"

// The designers' test scene: the bullet engine without the battle around it, a hero that sweeps and a boss
// that wanders.
class BarrageEditorScene : public engine::Node {
 public:
  struct ViewObject {
    engine::RefPtr<engine::Sprite> m_poSprite;
    unsigned m_nId = 0;
  };

  static engine::RefPtr<engine::Scene> scene();
  static engine::RefPtr<BarrageEditorScene> create();
  bool init();
  void gameInit();
  void update(float dt) override;
  void adjustHeroBoss();
  void newBarrage(BarrageObj* o);
  void adjustBarrage(BarrageObj* o, ViewObject* view);
  void updateBarrage() {}

 private:
  void DrawBossTarget();
  engine::RefPtr<engine::Sprite> m_poHeroSprite, m_poBossSprite;
  unsigned m_nHeroDir = 0;  // 0 leftward, 1 rightward
  int m_nBossTargetX = 0, m_nBossStep = 0;
  std::map<unsigned, ViewObject> m_mapView;
};

// The demonstration boss.
void BI_BossForDemo_Fight(BarrageObj* o);
void BI_BossForDemo_Normal(BarrageObj* o);
void BI_BossForDemo_PlayAction1(BarrageObj* o, const std::string& a);
void BI_BossForDemo_PlayAction2(BarrageObj* o, const std::string& a, const std::string& b);
void BI_BossForDemo_PlayAction3(BarrageObj* o, const std::string& a, const std::string& b,
                                const std::string& c);
