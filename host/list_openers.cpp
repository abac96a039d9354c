// Lists and other widgets that the finger moves, with made-up contents.
#include "base/scene_base.h"
#include "engine/director.h"
#include "engine/layout.h"
#include "host/openers.h"
#include "ui/curve_scroll_view.h"
#include "ui/guide_data.h"
#include "ui/guide_layer.h"
#include "ui/item_object.h"
#include "ui/kx_loading_bar.h"
#include "ui/kx_scroll_view.h"
#include "ui/message_wnd.h"
#include "ui/panel_container.h"
#include "ui/scene_manager.h"
#include "ui/sector_loading_bar.h"
#include "ui/slide_panel.h"

using namespace engine;

static RefPtr<Layout> openSheet(const std::string& file) {
  auto sheet = loadLayout<Layout>(file);
  if (!sheet) {
    sheet = make<Layout>();
    sheet->setContentSize(director().getDesignSize());
  }
  SceneManager::GetInstance()->GetScene()->getTopLayer()->AddWidgetCustomized(sheet);
  return sheet;
}

static void openList(KXScrollView::AnimationType animation, uint64_t first, bool horizontal) {
  const Ui sheet = openSheet("List.json").get();
  sheet["Label_Title"].Text("List");
  KXScrollView* const list = KXScrollView::createFromScrollView(sheet["ScrollView_Rows"]);
  list->setHorizontal(horizontal);
  list->setCreateFunc([=] { return loadLayout(horizontal ? "List_Card.json" : "List_Row.json"); });
  list->setUpdateFunc([](Widget* row, uint64_t index) {
    Ui(row)["Label_Rank"].Text(int64_t(index));
    Ui(row)["Label_Name"].Text("Player %d", int(index) * 7 % 1000);
    Ui(row)["Button_Look"].Tap([] {});
  });
  list->setItemCount(10000);
  list->setAnimationType(animation);
  list->move2Index(first);
  list->reloadData();
}

// Six kinds of slots: each type bare, and with all that it has.
static void openSlots() {
  const RefPtr<Layout> sheet = openSheet("Slots.json");
  const auto panel = make<Layout>();
  panel->setBackground({40, 60, 90, 255});
  panel->setContentSize({110, 110});
  const auto addPart = [&](RefPtr<Widget> part, const char* name, Vec2 place) {
    part->setPosition(place);
    panel->add(part, 10, std::string(name));
  };
  for (int i = 0; i < 6; ++i) {
    const auto type = PanelContainer::Type(i / 2);
    panel->removeAllChildren();
    if (type == PanelContainer::WithSymbol) {
      addPart(make<ImageView>("ui/check_mark.png"), "Image_Item_Add_Tips", {55, 60});
      addPart(make<Text>("Add"), "Label_Item_Add_Tips", {55, 15});
    } else if (type == PanelContainer::WithCount) {
      addPart(make<CheckBox>("ui/check.png", "ui/check_mark.png"), "CheckBox_Sold_Check", {90, 90});
      addPart(make<Text>("12"), "Label_Item_Num", {84, 24});
    }
    const auto slot = PanelContainer::createWithLayout(panel.get(), type);
    slot->setPosition(float(60 + 130 * (i % 2)), float(700 - 130 * type));
    sheet->add(slot);
    if (i % 2 == 0) continue;
    slot->SetSymbolVisible(true);
    slot->SetLabelVisible(true);
    slot->SetSymbolColor(PanelContainer::Highlighted);
    slot->getRedPoint().Show();
    if (type == PanelContainer::WithSymbol) continue;
    const auto icon = ItemObject::create();
    icon->InitWithParams(ItemObject::Item, {100, 100});
    icon->UpdateItemByItemId(1001);
    slot->AddItemObject(icon.get());
  }
}

static void openCarousel(int count) {
  const auto carousel = make<CurveScrollView>();
  openSheet("Carousel.json")->add(carousel);
  carousel->Locate2();
  for (int i = 1; i <= count; ++i)
    carousel->m_oVecItem.push_back({uint16_t(i), uint16_t(100 * i), uint8_t(i % 3), uint8_t(i % 2)});
  carousel->Reset();
}

static void openBars() {
  const RefPtr<Layout> sheet = openSheet("Bars.json");
  const auto sector = SectorLoadingBar::createLoadingBarWithFileName("ui/knob.png");
  sector->setScale(4);
  sector->setPosition(320, 600);
  sector->SetPersentValue(0.4f);
  sheet->add(sector);
  const auto source = make<LoadingBar>("ui/bar_full.png", 60.f);
  source->setContentSize({480, 30});
  source->setPosition(320, 400);
  const auto bar = KXLoadingBar::CreateFromLoadingBar(source.get());
  bar->SetFlashEffect("flash");
  bar->updateEffectPosition();
  sheet->add(bar);
}

static void openSlide() {
  const Ui panel = openSheet("Slide.json").get();
  const auto slide = make<SlidePanel>();
  panel.Get()->add(slide);
  slide->setTargetPanel(panel.Get(), true, SlidePanel::Horizontal);
  slide->setTouchEnabled(true);
  slide->m_oEndedCallback = [](Vec2, SLDirection direction) {
    MessageWnd::CenterMessage(direction == kSlideLeft    ? "left"
                              : direction == kSlideRight ? "right"
                                                         : "no slide");
  };
}

static void openGuideStep() {
  if (const auto* const step = g_oTblGuide.Get(1))
    GuideData::GetInstance()->GetGuideLayer()->CheckGuide(*step);
}

void addListOpeners(std::vector<Opener>& all) {
  const auto add = [&](const char* name, void (*open)()) {
    all.push_back({"window", name, "", [open] { openOnScene(open); }});
  };
  add("list", [] { openList(KXScrollView::Still, 0, false); });
  add("list-from-right", [] { openList(KXScrollView::FromRight, 0, false); });
  add("list-rising", [] { openList(KXScrollView::Rise, 0, false); });
  add("list-end", [] { openList(KXScrollView::Still, 9998, false); });
  add("list-across", [] { openList(KXScrollView::Still, 0, true); });
  add("slots", openSlots);
  add("carousel", [] { openCarousel(12); });
  add("carousel-small", [] { openCarousel(4); });
  add("bars", openBars);
  add("slide", openSlide);
  add("guide-first", [] { GuideData::GetInstance()->GetGuideLayer()->StartFirstGuide(); });
  add("guide-step", openGuideStep);
}
