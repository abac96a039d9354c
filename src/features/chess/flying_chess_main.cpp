// The board. The answer to a throw becomes a list of steps, each begun when the one before is over.
#include <deque>

#include "battle/barrage/random.h"
#include "dialogs/base_widget.h"
#include "engine/action.h"
#include "engine/skeleton.h"
#include "features/chess/chess_dialogs.h"
#include "features/chess/chess_rules.h"
#include "features/common/awaited.h"
#include "features/common/paged_wnd.h"
#include "features/common/rank_rows.h"
#include "features/common/shortcuts.h"
#include "net/packets/flying_chess.h"
#include "net/packets/rank.h"
#include "tables/base_tables.h"
#include "tables/rival_tables.h"
#include "ui/common_wnd.h"
#include "ui/global_logic_data.h"
#include "ui/item_got_view.h"
#include "ui/message_wnd.h"
#include "ui/motions.h"
#include "ui/showcase.h"
#include "ui/text_colors.h"

using namespace engine;

namespace {

using Throw = tagGMPKG_FLYING_CHESS_GO_ACK;

void showWin(Dword points, Dword honor) {
  const Ui dialog = CommonWnd::ShowLayout("Normal_FlashLudo_Win.json");
  dialog["Label_Text_jifen"].Text(points);
  dialog["Label_Text2_rongyu"].Text(honor);
}

class FlyingChessMain : public LayoutPage {
 public:
  bool init() override {
    if (!LoadJsonFile("Normal_FlashLudo_Main.json")) return false;
    InitChessBoard();
    InitChessWidget();
    Listen(this, "NC_FLYING_CHESS_GO", &FlyingChessMain::OnDiceClickCallback);
    SendAndWait(tagGMPKG_RANK_REQ{kOwnChessRank});
    return true;
  }

  // A throw that was being shown isn't taken up again: the bag has its outcome.
  void Enter() override {
    LayoutPage::Enter();
    m_oSteps.clear();
    m_bMoving = false;
  }

  void UpdateWidget() override {
    if (IsIdle()) PlacePieces();  // a lost throw may have moved them
  }

  void update(float) override {
    m_oDice.Text(chessBag().m_nDice);
    m_oPoints.Text(chessBag().m_nPoint);
    m_oRank.Text(ChessRankText());
    m_oRedPoint.Show(chessBag().HasIntegrationRP());
    while (!m_oSteps.empty() && !m_bMoving && !CommonWnd::Get()->isEnabled() &&
           !IsAwaited(GMPKG_FLYING_CHESS_BUY_REQ)) {  // its answer closes what was bought from
      const auto step = std::move(m_oSteps.front());
      m_oSteps.pop_front();
      m_bWalking = false;
      step();
    }
  }

 private:
  void InitChessBoard() {
    static constexpr const char* pieces[] = {"Image_Qizi_Green", "Image_Qizi_Red", "Image_Qizi_Yellow",
                                             "Image_Qizi_Blue"};
    m_oBoard = m_oRoot["Panel_pos"];
    for (int color = 0; color < kChessColors; ++color) {
      m_oPieces[color] = m_oRoot[pieces[color]];
      if (m_oBoard && m_oPieces[color]) m_oBoard.Get()->add(m_oPieces[color].Get(), 1);
      m_oRoot[Format("Label_Name_%d", color + 1)].Text(
          color == 0 ? player().m_strRoleName
                     : RobotNameOf(RandValue(unsigned(g_oTblRobotName.Rows().size()))));
    }
    m_oRoot["Image_Touxiang_Green"].Image(HeadPicture(player().m_nHead));
  }

  void InitChessWidget() {
    FindWidgets({{"Label_DiceNum_0", m_oDice},
                 {"Label_Rank_0", m_oRank},
                 {"Label_Jifen_0", m_oPoints},
                 {"CheckBox_ten", m_oTen},
                 {"Button_ControlDice", &FlyingChessMain::OnRemoteDiceClick},
                 {"Button_Dice", &FlyingChessMain::OnDiceClick}});
    m_oRedPoint =
        m_oRoot["Button_Jifen"].Tap([] { OpenDialog(kDialogFlyingChessIntegration); })["Image_information"];
    m_oRoot["Button_Add"].Tap(ShowBuyDice);
    m_oRoot["Button_Help"].Tap([] { CommonWnd::ShowLayout("Normal_FlashLudo_Tips.json"); });
    m_oRoot["Button_Shop"].Tap([] { OpenDialog(kDialogFlyingChessHonorStore); });
    PlayArmature(m_oRoot["Button_Dice"].Get(), "eff_feijishaizifaguang", {.loop = true, .additive = false});
  }

  Node* GetCell(int color, int position) const {
    const std::string name = ChessCellName(color, position);
    return name.empty() || !m_oPieces[color] ? nullptr : m_oBoard[name].Get();
  }

  void PlacePieces() {
    for (int color = 0; color < kChessColors; ++color) {
      const auto& positions = chessBag().m_oVecPos;
      const Node* const cell =
          GetCell(color, size_t(color) < positions.size() ? positions[size_t(color)] : 0);
      if (cell) Place(Still(m_oPieces[color]), cell->getPosition());
    }
  }

