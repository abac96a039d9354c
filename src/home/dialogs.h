#pragma once
#include <span>

#include "base/dialog_type.h"
#include "engine/ref.h"

class UIBaseWnd;

// A window that is asked for by its dialog type.
struct Dialog {
  enum Kind { Page = 1, Large = 2, Small = 3 };  // a page hides the home screen below it
  Dialog_Type type;
  engine::RefPtr<UIBaseWnd> (*make)();
  Kind kind = Large;
  int system = 0;     // the feature that must be open; 0: none
  bool kept = false;  // when it closes, for its next opening
};

template <class Wnd>
engine::RefPtr<UIBaseWnd> makeWnd() {
  return engine::make<Wnd>();
}

const Dialog* findDialog(Dialog_Type type);
std::span<const Dialog> allDialogs();  // by their numbers

// Each folder of windows offers its own; dialogs.cpp lists them.
std::span<const Dialog> homeDialogs();
std::span<const Dialog> platformDialogs();
