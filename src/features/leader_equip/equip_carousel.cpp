#include "features/leader_equip/equip_carousel.h"

#include <algorithm>
#include <cmath>

#include "engine/action.h"
#include "engine/widget.h"
#include "features/common/styles.h"
#include "features/leader_equip/equip_data.h"

using namespace engine;

void EquipCarousel::Bind(const Ui& panel, std::function<void(int)> turned) {
  m_pfTurned = std::move(turned);
  if (!panel) return;
  for (int i = 0;
       const char* name : {"Image_Artifact_Icon_Left", "Image_Artifact_Icon", "Image_Artifact_Icon_Right"}) {
    if (const Ui picture = panel[name].Hide()) m_oPlaces[i] = picture.Get()->getPosition();
    ++i;
  }
  panel.Get()->add(this, 2);
}

void EquipCarousel::Show(int part) {
  m_nPart = part;
  stopAllActions();
  removeAllChildren();
  for (int by = -kReach; by <= kReach; ++by) {
    m_oPictures[by + kReach] = {};
    const auto* const row = HasPart(by) ? EquipData::GetRow(part + by) : nullptr;
    if (!row) continue;
    const auto holder = make<Node>();
    const auto picture = make<ImageView>(Format("equipicon/%d.png", row->EquipID));
    holder->add(picture);
    add(holder, by == 0 ? 3 : 2);
    if (by == 0) FloatForEver(picture.get());
    m_oPictures[by + kReach] = holder.get();
  }
  Place(0);
}

void EquipCarousel::Place(float offset) {
  m_fOffset = offset;
  const float spacing = GetSpacing();
  for (int by = -kReach; by <= kReach; ++by) {
    Node* const picture = m_oPictures[by + kReach].Get();
    if (!picture) continue;
    const int side = std::clamp(by, -1, 1);
    const float size = std::max(0.f, 1 - std::abs(float(by) + (spacing > 0 ? offset / spacing : 0)) / 2);
    picture->setPosition(m_oPlaces[side + 1] + Vec2{float(by - side) * spacing + offset, 0});
    picture->setScale(size);
    picture->setOpacity(uint8_t(255 * size));
  }
}

void EquipCarousel::Drag(float offset) {
  const float most = std::abs(GetSpacing());
  if (runningActions() == 0 && HasPart(offset > 0 ? -1 : 1)) Place(std::clamp(offset, -most, most));
}

void EquipCarousel::Turn(int by) {
  if (runningActions() != 0) return;
  if (by == 0 || !HasPart(by)) return Place(0);
  run(sequence(
      {floatOver(0.15f, m_fOffset, float(-by) * GetSpacing(), [this](float offset) { Place(offset); }),
       wait(0.1f), call([this, by] { m_pfTurned(m_nPart + by); })}));
}
