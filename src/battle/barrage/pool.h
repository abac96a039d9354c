#pragma once
#include <cstddef>

// Blocks of one size; grows by a chunk whenever it runs dry and keeps what it has.
class BlockPool {
 public:
  constexpr BlockPool(size_t block, size_t perChunk)
      : m_nBlock((block + 63) / 64 * 64), m_nPerChunk(perChunk) {}
  void* Take() {
    if (!m_poFree) Grow();
    return TakeFirst();
  }
  void Give(void* block);

 private:
  struct Free {
    Free* next;
  };
  void Grow();
  void* TakeFirst();
  size_t m_nBlock, m_nPerChunk;
  Free* m_poFree = nullptr;
  Free* m_poChunks = nullptr;
};

// Gives a class its own pool: struct Part : Pooled<Part> {...}
template <class T, size_t PerChunk = 500>
struct Pooled {
  static void* operator new(size_t) { return Pool().Take(); }
  static void operator delete(void* block) { Pool().Give(block); }

 private:
  static BlockPool& Pool() {
    static constinit BlockPool pool{sizeof(T), PerChunk};
    return pool;
  }
};

// A part of an object that most objects never use: made on first use, gone with its owner.
template <class T>
class Lazy {
 public:
  Lazy() = default;
  Lazy(const Lazy&) = delete;
  Lazy& operator=(const Lazy&) = delete;
  ~Lazy() { delete m_po; }
  explicit operator bool() const { return m_po; }
  T* get() const { return m_po; }
  T* operator->() const { return m_po; }
  T& Make() { return m_po ? *m_po : *(m_po = new T); }

 private:
  T* m_po = nullptr;
};
