// The small windows of both ladders: preparation, chests for sale, rewards of the ranking.
#include <algorithm>

#include "engine/action.h"
#include "features/common/asking_wnd.h"
#include "features/common/button_glow.h"
#include "features/common/drop_lists.h"
#include "features/common/reward_offer.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/common/window_words.h"
#include "features/ladder/ladder_wnd.h"
#include "net/packets/ladder.h"
#include "net/records/rank.h"
#include "tables/rival_tables.h"
#include "ui/common_wnd.h"
#include "ui/motions.h"
#include "ui/shader_effects.h"

using namespace engine;

// --- Preparation ---

void LadderPrepareView::Bind(const Ui& layout, const Ui& fightButton, LadderPath& path) {
  m_oLayout = layout;
  m_poPath = &path;
  ButtonGlow(fightButton.Tap(guarded(&path, [&path] { path.RequestBattle(); })));
  layout["Button_Checkpoint_Button_Saodang"].Tap(guarded(&path, [&path] { path.RequestJumpBattle(); }));
}

static std::string comparison(const WarStage& stage) {
  switch (LadderPath::GetStrength(stage)) {
    case LadderPath::TooWeak: return GetStr(1000392);
    case LadderPath::Strong: return GetStr(1000322);
    case LadderPath::Overwhelming: return GetStr(1000391);
    case LadderPath::Weak: break;
  }
  const int64_t lack = stage.combatRecommend - player().GetCombatPoint();
  return GetStr(1000320, std::max<int64_t>(lack * 100 / stage.combatRecommend, 1));  // in percent
}

void LadderPrepareView::Show(const Ui& bossPicture, const LadderStage& stage) const {
  const LadderPath::Strength strength = LadderPath::GetStrength(stage);
  const bool strong = strength >= LadderPath::Strong;
  m_oLayout["Label_My_Power_Battle_1"].Text(comparison(stage));
  const Ui number =
      Still(m_oLayout["Label_Battle_Power_Num"]).Text(stage.combatRecommend).Color({204, 215, 220});
  if (!strong) Run(number, repeat(sequence({tintTo(2, {255, 0, 0}), tintTo(2, {})})));
  m_oLayout["Panel_Saodang_Click"].Show(strong);
  m_oLayout["Button_Checkpoint_Button_Saodang"].Text(
      GetStr(strength == LadderPath::Overwhelming ? 1000390 : 1000318));
  bossPicture.Image(Format("normalscene/checkpoint/checkpoint_boss_%d.png", stage.boss));
  if (const auto floor = m_poPath->GetFloor()) FillSlots(m_oLayout, ToItemCounts(floor->rewards), 4);
}

namespace {

class LadderPrepareWnd : public UIBaseWnd {
 public:
  explicit LadderPrepareWnd(LadderPath* path) : m_poPath(path) {}

  void InitWnd(void*) override {
    LoadJsonFile("Battle_HellLevel_Boss.json");
    BindCloseButton();
    m_oBoss = m_oRoot["Image_Checkpoint_Click_Boss"];
    m_oView.Bind(m_oRoot, m_oRoot["Button_Chuji"], *m_poPath);
    AnimateBoss();
    Listen(this, "NC_LADDER_BAG", &LadderPrepareWnd::UpdateWnd);
  }

  void UpdateWnd() override {
    const auto stage = m_poPath->GetStage();
    if (!stage) return;
    m_oView.Show(m_oBoss, *stage);
    ShowName(stage->name);
  }

 protected:
  virtual void AnimateBoss() = 0;
  virtual void ShowName(const std::string& stage) = 0;

  const RefPtr<LadderPath> m_poPath;
  Ui m_oBoss;
  LadderPrepareView m_oView;
};

struct SkyLadderPrepareWnd : LadderPrepareWnd {
  SkyLadderPrepareWnd() : LadderPrepareWnd(SkyLadderData::GetInstance()) {}
  void AnimateBoss() override { Run(m_oBoss, repeat(sequence({fadeTo(1.5f, 180), fadeTo(1.5f, 255)}))); }
  void ShowName(const std::string& stage) override { m_oRoot["Label_Checkpoint_Name"].Text(stage); }
};

struct MysteryWarPrepareWnd : LadderPrepareWnd {
  MysteryWarPrepareWnd() : LadderPrepareWnd(MysteryWarData::GetInstance()) {}
  void AnimateBoss() override { RunSignalEffect(m_oBoss); }
  void ShowName(const std::string& stage) override {
    m_oRoot["Label_Boss_Name"].Text(GetStr(2004043, m_poPath->getCurFloor(), m_poPath->getCurPos()) + stage);
  }
};

// --- Chests for sale, after a boss ---

class BossPosChestWnd : public UIBaseWnd {
 public:
  BossPosChestWnd(LadderPath* path, const char* boughtNotice) : m_poPath(path) {
    Listen(this, boughtNotice, &BossPosChestWnd::OnRecvOpenBossChest);
    Listen(this, "NC_LADDER_BAG", &BossPosChestWnd::UpdateWnd);
  }

