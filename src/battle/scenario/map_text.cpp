/*
 * Parses the short texts inside a map's values: numbers, pairs, group lists, monster groups and
 * win or start conditions. TextCursor walks over the text, and a step that fails leaves both its
 * position and the caller's value alone, so steps can be chained with "and" and optional parts
 * simply tried. The MapText functions first split a text at its separators, then run a cursor over
 * the pieces. The cursor holds only a view, so the text has to outlive it. A piece that can't be
 * read is skipped or replaced by a default, and the rest of the text still counts.
 */
#include "battle/scenario/map_text.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

#include "base/strings.h"
#include "engine/log.h"
#include "engine/number.h"

// --- The cursor ---

bool TextCursor::Word(std::string_view word) {
  // The match is exact and passes no blanks. In "(5 ,3)" the comma isn't found after the 5, while
  // in "(5, 3)" the number reader passes the blank itself.
  if (!m_strRest.starts_with(word)) return false;
  m_strRest.remove_prefix(word.size());
  return true;
}

// Passes blanks and a plus sign, if a number follows.
bool TextCursor::Number(std::string_view& digits) {
  // Works on a copy: the cursor moves only once the caller has really read a number.
  digits = m_strRest;
  // A text of blanks alone gives npos, which is cut to the size because removing more than there
  // is would be undefined.
  digits.remove_prefix(std::min(digits.find_first_not_of(" \t\r\n"), digits.size()));
  if (digits.starts_with('+')) digits.remove_prefix(1);
  // from_chars takes a minus but no plus, hence the removal above. A second plus is refused.
  return !digits.empty() && !digits.starts_with("+");
}

bool TextCursor::Int(int& value) {
  std::string_view digits;
  if (!Number(digits)) return false;
  int read = 0;
  const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), read);
  if (error == std::errc::invalid_argument) return false;
  using Limits = std::numeric_limits<int>;
  // On overflow from_chars leaves its result unset but still points past the digits. So the sign
  // picks the limit, and "99999999999" gives 2147483647 with the whole number passed.
  value = error == std::errc() ? read : digits[0] == '-' ? Limits::min() : Limits::max();
  m_strRest = digits.substr(size_t(end - digits.data()));
  return true;
}

bool TextCursor::Real(float& value) {
  std::string_view digits;
  if (!Number(digits)) return false;
  float read = 0;
  const auto [end, error] = engine::readNumber(digits.data(), digits.data() + digits.size(), read);
  // Unlike Int, a number out of range isn't cut but refused, and so are infinity and NaN.
  if (error != std::errc() || !std::isfinite(read)) return false;
  value = read;
  m_strRest = digits.substr(size_t(end - digits.data()));
  return true;
}

// Stops in front of the blank, and returns an empty text if one comes first. A closing bracket
// counts as part of the word, so callers take it off.
std::string TextCursor::UntilBlank() {
  const size_t end = std::min(m_strRest.find_first_of(" \t\r\n"), m_strRest.size());
  std::string word(m_strRest.substr(0, end));
  m_strRest.remove_prefix(end);
  return word;
}

// --- Lists ---

static std::vector<std::string> Split(const std::string& text, const char* separators) {
  std::vector<std::string> pieces;
  stringSplit(text, separators, &pieces);
  return pieces;
}

std::string Trimmed(std::string text) {
  stringTrim(text);
  return text;
}

static void DropLast(std::string& text) {
  // pop_back on an empty string is undefined.
  if (!text.empty()) text.pop_back();
}

// What follows the number is ignored: "12ms" gives 12.
int MapText::ToInt(std::string_view text) {
  int value = 0;
  TextCursor(text).Int(value);
  return value;
}

std::vector<IDandLevel> MapText::ToPairs(const std::string& text) {
  std::vector<IDandLevel> pairs;
  for (const std::string& piece : Split(text, ";")) {
    TextCursor cursor(piece);
    IDandLevel pair;
    // The closing bracket isn't asked for. A piece that doesn't fit is left out, so an index into
    // the result counts only the pairs that could be read.
    if (cursor.Word("(") && cursor.Int(pair.id) && cursor.Word(",") && cursor.Int(pair.level))
      pairs.push_back(pair);
  }
  return pairs;
}

