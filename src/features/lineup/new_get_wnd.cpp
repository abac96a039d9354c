#include "features/lineup/new_get_wnd.h"

#include "app/guide_data.h"

// The presentation itself doesn't stand yet: it counts as seen and closed.
void NewGetWnd::Show() {
  if (GuideData::GetInstance()->isRunning()) GuideData::GetInstance()->NotifyNextGuide();
}
