#pragma once
#include <functional>

namespace net {

// What this floor asks of the floors above, which fill it in at start-up.
struct Port {
  // A decoded packet for its handler; the record lives only during the call.
  std::function<int(unsigned short id, void* record)> ProcGameServerProto = [](unsigned short, void*) {
    return 0;
  };
};

Port& port();

}  // namespace net
