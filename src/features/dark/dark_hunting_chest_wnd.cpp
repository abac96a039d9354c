// A hunt without its battle, and the draws after it: a row of items for each.
#include "app/global_logic_data.h"
#include "app/item_object.h"
#include "features/common/asking_wnd.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/dark/dark_hunting_data.h"
#include "features/dark/wnds.h"
#include "home/list_actions.h"
#include "net/packets/dark.h"
#include "tables/base_tables.h"

namespace {

class DarkHuntingChestWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Hunting_Saodang.json");
    FindWidgets({{"Button_Tips_Confirm", &DarkHuntingChestWnd::OnDraw},
                 {"Button_Tips_Cancel", &DarkHuntingChestWnd::OnQuit}});
    const Ui list = m_oRoot["ScrollView_Get"];
    m_oDraws.Bind(list, list["Panel_Gift_List1"]);
    Listen(this, "RECEIVE_DARKHUNTING_SAODANG", &DarkHuntingChestWnd::OnRecvSaoDangData);
    Listen(this, "RECEIVE_DARKHUNTING_DRAW", &DarkHuntingChestWnd::OnRecvDrawData);
  }

  void AskForData() override {
    if (player().m_nVipLevel < GetParamInt32(kDarkSweepVipParam)) return SHOW_VIP_MESSAGE();
    SendAndWait(tagGMPKG_DARK_SAODANG_REQ{});
  }

 private:
  void OnRecvSaoDangData(const tagGMPKG_DARK_SAODANG_ACK& answer) {
    if (!IsWaiting() || !Opens(answer)) return;
    m_oDraws.Clear();
    AddDraw(answer.m_oOk.m_oVecItemGet);
  }

  void OnRecvDrawData(const tagGMPKG_DARK_SAODANG_DRAW_ACK& answer) { AddDraw(answer.m_oOk.m_oVecItemGet); }

  void OnDraw() {
    if (DarkHuntingData::GetInstance()->m_nDrawState == 1) return Toast(4000018);
    SendAndWait(tagGMPKG_DARK_SAODANG_DRAW_REQ{});
  }

  // The answer brings the next boss.
  void OnQuit() {
    NetCtrl::GetInstance()->Send(tagGMPKG_DARK_SAODANG_QUIT_REQ{}, [](void*) {
      if (UIBaseWnd* const hunt = FindOpenWnd(kDialogDarkHunting)) hunt->UpdateWnd();
    });
    home().PopTopDialog();
  }

  void AddDraw(const ItemCounts& items) {
    const Ui row = m_oDraws.Add();
    row["Label_Item_Name_0"].Text(GetStr(4000179, m_oDraws.size()));
    for (size_t i = 0; i < 4; ++i) {
      const Ui slot = row[Format("Panel_Icon_Shape_Item%d", i + 1)];
      ShowItemName(slot["Label_Item_Name"], i < items.size() ? items[i].m_nItem : 0);
      if (i >= items.size()) continue;
      if (ItemObject* const icon = ShowItem(slot, items[i].m_nItem, items[i].m_nCount))
        icon->PlayScaleAnimate();
    }
    m_oDraws.Fit();
    m_oDraws.ScrollTo(m_oDraws.size(), 0.048f);
    RunScrollViewBottomFlyIn(0.1f, 0.3f, m_oDraws.View().As<engine::ScrollView>(), false);
    ShowPrice();
  }

  void ShowPrice() {
    const auto* const next = DarkHuntingData::GetNextDraw();
    m_oRoot["Panel_Saodang_Cost"].Show(next != nullptr);
    m_oRoot["Label_Cost_Tips"].Show(!next);
    if (!next) return;
    m_oRoot["Image_Diamond"].Show();
    m_oRoot["AtlasLabel_Diamond_Number"].Show().Text(next->Diamond);
  }

  RowList m_oDraws;
};

}  // namespace

engine::RefPtr<UIBaseWnd> makeDarkHuntingChestWnd() { return engine::make<DarkHuntingChestWnd>(); }
