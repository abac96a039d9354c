// Mining gold for diamonds, and the window that shows what the chest of ten draws gives.
#include <algorithm>

#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "effects/nodes/container.h"
#include "engine/sound.h"
#include "features/common/asking_wnd.h"
#include "features/common/button_glow.h"
#include "features/common/prices.h"
#include "features/common/reward_offer.h"
#include "features/common/shortcuts.h"
#include "features/lottery/treasure_reward_data.h"
#include "net/packets/treasure.h"
#include "tables/shop_tables.h"
#include "ui/global_logic_data.h"
#include "ui/item_got_view.h"
#include "ui/item_object.h"
#include "ui/message_wnd.h"
#include "ui/motions.h"
#include "ui/text_colors.h"
#include "ui/ui_actions.h"

using namespace engine;

namespace {
int drawsAllowed() {
  const auto* const row = g_oTblTreasureGoldVIP.Get(player().m_nVipLevel);
  return row ? row->Times : 0;
}

int64_t goldIn(const ItemCounts& items) {
  int64_t gold = 0;
  for (const auto& [item, count] : items)
    gold += int64_t{count} * (item == kItemGoldMyriad ? 10'000 : item == kItemGold);
  return gold;
}

class TreasureWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Treasure_Pupop.json");
    CloseOnTap(m_oRoot);
    BindCloseButton();
    ButtonGlow(m_oRoot["Button_Kaicai"].Tap(this, &TreasureWnd::Mine), {1, 1.8f}, {1.3f, 1.3f}).Show(true);
    FindWidgets({{"Image_Task_Icon_Treasure%d", m_oChests, &TreasureWnd::OnChestTouched}});
    Listen(this, "NC_TREASURE_GOLDMINING_REWARD", &TreasureWnd::OnGoldminingRewardCallback);
  }
  void Enter(bool) override { updateGoldItemLayout(); }

 private:
  void AskForData() override {
    Ask(this, tagGMPKG_TREASURE_DATA_REQ(), [this](const tagGMPKG_TREASURE_DATA_ACK& answer) {
      if (!Opens(answer)) return;
      m_nDrawn = answer.m_nDrawn;
      m_oVecClaimed = answer.m_oVecGoldMiningRewards;
      updateGoldItemLayout();
    });
  }

  bool IsClaimed(Byte chest) const { return std::ranges::count(m_oVecClaimed, chest); }
  ChestState StateOf(Byte chest) const { return ChestStateOf(m_nDrawn >= chest, IsClaimed(chest)); }

  void updateGoldItemLayout() {
    const auto prices = g_oTblTreasureGold.Rows();
    const auto* price = m_nDrawn < drawsAllowed() ? g_oTblTreasureGold.Get(Word(m_nDrawn + 1)) : nullptr;
    if (!price && !prices.empty()) price = &prices.back();
    m_oRoot["Label_Treasure_Text_ More"].Text(GetStr(4000143, m_nDrawn, drawsAllowed()));
    m_oRoot["Label_Treasure_Top"].Text(price ? price->Diamond : 0);
    const auto chests = g_oTblTreasureGoldReward.Rows();
    for (size_t i = 0; i < std::size(m_oChests); ++i) {
      if (!m_oChests[i].Show(i < chests.size()).IsShown()) continue;
      ShowProgressChest(m_oChests[i], 1, StateOf(chests[i].Times));
      m_oChests[i]["AtlasLabel_Cishu"].Text(chests[i].Times);
    }
    m_oRoot["ProgressBar_Level"].Percent(chests.empty() ? 0 : PercentOf(m_nDrawn, chests.back().Times));
  }

  void Mine() {
    if (IsSettling(GMPKG_TREASURE_MINING_REQ)) return;
    if (m_nDrawn >= drawsAllowed()) return Toast(2000085);
    const auto* const price = g_oTblTreasureGold.Get(Word(m_nDrawn + 1));
    if (price && !CheckDiamonds(price->Diamond)) return;
    Ask(this, tagGMPKG_TREASURE_MINING_REQ{kGoldMining}, [this](const tagGMPKG_TREASURE_MINING_ACK& answer) {
      if (answer.m_nResult != 0) return;
      sound().playEffect("audio/effect/kaicai.mp3");
      m_nDrawn = answer.m_nDrawn;
      GlobalLogicData::GetInstance()->getMessageWnd()->PushMessage(
          GetStr(4000099, kOrangeText, goldIn(answer.m_oVecItem)), answer.m_nMultiple);
      updateGoldItemLayout();
    });
  }

  void OnChestTouched(int index) {
    const auto chests = g_oTblTreasureGoldReward.Rows();
    if (index >= std::ssize(chests)) return;
    const Byte chest = chests[size_t(index)].Times;
    ShowRewardOffer({.title = GetStr(2003664),
                     .items = {chests[size_t(index)].Item},
                     .state = StateOf(chest),
                     .refusal = GetStr(4000161, chest),
                     .claim = [chest] { SendAndWait(tagGMPKG_TREASURE_GOLDMINING_REWARD_REQ{chest}); }});
  }

