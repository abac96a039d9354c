// Planes, their equipment, mounts and dresses. The two feature models finish what their windows began.
#include "engine/log.h"
#include "features/furnace/furnace_data.h"
#include "features/mount/mount_data.h"
#include "features/plane/battle_plane_data.h"
#include "handlers/verbs.h"
#include "net/packets/commander.h"
#include "net/packets/mount.h"
#include "net/packets/plane.h"
#include "net/packets/plane_equip.h"
#include "net/packets/plane_weapon.h"
#include "net/packets/skin.h"

static BattlePlaneData& planes() { return *BattlePlaneData::GetInstance(); }

static void Smelted(SmelterPanelType panel, const auto& r) {
  const bool accepted = Accepted(r);
  if (accepted) Take(r);
  FurnaceData::GetInstance()->HandleAnswer(panel, accepted ? &r.m_oVecGetItems : nullptr);
}

static void UpdateEquip(Word plane, const tagGMDT_ITEM& item) {
  if (CGMMember* const owned = PlaneOf(plane)) owned->UpdateEquipByGMDT_ITEM(item);
}

static void ProcGMPKG_MEMBER_ACTIVE_ACK(tagGMPKG_MEMBER_ACTIVE_ACK& r) {
  if (!Accepted(r)) return;
  engine::log("%s", GetStr(1000101, r.m_oOk.m_oPlane.m_nPlane).c_str());
  player().m_oMemberBag.AddNewMemberByGMDT_MEMBER(r.m_oOk.m_oPlane);
  Take(r);
  planes().HandleActivePlane(r.m_oOk.m_oPlane.m_nPlane);
}

static void ProcGMPKG_MEMBER_LEVELUP_ACK(tagGMPKG_MEMBER_LEVELUP_ACK& r) {
  if (!Accepted(r)) return Post("PALEN_QUALITY_ERR");
  engine::log("eat exp bottle success");
  Take(r);
  player().m_oMemberBag.UpdateMemberByGMDT_MEMBER(r.m_oOk.m_oPlane);
  planes().HandleUseExp(r.m_oOk);
}

static void ProcGMPKG_MEMBER_QUALITYUP_ACK(tagGMPKG_MEMBER_QUALITYUP_ACK& r) {
  engine::log("ProcGMPKG_MEMBER_QUALITYUP_ACK result = %d", r.m_nResult);
  if (!Accepted(r)) return;
  Take(r);
  player().m_oMemberBag.UpdateMemberByGMDT_MEMBER(r.m_oOk.m_oPlane);
  planes().HandleUpgrade();
}

static void ProcGMPKG_MEMBER_REBIRTH_ACK(tagGMPKG_MEMBER_REBIRTH_ACK& r) {
  if (r.m_nResult == 0) player().m_oMemberBag.UpdateMemberByGMDT_MEMBER(r.m_oPlane);
  Smelted(kPlaneRebirth, r);
}

static void ProcGMPKG_MEMBER_STAR_UP_ACK(const tagGMPKG_MEMBER_STAR_UP_ACK& r) {
  if (!Accepted(r)) return;
  Take(r);
  if (CGMMember* const plane = PlaneOf(r.m_nPlane)) {
    plane->m_nStar = r.m_nStar;
    plane->m_nStarStep = r.m_nStarStep;
  }
  Post("PLANE_STAR_UP");
}

// Level or quality of one speciality.
static void RaiseSpecial(auto& r, Word tagGMDT_SPECIAL::*value, Word raised, const char* notice) {
  if (!Accepted(r)) return;
  Take(r);
  CGMMember* const plane = PlaneOf(r.m_nPlane);
  auto* const special =
      plane ? tables::firstOf(plane->m_oVecSpecial, &tagGMDT_SPECIAL::m_nSpecial, r.m_nSpecial) : nullptr;
  if (special) special->*value = raised;
  Post(notice, r);
}

static void AwakeMount(const tagGMPKG_GUAZAI_AWAKE_ACK& r) {
  Take(r);
  if (auto* const mount = MountData::GetWornMount(r.m_oMount.m_nSlot)) mount->m_oMount = r.m_oMount.m_oMount;
}

static void RefineEquip(const auto& r) {
  Take(r);
  UpdateEquip(r.m_nPlane, r.m_oItem);
}

static void UpdateDress(const tagGMPKG_DRESS_GET_ACK& r, const char* notice) {
  if (!Accepted(r)) return;
  Take(r);
  player().m_oDressBag.UpdateDress(r.m_oDress);
  Post(notice);
}

