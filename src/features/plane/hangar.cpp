#include "features/plane/hangar.h"

#include <algorithm>

#include "engine/layout.h"
#include "features/common/copies.h"
#include "features/common/growth.h"
#include "features/common/plane_looks.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/mystery/mystery_equip_data.h"
#include "model/new_point_data.h"
#include "net/packets/store.h"
#include "tables/shop_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_count.h"
#include "ui/quality.h"
#include "ui/tip_wnd.h"

using namespace engine;
using namespace hangar;
using normal_scene_ui::WidgetManager;

// --- The window ---

namespace {

// Its two buttons follow the page on top.
class BattlePlaneWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Plane_Root.json");
    m_oPages = FindTagged(m_oRoot, 124870, "Panel_Main_Root_Mid");
    FindWidgets({{"Button_Fanhui", &BattlePlaneWnd::OnBackClicked},
                 {"Button_Plane_Tech", m_oRight, &BattlePlaneWnd::OnBottomRightClicked},
                 {"Button_Plane_Chuzhan", m_oMiddle, &BattlePlaneWnd::OnBottomMiddleClicked}});
    BindExtraLayout();
  }

  void Enter(bool opened) override {
    Planes().setPlaneListDirty(true);
    Planes().setPlaneMainDirty(true);
    Planes().setPlaneAdvanceDirty(true);
    if (opened) return Push(WidgetManager::kPlaneDepot);
    if (auto* const depot = m_nPage == WidgetManager::kPlaneDepot ? TopPage() : nullptr) depot->Enter(false);
    UpdateWnd();
  }

  void Leave(bool closed) override {
    if (closed) WidgetManager::GetInstance()->PopAllWidgetByDialogType(kDialogBattlePlane);
  }

  void UpdateWnd() override {
    if (auto* const page = TopPage()) page->UpdateWidget();
    ShowMarks();
    if (m_nPage == WidgetManager::kPlaneDepot && HasMysteryEquipRedPoint()) RedPointOf(m_oRight).Show();
  }

  void OnWidgetChanged(int now, int) override {
    m_nPage = now;
    const bool depot = now == WidgetManager::kPlaneDepot,
               shown = depot || now == WidgetManager::kPlaneAdvance;
    m_oMiddle.Show(shown);
    if (auto* const right = m_oRight.Show(shown).As<Button>(); right && depot) {
      right->setTextures("normalscene/common/common_bottom_Godofwar.png",
                         "normalscene/common/common_bottom_Godofwar_click.png");
    } else if (right) {
      right->setTextures("normalscene/plane/plane_tech_up.png", "normalscene/plane/plane_tech_down.png");
    }
    ShowMarks();
  }

 private:
  static normal_scene_ui::BaseWidget* TopPage() {
    return WidgetManager::GetInstance()->GetTopBaseWidget(kDialogBattlePlane);
  }

  static bool HasMysteryEquipRedPoint() {
    return CheckSystemOpen(kSystemMysteryEquip) && MysteryEquipData::GetInstance()->HasRedPointAboutEquip();
  }

  void ShowMarks() {
    Planes().UpdatePlaneList();
    RedPointOf(m_oMiddle).Show(Planes().HasPlaneToMix());
    m_oMiddle["Image_Common_New_Reminder"].Show(NewPointData::GetInstance()->Check(kSystemLineUp));
    RedPointOf(m_oRight).Show(m_nPage == WidgetManager::kPlaneDepot
                                  ? CheckSystemOpen(kSystemMystery) && Planes().HasCanActivateMystery()
                                  : Planes().HasPlaneTechRedPoint(Selected()));
  }

  void OnBackClicked() {
    if (home().GetTopDialog() == this)
      WidgetManager::GetInstance()->Pop(kDialogBattlePlane, [] { home().PopTopDialog(); });
  }

  void OnBottomRightClicked() {
    if (m_nPage == WidgetManager::kPlaneDepot) {
      OpenDialog(kDialogMystery);
    } else if (m_nPage == WidgetManager::kPlaneAdvance && PassesGate(kSystemPlaneTech)) {
      Push(WidgetManager::kPlaneTech);
    }
  }

  void OnBottomMiddleClicked() {
    OpenDialog(kDialogPlanesMix);
    NewPointData::GetInstance()->Mark(kSystemLineUp);
  }

  Ui m_oRight, m_oMiddle;
  int m_nPage = 0;
};

}  // namespace

