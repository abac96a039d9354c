// What the ranks' chests may hold, a strip for each.
#include <cmath>
#include <set>

#include "features/common/drop_lists.h"
#include "features/common/shortcuts.h"
#include "tables/campaign_tables.h"
#include "ui/item_got_view.h"
#include "ui/item_object.h"

using namespace engine;

namespace {

class EndlessTreasureWnd : public UIBaseWnd {
 public:
  // The layout has to be loaded before the close button and the panels can be looked up in it.
  void InitWnd(void* param) override {
    constexpr int strips = 8;
    UIBaseWnd::InitWnd(param);
    LoadJsonFile("Normal_Checkpoint_Wujinzhengzhan_Tresure.json");
    BindCloseButton();
    // The set merges chests shared by several ranks and sorts them by item ID, so 7, 5, 7 fills
    // strip 1 with 5 and strip 2 with 7. Chests beyond the eighth are left out.
    std::set<Word> chests;
    for (const auto& rank : g_oTblEndlessRank.Rows()) chests.insert(rank.RewardItem);
    for (int number = 1; const Word chest : chests) {
      if (number > strips) break;
      const Ui panel = m_oRoot[Format("Panel_Wujinzhengzhan_Treasure%d", number++)];
      Fill(panel["ScrollView_Wujinzhengzhan_Bottom"].As<ScrollView>(), g_oTblItem.Get(chest));
    }
  }

 private:
  static void Fill(ScrollView* strip, const CTblItem::CItem* chest) {
    if (!strip || !chest) return;
    // An item named by several drops gets one icon.
    std::set<Word> items;
    for (const auto& drop : PackageItems(Word(chest->Result))) items.insert(drop.m_nItem);
    const float side = strip->getContentSize().height - 4;
    float x = 0;
    for (const Word item : items) {
      const auto icon = ItemObject::create();
      icon->InitWithParams(ItemObject::Item, {side, side});
      icon->UpdateItemByItemId(item);
      icon->SetItemInfoTouchEnable(true);
      // The exchange yields the current place and moves x on by the side and a gap of 5: with a
      // side of 100, icons stand at 0, 105 and 210, and the inner width becomes 315.
      icon->setPosition(std::exchange(x, x + side + 5), 0);
      strip->add(icon);
    }
    strip->setInnerSize({x, strip->getInnerSize().height});
  }
};

}  // namespace

RefPtr<UIBaseWnd> makeEndlessTreasureWnd() { return make<EndlessTreasureWnd>(); }
