#pragma once
#include <cstdint>
#include <string>

#include "base/base_data.h"
#include "engine/node.h"

// The tutorial of the home scene: whether it runs, and its step.
class GuideData : public client_base::Single<GuideData> {
 public:
  void StartGuide();
  void PrepareGuide();
  void StopGuide();
  void HandleLevelUp(uint16_t oldLevel, uint16_t newLevel);
  void HandleBuildBaseLevelUp(uint16_t oldLevel, uint16_t newLevel);
  void HandleNetCallback(uint32_t packet);
  void NotifyNextGuide();
  engine::Node* GetGuideLayer();
  void ReleaseGuideLayer();
  bool getFirstGuide() const { return m_bFirstGuide; }
  void setFirstGuide(bool first) { m_bFirstGuide = first; }
  bool isRunning() const { return m_bRunning; }

 private:
  engine::RefPtr<engine::Node> m_poLayer;
  bool m_bFirstGuide = false, m_bRunning = false;
};
