/*
 * Shows the commander, the eight positions, the sum of what the worn pieces give, and the
 * comprehension level with its price. UpdateWidget draws all of it from the player's data, and the
 * popups opened by a tap get it as their callback, so a change made there comes back here. Raising
 * the comprehension asks the server and redraws the three layouts once the answer is good.
 */
#include "features/common/growth.h"
#include "features/common/plane_looks.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/role_equip/role_equip_pages.h"
#include "net/packets/role_equip.h"
#include "tables/companion_tables.h"
#include "ui/item_count.h"
#include "ui/text_colors.h"

using normal_scene_ui::WidgetManager;

static const CTblRoleEquipLingWu::CItem* comprehension() {
  // Null when the table has no row for the present level; both callers then do nothing.
  return g_oTblRoleEquipLingWu.Get(player().m_oLeader.m_oRoleEquipBag.m_nComprehensionLevel);
}

bool RoleEquipMainWidget::init() {
  if (!LoadJsonFile("Normal_Commander_Main.json")) return false;
  m_oRoot.Find(this, {{"Panel_Commander_Top", m_oTop},
                      {"Panel_PlaneAdvance_Mid", m_oMiddle},
                      {"Panel_Commander_Bottom", m_oBottom},
                      {"Button_Update", Ui::In{m_oBottom}, &RoleEquipMainWidget::handleLingwuButtonTouched}});
  // Looked up in m_oTop, so this has to come after Find has filled it.
  m_oTop["Button_Shenyou"].Tap(
      [] { WidgetManager::GetInstance()->Push(kDialogRoleEquip, WidgetManager::kRoleEquipGem); });
  return true;
}

void RoleEquipMainWidget::UpdateWidget() {
  ShowCommander();
  updateTopLayout();
  updateBodyLayout();
  updateBottomLayout();
}

void RoleEquipMainWidget::updateTopLayout() {
  m_oRoot["AtlasLabel_Battle_Num"].Text(RoleEquipData::GetTotalCombatPoint());
  RedPointOf(m_oTop["Button_Shenyou"]).Show(RoleEquipData::CheckGemRedPoint());
  for (int position = 1; position <= kRoleEquipPositions; ++position) {
    const Ui panel = m_oTop[Format("Panel_Equip_Part%d", position)];
    const Ui holder = panel["Panel_Icon_Shape_Equip"].Tap([this, position] { OnPosition(position); });
    EmptyPanel(holder);  // first: an icon has a red point of the same name
    RedPointOf(panel).Show(RoleEquipData::CheckBetterEquipExist(position));
    panel["Label_Shenyou_Level"].Text(
        GetStr(1000571, player().m_oLeader.GetRoleEquipGemLevel(Word(position))));
    if (const auto worn = RoleEquipData::GetOnRoleEquipBySlot(position))
      PutRoleEquipIcon(holder, worn->m_nEquip);
  }
}

void RoleEquipMainWidget::ShowCommander() const {
  const tagGMDT_BATTLEFIELD* const field = player().m_oLeader.GetFieldByPos(1);
  const auto* commander = field ? g_oTblCommander.Get(field->m_nCommander) : nullptr;
  // Emptied before the check, so without a commander at field position 1 the panel stays bare.
  EmptyPanel(m_oTop["Panel_Role"]);
  if (commander) ShowCommanderModel(m_oTop["Panel_Role"], commander->CommanderModel, 110);
}

void RoleEquipMainWidget::updateBodyLayout() {
  const bool wearsAny = !player().m_oLeader.m_oRoleEquipBag.m_oVecOnEquips.empty();
  PropList props;
  player().m_oLeader.GetRoleEquipProps(props);
  PropRows rows;
  // The map has each property once and in order of its number, and so the rows come out in that
  // order.
  for (const auto& [prop, value] : RoleEquipData::GetEquipProps(props))
    rows.push_back({GetPropName(prop), value});
  m_oMiddle["Panel_Equip_Tips"].Show(!wearsAny);
  PropGrid::In(m_oMiddle["Panel_Equip_Attribute"].Show(wearsAny), "Panel_Plane_Attribute%d", 3).Show(rows);
}

void RoleEquipMainWidget::updateBottomLayout() {
  const auto* row = comprehension();
  if (!row) return;
  const int64_t held = GetItemCountById(row->CostItemID), needed = row->CostItemCount;
  if (ItemObject* const icon = KeepItem(m_oBottom["Panel_Icon_Shape_Item"], row->CostItemID)) {
    icon->UpdateItemCount(held);
    icon->SetItemInfoTouchEnable(true);
    icon->SetGetwayFlag(true);
  }
  m_oBottom["Label_Tips_Tag"].Text(GetStr(1000408, row->Level));
  // Effect is in hundredths; dividing by 100.0 keeps the fraction, so 1250 is passed on as 12.5.
  m_oBottom["Label_Update_Tips"].Text(GetStr(1000409, row->Effect / 100.0));
  // Gold comes first when both are set. With neither, the picture is left as it was.
  if (row->CostGold > 0 || row->CostDiamond > 0) {
    m_oBottom["Image_Gold"].Image(row->CostGold > 0 ? "common/common_gold.png" : "common/common_diamond.png");
  }
  m_oBottom["AtlasLabel_Money_Number"].Text(row->CostGold > 0 ? row->CostGold : row->CostDiamond);
  // Without a need there is no share to work out, and the bar stays empty.
  m_oBottom["ProgressBar_Task"].Percent(needed > 0 ? PercentOf(held, needed) : 0);
  // With 3 held of 5 the 3 is red and the /5 plain.
  m_oBottom["Label_Update_Progress"].Text("[%s]%d[%s]/%d", held < needed ? kRedText : kPlainText, held,
                                          kPlainText, needed);
}

// A tap takes the first that applies: the tip for a worn piece, the list when something spare
// fits, or else the window for the position's BaseEquipID.
void RoleEquipMainWidget::OnPosition(int position) {
  const auto onChange = engine::guarded(this, [this] { UpdateWidget(); });
  if (RoleEquipData::GetOnRoleEquipBySlot(position)) return showEquipInfoTip(position, onChange);
  if (!RoleEquipData::GetOffRoleEquipBySlot(position).empty())
    return handleSelectEquipLayout(position, onChange);
  if (const auto* row = g_oTblRoleEquipPos.Get(Byte(position))) home().ShowItemGetwayWnd(row->BaseEquipID);
}

void RoleEquipMainWidget::handleLingwuButtonTouched() {
  const auto* row = comprehension();
  if (!row) return;
  if (row->CostDiamond > 0 && IsSettling(GMPKG_ROLEEQUIP_LINGWU_REQ)) return;  // the price has changed
  if (int64_t{GetItemCountById(row->CostItemID)} < row->CostItemCount)
    return Toast(1000527, ItemName(row->CostItemID));
  Ask(this, tagGMPKG_ROLEEQUIP_LINGWU_REQ(), [this](const tagGMPKG_ROLEEQUIP_LINGWU_ACK& answer) {
    if (answer.m_nResult != 0) return;
    PlayEffectSound("lingwu");
    // ShowCommander is left out: the model comes from the field, not from the comprehension.
    updateTopLayout();
    updateBodyLayout();
    updateBottomLayout();
    FlashIcon(m_oBottom["Panel_Icon_Shape_Item"]);
  });
}

engine::RefPtr<normal_scene_ui::BaseWidget> makeRoleEquipMainWidget() {
  return engine::make<RoleEquipMainWidget>();
}