std::span<const PacketHandler> planeHandlers() {
  static constexpr PacketHandler rows[] = {
      On([](tagGMPKG_MEMBER_ACTIVE_ACK& r) { ProcGMPKG_MEMBER_ACTIVE_ACK(r); }),
      On([](tagGMPKG_MEMBER_LEVELUP_ACK& r) { ProcGMPKG_MEMBER_LEVELUP_ACK(r); }),
      On([](tagGMPKG_MEMBER_QUALITYUP_ACK& r) { ProcGMPKG_MEMBER_QUALITYUP_ACK(r); }),
      OnlyTakes<tagGMPKG_MEMBER_TECH_REFORM_ACK>,
      OnlyRefusals<tagGMPKG_MEMBER_TECH_REPLACE_ACK>,
      On([](tagGMPKG_MEMBER_EQUIP_PUTON_ACK& r) {
        if (Accepted(r)) planes().HandleEquipPutOn(r.m_oOk.m_nPlane, r.m_oOk.m_oWorn, r.m_oOk.m_oBagItem);
      }),
      On([](tagGMPKG_MEMBER_EQUIP_PUTOFF_ACK& r) {
        if (Accepted(r)) planes().HandleEquipPutOff(r.m_oOk.m_nPlane, r.m_oOk.m_nPosition, r.m_oOk.m_oItem);
      }),
      On([](tagGMPKG_MEMBER_EQUIP_QUALITYUP_ACK& r) {
        if (Accepted(r)) {
          Take(r);
          planes().HandleEquipQualityUp(r.m_oOk.m_nPlane, r.m_oOk.m_oItem);
        }
      }),
      On([](tagGMPKG_MEMBER_EQUIP_SPLIT_ACK& r) { Smelted(kEquipSplit, r); }),
      On([](tagGMPKG_MEMBER_EQUIP_LEVELUP_ACK& r) {
        if (!Accepted(r)) return;
        RefineEquip(r.m_oOk);
        planes().HandleEquipLevelup(r.m_oOk.m_nGainLevel);
        Post("NC_MEMBER_EQUIP_LEVELUP", r);
      }),
      On([](tagGMPKG_MEMBER_EQUIP_STARUP_ACK& r) {  // a refusal is told nowhere
        if (r.m_nResult == 0) {
          Take(r);
          planes().HandleEquipStarUp(r.m_nPlane, r.m_oItem, r.m_nCriticalFlag);
        }
      }),
      On([](tagGMPKG_MEMBER_EQUIP_REBIRTH_ACK& r) { Smelted(kEquipRebirth, r); }),
      On([](tagGMPKG_MEMBER_EQUIP_REFINE_ACK& r) {
        if (Accepted(r)) {
          RefineEquip(r);
          Post("NC_EQUIP_REFINE", r);
        }
      }),
      On([](tagGMPKG_MEMBER_EQUIP_REFINEUP_ACK& r) {
        if (Accepted(r)) {
          RefineEquip(r);
          Post("NC_EQUIP_REFINEUP");
        }
      }),
      On([](tagGMPKG_MEMBER_STAR_UP_ACK& r) { ProcGMPKG_MEMBER_STAR_UP_ACK(r); }),
      On([](tagGMPKG_MEMBER_REBIRTH_ACK& r) { ProcGMPKG_MEMBER_REBIRTH_ACK(r); }),
      On([](tagGMPKG_MEMBER_SPECIAL_LEVELUP_ACK& r) {
        RaiseSpecial(r, &tagGMDT_SPECIAL::m_nLevel, r.m_nLevel, "PLANE_SPECIAL_LEVELUP");
      }),
      On([](tagGMPKG_MEMBER_SPECIAL_QUALITYUP_ACK& r) {
        RaiseSpecial(r, &tagGMDT_SPECIAL::m_nQuality, r.m_nQuality, "PLANE_SPECIAL_QUALITYUP");
      }),
      On([](tagGMPKG_MEMBER_COMBAT_DATA_ACK& r) {
        if (Accepted(r)) player().m_oMemberBag.UpdateCombat(r.m_oVecMemberCombat);
      }),
      OnlyRefusals<tagGMPKG_MEMBER_WEAPON_PIECE_DATA_ACK>,
      On([](tagGMPKG_MEMBER_WEAPON_PIECE_BREAK_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        player().m_oFlyingChessBag.m_nHonor = Dword(r.m_nHonor);
      }),
      On([](tagGMPKG_GUAZAI_REBIRTH_ACK& r) { Smelted(kMountRebirth, r); }),
      On([](tagGMPKG_GUAZAI_SPLIT_ACK& r) { Smelted(kMountSplit, r); }),
      On([](tagGMPKG_GUAZAI_AWAKE_ACK& r) {
        if (!Accepted(r)) return;
        AwakeMount(r);
        MountData::GetInstance()->HandleUseExp(r);
        Post("NC_GUAIZAI_AWAKE", r);
      }),
      On([](tagGMPKG_GUAZAI_AWAKEUP_ACK& r) {
        if (Accepted(r)) {
          AwakeMount(r);
          Post("NC_GUAIZAI_AWAKEUP", r);
        }
      }),
      On([](tagGMPKG_DRESS_GET_ACK& r) { UpdateDress(r, "PLANE_SKIN_ACTIVE"); }),
      On([](tagGMPKG_DRESS_UP_ACK& r) { UpdateDress(r, "PLANE_SKIN_LEVELUP"); }),
      On([](tagGMPKG_DRESS_WEAR_ACK& r) {
        if (!Accepted(r)) return;
        if (CGMMember* const plane = PlaneOf(r.m_nPlane)) plane->m_nDress = r.m_nDress;
        Post("PLANE_SKIN_WEAR");
      }),
      On([](tagGMPKG_COMMANDER_REBIRTH_ACK& r) {
        if (r.m_nResult == 0) player().m_oLeader.UpdateDriverBag(r.m_oCommanderBag);
        Smelted(kCommanderRebirth, r);
      }),
  };
  return rows;
}
