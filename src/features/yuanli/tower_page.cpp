// The YuanLi tower's window, and its one page: a floor, searched by opening a cube.
#include "engine/skeleton.h"
#include "features/common/paged_wnd.h"
#include "features/common/window_words.h"
#include "features/tower/tower_actions.h"
#include "features/yuanli/yuan_li_data.h"
#include "model/new_point_data.h"
#include "ui/item_got_view.h"
#include "ui/motions.h"
#include "ui/shader_effects.h"
#include "ui/showcase.h"
#include "ui/tip_wnd.h"

using namespace engine;
using normal_scene_ui::WidgetManager;

namespace {

YuanLiData& tower() { return *YuanLiData::GetInstance(); }

Ui AddBox(const Ui& parent, float scale, Vec2 offset = {}) {
  const auto box = parent ? Armature::create("Tx_BtBox") : RefPtr<Armature>();
  if (!box) return {};
  box->setScale(scale);
  box->setPosition(parent.Get()->getCenter() + offset);
  box->play("Tx_BtBox", 0);
  parent.Get()->add(box);
  return box.get();
}

class YuanLiBossRootWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override {
    UIBaseWnd::InitWnd(param);
    for (const std::string name : {"eff_guangquan/eff_guangquan", "eff_lifangti1/eff_lifangti1",
                                   "eff_lifangti2/eff_lifangti2", "Tx_BtBox"})
      Armature::addFiles("uieffect/" + name + "0.png", "uieffect/" + name + "0.plist",
                         "uieffect/" + name + ".ExportJson");
    NewPointData::GetInstance()->Mark(kSystemYuanLiTower);
    LoadJsonFile("Normal_YuanliBoss_Root.json");
    m_oPages = m_oRoot["Panel_Edit"];
    m_oRoot["Button_Fanhui"].Tap(CloseTopDialog);
    m_oRoot["Button_Store"].Tap([] {
      TipWnd::Close();
      OpenDialog(kDialogYuanLiStore);
    });
    BindExtraLayout();
    tower().GetYuanLiBag();
  }

  // A page goes into the window that is on top.
  void Enter(bool opened) override {
    if (opened) {
      AskForBag();
    } else {
      ShowPage();
    }
  }

  // What was under way is lost, and may have been done all the same.
  void AskAgain() override { AskForBag(); }

 private:
  void AskForBag() {
    tower().UpdateBagFromSvr(guarded(this, [this] {
      m_bHasBag = true;
      ShowPage();
      UIBaseWnd::Enter(false);
    }));
  }
  void ShowPage() const {
    if (m_bHasBag && home().GetTopDialog() == this)
      WidgetManager::GetInstance()->Push(getDialogType(), WidgetManager::kYuanLiBoss);
  }
  bool m_bHasBag = false;
};

class YuanLiBossMain : public LayoutPage {
 public:
  bool init() override;
  void Enter() override;
  void UpdateWidget() override { UpdateMiddleWnd(); }

 private:
  void UpdateMiddleWnd();
  void ShowCube(bool on);
  void ShowMonster(bool on);
  void ShowPassedCamps();
  void OnRecvShiLianReward() { RedPointOf(m_oTrials).Show(tower().HasAchievementRedPoint()); }
  void OnRecvChuji() { Still(m_oHint).Show().Text(GetStr(kFightingHint)); }
  void searchTouchCallBack();
  void PlaySearchAnimation();
  void handleNextLvButtonTouched();
  void handleResetAllButtonTouched();
  void handleSaoDangButtonTouched();
  Tower::Done Resume() {
    return guarded(this, [this] { UpdateMiddleWnd(); });
  }

  Ui m_oHint, m_oSearchArea, m_oCube, m_oMonster, m_oTrials, m_oChest;
  Ui m_oRing, m_oCubeFoot, m_oCubeLid;  // armatures
  bool m_bBusy = false;                 // until the next drawing
};

bool YuanLiBossMain::init() {
  if (!LoadJsonFile("Normal_Yuanli_Boss_Main.json")) return false;
  m_oRoot.Find(this, {{"Label_tip", m_oHint},
                      {"Button_Next", &YuanLiBossMain::handleNextLvButtonTouched},
                      {"Button_reset", &YuanLiBossMain::handleResetAllButtonTouched},
                      {"Button_Saodang", &YuanLiBossMain::handleSaoDangButtonTouched},
                      {"Panel_Touch", m_oSearchArea, &YuanLiBossMain::searchTouchCallBack},
                      {"Panel_Box", m_oCube},
                      {"Image_monster", m_oMonster, Ui::Hidden}});
  m_oTrials = m_oRoot["Button_Reward_ShiLian"].Tap([] { OpenDialog(kDialogAchievePartYuanLiTower); });
  m_oRoot["Button_Help"].Tap([] { TipWnd::Get()->ShowTipLayoutFromJsonFile("Normal_YuanLiBoss_Tips.json"); });
  RunSignalEffect(m_oMonster);
  m_oRing = PlayArmature(m_oRoot["Panel_ZhuanPan"].Get(), "eff_guangquan");
  if (m_oRing) m_oRing.Get()->setScale(1.8f, 0.488f);
  m_oCubeFoot = PlayArmature(m_oCube.Get(), "eff_lifangti1", {.loop = true, .offset = {0, -200}});
  m_oCubeLid = PlayArmature(m_oCube.Get(), "eff_lifangti2", {.loop = true});
  Listen(this, "NC_YUANLI_NEXT_FLOOR", &YuanLiBossMain::UpdateMiddleWnd);
  Listen(this, "NC_YUANLI_START_BATTLE", &YuanLiBossMain::OnRecvChuji);
  Listen(this, "NC_YUANLI_SHILIAN_REWARD_GET", &YuanLiBossMain::OnRecvShiLianReward);
  return true;
}

