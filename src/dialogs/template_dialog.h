#pragma once
#include "base/ui_base_wnd.h"

// An empty window, to try a layout in.
class TemplateDialog : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
};
