#include "features/arena/arena_wnd.h"

#include "features/arena/arena_data.h"
#include "features/common/shortcuts.h"
#include "features/store/store_shelf.h"
#include "model/new_point_data.h"

namespace {
constexpr const char* kStoreFile = "Normal_Arena_Shop.json";

class ExchangeArenaLayout : public ArenaBaseLayout {
 public:
  StoreShelf* m_poShelf = nullptr;  // a child

 private:
  void onLoadRes() override {
    const auto points = [] { return player().m_oArenaBag.m_nPoint; };
    m_poShelf = StoreShelf::AddTo(*this, m_oRoot, PointStore(kStoreArena, kStoreFile, points));
  }
};
}  // namespace

ArenaWnd::ArenaWnd() = default;
ArenaWnd::~ArenaWnd() = default;

void ArenaWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  m_poOpponents = engine::make<ChallengeArenaLayout>();
  build("Normal_Arena_Root.json", {m_poOpponents, "Normal_Arena_Challenge.json"},
        {engine::make<RankArenaLayout>(), "Normal_Arena_Ranking.json"});
  m_oRoot["Button_Achievement"].Tap([] { OpenDialog(kDialogArenaReward); });
}

void ArenaWnd::Enter(bool opened) {
  ArenaFrame::Enter(opened);
  if (!opened) m_poOpponents->UpdateTicketCount();
  RedPointOf(m_oRoot["Button_Achievement"])
      .Show(player().m_oStatFlags.m_nFlag[tagGMDT_STAT_FLAGS::kAchieve4] != 0);
  NewPointData::GetInstance()->Mark(kSystemArena);
  if (player().getIfJumpToArenaStore()) showViewToExchange();
  player().setIfJumpToArenaStore(false);
}

void ArenaWnd::showView(bool ranking, bool animate) {
  ArenaFrame::showView(ranking, animate);
  m_oRoot["Button_Achievement"].Show(!ranking);
}

void ArenaWnd::showViewToExchange() {
  auto& page = ShowPopUp<ExchangeArenaLayout>(kStoreFile);
  m_oStore = page.m_poShelf;
  page.m_poShelf->HideGoods();
  page.m_poShelf->Request();
  Ui{&page}["Button_Tips_Close"].Tap([this, &page] {
    ClosePopUp(&page);
    m_poOpponents->UpdateTicketCount();
  });
}

void ArenaWnd::AskAgain() {
  ArenaFrame::AskAgain();
  if (auto* const shelf = m_oStore.As<StoreShelf>()) shelf->AskAgain();
}

void ArenaWnd::UpdateStoreWnd() {
  if (auto* const shelf = m_oStore.As<StoreShelf>()) shelf->Redraw();
}

// It comes back with every drawing of the list until the player has taken note of it.
void ArenaWnd::showBreachLayout() {
  const ArenaData& arena = *ArenaData::GetInstance();
  const Ui page = &ShowPopUp("Normal_Arena_Exploit.json", "Button_Tips_Confirm");
  const Ui first = page["Panel_Arena_Bonous_First"].Show(arena.m_oBreach.m_bFirst);
  const Ui common = page["Panel_Arena_Bonous_Common"].Show(!arena.m_oBreach.m_bFirst);
  for (const Ui& panel : {first, common}) {
    panel["Label_Ranking_Number1"].Text(arena.m_nOldRank);
    panel["Label_Ranking_Number2"].Text(arena.m_nRank);
  }
  constexpr uint32_t kDiamonds = 1000146;
  common["Label_Item_Name"].Text(GetStr(kDiamonds, arena.m_oBreach.m_nDiamond));
  first["Label_Item_Name1"].Text(GetStr(kDiamonds, arena.GetFirstBreachPart()));
  first["Label_Item_Name2"].Text(
      GetStr(kDiamonds, int64_t{arena.m_oBreach.m_nDiamond} - arena.GetFirstBreachPart()));
  page["Button_Tips_Confirm"].Tap([this, page] {
    ArenaData::GetInstance()->m_oBreach.m_bPending = false;
    ClosePopUp(page.Get());
  });
}

engine::RefPtr<UIBaseWnd> makeArenaWnd() { return engine::make<ArenaWnd>(); }
