#include "features/welfare/windows.h"

#include "app/text.h"
#include "features/common/countdown.h"

void PaintButton(const Ui& button, const char* color) {
  if (auto* const widget = button.As<engine::Button>())
    widget->setTextures(Format("common/common_button_big_%s.png", color),
                        Format("common/common_button_big_%s_click.png", color));
}

void ShowClaimable(const Ui& button, bool claimable) {
  button.Text(GetStr(claimable ? 2000024 : 2000020)).Enable(claimable).Gray(!claimable);
}

std::string SpacedClockText(int64_t seconds) {
  const TimeSpan span(seconds);
  return Format("%02d: %02d: %02d", span.allHours(), span.minutes, span.seconds);
}
