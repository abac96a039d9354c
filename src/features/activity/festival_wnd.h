#pragma once
#include "features/activity/activity_wnd.h"
#include "net/packets/activity.h"

// A festival: activities of its own, in which the players collect points for its rankings.
class FestivalActivity : public ActivityWnd {
 public:
  void InitWnd(void*) override;
  void ReceiveData(void* festival) override;
  void update(float dt) override;
  void AskAgain() override;

  const tagGMPKG_AMS_DATA_ACK& getAMSAckData() const { return m_oFestival; }
  Word getItemIconID() const;  // of its points

  struct Standing {
    Int rank = 0, points = 0;
  };
  Standing m_oOwn[2];  // on the own server, as its ranking last told: in the event, and of the day

 private:
  void AskForData() override;
  void onList(const tagGMPKG_AMS_LIST_ACK& list) override;
  void updateAct() override;
  void showHeader();
  void showPoints();
  void OnReceiveAmsActNTF(const tagGMPKG_AMS_INTEGRAL_NTF& notice);

  Dword m_nFestival = 0;
  tagGMPKG_AMS_DATA_ACK m_oFestival;
  Ui m_oCountdown;
};
