/*
 * Runs the window in which the selected mount is developed on four pages. A tap on a tab goes
 * through OnTab, which checks the system and the mount's quality, to changeAdvanceByType, which
 * stores the page in MountData, shows its panel and has it filled. Redraw reads the stored page
 * back and takes the same route, then refreshes the head and the red points. The mount is looked
 * up anew through Mount in each of these steps, so no item pointer is kept from one event to the
 * next.
 */
#include "features/mount/advance_wnd.h"

#include "features/common/growth.h"
#include "features/common/prop_rows.h"
#include "features/common/shortcuts.h"
#include "features/mount/mount_data.h"
#include "features/mount/mount_wnds.h"

// The row is looked up through item, so a valid row implies a valid item. It is null when no mount
// is selected or the table lacks it.
PlaneMountAdvanceWnd::Mount::Mount()
    : item(mounts().getSelectMountData()), row(item ? g_oTblGuaZai.Get(item->m_nItem) : nullptr) {}

const CTblGuaZaiStarUp::CItem* PlaneMountAdvanceWnd::Mount::Star() const {
  // Null without a mount, and also when the table has no row for the current number of stars.
  return row ? g_oTblGuaZaiStarUp.Get(row->StarType, Byte(item->m_oMount.m_nStar)) : nullptr;
}

PropMap PlaneMountAdvanceWnd::Mount::Props() const {
  PropMap props;
  // Reads the row untested, so call it only on a Mount that tests true.
  player().m_oMountBag.GetPropsMapByPos(props, row->Position);
  return props;
}

void PlaneMountAdvanceWnd::InitWnd(void*) {
  using Wnd = PlaneMountAdvanceWnd;
  LoadJsonFile("Normal_Guazai_Advance.json");
  BindCloseButton();
  const Ui middle = m_oRoot["Panel_Guazai_Advance_Mid"], bottom = m_oRoot["Panel_Guazai_Advance_Bottom"];
  // The boxes stand in the order of Page, because the index given to OnTab also picks the gate and
  // the panel.
  m_oTabs.Bind(this,
               {middle["CheckBox_Guazai_Qianghua"], middle["CheckBox_Guazai_Jinjie"],
                middle["CheckBox_Guazai_Shengxing"], middle["CheckBox_Guazai_Jinhua"]},
               [this](int page) { OnTab(page); });
  // The button is sought inside the refine panel, which an entry above it fills, so the order of
  // the entries matters.
  bottom.Find(this, {{"Panel_Guazai_Advance_Qianghua", m_oPanels[kStrengthen]},
                     {"Panel_Guazai_Advance_Jinglian", m_oPanels[kRefine]},
                     {"Panel_Guazai_Advance_Shengxing", m_oPanels[kStarUp]},
                     {"Panel_Guazai_Advance_Jinhua", m_oPanels[kEvolution]},
                     {"Button_Jinglian", &Wnd::handleRefineButtonTouched, Ui::In{m_oPanels[kRefine]}}});
  m_oPanels[kEvolution]["Panel_bottom"]["Button_Jinhua"].Tap(this, &Wnd::handleEvolutionButtonTouched);
  m_oPanels[kEvolution]["Button_Help"].Tap([] { OpenDialog(kDialogGuazaiJinhuaTips); });
  m_oHead = m_oRoot["Panel_Message_Head"];
  m_oHead["Button_Change"].Tap([] { OpenDialog(kDialogPlaneSelect); });
  m_oRoot["Button_Juexing_Enter"].Tap([] { OpenDialog(kDialogGuazaiAwake); });
  BindBottles();
  BindStarUp();
  Listen(this, "NC_GUAZAI_LEVELUP", &Wnd::OnLevelUp);
  Listen(this, "NETWORK_DISCONNECT", &Wnd::Disconnect);
}

void PlaneMountAdvanceWnd::Enter(bool opened) {
  // Only a fresh opening goes back to the first page; otherwise the page stored in MountData
  // stays.
  if (opened) mounts().setAdvanceType(MountAdvancetype::Strengthen);
  if (const Mount mount; mount) m_nShownLevel = mount.item->m_oMount.m_nLevel;
  UpdateWnd();
}

void PlaneMountAdvanceWnd::Disconnect() { home().PopTopSpecifyDialog(getDialogType()); }

