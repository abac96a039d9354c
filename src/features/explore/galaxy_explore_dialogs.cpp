// The next area, the treasure hunt's lottery, and stamina for diamonds.
#include <algorithm>
#include <cstdlib>

#include "features/common/asking_wnd.h"
#include "features/common/countdown.h"
#include "features/common/drop_lists.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/explore/galaxy_explore_data.h"
#include "features/explore/wnds.h"
#include "model/campaign_data.h"
#include "net/packets/exploration.h"
#include "net/packets/welfare.h"
#include "tables/campaign_tables.h"
#include "tables/picks.h"
#include "ui/item_count.h"
#include "ui/item_got_view.h"
#include "ui/item_object.h"

using namespace engine;

namespace {

// --- Areas ---

class AreaPanel {
 public:
  void Bind(const Ui& panel) {
    m_oPanel = panel;
    const Ui list = panel["ScrollView_Drop_prop"], slot = list["Panel_Icon_Shape_Equip"];
    if (auto* const view = list.As<ScrollView>()) view->setDirection(ScrollView::Direction::Horizontal);
    if (Node* const node = slot.Get())
      node->setContentSize({node->getContentSize().width + 10, node->getContentSize().height});
    m_oList.Bind(list, slot, [this](const Ui& row, size_t i) {
      ShowItem(row, m_oDrops[i].m_nItem, m_oDrops[i].m_nCount);
    });
  }

  void Show(const CTblExplore::CItem* area) {
    m_oPanel.Show(area != nullptr);
    if (!area) return;
    const auto* const stage = g_oTblCampaign.Get(area->CampaignID);
    m_oPanel["Label_area_explore"].Text(area->Name);
    m_oPanel["Label_condition_require"].Text(
        stage ? GetStr(4000022, stage->ChapterID, (area->CampaignID + 9) % 10 + 1) : "");
    m_oPanel["Label_condition_require1"].Text(area->Gold);
    m_oPanel["Label_condition_require2"].Text(area->Exp);
    m_oDrops = AllGroupItems(area->PackageID);
    m_oList.Show(m_oDrops.size());
  }

 private:
  Ui m_oPanel;
  LongList m_oList;
  ItemCounts m_oDrops;
};

class GalaxyExploreSwitchArea : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Explore_Changearea.json");
    BindCloseButton();
    m_oCurrent.Bind(m_oRoot["Panel_Explore_Top"]);
    m_oNext.Bind(m_oRoot["Panel_Explore_Bottom"]);
    m_oRoot["Button_find_explore"].Tap(this, &GalaxyExploreSwitchArea::OnMove);
    Listen(this, "RECEIVE_GALAXY_EXPLORE_DATA", &GalaxyExploreSwitchArea::UpdateWnd);
    every(1, [this](float) { ShowCondition(); });  // after a lost line the campaign comes late
  }

  void UpdateWnd() override {
    const auto* const next = galaxy().GetNextArea();
    m_oCurrent.Show(galaxy().GetArea());
    m_oNext.Show(next);
    ShowCondition();
  }

 private:
  void ShowCondition() const {
    const auto* const next = galaxy().GetNextArea();
    if (!next) return;
    CampaignData& campaign = *CampaignData::GetInstance();
    const Word last = campaign.GetLastCampaign(1);
    const int reached = campaign.CheckCampaignIsPassed(last) ? last : last - 1;
    const bool locked = reached < next->CampaignID;
    m_oRoot["Label_condition_require_Process"].Show(locked).Text(
        GetStr(4000021, std::max(reached, 0), next->CampaignID));
    m_oRoot["Button_find_explore"].Gray(locked);
  }

  // The server tells why a locked one can't be had.
  void OnMove() {
    // A step under way may be the one that earns the reward.
    if (IsSettling(GMPKG_EXPLORE_SELECT_AREA_REQ) || IsAwaited(GMPKG_EXPLORE_REQ)) return;
    if (galaxy().IsRewardDue()) return ShowAcceptTeasureBoxWnd();  // it would be left behind
    if (const auto* const next = galaxy().GetNextArea())
      Ask(this, tagGMPKG_EXPLORE_SELECT_AREA_REQ{next->AreaID},
          [this](const tagGMPKG_EXPLORE_SELECT_AREA_ACK&) { UpdateWnd(); });
  }

  AreaPanel m_oCurrent, m_oNext;
};

