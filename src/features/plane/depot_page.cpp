// The hangar's first page: one plane at a time, to fly or to get.
#include <algorithm>
#include <cmath>

#include "engine/action.h"
#include "engine/director.h"
#include "engine/sound.h"
#include "features/common/copies.h"
#include "features/common/gestures.h"
#include "features/common/growth.h"
#include "features/common/plane_looks.h"
#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "features/lineup/new_get_wnd.h"
#include "features/plane/hangar.h"
#include "features/skin/member_skin_data.h"
#include "features/yuanli/yuan_li_data.h"
#include "tables/base_tables.h"
#include "ui/curve_scroll_view.h"
#include "ui/icon_object.h"
#include "ui/motions.h"

using namespace engine;
using namespace hangar;
using normal_scene_ui::WidgetManager;

namespace {

// The planes on an arc. They keep their order while the page is open.
class PlaneListScroll : public CurveScrollView {
 public:
  void UpdateEList() {
    setName("PlaneListScroll");
    locate(135);
    Planes().UpdatePlaneList();
    for (const auto& entry : Planes().GetPlaneList()) m_oVecItem.push_back({entry.m_nPlane});
    const auto left = ptrdiff_t(std::min<size_t>(m_oVecItem.size() / 2, 2));  // of the first, in the middle
    std::rotate(m_oVecItem.begin(), m_oVecItem.end() - left, m_oVecItem.end());
    Reset();
    SelectItem(Selected());
  }

  // Planes in other windows take the mark away.
  void MarkSelected() {
    for (const auto& icon : GetIcons()) {
      if (icon->getMemberID() == Selected()) icon->setSelected(true);
    }
  }

  void UpdateListWithoutPos() {
    for (const auto& icon : GetIcons()) {
      const CGMMember* const plane = PlaneOf(icon->getMemberID());
      icon->setRedPoint(Planes().HasRedPoint(icon->getMemberID()));
      icon->setDrivePosition(plane ? plane->getDriveType() : CGMMember::kNotDeployed);
      icon->setQuality(plane ? plane->m_nQuality : Word(1));
      icon->setLocked(!plane);
    }
  }
};

bool CheckActiveCondition(const CTblMember::CItem& row) {
  switch (row.GetType) {
    case BattlePlaneData::kByGold: return CheckGold(row.GetNeedGold);
    case BattlePlaneData::kByDiamonds: return CheckDiamonds(row.GetNeedDiamond);
    case BattlePlaneData::kByPieces:
      if (HoldsCost({row.GetPieceID, row.GetPieceNumber})) return true;
      Toast(1000210);
  }
  return false;
}

class BattlePlaneDepotMain : public LayoutPage {
 public:
  bool init() override {
    if (!LoadJsonFile("Normal_Plane_Main.json")) return false;
    Planes().setSelectPlane(player().m_oChuZhanBag.m_oLineUp.m_nPlane);
    BindTopWidgetControl();
    BindBodyWidgetControl();
    m_oRoot.Get()->add(m_poList, 10);
    m_poList->UpdateEList();
    m_poList->OnSelect([this](Word plane) {
      Planes().setSelectPlane(plane);
      RefreshPlaneAnimation();
      sound().stopAllEffects();
    });
    return true;
  }

  void Enter() override {
    LayoutPage::Enter();
    m_poList->setTouchEnabled(true);
    m_poList->MarkSelected();
    Planes().setPlaneMainDirty(true);
    Planes().RequestMemberCombat();
  }

  void Leave() override {
    LayoutPage::Leave();
    m_poList->setTouchEnabled(false);
    cancel("redraw");
    PlaneFlight::End();
  }

  void UpdateWidget() override {
    Planes().setPlaneMainDirty(true);
    RedrawSoon(this, &BattlePlaneDepotMain::RefreshPlaneAnimation);
  }

  void update(float) override {
    if (!Planes().getPlaneMainDirty()) return;
    Planes().setPlaneMainDirty(false);
    Planes().UpdatePlaneList();
    m_poList->UpdateListWithoutPos();
    bool yuanLi = false;
    for (int part = 1; part <= YuanLiData::kParts; ++part) yuanLi |= YuanLiData::CanActive(part);
    RedPointOf(m_oRoot["Button_YuanLi"]).Show(yuanLi);
    RedPointOf(m_oRoot["Button_MemberSkin"]).Show(MemberSkinData::GetInstance()->HasRedPoint());
    if (const Row* const row = g_oTblMember.Get(Selected())) ShowPlane(*row, CGMMember(Selected()));
  }

