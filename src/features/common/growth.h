#pragma once
#include <functional>
#include <string>
#include <vector>

#include "base/dialog_type.h"
#include "base/ui.h"
#include "tables/records.h"
#include "ui/item_object.h"
#include "ui/message_wnd.h"

// What the windows share in which something is levelled, refined or starred.

// --- Costs ---

const tagSTblItemCount* FirstCost(const std::vector<tagSTblItemCount>& costs);  // null: there is none
bool HoldsCost(const tagSTblItemCount& cost);
bool CheckCost(const tagSTblItemCount& cost);  // if not, the player is shown where the item comes from
bool CheckCosts(const std::vector<tagSTblItemCount>& costs);  // up to the first that he lacks
std::string CostText(const tagSTblItemCount& cost);           // 3/5, the first in red or green
std::string BlueCostText(const tagSTblItemCount& cost, bool shortened = false);  // in red or blue

// The panel's icon, made at the first call, shows the item. Null without the panel.
ItemObject* KeepItem(const Ui& panel, uint16_t item, ItemObject::ItemObjectType type = ItemObject::Item);
ItemObject* KeptItem(const Ui& panel);
void RemoveItem(const Ui& panel);

// --- Gates: the player is told why not ---

bool PassesGate(int system);
void OpenGated(int system, Dialog_Type type, int number = 0);

// --- Marks ---

enum class GrowthMark { None, RedPoint, Arrow };  // the arrow blinks
void ShowGrowthMark(const Ui& image, GrowthMark mark);
void BlinkSlowly(const Ui& widget);
void FlashIcon(const Ui& icon);                            // something has grown
void SetButtonColor(const Ui& button, const char* color);  // "blue", "big_yellow", ...
void SetQualityPattern(const Ui& label, uint16_t quality);

// --- Bars and stars ---

namespace Eff {
void LoadingActionStyleEaseout(engine::Node* bar, float seconds, float rate, float from, float to,
                               std::function<void(float)> onStep = {});
}
void EaseBarTo(const Ui& bar, float percent, float seconds = 0.2f);
void GrowBarTo(const Ui& bar, float percent);  // to no more than it shows: by way of 100
void GrowBarTo(const Ui& bar, float percent, bool wraps);

// Stars that come and go one after the other.
class FadingStars {
 public:
  void BindCopies(const Ui& model, float gap);  // of a widget, from its place on; it is hidden itself
  void BindMedals(const Ui& panel);
  void Show(size_t count);

 private:
  void Add(float delay);

  Ui m_oParent;
  std::function<engine::RefPtr<engine::Node>(size_t index)> m_pfMake;
  std::vector<Ui> m_oVecStar;
};

// --- Redrawing ---

// In the next frame, once, however often it is asked for until then.
template <class Owner>
void RedrawSoon(Owner* owner, void (Owner::*redraw)()) {
  owner->after(
      0, [owner, redraw] { (owner->*redraw)(); }, "redraw");
}

void PlayEffectSound(const char* name);  // of audio/effect, without the ending

void ShowBanner(const std::vector<std::string>& lines, MessageWnd::MessageType type);  // of what has grown