RefPtr<UIBaseWnd> makeBattlePlaneWnd() { return make<BattlePlaneWnd>(); }

namespace hangar {

CGMMember* SelectedPlane() { return PlaneOf(Selected()); }

void Push(int page) {
  const UIBaseWnd* const top = home().GetTopDialog();
  if (top && top->getDialogType() == kDialogBattlePlane)
    WidgetManager::GetInstance()->Push(kDialogBattlePlane, page);
}

void ShowHead(const Ui& top, const CGMMember& plane) {
  const auto* const row = g_oTblMember.Get(plane.m_nPlane);
  ShowPlaneTitle(top["Label_Plane_Name"], plane.m_nPlane, plane.m_nQuality);
  top["AtlasLabel_Level_Number"].Text(plane.m_nLevel);
  top["Image_Element_Icon"].Image(GetElementByID(row ? row->PingJia.Grade : Byte(0)));
}

size_t StarsOf(const CGMMember& plane) { return plane.m_nStar % 1000u; }

// --- All properties, two in a row ---

void ShowDetailAttributePanel(Word plane) {
  const auto layout = loadLayout("Normal_Plane_Information.json");
  if (!layout) return;
  layout->setAnchor(0.5f, 0.5f);
  const Ui panel = layout.get();
  panel["Button_Tips_Close"].Tap(TipWnd::Close);
  PropMap map;
  CGMMember(plane).GetPropsMap(map);
  const PropRows props = PropRowsOf(map);
  RowList rows;
  const Ui view = panel["ScrollView_Information"];
  rows.Bind(view, panel["Panel_Information"]);
  rows.Show((props.size() + 1) / 2, [&](const Ui& row, size_t i) {
    const bool both = 2 * i + 1 < props.size();
    const auto first = props.begin() + ptrdiff_t(2 * i);
    PropLabels{"Label_Attribute%d", "Label_Attribute_Number%d", 2}.Show(
        row, PropRows(first, first + (both ? 2 : 1)));
    for (const char* name : {"Label_Attribute1", "Label_Attribute2"}) row[name].Color({71, 214, 255});
    row["Image_Information_Bg2"].Show(both);
  });
  TipWnd::Get()->ShowTipNode(layout);
}

// --- Pieces ---

// The last goods that sell the piece for crystals; whether there are any is for the server to say.
static void buyPieces(Word piece, int count) {
  constexpr Word kCrystal = 5;
  tagGMPKG_STORE_BUY_NUM_REQ request{.m_nCount = count};
  for (const auto& goods : g_oTblStore.Rows()) {
    if (goods.Item.ItemID == piece && !goods.Cost.empty() && goods.Cost.front().ItemID == kCrystal)
      request = {goods.Type, goods.Index, count};
  }
  SendAndWait(request);
}

void PiecePurchase::Open(const CTblMemberQuality::CItem& quality) {
  const Word piece = quality.QualityUpPiece;
  m_oNeed = {piece, quality.QualityUpNumber};
  m_oLayout = CommonWnd::Get()->ShowCommonLayoutFromJsonFile("Normal_Plane_Buy.json", {}, {}, true, false);
  KeepItem(m_oLayout["Panel_Key_need"], piece);
  const auto* const item = g_oTblItem.Get(piece);
  for (const int count : {1, 5}) {
    const Ui button =
        m_oLayout[Format("Button_Buy%d", count)].Tap([piece, count] { buyPieces(piece, count); });
    button["Label_key_number"].Text(count * int64_t(item ? item->UnitPrice : 0));
  }
  ShowCounts();
}

void PiecePurchase::OnBought() {
  if (!m_oLayout.IsShown() || !CommonWnd::Get()->isEnabled()) return;
  Toast(1000105);
  Planes().setPlaneAdvanceDirty(true);
  ShowCounts();
}

void PiecePurchase::ShowCounts() const {
  const int64_t missing = int64_t{m_oNeed.Count} - GetItemCountById(m_oNeed.ItemID);
  m_oLayout["Panel_Treasure_need"]["Label_treasure_number"].Text(std::max<int64_t>(missing, 0));
  m_oLayout["Panel_Treasure_Have"]["Label_treasure_number"].Text(player().m_nPieceCrystal);
}

}  // namespace hangar
