#pragma once
#include <map>
#include <string>
#include <vector>

#include "battle/core/model_box.h"
#include "battle/scenario/battle_map.h"
#include "effects/nodes/factory.h"

enum ResLoadType : int {
  RES_LOAD_IMAGE,
  RES_LOAD_FILE,
  RES_LOAD_ARMATURE,      // a picture, the sheet of its name, and bones
  RES_LOAD_ARMATURE_ALT,  // the same
  RES_LOAD_SKELETON       // for the second skeletal runtime
};

// Lists the files that a battle needs: from its map to the monsters, from those to their skills, what these
// bring about, and so on to bullets and pictures. Also keeps the hit boxes of the monsters' models.
class BattleLoading {
 public:
  static BattleLoading* GetInstance();
  static std::vector<ResLoadProtocol> Load(unsigned mapId);
  static void ReleaseResources();
  static bool GetModelBoxConfig(const std::string& model, std::vector<ModelForm>& forms);
  static std::vector<ResLoadProtocol> LoadOutSideResources();  // what the home scene shows
  static void LoadOutSideSpineResources() {}

  // Of the last map, without repeats. Levels are bytes.
  const std::vector<IDandLevel>& GetSkills() const { return m_oVecSkill; }
  const std::vector<IDandLevel>& GetBuffs() const { return m_oVecBuff; }
  const std::vector<IDandLevel>& GetMonsters() const { return m_oVecMonster; }
  const std::vector<unsigned>& GetBullets() const { return m_oVecBullet; }

 private:
  void Clear();
  void LoadMonster();
  void LoadEveryMonster();
  void LoadSkill();
  void _getHeroSkill();
  void __getMonsterSKill(unsigned monster);
  void _bfsSkillAndBuff();
  void FollowSkill(const IDandLevel& skill);
  void FollowBuff(const IDandLevel& buff);
  void LoadBullet();

  // loading_files.cpp
  void Add(int type, std::string file, std::string companion = {});
  void AddArmature(const std::string& path);  // its ".png" and ".xml"
  void AddBones(const std::string& path);     // its "0.png" and ".ExportJson"
  void LoadResources();
  void LoadMapResources();
  void LoadMonsterResources();
  std::string LoadModel(const std::string& model);
  void LoadSkillScriptResource(unsigned script);
  void LoadBaoBaoResources();
  void LoadTempResources();
  void LoadSpecifiedResources();
  void LoadBulletResources();
  void LoadMemberResources(unsigned member);
  void LoadMemberAllRes(unsigned member);
  void LoadMountResources();
  void LoadPetResource(const std::string& model);
  void _loadModelBox(const std::string& path);

  std::vector<IDandLevel> m_oVecSkill, m_oVecBuff, m_oVecMonster;
  std::vector<unsigned> m_oVecBullet;
  BattleMap m_oBattleMap;
  std::map<std::string, std::vector<ModelForm>> m_mapModelBox;
  std::vector<ResLoadProtocol> m_oVecRes;
};
