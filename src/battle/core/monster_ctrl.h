#pragma once
#include <string>
#include <vector>

#include "battle/barrage/vec2.h"
#include "tables/battle_tables.h"

class BarrageObjPlus;
class CoreEnemy;

struct SkillActionDef {  // what a monster plays when it uses a skill
  std::string m_strPrefix, m_strNames, m_strThird, m_strFourth, m_strFifth;
  float m_fTime = 0;
};

// What the tables say about monsters. Skills, binds and rates count from 1; beyond the list it is the first.
class BattleMonsterCtrl {
 public:
  static std::string GetModelFile(unsigned short id, unsigned char level);
  static std::string GetClassName(unsigned short id, unsigned short);
  static std::vector<tagSTblBattleAttrValue> GetAttribute(unsigned short id, unsigned char level);
  static unsigned GetCollisionDamage(unsigned short id, unsigned char level);
  static int GetSkillCount(unsigned short id, unsigned char);
  static unsigned short GetSkillID(unsigned short id, unsigned char, int index);
  static unsigned char GetSkillLv(unsigned short id, unsigned char, int index);
  static std::vector<std::string> GetSkillBind(unsigned short id, unsigned char, int index);
  static float GetSkillRate(unsigned short id, unsigned char, int index);
  static std::vector<std::string> GetSkillAction(unsigned short id, unsigned char);
  static SkillActionDef GetSkillAction(unsigned short id, unsigned char, unsigned char index);
  // 1 and 2 small, 3 captain, 4 elite, 5 and 6 boss; the opponent counts as 4, what has no row as 0.
  static int GetMonsterType(unsigned short id);
};

struct CoreEnemyFactory {
  // Null for a class that is no enemy's.
  static CoreEnemy* createEnemy(const std::string& className, std::string modelFile, BarrageObjPlus* unit,
                                int zorder);
  static void LoadResource(unsigned short monsterId, unsigned char level);  // before a boss enters
  static std::vector<std::string> GetBindNames(unsigned short monsterId, unsigned char level);
};
