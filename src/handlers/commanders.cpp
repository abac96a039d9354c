// Commanders and their equipment, honour, and the skins of planes.
#include <cmath>

#include "features/lineup/plane_up_wnd.h"
#include "features/skin/member_skin_data.h"
#include "handlers/verbs.h"
#include "net/packets/commander.h"
#include "net/packets/honor.h"
#include "net/packets/role_equip.h"
#include "net/packets/skin.h"
#include "tables/companion_tables.h"
#include "ui/global_logic_data.h"
#include "ui/text_colors.h"

static CGMLeader& leader() { return player().m_oLeader; }

// --- Commanders: the player sees what has grown ---

enum CommanderChange { kLevel = 2, kQuality = 3, kStar = 4 };  // the listeners' numbers

static PropMap PropsOf(Word commander) {
  PropList list;
  PropMap map;
  leader().GetDriverPropByID(commander, list);
  GetBasicPropValuesMap(list, map);
  return map;
}

static void ShowGains(const PropMap& before, const PropMap& after, MessageWnd::MessageType type) {
  std::vector<std::string> lines;
  for (const auto& [id, prop] : after) {
    const auto old = before.find(id);
    const int64_t gain =
        old == before.end() ? 0 : std::llround(prop.m_nValue) - std::llround(old->second.m_nValue);
    if (gain > 0) lines.push_back(Format("[%s]%s + [%s]%d", kBlueText, GetPropName(id), kPlainText, gain));
  }
  if (!lines.empty()) GlobalLogicData::GetInstance()->getMessageWnd()->ShowTextMessage(lines, type);
}

static void RaiseCommander(const auto& r, CommanderChange change, MessageWnd::MessageType type) {
  if (!Accepted(r)) return;
  const Word commander = r.m_oCommander.m_nCommander;
  const PropMap before = PropsOf(commander);
  leader().UpdateDriver(r.m_oCommander);
  Take(r);
  PostNumber("NC_DRIVER_INFO_UPDATE", change);
  ShowGains(before, PropsOf(commander), type);
}

static const CTblCommanderQuality::CItem* QualityOf(const tagGMDT_COMMANDER& commander) {
  const auto* const row = g_oTblCommander.Get(commander.m_nCommander);
  return row ? g_oTblCommanderQuality.Get(row->QualityUpType, commander.m_nQuality) : nullptr;
}

static void ProcGMPKG_COMMANDER_QUALITYUP_ACK(const tagGMPKG_COMMANDER_QUALITYUP_ACK& r) {
  if (!Accepted(r)) return;
  const tagGMDT_COMMANDER* const old = leader().GetDriverByID(r.m_oCommander.m_nCommander);
  const auto *const from = old ? QualityOf(*old) : nullptr, *const to = QualityOf(r.m_oCommander);
  if (from) home().m_oLastDriver = *old;
  leader().UpdateDriver(r.m_oCommander);
  Take(r);
  PostNumber("NC_DRIVER_INFO_UPDATE", kQuality);
  if (!from || !to) return;
  home().setFromDriverQuality(from->Display);
  home().setCurDriverId(r.m_oCommander.m_nCommander);
  home().setToDriverQuality(to->Display);
  home().setPlaneUpWndType(normal_scene_ui::PlaneUpWnd::kCommander);
  OpenDialog(kDialogPlaneUp);
}

static void ProcGMPKG_COMMANDER_BATTLEFIELD_PUTON_ACK(tagGMPKG_COMMANDER_BATTLEFIELD_PUTON_ACK& r) {
  constexpr Byte kFirst = 1;  // who stands there is the player's portrait
  if (!Accepted(r)) return;
  if (r.m_nPosition == kFirst && r.m_nHead != 0) player().m_nHead = r.m_nHead;
  leader().UpdateField(r.m_oBattleField);
  if (IsHome()) {
    if (auto* const screen = home().getMainUILayer()) screen->ReloadPortrait();
    Toast(4000074);
  }
  Post("NC_DRIVER_INFO_UPDATE", r);
}

