#include "host/samples/edit_box.h"

#include "app/native_interface.h"
#include "engine/action.h"
#include "engine/director.h"
#include "engine/widget.h"
#include "platform/java.h"

using namespace engine;

static Weak<TextField> typing;

// The first letters take the old text's place, as if it were selected; after an erased one they follow it.
static void replaceOnce(TextField* field) {
  field->onEdit([old = field->getString()](TextField* edited) {
    const std::string text = edited->getString();
    edited->onEdit({});
    if (text.size() > old.size()) edited->setString(text.substr(old.size()));
  });
}

static void open(const std::string& text, const std::string& hint) {
  constexpr float kHeight = 90, kMargin = 30;
  const Size screen = director().getDesignSize();
  const auto strip = make<Layout>();
  strip->setAnchor(0, 0);
  strip->setPosition(0, screen.height * 0.6f);
  strip->setContentSize({screen.width, kHeight});
  strip->setBackground({16, 32, 64, 240});
  const auto field = make<TextField>(hint, 28);
  field->setString(text);
  field->setAnchor(0, 0.5f);
  field->setPosition(kMargin, kHeight / 2);
  strip->add(field);
  director().getScene()->add(strip);
  strip->setLocalZ(INT16_MAX);
  replaceOnce(field);
  field->onFinish([strip = strip.get()](TextField* done) {
    strip->run(removeSelf());
    NativeInterface::InputDone(done->getString());
  });
  field->setFocus(true);
  typing = field.get();
}

void playEditBox() {
  java::methods()["openAndroidEditText"] = [](const std::vector<std::string>& texts) {
    open(texts[0], texts[1]);
    return "";
  };
}

bool endTyping() {
  const bool open = typing && TextField::focused() == typing.get();
  if (open) typing->setFocus(false);
  return open;
}
