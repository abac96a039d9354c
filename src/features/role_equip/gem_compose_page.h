#pragma once
#include "features/role_equip/gem_crucible.h"
#include "features/role_equip/role_equip_views.h"

struct tagGMPKG_ROLEEQUIP_GEM_COMTEN_ACK;

// Makes a gem stone of up to three lesser ones; the more, the likelier.
class RoleEquipGemCompose : public LayoutPage {
 public:
  bool init() override;
  void UpdateWidget() override;

 private:
  void updateBottomLayout();
  void ShowResult();
  void moveStoneToSlot(Word stone, engine::Vec2 from);
  void moveStoneActionDone(int slot);
  void TakeOut(int slot);
  void handleComposeButtonTouched();
  void OnComTenCallback(const tagGMPKG_ROLEEQUIP_GEM_COMTEN_ACK& answer);
  void Melt(bool success);
  void iconMoveActionDone(bool success);

  Ui m_oTop, m_oList, m_oResult, m_oResultName, m_oSlotArea;
  Ui m_oSlots[GemCrucible::kSlots], m_oSlotNames[GemCrucible::kSlots], m_oPlaced[GemCrucible::kSlots];
  Ui m_oEffect;
  GemCrucible m_oCrucible;
  bool m_bBusy = false;  // stones are flying or melting: touches wait
};
