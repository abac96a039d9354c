// The four ways to develop a mount.
#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "engine/action.h"
#include "features/common/awaited.h"
#include "features/common/gestures.h"
#include "features/common/growth.h"
#include "features/common/prices.h"
#include "features/common/prop_rows.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/mount/advance_wnd.h"
#include "features/mount/mount_wnds.h"
#include "net/packets/mount.h"
#include "ui/global_logic_data.h"
#include "ui/item_count.h"
#include "ui/motions.h"
#include "ui/quality.h"
#include "ui/showcase.h"
#include "ui/text_colors.h"

using namespace engine;

static Byte selectedPosition() { return MountData::GetInstance()->getSelectMountType(); }

namespace {
// What a page compares.
struct Sides {
  explicit Sides(const Ui& page)
      : now(page["Panel_Guazai_Attribute_Now"]), next(page["Panel_Guazai_Attribute_Next"]) {}
  void Show(bool on) const {
    now.Show(on);
    next.Show(on);
  }
  void Levels(int level, bool top) const {
    now["Label_Level_Value"].Text(level);
    next["Label_Level_Value"].Text(top ? "MAX" : std::to_string(level + 1));
  }
  Ui now, next;
};
}  // namespace

template <class Factor>
static PropRows scaled(const std::vector<tagSTblProp>& props, Factor factor) {
  PropRows rows = PropRowsOf(props);
  for (PropRow& row : rows) row.value = int64_t(Factor(row.value) * factor);
  return rows;
}

// --- Levels ---

void PlaneMountAdvanceWnd::BindBottles() {
  const Ui& page = m_oPanels[kStrengthen];
  for (int i = 0; i < MountData::kBottleKinds; ++i) {
    const auto bottle = Word(MountData::kFirstBottle + i);
    const Ui slot = page[Format("Panel_Icon_Shape_Equip%d", i + 1)];
    page[Format("Label_Tips_%d", i + 1)].Text(GetStr(4000135, BottleExp(bottle)));
    ItemObject* const icon = KeepItem(slot, bottle);
    if (!icon) continue;
    m_oBottleIcons[i] = icon;
    m_oBottleLights[i] = PlaySpine(icon, "uieffect/biankuang/eff_feijiuibiankuang", 1, true);
    const auto press = [this, i, bottle, scale = icon->getScale()] {
      Run(m_oBottleIcons[i], scaleTo(0.16f, 0.95f * scale));
      return CheckLevelUpCondition(bottle, true);
    };
    const auto release = [this, i, bottle, scale = icon->getScale()](bool ended) {
      Run(m_oBottleIcons[i], scaleTo(0.16f, scale));
      UpdateWnd();
      if (ended) onScheAutoLevelUp(bottle, 0);
    };
    const auto repeat = [this, bottle](float held) { onScheAutoLevelUp(bottle, held); };
    icon->setTouchEnabled(true);
    icon->addTouchEventListener(HoldListener(this, {0.5f, 0.08f, press, repeat, release}));
  }
}

void PlaneMountAdvanceWnd::updateStrengthenLayout(const Mount& mount, bool roll) {
  const Ui& page = m_oPanels[kStrengthen];
  const tagGMDT_GUAZAI& state = mount.item->m_oMount;
  const auto* const now = g_oTblGuaZaiLevel.Get(mount.row->Position, state.m_nLevel);
  const auto* const next = g_oTblGuaZaiLevel.Get(mount.row->Position, Word(state.m_nLevel + 1));
  const bool top = !now || !next;
  const Sides sides(page);
  sides.Show(!top);
  sides.Levels(state.m_nLevel, top);
  page["Image_Max_Level"].Show(top);
  for (const char* name :
       {"Image_Arrow_White", "Panel_Bottom", "ProgressBar_Information", "AtlasLabel_Progress"})
    page[name].Show(!top);
  for (int i = 0; i < MountData::kBottleKinds; ++i) {
    const uint32_t held = GetItemCountById(Word(MountData::kFirstBottle + i));
    if (auto* const icon = m_oBottleIcons[i].As<ItemObject>()) icon->UpdateItemCount(held, false, true);
    m_oBottleLights[i].Show(held > 0);
  }
  if (top) return;
  PropLabels().Show(sides.now, scaled(mount.row->AdvanProp, now->PropCoe), roll);
  PropLabels().Show(sides.next, scaled(mount.row->AdvanProp, next->PropCoe), roll);
  page["ProgressBar_Information"].Percent(PercentOf(state.m_nExp, now->UpNeedEXP));
  page["AtlasLabel_Progress"].Text("%u/%u", state.m_nExp, now->UpNeedEXP);
}

