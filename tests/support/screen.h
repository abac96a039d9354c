#pragma once
#include "app/common_wnd.h"
#include "app/global_logic_data.h"
#include "app/item_got_view.h"
#include "app/message_wnd.h"
#include "home/normal_scene_data.h"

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
