// EquipDetailWnd's pages for the quality and the stars.
#include <algorithm>
#include <cmath>

#include "effects/primitives/tweens.h"
#include "features/common/growth.h"
#include "features/common/plane_looks.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/gear/equip_detail_wnd.h"
#include "ui/item_count.h"
#include "ui/showcase.h"
#include "ui/text_colors.h"

// --- The quality ---

static constexpr int kMaterialTag = 300000;

void EquipDetailWnd::BindQualityPage() {
  m_oPage[kQualityPage].Find(this, {{"Panel_Icon_Shape_Item1", Ui::Untouchable},
                                    {"Panel_Icon_Shape_Item2", Ui::Untouchable},
                                    {"Button_Tips_Confirm", &EquipDetailWnd::OnQualityUpClick}});
  if (kind().IsMystery()) m_oPage[kQualityPage]["Image_Money_Icon"].Image("dailyicon/33.png");
}

void EquipDetailWnd::ShowQualityPage(const EquipPiece& piece) {
  const Ui& page = m_oPage[kQualityPage];
  const EquipRow row = piece.Row();
  page["Panel_Equip_Intensify_Max"].Show(row.upItem == 0);
  page["Panel_Equip_Intensify_Upgrade"].Show(row.upItem != 0);
  if (row.upItem == 0) return;
  ShowEquipIcon(page["Image_Equip_Icon_1"], piece);
  ShowEquipName(page["Label_Equip_Number1"], piece);
  ShowEquipIcon(page["Image_Equip_Icon_2"], piece.As(row.upItem));
  ShowEquipName(page["Label_Equip_Number2"], piece.As(row.upItem));
  page["AtlasLabel_Money_Number"].Text(row.upPrice);
  ShowMaterials(piece);
}

// Spare pieces first, then perhaps one more item.
void EquipDetailWnd::ShowMaterials(const EquipPiece& piece) {
  const Ui& page = m_oPage[kQualityPage];
  const auto costs = piece.Row().upItems;
  page["Label_Plus_Text"].Show(costs.size() > 1);
  for (size_t i = 0; i < 2; ++i) {
    const Ui panel = page[Format("Panel_Icon_Shape_Item%d", i + 1)];
    EmptyPanel(panel);
    const Ui label = page[Format("Label_Item_Num%d", i + 1)].Show().Text("");
    if (i >= costs.size()) continue;
    const auto [item, needed] = costs[i];
    const size_t held = i == 0 ? model().GetQualityUpUsable(model().getSelectUnit(), piece.Slot()).size()
                               : GetItemCountById(item);
    label.Text("[%s]%d [%s]/ %d", held < needed ? kRedText : kGreenText, held, kPlainText, needed);
    const auto spare = i == 0 ? EquipKind::Plane().Row(item) : std::nullopt;
    ItemObject* const icon = ItemObject::PutInto(panel, spare ? ItemObject::Equip : ItemObject::Item);
    if (!icon) continue;
    icon->setTag(kMaterialTag);
    icon->UpdateItemByItemId(item);
    if (spare) icon->setEquipQuality(spare->steps);
    icon->SetItemInfoTouchEnable(i > 0 || held < needed);
    icon->SetGetwayFlag(true);
  }
}

void EquipDetailWnd::OnQualityUpClick() {
  const auto piece = model().GetSelected();
  if (!piece || piece->Row().upItem == 0) return;
  const EquipRow row = piece->Row();
  const std::vector<EquipPiece> spare = model().GetQualityUpUsable(model().getSelectUnit(), piece->Slot());
  const size_t needed = row.upItems.empty() ? 0 : row.upItems[0].Count;
  if (spare.size() < needed) return Toast(1000194);
  if (row.upItems.size() > 1 && !HoldsCost(row.upItems[1])) {
    return kind().IsMystery() ? Toast(1000538, ItemName(row.upItems[1].ItemID)) : Toast(1000195);
  }
  if (kind().Money() < row.upPrice) return TellShortage();
  std::vector<Word> bagSlots;
  for (size_t i = 0; i < needed; ++i) bagSlots.push_back(spare[i].Slot());
  model().RequestEquipQualityUp(model().getSelectUnit(), piece->Slot(), bagSlots,
                                engine::guarded(this, [this] { OnQualityRaised(); }));
}

