#pragma once
#include <array>
#include <cstdint>
#include <optional>

#include "net/wire/fields.h"

// One to three gem stones of one kind, laid out to make one of the next level.
class GemCrucible {
 public:
  static constexpr int kSlots = 3;
  // The number of the text that says why a stone can't go in.
  enum Refusal : uint32_t { kAccepted, kLastLevel = 1000526, kOtherKind = 2000066, kFull = 2000065 };

  Refusal Check(Word stone) const;
  int Put(Word stone);  // one that is accepted; answers its slot
  void TakeOut(int slot) { m_bFilled[size_t(slot)] = false; }

  int Count() const;
  Word Stone() const { return Count() ? m_nStone : 0; }
  Byte Level() const;
  Word Result() const;                 // 0 while it is empty
  std::optional<int> Percent() const;  // of success
  int64_t Left(Word stone) const;      // in the bag, beside those in here

 private:
  std::array<bool, kSlots> m_bFilled{};
  Word m_nStone = 0;
};
