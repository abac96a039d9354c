#pragma once
#include <string>

#include "base/ui_base_wnd.h"

// The windows, which only the dialog layer makes.
engine::RefPtr<UIBaseWnd> NewFuLiCZWnd(), NewFuLiNew(), NewFuliForeverWnd(), NewFuliForeverDropWnd(),
    NewLimitRewardWnd(), NewLuxuryWelfareWnd(), NewPhoneBindWnd(), NewRewardCenterWnd(), NewSevenDays(),
    NewSignInWnd(), NewSuperFeedback(), NewTimeTreasureWnd(), NewTimeTreasurePreviewWnd(),
    NewVivoCenterRewardWnd(), NewWelFareWnd(), NewWelfareBuyItemWnd(), NewWelfareMillionWnd(), NewXFileWnd();

// --- What several of them share ---
Ui AddTwinButton(const Ui& button, const char* name, const char* color);  // another one in its place
void ShowClaimable(const Ui& button, bool claimable);  // else it is grey, and says that it has been claimed
std::string SpacedClockText(int64_t seconds);          // 01: 02: 05
