#include "features/furnace/furnace_wnd.h"

#include <algorithm>
#include <cmath>

#include "features/common/growth.h"
#include "features/common/shortcuts.h"
#include "features/gear/equip_wnd.h"
#include "features/plane/battle_plane_data.h"
#include "tables/base_tables.h"
#include "ui/quality.h"
#include "ui/text_colors.h"

static constexpr const char* kSlotNames[kEquipSlots] = {"Main_Weapon", "Secon_Weapon", "Armor",
                                                        "Shield",      "Flap",         "Radar"};

void BattlePlaneSmelterWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Plane_Equip_Intensify.json");
  BindCloseButton();
  BindTopWidget();
  BindBodyWidget();
}

static bool hasLevelFor(Word system) {
  const auto* row = g_oTblSystem.Get(system);
  return row && player().m_nLevel >= row->OpenLevel;
}

void BattlePlaneSmelterWnd::BindTopWidget() {
  const Ui strip = m_oRoot["ScrollView_Equip"];
  std::vector<Ui> tabs;
  for (const char* name : {"Equip_Decom", "Equip_Rebirth", "Mount_Decom", "Mount_Rebirth", "Fighter_Rebirth",
                           "Mystery_Equip_Decom", "Mystery_Equip_Rebirth", "Commander_Rebirth"}) {
    RedPointOf(tabs.emplace_back(strip[Format("CheckBox_%s", name)])).Hide();
  }
  m_oTabs.Bind(this, tabs, [this](int) { OnTab(); });
  const bool mysteries = hasLevelFor(kSystemMysteryEquip),
             commanders = mysteries || hasLevelFor(kSystemCommanders);
  m_oTabs[kMysterySplit].Show(mysteries);
  m_oTabs[kMysteryRebirth].Show(mysteries);
  m_oTabs[kCommanderRebirth].Show(commanders);
  if (auto* view = strip.As<engine::ScrollView>())
    view->setInnerSize({mysteries ? 1148.f : commanders ? 808.f : 638.f, 90});
}

void BattlePlaneSmelterWnd::BindBodyWidget() {
  BindSide(m_oPieces, "Panel_Equip_Intensify_Main", "Panel_ScrollView_Equip1", "AtlasLabel_Money_Number");
  BindSide(m_oUnits, "Panel_Equip_Fighter_Rebirth", "Panel_ScrrollView_Fighter_Rebirth1",
           "AtlasLabel_Money_Number1");
  m_oPieces.panel["Image_Money_Icon2"].Image("dailyicon/3.png");
  m_oUnits.panel["Image_Money_Icon_2"].Image("dailyicon/3.png");
  std::vector<Ui> slots;
  for (const char* name : kSlotNames) slots.push_back(m_oPieces.panel[Format("CheckBox_%s", name)]);
  m_oSlots.Bind(this, slots, [this](int) { Restart(); });
}

void BattlePlaneSmelterWnd::BindSide(Side& side, const char* name, const char* row, const char* money) {
  side.panel = m_oRoot[name];
  side.panel.Find(this, {{money, side.money},
                         {"AtlasLabel_Money_Number2", side.price},
                         {"ScrollView_Small_Equip", side.preview},
                         {"Button_Tips_Confirm", &BattlePlaneSmelterWnd::OnConfirm}});
  const Ui view = side.panel["ScrollView_Eqip"];
  side.list.Bind(view, view[row], [this](const Ui& shown, size_t index) { FillRow(shown, index); });
  if (auto* const preview = side.preview.As<engine::ScrollView>()) {
    preview->setFlow(engine::Layout::Flow::Horizontal);
    preview->setClipping(true);
    preview->setBounce(true);
  }
}

void BattlePlaneSmelterWnd::Enter(bool opened) {
  if (opened) {
    m_oTabs.Select(kEquipSplit);
    m_oSlots.Select(0);
  }
  Restart();
}

void BattlePlaneSmelterWnd::Leave(bool closed) {
  if (closed) BattlePlaneData::GetInstance()->setPlaneAdvanceDirty(true);
}

