/*
 * Runs the course of one battle on its map. The constructor loads and checks the map, and update
 * then moves the stage, its picture and the game modes on by one frame. Stage decides what happens
 * and asks for it through Host, which passes the request on to the battle core, the barrage or the
 * field. Two states limit what works: without a real core the field and the modes are null, and
 * with a faulty map m_bPlays stays false, so the stage isn't stepped. Members that outside code
 * may call at such times check for this first.
 */
#include "battle/scenario/scenario.h"

#include <algorithm>

#include "base/scene_base.h"
#include "battle/barrage/mgr.h"
#include "battle/barrage/plus.h"
#include "battle/battle_data.h"
#include "battle/core/core_servo.h"
#include "battle/core/monster_ctrl.h"
#include "battle/core_manager.h"
#include "battle/editor/formation_editor_data.h"
#include "battle/editor/skill_editor_data.h"
#include "battle/results/after_battle.h"
#include "battle/scenario/arena_shields.h"
#include "battle/scenario/battle_story.h"
#include "battle/scenario/map_text.h"
#include "battle/scenario/modes.h"
#include "battle/scenario/stage.h"
#include "battle/scenario/stage_field.h"
#include "battle/scenario/stage_shows.h"
#include "battle/scene/guider.h"
#include "battle/shortcuts.h"
#include "effects/primitives/spiner.h"
#include "engine/director.h"
#include "engine/layout.h"
#include "engine/log.h"

// --- What the stage asks for ---

struct BattleScenarioCtrl::Host : StageHost {
  // Keeps a plain reference. The scenario owns its host, so it outlives it.
  explicit Host(BattleScenarioCtrl& scenario) : o(scenario) {}
  float GetClock() override { return Barrage().GetClock(); }
  bool IsNoMonster() override { return Core().IsNoMonster(); }
  unsigned PushEnemy(const StageEnemy& enemy) override {
    Barrage().SetLastPlusAllocatedID(0);  // stays so when no unit comes of it
    return Core().PushEnemy(enemy.place, enemy.scroll, static_cast<unsigned short>(enemy.classId),
                            static_cast<unsigned short>(enemy.level), enemy.layer, unsigned(enemy.ai),
                            enemy.zOrder);
  }
  void GroupKilled() override {
    o.m_poInfinite->NotifyKillGroup();
    Core().GetServo()->GetGuider().NotifyGroupKill();
  }
  void StopRush() override { o.doStopRush(); }

  void AddTile(unsigned tile, float center) override {
    // The number is used as an index without a check. For the loops' tiles the constructor has
    // made sure of it with DropUnknownTiles and FindMapFault.
    o.m_poField->AddTile(o.m_poStage->m_oMap.templates[tile], center);
  }
  void DropTile() override { o.m_poField->DropTile(); }
  void ShowTransition(const std::string& file, float y) override { o.m_poField->_loadTranstion(file, y); }

  int IsInBossRoom() override { return Core().GetServo()->IsInBossRoom(); }
  bool IsHardTriggered() override { return o.m_poHardPlus->IsHardTriggered(); }
  bool IsStoryRunning() override { return Core().IsStoryRunning(); }
  void AllowSkills(bool on) override { Core().SetCanUseSkill(on, false); }
  void ShowHint(const HintDef& hint) override;
  uint8_t PlayEffect(int layer, const std::string& name) override {
    return o.m_poField->PlayEffect(layer, name);
  }
  bool StopEffect(uint8_t id) override { return o.m_poField->StopEffect(id); }
  void StopEffects() override { o.m_poField->StopEffects(); }
  bool Pass() override {
    o.SetGameResult(kWon);
    // Reads the result back, so the stage hears true only if the battle really counts as won.
    return o.m_eResult == kWon;
  }
  void BeginStory(uint16_t story) override {
    // The story's number goes into the callback, so that the stage is told which story has ended.
    Core().StoryBegin(story, [this, story](BattleStory*) { o.m_poStage->StoryEnded(story); });
    Barrage().eliminateAllBullets();
  }
  void BeginPet(const SummonPetDef& pet) override;
  void EndPet() override { Core().m_oLittlePet.m_bSummoned = false; }

  BattleScenarioCtrl& o;
};

void BattleScenarioCtrl::Host::ShowHint(const HintDef& hint) {
  BattleCoreServo& servo = *Core().GetServo();
  BattleMapContext& context = o.m_poStage->m_oContext;
  // The value 3 leaves the boss room, 1 and 2 enter it with a warning, and anything else shows the
  // hint's picture. When entering, the duration goes to the servo and no picture is made.
  if (hint.bossRoomInOut == 3) return servo.SetInBossRoom(false, false, 3);
  if (hint.bossRoomInOut == 1 || hint.bossRoomInOut == 2) {
    servo.SetInBossRoom(true, hint.bossRoomInOut == 2, float(hint.duration));
    if (hint.bossRoomInOut == 1 && BattleData::GetInstance()->getStoryBattleFlag())
      for (int i = 0; i < 4; ++i) Core().HP_Increas();
    return ShowBossWarning(context);
  }
  const engine::Size window = engine::director().getDesignSize();
  const auto picture = engine::make<engine::Sprite>(hint.effect);
  // Centred, at 1.2 times half the height, which is 60% of the way up.
  picture->setPosition(window.width / 2, window.height / 2 * 1.2f);
  Core().GetGameNode()->add(picture, 99999);
  // Turns the duration into frames: 3 gives 180. The product is made in 64 bits because 40000000
  // times 60 wouldn't fit an int, then it is held between 0 and 1 << 30.
  context.ShowHint(picture, int(std::clamp<int64_t>(int64_t(hint.duration) * 60, 0, 1 << 30)));
}

