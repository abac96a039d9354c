#pragma once
#include "app/error_warning.h"
#include "base/ui_base_wnd.h"

// The activities of the season.
class AMSWnd : public UIBaseWnd {
 public:
  static void ShowErr(int code, int /*value*/) { ErrorWarning(code); }  // the texts may need the value
};
