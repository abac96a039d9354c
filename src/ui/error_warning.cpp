#include "ui/error_warning.h"

#include "dialogs/dialog_ui_layer.h"
#include "model/player.h"
#include "tables/base_tables.h"
#include "tables/frame_tables.h"
#include "ui/common_wnd.h"
#include "ui/global_logic_data.h"
#include "ui/message_wnd.h"
#include "ui/scene_manager.h"
#include "ui/text.h"

namespace {
constexpr int kRecharge = 62, kNoDiamonds = 63, kNoGold = 64;
constexpr int kNeverOpen = 999;  // an opening level

// Codes that lead the player to what is missing.
bool offerHelp(int code) {
  if (SceneManager::GetInstance()->GetSceneType() != kSceneHome) return false;
  if (code == kRecharge) {
    CommonWnd::ShowMessage({.text = GetStr(4000167), .onConfirm = OpenRechargeDialog});
  } else if (code == kNoDiamonds) {
    SHOW_DIAMOND_MESSAGE();
  } else if (code == kNoGold) {
    SHOW_GOLD_MESSAGE();
  } else {
    return false;
  }
  return true;
}

std::string refusal(const CTblSystem::CItem& system) {
  if (system.OpenLevel == kNeverOpen) return GetStr(2004057);
  if (system.OpenCond != 1) return GetStr(2004058, system.OpenLevel, system.OpenVIP);
  if (system.OpenVIP == 0) return GetStr(1000509, system.OpenLevel);
  return GetStr(1000508, system.OpenLevel, system.OpenVIP);
}
}  // namespace

void ErrorWarning(int code) {
  if (offerHelp(code)) return;
  const auto* row = g_oTblErrString.Get(code);
  MessageWnd::CenterMessage(row ? Format("%s(%d)", row->String, code) : GetStr(1000038, code));
}

bool CheckSystemOpen(int system, std::string* reason) {
  const auto* row = g_oTblSystem.Get(static_cast<uint16_t>(system));
  if (!row) {
    if (reason) *reason = GetStr(1000039);
    return false;
  }
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  const bool level = player.m_nLevel >= row->OpenLevel, vip = player.m_nVipLevel >= row->OpenVIP;
  const bool open = row->OpenCond == 1 ? level && vip : level || vip;
  if (!open && reason) *reason = refusal(*row);
  return open;
}
