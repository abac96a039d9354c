#include "features/gear/equip_wnd.h"

#include "features/common/growth.h"
#include "features/common/shortcuts.h"
#include "ui/quality.h"

void EquipWnd::ShowMysteryPoints() const {
  if (!kind().IsMystery()) return;
  m_oRoot["Image_Point_Bg"].Show();
  m_oRoot["Label_Point"].Text(FormatNumberStrByNumber(kind().Money()));
}

ItemObject* ShowEquipIcon(const Ui& panel, const EquipPiece& piece) {
  ItemObject* const icon = KeepItem(panel, piece.Item(), ItemObject::Equip);
  if (!icon) return nullptr;
  icon->setEquipLevel(Word(piece.Level()));
  icon->setEquipQuality(piece.Row().steps);
  return icon;
}

void ShowEquipName(const Ui& label, const EquipPiece& piece) {
  label.Text(piece.Name()).Color(GetColorByColor(piece.Color()));
}

std::string StarText(int star) { return GetStr(4000069, star / kStepsPerStar, star % kStepsPerStar); }

std::vector<Ui> ReplaceByCopies(const Ui& widget, size_t count) {
  std::vector<Ui> copies;
  auto* const original = widget.Hide().As<engine::Widget>();
  if (!original) return copies;
  while (copies.size() < count) {
    const auto copy = original->clone();
    original->getParent()->add(copy, 1);
    copies.emplace_back(copy.get());
  }
  original->remove();
  return copies;
}