void EquipDetailWnd::OnQualityRaised() {
  PlayEffectSound("shengjie");
  for (const char* panel : {"Panel_Icon_Shape_Item1", "Panel_Icon_Shape_Item2"}) {
    if (auto* icon = m_oPage[kQualityPage][panel].Tagged(kMaterialTag).As<ItemObject>())
      icon->PlayDisappearAnimate();
  }
  ShowGains(MessageWnd::Advance, 0);
}

// --- The stars ---

namespace {
struct PriceWidgets {
  const char *panel, *icon, *label;
};
enum PriceOption { kWithItem, kWithDiamonds };
constexpr PriceWidgets kPrices[] = {
    {"Panel_Equip_Gold_Star", "Image_Equip_Gold", "Label_Gold_Star_Value"},
    {"Panel_Equip_Diamonds_Star", "Image_Equip_Diamonds", "Label_Diamonds_Star_Value"}};

void showStarProps(const Ui& panel, const char* name, const char* value, const PropRows& rows, size_t count) {
  for (size_t i = 0; i < 2; ++i) {
    const bool shown = i < std::min(count, rows.size());
    panel[Format(name, i + 1)].Show(shown).Text(shown ? rows[i].name : "");
    panel[Format(value, i + 1)].Show(shown).Text("+ %d", shown ? rows[i].value : 0);
  }
}
}  // namespace

void EquipDetailWnd::BindStarPage() {
  const Ui panel = m_oPage[kStarPage]["Panel_Star"];
  m_oVecStar = ReplaceByCopies(panel["Image_Star"], 8);
  panel["ProgressBar_Intensify"].Percent(0);
  const auto choose = [this](int option) {
    m_nPriceChosen = option;
    m_oPriceOptions.Select(option);
  };
  std::vector<Ui> boxes;
  for (const int option : {kWithItem, kWithDiamonds}) {
    const Ui price = panel[kPrices[option].panel];
    boxes.push_back(price["CheckBox_Equip_Gold_Selected"]);
    price[kPrices[option].icon].Tap([choose, option] { choose(option); });
  }
  m_oPriceOptions.Bind(this, boxes, choose);
  m_oPriceOptions.HearEveryTap();
  BindTapOrHold(panel["Button_Tips_Confirm_1"], 0.048f, &EquipDetailWnd::OnUpStarBtnQuickClick,
                &EquipDetailWnd::OnUpStarBtnClick);
  if (kind().IsMystery()) panel["Label_Equip_Gold_Star_Top"].Text(GetStr(2006048));
}

void EquipDetailWnd::ShowStarPage(const EquipPiece& piece) {
  const EquipStarRow now = piece.StarRow().value_or(EquipStarRow());
  const EquipStarRow next = piece.StarRow(1).value_or(EquipStarRow());
  const Ui panel = m_oPage[kStarPage]["Panel_Star"].Show(!next.props.empty());
  ShowStars(piece.Star());
  panel["Label_Now_Level"].Text(StarText(piece.Star()));
  panel["Label_Next_Advance"].Text(StarText(piece.Star() + 1));
  const size_t count = now.props.size();
  showStarProps(panel, "Label_Now_Attribute%d_Text", "Label_Now_Attribute%d", PropRowsOf(now.props), count);
  showStarProps(panel, "Label_Next_Attribute%d_Text", "Label_Next_Attribute_%d", PropRowsOf(next.props),
                kind().IsMystery() ? count : next.props.size());
  panel["Image_Arrow_Up1"].Show(count == 1 || count == 2);
  panel["Image_Arrow_Up2"].Show(count == 2);
  ShowStarProgress(piece.StarExp(), next.props.empty() ? 0 : now.needExp);
  ShowStarPrices(now);
}

