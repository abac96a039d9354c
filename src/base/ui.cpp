/*
 * Wraps engine nodes so that window code can look up, change and bind widgets without null checks.
 * Where a change needs a certain kind of widget, the setter casts to it and skips the others;
 * setters return the same Ui for chaining. Find works through a list of rows, stores the widgets
 * it finds and binds their taps. Taps run through Tapped, which holds back repeated ones while the
 * server's answer is due.
 */
#include "base/ui.h"

#include <algorithm>
#include <memory>
#include <vector>

#include "engine/clock.h"
#include "engine/widget.h"
#include "net/net_ctrl.h"

using namespace engine;

Ui Ui::operator[](std::string_view name) const { return m_oNode ? m_oNode->find<Widget>(name) : nullptr; }
Ui Ui::Child(std::string_view name) const { return m_oNode ? m_oNode->child<Widget>(name) : nullptr; }
Ui Ui::Tagged(int tag) const { return m_oNode ? m_oNode->childByTag(tag) : nullptr; }

const Ui& Ui::Show(bool on) const {
  if (m_oNode) m_oNode->setVisible(on);
  return *this;
}

bool Ui::IsShown() const { return m_oNode && m_oNode->isVisible(); }

namespace {
// Does it with the first of the kinds that the node is.
template <class... Kinds, class Call>
void with(Node* node, const Call& call) {
  const auto tried = [&](auto* widget) {
    if (widget) call(widget);
    return widget != nullptr;
  };
  // The fold over || stops at the first cast that succeeds, so the call runs at most once.
  if (node) (void)(tried(dynamic_cast<Kinds*>(node)) || ...);
}
}  // namespace

const Ui& Ui::Text(const std::string& text) const {
  if (auto* button = As<Button>()) {
    button->setTitle(text);
  } else if (auto* label = As<Label>()) {
    label->setText(text);
  } else {
    with<engine::Text, TextAtlas, TextField>(Get(), [&](auto* widget) { widget->setString(text); });
  }
  return *this;
}

const Ui& Ui::Image(const std::string& path) const {
  if (auto* button = As<Button>()) button->setNormalTexture(path);
  with<ImageView, LoadingBar, RadialBar>(Get(), [&](auto* widget) { widget->setTexture(path); });
  return *this;
}

const Ui& Ui::Face(const std::string& path) const {
  if (auto* button = As<Button>()) button->setTextures(path);
  // Pictures and bars have a single texture, which Image sets; a button merely gets its normal one
  // again.
  return Image(path);
}

const Ui& Ui::Percent(float percent) const {
  // A slider takes whole percents, so 49.9 becomes 49.
  if (auto* slider = As<Slider>()) slider->setPercent(int(percent));
  with<LoadingBar, RadialBar>(Get(), [&](auto* bar) { bar->setPercent(percent); });
  return *this;
}

const Ui& Ui::Select(bool on) const {
  if (auto* box = As<CheckBox>()) box->setSelected(on);
  return *this;
}

bool Ui::IsSelected() const {
  const auto* box = As<CheckBox>();
  return box && box->isSelected();
}

const Ui& Ui::Color(engine::Color color) const {
  if (m_oNode) m_oNode->setColor(color);
  return *this;
}

const Ui& Ui::Gray(bool on) const {
  if (auto* widget = As<Widget>()) widget->setGray(on);
  return *this;
}

const Ui& Ui::Enable(bool on) const {
  if (auto* widget = As<Widget>()) widget->setEnabled(on);
  return *this;
}

const Ui& Ui::Touchable(bool on) const {
  if (auto* widget = As<Widget>()) widget->setTouchEnabled(on);
  return *this;
}

namespace {
// A button's call, with what it has asked for.
struct Tapped {
  explicit Tapped(std::function<void()> call) : call(std::move(call)) {}
  static constexpr int64_t kPatience = 10'000;  // milliseconds; no answer will come any more

  std::function<void()> call;
  std::vector<Word> asked;
  int64_t since = 0;

  void operator()() {
    const int64_t now = engine::clock().steadyMilliseconds();
    const auto isAwaited = [](Word request) { return NetCtrl::GetInstance()->IsAwaited(request); };
    // A tap is dropped only within ten seconds of the last accepted one and while one of its
    // requests is still open. A call that asked for nothing can be repeated at once.
    if (now - since < kPatience && std::ranges::any_of(asked, isAwaited)) return;
    asked = NetCtrl::GetInstance()->ChangesAskedBy(call);
    since = now;
  }
};
}  // namespace

const Ui& Ui::Tap(std::function<void()> call) const {
  auto* const widget = As<Widget>();
  if (!widget) return *this;
  widget->setTouchEnabled(true);
  // An empty call removes the earlier one but leaves the widget touchable.
  if (!call) {
    widget->onTap({});
    return *this;
  }
  // The state is shared, so that copies of the callback know of the same requests.
  widget->onTap([tapped = std::make_shared<Tapped>(std::move(call))] {
    // Binding anew from within the call can destroy this callback; the local pointer keeps the
    // running Tapped alive until it returns.
    const auto held = tapped;  // the call may bind another one
    (*held)();
  });
  return *this;
}

// The row's method was cast to one of Node, so the owner must really be of the class that declares
// it.
static void bind(const Ui& widget, Node* owner, const UiRow& row, int index) {
  if (row.tap) {
    widget.Tap(guarded(owner, [owner, tap = row.tap] { (owner->*tap)(); }));
  } else if (row.numberedTap) {
    widget.Tap(guarded(owner, [owner, tap = row.numberedTap, index] { (owner->*tap)(index); }));
  }
  // The start state comes after Tap, which turns touch on and would undo Untouchable.
  if (row.start == Ui::Hidden) widget.Hide();
  if (row.start == Ui::Disabled) widget.Enable(false);
  if (row.start == Ui::Untouchable) widget.Touchable(false);
}

const Ui& Ui::Find(Node* owner, std::initializer_list<UiRow> rows) const {
  for (const UiRow& row : rows) {
    for (int i = 0; i < row.count; ++i) {
      // Names count from 1 and members from 0: "Image_Star_%d" puts Image_Star_1 into members[0].
      // The panel is read only now, when an earlier row has already filled it.
      const Ui found = (row.panel ? *row.panel : *this)[Format(row.name, i + 1)];
      if (row.members) row.members[i] = found;
      bind(found, owner, row, i);
    }
  }
  return *this;
}
