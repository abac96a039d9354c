#include "features/player/view_player_wnd.h"

#include "battle/core_manager.h"
#include "features/common/shortcuts.h"
#include "net/packets/friend.h"
#include "tables/leader_tables.h"
#include "tables/picks.h"
#include "tables/plane_tables.h"
#include "ui/equip_object.h"
#include "ui/showcase.h"

using namespace engine;

namespace {
ViewPlayerData& viewed() { return *ViewPlayerData::GetInstance(); }
std::string levelText(int level) { return GetStr(4000202, level); }

void showProps(ViewPlayerPropWnd::ViewPlayerPropType type) {
  if (auto* const layer = home().getDialogLayer()) layer->ShowViewPlayerPropDialog(true, type);
}

void showEquipIcon(const Ui& panel, const CGMLeaderEquip& equip) {
  if (!panel) return;
  const auto icon = EquipObject::create();
  icon->InitWithParams(panel.Get()->getContentSize());
  icon->UpdateItemByGMDT_LEADEREQUIP(equip);
  icon->setEnabled(false);
  panel.Touchable(false).Get()->add(icon);
}

// Replaces the copies of the panel numbered 1. Number 2 tells the way to the next column, 3 to the next row.
void copyToGrid(const Ui& area, const char* name, size_t count, Vec2 (*cellOf)(size_t index),
                std::vector<Ui>& copies) {
  for (const Ui& copy : std::exchange(copies, {})) copy.Get()->remove();
  const auto* const model = area[Format(name, 1)].Hide().As<Widget>();
  const Node *const right = area[Format(name, 2)].Hide().Get(), *const below =
                                                                    area[Format(name, 3)].Hide().Get();
  if (!model || !right || !below) return;
  const Vec2 first = model->getPosition(),
             step{right->getPosition().x - first.x, below->getPosition().y - first.y};
  for (size_t i = 0; i < count; ++i) {
    const RefPtr<Widget> copy = model->clone();
    model->getParent()->add(copy);
    copy->setPosition(first + Vec2{cellOf(i).x * step.x, cellOf(i).y * step.y});
    copies.emplace_back(copy.get()).Show();
  }
}
}  // namespace

void ViewPlayerWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Chat_Equip.json");
  BindCloseButton();
  m_oRoot["Panel_Plane1"].Tap([] { showProps(ViewPlayerPropWnd::kPlane); });
  m_oRoot["Panel_Plane2"].Tap([] { showProps(ViewPlayerPropWnd::kWingman); });
}

void ViewPlayerWnd::Leave(bool closed) {
  if (closed) CoreManager::GetInstance()->QuitBattle();
}

void ViewPlayerWnd::UpdateWnd() {
  const auto show = [this] {
    updateTopLayout();
    updateBodyLayout();
    updateBottomLayout();
  };
  if (!m_oInfo.m_strRoleName.empty()) return show();
  Ask(this, tagGMPKG_FRIEND_SEARCH_REQ{{m_strName}}, [this, show](const tagGMPKG_FRIEND_SEARCH_ACK& answer) {
    if (answer.m_nResult != 0) return;
    m_oInfo = answer.m_oPlayer;
    m_bFriend = answer.m_nState == 1;
    show();
  });
}

void ViewPlayerWnd::updateTopLayout() {
  const Ui top = m_oRoot["Panel_Chat_Equip_Up"];
  const std::string& guild = m_oInfo.m_strGuildName;
  top["Label_Chat_Equip_Name"].Text(m_oInfo.m_strRoleName);
  top["Label_Chat_Equip_ArmyCorps"].Text(guild.empty() ? GetStr(1000265) : GetStr(2000094, guild));
  top["Label_Vip_Grade"].Text(m_oInfo.m_nVipLevel);
  top["Label_People_Grade"].Text(levelText(m_oInfo.m_nLevel));
  top["Button_Check"].Show(!m_bFriend);
}

void ViewPlayerWnd::updateBodyLayout() {
  const tagGMDT_MEMBER& plane = player().m_oViewData.m_oPlane;
  viewed().m_oPlane.UpdateMember(plane);
  m_oRoot["Panel_Plane1"]["Label_Grade"].Text(levelText(plane.m_nLevel));
  m_oRoot["Panel_Chat_Equip_Mid"]["AtlasLabel_Battle_Num"].Text(m_oInfo.m_nCombat);
  Node* const stage = m_oRoot["Plane_Animation_panel"].Get();
  if (!stage) return;
  const Vec2 place = stage->getPosition() + Vec2{stage->getCenter().x, 0};
  ShowCorePlane(stage, {.plane = plane.m_nPlane,
                        .skin = plane.m_nSkin,
                        .weapon = plane.m_nWeapon,
                        .first = place,
                        .second = place,
                        .flightMs = 50});
}

