#pragma once
#include <cstdint>
#include <utility>
#include <vector>

struct tagSTblBattlePara;

// The parameter block that a skill hands down its tree of patterns. Copies share one block until one is
// written to, so a shot that passes its parent's block on costs nothing. An empty one holds zeros.
class ExtraParam {
 public:
  static constexpr int kSlots = 10;
  ExtraParam() = default;
  ExtraParam(const ExtraParam& other) : m_poBlock(other.m_poBlock) { Hold(); }
  ExtraParam(ExtraParam&& other) noexcept : m_poBlock(std::exchange(other.m_poBlock, nullptr)) {}
  ExtraParam& operator=(ExtraParam other) noexcept {
    std::swap(m_poBlock, other.m_poBlock);
    return *this;
  }
  ~ExtraParam() {
    if (m_poBlock) Drop();
  }

  int GetInt(int slot) const;
  float GetFloat(int slot) const;
  unsigned GetObjID() const;     // the object that a unit script mounts a skill script for
  unsigned GetTargetID() const;  // the battle object that the skill acts for
  unsigned char GetLevel() const;
  bool GetFlag() const;
  const std::vector<tagSTblBattlePara>& GetParas() const;

  ExtraParam& SetInt(int slot, int value);
  ExtraParam& SetFloat(int slot, float value);
  ExtraParam& SetObjID(unsigned id);
  ExtraParam& SetTargetID(unsigned id);
  ExtraParam& SetLevel(unsigned char level);
  ExtraParam& SetFlag(bool on);
  ExtraParam& SetParas(std::vector<tagSTblBattlePara> paras);

 private:
  struct Block;
  void Hold();
  void Drop();
  Block& Own();
  Block* m_poBlock = nullptr;
};
