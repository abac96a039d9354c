#include "features/lineup/planes_mix_wnd.h"

#include <cmath>

#include "engine/action.h"
#include "engine/layout.h"
#include "engine/shader.h"
#include "features/common/asking_wnd.h"
#include "features/common/gestures.h"
#include "features/common/growth.h"
#include "features/common/plane_looks.h"
#include "features/common/popup.h"
#include "features/common/prices.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "model/loading_data.h"
#include "net/packets/leader.h"
#include "ui/layout_helpers.h"
#include "ui/motions.h"
#include "ui/text_colors.h"
#include "ui/tip_wnd.h"

using namespace engine;

static constexpr int kPage = SupportSlots::kPage;

// --- A plane's icon, which can flash ---

namespace {
struct Light {
  float tag = 1, factor = 1, width = 0, offset = 0, angle = 0;

  void SetOn(Node* image) const {
    Material* const look = static_cast<Widget*>(image)->getRenderNode()->getMaterial();
    if (!look) return;
    for (const auto& [name, value] :
         {std::pair{"tag", tag}, {"factor", factor}, {"width", width}, {"offset", offset}, {"jiaodu", angle}})
      look->setFloat(name, value);
  }
};
}  // namespace

static void _initShaderEffect(const Ui& image) {
  const auto look = LoadingData::GetInstance()->GetFshFromCache("Shaders2D/shader_light_light.fsh", false);
  if (!look || !image) return;
  image.Get()->setMaterial(look);
  Light().SetOn(image.Get());
}

// It brightens twice, and then a band of light crosses it.
static void PlayLightEffect(const Ui& image, float delay) {
  const auto pulse =
      sequence({over(0.3f, [](Node* node, float t) { Light{.factor = 1 + 0.8f * t}.SetOn(node); }),
                over(0.3f, [](Node* node, float t) { Light{.factor = 1.8f - 0.8f * t}.SetOn(node); })});
  const auto sweep = over(0.7f, [](Node* node, float t) { Light{2, 1.8f, 0.5f, 2 - 2 * t, 30}.SetOn(node); });
  Run(image, sequence({wait(delay), repeat(pulse, 2), sweep}));
}

// In place of the area's last one. Without a plane it shows the sign, or nothing. Answers its picture.
static Ui createPlaneIconLayout(const Ui& area, Word plane, const char* sign = nullptr) {
  if (!area) return {};
  if (Node* const old = seekNodeByName(area.Get(), "plane_icon")) old->remove();
  const auto layout = plane || sign ? loadLayout("Common_Icon_Shape_Part.json") : nullptr;
  if (!layout) return {};
  if (const float height = layout->getContentSize().height; height > 0)
    layout->setScale(SizeOf(area).height / height);
  area.Get()->add(layout, -1, "plane_icon");
  const Ui icon = Ui(layout.get()).Enable(false), picture = icon["Image_Icon_Png"],
           frame = icon["Image_Icon_Frame"];
  _initShaderEffect(picture);
  _initShaderEffect(frame.Show(plane != 0));
  if (plane == 0) return picture.Image(sign);
  if (const auto* row = picture ? g_oTblMember.Get(plane) : nullptr)
    picture.Image(Format("membericon/%u.png", row->IconID)).Get()->setScale(1);
  if (const CGMMember* owned = PlaneOf(plane))
    frame.Image(Format("normalscene/common/common_icon_b_%d.png", owned->m_nQuality / 100 * 100));
  return picture;
}

// --- The planes for a slot ---

class PlanesMixWnd::PlaneList : public Popup {
 public:
  PlaneList() : Popup("Normal_Fit_Drive.json") {
    m_oRoot["Button_Tips_Close"].Tap([this] { Close(); });
    const auto row = loadLayout("Common_Icon_Shape_Plane_List.json");
    m_oRows.Bind(m_oRoot["ScrollView_List"], row.get());
  }

  void Show(const SupportSlots& slots, int slot, const std::function<void(Word plane)>& choose) {
    static constexpr const char* numerals[] = {"I",   "II",   "III", "IV", "V",  "VI",
                                               "VII", "VIII", "IX",  "X",  "XI", "XII"};
    m_oRoot["Label_Drive_Text"].Text(GetStr(1000462, numerals[slot]));
    const std::vector<Word> planes = slots.GetCandidates(slot);
    m_oRoot["Image_Frame_Bg_0"].Show(planes.empty());
    m_oRows.Show(planes.size(), [&](const Ui& row, size_t i) {
      const CGMMember& plane = *PlaneOf(planes[i]);
      const bool lined = slots.Holds(plane.m_nPlane);
      createPlaneIconLayout(row["Panel_Icon_Shape_Item"], plane.m_nPlane);
      ShowPlaneTitle(row["Label_Plane_Name"], plane.m_nPlane, plane.m_nQuality);
      row["AtlasLabel_Zhan_Number"].Text(plane.GetCombatPoint());
      row["Label_Equip_Text"].Show(lined);
      const Ui button = row["Button_Deongaree_Sml"].Text(GetStr(lined ? 2003857 : 2003860));
      SetButtonColor(button, lined ? "blue" : "yellow");
      button.Tap([this, choose, id = plane.m_nPlane] {
        if (!IsOpen()) return;
        Close();
        choose(id);
      });
    });
    Open();
  }

