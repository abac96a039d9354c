#include "platform/settings/build_settings.h"

#include <build_values.h>  // written by cmake/settings.cmake

const CipherKey& resourceKey() {
  static constexpr CipherKey key{GAME_RESOURCE_KEY};
  return key;
}

net::Settings& net::settings() {
  static Settings settings{.cipherKey = {GAME_CIPHER_KEY},
                           .loginPassword = GAME_LOGIN_PASSWORD,
                           .probeHost = GAME_PROBE_HOST,
                           .certificates = GAME_CERTIFICATES};
  return settings;
}

WebAddresses& webAddresses() {
  static WebAddresses addresses{.servers = GAME_URL_SERVERS,
                                .updates = GAME_URL_UPDATES,
                                .packages = {GAME_URL_PACKAGES, GAME_URL_PACKAGES_2},
                                .privacy = GAME_URL_PRIVACY,
                                .agreement = GAME_URL_AGREEMENT,
                                .filing = GAME_URL_FILING,
                                .personalInfo = GAME_URL_PERSONAL_INFO,
                                .site = GAME_URL_SITE,
                                .title = GAME_TITLE,
                                .partner = GAME_URL_PARTNER,
                                .partnerCode = GAME_PARTNER_CODE,
                                .partnerKey = GAME_PARTNER_KEY,
                                .ranks = GAME_URL_RANKS};
  return addresses;
}

HomeSettings& homeSettings() {
  static HomeSettings settings{.switchService = GAME_URL_SWITCHES,
                               .debugUnlock = GAME_DEBUG_DIGEST,
                               .shareTexts = {GAME_SHARE_TEXT_1, GAME_SHARE_TEXT_2, GAME_SHARE_TEXT_3}};
  return settings;
}

BattleSalts& battleSalts() {
  static BattleSalts salts{.nuclear = GAME_SALT_NUCLEAR,
                           .dark = GAME_SALT_DARK,
                           .worldBoss = GAME_SALT_WORLD_BOSS,
                           .endless = GAME_SALT_ENDLESS};
  return salts;
}

std::array<uint8_t, 2> passProductTypes() { return {GAME_PASS_PRODUCT_1, GAME_PASS_PRODUCT_2}; }
