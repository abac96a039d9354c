// The dialogs over a plane's page: its stars and its fates.
#include <algorithm>

#include "features/common/growth.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "features/plane/hangar.h"
#include "net/packets/plane.h"
#include "tables/companion_tables.h"

using namespace engine;
using namespace hangar;

namespace {

// --- Stars ---

class BattlePlaneWidgetStarUpWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Member_Star.json");
    BindCloseButton();
    m_oRoot["Panel_Star_Advance"].Find(this, {{"Panel_Advance%d", m_oSides}});
    FindWidgets(
        {{"Panel_Item", m_oCosts},
         {"Panel_item%d", m_oSlots, Ui::Untouchable, Ui::In{m_oCosts}},
         {"Button_Tips_Confirm_0", m_oButton, &BattlePlaneWidgetStarUpWnd::OnStarUpClick, Ui::In{m_oCosts}},
         {"Image_manxing", m_oTopMark, Ui::Hidden}});
    const auto* const model = m_oRoot["Image_Star"].Hide().As<Widget>();
    Node* const row = m_oRoot["Panel_Star"].Get();
    for (size_t i = 0; model && row && i < std::size(m_oStars); ++i) {
      const auto star = model->clone();
      star->setPositionX(model->getPosition().x + 30 * float(i));
      row->add(star);
      m_oStars[i] = star.get();
    }
    Listen(this, "PLANE_STAR_UP", &BattlePlaneWidgetStarUpWnd::OnStarUpCallback);
  }

  void Enter(bool) override { updateInform(); }

 private:
  using Step = CTblMemberStar::CItem;
  static constexpr PropLabels kLabels{"Label_Level", "Label_Star_Level_number", 3, "Panel_Attribute%d"};

  static const Step* CurrentStep() {
    const CGMMember* const plane = SelectedPlane();
    return plane ? g_oTblMemberStar.Get(plane->m_nStar, plane->m_nStarStep) : nullptr;
  }

  static PropRows PropsOf(bool next) {
    PropMap props;
    SelectedPlane()->GetMemberStarPropsMap(props, next);
    return PropRowsOf(props);
  }

  static void ShowStep(const Ui& side, const Step& step, const PropRows& props) {
    int last = step.StarLevel;
    while (last < UINT16_MAX && g_oTblMemberStar.Get(step.StarID, Word(last + 1))) ++last;
    side["Label_Star_Level"].Text(GetStr(4000069, step.StarID % 1000, step.StarLevel));
    side["Label_Star_Advance_number"].Text("%d/%d", step.StarLevel, last);
    kLabels.Show(side, props);
  }

  void updateInform() {
    const Step* const now = CurrentStep();
    if (!now) return;
    const Step* const next =
        now->Item1.empty() ? nullptr : g_oTblMemberStar.Next(now->StarID, now->StarLevel);
    ShowFirst(m_oStars, now->StarID % 1000);
    ShowStep(m_oSides[0], *now, PropsOf(false));
    ShowStep(m_oSides[1], next ? *next : *now, next ? PropsOf(true) : PropRows());
    const bool top = now->Item2.empty();
    m_oTopMark.Show(top);
    m_oButton.Gray(top);
    if (top) {
      m_oSides[1]["Label_Star_Advance_number"].Text("MAX");
      kLabels.ShowMax(m_oSides[1], PropsOf(false));
    }
    ShowCosts(*now);
  }

  void ShowCosts(const Step& step) {
    for (size_t i = 0; i < std::size(m_oSlots); ++i) {
      const bool used = i < step.Item2.size();
      m_oSlots[i]["Label_item"].Text(used ? CostText(step.Item2[i]) : "");
      const Ui holder = m_oSlots[i]["Panel_Icon_Shape_Equip"].Show(used);
      if (ItemObject* const icon = used ? ShowItem(holder, step.Item2[i].ItemID) : nullptr)
        icon->SetGetwayFlag(true);
    }
    const tagSTblItemCount* const price = FirstCost(step.Item1);
    const Ui money = m_oRoot["Image_Diamond"].Show(price != nullptr),
             count = m_oCosts["Label_xiaohao_nunber"].Text("");
    if (!price) return;
    money.Image(Format("dailyicon/%d.png", price->ItemID));
    count.Text(price->Count).Color(HoldsCost(*price) ? Color{204, 215, 220} : Color{230, 63, 5});
  }

  void OnStarUpClick() {
    const Step* const now = CurrentStep();
    if (!now) return;
    if (now->Item1.empty()) return Toast(4000068);
    if (!HoldsCost(now->Item1.front())) return Toast(2000051);
    if (CheckCosts(now->Item2)) SendAndWait(tagGMPKG_MEMBER_STAR_UP_REQ{{Selected()}});
  }

  void OnStarUpCallback() {
    PlayEffectSound("shengxin");
    updateInform();
    for (const Ui& slot : m_oSlots) {
      if (const Ui holder = slot["Panel_Icon_Shape_Equip"]; holder.IsShown()) FlashIcon(holder);
    }
  }

  Ui m_oSides[2], m_oStars[8], m_oCosts, m_oSlots[6], m_oButton, m_oTopMark;
};

