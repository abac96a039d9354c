// The widgets that windows are made of, each in the states that it knows.
#include "engine/director.h"
#include "engine/layout.h"
#include "host/openers.h"
#include "ui/common_wnd.h"
#include "ui/equip_object.h"
#include "ui/icon_object.h"
#include "ui/item_got_view.h"
#include "ui/item_object.h"
#include "ui/level_up_layout.h"
#include "ui/showcase.h"

using namespace engine;

static void show(Node* node) { director().getScene()->add(node, 3); }  // below the dialogs

// Rows of widgets from the upper left.
static RefPtr<Layout> grid(const std::vector<RefPtr<Widget>>& widgets) {
  const auto board = make<Layout>();
  board->setContentSize({640, 960});
  board->setBackground({30, 36, 56, 255});
  float x = 20, y = 940, row = 0;
  for (const auto& widget : widgets) {
    const Rect box = widget->getBoundingBox();
    if (x + box.width > 620) {
      x = 20;
      y -= std::exchange(row, 0) + 20;
    }
    widget->setPosition(widget->getPosition() + Vec2{x - box.x, y - box.height - box.y});
    board->add(widget);
    x += box.width + 20;
    row = std::max(row, box.height);
  }
  return board;
}

static void showItems() {
  std::vector<RefPtr<Widget>> icons;
  const auto add = [&](ItemObject::ItemObjectType type, uint16_t item, int64_t count, Size size = {}) {
    const auto icon = ItemObject::create();
    icon->InitWithParams(type, size);
    icon->UpdateItemByItemId(item);
    icon->UpdateItemCount(count);
    icon->SetItemInfoTouchEnable(true);
    icons.push_back(icon);
    return icon;
  };
  for (const auto& [item, count] : std::initializer_list<std::pair<uint16_t, int64_t>>{{1, 1'500'000},
                                                                                       {2, 1},
                                                                                       {3, 50},
                                                                                       {1001, 1},
                                                                                       {1002, 999},
                                                                                       {1003, 20},
                                                                                       {1004, 5},
                                                                                       {1006, 3},
                                                                                       {9999, 5}}) {
    add(ItemObject::Item, item, count);
  }
  add(ItemObject::Gem, 1007, 1)->UpdateGemLevel(7);
  const auto equip = add(ItemObject::Equip, 1003, 1);
  equip->setEquipLevel(12);
  equip->setEquipQuality("3");
  equip->UpdateQuality(402);
  equip->UpdateEquipRefineLvByRefineLv(4);
  const auto corner = add(ItemObject::Item, 1005, 8);
  corner->SetCornerVisible(true);
  corner->SetCornerString("限时 Now");
  corner->SetRedPointVisible(true);
  add(ItemObject::Item, 1002, 30, {60, 60});
  add(ItemObject::Item, 1002, 30, {160, 160})->setGray(true);
  const auto rising = add(ItemObject::Item, 1003, 30), popping = add(ItemObject::Item, 1003, 30);
  add(ItemObject::Item, 1003, 30)->PlayLiuGuang(true);
  show(grid(icons));
  rising->PlayUpFadeAnimate();
  popping->PlayScaleAnimate();
}

static void showItemInfo() {
  const auto icon = ItemObject::create();
  icon->InitWithParams(ItemObject::Item, {});
  icon->UpdateItemByItemId(1003);
  icon->SetItemInfoTouchEnable(true);
  icon->setPosition(268, 800);
  show(icon);
  if (auto* const panel = Ui(icon.get())["Panel_Touch"].As<Widget>()) panel->click();
}

static void showPlanes() {
  using normal_scene_ui::IconObject;
  std::vector<RefPtr<Widget>> icons;
  for (int i = 0; i < 12; ++i) {
    const auto icon = IconObject::createWithType(IconObject::IconType(i / 4));
    icon->setMemberID(uint16_t(700 + i));
    icon->setQuality(uint16_t(i * 50));
    icon->setSelected(i % 4 == 1);
    icon->setLocked(i % 4 == 2);
    icon->setRedPoint(i % 4 == 3);
    if (i % 4 == 3) icon->setDrivePosition(i);
    icons.push_back(icon);
  }
  for (const uint16_t equip : {1, 2, 3}) {
    const auto icon = EquipObject::create();
    icon->InitWithParams({90, 90});
    icon->UpdateItemByEquipId(equip, uint16_t(equip * 100));
    icons.push_back(icon);
  }
  show(grid(icons));
}

static void showShowcase() {
  std::vector<RefPtr<Widget>> panels;
  for (int i = 0; i < 5; ++i) {
    const auto panel = make<Layout>();
    panel->setContentSize({280, 280});
    panel->setBackground({60, 70, 100, 255});
    panels.push_back(panel);
  }
  PlayPlaneFollowActions("z_sungod_dragonbone", panels[0]);
  PlayPlaneFollowActions("z_huoyanzhanji", panels[1]);
  PlaySpine(panels[2], "uieffect/sample", 1, true);
  PlayArmature(panels[3], "sample_armature", {.loop = true, .offset = {0, 40}});
  PlayDragonbonesAnimation("sample_dragonbone", panels[4], {0, -40}, 1.5f);
  show(grid(panels));
}

static void showLevelUp() {
  const auto layout = make<CommonLevelUpLayout>();
  layout->InitLayout();
  show(layout);
  layout->ShowCommonLevelUp(CommonLevelUpLayout::Title, {});
}

static std::vector<tagGMDT_ITEM_COUNT> gained(int count) {
  std::vector<tagGMDT_ITEM_COUNT> items;
  for (int i = 0; i < count; ++i) items.push_back({Word(1001 + i % 8), 5 * i + 1});
  return items;
}

static void buy(CommonWnd::Purchase::Kind kind) {
  CommonWnd::Get()->ShowMultiplyWnd({.kind = kind,
                                     .item = 1003,
                                     .most = 50,
                                     .unitPrice = 20,
                                     .priceIcon = "normalscene/common/common_diamond.png",
                                     .title = "购买 Buy"});
}

void addWidgetOpeners(std::vector<Opener>& all) {
  static const std::pair<const char*, void (*)()> widgets[] = {
      {"items", showItems},
      {"item-info", showItemInfo},
      {"planes", showPlanes},
      {"showcase", showShowcase},
      {"level-up", showLevelUp},
      {"gained-1", [] { ItemGotView::ShowWithItems(gained(1)); }},
      {"gained-2", [] { ItemGotView::ShowWithItems(gained(2)); }},
      {"gained-3", [] { ItemGotView::ShowWithItems(gained(3)); }},
      {"gained-10",
       [] {
         ItemGotView::ShowWithItems(gained(9), {1002, 4});
       }},
      {"buy", [] { buy(CommonWnd::Purchase::Priced); }},
      {"buy-unpriced", [] { buy(CommonWnd::Purchase::Unpriced); }},
      {"buy-plain", [] { buy(CommonWnd::Purchase::Plain); }},
      {"exchange",
       [] {
         CommonWnd::Get()->ShowExchangeWnd(1004, 20, {{1001, 5}, {1002, 1}}, {});
       }},
  };
  for (const auto& [name, open] : widgets) {
    all.push_back({"window", name, "", [open = open] { openOnScene(open); }});
  }
}
