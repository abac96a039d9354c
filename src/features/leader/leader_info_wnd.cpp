/*
 * Shows the leader's profile: head, name, level and guild at the top, and below them either the
 * main properties or the choice of head pictures. m_bIconPage picks the page and UpdateWnd redraws
 * it from the player's data. A separate layout lists all the properties, split by the same propsOf
 * that feeds the first page. Heads are placed through putHead, which replaces the one before.
 */
#include "features/leader/leader_info_wnd.h"

#include <algorithm>

#include "engine/layout.h"
#include "features/common/copies.h"
#include "features/common/screens.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "model/guild_data.h"
#include "net/packets/leader.h"
#include "tables/base_tables.h"
#include "ui/common_wnd.h"

using namespace engine;

// --- HeadIconObject ---

void HeadIconObject::InitWithParams(Size size) {
  // This object takes over the content of the loaded layout instead of holding it as a child. The
  // scale is computed from the layout's width, so the copy must come first: 50 wanted from 100
  // gives 0.5. A width of 0 on either side leaves the scale alone, which also avoids a division by
  // zero.
  if (const auto layout = loadLayout("Common_Icon_Shape_Head.json")) copyFrom(*layout);
  if (size.width > 0 && getContentSize().width > 0) setScale(size.width / getContentSize().width);
}

void HeadIconObject::UpdateByIconId(uint16_t picture) {
  Ui(this)["Image_Icon_Png"].Image(Format("normalscene/majorcity/%d.png", picture));
}

// Takes its picture from another folder than UpdateByIconId, so the same number can give a
// different image.
void HeadIconObject::updateHeadIcon(const CTblLeaderIcon::CItem& row) {
  Ui(this)["Image_Icon_Png"].Image(Format("normalscene/soul/%d.png", row.IconResID));
}

// Gives a cloned head the tag that putHead searches for. Without it, a head copied along with its
// panel would stay beneath the new one.
void HeadIconObject::copyProperties(const Widget& other) {
  Layout::copyProperties(other);
  if (dynamic_cast<const HeadIconObject*>(&other)) setTag(kCloneTag);
}

namespace {
// Removes the previous head by its tag, so repeated updates don't pile them up. The panel holds
// the new head after the add, which is why a plain pointer can be returned. An empty panel gives
// an empty Ui.
Ui putHead(const Ui& panel, Word picture) {
  if (!panel) return {};
  if (Node* const last = panel.Tagged(HeadIconObject::kCloneTag).Get()) last->remove();
  const auto head = HeadIconObject::create();
  head->InitWithParams();
  head->UpdateByIconId(picture);
  head->setAnchor(0.5f, 0.5f);
  head->setPosition(panel.Get()->getCenter());
  panel.Get()->add(head, 0, HeadIconObject::kCloneTag);
  return head.get();
}

// --- Properties ---

// Those of the first page, or the others.
std::vector<tagGMDT_PROP> propsOf(bool displayed) {
  std::vector<tagGMDT_PROP> props;
  for (const tagGMDT_PROP& prop : player().GetGMDT_PROP_BAG().m_oVecProps) {
    // A property without a table row appears in neither list.
    const auto* const row = g_oTblLeaderProp.Get(prop.m_nProp);
    if (row && (row->Display == 1) == displayed) props.push_back(prop);
  }
  return props;
}

void showAttribute(const Ui& row, const tagGMDT_PROP& prop) {
  row["Label_Attribute"].Text(GetPropName(prop.m_nProp)).Color(kPropNameColor);
  row["Label_Attribute_Value"].Text(prop.m_nValue);
}

void showAllAttributes() {
  const Ui layout =
      CommonWnd::Get()->ShowCommonLayoutFromJsonFile("Major_Soul_All_Attribute.json", {}, {}, true, false);
  const Ui head = layout["Panel_Major_Soul_Head"], first = head["Panel_Major_Soul1"];
  // Distances are measured between the sample panels, so a change of the layout moves the copies
  // with it.
  const float across = StepBetween(first, head["Panel_Major_Soul2"]).x,
              down = StepBetween(first, head["Panel_Major_Soul3"]).y;
  for (size_t i = 0; const tagGMDT_PROP& prop : propsOf(true)) {
    // The first three fill the left column and the rest go on the right: index 4 lands one column
    // across and one step down.
    showAttribute(PlaceCopy(first, i, i < 3 ? Vec2{0, down * float(i)} : Vec2{across, down * float(i - 3)}),
                  prop);
    ++i;
  }
  const Ui list = layout["Panel_Major_Soul_Bottom"]["ScrollView_Soul_List"],
           model = list["Panel_Major_Soul1"];
  if (auto* const view = list.As<ScrollView>()) view->setFlow(Layout::Flow::Vertical);
  // No offset is given, as the vertical flow set above arranges the copies.
  for (size_t i = 0; const tagGMDT_PROP& prop : propsOf(false))
    showAttribute(PlaceCopy(model, i++, {}), prop);
}
}  // namespace

void LeaderInfoWnd::InitWnd(void*) {
  LoadJsonFile("Major_Soul_Attribute.json");
  BindCloseButton();
  FindWidgets({{"Panel_Soul_Fighting", m_oProps}, {"ScrollView_Soul_List", m_oList}});
  m_oProps["Button_Orange"].Tap(showAllAttributes);
  // The layout's two sample rows are stored like rows made later, so the first ShowIcons removes
  // them too.
  for (const char* name : {"Panel_Player_Icon_List1", "Panel_Player_Icon_List2"})
    m_oVecRow.push_back(m_oRoot[name]);
  if (auto* const view = m_oList.As<ScrollView>()) view->setFlow(Flow::Vertical);
}

