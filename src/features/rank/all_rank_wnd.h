#pragma once
#include <map>
#include <string>
#include <vector>

#include "base/ui_base_wnd.h"
#include "features/player/line_up_view.h"
#include "net/records/rank.h"

struct tagGMPKG_PLAYER_INFO_PANEL_ACK;
struct tagGMPKG_RANK_DIANZAN_ACK;

// The server's best by strength, in the endless expedition and by level, and the card of one of them. The
// opener sets NormalSceneData's rank type.
class AllRankWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void RequestData(std::function<void()> onReady) override;
  void ReceiveData(void* answer) override;
  void Leave(bool closed) override;
  void AskAgain() override;
  void update(float dt) override;

 private:
  using Ranking = std::vector<tagGMDT_RANK_MEMBER>;

  Ranking* rankingOf(Byte kind);  // null until it has come
  void onTab(int tab);
  void onLike();
  void RequestInfoByName(const tagGMDT_RANK_MEMBER& member);
  void OnPlayerInfoCallback(const tagGMPKG_PLAYER_INFO_PANEL_ACK& answer);
  void OnDianZanCallback(const tagGMPKG_RANK_DIANZAN_ACK& answer);
  void showRow(const Ui& row, const tagGMDT_RANK_MEMBER& member);
  void showCard(const tagGMDT_PLAYER_INFO_DATA& card, Byte kind);

  Tabs m_oTabs;
  RowList m_oStrip;
  Ui m_oMid;
  engine::RefPtr<engine::Node> m_poSelectionMark;
  LineUpView m_oLineUp;
  std::map<Byte, Ranking> m_mapRanking;
  std::map<std::string, tagGMDT_PLAYER_INFO_DATA> m_mapCard;
  std::vector<Byte> m_oVecLiked;  // the kinds in which the player has given his like
  std::string m_strSelected;
  DInt64 m_nSelectedRole = 0;
  bool m_bRedraw = false;
};
