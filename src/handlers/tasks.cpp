// Sign-in, daily tasks, achievements and main tasks.
#include "handlers/verbs.h"
#include "model/daily_data.h"
#include "net/packets/daily.h"
#include "net/packets/task.h"

static void ProcGMPKG_SIGNIN_DATA_ACK(tagGMPKG_SIGNIN_DATA_ACK& r) {
  if (!IsHome()) return;
  Accepted(r);  // the window gets a refusal, too, and closes
  HandTo(kDialogSignIn, r);
}

static void SetDailyTasks(const auto& r) {
  daily().setActiveValue(r.m_nActive);
  daily().UpdateDailyStatus(r.m_oVecDaily);
  daily().setServerTime(r.m_nServerTime);
}

std::span<const PacketHandler> taskHandlers() {
  static constexpr PacketHandler rows[] = {
      On([](tagGMPKG_SIGNIN_DATA_ACK& r) { ProcGMPKG_SIGNIN_DATA_ACK(r); }),
      QuietlyTakes<tagGMPKG_SIGNIN_ACK>,
      OnlyTakes<tagGMPKG_SIGNIN_HEAP_ACK>,
      On([](tagGMPKG_DAILY_DATA_ACK& r) {
        if (!Accepted(r)) return;
        daily().setActiveReward(r.m_oVecActiveReward);
        SetDailyTasks(r);
        daily().setDailyMainDirty(true);
        daily().setDailyDataDirty(true);
      }),
      On([](tagGMPKG_DAILY_ACTIVE_REWARD_ACK& r) {
        if (Accepted(r)) {
          daily().setActiveReward(r.m_oVecActiveReward);
          Take(r);
        }
      }),
      On([](tagGMPKG_DAILY_REWARD_ACK& r) {
        if (Accepted(r)) {
          SetDailyTasks(r);
          Take(r);
          Post("NC_XFLIE_WND_VIP_FEEDBACK", r);
        }
      }),
      On([](tagGMPKG_ACHIEVE_DATA_ACK& r) {
        if (!Accepted(r)) return;
        daily().setAchieveDiamond(Dword(r.m_nAchieveDiamond));
        daily().setAchieveStatus(r.m_oVecAchieve);
      }),
      On([](tagGMPKG_ACHIEVE_REWARD_ACK& r) {
        if (!Accepted(r)) return;
        daily().setAchieveDiamond(Dword(r.m_nAchieveDiamond));
        daily().UpdateAchieveStatus(r.m_oAchieve);
        Take(r);
      }),
      OnlyRefusals<tagGMPKG_MAINTASK_DATA_ACK>,
      TakesAndPosts<tagGMPKG_MAINTASK_GET_ACK, "NC_MAINTASK_GET">,
      TakesAndPosts<tagGMPKG_MAINTASK_REWARD_ACK, "NC_MAINTASK_GETREWARD">,
  };
  return rows;
}
