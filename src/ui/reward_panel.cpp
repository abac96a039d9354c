/*
 * Keeps item icons as children and places them in centred rows. Adding an icon only marks the
 * layout as pending; the next update then places all of them at once, however many were added.
 * Until that update a new icon has no position from here.
 */
#include "ui/reward_panel.h"

#include <algorithm>

#include "ui/item_object.h"

using namespace engine;

static constexpr size_t kMostItems = 8;
static constexpr int kRow = 4;
static constexpr float kWidth = 640;

RewardPanel::RewardPanel() {
  setAnchor(0.5f, 0.5f);
  setUpdating(true);
}

bool RewardPanel::AddItem(Word item, Word count) {
  if (m_oVecItem.size() >= kMostItems) return false;
  const auto icon = ItemObject::create();
  icon->InitWithParams(ItemObject::Item, getContentSize());
  icon->UpdateItemByItemId(item);
  icon->SetItemInfoTouchEnable(true);
  // A count of 0 leaves the icon without a count being set.
  if (count != 0) icon->UpdateItemCount(count);
  return AddItem(icon.get());
}

bool RewardPanel::AddItem(ItemObject* icon) {
  if (!icon || m_oVecItem.size() >= kMostItems) return false;
  icon->setAnchor(0.5f, 0.5f);
  add(icon);
  m_oVecItem.push_back(icon);
  m_bLayoutPending = true;
  return true;
}

void RewardPanel::Reset() {
  // The vector holds bare pointers to the children, so both must be emptied together.
  removeAllChildren();
  m_oVecItem.clear();
}

void RewardPanel::update(float) {
  if (m_bLayoutPending) UpdateLayout();
}

// From five icons on, four stand above and the others below, each row in the middle.
void RewardPanel::UpdateLayout() {
  m_bLayoutPending = false;
  const int count = int(m_oVecItem.size());
  // Reset may have emptied the panel while a layout was pending, and the first icon is read below.
  if (count == 0) return;
  const int step = m_nHorizenSpacing, half = step / 2;
  const bool twoRows = count > kRow;
  const float height = m_oVecItem[0]->getContentSize().height + (twoRows ? float(m_nVerticalSpacing) : 0);
  for (int i = 0; i < count; ++i) {
    const bool above = i < kRow;
    const int inRow = above ? std::min(count, kRow) : count - kRow;
    // Distance from the middle in half steps: four icons get -3, -1, 1 and 3, three get -2, 0 and
    // 2.
    const int halves = 2 * (i % kRow) - (inRow - 1);
    // Rows stand 62 above and below at the default spacing, but a lone fifth icon gets 0.
    const int y = !twoRows || (count == kRow + 1 && !above) ? 0 : above ? half : -half;
    // For -3 and a step of 125 the whole steps give -125 and the odd half -62, so x is 320 - 187 =
    // 133.
    m_oVecItem[size_t(i)]->setPosition(kWidth / 2 + float(halves / 2 * step + halves % 2 * half),
                                       height / 3 + float(y));
  }
}
