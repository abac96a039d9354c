#pragma once
#include <cstddef>
#include <cstdint>
#include <utility>
#include <vector>

#include "base/dialog_type.h"

class UIBaseWnd;

// What an open window had been opened with, its pages and its tabs.
struct DialogState {
  struct Page {
    int type = 0;
    std::vector<int> chosen;
  };
  void* param = nullptr;
  std::vector<int> chosen;
  std::vector<Page> pages;  // bottom first

  static DialogState Of(const UIBaseWnd& wnd);
  void GiveBackTo(UIBaseWnd& wnd) const;  // the top one
};

// The open windows, bottom first. They are reopened after a battle, one after the other.
class DialogPath {
 public:
  void Clear();
  void Push(Dialog_Type type) { m_oVecType.push_back(type); }
  void Drop(size_t place);  // from the bottom
  const std::vector<Dialog_Type>& GetTypes() const { return m_oVecType; }
  template <class Windows>
  void Remember(const Windows& windows) {
    if (windows.size() != m_oVecType.size()) return;  // already gone
    m_oVecState.clear();
    for (const auto& wnd : windows) m_oVecState.push_back(DialogState::Of(*wnd));
  }

  void Reopen();
  // At once, and then each frame. A window that asks for its data first holds up the rest, until it shows or
  // nothing is asked any more. True: that was the last one.
  bool Update();
  bool IsReopening() const { return m_bReopening; }

 private:
  bool OpenNext();
  bool SettleLast();

  std::vector<Dialog_Type> m_oVecType;
  std::vector<DialogState> m_oVecState;  // none for those that were only pushed
  std::vector<std::pair<Dialog_Type, DialogState>> m_oVecRest;
  Dialog_Type m_nAsking = 0;  // the one that was opened last, until it shows
  int64_t m_nAskedAt = 0;
  DialogState m_oAsking;
  bool m_bReopening = false;
};
