#include "features/player/line_up_view.h"

#include "base/scene_base.h"
#include "battle/core_manager.h"
#include "engine/action.h"
#include "features/common/plane_looks.h"
#include "features/common/shortcuts.h"
#include "tables/base_tables.h"
#include "tables/companion_tables.h"
#include "tables/leader_tables.h"
#include "tables/picks.h"
#include "tables/plane_tables.h"
#include "ui/item_object.h"
#include "ui/quality.h"
#include "ui/scene_manager.h"
#include "ui/showcase.h"

using namespace engine;
using tables::firstOf;

namespace {
constexpr const char *kIconPanel = "Panel_Icon_Shape_Item", *kEquipSlot = "Panel_Icon_Shape_Equip_%d",
                     *kEquipStar = "Image_Icon_Shape_Star", *kDrawnStar = "DrawnStar";
constexpr int kEquipSlots = 6;

void removeChildren(const Ui& parent, auto which) {
  if (!parent) return;
  const auto children = parent.Get()->getChildren();
  for (const auto& child : children) {
    if (which(child.get())) child->remove();
  }
}

// Takes away the icon and the stars of the last filling.
void emptySlot(const Ui& slot) {
  removeChildren(
      slot, [](Node* child) { return dynamic_cast<ItemObject*>(child) || child->getName() == kDrawnStar; });
}

ItemObject* putIcon(const Ui& panel, Word item, ItemObject::ItemObjectType type = ItemObject::Equip) {
  ItemObject* const icon = ItemObject::PutInto(panel, type);
  if (icon) icon->UpdateItemByItemId(item);
  return icon;
}

// Above the slot's stars.
ItemObject* putEquipIcon(const Ui& slot, Word item, const std::string& quality, int z = 10) {
  ItemObject* const icon = putIcon(slot, item);
  if (!icon) return nullptr;
  icon->setLocalZ(z);
  icon->setEquipQuality(quality);
  icon->SetItemInfoTouchEnable(true);
  return icon;
}
}  // namespace

void LineUpView::Bind(Node* owner, Host host, const Ui& tabs, const Ui& pages) {
  m_eHost = host;
  pages.Find(owner, {{"Panel_Message_Plane", m_oPages[kPlanes]},
                     {"Panel_Message_Wingman", m_oPages[kMounts]},
                     {"Panel_Message_Shenqi", m_oPages[kLeaderEquip]},
                     {"Panel_Message_Commander", m_oPages[kCommander]},
                     {"Panel_Message_Zhanshen", m_oPages[kMysteries]},
                     {kEquipSlot, m_oEquipSlots}});
  for (const Ui& slot : m_oEquipSlots) slot[kEquipStar].Hide();
  m_oTabs.Bind(owner,
               {tabs["CheckBox_Plane"], tabs["CheckBox_Wingman"], tabs["CheckBox_Shenqi"],
                tabs["CheckBox_Commander"], tabs["CheckBox_Mras"]},
               [this](int page) {
                 PlayTabSound();
                 showPage(page);
                 if (const uint32_t why = whyEmpty(page)) Toast(why);
               });
  makeSlots(m_oPages[kPlanes]["Panel_Plane_List"]);
  const Ui list = m_oPages[kMysteries]["ScrollView_Zhanshen"];
  m_oMysteries.Bind(list, m_oPages[kMysteries]["Panel_Item_List1"], RowList::Flow::Horizontal);
  ShowOnly(m_oPages, kPlanes);
}

void LineUpView::Show(const tagGMDT_PLAYER_INFO_DATA& card) {
  if (card.m_strRoleName != m_oCard.m_strRoleName) {
    m_oTabs.Select(kPlanes);
    m_nPlane = m_nMystery = 0;
  }
  m_oCard = card;
  showPage(m_oTabs.Current());
}

uint32_t LineUpView::whyEmpty(int page) const {
  const auto* const gate = g_oTblSystem.Get(kSystemRoleEquip);
  if (page == kCommander && (!gate || m_oCard.m_nLevel < gate->OpenLevel)) return 4000173;
  if (page != kMysteries) return 0;
  if (m_oCard.m_oMysteryBag.m_oVecMystery.empty()) return 4000325;
  return m_oCard.m_oLineUpBag.m_oLineUp.m_nMystery == 0 ? 4000343 : 0;
}

