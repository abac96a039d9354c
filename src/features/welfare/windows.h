#pragma once
#include "base/ui_base_wnd.h"

// What several of the windows share.
Ui AddTwinButton(const Ui& button, const char* name, const char* color);  // another one in its place
void ShowClaimable(const Ui& button, bool claimable);  // else it is grey, and says that it has been claimed
