#include "features/gear/equip_detail_wnd.h"

#include <algorithm>

#include "features/common/copies.h"
#include "features/common/gestures.h"
#include "features/common/growth.h"
#include "features/common/shortcuts.h"
#include "ui/global_logic_data.h"
#include "ui/quality.h"
#include "ui/tip_wnd.h"
#include "ui/ui_actions.h"

static constexpr int kLeastStarQuality = 300;
static constexpr const char* kShortPress = "short press";

void EquipDetailWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Plane_Equip_Intensify_Fumo.json");
  BindCloseButton();
  m_oRoot["Button_Jinglian_Enter"].Tap([] { OpenDialog(kDialogEquipRefine); });
  m_oPage[kLevelPage] = m_oRoot.Child("Panel_Equip_Upgrade");
  m_oPage[kQualityPage] = m_oRoot.Child("Panel_Equip_Intensify_Main");
  m_oPage[kStarPage] = m_oRoot.Child("Panel_Equip_UP");
  BindTopWidget();
  BindBodyWidget();
  BindLevelPage();
  BindQualityPage();
  BindStarPage();
  setUpdating(true);
}

void EquipDetailWnd::BindTopWidget() {
  m_oTop = FindTagged(m_oRoot, 1000195561, "Panel_Equip_Top");
  m_oLevel = m_oTop["AtlasLabel_Level_Number"];  // now: the icon has a label of the same name
  m_oTop["Button_Equip_Change"].Tap(this, &EquipDetailWnd::OnChange);
}

void EquipDetailWnd::BindBodyWidget() {
  const Ui body = FindTagged(m_oRoot, 1000192547, "Panel_Equip_Tabs").Show();
  m_oTabs.Bind(
      this, {body["CheckBox_Equip_Upgrade"], body["CheckBox_Equip_Intensify"], body["CheckBox_Equip_Fumo"]},
      [this](int page) { OnTab(page); });
}

// A short press acts once, when it ends; a long one again and again until then.
void EquipDetailWnd::BindTapOrHold(const Ui& button, float interval, bool (EquipDetailWnd::*press)(),
                                   void (EquipDetailWnd::*act)()) {
  static constexpr float kLongPress = 0.48f;
  const auto pressed = [this, press] {
    if (!(this->*press)()) return false;
    after(
        kLongPress, [] {}, kShortPress);
    return true;
  };
  const auto released = [this, act](bool ended) {
    if (ended && isScheduled(kShortPress)) (this->*act)();
    cancel(kShortPress);
  };
  OnHold(this, button,
         {.delay = kLongPress + interval,
          .interval = interval,
          .press = pressed,
          .repeat = [this, act](float) { (this->*act)(); },
          .release = released});
}

void EquipDetailWnd::EndPress() {
  StopHold(this);
  cancel(kShortPress);
}

void EquipDetailWnd::Enter(bool opened) {
  if (opened && !model().SelectWorn()) Toast(1000186);  // an item's sources lead here, too
  const auto piece = model().GetSelected();
  if (piece && (opened || piece->Item() != m_nEnteredItem)) {
    m_nEnteredItem = piece->Item();
    m_oTabs.Select(kLevelPage);
  }
  if (opened) m_oShownProps.clear();
  StopHold(this);
  UpdateWnd();
}

void EquipDetailWnd::Leave(bool closed) {
  if (!closed) return;
  StopHold(this);
  model().RefreshUnitPage();
}

void EquipDetailWnd::OnTab(int page) {
  PlayTabSound();
  if (page == kStarPage) {
    const auto piece = model().GetSelected();
    const bool isFine = piece && piece->Quality() >= kLeastStarQuality;
    if (!isFine) Toast(4000106);
    if (!isFine || !PassesGate(kind().facts.starPageSystem)) return m_oTabs.Select(m_oTabs.Previous());
  }
  UpdateWnd();
}

void EquipDetailWnd::OnChange() {
  model().OpenEquipSelect([] { Toast(1000185); });
}

void EquipDetailWnd::update(float) {
  if (!model().getEquipDetailDirty() || !home().IsOpen(this)) return;
  model().setEquipDetailDirty(false);
  const auto piece = model().GetSelected();
  if (!piece) {
    if (home().GetTopDialog() == this) home().PopToDialogNext(this);
    return;
  }
  ShowMysteryPoints();
  ShowTop(*piece);
  ShowOnly(m_oPage, m_oTabs.Current());
  switch (m_oTabs.Current()) {
    case kLevelPage: return ShowLevelPage(*piece);
    case kQualityPage: return ShowQualityPage(*piece);
    case kStarPage: return ShowStarPage(*piece);
  }
}

