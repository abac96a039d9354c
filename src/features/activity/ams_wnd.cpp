#include "features/activity/ams_wnd.h"

#include "features/activity/activity_state.h"
#include "features/common/purchase.h"
#include "features/common/shortcuts.h"
#include "net/packets/activity.h"
#include "tables/shop_tables.h"

void AMSWnd::InitWnd(void*) {
  if (!beginInit()) return;
  initLayout("Activity_Limint_Root.json");
  const Ui offers = m_oRoot["Panel_Activity_Limit_Bottom5"].Hide();
  m_oOffers.Bind(offers["ScrollView_Loading_List"], offers["Panel_Loading_List1"]);
  Listen(this, "RECEIVE_AMS_RCG_NTF", &AMSWnd::getActNetReq);
}

void AMSWnd::AskForData() { askForList(0); }

void AMSWnd::onList(const tagGMPKG_AMS_LIST_ACK& list) {
  if (Opens(list)) updateTop(list);
}

void AMSWnd::updateAct() {
  const tagGMDT_ACT& activity = m_oState.m_oAct;
  m_oRoot["Label_Activity_Time"].Text(
      GetStr(2004013, FormatActTime(activity.m_nStartTime), FormatActTime(activity.m_nEndTime)));
  showDescription(m_oState.Description());
  ActivityWnd::updateAct();
  if (m_oRoot["Panel_Activity_Limit_Bottom5"].Show(activity.m_oOp.m_strOp == "rcg_direct").IsShown())
    showOffers();
}

// --- Offers for money. All of them count the activity's own joins. ---

void AMSWnd::showOffers() {
  const auto& offers = m_oState.m_oAct.m_oOp.m_oVecFenDirectCfg;
  m_oOffers.Show(offers.size(), [&](const Ui& row, size_t index) {
    const tagGMDT_ACT_FEN_DIRECT_CFG& offer = offers[index];
    const auto* const product = g_oTblRecharge.Get(offer.m_nRecharge);
    const int64_t left = m_oState.Left(offer.m_nLimit);
    row["Image_Loading_List_State"].Hide();
    row["Button_Direct"].Text(GetStr(2004011, product ? int(product->MoneyCost) : 0)).Gray(left < 1);
    row["Button_Direct"].Tap(
        [this, recharge = offer.m_nRecharge] { BuyInActivity(this, m_oState.m_oAct.m_nActivity, recharge); });
    row["Label_Get_Progress"].Text(m_oState.CountText(left));
    row["Panel_Item_List1"].Hide();
    ShowItems(row["Panel_Item_List2"].Show(), ToItemCounts(offer.m_oVecItems), 4);
  });
}

void AMSWnd::BuyInActivity(const engine::Ref* asker, Dword activity, Word recharge) {
  if (IsSettling(GMPKG_AMS_RCG_REQ)) return;  // the platform's own window is about to come
  Ask(asker, tagGMPKG_AMS_RCG_REQ{{activity}}, [recharge](const tagGMPKG_AMS_RCG_ACK& answer) {
    if (answer.m_nResult != 0) return ShowErr(answer.m_nResult, 0);
    if (recharge == 0) return Toast(4000235);
    PurchaseProduct(recharge);
  });
}

engine::RefPtr<UIBaseWnd> makeAMSWnd() { return engine::make<AMSWnd>(); }
