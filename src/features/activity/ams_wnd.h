#pragma once
#include "features/activity/activity_wnd.h"

// The activity centre: all the activities that the server lists.
class AMSWnd : public ActivityWnd {
 public:
  // Activities have result codes of their own, whose texts may name the value.
  static void ShowErr(int code, int value);
  // If the server agrees, the purchase goes to the platform.
  static void BuyInActivity(const engine::Ref* asker, Dword activity, Word recharge);

  void InitWnd(void*) override;

 private:
  void AskForData() override;
  void onList(const tagGMPKG_AMS_LIST_ACK& list) override;
  void updateAct() override;
  void showOffers();

  RowList m_oOffers;
};
