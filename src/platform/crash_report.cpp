#include "platform/crash_report.h"

#include <atomic>

#include "platform/java.h"

static constexpr int kSignals[] = {SIGILL, SIGABRT, SIGBUS, SIGFPE, SIGSEGV, SIGSTKFLT, SIGPIPE};
static struct sigaction previous[NSIG];

void InitCrashReport() {
  java::prepareCrashCall();
  struct sigaction action {};
  sigemptyset(&action.sa_mask);
  action.sa_flags = SA_SIGINFO;
  action.sa_sigaction = android_sigaction;
  for (const int signal : kSignals) {
    struct sigaction last {};
    sigaction(signal, &action, &last);
    if (last.sa_sigaction != android_sigaction) previous[signal] = last;  // a second start changes nothing
  }
}

// A handler gets the signal as it is used to. Otherwise the old action comes back, and the signal again: a
// fault at the return, one that was sent by raising it.
void android_sigaction(int signal, siginfo_t* info, void* context) {
  static std::atomic<bool> told{false};
  const struct sigaction& last = previous[signal];
  const bool brokenPipe = signal == SIGPIPE;  // is no crash
  const bool ignored = last.sa_handler == SIG_IGN || (brokenPipe && last.sa_handler == SIG_DFL);
  if (!(last.sa_flags & SA_SIGINFO) && ignored) return;
  if (!brokenPipe && !told.exchange(true)) java::tellCrash();
  if (last.sa_flags & SA_SIGINFO) return last.sa_sigaction(signal, info, context);
  if (last.sa_handler != SIG_DFL) return last.sa_handler(signal);
  sigaction(signal, &last, nullptr);
  if (info->si_code <= 0) raise(signal);
}
