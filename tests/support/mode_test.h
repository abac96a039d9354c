#pragma once
#include "battle/battle_data.h"
#include "support/played_windows.h"
#include "tables/base_tables.h"
#include "ui/item_got_view.h"

// For the windows of the game's modes.
struct ModeTest : PlayedWindows {
  // Those sent since the last look, but for pings.
  bool asked(std::vector<Word> ids) {
    std::vector<Word> sent = requests.take();
    std::erase(sent, GMPKG_PING);
    EXPECT_EQ(sent, ids);
    return sent == ids;
  }
  // The one request since the last look.
  template <class Request>
  Request sent() {
    asked({Request::kId});
    return requests.last<Request>();
  }

  static bool goesToBattle() { return SceneManager::GetInstance()->GetTargetType() == kSceneBattle; }
  static BattleData& battle() { return *BattleData::GetInstance(); }

  // On the servers' clock; the 14th of November 2023 is a Tuesday.
  void setClock(int day, int hour, int minute = 0, int second = 0) {
    constexpr int64_t kTuesday = 1'699'920'000 - 8 * 3600;
    player.SetServerTime(kTuesday + ((int64_t{day - 14} * 24 + hour) * 60 + minute) * 60 + second);
  }
};
