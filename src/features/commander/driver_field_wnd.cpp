// The positions that commanders stand on, and the choice of one for a position.
#include <algorithm>

#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "engine/layout.h"
#include "features/commander/commanders.h"
#include "features/common/growth.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "net/packets/commander.h"
#include "ui/icon_object.h"
#include "ui/motions.h"
#include "ui/showcase.h"

using namespace engine;
using normal_scene_ui::IconObject;

namespace {

bool isActivated(int position) { return player().m_oLeader.GetFieldByPos(Byte(position)) != nullptr; }
std::string soulOf(Word commander) { return Format("normalscene/soul/%d.png", commander); }

class DriverFieldWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Commander_Shangzhen.json");
    BindCloseButton();
    FindWidgets({{"Panel_zhenwei%d", m_oPositions, &DriverFieldWnd::OnDriverClick}});
    const auto row = loadLayout("Normal_Commander_Addition.json");
    m_oBonuses.Bind(m_oRoot["ScrollView_Choose_0"], row.get());
    Listen(this, "NC_DRIVER_FIELD_UPDATE", &DriverFieldWnd::OnFieldUpdateCallback);
    Listen(this, "NC_DRIVER_INFO_UPDATE", &DriverFieldWnd::OnAddtionUpdateCallback);
  }

  void Enter(bool opened) override {
    ShowPositions();
    m_bLastFirst |= opened;
    ShowBonuses();
  }

 private:
  using Bonus = CTblCommanderAddtion::CItem;

  void OnDriverClick(int index) {
    const int position = index + 1;
    if (!commanders::IsPositionReached(position)) {
      if (const auto* row = g_oTblCommanderPos.Get(Byte(position))) Toast(4000044, row->LevelReq);
    } else if (!isActivated(position)) {
      SendAndWait(tagGMPKG_COMMANDER_BATTLEFIELD_ACTIVE_REQ{Byte(position)});
    } else if (player().m_oLeader.m_oCommanderBag.m_oVecCommander.size() > 1) {
      OpenDialogAt(kDialogDriverSelect, position);
    } else {
      Toast(4000043);
    }
  }

  void OnFieldUpdateCallback(const tagGMPKG_COMMANDER_BATTLEFIELD_ACTIVE_ACK& answer) {
    ShowPositions();
    if (const size_t index = answer.m_oBattleField.m_nPosition - 1u; index < std::size(m_oPositions))
      PlaySpine(m_oPositions[index].Get(), "uieffect/commander/eff_dianjijihuotexiao");
    Toast(1000361);
  }

  void OnAddtionUpdateCallback() {
    ShowPositions();
    m_bLastFirst = false;
    ShowBonuses();
  }

  void ShowPositions() {
    for (int position = 1; const Ui& panel : m_oPositions) {
      if (panel.Show(position <= commanders::PositionCount()).IsShown()) ShowPosition(panel, position);
      ++position;
    }
    const PropRows props = commanders::PropsOfAllPositions();
    for (size_t i = 0; i < 3; ++i)
      m_oRoot[Format("Label_Attrbuite%d", i + 1)].Text(
          i < props.size() ? Format("%s %u", props[i].name, props[i].value) : "");
  }

  static void ShowPosition(const Ui& panel, int position) {
    constexpr int kIconTag = 198751;
    if (const Ui old = panel.Tagged(kIconTag)) old.Get()->remove();
    const Word commander = commanders::At(position);
    const char* const sign = !commanders::IsPositionReached(position) ? "addplanelock"
                             : isActivated(position)                  ? "addplane"
                                                                      : "active";
    panel["Image_frame_bg"].Show(commander == 0).Image(Format("normalscene/patrol/%s.png", sign));
    if (commander == 0) return;
    const auto icon = IconObject::createWithType(IconObject::Bare, SizeOf(panel));
    icon->setAnchor(0.5f, 0.5f);
    icon->setPosition(panel.Get()->getCenter());
    icon->setCenterImageName(soulOf(commander));
    icon->setQuality(commanders::RecordOf(commander).m_nQuality);
    panel.Get()->add(icon.get(), 1, kIconTag);
  }

  // Those still to be reached come first.
  void ShowBonuses() {
    std::vector<const Bonus*> open, reached;
    for (const Bonus& bonus : g_oTblCommanderAddtion.Rows())
      (commanders::IsReached(bonus) ? reached : open).push_back(&bonus);
    if (m_bLastFirst) std::ranges::reverse(open);
    m_oBonuses.Show(0, {});  // new rows: labels without a gain keep the layout's text
    m_oBonuses.Show(open.size() + reached.size(), [&](const Ui& row, size_t i) {
      const Bonus& bonus = i < open.size() ? *open[i] : *reached[i - open.size()];
      row["Label_Active_tiaojian"].Text(bonus.Description);
      ShowGains(row["Panel_Now_Attribute1"], PropRowsOf(bonus.MainAddProp));
      ShowGains(row["Panel_Now_Attribute2"], PropRowsOf(bonus.AddProp));
      row["Image_Unactive"].Image(i < open.size() ? "common/common_text_unactive.png"
                                                  : "common/text_actived.png");
    });
  }

  static void ShowGains(const Ui& panel, const PropRows& gains) {
    for (size_t i = 0; i < std::min<size_t>(gains.size(), 3); ++i)
      panel[Format("Label_Plane_Attribute_Value%d", i + 1)].Text("%s + %d", gains[i].name, gains[i].value);
  }

  Ui m_oPositions[8];
  RowList m_oBonuses;
  bool m_bLastFirst = false;  // until a commander has changed
};

// Opened with its position.
class DriverSelectWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Commander_shangzhen2.json");
    BindCloseButton();
    const Ui view = m_oRoot["ScrollView_Choose"];
    m_oList.Bind(view, view["Panel_Commander"], KXScrollView::Rise,
                 [this](const Ui& row, size_t i) { Fill(row, m_oVecID[i]); });
  }

  void Enter(bool) override {
    if (const auto* row = g_oTblCommanderPos.Get(Position()))
      m_oRoot["Image_Frame_Bg"]["Label_Sold_Tag"].Text(row->Name);
    m_oVecID = commanders::Candidates(Position());
    m_oList.Show(m_oVecID.size());
  }

 private:
  Byte Position() const { return Byte(getParamNumber()); }

  void Fill(const Ui& row, Word commander) {
    const auto* const facts = g_oTblCommander.Get(commander);
    const bool standing = commanders::At(Position()) == commander;
    row["Image_WingMan_0"].Image(soulOf(commander));
    row["AtlasLabel_Level_Number_0"].Text(player().m_oLeader.GetDriverCombatPointByID(commander));
    row["Label_Fumo_Name_0"].Text(facts ? facts->Name : "");
    const Ui button = row["Button_Treasure_0"].Text(GetStr(standing ? 4000042 : 3000077));
    SetButtonColor(button, standing ? "blue" : "yellow");
    button.Tap(
        [request = tagGMPKG_COMMANDER_BATTLEFIELD_PUTON_REQ{Position(), standing ? Word(0) : commander}] {
          if (home().PopTopSpecifyDialog(kDialogDriverSelect)) SendAndWait(request);
        });
  }

  LongList m_oList;
  std::vector<Word> m_oVecID;
};

}  // namespace

RefPtr<UIBaseWnd> makeDriverFieldWnd() { return make<DriverFieldWnd>(); }
RefPtr<UIBaseWnd> makeDriverSelectWnd() { return make<DriverSelectWnd>(); }
