#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "battle/barrage/vec2.h"
#include "battle/scenario/battle_map.h"

std::string Trimmed(std::string text);

// Reads a text piece by piece, as "(%d,%d)" would. What isn't there changes nothing.
class TextCursor {
 public:
  explicit TextCursor(std::string_view text) : m_strRest(text) {}
  bool Word(std::string_view word);  // passes it if it comes next
  bool Int(int& value);              // cut to the type's limits
  bool Real(float& value);
  std::string UntilBlank();

 private:
  bool Number(std::string_view& digits);
  std::string_view m_strRest;
};

// The little languages inside a map's values.
struct MapText {
  static int ToInt(std::string_view text);  // 0 when it doesn't begin with a number
  static LGExpression _strToExp(std::string text);
  static bool _isSceneVar(const std::string& name);
  static int _pickUpValue(const std::string& text);                         // "MAXWIDTH-40"
  static bool _pickUpPosition(const std::string& text, BS_Vec2& position);  // false: it has no second half
  static void _showUpTemplateParser(std::vector<_lpTmp>& out, const std::string& text);  // "0:1,2|3:-1"
  static std::vector<IDandLevel> ToPairs(const std::string& text);                       // "(101,1);(102,3)"
  static std::vector<LoopGroupDef> ToGroupList(std::string text);                        // "3,4#,5*"
  // "2000;(1001,3|100,MAXHEIGHT+50);500;(1001,3@2:leader)"
  static GroupDef ToGroup(std::string text);
};
