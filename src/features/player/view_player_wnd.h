#pragma once
#include <string>
#include <vector>

#include "base/base_data.h"
#include "base/ui_base_wnd.h"
#include "model/leader_equip.h"
#include "model/member.h"
#include "net/records/player_view.h"

// What ViewPlayerPropWnd tells about.
class ViewPlayerData : public client_base::Single<ViewPlayerData> {
 public:
  CGMMember m_oPlane;
  CGMLeaderEquip m_oLeaderEquip;
};

// Another player's plane and equipment, as the player model has last heard of them. Meant to be opened from
// the chat, which has no widget for it: nothing calls ShowViewPlayerDialog yet.
class ViewPlayerWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void UpdateWnd() override;
  void Leave(bool closed) override;
  void SetPlayerInfoData(const tagGMDT_PLAYER_LESSINFO& info) { m_oInfo = info; }
  void SetPlayerName(const std::string& name) { m_strName = name; }  // to look for, if the record names none
  void SetRelationStatus(bool isFriend) { m_bFriend = isFriend; }

 private:
  void updateTopLayout();
  void updateBodyLayout();
  void updateBottomLayout();

  tagGMDT_PLAYER_LESSINFO m_oInfo;
  std::string m_strName;
  bool m_bFriend = false;
  std::vector<Ui> m_oVecSlot;
};

// The properties of one thing that he has.
class ViewPlayerPropWnd : public UIBaseWnd {
 public:
  enum ViewPlayerPropType { kLeaderEquip = 0, kPlane = 1, kWingman = 2 };

  void InitWnd(void* param) override;
  void UpdateWnd() override;
  void SetViewPlayerType(int type) { m_nType = type; }

 private:
  void updateEquipLayout();
  void updatePlaneLayout();
  void updatePropLayout(const PropList& props);

  int m_nType = kLeaderEquip;
  std::vector<Ui> m_oVecPanel;
};
