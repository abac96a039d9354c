/*
 * Runs timed actions that turn a progress, 0 at the start and 1 at the end, into a bar's
 * percentage, a counted number, text typed letter by letter or calls to a given function. Their
 * updates do nothing without a target, and the text actions share one helper for writing to it.
 * The last action wraps another one, passes start, update and end on to it and settles the outcome
 * when it is stopped early.
 */
#include "effects/primitives/tweens.h"

#include <cmath>

#include "engine/utf8.h"
#include "engine/widget.h"

using namespace engine;

namespace Eff {

// --- Progress bar ---

RefPtr<LoadingBarAction> LoadingBarAction::create(float seconds, float from, float to,
                                                  std::function<void(float)> onStep) {
  return make<LoadingBarAction>(seconds, from, to, std::move(onStep));
}

LoadingBarAction::LoadingBarAction(float seconds, float from, float to, std::function<void(float)> onStep)
    : Timed(seconds), m_fFrom(from), m_fDelta(to - from), m_funcStep(std::move(onStep)) {}

RefPtr<LoadingBarAction> LoadingBarAction::copy() const {
  return create(getDuration(), m_fFrom, m_fFrom + m_fDelta, m_funcStep);
}

// Above 100 the value wraps but a full round stays full: 250 gives 50, while 200 gives 100 and not
// 0. Not-a-number gives 0 and plus infinity 100; values below 0 pass through.
static float within100(double percent) {
  if (std::isnan(percent)) return 0;
  if (percent <= 100) return float(percent);
  return std::isinf(percent) ? 100 : float(percent - 100 * (std::ceil(percent / 100) - 1));
}

void LoadingBarAction::update(float progress) {
  if (!getTarget()) return;
  m_fPercent = within100(m_fFrom + double(m_fDelta) * progress);
  if (auto* const bar = dynamic_cast<LoadingBar*>(getTarget())) bar->setPercent(m_fPercent);
  if (m_funcStep) m_funcStep(m_fPercent / 100);
}

// --- Texts ---

static void setText(Node* target, const std::string& text) {
  if (auto* const label = dynamic_cast<Text*>(target)) {
    label->setString(text);
  } else if (auto* const digits = dynamic_cast<TextAtlas*>(target)) {
    digits->setString(text);
  }
}

RefPtr<TextChangeAction> TextChangeAction::create(float seconds, int from, int to, const std::string& prefix,
                                                  Step) {
  return make<TextChangeAction>(seconds, from, to, prefix, std::string());
}

RefPtr<TextChangeAction> TextChangeAction::create(float seconds, int from, int to, const std::string& prefix,
                                                  const std::string& suffix, Step) {
  return make<TextChangeAction>(seconds, from, to, prefix, suffix);
}

TextChangeAction::TextChangeAction(float seconds, int from, int to, std::string prefix, std::string suffix)
    : Timed(seconds),
      m_nFrom(from),
      m_nTo(to),
      m_strPrefix(std::move(prefix)),
      m_strSuffix(std::move(suffix)) {}

RefPtr<TextChangeAction> TextChangeAction::copy() const {
  return create(getDuration(), m_nFrom, m_nTo, m_strPrefix);
}
RefPtr<TextChangeAction> TextChangeAction::reverse() const {
  return create(getDuration(), m_nTo, m_nFrom, m_strPrefix);
}

void TextChangeAction::update(float progress) {
  if (!getTarget()) return;
  // Steps are rounded up: at 0.25 the way from 10 to 20 shows 13 and that from 20 to 10 shows 17.
  // The difference is taken in double, so far-apart ints cannot overflow it.
  const double way = double(m_nTo) - m_nFrom, step = std::ceil(float(std::abs(way)) * progress);
  // The end is taken from m_nTo itself, as a large difference may lose digits in float; below,
  // negative numbers show as 0.
  const double value = progress >= 1 ? m_nTo : m_nFrom + (way < 0 ? -step : step);
  setText(getTarget(), m_strPrefix + std::to_string(int64_t(std::max(value, 0.0))) + m_strSuffix);
}

// --- Typing ---

std::vector<std::u32string> acsplit(const std::u32string& text, const std::u32string& separator) {
  std::vector<std::u32string> pieces;
  // Empty pieces count, so "a,,b" gives three. The separator must not be empty, or from would
  // never move on.
  for (size_t from = 0;;) {
    const size_t end = text.find(separator, from);
    pieces.push_back(text.substr(from, end == std::u32string::npos ? end : end - from));
    if (end == std::u32string::npos) return pieces;
    from = end + separator.size();
  }
}

std::u32string TextSequcenMethod(const std::string& text,
                                 std::vector<TextSequenceAction::ColorMessage>& tags) {
  constexpr size_t longest = 12;
  std::u32string plain = decodeUtf8(text);
  for (size_t from = 0; (from = plain.find(U'[', from)) != std::u32string::npos;) {
    const size_t end = plain.find(U']', from);
    if (end == std::u32string::npos) break;
    const size_t inner = end - from - 1;
    // Accepts up to 11 characters between the brackets, in three comma-separated parts:
    // "[255,255,255]" just fits, with end - from at 12.
    if (end - from <= longest && acsplit(plain.substr(from + 1, inner), U",").size() == 3) {
      // Positions count in the text without tags: "a[1,2,3]b" becomes "ab" with a tag at 1.
      tags.push_back({from, plain.substr(from, inner + 2)});
      // from stays put, since the text behind the tag moves up to it and may start with another
      // tag.
      plain.erase(from, inner + 2);
    } else {
      from = end;
    }
  }
  return plain;
}

static RefPtr<TextSequenceAction> typing(const std::string& text, float perLetter, float seconds) {
  std::vector<TextSequenceAction::ColorMessage> colors;
  std::u32string plain = TextSequcenMethod(text, colors);
  // Counted after the tags are taken out, so they cost no time: 20 letters at 0.1 take 2 seconds.
  if (seconds < 0) seconds = perLetter * float(plain.size());
  return make<TextSequenceAction>(seconds, std::move(plain), std::move(colors));
}

RefPtr<TextSequenceAction> TextSequenceAction::createWithOnceTime(float perLetter, const std::string& text,
                                                                  Step) {
  return typing(text, perLetter, -1);
}

RefPtr<TextSequenceAction> TextSequenceAction::createWithTotalTime(float seconds, const std::string& text,
                                                                   Step) {
  return typing(text, 0, std::max(seconds, 0.f));
}

TextSequenceAction::TextSequenceAction(float seconds, std::u32string plain, std::vector<ColorMessage> colors)
    : Timed(seconds), m_strPlain(std::move(plain)), m_vecColor(std::move(colors)) {}

void TextSequenceAction::update(float progress) {
  if (!getTarget()) return;
  const auto count = size_t(float(m_strPlain.size()) * progress);
  std::u32string shown = m_strPlain.substr(0, count);
  size_t offset = 0;
  for (const ColorMessage& color : m_vecColor) {
    // Tags are in ascending order, so the first beyond the shown letters ends the loop. offset is
    // the length of the tags put in so far: "ab" with "[1,2,3]" at 1 shows "a[1,2,3]" at half way.
    if (color.Position > shown.size() - offset) break;
    shown.insert(color.Position + offset, color.Tag);
    offset += color.Tag.size();
  }
  setText(getTarget(), encodeUtf8(shown));
}

// --- Functions ---

RefPtr<EasyCtrlAction> EasyCtrlAction::create(float seconds, std::function<void(float)> onStep) {
  return make<EasyCtrlAction>(seconds, std::move(onStep), nullptr);
}

RefPtr<EasyCtrlAction> EasyCtrlAction::create(std::function<void(float, float)> onStep, float seconds) {
  return make<EasyCtrlAction>(seconds, nullptr, std::move(onStep));
}

EasyCtrlAction::EasyCtrlAction(float seconds, std::function<void(float)> onStep,
                               std::function<void(float, float)> onStep2)
    : Timed(seconds), m_funcStep(std::move(onStep)), m_funcStep2(std::move(onStep2)) {}

RefPtr<EasyCtrlAction> EasyCtrlAction::copy() const { return create(getDuration(), m_funcStep); }

void EasyCtrlAction::start(Node* target) {
  Timed::start(target);
  // An action that runs again must not report the last progress of its former run.
  m_fLast = 0;
}

void EasyCtrlAction::update(float progress) {
  if (!getTarget()) return;
  if (m_funcStep) m_funcStep(progress);
  if (m_funcStep2) m_funcStep2(progress, m_fLast);
  m_fLast = progress;
}

// --- Stopped early ---

RefPtr<ListenStopAction> ListenStopAction::create(Timed* inner, const std::function<void()>& onStop) {
  // The inner action must be idle, as this one starts and drives it.
  return inner && !inner->getTarget() ? make<ListenStopAction>(inner, onStop) : RefPtr<ListenStopAction>();
}

ListenStopAction::ListenStopAction(Timed* inner, std::function<void()> onStop)
    : Timed(inner->getDuration()), m_pInner(inner), m_funcStop(std::move(onStop)) {}

void ListenStopAction::start(Node* target) {
  Timed::start(target);
  m_bSettled = false;
  m_pInner->start(target);
}

void ListenStopAction::update(float progress) {
  if (getTarget()) m_pInner->update(progress);
}

void ListenStopAction::execute() {
  // Set before the callback runs, so a second call, even from inside it, does nothing until the
  // next start.
  if (!getTarget() || std::exchange(m_bSettled, true)) return;
  if (m_funcStop) {
    m_funcStop();
  } else {
    m_pInner->update(1);
  }
}

void ListenStopAction::end(bool finished) {
  // The callback may let go of the last other reference, so this one holds the object until the
  // end.
  const RefPtr<ListenStopAction> keep(this);
  if (!finished) execute();
  m_pInner->end(finished);
  Timed::end(finished);
}

}  // namespace Eff