void EquipDetailWnd::ShowTop(const EquipPiece& piece) {
  m_oRoot["Button_Jinglian_Enter"].Show(!kind().IsMystery() && piece.IsRefinable());
  m_oTabs[kStarPage].Gray(piece.Quality() < kLeastStarQuality ||
                          !CheckSystemOpen(kind().facts.starPageSystem));
  RedPointOf(m_oTop["Button_Equip_Change"])
      .Show(model().HasUpgradeEquip(model().getSelectUnit(), piece.Slot()));
  RedPointOf(m_oTabs[kQualityPage]).Show(piece.IsQualityUpPaid());
  RedPointOf(m_oTabs[kStarPage]).Show(piece.IsStarUpPaid());
  m_oTop["Label_Name"].Text(piece.Name()).Color(GetColorByQuality(piece.Quality()));
  m_oLevel.Text(piece.Level());
  m_oTop["AtlasLabel_Zhan_Number"].Text(piece.CombatPoint());
  if (kind().IsMystery()) m_oTop["Label_Star_Level"].Show(piece.Star() != 0).Text(StarText(piece.Star()));
  ShowEquipIcon(m_oTop["Image_Equip_Icon"], piece);
  ShowProps(piece);
}

void EquipDetailWnd::ShowProps(const EquipPiece& piece) {
  const PropRows rows = PropRowsOf(piece.Props());
  PropLabels{"Label_Attribute%d_Text", "Label_Attribute%d", kPropRows}.Show(m_oTop, rows);
  for (size_t i = 0; i < std::min({rows.size(), m_oShownProps.size(), kPropRows}); ++i) {
    const Ui label = m_oTop[Format("Label_Attribute%d", i + 1)];
    const int64_t shown = m_oShownProps[i].value;
    if (label && shown != rows[i].value) RunRollNumberAction(label.Get(), int(shown), int(rows[i].value));
  }
  m_oShownProps = rows;
}

// Against what the window still shows.
void EquipDetailWnd::ShowGains(MessageWnd::MessageType banner, int64_t least) {
  const auto piece = model().GetSelected();
  const PropRows rows = piece ? PropRowsOf(piece->Props()) : PropRows();
  std::vector<std::string> lines;
  for (size_t i = 0; i < std::min(rows.size(), kPropRows); ++i) {
    const PropRow* const shown = tables::firstOf(m_oShownProps, &PropRow::id, rows[i].id);
    const int64_t gain = rows[i].value - (shown ? shown->value : 0);
    if (gain >= least) lines.push_back(GainText(rows[i].name, gain));
  }
  ShowBanner(lines, banner);
}

void EquipDetailWnd::TellShortage() const {
  if (kind().IsMystery()) return home().ShowItemGetwayWnd(kind().facts.money);
  SHOW_GOLD_MESSAGE();
}

// --- The level ---

void EquipDetailWnd::BindLevelPage() {
  const Ui& page = m_oPage[kLevelPage];
  BindTapOrHold(page["Button_Tips_Confirm"], 0.16f, &EquipDetailWnd::OnLevelupClick,
                &EquipDetailWnd::OnScheOneKeyLevelupEquip);
  if (!kind().IsMystery()) return;
  page["Label_Hint_Text"].Text(GetStr(2006047));
  page["Image_Gold"].Image("dailyicon/33.png");
}

void EquipDetailWnd::ShowLevelPage(const EquipPiece& piece) {
  const Ui& page = m_oPage[kLevelPage];
  const bool atEnd = piece.Level() >= kind().LastLevel();
  ShowEquipIcon(page["Image_Equip_Icon"], piece);
  page["AtlasLabel_Level_Number_1"].Text(piece.Level());
  page["AtlasLabel_Level_Number_2"].Text(piece.Level() + 1);
  page["AtlasLabel_Gold_Number"].Text(piece.LevelUpPrice()).Show(!atEnd);
  page["Image_Gold"].Show(!atEnd);
  page["Button_Tips_Confirm"].Enable(!atEnd).Gray(atEnd);
  page["Panel_Equip_Intensify_Upgrade"].Show(!atEnd);
  page["Panel_Equip_Intensify_Max"].Show(atEnd);
  if (atEnd) StopHold(this);
}

bool EquipDetailWnd::OnLevelupClick() {
  PlayEffectSound("shengji");
  const auto piece = model().GetSelected();
  if (!piece) {
    Toast(1000186);
    return false;
  }
  switch (piece->CheckLevelUp()) {
    case EquipPiece::kCanLevelUp: return true;
    case EquipPiece::kAtPlayersCap: Toast(1000188); break;
    case EquipPiece::kTooPoor: TellShortage(); break;
    case EquipPiece::kAtLastLevel: Toast(1000189); break;
  }
  return false;
}

void EquipDetailWnd::OnScheOneKeyLevelupEquip() {
  const auto piece = model().GetSelected();
  if (TipWnd::Get()->isEnabled() || !piece || piece->CheckLevelUp() != EquipPiece::kCanLevelUp) return;
  model().RequestEquipLevelup(engine::guarded(this, [this](bool critical) {
    FlashIcon(m_oPage[kLevelPage]["Image_Equip_Icon"]);
    ShowGains(critical ? MessageWnd::Critical : MessageWnd::LevelUp, 1);
  }));
}
