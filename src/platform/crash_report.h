#pragma once
#include <csignal>

// The Java side hears of a crash before it takes its course. For the app's start, if it wants that.
extern "C" __attribute__((visibility("default"))) void InitCrashReport();
extern "C" void android_sigaction(int signal, siginfo_t* info, void* context);
