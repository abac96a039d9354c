// Small widgets of the home screen, and how lists come in.
#include "base/scene_base.h"
#include "support/game.h"
#include "ui/global_logic_data.h"
#include "ui/item_object.h"
#include "ui/list_actions.h"
#include "ui/page_container.h"
#include "ui/reward_item_wnd.h"
#include "ui/reward_panel.h"
#include "ui/star_panel.h"
#include "ui/user_plane_icon.h"

using namespace engine;

namespace {
struct HomeWidgets : GameTest {
  HomeWidgets() { goHome(); }
  template <class T>
  RefPtr<T> shown(RefPtr<T> node) {
    SceneManager::GetInstance()->GetScene()->add(node.get());
    return node;
  }
};

TEST_F(HomeWidgets, RewardsStandInCentredRows) {
  const auto panel = shown(make<RewardPanel>());
  panel->setContentSize({100, 100});
  const auto places = [&](int count) {
    panel->Reset();
    for (int i = 0; i < count; ++i) EXPECT_TRUE(panel->AddItem(1, 2));
    step(0.05f);
    std::string places;
    const float base = (panel->getChildren()[0]->getContentSize().height + (count > 4 ? 125.f : 0)) / 3;
    for (const auto& icon : panel->getChildren())
      places +=
          Format("%d,%d ", int(icon->getPosition().x - 320), int(std::lround(icon->getPosition().y - base)));
    return places;
  };
  EXPECT_EQ(places(1), "0,0 ");
  EXPECT_EQ(places(2), "-62,0 62,0 ");
  EXPECT_EQ(places(5), "-187,62 -62,62 62,62 187,62 0,0 ");
  EXPECT_EQ(places(7), "-187,62 -62,62 62,62 187,62 -125,-62 0,-62 125,-62 ");
  places(8);
  EXPECT_FALSE(panel->AddItem(1, 2));
}

TEST_F(HomeWidgets, TheRewardWindowShowsUpToThreeItems) {
  RewardItemWnd& wnd = *GlobalLogicData::GetInstance()->getRewardItemWnd();
  const Ui ui(&wnd);
  wnd.setItemInfo(std::vector<tagGMDT_ITEM_COUNT>{{1, 5}});
  EXPECT_TRUE(ui["Panel_Icon_Shape_Item1"].IsShown());
  EXPECT_FALSE(ui["Label_Icon_Name2"].IsShown());
  wnd.setItemInfo(std::vector<tagGMDT_ITEM_COUNT>{{1, 5}, {2, 5}, {3, 5}, {4, 5}});
  EXPECT_TRUE(ui["Label_Icon_Name3"].IsShown());
  int claimed = 0;
  wnd.m_pfClaim = [&] { ++claimed; };
  for (const bool can : {false, true}) {
    wnd.m_bCanClaim = can;
    wnd.show();
    EXPECT_EQ(NormalSceneData::GetInstance()->GetTopDialog(), &wnd);
    wnd.m_oClaim.As<Widget>()->click();
    EXPECT_EQ(claimed, can ? 1 : 0);
    EXPECT_EQ(NormalSceneData::GetInstance()->GetTopDialog(), nullptr);
    step(0.3f);
  }
  SceneManager::GetInstance()->GotoScene(kSceneLogin);
  wnd.show();
  EXPECT_EQ(NormalSceneData::GetInstance()->GetDialogCount(), 0u);
}

TEST_F(HomeWidgets, PagesFlyPast) {
  const auto pages = shown(make<PageContainer>());
  pages->init();
  pages->setContentSize({640, 700});
  for (int i = 0; i < 4; ++i) pages->AddPage(make<Layout>());
  EXPECT_TRUE(pages->GetPage(0)->isVisible());
  EXPECT_FALSE(pages->GetPage(1)->isVisible());
  EXPECT_FLOAT_EQ(pages->GetPage(1)->getPosition().x, 740);
  pages->PrevPage();
  EXPECT_FALSE(pages->IsBusy());
  pages->ScrollToPage(2);
  EXPECT_TRUE(pages->IsBusy());
  step(0.6f);
  EXPECT_FALSE(pages->IsBusy() || pages->GetPage(0)->isVisible() || pages->GetPage(1)->isVisible());
  EXPECT_FLOAT_EQ(pages->GetPage(1)->getPosition().x, -740);
  EXPECT_EQ(pages->GetPage(2)->getPosition(), Vec2());
  EXPECT_FLOAT_EQ(pages->GetPage(2)->getScale(), 1);
  pages->JumpToPage(0);
  EXPECT_FLOAT_EQ(pages->GetPage(2)->getPosition().x, 740);
  EXPECT_EQ(pages->GetCurPage(), pages->GetPage(0));
  EXPECT_TRUE(pages->GetPage(0)->isVisible());
  pages->RemovePage(9);
  pages->ClearPage();
  EXPECT_EQ(pages->GetCurPage(), nullptr);
}

TEST_F(HomeWidgets, StarsOnlyGoOut) {
  writeFile(folder + "Common_Icon_Shape_Star_Big.json", R"({"children": [
      {"type": "Image", "tag": 105302, "picture": "full.png"}, {"type": "Image", "tag": 148728, "picture": "full.png"},
      {"type": "Image", "tag": 148730, "picture": "full.png"}]})");
  files().purgeLookups();
  purgeLayouts();
  const auto count = [](int value) {
    const auto panel = StarPanel::CreateInstance();
    panel->SetStarInfo(uint8_t(value));
    int full = 0;
    for (const int tag : {105302, 148728, 148730})
      full += dynamic_cast<ImageView*>(panel->findByTag(tag))->getTexturePath() == "full.png";
    return full;
  };
  EXPECT_EQ(count(3), 3);
  EXPECT_EQ(count(11), 3);
  EXPECT_EQ(count(2), 2);
  EXPECT_EQ(count(8), 0);
}