// --- Fates of the flown plane ---

using Relation = CTblRelation::CItem;
enum RelationKind { kEquipment = 1, kMounts = 2, kCommander = 3, kCommanderEquipment = 4 };

Word flownPlane() { return player().m_oChuZhanBag.m_oLineUp.m_nPlane; }

bool holdsAll(const Relation& relation, const auto& things, auto id) {
  return std::ranges::all_of(relation.ItemID,
                             [&](Word item) { return std::ranges::count(things, item, id) > 0; });
}

bool CheckCommanderCondition(const Relation& relation) {
  const tagGMDT_BATTLEFIELD* const first = player().m_oLeader.GetFieldByPos(1);
  return first && !relation.ItemID.empty() && first->m_nCommander == relation.ItemID.front();
}

std::string qualityText(int kind, Word item) {
  if (const auto* mount = g_oTblGuaZai.Get(item); mount && kind == kMounts) return mount->QualityDisplay;
  if (const auto* piece = g_oTblMemberEquip.Get(item); piece && kind == kEquipment)
    return piece->QualityDisplay;
  return "";
}

void SetItemData(const Ui& row, const Relation& relation) {
  const bool active = CheckCondition(relation);
  const Word item = relation.ItemID.empty() ? Word(0) : relation.ItemID.front();
  if (ItemObject* const icon = ShowItem(row["Panel_Icon_Item"].Show(item != 0), item)) {
    icon->setEquipQuality(qualityText(relation.ItemType, item));
    icon->setOpacity(active ? 255 : 160);
  }
  std::string bonus;
  for (const PropRow& prop : PropRowsOf(relation.Prop)) bonus += Format("%s %u", prop.name, prop.value);
  row["Label_Name"].Text(relation.Name);
  row["Label_UP"].Text(bonus);
  row["Image_active"].Show(active);
  row["Image_qianwang"].Show(!active && item != 0).Tap([item] { home().ShowItemGetwayWnd(item); });
}

class BattlePlaneFateWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Plane_Fate.json");
    BindCloseButton();
    m_oTabs.Bind(this, m_oRoot, "CheckBox_Shop_Advance%d", 3, [this](int) { Redraw(); });
    const Ui view = m_oRoot["ScrollView_Special"];
    m_oList.Bind(view, view["Panel_Fate"],
                 [this](const Ui& row, size_t i) { SetItemData(row, m_oVecShown[i]); });
  }

  void Enter(bool opened) override {
    if (opened) m_oTabs.Select(0);
    Redraw();
  }

 private:
  void Redraw() {
    m_oVecShown.clear();
    if (const auto* plane = g_oTblMember.Get(flownPlane())) {
      for (const Word id : plane->RelationID) {
        const Relation* const relation = g_oTblRelation.Get(id);
        // A tab for each of the first three kinds.
        if (relation && relation->ItemType == m_oTabs.Current() + 1) m_oVecShown.push_back(*relation);
      }
    }
    m_oList.Show(m_oVecShown.size());
  }

  Tabs m_oTabs;
  LongList m_oList;
  std::vector<Relation> m_oVecShown;
};

}  // namespace

bool hangar::CheckCondition(const Relation& relation) {
  const CGMMember* const flown = PlaneOf(flownPlane());
  if (!SelectedPlane()) return false;
  switch (relation.ItemType) {
    case kEquipment: return flown && holdsAll(relation, flown->m_oVecEquips, &tagGMDT_ITEM::m_nItem);
    case kMounts: return holdsAll(relation, player().m_oMountBag.m_oVecGuaZais, &tagGMDT_ITEM::m_nItem);
    case kCommander: return CheckCommanderCondition(relation);
    case kCommanderEquipment:
      return holdsAll(relation, player().m_oLeader.m_oLeaderEquipBag.GetAllEquips(),
                      &CGMLeaderEquip::m_nEquip);
    default: return false;
  }
}

RefPtr<UIBaseWnd> makeBattlePlaneWidgetStarUpWnd() { return make<BattlePlaneWidgetStarUpWnd>(); }
RefPtr<UIBaseWnd> makeBattlePlaneFateWnd() { return make<BattlePlaneFateWnd>(); }
