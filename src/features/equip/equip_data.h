#pragma once
#include "base/base_data.h"
#include "net/wire/fields.h"
#include "tables/leader_tables.h"

class CGMLeaderEquip;

// The piece of the leader's equipment that its windows show.
class EquipData : public client_base::Single<EquipData> {
 public:
  void setLeaderEquipStruct(const CGMLeaderEquip* equip);
  const CTblLeaderEquip::CItem* getLeaderEquipItem() const;
  Byte getComposeEmbedSlot() const { return m_nComposeEmbedSlot; }
  void setComposeEmbedSlot(Byte slot) { m_nComposeEmbedSlot = slot; }
  static bool CheckIfEquipOpen();  // from the first piece on

 private:
  Word m_nEquip = 0, m_nQuality = 0;
  Byte m_nComposeEmbedSlot = 0;
};
