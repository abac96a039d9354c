#pragma once
#include "tables/records.h"
#include "tables/table.h"

// Steps of the tutorial.
struct CTblGuide : Table<CTblGuide, uint16_t> {
  static constexpr tables::File file = "data/guide.tbl";
  struct CItem {
    COLUMN(uint16_t, StepID);
    COLUMN(uint16_t, NextStepID);  // 0: the next number
    COLUMN(uint8_t, SceneType);
    COLUMN(std::string, JsonName);
    COLUMN(uint8_t, UniqueWidget);
    COLUMN(std::string, WidgetPath);
    COLUMN(uint16_t, DelayTime);  // milliseconds
    COLUMN(uint8_t, MaskOpacity);
    COLUMN(std::string, ScrollViewName);
    COLUMN(uint8_t, ScrollPercent);
    COLUMN(uint32_t, NeedNetCallbackID);  // 0: a tap on the target ends the step
    COLUMN(uint8_t, UseCustomRect);
    COLUMN(uint16_t, CustomRectLeft);  // the centre, as CustomRectTop
    COLUMN(uint16_t, CustomRectTop);
    COLUMN(uint16_t, CustomRectWidth);
    COLUMN(uint16_t, CustomRectHeight);
    COLUMN(std::string, Icon);
    COLUMN(std::string, Desc);
    NOTE(Comment);
  };
};
inline constinit CTblGuide g_oTblGuide;

// Lists of words that names are made of. Of the key, 16 bits count.
struct CTblRoleName : Table<CTblRoleName, Group<uint32_t>> {
  static constexpr tables::File file = "data/rolename.tbl";
  struct CItem {
    COLUMN(uint32_t, ID);
    COLUMN(std::string, CiZu);
  };
};
inline constinit CTblRoleName g_oTblRoleName;

// Senders of mails.
struct CTblSender : Table<CTblSender, uint16_t> {
  static constexpr tables::File file = "data/sender.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(std::string, Name);
    COLUMN(uint16_t, IconID);
    NOTE(Desc);
  };
};
inline constinit CTblSender g_oTblSender;

struct CTblErrString : Table<CTblErrString, int32_t> {
  static constexpr tables::File file = "data/errstring.tbl";
  struct CItem {
    COLUMN(int32_t, ErrCode);
    COLUMN(std::string, String);
  };
};
inline constinit CTblErrString g_oTblErrString;

struct CTblAMSRule : Table<CTblAMSRule, uint16_t> {
  static constexpr tables::File file = "data/amsrule.tbl";
  struct CItem {
    COLUMN(uint16_t, RuleID);
    COLUMN(uint8_t, RuleType);
    COLUMN(std::string, RuleName);
    NOTE(Desc);
  };
};
inline constinit CTblAMSRule g_oTblAMSRule;

struct CTblScrollNotice : Table<CTblScrollNotice, uint8_t> {
  static constexpr tables::File file = "data/scrollnotice.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(std::string, Msg);
    NOTE(Comment);
  };
};
inline constinit CTblScrollNotice g_oTblScrollNotice;

// Game servers. Not in the registry: the login asks the list's service instead.
struct CTblServerList : Table<CTblServerList, uint16_t> {
  static constexpr tables::File file = "data/serverlist.tbl";
  struct CItem {
    COLUMN(uint16_t, ServerID);
    COLUMN(std::string, ServerName);
    COLUMN(std::string, IP);
    COLUMN(int32_t, Port);
    COLUMN(int32_t, Hot);
  };
  bool LoadFromString(std::string_view utf16);  // which has no line of types; true when it is loaded already
};
inline constinit CTblServerList g_oTblServerList;