void ViewPlayerWnd::updateBottomLayout() {
  const auto& worn = player().m_oViewData.m_oLeaderEquipBag.m_oVecEquips;
  const auto cellOf = [](size_t i) { return i < 4 ? Vec2{float(i), 0} : Vec2{float(i - 4), 1}; };
  copyToGrid(m_oRoot["Panel_Chat_Equip_Bottom"], "Panel_Icon_Shape_Item%d", worn.size(), cellOf, m_oVecSlot);
  for (size_t i = 0; const Ui& slot : m_oVecSlot) {
    CGMLeaderEquip equip;
    equip.UpdateEquip(worn[i++]);
    showEquipIcon(slot["Panel_Icon_Shape_Item"], equip);
    slot["Label_Vip_Grade"].Text(levelText(equip.m_nLevel));
    slot.Tap([equip] {
      viewed().m_oLeaderEquip = equip;
      showProps(ViewPlayerPropWnd::kLeaderEquip);
    });
  }
}

// --- One thing ---

void ViewPlayerPropWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Chat_Plane.json");
  BindCloseButton();
}

void ViewPlayerPropWnd::UpdateWnd() {
  if (Node* const icon = m_oRoot["Panel_Icon_Shape_Plane"].Get()) icon->removeAllChildren();
  if (m_nType == kLeaderEquip) return updateEquipLayout();
  if (m_nType == kPlane) return updatePlaneLayout();
  m_oRoot["Label_Icon_Level"].Text(GetStr(2000092));
  m_oRoot["Label_Icon_Type"].Text(GetStr(2000093));
  updatePropLayout({});
}

void ViewPlayerPropWnd::updateEquipLayout() {
  const CGMLeaderEquip& equip = viewed().m_oLeaderEquip;
  const auto* const row = g_oTblLeaderEquip.Get(equip.m_nEquip, equip.m_nQuality);
  showEquipIcon(m_oRoot["Panel_Icon_Shape_Plane"], equip);
  m_oRoot["Label_Icon_Name"].Text(row ? row->Name : "");
  m_oRoot["Label_Icon_Level"].Text(levelText(equip.m_nLevel));
  m_oRoot["Label_Icon_Type"].Text(GetStr(1000242));
  m_oRoot["Label_Item_Description"].Text(GetStr(1000243));
  PropList props;
  equip.GetProps(props);
  updatePropLayout(props);
}

void ViewPlayerPropWnd::updatePlaneLayout() {
  const CGMMember& plane = viewed().m_oPlane;
  const auto* const row = g_oTblMember.Get(plane.m_nPlane);
  m_oRoot["Label_Icon_Name"].Text(row ? row->Name : "");
  m_oRoot["Label_Icon_Level"].Text(levelText(plane.m_nLevel));
  m_oRoot["Label_Icon_Type"].Text(GetStr(1000378));
  m_oRoot["Label_Item_Description"].Text(row ? row->Description : "");
  PropMap all;
  plane.GetPropsMap(all);
  PropList main;
  for (const auto& [id, prop] : all) {
    if (row && tables::firstOf(row->PropCoe, &tagSTblPropCoe::PropID, id)) main.push_back(prop);
  }
  updatePropLayout(main);
}

void ViewPlayerPropWnd::updatePropLayout(const PropList& props) {
  const auto cellOf = [](size_t i) { return Vec2{float(i % 2), float(i / 2)}; };
  copyToGrid(m_oRoot["Panel_Chat_Plane_Tips_Mid"], "Panel_Attribute%d", props.size(), cellOf, m_oVecPanel);
  for (size_t i = 0; i < m_oVecPanel.size(); ++i) {
    m_oVecPanel[i]["Label_Attribute"].Text(GetPropName(props[i].m_nProp)).Color({255, 156, 0});
    m_oVecPanel[i]["Label_Attribute_Value"].Text("+%f", props[i].m_nValue);
  }
}

RefPtr<UIBaseWnd> makeViewPlayerWnd() { return make<ViewPlayerWnd>(); }
RefPtr<UIBaseWnd> makeViewPlayerPropWnd() { return make<ViewPlayerPropWnd>(); }
