#pragma once
#include <vector>

#include "base/base_data.h"
#include "net/records/rewards.h"
#include "tables/leader_tables.h"

class CGMLeaderEquip;
struct tagGMPKG_LEADEREQUIP_COMPOSE_EMBED_ACK;

// The piece of the leader's equipment that its windows show.
class EquipData : public client_base::Single<EquipData> {
 public:
  void setLeaderEquipStruct(const CGMLeaderEquip* equip);
  const CTblLeaderEquip::CItem* getLeaderEquipItem() const;
  Byte getComposeEmbedSlot() const { return m_nComposeEmbedSlot; }
  void setComposeEmbedSlot(Byte slot) { m_nComposeEmbedSlot = slot; }
  static bool CheckIfEquipOpen();  // from the first piece on
  bool CheckRedPoint() const { return false; }
  bool getHasNewEquipOpend() const { return m_bHasNewEquipOpend; }
  void setHasNewEquipOpend(bool has) { m_bHasNewEquipOpend = has; }
  void UpdateLeaderEquipStruct(const tagGMPKG_LEADEREQUIP_COMPOSE_EMBED_ACK&) {}  // a gem was made
  void ShowNewOpenEquipWnd() {}  // through NormalSceneData::ShowOpenNewLeaderEquip
  int getCrtEquipPart() const { return m_nCrtEquipPart; }
  void setCrtEquipPart(int part) { m_nCrtEquipPart = part; }  // its window opens on it
  const std::vector<tagGMDT_FULI_GIFT>& getGifts() const { return m_oVecGift; }
  void setGifts(const std::vector<tagGMDT_FULI_GIFT>& gifts) { m_oVecGift = gifts; }  // bought today

 private:
  Word m_nEquip = 0, m_nQuality = 0;
  Byte m_nComposeEmbedSlot = 0;
  bool m_bHasNewEquipOpend = false;
  int m_nCrtEquipPart = 1;
  std::vector<tagGMDT_FULI_GIFT> m_oVecGift;
};
