#include "features/tower/tower_actions.h"

#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "tables/base_tables.h"
#include "ui/common_wnd.h"
#include "ui/text_colors.h"

void AskForNextFloor(Tower& tower, Tower::Done done) {
  if (!tower.IsCleared()) return Toast(1000226);
  if (tower.GetCurFloor() >= tower.GetFloorCount()) return Toast(1000227);  // the top
  tower.EnterNextLevel(std::move(done));
}

// The first of the day is free.
void AskForReset(Tower& tower, Tower::Done done) {
  const std::optional<int64_t> price = tower.m_oBag.m_nReset == 0 ? 0 : tower.GetResetPrice();
  if (tower.GetResetsLeft() == 0 || !price) return Toast(1000225);
  if (tower.GetCurFloor() == 1) return Toast(4000156);
  const auto reset = [&tower, price = *price, done] {
    if (CheckDiamonds(price)) tower.ResetAll(done);
  };
  CommonWnd::ShowMessage({.text = tower.m_oBag.m_nReset == 0 ? GetStr(1000045) : GetStr(1000046, *price),
                          .onConfirm = engine::guarded(&tower, reset),
                          .confirmCaption = GetStr(1000043),
                          .cancelCaption = GetStr(1000044)});
}

bool IsSweepOpen(const Tower& tower) {
  const auto* const row = g_oTblSystem.Get(tower.GetKind().sweepSystem);
  return !row || player().m_nLevel >= row->OpenLevel || player().m_nVipLevel >= row->OpenVIP;
}

void OpenSweep(const Tower& tower) {
  if (!IsSweepOpen(tower)) {
    const auto& row = *g_oTblSystem.Get(tower.GetKind().sweepSystem);
    return Toast(4000140, row.OpenLevel, row.OpenVIP);
  }
  if (tower.IsCleared())
    Toast(1000228);
  else
    OpenDialog(tower.GetKind().sweepWnd);
}

void ShowResets(const Tower& tower, const Ui& label, const Ui& redPoint, bool advisable) {
  const bool possible = advisable && tower.GetCurFloor() != 1 && tower.GetResetsLeft() > 0;
  label.Text(GetStr(1000219, possible ? kBlueText : kRedText, tower.GetResetsLeft(), kPlainText,
                    tower.GetResetsAllowed()));
  redPoint.Show(possible);
}

std::string GetCampHint(Tower::Camp camp) {
  switch (camp) {
    case Tower::kUnexplored: return GetStr(1000220);
    case Tower::kChest: return GetStr(1000222);
    case Tower::kMonster: return GetStr(1000223);
    default: return {};
  }
}