bool PlaneMountAdvanceWnd::CheckLevelUpCondition(Word bottle, bool show) {
  const Mount mount;
  if (!mount) return false;
  if (mount.item->m_oMount.m_nLevel < 2 * player().m_nLevel)
    return (show ? CheckCost : HoldsCost)({bottle, 1});
  if (show) Toast(4000028);
  return false;
}

void PlaneMountAdvanceWnd::onScheAutoLevelUp(Word bottle, float held) {
  if (!CheckLevelUpCondition(bottle, false)) return;
  const uint32_t batch = held >= 7 ? 5 : held > 3 ? 3 : 1;
  tagGMPKG_GUAZAI_LEVELUP_REQ request{selectedPosition()};
  request.m_oVecSrcItem.push_back({bottle, Int(std::min(batch, GetItemCountById(bottle)))});
  SendAndWait(request);
}

// A held bottle has several requests under way.
void PlaneMountAdvanceWnd::OnLevelUp(const tagGMPKG_GUAZAI_LEVELUP_ACK& answer) {
  PlayEffectSound("shengji");
  Redraw(true);
  const Word level = answer.m_oMount.m_oMount.m_nLevel;
  if (std::exchange(m_nShownLevel, level) != level)
    PlaySpine(m_oPanels[kStrengthen]["ProgressBar_Information"].Get(),
              "uieffect/jin_du_tiao/eff_feijijindutiao");
}

// --- Refining ---

void PlaneMountAdvanceWnd::updateRefineLayout(const Mount& mount, bool roll) {
  constexpr int kTopLevel = 20;
  const Ui& page = m_oPanels[kRefine];
  const auto& needs = mount.row->QualityUpNeed;
  const bool top = needs.empty();
  const Sides sides(page);
  sides.Levels(top ? kTopLevel : mount.row->Quality % 100, top);
  PropLabels().Show(sides.now, PropRowsOf(mount.row->Property), roll);
  page["Image_Max_Quality"].Show(top);
  page["AtlasLabel_Material_Number_0"].Text(needs.size() > 1 ? needs[1].Count : 0);
  const Ui slot = page["Panel_Icon_Shape_Equip"].Show(!top), count = page["Label_Material_Num"].Show(!top);
  if (top) return PropLabels().ShowMax(sides.next, PropRowsOf(mount.row->Property));
  const auto* const next = g_oTblGuaZai.Get(Word(mount.row->ID + 1));
  PropLabels().Show(sides.next, next ? PropRowsOf(next->Property) : PropRows(), roll);
  ShowItem(slot, needs[0].ItemID);
  count.Text(HeldOfNeeded(std::ssize(MountData::getMountSlotVecById(needs[0].ItemID)), needs[0].Count));
}

void PlaneMountAdvanceWnd::handleRefineButtonTouched() {
  const Mount mount;
  if (!mount) return;
  const tagSTblItemCount* const need = FirstCost(mount.row->QualityUpNeed);
  if (!need) return Toast(2002852);
  const std::vector<Word> slots = MountData::getMountSlotVecById(need->ItemID);
  if (slots.size() < need->Count) return Toast(1000213);
  tagGMPKG_GUAZAI_QUALITYUP_REQ request{selectedPosition()};
  request.m_oVecSrcPos.assign(slots.begin(), slots.begin() + need->Count);
  Ask(this, request, [this](const tagGMPKG_GUAZAI_QUALITYUP_ACK& answer) {
    if (answer.m_nResult == 0) Celebrate("shengjie");
  });
}

// --- Stars ---

enum StarPriceKind { kStones, kDiamonds };

void PlaneMountAdvanceWnd::BindStarUp() {
  const Ui& page = m_oPanels[kStarUp];
  m_oStarPrices.Bind(this, {page["CheckBox_StarStone"], page["CheckBox_Diamond"]}, [](int) {});
  page["Panel_Bottom"]["Image_StarStone"].Tap([this] { m_oStarPrices.Select(kStones); });
  page["Panel_Bottom"]["Image_Diamond"].Tap([this] { m_oStarPrices.Select(kDiamonds); });
  OnHold(this, page["Button_Tips_Shengxing"],
         {.delay = 0.24f,
          .interval = 0.24f,
          .press = [this] { return CheckStarUpCondition(); },
          .repeat = [this](float) { onScheAutoStarUp(); },
          .release =
              [this](bool ended) {
                if (ended) onScheAutoStarUp();
              }});
}

