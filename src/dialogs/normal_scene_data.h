#pragma once
#include <string>
#include <vector>

#include "base/base_data.h"
#include "base/ui_base_wnd.h"
#include "dialogs/dialog_path.h"
#include "net/records/activity.h"
#include "net/records/leader.h"
#include "net/records/recharge.h"
#include "tables/leader_tables.h"

class NormalSceneDialogUILayer;
class NormalSceneGameLayer;
class NormalSceneMainUILayer;
class NormalSceneTopLayer;
struct tagGMDT_LEVELUP;
struct tagSTblItemOutput;

// What the home scene's windows share; first of all the stack of those that are open. Outlives the scene.
class NormalSceneData : public client_base::Single<NormalSceneData> {
 public:
  NormalSceneData();
  bool Init() override { return Reset(); }
  bool Reset() override;  // the dialog path stays: it is reopened after a battle
  void ResetAndQuitGame();

  // --- The dialog stack ---
  void PushDialog(UIBaseWnd* wnd);
  bool PopTopDialog();  // with its leave animation; false when none is open
  bool PopTopSpecifyDialog(Dialog_Type type);
  void CloseDialog(Dialog_Type type);  // wherever it lies; those above it stay
  void PopTopDialogWithNoAnimation();
  void PopToDialog(UIBaseWnd* wnd);
  void PopToDialog(Dialog_Type type);
  void PopToDialogNext(UIBaseWnd* wnd);  // closes that one, too
  void PopToDialogNext(Dialog_Type type);
  void PopAllDialog();
  UIBaseWnd* GetTopDialog() const { return m_oVecWnd.empty() ? nullptr : m_oVecWnd.back().get(); }
  int GetHighestZ() const;                  // 0: none is open
  bool IsOpen(const UIBaseWnd* wnd) const;  // a closing one isn't
  UIBaseWnd* GetDialogByType(Dialog_Type type) const;
  void optimizeDialog();  // hides what is covered
  void DoModalWnd();      // the mask goes under the top window
  void NotifyItemChanged();
  void EnterAgain();  // after a lost line: the open windows show what holds now

  // --- The dialog path: what is reopened after a battle ---
  void ClearDialogPath() { m_oPath.Clear(); }
  void PushDialogPath(Dialog_Type type) { m_oPath.Push(type); }
  const std::vector<Dialog_Type>& GetDialogPath() const { return m_oPath.GetTypes(); }
  void RestoreDialog();
  void UpdatePath();  // each frame
  // Until the last one is there, windows leave what is chosen in their models.
  bool IsReopening() const { return m_oPath.IsReopening(); }

  // --- The layers; null outside of the home scene ---
  NormalSceneMainUILayer* getMainUILayer() const { return m_poMainUILayer; }
  void setMainUILayer(NormalSceneMainUILayer* layer) { m_poMainUILayer = layer; }
  NormalSceneDialogUILayer* getDialogLayer() const { return m_poDialogLayer; }
  void setDialogLayer(NormalSceneDialogUILayer* layer) { m_poDialogLayer = layer; }
  NormalSceneTopLayer* getTopLayer() const { return m_poTopLayer; }
  void setTopLayer(NormalSceneTopLayer* layer) { m_poTopLayer = layer; }
  NormalSceneGameLayer* getGameLayer() const { return m_poGameLayer; }
  void setGameLayer(NormalSceneGameLayer* layer) { m_poGameLayer = layer; }
  void setTopContainer(engine::Layout* container) { m_poTopContainer = container; }

