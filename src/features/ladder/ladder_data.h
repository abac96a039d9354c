#pragma once
#include <array>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "base/base_data.h"
#include "net/wire/fields.h"
#include "tables/campaign_tables.h"

// The sky ladder and the mystery war are one game on two sets of tables and packets.

struct LadderFloor {
  static constexpr int kChests = 3;
  std::string name;
  size_t positions = 0;
  std::array<std::vector<tagSTblItemCount>, kChests> chests;
  std::vector<tagSTblItemCount> rewards;
};

struct LadderStage : WarStage {
  std::string name;
  Word boss = 0, sweepPrice = 0;
};

// What is sold after a boss.
struct LadderChestOffer {
  Word package = 0;
  int64_t value = 0;
};

// All in which the two differ.
struct LadderRules {
  using Request = void (*)(int value, std::function<void(void*)> onAnswer);
  int system;
  uint16_t floorMessage, positionMessage;  // of the message centre
  Word chestPriceParam;
  std::optional<LadderFloor> (*floor)(Byte floor);
  std::optional<LadderStage> (*stage)(Byte floor, size_t position);
  std::optional<LadderChestOffer> (*offer)(Byte floor);
  Request bag, start, sweep, drawChest, buyChests;
  void (*setBattle)(const WarStage& stage);
};

// Floors with a row of positions each; every third has a boss and its chest.
class LadderPath : public client_base::BaseData {
 public:
  static constexpr int kBossEvery = 3;
  enum Strength { TooWeak, Weak, Strong, Overwhelming };  // below the least, the recommended, the sweep's

  bool Init() override;
  bool Reset() override;
  void Disconnect(const Notice&) override { Reset(); }
  void Connect(const Notice&) override { RequestBag(); }
  void UpdateDayPassNtf() { RequestBag(); }
  virtual const LadderRules& GetRules() const = 0;

  Byte getCurFloor() const { return m_nFloor; }  // 0: not told yet
  void setCurFloor(Byte floor) { m_nFloor = floor; }
  Byte getCurPos() const { return m_nPosition; }  // so many are passed
  void setCurPos(Byte position) { m_nPosition = position; }
  Byte getLastFloor() const { return m_nLastFloor; }
  void setLastFloor(Byte floor) { m_nLastFloor = floor; }
  Byte getLastPos() const { return m_nLastPosition; }
  void setLastPos(Byte position) { m_nLastPosition = position; }
  std::optional<LadderFloor> GetFloor() const { return GetRules().floor(m_nFloor); }
  std::optional<LadderStage> GetStage() const { return GetRules().stage(m_nFloor, m_nPosition); }
  static Strength GetStrength(const WarStage& stage);
  void RequestBag();

  // --- Battles ---
  void RequestBattle();  // asks a weak player first
  void GoBattle();
  void RequestJumpBattle();  // the sweep

  // --- The floor's chests, from 0 ---
  const std::vector<Byte>& getChestStatus() const { return m_oVecChest; }  // the opened ones
  void setChestStatus(const std::vector<Byte>& chests) { m_oVecChest = chests; }
  static int GetChestPosition(int chest) { return (chest + 1) * kBossEvery; }
  bool CheckChestIsDrawn(int chest) const;
  bool CheckChestIsAvail(int chest) const;
  bool HasRedPoint() const;
  void RequestDrawChest(Byte chest);

  // --- Chests for sale ---
  bool IsAtChest() const { return m_nPosition != 0 && m_nPosition % kBossEvery == 0; }
  const tagSTblItemCount* GetChestPrice() const;  // of the next one; the last price holds
  uint32_t GetChestsLeft() const;
  int GetChestsCost(uint32_t count) const;
  Int m_nBought = 0;

 protected:
  virtual void ClosePrepare() {}

 private:
  void AskWeakPlayer(const WarStage& stage);
  bool MaySweep(const LadderStage& stage) const;
  Word GetPriceKind() const;

  Byte m_nFloor = 0, m_nPosition = 0, m_nLastFloor = 0, m_nLastPosition = 0;
  std::vector<Byte> m_oVecChest;
};

class SkyLadderData : public client_base::Single<SkyLadderData, LadderPath> {
 public:
  const LadderRules& GetRules() const override;

 private:
  void ClosePrepare() override;
};

class MysteryWarData : public client_base::Single<MysteryWarData, LadderPath> {
 public:
  const LadderRules& GetRules() const override;
};
