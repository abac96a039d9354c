/*
 * Shows a pop-up with up to ten received items that fly in one after another. The static calls
 * pack their arguments into a Showing; open() drops it unless the window exists, the home scene is
 * up and there are items. show() then stores it, enables the window, which loads the widgets if
 * needed, and fills the slots of one of three groups. A tap disables the window again, and that
 * runs the close callback, which may start the next showing.
 */
#include "ui/item_got_view.h"

#include <cstdlib>

#include "effects/primitives/spiner.h"
#include "engine/action.h"
#include "engine/clock.h"
#include "engine/director.h"
#include "engine/log.h"
#include "engine/sound.h"
#include "ui/global_logic_data.h"
#include "ui/guide_data.h"
#include "ui/item_object.h"
#include "ui/scene_manager.h"
#include "ui/ui_actions.h"

using namespace engine;

static constexpr int64_t kShortestLook = 1200;  // milliseconds

ItemGotView* ItemGotView::Get() { return GlobalLogicData::GetInstance()->getItemGotView(); }

// --- What to show ---

static std::vector<ItemGotViewMessage> messagesOf(const std::vector<tagGMDT_ITEM_COUNT>& items) {
  std::vector<ItemGotViewMessage> messages;
  for (const tagGMDT_ITEM_COUNT& item : items) messages.push_back({item.m_nItem, item.m_nCount});
  return messages;
}

void ItemGotView::ShowWithItems(const std::vector<tagGMDT_ITEM_COUNT>& items, bool closeAtOnce) {
  open({.items = messagesOf(items), .closeAtOnce = closeAtOnce});
}

void ItemGotView::ShowWithItems(std::vector<ItemGotViewMessage> items, bool closeAtOnce) {
  open({.items = std::move(items), .closeAtOnce = closeAtOnce, .closedByMask = true});
}

void ItemGotView::ShowWithItems(const std::vector<tagGMDT_ITEM_COUNT>& items, const tagGMDT_ITEM_COUNT& extra,
                                bool closeAtOnce) {
  Showing showing{.items = messagesOf(items), .closeAtOnce = closeAtOnce};
  showing.extra = !items.empty() && extra.m_nItem != 0 && extra.m_nCount > 0;
  if (showing.extra) {
    // Takes the extra part out of its main entry before it is added by itself: 10 of an item with
    // 3 extra show as 7, and 3 at the end. The push must come after the loop, or the new entry
    // would be reduced too.
    for (ItemGotViewMessage& message : showing.items) {
      if (message.item == extra.m_nItem) {
        message.count = int(std::abs(int64_t(message.count) - extra.m_nCount));
      }
    }
    showing.items.push_back({extra.m_nItem, extra.m_nCount});
  }
  open(std::move(showing));
}

void ItemGotView::ShowWithItemsNoAudio(const std::vector<tagGMDT_ITEM_COUNT>& items, bool closeAtOnce) {
  open({.items = messagesOf(items), .closeAtOnce = closeAtOnce, .silent = true});
}

void ItemGotView::open(Showing showing) {
  const bool atHome = SceneManager::GetInstance()->GetSceneType() == kSceneHome;
  if (ItemGotView* const view = Get(); view && atHome && !showing.items.empty())
    view->show(std::move(showing));
}

void ItemGotView::show(Showing showing) {
  m_oShowing = std::move(showing);
  // Has to come before the title and the panels are touched, because the first enabling loads
  // them.
  setEnabled(true);
  setScaleX(1);
  stopAllActions();
  m_oTitle.Hide();
  for (const Group* group : {&m_oLittle, &m_oTwo, &m_oLarge}) group->panel.Hide();
  const size_t count = m_oShowing.items.size();
  // Two items have a layout of their own, 1 or 3 share the little one, and 4 or more take the
  // large one.
  layOut(count == 2 ? m_oTwo : count <= 3 ? m_oLittle : m_oLarge);
  if (!m_oShowing.silent) sound().playEffect("audio/effect/huodewuping.mp3");
  prepareAnimation();
  if (m_oShowing.closedByMask) {
    GlobalLogicData::GetInstance()->getMask().OnTouch(guarded(this, [this] { setEnabled(false); }));
  }
}

