#include "features/tower/boss_tower_wnd.h"

#include <algorithm>
#include <cmath>

#include "battle/barrage/random.h"
#include "engine/director.h"
#include "engine/log.h"
#include "engine/skeleton.h"
#include "engine/sound.h"
#include "engine/sprite.h"
#include "features/common/popup.h"
#include "features/common/window_words.h"
#include "features/tower/boss_tower_data.h"
#include "features/tower/tower_actions.h"
#include "features/tower/tower_wnds.h"
#include "model/new_point_data.h"
#include "ui/item_got_view.h"
#include "ui/motions.h"
#include "ui/shader_effects.h"
#include "ui/ui_actions.h"

using namespace engine;

static BossTowerData& tower() { return *BossTowerData::GetInstance(); }
static Vec2 ScreenToTheLeft() { return {-director().getDesignSize().width, 0}; }

class AchievePartBossTower : public Popup {
 public:
  AchievePartBossTower() : Popup(kTowerAchievementLayout) {
    m_oRoot["Button_Tip_Close"].Tap([this] { Close(); });
  }
  void Open() override {
    Popup::Open();
    m_poAchievement->UpdateWnd();
  }

 private:
  RefPtr<TowerAchievement> m_poAchievement = make<TowerAchievement>(&tower(), m_oRoot);
};

void BossTowerWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Starcraft_Root.json");
  FindWidgets({{"Panel_Starcraft_Discovery_Part2", m_oFloor},
               {"Image_Monster%d", m_oMonsters},
               {"Image_Common_New_Information", m_oResetPoint, Ui::Hidden},
               {"Button_Fanhui", &BossTowerWnd::OnBack},
               {"Button_Chongzhi", &BossTowerWnd::OnReset},
               {"Button_Next", &BossTowerWnd::OnNextFloor, Ui::Hidden},
               {"Button_Checkpoint_Button_Saodang", &BossTowerWnd::OnSweep},
               {"Panel_Touch", m_oSearchArea, &BossTowerWnd::OnSearchArea},
               {"Label_Reminder_Message", m_oHint},
               {"Image_Discovery_Bg_Up", m_oRadar, Ui::Hidden},
               {"Image_Discovery_Bg_Down", m_oFound, Ui::Hidden}});
  m_oRoot["Button_Rank"].Tap([] { OpenDialog(kDialogDevilStoreRoot); });
  m_oRoot["Button_treasure"].Tap([] { OpenDialog(kDialogTowerFloorStore); });
  m_poAchievements = AddPopup<AchievePartBossTower>(this);
  m_poAchievements->m_pfClosed = [this] { UpdateWnd(); };
  m_oRoot["Button_Treasure_Box"].Tap([this] { m_poAchievements->Open(); });
  BindExtraLayout();
  m_oFloorPlace = PlaceOf(m_oFloor);
  BlinkForever(m_oHint, 2);
  Armature::addFiles("uieffect/Tx_BtBox0.png", "uieffect/Tx_BtBox0.plist", "uieffect/Tx_BtBox.ExportJson");
  NewPointData::GetInstance()->Mark(kSystemBossTower);
  if (!m_oRadar) return;
  const auto beam = make<Sprite>("normalscene/starcraft/rader.png");
  beam->setAnchor(0, 0.1f);
  beam->setPosition(m_oRadar.Get()->getCenter());
  m_oRadar.Get()->add(beam);
  m_oBeam = beam.get();
  TurnForever(m_oBeam, 4);
}

void BossTowerWnd::RequestData(std::function<void()> onDone) { tower().UpdateBagFromSvr(std::move(onDone)); }
// What was under way is lost, and may have been done all the same.
void BossTowerWnd::AskAgain() {
  RequestData(guarded(this, [this] { Do(kNothing); }));
}

void BossTowerWnd::Enter(bool opened) {
  setUpdating(true);
  UpdateWnd();
  if (!opened || !m_oFloor) return;
  m_bChestShown = false;
  m_nBusyFrames = 0;  // a floor that was on its way out stops
  Place(Still(m_oFloor), m_oFloorPlace + ScreenToTheLeft());
  m_oFloor.Get()->setOpacity(255);
  RunMoveToPositionWithEaseForEquip(m_oFloor.Get(), {}, m_oFloorPlace, 0.3f);
}

