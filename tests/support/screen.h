#pragma once
#include "dialogs/normal_scene_data.h"
#include "ui/common_wnd.h"
#include "ui/global_logic_data.h"
#include "ui/item_got_view.h"
#include "ui/message_wnd.h"

// What the player reads on the screen. A base of the fixtures that play windows.
struct Screen {
  static std::string text(const Ui& widget) {
    if (const auto* const label = widget.As<engine::Text>()) return label->getString();
    if (const auto* const digits = widget.As<engine::TextAtlas>()) return digits->getString();
    if (const auto* const button = widget.As<engine::Button>()) return button->getTitle();
    if (const auto* const field = widget.As<engine::TextField>()) return field->getString();
    return "(no text)";
  }
  static std::string picture(const Ui& image) { return image.As<engine::ImageView>()->getTexturePath(); }
  static std::string toast() {
    return text(Ui(GlobalLogicData::GetInstance()->getMessageWnd())["Label_Wrong_Message_Hint"]);
  }
  static Dialog_Type topType() {
    const UIBaseWnd* const wnd = NormalSceneData::GetInstance()->GetTopDialog();
    return wnd ? wnd->getDialogType() : 0;
  }
  static Ui hosted(const char* file) { return CommonWnd::Get()->GetLayoutByJsonName(file); }
  static bool gainsShown() { return ItemGotView::Get()->isEnabled(); }
};
