#pragma once
#include <cstddef>
#include <initializer_list>

#include "battle/barrage/pattern.h"
#include "battle/barrage/types.h"
#include "battle/barrage/vec2.h"

class BarrageObj;
class BarrageObjPlus;

// Everything that a unit was started with.
struct UnitStart {
  BS_Vec2 m_oPos;
  unsigned m_nScroll = 0;
  int m_nMonsterId = 0;
  unsigned short m_nTag = 0;
  LayerType m_eLayer = LayerType::Default;
  int m_nZorder = 0;
};

// Scripts that differ only in values are one struct: first its number, then the values, and the timer handler
// that they share as operator(). A table of it is one entry among the scripts. It may also have the attribute
// row, as `row`, and set-up of its own, as `void Start(BarrageObj* o) const`.
struct UnitFamily {
  size_t size;
  int (*id)(const void* member);
  int (*row)(const void* member, int common);
  void (*start)(const void* member, BarrageObj* o);
  void (*on)(BarrageObj* o, int slot);
};
const void* GetMember(BarrageObj* unit);  // its entry in the family's table
template <class Member>
const Member& MemberOf(BarrageObj* unit) {
  return *static_cast<const Member*>(GetMember(unit));
}

template <class Member>
constexpr UnitFamily kUnitFamily = {sizeof(Member),
                                    [](const void* member) { return static_cast<const Member*>(member)->id; },
                                    [](const void* member, int common) {
                                      if constexpr (requires(Member m) { m.row; })
                                        return static_cast<const Member*>(member)->row;
                                      return common;
                                    },
                                    [](const void* member, BarrageObj* o) {
                                      if constexpr (requires(const Member m) { m.Start(o); })
                                        static_cast<const Member*>(member)->Start(o);
                                    },
                                    [](BarrageObj* o, int slot) { MemberOf<Member>(o)(o, slot); }};

// The numbers that an entry stands for: one, a range of like ones, or a family's.
struct UnitIds {
  constexpr UnitIds(int id) : UnitIds(id, id) {}
  constexpr UnitIds(int first, int last) : m_nFirst(first), m_nCount(last - first + 1) {}
  template <class Member, int kCount>
  constexpr UnitIds(const Member (&table)[kCount])
      : m_nCount(kCount), m_poFamily(&kUnitFamily<Member>), m_poTable(table) {}

  const void* GetMember(int i) const {
    return m_poFamily ? static_cast<const char*>(m_poTable) + size_t(i) * m_poFamily->size : nullptr;
  }
  int GetId(int i) const { return m_poFamily ? m_poFamily->id(GetMember(i)) : m_nFirst + i; }

  int m_nFirst = 0, m_nCount;
  const UnitFamily* m_poFamily = nullptr;
  const void* m_poTable = nullptr;
};

// How the units of these numbers are made, and what drives them for their whole life.
struct UnitScript {
  static constexpr int kNoUnit = -1;  // as row: the number is taken, and nothing comes of it
  UnitIds ids;
  int row;                                          // of the unit attributes
  std::initializer_list<PatternTimer> timers = {};  // armed at the start
  std::initializer_list<void (*)(BarrageObj*)> setup =
      {};                                       // run in this order, before the unit's first frame
  void (*on)(BarrageObj*, int slot) = nullptr;  // a family has its own
  bool (*when)() = nullptr;                     // else no unit is made
};

struct UnitEntry {
  const UnitScript* m_poScript;
  const void* m_poMember;
};
BarrageObjPlus* StartUnit(const UnitEntry& entry, const UnitStart& start);
