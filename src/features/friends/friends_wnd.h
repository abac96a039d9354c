#pragma once
#include <vector>

#include "features/common/asking_wnd.h"
#include "features/common/row_list.h"
#include "features/common/tabs.h"
#include "net/records/player_view.h"

struct Notice;

// Friends, their gifts, requests and the black list. It opens once the friends have come.
class FriendsWnd : public AskingWnd {
 public:
  void InitWnd(void* param) override;
  void ReceiveData(void* answer) override;
  void Enter(bool opened) override;
  void update(float dt) override;

 private:
  enum Tab { kFriends, kGifts, kRequests, kBanned };
  // What a row shows, and its own copy of it: the model's lists change with every answer.
  struct Entry {
    tagGMDT_PLAYER_LESSINFO who;
    Dword giftTime = 0;
  };

  void AskForData() override;
  void initLayout();
  void listen();
  void onTab(int tab);
  void redrawLater() { m_bRedraw = true; }
  void redraw();
  void updateListItems(const Ui& row, const Entry& entry);
  void OnFriendAccpetNtfCallback();
  void OnFriendDataRefreshCallback(const Notice& notice);

  void askForRecommended();
  void OnFriendRecommandCallback();

  Tabs m_oTabs;
  Ui m_oPanels[4];
  LongList m_oList;
  Tab m_eShownTab = kFriends;
  std::vector<Entry> m_oVecEntry;
  bool m_bRedraw = true;
  RowList m_oRecommended;
  Dword m_nNextRecommendTime = 0;
};
