/*
 * Models the player's base as four buildings, each of them a server record and an object with a
 * common interface at once. CGMBuildBaseBag is that interface, the template CGMBuildBag implements
 * it by inheriting the record, and the final classes add what their own records offer.
 * CGMBuildingBag owns the four by value and hands them out as base pointers by type, so that
 * updates need not know which building they concern.
 */
#pragma once
#include <string>

#include "model/properties.h"
#include "net/records/build.h"

// These numbers select the building in GetBagByType and, with the level, the row in g_oTblBuild.
enum BuildingType : Word { kBaseBuild = 1, kResBuild = 2, kTechBuild = 3, kEquipBuild = 4 };

// What the four buildings of the base have in common.
class CGMBuildBaseBag {
 public:
  explicit CGMBuildBaseBag(BuildingType type) : m_eType(type) {}
  virtual Word GetLevel() const = 0;
  virtual Byte GetQueneID() const = 0;                    // 0: not being upgraded
  virtual Dword GetQueueFinishTime() const { return 0; }  // of the first thing made there, 0 for none
  virtual void UpdateSelfQueue(const tagGMDT_QUEUE& queue) = 0;
  virtual void SetShenBing(const tagGMDT_BUILD_SHENBING& weapon) = 0;
  void GetProps(PropMap& map) const;
  uint32_t GetBoom() const;  // prosperity

 protected:
  // Protected and not virtual: a building can't be deleted through the base pointer, which is
  // right as CGMBuildingBag holds the objects by value.
  ~CGMBuildBaseBag() = default;

 private:
  BuildingType m_eType;
};

// A building is the server's record of it.
template <class Record, BuildingType kType>
class CGMBuildBag : public CGMBuildBaseBag, public Record {
 public:
  CGMBuildBag() : CGMBuildBaseBag(kType) {}
  const Record& GetBag() const { return *this; }
  // Assigns the record part alone. The building type in the base class stays as constructed.
  void SetBag(const Record& record) { static_cast<Record&>(*this) = record; }

  Word GetLevel() const override { return this->m_nLevel; }
  Byte GetQueneID() const override { return this->m_nQueue; }
  void UpdateSelfQueue(const tagGMDT_QUEUE& queue) override {
    const bool done = queue.m_nEndTime == 0;
    // While an entry runs, the building keeps its id, by which GetBuildingTimeByType finds the
    // entry in the main queue.
    this->m_nQueue = done ? 0 : queue.m_nQueue;
    // The level rises only when an entry ends, and it doesn't fall: at level 4, a finished entry
    // for level 5 gives 5, while one for level 3 changes nothing.
    if (done && queue.m_nLevel > this->m_nLevel) this->m_nLevel = queue.m_nLevel;
  }
  void SetShenBing(const tagGMDT_BUILD_SHENBING& weapon) override { this->m_oShenBing = weapon; }

 protected:
  ~CGMBuildBag() = default;
};

class CGMBuildingBaseBag final : public CGMBuildBag<tagGMDT_BASEBUILD, kBaseBuild> {};

class CGMBuildingResourceBag final : public CGMBuildBag<tagGMDT_RESBUILD, kResBuild> {
 public:
  Dword GetQueueFinishTime() const override;
  const tagGMDT_QUEUE* GetGMDT_QUEUEByID(Word queue) const;
  const tagGMDT_BUILD* GetGMDT_BUILDByID(Word subBuild) const;
};

class CGMBuildingTechBag final : public CGMBuildBag<tagGMDT_TECHBUILD, kTechBuild> {
 public:
  Dword GetQueueFinishTime() const override;
  const tagGMDT_QUEUE* GetSubGMDT_QUEUEByID(Word queue) const;
  const tagGMDT_BUILD* GetSubGMDT_BUILDByID(Word subBuild) const;
};

class CGMBuildingEquipBag final : public CGMBuildBag<tagGMDT_EQUIPBUILD, kEquipBuild> {
 public:
  Dword GetQueueFinishTime() const override;
  const tagGMDT_EQUIPQUEUE* GetSubGMDT_EQUIPQUEUEByID(Word product) const;
  bool IsExistedReward(Byte step) const;  // taken
  bool IsGetAllReward() const;
  void UpdateDayPassNtf();
};

// The player's base.
class CGMBuildingBag {
 public:
  void UpdateBag(const tagGMDT_BUILD_BAG& bag);
  void UpdateBagByGMDT_BUILD_VALUE(const tagGMDT_BUILD_VALUE& value) { m_oValue = value; }
  void UpdateQueueByGMDT_QUEUE(const tagGMDT_QUEUE& queue);
  void UpdateShengBingByType(const tagGMDT_BUILD_SHENBING& weapon, Word type);
  void UpdateDayPassNtf() { m_oEquipBuild.UpdateDayPassNtf(); }
  const tagGMDT_QUEUE* GetQueueByID(Word queue) const;
  CGMBuildBaseBag* GetBagByType(int type);      // null for no such building
  std::string GetBuildingTimeByType(int type);  // what is left of its upgrade, 01:02:05; empty when idle
  void RequestBag();

  tagGMDT_BUILD_VALUE m_oValue;
  // Keyed by m_nQueue, the same id that a building stores while its entry runs.
  std::vector<tagGMDT_QUEUE> m_oVecMainQueue;
  CGMBuildingBaseBag m_oBaseBuild;
  CGMBuildingResourceBag m_oResBuild;
  CGMBuildingTechBag m_oTechBuild;
  CGMBuildingEquipBag m_oEquipBuild;
};
