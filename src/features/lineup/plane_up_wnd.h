#pragma once
#include <map>
#include <string>

#include "base/ui_base_wnd.h"
#include "features/common/row_list.h"
#include "model/member.h"

inline std::map<std::string, int32_t> CreatePetGradeMap() { return {{"S", 4}, {"A", 3}, {"B", 2}, {"C", 1}}; }

namespace normal_scene_ui {

// Sums up what has just risen; NormalSceneData says what that is.
class PlaneUpWnd : public UIBaseWnd {
 public:
  enum Type {
    kQuality = 1,
    kLevelTech = 2,
    kQualityTech = 3,
    kStarTech = 4,
    kMixLevel = 5,
    kCommander = 7,
    kWeapon = 8,
    kMysteryLevelTech = 9,
    kMysteryQualityTech = 10,
    kMysteryStarTech = 11
  };

  static void OpenForWeapon(const CGMMember& before, const CGMMember& after);
  void InitWnd(void*) override;
  void Enter(bool opened) override;

 private:
  void Redraw();

  RowList m_oRows;
  CGMMember m_oBefore, m_oAfter;  // with their weapons
};

}  // namespace normal_scene_ui
