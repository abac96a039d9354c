// Battles of the sample stages, without a server.
#include "app/scene_manager.h"
#include "battle/battle_data.h"
#include "battle/editor/formation_editor_data.h"
#include "battle/editor/skill_editor_data.h"
#include "engine/layout.h"
#include "host/openers.h"
#include "model/player.h"
#include "net/port.h"

using namespace engine;

static void fight(int stage, void (*mode)(BattleData&)) {
  setStandIns(true);
  net::port().scene = [] { return int(kSceneLogin); };
  CGMPlayer::GetInstance()->m_oChuZhanBag.m_oLineUp.m_nPlane = 710;
  BattleData& data = *BattleData::GetInstance();
  data.ResetBattleData();
  tagGMDT_PROP_BAG strength;
  strength.m_oVecProps = {{1, 5000}, {3, 100}};  // life, attack
  data.SetPropBag(strength);
  data.setCampaignID(static_cast<Word>(stage));
  mode(data);
  SceneManager::GetInstance()->DirectGotoScene(kSceneBattle);
}

void addBattleOpeners(std::vector<Opener>& all) {
  static constexpr struct {
    const char *name, *help;
    int stage;
    void (*mode)(BattleData&);
  } battles[] = {
      {"1", "a short stage with a boss", 1, [](BattleData&) {}},
      {"endless", "the endless expedition", 2, [](BattleData& data) { data.setInfiniteBattleFlag(true); }},
      {"nuclear", "the nuclear crisis", 2, [](BattleData& data) { data.setNuclearCrisisFlag(true); }},
      {"duel", "against another player's plane", 3,
       [](BattleData& data) {
         data.setArenaBattleFlag(true);
         data.setArenaBattleWin(true);
         data.setArenaBattleMemberID(710);
       }},
      {"skills", "the designers' editor of skills", 1,
       [](BattleData&) { SkillEditorData::GetInstance()->setEnable(true); }},
      {"formations", "the designers' editor of formations", 1,
       [](BattleData&) { FormationEditorData::GetInstance()->setEnable(true); }},
  };
  for (const auto& battle : battles)
    all.push_back({"battle", battle.name, battle.help, [&battle] { fight(battle.stage, battle.mode); }});
}
