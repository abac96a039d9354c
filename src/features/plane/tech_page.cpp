// A plane's technique: changes are rolled, and then kept or rolled again.
#include <algorithm>

#include "engine/action.h"
#include "engine/shader.h"
#include "features/common/growth.h"
#include "features/common/plane_looks.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "features/plane/hangar.h"
#include "net/packets/plane.h"
#include "tables/base_tables.h"
#include "ui/global_logic_data.h"
#include "ui/item_count.h"
#include "ui/message_center.h"
#include "ui/motions.h"
#include "ui/showcase.h"
#include "ui/text_colors.h"

using namespace engine;
using namespace hangar;

namespace {

constexpr size_t kBottles = 3;

std::vector<tagGMDT_PROP> rolled() {
  return SelectedPlane() ? SelectedPlane()->m_oTech.m_oVecAddProps : std::vector<tagGMDT_PROP>();
}

const tagSTblItemCount* costOf(int way, size_t index = 0) {
  const auto* const row = g_oTblMemberTechCost.Get(Byte(way));
  return row && index < row->Cost.size() ? &row->Cost[index] : nullptr;
}

// What the roll alone is worth.
uint32_t CalcPropAdd() {
  PropList props;
  GetBasicPropValues(rolled(), props);
  return GetCombatPointByProp(props);
}

void showChange(const Ui& panel, const tagGMDT_PROP* change) {
  const int value = change ? change->m_nValue : 0;
  panel["Image_Arrow"]
      .Show(value != 0)
      .Image(value > 0 ? "normalscene/planetech/arow_up.png" : "normalscene/planetech/arow_down.png");
  const char* const color = value > 0 ? kGreenText : value < 0 ? kRedText : kPlainText;
  panel["Label_Num_Change"].Text(change ? Format("[%s]%s%d", color, value < 0 ? "" : "+", value) : "");
}

class BattlePlaneTech : public LayoutPage {
 public:
  bool init() override {
    if (!LoadJsonFile("Normal_Plane_Tech.json")) return false;
    FindWidgets({{"Panel_Plane_Tech_Top", m_oTop},
                 {"Panel_Plane_Tech_Bottom", m_oBottom},
                 {"Panel_Num_Change%d", m_oChanges, Ui::In{m_oTop}},
                 {"Panel_Equip_Attribute%d", m_oProps},
                 {"Label_Item_Num", m_oHeld, Ui::In{m_oBottom}},
                 {"Panel_Change_Way%d", m_oWayPanels, Ui::In{m_oBottom}},
                 {"Button_Gaizao", m_oReform, &BattlePlaneTech::OnReformClick, Ui::In{m_oBottom}},
                 {"Button_Tihuan", m_oReplace, &BattlePlaneTech::OnDoClick, Ui::In{m_oBottom}},
                 {"CheckBox_Equip_Enhance", m_oAuto, Ui::In{m_oBottom}}});
    m_oReplacePlace = PlaceOf(m_oReplace);
    BindBottle(0, "ProgressBar_Green", "normalscene/planetech/plane_tech_line_green.png");
    BindBottle(1, "ProgressBar_Red", "normalscene/planetech/plane_tech_line_red.png");
    BindBottle(2, "ProgressBar_Blue", "normalscene/planetech/plane_tech_line_blue.png");
    std::vector<Ui> ways;
    for (const Ui& panel : m_oWayPanels) ways.push_back(panel["CheckBox_Selection"]);
    m_oWays.Bind(this, ways, [](int) {});
    m_oBottom["Button_Add"].Tap([] {
      if (const auto* material = costOf(1)) home().ShowItemGetwayWnd(material->ItemID);
    });
    if (auto* const box = m_oAuto.Touchable().As<CheckBox>())
      box->onChange([this](CheckBox*, bool on) { OnChkClick(on); });
    KXNotification::GetInstance()->BindNotification(this, "NETWORK_DISCONNECT", [this](const Notice&) {
      setIsAutoEnhancing(false);  // no answer will bring its next step
    });
    return true;
  }