void BattleScenarioCtrl::Host::BeginPet(const SummonPetDef& pet) {
  // The first id says how to take the second: with 0 it is a skill script, with 6000 a little pet.
  // Other values do nothing.
  if (pet.memberId0 == 0) Core().TriggerSkillScript(pet.memberId1);
  if (pet.memberId0 != 6000) return;
  Core().SummonLittlePet(pet.memberId1, pet.settleScale);
  Core().m_oLittlePet.m_bSummoned = true;
}

// --- The battle's course ---

BattleScenarioCtrl::BattleScenarioCtrl(unsigned short mapId)
    : m_poHost(std::make_unique<Host>(*this)), m_poStage(std::make_unique<Stage>(*m_poHost)) {
  // Without a real core only the host and the stage exist. The stage is built on the host, so the
  // class has to declare the host first.
  if (!Core().IsReal()) return;
  m_poField = std::make_unique<StageField>(Core().GetScene(), Core().GetGameNode());
  m_poInfinite = std::make_unique<BattleInfiniteMode>();
  m_poNuclear = std::make_unique<BattleNuclearCrisisMode>();
  m_poHardPlus = std::make_unique<BattleHardPlus>();
  BattleMap& map = m_poStage->m_oMap;
  DoLoadMap(mapId, map, m_poInfinite.get(), m_poNuclear.get());
  // Has to come before FindMapFault. Otherwise a single unknown tile would make the whole map
  // unplayable, although its other tiles can do.
  DropUnknownTiles(map);
  m_poInfinite->SetContext(GetMapContext());
  m_poNuclear->SetContext(GetMapContext());
  m_poHardPlus->SetContext(&map, GetMapContext());
  const std::string fault = FindMapFault(map);
  m_bPlays = fault.empty();
  if (!m_bPlays) {
    engine::log("map %u can't be played: %s", mapId, fault.c_str());
    m_bRefused = mapId != 0 || !engine::hasStandIns();  // an empty field stands in for no stage at all
    return;
  }
  m_poField->BuildBackground(map);
  m_poStage->_initGroundMap();
  m_poField->Place(0, m_poStage->GetScale());
}

// Stands here because Host is complete only in this file, and a unique_ptr needs the complete type
// to delete it.
BattleScenarioCtrl::~BattleScenarioCtrl() = default;

bool BattleScenarioCtrl::EnterHero() {
  // True only for the first call, which update uses to know the battle's first frame. A refused
  // map gets a message and leaves instead of adding the hero, and the skill editor adds none here.
  if (std::exchange(m_bHeroEntered, true)) return false;
  constexpr uint32_t voidBattle = 1000563;
  if (m_bRefused)
    AfterBattle::TellAndLeave(voidBattle, [] { AfterBattle::Leave(AfterBattle::GivenUp); });
  else if (!IsEditingBattle())
    Core().AddHero(0, {}, 0);
  return true;
}

void BattleScenarioCtrl::update() {
  // Comes before the check for the field, so the hero enters even when there is nothing to draw.
  const bool first = EnterHero();
  if (!m_poField) return;
  Stage& stage = *m_poStage;
  m_poField->_updateMaskLayer();
  if (m_bPlays) {
    // The stage scrolls first, so that the field is placed with this frame's offset and not the
    // last one's.
    stage._updateGroundMap();
    m_poField->Place(stage.m_oContext.m_fOffset, stage.GetScale());
    const bool story = Core().IsStoryRunning();
    // Each frame that a story runs or the guider holds monsters back, the stage is delayed by that
    // frame's 16.7 ms.
    if (story || !Core().GetServo()->GetGuider().CanFlushMonster()) stage.Delay(1000.f / 60);
    // Monsters and conditions go on after a loss, but not after any other result.
    if (m_eResult == kNoResult || m_eResult == kLost) {
      // New groups also wait while a hint is on screen. Conditions and fixed monsters don't.
      if (!story && !stage.m_oContext.m_poHint) stage._updateGroups();
      if (!first) stage._checkExpressions();
      stage._updateFixedMons();
    }
  }
  // This and the background go on even when the map can't be played. The modes below don't.
  StepVictory();
  m_poField->_updateBGImage(stage.m_oMap);
  if (!m_bPlays) return;
  m_poInfinite->update();
  m_poNuclear->update();
  m_poHardPlus->update();
}

void BattleScenarioCtrl::NotifyKill(unsigned id) { m_poStage->NotifyKill(id); }

