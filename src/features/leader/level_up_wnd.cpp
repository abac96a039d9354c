// Tells the player of a new level: what it gave, what it opened, and what opens next.
#include "features/common/growth.h"
#include "features/common/plane_looks.h"
#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "tables/base_tables.h"
#include "ui/item_object.h"
#include "ui/ui_actions.h"

namespace {
using System = CTblSystem::CItem;

const System* lastOpened(Word oldLevel, Word level) {
  const System* opened = nullptr;
  for (const System& system : g_oTblSystem.Rows()) {
    if (system.LevelUpShow && system.OpenLevel > oldLevel && system.OpenLevel <= level) opened = &system;
  }
  return opened;
}

const System* nextToOpen(Word level) {
  constexpr Word kOutOfReach = 100;
  const System* next = nullptr;
  for (const System& system : g_oTblSystem.Rows()) {
    if (system.LevelUpShow && system.OpenLevel > level &&
        system.OpenLevel < (next ? next->OpenLevel : kOutOfReach))
      next = &system;
  }
  return next;
}

void setLevelUpSystemLayoutData(const Ui& panel, const System* system, Word level) {
  panel.Touchable(false).Show(system != nullptr);
  if (!system) return;
  const bool open = system->OpenLevel <= level;
  panel["Label_List_Name"].Text(system->Name);
  panel["Label_List_Text"].Text(GetStr(system->LevelUpStringID));
  panel["Label_Form"]
      .Text(open ? GetStr(1000169) : GetStr(1000170, system->OpenLevel))
      .Color(EnoughColor(open));
}

void showGain(const Ui& panel, Word item, int64_t count) {
  ItemObject* const icon = KeepItem(panel, item);
  if (!icon) return;
  icon->UpdateItemCount(count);
  RunSpriteHitAction(icon);
}

// Its parameter is the record of the level-up, which lives only while the window is being opened.
class LevelUpWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Soul_Upgrade.json");
    m_oRoot.Tap(this, &LevelUpWnd::OnTap);
  }

  void Enter(bool opened) override {
    if (opened) m_oTold = {};
    after(
        1, [] {}, kTooEarly);
  }

  void UpdateWnd() override {
    if (getParam()) Tell(*static_cast<const tagGMDT_LEVELUP*>(getParam()));
    setParam(nullptr);
  }

 private:
  static constexpr const char* kTooEarly = "too early";

  // With the level before, if that is still being told.
  void Tell(tagGMDT_LEVELUP levelUp) {
    if (m_oTold.m_nNewLevel != 0) {
      const auto add = [](auto& gain, int64_t more) {
        gain = static_cast<std::decay_t<decltype(gain)>>(gain + more);
      };
      levelUp.m_nOldLevel = m_oTold.m_nOldLevel;
      add(levelUp.m_nGainStamina, m_oTold.m_nGainStamina);
      add(levelUp.m_nGainGold, m_oTold.m_nGainGold);
      add(levelUp.m_nGainDiamond, m_oTold.m_nGainDiamond);
    }
    m_oTold = levelUp;
    Show(levelUp);
  }

  void Show(const tagGMDT_LEVELUP& levelUp) {
    constexpr Word kStamina = 15;
    const Word oldLevel = levelUp.m_nOldLevel, level = levelUp.m_nNewLevel;
    m_oRoot["AtlasLabel_Lv_Number1"].Text(oldLevel);
    m_oRoot["AtlasLabel_Lv_Number2"].Text(level);
    for (const char* name : {"Panel_Physical_Strength", "Panel_Gold", "Panel_Diamond"})
      EmptyPanel(m_oRoot[name]);
    showGain(m_oRoot["Panel_Physical_Strength"], kStamina, levelUp.m_nGainStamina);
    showGain(m_oRoot["Panel_Gold"], kItemGold, levelUp.m_nGainGold);
    if (levelUp.m_nGainDiamond) showGain(m_oRoot["Panel_Diamond"], kItemDiamond, levelUp.m_nGainDiamond);
    m_oRoot["Label_Diamond_Text"].Show(levelUp.m_nGainDiamond != 0);
    const System* const opened = lastOpened(oldLevel, level);
    m_bPopAll |= opened && opened->GuideStepID != 0;
    setLevelUpSystemLayoutData(m_oRoot["Panel_List1"], opened, level);
    setLevelUpSystemLayoutData(m_oRoot["Panel_List2"], nextToOpen(level), level);
  }

  void OnTap() {
    if (isScheduled(kTooEarly)) return;
    if (m_bPopAll)
      home().PopAllDialog();
    else
      home().PopTopDialog();
  }

  tagGMDT_LEVELUP m_oTold;
  bool m_bPopAll = false;  // a tutorial waits on the bare home screen
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeLevelUpWnd() { return engine::make<LevelUpWnd>(); }