 private:
  using Page = BattlePlaneDepotMain;
  using Row = CTblMember::CItem;

  void BindTopWidgetControl() {
    constexpr float kTallScreen = 1130;
    m_oTop = FindTagged(m_oRoot, 12347, "Panel_Plane_Main_Top");
    m_oStage = FindTagged(m_oTop, 127950, "Panel_Plane_Model");
    EmptyPanel(m_oStage);
    if (const Size size = SizeOf(m_oStage); m_oStage && director().getFrameSize().height >= kTallScreen)
      m_oStage.Get()->setContentSize({size.width, size.height + 45});
    OnSwipe(this, m_oStage,
            {.moved = [this](float offset) { Shift(offset); }, .ended = [this](int way) { Step(way); }});
    m_oStars.BindCopies(m_oTop["Image_Star"], -5);
    m_oTop["Button_Tips_Confirm"].Tap(this, &Page::OnChuZhanClicked);
    m_oRoot["Button_Plane_shop"].Tap([] { OpenGated(kSystemMemberStore, kDialogMemberStore); });
    m_oRoot["Button_YuanLi"].Tap([] { OpenGated(kSystemYuanLi, kDialogYuanLiRoot); });
    m_oRoot["Button_MemberSkin"].Tap([] { OpenGated(kSystemMemberSkin, kDialogMemberSkin); });
  }

  void BindBodyWidgetControl() {
    static constexpr int tags[] = {114411, 114389, 114384, 86343};
    m_oMiddle = FindTagged(m_oRoot, 115053, "Panel_Plane_Main_Mid");
    m_fBarWidth = std::floor(SizeOf(m_oMiddle["Image_Information_Bg2"]).width);
    for (int state = 0; const int tag : tags) {
      m_oStates[state] = FindTagged(m_oMiddle, tag, Format("Panel_State%d", state)).Hide();
      if (state != BattlePlaneData::kOwned)
        m_oStates[state]["Button_Plane_Active"].Tap(this, &Page::OnBuyPlaneClicked);
      ++state;
    }
    m_oStates[BattlePlaneData::kByPieces]["Button_Activate"].Tap(ShowPieceSources);
    const Ui& owned = m_oStates[BattlePlaneData::kOwned];
    owned["Button_Plane_Advance"].Tap([] { Push(WidgetManager::kPlaneAdvance); });
    owned["Button_Plane_Skill"].Tap([] {
      if (PassesGate(kSystemPlaneSpecial)) Push(WidgetManager::kPlaneSpecial);
    });
  }

  // --- What it shows ---

  void ShowPlane(const Row& row, const CGMMember& plane) {
    const bool owned = SelectedPlane() != nullptr;
    ShowHead(m_oTop, plane);
    m_oStars.Show(StarsOf(plane));
    m_oTop["Button_Tips_Confirm"].Show(owned && player().m_oChuZhanBag.GetDriveByPlaneID(row.MemberID) != 0);
    m_oMiddle["AtlasLabel_Zhan_Number"].Show(owned).Text(plane.GetCombatPoint());
    m_oMiddle["Label_Plane_Attribute"].Show(!owned).Text(row.Description);
    m_oMiddle["Panel_Attribute_Progressbar2"].Show(owned);
    ShowStrength(row, plane);
    ShowOnly(m_oStates, owned ? int{BattlePlaneData::kOwned} : row.GetType ? row.GetType : -1);
    if (owned) {
      ShowMarks(row.MemberID);
    } else {
      ShowPrice(row);
    }
  }

  // The bar is as long as the plane can get strong, beside the strongest.
  void ShowStrength(const Row& row, const CGMMember& plane) {
    const float reach = PercentOf(row.MaxCombat, BattlePlaneData::GetMaxCombat());
    EaseBarTo(m_oMiddle["ProgressBar_Information1"],
              reach * std::pow(PercentOf(plane.GetMemberCombatPoint(), row.MaxCombat) / 100, 0.6f));
    if (Node* const back = m_oMiddle["Image_Information_Bg1"].Get())
      back->setContentSize({reach / 100 * m_fBarWidth, back->getContentSize().height});
    const double fullBar = GetParamDouble(121);  // past it, the bar begins anew
    EaseBarTo(m_oMiddle["ProgressBar_Information2"],
              fullBar > 0 ? float(100.0 * plane.GetEquipCombatPoint() / fullBar) : 0);
  }