  void Enter() override {
    Appear();
    if (const auto* row = g_oTblMember.Get(Selected())) m_oTop["Label_Plane_Name"].Text(row->Name);
    ShowPlaneModel(m_oTop["Panel_Plane_Model"], Selected());
    setIsAutoEnhancing(false);
    MessageCenter::GetInstance()->Add(
        BattlePlaneData::kTechReformed, guarded(this, [this](void* answer) {
          OnAnswer(static_cast<tagGMPKG_MEMBER_TECH_REFORM_ACK*>(answer)->m_nResult);
        }));
    MessageCenter::GetInstance()->Add(BattlePlaneData::kTechReplaced, guarded(this, [this](void* answer) {
                                        OnMsgConfirm(*static_cast<tagGMPKG_MEMBER_TECH_REPLACE_ACK*>(answer));
                                      }));
  }

  void Leave() override {
    LayoutPage::Leave();
    setIsAutoEnhancing(false);
    MessageCenter::GetInstance()->Remove(BattlePlaneData::kTechReformed);
    MessageCenter::GetInstance()->Remove(BattlePlaneData::kTechReplaced);
  }

  void UpdateWidget() override {
    if (const auto* material = costOf(1)) m_oHeld.Text(GetItemCountById(material->ItemID));
    for (int way = 1; const Ui& panel : m_oWayPanels) {
      if (const auto* material = costOf(way++)) panel["Label_Item_Num"].Text(material->Count);
    }
    if (const auto* gold = costOf(2, 1)) m_oWayPanels[1]["AtlasLabel_Money_Number"].Text(gold->Count);
    if (const auto* diamonds = costOf(3, 1)) m_oWayPanels[2]["AtlasLabel_Diamond"].Text(diamonds->Count);
    if (const CGMMember* plane = SelectedPlane()) ShowProps(*plane);
    CheckButtonStatus();
  }

 private:
  void BindBottle(size_t index, const char* name, const char* linePicture) {
    auto* const bar = (m_oBottles[index] = m_oTop[name]).As<Widget>();
    if (!bar) return;
    if (Material* const look = bar->getRenderNode()->getMaterial())
      look->setVec2("iResolution", {bar->getContentSize().width, bar->getContentSize().height});
    const auto line = make<ImageView>(linePicture);
    bar->getParent()->add(line, 1);
    line->run(repeat(sequence({fadeTo(1.2f, 127), fadeTo(1.2f, 255)})));
    m_oLines[index] = line.get();
    SetBottlePercent(index, 0);
  }

  // The bars stand upright: their width is the height of what they hold.
  void SetBottlePercent(size_t index, float share) {
    const Node* const bar = m_oBottles[index].Percent(share * 100).Get();
    if (!bar) return;
    const Rect box = bar->getBoundingBox();
    Place(m_oLines[index], {box.x + box.width / 2, box.y + bar->getContentSize().width * share});
  }

  void ShowProps(const CGMMember& plane) {
    const auto* const props = g_oTblMemberTech.Get(1);
    for (size_t i = 0; props && i < std::min(kBottles, props->MaxTotalProp.size()); ++i) {
      const auto [id, most] = props->MaxTotalProp[i];
      m_oProps[i]["Label_Plane_Attribute_Name"].Text(GetStrNameByAttrID(id));
      showChange(m_oChanges[i], tables::firstOf(plane.m_oTech.m_oVecAddProps, &tagGMDT_PROP::m_nProp, id));
    }
    const auto* const caps = MemberTechOf(plane.m_nQuality);
    for (size_t i = 0; caps && i < std::min(kBottles, caps->MaxTotalProp.size()); ++i) {
      const auto [id, most] = caps->MaxTotalProp[i];
      const auto* const now = tables::firstOf(plane.m_oTech.m_oVecProps, &tagGMDT_PROP::m_nProp, id);
      const int value = now ? now->m_nValue : 0;
      m_oProps[i]["Label_Plane_Attribute_Value"].Text("%d/%d", value, most);
      SetBottlePercent(i, most > 0 ? std::clamp(float(value) / float(most), 0.f, 1.f) : 0);
    }
  }

