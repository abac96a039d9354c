#include "features/welfare/windows.h"

#include "base/text.h"
#include "features/common/growth.h"

Ui AddTwinButton(const Ui& button, const char* name, const char* color) {
  const auto* const first = button.As<engine::Widget>();
  if (!first) return {};
  const auto twin = first->clone();
  first->getParent()->add(twin.get(), first->getLocalZ(), name);
  SetButtonColor(twin.get(), color);
  return twin.get();
}

void ShowClaimable(const Ui& button, bool claimable) {
  button.Text(GetStr(claimable ? 2000024 : 2000020)).Enable(claimable).Gray(!claimable);
}
