#include "net/port.h"

namespace net {

Port& port() {
  static Port port;
  return port;
}

}  // namespace net
