#include "base/ui_base_wnd.h"

#include "dialogs/dialog_ui_layer.h"
#include "engine/widget.h"
#include "support/game.h"

using namespace engine;

namespace {
struct Rank : UIBaseWnd {
  void InitWnd(void*) override {
    LoadJsonFile("Rank.json");
    FindWidgets({{"Label_Rank", rank},
                 {"Panel_Empty", empty, Ui::Hidden},
                 {"Label_Why", why, Ui::In{empty}},
                 {"Button_Claim", claim, &Rank::onClaim, Ui::Disabled},
                 {"Button_Tab%d", tabs, &Rank::onTab}});
  }
  void onClaim() { ++claimed; }
  void onTab(int index) { tab = index; }
  Ui rank, empty, why, claim, tabs[3];
  int claimed = 0, tab = -1;
};

struct Windows : GameTest {
  template <class Wnd = UIBaseWnd>
  RefPtr<Wnd> open(const std::string& layout = "") {
    const auto wnd = make<Wnd>();
    wnd->init();
    if (!layout.empty()) {
      writeFile(folder + "Page.json", layout);
      purgeLayouts();
      files().purgeLookups();
      wnd->LoadJsonFile("Page.json");
    }
    SceneManager::GetInstance()->GetScene()->add(wnd);
    return wnd;
  }
};

TEST_F(Windows, FindTheirWidgetsByOneList) {
  const auto wnd = open<Rank>();
  wnd->InitWnd(nullptr);
  EXPECT_TRUE(wnd->rank.As<Text>());
  EXPECT_FALSE(wnd->empty.IsShown());
  EXPECT_EQ(wnd->why.Get()->getParent(), wnd->empty.Get());
  EXPECT_FALSE(wnd->claim.As<Button>()->isEnabled());
  wnd->claim.As<Button>()->click();
  EXPECT_EQ(wnd->claimed, 1);
  wnd->tabs[2].As<Button>()->click();
  EXPECT_EQ(wnd->tab, 2);
}

TEST_F(Windows, CopeWithoutTheirLayoutAndAfterIt) {
  setStandIns(false);
  const auto wnd = open<Rank>();
  wnd->InitWnd(nullptr);
  wnd->BindCloseButton();
  wnd->BindExtraLayout();
  wnd->setEnabled(true);
  wnd->rank.Text("%d", 3).Image("a.png").Percent(5).Tap([] {}).Color({}).Gray().Hide();
  EXPECT_FALSE(wnd->rank["Label_Other"].Child("x").Tagged(3).IsShown());

  Ui gone = make<Text>("late").get();
  EXPECT_FALSE(gone);
  gone.Text("nobody sees it");
}

TEST_F(Windows, CloseByTheFirstButtonThatTheLayoutHas) {
  goHome();
  const auto wnd = open(R"({"children": [{"type": "Button", "name": "Button_Fanhui"},
                                         {"type": "Button", "name": "Button_Tip_Close"}]})");
  wnd->BindCloseButton();
  NormalSceneData::GetInstance()->PushDialog(wnd);
  Ui(wnd.get())["Button_Fanhui"].As<Button>()->click();
  EXPECT_TRUE(NormalSceneData::GetInstance()->IsOpen(wnd));
  Ui(wnd.get())["Button_Tip_Close"].As<Button>()->click();
  EXPECT_FALSE(NormalSceneData::GetInstance()->IsOpen(wnd));
}

TEST_F(Windows, FillWhatTallScreensLeaveAboveAndBelow) {
  const struct {
    float height;
    const char *top, *bottom;
  } cases[] = {{960, nullptr, "old.png"},
               {1140, "normalscene/common/common_top_bg.png", "old.png"},
               {1200, "GUI/top_extra_large.png", "GUI/bottom_extra_large.png"},
               {1300, "GUI/top_extra_large.png", "GUI/bottom_extra_large_x.png"}};
  for (const auto& [height, top, bottom] : cases) {
    SCOPED_TRACE(height);
    director().setDesignSize({640, height}, Fit::ShowAll);
    const auto wnd = open(R"({"size": [640, 960], "children": [
        {"name": "Panel_Main_Root_Top", "size": [640, 100]},
        {"name": "Panel_Main_Root_Bottom", "size": [640, 80]},
        {"type": "Image", "name": "Image_Major_City_Bottom_Bg", "picture": "old.png"}]})");
    wnd->BindExtraLayout();
    const Ui bar = Ui(wnd.get())["Panel_Main_Root_Top"], back = Ui(wnd.get())["Image_Major_City_Bottom_Bg"];
    const auto& children = bar.Get()->getChildren();
    const auto* image = children.empty() ? nullptr : dynamic_cast<ImageView*>(children[0].get());
    ASSERT_EQ(image != nullptr, top != nullptr);
    if (top) {
      EXPECT_EQ(image->getTexturePath(), top);
      EXPECT_EQ(bar.Get()->getContentSize().height, 80 + image->getContentSize().height);
    }
    EXPECT_EQ(back.As<ImageView>()->getTexturePath(), bottom);
  }
}

TEST_F(Windows, AreAsLargeAsTheirLayoutButStandInTheMiddle) {
  const auto wnd = open(R"({"size": [400, 300]})");
  EXPECT_EQ(wnd->getContentSize(), (Size{400, 300}));
  const Vec2 corner = wnd->getRoot()->worldPoint({0, 0});
  EXPECT_EQ(corner, (Vec2{120, 330}));
}
}  // namespace