void PlaneMountAdvanceWnd::updateStarupLayout(const Mount& mount, bool roll) {
  const Ui& page = m_oPanels[kStarUp];
  const auto& star = *mount.Star();
  const tagGMDT_GUAZAI& state = mount.item->m_oMount;
  const bool top = star.UpNeedExp < 1, risen = std::exchange(m_nShownStar, state.m_nStar) < state.m_nStar;
  Sides(page).Show(!top);
  Sides(page).Levels(state.m_nStar, top);
  page["Image_Max_Star"].Show(top);
  for (const char* name :
       {"Panel_Bottom", "Image_Arrow_White", "ProgressBar_Information", "Label_Progress_Value",
        "Label_SingleAttribute_Name", "Label_SingleAttribute_Value"})
    page[name].Show(!top);
  const bool both = !star.SingleProp.empty() && !star.ExtraProp.empty();
  for (int number = 1; number <= 3; ++number) page[Format("Image_Arrow_White_%d", number)].Show(both);
  page["Label_CritVIP"].Text(GetStr(4000092, star.CritVIP));

  const tagSTblItemCount* const stones = top ? nullptr : FirstCost(star.StarMaterial1);
  const tagSTblItemCount* const diamonds = top ? nullptr : FirstCost(star.StarMaterial2);
  page["Label_StoneCost1"].Text(stones ? CostText(*stones) : "0/0");
  page["Label_StoneCost2"].Text(diamonds ? Format("[%s]%d", kPlainText, diamonds->Count) : "0");
  if (stones) page["Image_StarStone"].Image(Format("itemicon/%d.png", stones->ItemID));
  if (diamonds) page["Image_Diamond"].Image(Format("itemicon/%d.png", diamonds->ItemID));
  if (top) return;

  if (both) ShowStarProps(mount, roll);
  const auto percent =
      float(std::clamp<int64_t>(tables::percentOf(state.m_nStarExp, star.UpNeedExp), 0, 100));
  page["Label_Progress_Value"].Text("%d/%d", state.m_nStarExp, star.UpNeedExp);
  if (roll) return GrowBarTo(page["ProgressBar_Information"], percent, risen);
  Still(page["ProgressBar_Information"]).Percent(percent);
}

// What each step gives, and what a whole star gives on top.
void PlaneMountAdvanceWnd::ShowStarProps(const Mount& mount, bool roll) {
  static constexpr PropLabels labels{"Label_Attribute_Name_%d", "Label_Attribute_Value_%d", 2};
  const Ui& page = m_oPanels[kStarUp];
  PropMap gained;
  player().m_oMountBag.GetStarupProps(gained, mount.item->m_nSlot);
  PropRows next = PropRowsOf(std::vector{mount.Star()->SingleProp.front(), mount.Star()->ExtraProp.front()});
  page["Label_SingleAttribute_Name"].Text(next[0].name);
  page["Label_SingleAttribute_Value"].Text("+%d", next[0].value);
  const bool hasExtra = gained.contains(next[1].id);
  PropRows now = next;
  for (size_t i = 0; i < now.size(); ++i) {
    now[i].value = std::llround(gained[now[i].id].m_nValue);
    next[i].value += now[i].value;
  }
  if (!hasExtra) now.pop_back();
  labels.Show(Sides(page).now, now, roll);
  if (hasExtra) ShowNumber(Sides(page).now["Label_Attribute_Value_2"], now[1].value, false);
  labels.Show(Sides(page).next, next, roll);
}

// Null at the highest star.
const tagSTblItemCount* PlaneMountAdvanceWnd::StarPrice() const {
  const auto* const star = Mount().Star();
  if (!star || star->StarMaterial1.empty()) return nullptr;
  return FirstCost(m_oStarPrices.Current() == kStones ? star->StarMaterial1 : star->StarMaterial2);
}

bool PlaneMountAdvanceWnd::CheckStarUpCondition() {
  const tagSTblItemCount* const price = StarPrice();
  if (!price) {
    Toast(2002852);
    return false;
  }
  if (m_oStarPrices.Current() == kStones) return CheckCost(*price);
  if (!HoldsCost(*price)) SHOW_DIAMOND_MESSAGE();
  return HoldsCost(*price);
}

