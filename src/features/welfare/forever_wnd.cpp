// Three cards that give diamonds for ever, and the chest for who has all of them.
#include "engine/log.h"
#include "features/common/asking_wnd.h"
#include "features/common/drop_lists.h"
#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "net/packets/welfare_events.h"
#include "tables/item_tables.h"
#include "tables/picks.h"
#include "tables/shop_tables.h"
#include "tables/welfare_tables.h"
#include "ui/item_got_view.h"

namespace {
// Cards are numbered from 1 to 3 and their widgets from 0, hence the "- 1" at each access. It is
// also the number of cards that the chest asks for.
constexpr int kCards = 3;

// A card with a VIP level takes the text that names this level too. The colours are arguments of
// the text, a plain and a bright one in turn, so their order must follow that of the text's
// places.
std::string tipText(const CTblFuLiForever::CItem& card, uint32_t diamonds) {
  if (card.VIP != 0) {
    const char *const plain = "254,254,206", *const bright = "255,240,0";
    return GetStr(1001251, plain, bright, card.VIP, plain, bright, diamonds, plain);
  }
  const char* const plain = card.ID == 1 ? "205,246,255" : "251,216,255";
  return GetStr(1001250, plain, card.ID == 1 ? "0,222,255" : "244,64,255", diamonds, plain);
}

// Entering asks for the cards, and both this answer and the one to a claim carry the full list of
// them. Each goes through initMainContent, which draws all cards anew, so nothing is patched by
// hand after a claim.
class FuliForeverWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_FuLiForeverWnd.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    CloseOnTap(m_oRoot["Button_Tip_Confirm"]);
    FindWidgets({{"Button_BaoXiang", m_oChest, &FuliForeverWnd::onChest}, {"Card%d", m_oCards}});
    for (Byte card = 1; card <= kCards; ++card) {
      m_oCards[card - 1]["Button_active"].Tap(OpenRechargeDialog);
      // The card is captured by value: the loop variable has gone when the tap comes.
      m_oCards[card - 1]["Button_LingQu"].Tap([this, card] { getRewardReq(card); });
    }
  }

  void Enter(bool) override { AskForCards(); }
  void AskAgain() override { AskForCards(); }

 private:
  void AskForCards() {
    Ask(this, tagGMPKG_FULI_FOREVER_DATA_REQ(), [this](const tagGMPKG_FULI_FOREVER_DATA_ACK& answer) {
      if (answer.m_nResult != 0) return DismissWnd(this);
      // Set before the drawing, which reads it to show or hide the chest.
      m_bChestTaken = answer.m_nChestFlag == 1;
      initMainContent(answer.m_oVecForever);
    });
  }

  void getRewardReq(Byte card) {
    Ask(this, tagGMPKG_FULI_FOREVER_DIAMOND_REQ{card},
        [this](const tagGMPKG_FULI_FOREVER_DIAMOND_ACK& answer) {
          // A refused claim leaves the window as it was, while a refused list closes it, since
          // there is nothing to show.
          if (answer.m_nResult != 0) return;
          Toast(1001255);
          initMainContent(answer.m_oVecForever);
        });
  }

  void onChest() {
    if (m_bChestTaken) return Toast(1001254);
    // The number of cards goes along as the dialog's parameter, and FuliForeverDropWnd compares it
    // with kCards before it asks for the reward.
    OpenDialogAt(kDialogFuliForeverDrop, m_nHeld);
  }

  // The list may lack cards. For these firstOf finds nothing, and initItem draws them as not
  // active.
  void initMainContent(const std::vector<tagGMDT_FOREVER>& held) {
    m_nHeld = int(held.size());
    for (Byte card = 1; card <= kCards; ++card)
      initItem(tables::firstOf(held, &tagGMDT_FOREVER::m_nCard, card), card);
    m_oChest.Show(!m_bChestTaken)["common_new_information"].Show(m_nHeld == kCards);
  }

  // Null state means that the player has no record of the card. At most one of the activate
  // button, the claim button and the claimed picture is shown. For example, card 3 with a required
  // VIP level of 4, no record and a player at level 2 is barred: both buttons are hidden and the
  // label names level 4.
  void initItem(const tagGMDT_FOREVER* state, Byte number) {
    const Ui& card = m_oCards[number - 1];
    const auto* const row = g_oTblFuLiForever.Get(number);
    const bool active = state && state->m_nActiveFlag != 0, claimed = active && state->m_nClaimedFlag == 1;
    const bool last = number == kCards, barred = last && !active && row && player().m_nVipLevel < row->VIP;
    card["Button_active"].Show(!active && !barred);
    card["Button_LingQu"].Show(active && !claimed);
    card["Image_yilingqu"].Show(claimed);
    const Ui reward = card["RewardWgt"].Show(active), tip = card["Image_TipKuang"].Show(!active);
    if (last) card["Label_Vip_Tip"].Show(barred).Text(GetStr(1001259, row ? row->VIP : 0));
    // Without a table row the card still gets the right buttons, but its texts and reward stay as
    // they were.
    if (!row) return;
    if (last) card["Button_active"].Text(GetStr(1001253));
    if (active) ShowItem(reward, kItemDiamond, row->Diamond);
    // Two amounts meet here: the recharge product's diamonds go into the tip's sentence, and the
    // card's own into the reward label.
    if (const auto* const product = g_oTblRecharge.Get(row->RechargeID)) {
      tip["LabelTip1"].Text(tipText(*row, product->Diamond));
      tip["LabelReward"].Text(row->Diamond);
    }
  }

  Ui m_oChest, m_oCards[kCards];
  int m_nHeld = 0;
  bool m_bChestTaken = false;
};

// Is told how many cards the player holds.
class FuliForeverDropWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_FuLiForever_DropWnd.json");
    CloseOnTap(m_oRoot["Button_Tips_Close"]);
    m_oRoot["Button_Tips_Confirm"].Text(GetStr(2000024)).Tap(this, &FuliForeverDropWnd::onTake);
    const Word package = PackageOfParam(319);
    // The buttons are bound by now, so the window can still be closed when the package is missing.
    if (!g_oTblDropPackage.Get(package))
      return engine::log("fuliforever::RandDropPackage, can not get drop package %u in tbl", package);
    const ItemCounts items = FirstGroupItems(package);
    // The layout is used for three items at most; further ones of the group aren't previewed.
    for (size_t i = 0; i < items.size() && i < 3; ++i)
      ShowItem(m_oRoot[Format("Panel_Icon_Shape_Item_%d", i)], items[i].m_nItem, items[i].m_nCount);
  }

 private:
  void onTake() {
    if (getParamNumber() != kCards) return Toast(1001256);
    Ask(this, tagGMPKG_FULI_FOREVER_REWARD_REQ(), [this](const tagGMPKG_FULI_FOREVER_REWARD_ACK& answer) {
      if (answer.m_nResult != 0) return;
      home().CloseDialog(getDialogType());
      ItemGotView::ShowWithItems(answer.m_oVecItem);
    });
  }
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeFuliForeverWnd() { return engine::make<FuliForeverWnd>(); }
engine::RefPtr<UIBaseWnd> makeFuliForeverDropWnd() { return engine::make<FuliForeverDropWnd>(); }
