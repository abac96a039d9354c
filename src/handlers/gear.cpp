// The leader's equipment, the planes' super weapons, mounts and mysteries.
#include "features/furnace/furnace_data.h"
#include "features/leader_equip/equip_data.h"
#include "features/mount/mount_data.h"
#include "features/mystery/mystery_equip_data.h"
#include "features/plane/battle_plane_data.h"
#include "handlers/verbs.h"
#include "net/packets/leader.h"
#include "net/packets/mount.h"
#include "net/packets/mystery.h"
#include "net/packets/plane_equip.h"
#include "net/packets/plane_weapon.h"
#include "ui/text_colors.h"

static MysteryEquipData& mysteryEquip() { return *MysteryEquipData::GetInstance(); }

// --- The leader's equipment ---

static void ProcGMPKG_LEADEREQUIP_OPEN_NTF(const tagGMPKG_LEADEREQUIP_OPEN_NTF& r) {
  for (const tagGMDT_LEADEREQUIP& piece : r.m_oVecEquips) player().UpdateLeaderEquipByGMDT_LEADEREQUIP(piece);
  EquipData& equip = *EquipData::GetInstance();
  if (!IsHome()) return equip.setHasNewEquipOpend(true);  // shown when the player is back
  if (r.m_oVecEquips.empty()) return;
  const tagGMDT_LEADEREQUIP& last = r.m_oVecEquips.back();
  const auto* const row = g_oTblLeaderEquip.Get(last.m_nEquip, last.m_nQuality);
  if (!row) return;
  equip.setCrtEquipPart(row->Part);
  if (UIBaseWnd* const wnd = FindOpenWnd(kDialogLeaderEquip)) wnd->UpdateWnd();  // its buttons pay for that
  home().ShowOpenNewLeaderEquip(row);
}

static void ProcGMPKG_LEADEREQUIP_PUTON_ACK(const tagGMPKG_LEADEREQUIP_PUTON_ACK& r) {
  if (!Accepted(r)) return;
  player().UpdateLeaderEquipPutOn(r.m_oOk.m_oLeaderEquip, r.m_oOk.m_oItem);
  player().UpdateItemBagByGMDT_ITEM_CHANGE({.m_oVecItems = {r.m_oOk.m_oItem}});
  UIBaseWnd* const top = home().GetTopDialog();
  if (top && top->getDialogType() == kDialogBag) top->setEnabled(false);  // it comes up again by itself
  OpenDialog(kDialogLeaderEquip);
}

// --- Super weapons: who listens still finds the old ones ---

static void TakeWeapons(auto& r, const char* notice) {
  Post(notice, r);
  Take(r);
  if (CGMMember* const plane = PlaneOf(r.m_oPlane.m_nPlane)) plane->m_oVecWeapon = r.m_oPlane.m_oVecWeapon;
}

static void ProcGMPKG_MEMBER_WEAPON_EQUIP_ACK(tagGMPKG_MEMBER_WEAPON_EQUIP_ACK& r) {
  if (!Accepted(r)) return;
  TakeWeapons(r, "NC_MEMBER_WEAPON_EQUIP");
  if (CGMMember* const plane = PlaneOf(r.m_oPlane.m_nPlane)) plane->m_nWeapon = r.m_oPlane.m_nWeapon;
  Toast(4000074);
}

// --- Mounts and mysteries ---

static void TakeMount(const auto& r) {
  Take(r);
  player().m_oMountBag.UpdateMountItem(r.m_oMount);
}

static void ProcGMPKG_GUAZAI_STARUP_ACK(const tagGMPKG_GUAZAI_STARUP_ACK& r) {
  if (!Accepted(r)) return;
  TakeMount(r);
  if (r.m_nCriticalFlag != 0) MessageWnd::CenterMessage(Format("[%s]%s", kRedText, GetStr(2000257)));
}

static void TakeMystery(const auto& r) {
  Take(r);
  player().m_oMysteryBag.UpdateMystery(r.m_oMystery);
}

static void SetMysteryPoint(const auto& r) { player().m_oMysteryWarBag.m_nPoint = r.m_nPoint; }

static void GearSmelted(SmelterPanelType panel, const auto& r) {
  if (!Accepted(r)) return FurnaceData::GetInstance()->HandleAnswer(panel, nullptr);
  SetMysteryPoint(r);
  Take(r);
  FurnaceData::GetInstance()->HandleAnswer(panel, &r.m_oVecGetItems);
}

