#pragma once
#include <vector>

#include "features/arena/arena_frame.h"
#include "features/common/row_list.h"
#include "net/records/arena.h"

class ArenaWnd;
struct tagGMPKG_ARENA_SAODANG_ACK;
struct tagGMPKG_RANK_STORE_DATA_ACK;

// The opponents around the player's rank.
class ChallengeArenaLayout : public ArenaBaseLayout {
 public:
  void stopScrollViewActions() override;
  void getOpenViewNetReq();
  void UpdateTicketCount();  // and the points, and the daily reward's red point

 private:
  using Members = std::vector<tagGMDT_ARENA_MEMBER>;
  ArenaWnd& owner() const;
  void onLoadRes() override;
  void onUpdateData() override;
  void privateUpdateViewByData();
  void OnRecvRankStore(const tagGMPKG_RANK_STORE_DATA_ACK& answer);

  void showList(const Members& members);
  void showOpponents();
  void showRow(const Ui& row, const tagGMDT_ARENA_MEMBER& member);
  void playClimb();
  engine::Vec2 placeOnDimmer(size_t row) const;
  void stopClimb();

  void TouchChanllegeButton(Dword rank, int sweeps);
  void ReqAreneSaoDang();
  void OnRecvArenaSaoDang(const tagGMPKG_ARENA_SAODANG_ACK& answer);

  RowList m_oRows;
  Ui m_oClimber;  // a copy of the player's row, on its way up
  bool m_bClimbing = false;
  struct {
    int left = 0;
    Dword rank = 0;
    bool withTicket = false;
    Int pointsBefore = 0, pointsAfter = 0;
  } m_oSweeps;
};

// The best fifty, and likes for them.
class RankArenaLayout : public ArenaBaseLayout {
  void onLoadRes() override;
  void onUpdateData() override;
  void showTopList(const tagGMDT_ARENA_RANK_TOP_LIST_OK& list);
  void showRow(size_t index);
  void TouchPraiseImageView(size_t index);
  void takeLikes(Word given, Word limit);

  RowList m_oRows;
  std::vector<tagGMDT_ARENA_MEMBER> m_oVecMember;
  Ui m_oLikes;
  Word m_nLikeLimit = 0;
};

// The server's own arena.
class ArenaWnd : public ArenaFrame {
 public:
  ArenaWnd();
  ~ArenaWnd() override;
  void InitWnd(void* param) override;
  void Enter(bool opened) override;
  void AskAgain() override;
  void OnUpdateDayPassNTF() override { m_poOpponents->getOpenViewNetReq(); }
  void UpdateStoreWnd() override;

  void showViewToExchange();
  void showBreachLayout();

 private:
  void showView(bool ranking, bool animate) override;

  engine::RefPtr<ChallengeArenaLayout> m_poOpponents;
  Ui m_oStore;  // its shelf, once it has been shown
};
