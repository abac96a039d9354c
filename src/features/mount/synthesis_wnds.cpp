// New mounts: made by a recipe, or forged by chance.
#include "engine/action.h"
#include "features/common/button_glow.h"
#include "features/common/growth.h"
#include "features/common/paged_wnd.h"
#include "features/common/plane_looks.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "features/mount/mount_data.h"
#include "net/packets/mount.h"
#include "net/packets/treasure.h"
#include "tables/companion_tables.h"
#include "tables/shop_tables.h"
#include "ui/item_count.h"
#include "ui/item_got_view.h"
#include "ui/motions.h"
#include "ui/shader_effects.h"

using namespace engine;
using normal_scene_ui::WidgetManager;

namespace {

class GuazaiHechengWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Compose_Root.json");
    BindExtraLayout();
    const Ui middle = m_oRoot["Panel_Main_Root_Mid"], view = m_oRoot["ScrollView_Compose"];
    m_oTabs.Bind(this,
                 {middle["CheckBox_Guazai_liaoji"], middle["CheckBox_Guazai_touzhi"],
                  middle["CheckBox_Guazai_feidan"], middle["CheckBox_Guazai_fuji"]},
                 [this](int) {
                   PlayTabSound();
                   Redraw();
                 });
    m_oList.Bind(view, view["Panel_MinExp_Bg1"], KXScrollView::Rise,
                 [this](const Ui& row, size_t i) { setInfo(row, m_oVecRecipe[i]); });
    CloseOnTap(m_oRoot["Button_Fanhui"]);
    m_oRoot["Button_DaZao"].Tap([] { OpenDialog(kDialogGuazaiComposeRoot); });
    Listen(this, "NC_GUAZAI_HECHENG", &GuazaiHechengWnd::OnHeChengSuccessCallback);
  }

  void Enter(bool opened) override {
    if (opened) m_oTabs.Select(0);
    Redraw();
  }

 private:
  using Recipe = CTblGuaZaiHeCheng::CItem;

  void OnHeChengSuccessCallback(const tagGMPKG_GUAZAI_HECHENG_ACK& answer) {
    ItemGotView::ShowWithItems(answer.m_oVecGetItems);
    Redraw();
  }

  void Redraw() {
    constexpr Word kSynthesisMoney = 39;
    m_oRoot["Label_Compose_number"].Text(GetItemCountById(kSynthesisMoney));
    m_oVecRecipe.clear();
    for (const Recipe& recipe : g_oTblGuaZaiHeCheng.Rows()) {
      if (recipe.Tab == m_oTabs.Current() + 1) m_oVecRecipe.push_back(recipe);
    }
    m_oList.Show(m_oVecRecipe.size());
    std::vector<int> ready;
    MountData::GuaZaiHeChengHasRP(&ready);
    for (int tab = 0; const int count : ready) RedPointOf(m_oTabs[tab++]).Show(count != 0);
  }

  static void setInfo(const Ui& row, const Recipe& recipe) {
    const tagSTblItemCount &main = recipe.Item, &special = recipe.SpecialItem;
    EmptyPanel(row["Panel_Icon_Shape_Equip"]);  // first: an icon has a red point of the same name
    RedPointOf(row).Show(HoldsCost(main) && HoldsCost(special));
    ShowItem(row["Panel_Icon_Shape_Equip"], recipe.GuaZaiID);
    row["Label_Exp_Name"].Text(ItemName(main.ItemID));
    row["Label_Exp_Name_Vaule"]
        .Text("%s/%u", AutoUnitScale(GetItemCountById(main.ItemID)), main.Count)
        .Color(HoldsCost(main) ? Color{45, 255, 129} : Color{204, 215, 220});
    row["Label_Exp_Tag"].Show(special.Count != 0).Text(special.Count);
    const Ui picture = row["Image_mini_icon"].Show(special.Count != 0);
    if (special.Count != 0) picture.Image(Format("dailyicon/%u.png", special.ItemID));
    row["Button_Compose"].Tap([recipe] {
      if (CheckCosts({recipe.Item, recipe.SpecialItem}))
        SendAndWait(tagGMPKG_GUAZAI_HECHENG_REQ{recipe.GuaZaiID});
    });
  }

  Tabs m_oTabs;
  LongList m_oList;
  std::vector<Recipe> m_oVecRecipe;
};

