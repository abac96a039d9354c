// The specialities of a plane, a row each.
#include "features/common/gestures.h"
#include "features/common/growth.h"
#include "features/common/plane_looks.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/plane/hangar.h"
#include "features/plane/staged_growth.h"
#include "model/new_point_data.h"
#include "net/packets/plane.h"
#include "ui/shader_effects.h"
#include "ui/showcase.h"

using namespace engine;
using namespace hangar;

namespace {

constexpr uint32_t kAtItsTop = 4000070;

const tagGMDT_SPECIAL* entryOf(Word special) {
  const CGMMember* const plane = SelectedPlane();
  return plane ? tables::firstOf(plane->m_oVecSpecial, &tagGMDT_SPECIAL::m_nSpecial, special) : nullptr;
}

// Until it has a quality, its row shows it as of its first stage.
tagGMDT_SPECIAL stateOf(Word special) {
  tagGMDT_SPECIAL state = entryOf(special) ? *entryOf(special) : tagGMDT_SPECIAL{special, 1, 0};
  const auto* const next = g_oTblSpecialLevel.Get(special, Word(state.m_nLevel + 1));
  if (state.m_nQuality == 0 && next) state.m_nQuality = next->QualityID;
  return state;
}

void showStep(const Ui& row, const StagedStep& step) {
  const bool level = step.kind == StagedStep::kLevel;
  SetButtonColor(row["Button_Advance"].Text(GetStr(level ? 1000149 : 4000072)),
                 level ? "big_blue" : "big_yellow");
  row["Label_Attribute"].Text(step.gain ? GetPropName(step.gain->PropID) : "");
  row["Label_Attribute_Value"].Text(step.gain ? Format("+ %d", step.gain->Value) : "");
  row["Label_Material_Number"].Text(step.cost ? CostText(*step.cost) : "");
  if (step.cost) row["Image_Material_Icon"].Image(Format("dailyicon/%d.png", step.cost->ItemID));
}

// Without a speciality the row only tells that more are to come.
void showRow(const Ui& row, Word id, const CGMMember& plane) {
  const auto* const special = id ? g_oTblSpecial.Get(id) : nullptr;
  const tagGMDT_SPECIAL state = stateOf(id);
  const StagedStep step(state);
  const bool open = special && plane.m_nQuality >= special->OpenLimit,
             grows = open && step.kind != StagedStep::kTop;
  for (const char* name :
       {"Image_Skill_Bg", "Label_Plane_Skill_Name", "AtlasLabel_Level_Number", "Image_Level"})
    row[name].Show(special != nullptr);
  for (const char* name : {"Button_Advance", "Image_Material_Icon", "Label_Material_Number",
                           "Label_Attribute", "Label_Attribute_Value", "Label_Next_Level"})
    row[name].Show(grows);
  row["Image_Special_Open"].Show(!special);
  row["Image_Special_Max"].Show(open && !grows);
  const Ui condition = row["Label_OpenCondition_Remind"].Show(special && !open);
  if (!special) return;

  const tagSTblIcon* const icon = tables::firstOf(special->Icon, &tagSTblIcon::Quality, state.m_nQuality);
  row["Image_Skill_Bg"].Image(Format("normalscene/specialicon/%d.png", icon ? icon->Icon : 0));
  row["Label_Plane_Skill_Name"].Text(special->Name);
  row["AtlasLabel_Level_Number"].Text(state.m_nLevel);
  const auto* const opening = g_oTblMemberQuality.Get(plane.m_nPlane, special->OpenLimit);
  SetQualityPattern(condition.Text(GetStr(4000073, opening ? opening->QualityDisplay : "")),
                    special->OpenLimit);
  if (grows) showStep(row, step);
}

void OnLevelupClick(const Ui& icon, Word special) {
  const CGMMember* const plane = SelectedPlane();
  const auto* const row = g_oTblMember.Get(Selected());
  if (plane && row && plane->m_oVecSpecial.empty() && plane->m_nQuality == row->Quality)
    return Toast(4000071);
  if (!entryOf(special)) return;
  const StagedStep step(*entryOf(special));
  if (entryOf(special)->m_nLevel >= 2 * player().m_nLevel) return Toast(1000188);
  if (step.kind == StagedStep::kTop) return Toast(kAtItsTop);
  const bool level = step.kind == StagedStep::kLevel;
  if (IsSettling(level ? GMPKG_MEMBER_SPECIAL_QUALITYUP_REQ : GMPKG_MEMBER_SPECIAL_LEVELUP_REQ))
    return;  // the button has just said something else
  if (step.cost && !CheckCost(*step.cost)) return;
  if (level) {
    SendAndWait(tagGMPKG_MEMBER_SPECIAL_LEVELUP_REQ{{Selected(), special}});
  } else {
    SendAndWait(tagGMPKG_MEMBER_SPECIAL_QUALITYUP_REQ{{Selected(), special}});
    RunLiuGuangEffect(icon, 0, 0.7f, 1.1f, false, false);
  }
  PlaySpine(icon.Get(), "uieffect/tong_yong/eff_feijitongyongyuantexiao");
}

// Once for each that has opened.
void announceOpenings(const CGMMember& plane) {
  NewPointData& marks = *NewPointData::GetInstance();
  for (const tagGMDT_SPECIAL& entry : plane.m_oVecSpecial) {
    const auto* const row = g_oTblSpecial.Get(entry.m_nSpecial);
    const int mark = plane.m_nPlane * 10 + entry.m_nSpecial;
    if (!row || row->OpenLimit > plane.m_nQuality || entry.m_nLevel != 1 || row->Name.empty()) continue;
    if (!marks.CheckSpecialFirst(mark)) continue;
    Toast(row->Name + GetStr(4000105));
    marks.MarkSpecialFirst(mark);
  }
}

class BattlePlaneWidgetSpecial : public LayoutPage {
 public:
  bool init() override {
    constexpr size_t kMost = 6;
    if (!LoadJsonFile("Normal_Plane_Special.json")) return false;
    m_oTop = m_oRoot["Panel_Plane_Speciall_Initiative"];
    const Ui view = m_oRoot["Panel_Plane_Special_Passivity"].Touchable(false)["ScrollView_Special"];
    m_oRows.Bind(view, view["Panel_Plane_Special_Passivity1"]);
    if (auto* const scroll = view.As<ScrollView>()) {
      scroll->setBounce(true);
      scroll->setClipping(true);
    }
    if (const auto* row = g_oTblMember.Get(Selected())) m_oVecSpecial = row->SpecialID;
    if (m_oVecSpecial.size() < kMost) m_oVecSpecial.push_back(0);
    m_oRows.Show(m_oVecSpecial.size(), [this](const Ui& row, size_t i) { BindRow(row, m_oVecSpecial[i]); });
    Listen(this, "PLANE_SPECIAL_LEVELUP", &BattlePlaneWidgetSpecial::OnLevelupCallback);
    Listen(this, "PLANE_SPECIAL_QUALITYUP", &BattlePlaneWidgetSpecial::OnQualityUpCallback);
    return true;
  }

