#include "features/mystery/compose_wnd.h"

#include "features/common/plane_looks.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/mystery/mystery_equip_data.h"
#include "features/mystery/mystery_rules.h"
#include "net/packets/mystery.h"
#include "ui/item_got_view.h"

static constexpr Word kComposeItem = 216;
static constexpr int kTabs = 4;

void MysteryEquipComposeWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Mystery_Equip_Compose.json");
  m_oRoot["Button_Close"].Tap([] { home().PopTopDialog(); });
  m_oRoot["Button_Add"].Tap([] { home().ShowItemGetwayWnd(kComposeItem); });
  m_oTabs.Bind(this, m_oRoot["Panel_Main_Root_Mid"], "CheckBox_0%d", kTabs, [this](int) {
    PlayTabSound();
    Redraw();
  });
  const Ui view = m_oRoot["ScrollView_Compose"];
  m_oList.Bind(view, view["Panel_MinExp_Bg1"], KXScrollView::Rise,
               [this](const Ui& row, size_t i) { FillRow(row, m_oVecRecipe[i]); });
  Listen(this, "NC_MYSTERY_EQUIP_HECHENG", &MysteryEquipComposeWnd::OnHeChengSuccessCallback);
}

void MysteryEquipComposeWnd::Enter(bool opened) {
  if (opened) m_oTabs.Select(0);
  Redraw();
}

void MysteryEquipComposeWnd::Redraw() {
  const engine::Node* const held = m_oRoot["Label_Cost"].Text(player().GetItemCountByID(kComposeItem)).Get();
  engine::Node* const more = m_oRoot["Button_Add"].Get();
  if (held && more) more->setPositionX(held->getPosition().x + held->getContentSize().width + 30);
  m_oVecRecipe.clear();
  for (const Recipe& recipe : g_oTblMysteryEquipHeCheng.Rows()) {
    if (recipe.Tab == m_oTabs.Current() + 1) m_oVecRecipe.push_back(recipe);
  }
  m_oList.Show(m_oVecRecipe.size());
  for (int tab = 0; tab < kTabs; ++tab)
    RedPointOf(m_oTabs[tab]).Show(MysteryEquipData::EquipComposeHasRP(tab + 1));
}

static void compose(const CTblMysteryEquipHeCheng::CItem& recipe) {
  for (const auto& [item, count] : {recipe.Item, recipe.SpecialItem}) {
    if (player().GetItemCountByID(item) < count) return home().ShowItemGetwayWnd(item);
  }
  SendAndWait(tagGMPKG_MYSTERY_EQUIP_HECHENG_REQ{recipe.EquipID});
}

void MysteryEquipComposeWnd::FillRow(const Ui& row, const Recipe& recipe) {
  const uint32_t held = player().GetItemCountByID(recipe.Item.ItemID);
  EmptyPanel(row["Panel_Icon_Shape_Equip"]);  // first: an icon has a red point of the same name
  RedPointOf(row).Show(IsRecipeReady(recipe));
  ShowItem(row["Panel_Icon_Shape_Equip"], recipe.EquipID);
  row["Label_Exp_Name"].Text(ItemName(recipe.Item.ItemID));
  row["Label_Exp_Name_Vaule"]
      .Text("%s/%u", AutoUnitScale(held), recipe.Item.Count)
      .Color(held < recipe.Item.Count ? engine::Color{204, 215, 220} : engine::Color{45, 255, 129});
  row["Image_mini_icon"].Image(Format("dailyicon/%u.png", recipe.SpecialItem.ItemID));
  row["Label_Compose_Cost"].Text(recipe.SpecialItem.Count);
  row["Button_Compose"].Tap([recipe] { compose(recipe); });
}

void MysteryEquipComposeWnd::OnHeChengSuccessCallback(const tagGMPKG_MYSTERY_EQUIP_HECHENG_ACK& answer) {
  ItemGotView::ShowWithItems(answer.m_oVecGetItems);
  Redraw();
}

engine::RefPtr<UIBaseWnd> makeMysteryEquipComposeWnd() { return engine::make<MysteryEquipComposeWnd>(); }
