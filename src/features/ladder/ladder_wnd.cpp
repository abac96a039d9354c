/*
 * Draws one ladder floor as a path of checkpoints with a progress bar and chests, and slides it
 * aside for the ranking. InitWnd registers UpdateWnd for the two messages named in the rules, and
 * UpdateWnd then redraws everything from the shared m_poPath. Derived windows supply the points,
 * the pictures and the step that opens a fight. m_nView says which view was chosen, while
 * m_bMainShown says whether the main one has finished sliding in.
 */
#include "features/ladder/ladder_wnd.h"

#include <algorithm>

#include "effects/primitives/chain_line.h"
#include "features/common/plane_looks.h"
#include "features/common/prices.h"
#include "features/common/progress_chests.h"
#include "features/common/rank_rows.h"
#include "features/common/reward_offer.h"
#include "features/common/screens.h"
#include "features/common/shortcuts.h"
#include "model/new_point_data.h"
#include "net/packets/rank.h"
#include "ui/message_center.h"
#include "ui/motions.h"
#include "ui/showcase.h"
#include "ui/ui_actions.h"

using namespace engine;

// The first is a base to which the position is added, so the checkpoint at index 4 carries tag
// 198755.
static constexpr int kCheckPointTag = 198751, kTouchPanelTag = 177706;

// Takes back what InitWnd registered. Members are released only after this body, so m_poPath can
// still give the message numbers.
LadderWnd::~LadderWnd() {
  MessageCenter::GetInstance()->Remove(m_poPath->GetRules().floorMessage);
  MessageCenter::GetInstance()->Remove(m_poPath->GetRules().positionMessage);
}

void LadderWnd::InitWnd(void*) {
  const LadderRules& rules = m_poPath->GetRules();
  NewPointData::GetInstance()->Mark(rules.system);
  for (const auto message : {rules.floorMessage, rules.positionMessage})
    MessageCenter::GetInstance()->Add(message, guarded(this, [this](void*) { UpdateWnd(); }));
  LoadJsonFile(m_oLook.layout);
  BindExtraLayout();
  FindWidgets({{"Panel_Root_Edit", m_oFloor},
               {"Label_Battle_Level", m_oFloorName},  // the ranking brings another of that name
               {"Panel_ProgressBar_Bottom", m_oProgress},
               {"Panel_Root_Rank", m_oRankPanel, Ui::Hidden},
               {"Image_Treasure_Chests%d", m_oChests, &LadderWnd::OnChestClick},
               {"Button_Fanhui", &LadderWnd::OnBack},
               {"Button_Ranking", &LadderWnd::OnRank}});
  // By default the checkpoints go straight onto the floor panel. The member is separate and
  // protected, so a derived window can point it at another panel.
  m_oCheckPoints = m_oFloor;
  m_oRoot["Button_Store"].Tap([store = m_oLook.store] { OpenDialog(store); });
  m_oRoot["Button_Ranking_Reward"].Tap([rewards = m_oLook.rankRewards] { OpenDialog(rewards); });
  m_oRoot["Image_Battle_Root_Bg"].Show();
  Ui(m_oRoot ? m_oRoot.Get()->findByTag(kTouchPanelTag) : nullptr).Touchable(false);
  ShowButtons(kMain);
}

// On opening, only the request goes out here and drawing is left to the messages registered in
// InitWnd. Otherwise the data already held is drawn at once.
void LadderWnd::Enter(bool opened) {
  if (opened) {
    m_poPath->RequestBag();
  } else {
    UpdateWnd();
  }
}

// --- The floor ---

bool LadderWnd::IsFloorDone() const {
  // The position counts from 0 and moves past the last checkpoint at the end: a floor of 9 has
  // indexes 0 to 8 and is done at 9. With no floor data the answer is false.
  const auto floor = m_poPath->GetFloor();
  return floor && m_poPath->getCurPos() >= floor->positions;
}

void LadderWnd::UpdateWnd() {
  const auto floor = m_poPath->GetFloor();
  if (!floor) return;
  const int position = m_poPath->getCurPos();
  DrawPath(*floor);
  m_oRoot["ProgressBar_Progress_Bar"].Percent(PercentOf(position, int64_t(floor->positions)));
  m_oRoot["Label_Star_Number"].Text("%d/%d", position, floor->positions);
  for (int chest = 0; chest < LadderFloor::kChests; ++chest) ShowChest(chest);
  // Passes the flag and not true, so an update that arrives during a slide or under the ranking
  // doesn't bring the main parts back.
  ShowMainParts(m_bMainShown);
  ShowFloor(*floor);
}