void LineUpView::showPage(int page) {
  const bool closed = page == kCommander && whyEmpty(page);
  StopPreview();
  ShowOnly(m_oPages, closed ? -1 : page);
  if (closed) return;
  switch (page) {
    case kPlanes: return updateMemberLayout();
    case kMounts: return updatePetLayout();
    case kLeaderEquip: return updateLeaderEquipLayout();
    case kCommander: return updateRoleEquipLayout();
    default: return updateMysteryLayout();
  }
}

// --- What the pages share ---

void LineUpView::StopPreview() { CoreManager::GetInstance()->QuitBattle(); }

void LineUpView::preview(const Ui& panel, CorePlane plane) const {
  if (!panel) return;
  plane.first = plane.second = panel.Get()->getCenter();
  plane.yuanLiA = m_oCard.m_nRole != player().m_nRole;
  plane.yuanLiB = m_oCard.m_nYuanLiFlag != 0;
  plane.yuanLiElement = Byte(m_oCard.m_nYuanLiLevel);
  ShowCorePlane(panel.Get(), plane);
}

const tagGMDT_MEMBER* LineUpView::findPlane(Word plane) const {
  return plane ? firstOf(m_oCard.m_oPlaneBag.m_oVecMembers, &tagGMDT_MEMBER::m_nPlane, plane) : nullptr;
}

// Copies of the model, in a row around its place.
void LineUpView::DrawStars(const Ui& parent, const Ui& model, Byte count, bool small) const {
  removeChildren(parent, [](Node* child) { return child->getName() == kDrawnStar; });
  const auto* const first = model.Hide().As<Widget>();
  if (!first) return;
  const float width = first->getContentSize().width;
  const int step = int(width * (small ? 0.75f : 1.05f));
  for (int i = 0; i < count; ++i) {
    const RefPtr<Widget> star = first->clone();
    parent.Get()->add(star, 0, kDrawnStar);
    star->setVisible(true);
    star->setAnchor(0.5f, 0.5f);
    star->setPositionX(first->getPosition().x + float((i - count / 2) * step) + (count % 2 ? 0 : width / 4));
    star->setOpacity(0);
    star->run(sequence({wait(m_eHost == kCard ? 0.05f * float(i) : 0), fadeIn(0.05f)}));
  }
}

// --- Planes ---

void LineUpView::makeSlots(const Ui& list) {
  const Ui flown = list["Panel_Fit_Plane1"];
  const auto* const model = list["Panel_Fit_Plane2"].As<Widget>();
  if (!flown || !model) return;
  for (int number = 2; number <= 7; ++number) list[Format("Panel_Fit_Plane%d", number)].Hide();
  m_oVecSlot = {{flown}};
  const Size size = flown.Get()->getContentSize();
  for (Byte position = 1; position <= std::size(m_oCard.m_oLineUpBag.m_oLineUp.m_nSupport); ++position) {
    const auto* const row = g_oTblMix.Get(position);
    if (!row || row->LevelReq == kNeverOpens) continue;
    const RefPtr<Widget> copy = model->clone();
    list.Get()->add(copy, 1, Format("otherPlane%d", position - 1));
    copy->setPosition(flown.Get()->getPosition() + Vec2{position * size.width, 0});
    const Ui panel = Ui(copy.get()).Show();
    panel["Image_War"].Hide();
    panel["Image_Icon_Bg_Weijiaru"].Hide();
    panel["Label_Drive_Num"].Text(GetStr(2000053, position));
    EmptyPanel(panel[kIconPanel]);
    m_oVecSlot.push_back({panel, position});
  }
  if (auto* const scroll = list.As<ScrollView>())
    scroll->setInnerSize({float(m_oVecSlot.back().position + 1) * size.width, size.height});
}

void LineUpView::updateMemberLayout() {
  const tagGMDT_CHUZHAN_CONF& lineUp = m_oCard.m_oLineUpBag.m_oLineUp;
  for (Slot& slot : m_oVecSlot) {
    const bool flown = slot.position == 0;
    const auto* const row = g_oTblMix.Get(slot.position);
    const bool open = flown || (row && m_oCard.m_nLevel >= row->LevelReq);
    const auto* const plane =
        open ? findPlane(flown ? lineUp.m_nPlane : lineUp.m_nSupport[slot.position - 1]) : nullptr;
    slot.plane = plane ? plane->m_nPlane : Word(0);
    emptySlot(slot.panel[kIconPanel]);
    if (!flown) slot.panel["Image_Icon_Bg_Weijihuo"].Show(!plane);
    DrawStars(slot.panel, slot.panel["Image_Star"], Byte(plane ? plane->m_nStar % 1000 : 0), false);
    if (!plane) continue;
    ItemObject* const icon =
        putIcon(slot.panel[kIconPanel], slot.plane, flown ? ItemObject::Item : ItemObject::Equip);
    if (!icon) continue;
    icon->UpdateQuality(plane->m_nQuality);
    icon->SetCornerVisible(false);
    icon->SetFragmentVisible(false);
    icon->OnTap([this, id = slot.plane] { choosePlane(id); });
  }
  m_oPages[kPlanes]["Label_Fit_Tech"].Show()["Label_Fit_Tech_Level"].Text(m_oCard.m_oLineUpBag.m_nLevel);
  choosePlane(findPlane(m_nPlane) ? m_nPlane : lineUp.m_nPlane);
}

