#pragma once
#include "base/ui.h"
#include "engine/events.h"
#include "engine/sprite.h"
#include "engine/widget.h"
#include "tables/frame_tables.h"

// Darkens the home scene around the target of the tutorial's step, points at it and lets only a tap on it
// through.
class GuideLayer : public engine::Node {
 public:
  void InitLayer();
  void StartGuide();  // takes all touches from now on
  void StopGuide();   // only hides this overlay; GuideData::StopGuide ends the tutorial
  void CheckGuide(const CTblGuide::CItem& step);  // after the step's delay
  void StartFirstGuide();                         // presents the first plane

  bool AsksForTap() const { return isVisible() && row(); }  // without a step all taps pass

  // Null when its window isn't open.
  static engine::Widget* FindMaskWidget(const CTblGuide::CItem& step);

  // --- The hole by hand ---
  engine::Clip* GetClipNode() const { return m_poClip; }
  void SetMaskOpacity(uint8_t opacity);
  void SyncMaskOpacity();                        // as the step says
  void SetMaskContentSize(engine::Size target);  // and a margin of 20 around it
  void SetMaskPosition(engine::Vec2 point);
  void SetMaskAnchorPoint(engine::Vec2 anchor);
  void HideMask();

 private:
  const CTblGuide::CItem* row() const { return g_oTblGuide.Get(m_nStep); }
  void setTouchEnabled(bool on);
  bool touchBegan(const engine::Touch& touch);
  void touchEnded(const engine::Touch& touch);
  void endStep();
  void letGo();

  void HandleScrollView(const CTblGuide::CItem& step);
  void HandleGuide();
  void PlaceHole(engine::Vec2 middle, engine::Size target);
  void RunMaskAimAction();
  void ShowFinger(engine::Vec2 point);
  void ShowAvatar(engine::Vec2 point);
  void confirm();

  engine::RefPtr<engine::Clip> m_poClip;
  engine::RefPtr<engine::Layout> m_poMask;
  engine::RefPtr<engine::Sprite> m_poHole, m_poOutline, m_poFinger;  // the hole is the mask's stencil
  engine::Events::Handle m_nListener = 0;
  engine::Weak<engine::Widget> m_oTarget;
  Ui m_oText, m_oConfirm;
  uint16_t m_nStep = 0;  // 0: none yet
};
