// The worn mounts, and the choice of another one.
#include "features/mount/mount_wnds.h"

#include <algorithm>

#include "engine/layout.h"
#include "features/common/asking_wnd.h"
#include "features/common/growth.h"
#include "features/common/plane_looks.h"
#include "features/common/prop_rows.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/explore/galaxy_explore_data.h"
#include "features/mount/mount_data.h"
#include "net/packets/mount.h"
#include "ui/quality.h"
#include "ui/showcase.h"

using namespace engine;

void ShowMountTitle(const Ui& label, const CTblGuaZai::CItem& mount) {
  label.Text(mount.QualityDisplay.empty() ? mount.Name : mount.Name + " +" + mount.QualityDisplay);
  label.Color(GetColorByColor(mount.Color));
}

ItemObject* ShowMountIcon(const Ui& panel, const tagGMDT_ITEM& mount, const CTblGuaZai::CItem& row) {
  ItemObject* const icon = KeepItem(panel, mount.m_nItem, ItemObject::Equip);
  if (!icon) return nullptr;
  icon->setEquipQuality(row.QualityDisplay);
  icon->setEquipLevel(mount.m_oMount.m_nLevel);
  return icon;
}

void ShowMountStars(const Ui& widget, int count, float gap) {
  constexpr int kStarTag = 101, kMost = 50;
  const auto* const model = widget.Hide().As<Widget>();
  if (!model) return;
  while (Node* const old = model->getParent()->childByTag(kStarTag)) old->remove();
  for (int i = 0; i < std::min(count, kMost); ++i) {
    const auto star = model->clone();
    star->setName("Star");
    star->setVisible(true);
    star->setPositionX(model->getPosition().x + float(i) * (model->getContentSize().width + gap));
    model->getParent()->add(star.get(), 0, kStarTag);
  }
}

int BottleExp(uint16_t bottle) {
  const auto* const row = g_oTblItem.Get(bottle);
  return row ? row->Result : 0;
}

namespace {

// --- The four positions ---

class PlaneMountWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Guazai_Root.json");
    BindExtraLayout();
    const auto page = m_oRoot ? loadLayout("Normal_Guazai_Main.json") : nullptr;
    if (Node* const middle = m_oRoot["Panel_Main_Root_Mid"].Get(); middle && page) middle->add(page);
    m_oMain = page.get();
    FindWidgets({{"Panel_Guazai_Model", m_oModel}});
    CloseOnTap(m_oRoot["Button_Fanhui"]);
    m_oMain.Find(this, {{"Panel_Icon_Shape_Equip_%d", m_oSlots}, {"Image_Guazai_Treasure", m_oTreasure}});
    RedPointOf(m_oRoot["Button_Liaoji"].Tap([] {
      OpenGated(kSystemFurnace, kDialogBattlePlaneSmelter);
    })).Hide();
    m_oRoot["Button_Hecheng"].Tap([] { OpenDialog(kDialogGuazaiHecheng); });
    m_oMain["Image_Special_Enterance"].Tap([] { OpenDialog(kDialogMountInfo); });
    RedPointOf(m_oTreasure.Tap([] { OpenGated(kSystemGalaxyExplore, kDialogGalaxyExplore, 1); })).Hide();
    PlaySpine(m_oTreasure.Get(), "uieffect/major_city/eff_feijixunbaoanniu", 1.01f, true, {0, -3});
    for (Byte position = 1; const Ui& slot : m_oSlots) {
      slot["Image_Equip_Bg"].Tap([position] { handleMountAddTouched(position); });
      ++position;
    }
    Listen(this, "RECEIVE_GALAXY_EXPLORE_DATA", &PlaneMountWnd::OnReceiveChestData);
  }

  void Enter(bool) override {
    GalaxyExploreData::GetInstance()->RequestData();
    RedrawSoon(this, &PlaneMountWnd::Redraw);
  }

  void Leave(bool closed) override {
    if (!closed) return;
    cancelAll();
    PlaneFlight::End();
    EmptyPanel(m_oModel);
  }

 private:
  static void handleMountAddTouched(Byte position) {
    mounts().setSelectMountType(position);
    OpenDialog(kDialogPlaneSelect);
  }

  static void handleMountItemTouched(int position) {
    const tagGMDT_ITEM* const mount = MountData::GetWornMount(position);
    if (!mount || !g_oTblGuaZai.Get(mount->m_nItem)) return;
    mounts().setSelectMountData(mount);
    OpenDialog(kDialogPlaneMountAdvance);
  }

  void OnReceiveChestData() {
    RedPointOf(m_oTreasure).Show(GalaxyExploreData::GetInstance()->HasOpenChestRP());
  }

  void Redraw() {
    for (int position = 1; const Ui& slot : m_oSlots) ShowSlot(slot, position++);
    ShowProps();
    PlaneFlight{.plane = player().m_oChuZhanBag.m_oLineUp.m_nPlane, .height = 0.5f, .withMounts = true}.Show(
        m_oModel);
    RedPointOf(m_oRoot["Button_Hecheng"]).Show(MountData::GuaZaiHeChengHasRP());
    OnReceiveChestData();
  }

  static GrowthMark MarkOf(const tagGMDT_ITEM* mount, int position) {
    if (!mount) return MountData::HasMountItems(position) ? GrowthMark::RedPoint : GrowthMark::None;
    if (MountData::HasBetterMount(position) || MountData::HasRefineUpdate(mount->m_nItem) ||
        MountData::HasStarUpdate(mount->m_nItem) || MountData::HasEvolutionUpdate(mount->m_nItem))
      return GrowthMark::RedPoint;
    const bool grows = mount->m_oMount.m_nLevel < 2 * player().m_nLevel && MountData::HasExpBottle();
    return grows ? GrowthMark::Arrow : GrowthMark::None;
  }

  static void ShowSlot(const Ui& slot, int position) {
    constexpr Word kAwakeQuality = 401;
    const tagGMDT_ITEM* const mount = MountData::GetWornMount(position);
    ShowGrowthMark(slot.Child("Image_Common_New_Information"), MarkOf(mount, position));
    const auto* const row = mount ? g_oTblGuaZai.Get(mount->m_nItem) : nullptr;
    ItemObject* const icon = row ? ShowMountIcon(slot, *mount, *row) : nullptr;
    if (!icon) return;
    icon->setLocalZ(4);
    slot["Image_Equip_Bg"].Hide();
    icon->OnTap([position] { handleMountItemTouched(position); });
    const int stage = mount->m_oMount.m_nAwakeLevel / 100 + 1;
    icon->UpdateItemCount(
        row->Quality >= kAwakeQuality ? GetStr(4000365, GetHtmlColorByColor(row->Color), stage) : "");
  }

  void ShowProps() {
    PropMap props;
    player().m_oMountBag.GetPropsMap(props);
    auto prop = props.begin();
    for (int number = 1; number <= 6; ++number) {
      const Ui panel = m_oMain["Panel_GuazaiAdvance_Bottom"][Format("Panel_Guazai_Attribute%d", number)];
      panel.Show(prop != props.end());
      if (prop == props.end()) continue;
      panel["Label_Plane_Attribute_Name"].Text(GetStrNameByAttrID(prop->first));
      panel["Label_Plane_Attribute_Value"].Text(int64_t(prop++->second.m_nValue));
    }
  }

  Ui m_oMain, m_oModel, m_oTreasure, m_oSlots[MountData::kPositions];
};