void BattlePlaneSmelterWnd::OnTab() {
  PlayTabSound();
  m_oSlots.Select(0);
  Restart();
}

// --- What it shows ---

// The panel as the player's things are now, with nothing picked.
void BattlePlaneSmelterWnd::Restart() {
  const bool splits = FurnaceData::IsSplit(panel());
  m_oVecPicked.clear();
  m_nTouchedUnit = 0;
  m_oVecEntry = FurnaceData::GetEntries(panel(), m_oSlots.Current() + 1);
  for (Side* each : {&m_oPieces, &m_oUnits}) {
    each->panel.Show(each == &side());
    each->list.Show(each == &side() ? m_oVecEntry.size() : 0);
  }
  side().panel["Button_Tips_Confirm"].Text(GetStr(splits ? 2003603 : 4000078));
  side().price.Show(!splits);
  m_oPieces.panel["Image_Money_Icon2"].Show(!splits);
  m_oPieces.panel["Image_Money_Icon"].Image(
      Format("dailyicon/%d.png", FurnaceData::KindOf(panel()).facts.money));
  if (!FurnaceData::IsForUnits(panel())) ShowSlots();
  ShowPreview({});
}

void BattlePlaneSmelterWnd::ShowSlots() {
  static constexpr uint32_t kMountNames[] = {1000009, 2004085, 2004086, 2004087};
  const bool mounts = FurnaceData::IsForMounts(panel());
  for (int i = 0; i < kEquipSlots; ++i) {
    const Ui tab = m_oSlots[i].Show(!mounts || i < std::ssize(kMountNames));
    if (!tab.IsShown()) continue;
    tab[Format("Label_%s", kSlotNames[i])].Text(mounts ? GetStr(kMountNames[i])
                                                       : FurnaceData::KindOf(panel()).SlotName(i + 1));
    const int64_t count = std::ssize(FurnaceData::GetEntries(panel(), i + 1));
    tab["Image_Top_Bg"].Show(count > 0)["Label_Top_Text"].Text(count);
  }
}

static void showPiece(const Ui& row, const FurnaceEntry& entry) {
  row["Label_Plane_Skill_Name"].Color(GetColorByColor(entry.color));
  if (ItemObject* const icon = KeepItem(row["Panel_Equip"], entry.item, ItemObject::Equip)) {
    icon->setEquipLevel(Word(entry.level));
    icon->setEquipQuality(entry.steps);
  }
}

static void showUnit(const Ui& row, const FurnaceEntry& entry) {
  SetQualityPattern(row["Label_Plane_Skill_Name"], entry.quality);
  if (ItemObject* const icon = KeepItem(row["Panel_Equip"], entry.item)) {
    icon->UpdateQuality(entry.quality);
    icon->SetFragmentVisible(false);
  }
}

void BattlePlaneSmelterWnd::FillRow(const Ui& row, size_t index) {
  if (index >= m_oVecEntry.size()) return;
  const FurnaceEntry& entry = m_oVecEntry[index];
  const bool isUnit = FurnaceData::IsForUnits(panel());
  (isUnit ? showUnit : showPiece)(row, entry);
  row["Label_Plane_Skill_Name"].Text(entry.name);
  row["AtlasLabel_Zhan_Number"].Text(entry.combat);
  PropRows props;
  for (const auto& [prop, value] : entry.props) {
    const std::string name = GetPropName(prop);
    props.push_back({isUnit ? name : Format("[%s]%s", kBlueText, name), std::llround(value)});
  }
  PropLabels{"Label_Equip_Text%d", "Label_Equip_Attribute%d", 3}.Show(row, props);
  const auto toggle = [this, id = entry.id](auto...) { Toggle(id); };
  row.Tap(toggle);
  const bool ticked = isUnit ? entry.id == m_nTouchedUnit : IsPicked(entry.id);
  auto* const box = row["CheckBox_Equip_Selected"].Select(ticked).As<engine::CheckBox>();
  if (box) box->onChange(toggle);
}

