#include "battle/core_manager.h"

#include <algorithm>
#include <cstdlib>

#include "battle/barrage/mgr.h"
#include "battle/barrage/random.h"
#include "battle/battle_data.h"
#include "battle/battle_net_ctrl.h"
#include "battle/core/buff_ctrl.h"
#include "battle/core/collision.h"
#include "battle/core/core_servo.h"
#include "battle/core/ports.h"
#include "battle/core/skill_ctrl.h"
#include "battle/editor/formation_editor_data.h"
#include "battle/editor/skill_editor_data.h"
#include "battle/effects/effect_mgr.h"
#include "battle/scenario/battle_loading.h"
#include "battle/scenario/battle_story.h"
#include "battle/scenario/modes.h"
#include "battle/scenario/scenario.h"
#include "battle/scene/battle_ui_layer.h"
#include "battle/shortcuts.h"
#include "effects/models/base_model.h"
#include "engine/director.h"
#include "engine/particles.h"
#include "model/player.h"
#include "tables/campaign_tables.h"
#include "ui/layout_helpers.h"
#include "ui/scene_manager.h"

CoreManager* CoreManager::GetInstance() {
  static CoreManager* const manager = new CoreManager;
  return manager;
}
CoreManager::CoreManager() = default;
CoreManager::~CoreManager() = default;

int CoreManager::GetGameResult() const { return m_poScenario ? m_poScenario->GetGameResult() : kNoResult; }

// --- The start ---

void CoreManager::StartBattle(SceneBase* scene, engine::Node* gameNode, bool real) {
  if (m_bRunning || !gameNode) return;
  // A window of the scene that fades out: its flight would take the place of the battle that is being loaded.
  if (!real && SceneManager::GetInstance()->GetSceneType() == kSceneLoading) return;
  Reset();
  m_bRunning = true;
  m_bReal = real;
  m_poScene = scene;
  m_poGameNode = gameNode;
  m_fScale = std::min(1.f, engine::director().getDesignSize().height / 1136);
  BindBattlePorts();
  StartLooseRand(g_oRandom);
  ResetEnergy();
  m_poSkill = std::make_unique<BattleSkillCtrl>();
  m_poBuff = std::make_unique<BattleBuffCtrl>();
  m_poCollision = std::make_unique<BattleCollision>();
  m_poServo = std::make_unique<BattleCoreServo>();
  if (Data().getArenaBattleFlag()) m_poArena = std::make_unique<BattleArenaMode>();
  m_poNet = std::make_unique<BattleNetCtrl>();
  const unsigned short map = PrepareStage();
  if (real) {
    BattleLoading::Load(map);
    BattleAudioResourcePreload();
    setMultiTouchEnabled(true);
  }
  m_poScenario = std::make_unique<BattleScenarioCtrl>(map);
  m_poEffMgr = std::make_unique<BattleEffMgr>();
  m_poEffMgr->SetSkyLayer(gameNode);
  m_poEffMgr->SetGroundLayer(m_poScenario->GetMapLayer());
  if (real && SkillEditorData::GetInstance()->getEnable())
    SkillEditorData::GetInstance()->ShowSERootWnd(true);
  if (real && FormationEditorData::GetInstance()->getEnable())
    FormationEditorData::GetInstance()->ShowFERootWnd(true);
}

void CoreManager::Reset() {
  m_bArenaStarted = m_bPaused = m_bHeroPresent = m_bFinalState = false;
  m_bTouching = m_bShaking = m_bEnergyBlinks = m_bQuitWanted = m_bStoryShield = false;
  m_oPet = m_oLittlePet = {};
  m_oManual = m_oThunder = {};
  m_nLockFrames = m_nInvincibleFrames = m_nCoinDrops = m_nBurstCoins = 0;
  m_bCanUseSkill = true;
  m_poArenaLayer = nullptr;
  m_fSuppress = m_fSuppress2 = m_fCombatRatio = 1;
  std::fill(std::begin(m_nHitEffectTime), std::end(m_nHitEffectTime), 0u);
}

static unsigned short MapOf(const std::string& configFile) {
  return static_cast<unsigned short>(std::atoi(configFile.c_str()));
}

// Answers the map of the stage, 0 without one, and weighs the player against it.
unsigned short CoreManager::PrepareStage() {
  const BattleData& data = Data();
  if (const auto* row = data.getCampaignID() ? g_oTblCampaign.Get(data.getCampaignID()) : nullptr) {
    if (!data.getArenaBattleFlag() && !data.getDarkBattleFlag()) CalcSuppressedCor(row->Fighting, 1, 0);
    return MapOf(row->ConfigFile);
  }
  if (const auto* row =
          data.getHeroCampaignID() ? g_oTblHeroCampaign.Get(data.getHeroCampaignID()) : nullptr) {
    CalcSuppressedCor(unsigned(row->CombatRecommend), 3, 0);
    return MapOf(row->ConfigFile);
  }
  if (const auto* row = data.getWarCampaignID() ? g_oTblWarCampaign.Get(data.getWarCampaignID()) : nullptr) {
    CalcSuppressedCor(data.getWarBattleCombatPoint(), 4, 0);
    return MapOf(row->ConfigFile);
  }
  const Word mysteryWar = data.getMysteryWarCampaignID();
  if (const auto* row = mysteryWar ? g_oTblMysteryWarCampaign.Get(mysteryWar) : nullptr) {
    CalcSuppressedCor(data.getMysteryWarBattleCombatPoint(), 4, 0);
    return MapOf(row->ConfigFile);
  }
  return 0;
}