void BossTowerWnd::Leave(bool closed) {
  setUpdating(false);
  if (closed) Run(m_oFloor, fadeOut(0.2f));
}

void BossTowerWnd::update(float) {
  if (m_nBusyFrames > 0) --m_nBusyFrames;
  if (m_oRadar.IsShown()) ShowRaderPoint();
  if (std::exchange(m_bRedraw, false)) Redraw();
}

// --- What it shows ---

void BossTowerWnd::Redraw() {
  const Tower::Camp camp = m_eDoing == kSearching ? Tower::kUnexplored : tower().GetCamp();
  if (!tower().GetFloor()) log("error in bosstower!");
  m_oRoot["AtlasLabel_Layer_Num"].Show().Text(tower().GetCurFloor());
  m_oRoot["Button_Checkpoint_Button_Saodang"].Gray(!IsSweepOpen(tower()));
  m_oRoot["Button_Next"].Show(tower().IsCleared());
  ShowResets(tower(), m_oRoot["Label_Chongzhi_Num"], m_oResetPoint);
  RedPointOf(m_oRoot["Button_Treasure_Box"]).Show(tower().HasAchievementRedPoint());
  ShowCamps();
  m_oHint.Text(m_eDoing == kNothing ? GetCampHint(camp)
                                    : GetStr(m_eDoing == kSearching ? kSearchingHint : kFightingHint));
  ShowRadar(camp == Tower::kUnexplored || camp == Tower::kCleared);
  ShowBox(camp == Tower::kChest);
  if (camp == Tower::kMonster && !m_oFound.IsShown()) {
    FadeIn(m_oFound, 1);
    RunSignalEffect(m_oFound);
  }
  m_oFound.Show(camp == Tower::kMonster);
  if (tower().IsCleared() && !std::exchange(m_bChestShown, true)) OpenDialog(kDialogBossTowerChest);
  if (const auto reward = tower().TakeBattleReward()) ShowReward(*reward);
}

void BossTowerWnd::ShowCamps() {
  const auto show = [](const Ui& image, const char* what, int position) {
    const char* const state = position < tower().m_oBag.m_nPosition ? "passed"
                              : tower().IsSweepable()               ? "open"
                                                                    : "closed";
    image.Image(Format("normalscene/starcraft/starcraft_%s_%s.png", what, state));
  };
  for (int position = 1; const Ui& monster : m_oMonsters) show(monster, "monster", position++);
  show(m_oRoot["Image_Boss"], "boss", Tower::kBossPosition);
}

void BossTowerWnd::ShowRadar(bool on) {
  if (on && !m_oRadar.IsShown()) {
    FadeIn(m_oRadar, 1);
    RunRoundEffect(m_oRadar, 1, 1);
    m_nFramesToDot = 240;
  }
  m_oRadar.Show(on);
}

// Now and then a dot blinks twice, somewhere on the radar's disc.
void BossTowerWnd::ShowRaderPoint() {
  constexpr int mostDots = 6, dotTag = 6;
  if (m_nFramesToDot-- > 0) return;
  m_nFramesToDot = int(RandValue(100));
  Node* const radar = m_oRadar.Get();
  if (std::ranges::count(radar->getChildren(), dotTag, &Node::getTag) >= mostDots) return;
  const auto radius = unsigned(0.45f * radar->getContentSize().width);
  Vec2 offset;
  do {
    offset.x = float(RandValue(radius));
    offset.y = float(RandValue(radius));
  } while (std::hypot(offset.x, offset.y) > float(radius));
  for (float* axis : {&offset.x, &offset.y}) *axis *= RandValue(10) > 4 ? -1 : 1;
  const auto dot = make<Sprite>("normalscene/starcraft/starcraft_radar_dots.png");
  dot->setPosition(radar->getCenter() + offset);
  dot->setOpacity(0);
  radar->add(dot, 0, dotTag);
  dot->run(sequence({repeat(sequence({fadeIn(0.48f), fadeOut(0.48f)}), 2), removeSelf()}));
}

