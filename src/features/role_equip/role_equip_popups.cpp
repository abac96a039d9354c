// The worn piece of a position with its strengthening, and the list of the pieces that fit there.
#include "engine/layout.h"
#include "features/common/growth.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "features/role_equip/role_equip_views.h"
#include "net/packets/role_equip.h"
#include "ui/common_wnd.h"

using OnChange = std::function<void()>;

static constexpr const char* kTipFile = "Normal_Commander_Equip_Tips.json";

// --- The tip ---

static PropRows scaled(const std::vector<tagSTblProp>& props, auto factor) {
  PropRows rows = PropRowsOf(props);
  // Multiplied in the factor's own type and then cut: 25 at 0.5 gives 12.
  for (PropRow& row : rows) row.value = int64_t(factor * decltype(factor)(row.value));
  return rows;
}

// Fills three lists: the piece's own properties, the gem's share of them, and the strengthening's
// properties weighted by QhCoe. Either of the last two is hidden when it has no rows.
static void showTipProps(const Ui& panel, const CTblRoleEquip::CItem& piece) {
  const auto* gem = RoleEquipData::GetGem(piece.Pos);
  const auto* strength = RoleEquipData::GetStrengthening(piece.Pos);
  const PropGrid base = PropGrid::In(panel["Panel_Attribute_List1"], "Panel_Equip_Attribute%d", SIZE_MAX);
  const auto show = [&](const char* list, const PropRows& rows) {
    // The other lists borrow the step and columns of the first, so they need to find just their
    // own first cell.
    PropGrid{panel[list].Show(!rows.empty())["Panel_Equip_Attribute1"], base.step, base.columns}.Show(rows);
  };
  base.Show(PropRowsOf(piece.Prop));
  show("Panel_Attribute_List2", gem ? scaled(piece.Prop, float(gem->PropCoe)) : PropRows());
  // A strengthening row of level 0 counts as none.
  show("Panel_Attribute_List2_0",
       strength && strength->Level ? scaled(strength->Prop, piece.QhCoe) : PropRows());
}

static void showTipPrices(const Ui& tip, const CTblRoleEquipQh::CItem* strength) {
  const uint32_t held = strength ? player().GetItemCountByID(strength->NormalCost.ItemID) : 0;
  // Without a row the price labels are hidden, and the return below keeps strength from being
  // read.
  for (const char* name : {"Label_Own_Num", "Label_Cost_Num", "AtlasLabel_Diamond"}) tip[name].Show(strength);
  if (!strength) return;
  tip["Label_Own_Num"].Text(held).Color(EnoughColor(held >= strength->NormalCost.Count));
  tip["Label_Cost_Num"].Text(strength->NormalCost.Count);
  tip["AtlasLabel_Diamond"].Text(strength->DiamondCost);
}

static void updateEquipInfoTipLayout(const Ui& tip, int position) {
  const auto worn = RoleEquipData::GetOnRoleEquipBySlot(position);
  // With no piece left at the position the tip stays as it was.
  if (!worn) return;
  const CTblRoleEquip::CItem& piece = *g_oTblRoleEquip.Get(worn->m_nEquip);
  const Ui top = tip["Panel_Equip_Tips_Top"];
  PutRoleEquipIcon(top["Panel_Icon_Shape_Equip"], piece.EquipID);
  ShowRoleEquipName(top["Label_Equip_Name"], piece.EquipID);
  top["Label_Equip_Tips"].Text(GetStr(uint32_t(piece.DescID)));
  top["Panel_Advance_Level"]["Label_Equip_AdvanLevel_Num"].Text(
      player().m_oLeader.GetRoleEquipQhLevel(piece.Pos));
  top["AtlasLabel_Zhan_Number"].Text(RoleEquipData::GetPieceCombatPoint(piece));
  showTipProps(tip["Panel_Equip_Tips_Bottom"], piece);
  showTipPrices(tip, RoleEquipData::GetStrengthening(position));
}

