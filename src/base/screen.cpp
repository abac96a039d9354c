/*
 * Creates the table of screen calls at its first use and never destroys it.
 */
#include "base/screen.h"

screen::Port& screen::port() {
  static auto* const port = new Port;
  return *port;
}
