#pragma once
#include <deque>
#include <string>
#include <vector>

#include "base/ui_base_wnd.h"
#include "net/records/item.h"

// Short messages over every scene. They take no touches, and none survives its scene.
class MessageWnd : public UIBaseWnd {
 public:
  // The usual way to tell the player something. A new one takes the last one's place.
  static void CenterMessage(const std::string& text);

  // The picture above text lines.
  enum MessageType : uint8_t {
    None,
    Critical,
    LevelUp,
    Advance,
    Strengthen,
    Split,
    Rebirth,
    TechLevelUp,
    TechQuality,
    TechStrength,
    LuckLevelUp,
    Bonus,
    StarUp,
    LuckyItem,
    MonthFund,
    MonthFundLarge,
    TitleActive,
    Active,
    StarUp2
  };

  bool init() override;
  void InitWnd(void* param) override;
  void setEnabled(bool enabled) override { Widget::setEnabled(enabled); }
  void onEnter() override;
  void onExit() override;
  void update(float dt) override;
  void PurgeWnd();

  void ShowCenterMessage(const std::string& text);
  std::string GetCenterMessage() const;                             // the last one on this scene
  void PushFloatMessage(const std::string& text);                   // rises; one after the other
  void PushMessage(const std::vector<tagGMDT_ITEM_COUNT>& items);   // a note with up to five items
  void PushMessage(const std::string& text, uint8_t multiple = 0);  // above 1 with its critical mark
  void ShowTextMessage(const std::vector<std::string>& lines, MessageType type, float delay = 0);
  void PushTextMessage(const std::string& line) { m_oVecPushed.push_back(line); }
  void ShowPushedMessage(MessageType type);
  void ShowCombatPointChangeMessage(int delta);  // changes close together show as their sum

 private:
  void load();
  void loadCombat();
  engine::RefPtr<engine::Layout> makeLayer();
  void showNextFloat();
  void showNote(engine::RefPtr<engine::Widget> note);
  void fadeNote(engine::Node* note);
  void ShowCombatMessage(int delta);

  engine::RefPtr<engine::Widget> m_poBanner;
  engine::RefPtr<engine::Layout> m_poNoteLayer, m_poFloatLayer;
  engine::RefPtr<engine::Node> m_poCombat;
  engine::RefPtr<engine::TextAtlas> m_poCombatValue, m_poCombatDelta;
  std::deque<engine::RefPtr<engine::Widget>> m_oNotes;  // oldest first
  std::deque<std::string> m_oFloats;
  std::vector<std::string> m_oVecPushed;
  int m_nCombatChange = 0;
  float m_fCombatWait = 0;
};
