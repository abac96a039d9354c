#pragma once
#include <functional>
#include <string>

#include "base/ui.h"

namespace engine {
class Text;
class TextField;
class Widget;
}  // namespace engine

// The mask over everything below a window.
void ShowModalWnd(engine::Node* unused, int z);
void HideModalWnd();

// What the screen has beyond 640 x 960, halved.
float GetScreenSizeDeltaX();
float GetScreenSizeDeltaY();
void HandleScreenSizeTop(const Ui& bar);  // towards the screen's edge
void HandleScreenSizeBottom(const Ui& bar);

// The node itself or one below it, depth first. Makes up no stand-ins.
engine::Node* seekNodeByName(engine::Node* root, const std::string& name);
engine::Widget* seekNodeByJsonName(engine::Node* root, const std::string& file);  // by its layout file

// Place of the first of a row of panels, and the way to the next.
struct PanelRow {
  float x = 0, y = 0, gap = 0;
};
PanelRow GetUIPanelSingleConfInfo(const Ui& parent, const char* prefix, bool vertical);

void AddWidgetDelayOp(engine::Widget* widget, float seconds);  // no touches for so long
void setMultiTouchEnabled(bool on);

// In the platform's edit box.
void AskForText(const std::string& text, const std::string& hint, std::function<void(std::string)> onDone);
// That box in place of the field's own input.
void ReplaceTextFieldFunction(engine::TextField* field, std::function<void(std::string)> onDone = {});
void AddTextInputFunction(engine::Text* label, std::string text, std::string hint,
                          std::function<void(std::string)> onDone = {});
