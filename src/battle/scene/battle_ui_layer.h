#pragma once
#include "base/scene_base.h"
#include "base/ui.h"

struct tagGMPKG_CAMP_RESULT_REQ;

// What the player sees over the battle field. A widget that the mode's layout lacks is none: writing to it
// does nothing.
class BattleSceneUILayer : public UIBaseLayer {
 public:
  void ShowPause() {}
  void HeroHit() {}
  void KillHint(unsigned /*streak*/) {}
  void KillInstant() {}

  // --- The end: result windows, and requests whose answers open them ---
  void ShowAfterBattleDialog(bool /*show*/, bool /*won*/) {}
  void ShowArenaBattleWnd(bool /*won*/) {}
  void ShowCorpsBattleWnd() {}
  void ShowNuclearBattleWnd(unsigned /*score*/) {}
  void InvokeResultPanel(tagGMPKG_CAMP_RESULT_REQ&) {}
  void InvokeHeroResultPanel() {}
  void InvokeWarResultPanel() {}
  void InvokeMysteryWarResultPanel() {}
  void sendDarkBattleQuitReq() {}
  void sendInfiniteBattleQuitReq() {}

  struct SkillButton {
    Ui m_oButton, m_oIcon, m_oProgress, m_oCountdown;
  };
  Ui m_oPauseButton, m_oFinalButton, m_oEnergy;
  SkillButton m_oSkill, m_oThunder;
  Ui m_oBombCount;
  Ui m_oHeroBlood, m_oArenaHeroBlood, m_oArenaOpponentBlood;
  Ui m_oEndlessPanel, m_oScore, m_oBestScore, m_oRankNow, m_oRankNext, m_oTaskPending, m_oTaskDone;
  Ui m_oKillCount, m_oBoxCount;
  Ui m_oBossPanel, m_oBossLevel, m_oBossName, m_oBossBarCount, m_oBossBar[7];
  Ui m_oCorpsCountdown;
};

BattleSceneUILayer& Hud();  // the battle's, or one without widgets