void LineUpView::choosePlane(Word id) {
  m_nPlane = id;
  const tagGMDT_MEMBER* const plane = findPlane(id);
  for (const Slot& slot : m_oVecSlot) {
    const bool chosen = plane && slot.plane == id;
    slot.panel["Image_Checked_Bg"].Show(chosen);
    slot.panel["Image_Nochecked_Bg"].Show(!chosen);
  }
  for (const Ui& slot : m_oEquipSlots) emptySlot(slot);
  if (plane) updateChuZhanLayout(*plane);
}

void LineUpView::updateChuZhanLayout(const tagGMDT_MEMBER& plane) {
  for (const tagGMDT_ITEM& item : plane.m_oVecEquips) {
    const auto* const row = g_oTblMemberEquip.Get(item.m_nItem);
    if (!row || row->EquipPos < 1 || row->EquipPos > kEquipSlots) continue;
    const Ui& slot = m_oEquipSlots[row->EquipPos - 1];
    ItemObject* const icon = putEquipIcon(slot, item.m_nItem, row->QualityDisplay);
    if (icon && m_eHost == kCard) icon->UpdateEquipRefineLvByRefineLv(item.m_oEquip.m_nRefineLevel);
    DrawStars(slot, slot[kEquipStar], Byte(item.m_oEquip.m_nStar / 10), true);
  }
  const Ui& page = m_oPages[kPlanes];
  const auto* const row = g_oTblMember.Get(plane.m_nPlane);
  page["Label_Plane_Name"].Text(row ? row->Name : "");
  page["AtlasLabel_Level_Number"].Text(plane.m_nLevel);
  preview(page["Panel_Plane_Show"], {.plane = plane.m_nPlane,
                                     .skin = plane.m_nSkin,
                                     .weapon = plane.m_nWeapon,
                                     .flightMs = 50,
                                     .planeOnly = true});
}

// --- Mounts ---

void LineUpView::showBattleSceneAboutPet(const Ui& panel) const {
  const tagGMDT_MEMBER* const plane = findPlane(m_oCard.m_oLineUpBag.m_oLineUp.m_nPlane);
  if (!panel) return;
  EmptyPanel(panel);
  const Vec2 center = panel.Get()->getCenter(), place{center.x, center.y / 2};
  CoreManager& core = *CoreManager::GetInstance();
  core.m_oOutSide = {.m_nPlane = m_oCard.m_oLineUpBag.m_oLineUp.m_nPlane,
                     .m_nSkin = plane ? plane->m_nSkin : 0,
                     .m_oFirst = place,
                     .m_oSecond = place,
                     .m_nFlightMs = 50,
                     .m_bUseItems = true,
                     .m_oVecItems = m_oCard.m_oMountBag.m_oVecGuaZais};
  core.StartBattle(SceneManager::GetInstance()->GetScene(), panel.Get(), false);
}

void LineUpView::updatePetLayout() {
  constexpr Word kFirstAwakened = 401;
  const auto& mounts = m_oCard.m_oMountBag.m_oVecGuaZais;
  showBattleSceneAboutPet(m_oPages[kMounts]["Panel_WingMan_Show"]);
  for (size_t i = 0; i < size_t(mounts.kMax); ++i) {
    const Ui slot = m_oPages[kMounts][Format("Panel_Icon_Shape_Item%d", i + 1)];
    const auto* const row = i < mounts.size() ? g_oTblGuaZai.Get(mounts[i].m_nItem) : nullptr;
    emptySlot(slot);
    slot["Image_Item_Weijihuo"].Show(!row);
    DrawStars(slot, slot["Image_Star"], row ? Byte(mounts[i].m_oMount.m_nStar) : 0, true);
    ItemObject* const icon = row ? putEquipIcon(slot, row->ID, row->QualityDisplay) : nullptr;
    if (!icon) continue;
    const tagGMDT_GUAZAI& mount = mounts[i].m_oMount;
    icon->setEquipLevel(mount.m_nLevel);
    icon->UpdateItemCount(row->Quality < kFirstAwakened ? ""
                                                        : GetStr(4000365, GetHtmlColorByColor(row->Color),
                                                                 mount.m_nAwakeLevel / 100 + 1));
  }
}

