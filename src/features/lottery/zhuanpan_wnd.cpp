// The prize wheel. Its spins come in stages, which the day's recharge opens, and fill three chests.
#include <algorithm>

#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/common/asking_wnd.h"
#include "features/common/drop_lists.h"
#include "features/common/reward_offer.h"
#include "features/common/shortcuts.h"
#include "model/new_point_data.h"
#include "net/packets/events.h"
#include "tables/welfare_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_got_view.h"
#include "ui/item_object.h"
#include "ui/motions.h"

using namespace engine;

namespace {
using Stage = CTblZhuanPan::CItem;
constexpr size_t kWheelSlots = 8, kChests = 3;
constexpr int kUnlockValue = 150, kSlotAngle = 45, kFullTurns = 1800;

constexpr const char* kChestPictures[kChests][3] = {
    {"green_treasure", "green_treasure_fill", "green_treasure_open"},
    {"blue_treasure", "blue_treasure_fill", "blue_treasure_open"},
    {"diamond_treasure", "diamond_treasure_open_fill", "diamond_treasure_open"}};

// The chests stand at uneven places on the bar.
int chestProgress(int spins) {
  static constexpr int kPlaces[] = {0, 30, 58, 100};
  const auto chests = g_oTblZhuanPanLeJi.Rows();
  const size_t count = std::min(chests.size(), kChests);
  for (size_t i = 0; i < count; ++i) {
    const int from = i ? chests[i - 1].LeJiTimes : 0, to = chests[i].LeJiTimes;
    if (spins < to) return kPlaces[i] + (spins - from) * (kPlaces[i + 1] - kPlaces[i]) / (to - from);
  }
  return kPlaces[count];
}

// Of this stage and of those behind it that are paid for.
int spinsLeft(const Stage& current, int spins, Int recharged) {
  int open = 0;
  for (const Stage& stage : g_oTblZhuanPan.Rows()) {
    if (stage.ID > current.ID && recharged < stage.TodayCZ) break;
    open += stage.Times;
  }
  return open - spins;
}

class ZhuanpanWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_ZhuanPan_Root.json");
    CloseOnTap(m_oRoot["Button_Fanhui"]);
    FindWidgets({{"Button_Loti", m_oSpin, &ZhuanpanWnd::TouchDecry},
                 {"Image_Loti", m_oSpinLabel},
                 {"Label_Tips", m_oTips},
                 {"Image_Dial_Bg", m_oDial},
                 {"Panel_Icon_Shape_Item%d", m_oSlots},
                 {"Image_Treasure_Chests%d", m_oChests, &ZhuanpanWnd::TouchReward}});
    m_oRoot["ProgressBar_Progress_Bar"].Percent(0);
    BindExtraLayout();
    NewPointData::GetInstance()->Mark(kSystemZhuanpan);
    Listen(this, "NC_SYSTEM_RCG", &ZhuanpanWnd::AskForData);
  }

  void ReceiveData(void* record) override {
    const auto& answer = *static_cast<tagGMPKG_ZHUANPAN_DATA_ACK*>(record);
    if (!Opens(answer)) return;
    m_oData = answer;
    updateZhuanPan();
  }

 private:
  void AskForData() override { SendAndWait(tagGMPKG_ZHUANPAN_DATA_REQ()); }
  bool NeedsRecharge(const Stage& stage) const {
    return stage.ID > 1 && m_oData.m_nRecharged < stage.TodayCZ;
  }
  ChestState StateOf(const CTblZhuanPanLeJi::CItem& chest) const {
    return ChestStateOf(m_oData.m_nTotalDrawn >= chest.LeJiTimes,
                        std::ranges::count(m_oData.m_oVecLeJiReward, chest.ID));
  }

  void updateZhuanPan() {
    ShowChests();
    if (m_bSpinning) return;
    const Stage* const stage = PrizeWheelAfter(m_oData.m_nDrawn);
    m_oSpin.Show(stage);
    if (!stage) {
      m_oTips.Text(GetStr(4000370));
      return;
    }
    if (m_oDial) m_oDial.Get()->setRotation(0);
    m_oVecPrize = PackageItems(stage->PackageID);
    m_oVecPrize.resize(std::min(m_oVecPrize.size(), kWheelSlots));
    for (size_t i = 0; i < kWheelSlots; ++i) {
      if (!m_oSlots[i].Show(i < m_oVecPrize.size()).IsShown()) continue;
      ItemObject* const icon = ShowItem(m_oSlots[i], m_oVecPrize[i].m_nItem, m_oVecPrize[i].m_nCount);
      icon->setScale(icon->getScale() * 0.75f);
      m_oIcons[i] = icon;
    }
    ShowStage(*stage);
  }

  void ShowChests() {
    m_oRoot["Label_Research_Num"].Text(m_oData.m_nTotalDrawn);
    SlideBarTo(m_oRoot["ProgressBar_Progress_Bar"], float(chestProgress(m_oData.m_nTotalDrawn)));
    const auto chests = g_oTblZhuanPanLeJi.Rows();
    for (size_t i = 0; i < std::min(chests.size(), kChests); ++i) {
      const ChestState state = StateOf(chests[i]);
      m_oRoot[Format("Label_Number%d", i + 1)].Text(chests[i].LeJiTimes);
      m_oChests[i].Image(Format("normalscene/checkpoint/%s.png", kChestPictures[i][size_t(state)]));
      RedPointOf(m_oChests[i]).Show(state == ChestState::Filled);
    }
  }

  // The first stage is opened by a value of the server's own.
  void ShowStage(const Stage& stage) {
    const Int unlocked = m_oData.m_nUnlockValue;
    const bool first = stage.ID <= 1, locked = first && unlocked < kUnlockValue,
               unpaid = NeedsRecharge(stage);
    m_oTips.Text(locked   ? GetStr(4000369, unlocked, kUnlockValue)
                 : first  ? GetStr(4000371, stage.Times - m_oData.m_nDrawn)
                 : unpaid ? GetStr(4000372, m_oData.m_nRecharged, stage.TodayCZ)
                          : GetStr(4000376, spinsLeft(stage, m_oData.m_nDrawn, m_oData.m_nRecharged)));
    m_oSpin.Gray(locked).Touchable(!locked);
    m_oSpinLabel
        .Image(unpaid ? "normalscene/zhuanpan/zhuanpan_cz_label.png"
                      : "normalscene/zhuanpan/zhuanpan_lot_label.png")
        .Gray(locked);
  }

  // --- A spin ---

  void TouchDecry() {
    const Stage* const stage = PrizeWheelAfter(m_oData.m_nDrawn);
    if (m_bSpinning || !stage) return;
    if (NeedsRecharge(*stage)) return OpenRechargeDialog();
    Ask(this, tagGMPKG_ZHUANPAN_LOTT_REQ(), [this](const tagGMPKG_ZHUANPAN_LOTT_ACK& answer) {
      if (!Accepted(answer)) return;
      m_oData.m_nDrawn = answer.m_nDrawn;
      m_oData.m_nTotalDrawn = answer.m_nTotalDrawn;
      if (answer.m_oVecItem.empty()) {
        updateZhuanPan();
      } else {
        Spin(answer.m_oVecItem.front());
      }
    });
  }

  void Spin(const tagGMDT_ITEM_COUNT& prize) {
    int angle = kFullTurns;
    Ui icon;
    for (size_t i = 0; i < m_oVecPrize.size(); ++i) {
      if (m_oVecPrize[i].m_nItem != prize.m_nItem || m_oVecPrize[i].m_nCount != prize.m_nCount) continue;
      angle = kFullTurns + 360 - kSlotAngle * int(i);
      icon = m_oIcons[i];
    }
    m_bSpinning = true;
    const float fifth = float(angle) / 5;
    Run(m_oDial, sequence({ease(Ease::In, rotateBy(1.5f, 2 * fifth)), rotateBy(1, 2 * fifth),
                           ease(Ease::Out, rotateBy(1.5f, fifth))}));
    Run(icon, sequence({wait(4), ease(Ease::BounceOut, scaleBy(0.8f, 1 / 0.75f, 1 / 0.75f))}));
    after(5, [this, prize] { showGotItem(prize); });
  }

  void showGotItem(const tagGMDT_ITEM_COUNT& prize) {
    const Ui layout = CommonWnd::ShowLayout("Normal_ZhuanPan_Get_Item.json");
    layout["Label_Item_Name"].Text(ItemName(prize.m_nItem));
    ShowPlainItem(layout["Panel_Icon_Shape_Item"].Show(), prize.m_nItem, prize.m_nCount);
    m_bSpinning = false;
    updateZhuanPan();
  }

  // --- The chests ---

  void TouchReward(int index) {
    const auto* const chest = g_oTblZhuanPanLeJi.Get(Byte(index + 1));
    if (!chest) return;
    ShowRewardOffer({.title = GetStr(4000373),
                     .items = chest->Reward,
                     .state = StateOf(*chest),
                     .refusal = GetStr(4000374),
                     .claim = guarded(this, [this, id = chest->ID] { getRewardNetReq(id); })});
  }

  void getRewardNetReq(Byte chest) {
    Ask(this, tagGMPKG_ZHUANPAN_LEJI_REQ{chest}, [this](const tagGMPKG_ZHUANPAN_LEJI_ACK& answer) {
      if (!Accepted(answer)) return;
      m_oData.m_nTotalDrawn = answer.m_nTotalDrawn;
      m_oData.m_oVecLeJiReward = answer.m_oVecLeJiReward;
      ItemGotView::ShowWithItems(answer.m_oVecItem);
      updateZhuanPan();
    });
  }

  tagGMPKG_ZHUANPAN_DATA_ACK m_oData;
  ItemCounts m_oVecPrize;
  Ui m_oSpin, m_oSpinLabel, m_oTips, m_oDial, m_oSlots[kWheelSlots], m_oIcons[kWheelSlots],
      m_oChests[kChests];
  bool m_bSpinning = false;
};
}  // namespace

RefPtr<UIBaseWnd> makeZhuanpanWnd() { return make<ZhuanpanWnd>(); }
