#pragma once
#include <map>
#include <memory>

#include "features/activity/activity_state.h"
#include "host/samples/grants.h"
#include "net/packets/activity.h"

// The activities' data, which the answers to all their requests share. An event has the number of its kind.
struct SampleActivities {
  static constexpr Word kTicket = 46165, kToken = 46166;

  tagGMPKG_AMS_DATA_ACK& operator[](Dword id);
  auto& operator[](EventKind kind) { return (*this)[Dword(kind)]; }
  SampleItems PriceOf(Dword id, size_t entry, int times = 1);  // of an exchange; that of 0 is a join's, too

  std::map<Dword, tagGMPKG_AMS_DATA_ACK> all;
};
using SharedActivities = std::shared_ptr<SampleActivities>;

// The pool's prizes, one after the other.
Vec<tagGMDT_ITEM_COUNT, 999> DrawLots(tagGMPKG_AMS_DATA_ACK& data, Int count);
// With each of them what is for sure.
Vec<tagGMDT_ITEM_COUNT, 999> DrawWithSure(tagGMPKG_AMS_DATA_ACK& data, Int count);

void addEvents(SampleServer& server, const SharedActivities& activities);