bool CoreManager::CalcSuppressedCor(unsigned required, unsigned char kind, unsigned char index) {
  const unsigned own = CGMPlayer::GetInstance()->GetCombatPoint();
  m_fSuppress = m_fSuppress2 = m_fCombatRatio = 1;
  if (own >= required) {
    if (required > 0) m_fCombatRatio = float(own) / float(required);
    return false;
  }
  const float missing = float(required - own) / float(required);
  // Kind 2 names its row; the others search for it.
  if (const auto* row = kind == 2 ? g_oTblBattleSuppress.Get(kind, index) : BattleSuppressOf(kind, missing)) {
    m_fSuppress = float(row->Suppress);
    m_fSuppress2 = float(row->Suppress2);
  }
  return true;
}

// --- A frame ---

void CoreManager::update(float dt) {
  if (!m_bRunning || m_bInFrame) return;
  m_bInFrame = true;
  StepControllers(dt);
  updateBarrage();
  updateBarragePlus();
  updateBarrageHero();
  Barrage().update();
  if (m_poHero) m_poHero->update();
  selfUpdate();
  WatchLoad(dt);
  m_bInFrame = false;
  DeleteDiscarded();
  m_poEndedStory.reset();
  if (m_bQuitWanted) QuitBattle();
}

void CoreManager::StepControllers(float dt) {
  if (m_poArena) {
    if (m_bReal && m_bArenaStarted) m_poArena->Update();  // it alone decides a duel
  } else if (m_bReal) {
    m_oBodies.Step([this](unsigned a, unsigned b) { CollisionBegin(a, b); });
    m_poCollision->Update();
  }
  m_poScenario->update();
  m_poSkill->update();
  m_poBuff->update(SkillResults(m_poSkill->GetResults()));
  m_poSkill->ClearRESMsgQ();
  m_poEffMgr->update();
  m_poServo->update();
  m_poNet->update(dt);
}

void CoreManager::CollisionBegin(unsigned a, unsigned b) {
  if (!IsEditingBattle()) m_poCollision->Collision(a, 0, b, 0);
}

void CoreManager::DeleteDiscarded() {
  const std::vector<CoreObject*> gone = std::exchange(m_oVecDiscarded, {});
  for (CoreObject* object : gone) delete object;
}

// A slow device shows fewer and fewer particles.
void CoreManager::WatchLoad(float dt) {
  if (m_fLoadTime > 1) {
    m_fLoadTime = 0;
    if (engine::director().getFrameRate() < 50)
      engine::Particles::setGlobalRate(engine::Particles::getGlobalRate() * 0.9f);
  }
  m_fLoadTime += dt;
}

// --- The end ---

// Asked for by something in a frame's course, it waits for the frame's end.
void CoreManager::QuitBattle() {
  if (!m_bRunning) return;
  if (m_bInFrame) {
    m_bQuitWanted = true;
    return;
  }
  m_bRunning = m_bReal = false;
  if (SceneBase* scene = m_poScene.get()) scene->stopAllActions();
  m_poScene = {};
  DeleteEntities();
  DeleteControllers();
  UnbindBattlePorts();
  StopLooseRand();
  BattleLoading::ReleaseResources();
  m_poGameNode->stopAllActions();
  m_poGameNode->removeAllChildren();
  m_poGameNode = nullptr;
  m_poArenaLayer = nullptr;
  m_oYuanLi = {};  // it may have been another player's
  SkillEditorData::GetInstance()->ResetSkillEditorData();
  FormationEditorData::GetInstance()->ResetFormationEditorData();
  BattleAudioResourceUnload();
  Data().ResetBattleData();
  setMultiTouchEnabled(false);
}

static void Recycle(CoreObject* object) {
  if (Eff::BonesNode* model = object->GetBonesModel()) model->RecycleDragonbone();
}

void CoreManager::DeleteEntities() {
  for (Objects* objects :
       {&m_mapEnemy, &m_mapMarkedBullet, &m_mapEnemyBullet, &m_mapHeroBullet, &m_mapSpecial})
    for (const auto& [id, object] : *objects) object->Unlink();
  if (m_poHero) m_poHero->Unlink();
  Barrage().clearScenario();  // scripts give back the entities that they hold
  if (Data().getArenaBattleFlag())
    for (const auto& [id, enemy] : m_mapEnemy) Recycle(enemy);
  for (Objects* objects :
       {&m_mapEnemy, &m_mapMarkedBullet, &m_mapEnemyBullet, &m_mapHeroBullet, &m_mapSpecial})
    for (const auto& [id, object] : std::exchange(*objects, {})) delete object;
  if (m_poHero) Recycle(m_poHero);
  delete std::exchange(m_poHero, nullptr);
  DeleteDiscarded();
  m_oBodies.Clear();
}

void CoreManager::DeleteControllers() {
  m_poStory.reset();
  m_poEndedStory.reset();
  m_poScenario.reset();
  m_poSkill.reset();
  m_poBuff.reset();
  m_poCollision.reset();
  m_poEffMgr.reset();
  m_poServo.reset();
  m_poArena.reset();
  m_poNet.reset();
}

void CoreManager::PauseBattle() {
  const bool can = m_bRunning && m_bReal && !m_bPaused && GetGameResult() == kNoResult &&
                   !Data().getArenaBattleFlag() && Barrage().GetClock() > 500;
  if (can) Hud().ShowPause();
}

void CoreManager::SetYuanLiConfig(bool isExplicit, bool enabled, unsigned char element) {
  m_oYuanLi = {isExplicit, enabled, element};
}

void CoreManager::DoAttributeApply(CoreObject* object, const std::vector<tagSTblBattleAttrValue>& values,
                                   bool remove, bool refreshLife) {
  for (const auto& value : values)
    object->m_oAttr.Add(value.AttrID, float(remove ? -value.Value : value.Value));
  auto* entity = dynamic_cast<CoreEntity*>(object);
  if (entity && refreshLife) entity->RefreshBloodLimit();
}
