#include "dialogs/dialog_ui_layer.h"

#include <algorithm>

#include "base/text.h"
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "dialogs/dialogs.h"
#include "dialogs/normal_scene_data.h"
#include "engine/log.h"
#include "features/campaign/hero_campaign_data.h"
#include "model/player.h"
#include "tables/base_tables.h"
#include "ui/global_logic_data.h"
#include "ui/message_wnd.h"
#include "ui/ui_actions.h"

void NormalSceneDialogUILayer::InitLayer() {
  engine::Node* const mask = GlobalLogicData::GetInstance()->GetDrawNodeWidgetAboveWnd();
  add(mask);
  mask->setPosition(getCenter());
}

UIBaseWnd* NormalSceneDialogUILayer::GetDialog(Dialog_Type type) const {
  const auto found = m_mapWnd.find(type);
  return found == m_mapWnd.end() ? nullptr : found->second.get();
}

// --- Gates ---

bool NormalSceneDialogUILayer::CheckCondition(int system) {
  std::string reason;
  if (CheckSystemOpen(system, &reason)) return true;
  MessageWnd::CenterMessage(reason);
  return false;
}

bool NormalSceneDialogUILayer::CheckMineCondition() {
  const auto* const row = g_oTblParam.Get(315);
  const int level = row ? int(row->Value) : 0;
  if (CGMPlayer::GetInstance()->m_oBuildingBag.m_oBaseBuild.GetLevel() >= level) return true;
  MessageWnd::CenterMessage(GetStr(4000456, level));
  return false;
}

bool NormalSceneDialogUILayer::isOpenToPlayer(Dialog_Type type, int system) {
  return type == kDialogMine ? CheckMineCondition() : system == 0 || CheckCondition(system);
}

// --- Making ---

static void tellMissing(const std::string& text) {
  engine::log("%s", text.c_str());
  MessageWnd::CenterMessage(text);
}

UIBaseWnd* NormalSceneDialogUILayer::make(Dialog_Type type) {
  const Dialog* const dialog = findDialog(type);
  if (!dialog) {
    tellMissing(Format("create dialog encounter an unknown type:%d", type));
    return nullptr;
  }
  if (!isOpenToPlayer(type, dialog->system)) return nullptr;
  const engine::RefPtr<UIBaseWnd> wnd = dialog->make();
  if (!wnd || !wnd->init()) return nullptr;
  wnd->setDisplayKind(dialog->kind);
  AddWidgetCustomized(wnd);
  wnd->InitWnd(this);
  wnd->setDialogType(type);
  wnd->setEnabled(false);
  m_mapWnd[type] = wnd;
  return wnd;
}

static bool hasOwnOpener(Dialog_Type type) {
  return type == kDialogViewPlayer || type == kDialogViewPlayerProp || type == kDialogGuildApplyInfo;
}

// The base's four buildings share a window, but each has one of its own.
static void* paramOf(Dialog_Type type, void* param) {
  const bool building = type >= kDialogBuildingBase && type <= kDialogBuildingEquip;
  return building ? reinterpret_cast<void*>(intptr_t{type - kDialogBuildingBase + 1}) : param;
}

UIBaseWnd* NormalSceneDialogUILayer::ShowDialog(Dialog_Type type, bool preload, void* param) {
  if (type == kDialogRecharge) {
    ShowRechargeDialog(false, 0);
    return GetDialog(type);
  }
  UIBaseWnd* wnd = GetDialog(type);
  if (!wnd && hasOwnOpener(type)) {
    tellMissing(Format("create dialog encounter an unknown type:%d", type));
    return nullptr;
  }
  if (!wnd) {
    wnd = make(type);
    auto* const hero = HeroCampaignData::GetInstance();
    if (wnd && type == kDialogHeroCampaign && hero->getLastPassedCamp() == 0) hero->RequestBag();
  }
  if (!wnd) return nullptr;
  wnd->setParam(paramOf(type, param));
  if (preload) {
    wnd->Preload();
  } else if (wnd->getIsPreLoadWnd()) {
    wnd->RequestData(engine::guarded(wnd, [this, wnd] { InsertDialog(wnd); }));
  } else {
    InsertDialog(wnd);
  }
  return wnd;
}

void NormalSceneDialogUILayer::InsertDialog(UIBaseWnd* wnd) {
  auto* const data = NormalSceneData::GetInstance();
  if (data->getDialogLayer() != this) return;  // a late answer, while the home screen fades out
  if (data->IsOpen(wnd)) {
    data->PopToDialog(wnd);
    if (!wnd->isEnabled()) wnd->setEnabled(true);
  } else {
    wnd->stopAllActions();  // it may still be leaving
    data->PushDialog(wnd);
  }
  wnd->UpdateWnd();
  (wnd->getDisplayKind() == Dialog::Page ? RunEnterLayoutAction : RunPointToRectAction)(wnd, {});
}

// --- Closing ---

static bool isKept(Dialog_Type type) {
  static constexpr Dialog_Type kept[] = {kDialogCampaign, kDialogHeroCampaign, kDialogDaily,
                                         kDialogBag,      kDialogGuild,        kDialogReward};
  return std::ranges::find(kept, type) != std::end(kept);
}

void NormalSceneDialogUILayer::RemoveDialog(UIBaseWnd* wnd) {
  if (GetDialog(wnd->getDialogType()) == wnd) RemoveDialog(wnd->getDialogType());
}

void NormalSceneDialogUILayer::RemoveDialog(Dialog_Type type) {
  engine::log("Dialog Type %d will try to be removed", type);
  const engine::RefPtr<UIBaseWnd> wnd = GetDialog(type);
  if (!wnd || isKept(type)) return;
  engine::log("Dialog Type %d is removed", type);
  normal_scene_ui::WidgetManager::GetInstance()->PopAllWidgetByDialogType(type);
  wnd->remove();
  m_mapWnd.erase(type);
}

// --- The bar below every page ---

void NormalSceneDialogUILayer::OpenAlone(Dialog_Type type) {
  auto* const data = NormalSceneData::GetInstance();
  if (data->GetTopDialog() && data->GetTopDialog()->getDialogType() == type) return;
  data->PopAllDialog();
  ShowDialog(type);
}

void NormalSceneDialogUILayer::OnMainCityClick() { NormalSceneData::GetInstance()->PopAllDialog(); }

// --- From anywhere ---

UIBaseWnd* OpenDialog(Dialog_Type type, void* param) {
  auto* const layer = NormalSceneData::GetInstance()->getDialogLayer();
  return layer ? layer->ShowDialog(type, false, param) : nullptr;
}

UIBaseWnd* OpenDialogAt(Dialog_Type type, int number) {
  return OpenDialog(type, reinterpret_cast<void*>(intptr_t{number}));
}

void OpenRechargeDialog() {
  if (auto* layer = NormalSceneData::GetInstance()->getDialogLayer()) layer->ShowRechargeDialog(true, 0);
}
