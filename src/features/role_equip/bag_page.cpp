#include <algorithm>

#include "engine/layout.h"
#include "features/common/plane_looks.h"
#include "features/common/shortcuts.h"
#include "features/role_equip/role_equip_pages.h"
#include "net/packets/role_equip.h"
#include "tables/base_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_got_view.h"
#include "ui/item_object.h"

using Pieces = RoleEquipData::Pieces;

bool RoleEquipBag::init() {
  if (!LoadJsonFile("Normal_Commander_Resolve.json")) return false;
  m_oList.Bind(m_oRoot["ScrollView_Equip_List"],
               engine::loadLayout("Common_Commander_EquipFenjie_List.json").get());
  m_oRoot["Button_Resolve"].Tap(this, &RoleEquipBag::handleOneKeyDecompose);
  m_oRoot["Button_Page_Up"].Tap([this] { Turn(-1); });
  m_oRoot["Button_Page_Down"].Tap([this] { Turn(1); });
  return true;
}

void RoleEquipBag::Turn(int pages) {
  m_nPage += pages;
  UpdateWidget();
}

void RoleEquipBag::UpdateWidget() {
  constexpr int kPerPage = 10, kCapacityParam = 231;
  const Pieces pieces = RoleEquipData::GetOffEquipsAfterSort();
  const int count = int(pieces.size()), pages = std::max((count + kPerPage - 1) / kPerPage, 1);
  m_nPage = std::clamp(m_nPage, 0, pages - 1);
  m_oRoot["Label_Commander_Equip_Num"].Text("%d/%d",
                                            player().m_oLeader.m_oRoleEquipBag.m_oVecOffEquips.size(),
                                            int(GetParamDouble(kCapacityParam)));
  m_oRoot["Label_Material_Num"].Text("%d/%d", m_nPage + 1, pages);
  m_oRoot["Button_Page_Up"].Show(m_nPage > 0);
  m_oRoot["Button_Page_Down"].Show(m_nPage + 1 < pages);
  const auto rest = std::span(pieces).subspan(size_t(m_nPage * kPerPage));
  m_oList.Show(std::min<size_t>(rest.size(), kPerPage),
               [&](const Ui& row, size_t i) { setItemLayoutData(row, rest[i]); });
  m_oList.SlideIn(0.1f, 0.4f);
  if (auto* const view = m_oList.View().As<engine::ScrollView>()) view->scrollToPercent(0, 0, 0.5f);
}

void RoleEquipBag::setItemLayoutData(const Ui& row, tagGMDT_ROLEEQUIP piece) {
  const CTblRoleEquip::CItem& facts = *g_oTblRoleEquip.Get(piece.m_nEquip);
  ShowRoleEquipRow(row, facts, "Panel_Icon_Shape_Equip", "AtlasLabel_Battle_Num");
  row["Image_Equip_Type"].Image(Format("normalscene/cmomander/%d.png", facts.Pos));
  row["Button_Fenjie"].Tap([this, piece] { handleChooseDecomposeTypeLayout(piece); });
}

void RoleEquipBag::handleChooseDecomposeTypeLayout(tagGMDT_ROLEEQUIP piece) {
  const auto* row = g_oTblRoleEquip.Get(piece.m_nEquip);
  if (!row) return;
  const Ui layout = CommonWnd::ShowLayout("Normal_Commander_Resolve_Confirm.json");
  const auto offer = [&](const char* name, bool withDiamonds, Word item, int count) {
    const Ui panel = layout[Format("Panel_Resolve_%s", name)];
    const Ui holder = panel["Panel_Icon_Shape_Item"];
    EmptyPanel(holder);
    if (ItemObject* const icon = item ? PutRoleEquipIcon(holder, item) : nullptr)
      icon->UpdateItemCount(std::to_string(count));
    panel["Panel_Icon_Lock"].Show(!item);
    panel[Format("Button_Resolve_%s", name)]
        .Tap(engine::guarded(this, [this, piece, withDiamonds] { Resolve({piece}, withDiamonds, 1); }))
        .Touchable(item)
        .Gray(!item);
  };
  offer("Gold", false, row->SplitGetItemID, row->SplitGetItemCount);
  offer("Diamond", true, row->DmSplitGetItemID, row->DmSplitGetItemCount);
  layout["AtlasLabel_Cost_Money"].Text(row->DmSplitCost);
}

static constexpr const char* kResolveAllFile = "Normal_Commander_Resolve_All.json";

static Ui colorBox(const char* color) {
  return CommonWnd::Get()->GetLayoutByJsonName(
      kResolveAllFile)[Format("Panel_Resolve_%s", color)]["CheckBox_Selection"];
}

static Pieces ticked() {
  return RoleEquipData::GetDecomposeEquipsWithCheck(colorBox("Green").IsSelected(),
                                                    colorBox("Blue").IsSelected());
}

void RoleEquipBag::handleOneKeyDecompose() {
  const auto onConfirm = engine::guarded(this, [this] {
    if (ticked().empty()) return Toast(2000064);
    Resolve(ticked(), false);
  });
  const Ui layout = CommonWnd::Get()->ShowCommonLayoutFromJsonFile(kResolveAllFile, onConfirm);
  const auto showTotal = [label = layout["Panel_Reslove_Tips"]["AtlasLabel_Diamond_Number"]](auto...) {
    int64_t total = 0;
    for (const tagGMDT_ROLEEQUIP& piece : ticked())
      total += g_oTblRoleEquip.Get(piece.m_nEquip)->SplitGetItemCount;
    label.Text(total);
  };
  layout["Image_Diamond"].Image("dailyicon/12.png");
  for (const char* color : {"Green", "Blue"}) {
    if (auto* const box = colorBox(color).Select(false).As<engine::CheckBox>()) box->onChange(showTotal);
  }
  showTotal();
}

void RoleEquipBag::Resolve(const Pieces& pieces, bool withDiamonds, size_t mostShown) {
  tagGMPKG_ROLEEQUIP_SPLIT_REQ request{withDiamonds};
  for (const tagGMDT_ROLEEQUIP& piece : pieces) request.m_oVecSlots.push_back(piece.m_nPosition);
  Ask(this, request, [this, mostShown](const tagGMPKG_ROLEEQUIP_SPLIT_ACK& answer) {
    if (answer.m_nResult != 0) return;
    std::vector<tagGMDT_ITEM_COUNT> items = answer.m_oOk.m_oVecGetItems;
    items.resize(std::min(items.size(), mostShown));
    if (!items.empty()) ItemGotView::ShowWithItems(items);
    CommonWnd::Get()->setEnabled(false);
    UpdateWidget();
  });
}

engine::RefPtr<normal_scene_ui::BaseWidget> makeRoleEquipBag() { return engine::make<RoleEquipBag>(); }
