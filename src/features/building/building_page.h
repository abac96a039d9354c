#pragma once
#include <initializer_list>

#include "dialogs/base_widget.h"
#include "features/common/tabs.h"
#include "model/building_bag.h"

struct tagGMPKG_FULI_GIFT_BUY_ACK;

// The page of one building: a bar of tabs, the first of which raises the building's own level. Whatever
// changes what it shows calls Redraw, and the next frame draws it.
class BuildingPage : public normal_scene_ui::BaseWidget {
 public:
  void Enter() override;
  void Leave() override;
  void UpdateWidget() override { Redraw(); }
  void update(float dt) override;

 protected:
  static constexpr int kLevelUpTab = 0;
  explicit BuildingPage(BuildingType type) : m_eType(type) {}

  void Load(const char* file, std::initializer_list<const char*> tabs);
  Ui AddPanel(const char* file);    // hidden, where the lower panel is
  void ShowPanel(const Ui& panel);  // in place of the last one

  virtual void ShowTab(int tab) = 0;  // any but the first
  virtual void OnTab(int /*tab*/) {}
  virtual void ShowMarks() {}
  virtual void OnScheTimeUpdate();  // every second
  virtual void OnGiftBought(const tagGMPKG_FULI_GIFT_BUY_ACK& answer);
  virtual bool MayLevelUp() { return true; }  // tells the player why not
  void Redraw() { m_bDirty = true; }

  Ui m_oBottom;
  Tabs m_oTabs;

 private:
  void OnBuildingUpdate();
  void UpdateLevelUpPanel();
  void ShowUpgrade();
  void OnLevelUpClick();

  BuildingType m_eType;
  Ui m_oTop, m_oLevelUp, m_oShown;
  bool m_bDirty = true;
};
