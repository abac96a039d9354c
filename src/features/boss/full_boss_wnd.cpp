// The world boss's window and its main page.
#include <algorithm>

#include "dialogs/base_widget.h"
#include "features/boss/full_boss_data.h"
#include "features/common/awaited.h"
#include "features/common/countdown.h"
#include "features/common/paged_wnd.h"
#include "features/common/shortcuts.h"
#include "tables/base_tables.h"
#include "tables/shop_tables.h"
#include "ui/item_count.h"
#include "ui/showcase.h"
#include "ui/tip_wnd.h"
#include "ui/ui_actions.h"

using normal_scene_ui::WidgetManager;

namespace {

class FullBossWnd : public PagedWnd {
 public:
  void InitWnd(void*) override {
    LoadPagedLayout("Normal_ServerBoss_Root.json");
    m_oRoot["Button_Active"].Tap([] { worldBoss().RequestRank("NC_HTTP_FULL_BOSS_RANK"); });
    m_oRoot["Button_Compound"].Tap([] { worldBoss().RequestRank("NC_HTTP_FULL_BOSS_REWARD"); });
    Listen(this, "NC_FULL_BOSS_SHOW_RANK", &FullBossWnd::OnRankDataCallback);
    Listen(this, "NC_FULL_BOSS_SHOW_REWARD", &FullBossWnd::OnRewardDataCallback);
  }

  void AskForData() override { worldBoss().RequestBag(); }

  void ReceiveData(void* record) override { Opens(*static_cast<tagGMPKG_FULL_BOSS_DATA_ACK*>(record)); }

  void Enter(bool opened) override {
    if (opened) PushPage(WidgetManager::kFullBoss);
  }

 private:
  void ShowButtonsOf(int page) override {
    for (const char* name : {"Button_Active", "Button_Compound"})
      m_oRoot[name].Show(page == WidgetManager::kFullBoss);
  }
  void OnRankDataCallback() { PushPage(WidgetManager::kFullBossRank); }
  void OnRewardDataCallback() { PushPage(WidgetManager::kFullBossReward); }
};

// Parameters: the kinds of refresh prices, and the price of a strengthening for gold.
constexpr Word kSnipePrices = 292, kDiamondPrices = 293, kGoldPrice = 294, kAttackPrices = 298;
enum Strengthening : Byte { kForGold = 1, kForDiamonds = 2 };

int freeTries(Word kind) {
  return int(std::ranges::count_if(g_oTblRefresh.Rows(), [kind](const auto& row) {
    return row.Type == kind && (row.Cost1.empty() || row.Cost1[0].Count == 0);
  }));
}

class FullBossMainWidget : public LayoutPage {
 public:
  bool init() override {
    if (!LoadJsonFile("Normal_ServerBoss_Appears.json")) return false;
    FindWidgets({{"Panel_ServerBoss_Top", m_oTop},
                 {"Panel_ServerBoss_Mid", m_oMiddle},
                 {"Panel_ServerBoss_Down", m_oBottom},
                 {"Panel_Bg_Eff", m_oBackground},
                 {"Button_Tips_Confirm", &FullBossMainWidget::OnGoClick}});
    m_oTop["Button_Help"].Tap(
        [] { TipWnd::Get()->ShowTipLayoutFromJsonFile("Normal_ServerBoss_Tips.json"); });
    m_oBottom["Button_Gold_Embrave"].Tap([] { SendAndWait(tagGMPKG_FULL_BOSS_QH_REQ{kForGold}); });
    m_oBottom["Button_Diamond_Embrave"].Tap([] {
      if (!IsSettling(GMPKG_FULL_BOSS_QH_REQ)) SendAndWait(tagGMPKG_FULL_BOSS_QH_REQ{kForDiamonds});
    });
    m_oDamageBonus.label = m_oBottom["Label_ServerBoss_Damage_Num"].Text(0);
    m_oRewardBonus.label = m_oBottom["Label_ServerBoss_Reward_Num"].Text(0);
    PlayArmature(m_oRoot["Button_Tips_Confirm"].Get(), "jujiliangzianniu", {.loop = true, .replace = true});
    Rest();
    Listen(this, "NC_FULL_BOSS_BAG", &FullBossMainWidget::UpdateWidget);
    Listen(this, "NC_FULL_BOSS_DATA_REFRESH", &FullBossMainWidget::OnDataRefreshCallback);
    every(0.1f, [this](float) {
      if (IsSniping() == m_bSniping) {
        ShowClock();
      } else {
        UpdateWidget();
      }
    });
    return true;
  }

  void UpdateWidget() override {
    m_bSniping = IsSniping();
    ShowPhase();
    ShowClock();
    ShowPrice();
    ShowStrengthening();
  }