  // --- Throwing ---

  bool IsIdle() const { return m_oSteps.empty() && !m_bMoving; }

  void Go(Byte count, Byte face) {
    m_bRemote = face != 0;
    SendAndWait(tagGMPKG_FLYING_CHESS_GO_REQ{count, face});
  }

  void OnDiceClick() {
    constexpr Word kTenThrowsVipParam = 284;
    if (!IsIdle()) return;
    if (chessBag().m_nDice == 0) return ShowBuyDice();
    if (!m_oTen.IsSelected()) return Go(1, 0);
    if (player().m_nVipLevel >= GetParamInt32(kTenThrowsVipParam)) {
      Go(10, 0);
    } else {
      SHOW_VIP_MESSAGE();
    }
  }

  void OnRemoteDiceClick() {
    if (m_bMoving && m_bWalking) return;
    if (!IsIdle()) return Toast(4000265);
    ShowRemoteDice(guarded(this, [this](Byte face) { Go(1, face); }));
  }

  // --- Showing what came of it ---

  void Then(std::function<void()> step) { m_oSteps.push_back(std::move(step)); }

  void OnDiceClickCallback(const Throw& answer) {
    const bool single = answer.m_nCount == 1;
    m_oSteps.clear();
    if (single) {
      RollDie(answer.m_oGoResult.m_nFace);
      for (const auto& step : answer.m_oGoResult.m_oVecPathReport) Then([this, step] { WalkPath(step); });
    } else {
      PlacePieces();
      ItemGotView::ShowWithItems(answer.m_oVecItem);
    }
    const auto [winPoints, winHonor, won] = answer.m_oEncounterResult;
    if (won) Then(std::bind(showWin, winPoints, winHonor));
    Then([this, answer] { ShowGains(answer); });
    if (single) return Then([this, answer] { Land(answer); });
    ThenVisit(answer.m_oMultipleGoResult.m_oVecChestID, kChessChest, ProcChestEvent);
    ThenVisit(answer.m_oMultipleGoResult.m_oVecLotteryID, kChessLottery, ProcLotteryEvent);
  }

  void RollDie(Byte face) {
    const auto settle = guarded(this, [this](Skeleton* die, MovementEvent event, const std::string&) {
      if (event == MovementEvent::Start) return;
      m_bMoving = false;
      die->remove();
    });
    m_bMoving = PlayArmature(m_oBoard.Get(), m_bRemote ? "eff_feijiyaokongshaizi" : "eff_feijishaizi",
                             {.scale = 2, .index = face - 1, .additive = false, .onMovement = settle});
  }

  void Play(Node& node, RefPtr<Action> action) {
    m_bMoving = true;
    node.run(sequence({std::move(action), call([this] { m_bMoving = false; })}));
  }

  void WalkPath(const tagGMDT_FLYING_CHESS_POS& step) {
    m_bWalking = true;
    if (const Node* const cell = GetCell(step.m_nPlayer, step.m_nPosition))
      Play(*m_oPieces[step.m_nPlayer].Get(), sequence({wait(0.1f), moveTo(0.2f, cell->getPosition())}));
  }

  void ShowGains(const Throw& answer) {
    if (answer.m_nGainPoint != 0 || answer.m_nGainHonor != 0) {
      GlobalLogicData::GetInstance()->getMessageWnd()->PushMessage(
          GetStr(4000261, kOrangeText, answer.m_nGainPoint, answer.m_nGainHonor),
          answer.m_oGoResult.m_nMultiple);
    }
    Play(*this, wait(0.5f));
  }

  void Land(const Throw& answer) {
    const ChessCell* const cell = g_oTblFlyingChess.Get(answer.m_oGoResult.m_nCell);
    const Vec2 middle = m_oBoard ? m_oBoard.Get()->getCenter() : Vec2();
    switch (cell ? cell->EventType : 0) {
      case kChessBattle:
        return ProcBattleEvent(answer.m_oGoResult.m_nSuccessFlag == 1, answer.m_oVecItem,
                               middle + Vec2{0, 60});
      case kChessPaper: return ProcPaperEvent(*cell);
      case kChessChest: return ProcChestEvent(*cell);
      case kChessLottery: return ProcLotteryEvent(*cell);
    }
  }

  // The cells that ten throws have passed.
  void ThenVisit(const std::vector<Byte>& cells, ChessEvent event, void (*visit)(const ChessCell&)) {
    for (const Byte id : cells) {
      Then([this, id, event, visit] {
        const ChessCell* const cell = g_oTblFlyingChess.Get(id);
        if (cell && cell->EventType == event) return visit(*cell);
        Toast(4000268);
        m_oSteps.clear();
      });
    }
  }

  Ui m_oBoard, m_oPieces[kChessColors], m_oDice, m_oRank, m_oPoints, m_oRedPoint, m_oTen;
  std::deque<std::function<void()>> m_oSteps;
  bool m_bMoving = false, m_bWalking = false, m_bRemote = false;
};

}  // namespace

RefPtr<normal_scene_ui::BaseWidget> makeFlyingChessMain() { return make<FlyingChessMain>(); }