void BattlePlaneSmelterWnd::ShowPreview(const FurnaceData::Items& returned) {
  constexpr float kSide = 60;
  const FurnaceYield yield = FurnaceData::SumUp(panel(), returned);
  side().money.Text(yield.money);
  side().price.Text(Price());
  auto* const view = side().preview.As<engine::ScrollView>();
  if (!view) return;
  view->removeAllChildren();
  for (const auto& [item, count] : yield.items) {
    const auto icon = ItemObject::create();
    icon->InitWithParams(ItemObject::Item, {kSide, kSide});
    icon->UpdateItemByItemId(item);
    icon->UpdateItemCount(count);
    icon->SetItemInfoTouchEnable(true);
    icon->AutoContentSize(5, 0);
    view->add(icon);
  }
  view->setInnerSize({kSide * float(yield.items.size()), kSide});
}

// --- Picking and smelting ---

bool BattlePlaneSmelterWnd::IsPicked(Word id) const { return std::ranges::count(m_oVecPicked, id) > 0; }

int64_t BattlePlaneSmelterWnd::Price() const {
  int64_t price = 0;
  for (const FurnaceEntry& entry : m_oVecEntry) price += IsPicked(entry.id) ? entry.rebirthPrice : 0;
  return FurnaceData::IsSplit(panel()) ? 0 : price;
}

void BattlePlaneSmelterWnd::Toggle(Word id) {
  if (FurnaceData::IsForUnits(panel())) {
    ToggleUnit(id);
  } else {
    if (!std::erase(m_oVecPicked, id)) m_oVecPicked.push_back(id);
    if (m_oVecPicked.empty()) ShowPreview({});
    AskForPreview();
  }
  side().list.Refresh();
}

void BattlePlaneSmelterWnd::ToggleUnit(Word id) {
  if (id == m_nTouchedUnit) {
    m_nTouchedUnit = 0;
    m_oVecPicked.clear();
    return ShowPreview({});
  }
  if (!m_oVecPicked.empty()) return Toast(panel() == kPlaneRebirth ? 4000263 : 4000558);
  m_nTouchedUnit = id;
  const auto onAnswer = [this, asked = panel(), id](const FurnaceData::Items& returned) {
    if (asked != panel() || id != m_nTouchedUnit) return;
    m_oVecPicked = {id};
    ShowPreview(returned);
  };
  FurnaceData::GetInstance()->Request(panel(), {id}, true, engine::guarded(this, onAnswer));
}

void BattlePlaneSmelterWnd::AskForPreview() {
  const auto onAnswer = [this, asked = panel(), picked = m_oVecPicked](const FurnaceData::Items& returned) {
    if (asked == panel() && picked == m_oVecPicked) ShowPreview(returned);
  };
  FurnaceData::GetInstance()->Request(panel(), m_oVecPicked, true, engine::guarded(this, onAnswer));
}

void BattlePlaneSmelterWnd::OnConfirm() {
  if (m_oVecPicked.empty()) return Toast(1000205);
  if (panel() == kPlaneRebirth) return Confirm(GetStr(4000232), engine::guarded(this, [this] { Smelt(); }));
  if (!FurnaceData::IsForUnits(panel()) && player().m_nDiamond < Price()) return OpenRechargeDialog();
  Smelt();
}

void BattlePlaneSmelterWnd::Smelt() {
  if (m_oVecPicked.empty()) return Toast(1000205);  // a lost line has dropped the choice
  const auto onAnswer = [this, splits = FurnaceData::IsSplit(panel())](const FurnaceData::Items& returned) {
    PlayEffectSound(splits ? "ronglu-fenjie" : "ronglu-chongsheng");
    const std::vector<std::string> lines = FurnaceData::FormatInfo(returned);
    if (!lines.empty()) ShowBanner(lines, splits ? MessageWnd::Split : MessageWnd::Rebirth);
    Restart();
    if (!FurnaceData::IsForUnits(panel())) AskForPreview();
  };
  FurnaceData::GetInstance()->Request(panel(), m_oVecPicked, false, engine::guarded(this, onAnswer));
}

engine::RefPtr<UIBaseWnd> makeBattlePlaneSmelterWnd() { return engine::make<BattlePlaneSmelterWnd>(); }
