// What the hero's plane brings into battle: its skills and how often they may be used.
#include <algorithm>

#include "battle/battle_data.h"
#include "battle/core/core_hero.h"
#include "battle/core/core_servo.h"
#include "battle/core/skill_ctrl.h"
#include "battle/core_manager.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/scene/guider.h"
#include "battle/shortcuts.h"
#include "model/player.h"
#include "tables/companion_tables.h"
#include "tables/plane_tables.h"

static const CTblBattleSkill::CItem* RowOf(unsigned short skill, unsigned short level) {
  return skill ? BattleSkillCtrl::GetItem(skill, static_cast<unsigned char>(level)) : nullptr;
}
static float ColdDownOf(unsigned short skill, unsigned short level) {
  const auto* row = RowOf(skill, level);
  return row ? float(row->ColdDown) : 0;
}

STC_MOUNT_INFO GetBattleMount(int part) {
  STC_MOUNT_INFO mount = CGMPlayer::GetInstance()->m_oMountBag.GetMountInfoByMountPart(part);
  const CoreManager::OutSideData& shown = Core().m_oOutSide;
  if (Core().IsReal() || !shown.m_bUseItems) return mount;
  for (const tagGMDT_ITEM& item : shown.m_oVecItems) {
    const auto* row = g_oTblGuaZai.Get(item.m_nItem);
    if (!row || row->Position != part) continue;
    mount.m_strModel = row->Model;
    mount.m_nSkill = row->SkillID;
    break;
  }
  return mount;
}

// --- Slots ---

void CoreHero::AddSlot(unsigned short skill, unsigned short level, std::vector<std::string> binds,
                       bool automatic) {
  m_oPlane.m_oVecSkill.push_back(skill);
  m_oPlane.m_oVecSkillLevel.push_back(level);
  m_oPlane.m_oVecBind.push_back(std::move(binds));
  m_oPlane.m_oVecAuto.push_back(automatic);
}

// Every slot from 2 on has an entry, also one whose skill isn't fired by its cool-down.
void CoreHero::AddColdDown(unsigned short skill, unsigned short level) {
  SkillCD entry;
  const auto* row = RowOf(skill, level);
  if (row && row->SkillType == 1) {
    const float ms = float(row->ColdDown);
    entry = {.m_bActive = true, .m_fColdDown = ms, .m_bPublic = row->PublicCD != 0, .m_fLastUse = -ms};
  }
  m_oVecSkillCD.push_back(entry);
}

void CoreHero::SetSkillBusy(unsigned char slot, bool busy) {
  if (slot >= 2 && slot - 2u < m_oVecSkillCD.size()) m_oVecSkillCD[slot - 2u].m_bBusy = busy;
}

void CoreHero::LoadPet() {
  const STC_MOUNT_INFO pet = GetBattleMount(1);
  m_nPetSkill = 0;
  if (pet.m_nSkill == 0) return;
  m_oPlane.m_strPetModel = pet.m_strModel;
  m_nPetSkill = pet.m_nSkill;
  m_nPetSkillLevel = static_cast<unsigned char>(pet.m_nLevel);
  m_fPetColdDown = ColdDownOf(pet.m_nSkill, pet.m_nLevel);
  m_fPetStrongColdDown = ColdDownOf(static_cast<unsigned short>(pet.m_nSkill + 1), pet.m_nLevel);
  m_fPetLastUse = -m_fPetColdDown;
}

// --- A real battle ---

static std::string ModelOf(unsigned skin, const CTblMember::CItem* plane) {
  const auto* worn = g_oTblMemberSkin.Get(static_cast<uint16_t>(skin));
  return worn ? worn->MemberModel : plane ? plane->MemberModel : std::string();
}

void CoreHero::_loadPlaneConfig() {
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  const Word plane = player.m_oChuZhanBag.m_oLineUp.m_nPlane;
  const CGMMember* member = player.m_oMemberBag.GetMemberByID(plane);
  const auto* row = g_oTblMember.Get(plane);
  m_oPlane.m_nPlane = plane;
  m_oPlane.m_nLevel = member ? member->m_nLevel : Word(1);
  m_oPlane.m_nQuality = member ? member->m_nQuality : Word(1);
  if (m_oPlane.m_nQuality >= 100) g_byWeaponLevel = m_oPlane.m_nQuality >= 200 ? 3 : 2;
  m_oPlane.m_strModel = ModelOf(member ? member->m_nSkin : 0u, row);
  if (row)
    AddSlot(static_cast<unsigned short>(CGMMember::GetWeaponSkillID(plane, 0, member)), 1,
            row->SkillCommonBind, row->IsAutoCommon);
  else
    AddEmptySlot();
  LoadManualSkill();
  LoadMystery(player.m_oChuZhanBag.m_oLineUp.m_nMystery);
  LoadMount();
  LoadPet();
}

