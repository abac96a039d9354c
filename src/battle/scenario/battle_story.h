#pragma once
#include <deque>
#include <functional>
#include <string>

#include "engine/events.h"
#include "engine/node.h"

namespace engine {
class Text;
}

struct StoryContent {  // a line
  std::string m_strHeadIcon, m_strName;
  unsigned short m_nRole = 0;
  bool m_bTop = false;
  std::string m_strText;
};

// A dialogue over the dimmed screen, stepped by touches. At its end it calls back with itself: its owner
// deletes it. One that has no lines, or isn't told in this kind of battle, is done while it is built.
class BattleStory {
 public:
  using Done = std::function<void(BattleStory*)>;
  BattleStory(engine::Node* parent, unsigned short id, Done done);
  ~BattleStory();
  BattleStory(const BattleStory&) = delete;
  BattleStory& operator=(const BattleStory&) = delete;
  void Show();          // the next line
  void TouchNext();     // as a touch does
  void StopLazyShow();  // ends the typing

 private:
  enum Type : int { Talk = 1, Description = 2 };
  void InitStory(unsigned short id);
  void Listen();
  void Finish();
  void ShowDialog(const StoryContent& line);
  void ShowDescription(const StoryContent& line);
  void _ChangeSpeaker(const StoryContent& line, engine::Node* oldBox);
  void _CreateTalkDialog(const StoryContent& line, bool changed);
  void _CreateDialogBg(const StoryContent& line, bool changed);
  void _CreateDialogText(const StoryContent& line);
  void CreateDescription(const StoryContent& line);
  void Remove(const std::string& name);
  engine::Vec2 IconPlace(bool top) const;
  float BoxBottom(bool top) const;

  unsigned short m_nId;
  Done m_fnDone;
  engine::RefPtr<engine::Node> m_poParent, m_poRoot;
  engine::Events::Handle m_nListener = 0;
  int m_nType = 0;
  std::deque<StoryContent> m_oVecLine;
  engine::Weak<engine::Text> m_poTyped;  // the text that is being typed
  unsigned short m_nLastRole[2] = {};    // at the bottom and at the top
  bool m_bBusy = false;                  // a line is being built: touches do nothing
  bool m_bLastTop = false;
};
