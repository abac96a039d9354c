// The super weapons of a plane, one at a time.
#include "features/common/gestures.h"
#include "features/common/growth.h"
#include "features/common/plane_looks.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/lineup/plane_up_wnd.h"
#include "features/plane/hangar.h"
#include "features/plane/staged_growth.h"
#include "net/packets/plane_weapon.h"
#include "ui/item_count.h"
#include "ui/motions.h"
#include "ui/quality.h"

using namespace engine;
using namespace hangar;

namespace {

using Weapon = CTblMemberWeapon::CItem;

const tagGMDT_MEMBER_WEAPON* owned(const Weapon& weapon) {
  const CGMMember* const plane = SelectedPlane();
  return plane ? tables::firstOf(plane->m_oVecWeapon, &tagGMDT_MEMBER_WEAPON::m_nWeapon, weapon.ID) : nullptr;
}

bool isCarried(const Weapon& weapon) { return SelectedPlane() && SelectedPlane()->m_nWeapon == weapon.ID; }

PropMap weaponProps(const CGMMember& plane) {
  PropMap props;
  plane.GetWeaponPropsMap(props);
  return props;
}

// Answers are told before the player's plane has their weapons: this is how it will be.
CGMMember planeAfter(const tagGMDT_MEMBER& answered) {
  CGMMember plane(answered.m_nPlane);
  plane.m_oVecWeapon = answered.m_oVecWeapon;
  return plane;
}

class BattlePlaneSuperWeaponWidget : public LayoutPage {
 public:
  bool init() override {
    if (!LoadJsonFile("Normal_Plane_Superweapon.json")) return false;
    FindWidgets({{"Panel_Plane_Tech_Top", m_oTop},
                 {"Panel_Plane_Tech_Bottom", m_oBottom},
                 {"Panel_Plane_Model", m_oStage},
                 {"Button_Tips_Confirm", m_oEquip, &Page::OnEquipClick, Ui::In{m_oTop}},
                 {"Button_Superweapon", m_oButton, &Page::OnWeaponBtnClick, Ui::In{m_oBottom}}});
    for (const Weapon& weapon : g_oTblMemberWeapon.Rows()) {
      if (weapon.MemberID == Selected()) m_oVecWeapon.push_back(weapon);
    }
    OnSwipe(this, m_oStage, {.ended = [this](int way) {
              m_nShown = StepAround(m_nShown, way, m_oVecWeapon.size());
              if (way != 0) UpdateWidget();
            }});
    for (const char* notice :
         {"NC_MEMBER_WEAPON_ACTIVE", "NC_MEMBER_WEAPON_EQUIP", "NC_FLYING_CHESS_HONOR_NTF"})
      Listen(this, notice, &Page::UpdateWidget);
    Listen(this, "NC_MEMBER_WEAPON_LEVELUP", &Page::OnWeaponLevelupCallback);
    Listen(this, "NC_MEMBER_WEAPON_QUALITYUP", &Page::OnWeaponQualipupCallback);
    return !m_oVecWeapon.empty();
  }

  void UpdateWidget() override { RedrawSoon(this, &Page::Redraw); }

  void Leave() override {
    LayoutPage::Leave();
    PlaneFlight::End();
  }

 private:
  using Page = BattlePlaneSuperWeaponWidget;
  static constexpr PropLabels kLabels{"Label_Name_%d", "Label_Value_%d"};

  const Weapon& Shown() const { return m_oVecWeapon[m_nShown]; }

  void Redraw() {
    const tagGMDT_MEMBER_WEAPON* const state = owned(Shown());
    PlaneFlight{Selected(), Shown().ID}.Show(m_oStage);
    m_oEquip.Show(state != nullptr)
        .Image(isCarried(Shown()) ? "common/dress_down.png" : "common/dress_up.png");
    m_oTop["Image_Plane_Superweapon_Name_Bg"].Show(state != nullptr);
    m_oBottom["Label_Superweapon_Level_Value"].Show(state != nullptr);
    if (state) {
      ShowOwned(*state);
    } else {
      ShowOffer();
    }
  }

  void ShowOffer() {
    const auto qualities = g_oTblMemberWeaponQuality.Rows();
    PropRows props = qualities.empty() ? PropRows() : PropRowsOf(qualities.front().Prop);
    for (PropRow& prop : props) prop.value = 0;
    kLabels.Show(m_oBottom, props);
    ShowTop(false);
    m_oButton.Text(GetStr(1000486));
    ShowInfo(1, GetStr(4000248), Shown().Description);
    ShowInfo(2, GetStr(4000249), Shown().Effect);
    ShowCost({Shown().CostID, Shown().CostCount}, false);
  }

