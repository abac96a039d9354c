#pragma once
#include <cstdint>
#include <string>

#include "base/base_data.h"
#include "tables/frame_tables.h"

class GuideLayer;

// The tutorial of the home scene: whether it runs, and its step. A step begins when the layout that it names
// has been built, and ends with a tap on its target or with the server's answer that it waits for.
class GuideData : public client_base::Single<GuideData> {
 public:
  GuideData();
  ~GuideData() override;

  // --- What starts and ends it ---
  void StartGuide();    // at home: for a new player
  void PrepareGuide();  // covers the screen until the first step begins
  void StopGuide();
  void HandleLevelUp(uint16_t oldLevel, uint16_t newLevel);  // a feature may open with its own steps
  void HandleBuildBaseLevelUp(uint16_t oldLevel, uint16_t newLevel);
  bool isRunning() const { return m_bRunning; }
  bool IsShown() const;  // its overlay covers the home scene and asks for each tap
  bool getFirstGuide() const { return m_bFirstGuide; }  // from the creation of the character on
  void setFirstGuide(bool first) { m_bFirstGuide = first; }

  // --- What moves it on ---
  void HandleNetCallback(uint32_t packet);  // 0: the player has tapped the target
  void HandleNextStep();
  void NotifyNextGuide();  // the home screen is bare again
  void HandleGuideStep(const std::string& layout);
  void HandleGuideStep();
  bool IsAnswerDue() const;  // the one that ends the step
  uint16_t GetCurStepID() const { return m_nStep; }
  const CTblGuide::CItem* GetCurStep() const { return g_oTblGuide.Get(m_nStep); }
  // A tap ends a step once, after its target is shown.
  bool isTapAllowed() const { return m_bTapAllowed; }
  void setTapAllowed(bool allowed) { m_bTapAllowed = allowed; }

  GuideLayer* GetGuideLayer();  // made at first use
  void ReleaseGuideLayer();
  bool FindTargetWidget() const;

  // Of this character on this server.
  void SaveLocalStep() const;
  void LoadLocalStep();

 private:
  void run();
  void OnGuideOpenJsonNtf(const std::string& layout);

  engine::RefPtr<GuideLayer> m_poLayer;
  uint16_t m_nStep = 1;
  bool m_bFirstGuide = false, m_bRunning = false, m_bFirstShown = false, m_bTapAllowed = true;
};
