// The player's base.
#include "features/building/building_shen_bing_data.h"
#include "features/building/building_task_data.h"
#include "handlers/verbs.h"
#include "net/packets/build.h"
#include "ui/guide_data.h"

static CGMBuildingBag& buildings() { return player().m_oBuildingBag; }

// All that the answer has of the base.
template <class Answer>
static void Build(const Answer& r) {
  if constexpr (requires { r.m_oValue; }) buildings().UpdateBagByGMDT_BUILD_VALUE(r.m_oValue);
  if constexpr (requires { r.m_oQueue; }) buildings().UpdateQueueByGMDT_QUEUE(r.m_oQueue);
  if constexpr (requires { r.m_oResBuild; }) buildings().m_oResBuild.SetBag(r.m_oResBuild);
  if constexpr (requires { r.m_oTechBuild; }) buildings().m_oTechBuild.SetBag(r.m_oTechBuild);
  if constexpr (requires { r.m_oEquipBuild; }) buildings().m_oEquipBuild.SetBag(r.m_oEquipBuild);
}

template <class Answer>
constexpr PacketHandler Builds = On([](Answer& r) {
  if (Accepted(r)) {
    Take(r);
    Build(r);
  }
});
template <class Answer, NoticeName kName>
constexpr PacketHandler BuildsAndPosts = On([](Answer& r) {
  if (Accepted(r)) {
    Take(r);
    Build(r);
    Post(kName.text, r);
  }
});
template <class Answer>
constexpr PacketHandler Cancels = On([](Answer& r) {
  if (Accepted(r)) {
    Build(r);
    Post("NC_BUILDING_UPDATE");
  }
});

static void ProcGMPKG_BUILD_UPGRADE_ACK(const tagGMPKG_BUILD_UPGRADE_ACK& r) {
  constexpr Int kNoFreeQueue = 2504;
  const Byte vip = player().m_nVipLevel;
  if (r.m_nResult == kNoFreeQueue && vip <= 7)
    return Toast(vip <= 3 ? 1001025 : 1001026);  // a higher level has more
  if (Accepted(r)) {
    Build(r);
    Post("NC_BUILDING_UPDATE");
  }
}

static void ProcGMPKG_BUILD_SPEEDUP_ACK(tagGMPKG_BUILD_SPEEDUP_ACK& r) {
  if (!Accepted(r)) return;
  const Word before = buildings().m_oBaseBuild.GetLevel();
  Take(r);
  Build(r);
  GuideData::GetInstance()->HandleBuildBaseLevelUp(before, buildings().m_oBaseBuild.GetLevel());
  Post("NC_BUILDING_ACCELERATE", r);
}

static void ProcGMPKG_BUILD_NTF(const tagGMPKG_BUILD_NTF& r) {
  GuideData::GetInstance()->HandleBuildBaseLevelUp(buildings().m_oBaseBuild.GetLevel(),
                                                   r.m_oBuildBag.m_oBaseBuild.m_nLevel);
  buildings().UpdateBag(r.m_oBuildBag);
  Post("NC_BUILDING_NOTIFY");
}

template <class Answer, NoticeName kName>
constexpr PacketHandler Forges = On([](Answer& r) {
  if (!Accepted(r)) return;
  BuildingShenBingData::setShenBingItem(r.m_oShenBing, r.m_nBuild);
  Post(kName.text, r);
});

std::span<const PacketHandler> baseHandlers() {
  static constexpr PacketHandler rows[] = {
      On([](tagGMPKG_BUILD_UPGRADE_ACK& r) { ProcGMPKG_BUILD_UPGRADE_ACK(r); }),
      On([](tagGMPKG_BUILD_SPEEDUP_ACK& r) { ProcGMPKG_BUILD_SPEEDUP_ACK(r); }),
      Cancels<tagGMPKG_BUILD_CANCEL_ACK>,
      Builds<tagGMPKG_BUILD_RES_UPGRADE_ACK>,
      BuildsAndPosts<tagGMPKG_BUILD_RES_SPEEDUP_ACK, "NC_BUILDING_ACCELERATE">,
      Cancels<tagGMPKG_BUILD_RES_CANCEL_ACK>,
      On([](tagGMPKG_BUILD_RES_UNLOCK_ACK& r) {
        if (Accepted(r)) {
          Build(r);
          Post("NC_BUILDING_RES_UNLOCK", r);
          Toast(4000079);
        }
      }),
      Builds<tagGMPKG_BUILD_TECH_UPGRADE_ACK>,
      BuildsAndPosts<tagGMPKG_BUILD_TECH_SPEEDUP_ACK, "NC_BUILDING_ACCELERATE">,
      Cancels<tagGMPKG_BUILD_TECH_CANCEL_ACK>,
      BuildsAndPosts<tagGMPKG_BUILD_EQUIP_MAKE_ACK, "NC_BUILDING_EQUIP_MAKE">,
      BuildsAndPosts<tagGMPKG_BUILD_EQUIP_SPEEDUP_ACK, "NC_BUILDING_ACCELERATE">,
      BuildsAndPosts<tagGMPKG_BUILD_EQUIP_GET_ACK, "NC_BUILDING_EQUIP_GET">,
      On([](tagGMPKG_BUILD_EQUIP_REWARD_GET_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        buildings().m_oEquipBuild.m_oVecReward = r.m_oVecReward;
        Post("NC_BUILDING_EQUIP_REWARD_GET", r);
      }),
      On([](tagGMPKG_BUILD_EQUIP_REWARD_RESET_ACK& r) {
        if (!Accepted(r)) return;
        buildings().m_oEquipBuild.m_nReset = r.m_nReset;
        buildings().m_oEquipBuild.m_oVecReward = r.m_oVecReward;
        Post("NC_BUILDING_UPDATE", r);
      }),
      On([](tagGMPKG_BUILD_NTF& r) { ProcGMPKG_BUILD_NTF(r); }),
      On([](tagGMPKG_BUILD_VALUE_NTF& r) { Build(r); }),

      On([](tagGMPKG_BUILD_TASK_DATA_ACK& r) {
        if (Accepted(r)) BuildingTaskData::GetInstance()->UpdateBag(r.m_oVecTasks);
        Post("NC_BUILDING_TASK_BAG", r);
      }),
      On([](tagGMPKG_BUILD_TASK_REWARD_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        BuildingTaskData::GetInstance()->UpdateTask(r.m_oTask);
        Post("NC_BUILDING_TASK_UPDATE", r);
      }),

      Forges<tagGMPKG_BUILD_SHENBING_ACTIVE_ACK, "NC_BUILDING_SHNEBING_ACTIVE">,
      Forges<tagGMPKG_BUILD_SHENBING_LEVELUP_ACK, "NC_BUILDING_LEVELUP">,
      Forges<tagGMPKG_BUILD_SHENBING_QUALITYUP_ACK, "NC_BUILDING_QUALITYUP">,
      Forges<tagGMPKG_BUILD_SHENBING_YUANSHI_PUT_ACK, "NC_BUILDING_YUANSHIPUT">,
      On([](tagGMPKG_BUILD_SHENBING_YUANSHI_COM_ACK& r) {
        Accepted(r);
        Post("NC_BUILDING_YUANSHI_COMPOUND", r);
      }),
  };
  return rows;
}