void PlaneMountAdvanceWnd::OnTab(int page) {
  struct Gate {
    int system;
    Word quality;
    uint32_t tooLow;
  };
  // Indexed by Page. System 0 means no system check and quality 0 no demand on the mount. For
  // example, a mount of quality 250 on the star page falls short of 300, gets text 4000106 and is
  // sent back to the tab before.
  static constexpr Gate gates[] = {{},
                                   {kSystemMountRefine, 0, 0},
                                   {kSystemMountStars, kStarQuality, 4000106},
                                   {kSystemMountEvolution, kEvolutionQuality, 4000551}};
  PlayTabSound();
  const Mount mount;
  const Gate& gate = gates[page];
  // The tab has already switched when this runs, so a refusal has to put the previous one back.
  if (!mount || (gate.system && !PassesGate(gate.system))) return m_oTabs.Select(m_oTabs.Previous());
  if (mount.row->Quality >= gate.quality) return changeAdvanceByType(page, false);
  Toast(gate.tooLow);
  m_oTabs.Select(m_oTabs.Previous());
}

// A page that the mount isn't fit for gives way to the first.
void PlaneMountAdvanceWnd::changeAdvanceByType(int page, bool roll) {
  const Mount mount;
  // These checks repeat those of OnTab because Redraw comes here too, with a page stored for a
  // mount that may since have been changed. A mount without a star row also loses the star page.
  // Callers must have tested that there is a mount.
  if (page == kStarUp && (mount.row->Quality < kStarQuality || !mount.Star())) page = kStrengthen;
  if (page == kEvolution && mount.row->Quality < kEvolutionQuality) page = kStrengthen;
  // The stored type is one ahead of Page: page 2 is stored as 3, and Redraw takes the 1 off again.
  mounts().setAdvanceType(MountAdvancetype(page + 1));
  m_oTabs.Select(page);
  ShowOnly(m_oPanels, page);
  switch (page) {
    case kStrengthen: return updateStrengthenLayout(mount, roll);
    case kRefine: return updateRefineLayout(mount, roll);
    case kStarUp: return updateStarupLayout(mount, roll);
    default: return updateEvolutionLayout(mount, roll);
  }
}

void PlaneMountAdvanceWnd::Redraw(bool roll) {
  const Mount mount;
  if (!mount) return;
  changeAdvanceByType(int(mounts().getAdvanceType()) - 1, roll);
  ShowHead(mount, roll);
  const Word item = mount.item->m_nItem;
  m_oTabs[kStarUp].Gray(mount.row->Quality < kStarQuality);
  m_oRoot["Button_Juexing_Enter"].Show(mount.row->Quality >= kAwakeQuality);
  RedPointOf(m_oTabs[kRefine]).Show(MountData::HasRefineUpdate(item));
  RedPointOf(m_oTabs[kStarUp]).Show(MountData::HasStarUpdate(item));
  RedPointOf(m_oTabs[kEvolution]).Show(MountData::HasEvolutionUpdate(item));
  // The slot of a worn mount is its position, which is what HasBetterMount compares.
  RedPointOf(m_oHead["Button_Change"]).Show(MountData::HasBetterMount(Byte(mount.item->m_nSlot)));
}

void PlaneMountAdvanceWnd::ShowHead(const Mount& mount, bool roll) {
  const PropMap props = mount.Props();
  ShowMountTitle(m_oHead["Label_Guazai_Title"], *mount.row);
  m_oHead["AtlasLabel_Level_Value"].Text(mount.item->m_oMount.m_nLevel);
  ShowMountStars(m_oHead["Image_Star"], mount.item->m_oMount.m_nStar, 5);
  m_oHead["Label_Judge_Value"].Text(mount.row->Judge);
  PropLabels{"Label_Attribute_Name_%d", "Label_Attribute_Value_%d", 4}.Show(m_oHead["Panel_Guazai_Attribute"],
                                                                            PropRowsOf(props), roll);
  m_oIcon = ShowMountIcon(m_oHead["Panel_Guazai_Icon"], *mount.item, *mount.row);
  m_oHead["AtlasLabel_Zhan_Number"].Text(GetCombatPointByProp(props));
}

void PlaneMountAdvanceWnd::Celebrate(const char* sound) {
  PlayEffectSound(sound);
  // Redraw comes before the effect because ShowHead sets m_oIcon anew, and the shine has to play
  // on the icon that is now shown.
  Redraw(true);
  if (auto* const icon = m_oIcon.As<ItemObject>()) icon->PlayLiuGuang(false);
}

engine::RefPtr<UIBaseWnd> makePlaneMountAdvanceWnd() { return engine::make<PlaneMountAdvanceWnd>(); }
