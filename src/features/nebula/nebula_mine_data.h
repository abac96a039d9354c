#pragma once
#include <functional>
#include <map>
#include <optional>
#include <span>
#include <vector>

#include "base/base_data.h"
#include "net/records/nebula.h"
#include "tables/records.h"

// The nebula mine takes four resources, which are robbed from other players for energy. Their kinds count
// from 1. A refusal is told to the player, and `done` isn't called then.
class NebulaMineData : public client_base::Single<NebulaMineData> {
 public:
  using Target = tagGMDT_NEBULA_USR_TO_ROB;
  using Done = std::function<void()>;
  static constexpr size_t kResources = 4;
  static constexpr Byte kEasyGrade = 1;  // such a target can be robbed five times at once

  static std::span<const tagSTblItemCount> GetResources();  // that one activation takes
  static bool HasResources();
  static int GetEnergyLimit();
  static Word GetPortrait(const Target& target);

  void UpdateBagFromSvr(Done done);
  void ActiveDiamond(Done done, Byte times);
  void ExploitTreasureBox(int chest, Done done);

  const std::vector<Target>& GetRobList(Byte kind) { return m_mapRobList[kind]; }
  void RequestUserToRob(Byte kind, Done done);
  void RefreshRobList(Byte kind, Done done);
  void RequestRob(Byte kind, Byte times, const Target& target, Done done);

  tagGMDT_NEBULA_BAG m_oBag;
  std::optional<tagGMDT_ITEM_COUNT> m_oReward;  // of the last robbery, until it is shown
  bool m_bRobAnswered = false;                  // the window opens where the player has robbed
  Byte m_nLastKind = 0;

 private:
  template <class Ack, class Request, class Apply>
  void AskFor(const Request& request, Apply apply, Done done);
  void TakeList(const tagGMDT_NEBULA_ROB_LIST& list) { m_mapRobList[list.m_nKind] = list.m_oVecRobList; }
  void TakeRobbery(const tagGMDT_NEBULA_ROB_OK& ok, bool direct);

  std::map<Byte, std::vector<Target>> m_mapRobList;
};
