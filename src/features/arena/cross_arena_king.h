#pragma once
#include <optional>
#include <vector>

#include "base/ui_base_wnd.h"
#include "net/records/cross_arena.h"

// The three leaders across servers on their podium; between seasons those of the last one.
class CrossArenaKingDialog : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void Enter(bool opened) override;

 private:
  void requestRank();
  void setOpen(Dword time);
  void setData(const std::vector<tagGMDT_CROSS_ARENA_MEMBER>& members);
  void onRequestRankCallback(const tagGMDT_CROSS_ARENA_RANK_TOP_LIST_OK& list) {
    setData(list.m_oVecArenaList);
  }
  void onLikeClick(size_t place);
  void onRequestLikeCallback(const tagGMDT_CROSS_ARENA_LIKE_OK& like);

  Ui m_oPlaces[3];
  std::optional<tagGMDT_CROSS_ARENA_MEMBER> m_oLeaders[3];
  size_t m_nLiked = 0;
  Dword m_nNextRequestTime = 0;
  bool m_bSeasonOpen = false;
};
