#include "ui/star_panel.h"

#include "engine/layout.h"

using namespace engine;

RefPtr<StarPanel> StarPanel::CreateInstance() {
  const auto layout = loadLayout("Common_Icon_Shape_Star_Big.json");
  if (!layout) return nullptr;
  const auto panel = make<StarPanel>();
  panel->copyFrom(*layout);
  panel->setAnchor(0, 0);
  panel->setPosition(0, 0);
  panel->InitPanel();
  panel->setScale(0.7f);
  return panel;
}

void StarPanel::InitPanel() {
  static constexpr int tags[] = {105302, 148728, 148730};
  for (int i = 0; i < 3; ++i) m_oStars[i] = findByTag(tags[i]);
}

void StarPanel::SetStarInfo(uint8_t stars) {
  for (int i = stars & 7; i < 3; ++i) m_oStars[i].Image("common/checkpoint_settlement_star2_45.png");
}
