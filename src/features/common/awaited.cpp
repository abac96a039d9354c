#include "features/common/awaited.h"

#include "ui/guide_data.h"

bool IsSettling(Word request) {
  constexpr int64_t kDoubleTap = 500;  // milliseconds
  if (IsAwaited(request)) return true;
  const bool taught = GuideData::GetInstance()->IsShown();  // there each tap is asked for
  return !taught && NetCtrl::GetInstance()->GetMillisecondsSinceAnswer(request) < kDoubleTap;
}