// --- The window ---

bool ItemGotView::init() {
  if (!UIBaseWnd::init()) return false;
  setBackground({0, 0, 0, 200});
  setContentSize(director().getDesignSize());
  Ui(this).Tap(this, &ItemGotView::onTap);
  return true;
}

void ItemGotView::InitWnd(void*) {
  if (!beginInit()) return;
  const Size screen = director().getDesignSize();
  setPosition(screen.width / 2, screen.height / 2);
}

void ItemGotView::setEnabled(bool enabled) {
  // Read before the base call changes the state, so that closing a window that is already closed
  // doesn't run the callback again.
  const bool hides = !enabled && isEnabled() && isVisible();
  UIBaseWnd::setEnabled(enabled);
  if (enabled) return loadRes();
  if (!hides) return;
  // The mask is released before the callback, since a showing started there may put its own
  // handler on the mask. The flag is cleared at the same time, so the release happens once.
  if (std::exchange(m_oShowing.closedByMask, false)) GlobalLogicData::GetInstance()->getMask().OnTouch({});
  // Works on a copy, as the callback may replace or clear m_pfClose while it runs.
  if (const auto call = m_pfClose) call();
}

void ItemGotView::purgeWnd() {
  m_pfClose = nullptr;
  if (m_oRoot) m_oRoot.Get()->remove();
  // An empty root makes the next enabling load the widgets anew. The groups must be emptied with
  // it, because loading appends to their slots.
  m_oRoot = {};
  m_oLittle = m_oTwo = m_oLarge = {};
}

void ItemGotView::SetTitle(const std::string& title) { m_oTitle.Show().Text(title); }

void ItemGotView::onTap() {
  // Keeps a hasty tap from closing the window unread: shown at 5000, a tap at 6100 is ignored and
  // one at 6200 closes it. A running guide doesn't have to wait.
  const bool seen = engine::clock().steadyMilliseconds() - m_nShownAt >= kShortestLook;
  if (seen || m_oShowing.closeAtOnce || GuideData::GetInstance()->isRunning()) setEnabled(false);
}

// --- Widgets, made at the first showing ---

void ItemGotView::loadRes() {
  // Keeps later showings from loading again, which would add every slot a second time.
  if (m_oRoot) return;
  LoadJsonFile("Normal_Get_Item.json");
  // After a failed load the root is still empty, so the next showing tries again.
  if (!m_oRoot) return;
  m_oRoot.Get()->setPosition(getCenter());
  m_oRoot.Tap(this, &ItemGotView::onTap);
  FindWidgets({{"Image_Prompt", m_oPrompt},
               {"Label_Get_Item1", m_oTitle},
               {"Panel_Get_Little", m_oLittle.panel},
               {"Panel_Get_Two", m_oTwo.panel},
               {"Panel_Get_Large", m_oLarge.panel}});
  makeCelebration();
  findSlots(m_oLittle, 3);
  findSlots(m_oTwo, 2);
  copySlots();
}

void ItemGotView::makeCelebration() {
  const std::string path = "uieffect/daojuhuode/eff_feijihuodetexiao";
  const auto celebration = Spiner::createWithFile(path + ".json", path + ".atlas", 1);
  celebration->setPosition(m_oRoot.Get()->getCenter() + Vec2{0, 260});
  m_oRoot.Get()->add(celebration);
  m_oCelebration = celebration.get();
}

// Notes the icon's scale and the label's position while both are at rest, as flyIn needs them to
// undo a flight that was cut short. Without a label the position stays at its default and isn't
// used.
ItemGotView::IconAndNameItemGot ItemGotView::makeSlot(const Ui& panel, const Ui& name) {
  ItemObject* const icon = ItemObject::PutInto(panel);
  return {panel, name, icon, icon ? icon->getScale() : 1, name ? name.Get()->getPosition() : Vec2{}};
}

void ItemGotView::findSlots(Group& group, int count) {
  for (int i = 1; i <= count; ++i) {
    const Ui panel = group.panel[Format("Panel_Icon_Shape_Item%d", i)];
    // A panel missing from the layout is skipped, and the slots after it move up one place.
    if (panel) group.slots.push_back(makeSlot(panel, group.panel[Format("Label_Item_Name%d", i)]));
  }
}

