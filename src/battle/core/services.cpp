// Drops, pets, stories and the scene.
#include <algorithm>
#include <cstdlib>

#include "battle/barrage/mgr.h"
#include "battle/barrage/random.h"
#include "battle/battle_data.h"
#include "battle/core/core_enemy.h"
#include "battle/core/core_hero.h"
#include "battle/core/drop_package.h"
#include "battle/core/monster_ctrl.h"
#include "battle/core/pickups.h"
#include "battle/core/skill_ctrl.h"
#include "battle/core_manager.h"
#include "battle/scenario/battle_story.h"
#include "battle/scenario/modes.h"
#include "battle/scenario/scenario.h"
#include "battle/shortcuts.h"
#include "engine/action.h"
#include "engine/sound.h"
#include "model/mount_bag.h"
#include "tables/campaign_tables.h"
#include "tables/plane_tables.h"

static int PickupScript(unsigned short pickup) {
  if (pickup == kCoinPickup) return 5;
  if (pickup == kSpiritPickup) return 20;
  return pickup >= kWeaponPickup && pickup <= kShieldPickup ? 6 : 0;
}

static void Drop(unsigned short pickup, BS_Vec2 place) {
  Barrage().runSolutionPlus(PickupScript(pickup), place, pickup, 0);
}

// --- What an enemy leaves ---

void CoreManager::DoPrepareDropItems(CoreEntity* enemy) {
  std::vector<SItemInfo> items;
  BattleDropPackage::DropBattleItems(enemy, items);
  for (const SItemInfo& item : items) {
    const int script = PickupScript(item.m_nItem);
    if (script == 0) continue;
    enemy->m_oVecDrop.push_back(
        {static_cast<unsigned short>(script), item.m_nItem, static_cast<unsigned char>(item.m_nCount)});
    if (item.m_nItem == kCoinPickup && item.m_nCount >= 4 && item.m_nCount <= 6)
      ++BattleData::GetInstance()->CrystalsDropped[item.m_nCount - 4];
  }
}

void CoreManager::_doDropBattleItems(CoreObject* object) {
  const auto* enemy = dynamic_cast<CoreEntity*>(object);
  if (!enemy || enemy->GetBlood() > 0) return;
  const std::vector<MonsterDropItem>& drops = enemy->m_oVecDrop;
  const int type =
      enemy->m_nConfigId == kOpponentMonster ? 0 : BattleMonsterCtrl::GetMonsterType(enemy->m_nConfigId);
  if (type == 5 || type == 6)
    m_nCoinDrops = int(std::count_if(drops.begin(), drops.end(), [](const MonsterDropItem& drop) {
      return drop.m_nPickup == kCoinPickup;
    }));
  for (const MonsterDropItem& drop : drops)
    Barrage().runSolutionPlus(drop.m_nScript, enemy->GetSkyPosition(), drop.m_nPickup, drop.m_nValue);
  m_nCoinDrops = 0;
}

static bool IsOnScreen(const CoreObject* object) {
  BarrageObjPlus* unit = object->GetUnit();
  return unit && unit->isInScreen();
}

static void DropAt(const CoreObject* object, unsigned short pickup) {
  if (IsOnScreen(object)) Drop(pickup, object->GetSkyPosition());
}

void CoreManager::_doPopCoins(CoreObject* at) {
  if (!IsOnScreen(at)) return;
  for (unsigned count = 2 + RandValue(2); count > 0; --count) Drop(kCoinPickup, at->GetSkyPosition());
}
void CoreManager::_doPopWeaponUp(CoreObject* at, bool rage) {
  DropAt(at, rage ? kRagePickup : kWeaponPickup);
}
void CoreManager::_doPopMPInc(CoreObject* at) { DropAt(at, kEnergyPickup); }
void CoreManager::_doPopProtective(CoreObject* at) { DropAt(at, kShieldPickup); }
void CoreManager::_doPopCure(CoreObject* at) {
  if (IsOnScreen(at) && RandValue(5) < 2) Drop(kCurePickup, at->GetSkyPosition());
}

static float Scatter(float width) {
  const int whole = std::abs(width) < 1e-7f ? 10 : int(std::abs(width));
  return whole > 0 ? float(LooseRand() % whole) - float(whole) / 2 : 0;
}

void CoreManager::_doPopGhost(CoreObject* at) {
  if (!IsOnScreen(at)) return;
  RandDraw();  // every battle has counted this draw
  const engine::Size size = at->GetModelSize();
  const float x = Scatter(size.width), y = Scatter(size.height);
  Drop(kSpiritPickup, at->GetSkyPosition() + BS_Vec2{x, y});
}

void CoreManager::PumpToolsOnHeroDie() {
  if (!m_poHero || BattleData::GetInstance()->getArenaBattleFlag()) return;
  _doPopWeaponUp(m_poHero, true);
  _doPopCure(m_poHero);
  int count = 0;
  switch (g_byWeaponLevel) {
    case 1:
    case 2: count = LooseRand() % 3 + 1; break;
    case 3: count = LooseRand() % 2 + 2; break;
    case 4:
    case 5: count = 3; break;
  }
  while (count-- > 0) _doPopWeaponUp(m_poHero, false);
}