  void InitWnd(void*) override {
    LoadJsonFile("Normal_Starcraft_Discovery_Baoxiang.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    FindWidgets({{"Button_Tips_Next", Ui::Hidden},
                 {"Button_Tips_Confirm_1", &BossPosChestWnd::OnBuyOne},
                 {"Button_Tips_Confirm_2", &BossPosChestWnd::OnBuySeveral}});
  }

  void UpdateWnd() override {
    const auto offer = m_poPath->GetRules().offer(m_poPath->getCurFloor());
    const tagSTblItemCount* const price = m_poPath->GetChestPrice();
    if (!offer || !price) return;
    m_oRoot["AtlasLabel_Text_Num"].Text(offer->value);
    m_oRoot["Image_Cost_Item_Icon_1"].Image(PricePicture(*price));
    m_oRoot["Label_Cost_Item_Num_1"].Text(price->Count);
    const ItemCounts items = PackageItems(offer->package);
    for (size_t i = 0; i < 4; ++i) {
      const Ui name = m_oRoot[Format("Label_Icon_Shape_Item%d", i + 1)].Show(i < items.size());
      if (i >= items.size()) continue;
      name.Text(ItemName(items[i].m_nItem));
      ShowItem(m_oRoot[Format("Panel_Icon_Shape_Item%d", i + 1)], items[i].m_nItem);
    }
  }

 private:
  static std::string PricePicture(const tagSTblItemCount& price) {
    return Format("dailyicon/%d.png", price.ItemID);
  }

  void OnRecvOpenBossChest(const tagGMPKG_WAR_BUY_ACK& answer) {
    m_poPath->m_nBought = answer.m_nBought;
    UpdateWnd();
  }

  void OnBuyOne() { m_poPath->GetRules().buyChests(1, NetCtrl::JustWait); }

  void OnBuySeveral() {
    constexpr Word kChestItem = 340;
    const tagSTblItemCount* const price = m_poPath->GetChestPrice();
    if (!price || m_poPath->GetChestsLeft() == 0) return Toast(1000229);
    CommonWnd::Get()->ShowMultiplyWnd(
        {.item = kChestItem,
         .most = m_poPath->GetChestsLeft(),
         .unitPrice = float(price->Count),
         .priceIcon = PricePicture(*price),
         .title = GetStr(2002246),
         .priceOf = [path = m_poPath](uint32_t count) { return path->GetChestsCost(count); },
         .onConfirm =
             [buy = m_poPath->GetRules().buyChests](uint32_t count) { buy(int(count), NetCtrl::JustWait); }});
  }

  const RefPtr<LadderPath> m_poPath;
};

// --- What the ranks earn ---

class RankRewardWnd : public UIBaseWnd {
 public:
  explicit RankRewardWnd(Byte kind) : m_nKind(kind) {}

  void InitWnd(void*) override {
    LoadJsonFile("Normal_Shikong_Rank_View.json");
    BindCloseButton();
    const Ui list = m_oRoot["ScrollView_Information"];
    m_oList.Bind(list, list["Panel_Build_List"], [kind = m_nKind](const Ui& row, size_t index) {
      const auto ranges = g_oTblRankReward.Get(kind);
      if (index < ranges.size())
        ShowRankRange(row, ranges[index].MinRank, ranges[index].MaxRank, ranges[index].Reward);
    });
  }

  void UpdateWnd() override { m_oList.Show(g_oTblRankReward.Get(m_nKind).size()); }

 private:
  Byte m_nKind;
  LongList m_oList;
};

}  // namespace

RefPtr<UIBaseWnd> makeSkyLadderPrepareWnd() { return make<SkyLadderPrepareWnd>(); }
RefPtr<UIBaseWnd> makeMysteryWarPrepareWnd() { return make<MysteryWarPrepareWnd>(); }
RefPtr<UIBaseWnd> makeSkyLadderBossPosChestWnd() {
  return make<BossPosChestWnd>(SkyLadderData::GetInstance(), "NC_SKY_LADDER_CHEST_BUY");
}
RefPtr<UIBaseWnd> makeMysteryWarBossPosChestWnd() {
  return make<BossPosChestWnd>(MysteryWarData::GetInstance(), "NC_MYSTERY_WAR_CHEST_BUY");
}
RefPtr<UIBaseWnd> makeSkyLadderRankRewardWnd() { return make<RankRewardWnd>(kSkyLadderRank); }
RefPtr<UIBaseWnd> makeMysteryWarRankRewardWnd() { return make<RankRewardWnd>(kMysteryWarRank); }