static void TakeEquipTech(EquipModel& model, Word unit, const auto& r) {
  model.HandleEquipTechNotify(unit, {r.m_nEquipTechLevel, r.m_nEquipTechQuality, r.m_nEquipTechStar});
}

static void RaiseMysteryEquip(const auto& r) {
  SetMysteryPoint(r);
  if (CGMMystery* const mystery = player().m_oMysteryBag.GetMystery(r.m_nMystery))
    mystery->UpdateEquipByGMDT_ITEM(r.m_oEquip);
  Take(r);
}

static void ProcGMPKG_MYSTERY_EQUIP_LEVELUP_YJ_ACK(tagGMPKG_MYSTERY_EQUIP_LEVELUP_YJ_ACK& r) {
  if (!Accepted(r)) return;
  SetMysteryPoint(r);
  if (CGMMystery* const mystery = player().m_oMysteryBag.GetMystery(r.m_nMystery))
    for (const tagGMDT_ITEM& item : r.m_oVecEquips) mystery->UpdateEquipByGMDT_ITEM(item);
  Post("NC_MYSTERY_EQUIP_LEVELUP_YJ", r);
}

static void ProcGMPKG_MEMBER_EQUIP_LEVELUP_YJ_ACK(tagGMPKG_MEMBER_EQUIP_LEVELUP_YJ_ACK& r) {
  if (!Accepted(r)) return;
  Take(r);
  if (CGMMember* const plane = PlaneOf(r.m_nPlane))
    for (const tagGMDT_ITEM& item : r.m_oVecEquips) plane->UpdateEquipByGMDT_ITEM(item);
  Post("NC_MEMBER_EQUIP_LEVELUP_YJ", r);
}

