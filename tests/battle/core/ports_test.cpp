// A port's defaults do no harm, so nothing else tells of a member that nobody fills.
#include "battle/core/ports.h"

#include <gmock/gmock.h>

#include <cstring>
#include <fstream>
#include <regex>

#include "base/screen.h"
#include "battle.h"
#include "effects/port.h"
#include "tables/port.h"

namespace {
using Names = std::vector<std::string>;

// What the first group of the pattern finds in the struct whose first line begins so.
Names membersOf(const char* file, const std::string& head, const char* pattern) {
  std::ifstream in(SOURCE_DIR "/src/" + std::string(file));
  const std::string source(std::istreambuf_iterator<char>(in), {});
  const size_t from = std::min(source.find("struct " + head), source.size());
  const std::string body = source.substr(from, source.find("\n};", from) - from);
  const std::regex member(pattern);
  Names names;
  for (std::sregex_iterator it(body.begin(), body.end(), member), end; it != end; ++it)
    names.push_back((*it)[1]);
  EXPECT_FALSE(names.empty()) << head << " in " << file;
  return names;
}

// Such a port is nothing but functions, and one that is filled holds other bytes than before.
template <class Port>
Names leftUnfilled(const char* header, Port& port) {
  constexpr size_t size = sizeof(std::function<void()>);
  const Names names = membersOf(header, "Port {", R"(>\s+(\w+) =)");
  EXPECT_EQ(names.size() * size, sizeof port) << header;
  port = {};
  const char* const bytes = reinterpret_cast<const char*>(&port);
  const std::string before(bytes, sizeof port);
  BindPorts();
  Names left;
  for (size_t i = 0; i < std::min(names.size(), sizeof port / size); ++i)
    if (std::memcmp(bytes + i * size, &before[i * size], size) == 0) left.push_back(names[i]);
  return left;
}

Names notOverridden(const char* header, const char* port, const char* file, const char* filling) {
  Names left = membersOf(header, port, R"(virtual [^(~]* (\w+)\()");
  for (const std::string& name : membersOf(file, filling, R"((\w+)\([^(){};]*\)\s+override)"))
    if (const auto found = std::ranges::find(left, name); found != left.end()) left.erase(found);
  return left;
}

using Ports = BattleTest;
}  // namespace

TEST_F(Ports, AreAllFilledAtStartUp) {
  EXPECT_THAT(leftUnfilled("tables/port.h", tables::port()), testing::IsEmpty());
  EXPECT_THAT(leftUnfilled("effects/port.h", Eff::port()), testing::IsEmpty());
  EXPECT_THAT(leftUnfilled("net/port.h", net::port()), testing::IsEmpty());
  EXPECT_THAT(leftUnfilled("base/screen.h", screen::port()), testing::IsEmpty());
}

TEST_F(Ports, AreAllFilledInABattle) {
  const char *const bullets = "battle/barrage/port.h", *const filled = "battle/core/ports.cpp";
  EXPECT_THAT(notOverridden(bullets, "BattlePort {", filled, "CoreBattlePort"),
              testing::ElementsAre("NotePatternStart"))
      << "which only recorders hear";
  EXPECT_THAT(notOverridden(bullets, "ScenePort {", filled, "CoreScenePort"), testing::IsEmpty());
  EXPECT_THAT(notOverridden(bullets, "BodyPort {", filled, "CoreBodyPort"), testing::IsEmpty());
  EXPECT_THAT(notOverridden("battle/scenario/stage.h", "StageHost {", "battle/scenario/scenario.cpp",
                            "BattleScenarioCtrl::Host"),
              testing::IsEmpty());
  SetBarragePorts(nullptr, nullptr, nullptr);
  const BarragePorts defaults = g_oBarragePorts;
  start();
  EXPECT_NE(g_oBarragePorts.m_poBattle, defaults.m_poBattle);
  EXPECT_NE(g_oBarragePorts.m_poScene, defaults.m_poScene);
  EXPECT_NE(g_oBarragePorts.m_poBody, defaults.m_poBody);
}