// --- The treasure hunt: a light hops over the prizes and stops on the one that is won ---

class GalaxyExploreFindTreasure : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Lottery.json");
    BindCloseButton();
    FindWidgets({{"Label_Lottery_Count_Down", m_oCountDown},
                 {"Panel_Lottery_Prize_Bg%d", m_oPanels},
                 {"Image_Prize_Bg_Selected", m_oLight, Ui::In{m_oPanels[0]}},
                 {"Button_find_treasure", &GalaxyExploreFindTreasure::OnDraw}});
    m_oRoot["Button_find_treasure"].Show();
    for (const char* name : {"Panel_Diamond_Multi", "Button_Active"}) m_oRoot[name].Hide();  // the lottery's
    Listen(this, "RECEIVE_GALAXY_EXPLORE_DATA", &GalaxyExploreFindTreasure::SetLottCostText);
    setUpdating(true);
  }

  void UpdateWnd() override {
    LoadGemItemsData();
    SetLottCostText();
  }

  void update(float) override {
    const Dword left = galaxy().GetHuntSecondsLeft();
    m_oCountDown.Text(left > 0 ? SpacedClockText(left) : GetStr(4000003));
  }

 private:
  static constexpr size_t kPanels = 16;
  static constexpr int kHops = 15;
  static constexpr const char* kHopping = "hopping";

  void LoadGemItemsData() {
    m_oPrizes = AllGroupItems(galaxy().GetArea() ? galaxy().GetArea()->GemPackageID : 0);
    m_oPrizes.resize(std::min(m_oPrizes.size(), kPanels));
    const Node* const room = m_oPanels[0]["Panel_Icon_Shape_Lottery"].Get();
    for (size_t i = 0; i < m_oPrizes.size(); ++i) {
      ItemObject* const icon = ShowItem(m_oPanels[i], m_oPrizes[i].m_nItem, m_oPrizes[i].m_nCount);
      if (icon && room)
        icon->setScale(room->getContentSize().width / std::max(icon->getContentSize().width, 1.f));
    }
  }

  void SetLottCostText() {
    const int free = FreeGemDraws() - galaxy().m_oBag.m_nGemSearched;
    const auto* const next = galaxy().GetNextDraw();
    m_oRoot["Label_Lottery_Text"].Show(free > 0);
    m_oRoot["Label_Lottery_Number"].Show(free > 0).Text(free);
    m_oRoot["Panel_Diamond_One"].Show(free <= 0 && next)["AtlasLabel_Diamond_Number"].Text(
        next ? next->Diamond : 0);
    m_oRoot["Label_Yiyongjin_Text"].Show(!next);
  }

  void OnDraw() {
    if (isScheduled(kHopping)) return;
    if (!galaxy().GetNextDraw()) return Toast(4000018);
    Ask(this, tagGMPKG_EXPLORE_GEM_REQ{}, [this](const tagGMPKG_EXPLORE_GEM_ACK& answer) {
      if (!Accepted(answer)) return;
      every(
          0.1f, [this, won = answer.m_oVecItem, step = 0](float) mutable { RandomSelectTime(step++, won); },
          kHopping, kHops + 2);
    });
  }

  void RandomSelectTime(int step, const ItemCounts& won) {
    if (step > kHops) {
      ItemGotView::ShowWithItems(won);
      return SetLottCostText();
    }
    const auto isWon = [&](const tagGMDT_ITEM_COUNT& prize) {
      return !won.empty() && prize.m_nItem == won[0].m_nItem && prize.m_nCount == won[0].m_nCount;
    };
    const size_t prize = step == kHops ? size_t(std::ranges::find_if(m_oPrizes, isWon) - m_oPrizes.begin())
                                       : size_t(std::rand()) % std::max<size_t>(m_oPrizes.size(), 1);
    if (prize < m_oPrizes.size() && m_oPanels[prize] && m_oLight)
      m_oPanels[prize].Get()->add(m_oLight.Show().Get(), -1);
  }

  Ui m_oCountDown, m_oPanels[kPanels], m_oLight;
  ItemCounts m_oPrizes;
};

