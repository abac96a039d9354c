/*
 * Builds the widgets over a battle and keeps handles to them, which the rest of the battle writes
 * into through Hud(). InitLayer picks a layout by the mode's flags, lets that mode's display bind
 * its widgets by name, and then places the parts that depend on the screen's height. Taps go the
 * other way: the skill buttons hand them to the core, and the pause button pushes a scene of its
 * own. Binding has to come before everything else, since later steps ask whether a handle is
 * filled or a strip is shown.
 */
#include "battle/scene/battle_ui_layer.h"

#include "battle/barrage/mgr.h"
#include "battle/battle_data.h"
#include "battle/core_manager.h"
#include "battle/scenario/scenario.h"
#include "battle/scene/battle_pause_layer.h"
#include "battle/shortcuts.h"
#include "engine/layout.h"
#include "features/endless/endless_battle_data.h"
#include "model/player.h"
#include "platform/screen_data.h"
#include "tables/campaign_tables.h"
#include "ui/global_logic_data.h"
#include "ui/layout_helpers.h"

using namespace engine;
using Layer = BattleSceneUILayer;

Layer& Hud() {
  // Callers never have to test for a battle: without one they get a layer kept for the life of the
  // program, whose empty handles swallow what is written.
  if (Layer* const hud = Data().UILayer) return *hud;
  static const auto none = make<Layer>();
  return *none;
}

Layer::~BattleSceneUILayer() {
  // The listener holds a bare this, so it must not outlive the layer. A handle of 0 means that
  // InitLayer never registered one.
  if (m_nFullBossEnd) events().unlisten(m_nFullBossEnd);
}

bool Layer::IsOfBattle() const { return Data().UILayer == this; }

// --- The layout of the mode ---

static const char* GetLayoutFile() {
  // The duel is asked first and so wins over the other flags. The guild's boss and the world boss
  // share one file, and their displays show one of its two heads and hide the other.
  if (Data().getArenaBattleFlag()) return "Battle_Arena_Main.json";
  const bool guildOrWorld = Data().getCorpsBattleFlag() || Data().getFullBossFlag();
  return guildOrWorld ? "Normal_ArmyCorps_Boss_BattleMain.json" : "Battle_Main.json";
}

void Layer::InitLayer() {
  setUpdating(true);
  // Registered before the layout is loaded, so the end of a world boss fight is still handled if
  // loading fails and the method returns early.
  m_nFullBossEnd = events().listen("NC_FULL_BOSS_START_END", [this](void* answer, int32_t) {
    if (answer) OnFullBossEndCallback(*static_cast<const tagGMPKG_FULL_BOSS_ATTACK_END_ACK*>(answer));
  });
  const RefPtr<Widget> root = loadLayout(GetLayoutFile());
  if (!root) return;
  m_oRoot = root.get();
  root->setTouchEnabled(false);
  root->setAnchor(0.5f, 0.5f);
  root->setPosition(getCenter());
  add(root);
  // Stays empty except for the world boss; PlaceHead then falls back on the usual head panel.
  Ui head;
  if (Data().getArenaBattleFlag())
    InitArenaBattleMainUIDisplay();
  else if (Data().getCorpsBattleFlag())
    InitCorpsBattleMainUIDisplay();
  else if (Data().getFullBossFlag())
    head = InitFullBossUIDisplay();
  else
    InitBattleMainUIDisplay();

  Layout* const mask = GlobalLogicData::GetInstance()->GetDrawNodeWidgetAboveWnd();
  add(mask);
  mask->setPosition(getCenter());
  HideModalWnd();
  PlaceHead(head);
  // Only the ordinary display looks for the final button, so in the other modes the handle is
  // empty and no timer is made.
  if (m_oFinalButton) AddEnergyTimer();
  // Bound here for all modes, because FindSkillButtons runs only in the ordinary display. The duel
  // then hides it.
  m_oSkill.m_oButton = m_oRoot["Panel_Skill_Energy_Bg"];
  if (Data().getArenaBattleFlag()) m_oSkill.m_oButton.Hide();
}

