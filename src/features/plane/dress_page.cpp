// The costumes of a plane, one at a time. No button leads here.
#include <algorithm>

#include "features/common/gestures.h"
#include "features/common/growth.h"
#include "features/common/plane_looks.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/plane/hangar.h"
#include "net/packets/skin.h"
#include "ui/item_count.h"
#include "ui/quality.h"

using namespace engine;
using namespace hangar;

namespace {

std::string badgeOf(const std::string& quality) {
  static constexpr const char* grades[] = {"D", "C", "B", "A", "S", "SS", "SSS", "SP"};
  return GetElementByID(Byte(std::find(std::begin(grades), std::end(grades), quality) - grades + 1));
}

void showProps(const Ui& panel, const CGMDress& dress, void (CGMDress::*source)(PropList&) const) {
  PropList props;
  (dress.*source)(props);
  PropLabels{"Label_Attribute_name", "Label_Attribute_value", 3, "Panel_Attribute_%d"}.Show(
      panel, PropRowsOf(props));
}

class BattlePlaneSkins : public LayoutPage {
 public:
  bool init() override {
    if (!LoadJsonFile("Normal_PlaneDress_Main.json")) return false;
    m_oRoot["Panel_Plane_Main_ShowBg"].Find(
        this, {{"Panel_Plane_Model", m_oStage},
               {"Image_Text_Yichuzhan", Ui::Hidden},
               {"Button_Tips_Confirm", m_oWear, &BattlePlaneSkins::OnActiveSkinClick}});
    m_oBottom = m_oRoot["Image_Frame_Advance"];
    m_oBottom["Button_Tips_Confirm"].Tap(this, &BattlePlaneSkins::OnSkinLevelupClick);
    OnSwipe(this, m_oRoot["Panel_Slide"],
            {.moved = [this](float offset) { Flight().Shift(m_oStage, offset); },
             .ended = [this](int way) { Step(way); }});
    m_oVecDress = BattlePlaneData::GetDresses(Selected());
    if (m_oVecDress.empty()) m_oVecDress.push_back(CGMMember(Selected()).m_nDress);
    for (const auto& [notice, text] : {std::pair{"PLANE_SKIN_ACTIVE", 4000075u},
                                       {"PLANE_SKIN_WEAR", 4000076u},
                                       {"PLANE_SKIN_LEVELUP", 4000074u}}) {
      KXNotification::GetInstance()->BindNotification(this, notice, [this, text = text](const Notice&) {
        Toast(text);
        UpdateWidget();
      });
    }
    return true;
  }

  void Enter() override { Appear(); }
  void UpdateWidget() override { RedrawSoon(this, &BattlePlaneSkins::Redraw); }

  void Leave() override {
    LayoutPage::Leave();
    PlaneFlight::End();
  }

 private:
  static PlaneFlight Flight() { return {.plane = Selected(), .height = 0.5f}; }
  Word Shown() const { return m_oVecDress[m_nShown]; }
  const CGMDress* Owned() const { return player().m_oDressBag.GetDress(Shown()); }
  bool IsWorn() const { return SelectedPlane() && SelectedPlane()->m_nDress == Shown(); }

  const tagSTblItemCount* Cost() const {
    const auto* const row = g_oTblDress.Get(Shown());
    if (!row || !Owned()) return row ? FirstCost(row->Open) : nullptr;
    const auto* const level = g_oTblDressType.Get(row->Type, Owned()->m_nLevel);
    return level ? FirstCost(level->Advance) : nullptr;
  }

  void Step(int way) {
    if (way == 0) return Flight().Shift(m_oStage, 0);
    m_nShown = StepAround(m_nShown, way, m_oVecDress.size());
    UpdateWidget();
  }

  void Redraw() {
    const auto* const row = g_oTblDress.Get(Shown());
    CGMDress dress;
    dress.Init(Shown(), Owned() ? Owned()->m_nLevel : Word(0));
    m_oWear.Show(Owned() != nullptr).Image(IsWorn() ? "common/dress_down.png" : "common/unactive_dress.png");
    const Ui head = m_oRoot["Panel_Quality"];
    head["Label_Name"].Text(row ? row->Name : "默认时装");
    head["Label_Quality_number"].Text(row ? row->Potential : 0);
    head["Image_Quality"].Image(badgeOf(row ? row->Quality : ""));
    showProps(m_oRoot["Image_Frame_Description"], dress, &CGMDress::GetActiveProps);
    // The layout names these two panels the other way round.
    showProps(m_oBottom["Panel_DressCollect"], dress, &CGMDress::GetWearProps);
    showProps(m_oBottom["Panel_Dressshangzhen"], dress, &CGMDress::GetCollectProps);
    m_oBottom["AtlasLabel_Level_Number"].Text(dress.m_nLevel);
    ShowNextLevel(Owned() && row && dress.m_nLevel >= row->AdvanceLimit);
    Flight().Show(m_oStage);
  }

  void ShowNextLevel(bool top) {
    m_oBottom["Image_Active"].Show(Owned() != nullptr);
    m_oBottom["Image_Active_Max"].Show(top);
    m_oBottom["Panel_advance"].Show();
    m_oBottom["Button_Tips_Confirm"].Show(!top).Text(GetStr(Owned() ? 3000169 : 3000009));
    const tagSTblItemCount* const cost = top ? nullptr : Cost();
    for (const char* name : {"Image_Process_bg", "Label_Name", "Label_number", "Panel_Icon_Shape_Item",
                             "ProgressBar_Information"})
      m_oBottom[name].Show(cost != nullptr);
    if (!cost) return;
    ShowItem(m_oBottom["Panel_Icon_Shape_Item"], cost->ItemID);
    m_oBottom["Label_Name"].Text(ItemName(cost->ItemID));
    m_oBottom["Label_number"].Text(CostText(*cost));
    m_oBottom["ProgressBar_Information"].Percent(
        float(tables::percentOf(GetItemCountById(cost->ItemID), cost->Count)));
  }

  void OnActiveSkinClick() {
    if (SelectedPlane()) SendAndWait(tagGMPKG_DRESS_WEAR_REQ{Selected(), IsWorn() ? Word(0) : Shown()});
  }

  void OnSkinLevelupClick() {
    if (!Cost() || !CheckCost(*Cost())) return;
    if (Owned()) {
      SendAndWait(tagGMPKG_DRESS_UP_REQ{Shown()});
    } else {
      SendAndWait(tagGMPKG_DRESS_GET_REQ{Shown()});
    }
  }

  Ui m_oStage, m_oWear, m_oBottom;
  std::vector<Word> m_oVecDress;  // never empty
  size_t m_nShown = 0;
};

}  // namespace

RefPtr<normal_scene_ui::BaseWidget> makeBattlePlaneSkins() { return make<BattlePlaneSkins>(); }
