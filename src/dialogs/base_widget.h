#pragma once
#include <functional>
#include <map>
#include <span>
#include <vector>

#include "base/choices.h"
#include "base/dialog_type.h"
#include "base/ui.h"

class UIBaseWnd;

namespace normal_scene_ui {

// A tab page of a window. It slides in from the right.
class BaseWidget : public engine::Node, public Choices {
 public:
  ~BaseWidget() override;
  virtual bool init();  // loads m_oRoot; false: there is no such page
  virtual void Leave();
  virtual void Enter(bool) { Enter(); }
  virtual void Enter();
  virtual void UpdateWidget() {}
  virtual void OnUpdateDayPassNTF() {}  // a new day, while it is shown

 protected:
  Ui m_oRoot;
};

struct Page;

// Knows which pages each window shows, the last one on top, and makes each kind once.
class WidgetManager {
 public:
  using Type = int;
  enum : Type {
    kPlaneDepot = 1,
    kPlaneAdvance = 2,
    kPlaneSpecial = 3,
    kPlaneTech = 4,
    kPlaneSkins = 5,
    kRoleEquipMain = 10,
    kRoleEquipBag = 11,
    kRoleEquipGem = 13,
    kRoleEquipGemCompose = 14,
    kGuildSearch = 15,
    kGuildMain = 16,
    kGuildRank = 17,
    kGuildBoss = 18,
    kGuildBossRank = 19,
    kMysteryMain = 22,
    kSecretGoldMain = 23,
    kSecretGoldRank = 24,
    kPatrolMain = 25,
    kDriverMain = 26,
    kDriverAdvance = 27,
    kExploreMain = 28,
    kExploreOpenChest = 29,
    kBuildingBase = 30,
    kBuildingRes = 31,
    kBuildingTech = 32,
    kBuildingEquip = 33,
    kShenBingMain = 34,
    kYuanshiCompound = 35,
    kDevilStore = 36,
    kMountCompose = 37,
    kTreasureTenDraw = 38,
    kVastTreasure = 40,
    kSuperWeapon = 41,
    kFlyingChess = 43,
    kFlyingChessRank = 44,
    kFlyingChessRankReward = 45,
    kFullBoss = 46,
    kFullBossRank = 47,
    kFullBossReward = 48,
    kYuanLiBoss = 49,
    kYuanLiMain = 50,
    kYuanLiSkill = 51,
  };

  static WidgetManager* GetInstance();
  void AddPages(std::span<const Page> pages);  // that can be made

  BaseWidget* Get(Type type);  // made if need be; null for no such page
  BaseWidget* GetWidget(Type type) const;
  BaseWidget* GetTopBaseWidget(Dialog_Type dialog);
  UIBaseWnd* GetTopDialog() const;
  bool IsExistedWidgetForDialog(Dialog_Type dialog) const;
  const std::vector<Type>& GetPages(Dialog_Type dialog) const { return stackOf(dialog); }
  bool AddToTopDialog(Dialog_Type dialog, Type type, BaseWidget* page);

  void Push(Dialog_Type dialog, Type type);
  Type PopTop(Dialog_Type dialog);  // 0: there was none
  void remove(Dialog_Type dialog, Type type);
  // Back to the page before; from the last page on with `then`, which closes the window or shows another
  // page.
  void Pop(Dialog_Type dialog, const std::function<void()>& then);  // also without a page
  void PopWithoutQuit(Dialog_Type dialog, const std::function<void()>& then);
  void PopAllWithoutQuit(Dialog_Type dialog, const std::function<void()>& then);
  void PopAllWidgetByDialogType(Dialog_Type dialog) { PopAllWithoutQuit(dialog, {}); }
  void Recovery(Dialog_Type dialog);  // the page is in the window again
  void closeWindowCallback(engine::Node*);
  void Clear();

 private:
  using Stack = std::vector<Type>;
  const Stack& stackOf(Dialog_Type dialog) const;
  engine::Node* container() const;
  Type dropTop(Dialog_Type dialog);

  std::map<Type, engine::RefPtr<BaseWidget> (*)()> m_mapMaker;
  std::map<Dialog_Type, Stack> m_mapStack;
  std::map<Type, engine::RefPtr<BaseWidget>> m_mapPage;
};

// One row for each kind of page: {WidgetManager::kGuildMain, makePage<GuildMain>}.
struct Page {
  WidgetManager::Type type;
  engine::RefPtr<BaseWidget> (*make)();
};

template <class T>
engine::RefPtr<BaseWidget> makePage() {
  return engine::make<T>();
}

}  // namespace normal_scene_ui
