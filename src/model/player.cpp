#include "model/player.h"

#include <memory>

#include "engine/clock.h"

static std::unique_ptr<CGMPlayer>& instance() {
  static std::unique_ptr<CGMPlayer> player;
  return player;
}

CGMPlayer* CGMPlayer::GetInstance() {
  if (!instance()) instance() = std::make_unique<CGMPlayer>();
  return instance().get();
}

void CGMPlayer::SafeDestroy() { instance().reset(); }

tagGMDT_ITEM* CGMPlayer::GetItemByID(unsigned id) {
  for (tagGMDT_ITEM& item : m_oVecItems) {
    if (item.m_nItem == id) return &item;
  }
  return nullptr;
}

tagGMDT_ITEM* CGMPlayer::GetItemBySlot(Word slot) {
  for (tagGMDT_ITEM& item : m_oVecItems) {
    if (item.m_nSlot == slot) return &item;
  }
  return nullptr;
}

uint32_t CGMPlayer::GetItemCountByID(Word id) const {
  uint32_t count = 0;
  for (const tagGMDT_ITEM& item : m_oVecItems) {
    if (item.m_nItem == id) count += item.m_nCount;
  }
  return count;
}

void CGMPlayer::SetServerTime(int64_t seconds) {
  m_nServerTime = seconds;
  m_nServerTimeAt = engine::clock().steadyMilliseconds() / 1000;
}

int64_t CGMPlayer::GetCurServerTime() const {
  return m_nServerTime + engine::clock().steadyMilliseconds() / 1000 - m_nServerTimeAt;
}
