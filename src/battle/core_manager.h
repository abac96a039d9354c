#pragma once
#include <vector>

#include "engine/geometry.h"
#include "net/records/item.h"

class SceneBase;
namespace engine {
class Node;
}

// Runs the battle, from the start to the end of one.
class CoreManager {
 public:
  // The plane of a battle that is only looked at.
  struct OutSideData {
    int m_nPlane = 0, m_nSkin = 0, m_nMystery = 0;
    Word m_nWeaponLevel = 0;
    bool m_bFlagB = false, m_bFlagA = false;
    engine::Vec2 m_oFirst, m_oSecond;
    unsigned m_nNumber = 0;
    bool m_bUnused = false;
    std::vector<tagGMDT_ITEM> m_oVecItems;
  };

  static CoreManager* GetInstance();
  void StartBattle(SceneBase* scene, engine::Node* gameNode, bool real);
  void QuitBattle();  // also when none runs
  void PauseBattle();
  void TouchEnd(engine::Vec2 point, float value);
  void SetYuanLiConfig(bool, bool, unsigned char element);

  OutSideData m_oOutSide;
};
