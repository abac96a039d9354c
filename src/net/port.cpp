#include "net/port.h"

#include "net/dispatch.h"

namespace net {

Port& port() {
  static Port port;
  return port;
}

int Port::Dispatch(unsigned short id, void* record) {
  ::ProcGameServerProto(id, record);
  return 0;
}

}  // namespace net
