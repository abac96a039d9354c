// The skin lottery's main window.
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "engine/action.h"
#include "features/activity/event_wnd.h"
#include "features/common/progress_chests.h"
#include "features/common/shortcuts.h"
#include "features/lottery/skin_lottery_data.h"
#include "net/packets/activity_kinds.h"
#include "tables/plane_tables.h"
#include "ui/item_got_view.h"
#include "ui/showcase.h"
#include "ui/tip_wnd.h"

using namespace engine;

namespace {
SkinLotteryData& skinLottery() { return *SkinLotteryData::GetInstance(); }

void blinkWhile(const Ui& arrow, bool on) {
  if (!arrow) return;
  arrow.Get()->stopAllActions();
  arrow.Get()->setOpacity(255);
  if (on) arrow.Get()->run(repeat(sequence({fadeOut(1), fadeIn(1)})));
}

class SkinLotteryWnd : public EventWnd {
 public:
  SkinLotteryWnd() : EventWnd(EventKind::SkinLottery) {}

  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_SkinLottery_Main.json");
    FindWidgets({{"Label_CountDown_Tips", m_oCaption},
                 {"Label_CountDown", m_oCountdown},
                 {"Panel_SkinLottery_Main", m_oMain},
                 {"Button_Arrow_Left", m_oLeft, Ui::In{m_oMain}},
                 {"Button_Arrow_Right", m_oRight, Ui::In{m_oMain}},
                 {"Image_tips", m_oChestGroup, Ui::In{m_oMain}},
                 {"Image_baoxiang", m_oChest, Ui::In{m_oChestGroup}}});
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    m_oRoot["Button_Preview"].Tap([this] { OpenDialogAt(kDialogSkinLotteryPreview, int(m_nLottery)); });
    m_oRoot["Button_Rank"].Tap([] { OpenDialog(kDialogSkinLotteryRank); });
    m_oRoot["Button_Count"].Tap([] { OpenDialog(kDialogSkinLotteryCount); });
    m_oChest.Tap([this] { OpenDialogAt(kDialogSkinLotteryTreasure, int(m_nLottery)); });
    m_oLeft.Tap([this] { turnTo(m_nLottery - 1); });
    m_oRight.Tap([this] { turnTo(m_nLottery + 1); });
    m_oMain["Button_One"].Tap([this] { drawLots(1); });
    m_oMain["Button_Ten"].Tap([this] { drawLots(10); });
    for (const char* name : {"Button_Tips", "Button_Tips_1"})
      m_oMain[name].Tap([] { TipWnd::Get()->ShowTipLayoutFromJsonFile("Normal_SkinLottery_Tips.json"); });
    Listen(this, "NC_SKIN_LOTTERY_ACK", &SkinLotteryWnd::onDrawn);
    Listen(this, "NC_SKIN_LOTTERY_REWARD", &SkinLotteryWnd::showChest);
    setUpdating(true);
  }

  void update(float) override {
    const int64_t now = player().GetCurServerTime(), end = skinLottery().getDeadline(),
                  lastDraw = skinLottery().getLotteryDeadline();
    m_oCaption.Text(GetStr(now > end ? 4000003 : 1001523));
    m_oCountdown.Show(now <= end).Text(EventTimeText((now <= lastDraw ? lastDraw : end) - now));
  }

 private:
  void ReceiveActInfo(const tagGMPKG_AMS_DATA_ACK& answer) override {
    skinLottery().SetSkinLotteryData(answer);
    const int64_t now = player().GetCurServerTime();
    if (skinLottery().getLotteryDeadline() < now && now <= skinLottery().getDeadline()) {
      Dismiss();
      OpenDialog(kDialogSkinLotteryRank);
      return;
    }
    ShowOnce();
    showDraws();
    showLottery();
  }

  void drawLots(Int count) const {
    if (IsAwaited(GMPKG_AMS_SKIN_LOTTERY_REQ)) return;
    Send(tagGMPKG_AMS_SKIN_LOTTERY_REQ{skinLottery().getActid(),
                                       skinLottery().GetLottery(m_nLottery).m_nIndex, count});
  }

  void onDrawn(const tagGMPKG_AMS_SKIN_LOTTERY_ACK& answer) {
    showDraws();
    showLottery();
    ItemGotView::ShowWithItems(answer.m_oVecItem, true);
  }

  void turnTo(size_t lottery) {
    if (lottery >= skinLottery().GetSkinLotteryCount()) return;
    m_nLottery = lottery;
    showLottery();
    m_oMain.Get()->run(sequence({fadeOut(0.2f), fadeIn(0.3f)}));
  }

  void showDraws() {
    const int64_t left = int64_t{skinLottery().GetTotalCount()} - skinLottery().GetTotalJoinedCount();
    m_oRoot["Label_Count"].Text("%d/%d", left, skinLottery().GetTotalCount());
    m_oMain["Button_One"]["common_new_information"].Show(left > 0 && left < 10);
    m_oMain["Button_Ten"]["common_new_information"].Show(left >= 10);
    for (const Ui& arrow : {m_oLeft, m_oRight}) blinkWhile(arrow, left > 0);
  }

  void showLottery() {
    const Int floor = skinLottery().GetLottery(m_nLottery).m_nTarget;
    m_oLeft.Show(m_nLottery > 0);
    m_oRight.Show(m_nLottery + 1 < skinLottery().GetSkinLotteryCount());
    m_oChestGroup["AtlasLabel"].Text(floor);
    m_oChestGroup["Label_count"].Text("%d/%d", skinLottery().GetLotteryState(m_nLottery).m_nCount, floor);
    showChest();
    const auto* const skin = g_oTblMemberSkin.Get(skinLottery().GetSkinIdByIndex(m_nLottery));
    Node* const stage = m_oMain["Panel_Skin"].Get();
    if (!skin || !stage) return;
    stage->removeAllChildren();
    PlayPlaneFollowActions(skin->MemberModel, stage);
  }

  void showChest() {
    const tagGMDT_AMS_INDEX mine = skinLottery().GetLotteryState(m_nLottery);
    const ChestState state =
        ChestStateOf(mine.m_nCount >= skinLottery().GetLottery(m_nLottery).m_nTarget, mine.m_nChestFlag != 0);
    ShowProgressChest(m_oChest, 2, state);
    ShowChestGlow(m_oChest, state == ChestState::Filled);
  }

  Ui m_oCaption, m_oCountdown, m_oMain, m_oLeft, m_oRight, m_oChestGroup, m_oChest;
  size_t m_nLottery = 0;
  OwnChoice m_oChoice{this, [this] { return int(m_nLottery); },
                      [this](int lottery) { turnTo(size_t(lottery)); }};
};
}  // namespace

RefPtr<UIBaseWnd> makeSkinLotteryWnd() { return make<SkinLotteryWnd>(); }