  void Enter() override {
    Appear();
    if (const CGMMember* plane = SelectedPlane()) announceOpenings(*plane);
    ShowPlaneModel(m_oTop["Panel_Plane_Model"], Selected());
  }

  void UpdateWidget() override {
    const CGMMember plane(Selected());
    for (size_t i = 0; i < m_oRows.size(); ++i) showRow(m_oRows[i], m_oVecSpecial[i], plane);
    PropMap props;
    plane.GetMemberSpecialPropsMap(props);
    PropLabels{"Label_Attribute_%d", "Label_Attribute_Value_%d", 4}.Show(m_oTop, PropRowsByName(props));
  }

 private:
  void BindRow(const Ui& row, Word special) {
    const auto raise = [icon = row["Image_Skill_Bg"], special](auto...) {
      OnLevelupClick(icon, special);
      return true;
    };
    OnHold(this, row.Touchable(false)["Button_Advance"], {.press = raise, .repeat = raise});
  }

  void OnLevelupCallback(const tagGMPKG_MEMBER_SPECIAL_LEVELUP_ACK& answer) {
    const auto* const level = g_oTblSpecialLevel.Get(answer.m_nSpecial, answer.m_nLevel);
    if (!level) Toast(kAtItsTop);
    Celebrate(level ? PropRowsOf(level->Prop) : PropRows());
  }

  void OnQualityUpCallback(const tagGMPKG_MEMBER_SPECIAL_QUALITYUP_ACK& answer) {
    const auto* const quality = g_oTblSpecialQuality.Get(answer.m_nQuality);
    Celebrate(quality ? PropRowsOf(quality->Prop) : PropRows());
  }

  void Celebrate(const PropRows& gains) {
    PlayEffectSound("zhuanjingshengji");
    std::vector<std::string> lines;
    for (const PropRow& gain : gains) lines.push_back(GainText(gain.name, gain.value));
    if (!lines.empty()) ShowBanner(lines, MessageWnd::LevelUp);
    UpdateWidget();
  }

  Ui m_oTop;
  RowList m_oRows;
  std::vector<Word> m_oVecSpecial;  // of each row
};

}  // namespace

RefPtr<normal_scene_ui::BaseWidget> makeBattlePlaneWidgetSpecial() {
  return make<BattlePlaneWidgetSpecial>();
}
