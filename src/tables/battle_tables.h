#pragma once
#include "tables/records.h"
#include "tables/table.h"

// Start motions of bullets, by the row that a pattern names.
struct CTblBattleBltCfg : Table<CTblBattleBltCfg, uint16_t> {
  static constexpr tables::File file = "data/battlebltcfg.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(uint8_t, Anchor);
    COLUMN(std::string, Position);
    COLUMN(int16_t, Angle);
    COLUMN(uint8_t, Actiontype);
    COLUMN(std::string, Speed);
    COLUMN(std::string, Speed_acc);
    COLUMN(std::string, Ct_delta);
    COLUMN(int16_t, Omega);
    COLUMN(int16_t, Delta_r);
    COLUMN(double, Alpha);
    COLUMN(std::string, Comment);
  };
};
inline constinit CTblBattleBltCfg g_oTblBattleBltCfg;

// The same of units.
struct CTblBattlePlusCfg : Table<CTblBattlePlusCfg, uint16_t> {
  static constexpr tables::File file = "data/battlepluscfg.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(uint8_t, Anchor);
    COLUMN(std::string, Position);
    COLUMN(int16_t, Angle);
    COLUMN(uint8_t, Actiontype);
    COLUMN(std::string, Speed);
    COLUMN(std::string, Speed_acc);
    COLUMN(std::string, Ct_delta);
    COLUMN(int16_t, Omega);
    COLUMN(int16_t, Delta_r);
    COLUMN(double, Alpha);
  };
};
inline constinit CTblBattlePlusCfg g_oTblBattlePlusCfg;

// Bodies of bullets.
struct CTblBattleBlt : Table<CTblBattleBlt, uint16_t> {
  static constexpr tables::File file = "data/battleblt.tbl";
  struct CItem {
    COLUMN(uint16_t, BulletID);
    COLUMN(std::string, Model);
    COLUMN(double, ModelSize);
    COLUMN(int32_t, MonsterHP);
    COLUMN(double, InheritPercent);
    COLUMN(uint8_t, IsCollide);
    COLUMN(uint8_t, IsThrough);
    COLUMN(uint8_t, CanBeAttack);
    COLUMN(tagSTblBattleBoxSize, BoxSize);
    COLUMN(std::string, Comment);
  };
};
inline constinit CTblBattleBlt g_oTblBattleBlt;

struct CTblBattleMonster : Table<CTblBattleMonster, uint16_t> {
  static constexpr tables::File file = "data/battlemonster.tbl";
  struct CItem {
    COLUMN(uint16_t, MonsterID);
    COLUMN(std::string, MonsterName);
    COLUMN(uint8_t, Level);
    COLUMN(uint8_t, LevelMonsterID);
    COLUMN(uint8_t, MonsterType);
    COLUMN(std::vector<uint16_t>, Talktime);
    COLUMN(std::vector<uint16_t>, Consistence);
    COLUMN(std::vector<std::string>, Sentence);
    COLUMN(std::vector<tagSTblBattleLocationValue>, Location);
    COLUMN(std::string, Classname);
    COLUMN(uint8_t, EleType);
    COLUMN(std::vector<std::string>, Model);
    COLUMN(double, ModelSize);
    COLUMN(std::vector<tagSTblBattleAttrValue>, Attribute);
    COLUMN(uint16_t, CollisionParam);
    COLUMN(std::vector<tagSTblBattleSkillBuff>, MonsterSkill);
    COLUMN(std::vector<std::string>, SkillBind);
    COLUMN(std::vector<std::string>, Action);
    COLUMN(uint8_t, UseMode);
    COLUMN(std::vector<uint16_t>, Weight);
    COLUMN(int32_t, Frequency);
    COLUMN(uint16_t, AISolution);
    COLUMN(uint8_t, BornAction);
    COLUMN(uint8_t, DiePerform);
    COLUMN(uint16_t, DieEffect);
    COLUMN(uint16_t, DieSound);
    COLUMN(uint16_t, DieWreckage);
    COLUMN(std::vector<tagSTblBattlePara>, DropPackage);
    COLUMN(uint8_t, IsAir);
    COLUMN(uint8_t, CanBeAttack);
    COLUMN(std::vector<std::string>, HitBones);
    COLUMN(uint16_t, HitEffect);
    COLUMN(std::vector<uint32_t>, SkillScript);
    COLUMN(uint16_t, CrazySkill);
    COLUMN(std::string, Comment);
  };
};
inline constinit CTblBattleMonster g_oTblBattleMonster;

