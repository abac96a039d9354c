#pragma once
#include <vector>

#include "base/base_data.h"
#include "net/records/rewards.h"
#include "tables/picks.h"

namespace normal_scene_ui {

// How many supplies of each system the player may still buy.
class RepoData : public client_base::Single<RepoData> {
 public:
  Int GetLeft(Word system) const {
    const auto* const supply = tables::firstOf(m_oVecRepo, &tagGMDT_REPO::m_nSystem, system);
    return supply ? supply->m_nLeft : 0;
  }

  std::vector<tagGMDT_REPO> m_oVecRepo;
};

}  // namespace normal_scene_ui
