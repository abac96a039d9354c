#pragma once
#include <cstdint>

// The number by which a window of the home screen is asked for, stacked and restored, from 1.
using Dialog_Type = int32_t;

#define DIALOG(type, name, wnd, make, system, kind) name = type,
enum : Dialog_Type {
#include "base/dialog_types.def"
};
#undef DIALOG
