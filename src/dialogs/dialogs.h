#pragma once
#include <span>

#include "base/dialog_type.h"
#include "engine/ref.h"

class UIBaseWnd;

// What is known of a window by its dialog type; the list stands in base/dialog_types.def.
struct Dialog {
  enum Kind { Page = 1, Large = 2, Small = 3 };  // a page hides the home screen below it
  Dialog_Type type;
  const char* wnd;  // its class
  engine::RefPtr<UIBaseWnd> (*make)();
  int system;  // the feature that must be open; 0: none
  Kind kind;
};

const Dialog* findDialog(Dialog_Type type);
std::span<const Dialog> allDialogs();  // by their numbers
