#pragma once
#include "engine/sprite.h"
#include "features/activity/activity_state.h"
#include "features/common/asking_wnd.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"

struct tagGMPKG_AMS_ACT_NTF;
struct tagGMPKG_AMS_DATA_ACK;
struct tagGMPKG_AMS_JOIN_ACK;
struct tagGMPKG_AMS_LIST_ACK;

// A strip of activities and, below it, what can be done in the chosen one: the activity centre and the
// festival.
class ActivityWnd : public AskingWnd {
 protected:
  void initLayout(const std::string& file);
  void askForList(Dword festival);                             // 0: those of the activity centre
  virtual void onList(const tagGMPKG_AMS_LIST_ACK& list) = 0;  // or its refusal
  void updateTop(const tagGMPKG_AMS_LIST_ACK& list);
  void getActNetReq();
  virtual void updateAct();  // the panel of the activity's operation
  void showDescription(const std::string& text);

  ActivityState m_oState;

 private:
  enum Panel { kLottery, kSend, kSeLott, kExchange, kPanels };

  Dword Shown() const { return m_oState.m_oAct.m_nActivity; }  // what the buttons below belong to
  void TouchSelect(Dword activity);
  void SelectListed();
  void OnData(const tagGMPKG_AMS_DATA_ACK& answer);
  void updateRP();
  void OnReceiveAmsRpUpdate(const tagGMPKG_AMS_ACT_NTF& notice);

  void getJoinNetReq();
  void onJoinNetCallBack(Dword activity, const tagGMPKG_AMS_JOIN_ACK& answer);
  void getFenNetReq(size_t entry);
  void exchange(Dword activity, size_t entry, Int count);
  void RunLottAnimation(const ItemCounts& won);
  void RunRoundEffect(size_t moves, size_t at, const ItemCounts& won);

  // --- In activity_panels.cpp ---
  void showLottery(const Ui& panel);
  void showSend(const Ui& panel);
  void showSeLott(const Ui& panel);
  void showJoinsLeft(const Ui& panel, bool open);
  void showExchanges();
  void showExchange(const Ui& row, size_t entry);

  std::vector<tagGMDT_ACT_TITLE> m_oVecTitle;
  Dword m_nSelected = 0;  // marked; its data may still have to come
  OwnChoice m_oActivity{this, [this] { return int(m_nSelected); },
                        [this](int activity) {
                          m_nSelected = Dword(activity);
                          if (!m_oVecTitle.empty()) SelectListed();
                        }};
  RowList m_oStrip, m_oExchanges;
  Ui m_oPanels[kPanels];
  std::vector<Ui> m_oVecRing;  // the lottery's icons
  engine::RefPtr<engine::Sprite> m_poHighlight;
  bool m_bSpinning = false;
};
