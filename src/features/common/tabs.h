#pragma once
#include <functional>
#include <span>
#include <vector>

#include "base/choices.h"
#include "base/ui.h"

// Check boxes of which exactly one is selected. A member of the window that they stand in.
class Tabs : public Choice {
 public:
  using OnChoice = std::function<void(int tab)>;  // from 0

  // A tap on another one selects it and then calls; to refuse, select the old one again.
  void Bind(engine::Node* owner, std::vector<Ui> boxes, OnChoice choose);
  // Numbered from 1: Bind(this, m_oRoot, "CheckBox_Common_Tab%d", 3, ...).
  void Bind(engine::Node* owner, const Ui& panel, const char* name, int count, OnChoice choose);
  void HearEveryTap() { m_bEveryTap = true; }  // also one on the selected tab
  void Select(int tab);                        // silently
  void Choose(int tab) override;
  int Current() const override { return m_nCurrent; }
  int Previous() const { return m_nPrevious; }
  Ui operator[](int tab) const { return size_t(tab) < m_oVecBox.size() ? m_oVecBox[size_t(tab)] : Ui(); }

 private:
  std::vector<Ui> m_oVecBox;
  OnChoice m_pfChoose;
  int m_nCurrent = 0, m_nPrevious = 0;
  bool m_bEveryTap = false;
};

void ShowOnly(std::span<const Ui> panels, int index);
void ShowFirst(std::span<const Ui> widgets, int64_t count);  // as stars are
void PlayTabSound();