std::span<const PacketHandler> gearHandlers() {
  static constexpr PacketHandler rows[] = {
      On([](tagGMPKG_CHUZHAN_MIX_LEVEL_NTF& r) { player().m_oChuZhanBag.UpdateLevel(r.m_nLevel); }),
      QuietlyTakes<tagGMPKG_CHUZHAN_MIX_LEVELUP_ACK>,
      On([](tagGMPKG_LEADEREQUIP_SHENGJI_ACK& r) {
        if (Accepted(r)) player().UpdateLeaderEquipByGMDT_LEADEREQUIP(r.m_oLeaderEquip);
      }),
      On([](tagGMPKG_LEADEREQUIP_QIANGHUA_ACK& r) {
        if (Accepted(r)) {
          Take(r);
          player().UpdateLeaderEquipByGMDT_LEADEREQUIP(r.m_oOk.m_oLeaderEquip);
        }
      }),
      On([](tagGMPKG_LEADEREQUIP_OPEN_NTF& r) { ProcGMPKG_LEADEREQUIP_OPEN_NTF(r); }),
      On([](tagGMPKG_LEADEREQUIP_PUTON_ACK& r) { ProcGMPKG_LEADEREQUIP_PUTON_ACK(r); }),
      On([](tagGMPKG_LEADEREQUIP_EMBED_ACK& r) {
        if (Accepted(r)) player().UpdateLeaderEmbedded(r);
      }),
      On([](tagGMPKG_LEADEREQUIP_COMPOSE_EMBED_ACK& r) {
        if (Accepted(r)) {
          Take(r);
          EquipData::GetInstance()->UpdateLeaderEquipStruct(r);
        }
      }),

      On([](tagGMPKG_MEMBER_EQUIP_TECH_NTF& r) {
        TakeEquipTech(*BattlePlaneData::GetInstance(), r.m_nPlane, r);
      }),
      On([](tagGMPKG_MEMBER_EQUIP_LEVELUP_YJ_ACK& r) { ProcGMPKG_MEMBER_EQUIP_LEVELUP_YJ_ACK(r); }),
      On([](tagGMPKG_MEMBER_WEAPON_ACTIVE_ACK& r) {
        if (Accepted(r)) {
          TakeWeapons(r, "NC_MEMBER_WEAPON_ACTIVE");
          Toast(1000361);
        }
      }),
      On([](tagGMPKG_MEMBER_WEAPON_LEVELUP_ACK& r) {
        if (Accepted(r)) TakeWeapons(r, "NC_MEMBER_WEAPON_LEVELUP");
      }),
      On([](tagGMPKG_MEMBER_WEAPON_QUALITYUP_ACK& r) {
        if (Accepted(r)) TakeWeapons(r, "NC_MEMBER_WEAPON_QUALITYUP");
      }),
      On([](tagGMPKG_MEMBER_WEAPON_EQUIP_ACK& r) { ProcGMPKG_MEMBER_WEAPON_EQUIP_ACK(r); }),

      On([](tagGMPKG_GUAZAI_PUTON_ACK& r) {
        if (Accepted(r)) MountData::GetInstance()->UpdateMountBag(r);
      }),
      On([](tagGMPKG_GUAZAI_QUALITYUP_ACK& r) {
        if (Accepted(r)) TakeMount(r);
      }),
      On([](tagGMPKG_GUAZAI_LEVELUP_ACK& r) {
        if (!Accepted(r)) return;
        TakeMount(r);
        Post("NC_GUAZAI_LEVELUP", r);
      }),
      On([](tagGMPKG_GUAZAI_STARUP_ACK& r) { ProcGMPKG_GUAZAI_STARUP_ACK(r); }),
      TakesAndPosts<tagGMPKG_GUAZAI_HECHENG_ACK, "NC_GUAZAI_HECHENG">,
      On([](tagGMPKG_GUAZAI_EVOLUTIONUP_ACK& r) {
        if (Accepted(r)) TakeMount(r);
      }),

      On([](tagGMPKG_MYSTERY_ACTIVE_ACK& r) {
        if (Accepted(r)) {
          TakeMystery(r);
          Post("MYSTERY_LELVELUP", r);
        }
      }),
      On([](tagGMPKG_MYSTERY_UP_ACK& r) {
        if (Accepted(r)) {
          TakeMystery(r);
          Post("MYSTERY_LELVELUP");
        }
      }),
      On([](tagGMPKG_MYSTERY_EQUIP_PUTON_ACK& r) {
        if (Accepted(r)) mysteryEquip().HandleEquipPutOn(r.m_nMystery, r.m_oEquip, r.m_oBagItem);
      }),
      On([](tagGMPKG_MYSTERY_EQUIP_PUTOFF_ACK& r) {
        if (Accepted(r)) mysteryEquip().HandleEquipPutOff(r.m_nMystery, r.m_nPosition, r.m_oEquip);
      }),
      On([](tagGMPKG_MYSTERY_EQUIP_QUALITYUP_ACK& r) {
        if (Accepted(r)) {
          RaiseMysteryEquip(r);
          mysteryEquip().HandleEquipQualityUp(r.m_nMystery, r.m_oEquip);
        }
      }),
      On([](tagGMPKG_MYSTERY_EQUIP_LEVELUP_ACK& r) {
        if (!Accepted(r)) return;
        RaiseMysteryEquip(r);
        mysteryEquip().HandleEquipLevelup(r.m_nGainLevel);
        Post("NC_MYSTERY_EQUIP_LEVELUP", r);
      }),
      On([](tagGMPKG_MYSTERY_EQUIP_STARUP_ACK& r) {
        if (Accepted(r)) {
          Take(r);
          mysteryEquip().HandleEquipStarUp(r.m_nMystery, r.m_oEquip, r.m_nCriticalFlag);
        }
      }),
      On([](tagGMPKG_MYSTERY_EQUIP_LEVELUP_YJ_ACK& r) { ProcGMPKG_MYSTERY_EQUIP_LEVELUP_YJ_ACK(r); }),
      On([](tagGMPKG_MYSTERY_EQUIP_REBIRTH_ACK& r) { GearSmelted(kMysteryRebirth, r); }),
      On([](tagGMPKG_MYSTERY_EQUIP_SPLIT_ACK& r) { GearSmelted(kMysterySplit, r); }),
      On([](tagGMPKG_MYSTERY_EQUIP_TECH_NTF& r) { TakeEquipTech(mysteryEquip(), r.m_nMystery, r); }),
      TakesAndPosts<tagGMPKG_MYSTERY_EQUIP_HECHENG_ACK, "NC_MYSTERY_EQUIP_HECHENG">,
  };
  return rows;
}
