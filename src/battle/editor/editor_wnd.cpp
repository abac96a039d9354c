/*
 * Puts an editor window on the battle's UI layer and gives such windows their shared tools: rows
 * cloned from a layout's model, widget text read as numbers, slider positions turned into values,
 * and check boxes that exclude each other. A window is made at its first showing; after that,
 * showing enables and refreshes it, and hiding disables it. A List needs Init before Add can yield
 * rows.
 */
#include "battle/editor/editor_wnd.h"

#include "battle/battle_data.h"
#include "battle/scene/battle_ui_layer.h"
#include "tables/cells.h"
#include "ui/ui_actions.h"

using namespace engine;

Ui EditorWnd::AddToBattle(EditorWnd* wnd) {
  BattleSceneUILayer* const layer = BattleData::GetInstance()->UILayer;
  // With no layer the caller's handle stays empty, so the next showing tries again.
  if (!layer) return {};
  wnd->init();
  wnd->InitWnd(layer);
  layer->add(wnd, 100);
  return wnd;
}

void EditorWnd::Show(bool show) {
  setEnabled(show);
  if (show) UpdateWnd();
}

void EditorWnd::UpdateWnd() { RunPointToRectAction(this); }

// --- Lists ---

void EditorWnd::List::Init(const Ui& view, const char* row) {
  m_oView = view.Show();
  // Cloned first, because the view is emptied below and the model may lie in it.
  if (const auto* const model = view[row].As<Widget>()) m_poModel = model->clone();
  auto* const scroll = view.As<ScrollView>();
  if (!scroll) return;
  scroll->removeAllChildren();
  scroll->setFlow(Flow::Vertical);
  scroll->setClipping(true);
  scroll->setBounce(true);
}

Ui EditorWnd::List::Add() {
  if (!m_oView || !m_poModel) return {};
  const auto row = m_poModel->clone();
  m_oView.Get()->add(row);
  return m_oVecRow.emplace_back(row.get()).Show();
}

void EditorWnd::List::Remove(const Ui& row) {
  Node* const node = row.Get();
  std::erase_if(m_oVecRow, [node](const Ui& other) { return other.Get() == node; });
  if (node) node->remove();
}

void EditorWnd::List::Clear() {
  m_oVecRow.clear();
  if (m_oView) m_oView.Get()->removeAllChildren();
}

// --- Widgets ---

std::string EditorWnd::TextOf(const Ui& widget) {
  if (const auto* const field = widget.As<TextField>()) return field->getString();
  return widget.As<Text>() ? widget.As<Text>()->getString() : std::string();
}

int EditorWnd::NumberOf(const Ui& widget) { return int(tables::toInteger(TextOf(widget))); }
float EditorWnd::DecimalOf(const Ui& widget) { return float(tables::toDouble(TextOf(widget))); }

float EditorWnd::Between(const Ui& slider, float least, float most) {
  const int percent = slider.As<Slider>() ? slider.As<Slider>()->getPercent() : 0;
  // A slider at 50 between 0 and 200 gives 0 + 50 * 200 / 100 = 100; a widget that is no slider
  // gives `least`.
  return least + float(percent) * (most - least) / 100;
}

void EditorWnd::OnChange(const Ui& widget, std::function<void()> call) {
  const auto changed = guarded(this, [call = std::move(call)](auto...) { call(); });
  if (auto* const slider = widget.Touchable().As<Slider>()) slider->onChange(changed);
  if (auto* const box = widget.As<CheckBox>()) box->onChange(changed);
}

void EditorWnd::Exclude(const std::vector<Ui>& boxes, std::function<void(int)> then) {
  // The handlers outlive the caller's vector, so they share one copy.
  const auto all = std::make_shared<const std::vector<Ui>>(boxes);
  for (int index = 0; const Ui& box : boxes) {
    OnChange(box, [all, then, tapped = index++] {
      // Tapping the selected box selects it again, so one stays selected.
      for (int i = 0; const Ui& other : *all) other.Select(i++ == tapped);
      if (then) then(tapped);
    });
  }
}
