#pragma once
#include <vector>

#include "base/ui.h"
#include "engine/widget.h"

// The hero campaign's stages on a line that winds upwards through the stars. A finger drags and flings it.
class HeroLadder : public engine::Node {
 public:
  // The stages lie in the panel, stars and sky further behind in `backdrop`.
  HeroLadder(const Ui& panel, const Ui& backdrop);
  ~HeroLadder() override;
  void ShowProgress();
  void ScrollTo(unsigned stage);
  void Mark(unsigned stage);  // without such a stage the marker stays as it is
  void MarkOrHide(unsigned stage) {
    if (GetPoint(stage)) return Mark(stage);
    m_oMarker.Hide();
  }
  void BurstChest(unsigned stage, std::function<void()> done);
  void StopGlide() { cancel("glide"); }

 private:
  void AddLadderWidget();
  engine::Vec2 DrawLineAndFindNextPoint(size_t& vertex);
  void AddConstellation(size_t stage, engine::Vec2 place);
  void AddLadderObjects();
  void AddLadderBackground();
  void BindDrag();
  void OnTouchEndCallback(float way);
  void OnPointClick(unsigned stage);
  float GetBottom() const;  // how far down it can go
  void Scroll(float y);
  void DragTo(float y);  // not beyond its ends
  Ui GetPoint(unsigned stage) const { return stage - 1 < m_oVecPoint.size() ? m_oVecPoint[stage - 1] : Ui(); }

  Ui m_oPanel, m_oLayers[3], m_oMarker;
  std::vector<Ui> m_oVecPoint;
  unsigned m_nPassedAtFirst = 0;
  float m_fHeight = 0, m_fScroll = 0;
  float m_fGrabbed = 0, m_fFinger = 0;  // the scroll and the finger as the touch began
  int64_t m_nTouchedAt = 0;
  bool m_bDragged = false;
};