  void OnGoldminingRewardCallback(const tagGMPKG_TREASURE_GOLDMINING_REWARD_ACK& answer) {
    std::vector<Byte> claimed = answer.m_oVecGoldMiningRewards;
    std::ranges::sort(claimed);
    const auto fresh = std::ranges::find_if(claimed, [this](Byte chest) { return !IsClaimed(chest); });
    const auto* const row =
        fresh != claimed.end() && answer.m_nGold ? g_oTblTreasureGoldReward.Get(*fresh) : nullptr;
    if (row) ItemGotView::ShowWithItems(ItemCounts{{row->Item.ItemID, Int(row->Item.Count)}});
    m_oVecClaimed = claimed;
    updateGoldItemLayout();
  }

  int m_nDrawn = 0;
  std::vector<Byte> m_oVecClaimed;  // by the draws that open them
  Ui m_oChests[3];
};

class TreasureRewardWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Treasure_Exploit.json");
    FindWidgets({{"Panel_Item_Little", m_oSingle},
                 {"Panel_Item_Large", m_oGrid},
                 {"Panel_Icon_Shape_Item%d", m_oMarks, Ui::Hidden, Ui::In{m_oGrid}},
                 {"Button_Tips_Confirm", m_oConfirm}});
    CloseOnTap(m_oConfirm);
  }

  void Enter(bool) override {}  // its draw is shown once

  void UpdateWnd() override {
    if (home().getUpdateFromTipWnd()) return;
    const TreasureRewardData& draw = *TreasureRewardData::GetInstance();
    sound().playEffect("audio/effect/huodewuping.mp3");
    Celebrate();
    m_oSingle.Show(!draw.m_bGrid);
    m_oGrid.Show(draw.m_bGrid);
    m_oVecItem = draw.m_oVecItem;
    TakeOutLuckyItem(draw.m_bGrid ? kHotStone : kWarmStone);
    if (m_oVecItem.empty()) return;
    if (draw.m_bGrid) {
      showHotStoneLayout();
    } else {
      showWarmStoneLayout();
    }
  }

 private:
  static constexpr Word kWarmStone = 501, kHotStone = 502;
  static constexpr size_t kColumns = 5;

  void Celebrate() {
    if (!m_oRoot) return;
    const auto effect = make<EffContainer>();
    effect->UpdateEffContainer("gxxg", false);
    effect->setPosition(PlaceOf(m_oRoot["Image_Tips_Title_Upgrade"]) + Vec2{-100, 80});
    m_oRoot.Get()->add(effect);
    effect->PlayAction(0);
  }

  void TakeOutLuckyItem(Word item) {
    const bool won = tables::firstOf(m_oVecItem, &tagGMDT_ITEM_COUNT::m_nItem, item);
    const Ui label = m_oRoot["Panel_Item_Text"].Show()["Label_Treasure_Stone"].Show(won);
    ShowItemName(label, item);
    label.Text("%s*1", ItemName(item));
    DropRecord(m_oVecItem, &tagGMDT_ITEM_COUNT::m_nItem, item);
  }

  static void Strike(const Ui& slot, const tagGMDT_ITEM_COUNT& prize) {
    if (ItemObject* const icon = ShowItem(slot, prize.m_nItem, prize.m_nCount))
      icon->run(CookNormalHitAction(icon));
  }

  void showWarmStoneLayout() {
    Strike(m_oSingle["Panel_Icon_Shape_Item1"], m_oVecItem[0]);
    ShowItemName(m_oSingle["Label_Item_Name"], m_oVecItem[0].m_nItem);
  }

  void showHotStoneLayout() {
    m_oConfirm.Touchable(false);
    every(
        0.16f, [this, index = size_t{0}](float) mutable { showHotItems(index++); }, "prizes",
        int(m_oVecItem.size()));
  }

  // The layout's three slots only tell the first place, and the way to the next column and row.
  void showHotItems(size_t index) {
    if (index + 1 >= m_oVecItem.size()) m_oConfirm.Touchable();
    if (!m_oGrid || index >= m_oVecItem.size()) return;
    const Vec2 first = PlaceOf(m_oMarks[0]),
               step{PlaceOf(m_oMarks[1]).x - first.x, PlaceOf(m_oMarks[2]).y - first.y};
    const auto slot = make<Layout>();
    slot->setContentSize(SizeOf(m_oMarks[0]));
    slot->setPosition(first + Vec2{step.x * float(index % kColumns), step.y * float(index / kColumns)});
    m_oGrid.Get()->add(slot);
    Strike(slot.get(), m_oVecItem[index]);
  }

  ItemCounts m_oVecItem;
  Ui m_oSingle, m_oGrid, m_oMarks[3], m_oConfirm;
};
}  // namespace

RefPtr<UIBaseWnd> makeTreasureWnd() { return make<TreasureWnd>(); }
RefPtr<UIBaseWnd> makeTreasureRewardWnd() { return make<TreasureRewardWnd>(); }
