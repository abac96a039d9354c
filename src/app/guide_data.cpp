#include "app/guide_data.h"

void GuideData::StartGuide() {}
void GuideData::PrepareGuide() {}
void GuideData::StopGuide() {}
void GuideData::HandleLevelUp(uint16_t, uint16_t) {}
void GuideData::HandleBuildBaseLevelUp(uint16_t, uint16_t) {}
void GuideData::HandleNetCallback(uint32_t) {}
void GuideData::NotifyNextGuide() {}
engine::Node* GuideData::GetGuideLayer() {
  if (!m_poLayer) m_poLayer = engine::make<engine::Node>();
  return m_poLayer;
}
void GuideData::ReleaseGuideLayer() { m_poLayer = nullptr; }
