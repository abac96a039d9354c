#pragma once
#include <string>

#include "host/samples/grants.h"
#include "model/guild_data.h"

// The players of the sample server: the others from the strongest down, and the player's own.
struct SamplePilot {
  static constexpr int kCount = 12;

  explicit SamplePilot(int number)
      : role(DInt64(100 + number)),
        name(kNames[number % kCount]),
        guild(kGuilds[number % 4]),
        head(Word(1 + number % 4)),
        level(Word(92 - 2 * number)),
        combat(180'000 - 8'150 * number) {}

  static SamplePilot Own() {
    SamplePilot own(0);
    own.role = Account().m_nRole;
    own.name = Account().m_strRoleName;
    own.guild = GuildData::GetInstance()->m_oGuildInfo.m_strGuildName;
    own.head = Account().m_nHead;
    own.level = Account().m_nLevel;
    own.combat = Account().m_nCombat;
    return own;
  }
  static SamplePilot Named(const std::string& name) {
    if (name == Account().m_strRoleName) return Own();
    int number = 0;
    while (number < kCount - 1 && name != kNames[number]) ++number;
    return SamplePilot(number);
  }

  // Fills in what the record has of them.
  template <class Record>
  Record& Into(Record& record) const {
    if constexpr (requires { record.m_nRole; }) record.m_nRole = role;
    if constexpr (requires { record.m_strRoleName; }) record.m_strRoleName = name;
    if constexpr (requires { record.m_strPlayerName; }) record.m_strPlayerName = name;
    if constexpr (requires { record.m_strSpeakerRoleName; }) record.m_strSpeakerRoleName = name;
    if constexpr (requires { record.m_strGuildName; }) record.m_strGuildName = guild;
    if constexpr (requires { record.m_nHead; }) record.m_nHead = head;
    if constexpr (requires { record.m_nLevel; }) record.m_nLevel = level;
    if constexpr (requires { record.m_nCombat; }) record.m_nCombat = combat;
    if constexpr (requires { record.m_nPlane; }) record.m_nPlane = kPlane;
    if constexpr (requires { record.m_nOnlineFlag; }) record.m_nOnlineFlag = role % 3 != 0;
    if constexpr (requires { record.m_nLikes; }) record.m_nLikes = Dword(combat / 2000);
    if constexpr (requires { record.m_nWeekScore; }) record.m_nWeekScore = combat * 3;
    return record;
  }
  auto& AddTo(auto& records) const { return Into(records.emplace_back()); }

  static constexpr Word kPlane = 710;
  static constexpr const char* kGuilds[] = {"晨星 Dawn", "北风 Boreas", "流火 Embers", "深空 Deep"};
  static constexpr const char* kNames[kCount] = {"猎隼 Falcon", "夜枭 Owl",    "雨燕 Swift", "苍鹭 Heron",
                                                 "渡鸦 Raven",  "海燕 Petrel", "红鸢 Kite",  "白鹤 Crane",
                                                 "鹪鹩 Wren",   "喜鹊 Magpie", "燕鸥 Tern",  "山雀 Finch"};

  DInt64 role;
  std::string name, guild;
  Word head, level;
  Int combat;
};
