/*
 * Keeps the player's floor, position and chest states for a ladder. Both ladders share this one
 * class but are separate singletons, so their values don't mix.
 */
#pragma once
#include <vector>

#include "base/base_data.h"
#include "net/wire/fields.h"

// Floors with a row of positions each; every third has a boss and its chests.
class LadderPath : public client_base::BaseData {
 public:
  Byte getCurFloor() const { return m_nFloor; }
  void setCurFloor(Byte floor) { m_nFloor = floor; }
  Byte getCurPos() const { return m_nPosition; }
  void setCurPos(Byte position) { m_nPosition = position; }
  Byte getLastFloor() const { return m_nLastFloor; }
  void setLastFloor(Byte floor) { m_nLastFloor = floor; }
  Byte getLastPos() const { return m_nLastPosition; }
  void setLastPos(Byte position) { m_nLastPosition = position; }
  // Gives a reference to the live list, which changes with the next setChestStatus; copy it to
  // keep the old states.
  const std::vector<Byte>& getChestStatus() const { return m_oVecChest; }
  void setChestStatus(const std::vector<Byte>& chests) { m_oVecChest = chests; }
  // True at 3, 6, 9 and so on. Zero also divides by 3 and needs its own test.
  bool IsAtChest() const { return m_nPosition != 0 && m_nPosition % 3 == 0; }

 private:
  Byte m_nFloor = 0, m_nPosition = 0, m_nLastFloor = 0, m_nLastPosition = 0;
  std::vector<Byte> m_oVecChest;
};

class SkyLadderData : public client_base::Single<SkyLadderData, LadderPath> {
 public:
  void RequestBag();
  void UpdateDayPassNtf() {}
};

class MysteryWarData : public client_base::Single<MysteryWarData, LadderPath> {
 public:
  void RequestBag();
};