void Layer::InitBattleMainUIDisplay() {
  m_oRoot.Find(this, {{"Button_Battle_Pause", m_oPauseButton, &Layer::handlePauseBattleBtnTouchEvent},
                      {"Image_Text_Kill_Bg", m_oKillHint[0], Ui::Hidden},
                      {"AtlasLabel_Number", m_oKillHint[1], Ui::Hidden},
                      {"Image_Text_Kill", m_oKillHint[2], Ui::Hidden}});
  FindSkillButtons();
  FindBossPanel();
  AddHeroHit();
  // Must precede the two mode steps, which overwrite its zeros and handles, and the choice of the
  // life bar below, which asks which strip was shown.
  FindScores();
  if (Data().getInfiniteBattleFlag()) ShowEndless();
  if (Data().getNuclearCrisisFlag()) ShowNuclear();
  m_oHeroBlood = m_oStrip[m_oStrip[0].IsShown() ? 0 : 1]["ProgressBar_PlayerHp"].Touchable(false);
}

// --- Skills ---

static void AddShade(Layer::SkillButton& button) {
  Node* const node = button.m_oButton.Get();
  if (!node) return;
  // The shade starts at 0 percent, that is, with no cooldown showing. The button's node holds it
  // as a child, and m_oProgress is the handle for moving it later.
  const auto shade = make<RadialBar>("battlescene/ui/Skill_Cd_Shadow.png", 0.f);
  shade->setOpacity(180);
  shade->setPosition(node->getCenter());
  shade->setScale(0.72f);
  node->add(shade);
  button.m_oProgress = shade.get();
  if (auto* seconds = button.m_oCountdown.As<Text>()) seconds->setFontSize(40);
}

void Layer::FindSkillButtons() {
  // A reference, not a copy: the member is filled by Find, and the test after it must see the
  // button found there.
  const Ui& manual = m_oSkill.m_oButton;
  m_oRoot.Find(this, {{"Panel_Skill_Energy_Full_Bg", m_oFinalButton, &Layer::FinalSkill},
                      {"Panel_Skill_Energy_Bg", m_oSkill.m_oButton, &Layer::ManualSkill},
                      {"Image_Icon", m_oSkill.m_oIcon, Ui::In{manual}},
                      {"Label_Cd", m_oSkill.m_oCountdown, Ui::In{manual}, Ui::Hidden},
                      {"Panel_Skill_Lei_Bg", m_oThunder.m_oButton, &Layer::ThunderSkill, Ui::Hidden},
                      {"Image_Lei_Icon", m_oThunder.m_oIcon},
                      {"Label_Lei_Cd", m_oThunder.m_oCountdown, Ui::Hidden},
                      {"AtlasLabel_Skill_Kongyuan", m_oBombCount}});
  if (manual) Data().ManualSkillPos = manual.Get()->worldPoint({});
  AddShade(m_oSkill);
  AddShade(m_oThunder);
}

// The picture of a full charge, as far as there is energy.
void Layer::AddEnergyTimer() {
  m_oFinalButton.Hide();
  const Ui full = m_oRoot["Image_Skil_Try"];
  const auto* picture = full.As<ImageView>();
  // Takes over the texture of the layout's picture, so the path is read before that picture is
  // removed at the end. The caller has made sure that the final button exists, as its node is used
  // here without a test.
  const auto timer = make<RadialBar>(picture ? picture->getTexturePath() : std::string(), 0.f);
  timer->setPosition(m_oFinalButton.Get()->getCenter());
  m_oFinalButton.Get()->add(timer);
  m_oEnergy = timer.get();
  if (Node* node = full.Get()) node->remove();
}