TEST_F(HomeWidgets, APlanesFrameGoesByTheHundred) {
  const auto icon = UserPlaneIcon::create();
  icon->SetQuality(455);
  EXPECT_EQ(Ui(icon.get())["Image_Icon_Frame"].As<ImageView>()->getTexturePath(),
            "normalscene/common/common_icon_b_400.png");
}

// --- Lists ---

struct ListsComeIn : HomeWidgets {
  ListsComeIn() {
    list->setContentSize({400, 500});
    list->setFlow(Layout::Flow::Vertical);
    for (int i = 0; i < 20; ++i) {
      const auto row = make<Layout>();
      row->setContentSize({400, 100});
      list->add(row);
    }
    list->arrange();
    list->scrollToPercent(0, 0);
    list->setTouchEnabled(true);
  }
  Node& row(int index) { return *list->getInner()->getChildren()[size_t(index)]; }
  int hidden() {
    int hidden = 0;
    for (int i = 0; i < 20; ++i) hidden += !row(i).isVisible();
    return hidden;
  }
  RefPtr<ScrollView> list = shown(make<ScrollView>());
};

TEST_F(ListsComeIn, RowAfterRow) {
  int done = 0;
  row(2).setVisible(false);
  RunScrollViewLeftOrRight(0.05f, 0.3f, list, true, [&] { ++done; });
  EXPECT_EQ(hidden(), 8);
  EXPECT_FALSE(list->isTouchEnabled());
  step(0.1f);
  EXPECT_LT(row(0).getPosition().x, 0);
  RunScrollViewLeftOrRight(0.05f, 0.3f, list, true, [&] { ++done; });
  EXPECT_EQ(done, 1);
  step(0.8f);
  EXPECT_EQ(done, 2);
  EXPECT_TRUE(list->isTouchEnabled());
  EXPECT_FLOAT_EQ(row(0).getPosition().x, 0);
  EXPECT_FLOAT_EQ(row(0).getPosition().y - row(5).getPosition().y, 400);  // without the hidden one
  EXPECT_EQ(hidden(), 1);
  RunScrollViewBottomToUp(0.05f, 0.3f, list);
  step(1);
  EXPECT_EQ(hidden(), 0);
}

TEST_F(ListsComeIn, FromBothSidesInTurn) {
  RunScrollViewCross(0, 0.3f, list);
  step(0.1f);
  EXPECT_LT(row(0).getPosition().x, 0);
  EXPECT_GT(row(1).getPosition().x, 0);
  step(0.5f);
  EXPECT_TRUE(list->isTouchEnabled());
}
}  // namespace
