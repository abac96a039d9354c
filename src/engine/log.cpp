#include "engine/log.h"

#include <cstdarg>
#include <cstdio>
#include <mutex>

namespace engine {
namespace {
std::recursive_mutex mutex;  // a sink may log, too
LogSink& sink() {
  // Never destroyed: worker threads may log while the program ends.
  static LogSink* const current = new LogSink;
  return *current;
}
}  // namespace

void setLogSink(LogSink next) {
  std::lock_guard lock(mutex);
  sink() = std::move(next);
}

void log(const char* format, ...) {
  va_list arguments, again;
  va_start(arguments, format);
  va_copy(again, arguments);
  const int length = std::vsnprintf(nullptr, 0, format, arguments);
  va_end(arguments);
  std::string line(length > 0 ? length : 0, '\0');
  std::vsnprintf(line.data(), line.size() + 1, format, again);
  va_end(again);

  std::lock_guard lock(mutex);  // one line at a time, whatever thread it comes from
  if (const LogSink out = sink()) return out(line);
  std::fprintf(stderr, "%s\n", line.c_str());
}

}  // namespace engine