void CoreManager::DropTreasureBox(BS_Vec2 pos, unsigned char value) {
  Barrage().runSolutionPlus(31, pos, kTreasurePickup, value);
}

// --- Pets: skill scripts on the hero ---

static void MountPet(int script, const std::string& model, unsigned short skill) {
  BarrageObjHero* hero = Barrage().m_poHero;
  if (!hero) return;
  const auto* row = BattleSkillCtrl::GetItem(skill, 1);
  ExtraParam extra;
  extra.SetInt(0, std::atoi(model.c_str())).SetInt(1, skill).SetInt(2, row ? row->ColdDown : 0);
  extra.SetLevel(1).SetFlag(true);
  Barrage().MountSkillScript(script, hero, extra);
}

void CoreManager::SummonPet() {
  if (!m_bReal && m_oOutSide.m_bPlaneOnly) return;
  constexpr int petPart = 4;
  if (const STC_MOUNT_INFO mount = GetBattleMount(petPart); mount.m_nSkill != 0) SummonPet(&mount);
}

void CoreManager::SummonPet(const STC_MOUNT_INFO* mount) {
  m_oPet = {true, mount->m_nSkill, 1};
  MountPet(5, mount->m_strModel, mount->m_nSkill);
}

void CoreManager::SummonLittlePet(unsigned short member, float damageFactor) {
  const auto* row = g_oTblMember.Get(member);
  if (!row) return;
  m_oLittlePet.m_nSkill = row->SkillCommon;
  m_oLittlePet.m_fDamageFactor = damageFactor;
  MountPet(3, row->MemberModel, row->SkillCommon);
}

// --- Stories: the battle goes on without touches and skills, and without harm to the hero ---

void CoreManager::StoryBegin(unsigned short story, std::function<void(BattleStory*)> done) {
  m_poScenario->setCanUseSkill(false);
  if (!CheckInRush()) LockSkills(false);
  m_nInvincibleFrames = 0;  // the last story's shield stays up
  if (m_poHero && !std::exchange(m_bStoryShield, true)) m_poHero->IncInvincibleCnt();
  const auto ended = std::make_shared<bool>(false);  // a story without lines is, while it is made
  auto made = std::make_unique<BattleStory>(BattleData::GetInstance()->StoryLayer, story,
                                            [this, story, done = std::move(done), ended](BattleStory* told) {
                                              *ended = true;
                                              if (done) done(told);
                                              StoryEnd(story);
                                            });
  if (*ended) return;
  m_poStory = std::move(made);
  m_poStory->Show();
}

void CoreManager::StoryEnd(unsigned short) {
  m_poEndedStory = std::move(m_poStory);  // it still runs: gone with the next one or the battle
  if (!m_bRunning) return;
  m_poScenario->setCanUseSkill(true);
  if (!CheckInRush()) LockSkills(true);
  if (m_bStoryShield) m_nInvincibleFrames = 5;
}

// --- The scene ---

void CoreManager::ShakeTheScreen(int amplitude) {
  engine::Node* ground = m_poScenario ? m_poScenario->GetLayer(BattleSceneEffectLayer::Bottom) : nullptr;
  if (m_bShaking || !ground) return;
  m_bShaking = true;
  const float a = float(amplitude);
  const auto move = [](float seconds, float x, float y) {
    return engine::ease(engine::Ease::BackInOut, engine::moveTo(seconds, {x, y}));
  };
  ground->run(engine::withEnd(engine::sequence({move(0.04f, -a, -a), move(0.08f, a, a), move(0.04f, 0, 0),
                                                move(0.04f, -a, a), move(0.08f, a, -a), move(0.04f, 0, 0)}),
                              [this](bool) { m_bShaking = false; }));
}

std::string CoreManager::GetStageMusic() {
  const BattleData& data = *BattleData::GetInstance();
  const auto of = [](const auto* row) { return row ? row->BkMusic : std::string(); };
  if (data.getEliteBattleFlag()) return of(g_oTblHeroCampaign.Get(data.getHeroCampaignID()));
  if (data.getWarBattleFlag()) return of(g_oTblWarCampaign.Get(data.getWarCampaignID()));
  if (data.getMysteryWarBattleFlag()) return of(g_oTblMysteryWarCampaign.Get(data.getMysteryWarCampaignID()));
  return of(g_oTblCampaign.Get(data.getCampaignID()));
}

void CoreManager::DoRollbackMusic() {
  engine::sound().stopMusic();
  const std::string music = GetStageMusic();
  if (!music.empty()) engine::sound().playMusic(music);
}

// The last one that the table has.
unsigned short CoreManager::GetLevelMonsterLv() {
  if (!m_poScenario || !m_poScenario->GetInfiniteMode()) return m_nLevelMonsterLv;
  const unsigned level = BattleData::GetInstance()->getNuclearCrisisFlag()
                             ? std::min<unsigned>(500, m_poScenario->GetNuclearMode()->GetBossLevel())
                             : m_poScenario->GetInfiniteMode()->CurrentFortified();
  if (g_oTblBattleLevelMonster.Get(1, static_cast<uint16_t>(level)))
    m_nLevelMonsterLv = static_cast<unsigned short>(level);
  return m_nLevelMonsterLv;
}
