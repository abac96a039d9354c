#pragma once
#include <span>
#include <string>
#include <vector>

#include "base/ui.h"
#include "model/properties.h"
#include "ui/text_colors.h"

// A property as the player reads it.
struct PropRow {
  std::string name;
  int64_t value = 0;  // rounded half away from zero
  Word id = 0;
};
using PropRows = std::vector<PropRow>;

PropRows PropRowsOf(const PropMap& props);
PropRows PropRowsOf(const PropList& props);               // summed
PropRows PropRowsOf(std::span<const tagSTblProp> props);  // in the table's order
PropRows PropRowsByName(const PropMap& props);            // without those that lack a name or a value

// With `roll` a label counts up to the value from the number that it shows.
void ShowNumber(const Ui& label, int64_t value, bool roll);

// The pairs of labels in a panel, numbered from 1. Those without a row are emptied.
struct PropLabels {
  const char* name = "Label_Attribute_Name%d";
  const char* value = "Label_Attribute_Value%d";
  size_t count = 3;
  const char* pair = nullptr;  // the numbered panel of each, if they have one

  void Show(const Ui& panel, const PropRows& rows, bool roll = false) const;
  void ShowMax(const Ui& panel, const PropRows& rows) const;  // "MAX" for their values
};

std::string PropRowText(const PropRow& row,
                        const char* nameColor = kBlueText);   // name and value, each in its colour
std::string GainText(const std::string& name, int64_t gain);  // the same with a plus