void LadderWnd::DrawPath(const LadderFloor& floor) {
  constexpr Vec2 kRaised{0, 27};
  const CampLineData::Points points = GetPoints();
  // The table and the list of points can differ in length; the smaller count keeps every index
  // into points valid.
  const size_t count = std::min(floor.positions, points.size());
  EmptyPanel(m_oFloor);
  EmptyPanel(m_oCheckPoints);
  if (!m_oCheckPoints) return;
  // Line i joins checkpoint i - 1 to checkpoint i, hence the start at 1: five checkpoints get four
  // lines.
  for (size_t i = 1; i < count; ++i) {
    const auto line = GrowChainLiner::createWithFilePath("normalscene/checkpoint/elite_line.png");
    if (!line) break;
    line->setStartPointAndEndPoint(points[i - 1] + kRaised, points[i] + kRaised);
    if (i <= m_poPath->getCurPos()) line->SetLineColor({0, 192, 255});
    m_oCheckPoints.Get()->add(line);
  }
  for (size_t i = 0; i < count; ++i) DrawCheckPoint(int(i), points[i]);
}

static void addAt(Node& parent, const RefPtr<Node>& child, Vec2 offset = {}, int z = 0) {
  child->setPosition(parent.getCenter() + offset);
  parent.add(child, z);
}

// The position is compared with the current one: lower gets the finish mark, equal gets the
// animation, higher gets the picture for not reached. The number shown and the boss test both
// count from 1, unlike the index.
void LadderWnd::DrawCheckPoint(int position, Vec2 place) {
  const int current = m_poPath->getCurPos();
  const std::string number = std::to_string(position + 1);
  const bool boss = (position + 1) % LadderPath::kBossEvery == 0;
  const auto point = make<ImageView>(GetCheckPointPicture(boss, position <= current));
  point->setPosition(place + Vec2{0, point->getCenter().y / 2});
  m_oCheckPoints.Get()->add(point, 0, kCheckPointTag + position);
  if (!boss) addAt(*point, make<TextAtlas>(number, "font/text_guankaweijihuo.png", 20, 23));
  addAt(*point, make<TextAtlas>(number, "font/hell_checkpoint_num.png", 45, 46), {0, 26});
  DecorateCheckPoint(*point, position);
  if (position < current) addAt(*point, make<ImageView>("normalscene/checkpoint/finish.png"), {}, 2);
  if (position == current)
    PlaySpine(point, "uieffect/campaign_effect/jinying/tx_jinying", 1, true, {}, "animation_y");
  Ui(point.get()).Tap(guarded(this, [this, position] { OnCheckPointClick(position); }));
}

// A checkpoint already beaten does nothing. The current one opens only while the main view is at
// rest, so a tap during the slide is ignored.
void LadderWnd::OnCheckPointClick(int position) {
  if (position > m_poPath->getCurPos()) Toast(1000387);
  if (position == m_poPath->getCurPos() && m_bMainShown) OpenPrepare();
}

// --- Chests ---

void LadderWnd::ShowChest(int chest) {
  // The index is captured by value, so each chest's handler keeps its own number after the loop in
  // UpdateWnd has moved on.
  const Ui picture = m_oChests[chest].Tap(guarded(this, [this, chest] { OnChestClick(chest); }));
  const bool due = m_poPath->CheckChestIsAvail(chest);
  ShowProgressChest(picture, size_t(chest), ChestStateOf(due, m_poPath->CheckChestIsDrawn(chest)));
  ShowChestGlow(picture, due);
}

// Works out the state again at the tap, since it may have changed after the chest was drawn. The
// last chest has a title of its own; the others share one.
void LadderWnd::OnChestClick(int chest) {
  const auto floor = m_poPath->GetFloor();
  if (!floor) return;
  ShowRewardOffer(
      {.title = GetStr(chest == LadderFloor::kChests - 1 ? 1000383 : 1000382),
       .items = floor->chests[size_t(chest)],
       .state = ChestStateOf(m_poPath->CheckChestIsAvail(chest), m_poPath->CheckChestIsDrawn(chest)),
       .refusal = GetStr(23021),
       .claim = guarded(this, [this, chest] { m_poPath->RequestDrawChest(Byte(chest)); })});
}

// --- Views ---

void LadderWnd::ShowButtons(View view) {
  m_oRoot["Button_Store"].Show(view == kMain);
  m_oRoot["Button_Ranking"].Show(view != kRank);
  m_oRoot["Button_Ranking_Reward"].Show(view == kRank);
}

// Switching off leaves the floor panel visible, because HideMainView still has to slide it out.
// Switching on shows either the floor or the completed picture, not both.
void LadderWnd::ShowMainParts(bool on) {
  m_oRoot["Panel_Checkpoint_Text_Fighting"].Show(on);
  m_oRoot["Image_Completed"].Show(on && IsFloorDone());
  if (on) m_oFloor.Show(!IsFloorDone());
}

