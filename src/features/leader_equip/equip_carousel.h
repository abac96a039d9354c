#pragma once
#include <functional>

#include "base/ui.h"

// The pictures of a part and its neighbours, which the player pages through. The further one is from the
// middle, the smaller and fainter it is.
class EquipCarousel : public engine::Node {
 public:
  static constexpr int kLastPart = 8;

  // In the place of the panel's three pictures. `turned` is told the part that has come to the middle.
  void Bind(const Ui& panel, std::function<void(int part)> turned);
  void Show(int part);
  void Drag(float offset);
  void Turn(int by);  // 0, or beyond an end: back to rest
  engine::Vec2 GetMiddle() const { return m_oPlaces[1]; }

 private:
  static constexpr int kReach = 2;  // neighbours on each side

  float GetSpacing() const { return m_oPlaces[2].x - m_oPlaces[1].x; }
  bool HasPart(int by) const { return m_nPart + by >= 1 && m_nPart + by <= kLastPart; }
  void Place(float offset);

  engine::Vec2 m_oPlaces[3];  // left, middle, right
  Ui m_oPictures[2 * kReach + 1];
  int m_nPart = 1;
  float m_fOffset = 0;
  std::function<void(int)> m_pfTurned;
};