void YuanLiBossMain::Enter() {
  BaseWidget::Enter();
  if (tower().IsCleared()) OpenDialog(kDialogYuanLiChest);
}

// --- What it shows ---

void YuanLiBossMain::UpdateMiddleWnd() {
  const Tower::Camp camp = tower().GetCamp();
  m_bBusy = false;
  OnRecvShiLianReward();
  if (const auto reward = tower().TakeBattleReward()) ItemGotView::ShowWithItems(*reward);
  m_oRoot["AtlasLabel_Layer_Num"].Text(tower().GetCurFloor());
  m_oRoot["Button_Next"].Show(tower().IsCleared());
  ShowResets(tower(), m_oRoot["Label_reset_num"], RedPointOf(m_oRoot["Button_reset"]), !tower().IsCleared());
  BlinkForever(m_oHint.Text(GetCampHint(camp)), 0.5f);
  ShowCube(camp == Tower::kUnexplored);
  ShowMonster(camp == Tower::kMonster);
  if (m_oChest) m_oChest.Get()->remove();
  m_oChest = camp == Tower::kChest ? AddBox(m_oSearchArea, 1.5f, {0, -60}) : Ui();
  ShowPassedCamps();
}

void YuanLiBossMain::ShowCube(bool on) {
  m_oCube.Show(on);
  m_oCubeFoot.Show();
  m_oRing.Hide();
  if (auto* lid = m_oCubeLid.As<Skeleton>()) {
    lid->onMovement({});
    lid->setSpeed(1);
    lid->play(size_t(0));
  }
}

void YuanLiBossMain::ShowMonster(bool on) {
  m_oMonster.Image(tower().m_oBag.m_nPosition < Tower::kBossPosition
                       ? "normalscene/yuanli/yuanli_monster_big.png"
                       : "normalscene/yuanli/yuanli_monster_big_gold.png");
  if (on && m_oMonster && !m_oMonster.IsShown()) {
    m_oMonster.Get()->setScale(0);
    Run(m_oMonster, scaleTo(0.6f, 1));
    FadeIn(m_oMonster, 1);
  }
  m_oMonster.Show(on);
}

// A bubble for each, with what was found there.
void YuanLiBossMain::ShowPassedCamps() {
  const tagGMDT_BOSSTOWER_BAG& bag = tower().m_oBag;
  for (size_t i = 0; i + 1 < Tower::kBossPosition; ++i) {
    const bool passed = !tower().IsCleared() && i + 1 < bag.m_nPosition && i < bag.m_oVecCamps.size();
    const Ui found = m_oRoot[Format("Image_qipao_%d", i)].Show(passed)["Panel_find"];
    if (!passed || !found) continue;
    found.Get()->removeAllChildren();
    if (bag.m_oVecCamps[i].m_nStage == 0) {
      AddBox(found, 0.5f);
      continue;
    }
    const auto monster = make<ImageView>("normalscene/yuanli/yuanli_monster_small.png");
    monster->setScale(0.8f);
    monster->setPosition(found.Get()->getCenter());
    found.Get()->add(monster);
  }
}

// --- What the player does ---

void YuanLiBossMain::searchTouchCallBack() {
  const bool appearing = m_oMonster && m_oMonster.Get()->runningActions() > 0;
  if (m_bBusy || appearing || tower().IsCleared() || IsSettling(GMPKG_YUANLITOWER_RESET_REQ)) return;
  const Tower::Camp camp = tower().GetCamp();
  if (camp == Tower::kMonster && tower().m_oBag.m_nPosition == Tower::kBossPosition) {
    OpenDialog(kDialogYuanLiBoss);
    return;
  }
  m_bBusy = true;
  if (camp == Tower::kUnexplored) return PlaySearchAnimation();
  if (camp == Tower::kMonster) {
    OnRecvChuji();
    return tower().StartBattle(Resume());
  }
  const auto show = [resume = Resume()](const Tower::Items& items) {
    ItemGotView::ShowWithItems(items);
    resume();
  };
  tower().OpenChest(show, Resume());
}

// The server is asked once the cube is open.
void YuanLiBossMain::PlaySearchAnimation() {
  if (auto* ring = m_oRing.Show().As<Skeleton>()) {
    ring->setSpeed(4);
    ring->play(size_t(0), 1);
  }
  m_oCubeFoot.Hide();
  const auto search = [this] {
    m_oRing.Hide();
    tower().StartSearching(Resume(), Resume());
  };
  auto* const lid = m_oCubeLid.As<Skeleton>();
  if (!lid || lid->getAnimations().size() < 2) return search();
  lid->setSpeed(0.5f);
  lid->onMovement([search](MovementEvent event, const std::string&) {
    if (event == MovementEvent::Complete) search();
  });
  lid->play(size_t(1), 1);
}

void YuanLiBossMain::handleNextLvButtonTouched() {
  if (!m_bBusy) AskForNextFloor(tower(), {});
}

void YuanLiBossMain::handleResetAllButtonTouched() {
  if (m_bBusy) return;
  AskForReset(tower(), [resume = Resume()] {
    Toast(1000236);
    resume();
  });
}

void YuanLiBossMain::handleSaoDangButtonTouched() {
  if (!m_bBusy) OpenSweep(tower());
}

}  // namespace

RefPtr<UIBaseWnd> makeYuanLiBossRootWnd() { return make<YuanLiBossRootWnd>(); }
RefPtr<normal_scene_ui::BaseWidget> makeYuanLiBossMain() { return make<YuanLiBossMain>(); }
