// What the sky ladder and the mystery war make of the window that they share.
#include "effects/primitives/spiner.h"
#include "features/common/shortcuts.h"
#include "features/ladder/ladder_wnd.h"
#include "net/records/rank.h"
#include "ui/shader_effects.h"

using namespace engine;

namespace {

class SkyLadderWnd : public LadderWnd {
 public:
  SkyLadderWnd()
      : LadderWnd(*SkyLadderData::GetInstance(), {"Battle_HellLevel_Root.json", kSkyLadderRank,
                                                  kDialogSkyLadderStore, kDialogSkyLadderRankReward}) {}

 private:
  CampLineData::Points GetPoints() const override {
    return CampLineData::GetInstance()->GetPointPosBySkyLadderID(m_poPath->getCurFloor());
  }
  std::string GetCheckPointPicture(bool boss, bool) const override {
    return boss ? "normalscene/checkpoint/hell_checkpointboss_bg.png"
                : "normalscene/checkpoint/hell_checkpoint_bg.png";
  }
  void ShowFloor(const LadderFloor& floor) override {
    m_oFloorName.Text(floor.name);
    m_oProgress.Show(m_bMainShown);
    m_oRoot["AtlasLabel_Attribute"].Text(player().GetCombatPoint());
  }
  void OpenPrepare() override { OpenDialog(kDialogSkyLadderPrepare); }
};

// Its chests stand on the bosses, and a door opens on the preparation.
class MysteryWarWnd : public LadderWnd {
 public:
  MysteryWarWnd()
      : LadderWnd(*MysteryWarData::GetInstance(), {"Battle_MysteryWar_Root.json", kMysteryWarRank,
                                                   kDialogMysteryWarStore, kDialogMysteryWarRankReward}) {}

  void InitWnd(void* param) override {
    LadderWnd::InitWnd(param);
    FindWidgets({{"ScrollView_CheckPoint", m_oCheckPoints},
                 {"Panel_Root_Prepare", m_oPreparePanel, Ui::Hidden},
                 {"Button_Checkpoint_Chuji", m_oFight, Ui::Hidden},
                 {"Button_Open_Door", m_oDoorButton, &MysteryWarWnd::OnDoor}});
    m_poChestStand = m_oRoot["Image_Treasure_Bottom"].As<Widget>();
    if (m_oDoorButton) m_oDoorButton.Get()->setOpacity(0);
    m_oRoot["Image_Bottom_Bg"].Show();
    RunSignalEffect(m_oRoot["Image_Boss_Preview"]);
    m_oPrepare.Bind(m_oRoot, m_oFight, *m_poPath);
    if (Node* const root = m_oRoot.Get()) {
      m_poDoor->setPosition(root->getCenter() + Vec2{0, 110});
      root->add(m_poDoor);
      m_poDoor->play("guan", 0);
    }
  }

 private:
  CampLineData::Points GetPoints() const override {
    return CampLineData::GetInstance()->GetPointPosByMysteryID(m_poPath->getCurFloor());
  }

  std::string GetCheckPointPicture(bool boss, bool reached) const override {
    return Format("normalscene/checkpoint/checkpoint_boss%d%s.png", boss ? 2 : 1, reached ? "" : "_weijihuo");
  }

  void DecorateCheckPoint(Widget& checkPoint, int position) override {
    const auto foot = make<ImageView>("normalscene/checkpoint/checkpoint_bottom.png");
    foot->setPosition(52, 18);
    checkPoint.add(foot, -1);
    const int chest = position / LadderPath::kBossEvery;
    if (position + 1 != LadderPath::GetChestPosition(chest) || chest >= LadderFloor::kChests ||
        !m_poChestStand)
      return;
    const auto stand = m_poChestStand->clone();
    stand->setPosition(checkPoint.getCenter() + Vec2{0, 80});
    checkPoint.add(stand);
    m_oChests[chest] = Ui(stand.get()).Show()["Image_Treasure_Box"];
    Ui(stand.get())["Label_Info"].Text(GetStr(4000368, position + 1));
  }

  void ShowFloor(const LadderFloor&) override {
    constexpr int kFirstOnTheRight = 5;
    const int floor = m_poPath->getCurFloor(), position = m_poPath->getCurPos();
    m_oFloorName.Text(floor);
    if (auto* const path = m_oCheckPoints.As<ScrollView>())
      path->scrollToPercent(position < kFirstOnTheRight ? 0 : 100, 0, 0.5f);
    if (m_nView != kPrepare) return;
    const auto stage = m_poPath->GetStage();
    if (!stage) return CloseDoor();
    m_oPrepare.Show(m_oRoot["Image_Boss_Preview"], *stage);
    m_oRoot["Label_Boss_Name"].Text(GetStr(2004043, floor, position + 1) + " " + stage->name);
  }

  void ShowMainParts(bool on) override {
    LadderWnd::ShowMainParts(on);
    m_oCheckPoints.Show(on).Touchable(on);
    m_oRoot["Label_Tips_0"].Show(on);
    m_oDoorButton.Touchable(on && !IsFloorDone());
  }

  // --- The door, and the preparation behind it ---

  void OnDoor() { OnCheckPointClick(m_poPath->getCurPos()); }

  void MoveDoor(const char* animation, void (MysteryWarWnd::*then)()) {
    m_bDoorMoves = true;
    m_poDoor->onMovement([this, then](MovementEvent event, const std::string&) {
      if (event == MovementEvent::Start || !std::exchange(m_bDoorMoves, false)) return;
      m_poDoor->setLocalZ(0);
      (this->*then)();
    });
    m_poDoor->play(animation, 1);
  }

  void OpenPrepare() override {
    m_oFloor.Hide();
    HideMainView();
    MoveDoor("kaimen", &MysteryWarWnd::ShowPrepareView);
  }

  void CloseDoor() {
    if (m_bDoorMoves) return;
    m_poDoor->setLocalZ(100);
    MoveDoor("guanmen", &MysteryWarWnd::OnDoorClosed);
  }

  void OnDoorClosed() {
    ShowPrepareParts(false);
    ShowMainView();
  }

  void ShowPrepareView() {
    m_nView = kPrepare;
    ShowButtons(kPrepare);
    ShowPrepareParts(true);
    UpdateWnd();
  }

  void ShowPrepareParts(bool on) {
    m_oPreparePanel.Show(on);
    m_oFight.Show(on);
  }

  void ShowRankView(const tagGMDT_RANK_OK& rank) override {
    if (m_bDoorMoves) return;
    m_nViewBeforeRank = m_nView;
    ShowPrepareParts(false);
    LadderWnd::ShowRankView(rank);
  }

  void OnBack() override {
    if (m_nView == kPrepare) return CloseDoor();
    if (m_nView == kMain || m_nViewBeforeRank == kMain) return LadderWnd::OnBack();
    HideRankView();
    ShowPrepareView();
  }

  const RefPtr<Spiner> m_poDoor =
      Spiner::createWithFile("uieffect/campaign_effect/jinying/feijikaimen.json",
                             "uieffect/campaign_effect/jinying/feijikaimen.atlas", 1);
  RefPtr<Widget> m_poChestStand;
  Ui m_oPreparePanel, m_oFight, m_oDoorButton;
  LadderPrepareView m_oPrepare;
  View m_nViewBeforeRank = kMain;
  bool m_bDoorMoves = false;
};

}  // namespace

RefPtr<UIBaseWnd> makeSkyLadderWnd() { return make<SkyLadderWnd>(); }
RefPtr<UIBaseWnd> makeMysteryWarWnd() { return make<MysteryWarWnd>(); }
