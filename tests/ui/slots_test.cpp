// Small widgets: slots, the carousel, slides, bars.
#include <set>

#include "base/scene_base.h"
#include "support/items.h"
#include "ui/curve_scroll_view.h"
#include "ui/icon_object.h"
#include "ui/item_object.h"
#include "ui/kx_loading_bar.h"
#include "ui/panel_container.h"
#include "ui/sector_loading_bar.h"
#include "ui/slide_panel.h"

using namespace engine;

namespace {
struct Small : ItemTest {
  Small() { goHome(); }
  template <class T>
  T* show(RefPtr<T> node) {
    SceneManager::GetInstance()->GetScene()->getTopLayer()->add(node);
    return node;
  }
  void drag(Vec2 from, Vec2 to, int frames = 5, TouchPhase last = TouchPhase::Ended) {
    Vec2 now = from;
    events().touch({1, TouchPhase::Began, from, from, from});
    for (int i = 1; i <= frames; ++i) {
      step(1 / 60.f);
      const Vec2 next = from + (to - from) * (float(i) / float(frames));
      events().touch({1, TouchPhase::Moved, next, std::exchange(now, next), from});
    }
    events().touch({1, last, to, to, from});
  }
};

// --- Slots ---

struct Slots : Small {
  static RefPtr<Widget> panel() {
    const auto panel = make<Layout>();
    panel->setContentSize({80, 80});
    const auto add = [&](RefPtr<Widget> part, const char* name) { panel->add(part, 0, std::string(name)); };
    add(make<ImageView>(), "Image_Item_Add_Tips");
    add(make<Text>("?"), "Label_Item_Add_Tips");
    add(make<Text>("?"), "Label_Item_Num");
    add(make<CheckBox>(), "CheckBox_Sold_Check");
    return panel;
  }
  static RefPtr<ItemObject> icon() {
    auto icon = ItemObject::create();
    icon->InitWithParams(ItemObject::Item, {60, 60});
    return icon;
  }
};

TEST_F(Slots, HoldOneIconOfAKindAndFindItInTheirCopies) {
  const auto slot = PanelContainer::createWithLayout(panel().get(), PanelContainer::Plain);
  const auto first = icon(), second = icon();
  slot->AddItemObject(first.get());
  slot->AddItemObject(second.get());
  EXPECT_EQ(first->getParent(), nullptr);
  EXPECT_EQ(slot->getItemObject(), second);
  const Rect box = second->getBoundingBox();
  EXPECT_NEAR(box.x + box.width / 2, 40, 0.01f);

  slot->setEquipModuleSlot(3);
  const RefPtr<Widget> copy = slot->clone();
  auto* const other = dynamic_cast<PanelContainer*>(copy.get());
  ASSERT_TRUE(other && other->getItemObject());
  EXPECT_EQ(other->getItemObject()->getParent(), other);
  EXPECT_EQ(other->getEquipModuleSlot(), 3);
  other->RemoveObject();
  EXPECT_EQ(other->getItemObject(), nullptr);
  EXPECT_EQ(slot->getItemObject(), second);
}

TEST_F(Slots, ShowWhatTheirTypeHas) {
  EXPECT_EQ(PanelContainer::createWithLayout({}, PanelContainer::Plain), nullptr);
  const char* const names[] = {"Image_Item_Add_Tips", "Label_Item_Add_Tips", "CheckBox_Sold_Check",
                               "Label_Item_Num"};
  const std::vector<bool> shown[] = {{1, 1, 1, 1}, {1, 1, 1, 1}, {1, 1, 1, 1}};
  const std::vector<bool> hidden[] = {{1, 1, 1, 1}, {0, 0, 1, 1}, {1, 1, 0, 0}};
  for (const auto type : {PanelContainer::Plain, PanelContainer::WithSymbol, PanelContainer::WithCount}) {
    const auto slot = PanelContainer::createWithLayout(panel().get(), type);
    const auto looks = [&] {
      std::vector<bool> looks;
      for (const char* name : names) looks.push_back(slot->find(name)->isVisible());
      return looks;
    };
    EXPECT_EQ(looks(), hidden[type]);
    slot->SetSymbolVisible(true);
    slot->SetLabelVisible(true);
    EXPECT_EQ(looks(), shown[type]);
    EXPECT_TRUE(slot->getRedPoint() && !slot->getRedPoint().IsShown());
  }
}

// --- The carousel ---

struct Carousel : Small {
  Carousel() { view->setPosition(-200, 185); }
  void fill(int count) {
    view->m_oVecItem.clear();
    for (int i = 1; i <= count; ++i) view->m_oVecItem.push_back({uint16_t(i), 200, 1, 0});
    view->Reset();
  }
  // Ids of the icons on the screen, from the left; the places as distances from the middle.
  std::map<int, int> icons() const {
    std::map<int, int> icons;
    for (const auto& child : view->getChildren()) {
      const int x = int(std::lround(child->getPosition().x - 520));
      EXPECT_TRUE(std::isfinite(child->getPosition().y) && std::isfinite(child->getScale()));
      if (std::abs(x) < 360)
        icons[x] = dynamic_cast<normal_scene_ui::IconObject*>(child.get())->getMemberID();
    }
    return icons;
  }
  CurveScrollView* view = show(make<CurveScrollView>());
};
using IconCounts = std::map<int, int>;

TEST_F(Carousel, SpreadsItsIconsOverTheArc) {
  fill(1);
  EXPECT_EQ(icons(), (IconCounts{{0, 1}}));
  EXPECT_EQ(view->getChildren()[0]->getPosition(), (Vec2{520, 98}));
  EXPECT_FLOAT_EQ(view->getChildren()[0]->getScale(), 0.9f);
  fill(4);
  EXPECT_EQ(icons(), (IconCounts{{-195, 1}, {-65, 2}, {65, 3}, {195, 4}}));
  fill(5);
  const IconCounts five{{-260, 1}, {-130, 2}, {0, 3}, {130, 4}, {260, 5}};
  EXPECT_EQ(icons(), five);
  drag({320, 290}, {500, 290});
  step(1);
  EXPECT_EQ(icons(), five) << "five are all in view";
  fill(0);
  EXPECT_TRUE(icons().empty());
  EXPECT_EQ(view->GetSelectItem(), 1);
}

TEST_F(Carousel, GoesRoundWithoutEnd) {
  for (const int count : {6, 7, 8, 20}) {
    for (const float way : {-90.f, 90.f, 300.f, -300.f}) {
      fill(count);
      std::set<int> leftmost;
      for (int turn = 0; turn < 40; ++turn) {
        const float x = 320 + float(icons().lower_bound(-65)->first);
        drag({x, 290}, {x + way, 290}, turn % 5 + 1);
        step(turn % 3 ? 0.1f : 1);
        const IconCounts now = icons();
        leftmost.insert(now.begin()->second);
        ASSERT_GE(now.size(), 5u);
        for (auto icon = now.begin(), next = std::next(icon); next != now.end(); icon = next++) {
          ASSERT_NEAR(next->first - icon->first, 130, 1) << count << " icons";
          ASSERT_EQ(next->second, icon->second % count + 1) << count << " icons";
        }
      }
      EXPECT_GE(leftmost.size(), 6u);
    }
  }
}

TEST_F(Carousel, SelectsByTapsAndSteps) {
  fill(6);
  tap({320 + 130, 185 + 196 - float(CurveScrollView::CalcEllipseY(130))});
  EXPECT_EQ(view->GetSelectItem(), 4);
  for (const int next : {5, 6, 1}) {
    view->SelectNextItem();
    EXPECT_EQ(view->GetSelectItem(), next);
  }
  view->SelectPrevItem();
  EXPECT_EQ(view->GetSelectItem(), 6);
  fill(1);
  view->SelectNextItem();
  EXPECT_EQ(view->GetSelectItem(), 1);
}

// --- Slides and bars ---

TEST_F(Small, SlidesHaveADirection) {
  auto* const panel = show(make<Layout>());
  panel->setPosition(100, 100);
  panel->setContentSize({300, 300});
  panel->setTouchEnabled(true);
  auto* const slide = show(make<SlidePanel>());
  std::vector<int> told;
  slide->m_oEndedCallback = [&](Vec2, SLDirection direction) { told.push_back(direction); };
  const auto slides = [&](SlidePanel::Direction axis, std::vector<Vec2> ways) {
    slide->setTargetPanel(panel, true, axis);
    slide->setTouchEnabled(true);
    told.clear();
    for (const Vec2 way : ways) drag({200, 200}, Vec2{200, 200} + way);
    return told;
  };
  EXPECT_EQ(slides(SlidePanel::Horizontal, {{4.9f, 50}, {-5, 0}, {5, 0}}), (std::vector<int>{0, 1, 2}));
  EXPECT_EQ(slides(SlidePanel::Vertical, {{50, 4.9f}, {0, 20}, {0, -20}}), (std::vector<int>{0, 3, 4}));
  drag({200, 200}, {200, 300}, 5, TouchPhase::Cancelled);
  EXPECT_EQ(told.back(), 0);
  told.clear();
  drag({50, 50}, {200, 200});
  panel->setVisible(false);
  drag({200, 200}, {200, 300});
  panel->setVisible(true);
  slide->setTouchEnabled(false);
  drag({200, 200}, {200, 300});
  EXPECT_TRUE(told.empty());
  panel->remove();
  slide->setTouchEnabled(true);
}

TEST_F(Small, SectorsBeginWithAShare) {
  const auto bar = SectorLoadingBar::createLoadingBarWithFileName("any.png");
  ASSERT_TRUE(bar);
  const std::pair<float, float> shares[] = {{0, 0.43f}, {1, 1}, {2, 1}, {0.5f, 0.715f}, {-1, 0}};
  for (const auto& [share, radius] : shares) {
    bar->SetPersentValue(share);
    EXPECT_FLOAT_EQ(bar->getRadius(), radius);
  }
  setStandIns(false);
  EXPECT_EQ(SectorLoadingBar::createLoadingBarWithFileName("none.png"), nullptr);
}
}  // namespace
