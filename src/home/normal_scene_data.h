#pragma once
#include <string>
#include <vector>

#include "base/base_data.h"
#include "base/ui_base_wnd.h"
#include "net/records/activity.h"
#include "net/records/leader.h"
#include "net/records/recharge.h"
#include "tables/leader_tables.h"

class NormalSceneDialogUILayer;
class NormalSceneMainUILayer;
struct tagGMDT_LEVELUP;

// What the home scene's windows share; first of all the stack of those that are open.
class NormalSceneData : public client_base::Single<NormalSceneData> {
 public:
  bool Init() override { return Reset(); }
  bool Reset() override;  // the dialog path stays: it is reopened after a battle
  void ResetAndQuitGame();

  // --- The dialog stack ---
  void PushDialog(UIBaseWnd* wnd);
  bool PopTopDialog();  // with its leave animation; false when none is open
  bool PopTopSpecifyDialog(Dialog_Type type);
  void PopTopDialogWithNoAnimation();
  void PopToDialog(UIBaseWnd* wnd);
  void PopToDialog(Dialog_Type type);
  void PopAllDialog();
  UIBaseWnd* GetTopDialog() const { return m_oVecWnd.empty() ? nullptr : m_oVecWnd.back().get(); }
  int GetHighestZ() const;                  // 0: none is open
  bool IsOpen(const UIBaseWnd* wnd) const;  // a closing one isn't
  UIBaseWnd* GetDialogByType(Dialog_Type type) const;
  void optimizeDialog();  // hides what is covered
  void DoModalWnd();      // the mask goes under the top window
  size_t GetDialogCount() const { return m_oVecWnd.size(); }

  void ClearDialogPath() { m_oVecType.clear(); }
  void PushDialogPath(Dialog_Type type) { m_oVecType.push_back(type); }
  void RestoreDialog();

  // Null outside of the home scene.
  NormalSceneDialogUILayer* getDialogLayer() const { return m_poDialogLayer; }
  void setDialogLayer(NormalSceneDialogUILayer* layer) { m_poDialogLayer = layer; }
  NormalSceneMainUILayer* getMainUILayer() const { return m_poMainUILayer; }
  void setMainUILayer(NormalSceneMainUILayer* layer) { m_poMainUILayer = layer; }

  bool getUpdateFromTipWnd() const { return m_bUpdateFromTipWnd; }
  void setUpdateFromTipWnd(bool from) { m_bUpdateFromTipWnd = from; }
  void ShowItemGetwayWnd(uint16_t item);          // where an item comes from
  void ShowNewCampWnd(const tagGMDT_LEVELUP&) {}  // the new level opens a chapter
  // What the window of a plane's progress tells.
  void setPlaneUpWndType(int type) { m_nPlaneUpWndType = type; }
  void setPlaneUpWndFromLevel(uint16_t level) { m_nPlaneUpWndFromLevel = level; }
  void setPlaneUpWndToLevel(uint16_t level) { m_nPlaneUpWndToLevel = level; }
  int getPlaneUpWndType() const { return m_nPlaneUpWndType; }
  uint16_t getPlaneUpWndFromLevel() const { return m_nPlaneUpWndFromLevel; }
  uint16_t getPlaneUpWndToLevel() const { return m_nPlaneUpWndToLevel; }

  // --- Labels that follow the player's values ---
  void RegisterSPContext(engine::Widget* label) { add(m_oVecSP, label); }
  void RegisterGoldContext(engine::Widget* label) { add(m_oVecGold, label); }
  void RegisterDiamondContext(engine::Widget* label) { add(m_oVecDiamond, label); }
  void RegisterCombatContext(engine::Widget* label);
  void UnRegisterSPContext(engine::Widget* label) { drop(m_oVecSP, label); }
  void UnRegisterGoldContext(engine::Widget* label) { drop(m_oVecGold, label); }
  void UnRegisterDiamondContext(engine::Widget* label) { drop(m_oVecDiamond, label); }
  void UnRegisterCombatContext(engine::Widget* label) { drop(m_oVecCombat, label); }
  void NotifyActionChanged();
  void NotifyGoldChanged(int gold);
  void NotifyDiamondChanged(int diamonds);
  void NotifyItemChanged();
  void NotifyLevelChanged(uint16_t) {}
  void NotifyVipLevelChanged(uint8_t) {}
  void NotifyExpChanged(Dword) {}
  void NotifyCombatChanged(Dword) {}

  void ShowVipLevelUpWnd(Byte /*from*/, Byte /*to*/) {}
  void ShowOpenNewLeaderEquip(const CTblLeaderEquip::CItem*) {}
  std::vector<tagGMPKG_AMS_TYPE_ACTID> getVecMainCityActIds() const { return m_oVecActivity; }
  void setVecMainCityActIds(const std::vector<tagGMPKG_AMS_TYPE_ACTID>& ids) { m_oVecActivity = ids; }
  Word getCurDriverId() const { return m_nCurDriverId; }
  void setCurDriverId(Word commander) { m_nCurDriverId = commander; }
  const std::string& getFromDriverQuality() const { return m_strFromDriverQuality; }
  void setFromDriverQuality(const std::string& quality) { m_strFromDriverQuality = quality; }
  const std::string& getToDriverQuality() const { return m_strToDriverQuality; }
  void setToDriverQuality(const std::string& quality) { m_strToDriverQuality = quality; }

  tagGMDT_RCG_BAG m_oRechargeBag;   // as the recharge window shows it
  tagGMDT_COMMANDER m_oLastDriver;  // before the last rise of its quality

 private:
  using Labels = std::vector<Ui>;
  static void add(Labels& labels, engine::Widget* label) {
    if (label) labels.push_back(label);
  }
  static void drop(Labels& labels, engine::Widget* label);
  void closeTop();
  void afterClosing();

  std::vector<engine::RefPtr<UIBaseWnd>> m_oVecWnd;  // bottom first
  std::vector<Dialog_Type> m_oVecType;               // of each, and the path to restore
  NormalSceneDialogUILayer* m_poDialogLayer = nullptr;
  NormalSceneMainUILayer* m_poMainUILayer = nullptr;
  bool m_bUpdateFromTipWnd = false;
  int m_nPlaneUpWndType = 0;
  uint16_t m_nPlaneUpWndFromLevel = 0, m_nPlaneUpWndToLevel = 0;
  std::vector<tagGMPKG_AMS_TYPE_ACTID> m_oVecActivity;
  Word m_nCurDriverId = 0;
  std::string m_strFromDriverQuality, m_strToDriverQuality;
  Labels m_oVecSP, m_oVecGold, m_oVecDiamond, m_oVecCombat;
};

// Six digits at most, then in ten thousands; the number pictures draw ":;" as their unit.
std::string FormatNumberStrByNumber(int64_t number);
