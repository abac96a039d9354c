#pragma once
#include <vector>

#include "base/ui.h"
#include "features/common/row_list.h"
#include "features/common/tabs.h"
#include "net/records/player_view.h"

struct CorePlane;

// What another player has, on five pages: planes, mounts, the leader's equipment, the commander and the
// mysteries. A member of the windows that show a player's card.
class LineUpView {
 public:
  enum Host { kCard, kLeaderboard };  // their layouts differ a little

  void Bind(engine::Node* owner, Host host, const Ui& tabs, const Ui& pages);
  void Show(const tagGMDT_PLAYER_INFO_DATA& card);  // another player's from the first page on
  static void StopPreview();

 private:
  enum Page { kPlanes, kMounts, kLeaderEquip, kCommander, kMysteries };
  struct Slot {
    Ui panel;
    Byte position = 0;  // 0 flown, from 1 supporting
    Word plane = 0;     // 0: empty
  };

  void makeSlots(const Ui& list);
  void showPage(int page);
  uint32_t whyEmpty(int page) const;  // a text; 0 if it isn't
  const tagGMDT_MEMBER* findPlane(Word plane) const;
  void preview(const Ui& panel, CorePlane plane) const;
  void DrawStars(const Ui& parent, const Ui& model, Byte count, bool small) const;

  void updateMemberLayout();
  void choosePlane(Word plane);
  void updateChuZhanLayout(const tagGMDT_MEMBER& plane);
  void updatePetLayout();
  void showBattleSceneAboutPet(const Ui& panel) const;
  void updateLeaderEquipLayout();
  void updateRoleEquipLayout();
  void showCommander();
  void updateMysteryLayout();
  void updateMysteryLayoutByID(Word mystery);
  void setMysteryMemberChecked(Word mystery);
  void showMysteryRow(const Ui& row, Word mystery);

  Host m_eHost = kCard;
  tagGMDT_PLAYER_INFO_DATA m_oCard;
  Word m_nPlane = 0, m_nMystery = 0;  // chosen on this card; 0: none yet
  Tabs m_oTabs;
  Ui m_oPages[5], m_oEquipSlots[6];
  std::vector<Slot> m_oVecSlot;
  RowList m_oMysteries;
};
