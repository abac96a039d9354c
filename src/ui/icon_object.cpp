#include "ui/icon_object.h"

#include "effects/primitives/spiner.h"
#include "engine/layout.h"

using namespace engine;

namespace normal_scene_ui {
namespace {
constexpr float kBareSize = 104;

RefPtr<Spiner>& selection() {
  static auto* const effect = new RefPtr<Spiner>;
  return *effect;
}

void makeSelection() {
  if (selection()) return;
  const std::string path = "uieffect/plane_effect/xuanzhong/eff_feijixuanzhongtexiao";
  selection() = Spiner::createWithFile(path + ".json", path + ".atlas", 1);
  selection()->setBlend(additiveBlend);
  selection()->setScale(0.95f);
}
}  // namespace

void IconObject::DestroySpine() {
  if (const auto effect = std::exchange(selection(), nullptr)) effect->remove();
}

RefPtr<IconObject> IconObject::createWithType(IconType type, Size size) {
  const auto icon = make<IconObject>();
  return icon->initWithType(type, size) ? icon : nullptr;
}

bool IconObject::initWithType(IconType type, Size size) {
  m_nType = type;
  switch (type) {
    case Plane: findPlaneParts(); break;
    case Commander: findCommanderParts(); break;
    case Bare: makeBareParts(); break;
    default: return false;
  }
  makeSelection();
  for (const auto& child : getChildren()) Ui(child.get()).Touchable(false);
  if (size.width != 0 && size.height != 0) Layout::setContentSize(size);
  setAnchor(0, 0);
  return true;
}

void IconObject::findPlaneParts() {
  if (const auto layout = loadLayout("Common_Icon_Shape_Plane.json")) copyFrom(*layout);
  m_oCenter = findByTag(105422);
  m_oFrame = findByTag(105302);
  m_oSelected = Ui(findByTag(132638)).Hide();
  m_oRedPoint = findByTag(1000460573);
  m_oLock = findByTag(1000327154);
}

void IconObject::findCommanderParts() {
  if (const auto layout = loadLayout("Common_Icon_Shape_Commander.json")) copyFrom(*layout);
  Ui(this).Find(this, {{"Image_Icron_Png", m_oCenter},
                       {"Image_Icron_Checked", m_oSelected},
                       {"Image_Common_New_Information", m_oRedPoint},
                       {"Image_Lock", m_oLock}});
}

void IconObject::makeBareParts() {
  Layout::setContentSize({kBareSize, kBareSize});
  for (Ui* part : {&m_oCenter, &m_oFrame}) {
    const auto image = make<ImageView>();
    image->setContentSize({kBareSize, kBareSize});
    image->setPosition(getCenter());
    add(image);
    *part = image.get();
  }
}

void IconObject::setContentSize(Size size) {
  const Size now = getContentSize();
  if (now.width != 0 && now.height != 0) setScale(size.width / now.width, size.height / now.height);
  Layout::setContentSize(size);
}

void IconObject::autoContentSize(int width, int height) {
  const Size size = getContentSize();
  const float scale = std::max(getScaleX(), getScaleY());
  if (scale != 0)
    Layout::setContentSize({size.width + float(width) / scale, size.height + float(height) / scale});
}

// --- Pictures ---

void IconObject::change(std::string& name, const std::string& path) {
  name = path;
  setUpdating(true);
}

void IconObject::update(float) {
  setUpdating(false);
  if (!m_strCenter.empty()) m_oCenter.Image(m_strCenter);
  if (!m_strFrame.empty()) m_oFrame.Image(m_strFrame);
}

void IconObject::setMemberID(uint16_t member) {
  m_nMember = member;
  setCenterImageName(Format("membericon/%u.png", member));
}

void IconObject::setQuality(uint16_t quality) {
  const char* const file = m_nType == Plane ? "normalscene/plane/Plane_Icon_Quality_%d.png"
                                            : "normalscene/common/common_icon_b_%d.png";
  setFrameImageName(Format(file, quality / 100 * 100));
}

// --- Marks ---

void IconObject::setSelected(bool on) {
  if (m_nType == Commander) m_oSelected.Show(on);
  const RefPtr<Spiner> effect = selection();
  if (m_nType != Plane || !on || !effect) return;
  effect->remove();
  add(effect);
  const Vec2 place = m_oSelected ? m_oSelected.Get()->getPosition() : getCenter();
  effect->setPosition(place + Vec2{0, -5});
  effect->play("animation", 0);
  effect->setScale(1.01f);
}

void IconObject::setLocked(bool on) {
  m_bLocked = on;
  if (m_nType == Commander) m_oLock.Show(on);
  if (m_nType != Plane) return;
  if (on) {
    m_oLock.Show().Image("normalscene/plane/plane_text_lock.png");
  } else {
    setDrivePosition(m_nDrivePosition);
  }
}

void IconObject::setDrivePosition(int position) {
  m_nDrivePosition = position;
  if (position != -1) {
    m_oLock.Show().Image(Format("normalscene/plane/plane_text_drive%d.png", position));
  } else if (!m_bLocked) {
    m_oLock.Hide();
  }
}

}  // namespace normal_scene_ui
