/*
 * Fills the windows for lost battles and for won duels with the figures that the battle's data
 * holds. The defeats share Load, which closes the window on a tap and wires three shortcut buttons
 * that leave a dialog path behind before closing. The arena's two windows share ShowArenaPoints,
 * and both take something away again for the nebula mine.
 */
#include <algorithm>

#include "base/text.h"
#include "battle/battle_data.h"
#include "battle/results/result_wnds.h"
#include "battle/shortcuts.h"
#include "dialogs/normal_scene_data.h"

static void ShowArenaPoints(const Ui& root) {
  constexpr unsigned crossArenaPoints = 540, arenaPoints = 7;
  root["Image_Icon_Jifen"].Image(
      Format("dailyicon/%u.png", Data().getCrossArenaFlag() ? crossArenaPoints : arenaPoints));
  root["Label_Get_Integral_Number"].Text(Data().getArenaBattleScore());
}

// --- Defeats ---

void BattleLoseWnd::Load(const char* file) {
  // In the order of panels 1 to 3; the second and third lead to the same dialog.
  static constexpr Dialog_Type shortcuts[] = {kDialogLeaderEquip, kDialogBattlePlane, kDialogBattlePlane};
  LoadOverBattle(file, 10);
  ReceiveMessage(nullptr);
  OnAnyTap([this] { Close(Lost); });
  for (int number = 1; const Dialog_Type type : shortcuts) {
    const Ui panel = m_oRoot[Format("Panel_Settlement_Failure_Bg%d", number++)];
    // The type is captured by value, for the tap comes after the loop has ended. The old path is
    // cleared first, so that the new one starts with the chosen dialog.
    panel["Button_Checkpoint_Saodang"].Tap(engine::guarded(this, [this, type] {
      NormalSceneData::GetInstance()->ClearDialogPath();
      NormalSceneData::GetInstance()->PushDialogPath(type);
      Close(Lost);
    }));
  }
}

void BattleLoseWnd::InitWnd(void*) {
  Load("Battle_Checkpoint_Lose.json");
  LetTouchesThrough({"Panel_Checkpoint_Root_Top", "Panel_Checkpoint_Root_Bottom"});
}

void ArenaBattleLoseWnd::InitWnd(void*) {
  Load("Normal_Arena_Lose.json");
  LetTouchesThrough({"Panel_Arena_Root_Top", "Panel_Arena_Root_Bottom"});
  ShowArenaPoints(m_oRoot);
  // A nebula mine battle uses this window too but shows no points, so what ShowArenaPoints has
  // just filled in is hidden again.
  if (!Data().getNebulaMineFlag()) return;
  for (const char* name : {"Label_Get_Integral", "Image_Icon_Jifen", "Label_Get_Integral_Number"})
    m_oRoot[name].Hide();
}

void MineBattleLoseWnd::InitWnd(void*) {
  Load("Normal_Mine_Plunder_Lose.json");
  LetTouchesThrough({"Panel_Arena_Root_Top", "Panel_Arena_Root_Bottom"});
}

// --- Victories ---

void ArenaBattleWinWnd::InitWnd(void*) {
  LoadOverBattle("Normal_Arena_Clearing.json", 10);
  OnAnyTap([this] { Close(Won); });
  LetTouchesThrough({"Panel_Checkpoint_Root_Top", "Panel_Checkpoint_Root_Bottom"});
  ShowArenaPoints(m_oRoot);
  m_oRoot["Label_Ranking_Number1"].Text(Data().getArenaBattleRank1());
  m_oRoot["Label_Ranking_Number2"].Text(Data().getArenaBattleRank2());
  if (Data().getNebulaMineFlag()) m_oRoot["Panel_Checkpoint_Root_Bottom"].Hide();
}

void MineBattleWinWnd::InitWnd(void*) {
  constexpr uint32_t firstCaption = 4000440;  // of three, by the kind of plunder
  LoadOverBattle("Normal_Mine_Plunder_Win.json", 10);
  OnAnyTap([this] { Close(Won); });
  LetTouchesThrough({"Panel_Checkpoint_Root_Top", "Panel_Checkpoint_Root_Bottom"});
  // Kinds 0, 1 and 2 give captions 4000440, 4000441 and 4000442; a higher kind gets the last one,
  // so the number stays within the three.
  m_oRoot["Label_Ranking_Text"].Text(
      GetStr(firstCaption + std::min<uint32_t>(Data().getMinePlunderType(), 2)));
  m_oRoot["Image_Icon_Honor"].Image("dailyicon/50.png");
  m_oRoot["Label_Ranking_Integral"].Text(Data().getMinePlunderIntegral());
  m_oRoot["Label_Get_Honor_Number"].Text(Data().getMinePlunderHonor());
}
