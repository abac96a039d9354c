// Looks at unit scripts without the game:
//   units 10298                     lists what unit 10298 does, when and where
//   units 10298 strip.png           shows its way in eight parts of 4 seconds, and where it is at their ends
//   units 10000 10046 sheet.png     shows the way of every unit of a range in its first 20 seconds
// A unit comes from above the field, or with a last word from the left, right, below or inside.
#include <cstdio>
#include <cstdlib>
#include <map>
#include <set>

#include "battle/scripts/unit_recorder.h"
#include "engine/files.h"
#include "engine/log.h"
#include "host/sheet.h"
#include "tables/port.h"

namespace {
constexpr int kPart = 240, kParts = 8, kFirst = 1200;
BS_Vec2 from{320, 1150};

// From blue to yellow as time goes by; dim while it can't be hit.
Colour ColourAt(const UnitRecorder& run, float share) {
  const int light = run.m_bCanBeHit ? 255 : 130;
  return {uint8_t(share * float(light)), uint8_t(light * 2 / 3), uint8_t((1 - share) * float(light))};
}

void Track(UnitRecorder& run, Cell cell, int frames) {
  for (int i = 0; i < frames && run.IsAlive(); ++i) {
    run.Step();
    if (const BarrageObjPlus* unit = run.GetUnit(); unit && unit->m_oAttr.Alpha > 0.05f)
      cell.Mark(unit->ConvertToSky(), ColourAt(run, float(i) / float(frames)), i % 60 == 59 ? 3 : 1);
  }
  if (run.IsAlive()) cell.Mark(run.GetUnit()->ConvertToSky(), {255, 96, 80}, 5);
}

int List(int id) {
  UnitRecorder run(id, from);
  size_t said = 0;
  while (run.IsAlive() && run.m_nFrame < 60 * 90) {
    const BS_Vec2 at = run.GetUnit()->ConvertToSky();
    run.Step();
    for (; said < run.m_oEvents.size(); ++said)
      std::printf("%6d ms  at %6.1f %6.1f  %s\n", run.m_nFrame * 1000 / 60, double(at.x), double(at.y),
                  run.m_oEvents[said].m_strWhat.c_str());
  }
  std::printf("%s after %d ms\n", run.IsAlive() ? "alive" : "gone", run.m_nFrame * 1000 / 60);
  return 0;
}

int Save(const Sheet& sheet, const char* path) { return engine::savePng(sheet.image, path) ? 0 : 1; }

int Strip(int id, const char* path) {
  Sheet sheet(kParts, 1);
  UnitRecorder run(id, from);
  for (int i = 0; i < kParts; ++i) {
    Cell cell(sheet, i, kParts);
    cell.Number((i + 1) * kPart * 1000 / 60);
    Track(run, cell, kPart);
  }
  return Save(sheet, path);
}

int Range(int first, int last, const char* path) {
  std::set<int> ids;
  for (const auto& [id, entry] : ScriptRegistry::Instance().GetUnits())
    if (id >= first && id <= last && entry.m_poScript->row != UnitScript::kNoUnit) ids.insert(id);
  Sheet sheet(kColumns, std::max(1, (int(ids.size()) + kColumns - 1) / kColumns));
  int index = 0;
  for (const int id : ids) {
    Cell cell(sheet, index++, kColumns);
    cell.Number(id);
    UnitRecorder run(id, from);
    Track(run, cell, kFirst);
  }
  return Save(sheet, path);
}
}  // namespace

int main(int count, char** args) {
  engine::setLogSink([](const std::string& line) {
    static std::set<std::string> said;
    if (said.insert(line).second) std::fprintf(stderr, "%s\n", line.c_str());
  });
  engine::files().setSearchPaths({SAMPLES});
  tables::port().readFile = [](const std::string& path) { return engine::files().read(path).value_or(""); };
  AddScripts();
  const std::map<std::string, BS_Vec2> sides = {
      {"left", {-40, 900}}, {"right", {680, 900}}, {"below", {320, -40}}, {"inside", {320, 800}}};
  if (const auto side = sides.find(args[count - 1]); side != sides.end()) {
    from = side->second;
    --count;
  }
  if (count == 2) return List(std::atoi(args[1]));
  if (count == 3) return Strip(std::atoi(args[1]), args[2]);
  if (count == 4) return Range(std::atoi(args[1]), std::atoi(args[2]), args[3]);
  std::fprintf(stderr,
               "units NUMBER [strip.png] | units FIRST LAST sheet.png, [left | right | below | inside]\n");
  return 2;
}
