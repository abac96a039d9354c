#include "battle/barrage/pool.h"

#include <new>

#if defined(__SANITIZE_ADDRESS__)
#include <sanitizer/asan_interface.h>
#else
#define ASAN_POISON_MEMORY_REGION(address, size) (void(address), void(size))
#define ASAN_UNPOISON_MEMORY_REGION(address, size) (void(address), void(size))
#endif

// Free blocks are closed to the address sanitizer, so that a stale pointer shows as it would on the heap.
void BlockPool::Give(void* block) {
  m_poFree = new (block) Free{m_poFree};
  ASAN_POISON_MEMORY_REGION(static_cast<char*>(block) + sizeof(Free), m_nBlock - sizeof(Free));
}

void* BlockPool::TakeFirst() {
  Free* block = m_poFree;
  m_poFree = block->next;
  ASAN_UNPOISON_MEMORY_REGION(block, m_nBlock);
  return block;
}

void BlockPool::Grow() {
  constexpr size_t line = 64;
  char* chunk = static_cast<char*>(::operator new (line + m_nBlock * m_nPerChunk, std::align_val_t{line}));
  m_poChunks = new (chunk) Free{m_poChunks};
  for (size_t i = m_nPerChunk; i-- > 0;) Give(chunk + line + i * m_nBlock);
}
