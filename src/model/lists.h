#pragma once
#include <algorithm>
#include <functional>
#include <memory>
#include <vector>

#include "net/wire/fields.h"
#include "tables/picks.h"

// Lists of records that the server changes one by one; tables::firstOf finds in them.

// Takes the place of the first record with the same key, or comes last.
template <class List, class Member>
void PutRecord(List& list, Member key, const typename List::value_type& record) {
  if (auto* old = tables::firstOf(list, key, std::invoke(key, record))) {
    *old = record;
  } else {
    list.push_back(record);
  }
}

// The first one with that key goes; the others keep their order.
template <class List, class Member>
void DropRecord(List& list, Member key, int64_t value) {
  const auto found = std::ranges::find(list, value, key);
  if (found != list.end()) list.erase(found);
}

// Entries that windows may point to: each keeps its address for as long as the bag lives, also while a refill
// has left it out.
template <class T, auto kId>
class KeptBag {
 public:
  using Entries = std::vector<std::unique_ptr<T>>;
  const Entries& GetAll() const { return m_oVecLive; }
  T* Find(Word id) const {
    const auto found = at(m_oVecLive, id);
    return found == m_oVecLive.end() ? nullptr : found->get();
  }
  void Clear() {
    for (auto& entry : m_oVecLive) m_oVecParked.push_back(std::move(entry));
    m_oVecLive.clear();
  }
  // A fresh entry, the last of all.
  T& Add(Word id) { return **m_oVecLive.insert(m_oVecLive.end(), make(id)); }
  // The entry of that id, or a fresh one in the order of the ids.
  T& Put(Word id) {
    if (T* const held = Find(id)) return *held;
    const auto behind =
        std::ranges::find_if(m_oVecLive, [id](const auto& entry) { return *entry.*kId > id; });
    return **m_oVecLive.insert(behind, make(id));
  }

 private:
  static auto at(auto& entries, Word id) {
    return std::ranges::find_if(entries, [id](const auto& entry) { return *entry.*kId == id; });
  }
  std::unique_ptr<T> make(Word id) {
    std::unique_ptr<T> entry;
    if (const auto parked = at(m_oVecParked, id); parked != m_oVecParked.end()) {
      entry = std::move(*parked);
      m_oVecParked.erase(parked);
      *entry = T();
    } else {
      entry = std::make_unique<T>();
    }
    *entry.*kId = id;
    return entry;
  }

  Entries m_oVecLive, m_oVecParked;
};
