#pragma once
#include <string>

#include "base/ui.h"
#include "engine/widget.h"

class EquipObject;
class HeadIconObject;
class ItemObject;
class UserPlaneIcon;

// A slot of a grid, made from a layout's panel. It carries one icon of each kind at most.
class PanelContainer : public engine::Layout {
 public:
  enum Type { Plain = 0, WithSymbol = 1, WithCount = 2 };  // an add symbol; a count and a mark for the sale
  enum PlusColor { Highlighted = 1 };                      // any other hides it

  static engine::RefPtr<PanelContainer> create();
  static engine::RefPtr<PanelContainer> createWithLayout(const Ui& layout, Type type);  // null without one
  using Layout::init;
  void init(Type type);

  void SetSymbolVisible(bool on);
  void SetLabelVisible(bool on);
  void SetSymbolColor(PlusColor color);
  const Ui& getRedPoint() const { return m_oRedPoint; }

  // --- Icons: in the middle, without touches, in place of the last one of the kind ---
  template <class Icon = ItemObject>
  void AddItemObject(Icon* icon) {
    put(m_oItem, icon, kItemTag);
    if (m_oItem) placeRedPoint(m_oItem.Get()->getContentSize());
  }

  // --- Nothing in the game calls these ---
  Type getContainerType() const { return m_nType; }
  void SetLabelString(const std::string& text);
  const Ui& getSoldCheckBox() const { return m_oSold; }
  const Ui& getItemCountText() const { return m_oCount; }
  template <class Icon = EquipObject>
  void AddEquipObject(Icon* icon) {
    put(m_oEquip, icon, kEquipTag);
  }
  template <class Icon = HeadIconObject>
  void AddIconObject(Icon* icon) {
    put(m_oHead, icon, kHeadTag);
  }
  template <class Icon = UserPlaneIcon>
  void AddUserPlaneObject(Icon* icon) {
    put(m_oPlane, icon, kHeadTag);
  }
  void RemoveObject() { take(m_oItem); }
  void RemovePlaneObject() { take(m_oPlane); }
  template <class Icon = ItemObject>
  Icon* getItemObject() const {
    return m_oItem.As<Icon>();
  }
  template <class Icon = EquipObject>
  Icon* getEquipObject() const {
    return m_oEquip.As<Icon>();
  }
  template <class Icon = HeadIconObject>
  Icon* getHeadIconObject() const {
    return m_oHead.As<Icon>();
  }
  template <class Icon = UserPlaneIcon>
  Icon* getUserPlaneIcon() const {
    return m_oPlane.As<Icon>();
  }
  uint8_t getEquipModuleStatus() const { return m_nModuleStatus; }
  void setEquipModuleStatus(uint8_t status) { m_nModuleStatus = status; }
  uint8_t getEquipModuleSlot() const { return m_nModuleSlot; }
  void setEquipModuleSlot(uint8_t slot) { m_nModuleSlot = slot; }
  bool getIsRowFulled() const { return m_bRowFull; }
  void setIsRowFulled(bool full) { m_bRowFull = full; }

 protected:
  engine::RefPtr<engine::Widget> createClone() const override { return create(); }
  void copyProperties(const engine::Widget& other) override;
  void copyChildren(const engine::Widget& other) override;

 private:
  static constexpr int kItemTag = 9990, kEquipTag = 9991, kHeadTag = 9993, kRedPointTag = 198751;
  void findParts();
  void put(Ui& held, engine::Widget* icon, int tag);
  void take(Ui& held);
  void placeRedPoint(engine::Size around);  // at its upper right

  Ui m_oItem, m_oEquip, m_oHead, m_oPlane;
  Ui m_oSold, m_oCount, m_oSymbol, m_oLabel, m_oRedPoint;
  Type m_nType = Plain;
  uint8_t m_nModuleStatus = 0, m_nModuleSlot = 0;
  bool m_bRowFull = false;
};

// Shows the part of a plane that lies within its size.
class PlaneContainer : public engine::Layout {
 public:
  PlaneContainer() { setAnchor(0.5f, 0.5f); }
  void InitPlaneContainer(engine::Size size) {
    setContentSize(size);
    setClipping(true);
  }
  void ResetPlaneContainer() {}
};