void BattleScenarioCtrl::SendBossKillMsg(BS_Vec2 place) {
  // The modes are made together with the field, so this one check covers them too.
  if (!m_poField) return;
  m_poInfinite->SendBossKillMsg(place);
  m_poNuclear->SendBossKillMsg(place);
}

void BattleScenarioCtrl::RefreshNewMonster() {
  // Only marks the units. The list itself isn't changed while it is walked.
  for (BarrageObjPlus* unit : Barrage().m_oVecPlus) unit->SetDead();
}

void BattleScenarioCtrl::RefreshNewGroup() {
  // Names group 0, which is the edited group once the map's groups are replaced below.
  GetMapContext()->m_oTrack[0].Start({{0, 0}}, Barrage().GetClock());
  const GroupDef group = MapText::ToGroup(FormationEditorData::GetInstance()->getGroupDef());
  // Loads what the monsters need before the new group is put in place.
  for (const GroupMonster& monster : group.monsters)
    CoreEnemyFactory::LoadResource(static_cast<unsigned short>(monster.classId),
                                   static_cast<unsigned char>(monster.level));
  m_poStage->m_oMap.groups = {group};
  RefreshNewMonster();
}

// --- The map ---

BattleMapContext* BattleScenarioCtrl::GetMapContext() { return &m_poStage->m_oContext; }

// Scales x around 320 and y from 0, after adding the scroll. At scale 0.5 and offset 100, (420,
// 200) becomes (370, 150). SkyToGround undoes the same steps in reverse, so a change here needs
// one there.
BS_Vec2 BattleScenarioCtrl::GroundToSky(BS_Vec2 place) const {
  const float s = m_poStage->GetScale();
  return {(place.x - 320) * s + 320, (place.y + GetScrollOffset()) * s};
}
BS_Vec2 BattleScenarioCtrl::SkyToGround(BS_Vec2 place) const {
  // A scale of 0 is taken as 1, to avoid dividing by it.
  const float s = m_poStage->GetScale() != 0 ? m_poStage->GetScale() : 1;
  return {(place.x - 320) / s + 320, place.y / s - GetScrollOffset()};
}
float BattleScenarioCtrl::GetSceneScale() const { return m_poStage->GetScale(); }
void BattleScenarioCtrl::SetScale(float scale, unsigned seconds) { m_poStage->SetScale(scale, seconds); }
unsigned BattleScenarioCtrl::GetSpeed() const { return m_poStage->GetSpeed(); }
unsigned BattleScenarioCtrl::GetAskedSpeed() const { return m_poStage->GetAskedSpeed(); }
void BattleScenarioCtrl::SetSpeed(float speed, unsigned seconds, bool force) {
  m_poStage->SetSpeed(speed, seconds, force);
}
float BattleScenarioCtrl::GetScrollOffset() const { return m_poStage->m_oContext.m_fOffset; }
bool BattleScenarioCtrl::ShowShadow() const {
  if (!m_poField) return false;
  // The order matters: a map that can't be played may have no loop to look up, and then the shadow
  // is shown.
  return !m_bPlays || m_poStage->m_oMap.loops[m_poStage->m_oContext.m_nLoop].shadowOn;
}

// Null when there is no field, so callers have to check.
engine::Node* BattleScenarioCtrl::GetLayer(BattleSceneEffectLayer layer) const {
  return m_poField ? m_poField->GetLayer(int(layer)) : nullptr;
}
engine::Node* BattleScenarioCtrl::GetMapLayer() const {
  return m_poField ? m_poField->GetMapLayer() : nullptr;
}
unsigned char BattleScenarioCtrl::PlayEffect(BattleSceneEffectLayer layer, const std::string& name) {
  // Returns 0 when there is no field to play on.
  return m_poField ? m_poField->PlayEffect(int(layer), name) : 0;
}
void BattleScenarioCtrl::SetVisualMask(bool on, float radius, float seconds) {
  if (m_poField) m_poField->SetVisualMask(on, radius, seconds);
}

// --- What scripts keep here ---

void BattleScenarioCtrl::SetSceneVar(const std::string& name, int value) {
  m_poStage->m_mapVar[name] = value;
}
int BattleScenarioCtrl::GetSceneVar(const std::string& name) const { return m_poStage->GetSceneVar(name); }
void BattleScenarioCtrl::SetGMstData(unsigned id, GMstData data) {
  // Set whatever the caller passed. Data already kept under the same id is replaced.
  data.m_bPresent = 1;
  m_mapGMst[id] = data;
}
GMstData BattleScenarioCtrl::GetGMstData(unsigned id) const {
  // Uses find so that asking for an unknown id adds nothing. The answer is then a default one.
  const auto it = m_mapGMst.find(id);
  return it == m_mapGMst.end() ? GMstData{} : it->second;
}
std::pair<int, int> BattleScenarioCtrl::GetSummonMonsterByIndex(unsigned index) const {
  const std::vector<IDandLevel>& summons = m_poStage->m_oMap.summons;
  // Past the end, or when the map lists no summons, the id is -1. The index counts from 0 over the
  // pairs that ToPairs could read.
  if (index >= summons.size()) return {-1, 0};
  return {summons[index].id, summons[index].level};
}