  void ShowOwned(const tagGMDT_MEMBER_WEAPON& state) {
    const auto* const quality = g_oTblMemberWeaponQuality.Get(state.m_nQuality);
    m_oTop["Image_Element_Icon"].Image(GetElementByID(Shown().PingJia));
    m_oTop["Label_Plane_Superweapon_Name"].Text(Shown().Name + " " + (quality ? quality->Display : ""));
    m_oTop["AtlasLabel_Level_Number"].Text(state.m_nLevel);
    kLabels.Show(m_oBottom, PropRowsByName(weaponProps(*SelectedPlane())));

    const StagedStep step(state);
    const auto* const next = g_oTblMemberWeaponQuality.Get(Word(state.m_nQuality + 1));
    ShowTop(!next || step.kind == StagedStep::kTop);
    if (!next || step.kind == StagedStep::kTop) return;
    const bool level = step.kind == StagedStep::kLevel;
    const int cap = StageCapOf(state);
    m_oButton.Text(GetStr(level ? 1000149 : 4000247));
    m_oBottom["Label_Superweapon_Level_Value"].Text(level ? GetStr(2003531, state.m_nLevel) : next->Display);
    if (level) m_oBottom["Label_Info_Content_1"].Color({204, 215, 220});
    ShowInfo(1, GetStr(4000242, next->Display),
             level ? GetStr(4000244, cap, state.m_nLevel, cap) : GetStr(4000250, cap));
    ShowInfo(2, GetStr(4000243, next->Display), next->Description);
    ShowCost(step.cost ? *step.cost : tagSTblItemCount(), true);
  }

  void ShowTop(bool top) {
    m_oBottom["Panel_Plane_Main_State"].Show(!top);
    m_oBottom["Image_Manjie"].Show(top);
  }

  void ShowInfo(int line, const std::string& title, const std::string& text) {
    const Ui caption = m_oBottom[Format("Label_Info_%d", line)].Text(title);
    const Ui content = m_oBottom[Format("Label_Info_Content_%d", line)].Text(text);
    Place(content, {PlaceOf(caption).x + SizeOf(caption).width + 5, PlaceOf(content).y});
  }

  void ShowCost(const tagSTblItemCount& cost, bool counted) {
    const uint32_t held = GetItemCountById(cost.ItemID);
    ShowItem(m_oBottom["Panel_Superweapon_icon"], cost.ItemID, counted ? held : 0);
    m_oBottom["Label_Superweapon_Exp"].Text(ItemName(cost.ItemID) + "：" + CostText(cost));
    m_oBottom["ProgressBar_Information"].Percent(PercentOf(held, cost.Count));
    RedPointOf(m_oButton).Show(HoldsCost(cost));
  }

  // --- Requests and answers ---

  void OnEquipClick() { SendAndWait(tagGMPKG_MEMBER_WEAPON_EQUIP_REQ{Shown().ID, !isCarried(Shown())}); }

  void OnWeaponBtnClick() {
    if (IsSettling(GMPKG_MEMBER_WEAPON_ACTIVE_REQ)) return;  // the button says something else by now
    const Word id = Shown().ID;
    if (!owned(Shown())) {
      if (CheckCost({Shown().CostID, Shown().CostCount}))
        SendAndWait(tagGMPKG_MEMBER_WEAPON_ACTIVE_REQ{{id}});
      return;
    }
    const StagedStep step(*owned(Shown()));
    if (step.kind == StagedStep::kQuality && IsSettling(GMPKG_MEMBER_WEAPON_LEVELUP_REQ)) return;
    // A level may need several steps of quality: the page shows the price of the first, each has its own.
    const auto* const quality = g_oTblMemberWeaponQuality.Get(owned(Shown())->m_nQuality);
    const auto* const cost =
        step.kind == StagedStep::kQuality && quality ? FirstCost(quality->UPCost) : step.cost;
    if (cost && !CheckCost(*cost)) return;
    if (step.kind == StagedStep::kLevel) SendAndWait(tagGMPKG_MEMBER_WEAPON_LEVELUP_REQ{{id}});
    if (step.kind == StagedStep::kQuality) SendAndWait(tagGMPKG_MEMBER_WEAPON_QUALITYUP_REQ{{id}});
  }

  void OnWeaponLevelupCallback(const tagGMPKG_MEMBER_WEAPON_LEVELUP_ACK& answer) {
    const PropRows before = PropRowsByName(weaponProps(CGMMember(answer.m_oPlane.m_nPlane)));
    std::vector<std::string> lines;
    for (const PropRow& now : PropRowsOf(weaponProps(planeAfter(answer.m_oPlane)))) {
      const PropRow* const old = tables::firstOf(before, &PropRow::id, now.id);
      if (old && now.value >= old->value) lines.push_back(GainText(now.name, now.value - old->value));
    }
    ShowBanner(lines, MessageWnd::LevelUp);
    UpdateWidget();
  }

  void OnWeaponQualipupCallback(const tagGMPKG_MEMBER_WEAPON_QUALITYUP_ACK& answer) {
    normal_scene_ui::PlaneUpWnd::OpenForWeapon(CGMMember(answer.m_oPlane.m_nPlane),
                                               planeAfter(answer.m_oPlane));
    UpdateWidget();
  }

  Ui m_oTop, m_oBottom, m_oStage, m_oEquip, m_oButton;
  std::vector<Weapon> m_oVecWeapon;  // never empty
  size_t m_nShown = 0;
};

}  // namespace

RefPtr<normal_scene_ui::BaseWidget> makeBattlePlaneSuperWeaponWidget() {
  return make<BattlePlaneSuperWeaponWidget>();
}
