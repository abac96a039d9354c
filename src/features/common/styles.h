#pragma once
#include <span>
#include <string>

#include "base/ui.h"
#include "tables/records.h"
#include "ui/text_colors.h"

class ItemObject;

// --- Colours of whole labels ---

constexpr engine::Color kPropNameColor{71, 214, 255};
inline engine::Color EnoughColor(bool enough) {
  return enough ? engine::Color{45, 255, 129} : engine::Color{230, 63, 5};
}
std::string PropText(uint16_t prop, int64_t value, const char* nameColor = kBlueText);

// --- Costs ---

using Costs = std::span<const tagSTblItemCount>;
const tagSTblItemCount* FirstShort(Costs costs);           // null: the player has all
ItemObject* ShowMaterial(const Ui& panel, uint16_t item);  // a tap tells where it comes from

// --- Buttons ---

void SetButtonLook(const Ui& button, const char* color, uint32_t text);  // see SetButtonColor
void ShowReady(const Ui& button, bool ready);                            // by a light and its red point
void ShowWhileHeld(const Ui& button, const Ui& help);

// --- Pictures ---

Ui PutPicture(const Ui& panel, const std::string& path);  // as large as fits, in place of the last
void FloatForEver(const Ui& picture);
void AddArtifactGlow(const Ui& widget);  // unless it has one