  void ShowMarks(Word plane) {
    const BattlePlaneData& data = Planes();
    const Ui& panel = m_oStates[BattlePlaneData::kOwned];
    RedPointOf(panel["Button_Plane_Advance"])
        .Show(data.HasAdvanceRedPoint(plane) || data.HasStarUpRP(plane) || data.HasPlaneTechRedPoint(plane) ||
              data.HasSuperWeapon(plane));
    RedPointOf(panel["Button_Plane_Skill"]).Show(data.HasCanUpdateSpecial(plane));
  }

  void ShowPrice(const Row& row) {
    m_oStates[BattlePlaneData::kByGold]["AtlasLabel_Cost_Money"].Text(row.GetNeedGold);
    m_oStates[BattlePlaneData::kByDiamonds]["AtlasLabel_Cost_Money"].Text(row.GetNeedDiamond);
    if (row.GetType != BattlePlaneData::kByPieces) return;
    const Ui& panel = m_oStates[BattlePlaneData::kByPieces];
    const tagSTblItemCount pieces{row.GetPieceID, row.GetPieceNumber};
    panel["Button_Plane_Active"].Show(HoldsCost(pieces));
    panel["Button_Activate"].Show(!HoldsCost(pieces));
    panel["Label_Need"].Show(!HoldsCost(pieces)).Text(CostText(pieces));
    if (auto* icon = KeepItem(panel["Panel_Icon_Shape_Material"], pieces.ItemID, ItemObject::Material))
      icon->OnTap(ShowPieceSources);
  }

  static void ShowPieceSources() {
    if (const Row* const row = g_oTblMember.Get(Selected())) home().ShowItemGetwayWnd(row->GetPieceID);
  }

  // --- The plane in flight ---

  void RefreshPlaneAnimation() {
    PlaneFlight{Selected()}.Show(Still(m_oStage));
    FadeIn(m_oStage, 0.16f);
  }

  void Shift(float offset) {
    if (!isScheduled("rest")) PlaneFlight().Shift(m_oStage, offset);
  }

  void Step(int way) {
    Shift(0);
    if (way == 0 || isScheduled("rest")) return;
    if (way > 0) {
      m_poList->SelectNextItem();
    } else {
      m_poList->SelectPrevItem();
    }
    after(
        0.5f, [] {}, "rest");
  }

  // --- Requests ---

  void OnChuZhanClicked() {
    const auto fly = [plane = Selected()] {
      player().m_oChuZhanBag.SetChuzhanPlane(plane, [] {
        Toast(1000214);
        Planes().setPlaneMainDirty(true);
        Planes().setPlaneListDirty(true);
        PlayEffectSound("planechoice");
      });
    };
    if (player().m_oChuZhanBag.GetDriveByPlaneID(Selected()) > 0) {
      Confirm(GetStr(1000460), fly);
    } else {
      fly();
    }
  }

  void OnBuyPlaneClicked() {
    const Row* const row = g_oTblMember.Get(Selected());
    if (!row || !CheckActiveCondition(*row)) return;
    Planes().RequestActivePlane(row->MemberID, guarded(this, [plane = row->MemberID] {
                                  const auto news = make<NewGetWnd>();
                                  news->SetMember(plane);
                                  news->Show();
                                }));
  }

  RefPtr<PlaneListScroll> m_poList = make<PlaneListScroll>();
  Ui m_oTop, m_oMiddle, m_oStage, m_oStates[4];  // by how a plane is obtained
  FadingStars m_oStars;
  float m_fBarWidth = 0;
  OwnChoice m_oPlane{this, Selected, [this](int plane) { m_poList->SelectItem(Word(plane)); }};
};

}  // namespace

RefPtr<normal_scene_ui::BaseWidget> makeBattlePlaneDepotMain() { return make<BattlePlaneDepotMain>(); }
