/*
 * Keeps skill parameters in a counted block that is copied on write. Getters answer zero, false or
 * an empty list when there is no block, and setters reach theirs through Own(), which first makes
 * it private. The count is a plain int, so sharers must stay on one thread.
 */
#include "battle/barrage/extra_param.h"

#include "battle/barrage/pool.h"
#include "tables/records.h"

struct ExtraParam::Block : Pooled<ExtraParam::Block> {
  int m_nHolders = 1;
  unsigned m_nObjID = 0, m_nTargetID = 0;
  int m_nInt[kSlots] = {};
  float m_fFloat[kSlots] = {};
  unsigned char m_nLevel = 0;
  bool m_bFlag = false;
  std::vector<tagSTblBattlePara> m_oVecPara;

  Block() = default;
  Block(const Block& other) = default;
};

namespace {
bool IsSlot(int slot) { return slot >= 0 && slot < ExtraParam::kSlots; }
}  // namespace

void ExtraParam::Hold() {
  if (m_poBlock) ++m_poBlock->m_nHolders;
}

// Needs a block; the destructor tests for one before calling.
void ExtraParam::Drop() {
  if (--m_poBlock->m_nHolders == 0) delete m_poBlock;
}

ExtraParam::Block& ExtraParam::Own() {
  if (!m_poBlock) {
    m_poBlock = new Block;
  } else if (m_poBlock->m_nHolders > 1) {
    Block* copy = new Block(*m_poBlock);
    // The copy constructor took the count along. With 3 holders the copy would start at 3 and
    // never be freed; it gets 1 and the old block keeps 2.
    copy->m_nHolders = 1;
    --m_poBlock->m_nHolders;
    m_poBlock = copy;
  }
  return *m_poBlock;
}

int ExtraParam::GetInt(int slot) const { return m_poBlock && IsSlot(slot) ? m_poBlock->m_nInt[slot] : 0; }
float ExtraParam::GetFloat(int slot) const {
  return m_poBlock && IsSlot(slot) ? m_poBlock->m_fFloat[slot] : 0;
}
unsigned ExtraParam::GetObjID() const { return m_poBlock ? m_poBlock->m_nObjID : 0; }
unsigned ExtraParam::GetTargetID() const { return m_poBlock ? m_poBlock->m_nTargetID : 0; }
unsigned char ExtraParam::GetLevel() const { return m_poBlock ? m_poBlock->m_nLevel : 0; }
bool ExtraParam::GetFlag() const { return m_poBlock && m_poBlock->m_bFlag; }
const std::vector<tagSTblBattlePara>& ExtraParam::GetParas() const {
  // Static, so the returned reference outlives the call. A reference into a real block lasts only
  // as long as that block and its list.
  static const std::vector<tagSTblBattlePara> none;
  return m_poBlock ? m_poBlock->m_oVecPara : none;
}

ExtraParam& ExtraParam::SetInt(int slot, int value) {
  // A slot outside 0 to 9 is ignored, and no block is made for it.
  if (IsSlot(slot)) Own().m_nInt[slot] = value;
  return *this;
}
ExtraParam& ExtraParam::SetFloat(int slot, float value) {
  if (IsSlot(slot)) Own().m_fFloat[slot] = value;
  return *this;
}
ExtraParam& ExtraParam::SetObjID(unsigned id) {
  Own().m_nObjID = id;
  return *this;
}
ExtraParam& ExtraParam::SetTargetID(unsigned id) {
  Own().m_nTargetID = id;
  return *this;
}
ExtraParam& ExtraParam::SetLevel(unsigned char level) {
  Own().m_nLevel = level;
  return *this;
}
ExtraParam& ExtraParam::SetFlag(bool on) {
  Own().m_bFlag = on;
  return *this;
}
ExtraParam& ExtraParam::SetParas(std::vector<tagSTblBattlePara> paras) {
  Own().m_oVecPara = std::move(paras);
  return *this;
}
