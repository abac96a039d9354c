// What the towers give: by sweeps, in chests, and for achievements.
#include <algorithm>

#include "features/common/asking_wnd.h"
#include "features/common/drop_lists.h"
#include "features/common/window_words.h"
#include "features/tower/tower_actions.h"
#include "features/tower/tower_wnds.h"
#include "model/daily_data.h"
#include "net/packets/daily.h"
#include "tables/base_tables.h"
#include "tables/shop_tables.h"
#include "tables/welfare_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_got_view.h"
#include "ui/list_actions.h"
#include "ui/shader_effects.h"

using namespace engine;

// --- Sweeps ---

TowerSweepWnd::TowerSweepWnd(Tower* tower) : m_poTower(tower) { setIsPreLoadWnd(true); }

void TowerSweepWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Sweep.json");
  const Ui panel = m_oRoot["Panel_Sweep_Type1"].Show();
  FindWidgets({{"Panel_Sweep_Type2", Ui::Hidden},
               {"Button_Tips_Close", &TowerSweepWnd::OnClose},
               {"Panel_Sweep_Botttom2", Ui::In{panel}, Ui::Hidden}});
  panel["Panel_Sweep_Botttom1"].Show()["Button_Search"].Tap(this, &TowerSweepWnd::handleNextButtonTouched);
  m_oList.Bind(m_oRoot["ScrollView_List"], m_oRoot["Panel_Sweep_List1"]);
}

void TowerSweepWnd::RequestData(std::function<void()> onDone) {
  if (home().IsReopening()) return DismissWnd(this);  // only the player's own opening sweeps
  const auto take = [this, onDone](const Tower::SweptCamps& camps) {
    m_oSwept = camps;
    onDone();
  };
  m_poTower->Sweep(guarded(this, take), guarded(this, [this] { DismissWnd(this); }));
}

void TowerSweepWnd::UpdateWnd() {
  const auto camps = std::exchange(m_oSwept, {});
  if (!camps) return;
  m_oList.Show(camps->size(), [&camps](const Ui& row, size_t i) {
    row["Label_Sweep_Text"].Text(GetStr(1000534, (*camps)[i].m_nCamp));
    FillSlots(row, (*camps)[i].m_oVecRewardItem, 5);
  });
  constexpr float step = 0.1f, seconds = 0.4f;
  m_oList.SlideIn(step, seconds);
  m_bSliding = true;
  after(
      step * float(camps->size()) + seconds, [this] { m_bSliding = false; }, "sliding");
  if (m_poTower->IsSweepable()) OpenDialog(m_poTower->GetKind().chestWnd);
}

void TowerSweepWnd::handleNextButtonTouched() {
  constexpr uint32_t notPassedYet = 1000132;
  if (m_bSliding) return;
  const Tower::Done sweep = guarded(this, [this] {
    if (!m_poTower->IsSweepable()) return Toast(notPassedYet);
    RequestData([this] { UpdateWnd(); });
  });
  if (!m_poTower->IsSweepable() || !m_poTower->IsCleared()) return sweep();  // the chests have led on already
  m_poTower->EnterNextLevel(sweep);
}

void TowerSweepWnd::OnClose() { CloseTopDialog(); }

// --- Chests ---

void TowerChestWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Starcraft_Discovery_Baoxiang.json");
  FindWidgets({{"Button_Tips_Next", &TowerChestWnd::OnNextFloor},
               {"Button_Tips_Confirm_2", &TowerChestWnd::OnBuyMany}});
  m_oRoot["Button_Tip_Close"].Tap(CloseTopDialog);
  m_oRoot["Button_Tips_Confirm_1"].Tap([tower = m_poTower] { tower->BuyChests(1); });
  Listen(this, "NC_BOSS_TOWER_CHEST_BUY", &TowerChestWnd::UpdateWnd);
  Listen(this, Tower::kBagNotice, &TowerChestWnd::UpdateWnd);
}

int TowerChestWnd::GetBought() const { return std::max(m_poTower->m_oBag.m_nBought, 0); }

Word TowerChestWnd::GetPriceKind() const { return Word(GetParamInt32(m_poTower->GetKind().chestPriceParam)); }

static std::string PriceIcon(const CTblRefresh::CItem& price) {
  return Format("dailyicon/%d.png", price.Cost1[0].ItemID);
}