// --- The leader's equipment ---

// A part that he hasn't got shows faintly what it will be.
static void setLeaderEquipLayoutData(const tagGMDT_LEADEREQUIP* worn, Byte part, const Ui& panel) {
  const auto* const first = g_oTblLeaderEquipOpen.Get(part);
  const auto* const row = worn    ? g_oTblLeaderEquip.Get(worn->m_nEquip, worn->m_nQuality)
                          : first ? g_oTblLeaderEquip.Get(first->EquipID, first->Quality)
                                  : nullptr;
  emptySlot(panel[kIconPanel]);
  panel["Image_Icon_Unequip"].Hide();
  const Ui name = panel["Label_Shenqi_Name"].Show(row);
  const Ui tag = panel["Label_Shenqi_Level_Tag"].Show(row);
  panel["Label_Shenqi_Level"].Show(row && worn).Text(worn ? worn->m_nLevel : 0);
  if (!row) return;
  name.Text(row->Name).Color(GetColorByColor(row->Colour));
  tag.Text(GetStr(worn ? 2003586 : 1000414)).Color(worn ? Color{204, 215, 220} : Color{255, 0, 0});
  if (ItemObject* const icon = putIcon(panel[kIconPanel], row->EquipResID))
    icon->setOpacity(worn ? 255 : 100);
}

void LineUpView::updateLeaderEquipLayout() {
  const auto& worn = m_oCard.m_oLeaderEquipBag.m_oVecEquips;
  const Ui& page = m_oPages[kLeaderEquip];
  for (Byte part = 1; part <= 12; ++part)
    setLeaderEquipLayoutData(part <= worn.size() ? &worn[part - 1] : nullptr, part,
                             page[Format("Panel_Shenqi%d", part)]);
  page["Label_Shenqi_Num"].Text(std::ssize(worn));
}

// --- The commander ---

void LineUpView::updateRoleEquipLayout() {
  const tagGMDT_ROLEEQUIP_BAG& bag = m_oCard.m_oRoleEquipBag;
  const Ui& page = m_oPages[kCommander];
  for (int position = 1; position <= 8; ++position) {
    const char* const side = position <= 4 ? "Zuo" : "You";
    const Ui slot = page[Format("Image_Commander_Equip_%s", side)]
                        [Format("Panel_%s_Equip%d", side, (position - 1) % 4 + 1)];
    const auto* const worn = firstOf(bag.m_oVecOnEquips, &tagGMDT_ROLEEQUIP::m_nPosition, position);
    const bool known = worn && g_oTblRoleEquip.Get(worn->m_nEquip);
    const size_t index = known ? size_t(position - 1) : SIZE_MAX;
    emptySlot(slot);
    if (known) putIcon(slot, worn->m_nEquip, ItemObject::Item);
    slot[Format("Label_%s_Shenyou_Num", side)].Text(
        GetStr(2003531, index < bag.m_oVecGemLevel.size() ? bag.m_oVecGemLevel[index] : 0));
  }
  page["Label_Commander_Own"].Hide();
  page["Label_Commander_Num"].Hide();
  showCommander();
}

// The one on the first battlefield.
void LineUpView::showCommander() {
  const auto& [fields, commanders] = m_oCard.m_oCommanderBag;
  const auto* const field = firstOf(fields, &tagGMDT_BATTLEFIELD::m_nPosition, 1);
  const auto* const commander =
      field ? firstOf(commanders, &tagGMDT_COMMANDER::m_nCommander, field->m_nCommander) : nullptr;
  const auto* const row = commander ? g_oTblCommander.Get(commander->m_nCommander) : nullptr;
  const Ui &page = m_oPages[kCommander], figure = page["Panel_Zhihuiguan_Icon"],
           ground = page["Image_Commander_Bg"];
  page["Label_Commander"].Text(fields.empty() || commanders.empty() ? GetStr(4000324) : row ? row->Name : "");
  EmptyPanel(figure);
  Node* const model = row ? ShowCommanderModel(figure, row->CommanderModel, 60, 0.65f) : nullptr;
  if (model && !IsSecondRuntime(row->CommanderModel)) model->setScale(0.8f);
  DrawStars(ground, (m_eHost == kCard ? page : ground)["Image_Star1"], row ? Byte(commander->m_nStar) : 0,
            true);
}

