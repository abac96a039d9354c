#pragma once
#include <functional>

#include "model/properties.h"
#include "net/records/line_up.h"

// The plane that is flown, and the planes that support it with a bonus on their combat points.
class CGMChuZhanBag {
 public:
  static constexpr Byte kNoLevel = 255;

  void Reset();
  void UpdateChuZhanBag(const tagGMDT_CHUZHAN_BAG& bag);
  void UpdateChuZhanConfByGMDT_CHUZHAN_CONF(const tagGMDT_CHUZHAN_CONF& lineUp);
  void UpdateLevel(Byte level);
  // Flies this plane from now on and tells the server; if it refuses, all is as before.
  void SetChuzhanPlane(Word plane, std::function<void()> onDone);
  int GetDriveByPlaneID(Word plane) const;  // 0 flown, 1 to 6 supporting, else -1
  Word GetPlaneByDrive(Byte drive) const;

  // --- The bonus at a mix level; -1: the present one ---
  void GetMixProps(PropList& out, int level) const;
  void GetMixPropsMap(PropMap& map, int level) const;
  uint32_t GetMixCombatPoint(int level) const;
  void GetPropsMap(PropMap& map) const;  // the bonus and the flown plane
  uint32_t GetCombatPoint() const;

  tagGMDT_CHUZHAN_CONF m_oLineUp;
  Byte m_nMixLevel = kNoLevel;

 private:
  void PutBack(const tagGMDT_CHUZHAN_CONF& before, const tagGMDT_CHUZHAN_CONF& sent);
};
