#pragma once
#include <string>

#include "base/ui.h"
#include "engine/widget.h"

namespace normal_scene_ui {

// A plane or a commander in the lists of the home scene.
class IconObject : public engine::Layout {
 public:
  enum IconType { Plane = 0, Commander = 1, Bare = 2 };

  // Null for another type. A size of 0 keeps the layout's own.
  static engine::RefPtr<IconObject> createWithType(IconType type, engine::Size size = {});
  static void DestroySpine();  // the selection effect, with each change of scene

  void setContentSize(engine::Size size) override;  // and scales the icon to it
  void autoContentSize(int width, int height);      // so much more room in a list

  // Pictures change with the next frame.
  void setCenterImageName(const std::string& path) { change(m_strCenter, path); }
  void setFrameImageName(const std::string& path) { change(m_strFrame, path); }
  void setMemberID(uint16_t member);
  uint16_t getMemberID() const { return m_nMember; }
  void setQuality(uint16_t quality);

  void setRedPoint(bool on) { m_oRedPoint.Show(on); }
  void setSelected(bool on);  // one plane at a time: selecting another one takes it away
  void setLocked(bool on);
  bool isLocked() const { return m_bLocked; }
  void setDrivePosition(int position);  // in the line-up; -1: none
  // Nothing reads it.
  void setDriverField(uint8_t field) { m_nDriverField = field; }

  void update(float dt) override;

 private:
  bool initWithType(IconType type, engine::Size size);
  void findPlaneParts();
  void findCommanderParts();
  void makeBareParts();
  void change(std::string& name, const std::string& path);

  Ui m_oCenter, m_oFrame, m_oSelected, m_oRedPoint, m_oLock;
  std::string m_strCenter, m_strFrame;
  IconType m_nType = Plane;
  int m_nDrivePosition = -1;
  uint16_t m_nMember = 0;
  uint8_t m_nDriverField = 0;
  bool m_bLocked = false;
};

}  // namespace normal_scene_ui
