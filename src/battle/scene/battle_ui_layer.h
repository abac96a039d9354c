/*
 * Declares the layer over the battle field, which is both a set of public widget handles and the
 * place where result windows are opened. InitLayer fills the handles once, and which of them are
 * filled depends on the mode. Code elsewhere in the battle reaches them through Hud() and writes
 * to them directly, so renaming or rebinding one affects callers outside the class. Result windows
 * are held weakly in one slot per kind.
 */
#pragma once
#include "base/scene_base.h"
#include "base/ui.h"
#include "engine/events.h"

struct ArenaBattleLoseWnd;
struct ArenaBattleWinWnd;
class BattleLoseWnd;
class BattleWinWnd;
class ChooseCardWnd;
struct CorpsBattleWnd;
class DarkBattleWinWnd;
class InfiniteBattleWnd;
struct MineBattleLoseWnd;
struct MineBattleWinWnd;
struct NuclearBattleWnd;
namespace normal_scene_ui {
class FullBossWinWnd;
}
struct tagGMDT_CAMP_RESULT_WIN;
struct tagGMPKG_CAMP_RESULT_ACK;
struct tagGMPKG_CAMP_RESULT_REQ;
struct tagGMPKG_FULL_BOSS_ATTACK_END_ACK;

// What the player sees over the battle field. A widget that the mode's layout lacks is none: writing to it
// does nothing.
class BattleSceneUILayer : public UIBaseLayer {
 public:
  ~BattleSceneUILayer() override;
  void InitLayer() override;
  void update(float dt) override;

  void ShowPause();
  void HeroHit();
  void KillHint(unsigned streak);
  void KillInstant();

  // --- The end: result windows, and requests whose answers open them (result_handoff.cpp) ---
  void ShowAfterBattleDialog(bool show, bool won);
  void ShowInfiniteBattleDialog(bool show);
  ChooseCardWnd* ShowChooseCardDialog(bool show);
  void ShowArenaBattleWnd(bool won);
  void ShowCorpsBattleWnd();
  void ShowDarkBattleWinWnd();
  void ShowNuclearBattleWnd(unsigned score);
  void InvokeResultPanel(tagGMPKG_CAMP_RESULT_REQ& request);
  void InvokeHeroResultPanel();
  void InvokeWarResultPanel();
  void InvokeMysteryWarResultPanel();
  void sendDarkBattleQuitReq();
  void sendInfiniteBattleQuitReq();

  struct SkillButton {
    // The button, icon and countdown come from the layout; m_oProgress is made in code and laid
    // over the button.
    Ui m_oButton, m_oIcon, m_oProgress, m_oCountdown;
  };
  // m_oEnergy is likewise made in code, and only where the layout has the final button.
  Ui m_oPauseButton, m_oFinalButton, m_oEnergy;
  SkillButton m_oSkill, m_oThunder;
  Ui m_oBombCount;
  // The first is bound by the ordinary display and the world boss, from different bars; the other
  // two belong to the duel.
  Ui m_oHeroBlood, m_oArenaHeroBlood, m_oArenaOpponentBlood;
  // Bound in ordinary battles, whatever the flags, with the panel shown only in endless ones. A
  // nuclear battle points m_oBestScore at the kill count's label.
  Ui m_oEndlessPanel, m_oScore, m_oBestScore, m_oNextRankScore, m_oNextRankReached, m_oTaskPending,
      m_oTaskDone;
  Ui m_oKillCount, m_oBoxCount;
  // m_oBossBar runs from the lowest bar to the topmost, which is not the order of the numbers in
  // the widgets' names.
  Ui m_oBossPanel, m_oBossLevel, m_oBossName, m_oBossBarCount, m_oBossBar[7];
  // Filled for the guild's boss and the world boss only; update() rewrites it each frame for the
  // latter.
  Ui m_oBossClock;

 private:
  bool IsOfBattle() const;  // not the one that stands in while there is none

  void InitBattleMainUIDisplay();
  void InitArenaBattleMainUIDisplay();  // mode_huds.cpp
  void InitCorpsBattleMainUIDisplay();
  Ui InitFullBossUIDisplay();  // answers its head panel
  void handleSkipArenaBattleBtnTouchEvent();
  void FindSkillButtons();
  void FindBossPanel();
  void FindScores();
  void ShowEndless();
  void ShowNuclear();
  void AddHeroHit();
  void AddEnergyTimer();
  void PlaceHead(Ui head);
  void FrameTallScreen(const Ui& head);
  void handlePauseBattleBtnTouchEvent();
  void FinalSkill();
  void ManualSkill();
  void ThunderSkill();
  void ShowKillHint(bool on);

  template <class Wnd, class Prepare>
  Wnd* MakeResult(engine::Weak<Wnd>& slot, const Prepare& prepare);
  template <class Wnd>
  Wnd* ShowResult(engine::Weak<Wnd>& slot, bool show = true);
  void ShowVictory(tagGMPKG_CAMP_RESULT_ACK& answer);
  void ShowVictory(const tagGMDT_CAMP_RESULT_WIN& win);
  template <class Request>
  void InvokeLadderResult();
  void OnFullBossEndCallback(const tagGMPKG_FULL_BOSS_ATTACK_END_ACK& answer);

  // An empty m_oRoot means that the layout could not be loaded. Strip 0 is for modes that count
  // points. The hint is made of background, number and caption, in this order.
  Ui m_oRoot, m_oStrip[2], m_oKillHint[3];
  Ui m_oHeroHit;
  engine::Weak<engine::Node> m_oInstantKill;
  // 0 while nothing is listened to, which the destructor checks.
  engine::Events::Handle m_nFullBossEnd = 0;

  // Weak, so a slot keeps no window alive and has to be tested before use.
  engine::Weak<BattleWinWnd> m_oWin;
  engine::Weak<BattleLoseWnd> m_oLose;
  engine::Weak<ChooseCardWnd> m_oChooseCard;
  engine::Weak<InfiniteBattleWnd> m_oInfinite;
  engine::Weak<ArenaBattleWinWnd> m_oArenaWin;
  engine::Weak<ArenaBattleLoseWnd> m_oArenaLose;
  engine::Weak<MineBattleWinWnd> m_oMineWin;
  engine::Weak<MineBattleLoseWnd> m_oMineLose;
  engine::Weak<NuclearBattleWnd> m_oNuclear;
  engine::Weak<CorpsBattleWnd> m_oCorps;
  engine::Weak<DarkBattleWinWnd> m_oDark;
  engine::Weak<normal_scene_ui::FullBossWinWnd> m_oFullBoss;
};

// Never null, so the result needs no test. Don't keep the reference beyond the battle: the next
// call may answer another layer.
BattleSceneUILayer& Hud();  // the battle's, or one without widgets