// Level curves that monsters take their values from.
struct CTblBattleLevelMonster : Table<CTblBattleLevelMonster, Pair<uint8_t, uint16_t>> {
  static constexpr tables::File file = "data/battlelevelmonster.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint16_t, Level);
    COLUMN(int32_t, CombatPoint);
    COLUMN(std::vector<tagSTblBattleAttrValue>, Attribute1);
    COLUMN(std::vector<tagSTblBattleAttrValue>, Attribute2);
    COLUMN(std::vector<tagSTblBattleAttrValue>, Attribute3);
    COLUMN(std::vector<tagSTblBattleAttrValue>, Attribute4);
    COLUMN(std::vector<tagSTblBattleAttrValue>, Attribute5);
    COLUMN(std::vector<tagSTblBattleAttrValue>, Attribute6);
    COLUMN(uint32_t, CollisionParam1);
    COLUMN(uint32_t, CollisionParam2);
  };
};
inline constinit CTblBattleLevelMonster g_oTblBattleLevelMonster;

struct CTblBattleFormation : Table<CTblBattleFormation, Group<uint16_t>> {
  static constexpr tables::File file = "data/battleformation.tbl";
  struct CItem {
    COLUMN(uint16_t, FormationID);
    COLUMN(uint8_t, Type);
    COLUMN(std::string, GroupDef);
    COLUMN(std::string, Comment);
  };
};
inline constinit CTblBattleFormation g_oTblBattleFormation;

// Each row of a skill or buff covers a range of levels.
struct CTblBattleSkill : Table<CTblBattleSkill, Group<uint16_t>> {
  static constexpr tables::File file = "data/battleskill.tbl";
  struct CItem {
    COLUMN(uint16_t, SkillID);
    COLUMN(std::string, SkillName);
    COLUMN(std::string, Comment);
    COLUMN(tagSTblLevelRange, SkillLv);
    COLUMN(uint16_t, LevelUpCostID);
    COLUMN(tagSTblBattleDouble, CombatPoint);
    COLUMN(int32_t, ColdDown);
    COLUMN(int32_t, PublicCD);
    COLUMN(uint16_t, MPCost);
    COLUMN(uint8_t, IsCommon);
    COLUMN(uint8_t, SkillType);
    COLUMN(uint8_t, IsManual);
    COLUMN(uint8_t, TargetType);
    COLUMN(uint8_t, SkillPlan);
    COLUMN(std::vector<tagSTblBattlePara>, ScriptParam);
    COLUMN(uint16_t, BulletPlan);
    COLUMN(std::string, BulletID);
    COLUMN(uint8_t, TargetNum);
    COLUMN(std::string, Position);
    COLUMN(std::vector<uint16_t>, Range);
    COLUMN(uint16_t, Delay);
    COLUMN(uint8_t, FireType);
    COLUMN(uint16_t, Duration);
    COLUMN(int32_t, HoldTime);
    COLUMN(uint16_t, Frequency);
    COLUMN(uint8_t, BreakType);
    COLUMN(std::string, BreakParam);
    COLUMN(uint16_t, BreakEffect);
    COLUMN(tagSTblBattleSkillBuff, StrSkill);
    COLUMN(uint8_t, StrSkillLv);
    COLUMN(uint16_t, StrSkillRate);
    COLUMN(uint16_t, StrBuffID);
    COLUMN(uint8_t, StrBuffLv);
    COLUMN(uint16_t, StrBuffRate);
    COLUMN(std::vector<tagSTblSkillAddPercent>, AddPercent);
    COLUMN(std::vector<tagSTblSkillAddValue>, AddValue);
    COLUMN(std::string, Formula1);
    COLUMN(std::vector<tagSTblSkillFormulaPara1>, FormulaPara1Pecent);
    COLUMN(std::vector<tagSTblSkillFormulaPara1>, FormulaPara1Value);
    COLUMN(std::vector<tagSTblSkillAttrValue>, SkillAttrValue);
    COLUMN(std::vector<tagSTblBattleFormula>, Formula2);
    COLUMN(std::vector<tagSTblSkillFormulaPara2>, FormulaPara2Value);
    COLUMN(uint16_t, FireEffect);
    COLUMN(uint16_t, PathEffect);
    COLUMN(uint16_t, HitEffect);
    COLUMN(uint16_t, KeepEffect);
    COLUMN(uint16_t, FireSound);
    COLUMN(uint16_t, HitSound);
    COLUMN(uint16_t, KeepSound);
    COLUMN(uint16_t, Icon);
    COLUMN(std::string, Description);
  };
  using Table::Get;
  const CItem* Get(uint16_t id, uint8_t level);
};
inline constinit CTblBattleSkill g_oTblBattleSkill;

