/*
 * Shows the selected piece before and after its new star. The model already holds the new state
 * when UpdateWnd reads it, so the old one is derived by going back from there. InitWnd makes the
 * star copies once, and later updates only show, hide and move them.
 */
#include "features/gear/equip_star_up_wnd.h"

#include <algorithm>

#include "features/common/growth.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"

void EquipStarResultWnd::StarRow::Bind(const Ui& star, size_t most) {
  if (star) middle = star.Get()->getPosition().x;
  stars = ReplaceByCopies(star, most);
}

void EquipStarResultWnd::StarRow::Show(int count) const {
  count = std::min(count, int(stars.size()));
  for (int i = 0; const Ui& star : stars) {
    const int width = int(star.Show(i < count).Get()->getContentSize().width);
    // An even count has no star in the middle, so all move by half a width. Four stars 40 wide
    // stand at -60, -20, 20 and 60; three stand at -40, 0 and 40.
    const int shift = count % 2 ? 0 : width - width / 2;
    star.Get()->setPositionX(middle + float((i++ - count / 2) * width + shift));
  }
}

void EquipStarResultWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Plane_Star_Success.json");
  m_oRoot.Tap([this] {
    // A second touch while the window is leaving would otherwise close the dialog beneath it.
    if (home().IsOpen(this)) home().PopTopDialog();
  });
  m_oBefore.Bind(m_oRoot["Image_Now_Star"], 7);
  m_oNow.Bind(m_oRoot["Image_Next_Star1"], 8);
}

void EquipStarResultWnd::UpdateWnd() {
  const auto piece = model().GetSelected();
  if (!piece) return;
  for (const char* side : {"Now", "Next"}) {
    KeepItem(m_oRoot[Format("Panel_Icon_%s_Equip", side)], piece->Item(), ItemObject::Material);
    ShowItemTitle(m_oRoot[Format("Label_Equip_%s_Text", side)], piece->Item());
  }
  // Whole stars only: a piece that has just reached its third shows 2 here and 3 below.
  m_oBefore.Show(piece->Star() / kStepsPerStar - 1);
  m_oNow.Show(piece->Star() / kStepsPerStar);
  const auto before = piece->StarRow(-1), now = piece->StarRow();
  if (!before || !now) return;
  // The shorter list sets the limit, and the layout's labels are used for three properties at
  // most.
  for (size_t i = 0; i < std::min({before->props.size(), now->props.size(), size_t{3}}); ++i) {
    m_oRoot[Format("Label_Attribute_Name%d", i + 1)].Text(GetPropName(before->props[i].PropID));
    m_oRoot[Format("Label_Now_Attribute%d", i + 1)].Text(before->props[i].Value);
    m_oRoot[Format("Label_Next_Attribute%d", i + 1)].Text(now->props[i].Value);
  }
}
