/*
 * Reads memory and processor figures from the kernel's text files under /proc. Each query reads
 * the start of a file afresh and picks numbers out of it. GetUsedCpu also keeps the last reading,
 * so its result depends on when it was called before.
 */
#include "platform/device_stats.h"

#include <unistd.h>

#include <cinttypes>
#include <cstdio>
#include <cstdlib>
#include <string_view>

#include "base/format.h"
#include "engine/clock.h"

// The kernel's files have no size: as many bytes as asked for, at most.
static std::string readStart(const std::string& path, size_t most) {
  std::string text(most, 0);
  std::FILE* const file = std::fopen(path.c_str(), "r");
  if (!file) return {};
  // Cuts the text down to the bytes that really came.
  text.resize(std::fread(text.data(), 1, most, file));
  std::fclose(file);
  return text;
}

AndroidMemInfo& AndroidMemInfo::getInstance() {
  static AndroidMemInfo info;
  return info;
}

uint64_t AndroidMemInfo::read(std::initializer_list<const char*> labels) {
  const std::string text = readStart("/proc/meminfo", 255);
  uint64_t kilobytes = 0;
  for (const std::string_view label : labels) {
    const size_t at = text.find(label);
    // A label that isn't found adds nothing. The number behind it is in kilobytes, hence the
    // factor below.
    if (at != text.npos) kilobytes += std::strtoull(text.c_str() + at + label.size(), nullptr, 10);
  }
  return kilobytes * 1024;
}

int AndroidCpuUsage::getProcCPUStat(systemCPUdata* data, int pid) {
  const std::string text = readStart(Format("/proc/%d/stat", pid), 254);
  // Searching from the end finds the bracket that closes the name, even for a name such as "a) b".
  const size_t open = text.find('('), close = text.rfind(')');  // the name may hold blanks and brackets
  if (open == text.npos || close == text.npos || close < open) return 0;
  data->command = text.substr(open, close + 1 - open);
  const char* const fields = " %*c %*d %*d %*d %*d %*d %*u %*u %*u %*u %*u %" SCNu64 " %" SCNu64 " %" SCNd64
                             " %" SCNd64 " %*d %*d %*d %*d %*u %" SCNu64 " %" SCNd64;
  const int read = std::sscanf(text.c_str() + close + 1, fields, &data->utime, &data->stime, &data->cutime,
                               &data->cstime, &data->vsize, &data->rss);
  // The name counts as one field and skipped fields don't count, so a full read gives 6 + 1 = 7.
  return read < 0 ? 1 : read + 1;
}

uint64_t AndroidCpuUsage::GetUsedCpu() {
  systemCPUdata now;
  getProcCPUStat(&now, getpid());
  const int64_t seconds = engine::clock().wallSeconds(), passed = seconds - m_nLastSeconds;
  const uint64_t used = now.utime + now.stime - m_oLast.utime - m_oLast.stime;
  const bool first = m_nLastSeconds == 0;
  m_oLast = now;
  m_nLastSeconds = seconds;
  // The first call has nothing to compare with, and a clock that stood still or went back can't be
  // divided by. Otherwise 300 ticks over 3 seconds give 100.
  return first || passed <= 0 ? 0 : used / uint64_t(passed);
}