 private:
  RowList m_oRows;
};

// --- What the next level of the bonus asks of each slot ---

class PlanesMixWnd::MixScience : public Popup {
 public:
  explicit MixScience(const SupportSlots& slots) : Popup("Normal_Fit_Tech.json"), m_oSlots(slots) {
    m_oRoot["Button_Tips_Cancel"].Tap([this] { Close(); });
  }

  void Open() override {
    const auto* const next = m_oSlots.GetNextMaster();
    m_oRoot["Label_Battle_Exchange_Before"].Text(Describe(m_oSlots.getRightNowMixMasterItem()));
    m_oRoot["Label_Battle_Exchange_After"].Text(Describe(next));
    for (int slot = 0; slot < kPage; ++slot) {
      const Ui row = m_oRoot["Panel_Tech_List"][Format("Panel_Tech%d", slot + 1)];
      row.Show(slot == 0 || SupportSlots::IsOpen(slot) || SupportSlots::IsOpen(slot - 1));
      Fill(row, slot, next ? SupportSlots::NeedOf(*next, slot) : 0);
      const float y = PlaceOf(row).y;
      Place(Still(row), {SizeOf(row).width * (slot % 2 ? 1.f : -1.f), y});
      Run(row, sequence({wait(0.1f), ease(Ease::BackOut, moveTo(0.4f, {0, y}))}));
    }
    Popup::Open();
  }

 private:
  static std::string Describe(const SupportSlots::Master* master) {
    return master ? GetStr(1000504, master->Level, master->CombatConvert / 100.0) : "";
  }

  void Fill(const Ui& row, int slot, int need) const {
    const bool open = SupportSlots::IsOpen(slot);
    const CGMMember* const plane = open ? PlaneOf(m_oSlots[slot]) : nullptr;
    const int combat = m_oSlots.GetSlotCombat(slot);
    row["Label_Progress"].Show(plane != nullptr).Text(need ? Format("%d/%d", combat, need) : "");
    row["ProgressBar_Battle"].Percent(plane && need ? PercentOf(combat, need) : 0);
    const Ui picture = createPlaneIconLayout(
        row["Panel_Icon_Shape_Plane"], plane ? plane->m_nPlane : Word(0),
        open ? "normalscene/fit/fitdrive_help.png" : "normalscene/common/common_lock_blue2.png");
    const Ui name = row["Label_Plane_Name"];
    if (!plane) {
      name.Color({}).Text(open ? GetStr(1000533, kGreenText)
                               : GetStr(1000461, kGreenText, SupportSlots::FirstLevelWith(slot)));
      return;
    }
    ShowPlaneTitle(name, plane->m_nPlane, plane->m_nQuality);
    PlayLightEffect(picture, 0.15f * float(slot));
  }

  const SupportSlots& m_oSlots;
};

// --- The window ---

void PlanesMixWnd::InitWnd(void*) {
  LoadJsonFile("Normal_Fit_Root.json");
  BindExtraLayout();
  const Ui bottom = m_oRoot["Panel_Main_Root_Bottom"];
  HandleScreenSizeTop(m_oRoot["Panel_Plane_Root_Top"]);
  HandleScreenSizeBottom(bottom);
  CloseOnTap(m_oRoot["Button_Fanhui"]);
  bottom["Button_Achievement"].Tap([] { OpenDialog(kDialogFitAchieve); });
  const auto page = loadLayout("Normal_Fit_Main.json");
  if (Node* const holder = m_oRoot["Panel_Root_Edit"].Get(); holder && page) holder->add(page);
  m_oMain = page.get();

  m_oMain["Button_Fit_Tech"].Tap([this] {
    if (!m_poScience) m_poScience = AddPopup<MixScience>(this, m_oSlots);
    m_poScience->Open();
  });
  m_oMain["Button_Tips"].Tap([] { TipWnd::Get()->ShowTipLayoutFromJsonFile("Normal_Fit_Tips.json"); });
  m_oMain.Find(this, {{"Panel_Fit_Plane%d", m_oPanels}});
  for (int i = 0; i < kPage; ++i)
    m_oPanels[i]["Panel_Icon_Shape_Plane"].Tap([this, i] { TouchPreparedSlotLayout(i); });
  m_oMain["Button_Left"].Tap([this] { ShowPage(0); });
  m_oMain["Button_Right"].Tap([this] { ShowPage(1); });
  OnSwipe(this, m_oMain["Panel_Fit_Comic"], {.swallow = true, .ended = [this](int way) {
                                               if (way != 0 && SupportSlots::IsOpen(kPage)) ShowPage(way > 0);
                                             }});
}