std::vector<LoopGroupDef> MapText::ToGroupList(std::string text) {
  std::vector<LoopGroupDef> groups;
  stringTrim(text);
  for (std::string& piece : Split(text, ",")) {
    stringTrim(piece);
    // The mark is the last character after trimming: "3,4#,5*" gives 3 with 0, 4 with 1 and 5 with
    // 2. A piece without a number still takes its place, as group 0.
    const int mark = piece.ends_with('#') ? 1 : piece.ends_with('*') ? 2 : 0;
    if (mark) piece.pop_back();
    groups.push_back({ToInt(piece), mark});
  }
  return groups;
}

// Adds one pair for each number after the colon: "0:1,2|3:-1" gives (0,1), (0,2) and (3,-1). A
// part without a colon is skipped.
void MapText::_showUpTemplateParser(std::vector<_lpTmp>& out, const std::string& text) {
  if (text.empty()) return;
  for (const std::string& appearance : Split(text, "|")) {
    const std::vector<std::string> halves = Split(appearance, ":");
    if (halves.size() < 2) continue;
    for (const std::string& count : Split(halves[1], ","))
      out.push_back({uint32_t(ToInt(halves[0])), ToInt(count)});
  }
}

// --- Monster groups ---

int MapText::_pickUpValue(const std::string& text) {
  size_t sign = text.find('+');
  if (sign == text.npos) sign = text.find('-');
  // A sign at the very start belongs to a plain number, so "-40" is just -40.
  if (sign == text.npos || sign == 0) return ToInt(text);
  // "MAXWIDTH-40" gives 640 - 40 = 600 and "MAXHEIGHT+50" gives 1136 + 50 = 1186. Any word other
  // than MAXWIDTH in front of the sign counts as 1136.
  const int base = text.compare(0, sign, "MAXWIDTH") == 0 ? 640 : 1136;
  const int64_t offset = ToInt(std::string_view(text).substr(sign + 1));
  // Worked out in 64 bits, since the offset may be near the limit of int, and then cut to fit.
  const int64_t value = text[sign] == '+' ? base + offset : base - offset;
  return int(std::clamp<int64_t>(value, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

bool MapText::_pickUpPosition(const std::string& text, BS_Vec2& position) {
  const std::vector<std::string> halves = Split(text, ",");
  if (halves.size() < 2) return false;
  // The trimming matters: with a blank in front, "-40" would no longer begin with its sign and
  // would be taken as an offset from 1136.
  position = {float(_pickUpValue(Trimmed(halves[0]))), float(_pickUpValue(Trimmed(halves[1])))};
  return true;
}

// "(class,level@ai:tag)", with "|x,y" before the end.
static bool ToMonster(const std::string& entry, GroupMonster& monster) {
  // "(1001,3|100,MAXHEIGHT+50)" falls into the head "(1001,3" and the place "100,MAXHEIGHT+50)".
  // Without a bar the head is the whole entry.
  const size_t bar = entry.find('|');
  const std::string head = entry.substr(0, bar);
  TextCursor cursor(head);
  if (!cursor.Word("(") || !cursor.Int(monster.classId) || !cursor.Word(",") || !cursor.Int(monster.level))
    return false;
  // Both parts are optional, but their order is fixed: the ai comes before the tag.
  if (cursor.Word("@")) cursor.Int(monster.ai);
  if (cursor.Word(":")) monster.tag = cursor.UntilBlank();
  // When no place follows, the entry's closing bracket has been read as part of the tag: "leader)"
  // becomes "leader".
  if (monster.tag.ends_with(')')) monster.tag.pop_back();
  if (bar == entry.npos) return true;
  std::string place = Trimmed(entry.substr(bar + 1));
  // Here the closing bracket ends the place instead.
  DropLast(place);
  BS_Vec2 position;
  if (!MapText::_pickUpPosition(place, position)) return false;
  monster.x = position.x;
  monster.y = position.y;
  return true;
}

// A comma tells a monster from a wait. "2000;(1001,3);500;(1001,3)" gives a start interval of
// 2000, two monsters and one interval of 500.
GroupDef MapText::ToGroup(std::string text) {
  GroupDef group;
  stringTrim(text);
  // Both lists grow together, so one index serves for both. Negative waits become 0.
  const auto wait = [&group](int ms, bool whole) {
    group.intervals.push_back(std::max(ms, 0));
    group.intervalIsPercent.push_back(whole);
  };
  bool afterMonster = false;
  const std::vector<std::string> entries = Split(text, ";");
  for (size_t i = 0; i < entries.size(); ++i) {
    const std::string& entry = entries[i];
    GroupMonster monster;
    if (entry.find(',') == entry.npos) {
      if (i == 0)
        group.startInterval = std::max(ToInt(entry), 0);
      else
        wait(ToInt(entry), entry.find('%') != entry.npos);
      afterMonster = false;
    } else if (ToMonster(entry, monster)) {
      // Two monsters with no wait between them get one of 0, so that the intervals keep in step
      // with the monsters.
      if (afterMonster) wait(0, false);
      group.monsters.push_back(std::move(monster));
      afterMonster = true;
    } else {
      engine::log("a map's monster can't be read: %s", entry.c_str());
    }
  }
  return group;
}

// --- Conditions ---

bool MapText::_isSceneVar(const std::string& name) { return name.size() >= 4 && name.starts_with("var"); }

// The bracket has already been passed as part of the form. "Kill=(2,boss)" leaves "2,boss)", which
// gives the number 2 and, without its last character, the tag "boss".
static bool ReadKill(TextCursor& cursor, LGCondition& condition) {
  if (!cursor.Int(condition.number) || !cursor.Word(",")) return false;
  condition.tag = cursor.UntilBlank();
  DropLast(condition.tag);
  return true;
}
static bool ReadNumber(TextCursor& cursor, LGCondition& condition) { return cursor.Int(condition.number); }
static bool ReadDistance(TextCursor& cursor, LGCondition& condition) {
  return cursor.Real(condition.distance);
}
// "var3=5" gives the number 3 and the value 5. A name that isn't a number, as in "varA=5", can't
// be read.
static bool ReadVar(TextCursor& cursor, LGCondition& condition) {
  return cursor.Int(condition.number) && cursor.Word("=") && cursor.Int(condition.value);
}

// The first that a word contains counts, so the longer ones come first.
static constexpr struct {
  // The key picks the row wherever it stands in the word, but the form has to be at the word's
  // start for the reading to succeed.
  const char *key, *form;
  int kind;
  bool (*read)(TextCursor&, LGCondition&);
} kConditions[] = {{"Kill", "Kill=(", LGCondition::Kill, ReadKill},
                   {"GroupsExtra3", "GroupsExtra3=", LGCondition::GroupsExtra3, ReadNumber},
                   {"GroupsExtra2", "GroupsExtra2=", LGCondition::GroupsExtra2, ReadNumber},
                   {"GroupsExtra", "GroupsExtra=", LGCondition::GroupsExtra, ReadNumber},
                   {"Groups", "Groups=", LGCondition::Groups, ReadNumber},
                   {"Position", "Position=", LGCondition::Position, ReadDistance},
                   {"StoryDone", "StoryDone=", LGCondition::StoryDone, ReadNumber}};

// One that can't be read never holds: it would win a stage at once.
static LGCondition ReadCondition(const std::string& word, const char* form, int kind,
                                 bool (*read)(TextCursor&, LGCondition&)) {
  LGCondition condition;
  condition.kind = kind;
  TextCursor cursor(word);
  if (cursor.Word(form) && read(cursor, condition)) return condition;
  engine::log("a map's condition can't be read: %s", word.c_str());
  // Returns a fresh condition, not the half-filled one. It still goes into the list, so the
  // operators keep their places between the conditions.
  return {};
}

LGExpression MapText::_strToExp(std::string text) {
  LGExpression expression;
  stringTrim(text);
  for (const std::string& word : Split(text, " ")) {
    const auto has = [&word](const char* key) { return word.find(key) != word.npos; };
    // Conditions are looked for before the operators because "StoryDone" contains "or".
    // "Kill=(2,boss) and var3=5" gives two conditions and one And. A word that fits nothing is
    // dropped.
    const auto* row = std::ranges::find_if(kConditions, [&](const auto& known) { return has(known.key); });
    if (row != std::end(kConditions))
      expression.conditions.push_back(ReadCondition(word, row->form, row->kind, row->read));
    else if (has("ToolID"))
      continue;
    else if (has("and"))
      expression.operators.push_back(CalculateType::And);
    else if (has("or"))
      expression.operators.push_back(CalculateType::Or);
    else if (_isSceneVar(word))
      expression.conditions.push_back(ReadCondition(word, "var", LGCondition::Var, ReadVar));
  }
  return expression;
}
