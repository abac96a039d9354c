// Every kind of battle, entered from its window, and the designers' editors.
#include "battle/battle_data.h"
#include "battle/editor/formation_editor_data.h"
#include "battle/editor/skill_editor_data.h"
#include "host/openers.h"
#include "host/samples/grants.h"
#include "host/samples/routes.h"
#include "ui/scene_manager.h"

template <class Editor>
static void openEditor() {
  enterSamples();
  struct {
    tagGMDT_PROP_BAG m_oPropBag;
  } begin;
  // The bag, the campaign and the editor's switch are set before the scene is asked for, so that
  // the battle can find them when it starts.
  ArmForBattle(begin);
  BattleData::GetInstance()->SetPropBag(begin.m_oPropBag);
  BattleData::GetInstance()->setCampaignID(1);
  Editor::GetInstance()->setEnable(true);
  SceneManager::GetInstance()->DirectGotoScene(kSceneBattle);
}

void addBattleOpeners(std::vector<Opener>& all) {
  // Each opener holds a reference to its battle, not a copy, so the samples must stay where they
  // are for as long as the openers can be called.
  for (const SampleBattle& battle : SampleBattles())
    all.push_back({"battle", battle.name, battle.help, [&battle] { openRoute({battle.steps}); }});
  all.push_back({"battle", "skills", "the designers' editor of skills", openEditor<SkillEditorData>});
  all.push_back(
      {"battle", "formations", "the designers' editor of formations", openEditor<FormationEditorData>});
}