// --- Stamina items: a gift whose price rises with the day's purchases ---

class GalaxyExploreBuyStam : public AskingWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Welfare_Use.json");
    BindCloseButton();
    FindWidgets({{"Button_Tips_Confirm", &GalaxyExploreBuyStam::OnBuy}});
    m_oRoot["Button_Tips_Cancel"].Tap([] {
      if (!GetHeld()) return Toast(4000019);
      GalaxyExploreData::UseStaminaItems(1);
    });
    for (const auto& [button, by] :
         {std::pair{"Button_Sold_Minus", -1}, {"Button_Sold_Add", 1}, {"Button_Sold_Max", 255}})
      m_oRoot[button].Tap(guarded(this, [this, by = by] { Choose(m_nChosen + by); }));
    ShowItem(m_oRoot["Panel_Icon_Shape_Item"], GalaxyExploreData::GetStaminaItem());
    m_oRoot["Label_Icon_Name"].Text(ItemName(GalaxyExploreData::GetStaminaItem()));
    Listen(this, "NC_WELFARE_BUY_ITEM", &GalaxyExploreBuyStam::OnBought);
    Listen(this, "NC_ITEM_USE_NOTIFY", &GalaxyExploreBuyStam::OnUsed);
  }

  void ReceiveData(void* record) override {
    const auto& answer = *static_cast<tagGMPKG_FULI_GIFT_DATA_ACK*>(record);
    if (answer.m_nResult == 0 && answer.m_nKind != kLimitedGifts) return;
    TakeBought(answer.m_oVecGift);
    if (Opens(answer)) UpdateWnd();
  }

  void UpdateWnd() override {
    m_oRoot["Label_Icon_Number"].Text(GetHeld());
    Choose(m_nChosen);
  }

 private:
  static constexpr Byte kLimitedGifts = 1, kGift = GalaxyExploreData::kStaminaGift;

  static uint32_t GetHeld() { return GetItemCountById(GalaxyExploreData::GetStaminaItem()); }

  void AskForData() override { SendAndWait(tagGMPKG_FULI_GIFT_DATA_REQ{kLimitedGifts}); }

  void TakeBought(const std::vector<tagGMDT_FULI_GIFT>& gifts) {
    if (const auto* const gift = tables::firstOf(gifts, &tagGMDT_FULI_GIFT::m_nGift, kGift))
      m_nBought = gift->m_nBought;
  }

  void Choose(int count) {
    const int left = std::clamp(GalaxyExploreData::GetStaminaPurchaseLimit() - m_nBought, 0, int{UINT8_MAX});
    m_nChosen = std::clamp(count, 0, left);
    m_oRoot["Label_Sold_Num"].Text(m_nChosen);
    m_oRoot["AtlasLabel_Diamond_Number"].Text(GalaxyExploreData::GetStaminaCost(m_nBought, m_nChosen));
  }

  void OnBuy() {
    if (m_nChosen == 0 || IsSettling(GMPKG_FULI_GIFT_BUY_REQ)) return;  // the next one has another price
    if (player().m_nDiamond < GalaxyExploreData::GetStaminaCost(m_nBought, m_nChosen)) return Toast(1000212);
    SendAndWait(tagGMPKG_FULI_GIFT_BUY_REQ{kLimitedGifts, kGift, Byte(m_nChosen)});
  }

  void OnBought(const tagGMPKG_FULI_GIFT_BUY_ACK& answer) {
    TakeBought(answer.m_oVecGift);
    UpdateWnd();
  }

  void OnUsed() {
    UpdateWnd();
    Toast(4000020);
    galaxy().RequestData();
  }

  int m_nBought = 0, m_nChosen = 0;
};

}  // namespace

RefPtr<UIBaseWnd> makeGalaxyExploreSwitchArea() { return make<GalaxyExploreSwitchArea>(); }
RefPtr<UIBaseWnd> makeGalaxyExploreFindTreasure() { return make<GalaxyExploreFindTreasure>(); }
RefPtr<UIBaseWnd> makeGalaxyExploreBuyStam() { return make<GalaxyExploreBuyStam>(); }