struct CTblBattleBuff : Table<CTblBattleBuff, Group<uint16_t>> {
  static constexpr tables::File file = "data/battlebuff.tbl";
  struct CItem {
    COLUMN(uint16_t, BuffID);
    COLUMN(std::string, BuffName);
    COLUMN(tagSTblLevelRange, BuffLv);
    COLUMN(int32_t, Duration);
    COLUMN(tagSTblBattlePara, BreakParam);
    COLUMN(int32_t, Frequency);
    COLUMN(uint8_t, BuffType);
    COLUMN(std::string, StrCondition);
    COLUMN(uint16_t, StrRate);
    COLUMN(tagSTblBattleStrEvent, StrEvent);
    COLUMN(int32_t, StrCD);
    COLUMN(double, AddPercent);
    COLUMN(int32_t, AddValue);
    COLUMN(std::string, Formula1);
    COLUMN(tagSTblBattleDouble, FormulaPara1Pecent);
    COLUMN(tagSTblBattleDouble, FormulaPara1Value);
    COLUMN(std::vector<tagSTblBattleAttrValue>, BuffAttrValue);
    COLUMN(std::vector<tagSTblBattleFormula>, Formula2);
    COLUMN(std::vector<tagSTblBattleTripo>, FormulaPara2Value);
    COLUMN(uint16_t, BuffEffect);
    COLUMN(std::string, Comment);
  };
  using Table::Get;
  const CItem* Get(uint16_t id, uint8_t level);
};
inline constinit CTblBattleBuff g_oTblBattleBuff;

// A group is a dialogue, a row one line of it.
struct CTblBattleStory : Table<CTblBattleStory, Group<uint16_t>> {
  static constexpr tables::File file = "data/battlestory.tbl";
  struct CItem {
    COLUMN(uint16_t, StoryID);
    COLUMN(uint8_t, Section);
    COLUMN(uint8_t, StoryType);
    COLUMN(std::string, HeadIcon);
    COLUMN(std::string, RoleName);
    COLUMN(uint16_t, RoleId);
    COLUMN(uint8_t, PlayPos);
    COLUMN(std::string, StoryContent);
    COLUMN(std::string, Comment);
  };
};
inline constinit CTblBattleStory g_oTblBattleStory;

// By the tower's monster level.
struct CTblBattleTowerBoss : Table<CTblBattleTowerBoss, uint16_t> {
  static constexpr tables::File file = "data/battletowerboss.tbl";
  struct CItem {
    COLUMN(uint16_t, Level);
    COLUMN(std::vector<tagSTblBattleAttrValue>, Attribute);
    COLUMN(uint32_t, CollisionParam);
    COLUMN(uint16_t, AoeHitSkill);
    COLUMN(std::vector<double>, AoeTiming);
  };
};
inline constinit CTblBattleTowerBoss g_oTblBattleTowerBoss;

struct CTblBattleParam : Table<CTblBattleParam, uint16_t> {
  static constexpr tables::File file = "data/battleparam.tbl";
  struct CItem {
    COLUMN(uint16_t, ParamID);
    NOTE(Name);
    COLUMN(double, Value);
  };
};
inline constinit CTblBattleParam g_oTblBattleParam;
