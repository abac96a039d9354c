// The window of the day's four chests.
#include <algorithm>

#include "features/common/asking_wnd.h"
#include "features/common/countdown.h"
#include "features/common/purchase.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "features/welfare/fuli_new_data.h"
#include "net/packets/welfare_events.h"
#include "tables/base_tables.h"
#include "tables/shop_tables.h"
#include "tables/welfare_tables.h"
#include "ui/item_got_view.h"
#include "ui/item_object.h"
#include "ui/text_colors.h"

namespace {
// The gold chest is counted too: tabs 0 to 3, with gold at 0.
constexpr int kPlanChests = 4;
FuLiNewData& fuLiNew() { return *FuLiNewData::GetInstance(); }

// A source whose system isn't in the table hides its row. One that needs a higher level shows that
// level in place of the jump button.
void fillJump(const Ui& row, const tagSTblItemOutput& source) {
  const auto* const system = g_oTblSystem.Get(source.SystemID);
  if (!row.Show(system != nullptr).IsShown()) return;
  const bool locked = system->OpenLevel > player().m_nLevel;
  row["Label_SysName"].Text(system->Name);
  row["Label_SysOpen"].Show(locked).Text(GetStr(1001410, system->OpenLevel));
  // The source is copied into the handler, which thus doesn't depend on the reference passed in.
  row["Button_Jump"].Show(!locked).Tap(
      [source] { home().handleGetwayBySysID(source.SystemID, source.Param1, source.Param2); });
}

// A row meant for a higher level is reported on the screen, yet its amount is still used. With no
// row the promise is 0.
Int promisedGold() {
  const auto* const row = FuLiNewGoldOf(player().m_nLevel);
  if (row && row->Level > player().m_nLevel) Toast("CTblFuLiNewGold level wrong");
  return row ? row->Show : 0;
}

// What is drawn comes from the FuLiNewData model and the current tab. The answers to opening and
// claiming and the notices of purchases all pass through take(), which writes the record into the
// model, turns to its tab and redraws. The window keeps just the renewal time for itself.
class FuLiNew : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_FuLiNew.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    FindWidgets({{"Button_BaoXiangOpen", m_oOpen, &FuLiNew::openBaoXiangReq},
                 {"Button_Get", m_oClaim, &FuLiNew::getRewardReq},
                 {"Button_ScaleGet", m_oBuy, &FuLiNew::senGoldRCG},
                 {"Label_Reward_Desc", m_oText},
                 {"Panel_BaoXiangWgt", m_oIcons},
                 {"Panel_Time", m_oTimePanel},
                 {"Label_Time", m_oTime, Ui::In{m_oTimePanel}}});
    std::vector<Ui> boxes;
    for (int i = 0; i < kPlanChests; ++i) boxes.push_back(m_oRoot[Format("CheckBox_%d", i)]);
    // The order of the boxes matters: a tab's index is used as the chest's number in the model and
    // in the requests.
    m_oTabs.Bind(this, boxes, [this](int) { initBaoXiangShow(); });
    m_oJumps.Bind(m_oRoot["ScrollView_QuDao_List"], m_oRoot["Panel_QuDao_Item"]);
    // A purchase has no answer of its own here. Its result comes as one of these two notices, one
    // for gold and one for the plans.
    Listen(this, "NC_FULINEW_GOLD_RCG_NTF", &FuLiNew::onBought<tagGMPKG_FULI_NEW_GOLD_RCG_NTF>);
    Listen(this, "NC_FULINEW_OTHER_RCG_NTF", &FuLiNew::onBought<tagGMPKG_FULI_NEW_RCG_NTF>);
    every(1, [this](float) { countDownSchedule(); });
    sendAllDataReq();
  }
  void AskAgain() override { sendAllDataReq(); }

 private:
  int chest() const { return m_oTabs.Current(); }
  bool isGold() const { return chest() == FuLiNewData::kGoldChest; }

  // --- The server ---

  void sendAllDataReq() {
    // Moved on before asking, not with the answer: otherwise countDownSchedule would find the time
    // run out and ask again each second until the answer came.
    m_nRenewal = FuLiNewData::NextRenewal(player().GetCurServerTime());
    Ask(this, tagGMPKG_FULI_NEW_DATA_REQ(), [this](const tagGMPKG_FULI_NEW_DATA_ACK& answer) {
      if (answer.m_nResult == 0) {
        initBaoXiangShow();
      } else {
        DismissWnd(this);
      }
    });
  }

  // Turns to the chest that the record is about.
  void take(const auto& record) {
    // Chosen at compile time: a record with an m_oGold member is about the gold chest, and one
    // without must have m_oTrack.
    if constexpr (requires { record.m_oGold; }) {
      fuLiNew().m_oGold = record.m_oGold;
      m_oTabs.Select(FuLiNewData::kGoldChest);
    } else {
      fuLiNew().setFuliNewByType(record.m_oTrack);
      // A kind above 3 would have no tab, so it turns to the last one.
      m_oTabs.Select(std::min<int>(record.m_oTrack.m_nKind, kPlanChests - 1));
    }
    // Needed even when the tab stays the same, for the record has changed.
    initBaoXiangShow();
  }

  // Ack has to be named by the caller, as the request doesn't tell it. gain picks the items to
  // show out of the answer; without it, as for opening, nothing is shown as won. A refusal closes
  // the window.
  template <class Ack>
  void ask(const auto& request, ItemCounts (*gain)(const Ack&) = nullptr) {
    Ask(this, request, [this, gain](const Ack& answer) {
      if (answer.m_nResult != 0) return DismissWnd(this);
      if (gain) ItemGotView::ShowWithItems(gain(answer));
      take(answer);
    });
  }

  void openBaoXiangReq() {
    // The gold chest has requests of its own without a number; the plans share one that carries
    // the tab's index.
    if (isGold()) return ask<tagGMPKG_FULI_NEW_GOLD_OPEN_ACK>(tagGMPKG_FULI_NEW_GOLD_OPEN_REQ());
    ask<tagGMPKG_FULI_NEW_OPEN_ACK>(tagGMPKG_FULI_NEW_OPEN_REQ{Byte(chest())});
  }

  void getRewardReq() {
    using Gold = tagGMPKG_FULI_NEW_GOLD_GET_ACK;
    using Plan = tagGMPKG_FULI_NEW_GET_ACK;
    // The + makes the lambda the plain function pointer that ask() takes. Gold's items are a field
    // of the answer itself, while a plan's are read from its record.
    if (isGold())
      return ask<Gold>(
          tagGMPKG_FULI_NEW_GOLD_GET_REQ(), +[](const Gold& r) -> ItemCounts { return r.m_oVecItem; });
    ask<Plan>(
        tagGMPKG_FULI_NEW_GET_REQ{Byte(chest())},
        +[](const Plan& r) -> ItemCounts { return r.m_oTrack.m_oVecItems; });
  }

  void senGoldRCG() {
    const Word recharge = fuLiNew().GetChest(chest()).recharge;
    // Number 0 means that there is no product, as for a plan whose record is absent.
    if (recharge == 0) return Toast(4000235);
    PurchaseProduct(recharge);
  }

  template <class Notice>
  void onBought(const Notice& notice) {
    ItemGotView::ShowWithItemsNoAudio(notice.m_oVecItem);
    take(notice);
  }

  void countDownSchedule() {
    // At zero this asks for the new day and sets the next renewal at once, so the line below
    // already shows the new day's time.
    if (SecondsUntil(m_nRenewal) == 0) sendAllDataReq();
    m_oTime.Text(ClockText(SecondsUntil(m_nRenewal)));
  }

  // --- Drawing ---

  void initBaoXiangShow() {
    m_oRoot["Image_FuLiNew"].Show(fuLiNew().IsNewPlayer());
    m_oRoot["Image_FuLiOld"].Show(!fuLiNew().IsNewPlayer());
    // Done before the row is looked up, so that the last tab's icons don't stay when there is no
    // row.
    if (m_oIcons) m_oIcons.Get()->removeAllChildren();
    // Gold has a single row under a fixed key. A plan's row depends on the tab and on the player:
    // the second key is 0 for a new player and 1 for others.
    const auto* const row =
        isGold() ? g_oTblFuLiNew.Get(9, 1) : g_oTblFuLiNew.Get(Byte(chest()), !fuLiNew().IsNewPlayer());
    if (!row) return;
    // A plan's text has places for two colours; gold's is shown as it stands.
    m_oRoot["Label_QuDao_Desc"].Text(isGold() ? row->OutputDesc
                                              : Format(row->OutputDesc, kBlueText, kOrangeText));
    m_oJumps.Show(row->Output.size(),
                  [row](const Ui& jump, size_t index) { fillJump(jump, row->Output[index]); });
    const FuLiNewData::Chest state = fuLiNew().GetChest(chest());
    showButtons(state);
    showTime(state);
    // An open chest tells what is in it, a closed one what it promises; for gold the promised
    // amount is put into the text.
    if (state.open) return showContents(state.items);
    m_oText.Text(isGold() ? Format(row->Desc, promisedGold()) : row->Desc);
  }

  // Until the chest is opened there is just the button to open it. Then claiming and buying are
  // offered side by side, and each goes on its own once it has been done.
  void showButtons(const FuLiNewData::Chest& state) {
    const auto* const product = g_oTblRecharge.Get(state.recharge);
    m_oOpen.Show(!state.open);
    m_oRoot["Image_BaoXiang"].Show(!state.open);
    for (int i = 0; i < kPlanChests; ++i) m_oRoot[Format("filinew_baoxiang_%d", i)].Show(i == chest());
    m_oRoot["Image_RewardTip"].Show(state.open);
    m_oClaim.Show(state.open && !state.claimed);
    m_oBuy.Show(state.open && !state.bought).Text(GetStr(1001400, state.scale));
    // The price goes with the buy button. The cast drops any fraction of the cost.
    m_oRoot["Label_Recharge_Value"]
        .Show(m_oBuy.IsShown())
        .Text(product ? GetStr(1001408, int(product->MoneyCost)) : "");
  }

  // In the place of the buttons that have gone.
  void showTime(const FuLiNewData::Chest& state) {
    // The time appears once claiming or buying is done, and its height depends on which button is
    // left: -110 when only claimed, -50 when both are done, 0 when only bought.
    const bool taken = state.open && (state.claimed || state.bought);
    m_oTime.Show(taken).Text(ClockText(SecondsUntil(m_nRenewal)));
    m_oTimePanel.Show()["Label_Time_Desc"].Show(taken);
    if (taken && m_oTimePanel)
      m_oTimePanel.Get()->setPosition(0, !state.bought ? -110 : state.claimed ? -50 : 0);
  }

  void showContents(const ItemCounts& items) {
    // Two icons at most, set at -60 and 60; a single one keeps its default place.
    const size_t count = std::min<size_t>(items.size(), 2);
    std::string text;
    for (size_t i = 0; i < count && m_oIcons; ++i) {
      const auto icon = ItemObject::create();
      icon->InitWithParams(ItemObject::Item, {90, 90});
      icon->UpdateItemByGMDT_ITEM_COUNT(items[i]);
      icon->SetItemInfoTouchEnable(true);
      if (count == 2) icon->setPosition(i == 0 ? -60 : 60, 0);
      m_oIcons.Get()->add(icon);
      text += Format("%s%s*%d", i ? "\n" : "", ItemName(items[i].m_nItem), items[i].m_nCount);
    }
    // The gold chest's list has exactly one item, made in GetChest, so the first can be read
    // without a check. A plan's text has one line for each icon, as name*count.
    m_oText.Text(isGold() ? GetStr(1000499, items[0].m_nCount) : text);
  }

  Tabs m_oTabs;
  RowList m_oJumps;
  Ui m_oOpen, m_oClaim, m_oBuy, m_oText, m_oIcons, m_oTimePanel, m_oTime;
  int64_t m_nRenewal = 0;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeFuLiNew() { return engine::make<FuLiNew>(); }