void Layer::FinalSkill() { Core().FinalSkill(); }
void Layer::ManualSkill() { Core().ManualSkill(); }
void Layer::ThunderSkill() { Core().ThunderSkill(); }

// --- The boss ---

void Layer::FindBossPanel() {
  m_oRoot.Find(this, {{"Image_BossHp_Bg", m_oBossPanel, Ui::Hidden},
                      {"Label_Boss_Level", m_oBossLevel},
                      {"Label_Boss_Name", m_oBossName},
                      {"AtlasLabel_Number_0", m_oBossBarCount}});
  static constexpr const char* bars[] = {"", "1", "4", "5", "2", "3", "6"};  // the last one covers the others
  for (int i = 0; i < int(std::size(bars)); ++i) {
    // The place in the list is the drawing order, not the number in the name: index 2 is
    // ProgressBar_BossHp4 with z 2, and index 6 is ProgressBar_BossHp6 on top.
    m_oBossBar[i] = m_oRoot[std::string("ProgressBar_BossHp") + bars[i]];
    if (Node* bar = m_oBossBar[i].Get()) bar->setLocalZ(i);
  }
}

// --- Scores: one strip for the modes that count points, one for the others ---

void Layer::FindScores() {
  m_oRoot.Find(this, {{"Image_Battle_Score_Bg%d", m_oStrip, Ui::Hidden},
                      {"AtlasLabel_Battle_Number", m_oScore},
                      {"Panel_Main_Treasure", m_oEndlessPanel},
                      {"AtlasLabel_Treasure_Number1", m_oBoxCount, Ui::In{m_oEndlessPanel}},
                      {"AtlasLabel_Treasure_Number2", m_oBestScore, Ui::In{m_oEndlessPanel}},
                      {"AtlasLabel_Treasure_Number3", m_oNextRankScore, Ui::In{m_oEndlessPanel}},
                      {"AtlasLabel_Treasure_Number4", m_oTaskPending, Ui::In{m_oEndlessPanel}},
                      {"Image_Task_Complete", m_oTaskDone, Ui::In{m_oEndlessPanel}, Ui::Hidden},
                      {"Image_Task_Complete_exam", m_oNextRankReached, Ui::In{m_oEndlessPanel}, Ui::Hidden}});
  for (const Ui& number : {m_oScore, m_oBoxCount, m_oNextRankScore}) number.Text(0);
  m_oBestScore.Text(EndlessBattleData::GetInstance()->m_oBag.m_nBestScore);
  const bool endless = Data().getInfiniteBattleFlag(), nuclear = Data().getNuclearCrisisFlag();
  // Both strips were hidden by Find, and exactly one comes back: 0 for endless and nuclear
  // battles, 1 otherwise. If both flags were set, the endless panel would win over the nuclear one
  // below.
  m_oStrip[endless || nuclear ? 0 : 1].Show();
  m_oScore.Show(endless || nuclear);
  m_oEndlessPanel.Show(endless);
  m_oRoot["Image_Main_Treasure_Bg1"].Show(nuclear && !endless);
}

void Layer::ShowEndless() {
  // Added as unsigned, so rank 255 gives 256 instead of wrapping to 0. It then fails the range
  // test, and the score to reach reads 0, as it does for a rank the table lacks. Rank 3 looks up
  // row 4.
  const unsigned next = CGMPlayer::GetInstance()->m_nEndlessRank + 1u;
  const auto* rank = next < 256 ? g_oTblEndlessRank.Get(uint8_t(next)) : nullptr;
  m_oNextRankScore.Text(rank ? rank->ScoreReq : 0);
  const Word bombs = Data().getInfiniteBomb();
  m_oBombCount.Text(bombs);
  if (bombs == 0) m_oThunder.m_oButton.Enable(false).Gray();
  const Int task = Data().getInfiniteTaskScore();
  // A task score of 500 shows the number on the second background; 0 hides both, shows the third
  // background and hides the task's picture.
  m_oTaskPending.Text(task).Show(task != 0);
  m_oRoot["Image_Main_Treasure_Bg2"].Show(task != 0);
  m_oRoot["Image_Main_Treasure_Bg3"].Show(task == 0);
  if (task == 0) m_oRoot["Image_Task"].Hide();
}