void PlanesMixWnd::Enter(bool opened) {
  m_oSlots.Load();
  ShowArrows();
  if (opened) ShowSlots();  // the combat points may be long in coming
  for (int i = 0; i < kPage; ++i) RedPointOf(m_oPanels[i]).Show(m_oSlots.HasRedPoint(m_nPage * kPage + i));
  AskForCombats();
}

void PlanesMixWnd::AskForCombats() {
  Ask(this, tagGMPKG_CHUZHAN_DATA_REQ(), [this](const tagGMPKG_CHUZHAN_DATA_ACK& answer) {
    m_oSlots.SetCombats(answer.m_nCombat);
    ShowSlots();
    UpdateWnd();
  });
}

void PlanesMixWnd::UpdateWnd() {
  RedPointOf(m_oRoot["Panel_Main_Root_Bottom"]["Button_Achievement"])
      .Show(player().m_oStatFlags.m_nFlag[tagGMDT_STAT_FLAGS::kAchieve2] != 0);
  const Word flown = player().m_oChuZhanBag.m_oLineUp.m_nPlane;
  if (const auto* row = g_oTblMember.Get(flown)) m_oMain["Label_Plane_Name"].Text(row->Name);
  ShowPlaneModel(m_oMain["Panel_Plane_Show"], flown);
  updateBottomProps();
}

void PlanesMixWnd::updateBottomProps() {
  const SupportSlots::Bonus bonus = m_oSlots.GetBonus();
  if (bonus.percent != 0 && !m_oSlots.HasCombats()) return;
  m_oMain["Label_Fit_Effect_Num"].Text("%.2f%%", bonus.percent);
  m_oMain["AtlasLabel_Battle_Num"].Text(int64_t(std::ceil(bonus.combat)));
  for (int i = 0; i < kPage; ++i) {
    const auto* const row = g_oTblMixProp.Get(Byte(i + 1));
    if (!row) continue;
    const Ui name = m_oMain[Format("Label_Attribute%d_Name", i + 1)].Text(GetStrNameByAttrID(row->PropID));
    name[Format("Label_Attribute%d_Num", i + 1)].Text("%.0f", bonus.values[i]);
  }
}

// --- The slots ---

void PlanesMixWnd::ShowPage(int page) {
  m_nPage = page;
  ShowArrows();
  ShowSlots();
}

void PlanesMixWnd::ShowArrows() {
  m_oMain["Button_Left"].Show(m_nPage == 1);
  m_oMain["Button_Right"].Show(m_nPage == 0 && SupportSlots::IsOpen(kPage));
}

void PlanesMixWnd::ShowSlots() {
  for (int i = 0; i < kPage; ++i) ShowSlot(m_oPanels[i], m_nPage * kPage + i);
}

void PlanesMixWnd::ShowSlot(const Ui& panel, int slot) {
  const bool open = SupportSlots::IsOpen(slot);
  const Word plane = open ? m_oSlots[slot] : Word(0);
  panel.Show(SupportSlots::IsShown(slot));
  if (const auto* row = g_oTblMix.Get(Byte(slot + 1))) panel["AtlasLabel_Open_Level"].Text(row->Tip);
  for (const char* name : {"AtlasLabel_Open_Level", "Image_Open_Text", "Image_Plane_State2"})
    panel[name].Show(!open);
  panel["Image_Plane_State1"].Show(open);
  panel["Image_Add_Plane"].Show(open && plane == 0);
  panel["Image_Zhan_Icon"].Show(plane != 0)["Label_Zhan_Point"].Text(m_oSlots.GetSlotCombat(slot));
  RedPointOf(panel).Show(m_oSlots.HasRedPoint(slot));
  PlayLightEffect(createPlaneIconLayout(panel["Panel_Icon_Shape_Plane"], plane), 0.1f * float(slot % kPage));
}

void PlanesMixWnd::TouchPreparedSlotLayout(int panel) {
  const int slot = m_nPage * kPage + panel;
  if (!SupportSlots::IsOpen(slot)) {
    if (const auto* row = g_oTblMix.Get(Byte(slot + 1))) Toast(7001, row->LevelReq);
    return;
  }
  if (!m_poList) m_poList = AddPopup<PlaneList>(this);
  m_poList->Show(m_oSlots, slot, [this, slot](Word plane) {
    m_oSlots.Toggle(plane, slot);
    ShowSlot(m_oPanels[slot % kPage], slot);
    saveChuZhanBag();
  });
}

void PlanesMixWnd::saveChuZhanBag() {
  const auto revert = [this] {
    m_oSlots.Revert();
    ShowSlots();
  };
  const auto onAnswer = [this, revert](const tagGMPKG_SAVE_CHUZHAN_CONF_ACK& answer) {
    if (answer.m_nResult == 0) {
      AskForCombats();
    } else {
      revert();
    }
  };
  if (!Ask(this, tagGMPKG_SAVE_CHUZHAN_CONF_REQ{m_oSlots.ToLineUp()}, onAnswer)) revert();
}

RefPtr<UIBaseWnd> makePlanesMixWnd() { return make<PlanesMixWnd>(); }