// Raises the strengthening in one of two ways, for items or for diamonds. What can be refused here
// is refused before asking: the last level first, as it stops both ways, then the price of the
// chosen one.
static void strengthen(const Ui& tip, int position, bool withDiamonds, const OnChange& onChange) {
  const auto* strength = RoleEquipData::GetStrengthening(position);
  if (!strength) return;
  if (strength->DiamondCost == 0) return Toast(1000572);  // the last level
  if (withDiamonds && IsSettling(GMPKG_ROLEEQUIP_QIANGHUA_REQ)) return;
  if (withDiamonds && strength->DiamondCost > player().m_nDiamond) return Toast(1000212);
  if (!withDiamonds && !CheckCost(strength->NormalCost)) return;
  Ask(tip.Get(), tagGMPKG_ROLEEQUIP_QIANGHUA_REQ{Word(position), withDiamonds},
      [=](const tagGMPKG_ROLEEQUIP_QIANGHUA_ACK& answer) {
        if (answer.m_nResult != 0) return;
        // Both show the strengthening: the tip is redrawn here, and onChange tells the page that
        // opened it.
        updateEquipInfoTipLayout(tip, position);
        onChange();
      });
}

void showEquipInfoTip(int position, const OnChange& onChange) {
  const Ui tip = CommonWnd::ShowLayout(kTipFile);
  // The taps copy tip, position and onChange, as they outlive this call.
  tip["Button_Tips_Advance1"].Tap([=] { strengthen(tip, position, false, onChange); });
  tip["Button_Tips_Advance2"].Tap([=] { strengthen(tip, position, true, onChange); });
  tip["Button_Equip_Change"].Tap([=] { handleSelectEquipLayout(position, onChange); });
  RedPointOf(tip["Button_Equip_Change"]).Show(RoleEquipData::CheckBetterEquipExist(position));
  updateEquipInfoTipLayout(tip, position);
}

// --- The list ---

template <class Answer>
static void change(const auto& request, const OnChange& onChange) {
  NetCtrl::GetInstance()->Ask<Answer>(request, [onChange](const Answer& answer) {
    // On a refusal neither the window nor the page is touched.
    if (answer.m_nResult != 0) return;
    CommonWnd::Get()->setEnabled(false);
    onChange();
  });
}

static void setSelectEquipLayoutData(const Ui& row, tagGMDT_ROLEEQUIP piece, bool worn,
                                     const OnChange& onChange) {
  // The lists this piece comes from hold only pieces with a row, so it is read unchecked.
  const CTblRoleEquip::CItem& facts = *g_oTblRoleEquip.Get(piece.m_nEquip);
  ShowRoleEquipRow(row, facts, "Panel_Icon_Shape_Item", "AtlasLabel_Zhan_Number");
  row["Label_Equiped_Prompt"].Show(worn);
  const Ui button = row["Button_Change"].Text(GetStr(worn ? 2003857 : 2003860));
  SetButtonColor(button, worn ? "blue" : "yellow");
  if (auto* const widget = button.As<engine::Widget>()) widget->setUserNumber(10012);
  // Copies the position out of the row; piece, worn and onChange are copied as well, since the tap
  // comes after this call has ended.
  button.Tap([=, position = facts.Pos] {
    if (worn)
      return change<tagGMPKG_ROLEEQUIP_PUTOFF_ACK>(tagGMPKG_ROLEEQUIP_PUTOFF_REQ{piece.m_nPosition},
                                                   onChange);
    // The piece's m_nPosition says which one is meant; putting on also needs Pos, the position it
    // is to be worn at.
    change<tagGMPKG_ROLEEQUIP_PUTON_ACK>(tagGMPKG_ROLEEQUIP_PUTON_REQ{piece.m_nPosition, position}, onChange);
  });
}

void handleSelectEquipLayout(int position, const OnChange& onChange) {
  RoleEquipData::Pieces pieces = RoleEquipData::GetOffRoleEquipBySlot(position);
  const auto worn = RoleEquipData::GetOnRoleEquipBySlot(position);
  // The worn piece has to be first: the rows below know it by index 0. It counts in the number
  // shown in the heading too.
  if (worn) pieces.insert(pieces.begin(), *worn);
  const Ui layout = CommonWnd::ShowLayout("Normal_Commander_Equip_List.json");
  layout["Label_Zhupao_Text"].Text(GetStr(2004046, RoleEquipPositionName(position), pieces.size()));
  RowList list;
  list.Bind(layout["ScrollView_Choose"], engine::loadLayout("Common_Commander_Equip_List.json").get());
  list.Show(pieces.size(), [&](const Ui& row, size_t i) {
    setSelectEquipLayoutData(row, pieces[i], worn && i == 0, onChange);
  });
}