void PlaneMountAdvanceWnd::onScheAutoStarUp() {
  const tagSTblItemCount* const price = StarPrice();
  if (IsAwaited(GMPKG_GUAZAI_STARUP_REQ) || !price || !HoldsCost(*price)) return;
  const tagGMPKG_GUAZAI_STARUP_REQ request{Mount().row->Position, Byte(m_oStarPrices.Current() + 1)};
  Ask(this, request, [this](const tagGMPKG_GUAZAI_STARUP_ACK& answer) {
    if (answer.m_nResult == 0) Celebrate("shengxin");
  });
}

// --- Evolution ---

// The row's share of what the mount has of each property that grows.
static PropRows bonusOf(const CTblGuaZai::CItem& row, PropMap props) {
  PropRows rows = PropRowsOf(row.AdvanProp);
  for (PropRow& bonus : rows)
    bonus.value =
        int64_t(std::ceil(float(std::llround(props[bonus.id].m_nValue)) * float(row.Effect) / 10000));
  return rows;
}

static std::string shareText(const CTblGuaZai::CItem& row) { return Format("%.1f%%", row.Effect / 100.0); }

void PlaneMountAdvanceWnd::updateEvolutionLayout(const Mount& mount, bool roll) {
  const Ui& page = m_oPanels[kEvolution];
  const bool preview = !mount.row->QualityUpNeed.empty();  // until it is fully refined
  const bool top = !preview && mount.row->EvolutionUpNeed.empty();
  Sides(page).Show(!preview);
  page["Label_Subtitle_Jinglian"].Text(GetStr(preview ? 4000563 : 2004116));
  page["Image_Max_Tips"].Show(top);
  page["Label_Tips"].Show(!top);
  page["Panel_bottom"].Show(!preview && !top);
  const Ui now = page["Panel_Guazai_PreviewAtt_Now"].Show(preview);
  const Ui next = page["Panel_Guazai_PreviewAtt_Next"].Show(preview);
  if (!preview) return ShowEvolution(mount, roll);
  const auto* const evolved = g_oTblGuaZai.Get(mount.row->NextItemID);
  PropLabels().Show(now, PropRowsOf(mount.row->AdvanProp));
  PropLabels().Show(next, evolved ? scaled(evolved->AdvanProp, 1.4f) : PropRows());
}

void PlaneMountAdvanceWnd::ShowEvolution(const Mount& mount, bool roll) {
  constexpr uint32_t kOrange = 10, kRed = 15;  // the names of the last two colours
  const Row& row = *mount.row;
  const auto& needs = row.EvolutionUpNeed;
  const Sides sides(m_oPanels[kEvolution]);
  const bool red = row.Quality >= 500 || needs.empty();
  sides.now["Label_Level_Value"]
      .Text(GetStr(red ? kRed : kOrange) + "+" + row.QualityDisplay)
      .Color(GetColorByColor(row.Color));
  sides.now["Label_Addition_Value"].Text(shareText(row));
  PropLabels().Show(sides.now, bonusOf(row, mount.Props()), roll);

  const auto* const evolved = needs.empty() ? nullptr : g_oTblGuaZai.Get(row.NextItemID);
  const int step = red ? std::atoi(row.QualityDisplay.c_str()) + 1 : 1;
  sides.next["Label_Level_Value"]
      .Text(evolved ? Format("%s+%d", GetStr(kRed), step) : "MAX")
      .Color(GetColorByColor(6));
  sides.next["Label_Addition_Value"].Text(evolved ? shareText(*evolved) : "MAX");
  if (!evolved) return PropLabels().ShowMax(sides.next, PropRowsOf(row.Property));
  PropLabels().Show(sides.next, bonusOf(*evolved, mount.Props()), roll);
  const Ui bottom = m_oPanels[kEvolution]["Panel_bottom"];
  for (size_t i = 0; i < 2; ++i) {
    const Ui cost = bottom[Format("Label_Cost%d", i + 1)].Show(i < needs.size());
    const Ui slot = bottom[Format("Panel_Icon_Shape_Equip%d", i + 1)].Show(i < needs.size());
    if (i >= needs.size()) continue;
    ShowItem(slot, needs[i].ItemID);
    cost.Text(CostText(needs[i]));
  }
}

void PlaneMountAdvanceWnd::handleEvolutionButtonTouched() {
  const Mount mount;
  if (!mount || !CheckCosts(mount.row->EvolutionUpNeed)) return;
  Ask(this, tagGMPKG_GUAZAI_EVOLUTIONUP_REQ{selectedPosition()},
      [this](const tagGMPKG_GUAZAI_EVOLUTIONUP_ACK& answer) {
        if (answer.m_nResult == 0) Celebrate("shengjie");
      });
}