// Past the last price, that one stays.
void TowerChestWnd::UpdateWnd() {
  const auto floor = m_poTower->GetFloor();
  const auto* const price =
      g_oTblRefresh.Get(GetPriceKind(), Word(std::min(GetBought(), int(RefreshSteps(GetPriceKind())) - 1)));
  if (!floor || !price || price->Cost1.empty()) return;
  m_oRoot["Image_Cost_Item_Icon_1"].Image(PriceIcon(*price));
  m_oRoot["Label_Cost_Item_Num_1"].Text(price->Cost1[0].Count);
  m_oRoot["AtlasLabel_Text_Num"].Text(floor->chestValue);
  ItemCounts items = PackageItems(floor->chestPackage);
  items.resize(4);
  for (int slot = 1; const auto [item, count] : items) {
    FillSlot(m_oRoot[Format("Panel_Icon_Shape_Item%d", slot)], item);
    m_oRoot[Format("Label_Icon_Shape_Item%d", slot++)].Show(item != 0).Text(ItemName(item));
  }
}

void TowerChestWnd::OnBuyMany() {
  constexpr Word chestItem = 340;
  const Word kind = GetPriceKind();
  const int left = int(RefreshSteps(kind)) - GetBought();
  const auto* const price = left > 0 ? g_oTblRefresh.Get(kind, Word(GetBought())) : nullptr;
  if (!price || price->Cost1.empty()) return Toast(1000229);
  const auto priceOf = [kind, bought = GetBought()](uint32_t count) {
    int64_t sum = 0;
    for (uint32_t i = 0; i < count; ++i) {
      if (const auto* row = g_oTblRefresh.Get(kind, Word(bought + int(i))))
        for (const tagSTblItemCount& cost : row->Cost1) sum += cost.Count;
    }
    return int(std::min<int64_t>(sum, INT32_MAX));
  };
  CommonWnd::Get()->ShowMultiplyWnd(
      {.item = chestItem,
       .most = uint32_t(std::min(left, UINT8_MAX)),
       .unitPrice = float(price->Cost1[0].Count),
       .priceIcon = PriceIcon(*price),
       .title = GetStr(2002246),
       .priceOf = priceOf,
       .onConfirm = [tower = m_poTower](uint32_t count) { tower->BuyChests(Byte(count)); }});
}

void TowerChestWnd::OnNextFloor() {
  CloseTopDialog();
  AskForNextFloor(*m_poTower, AfterNextFloor());
}

// --- Achievements ---

TowerAchievement::TowerAchievement(Tower* tower, const Ui& root, std::function<void()> onShown)
    : m_poTower(tower), m_oRoot(root), m_pfShown(std::move(onShown)) {
  RunSignalEffect(root["Image_Bonous_Bg"]);
  root["Button_Tips_Confirm"].Tap(this, &TowerAchievement::handleGetButtonTouched);
}

void TowerAchievement::UpdateWnd() {
  Ask(this, tagGMPKG_ACHIEVE_DATA_REQ(), [this](const tagGMPKG_ACHIEVE_DATA_ACK& answer) {
    if (!Accepted(answer)) return;
    Show();
    if (m_pfShown) m_pfShown();
  });
}

// The first step that is reached and not claimed, or else the next to reach.
void TowerAchievement::Show() const {
  const Tower::Kind& kind = m_poTower->GetKind();
  const auto steps = g_oTblAchieve.Get(kind.achievement);
  if (steps.empty()) return;
  const auto* const state = DailyData::GetInstance()->GetAchievementStateByID(kind.achievement);
  const size_t claimed = state ? state->m_nStep : 0,
               reached = state ? size_t(std::max(state->m_nProgress, 0)) : 0;
  const size_t shown = std::min(claimed, reached);
  const auto* const step = shown < steps.size() ? &steps[shown] : nullptr;
  const bool waits = step && claimed < reached;
  player().m_oStatFlags.m_nFlag[kind.achievementFlag] = waits;
  if (Node* boss = m_oRoot["Image_Bonous_Boss_Bg"].Get()) boss->removeAllChildren();
  m_oRoot["Image_Bonous_Boss_Pass"].Show(waits);
  m_oRoot["Image_All_Clear"].Show(!step);
  m_oRoot["Button_Tips_Confirm"].Show(step).Enable(waits).Gray(!waits);
  m_oRoot["Label_Tag_Object"].Text(step ? step->Name : "");
  if (!step) m_oRoot["Label_Tag_Name"].Text("");
  FillSlots(m_oRoot, step ? ToItemCounts(step->Reward) : ItemCounts(), 6);
}

void TowerAchievement::handleGetButtonTouched() {
  Ask(this, tagGMPKG_ACHIEVE_REWARD_REQ{m_poTower->GetKind().achievement},
      [this](const tagGMPKG_ACHIEVE_REWARD_ACK& answer) {
        if (!Accepted(answer)) return;
        ItemGotView::ShowWithItems(answer.m_oVecItem);
        UpdateWnd();
      });
}
