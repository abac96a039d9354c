#pragma once
#include <string>

#include "base/ui.h"
#include "engine/widget.h"
#include "tables/plane_tables.h"

// A plane of the player as an icon.
class UserPlaneIcon : public engine::Layout {
 public:
  static engine::RefPtr<UserPlaneIcon> create();
  bool init() override;

  void SetMemberId(uint16_t plane);
  void SetQuality(uint16_t quality);
  void ScaleTo(float width);  // 0: as it comes
  void UpdateScale();
  void SetCommonSize(const engine::Size& size);
  void SetFragmentImage(const std::string& picture);  // empty: none
  void SetPlaneJudgeImg(int grade);
  void setTouchEnabled(bool on) override;  // on the picture alone
  Ui GetTouchSender() const { return m_oIcon; }
  const CTblMember::CItem* getMemberItem() const { return g_oTblMember.Get(m_nMember); }

 private:
  Ui m_oIcon, m_oFrame, m_oFragment, m_oJudge;
  float m_fTargetWidth = 0;
  uint16_t m_nMember = 0, m_nQuality = 0;
};
