/*
 * Shows what a won hunt has brought and offers further draws at a price. ReceiveData adds the
 * first row from the answer that ended the battle; later rows come from two notifications, and all
 * of them pass through UpdateItem, which also refreshes the price. InitWnd has to run first,
 * because it binds the list that UpdateItem adds to.
 */
#include "battle/results/dark_win_wnd.h"

#include "features/common/window_words.h"
#include "features/dark/dark_hunting_data.h"
#include "net/packets/dark.h"
#include "tables/rival_tables.h"

void DarkBattleWinWnd::InitWnd(void*) {
  LoadJsonFile("Normal_Hunting_Saodang.json");
  m_oRoot["Button_Tips_Confirm"].Tap(this, &DarkBattleWinWnd::SendSaoDangDrawReq);
  m_oRoot["Button_Tips_Cancel"].Tap(engine::guarded(this, [this] { OutBattle(Won); }));
  const Ui list = m_oRoot["ScrollView_Get"];
  m_oList.Bind(list, list["Panel_Gift_List1"]);
  KXNotification& notices = *KXNotification::GetInstance();
  notices.BindNotification(this, "RECEIVE_DARKHUNTING_DRAW", [this](const Notice& notice) {
    UpdateItem(notice.As<tagGMPKG_DARK_BATTLE_DRAW_ACK>().m_oOk.m_oVecItemGet);
  });
  // This answer is checked for its result first; a non-zero one adds no row.
  notices.BindNotification(this, "RECEIVE_DARKHUNTING_SAODANG", [this](const Notice& notice) {
    const auto& answer = notice.As<tagGMPKG_DARK_SAODANG_ACK>();
    if (answer.m_nResult == 0) UpdateItem(answer.m_oOk.m_oVecItemGet);
  });
}

void DarkBattleWinWnd::ReceiveData(void* endAnswer) {
  ReceiveMessage(nullptr);
  UpdateItem(static_cast<tagGMPKG_DARK_END_BATTLE_ACK*>(endAnswer)->m_oOk.m_oVecItemGet);
}

void DarkBattleWinWnd::UpdateItem(const std::vector<tagGMDT_ITEM_COUNT>& items) {
  constexpr size_t slots = 4;
  const Ui row = m_oList.Add();
  FillSlots(row, items, slots);
  // All four labels are written: with two items, the third and fourth get item number 0.
  for (size_t i = 0; i < slots; ++i)
    ShowItemName(row[Format("Panel_Icon_Shape_Item%d", i + 1)]["Label_Item_Name"],
                 i < items.size() ? items[i].m_nItem : Word(0));
  // The new row is already in the list, so the first one is numbered 1.
  row["Label_Item_Name_0"].Text(GetStr(4000179, m_oList.size()));
  m_oList.Fit();
  m_oList.ScrollTo(m_oList.size(), 0.048f);
  ShowPrice();
}

void DarkBattleWinWnd::ShowPrice() {
  const tagGMDT_DARK_BAG& hunt = player().m_oLeader.m_oDarkBag;
  const auto* const boss = g_oTblDarkBoss.Get(hunt.m_nBoss);
  // The price follows from the boss's difficulty and m_nDrawn. If either table has no row, price
  // is null and the tip takes the place of the cost panel.
  const auto* const price = boss ? g_oTblDarkDraw.Get(boss->Difficulty, hunt.m_nDrawn) : nullptr;
  m_oRoot["Panel_Saodang_Cost"].Show(price);
  m_oRoot["Label_Cost_Tips"].Show(!price);
  if (!price) return;
  m_oRoot["AtlasLabel_Diamond_Number"].Text(price->Diamond).Show();
  m_oRoot["Image_Diamond"].Show();
}

void DarkBattleWinWnd::SendSaoDangDrawReq() {
  constexpr Byte closed = 1;
  if (DarkHuntingData::GetInstance()->m_nDrawState == closed) return Toast(4000018);
  // No row is added here; it comes with the notification bound in InitWnd.
  Send(tagGMPKG_DARK_BATTLE_DRAW_REQ());
}
