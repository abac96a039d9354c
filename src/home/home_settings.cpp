/*
 * Keeps one settings object for the whole program, made at first use.
 */
#include "home/home_settings.h"

HomeSettings& homeSettings() {
  static HomeSettings settings;
  return settings;
}
