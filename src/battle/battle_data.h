#pragma once
#include <string>
#include <utility>
#include <vector>

#include "base/base_data.h"
#include "engine/geometry.h"
#include "net/records/account.h"
#include "net/records/properties.h"

namespace engine {
class Node;
}
class BattleSceneUILayer;
class GameBaseLayer;
class SceneBase;
class UIBaseLayer;

// What a level-up during the battle brought. It waits for the home screen.
struct GMDT_LEVELUP_DATA {
  bool m_bPending = false;
  tagGMDT_LEVELUP m_oLevelUp;
};

// The battle that is fought or comes next: its mode, its stage, its seed, and what it has brought so far.
// Filled by the mode's window and its start answer, cleared when the battle is left.
class BattleData : public client_base::Single<BattleData> {
 public:
  static void DestroyInstance();  // not while an editor is open
  void ResetBattleData();
  void SendResult(bool win);    // ends the mode's battle: once, when its outcome is known
  int LevelGrade() const;       // 1 to 3 stars
  int GetCrystalShare() const;  // of the dropped crystals, those taken; in ten-thousandths

  // The properties that the server gave for this battle. They come back somewhat shifted.
  void SetPropBag(const tagGMDT_PROP_BAG& bag);
  std::vector<tagGMDT_PROP> GetPropBag() const;

  // --- The stage, and which mode it is ---
  Word getCampaignID() const { return m_oFight.m_nCampaignID; }
  void setCampaignID(Word value) { m_oFight.m_nCampaignID = value; }
  Dword getSeed() const { return m_nSeed; }
  void setSeed(Dword value) { m_nSeed = value; }
  bool getBossBattleFlag() const { return m_oFight.m_bBossBattleFlag; }
  void setBossBattleFlag(bool value) { m_oFight.m_bBossBattleFlag = value; }
  Word getBossBattleId() const { return m_nBossBattleId; }
  void setBossBattleId(Word value) { m_nBossBattleId = value; }
  bool getStoryBattleFlag() const { return m_oFight.m_bStoryBattleFlag; }
  void setStoryBattleFlag(bool value) { m_oFight.m_bStoryBattleFlag = value; }
  bool getEliteBattleFlag() const { return m_oFight.m_bEliteBattleFlag; }
  void setEliteBattleFlag(bool value) { m_oFight.m_bEliteBattleFlag = value; }
  Word getHeroCampaignID() const { return m_oFight.m_nHeroCampaignID; }
  void setHeroCampaignID(Word value) { m_oFight.m_nHeroCampaignID = value; }

