// How each mode's battle ends.
#include "battle/core/battle_result.h"

#include "base/format.h"
#include "base/md5.h"
#include "battle/battle_data.h"
#include "battle/battle_net_ctrl.h"
#include "battle/core_manager.h"
#include "battle/results/after_battle.h"
#include "battle/scenario/modes.h"
#include "battle/scenario/scenario.h"
#include "battle/scene/battle_ui_layer.h"
#include "engine/sound.h"
#include "features/boss/full_boss_data.h"
#include "features/nuclear/nuclear_crisis_data.h"
#include "features/tower/boss_tower_data.h"
#include "features/yuanli/yuan_li_data.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/packets/campaign.h"
#include "net/packets/dark.h"
#include "net/packets/hero_campaign.h"
#include "net/packets/world_boss.h"
#include "platform/settings/build_settings.h"

static constexpr Byte kWonOutcome = 1, kLostOutcome = 2;

std::string GetDarkToken() {
  const BattleData& data = *BattleData::GetInstance();
  return Md5(Format("%u:%u:%u:", data.getSeed(), data.getDarkBossID(), data.ReviveCount) +
             battleSalts().dark);
}

// --- One function a mode that needs more than a line ---

static void EndNuclearCrisis() {
  const BattleScenarioCtrl* scenario = CoreManager::GetInstance()->GetScenario();
  const auto* mode = scenario ? scenario->GetNuclearMode() : nullptr;
  const unsigned score = mode ? mode->GetNuclearCrisisScore() : 0;
  NuclearCrisisData* model = NuclearCrisisData::GetInstance();
  const std::string text = Format("%u:%u:%u:%d:", BattleData::GetInstance()->getSeed(),
                                  model->getStartValue(), CGMPlayer::GetInstance()->m_nVipLevel, int(score));
  model->EndBattle(int(score), Md5(text + battleSalts().nuclear),
                   [score] { Hud().ShowNuclearBattleWnd(score); });
}

static void EndWorldBoss() {
  const FullBossData& model = *FullBossData::GetInstance();
  tagGMPKG_FULL_BOSS_ATTACK_END_REQ request;
  request.m_oVecDamage = model.GetDamageBytes();
  const std::string text = Format("%u:%u:%llu:", model.getSeed(), model.getStartTime(), model.GetDamage());
  request.m_strToken = Md5(text + battleSalts().worldBoss);
  const auto leaveIfRefused = [](void* answer) {  // the packet's handler has shown the result, or the error
    if (static_cast<tagGMPKG_FULL_BOSS_ATTACK_END_ACK*>(answer)->m_nResult != 0) AfterBattle::GoHome();
  };
  if (BattleNetCtrl* net = CoreManager::GetInstance()->GetNet()) net->TrySend(request, leaveIfRefused);
}

static void ShowLost() { Hud().ShowAfterBattleDialog(true, false); }

static void LoseHeroCampaign() {
  tagGMPKG_HEROCAMP_END_REQ request;
  request.m_nOutcome = kLostOutcome;
  NetCtrl::GetInstance()->Send(request);
  ShowLost();
}

static void LoseDarkHunt() {
  tagGMPKG_DARK_END_BATTLE_REQ request;
  request.m_nOutcome = kLostOutcome;
  request.m_strToken = GetDarkToken();
  NetCtrl::GetInstance()->Send(request);
  ShowLost();
}

static void WinCampaign() {
  tagGMPKG_CAMP_RESULT_REQ request;
  request.m_nOutcome = kWonOutcome;
  request.m_oWin.m_nRate = Word(BattleData::GetInstance()->GetCrystalShare());
  Hud().InvokeResultPanel(request);
}

static void LoseCampaign() {
  tagGMPKG_CAMP_RESULT_REQ request;
  request.m_nOutcome = kLostOutcome;
  NetCtrl::GetInstance()->Send(request);
  ShowLost();
}

// --- The first mode whose flag is set ---

struct ModeEnd {
  bool (BattleData::*flag)() const;
  void (*won)();
  void (*lost)();
};

static void EndArena(bool won) {
  // Nothing starts a duel for a nebula mine; a won one would stand still here.
  if (!won || !BattleData::GetInstance()->getNebulaMineFlag()) Hud().ShowArenaBattleWnd(won);
}

static constexpr ModeEnd kModes[] = {
    {&BattleData::getInfiniteBattleFlag, [] { Hud().sendInfiniteBattleQuitReq(); },
     [] { Hud().sendInfiniteBattleQuitReq(); }},
    {&BattleData::getArenaBattleFlag, [] { EndArena(true); }, [] { EndArena(false); }},
    {&BattleData::getYuanLiTowerFlag, [] { YuanLiData::GetInstance()->EndBattle(); }, ShowLost},
    {&BattleData::getBossTowerFlag, [] { BossTowerData::GetInstance()->EndBattle(); }, ShowLost},
    {&BattleData::getNuclearCrisisFlag, EndNuclearCrisis, EndNuclearCrisis},
    {&BattleData::getEliteBattleFlag, [] { Hud().InvokeHeroResultPanel(); }, LoseHeroCampaign},
    {&BattleData::getWarBattleFlag, [] { Hud().InvokeWarResultPanel(); }, ShowLost},
    {&BattleData::getMysteryWarBattleFlag, [] { Hud().InvokeMysteryWarResultPanel(); }, ShowLost},
    {&BattleData::getCorpsBattleFlag, [] { Hud().ShowCorpsBattleWnd(); }, [] { Hud().ShowCorpsBattleWnd(); }},
    {&BattleData::getDarkBattleFlag, [] { Hud().sendDarkBattleQuitReq(); }, LoseDarkHunt},
    {&BattleData::getFullBossFlag, EndWorldBoss, EndWorldBoss},
};

void BattleData::SendResult(bool win) {
  const bool achieved = win || getInfiniteBattleFlag() || getNuclearCrisisFlag() || getFullBossFlag();
  engine::sound().stopMusic();
  engine::sound().playEffect(achieved ? "audio/battle/effect/battle_win.mp3"
                                      : "audio/battle/effect/battle_lose.mp3");
  for (const ModeEnd& mode : kModes)
    if ((this->*mode.flag)()) return win ? mode.won() : mode.lost();
  if (win) {
    WinCampaign();
  } else {
    LoseCampaign();
  }
}