// The flag must be set before the update, which reads it to choose the page.
void LeaderInfoWnd::ShowIconPage(bool shown) {
  m_bIconPage = shown;
  UpdateWnd();
}

void LeaderInfoWnd::UpdateWnd() {
  const Ui head = m_oRoot["Panel_Major_Soul_Head"];
  const std::string guild = GuildData::GetInstance()->m_oGuildInfo.m_strGuildName;
  putHead(head["Panel_Icon_Shape_Energy"], player().m_nHead);
  head["AtlasLabel_Vip_Rank"].Text(player().m_nLevel);
  head["Label_Name"].Text(player().m_strRoleName);
  head["Label_ArmyCorps_Name"].Text(player().m_oGuildBag.m_nState == 1 ? guild : GetStr(1000265));
  m_oProps.Show(!m_bIconPage);
  m_oList.Show(m_bIconPage);
  if (m_bIconPage) {
    ShowIcons();
  } else {
    ShowProps();
  }
}

// In two columns.
void LeaderInfoWnd::ShowProps() {
  const auto* const level = g_oTblLevel.Get(player().m_nLevel);
  // A level without a table row shows 0 as the experience needed.
  m_oProps["Label_Experience"].Text("%d / %d", player().m_nExp, level ? level->Exp : 0);
  m_oProps["Label_Battle_Num"].Text(player().GetCombatPoint());
  const Ui columns[] = {m_oProps["Panel_Attribute1"], m_oProps["Panel_Attribute2"]};
  const float down = StepBetween(columns[1], m_oProps["Panel_Attribute3"]).y;
  // Clears the rows of the last update, which would otherwise remain when there are fewer
  // properties now.
  for (const Ui& column : columns) RemoveCopies(column.Hide());
  const auto props = propsOf(true);
  for (size_t i = 0; i < props.size(); ++i) {
    const auto* const name = g_oTblPropName.Get(props[i].m_nProp);
    if (!name) continue;
    // Even indexes go left and odd ones right: index 3 is in the right column, one step down. The
    // slot follows the index, so a property skipped for want of a name leaves a gap.
    const Ui row = PlaceCopy(columns[i % 2], i / 2, {0, down * float(i / 2)});
    row["Label_Nature_Text"].Text(name->Name).Color(kPropNameColor);
    row["Label_Nature"].Text(props[i].m_nValue);
  }
}

// --- Head pictures ---

Ui LeaderInfoWnd::AddToList(const char* file) { return m_oVecRow.emplace_back(LoadScreen(m_oList, file)); }

// The exchange empties the list before the old rows are removed, and AddToList then fills it
// afresh. The divider between the two groups goes through AddToList as well, so it is removed with
// the rest.
void LeaderInfoWnd::ShowIcons() {
  for (const Ui& row : std::exchange(m_oVecRow, {})) {
    if (row) row.Get()->remove();
  }
  AddIconRows(false);
  AddToList("Common_Soul_Icon_Bg_Panel.json");
  AddIconRows(true);
}

void LeaderInfoWnd::AddIconRows(bool forVip) {
  constexpr size_t kColumns = 4;
  std::vector<const CTblLeaderIcon::CItem*> icons;
  for (const auto& icon : g_oTblLeaderIcon.Rows()) {
    // Type 1 belongs to the ordinary group; every other type goes to the VIP group.
    if ((icon.Type != 1) == forVip) icons.push_back(&icon);
  }
  for (size_t first = 0; first < icons.size(); first += kColumns) {
    const Ui row = AddToList("Common_Soul_Attribute_Panel.json"), model = row["Panel_Icon_Shape_People1"];
    // The second sample serves only to measure the step, and is hidden because copies of the first
    // fill the row.
    const float step = StepBetween(model, row["Panel_Icon_Shape_People2"].Hide()).x;
    // The last row may be short: 10 icons make rows of 4, 4 and 2.
    for (size_t i = 0; i < std::min(kColumns, icons.size() - first); ++i)
      ShowIcon(PlaceCopy(model, i, {step * float(i), 0}), *icons[first + i]);
  }
}

void LeaderInfoWnd::ShowIcon(const Ui& cell, const CTblLeaderIcon::CItem& icon) {
  // A VIP level equal to the required one already unlocks the picture.
  const bool locked = player().m_nVipLevel < icon.UnlockVip;
  putHead(cell, icon.IconResID)["Image_Icon_Png"].Show(!locked);
  cell["Label_Vip15"].Show(locked).Color({255, 0, 0}).Text(GetStr(4000208, icon.UnlockVip));
  cell["Label_Jiesuo"].Show(locked).Color({78, 114, 189});
  cell["Image_Icon_Jiesuo_Bg"].Show(locked);
  // Copies the ID and picture number so the handler doesn't hold a reference to the row. Choosing
  // the head already worn sends nothing; otherwise the window is redrawn when the answer arrives.
  const auto choose = [this, id = icon.ID, picture = icon.IconResID] {
    if (picture == player().m_oLeader.m_nHead) return;
    Ask(this, tagGMPKG_LEADER_SEL_ICON_REQ{id}, [this](const tagGMPKG_LEADER_SEL_ICON_ACK&) { UpdateWnd(); });
  };
  cell.Tap(choose).Touchable(!locked);
}