void Layer::ShowNuclear() {
  m_oKillCount = m_oRoot["Image_Main_Treasure_Bg1"]["AtlasLabel_Kill_Number"].Text(0);
  // From here both handles name one label, so whatever is written as the best score appears as the
  // kill count. The label bound by FindScores is no longer reached.
  m_oBestScore = m_oKillCount;
}

// --- Tall screens ---

void Layer::PlaceHead(Ui head) {
  if (!head) head = m_oRoot["Panel_Battle_Bg_Head"];
  // A height of exactly 1280 still takes the plain way, which only shifts the head by the screen's
  // delta.
  if (director().getDesignSize().height > 1280) return FrameTallScreen(head);
  Node* const node = head.Get();
  if (!node) return;
  node->setPosition(node->getPosition() + Vec2{0, GetScreenSizeDeltaY()});
  head.Touchable(false);
}

static RefPtr<Sprite> AddFrame(Node* root, const char* picture, float top) {
  const auto frame = make<Sprite>(picture);
  // Anchored at the upper left corner, so `top` is the y of the picture's upper edge. The very low
  // z keeps it behind the other children of the root.
  frame->setAnchor(0, 1);
  frame->setPosition(0, top);
  root->add(frame, -999);
  return frame;
}

// The field leaves a margin above and below: pictures fill it, and the head hangs below the upper one.
void Layer::FrameTallScreen(const Ui& head) {
  Node* const root = m_oRoot.Get();
  // Half of what exceeds 1136, cut to a whole number: a height of 1400 gives 132, and 1281 gives
  // 72. The lower picture then hangs from y = -10 - 132 = -142 in the first case.
  const auto margin = float(int((director().getDesignSize().height - 1136) * 0.5f));
  const float top = GetScreenSizeDeltaY() + root->getContentSize().height - margin;
  const float lower =
      top - AddFrame(root, "normalscene/common/common_top_bg.png", top)->getContentSize().height;
  AddFrame(root, "GUI/bottom_extra_large_x2.png", -10 - margin);
  head.Touchable(false);
  // Only the first fitting node is moved. A head that exists is taken even if hidden; without one,
  // it is the strip that FindScores left visible. With `lower` at 1000 and a node 120 high, y
  // becomes 890, which tucks it 10 under the picture.
  for (const Ui& strip : {head, m_oStrip[0], m_oStrip[1]}) {
    Node* const node = strip.Get();
    if (!node || (!head && !node->isVisible())) continue;
    return node->setPositionY(lower - node->getContentSize().height + 10);
  }
}

// --- Pause ---

void Layer::update(float) {
  ScreenData::GetInstance()->onChangeScreenSize();
  if (Data().getFullBossFlag()) m_oBossClock.Text(Data().getFullBossLeftTime());
}

void Layer::handlePauseBattleBtnTouchEvent() {
  constexpr float entry = 2000;  // ms, in which the hero flies in
  // A tap counts only while the battle runs, is undecided and the entry is over: at 1999 ms it is
  // ignored, at 2000 it pauses. These tests guard the button alone; a direct call of ShowPause
  // skips them.
  if (!Core().m_bPaused && Core().GetGameResult() == kNoResult && BarrageMgr::Instance()->GetClock() >= entry)
    ShowPause();
}

void Layer::ShowPause() {
  // The layer that stands in must not pause the core or push a scene.
  if (!IsOfBattle()) return;
  // Set before the scene is pushed, and cleared by the pause window once its countdown has run
  // out.
  Core().m_bPaused = true;
  director().push(BattlePauseLayer::scene(nullptr, false, false));
}
