// Notices that only set one of the player's status flags, mostly a red point.
#include "features/building/building_task_data.h"
#include "features/bulletin/bulletin_data.h"
#include "handlers/verbs.h"
#include "model/daily_data.h"
#include "net/packets/activity.h"
#include "net/packets/battle_pass.h"
#include "net/packets/build.h"
#include "net/packets/daily.h"
#include "net/packets/endless.h"
#include "net/packets/events.h"
#include "net/packets/exploration.h"
#include "net/packets/honor.h"
#include "net/packets/mode_stores.h"
#include "net/packets/nuclear.h"
#include "net/packets/reward_center.h"
#include "net/packets/store.h"
#include "net/packets/task.h"
#include "net/packets/treasure.h"
#include "net/packets/welfare.h"
#include "net/packets/welfare_events.h"

using F = tagGMDT_STAT_FLAGS;

static void SetFlag(Byte flag, Byte value) { player().m_oStatFlags.m_nFlag[flag] = value; }

template <class Notice, Byte kFlag>
constexpr PacketHandler Flag{Notice::kId,
                             [](void* record) { SetFlag(kFlag, static_cast<Notice*>(record)->m_nFlag); }};

static void ProcGMPKG_STORE_NTF(const tagGMPKG_STORE_NTF& r) {
  constexpr Byte kStores[][2] = {{1, 1}, {4, 2}, {21, 20}, {22, 21}, {7, 23}, {8, 24}};
  for (const auto& [store, flag] : kStores) {
    if (store == r.m_nStore) SetFlag(flag, r.m_nFlag);
  }
}

static void ProcGMPKG_ACHIEVE_NTF(const tagGMPKG_ACHIEVE_NTF& r) {
  switch (r.m_nKind) {
    case 2: return SetFlag(F::kAchieve2, r.m_nFlag);
    case 3: return;
    case 4: return SetFlag(F::kAchieve4, r.m_nFlag);
    case 5: return SetFlag(F::kAchieve5, r.m_nFlag);
    case 6: return SetFlag(F::kAchieve6, r.m_nFlag);
    case 7: return SetFlag(F::kAchieve7, r.m_nFlag);
    default: SetFlag(F::kAchieve, r.m_nFlag);
  }
}

static void ProcGMPKG_DAILY_NTF(const tagGMPKG_DAILY_NTF& r) {
  SetFlag(F::kDaily, r.m_nFlag);
  const UIBaseWnd* const top = IsHome() ? home().GetTopDialog() : nullptr;
  if (top && top->getDialogType() == kDialogDaily) DailyData::GetInstance()->RequestDaily();
}

std::span<const PacketHandler> flagHandlers() {
  static constexpr PacketHandler rows[] = {
      On([](tagGMPKG_STORE_NTF& r) { ProcGMPKG_STORE_NTF(r); }),
      On([](tagGMPKG_ACHIEVE_NTF& r) { ProcGMPKG_ACHIEVE_NTF(r); }),
      On([](tagGMPKG_DAILY_NTF& r) { ProcGMPKG_DAILY_NTF(r); }),
      On([](tagGMPKG_SIGNIN_NTF& r) {
        SetFlag(F::kSignIn, r.m_nFlag);
        if (IsHome()) BulletinData::GetInstance()->ShowSigninWnd();
      }),
      On([](tagGMPKG_BUILD_TASK_NTF& r) {
        SetFlag(F::kBuildTask, r.m_nFlag);
        if (r.m_nFlag != 0) AskAlsoInBattle(BuildingTaskData::RequestBag);
      }),
      Flag<tagGMPKG_TREASURE_NTF, F::kTreasure>,
      Flag<tagGMPKG_ENDLESS_FLAG_NTF, F::kEndless>,
      Flag<tagGMPKG_FULI_GIFT_NTF, F::kWelfareGift>,
      Flag<tagGMPKG_FULI_SEVEN_NTF, F::kSevenDays>,
      Flag<tagGMPKG_FULI_CZ_NTF, F::kFirstRecharge>,
      Flag<tagGMPKG_NUCLEAR_NTF, F::kNuclear>,
      Flag<tagGMPKG_FUND_NTF, F::kFund>,
      Flag<tagGMPKG_PATROL_FLAG_NTF, F::kPatrol>,
      Flag<tagGMPKG_EXPLORE_FLAG_NTF, F::kExplore>,
      Flag<tagGMPKG_MAINTASK_FLAG_NTF, F::kMainTask>,
      Flag<tagGMPKG_FULI_VIPBONUS_NTF, F::kVipBonus>,
      Flag<tagGMPKG_FEEDBACK_NTF, F::kFeedback>,
      Flag<tagGMPKG_FULI_MILLION_NTF, F::kMillion>,
      Flag<tagGMPKG_AMS_NTF, F::kActivity>,
      Flag<tagGMPKG_ZHUANPAN_NTF, F::kPrizeWheel>,
      Flag<tagGMPKG_TITLE_NTF, F::kTitle>,
      Flag<tagGMPKG_REPO_NTF, F::kRepo>,
      Flag<tagGMPKG_TIME_TREASURE_NTF, F::kTimeTreasure>,
      Flag<tagGMPKG_FULI_FOREVER_NTF, F::kForever>,
      Flag<tagGMPKG_FULI_NEW_NTF, F::kNewWelfare>,
      Flag<tagGMPKG_ZHANLING_REWARD_NTF, F::kBattlePass>,
  };
  return rows;
}
