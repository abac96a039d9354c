/*
 * Hands out the one Port, made on first use.
 */
#include "effects/port.h"

Eff::Port& Eff::port() {
  static auto* const port = new Port;
  return *port;
}
