#include "ui/error_warning.h"

#include "base/screen.h"
#include "base/text.h"
#include "tables/frame_tables.h"
#include "ui/common_wnd.h"
#include "ui/global_logic_data.h"
#include "ui/message_wnd.h"
#include "ui/scene_manager.h"

namespace {
constexpr int kRecharge = 62, kNoDiamonds = 63, kNoGold = 64;

// Codes that lead the player to what is missing.
bool offerHelp(int code) {
  if (SceneManager::GetInstance()->GetSceneType() != kSceneHome) return false;
  if (code == kRecharge) {
    CommonWnd::ShowMessage({.text = GetStr(4000167), .onConfirm = screen::port().openRecharge});
  } else if (code == kNoDiamonds) {
    SHOW_DIAMOND_MESSAGE();
  } else if (code == kNoGold) {
    SHOW_GOLD_MESSAGE();
  } else {
    return false;
  }
  return true;
}
}  // namespace

void ErrorWarning(int code) {
  if (offerHelp(code)) return;
  const auto* row = g_oTblErrString.Get(code);
  MessageWnd::CenterMessage(row ? Format("%s(%d)", row->String, code) : GetStr(1000038, code));
}