  // --- What windows hand to each other ---
  Byte getRankType() const { return m_nRankType; }
  void setRankType(Byte type) { m_nRankType = type; }
  int getPlaneUpWndType() const { return m_nPlaneUpWndType; }  // what the window of a plane's progress tells
  void setPlaneUpWndType(int type) { m_nPlaneUpWndType = type; }
  Word getPlaneUpWndFromLevel() const { return m_nPlaneUpWndFromLevel; }
  void setPlaneUpWndFromLevel(Word level) { m_nPlaneUpWndFromLevel = level; }
  Word getPlaneUpWndToLevel() const { return m_nPlaneUpWndToLevel; }
  void setPlaneUpWndToLevel(Word level) { m_nPlaneUpWndToLevel = level; }
  Word getPlaneUpWndMember() const { return m_nPlaneUpWndMember; }
  void setPlaneUpWndMember(Word plane) { m_nPlaneUpWndMember = plane; }
  // In UpdateWnd(): the window hasn't been opened, only a tip above it has closed.
  bool getUpdateFromTipWnd() const { return m_bUpdateFromTipWnd; }
  void setUpdateFromTipWnd(bool from) { m_bUpdateFromTipWnd = from; }
  Word getCurDriverId() const { return m_nCurDriverId; }
  void setCurDriverId(Word commander) { m_nCurDriverId = commander; }
  const std::string& getFromDriverQuality() const { return m_strFromDriverQuality; }
  void setFromDriverQuality(const std::string& quality) { m_strFromDriverQuality = quality; }
  const std::string& getToDriverQuality() const { return m_strToDriverQuality; }
  void setToDriverQuality(const std::string& quality) { m_strToDriverQuality = quality; }
  std::vector<tagGMPKG_AMS_TYPE_ACTID> getVecMainCityActIds() const { return m_oVecActivity; }
  void setVecMainCityActIds(const std::vector<tagGMPKG_AMS_TYPE_ACTID>& ids) { m_oVecActivity = ids; }
  tagGMDT_RCG_BAG m_oRechargeBag;                                     // as the recharge window shows it
  tagGMDT_COMMANDER m_oLastDriver;                                    // before the last rise of its quality
  bool getHonorExchangeSeen() const { return m_bHonorExchangeSeen; }  // once a run
  void setHonorExchangeSeen(bool seen) { m_bHonorExchangeSeen = seen; }

  // --- What the switch service allows ---
  void OnRequestRank(const Notice& notice);
  void ParseJson(const std::string& text, const std::string& key);
  bool getBindPhone() const { return m_bBindPhone; }
  bool getSwitchAnswered() const { return m_bSwitchAnswered; }

  // --- Pop-ups ---
  void ShowLevelUp(const tagGMDT_LEVELUP& levelUp);
  void ShowNewCampWnd(const tagGMDT_LEVELUP& levelUp);  // the new level opens a chapter
  void ShowVipLevelUpWnd(Byte from, Byte to);
  void ShowOpenNewLeaderEquip(const CTblLeaderEquip::CItem* row);
  void ShowItemGetwayWnd(Word item);  // where an item comes from
  // Goes there. What the two values mean depends on the feature.
  void handleGetwayBySysID(Word system, int first, int second);
  bool CheckCondition(Word system) const;

  // --- Red points of the leader ---
  bool HasPromoteRedPoint() const;
  bool HasLeaderInfoRedPoint() const;
  bool HasTongShuaiRedPoint() const;

  // --- Widgets that follow the player's values. Gold, diamonds and the combat point roll: tell before the
  // model has the new value. ---
  void RegisterSPContext(engine::Widget* label) { add(m_oVecSP, label); }
  void RegisterGoldContext(engine::Widget* label) { add(m_oVecGold, label); }
  void RegisterDiamondContext(engine::Widget* label) { add(m_oVecDiamond, label); }
  void RegisterCombatContext(engine::Widget* label);
  void RegisterVipLevelContext(engine::Widget* label) { add(m_oVecVipLevel, label); }
  void RegisterExpLoadingBarContext(engine::Widget* bar) { add(m_oVecExpBar, bar); }
  void UnRegisterVipLevelContext(engine::Widget* label) { drop(m_oVecVipLevel, label); }
  void UnRegisterExpLoadingBarContext(engine::Widget* bar) { drop(m_oVecExpBar, bar); }
  void NotifyActionChanged();
  void NotifyLevelChanged(Word level);
  void NotifyVipLevelChanged(Byte level);
  void NotifyExpChanged(Dword exp);
  void NotifyGoldChanged(int gold);
  void NotifyDiamondChanged(int diamonds);
  void NotifyCombatChanged(Dword combat);

