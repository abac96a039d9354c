#include "features/building/building_page.h"

#include "features/building/building_rules.h"
#include "features/building/building_widgets.h"
#include "features/common/growth.h"
#include "features/common/screens.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "net/packets/build.h"
#include "net/packets/welfare.h"
#include "ui/item_got_view.h"
#include "ui/motions.h"

void BuildingPage::Load(const char* file, std::initializer_list<const char*> tabs) {
  m_oRoot = LoadScreen(this, file);
  m_oTop = m_oRoot["Panel_Build_Top"];
  m_oBottom = m_oRoot["Panel_Build_Bottom"];
  if (m_eType != kBaseBuild) m_oBottom.Hide();  // there it holds all panels, elsewhere it is one of them

  std::vector<Ui> boxes;
  for (const char* name : tabs) boxes.push_back(m_oTop[name]);
  m_oTabs.Bind(this, boxes, [this](int tab) {
    PlayTabSound();
    Redraw();
    OnTab(tab);
  });

  m_oLevelUp = AddPanel("Normal_Build_Level.json");
  m_oLevelUp["Button_Tips_Level_UP"].Tap(this, &BuildingPage::OnLevelUpClick);
  m_oLevelUp["Button_Tips_Jiasu"].Tap([type = m_eType] { OpenUpgradeSpeedUp(type, type); });
  m_oLevelUp["Button_Tips_Canel"].Tap([type = m_eType] { ConfirmCancel(kBaseBuild, type); });

  Listen(this, "NC_BUILDING_UPDATE", &BuildingPage::OnBuildingUpdate);
  Listen(this, "NC_BUILDING_NOTIFY",
         m_eType == kBaseBuild ? &BuildingPage::OnBuildingUpdate : &BuildingPage::Redraw);
  Listen(this, "NC_WELFARE_BUY_ITEM", &BuildingPage::OnGiftBought);
}

Ui BuildingPage::AddPanel(const char* file) {
  if (m_eType == kBaseBuild) return LoadScreen(m_oBottom, file).Hide();
  const Ui panel = LoadScreen(m_oRoot, file).Hide();
  if (panel && m_oBottom) panel.Get()->setPosition(m_oBottom.Get()->getPosition());
  return panel;
}

void BuildingPage::Enter() {
  m_oTabs.Select(kLevelUpTab);
  Redraw();
  setUpdating(true);
  every(
      1, [this](float) { OnScheTimeUpdate(); }, "clock");
}

void BuildingPage::Leave() { cancelAll(); }

void BuildingPage::OnBuildingUpdate() {
  Redraw();
  PlayEffectSound("keji-shengji");
}

void BuildingPage::OnGiftBought(const tagGMPKG_FULI_GIFT_BUY_ACK& answer) {
  ItemGotView::ShowWithItems(answer.m_oVecItem);
  Redraw();
}

// --- Drawing ---

void BuildingPage::update(float) {
  if (!std::exchange(m_bDirty, false)) return;
  m_oTop["Label_Construct_level"].Text(GetStr(4000202, Buildings().GetBagByType(m_eType)->GetLevel()));
  m_oTop["Label_Boom_number"].Text(Buildings().m_oValue.m_nProsperity);
  ShowMarks();
  if (m_oTabs.Current() == kLevelUpTab) {
    UpdateLevelUpPanel();
  } else {
    ShowTab(m_oTabs.Current());
  }
}

void BuildingPage::ShowPanel(const Ui& panel) {
  std::exchange(m_oShown, panel).Hide();
  panel.Show();
  if (m_eType != kBaseBuild) FadeIn(Still(panel), 0.16f);
}

void BuildingPage::UpdateLevelUpPanel() {
  ShowPanel(m_oLevelUp);
  ShowBuildingEffects(m_oLevelUp, m_eType);
  ShowEffect(m_oLevelUp, 4, GetStr(3000191), Buildings().GetBagByType(m_eType)->GetBoom());
  m_oLevelUp["Panel_Build_Up5"]["Label_build_level"].Text("+%d", Buildings().m_oValue.m_nCapacity);
  m_oLevelUp["Image_build_icon"].Image(GetBuildingIconName(m_eType));
  if (const auto* row = BuildRowOf(m_eType)) ShowCosts(m_oLevelUp, row->Cost, true);
  ShowUpgrade();
}

void BuildingPage::OnScheTimeUpdate() {
  if (m_oTabs.Current() == kLevelUpTab) ShowUpgrade();
}

// Between its start and the coming of its queue, an upgrade shows no button at all.
void BuildingPage::ShowUpgrade() {
  const bool idle = Buildings().GetBagByType(m_eType)->GetQueneID() == 0;
  const bool last = !BuildRowOf(m_eType, 1);
  m_oLevelUp["Button_Tips_Level_UP"].Show(idle && !last);
  m_oLevelUp["Image_Information_Max"].Show(idle && last);
  for (const char* name : {"Button_Tips_Jiasu", "Button_Tips_Canel", "Image_Information_Bg"})
    m_oLevelUp[name].Show(GetFinishTime(kBaseBuild, m_eType) != 0);
  if (const auto* row = BuildRowOf(m_eType)) ShowWorkClock(m_oLevelUp, kBaseBuild, m_eType, row->BuildTime);
}

void BuildingPage::OnLevelUpClick() {
  const auto* const row = BuildRowOf(m_eType);
  if (row && CheckBuildCosts(row->Cost) && MayLevelUp()) SendAndWait(tagGMPKG_BUILD_UPGRADE_REQ{{m_eType}});
}