  // A fresh roll without a gain can't be kept, and one without a loss must be.
  void CheckButtonStatus() {
    const std::vector<tagGMDT_PROP> changes = rolled();
    const bool gains = std::ranges::any_of(changes, [](const auto& change) { return change.m_nValue > 0; });
    const bool loses = std::ranges::any_of(changes, [](const auto& change) { return change.m_nValue < 0; });
    const bool forced = gains && !loses, keepable = (gains || changes.empty()) && !m_bAutoEnhancing;
    m_oReform.Show(!forced).Gray(m_bAutoEnhancing).Touchable(!m_bAutoEnhancing);
    Place(m_oReplace.Gray(!keepable).Touchable(keepable), forced ? PlaceOf(m_oReform) : m_oReplacePlace);
  }

  bool Reform() { return Planes().RequestTechReform(Selected(), Byte(m_oWays.Current() + 1)); }

  void OnReformClick() {
    if (!m_bAutoEnhancing && !IsSettling(GMPKG_MEMBER_TECH_REFORM_REQ)) Reform();
  }

  void OnDoClick() {
    if (m_bAutoEnhancing || IsAwaited(GMPKG_MEMBER_TECH_REFORM_REQ)) return;
    if (std::ranges::none_of(rolled(), &tagGMDT_PROP::m_nValue)) return Toast(1000298);
    Planes().RequestTechReplace(Selected());
  }

  // --- By itself: each answer brings the next step ---

  void setIsAutoEnhancing(bool on) {
    m_bAutoEnhancing = on;
    m_oAuto.Select(on);
    CheckButtonStatus();
    if (!on) return cancel("enhance");
    after(
        0.08f, [this] { OnScheEnhanceCallback(); }, "enhance");
  }

  void OnChkClick(bool on) {
    const bool allowed = player().m_nVipLevel >= GetParamInt32(279);
    setIsAutoEnhancing(on && allowed);
    if (on && !allowed) SHOW_VIP_MESSAGE();
  }

  void OnScheEnhanceCallback() {
    if (IsCovered()) return setIsAutoEnhancing(false);
    NetCtrl::GetInstance()->AskQuietly([this] {  // or the tap that stops it would be lost
      if (CalcPropAdd() >= 1) return Planes().RequestTechReplace(Selected());
      if (!Reform()) setIsAutoEnhancing(false);
    });
  }

  void OnAnswer(int result) {
    setIsAutoEnhancing(m_bAutoEnhancing && result == 0);
    UpdateWidget();
  }

  void OnMsgConfirm(const tagGMPKG_MEMBER_TECH_REPLACE_ACK& answer) {
    OnAnswer(answer.m_nResult);
    if (answer.m_nResult != 0) return;
    PlayEffectSound("zhanjikeji");
    PlayForgeEffect(m_oRoot.Child("Image_Bg"));
    PlaySpine(m_oTop["Panel_Plane_Model"].Get(), "uieffect/plane_tech/eff_zhanjigaizao1");
  }

  Ui m_oTop, m_oChanges[kBottles], m_oBottles[kBottles], m_oLines[kBottles], m_oProps[kBottles];
  Ui m_oBottom, m_oHeld, m_oWayPanels[3], m_oReform, m_oReplace, m_oAuto;
  Tabs m_oWays;
  Vec2 m_oReplacePlace;
  bool m_bAutoEnhancing = false;
};

}  // namespace

RefPtr<normal_scene_ui::BaseWidget> makeBattlePlaneTech() { return make<BattlePlaneTech>(); }
