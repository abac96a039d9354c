#pragma once
#include <deque>
#include <string>

#include "engine/widget.h"

// The server's notices, running across the home screen one after the other. Elsewhere they wait.
class GlobalBanner : public engine::Layout {
 public:
  void PushMsg(const std::string& text) { m_oQueue.push_back(text); }
  void PurgeWnd() { removeAllChildren(); }  // the text that is crossing goes, too

  void setEnabled(bool enabled) override { setVisible(enabled); }
  void onEnter() override;
  void update(float dt) override;

 private:
  void ShowMessage(const std::string& text);

  std::deque<std::string> m_oQueue;
};
