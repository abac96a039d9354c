// Neutral until the scenario stands: the hero enters, no waves, no map.
#include "battle/core_manager.h"
#include "battle/scenario/battle_loading.h"
#include "battle/scenario/battle_story.h"
#include "battle/scenario/modes.h"
#include "battle/scenario/scenario.h"

BattleScenarioCtrl::BattleScenarioCtrl(unsigned short) {
  // Without a real battle the three mode pointers stay empty, so whoever uses them has to check.
  if (!CoreManager::GetInstance()->IsReal()) return;
  m_poInfinite = std::make_unique<BattleInfiniteMode>();
  m_poNuclear = std::make_unique<BattleNuclearCrisisMode>();
  m_poHardPlus = std::make_unique<BattleHardPlus>();
}
BattleScenarioCtrl::~BattleScenarioCtrl() = default;
void BattleScenarioCtrl::update() {
  // The flag lets the hero in once, with the first update, however often this is called.
  if (!m_bHeroEntered) CoreManager::GetInstance()->AddHero(0, {}, 0);
  m_bHeroEntered = true;
}
void BattleScenarioCtrl::SetGameResult(GameResult_t result) {
  // The first result stands; later ones are ignored.
  if (m_eResult == kNoResult) m_eResult = result;
}
void BattleScenarioCtrl::NotifyKill(unsigned) {}
void BattleScenarioCtrl::SendBossKillMsg(BS_Vec2) {}
// Ground and sky share one set of coordinates here, which fits the scale of 1 and the scroll
// offset of 0 told below.
BS_Vec2 BattleScenarioCtrl::GroundToSky(BS_Vec2 place) const { return place; }
BS_Vec2 BattleScenarioCtrl::SkyToGround(BS_Vec2 place) const { return place; }
float BattleScenarioCtrl::GetSceneScale() const { return 1; }
void BattleScenarioCtrl::SetScale(float, unsigned) {}
unsigned BattleScenarioCtrl::GetSpeed() const { return 0; }
void BattleScenarioCtrl::SetSpeed(float, unsigned, bool) {}
float BattleScenarioCtrl::GetScrollOffset() const { return 0; }
bool BattleScenarioCtrl::ShowShadow() const { return CoreManager::GetInstance()->IsReal(); }
engine::Node* BattleScenarioCtrl::GetLayer(BattleSceneEffectLayer) const { return nullptr; }
unsigned char BattleScenarioCtrl::PlayEffect(BattleSceneEffectLayer, const std::string&) { return 0; }
void BattleScenarioCtrl::SetVisualMask(bool, float, float) {}
int BattleScenarioCtrl::GetSceneVar(const std::string& name) {
  // Looks the name up without creating it; an unknown variable reads as 0.
  const auto it = m_mapVar.find(name);
  return it == m_mapVar.end() ? 0 : it->second;
}
void BattleScenarioCtrl::SetGMstData(unsigned id, GMstData data) {
  // Marks the copy, so each stored record counts as present whatever the caller had set. An
  // earlier record with the same id is replaced whole.
  data.m_bPresent = 1;
  m_mapGMst[id] = data;
}
GMstData BattleScenarioCtrl::GetGMstData(unsigned id) const {
  const auto it = m_mapGMst.find(id);
  return it == m_mapGMst.end() ? GMstData{} : it->second;
}
std::pair<int, int> BattleScenarioCtrl::GetSummonMonsterByIndex(unsigned) const { return {-1, 0}; }
// Neither callback is called, so nothing may depend on the end of a rush.
void BattleScenarioCtrl::StartRush(unsigned, float, NodeDone, NodeDone, engine::Node*, engine::Node*) {}
void BattleScenarioCtrl::doStopRush() {}
void BattleScenarioCtrl::EstablishShield() {}
void BattleScenarioCtrl::BreakShieldOfAttacker() {}
void BattleScenarioCtrl::BreakShieldOfDefender() {}
void BattleScenarioCtrl::EnterFinalStatus(bool on) {
  // Switching off does nothing: once set here, the final state stays.
  if (on) CoreManager::GetInstance()->m_bFinalState = true;
}
void BattleScenarioCtrl::MaskOnSkill(unsigned) {}

std::vector<ResLoadProtocol> BattleLoading::Load(unsigned short) { return {}; }
void BattleLoading::ReleaseResources() {}
// The list of forms is left as it was; only the return value tells that there is no configuration.
bool BattleLoading::GetModelBoxConfig(const std::string&, std::vector<ModelForm>&) { return false; }

BattleStory::BattleStory(engine::Node*, unsigned short id, Done done) : m_nId(id) {
  // The story is over at once: done runs inside the constructor, before the creator has its
  // pointer, so it must not expect the story to be stored anywhere yet.
  if (done) done(this);
}
BattleStory::~BattleStory() = default;
void BattleStory::Show() {}