// --- Mysteries ---

void LineUpView::updateMysteryLayout() {
  const auto& owned = m_oCard.m_oMysteryBag.m_oVecMystery;
  const Word carried = m_oCard.m_oLineUpBag.m_oLineUp.m_nMystery;
  m_oMysteries.Clear();
  if (whyEmpty(kMysteries)) {
    m_oPages[kMysteries]["Panel_Zhanshen_Equip"].Hide();
    EmptyPanel(m_oPages[kMysteries]["Panel_Zhanshen_Show"]);
    return;
  }
  std::vector<Word> all;
  for (const auto& row : g_oTblMystery.Rows()) {
    const bool first = m_eHost == kCard && firstOf(owned, &tagGMDT_MYSTERY::m_nMystery, row.ID);
    all.insert(first ? all.begin() : all.end(), row.ID);
  }
  m_oMysteries.Show(all.size(), [&](const Ui& row, size_t i) { showMysteryRow(row, all[i]); });
  updateMysteryLayoutByID(m_nMystery ? m_nMystery : carried);
  setMysteryMemberChecked(m_nMystery || all.empty() ? m_nMystery : all.front());
}

void LineUpView::showMysteryRow(const Ui& row, Word mystery) {
  const auto* const owned =
      firstOf(m_oCard.m_oMysteryBag.m_oVecMystery, &tagGMDT_MYSTERY::m_nMystery, mystery);
  const Word level = owned ? owned->m_nLevel : Word(0);
  row.Get()->setTag(mystery);
  row["Label_Weijihuo"].Show(level == 0);
  if (const Node* const number = row["Label_Number"].Text(level).Get()) {
    if (number->getParent() != row.Get()) number->getParent()->setVisible(level > 0);
  }
  const Ui panel = row[m_eHost == kCard ? kIconPanel : "Panel_Icon_shape_Item"];
  if (ItemObject* const icon = putIcon(panel, g_oTblMystery.Get(mystery)->Icon, ItemObject::Item)) {
    icon->SetImageGrey(level == 0);
    icon->OnTap([this, mystery] {
      m_nMystery = mystery;
      updateMysteryLayoutByID(mystery);
      setMysteryMemberChecked(mystery);
    });
  }
}

void LineUpView::setMysteryMemberChecked(Word mystery) {
  for (size_t i = 0; i < m_oMysteries.size(); ++i)
    m_oMysteries[i]["Image_Checked_Bg"].Show(m_oMysteries[i].Get()->getTag() == mystery);
}

void LineUpView::updateMysteryLayoutByID(Word mystery) {
  const Ui& page = m_oPages[kMysteries];
  preview(page["Panel_Zhanshen_Show"], {.plane = m_oCard.m_oLineUpBag.m_oLineUp.m_nPlane,
                                        .mystery = mystery,
                                        .flightMs = 20,
                                        .showFinal = true});
  const auto* const owned =
      firstOf(m_oCard.m_oMysteryBag.m_oVecMystery, &tagGMDT_MYSTERY::m_nMystery, mystery);
  const Ui equipment = page["Panel_Zhanshen_Equip"].Show(owned && !owned->m_oVecEquips.empty());
  for (int position = 1; position <= kEquipSlots; ++position) {
    emptySlot(equipment[Format(kEquipSlot, position)]);
    equipment[Format(kEquipSlot, position)][kEquipStar].Hide();
  }
  if (!owned) return;
  for (const tagGMDT_ITEM& item : owned->m_oVecEquips) {
    const auto* const row = g_oTblMysteryEquip.Get(item.m_nItem);
    if (!row || row->EquipPos < 1 || row->EquipPos > kEquipSlots) continue;
    const Ui slot = equipment[Format(kEquipSlot, row->EquipPos)];
    if (ItemObject* const icon = putEquipIcon(slot, item.m_nItem, row->QualityDisplay, 5))
      icon->setEquipLevel(item.m_oMystery.m_nLevel);
    DrawStars(slot, slot[kEquipStar], Byte(item.m_oMystery.m_nStar / 10), true);
  }
}
