// Looks at bullet patterns without the game:
//   patterns 66                     lists what pattern 66 fires, when and where
//   patterns 66 strip.png           shows it at eight moments
//   patterns 1 123 sheet.png        shows every pattern of a range at a telling moment
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <set>

#include "battle/barrage/registry.h"
#include "battle/scripts/recorder.h"
#include "engine/files.h"
#include "engine/log.h"
#include "host/sheet.h"
#include "tables/port.h"

namespace {
constexpr int kLimit = 600;

// Bullets bright, by the child of the specification that they were given; where they have been, dark.
constexpr char kSpec[] = "1(2,3,4,5,6,7)";
Colour ColourOf(const BarrageObj* o) {
  constexpr Colour colours[] = {{255, 255, 255}, {255, 96, 80},   {90, 200, 255}, {255, 210, 60},
                                {130, 240, 110}, {230, 120, 255}, {255, 160, 60}};
  return colours[std::clamp<size_t>(o->m_nRootId, 1, std::size(colours)) - 1];
}
template <class Draw>
void EachBullet(const PatternRecorder& run, Draw draw) {
  for (const BarrageObj* o : run.mgr.m_oVecBullet)
    if (!o->m_bDead && !o->m_bNoBody) draw(o);
}
int CountOnScreen(const PatternRecorder& run) {
  int n = 0;
  EachBullet(run, [&n](const BarrageObj* o) {
    const BS_Vec2 at = o->m_oAttr.Position;
    n += at.x >= 0 && at.x < 640 && at.y >= 0 && at.y < 1136;
  });
  return n;
}

// The last frame in which nearly as much is on the screen as ever: volleys have opened by then, and a single
// bullet has drawn its path.
int TellingFrame(int id) {
  PatternRecorder run(id, {320, 800}, kSpec);
  std::vector<int> counts{0};
  while (run.m_nFrame < kLimit && !run.mgr.m_oVecBullet.empty()) {
    run.Step();
    counts.push_back(CountOnScreen(run));
  }
  const int most = *std::max_element(counts.begin(), counts.end());
  int frame = int(counts.size()) - 1;
  while (frame > 0 && counts[size_t(frame)] * 10 < most * 9) --frame;
  return frame;
}

void Draw(Cell cell, int id, int frame) {
  PatternRecorder run(id, {320, 800}, kSpec);
  while (run.m_nFrame < frame) {
    run.Step();
    EachBullet(run, [&](const BarrageObj* o) { cell.Mark(o->m_oAttr.Position, {58, 64, 104}, 1); });
  }
  cell.Mark({318, 152}, {80, 255, 160}, 5);
  EachBullet(run, [&](const BarrageObj* o) { cell.Mark(o->m_oAttr.Position, ColourOf(o), 3); });
}

int List(int id) {
  PatternRecorder run(id, {320, 800}, kSpec);
  run.Run(kLimit);
  for (const RecordedShot& shot : run.m_oShots) {
    const PatternStart& start = shot.m_oStart;
    std::printf("%6.0f ms  %5d  spec %-8s at %7.1f %7.1f", shot.m_nFrame * 1000.0 / 60, shot.m_nId,
                start.m_strSpec.c_str(), start.m_oPos.x, start.m_oPos.y);
    if (start.m_oSub.m_bValid)
      std::printf("  speed %5.0f at %5.1f", ExactLength(start.m_oSub.Speed),
                  ExactHeading(start.m_oSub.Speed));
    std::printf("\n");
  }
  std::printf("%zu shots; %s after %d frames\n", run.m_oShots.size(),
              run.mgr.m_oVecBullet.empty() ? "the field is empty" : "bullets are left", run.m_nFrame);
  return 0;
}

int Save(const Sheet& sheet, const char* path) { return engine::savePng(sheet.image, path) ? 0 : 1; }

int Strip(int id, const char* path) {
  constexpr int moments = 8;
  const int last = std::max(TellingFrame(id) * 5 / 4, moments);
  Sheet sheet(moments, 1);
  for (int i = 0; i < moments; ++i) {
    const int frame = last * (i + 1) / moments;
    Cell cell(sheet, i, moments);
    cell.Number(frame * 1000 / 60);
    Draw(cell, id, frame);
  }
  return Save(sheet, path);
}

int Range(int first, int last, const char* path) {
  AddScripts();
  std::map<int, const Pattern*> patterns;
  for (const auto& [id, pattern] : ScriptRegistry::Instance().GetPatterns())
    if (id >= first && id <= last && pattern->body != PatternBody::Nothing) patterns[id] = pattern;
  Sheet sheet(kColumns, std::max(1, (int(patterns.size()) + kColumns - 1) / kColumns));
  int index = 0;
  for (const auto& [id, pattern] : patterns) {
    Cell cell(sheet, index++, kColumns);
    cell.Number(id);
    Draw(cell, id, TellingFrame(id));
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
  if (count == 2) return List(std::atoi(args[1]));
  if (count == 3) return Strip(std::atoi(args[1]), args[2]);
  if (count == 4) return Range(std::atoi(args[1]), std::atoi(args[2]), args[3]);
  std::fprintf(stderr, "patterns NUMBER [strip.png] | patterns FIRST LAST sheet.png\n");
  return 2;
}
