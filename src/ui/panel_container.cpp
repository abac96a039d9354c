#include "ui/panel_container.h"

#include "ui/shader_effects.h"

using namespace engine;

RefPtr<PanelContainer> PanelContainer::create() { return make<PanelContainer>(); }

RefPtr<PanelContainer> PanelContainer::createWithLayout(const Ui& layout, Type type) {
  const auto* const panel = layout.As<Widget>();
  if (!panel) return nullptr;
  auto slot = create();
  slot->copyFrom(*panel);
  slot->init(type);
  return slot;
}

void PanelContainer::findParts() {
  const Ui self = this;
  if (m_nType == WithCount) {
    m_oCount = self["Label_Item_Num"];
    m_oSold = self["CheckBox_Sold_Check"];
  } else if (m_nType == WithSymbol) {
    m_oSymbol = self["Image_Item_Add_Tips"];
    m_oLabel = self["Label_Item_Add_Tips"];
    m_oRedPoint = self["Image_Common_New_Information"];
  }
  if (!m_oRedPoint) m_oRedPoint = self.Tagged(kRedPointTag);
}

void PanelContainer::init(Type type) {
  m_nType = type;
  findParts();
  for (const Ui& part : {m_oCount, m_oSold, m_oSymbol, m_oLabel}) part.Hide();
  if (Node* symbol = m_oSymbol.Get()) symbol->setLocalZ(1000);
  if (Node* point = m_oRedPoint.Get()) return point->setLocalZ(1001);
  const auto point = make<ImageView>("normalscene/common/common_new_information.png");
  add(point, 30000, kRedPointTag);
  m_oRedPoint = Ui(point.get()).Hide();
  placeRedPoint(getContentSize());
}

// --- Symbol and label ---

void PanelContainer::SetSymbolVisible(bool on) { (m_nType == WithCount ? m_oSold : m_oSymbol).Show(on); }
void PanelContainer::SetLabelVisible(bool on) { (m_nType == WithCount ? m_oCount : m_oLabel).Show(on); }
void PanelContainer::SetLabelString(const std::string& text) {
  (m_nType == WithCount ? m_oCount : m_oLabel).Text(text);
}

void PanelContainer::SetSymbolColor(PlusColor color) {
  if (m_nType != WithSymbol) return;
  m_oSymbol.Show(color == Highlighted);
  m_oLabel.Show(color == Highlighted);
  if (color != Highlighted) return;
  m_oSymbol.Image("normalscene/depot/artifact_icon_added.png");
  RunLiuGuangEffect(m_oSymbol, 30, 0.7f, 1.1f, true, false);
}

// --- Icons ---

void PanelContainer::put(Ui& held, Widget* icon, int tag) {
  if (held.Get() != icon) take(held);
  if (!icon) return;
  held = icon;
  icon->setTouchEnabled(false);
  if (icon->getTag() == noTag) icon->setTag(tag);  // a copy of the slot finds its own by it
  if (icon->getParent() != this) add(icon, icon->getLocalZ());
  const Rect box = icon->getBoundingBox();
  icon->setPosition(icon->getPosition() + getCenter() - Vec2{box.x + box.width / 2, box.y + box.height / 2});
}

void PanelContainer::take(Ui& held) {
  if (Node* const icon = held.Get()) icon->remove();
  held = {};
}

void PanelContainer::placeRedPoint(Size size) {
  if (Node* const point = m_oRedPoint.Get()) point->setPosition(size.width - 10, size.height - 10);
}

// --- Copies ---

void PanelContainer::copyProperties(const Widget& other) {
  Layout::copyProperties(other);
  const auto* const slot = dynamic_cast<const PanelContainer*>(&other);
  if (!slot) return;
  m_nType = slot->m_nType;
  m_nModuleStatus = slot->m_nModuleStatus;
  m_nModuleSlot = slot->m_nModuleSlot;
}

void PanelContainer::copyChildren(const Widget& other) {
  Layout::copyChildren(other);
  const auto* const slot = dynamic_cast<const PanelContainer*>(&other);
  if (!slot) return;
  findParts();
  const Ui self = this;
  if (slot->m_oItem) m_oItem = self.Tagged(kItemTag);
  if (slot->m_oEquip) m_oEquip = self.Tagged(kEquipTag);
  if (slot->m_oHead) m_oHead = self.Tagged(kHeadTag);
  if (slot->m_oPlane) m_oPlane = self.Tagged(kHeadTag);
}
