#pragma once
#include "tables/table.h"

// Tables that the rest of the game leans on.

struct CTblVersion : Table<CTblVersion, uint8_t> {
  static constexpr tables::File file = "data/version.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(std::string, Version);
  };
};
inline constinit CTblVersion g_oTblVersion;

// Every text of the game, by its number.
struct CTblString : Table<CTblString, uint32_t> {
  static constexpr tables::File file = "data/string.tbl";
  struct CItem {
    COLUMN(uint32_t, ID);
    NOTE(Readme);
    COLUMN(std::string, StringDesc);
  };
};
inline constinit CTblString g_oTblString;

struct CTblPropName : Table<CTblPropName, uint16_t> {
  static constexpr tables::File file = "data/propname.tbl";
  struct CItem {
    COLUMN(uint16_t, PropID);
    COLUMN(std::string, Name);
    COLUMN(uint16_t, Icon);
    COLUMN(uint8_t, DispType);
  };
};
inline constinit CTblPropName g_oTblPropName;

// What opens each feature of the game.
struct CTblSystem : Table<CTblSystem, uint16_t> {
  static constexpr tables::File file = "data/system.tbl";
  struct CItem {
    COLUMN(uint16_t, SystemID);
    COLUMN(std::string, Name);
    COLUMN(uint16_t, OpenLevel);  // 999: closed
    COLUMN(uint8_t, OpenVIP);
    COLUMN(uint8_t, OpenCond);  // 1: level and VIP level, else either
    COLUMN(uint8_t, LevelUpShow);
    COLUMN(uint16_t, Icon);
    COLUMN(uint32_t, TipsStringID);
    COLUMN(uint32_t, LevelUpStringID);
    COLUMN(uint8_t, DailyShow);
    NOTE(Desc);
    COLUMN(uint16_t, GuideStepID);
  };
};
inline constinit CTblSystem g_oTblSystem;

struct CTblTips : Table<CTblTips, uint32_t> {
  static constexpr tables::File file = "data/tips.tbl";
  struct CItem {
    COLUMN(uint32_t, TipsID);
    COLUMN(uint32_t, StringID);
    NOTE(Desc);
  };
};
inline constinit CTblTips g_oTblTips;

struct CTblParam : Table<CTblParam, uint16_t> {
  static constexpr tables::File file = "data/param.tbl";
  struct CItem {
    COLUMN(uint16_t, ParamID);
    NOTE(Name);
    COLUMN(double, Value);
  };
};
inline constinit CTblParam g_oTblParam;

double GetParamDouble(uint16_t id);  // 1 when there is no such parameter
int32_t GetParamInt32(uint16_t id);  // the same, rounded half away from zero

// "[1000040]" names a text of the string table; any other text stays as it is.
std::string getStrByStringId(const char* text);
