/*
 * Lets a designer try formations and single monsters in a running battle. The window lists the
 * formation table by type; playing a row stores its group in the shared FormationEditorData and
 * then has the scenario refresh. Single monsters come from the text fields or, on a timer, from
 * the entries of a text file, and both ways go through ClearField and then Push. While the core
 * isn't running, these steps leave the battle alone.
 */
#include <algorithm>
#include <deque>

#include "base/text.h"
#include "battle/core_manager.h"
#include "battle/editor/editor_wnd.h"
#include "battle/editor/formation_editor_data.h"
#include "battle/scenario/scenario.h"
#include "battle/shortcuts.h"
#include "engine/files.h"
#include "engine/log.h"
#include "tables/battle_tables.h"
#include "tables/cells.h"
#include "ui/message_wnd.h"

namespace {
constexpr int kWidth = 640, kHeight = 1136;
constexpr float kSecondsEach = 300;

void ClearField() {
  if (Core().IsRunning()) Core().GetScenario()->RefreshNewMonster();
}

void Push(int64_t x, int64_t y, uint16_t monster, unsigned script) {
  if (Core().IsRunning()) Core().PushEnemy({float(x), float(y)}, monster, 1, LayerType::Air, script, 0);
}

// A monster that the table doesn't have gets script 0.
unsigned OwnScript(uint16_t monster) {
  const auto* const row = g_oTblBattleMonster.Get(monster);
  return row ? row->AISolution : 0;
}

// "320", or from the far edge: "MAXWIDTH-100".
int Coordinate(std::string_view text, std::string_view edgeName, int edge) {
  if (text.find(edgeName) == text.npos) return int16_t(tables::toInteger(text));
  // For "MAXWIDTH-100" and edge 640, the name's 8 characters and the sign are skipped, which
  // leaves 100 and gives 640 - 100 = 540. The min keeps substr in range when nothing follows the
  // name.
  const int offset = int16_t(tables::toInteger(text.substr(std::min(edgeName.size() + 1, text.size()))));
  return text.find('+') != text.npos ? edge + offset : edge - offset;
}

// "1001,1@5|MAXWIDTH-100,900": monster, level, script and place.
void _GetKey(std::string_view key) {
  const size_t bar = key.find('|'), comma = key.find(',', bar);
  // This drops entries without a bar as well: a search for the comma that starts at npos finds
  // nothing.
  if (comma == key.npos) return;
  const std::string_view who = key.substr(0, bar);
  const auto monster = uint16_t(who.find(',') == who.npos ? 0 : tables::toInteger(who));
  const size_t at = who.find('@');
  // "1001,1@5" gives script 5; without the "@" the monster's own script is used.
  const unsigned script =
      at == who.npos ? OwnScript(monster) : unsigned(tables::toInteger(who.substr(at + 1)));
  // "MAXWIDTH-100,900" becomes x = 540 and y = 900.
  Push(Coordinate(key.substr(bar + 1, comma - bar - 1), "MAXWIDTH", kWidth),
       Coordinate(key.substr(comma + 1), "MAXHEIGHT", kHeight), monster, script);
  engine::log("run monsterID %d , monsterAI %d", monster, int(script));
}

// What stands in parentheses behind the file's first two bytes, each once.
std::deque<std::string> ReadKeys(const char* path) {
  // A file that can't be read counts as empty, and at most its first 1 << 20 bytes are looked at.
  const std::string text = engine::files().read(path).value_or("").substr(0, 1 << 20);
  std::deque<std::string> keys;
  // `start` is the index behind the last open parenthesis, and 0 means that none is open. A second
  // "(" starts the key anew, so "(a(b)" yields "b".
  for (size_t at = 2, start = 0; at < text.size(); ++at) {
    if (text[at] == '(') start = at + 1;
    if (text[at] != ')' || !start) continue;
    const std::string key = text.substr(start, at - start);
    // The first occurrence of a key sets its place in the order.
    if (!key.empty() && !std::ranges::count(keys, key)) keys.push_back(key);
    start = 0;
  }
  return keys;
}

// The editor's window. It holds the list of formations and the queue of file entries that are
// still to come; the queue is read afresh each time a run is started.
class FERootWnd : public EditorWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Skill_Edit_Lineup.json");
    m_oRoot["Button_Tips_Open"].Tap([this] { ShowPanel(true); });
    m_oRoot["Button_Tips_Cancel"].Tap([this] { ShowPanel(false); });
    FindWidgets(
        {{"Button_CreateMonster", &FERootWnd::CreateMonster}, {"Button_Tips_Create", &FERootWnd::ToggleRun}});
    m_oRoot["CheckBox_Checked_MaxWidth"].Select(false);
    m_oRoot["CheckBox_Checked_MaxHeight"].Select(false);
    // The box selected here has to agree with InitScrollView(1) below. Boxes count from 0 and
    // formation types from 1.
    Exclude({m_oRoot["CheckBox_People"].Select(), m_oRoot["CheckBox_Insect"].Select(false),
             m_oRoot["CheckBox_Mo"].Select(false)},
            [this](int tab) { InitScrollView(tab + 1); });
    // The list needs its view and model before InitScrollView can add rows.
    m_oList.Init(m_oRoot["ScrollView_List"], "Panel_List_Selection");
    ShowPanel(true);
    InitScrollView(1);
  }

 private:
  void ShowPanel(bool show) {
    m_oRoot["Panel_Interface"].Show(show);
    m_oRoot["Button_Tips_Open"].Show(!show);
  }

  void InitScrollView(int type) {
    m_oList.Clear();
    for (const auto& formation : g_oTblBattleFormation.Rows()) {
      // Several rows can share a FormationID. Comparing addresses lets just the first of them
      // through, so a formation is listed once, under the type of that row.
      const bool first = &formation == g_oTblBattleFormation.Get(formation.FormationID).data();
      if (!first || formation.Type != type) continue;
      const Ui row = m_oList.Add();
      row["Label_Text_Number"].Text(formation.FormationID);
      row["Label_Text_Introduce"].Text(formation.Comment);
      row["Button_Play"].Tap([group = formation.GroupDef] {
        // Stored first, so that the group is in place when the scenario refreshes.
        FormationEditorData::GetInstance()->setGroupDef(group);
        if (Core().IsRunning()) Core().GetScenario()->RefreshNewGroup();
      });
    }
  }

  void CreateMonster() {
    ClearField();
    const auto monster = uint16_t(NumberOf(m_oRoot["TextField_ID"]));
    if (!g_oTblBattleMonster.Get(monster)) return MessageWnd::CenterMessage(GetStr(1000031));
    const auto place = [this](const char* field, const char* fromEdge, int edge) {
      // With the box ticked the number counts from the far edge: -100 in the X field gives -100 +
      // 640 = 540.
      return int64_t{NumberOf(m_oRoot[field])} + (m_oRoot[fromEdge].IsSelected() ? edge : 0);
    };
    const auto script = unsigned(NumberOf(m_oRoot["TextField_AI"]));
    Push(place("TextField_PositionX", "CheckBox_Checked_MaxWidth", kWidth),
         place("TextField_PositionY", "CheckBox_Checked_MaxHeight", kHeight), monster,
         script ? script : OwnScript(monster));
  }

  // The monsters of a file, one after the other.
  void ToggleRun() {
    // The schedule's name doubles as the running state, so one button both starts and stops the
    // run.
    if (isScheduled("run")) {
      cancel("run");
      return ClearField();
    }
    m_oKeys = ReadKeys("monsterlist.txt");
    every(
        kSecondsEach, [this](float) { NextKey(); }, "run", forever, 0);
  }

  void NextKey() {
    // Checked at the start of a turn, so the last monster keeps its full interval before the run
    // ends.
    if (m_oKeys.empty()) return cancel("run");
    ClearField();
    _GetKey(m_oKeys.front());
    m_oKeys.pop_front();
  }

  List m_oList;
  std::deque<std::string> m_oKeys;
};
}  // namespace

FormationEditorData* FormationEditorData::GetInstance() {
  static FormationEditorData data;
  return &data;
}

// The group definition stays. Dropping the handle makes the next showing build a new window.
void FormationEditorData::ResetFormationEditorData() {
  m_bEnable = false;
  m_oRootWnd = {};
}

void FormationEditorData::ShowFERootWnd(bool show) { EditorWnd::Show<FERootWnd>(m_oRootWnd, show); }
