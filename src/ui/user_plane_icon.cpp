#include "ui/user_plane_icon.h"

#include "engine/layout.h"
#include "ui/quality.h"

using namespace engine;

RefPtr<UserPlaneIcon> UserPlaneIcon::create() {
  const auto icon = make<UserPlaneIcon>();
  return icon->init() ? icon : nullptr;
}

bool UserPlaneIcon::init() {
  if (const auto layout = loadLayout("Common_Icon_Shape_Item.json")) copyFrom(*layout);
  Ui(this).Find(this, {
                          {"Image_Icon_Png", m_oIcon},
                          {"Image_Icon_Frame", m_oFrame},
                          {"Panel_Touch", Ui::Untouchable},
                          {"Image_Icon_Fragment", m_oFragment},
                          {"Image_Plane_Judge", m_oJudge, Ui::Hidden},
                      });
  setAnchor(0, 0);
  return true;
}

void UserPlaneIcon::SetMemberId(uint16_t plane) {
  m_nMember = plane;
  if (const auto* row = getMemberItem()) m_oIcon.Image(Format("membericon/%u.png", row->IconID));
}

void UserPlaneIcon::SetQuality(uint16_t quality) {
  m_nQuality = quality;
  m_oFrame.Image(Format("normalscene/common/common_icon_b_%d.png", quality / 100 * 100));
  UpdateScale();
}

void UserPlaneIcon::ScaleTo(float width) {
  m_fTargetWidth = width;
  UpdateScale();
}

void UserPlaneIcon::UpdateScale() {
  const float width = m_oFrame ? m_oFrame.Get()->getContentSize().width : 0;
  if (m_fTargetWidth == 0 || width == 0) return;
  const float scale = m_fTargetWidth / width;
  setScale(scale);
  const Size frame = m_oFrame.Get()->getContentSize();
  setContentSize({frame.width * scale, frame.height * scale});  // the same after each call
}

void UserPlaneIcon::SetCommonSize(const Size& size) {
  if (size.width != 0 && size.height != 0 && getContentSize().width != 0)
    setScale(size.width / getContentSize().width);
}

void UserPlaneIcon::SetFragmentImage(const std::string& picture) {
  m_oFragment.Show(!picture.empty());
  if (!picture.empty()) m_oFragment.Image(picture);
}

void UserPlaneIcon::SetPlaneJudgeImg(int grade) { m_oJudge.Show().Image(GetElementByID(uint8_t(grade))); }

void UserPlaneIcon::setTouchEnabled(bool on) {
  m_oFrame.Touchable(false);
  m_oIcon.Touchable(on);
}
