// Field lists beside a cursor written by hand with the same checks, for a small, a middling and a long
// record.
#include "net/wire/codec.h"

#include <benchmark/benchmark.h>

#include "net/records/item.h"
#include "net/records/rank.h"

namespace {
// Room for the longest record below with plenty to spare, so the encoders never stop for want of
// space.
constexpr int kCapacity = 65536;

// About 20 bytes of plain fields.
struct Small {
  Word m_nItem{}, m_nLevel{};
  Int m_nGold{}, m_nDiamond{};
  Byte m_nKind{}, m_nState{};
  Dword m_nTime{};
  Word m_nRank{};
  WIRE(c(r.m_nItem, r.m_nLevel, r.m_nGold, r.m_nDiamond, r.m_nKind, r.m_nState, r.m_nTime, r.m_nRank))
};

// Middling: a ranking row's texts and numbers before a short list. Long: the same with some 1,340 entries.
struct Listed {
  DInt64 m_nRole{};
  Str<32> m_strRoleName;
  Word m_nHead{}, m_nLevel{};
  Int m_nCombat{};
  // The 2000 is the most entries a record may have; the hand-written pair repeats it as a plain
  // number, so the two must change together.
  Vec<tagGMDT_ITEM_COUNT, 2000> m_oVecItem;
  Byte m_nFlag{};
  WIRE(c(r.m_nRole, r.m_strRoleName, r.m_nHead, r.m_nLevel, r.m_nCombat, r.m_oVecItem, r.m_nFlag))
};

// A negative result means failure. The chain stops at the first one, with the fields before it
// already written.
bool HandEncode(const Small& r, CNetData& d) {
  return d.AddWord(r.m_nItem) >= 0 && d.AddWord(r.m_nLevel) >= 0 && d.AddInt(r.m_nGold) >= 0 &&
         d.AddInt(r.m_nDiamond) >= 0 && d.AddByte(r.m_nKind) >= 0 && d.AddByte(r.m_nState) >= 0 &&
         d.AddDword(r.m_nTime) >= 0 && d.AddWord(r.m_nRank) >= 0;
}

bool HandDecode(Small& r, CNetData& d) {
  return d.DelWord(r.m_nItem) >= 0 && d.DelWord(r.m_nLevel) >= 0 && d.DelInt(r.m_nGold) >= 0 &&
         d.DelInt(r.m_nDiamond) >= 0 && d.DelByte(r.m_nKind) >= 0 && d.DelByte(r.m_nState) >= 0 &&
         d.DelDword(r.m_nTime) >= 0 && d.DelWord(r.m_nRank) >= 0;
}

// The length is tested before the count is written, so an overlong list fails without leaving a
// count behind. The count goes out as an Int ahead of the entries, and each entry is a Word and an
// Int, six bytes.
bool HandEncode(const Listed& r, CNetData& d) {
  if (d.AddDInt64(r.m_nRole) < 0 || d.AddString(r.m_strRoleName, 32) < 0 || d.AddWord(r.m_nHead) < 0 ||
      d.AddWord(r.m_nLevel) < 0 || d.AddInt(r.m_nCombat) < 0 || r.m_oVecItem.size() > 2000 ||
      d.AddInt(static_cast<Int>(r.m_oVecItem.size())) < 0)
    return false;
  for (const tagGMDT_ITEM_COUNT& item : r.m_oVecItem)
    if (d.AddWord(item.m_nItem) < 0 || d.AddInt(item.m_nCount) < 0) return false;
  return d.AddByte(r.m_nFlag) >= 0;
}

// A count above 2000 fails before an entry is read, and a field that cannot be read ends the work
// at once. Entries are appended, so the record must come in with an empty list; Decode makes a new
// one each time.
bool HandDecode(Listed& r, CNetData& d) {
  Int count = 0;
  if (d.DelDInt64(r.m_nRole) < 0 || d.DelString(r.m_strRoleName, 32) < 0 || d.DelWord(r.m_nHead) < 0 ||
      d.DelWord(r.m_nLevel) < 0 || d.DelInt(r.m_nCombat) < 0 || d.DelInt(count) < 0 || count > 2000)
    return false;
  for (; count > 0; --count) {
    tagGMDT_ITEM_COUNT item;
    if (d.DelWord(item.m_nItem) < 0 || d.DelInt(item.m_nCount) < 0) return false;
    r.m_oVecItem.push_back(item);
  }
  return d.DelByte(r.m_nFlag) >= 0;
}

// Gives the Writer the same signature as HandEncode, so either can be the template argument of
// Encode.
template <class R>
bool ListEncode(const R& record, CNetData& data) {
  Writer write(data);
  return write(record);
}

// The like for the Reader and Decode.
template <class R>
bool ListDecode(R& record, CNetData& data) {
  Reader read(data);
  return read(record);
}

// The pointer is never read: its type alone picks the overload, which is why callers pass null.
// The length means nothing to a Small.
Small Make(Small*, int) { return {1, 2, 3, 4, 5, 6, 7, 8}; }
Listed Make(Listed*, int items) {
  Listed record{.m_nRole = 1, .m_strRoleName = "A pilot's name", .m_nCombat = 99};
  for (int i = 0; i < items; ++i) record.m_oVecItem.push_back({static_cast<Word>(i), i * 7});
  return record;
}

// The function is a template argument and not a pointer passed at run time, so the compiler can
// inline it, and both ways are measured on equal terms.
template <class R, bool (*encode)(const R&, CNetData&)>
void Encode(benchmark::State& state) {
  std::vector<signed char> bytes(kCapacity);
  const R record = Make(static_cast<R*>(nullptr), static_cast<int>(state.range(0)));
  CNetData data;
  for (auto _ : state) {
    // Done anew for each record, so that it starts at the front of the buffer and not behind the
    // last one.
    data.Prepare(bytes.data(), kCapacity, 0);
    benchmark::DoNotOptimize(encode(record, data));
    benchmark::ClobberMemory();
  }
  // After the loop the length is that of the last record, and all of them were equal.
  state.SetBytesProcessed(state.iterations() * data.GetDataLen());
  state.counters["bytes"] = data.GetDataLen();
}

// Both decoders read bytes made by ListEncode, so they get the same input.
template <class R, bool (*decode)(R&, CNetData&)>
void Decode(benchmark::State& state) {
  std::vector<signed char> bytes(kCapacity);
  CNetData data;
  data.Prepare(bytes.data(), kCapacity, 0);
  ListEncode(Make(static_cast<R*>(nullptr), static_cast<int>(state.range(0))), data);
  const int length = data.GetDataLen();
  for (auto _ : state) {
    // A new record each time keeps the list from growing. Making and freeing it is timed on both
    // sides.
    R record;
    // Limited to the bytes written and not to the capacity, so the checks work against the true
    // end of the data.
    data.Prepare(bytes.data(), length, 0);
    benchmark::DoNotOptimize(decode(record, data));
    benchmark::DoNotOptimize(record);
  }
  state.SetBytesProcessed(state.iterations() * length);
}

// The number is the length of the list: 0 is the 20 bytes record, 15 makes 130 bytes, 1340 make 8 KB.
BENCHMARK(Encode<Small, HandEncode>)->Arg(0);
BENCHMARK(Encode<Small, ListEncode>)->Arg(0);
BENCHMARK(Decode<Small, HandDecode>)->Arg(0);
BENCHMARK(Decode<Small, ListDecode>)->Arg(0);
BENCHMARK(Encode<Listed, HandEncode>)->Arg(15)->Arg(1340);
BENCHMARK(Encode<Listed, ListEncode>)->Arg(15)->Arg(1340);
BENCHMARK(Decode<Listed, HandDecode>)->Arg(15)->Arg(1340);
BENCHMARK(Decode<Listed, ListDecode>)->Arg(15)->Arg(1340);
}  // namespace