 private:
  struct Bonus {
    Ui label;
    int shown = 0;
    void RollTo(int value) {
      if (std::exchange(shown, value) != value) RunRollNumberAction(label.Get(), 0, value);
    }
  };

  static bool IsSniping() { return FullBossData::GetPhase() == FullBossData::Sniping; }

  void ShowPhase() {
    constexpr int kMostTenths = 50;
    m_oTop["Panel_ServerBoss_Buzai"].Show(m_bSniping)["Label_ServerBoss_Top_Text2"].Text(
        "%.1f", std::min<int>(worldBoss().GetData().m_nSnipeValue, kMostTenths) * 0.1);
    m_oTop["Panel_ServerBoss_Zai"].Show(!m_bSniping)["Label_ServerBoss_Top_Text2"].Text(
        "%llu", worldBoss().GetData().m_nTotalDamage);
    m_oMiddle["Image_appears"].Show(m_bSniping);
    m_oMiddle["Image_attack"].Show(!m_bSniping);
    m_oBottom["Label_ServerBoss_Buzai"].Show(m_bSniping);
    m_oBottom["Panel_ServerBoss_Zai"].Show(!m_bSniping);
  }

  void ShowClock() {
    m_oTop[m_bSniping ? "Panel_ServerBoss_Buzai" : "Panel_ServerBoss_Zai"]["AtlasLabel_Time"].Text(
        ClockText(FullBossData::GetSecondsLeft()));
  }

  void ShowPrice() {
    const auto kind = Word(GetParamInt32(m_bSniping ? kSnipePrices : kAttackPrices));
    const Word made = m_bSniping ? worldBoss().GetData().m_nSniped : worldBoss().GetData().m_nUsed;
    std::vector<tagSTblItemCount> price;
    GetRefreshCost(kind, made, price);
    const bool free = price.empty() || price[0].Count < 1;
    m_oMiddle["Label_ServerBoss_Cishu"].Show(free).Text(GetStr(4000317, std::max(freeTries(kind) - made, 0)));
    m_oMiddle["Image_Diamond"].Show(!free)["Label_ServerBoss_Diamond_Num"].Text(free ? 0 : price[0].Count);
  }

  void ShowStrengthening() {
    const tagGMPKG_FULL_BOSS_DATA_ACK& bag = worldBoss().GetData();
    m_oDamageBonus.RollTo(bag.m_nGoldBonus + bag.m_nDiamondBonus);
    m_oRewardBonus.RollTo(worldBoss().GetRewardBonus());
    m_oBottom["Label_ServerBoss_Gold_Num"].Text(GetParamInt32(kGoldPrice));
    std::vector<tagSTblItemCount> price;
    GetRefreshCost(Word(GetParamInt32(kDiamondPrices)), bag.m_nDiamondInspired, price);
    if (!price.empty()) m_oBottom["Label_ServerBoss_Diamond_Num"].Text(price[0].Count);
  }

  void OnGoClick() {
    switch (FullBossData::GetPhase()) {
      case FullBossData::Sniping:
        if (!m_bShotPlays && !IsAwaited(GMPKG_FULL_BOSS_JUJI_REQ)) SendAndWait(tagGMPKG_FULL_BOSS_JUJI_REQ{});
        break;
      case FullBossData::Attack: SendAndWait(tagGMPKG_FULL_BOSS_ATTACK_START_REQ{}); break;
      case FullBossData::Gone: Toast(4000320); break;
    }
  }

  void Rest() {
    m_bShotPlays = false;
    PlayArmature(m_oBackground.Get(), "xuanwojuji", {.loop = true});
  }

  // A snipe or a strengthening was answered.
  void OnDataRefreshCallback(const Notice& result) {
    UpdateWidget();
    if (result.value != 0) return Rest();
    Toast(4000318);
    const auto rest = engine::guarded(this, [this](auto*, engine::MovementEvent event, const auto&) {
      if (event != engine::MovementEvent::Start) Rest();
    });
    m_bShotPlays = true;
    if (!PlayArmature(m_oBackground.Get(), "xuanwojuji", {.index = 1, .onMovement = rest})) Rest();
  }

  Ui m_oTop, m_oMiddle, m_oBottom, m_oBackground;
  Bonus m_oDamageBonus, m_oRewardBonus;
  bool m_bSniping = false, m_bShotPlays = false;
};

}  // namespace

engine::RefPtr<UIBaseWnd> makeFullBossWnd() { return engine::make<FullBossWnd>(); }
engine::RefPtr<normal_scene_ui::BaseWidget> makeFullBossMainWidget() {
  return engine::make<FullBossMainWidget>();
}