  // --- Endless expedition ---
  bool getInfiniteBattleFlag() const { return m_oFight.m_bInfiniteBattleFlag; }
  void setInfiniteBattleFlag(bool value) { m_oFight.m_bInfiniteBattleFlag = value; }
  Byte getInfiniteGrading() const { return m_oFight.m_nInfiniteGrading; }
  void setInfiniteGrading(Byte value) { m_oFight.m_nInfiniteGrading = value; }
  Word getInfiniteTreasureBox() const { return m_oFight.m_nInfiniteTreasureBox; }
  void setInfiniteTreasureBox(Word value) { m_oFight.m_nInfiniteTreasureBox = value; }
  Word getInfiniteMaxTreasureBox() const { return m_nInfiniteMaxTreasureBox; }
  void setInfiniteMaxTreasureBox(Word value) { m_nInfiniteMaxTreasureBox = value; }
  float getInfiniteDropUp() const { return m_oFight.m_fInfiniteDropUp; }
  void setInfiniteDropUp(float value) { m_oFight.m_fInfiniteDropUp = value; }
  Int getInfiniteTaskScore() const { return m_oFight.m_nInfiniteTaskScore; }
  void setInfiniteTaskScore(Int value) { m_oFight.m_nInfiniteTaskScore = value; }
  Word getInfiniteBomb() const { return m_oFight.m_nInfiniteBomb; }
  void setInfiniteBomb(Word value) { m_oFight.m_nInfiniteBomb = value; }
  const std::vector<Byte>& getInfiniteStatus() const { return m_oFight.m_oVecInfiniteStatus; }
  void setInfiniteStatus(std::vector<Byte> value) { m_oFight.m_oVecInfiniteStatus = std::move(value); }
  Dword getInfiniteBlessID() const { return m_oFight.m_nInfiniteBlessID; }
  void setInfiniteBlessID(Dword value) { m_oFight.m_nInfiniteBlessID = value; }
  bool getInfiniteBeginRush() const { return m_oFight.m_bInfiniteBeginRush; }
  void setInfiniteBeginRush(bool value) { m_oFight.m_bInfiniteBeginRush = value; }
  Word getInfinitePet() const { return m_oFight.m_nInfinitePet; }
  void setInfinitePet(Word value) { m_oFight.m_nInfinitePet = value; }
  Word getInfinitePetTwo() const { return m_oFight.m_nInfinitePetTwo; }
  void setInfinitePetTwo(Word value) { m_oFight.m_nInfinitePetTwo = value; }
  Byte getInfinitePetTwoLv() const { return m_oFight.m_nInfinitePetTwoLv; }
  void setInfinitePetTwoLv(Byte value) { m_oFight.m_nInfinitePetTwoLv = value; }
  bool getInfiniteDamageGain() const { return m_oFight.m_bInfiniteDamageGain; }
  void setInfiniteDamageGain(bool value) { m_oFight.m_bInfiniteDamageGain = value; }
  Int getInfiniteScoreAdd() const { return m_oFight.m_nInfiniteScoreAdd; }
  void setInfiniteScoreAdd(Int value) { m_oFight.m_nInfiniteScoreAdd = value; }
  Int getInfiniteBigRound() const { return m_oFight.m_nInfiniteBigRound; }
  void setInfiniteBigRound(Int value) { m_oFight.m_nInfiniteBigRound = value; }
  Dword getInfiniteTreasureBoxGet() const { return m_oFight.m_nInfiniteTreasureBoxGet; }
  void setInfiniteTreasureBoxGet(Dword value) { m_oFight.m_nInfiniteTreasureBoxGet = value; }

  // --- Duels: arena, nebula mine, plunder ---
  bool getArenaBattleFlag() const { return m_oFight.m_bArenaBattleFlag; }
  void setArenaBattleFlag(bool value) { m_oFight.m_bArenaBattleFlag = value; }
  bool getArenaBattleWin() const { return m_oFight.m_bArenaBattleWin; }
  void setArenaBattleWin(bool value) { m_oFight.m_bArenaBattleWin = value; }
  Word getArenaBattleMemberID() const { return m_oFight.m_nArenaBattleMemberID; }
  void setArenaBattleMemberID(Word value) { m_oFight.m_nArenaBattleMemberID = value; }
  Word getArenaBattleMemberWeaponID() const { return m_nArenaBattleMemberWeaponID; }
  void setArenaBattleMemberWeaponID(Word value) { m_nArenaBattleMemberWeaponID = value; }
  const std::vector<Word>& getArenaBattleMount() const { return m_oFight.m_oVecArenaBattleMount; }
  void setArenaBattleMount(std::vector<Word> value) { m_oFight.m_oVecArenaBattleMount = std::move(value); }
  Word getArenaBattleMemberSkinID() const { return m_oFight.m_nArenaBattleMemberSkinID; }
  void setArenaBattleMemberSkinID(Word value) { m_oFight.m_nArenaBattleMemberSkinID = value; }
  Dword getArenaBattleCompatPoint() const { return m_oFight.m_nArenaBattleCompatPoint; }
  void setArenaBattleCompatPoint(Dword value) { m_oFight.m_nArenaBattleCompatPoint = value; }
  const std::vector<Word>& getArenaBattleSkill() const { return m_oFight.m_oVecArenaBattleSkill; }
  void setArenaBattleSkill(std::vector<Word> value) { m_oFight.m_oVecArenaBattleSkill = std::move(value); }
  Word getArenaBattleLv() const { return m_nArenaBattleLv; }
  void setArenaBattleLv(Word value) { m_nArenaBattleLv = value; }
  const std::string& getArenaBattleName() const { return m_strArenaBattleName; }
  void setArenaBattleName(std::string value) { m_strArenaBattleName = std::move(value); }
  Word getArenaBattleScore() const { return m_nArenaBattleScore; }
  void setArenaBattleScore(Word value) { m_nArenaBattleScore = value; }
  Dword getArenaBattleRank1() const { return m_nArenaBattleRank1; }
  void setArenaBattleRank1(Dword value) { m_nArenaBattleRank1 = value; }
  Dword getArenaBattleRank2() const { return m_nArenaBattleRank2; }
  void setArenaBattleRank2(Dword value) { m_nArenaBattleRank2 = value; }

