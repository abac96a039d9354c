#include "features/mystery/mystery_wnd.h"

#include <algorithm>

#include "engine/layout.h"
#include "engine/log.h"
#include "features/common/gestures.h"
#include "features/common/growth.h"
#include "features/common/plane_looks.h"
#include "features/common/shortcuts.h"
#include "features/mystery/mystery_equip_data.h"
#include "features/mystery/mystery_rules.h"
#include "net/packets/leader.h"
#include "net/packets/mystery.h"
#include "ui/common_wnd.h"
#include "ui/showcase.h"

using normal_scene_ui::WidgetManager;

static Word shown() { return mysteryEquipment().getSelectMystery(); }
static const CGMMystery* owned() { return player().m_oMysteryBag.GetMystery(shown()); }

// --- The frame ---

void MysteryWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Mystery_Root.json");
  m_oPages = m_oRoot["Panel_Root_Edit"];
  BindExtraLayout();
  m_oRoot["Button_Fanhui"].Tap(
      [] { WidgetManager::GetInstance()->Pop(kDialogMystery, [] { home().PopTopDialog(); }); });
  m_oRoot["Button_Compose"].Show(CheckSystemOpen(kSystemMysteryEquipCompose)).Tap([] {
    OpenDialog(kDialogMysteryEquipCompose);
  });
}

void MysteryWnd::Enter(bool opened) {
  UIBaseWnd::Enter(opened);
  RedPointOf(m_oRoot["Button_Compose"]).Show(MysteryEquipData::EquipComposeHasRP());
  if (opened) return WidgetManager::GetInstance()->Push(kDialogMystery, WidgetManager::kMysteryMain);
  if (auto* const page = WidgetManager::GetInstance()->GetTopBaseWidget(kDialogMystery)) page->Enter(false);
}

void MysteryWnd::Leave(bool closed) {
  if (closed) WidgetManager::GetInstance()->PopAllWidgetByDialogType(kDialogMystery);
}

// --- The page ---

static constexpr float kPlaneHeight = 140;

static Ui showPopUp(const char* file) {
  const Ui layout = CommonWnd::ShowLayout(file);
  layout["Button_Close"].Tap([] { CommonWnd::Get()->setEnabled(false); });
  return layout;
}

bool MySteryWidgetMain::init() {
  const auto root = engine::loadLayout("Normal_Mystery_Main.json");
  if (!root) return false;
  add(root);
  m_oRoot = root.get();
  BindTopWidget();
  BindBodyWidget();
  Listen(this, "MYSTERY_SELECT", &MySteryWidgetMain::OnSelectCallback);
  Listen(this, "MYSTERY_LELVELUP", &MySteryWidgetMain::OnLevelupCallback);
  return true;
}

void MySteryWidgetMain::BindTopWidget() {
  m_oRoot.Find(this, {{"Panel_Mystery_Comic", m_oPlanePanel},
                      {"Button_Fight", &MySteryWidgetMain::OnSelectClick},
                      {"Button_Equip_0%d", m_oSlots, &MySteryWidgetMain::OnEquipBgClick, Ui::Hidden},
                      {"Button_Tech", &MySteryWidgetMain::OnEquipTechClick, Ui::Hidden}});
  m_oRoot["Button_Quick_LevelUp"].Hide().Tap([] { OpenDialog(kDialogMysteryEquipFastLevelUp); });
  m_oRoot["Button_Unknown"].Tap([] { showPopUp("Normal_Mystery_Tips.json"); });
  m_oRoot["Image_Right_Arrow"].Tap([this] { Browse(1); });
  m_oRoot["Image_Left_Arrow"].Tap([this] { Browse(-1); });
  OnSwipe(this, m_oPlanePanel,
          {.moved = [this](float offset) { ShiftPlane(offset); }, .ended = [this](int way) { Browse(way); }});
}

void MySteryWidgetMain::BindBodyWidget() {
  m_oRoot.Find(this, {{"Button_Advance", m_oAdvance, &MySteryWidgetMain::OnLevelupClick},
                      {"Label_Icon_Name", m_oMaterialName},
                      {"Button_Potential", &MySteryWidgetMain::OnPotentialClick}});
  m_oAdvance.Text(GetStr(1000486));
}

void MySteryWidgetMain::Enter(bool opened) {
  if (opened) return Enter();
  // Only one plane flies at a time: a window above may have shown another.
  if (m_oPlanePanel && m_oPlanePanel.Get()->getChildren().empty()) PlaneFly();
}

void MySteryWidgetMain::Enter() {
  BaseWidget::Enter();
  const Word chosen = mysteryEquipment().getSelectMystery();
  if (home().IsReopening() && chosen) return Select(chosen);
  const Word carried = player().m_oChuZhanBag.m_oLineUp.m_nMystery;
  Select(carried || g_oTblMystery.Rows().empty() ? carried : g_oTblMystery.Rows().front().ID);
}