// Two rows of five: the layout has the first two slots and the one that begins the second row.
void ItemGotView::copySlots() {
  // These references keep the models alive once removeAllChildren has taken them out of the panel.
  RefPtr<Widget> models[3];
  for (int i = 0; i < 3; ++i) {
    models[i] = m_oLarge.panel[Format("Panel_Icon_Shape_Item%d", i + 1)].As<Widget>();
    if (!models[i]) return;
  }
  const float gap = models[1]->getPosition().x - models[0]->getPosition().x;
  m_oLarge.panel.Get()->removeAllChildren();
  for (const Widget* model : {models[0].get(), models[2].get()}) {
    for (int i = 0; i < 5; ++i) {
      const auto slot = model->clone();
      // The gap between the first two models sets the columns: with models at 60 and 160, the
      // slots stand at 60, 160, 260, 360 and 460. The second row starts from the third model and
      // uses the same gap.
      slot->setPositionX(model->getPosition().x + gap * float(i));
      m_oLarge.panel.Get()->add(slot);
      // The large group has no name labels, so showItem stops after the icon.
      m_oLarge.slots.push_back(makeSlot(slot.get(), {}));
    }
  }
}

// --- Showing ---

void ItemGotView::prepareAnimation() {
  if (auto* const celebration = m_oCelebration.As<Spiner>()) celebration->play(size_t(0), 1);
  Node* const prompt = m_oPrompt.Get();
  if (!prompt) return;
  // The blinking repeats without end, so the one from the last showing must stop before a new one
  // starts.
  prompt->stopAllActions();
  prompt->setOpacity(0);
  prompt->run(repeat(sequence({fadeIn(1), fadeOut(1)})));
}

void ItemGotView::layOut(Group& group) {
  m_nShownAt = engine::clock().steadyMilliseconds();
  group.panel.Show();
  // Slots are reused, and the last showing may have filled more of them than this one will.
  for (const IconAndNameItemGot& slot : group.slots) {
    slot.panel.Hide();
    slot.name.Hide();
  }
  const size_t count = m_oShowing.items.size();
  for (size_t i = 0; i < count; ++i) {
    // Items 0, 1 and 2 go to places 1, 0 and 2. The item's own index is still what showItem gets,
    // so the middle one flies first.
    const size_t place = count == 3 && i < 2 ? 1 - i : i;  // of three, the first one is in the middle
    if (place < group.slots.size()) {
      showItem(group.slots[place], i);
    } else {
      log("it 's error with item got count");
    }
  }
}

// Comes flying after those before it.
static void flyIn(Node* node, Vec2 place, float scale, size_t index) {
  // An earlier flight may have been stopped anywhere, so position, scale and opacity go back to
  // rest first.
  node->stopAllActions();
  node->setPosition(place);
  node->setScale(scale);
  node->setOpacity(255);
  // The first item waits 0.4 seconds, the third 0.64.
  node->run(sequence({wait(0.4f + 0.12f * float(index)), CookFlyToHitAction(node)}));
}

void ItemGotView::showItem(const IconAndNameItemGot& slot, size_t index) {
  const ItemGotViewMessage& message = m_oShowing.items[index];
  slot.panel.Show();
  if (ItemObject* const icon = slot.icon.get()) {
    // The id goes first, because the icon ignores a count while its item has no table row.
    icon->UpdateItemByItemId(message.item);
    icon->UpdateItemCount(message.count);
    // Set on each showing, also to false, since the icon may still wear the mark from the last
    // one.
    icon->SetExtraCornerVisible(m_oShowing.extra && index + 1 == m_oShowing.items.size());
    flyIn(icon, slot.panel.Get()->getCenter(), slot.iconScale, index);
  }
  if (!slot.name) return;
  const auto* const row = g_oTblItem.Get(message.item);
  slot.name.Show().Text(row ? row->Name : "");
  flyIn(slot.name.Get(), slot.namePlace, 1, index);
}
