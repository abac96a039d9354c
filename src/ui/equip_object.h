#pragma once
#include "base/ui.h"
#include "engine/widget.h"

class CGMLeaderEquip;

// The icon of a piece of the leader's equipment.
class EquipObject : public engine::Layout {
 public:
  static constexpr int kCloneTag = 9991;  // slots that are copied find their icon by it

  static engine::RefPtr<EquipObject> create();
  void InitWithParams(engine::Size size = {});  // 0: the layout's own

  void UpdateItemByGMDT_LEADEREQUIP(const CGMLeaderEquip& equip);
  void UpdateItemByEquipId(uint16_t equip, uint16_t quality);
  uint16_t getEquipQuality() const { return m_nQuality; }
  void SetImageGrey(bool gray) { Ui(this)["Image_Icon_Png"].Gray(gray); }
  void PlayLiuGuang();

 protected:
  engine::RefPtr<engine::Widget> createClone() const override { return create(); }
  void copyProperties(const engine::Widget& other) override;

 private:
  uint16_t m_nEquip = 0, m_nQuality = 0;
};
