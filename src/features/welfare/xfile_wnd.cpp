// Secret files are decrypted on a dial of ten prizes; their number opens three chests.
#include <algorithm>
#include <cmath>

#include "engine/action.h"
#include "features/common/asking_wnd.h"
#include "features/common/plane_looks.h"
#include "features/common/prices.h"
#include "features/common/progress_chests.h"
#include "features/common/reward_offer.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/welfare/windows.h"
#include "model/daily_data.h"
#include "model/new_point_data.h"
#include "net/packets/daily.h"
#include "net/packets/events.h"
#include "tables/welfare_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_got_view.h"
#include "ui/text_colors.h"
#include "ui/tip_wnd.h"

using namespace engine;

namespace {
constexpr Word kFileItem = 214, kVipTask = 10;
constexpr size_t kFileSlots = 10, kFileChests = 3;

auto chests() {
  const auto rows = g_oTblXFileReward.Rows();
  return rows.first(std::min(rows.size(), kFileChests));
}

// The day's gift for the player's VIP level, which is one of the daily tasks.
void OnShowVipFeedbackClick() {
  static constexpr float kOffsets[3][3] = {{0}, {-60, 60}, {0, -60, 60}};
  const auto* const gift = g_oTblDailyVIP.Get(player().m_nVipLevel);
  if (!gift || gift->Reward.empty()) return OpenRechargeDialog();
  const Ui layout = CommonWnd::Get()->ShowCommonLayoutFromJsonFile(
      "Normal_Vip_Award.json", [] { SendAndWait(tagGMPKG_DAILY_REWARD_REQ{kVipTask}); });
  layout["AtlasLabel_Vip_Number"].Text(player().m_nVipLevel);
  ShowClaimable(layout["Button_Tips_Confirm"], DailyData::GetInstance()->GetDailyStateByID(kVipTask) == 1);
  const Ui shelf = layout["Panel_Item_Sell"];
  const size_t count = gift->Reward.size();
  for (size_t i = 0; i < 3; ++i) {
    const Ui slot = shelf[Format("Panel_Icon_Shape_Item%d", i + 1)].Show(i < count);
    if (!slot.IsShown()) continue;
    ShowPlainItem(slot, gift->Reward[i].ItemID);
    slot.Get()->setAnchor(0.5f, 0.5f);
    if (count <= 3) slot.Get()->setPosition(shelf.Get()->getCenter() + Vec2{kOffsets[count - 1][i], 40});
  }
}

class XFileWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_TechPlant_Root.json");
    CloseOnTap(m_oRoot["Button_Fanhui"]);
    FindWidgets({{"Panel_Tech_Touch", m_oDecrypt, &XFileWnd::TouchDecry},
                 {"Image_Treasure_Chests%d", m_oChests, &XFileWnd::TouchReward},
                 {"ProgressBar_Progress_Bar", m_oBar},
                 {"Image_Dial_Bg", m_oDial},
                 {"Image_Dial_Pointer", m_oPointer, Ui::Hidden, Ui::In{m_oDial}}});
    m_oBar.Percent(0);
    showChests();
    m_oRoot["Image_Vipfuli"].Tap(OnShowVipFeedbackClick);
    bindHelp();
    BindExtraLayout();
    NewPointData::GetInstance()->Mark(kSystemXFile);
    Listen(this, "NC_XFLIE_WND_VIP_FEEDBACK", &XFileWnd::OnVipFeedbackCallback);
  }

  void ReceiveData(void* state) override {
    m_oState = *static_cast<const tagGMPKG_XFILE_DATA_ACK*>(state);
    if (Opens(m_oState)) updateXFile();
  }

 private:
  void AskForData() override { SendAndWait(tagGMPKG_XFILE_DATA_REQ()); }
  ChestState stateOf(Int condition) const {
    return ChestStateOf(m_oState.m_nDecrypted >= condition,
                        std::ranges::count(m_oState.m_oVecDecryReward, condition) > 0);
  }

  void bindHelp() {
    const RefPtr<Node> help = m_oRoot["Panel_Tech_Help"].Show().Get();
    if (!help) return;
    help->remove();
    help->setPosition(-110, 15);
    m_oRoot["Button_Tech_Help"].Tap([help] { TipWnd::Get()->ShowTipNode(help, 1); });
  }

  void OnVipFeedbackCallback(const tagGMPKG_DAILY_REWARD_ACK& answer) {
    if (home().GetTopDialog() == this) ItemGotView::ShowWithItems(answer.m_oVecItem);
  }

  void take(const auto& answer) {
    m_oState.m_nFile = answer.m_nFile;
    m_oState.m_nDecrypted = answer.m_nDecrypted;
    m_oState.m_oVecLuckyList = answer.m_oVecLuckyList;
  }

  // --- Drawing ---

  void updateXFile() {
    const auto* const file = g_oTblXFile.Get(m_oState.m_nFile);
    if (!file) return;
    m_oRoot["Label_Item_Num"].Text(player().GetItemCountByID(kFileItem));
    m_oRoot["Label_Cost_Num"].Text(file->FileCost);
    m_oRoot["Label_Research_Num"].Text(m_oState.m_nDecrypted);
    m_oVecPrize = ToItemCounts(file->Drop);
    m_oVecPrize.insert(m_oVecPrize.begin(), {file->Mystery.ItemID, Int(file->Mystery.Count)});
    EmptySlots(m_oRoot, kFileSlots);
    ShowItems(m_oRoot, m_oVecPrize, kFileSlots);
    showChests();
    showLucky(0);
    showLucky(1);
    m_oDecrypt.Show();
  }

  void showChests() {
    SlideBarTo(m_oBar, std::floor(PercentOf(m_oState.m_nDecrypted,
                                            chests().empty() ? 0 : chests().back().Condition)));
    for (size_t i = 0; i < chests().size(); ++i) {
      const Int condition = chests()[i].Condition;
      const ChestState state = stateOf(condition);
      ShowProgressChest(m_oChests[i], i, state);
      RedPointOf(m_oChests[i]).Show(state == ChestState::Filled);
      m_oRoot[Format("Image_Num_Bg%d", i + 1)]["Label_Number"].Text(GetStr(2004016, condition));
    }
  }

  void showLucky(size_t line) {
    const Ui label =
        m_oRoot[Format("Label_Message%d", line + 1)].Show(line < m_oState.m_oVecLuckyList.size());
    if (!label.IsShown()) return;
    const auto& [name, kind, count] = m_oState.m_oVecLuckyList[line];
    label.Text(kind == kItemDiamond ? GetStr(1000497, name, kGoldText, count) : GetStr(1000498, name));
  }

  // --- The dial ---

  void TouchDecry() {
    if (m_oDial && m_oDial.Get()->runningActions() > 0) return;
    Ask(this, tagGMPKG_XFILE_DECRYPTION_REQ(), [this](const tagGMPKG_XFILE_DECRYPTION_ACK& answer) {
      if (!Accepted(answer)) return;
      take(answer);
      if (answer.m_oVecItem.empty()) {
        updateXFile();
      } else {
        spinTo(answer.m_oVecItem[0]);
      }
    });
  }

  // Of its last slot.
  int angleOf(Word item) const {
    int angle = 0;
    for (size_t slot = 1; slot < std::min(m_oVecPrize.size(), kFileSlots); ++slot) {
      if (m_oVecPrize[slot].m_nItem == item) angle = 360 - 36 * int(slot);
    }
    return angle;
  }

  // Five whole turns, and from where the last spin has left the dial on to the prize.
  void spinTo(const tagGMDT_ITEM_COUNT& won) {
    if (!m_oDial) return showGotItem(won);
    const int angle = angleOf(won.m_nItem);
    const float turn = float(1800 + (angle - std::exchange(m_nAngle, angle) + 360) % 360);
    m_oDial.Get()->run(
        sequence({ease(Ease::In, rotateBy(1.5f, 0.4f * turn)), rotateBy(1, 0.4f * turn),
                  ease(Ease::Out, rotateBy(1.5f, 0.2f * turn)), call([this] { m_oPointer.Show(); }), wait(1),
                  call([this, won] { showGotItem(won); })}));
  }

  void showGotItem(const tagGMDT_ITEM_COUNT& won) {
    const auto done = [got = m_oRoot["Panel_Tech_Get"]] { got.Hide(); };
    const Ui layout =
        CommonWnd::Get()->ShowCommonLayoutFromJsonFile("Normal_TechPlant_Get_Item.json", done, done);
    ShowItemTitle(layout["Label_Item_Name"], won.m_nItem);
    const Ui slot = layout["Panel_Icon_Shape_Item"].Show();
    EmptyPanel(slot);
    ShowPlainItem(slot, won.m_nItem, won.m_nCount);
    updateXFile();
  }

  // --- The chests ---

  void TouchReward(int chest) {
    if (size_t(chest) >= chests().size()) return;
    const Int condition = chests()[size_t(chest)].Condition;
    ShowRewardOffer({GetStr(2000099), chests()[size_t(chest)].Reward, stateOf(condition), GetStr(2000100),
                     guarded(this, [this, condition] { getRewardNetReq(condition); })});
  }

  void getRewardNetReq(Int condition) {
    Ask(this, tagGMPKG_XFILE_REWARD_REQ{condition}, [this](const tagGMPKG_XFILE_REWARD_ACK& answer) {
      if (!Accepted(answer)) return;
      take(answer);
      m_oState.m_oVecDecryReward = answer.m_oVecDecryReward;
      ShowGainsClosedByMask(answer.m_oVecItem);
      updateXFile();
    });
  }

  Ui m_oDecrypt, m_oChests[kFileChests], m_oBar, m_oDial, m_oPointer;
  tagGMPKG_XFILE_DATA_ACK m_oState;
  ItemCounts m_oVecPrize;  // by slot
  int m_nAngle = 0;        // at which the dial stands
};
}  // namespace

RefPtr<UIBaseWnd> makeXFileWnd() { return make<XFileWnd>(); }
