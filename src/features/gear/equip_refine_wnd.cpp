/*
 * Shows how far the selected piece is refined and asks the server for the next step while the
 * button is held. Each press or repeat reads the piece again, lets Refinement decide between a
 * step, a level-up and a message, and sends at most one request. The window changes no data
 * itself: two notices tell it of the results, and both lead to the same effect and a full redraw.
 * The plane and slot come from BattlePlaneData and have to be selected before the window opens, as
 * InitWnd picks the picture by the slot.
 */
#include "features/gear/equip_refine_wnd.h"

#include "engine/action.h"
#include "features/common/gestures.h"
#include "features/common/shortcuts.h"
#include "features/gear/refine.h"
#include "features/plane/battle_plane_data.h"
#include "net/packets/plane_equip.h"
#include "ui/item_count.h"
#include "ui/showcase.h"

static BattlePlaneData& planes() { return *BattlePlaneData::GetInstance(); }
static std::string materialIcon() { return Format("dailyicon/%d.png", kRefineItem); }
// AddProp is divided by 100 for display: 1500 is shown as 15.
static std::string bonusOf(const CTblMemberEquipRefine::CItem& row) {
  return GetStr(4000350, row.AddProp / 100);
}

void EquipRefineWnd::InitWnd(void* param) {
  using namespace engine;
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Plane_Equip_Refine.json");
  m_oRoot["Button_Tips_Close"].Tap(this, &EquipRefineWnd::OnClose);
  m_oRoot["Button_Add"].Tap([] { home().ShowItemGetwayWnd(kRefineItem); });
  m_oRoot["Image_Refine_Icon"].Image(materialIcon());
  m_oRoot["Image_Item_Icon"].Image(materialIcon());
  const Ui picture = m_oRoot["Image_Equip"];
  picture.Image(Format("normalscene/planeequiprefine/image_equip_%d.png", planes().getSelectEquipPos()));
  // Up by 20 and down by 20 again, so that the picture doesn't drift however often this repeats.
  if (picture) picture.Get()->run(repeat(sequence({moveBy(2.5f, {0, 20}), moveBy(2.5f, {0, -20})})));
  PlaySpine(m_oRoot["Panel_Refine_Light_Eff"].Get(), "uieffect/feijijinglian1/eff_feijijinglian1", 1.18f,
            true);
  const auto pressed = [] {
    handleRefineBtnTouch();
    return true;
  };
  // The press itself already refines once, so a short tap works too. Repeats take the same path
  // and so stop sending when Refinement no longer allows a step.
  OnHold(this, m_oRoot["Button_Tips_Confirm"],
         {.press = pressed, .repeat = [](float) { handleRefineBtnTouch(); }});
  Listen(this, "NC_EQUIP_REFINE", &EquipRefineWnd::OnRefined);
  Listen(this, "NC_EQUIP_REFINEUP", &EquipRefineWnd::OnRefined);
}

void EquipRefineWnd::handleRefineBtnTouch() {
  // Read anew each time, since the answer to the last request may have changed the piece or its
  // refinement.
  const auto piece = planes().GetSelected();
  if (!piece) return;
  switch (const Refinement::Outcome outcome = Refinement(*piece).Next()) {
    case Refinement::kStep:
      SendAndWait(tagGMPKG_MEMBER_EQUIP_REFINE_REQ{planes().getSelectPlane(), piece->Slot()});
      break;
    case Refinement::kLevelUp:
      SendAndWait(tagGMPKG_MEMBER_EQUIP_REFINEUP_REQ{planes().getSelectPlane(), piece->Slot()});
      break;
    // The outcome itself is the message, so each further value of the enum has to be one that
    // Toast can show.
    default: Toast(outcome);
  }
}

void EquipRefineWnd::OnRefined() {
  PlaySpine(m_oRoot["Image_Equip"].Get(), "uieffect/feijijinglian2/eff_feijijinglian2");
  Redraw();
}

void EquipRefineWnd::OnClose() {
  Post("NC_EQUIP_REFINE_EXIT");
  home().PopTopDialog();
}

void EquipRefineWnd::Redraw() {
  // Set before the checks below, so that the count is right even when there is no piece or no row
  // to show.
  m_oRoot["Label_Refine_Top_Num"].Text(GetItemCountById(kRefineItem));
  const auto piece = planes().GetSelected();
  if (!piece) return;
  const Refinement refinement(*piece);
  if (!refinement.row) return;
  const bool isFull = refinement.StepsLeft() == 0;
  m_oRoot["Label_Refine_Attribute_Text"].Text(GetStr(4000349, refinement.row->LevelName));
  m_oRoot["Label_Refine_Attribute_Num"].Text(bonusOf(*refinement.row));
  m_oRoot["Label_Refine_Attribute_Text2"].Show(!isFull);
  m_oRoot["Label_Refine_Attribute_Num2"].Show(!isFull).Text(
      "%s %d/%d", GetStrNameByAttrID(refinement.row->SingleProp.PropID), refinement.Value(),
      refinement.FullValue());
  m_oRoot["Button_Tips_Confirm"].Text(GetStr(isFull ? 1000149 : 4000351));
  ShowLevelUp(refinement);
  ShowPrices(refinement);
}

void EquipRefineWnd::ShowLevelUp(const Refinement& refinement) {
  // Redraw has checked the row, but the next one is missing at the end of the table. Both sides
  // then show the present level.
  const auto &now = *refinement.row, &next = refinement.nextRow ? *refinement.nextRow : now;
  const Ui panel = m_oRoot["Panel_Refine_Levelup"].Show(refinement.StepsLeft() == 0);
  panel["Label_Refine_Levelup_Before2"].Text(now.LevelName);
  panel["Label_Refine_Levelup_Num"].Text(bonusOf(now));
  panel["Label_Refine_Levelup_After2"].Text(next.LevelName);
  panel["Label_Refine_Levelup_Num2"].Text(bonusOf(next));
}

// Two prices side by side, or one in the middle.
void EquipRefineWnd::ShowPrices(const Refinement& refinement) {
  const bool isFull = refinement.StepsLeft() == 0;
  const auto& costs = isFull ? refinement.row->LevelUpCost : refinement.row->RefineCost;
  // Two step costs take both side places, the first beside the gold icon and the second beside the
  // material, so their order in the table matters. A single cost, or the first one of a level-up,
  // goes to the middle. With no costs all places are hidden, and the conditions below keep the
  // empty list from being indexed.
  const bool two = !isFull && costs.size() > 1, one = !two && !costs.empty();
  m_oRoot["Image_Gold_Icon"].Show(two);
  m_oRoot["Label_Gold_Num"].Show(two).Text(two ? costs[0].Count : 0);
  m_oRoot["Image_Item_Icon"].Show(two);
  m_oRoot["Label_Item_Num"].Show(two).Text(two ? costs[1].Count : 0);
  m_oRoot["Image_One_Icon"].Show(one).Image(isFull ? materialIcon() : "common/common_gold.png");
  m_oRoot["Label_One_Num"].Show(one).Text(one ? costs[0].Count : 0);
}

engine::RefPtr<UIBaseWnd> makeEquipRefineWnd() { return engine::make<EquipRefineWnd>(); }
