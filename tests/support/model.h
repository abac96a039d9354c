#pragma once
#include <gmock/gmock.h>

#include <sstream>

#include "battle/battle_data.h"
#include "model/campaign_data.h"
#include "model/daily_data.h"
#include "model/guild_data.h"
#include "support/game.h"
#include "support/requests.h"
#include "tables/define.h"

using testing::ElementsAre;
using testing::IsEmpty;

// An entry of a list or a map: the number and the value.
inline auto Prop(int id, double value) { return testing::Pair(id, value); }

// A player, a server that is played by the test, and tables of only the columns that matter.
struct ModelTest : GameTest {
  using GameTest::GameTest;
  Requests requests;
  CGMPlayer& player = *CGMPlayer::GetInstance();

  // Names and cells stand apart by blanks; "-" is an empty cell.
  static void rows(tables::TableBase& table, const std::string& names,
                   const std::vector<std::string>& cells) {
    const std::vector<std::string> given = split(names);
    std::string text;
    for (const tables::Column& column : table.type().columns) text += column.name + std::string("\t");
    text.back() = '\r';
    text += "\n-";
    for (const std::string& row : cells) {
      const std::vector<std::string> values = split(row);
      ASSERT_EQ(values.size(), given.size()) << row;
      text += "\r\n";
      for (const tables::Column& column : table.type().columns) {
        const auto at = size_t(std::ranges::find(given, column.name) - given.begin());
        text += (at < given.size() && values[at] != "-" ? values[at] : "\"\"") + "\t";
      }
      text.pop_back();
    }
    fill(table, text);
  }
  static std::map<int, double> values(const PropMap& map) {
    std::map<int, double> values;
    for (const auto& [id, prop] : map) values[id] = prop.m_nValue;
    return values;
  }
  static std::vector<std::pair<int, double>> values(const PropList& list) {
    std::vector<std::pair<int, double>> values;
    for (const CGMProp& prop : list) values.emplace_back(prop.m_nProp, prop.m_nValue);
    return values;
  }

 private:
  static std::vector<std::string> split(const std::string& text) {
    std::istringstream in(text);
    return {std::istream_iterator<std::string>(in), {}};
  }
};
