/*
 * Fills one shared set of web addresses from the build's settings at the first call.
 */
#include "platform/addresses.h"

WebAddresses& webAddresses() {
  // The values go by position, so their order must match the struct's members.
  static WebAddresses addresses{
      GAME_URL_SERVERS,       GAME_URL_UPDATES,      {GAME_URL_PACKAGES, GAME_URL_PACKAGES_2},
      GAME_URL_PRIVACY,       GAME_URL_AGREEMENT,    GAME_URL_FILING,
      GAME_URL_PERSONAL_INFO, GAME_URL_SITE,         GAME_URL_TITLE,
      GAME_URL_PARTNER,       GAME_URL_PARTNER_CODE, GAME_URL_PARTNER_KEY,
      GAME_URL_RANKS};
  return addresses;
}