void CoreHero::LoadManualSkill() {
  const STC_MOUNT_INFO mount = GetBattleMount(2);
  const bool has = mount.m_nSkill != 0;
  if (has)
    AddSlot(mount.m_nSkill, mount.m_nLevel, mount.m_oVecBind, mount.m_nAuto);
  else
    AddEmptySlot();
  m_fManualColdDown = ColdDownOf(mount.m_nSkill, mount.m_nLevel);
  m_fManualLastUse = -m_fManualColdDown;
  Hud().m_oSkill.m_oButton.Show(has && !Core().GetServo()->GetGuider().IsNeedGuide());
}

// The final skill uses up its energy in as many seconds as its row says.
static void TakeConsumption(unsigned short skill) {
  const auto rows = g_oTblBattleSkill.Get(skill);
  if (rows.empty() || rows[0].FormulaPara2Value.empty()) return;
  const double ms = rows[0].FormulaPara2Value[0].Factor;
  if (ms > 0) MP_CONSUME = float(10000 / (ms / 1000));
}

// In the endless expedition the bombs take the final skill's place if there is none.
static void PlaceBombs(bool alone) {
  const Ui &bombs = Hud().m_oThunder.m_oButton, &manual = Hud().m_oSkill.m_oButton;
  if (!BattleData::GetInstance()->getInfiniteBattleFlag()) return;
  bombs.Show();
  if (!alone || !bombs || !manual) return;
  const float height = manual.Get()->getContentSize().height;
  bombs.Get()->setPosition(manual.Get()->getPosition() + engine::Vec2{0, 1.5f * height});
}

void CoreHero::LoadMystery(unsigned short mystery) {
  const auto* row = g_oTblMystery.Get(mystery);
  const BattleData& battle = *BattleData::GetInstance();
  const unsigned short skill = row ? row->SkillID : static_cast<unsigned short>(0);
  AddSlot(skill, 1, {"3"}, true);
  AddColdDown(skill, 1);
  if (row) m_oPlane.m_strFinalModel = row->FinalModel;
  if (!row || !(battle.getArenaBattleFlag() || battle.getCorpsBattleFlag())) {
    Hud().m_oFinalButton.Show(row != nullptr);
    Core().GetServo()->m_bFinalSkill = row != nullptr;
  }
  PlaceBombs(!row);
  if (row) TakeConsumption(skill);
}

void CoreHero::LoadMount() {
  const STC_MOUNT_INFO mount = GetBattleMount(3);
  if (mount.m_nSkill != 0)
    AddSlot(mount.m_nSkill, mount.m_nLevel, mount.m_oVecBind, mount.m_nAuto);
  else
    AddEmptySlot();
  AddColdDown(mount.m_nSkill, mount.m_nLevel);
}

// --- A plane that is only looked at ---

void CoreHero::_loadPlaneConfigForOutside() {
  const CoreManager::OutSideData shown = Core().m_oOutSide;
  const auto plane = static_cast<Word>(shown.m_nPlane);
  m_oPlane.m_nPlane = plane;
  m_nPetSkill = 0;
  const auto* row = plane ? g_oTblMember.Get(plane) : nullptr;
  if (!row) return;
  const CGMMember* member = CGMPlayer::GetInstance()->m_oMemberBag.GetMemberByID(plane);
  m_oPlane.m_nLevel = member ? member->m_nLevel : Word(1);
  m_oPlane.m_nQuality = member ? member->m_nQuality : Word(1);
  m_oPlane.m_strModel = ModelOf(unsigned(shown.m_nSkin), row);
  AddSlot(static_cast<unsigned short>(CGMMember::GetWeaponSkillID(plane, shown.m_nWeaponLevel, member)), 1,
          row->SkillCommonBind, row->IsAutoCommon);
  AddSlot(row->SkillInitial, 1, row->SkillInitialBind, true);
  if (shown.m_bPlaneOnly) return;

  const auto* mystery = g_oTblMystery.Get(static_cast<uint16_t>(shown.m_nMystery));
  const unsigned short skill = mystery ? mystery->SkillID : static_cast<unsigned short>(0);
  if (mystery) m_oPlane.m_strFinalModel = mystery->FinalModel;
  AddSlot(skill, mystery ? 1 : 0, row->SkillSub1Bind, row->IsAutoSub1);
  AddColdDown(skill, 1);

  const STC_MOUNT_INFO mount = GetBattleMount(3);
  if (mount.m_nSkill != 0)
    AddSlot(mount.m_nSkill, mount.m_nLevel, mount.m_oVecBind, mount.m_nAuto);
  else
    AddEmptySlot(row->SkillInitialBind);
  AddColdDown(mount.m_nSkill, mount.m_nLevel);
  SkillCD& last = m_oVecSkillCD.back();
  if (last.m_bActive) {
    last.m_fColdDown = std::max(last.m_fColdDown * (1 - m_oAttr[kAttrMountHaste]),
                                last.m_fColdDown * m_oAttr[kAttrMountLeast] / 10000);
    last.m_fLastUse = -last.m_fColdDown;
  }
  LoadPet();
}