// With an empty panel nothing runs, and that includes done.
static void slide(const Ui& panel, void (*action)(Node*, NodeCall), NodeCall done = {}) {
  if (panel) action(Still(panel).Get(), std::move(done));
}

// The view changes at once but m_bMainShown waits for the end of the slide. The redraw there
// brings in what UpdateWnd held back meanwhile.
void LadderWnd::ShowMainView() {
  m_nView = kMain;
  ShowButtons(kMain);
  slide(m_oFloor, RunLeftToCenterAction, [this](Node*) {
    m_bMainShown = true;
    UpdateWnd();
  });
}

// Clears the flag before anything else, so updates from here on keep the parts hidden. It leaves
// m_nView alone; the caller sets the new view, as ShowRankView does.
void LadderWnd::HideMainView() {
  m_bMainShown = false;
  ShowMainParts(false);
  m_oProgress.Hide();
  m_oRoot["Button_Store"].Hide();
  slide(m_oFloor, RunCenterToLeftAction);
}

void LadderWnd::OnBack() {
  if (m_nView == kMain) {
    home().PopTopDialog();
  } else {
    HideRankView();
    ShowMainView();
  }
}

// --- The ranking ---

void LadderWnd::OnRank() {
  // The view changes only on a successful answer. Two quick taps can bring two answers, and the
  // second is dropped because the ranking is already up.
  Ask(this, tagGMPKG_RANK_REQ{m_oLook.rankKind}, [this](const tagGMPKG_RANK_ACK& answer) {
    if (answer.m_nResult == 0 && m_nView != kRank) ShowRankView(answer.m_oOk);
  });
}

// Both from 1.
static std::pair<Byte, Byte> placeOf(const tagGMDT_RANK_MEMBER& member, Byte kind) {
  // Any kind other than kSkyLadderRank reads the mystery fields. A member with floor 0 and
  // position 0 is placed at 1 and 1.
  const bool sky = kind == kSkyLadderRank;
  return {std::max<Byte>(sky ? member.m_nLadderFloor : member.m_nMysteryFloor, 1),
          std::max<Byte>(sky ? member.m_nLadderPosition : member.m_nMysteryPosition, 1)};
}

// Ranks arrive counted from 0 and are shown from 1. The player's own row is recognised by role
// name.
static void showMember(const Ui& row, const tagGMDT_RANK_MEMBER& member, Byte kind) {
  const auto [floor, position] = placeOf(member, kind);
  ShowRankMark(row, int64_t{member.m_nRank} + 1);
  ShowRowBackground(row["Image_Arena_Challenge_List_Bg"], member.m_strRoleName == player().m_strRoleName);
  row["Image_Head_Portrait_Icon"].Image(HeadPicture(member.m_nHead));
  row["Label_Name_Text"].Text(member.m_strRoleName);
  row["AtlasLabel_Zhan_Number"].Text(member.m_nCombat);
  row["AtlasLabel_Player_Level"].Text(member.m_nLevel);
  row["Label_Hell_Level"].Text(GetStr(2004043, floor, position));
}

void LadderWnd::ShowRankView(const tagGMDT_RANK_OK& rank) {
  HideMainView();
  m_nView = kRank;
  ShowButtons(kRank);
  // The layout is loaded on the first visit and kept; later visits only fill the rows again.
  if (!m_oRankView) {
    m_oRankView = LoadScreen(m_oRankPanel, "Battle_HellLevel_Rank.json");
    Place(m_oRankView, {7, 18});
    m_oRanks.Bind(m_oRankView["ScrollView_ArmyCorps_Rank"], m_oRankView["Panel_Arena_Challenge_List"]);
  }
  // The floor name comes from the player's own record in the answer, not from m_poPath, so it
  // agrees with the rank beside it.
  const auto ownFloor = m_poPath->GetRules().floor(placeOf(rank.m_oOwn, m_oLook.rankKind).first);
  m_oRankView["Label_Battle_Level"].Text(ownFloor ? ownFloor->name : "");
  m_oRankView["Label_Praise_Number"].Text("%d", rank.m_oOwn.m_nRank + 1);
  m_oRanks.Show(rank.m_oVecMembers.size(), [&](const Ui& row, size_t index) {
    showMember(row, rank.m_oVecMembers[index], m_oLook.rankKind);
  });
  slide(m_oRankPanel.Show().Enable(), RunRightToCenterAction);
}

// Only slides the panel out. m_nView stays at the ranking until ShowMainView follows, as in
// OnBack.
void LadderWnd::HideRankView() { slide(m_oRankPanel, RunCenterToRightAction); }
