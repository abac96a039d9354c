#include "ui/layout_helpers.h"

#include "engine/director.h"
#include "engine/events.h"
#include "engine/log.h"
#include "engine/widget.h"
#include "platform/jni_helper.h"
#include "platform/sdk_manager.h"
#include "ui/global_logic_data.h"

using namespace engine;

void ShowModalWnd(Node*, int z) { GlobalLogicData::GetInstance()->getMask().Show(z); }
void HideModalWnd() { GlobalLogicData::GetInstance()->getMask().Hide(); }

// --- Tall screens ---

float GetScreenSizeDeltaX() { return (director().getDesignSize().width - 640) * 0.5f; }
float GetScreenSizeDeltaY() { return (director().getDesignSize().height - 960) * 0.5f; }

static void raise(const Ui& bar, float by) {
  if (Node* node = bar.Get()) node->setPosition(node->getPosition() + Vec2{0, by});
}
void HandleScreenSizeTop(const Ui& bar) { raise(bar, GetScreenSizeDeltaY() * 0.5f); }
void HandleScreenSizeBottom(const Ui& bar) { raise(bar, -GetScreenSizeDeltaY() * 0.5f); }

// --- Finding ---

template <class Matches>
static Node* seek(Node* root, const Matches& matches) {
  if (!root || matches(root)) return root;
  for (const auto& child : root->getChildren()) {
    if (Node* found = seek(child.get(), matches)) return found;
  }
  return nullptr;
}

Node* seekNodeByName(Node* root, const std::string& name) {
  return seek(root, [&](const Node* node) { return node->getName() == name; });
}

Widget* seekNodeByJsonName(Node* root, const std::string& file) {
  return static_cast<Widget*>(seek(root, [&](const Node* node) {
    const auto* widget = dynamic_cast<const Widget*>(node);
    return widget && widget->getLayoutFile() == file;
  }));
}

PanelRow GetUIPanelSingleConfInfo(const Ui& parent, const char* prefix, bool vertical) {
  if (!parent || !prefix) return {};
  const Ui first = parent.Child(std::string(prefix) + "1"), second = parent.Child(std::string(prefix) + "2");
  if (!first || !second) return {};
  const Vec2 place = first.Get()->getPosition(), way = second.Get()->getPosition() - place;
  return {place.x, place.y, vertical ? way.y : way.x};
}

// --- Touches ---

void AddWidgetDelayOp(Widget* widget, float seconds) {
  if (!widget) return;
  widget->setTouchEnabled(false);
  widget->after(seconds, [widget] { widget->setTouchEnabled(true); });
}

void setMultiTouchEnabled(bool on) { SDKManager::SetTouchEnabled(on); }

// --- The platform's edit box ---

// No widget reacts until the answer is here, even if the one that asked is gone by then.
void AskForText(const std::string& text, const std::string& hint, std::function<void(std::string)> onDone) {
  events().setTouchEnabled(false);
  auto answer = [onDone = std::move(onDone)](const std::string& typed) {
    events().setTouchEnabled(true);
    log("android input done...");
    onDone(typed);
  };
  // The counted pointer isn't for other threads: they only hand the text over.
  auto shared = std::make_shared<decltype(answer)>(std::move(answer));
  KXJniHelper::openAndroidEditText(
      [shared = std::move(shared)](std::string typed) mutable {
        director().onMainThread([shared = std::move(shared), typed] { (*shared)(typed); });
      },
      text, hint);
}

template <class T>
static void askText(T* widget, const std::string& text, const std::string& hint,
                    std::function<void(std::string)> onDone) {
  AskForText(text, hint, guarded(widget, [widget, onDone = std::move(onDone)](const std::string& typed) {
               widget->setString(typed);
               if (onDone) onDone(typed);
             }));
}

void ReplaceTextFieldFunction(TextField* field, std::function<void(std::string)> onDone) {
  log("coming into ReplaceTextFieldFunction...");
  if (!field) return;
  field->onTouchBegin([onDone = std::move(onDone)](TextField* touched) {
    log("coming into TextFieldOnTouchBegin...");
    askText(touched, touched->getString(), touched->getHint(), onDone);
  });
}

void AddTextInputFunction(Text* label, std::string text, std::string hint,
                          std::function<void(std::string)> onDone) {
  Ui(label).Tap([=] { askText(label, text, hint, onDone); });
}
