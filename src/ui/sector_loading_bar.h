#pragma once
#include "effects/primitives/movement.h"

// A picture of which a sector shows how far something has come.
class SectorLoadingBar : public engine::Sprite, public MovementProtocol {
 public:
  enum SectorLoadingBarDirection { FromLeft = 0, FromBottom = 1, AsIs = 2, FromRight = 3 };
  static engine::RefPtr<SectorLoadingBar> createLoadingBarWithFileName(
      const std::string& image);  // null without the picture
  ~SectorLoadingBar() override;

  void SetPersentValue(float share);  // 0 to 1; at 0 a part shows already, see setBeginRadius
  void SetSectorDirectionType(SectorLoadingBarDirection direction);
  float getMovementTime() const { return m_fMovementTime; }
  void setMovementTime(float seconds) { m_fMovementTime = seconds; }
  float getBeginRadius() const { return m_fBeginRadius; }
  void setBeginRadius(float share) { m_fBeginRadius = share; }
  float getRadius() const { return m_fRadius; }

 private:
  bool initWithFile(const std::string& image);
  void setUniform(const char* name, float value);

  float m_fMovementTime = 1.5f, m_fBeginRadius = 0.43f, m_fRadius = 0.43f;
};