  // --- Towers and other modes ---
  bool getYuanLiTowerFlag() const { return m_oFight.m_bYuanLiTowerFlag; }
  void setYuanLiTowerFlag(bool value) { m_oFight.m_bYuanLiTowerFlag = value; }
  Word getYuanLiTowerFloor() const { return m_oFight.m_nYuanLiTowerFloor; }
  void setYuanLiTowerFloor(Word value) { m_oFight.m_nYuanLiTowerFloor = value; }
  Word getBT_YuanLiMonsterLv() const { return m_oFight.m_nBT_YuanLiMonsterLv; }
  void setBT_YuanLiMonsterLv(Word value) { m_oFight.m_nBT_YuanLiMonsterLv = value; }
  bool getBossTowerFlag() const { return m_oFight.m_bBossTowerFlag; }
  void setBossTowerFlag(bool value) { m_oFight.m_bBossTowerFlag = value; }
  Word getBossTowerFloor() const { return m_oFight.m_nBossTowerFloor; }
  void setBossTowerFloor(Word value) { m_oFight.m_nBossTowerFloor = value; }
  Word getBT_MonsterLv() const { return m_oFight.m_nBT_MonsterLv; }
  void setBT_MonsterLv(Word value) { m_oFight.m_nBT_MonsterLv = value; }
  Word getAOEResistNum() const { return m_oFight.m_nAOEResistNum; }
  void setAOEResistNum(Word value) { m_oFight.m_nAOEResistNum = value; }
  Word getAOESkillID() const { return m_oFight.m_nAOESkillID; }
  void setAOESkillID(Word value) { m_oFight.m_nAOESkillID = value; }
  bool getNuclearCrisisFlag() const { return m_oFight.m_bNuclearCrisisFlag; }
  void setNuclearCrisisFlag(bool value) { m_oFight.m_bNuclearCrisisFlag = value; }
  bool getNebulaMineFlag() const { return m_oFight.m_bNebulaMineFlag; }
  void setNebulaMineFlag(bool value) { m_oFight.m_bNebulaMineFlag = value; }
  bool getMinePlunderFlag() const { return m_oFight.m_bMinePlunderFlag; }
  void setMinePlunderFlag(bool value) { m_oFight.m_bMinePlunderFlag = value; }
  Byte getMinePlunderType() const { return m_oFight.m_nMinePlunderType; }
  void setMinePlunderType(Byte value) { m_oFight.m_nMinePlunderType = value; }
  Dword getMinePlunderIntegral() const { return m_oFight.m_nMinePlunderIntegral; }
  void setMinePlunderIntegral(Dword value) { m_oFight.m_nMinePlunderIntegral = value; }
  Dword getMinePlunderHonor() const { return m_oFight.m_nMinePlunderHonor; }
  void setMinePlunderHonor(Dword value) { m_oFight.m_nMinePlunderHonor = value; }
  bool getWarBattleFlag() const { return m_oFight.m_bWarBattleFlag; }
  void setWarBattleFlag(bool value) { m_oFight.m_bWarBattleFlag = value; }
  Word getWarCampaignID() const { return m_oFight.m_nWarCampaignID; }
  void setWarCampaignID(Word value) { m_oFight.m_nWarCampaignID = value; }
  Word getWarBattleLevel() const { return m_oFight.m_nWarBattleLevel; }
  void setWarBattleLevel(Word value) { m_oFight.m_nWarBattleLevel = value; }
  Dword getWarBattleCombatPoint() const { return m_oFight.m_nWarBattleCombatPoint; }
  void setWarBattleCombatPoint(Dword value) { m_oFight.m_nWarBattleCombatPoint = value; }
  bool getMysteryWarBattleFlag() const { return m_oFight.m_bMysteryWarBattleFlag; }
  void setMysteryWarBattleFlag(bool value) { m_oFight.m_bMysteryWarBattleFlag = value; }
  Word getMysteryWarCampaignID() const { return m_oFight.m_nMysteryWarCampaignID; }
  void setMysteryWarCampaignID(Word value) { m_oFight.m_nMysteryWarCampaignID = value; }
  Word getMysteryWarBattleLevel() const { return m_oFight.m_nMysteryWarBattleLevel; }
  void setMysteryWarBattleLevel(Word value) { m_oFight.m_nMysteryWarBattleLevel = value; }
  Dword getMysteryWarBattleCombatPoint() const { return m_oFight.m_nMysteryWarBattleCombatPoint; }
  void setMysteryWarBattleCombatPoint(Dword value) { m_oFight.m_nMysteryWarBattleCombatPoint = value; }
  bool getCorpsBattleFlag() const { return m_oFight.m_bCorpsBattleFlag; }
  void setCorpsBattleFlag(bool value) { m_oFight.m_bCorpsBattleFlag = value; }
  Word getCorpsBossID() const { return m_nCorpsBossID; }
  void setCorpsBossID(Word value) { m_nCorpsBossID = value; }
  bool getCorpsBossDead() const { return m_oFight.m_bCorpsBossDead; }
  void setCorpsBossDead(bool value) { m_oFight.m_bCorpsBossDead = value; }
  float getCorpsDamage() const { return m_oFight.m_fCorpsDamage; }
  void setCorpsDamage(float value) { m_oFight.m_fCorpsDamage = value; }
  float getCorpsDamagePercent() const { return m_oFight.m_fCorpsDamagePercent; }
  void setCorpsDamagePercent(float value) { m_oFight.m_fCorpsDamagePercent = value; }
  bool getFullBossFlag() const { return m_oFight.m_bFullBossFlag; }
  void setFullBossFlag(bool value) { m_oFight.m_bFullBossFlag = value; }
  Int getFullBossLeftTime() const { return m_oFight.m_nFullBossLeftTime; }
  void setFullBossLeftTime(Int value) { m_oFight.m_nFullBossLeftTime = value; }
  bool getDarkBattleFlag() const { return m_oFight.m_bDarkBattleFlag; }
  void setDarkBattleFlag(bool value) { m_oFight.m_bDarkBattleFlag = value; }
  Word getDarkMonsterLv() const { return m_oFight.m_nDarkMonsterLv; }
  void setDarkMonsterLv(Word value) { m_oFight.m_nDarkMonsterLv = value; }
  Byte getDarkBossID() const { return m_oFight.m_nDarkBossID; }
  void setDarkBossID(Byte value) { m_oFight.m_nDarkBossID = value; }
  bool getCrossArenaFlag() const { return m_bCrossArenaFlag; }
  void setCrossArenaFlag(bool value) { m_bCrossArenaFlag = value; }
  const GMDT_LEVELUP_DATA& getGMDTLvUpDt() const { return m_oGMDTLvUpDt; }
  void setGMDTLvUpDt(const GMDT_LEVELUP_DATA& value) { m_oGMDTLvUpDt = value; }

