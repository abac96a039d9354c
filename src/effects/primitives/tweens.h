#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/action.h"

// Actions that windows run on their widgets.
namespace Eff {

class LoadingBarAction : public engine::Timed {
 public:
  // The step function gets a share of 1. A bar that passes 100 begins anew.
  static engine::RefPtr<LoadingBarAction> create(float seconds, float from, float to,
                                                 std::function<void(float)> onStep = {});
  LoadingBarAction(float seconds, float from, float to, std::function<void(float)> onStep);
  engine::RefPtr<LoadingBarAction> copy() const;
  engine::RefPtr<LoadingBarAction> reverse() const { return copy(); }
  void update(float progress) override;

 private:
  float m_fPercent = 0, m_fFrom, m_fDelta;
  std::function<void(float)> m_funcStep;
};

// Counts in a text or an atlas text.
class TextChangeAction : public engine::Timed {
 public:
  using Step = std::function<void(unsigned)>;  // kept, never called
  static engine::RefPtr<TextChangeAction> create(float seconds, int from, int to, const std::string& prefix,
                                                 Step onStep = {});
  static engine::RefPtr<TextChangeAction> create(float seconds, int from, int to, const std::string& prefix,
                                                 const std::string& suffix, Step onStep = {});
  TextChangeAction(float seconds, int from, int to, std::string prefix, std::string suffix);
  engine::RefPtr<TextChangeAction> copy() const;  // both: without the suffix
  engine::RefPtr<TextChangeAction> reverse() const;
  void update(float progress) override;

 private:
  int m_nFrom, m_nTo;
  std::string m_strPrefix, m_strSuffix;
};

// Types a text letter by letter; its colour tags come whole.
class TextSequenceAction : public engine::Timed {
 public:
  struct ColorMessage {
    uint64_t Position = 0;  // in the text without tags
    std::u32string Tag;
  };
  using Step = std::function<void(unsigned)>;  // kept, never called
  static engine::RefPtr<TextSequenceAction> createWithOnceTime(float perLetter, const std::string& text,
                                                               Step onStep = {});
  static engine::RefPtr<TextSequenceAction> createWithTotalTime(float seconds, const std::string& text,
                                                                Step onStep = {});
  TextSequenceAction(float seconds, std::u32string plain, std::vector<ColorMessage> colors);
  void update(float progress) override;

 private:
  std::u32string m_strPlain;
  std::vector<ColorMessage> m_vecColor;
};

std::u32string TextSequcenMethod(const std::string& text,
                                 std::vector<TextSequenceAction::ColorMessage>& tags);
std::vector<std::u32string> acsplit(const std::u32string& text, const std::u32string& separator);

// Hands its progress to a function, with the progress before where two are wanted.
class EasyCtrlAction : public engine::Timed {
 public:
  static engine::RefPtr<EasyCtrlAction> create(float seconds, std::function<void(float)> onStep);
  static engine::RefPtr<EasyCtrlAction> create(std::function<void(float, float)> onStep, float seconds);
  EasyCtrlAction(float seconds, std::function<void(float)> onStep, std::function<void(float, float)> onStep2);
  engine::RefPtr<EasyCtrlAction> copy() const;  // without a function of two
  engine::RefPtr<EasyCtrlAction> reverse() const { return copy(); }
  void start(engine::Node* target) override;
  void update(float progress) override;

 private:
  std::function<void(float)> m_funcStep;
  std::function<void(float, float)> m_funcStep2;
  float m_fLast = 0;
};

// Tells when the action within is torn down before its end. Without a function the target jumps to that end.
class ListenStopAction : public engine::Timed {
 public:
  // Null when the action is none or runs already.
  static engine::RefPtr<ListenStopAction> create(engine::Timed* inner, const std::function<void()>& onStop);
  ListenStopAction(engine::Timed* inner, std::function<void()> onStop);
  void start(engine::Node* target) override;
  void update(float progress) override;
  void end(bool finished) override;
  virtual void execute();  // settles it now

 private:
  engine::RefPtr<engine::Timed> m_pInner;
  std::function<void()> m_funcStop;
  bool m_bSettled = false;
};

}  // namespace Eff
