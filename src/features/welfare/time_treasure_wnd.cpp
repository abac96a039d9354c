// The windows of the treasure for time online.
#include <algorithm>

#include "effects/primitives/spiner.h"
#include "features/activity/event_wnd.h"
#include "features/common/awaited.h"
#include "features/common/drop_lists.h"
#include "features/common/shortcuts.h"
#include "features/welfare/time_treasure_data.h"
#include "net/packets/welfare_events.h"
#include "tables/welfare_tables.h"
#include "ui/item_got_view.h"
#include "ui/text_colors.h"

using namespace engine;

namespace {
constexpr size_t kSpots = 15;
constexpr Char kAnySpot = -1;

TimeTreasureData& timeTreasure() { return *TimeTreasureData::GetInstance(); }

void showStatus(const Ui& row, TimeTreasureData::Status status) {
  using Data = TimeTreasureData;
  row["Button_Get"].Show(status == Data::kLater || status == Data::kClaimable).Gray(status == Data::kLater);
  row["Image_Reward_State"].Show(status == Data::kClaimed);
  row["Panel_Time_Daojishi"].Show(status == Data::kCounting);
}

void playDigEffect(const Ui& spot, std::function<void()> done) {
  constexpr int kShovelTag = 198848;
  if (!spot) return done();
  RefPtr<Spiner> shovel = spot.Tagged(kShovelTag).As<Spiner>();
  if (!shovel) {
    shovel = Spiner::createWithFile("uieffect/chanziwa.json", "uieffect/chanziwa.atlas", 1);
    shovel->setPosition(spot.Get()->getCenter());
    spot.Get()->add(shovel.get(), 1, kShovelTag);
  }
  shovel->onMovement([done = std::move(done)](MovementEvent event, const std::string&) {
    if (event != MovementEvent::Start) done();
  });
  const auto names = shovel->getAnimations();
  shovel->play(names.empty() ? std::string() : names[0], 1);
}

class TimeTreasureWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_Time_Treasure.json");
    BindExtraLayout();
    CloseOnTap(m_oRoot["Button_Tips_Close"]);
    for (size_t i = 0; i < kSpots; ++i)
      m_oSpots[i] = m_oRoot[Format("Panel_Treasure_Item%d", i)].Tap([this, i] { digAt(i); });
    m_oRoot["Button_Dig"].Tap(this, &TimeTreasureWnd::digAnywhere);
    m_oRoot["Button_Treasure"].Tap([] { OpenDialog(kDialogTimeTreasurePreview); });
    m_oRoot["Label_Treasure_Time_Tips"].Text(GetStr(4000467, kLabelText, kPlainText, kLabelText));
    m_oSteps.Bind(m_oRoot["ScrollView_Reward_List"], m_oRoot["Panel_Reward_Item"]);
    every(0.16f, [this](float) { updateTime(); });
  }

  void Enter(bool opened) override {
    if (!opened) UpdateWnd();
  }

  void UpdateWnd() override {
    Ask(this, tagGMPKG_TIME_TREASURE_DATA_REQ(), [this](const tagGMPKG_TIME_TREASURE_DATA_ACK& answer) {
      if (answer.m_nResult != 0) return;
      updateDigTreasure();
      updateRewardList();
    });
  }

 private:
  // --- The steps ---

  void updateRewardList() {
    const auto steps = g_oTblTimeOnline.Rows();
    int64_t minutes = 0;
    m_oCounting = {};
    m_oSteps.Show(steps.size(), [&](const Ui& row, size_t index) {
      const TimeTreasureData::Status status = timeTreasure().getStatus(steps[index].ID);
      minutes += steps[index].OnlineTime;
      row["Label_Time"].Text(GetStr(4000468, minutes));
      row["Button_Get"].Tap(this, &TimeTreasureWnd::claim);
      ShowItems(row, ToItemCounts(steps[index].Reward), 4);
      showStatus(row, status);
      if (status == TimeTreasureData::kCounting) m_oCounting = row;
    });
    updateTime();
  }

  void updateTime() {
    const std::string left = timeTreasure().getOnlineTime();
    m_oCounting["Label_Time_Daojishi"].Text(left);
    if (left.empty()) showStatus(m_oCounting, TimeTreasureData::kClaimable);
  }

  void claim() {
    Ask(this, tagGMPKG_TIME_TREASURE_OL_REQ(), [this](const tagGMPKG_TIME_TREASURE_OL_ACK& answer) {
      if (answer.m_nResult != 0) return;
      ItemGotView::ShowWithItems(answer.m_oVecItem);
      UpdateWnd();
    });
  }

  // --- The field ---

  Ui spot(size_t position) const { return position < kSpots ? m_oSpots[position] : Ui(); }

  void updateDigTreasure() {
    for (const tagGMDT_TIME_TREASURE& dug : timeTreasure().m_oVecDigPos)
      ShowItem(spot(dug.m_nPosition).Touchable(false)["Panel_Item_Container"].Show(), dug.m_nItem,
               dug.m_nCount);
    m_oRoot["AtlasLabel_Dig_Times"].Text(timeTreasure().m_nDigsLeft);
  }

  bool beginDig() {
    if (m_bDigging || IsAwaited(GMPKG_TIME_TREASURE_DIG_REQ)) return false;
    m_bDigging = timeTreasure().m_nDigsLeft > 0;
    if (!m_bDigging) Toast(4000469);
    return m_bDigging;
  }

  void digAt(size_t position) {
    if (beginDig()) playDigEffect(spot(position), guarded(this, [this, position] { dig(Char(position)); }));
  }

  void digAnywhere() {
    if (beginDig()) dig(kAnySpot);
  }

  // Where the server chooses, the shovel comes after its answer.
  void dig(Char position) {
    m_bDigging = false;
    Ask(this, tagGMPKG_TIME_TREASURE_DIG_REQ{position},
        [this, position](const tagGMPKG_TIME_TREASURE_DIG_ACK& answer) {
          m_bDigging = answer.m_nResult == 0;
          if (!m_bDigging) return;
          playDigEffect(position == kAnySpot ? spot(answer.m_nPosition) : Ui(),
                        guarded(this, [this, found = answer.m_oVecItem] {
                          m_bDigging = false;
                          ItemGotView::ShowWithItems(found);
                          updateDigTreasure();
                        }));
        });
  }

  Ui m_oSpots[kSpots], m_oCounting;
  RowList m_oSteps;
  bool m_bDigging = false;  // the shovel moves
};

class TimeTreasurePreviewWnd : public PrizeGridWnd {
 public:
  void UpdateWnd() override {
    ItemCounts prizes = PackageItems(PackageOfParam(320));
    std::ranges::sort(prizes, std::ranges::greater(), &tagGMDT_ITEM_COUNT::m_nItem);
    const auto same = [](const auto& one, const auto& other) { return one.m_nItem == other.m_nItem; };
    prizes.erase(std::unique(prizes.begin(), prizes.end(), same), prizes.end());
    for (tagGMDT_ITEM_COUNT& prize : prizes) prize.m_nCount = -1;  // shows none
    showPrizes(prizes);
  }
};
}  // namespace

RefPtr<UIBaseWnd> makeTimeTreasureWnd() { return make<TimeTreasureWnd>(); }
RefPtr<UIBaseWnd> makeTimeTreasurePreviewWnd() { return make<TimeTreasurePreviewWnd>(); }