  // --- Nothing in the game calls these ---
  void PreloadDialog(Dialog_Type type);
  size_t GetDialogCount() const { return m_oVecWnd.size(); }
  Word getSelectPet() const { return m_nSelectPet; }
  void setSelectPet(Word pet) { m_nSelectPet = pet; }
  Word getPetQuality() const { return m_nPetQuality; }
  void setPetQuality(Word quality) { m_nPetQuality = quality; }
  Word getSelectTechBaseID() const { return m_nSelectTechBaseID; }
  void setSelectTechBaseID(Word tech) { m_nSelectTechBaseID = tech; }
  void RegisterLevelContext(engine::Widget* label) { add(m_oVecLevel, label); }
  void UnRegisterSPContext(engine::Widget* label) { drop(m_oVecSP, label); }
  void UnRegisterGoldContext(engine::Widget* label) { drop(m_oVecGold, label); }
  void UnRegisterDiamondContext(engine::Widget* label) { drop(m_oVecDiamond, label); }
  void UnRegisterCombatContext(engine::Widget* label) { drop(m_oVecCombat, label); }
  void UnRegisterLevelContext(engine::Widget* label) { drop(m_oVecLevel, label); }

 private:
  using Labels = std::vector<Ui>;
  static void add(Labels& labels, engine::Widget* label) {
    std::erase_if(labels, [](const Ui& shown) { return !shown; });
    if (label) labels.push_back(label);
  }
  static void drop(Labels& labels, engine::Widget* label);
  void closeAt(size_t place);  // from the bottom
  void closeTop() { closeAt(m_oVecWnd.size() - 1); }
  void afterClosing();
  void applyLevelUp();
  void handleGetwayLayout(const Ui& layout, Word item);
  void setGetwayItemData(const Ui& row, const tagSTblItemOutput& source);

  std::vector<engine::RefPtr<UIBaseWnd>> m_oVecWnd;  // bottom first
  DialogPath m_oPath;
  NormalSceneMainUILayer* m_poMainUILayer = nullptr;
  NormalSceneDialogUILayer* m_poDialogLayer = nullptr;
  NormalSceneTopLayer* m_poTopLayer = nullptr;
  NormalSceneGameLayer* m_poGameLayer = nullptr;
  engine::Layout* m_poTopContainer = nullptr;

  int m_nPlaneUpWndType = 0;
  Word m_nPlaneUpWndFromLevel = 0, m_nPlaneUpWndToLevel = 0, m_nPlaneUpWndMember = 0, m_nSelectPet = 0,
       m_nPetQuality = 0, m_nSelectTechBaseID = 0, m_nCurDriverId = 0;
  Byte m_nRankType = 1;
  bool m_bUpdateFromTipWnd = false, m_bBindPhone = false, m_bSwitchAnswered = false,
       m_bHonorExchangeSeen = false;
  std::string m_strFromDriverQuality, m_strToDriverQuality;
  std::vector<tagGMPKG_AMS_TYPE_ACTID> m_oVecActivity;
  Labels m_oVecSP, m_oVecGold, m_oVecDiamond, m_oVecCombat, m_oVecLevel, m_oVecVipLevel, m_oVecExpBar;
};

// Shows the player's money in the bars of a page, and the way to more.
void BindPageBars(const Ui& root, bool ownCombatPoint);

// Six digits at most, then in ten thousands; the number pictures draw ":;" as their unit.
std::string FormatNumberStrByNumber(int64_t number);
// Counts a number picture, or a text, from one value to the other.
void RunAtlasTextChangeAction(engine::Node* label, int64_t from, int64_t to);
void RunTextChangeAction(engine::Node* label, int64_t from, int64_t to);