class GuazaiComposeRootWnd : public UIBaseWnd {
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Explore_Root.json");
    m_oPages = m_oRoot["Panel_Main_Root_Mid"];
    BindExtraLayout();
    CloseOnTap(m_oRoot["Button_Fanhui"]);
    m_oRoot["Button_Guazai"].Hide();
  }

  void Enter(bool opened) override {
    UIBaseWnd::Enter(opened);
    if (opened) WidgetManager::GetInstance()->Push(getDialogType(), WidgetManager::kMountCompose);
  }
};

class GuazaiComposeMainWnd : public LayoutPage {
 public:
  bool init() override {
    if (!LoadJsonFile("Normal_Guazai_Compose.json")) return false;
    m_oRoot["Panel_Guazai_Gem"].Find(this, {{"Image_Gem%d", m_oGems}});
    m_oRoot["Panel_Guazai_Compose"].Find(
        this, {{"Panel_Guazai_Compose_%d", m_oDraws}, {"Label_Item_Number", m_oHeld}});
    RunRoundEffect(m_oGems[0], 0.8f, 1);
    Bob(m_oGems[1], 30, 3);
    Bob(m_oGems[2], -20, 5);
    Bob(m_oGems[3], 10, 2);
    for (Byte draw = kMountDraw; const Ui& panel : m_oDraws) {
      panel["Button_Compose"].Tap([this, draw] { OnMiningBtnClick(draw); });
      ++draw;
    }
    ButtonGlow(m_oDraws[1]["Button_Compose"], {1.8f, 1.8f}, {1.3f, 1.3f}, true).Show(true);
    Listen(this, "NC_GUAZAI_DAZAO", &GuazaiComposeMainWnd::UpdateWidget);
    return true;
  }

  void UpdateWidget() override {
    for (Byte draw = kMountDraw; const Ui& panel : m_oDraws) {
      const tagSTblItemCount* const price = PriceOf(draw++);
      if (!price) continue;
      panel["Image_Star"].Image(Format("dailyicon/%u.png", price->ItemID));
      panel["Label_Compose_number"].Text(price->Count);
    }
    if (const auto* price = PriceOf(kMountDraw)) m_oHeld.Text(GetItemCountById(price->ItemID));
  }

 private:
  static const tagSTblItemCount* PriceOf(Byte draw) {
    const auto* const row = g_oTblTreasure.Get(draw);
    return row ? FirstCost(row->CostItem) : nullptr;
  }

  static void Bob(const Ui& gem, float way, float seconds) {
    const auto leg = [&](float offset) {
      return ease(Ease::InOut, moveTo(seconds, PlaceOf(gem) + Vec2{0, offset}));
    };
    Run(gem, repeat(sequence({leg(way), leg(-way)})));
  }

  void OnMiningBtnClick(Byte draw) {
    const tagSTblItemCount* const price = PriceOf(draw);
    if (IsAwaited(GMPKG_TREASURE_MINING_REQ) || !price || !CheckCost(*price)) return;
    PlayEffectSound("zhanjikeji");
    PlayForgeEffect(m_oRoot);
    FlashIcon(m_oGems[0]);
    after(0.6f, [draw, plan = NetCtrl::GetInstance()->Plan(GMPKG_TREASURE_MINING_REQ)] {
      SendAndWait(tagGMPKG_TREASURE_MINING_REQ{draw});
    });
  }

  Ui m_oGems[4], m_oDraws[2], m_oHeld;
};

}  // namespace

RefPtr<UIBaseWnd> makeGuazaiHechengWnd() { return make<GuazaiHechengWnd>(); }
RefPtr<UIBaseWnd> makeGuazaiComposeRootWnd() { return make<GuazaiComposeRootWnd>(); }
RefPtr<normal_scene_ui::BaseWidget> makeGuazaiComposeMainWnd() { return make<GuazaiComposeMainWnd>(); }
