/*
 * Makes up table texts from the tables' own column descriptions and times how they are read: one
 * table, the whole registry, and lookups by key in a loaded one. textOf walks the columns, takes
 * its cells from cellOf, and utf16 widens the result for the loader. PlainSplit cuts the same text
 * into strings as a yardstick. The random numbers start from a fixed seed for every text, so runs
 * compare. Throughput counts characters before the widening, which keeps the loader's figures in
 * line with PlainSplit's.
 */
#include <benchmark/benchmark.h>

#include <random>

#include "tables/base_tables.h"
#include "tables/battle_tables.h"
#include "tables/define.h"
#include "tables/registry.h"
#include "tables/rows.h"

namespace {

// The tests go from the exact types to the general: strings, doubles, other numbers, and what is
// left is a record of several fields.
std::string cellOf(const tables::Column& column, int row, std::mt19937& random) {
  const auto number = [&random] { return std::to_string(random() % 5000); };
  if (*column.type == typeid(std::string)) return "Some text of a cell";
  if (*column.type == typeid(double)) return number() + ".25";
  // The number at offset 0 is taken for the key and gets the row's number, so keys rise and never
  // repeat; other numbers are random.
  if (column.number) return column.offset ? number() : std::to_string(row);
  std::string record = number();
  for (int field = 1; field < column.fields; ++field) record.append(";").append(number());
  // A list is told from a single record by its size and by a type name starting with S, as
  // libstdc++'s std types have it. Two fields then give 17;42|17;42 in place of 17;42.
  return column.size == sizeof(std::vector<int>) && column.type->name()[0] == 'S' ? record + "|" + record
                                                                                  : record;
}

// A table as the designers write it, a megabyte unless its keys end before, in ascending order.
std::string textOf(const tables::Type& type, size_t size = 1 << 20) {
  std::mt19937 random(1);
  std::string text = "notes\r\n";
  for (const auto& column : type.columns) text += std::string(column.name) + "\t";
  text += "\r\ntypes\r\n";
  // Keys must fit their column: a key of one byte ends at 255, so such a table stops at 250 rows;
  // 60000 fits in two bytes.
  const int most = type.columns[0].size == 1 ? 250 : 60000;
  for (int row = 1; row <= most && text.size() < size; ++row) {
    for (const auto& column : type.columns) {
      // A column without a reader still takes up its place in the row, so the loader has to skip
      // it.
      text += (column.read ? cellOf(column, row, random) : "A note to the designers") + "\t";
    }
    // The tab after the last cell becomes the line's end, so a row of three cells has two tabs.
    text.replace(text.size() - 1, 1, "\r\n");
  }
  return text;
}

// Puts a zero after each byte, low byte first, which is right for ASCII text only.
std::string utf16(const std::string& text) {
  std::string bytes;
  for (const char c : text) bytes.append({c, '\0'});
  return bytes;
}

template <class T>
void Load(benchmark::State& state) {
  const auto& type = tables::typeOf<T>();
  const std::string text = textOf(type), bytes = utf16(text);
  for (auto _ : state) {
    auto rows = tables::load(type, type.file, bytes);
    // A load that fails must not pass for a quick one.
    if (!rows->whole) state.SkipWithError("did not load");
    state.PauseTiming();  // rows are dropped long after
    rows.reset();
    benchmark::DoNotOptimize(std::string(1 << 20, ' '));  // the heap tidies up here and not in the next load
    state.ResumeTiming();
  }
  state.SetBytesProcessed(state.iterations() * text.size());
}

// The plainest way to touch the same cells.
template <class T>
void PlainSplit(benchmark::State& state) {
  const std::string text = textOf(tables::typeOf<T>());
  for (auto _ : state) {
    std::vector<std::string> cells;
    size_t start = 0;
    for (size_t i = 0; i < text.size(); ++i) {
      // The carriage return stays at the end of a row's last cell. Clearing at the line's end
      // keeps the vector's room, so it grows in the first rows only.
      if (text[i] != '\t' && text[i] != '\n') continue;
      cells.emplace_back(text, start, i - start);
      start = i + 1;
      if (text[i] == '\n') cells.clear();
    }
    benchmark::DoNotOptimize(cells);
  }
  state.SetBytesProcessed(state.iterations() * text.size());
}

// The whole registry, 120 KB a table.
void LoadRegistry(benchmark::State& state) {
  std::vector<std::string> files;
  size_t bytes = 0;
  for (const tables::Entry& entry : tables::registry()) {
    // Made beforehand in the registry's order; the timed loop walks the registry in the same order
    // and takes the texts by counting.
    files.push_back(utf16(textOf(entry.table.type(), 120 << 10)));
    bytes += files.back().size() / 2;
  }
  for (auto _ : state) {
    size_t next = 0;
    for (const tables::Entry& entry : tables::registry()) {
      // The result is not kept, so freeing the rows is part of the time here, unlike in Load.
      tables::load(entry.table.type(), entry.table.type().file, files[next++]);
    }
  }
  state.SetBytesProcessed(state.iterations() * bytes);
}

void LookUp(benchmark::State& state) {
  // The library may call this function several times to find its count; the static table is loaded
  // just once.
  static CTblString table;
  if (!table.IsLoaded()) table.LoadFromString(utf16(textOf(table.type())));
  uint32_t key = 1, sum = 0;
  for (auto _ : state) {
    // A cheap random step that relies on unsigned wrapping. The lowest bits of such a sequence
    // repeat soon, so the key is taken from the higher ones. Keys run from 0 to 19999, and 0 is a
    // sure miss, since rows start at 1.
    key = key * 1664525 + 1013904223;
    sum += table.Get((key >> 8) % 20000) != nullptr;
  }
  benchmark::DoNotOptimize(sum);
}

}  // namespace

BENCHMARK(Load<CTblString>);
BENCHMARK(PlainSplit<CTblString>);
BENCHMARK(Load<CTblSystem>);
BENCHMARK(PlainSplit<CTblSystem>);
BENCHMARK(Load<CTblBattleMonster>);
BENCHMARK(PlainSplit<CTblBattleMonster>);
BENCHMARK(LoadRegistry)->Unit(benchmark::kMillisecond);
BENCHMARK(LookUp);
