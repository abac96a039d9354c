// The way to all modes beside the campaign.
#include "engine/director.h"
#include "features/arena/cross_arena_data.h"
#include "features/common/window_words.h"
#include "features/explore/galaxy_explore_data.h"
#include "features/ladder/ladder_data.h"
#include "model/new_point_data.h"
#include "model/player.h"
#include "tables/base_tables.h"
#include "ui/list_actions.h"
#include "ui/motions.h"
#include "ui/ui_actions.h"

namespace {

using Flags = tagGMDT_STAT_FLAGS;

template <int... kFlags>
bool AnyFlag() {
  return (player().m_oStatFlags.m_nFlag[kFlags] || ...);
}

template <class Ladder>
bool HasChestWaiting() {
  return Ladder::GetInstance()->HasRedPoint();
}

struct Mode {
  enum Dot { Always, FromLevel, WhileOpen };  // when its red point may show
  uint32_t caption;
  Dialog_Type dialog;
  Word system;
  bool marksNew;
  bool (*hasRedPoint)() = nullptr;
  Dot dot = Always;
};

// In the order of the layout's panels.
constexpr Mode kModes[] = {
    {70001, kDialogEndlessBattle, kSystemEndless, true, AnyFlag<Flags::kAchieve5, Flags::kEndless>},
    {70009, kDialogGalaxyExplore, kSystemExploration, false,
     [] { return GalaxyExploreData::GetInstance()->HasGalaxyExploreRedPoint(); }},
    {70002, kDialogArena, kSystemArena, true, AnyFlag<Flags::kAchieve4>, Mode::FromLevel},
    {70004, kDialogBossTower, kSystemBossTower, true, AnyFlag<18, Flags::kAchieve6>, Mode::FromLevel},
    {70003, kDialogInterstellarPatrol, kSystemPatrol, false, AnyFlag<Flags::kPatrol>, Mode::WhileOpen},
    {70007, kDialogDarkHunting, kSystemDarkHunting, false},
    {70005, kDialogNuclearCrisis, kSystemNuclearCrisis, true, AnyFlag<Flags::kNuclear>, Mode::FromLevel},
    {70010, kDialogNebulaMine, kSystemNebulaMine, true},
    {70011, kDialogFlyingChess, kSystemFlyingChess, false},
    {70012, kDialogSkyLadder, kSystemSkyLadder, true, HasChestWaiting<SkyLadderData>},
    {70013, kDialogMysteryWar, kSystemMysteryWar, true, HasChestWaiting<MysteryWarData>},
    {70014, kDialogYuanLiBossRoot, kSystemYuanLiTower, true, AnyFlag<Flags::kYuanLiTower, Flags::kAchieve7>},
    {70017, kDialogCrossArena, kSystemCrossArena, true,
     [] { return CrossArenaData::GetInstance()->HasCrossArenaRedPoint(); }, Mode::WhileOpen},
};

int OpenLevelOf(Word system) {
  const auto* const row = g_oTblSystem.Get(system);
  return row ? row->OpenLevel : 0;
}

bool HasRedPoint(const Mode& mode) {
  if (mode.dot == Mode::FromLevel && player().m_nLevel < OpenLevelOf(mode.system)) return false;
  if (mode.dot == Mode::WhileOpen && !CheckSystemOpen(mode.system)) return false;
  return mode.hasRedPoint && mode.hasRedPoint();
}

// Between two seasons it shows the last one's winners.
void OpenCrossArena() {
  CrossArenaData& arena = *CrossArenaData::GetInstance();
  if (!PassesGate(kSystemCrossArena)) return;
  if (arena.IsCrossArenaOpen()) {
    OpenDialog(kDialogCrossArena);
    return;
  }
  if (!arena.NeedUpdateCrossArenaBag()) {
    OpenDialog(kDialogCrossArenaKing);
    return;
  }
  Toast(2004326);
  arena.RequestBag(true, {});
}

class EliteBattleWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void UpdateWnd() override;
  void Enter(bool opened) override;
  void Leave(bool) override { setUpdating(false); }
  void update(float) override;

 private:
  void OnMode(int index);
  Ui m_oList, m_oModes[std::size(kModes)], m_oSeason;
};

void EliteBattleWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Elite_Battle.json");
  FindWidgets(
      {{"Panel_Main_Root_Mid", m_oList}, {"Panel_MajorCity_List_%d", m_oModes, &EliteBattleWnd::OnMode}});
  m_oRoot["Button_Fanhui"].Tap(CloseTopDialog);
  for (size_t i = 0; const Mode& mode : kModes) {
    const Ui& panel = m_oModes[i++];
    panel["Label_MajorCity_Text"].Text(GetStr(mode.caption));
    if (mode.system == kSystemDarkHunting) panel.Show(OpenLevelOf(kSystemDarkHunting) != kNeverOpens);
    if (mode.system == kSystemCrossArena) m_oSeason = panel["Label_MajorCity_Left_Text"].Text("");
  }
  BindExtraLayout();
  if (!m_oList) return;
  const float more = 0.2f * (engine::director().getDesignSize().height - g_fTopLayoutPositionY);
  m_oList.Get()->setContentSize({SizeOf(m_oList).width, SizeOf(m_oList).height + more});
}

void EliteBattleWnd::Enter(bool opened) {
  if (!opened) UpdateWnd();
  if (auto* list = m_oList.As<engine::ScrollView>()) {
    list->setFlow(engine::Layout::Flow::Vertical);
    RunScrollViewCross(0, 0.4f, list);
  }
  setUpdating(true);
}

void EliteBattleWnd::UpdateWnd() {
  for (size_t i = 0; const Mode& mode : kModes) {
    const Ui& panel = m_oModes[i++];
    const int level = OpenLevelOf(mode.system);
    panel["Panel_Did_Not_Open"].Show(player().m_nLevel < level)["AtlasLabel_Did_Not_Open_Condition"].Text(
        GetStr(1000168, level));
    panel["Image_Common_New_Reminder"].Show(mode.marksNew && NewPointData::GetInstance()->Check(mode.system));
  }
  update(0);
}

void EliteBattleWnd::update(float) {
  for (size_t i = 0; const Mode& mode : kModes) RedPointOf(m_oModes[i++]).Show(HasRedPoint(mode));
  if (CheckSystemOpen(kSystemCrossArena))
    m_oSeason.Text(CrossArenaData::GetInstance()->GetCrossArenaOpenTime());
}

// Each dialog has its own gate.
void EliteBattleWnd::OnMode(int index) {
  const Mode& mode = kModes[index];
  if (mode.system == kSystemCrossArena) return OpenCrossArena();
  if (OpenDialog(mode.dialog) && mode.system == kSystemYuanLiTower)
    NewPointData::GetInstance()->Mark(kSystemBossTower);
}

}  // namespace

engine::RefPtr<UIBaseWnd> makeEliteBattleWnd() { return engine::make<EliteBattleWnd>(); }
