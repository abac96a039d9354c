/*
 * Derives the encoder and the decoders of a packet type from its single field list. A packet's
 * Wire function calls a Writer or a Reader with its members, and the coder picks a Put or Get by
 * each member's type; nested records call back into the same coder, so fields follow each other in
 * list order. Both coders work on a borrowed CNetData and stop at the first field that fails.
 * kCodec wraps this in plain functions, and Codecs gathers the rows of a block.
 */
#pragma once
#include <concepts>
#include <span>

#include "net/dispatch.h"
#include "net/wire/net_data.h"
#include "net/wire/packet_codec.h"

// Turns the field lists into code. Only the source file of a block of packets includes this.

class Writer {
 public:
  explicit Writer(CNetData& data) : m_oData(data) {}

  template <class... F>
  bool operator()(const F&... fields) {
    // The sizes are summed without padding: a Byte, a Word and a Dword take 7 bytes at once, so
    // either all of them are written or none.
    if constexpr ((std::integral<F> && ...)) {  // a run of plain fields: one test for all of them
      signed char* to = m_oData.Take((int{sizeof(F)} + ...));
      if (!to) return false;
      ((CNetData::Store(to, fields), to += sizeof(F)), ...);
      return true;
    } else {
      // The && stops at the first failure; what was written before it stays in the buffer.
      return (Put(fields) && ...);
    }
  }

 private:
  bool Put(const std::integral auto& value) { return (*this)(value); }
  template <std::integral T, size_t N>
  bool Put(const T (&values)[N]) {
    signed char* to = m_oData.Take(sizeof values);
    for (size_t i = 0; to && i < N; ++i) CNetData::Store(to + i * sizeof(T), values[i]);
    return to;
  }
  template <int L>
  bool Put(const Str<L>& text) {
    return m_oData.AddString(text, L) >= 0;
  }
  template <class T, int N>
  bool Put(const Vec<T, N>& list) {
    // An overlong list is refused before its count is written.
    if (list.size() > size_t{N} || m_oData.AddInt(static_cast<Int>(list.size())) < 0) return false;
    for (const T& element : list)
      if (!Put(element)) return false;
    return true;
  }
  // Str and Vec are classes too, but their own overloads are more specialized and win over this
  // one.
  template <class T>
  requires std::is_class_v<T>
  bool Put(const T& record) { return T::Wire(record, *this); }

  CNetData& m_oData;
};

class Reader {
 public:
  explicit Reader(CNetData& data) : m_oData(data) {}

  template <class... F>
  bool operator()(F&... fields) {
    if constexpr ((std::integral<F> && ...)) {
      const signed char* from = m_oData.Take((int{sizeof(F)} + ...));
      if (!from) return false;
      ((fields = CNetData::Load<F>(from), from += sizeof(F)), ...);
      return true;
    } else {
      return (Get(fields) && ...);
    }
  }

 private:
  bool Get(std::integral auto& value) { return (*this)(value); }
  template <std::integral T, size_t N>
  bool Get(T (&values)[N]) {
    const signed char* from = m_oData.Take(sizeof values);
    for (size_t i = 0; from && i < N; ++i) values[i] = CNetData::Load<T>(from + i * sizeof(T));
    return from;
  }
  template <int L>
  bool Get(Str<L>& text) {
    return m_oData.DelString(text, L) >= 0;
  }
  // The count comes from outside: the list grows only with elements that have really arrived.
  template <class T, int N>
  bool Get(Vec<T, N>& list) {
    Int count = 0;
    // Counts an element as at least one byte: with 10 bytes left, a count of 11 is refused before
    // the list grows.
    if (m_oData.DelInt(count) < 0 || count > N || count > m_oData.GetRoom()) return false;
    for (; count > 0; --count)
      if (!Get(list.emplace_back())) return false;
    return true;
  }
  template <class T>
  requires std::is_class_v<T>
  bool Get(T& record) { return T::Wire(record, *this); }

  CNetData& m_oData;
};

template <class P>
constexpr PacketCodec kCodec = {
    P::kId,
    [](void* record, CNetData* data) {
      Writer write(*data);
      return write(*static_cast<const P*>(record)) ? data->GetDataLen() : -1;
    },
    [](CNetData* data) {
      P packet;
      Reader read(*data);
      if (!read(packet)) return -1;
      // Reached only when every field was read. The packet lives on this stack, so it is gone once
      // the sink has returned.
      PacketSink()(P::kId, &packet);
      return 1;
    },
    [](void* record, CNetData* data) {
      Reader read(*data);
      return read(*static_cast<P*>(record)) ? 1 : -1;
    },
};

// What the function of a block returns.
template <class... P>
std::span<const PacketCodec> Codecs() {
  // Static, because the returned span and the codec table point into these rows.
  static constexpr PacketCodec rows[] = {kCodec<P>...};
  return rows;
}