// --- The spare mounts of a position ---

class PlaneSelectWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Guazai_List.json");
    BindCloseButton();
    const Ui view = m_oRoot["ScrollView_Choose"];
    m_oList.Bind(view, view["Panel_Guazai_List"],
                 [this](const Ui& row, size_t i) { Fill(row, m_oVecMount[i]); });
  }

  void UpdateWnd() override {
    const int position = mounts().getSelectMountType();
    m_oVecMount.clear();
    for (const tagGMDT_ITEM* spare : MountData::GetMountItemsByPos(position)) m_oVecMount.push_back(*spare);
    std::ranges::stable_sort(m_oVecMount, std::greater(), [](const tagGMDT_ITEM& mount) {
      const auto* const row = g_oTblItem.Get(mount.m_nItem);
      return row ? row->Quality : 0;
    });
    const uint32_t text = position >= 1 && position <= 3 ? uint32_t(4000093 + position) : 4000097;
    m_oRoot["Label_Guazai_Text"].Text(GetStr(text, m_oVecMount.size()));
    m_oList.Show(m_oVecMount.size());
  }

 private:
  void Fill(const Ui& row, const tagGMDT_ITEM& mount) {
    const auto* const facts = g_oTblGuaZai.Get(mount.m_nItem);
    if (!facts) return;
    row["Button_Tips_Confirm"].Text(GetStr(3000030)).Tap([this, slot = mount.m_nSlot] { PutOn(slot); });
    if (auto* icon = KeepItem(row["Common_Icon_Shape_Guazai"], mount.m_nItem))
      icon->setEquipQuality(facts->QualityDisplay);
    ShowMountTitle(row["Label_Guazai_Name"], *facts);
    PropMap props;
    CGMMountBag::GetPropsByItem(props, mount);
    PropLabels{"Label_Attribute%d", "Label_Attribute%d_Value", 4}.Show(row, PropRowsOf(props));
    row["AtlasLabel_Zhan_Number"].Text(GetCombatPointByProp(props));
    row["Label_Judge_Value"].Text(facts->Judge);
    row["Label_Guazai_Luck"].Hide();
    ShowMountStars(row["Image_Star"], mount.m_oMount.m_nStar, 0);
  }

  void PutOn(Word slot) {
    mounts().setSelectMountItemSlot(slot);
    Ask(this, tagGMPKG_GUAZAI_PUTON_REQ{mounts().getSelectMountType(), slot},
        [](const tagGMPKG_GUAZAI_PUTON_ACK& answer) {
          if (answer.m_nResult != 0) return;
          home().CloseDialog(kDialogPlaneSelect);
          PlayEffectSound("click_close");
          if (UIBaseWnd* const below = home().GetTopDialog()) below->UpdateWnd();
        });
  }

  LongList m_oList;
  std::vector<tagGMDT_ITEM> m_oVecMount;
};

}  // namespace

RefPtr<UIBaseWnd> makePlaneMountWnd() { return make<PlaneMountWnd>(); }
RefPtr<UIBaseWnd> makePlaneSelectWnd() { return make<PlaneSelectWnd>(); }