  // The battle scene and its layers, while it stands.
  SceneBase* Scene = nullptr;
  engine::Node* StoryLayer = nullptr;  // below the results
  UIBaseLayer* PopupLayer = nullptr;
  GameBaseLayer* GameLayer = nullptr;
  BattleSceneUILayer* UILayer = nullptr;
  engine::Vec2 ManualSkillPos;  // the corner of its button, on the screen

  signed char ReviveOffers = 0;
  Byte ReviveCount = 0;
  Word CrystalsDropped[3] = {}, CrystalsEaten[3] = {};

 private:
  struct Fight {  // all that belongs to one battle
    Word m_nCampaignID = 0, m_nHeroCampaignID = 0, m_nInfiniteTreasureBox = 0, m_nInfiniteBomb = 0,
         m_nInfinitePet = 0, m_nInfinitePetTwo = 0, m_nArenaBattleMemberID = 0,
         m_nArenaBattleMemberSkinID = 0, m_nYuanLiTowerFloor = 0, m_nBT_YuanLiMonsterLv = 0,
         m_nBossTowerFloor = 0, m_nBT_MonsterLv = 0, m_nAOEResistNum = 0, m_nAOESkillID = 0,
         m_nWarCampaignID = 0, m_nWarBattleLevel = 0, m_nMysteryWarCampaignID = 0,
         m_nMysteryWarBattleLevel = 0, m_nDarkMonsterLv = 0;
    bool m_bBossBattleFlag = false, m_bStoryBattleFlag = false, m_bEliteBattleFlag = false,
         m_bInfiniteBattleFlag = false, m_bInfiniteBeginRush = false, m_bInfiniteDamageGain = false,
         m_bArenaBattleFlag = false, m_bArenaBattleWin = false, m_bYuanLiTowerFlag = false,
         m_bBossTowerFlag = false, m_bNuclearCrisisFlag = false, m_bNebulaMineFlag = false,
         m_bMinePlunderFlag = false, m_bWarBattleFlag = false, m_bMysteryWarBattleFlag = false,
         m_bCorpsBattleFlag = false, m_bCorpsBossDead = false, m_bFullBossFlag = false,
         m_bDarkBattleFlag = false;
    Byte m_nInfiniteGrading = 0, m_nInfinitePetTwoLv = 0, m_nMinePlunderType = 0, m_nDarkBossID = 0;
    float m_fInfiniteDropUp = 0, m_fCorpsDamage = 0, m_fCorpsDamagePercent = 0;
    Int m_nInfiniteTaskScore = 0, m_nInfiniteScoreAdd = 0, m_nInfiniteBigRound = 0, m_nFullBossLeftTime = 95;
    std::vector<Byte> m_oVecInfiniteStatus;
    Dword m_nInfiniteBlessID = 0, m_nInfiniteTreasureBoxGet = 0, m_nArenaBattleCompatPoint = 0,
          m_nMinePlunderIntegral = 0, m_nMinePlunderHonor = 0, m_nWarBattleCombatPoint = 0,
          m_nMysteryWarBattleCombatPoint = 0;
    std::vector<Word> m_oVecArenaBattleMount, m_oVecArenaBattleSkill;
  };
  Fight m_oFight;
  Dword m_nSeed = 0, m_nArenaBattleRank1 = 0, m_nArenaBattleRank2 = 0;
  Word m_nBossBattleId = 0, m_nInfiniteMaxTreasureBox = 0, m_nArenaBattleMemberWeaponID = 0,
       m_nArenaBattleLv = 0, m_nArenaBattleScore = 0, m_nCorpsBossID = 0;
  std::string m_strArenaBattleName;
  bool m_bCrossArenaFlag = false;
  GMDT_LEVELUP_DATA m_oGMDTLvUpDt;
  std::vector<tagGMDT_PROP> m_oVecProp;  // shifted: values in memory don't show the server's
};