void EquipDetailWnd::ShowStars(int star) {
  const int count = star / kStepsPerStar;
  ShowFirst(m_oVecStar, count);
  for (int i = 0; const Ui& image : m_oVecStar) {
    const float width = image.Get()->getContentSize().width;
    const float middle = m_oPage[kStarPage].Get()->getContentSize().width / 2 + width;
    image.Get()->setPositionX(middle + float((i++ - count / 2) * int(1.5 * width)));
  }
}

void EquipDetailWnd::ShowStarProgress(int64_t exp, int64_t needed) {
  const Ui panel = m_oPage[kStarPage]["Panel_Star"];
  panel["AtlasLabel_Progress"].Show(needed > 0).Text("%d/%d", exp, needed);
  const Ui bar = panel["ProgressBar_Intensify"];
  if (!bar) return;
  const float percent = needed > 0 ? std::trunc(float(exp) / float(needed) * 100) : 100;
  const float from = std::exchange(m_fStarPercent, std::clamp(percent, 0.f, 100.f));
  bar.Get()->stopAllActions();
  bar.Percent(m_fStarPercent);
  if (m_fStarPercent < from) {  // a step is made
    PlaySpine(bar.Get(), "uieffect/jin_du_tiao/xiao/eff_feijijindutiaoxiao", 2);
  } else if (needed > 0) {
    bar.Get()->run(Eff::LoadingBarAction::create(0.2f, from, m_fStarPercent));
  }
}

void EquipDetailWnd::ShowStarPrices(const EquipStarRow& row) {
  const Ui& page = m_oPage[kStarPage];
  for (const int option : {kWithItem, kWithDiamonds}) {
    const Ui panel = page[kPrices[option].panel].Show(!row.prices[option].empty());
    if (row.prices[option].empty()) continue;
    const tagSTblItemCount& price = row.prices[option].front();
    panel[kPrices[option].icon].Image(Format("itemicon/%d.png", price.ItemID));
    panel[kPrices[option].label].Text(option == kWithItem ? CostText(price) : std::to_string(price.Count));
  }
  OfferPriceOf(row);
  const bool hasPrice = !row.prices[m_oPriceOptions.Current()].empty();
  page["Button_Tips_Confirm_1"].Show(hasPrice);
  page["Image_Max_Star"].Show(!hasPrice);
}

// The other price only where the chosen one is missing. A press was meant for what showed when it began.
void EquipDetailWnd::OfferPriceOf(const EquipStarRow& row) {
  const int other = m_nPriceChosen == kWithItem ? kWithDiamonds : kWithItem;
  const bool isMissing = row.prices[m_nPriceChosen].empty() && !row.prices[other].empty();
  const int option = isMissing ? other : m_nPriceChosen;
  if (option == m_oPriceOptions.Current()) return;
  m_oPriceOptions.Select(option);
  EndPress();
}

bool EquipDetailWnd::OnUpStarBtnQuickClick() {
  PlayEffectSound("shengxin");
  const auto piece = model().GetSelected();
  const auto row = piece ? piece->StarRow() : std::nullopt;
  const int option = m_oPriceOptions.Current();
  if (!row || row->needExp == 0 || row->prices[option].empty()) {
    Toast(4000070);
    return false;
  }
  const tagSTblItemCount& price = row->prices[option].front();
  if (option == kWithItem) return CheckCost(price);
  const bool isPaid = player().m_nDiamond >= int64_t{price.Count};
  if (!isPaid) OpenRechargeDialog();
  return isPaid;
}

void EquipDetailWnd::OnUpStarBtnClick() {
  model().RequestEquipStarUp(Byte(m_oPriceOptions.Current() + 1), model().getSelectUnit(),
                             model().getSelectEquipPos());
}
