#pragma once
#include <string>

#include "base/ui_base_wnd.h"
#include "net/records/player_view.h"

// Another player with his planes and equipment.
class ViewPlayerWnd : public UIBaseWnd {
 public:
  void SetPlayerInfoData(const tagGMDT_PLAYER_LESSINFO& info) { m_oInfo = info; }
  void SetPlayerName(const std::string& name) { m_strName = name; }
  void SetRelationStatus(bool isFriend) { m_bFriend = isFriend; }

 private:
  tagGMDT_PLAYER_LESSINFO m_oInfo;
  std::string m_strName;
  bool m_bFriend = false;
};

// One part of what he has.
class ViewPlayerPropWnd : public UIBaseWnd {
 public:
  void SetViewPlayerType(int type) { m_nType = type; }

 private:
  int m_nType = 0;
};