// It rattles every two seconds.
void BossTowerWnd::ShowBox(bool on) {
  if (!on && m_oBox) std::exchange(m_oBox, {}).Get()->remove();
  const auto box = on && !m_oBox && m_oSearchArea ? Armature::create("Tx_BtBox") : RefPtr<Armature>();
  if (!box) return;
  box->play("Tx_BtBox", 0);
  box->setPosition(m_oSearchArea.Get()->getCenter() + Vec2{0, -120});
  box->setScale(1.5f);
  m_oSearchArea.Get()->add(box);
  const auto turn = [](float seconds, float degrees) {
    return ease(Ease::BounceInOut, rotateTo(seconds, degrees));
  };
  box->run(
      repeat(sequence({wait(2), repeat(sequence({turn(0.07f, -10), turn(0.07f, 10)}), 4), turn(0.035f, 0)})));
  m_oBox = box.get();
}

void BossTowerWnd::ShowReward(const Tower::Items& items) {
  ItemGotView::ShowWithItems(items);
  m_nBusyFrames = 120;
  UpdateWnd();
}

void BossTowerWnd::enterSpecifiedFloor() {
  UpdateWnd();
  if (!m_oFloor) return;
  m_bRedraw = false;
  m_nBusyFrames = 1000;
  const auto comeBack = [this](Node* floor) {
    UpdateWnd();
    RunMoveToPositionWithEaseForEquip(
        floor, [this](Node*) { m_nBusyFrames = 0; }, m_oFloorPlace, 0.3f);
  };
  RunMoveToPositionWithEaseForEquip(Still(m_oFloor).Get(), comeBack, m_oFloorPlace + ScreenToTheLeft(), 0.3f);
}

// --- What the player does ---

void BossTowerWnd::Do(Doing doing) {
  m_eDoing = doing;
  UpdateWnd();
}

void BossTowerWnd::OnSearchArea() {
  if (IsBusy() || m_eDoing == kFighting) return;
  switch (tower().GetCamp()) {
    case Tower::kCleared: return Toast(1000136);
    case Tower::kUnexplored: return tower().StartSearching(guarded(this, [this] { SearchNextBattle(); }));
    case Tower::kChest:
      return tower().OpenChest(guarded(this, [this](const Tower::Items& items) { ShowReward(items); }));
    case Tower::kMonster:
      if (tower().m_oBag.m_nPosition == Tower::kBossPosition) {
        OpenDialog(kDialogBossTowerBoss);
        return;
      }
      Do(kFighting);
      return tower().StartBattle(guarded(this, [this] { Do(kNothing); }));
  }
}

// A monster shakes the screen before it shows.
void BossTowerWnd::SearchNextBattle() {
  if (tower().GetStage() == 0) {
    sound().playEffect("audio/effect/emeng-baoxiang.mp3");
    return UpdateWnd();
  }
  const bool boss = tower().m_oBag.m_nPosition == tower().m_oBag.m_oVecCamps.size();
  sound().playEffect(boss ? "audio/effect/emeng-boss.mp3" : "audio/effect/emeng-guaiwu.mp3");
  Do(kSearching);
  const auto jolt = [](float seconds, float x, float y) {
    return ease(Ease::BackInOut, moveTo(seconds, {x, y}));
  };
  const auto shake = sequence(
      {jolt(0.04f, -2, -2), jolt(0.08f, 2, 2), jolt(0.04f, 0, 0), jolt(0.04f, -2, 2), jolt(0.08f, 2, -2)});
  Run(m_oRoot, sequence({repeat(shake, 3), moveTo(0, {}), call([this] { Do(kNothing); })}));
}

void BossTowerWnd::OnBack() {
  if (m_eDoing != kSearching) CloseTopDialog();
}

void BossTowerWnd::OnReset() {
  if (!IsBusy()) AskForReset(tower(), guarded(this, [this] { enterSpecifiedFloor(); }));
}

// Whoever leaves a cleared floor has seen its chests.
void BossTowerWnd::OnNextFloor() {
  if (tower().IsCleared()) m_bChestShown = true;
  if (!IsBusy()) AskForNextFloor(tower(), guarded(this, [this] { enterSpecifiedFloor(); }));
}

void BossTowerWnd::OnSweep() {
  if (!IsBusy()) OpenSweep(tower());
}

RefPtr<UIBaseWnd> makeBossTowerWnd() { return make<BossTowerWnd>(); }