void MySteryWidgetMain::Leave() {
  BaseWidget::Leave();
  PlaneFlight::End();
}

void MySteryWidgetMain::UpdateWidget() { RedrawSoon(this, &MySteryWidgetMain::Redraw); }

void MySteryWidgetMain::Browse(int way) {
  if (way) {
    Select(StepMystery(shown(), way));
  } else {
    ShiftPlane(0);
  }
}

void MySteryWidgetMain::Select(Word mystery) {
  mysteryEquipment().setSelectMystery(mystery);
  UpdateWidget();
  PlaneFly();
}

void MySteryWidgetMain::PlaneFly() {
  if (!m_oPlanePanel) return;
  const CGMMember plane(player().m_oChuZhanBag.m_oLineUp.m_nPlane);
  const engine::Vec2 place{m_oPlanePanel.Get()->getCenter().x, kPlaneHeight};
  ShowCorePlane(m_oPlanePanel.Get(), {.plane = plane.m_nPlane,
                                      .mystery = shown(),
                                      .skin = plane.m_nSkin,
                                      .weapon = plane.m_nWeapon,
                                      .first = place,
                                      .second = place,
                                      .flightMs = 20,
                                      .showFinal = true});
}

void MySteryWidgetMain::ShiftPlane(float offset) const {
  const float height = m_oPlanePanel ? m_oPlanePanel.Get()->getContentSize().height : 0;
  if (height > 0) PlaneFlight{.height = kPlaneHeight / height}.Shift(m_oPlanePanel, offset);
}

// --- Its buttons ---

void MySteryWidgetMain::OnSelectClick() {
  if (!owned()) return Toast(1000414);
  tagGMDT_CHUZHAN_CONF lineUp = player().m_oChuZhanBag.m_oLineUp;
  lineUp.m_nMystery = shown();
  Send(tagGMPKG_SAVE_CHUZHAN_CONF_REQ{lineUp});
}

void MySteryWidgetMain::OnSelectCallback() {
  UpdateWidget();
  Toast(1000214);
}

void MySteryWidgetMain::OnEquipTechClick() {
  if (!owned()) return;
  if (owned()->m_oVecEquips.size() < kEquipSlots) return Toast(4000158);
  OpenDialog(kDialogMysteryEquipTech);
}

void MySteryWidgetMain::OnLevelupClick() {
  if (IsSettling(GMPKG_MYSTERY_ACTIVE_REQ)) return;  // the button says something else by now
  if (const CGMMystery* const mystery = owned()) {
    const Level* const level = g_oTblMysteryLevel.Get(shown(), mystery->m_nLevel);
    if (!level) return;
    const tagSTblItemCount* const cost = FirstCost(level->UPCost);
    if (!cost || CheckCost(*cost)) Send(tagGMPKG_MYSTERY_UP_REQ{shown()});
  } else if (const auto* row = g_oTblMystery.Get(shown())) {
    const auto item = MysteryActivationItem(*row);
    if (!item || CheckCost(*item)) Send(tagGMPKG_MYSTERY_ACTIVE_REQ{shown()});
  }
}

void MySteryWidgetMain::OnLevelupCallback(const Notice& notice) {
  UpdateWidget();
  if (notice.data) return;  // an activation
  Toast(1000176);
  PlayEffectSound("zhanshentisheng");
}

void MySteryWidgetMain::OnPotentialClick() {
  constexpr size_t kLines = 9;
  const auto* row = g_oTblMystery.Get(shown());
  if (!row) return;
  const Ui layout = showPopUp("Normal_Mystery_Potential.json");
  const auto potentials = g_oTblMysteryPotential.Get(row->PotentialID);
  for (size_t i = potentials.size(); i < kLines; ++i) {  // another mystery may have more
    layout[Format("Label_Artifact_Attribute%d", i + 1)].Text("");
    layout[Format("Label_Artifact_Attribute_Text%d", i + 1)].Text("");
  }
  for (size_t i = 0; i < std::min(potentials.size(), kLines); ++i) {
    const auto& potential = potentials[i];
    const bool open = owned() && owned()->m_nLevel >= potential.LevelLimit;
    const engine::Color color = open ? engine::Color{45, 255, 129} : engine::Color{41, 93, 121};
    layout[Format("Label_Artifact_Attribute%d", i + 1)].Text(potential.Name).Color(color);
    layout[Format("Label_Artifact_Attribute_Text%d", i + 1)].Color(color).Text(
        potential.Description + (open ? "" : GetStr(4000170, row->Name, potential.LevelLimit)));
  }
}

void MySteryWidgetMain::OnEquipBgClick(int index) {
  engine::log("select mystery equip %d", index);
  mysteryEquipment().OpenSlot(index + 1);
}

engine::RefPtr<UIBaseWnd> makeMysteryWnd() { return engine::make<MysteryWnd>(); }
engine::RefPtr<normal_scene_ui::BaseWidget> makeMySteryWidgetMain() {
  return engine::make<MySteryWidgetMain>();
}
