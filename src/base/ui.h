#pragma once
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>

#include "base/format.h"
#include "engine/node.h"

struct UiRow;

// A widget of a window, or none. Every call on one that is missing, or gone since, does nothing; so do calls
// that its kind doesn't know.
class Ui {
 public:
  Ui() = default;
  Ui(engine::Node* node) : m_oNode(node) {}

  Ui operator[](std::string_view name) const;  // anywhere below it
  Ui Child(std::string_view name) const;       // directly below it
  Ui Tagged(int tag) const;                    // directly below it
  explicit operator bool() const { return bool(m_oNode); }
  engine::Node* Get() const { return m_oNode.get(); }
  engine::Node* operator->() const = delete;  // may be none: use As
  template <class T>
  T* As() const {
    return dynamic_cast<T*>(Get());
  }

  const Ui& Show(bool on = true) const;
  const Ui& Hide() const { return Show(false); }
  bool IsShown() const;
  // On labels, digits, buttons and text fields.
  const Ui& Text(const std::string& text) const;
  const Ui& Text(int64_t number) const { return Text(std::to_string(number)); }
  template <class First, class... Rest>
  const Ui& Text(std::string_view format, const First& first, const Rest&... rest) const {
    return Text(Format(format, first, rest...));
  }
  const Ui& Image(const std::string& path) const;  // on pictures, bars and buttons at rest
  const Ui& Face(const std::string& path) const;   // on buttons: in all their states
  const Ui& Percent(float percent) const;          // on bars and sliders
  const Ui& Select(bool on = true) const;          // on check boxes, silently
  bool IsSelected() const;
  const Ui& Color(engine::Color color) const;
  const Ui& Gray(bool on = true) const;
  const Ui& Enable(bool on = true) const;
  const Ui& Touchable(bool on = true) const;

  // Called when a touch ends on the widget, in place of an earlier call. One tap pays once: while an answer
  // is awaited to what the last call asked the server to change, nothing happens.
  const Ui& Tap(std::function<void()> call) const;
  // The same with a method of a window, a page or a layer, while that one lives.
  template <class Owner>
  const Ui& Tap(Owner* owner, void (Owner::*method)()) const {
    return Tap(engine::guarded(owner, [owner, method] { (owner->*method)(); }));
  }

  // --- What a row of a widget list may say besides the name, in any order ---
  enum Start : uint8_t { AsIs, Hidden, Disabled, Untouchable };
  struct In {  // the panel to look in, found by an earlier row
    const Ui& panel;
  };
  // Finds the widgets of the list below this one and binds their taps to the owner's methods.
  const Ui& Find(engine::Node* owner, std::initializer_list<UiRow> rows) const;

 private:
  engine::Weak<engine::Node> m_oNode;
};

// {"Button_Claim", m_oClaim, &RankWnd::OnClaim, Ui::Hidden, Ui::In{m_oPanel}}
// An array of members takes widgets numbered from 1: {"Image_Star_%d", m_oStars}; a method that takes a
// number is told which one was touched, from 0.
struct UiRow {
  using Tap = void (engine::Node::*)();
  using NumberedTap = void (engine::Node::*)(int);

  template <class... More>
  UiRow(const char* name, More&&... more) : name(name) {
    (Take(more), ...);
  }

  const char* name;
  Ui* members = nullptr;
  int count = 1;
  const Ui* panel = nullptr;
  Ui::Start start = Ui::AsIs;
  Tap tap = nullptr;
  NumberedTap numberedTap = nullptr;

 private:
  void Take(Ui& member) { members = &member; }
  template <size_t size>
  void Take(Ui (&array)[size]) {
    members = array;
    count = int(size);
  }
  void Take(const Ui::In& in) { panel = &in.panel; }
  void Take(Ui::Start state) { start = state; }
  template <class Owner>
  void Take(void (Owner::*method)()) {
    tap = static_cast<Tap>(method);
  }
  template <class Owner>
  void Take(void (Owner::*method)(int)) {
    numberedTap = static_cast<NumberedTap>(method);
  }
};
