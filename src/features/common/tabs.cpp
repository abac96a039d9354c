#include "features/common/tabs.h"

#include <utility>

#include "engine/sound.h"
#include "engine/widget.h"

void Tabs::Bind(engine::Node* owner, std::vector<Ui> boxes, OnChoice choose) {
  m_oVecBox = std::move(boxes);
  m_pfChoose = choose;
  if (auto* const all = dynamic_cast<Choices*>(owner)) all->AddChoice(this);
  for (int tab = 0; tab < std::ssize(m_oVecBox); ++tab) {
    const auto tapped = engine::guarded(owner, [this, tab, choose](auto...) {
      Select(tab);
      if (tab != m_nPrevious || m_bEveryTap) choose(tab);
    });
    if (auto* const box = (*this)[tab].Touchable().As<engine::CheckBox>()) {
      box->onChange(tapped);
    } else {
      (*this)[tab].Tap(tapped);
    }
  }
  Select(m_nCurrent);
}

void Tabs::Bind(engine::Node* owner, const Ui& panel, const char* name, int count, OnChoice choose) {
  std::vector<Ui> boxes;
  for (int number = 1; number <= count; ++number) boxes.push_back(panel[Format(name, number)]);
  Bind(owner, std::move(boxes), std::move(choose));
}

void Tabs::Choose(int tab) {
  if (tab == m_nCurrent || tab < 0 || tab >= std::ssize(m_oVecBox)) return;
  const OnChoice choose = m_pfChoose;
  Select(tab);
  choose(tab);
}

void Tabs::Select(int tab) {
  m_nPrevious = std::exchange(m_nCurrent, tab);
  for (int i = 0; i < std::ssize(m_oVecBox); ++i) (*this)[i].Select(i == tab);
}

void ShowOnly(std::span<const Ui> panels, int index) {
  for (int i = 0; const Ui& panel : panels) panel.Show(i++ == index);
}

void ShowFirst(std::span<const Ui> widgets, int64_t count) {
  for (const Ui& widget : widgets) widget.Show(count-- > 0);
}

void PlayTabSound() { engine::sound().playEffect("audio/effect/qiehuanyeqian.mp3"); }