std::span<const PacketHandler> commanderHandlers() {
  static constexpr PacketHandler rows[] = {
      On([](tagGMPKG_ROLEEQUIP_PUTON_ACK& r) {
        if (!Accepted(r)) return;
        leader().UpdateOnRoleEquip(r.m_oOk.m_oWorn);
        leader().UpdateOffRoleEquip(r.m_oOk.m_oBagChange);
      }),
      On([](tagGMPKG_ROLEEQUIP_PUTOFF_ACK& r) {
        if (!Accepted(r)) return;
        leader().TakeOffOnRoleEquip(Byte(r.m_oOk.m_nPosition));
        leader().UpdateOffRoleEquip(r.m_oOk.m_oBagChange);
      }),
      On([](tagGMPKG_ROLEEQUIP_LINGWU_ACK& r) {
        if (Accepted(r)) {
          Take(r);
          leader().m_oRoleEquipBag.m_nComprehensionLevel = r.m_oOk.m_nComprehensionLevel;
        }
      }),
      On([](tagGMPKG_ROLEEQUIP_SPLIT_ACK& r) {
        if (Accepted(r)) {
          Take(r);
          leader().UpdateMutiOffRoleEquip(r.m_oOk.m_oVecOffEquips);
        }
      }),
      OnlyTakes<tagGMPKG_ROLEEQUIP_COMPOSE_ACK>,
      On([](tagGMPKG_ROLEEQUIP_GEM_UPGRADE_ACK& r) {
        if (Accepted(r)) {
          Take(r);
          leader().UpdateRoleEquipGemLevel(Byte(r.m_oOk.m_nPosition), r.m_oOk.m_nGemLevel);
        }
      }),
      OnlyTakes<tagGMPKG_ROLEEQUIP_GEM_COMPOSE_ACK>,
      On([](tagGMPKG_ROLEEQUIP_QIANGHUA_ACK& r) {
        if (Accepted(r)) {
          Take(r);
          leader().UpdateRoleEquipQhLevel(Byte(r.m_oOk.m_nPosition), r.m_oOk.m_nLevel);
        }
      }),
      TakesAndPosts<tagGMPKG_ROLEEQUIP_GEM_COMTEN_ACK, "NC_ROLEEQUIP_GEM_COMTEN">,

      On([](tagGMPKG_COMMANDER_BATTLEFIELD_ACTIVE_ACK& r) {
        if (Accepted(r)) {
          leader().UpdateField(r.m_oBattleField);
          Post("NC_DRIVER_FIELD_UPDATE", r);
        }
      }),
      On([](tagGMPKG_COMMANDER_BATTLEFIELD_PUTON_ACK& r) { ProcGMPKG_COMMANDER_BATTLEFIELD_PUTON_ACK(r); }),
      On([](tagGMPKG_COMMANDER_ACTIVE_ACK& r) {
        if (Accepted(r)) {
          leader().UpdateDriver(r.m_oCommander);
          Take(r);
          Post("NC_DRIVER_ACTIVE", r);
        }
      }),
      On([](tagGMPKG_COMMANDER_LEVELUP_ACK& r) { RaiseCommander(r, kLevel, MessageWnd::LevelUp); }),
      On([](tagGMPKG_COMMANDER_QUALITYUP_ACK& r) { ProcGMPKG_COMMANDER_QUALITYUP_ACK(r); }),
      On([](tagGMPKG_COMMANDER_STARUP_ACK& r) { RaiseCommander(r, kStar, MessageWnd::StarUp); }),

      On([](tagGMPKG_HONOR_RANKUP_ACK& r) {
        if (!Accepted(r)) return;
        tagGMDT_HONOR_BAG& honor = player().m_oHonorBag;
        honor.m_nHonor = r.m_nHonor;
        honor.m_nHonorRank = r.m_nHonorRank;
        honor.m_nHonorExp = r.m_nHonorExp;
        honor.m_oVecProps = r.m_oVecProps;
        Post("RECEIVE_HONOR_RANKUP", r);
      }),
      On([](tagGMPKG_HONOR_GIVEN_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        player().m_oHonorBag.m_nHonor = r.m_nHonor;
        player().m_oHonorBag.m_oVecGiven = r.m_oVecGiven;
        Post("RECEIVE_HONOR_BUY", r);
      }),
      On([](tagGMPKG_HONOR_TUP_ACK& r) {  // nobody is told of a refusal
        if (r.m_nResult != 0) return;
        Take(r);
        for (tagGMDT_TONGSHUAI& line : player().m_oHonorBag.m_oVecTongShuai) {
          if (line.m_nPost == r.m_nPost) line.m_nLevel = r.m_nLevel;
        }
        Post("RECEIVE_CAPTAIN_RANKUP", r);
      }),

      On([](tagGMPKG_MEMBER_SKIN_DATA_ACK& r) {
        if (Accepted(r)) MemberSkinData::GetInstance()->SetBag(r);
      }),
      On([](tagGMPKG_MEMBER_SKIN_ACTIVE_ACK& r) {
        if (Accepted(r)) MemberSkinData::GetInstance()->SetSkinActive(r);
      }),
      On([](tagGMPKG_MEMBER_SKIN_LOAD_ACK& r) {
        if (Accepted(r)) MemberSkinData::GetInstance()->SetSkinLoad(r);
      }),
      On([](tagGMPKG_MEMBER_SKIN_UNLOAD_ACK& r) {
        if (Accepted(r)) MemberSkinData::GetInstance()->SetSkinUnload(r);
      }),
      On([](tagGMPKG_MEMBER_SKIN_STARUP_ACK& r) {
        if (Accepted(r)) MemberSkinData::GetInstance()->SetSkinStarUp(r);
      }),
  };
  return rows;
}
