#include "features/common/prop_rows.h"

#include <cmath>
#include <cstdlib>
#include <map>

#include "base/text.h"
#include "effects/primitives/tweens.h"
#include "engine/widget.h"
#include "ui/text_colors.h"

PropRows PropRowsOf(const PropMap& props) {
  PropRows rows;
  for (const auto& [id, prop] : props) rows.push_back({GetPropName(id), std::llround(prop.m_nValue), id});
  return rows;
}

PropRows PropRowsOf(const PropList& props) {
  PropMap sums;
  GetBasicPropValuesMap(props, sums);
  return PropRowsOf(sums);
}

PropRows PropRowsOf(std::span<const tagSTblProp> props) {
  PropRows rows;
  for (const tagSTblProp& prop : props) rows.push_back({GetPropName(prop.PropID), prop.Value, prop.PropID});
  return rows;
}

PropRows PropRowsByName(const PropMap& props) {
  std::map<std::string, PropRow> named;
  for (const PropRow& row : PropRowsOf(props)) {
    if (!row.name.empty() && row.value != 0) named.emplace(row.name, row);
  }
  PropRows rows;
  for (const auto& [name, row] : named) rows.push_back(row);
  return rows;
}

void ShowNumber(const Ui& label, int64_t value, bool roll) {
  if (!label) return;
  label.Get()->stopAllActions();
  const auto* const text = roll ? label.As<engine::Text>() : nullptr;
  const int64_t shown = text ? std::strtoll(text->getString().c_str(), nullptr, 10) : value;
  if (shown < value) {
    label.Get()->run(Eff::TextChangeAction::create(0.5f, int(shown), int(value), ""));
  } else {
    label.Text(value);
  }
}

// Shows the name of that row, and answers the label of its value.
static Ui showName(const PropLabels& labels, const Ui& panel, const PropRows& rows, size_t index) {
  const Ui pair = labels.pair ? panel[Format(labels.pair, index + 1)] : panel;
  pair[Format(labels.name, index + 1)].Text(index < rows.size() ? rows[index].name : "");
  const Ui value = pair[Format(labels.value, index + 1)];
  if (value) value.Get()->stopAllActions();
  return value;
}

void PropLabels::Show(const Ui& panel, const PropRows& rows, bool roll) const {
  for (size_t i = 0; i < count; ++i) {
    const Ui label = showName(*this, panel, rows, i);
    if (i < rows.size()) {
      ShowNumber(label, rows[i].value, roll);
    } else {
      label.Text("");
    }
  }
}

void PropLabels::ShowMax(const Ui& panel, const PropRows& rows) const {
  for (size_t i = 0; i < count; ++i) showName(*this, panel, rows, i).Text(i < rows.size() ? "MAX" : "");
}

std::string PropRowText(const PropRow& row, const char* nameColor) {
  return Format("[%s]%s [%s]%d", nameColor, row.name, kPlainText, row.value);
}

std::string GainText(const std::string& name, int64_t gain) {
  return Format("[%s]%s + [%s]%d", kBlueText, name, kPlainText, gain);
}
