#include "features/role_equip/role_equip_wnd.h"

#include "engine/layout.h"
#include "features/common/growth.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "features/role_equip/role_equip_views.h"
#include "net/packets/role_equip.h"
#include "tables/base_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_count.h"

using normal_scene_ui::WidgetManager;

static void showPage(WidgetManager::Type page) { WidgetManager::GetInstance()->Push(kDialogRoleEquip, page); }

void RoleEquipWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Commander_Root.json");
  BindExtraLayout();
  m_oPages = m_oRoot["Panel_Main_Root_Mid"]["Panel_Root_Edit"];
  FindWidgets(
      {{"Button_Bag", m_oBagButton, &RoleEquipWnd::OnBottomButton}, {"Button_Jingtong", m_oJingtongButton}});
  m_oJingtongButton.Tap([] { OpenGated(kSystemCommanders, kDialogDriverRoot); });
  m_oRoot["Button_Fanhui"].Tap(
      [] { WidgetManager::GetInstance()->Pop(kDialogRoleEquip, [] { home().PopTopDialog(); }); });
}

void RoleEquipWnd::Enter(bool opened) {
  UIBaseWnd::Enter(opened);
  const int asked = getParamNumber();  // also while it lies lower on the stack
  setParam(nullptr);
  if (!opened && !asked) return ShowButtons();
  switch (asked) {
    case RoleEquipData::kBagPage: return showPage(WidgetManager::kRoleEquipBag);
    case RoleEquipData::kGemPage: return showPage(WidgetManager::kRoleEquipGem);
    case RoleEquipData::kGemComposePage: return showPage(WidgetManager::kRoleEquipGemCompose);
    default: return showPage(WidgetManager::kRoleEquipMain);
  }
}

void RoleEquipWnd::Leave(bool closed) {
  if (closed) WidgetManager::GetInstance()->PopAllWidgetByDialogType(kDialogRoleEquip);
}

void RoleEquipWnd::OnWidgetChanged(int now, int) {
  m_nPage = now;
  if (now) ShowButtons();
}

void RoleEquipWnd::ShowButtons() {
  const bool isMain = m_nPage == WidgetManager::kRoleEquipMain;
  const std::string picture = Format("normalscene/cmomander/bottom_button_%s",
                                     isMain                                    ? "bag"
                                     : m_nPage == WidgetManager::kRoleEquipBag ? "equipcomposed"
                                                                               : "composed");
  if (auto* button = m_oBagButton.As<engine::Button>())
    button->setTextures(picture + ".png", picture + "_click.png");
  m_oBagButton.Show(m_nPage != WidgetManager::kRoleEquipGemCompose);
  RedPointOf(m_oBagButton).Show(RoleEquipData::CheckMaterialRedPoint());
  const auto* commanders = g_oTblSystem.Get(kSystemCommanders);
  m_oJingtongButton.Show(isMain && commanders && commanders->OpenLevel != kNeverOpens);
  RedPointOf(m_oJingtongButton)
      .Show(RoleEquipData::CheckGemRedPoint() || RoleEquipData::DriverActivableRP() ||
            RoleEquipData::DriverUpRP());
}

void RoleEquipWnd::OnBottomButton() {
  switch (m_nPage) {
    case WidgetManager::kRoleEquipMain: showPage(WidgetManager::kRoleEquipBag); break;
    case WidgetManager::kRoleEquipBag: OpenDialog(kDialogRoleEquipMaterial); break;
    case WidgetManager::kRoleEquipGem: showPage(WidgetManager::kRoleEquipGemCompose); break;
  }
}

// --- Materials ---

void RoleEquipMaterialWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Commander_Material_List.json");
  BindCloseButton();
  m_oList.Bind(m_oRoot["ScrollView_Choose"], engine::loadLayout("Common_Commander_Material_List.json").get());
}

void RoleEquipMaterialWnd::UpdateWnd() {
  const std::vector<Word> materials = RoleEquipData::GetMaterialsFromBag();
  m_oRoot["Image_Equip_Material"].Show(materials.empty());
  m_oList.Show(materials.size(), [&](const Ui& row, size_t index) { FillRow(row, materials[index]); });
}

void RoleEquipMaterialWnd::FillRow(const Ui& row, uint16_t material) {
  if (ItemObject* const icon = KeepItem(row["Panel_Icon_Shape_Item"], material, ItemObject::Material)) {
    icon->SetItemInfoTouchEnable(true);
    icon->SetGetwayFlag(true);
  }
  const auto* recipe = g_oTblRoleEquipCompose.Get(material);
  const bool enough = RoleEquipData::CanCompose(material);
  ShowItemTitle(row["Label_Equip_Name"], material);
  row["Label_Material_Own"].Text(GetItemCountById(material)).Color(EnoughColor(enough));
  row["Label_Material_Need"].Text(recipe ? std::to_string(recipe->PieceNum) : "");
  SetButtonColor(row["Button_Hecheng"], enough ? "big_yellow" : "big_blue");
  row["Button_Hecheng"].Tap([this, material] { handleComposeButtonTouched(material); });
}

void RoleEquipMaterialWnd::handleComposeButtonTouched(uint16_t material) {
  if (!RoleEquipData::CanCompose(material)) return home().ShowItemGetwayWnd(material);
  Ask(this, tagGMPKG_ROLEEQUIP_COMPOSE_REQ{material}, [this](const tagGMPKG_ROLEEQUIP_COMPOSE_ACK& answer) {
    if (answer.m_nResult != 0) return;
    PlayEffectSound("zhihuiguan-zhuangbeihecheng");
    const Ui gain = CommonWnd::ShowLayout("Normal_TechPlant_Get_Item.json");
    PutRoleEquipIcon(gain["Panel_Icon_Shape_Item"], answer.m_oOk.m_nEquip);
    ShowRoleEquipName(gain["Label_Item_Name"], answer.m_oOk.m_nEquip);
    UpdateWnd();
  });
}

engine::RefPtr<UIBaseWnd> makeRoleEquipWnd() { return engine::make<RoleEquipWnd>(); }
engine::RefPtr<UIBaseWnd> makeRoleEquipMaterialWnd() { return engine::make<RoleEquipMaterialWnd>(); }
