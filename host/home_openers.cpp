// The home screen's own menus, notices and small widgets.
#include "base/scene_base.h"
#include "dialogs/dialog_ui_layer.h"
#include "dialogs/normal_scene_data.h"
#include "home/main_ui_layer.h"
#include "host/openers.h"
#include "ui/global_logic_data.h"
#include "ui/page_container.h"
#include "ui/reward_item_wnd.h"
#include "ui/reward_panel.h"
#include "ui/scene_manager.h"
#include "ui/star_panel.h"
#include "ui/user_plane_icon.h"

using namespace engine;

static void tapHome(const char* button) {
  Widget* const found = Ui(NormalSceneData::GetInstance()->getMainUILayer())[button].As<Widget>();
  if (found) found->click();
}

static void openReward() {
  RewardItemWnd* const wnd = GlobalLogicData::GetInstance()->getRewardItemWnd();
  wnd->m_bCanClaim = true;
  wnd->setItemInfo(std::vector<tagGMDT_ITEM_COUNT>{{1, 500}, {3, 20}, {1001, 2}});
  wnd->show();
}

static void openHomeWidgets() {
  UIBaseLayer* const layer = SceneManager::GetInstance()->GetScene()->getTopLayer();
  const auto rewards = make<RewardPanel>();
  rewards->setContentSize({104, 104});
  rewards->setPosition(52, 500);
  layer->add(rewards);
  for (const Word item : {1, 3, 1001, 1, 3, 1001, 1}) rewards->AddItem(item, 5);
  const auto plane = UserPlaneIcon::create();
  plane->SetMemberId(710);
  plane->SetQuality(455);
  plane->setPosition(80, 300);
  layer->AddWidgetCustomized(plane);
  if (const auto stars = StarPanel::CreateInstance()) {
    stars->SetStarInfo(2);
    stars->setPosition(320, 320);
    layer->AddWidgetCustomized(stars);
  }
}

static void openChapters() {
  const auto pages = make<PageContainer>();
  pages->init();
  pages->setContentSize({640, 735});
  SceneManager::GetInstance()->GetScene()->getTopLayer()->AddWidgetCustomized(pages);
  for (int i = 1; i <= 4; ++i) {
    const auto page = make<Layout>();
    page->setContentSize({640, 735});
    page->setBackground({uint8_t(40 * i), 60, 120, 255});
    const auto name = make<Text>("Chapter " + std::to_string(i), 40);
    name->setPosition(320, 380);
    page->add(name);
    pages->AddPage(page.get());
  }
  pages->every(1.5f, [pages = pages.get()](float) { pages->NextPage(); });
}

void addHomeOpeners(std::vector<Opener>& all) {
  static const std::pair<const char*, void (*)()> windows[] = {
      {"home-base", [] { tapHome("Button_Build_Tech"); }},
      {"home-shop", [] { tapHome("Button_Shop"); }},
      {"home-events", [] { tapHome("Button_Time_Activity"); }},
      {"home-tips", [] { tapHome("Button_Arrows"); }},
      {"home-strategy", [] { tapHome("Button_Strategy"); }},
      {"home-stamina",
       [] {
         NormalSceneData::GetInstance()->getMainUILayer()->initSPPanel();
         tapHome("Panel_Power_Touch");
       }},
      {"reward", openReward},
      {"item-sources", [] { NormalSceneData::GetInstance()->ShowItemGetwayWnd(1001); }},
      {"vip-up", [] { NormalSceneData::GetInstance()->ShowVipLevelUpWnd(2, 3); }},
      {"new-equipment",
       [] {
         static const CTblLeaderEquip::CItem equip = [] {
           CTblLeaderEquip::CItem equip{};
           equip.EquipID = 1;
           return equip;
         }();
         NormalSceneData::GetInstance()->ShowOpenNewLeaderEquip(&equip);
       }},
      {"gift-count",
       [] {
         NormalSceneData::GetInstance()->getDialogLayer()->ShowChooseBuyCountView(1001, 1, kDialogWelfare);
       }},
      {"home-widgets", openHomeWidgets},
      {"chapters", openChapters},
  };
  for (const auto& [name, open] : windows) {
    all.push_back({"window", name, "", [open = open] { openOnScene(open); }});
  }
}
