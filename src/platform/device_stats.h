#pragma once
#include <cstdint>
#include <string>

// The device's memory in bytes; 0 when it can't be read.
class AndroidMemInfo {
 public:
  static AndroidMemInfo& getInstance();
  uint64_t GetAvailPhys() { return m_nAvailable = read({"MemFree:", "Cached:"}); }
  uint64_t GetTotalPhys() { return m_nTotal = read({"MemTotal:"}); }

 private:
  static uint64_t read(std::initializer_list<const char*> labels);
  uint64_t m_nTotal = 0, m_nAvailable = 0;
};

struct systemCPUdata {
  uint64_t utime = 0, stime = 0;   // clock ticks
  int64_t cutime = 0, cstime = 0;  // of ended children
  uint64_t vsize = 0;
  int64_t rss = 0;  // pages
  std::string command;
};

// Clock ticks that the program used in each second since the last call.
class AndroidCpuUsage {
 public:
  static int getProcCPUStat(systemCPUdata* data, int pid);  // fields read
  uint64_t GetUsedCpu();

 private:
  int64_t m_nLastSeconds = 0;
  systemCPUdata m_oLast;
};
