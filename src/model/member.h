#pragma once
#include "model/lists.h"
#include "model/properties.h"
#include "net/records/plane.h"

// A plane: the server's record of it and its place in the line-up.
class CGMMember : public tagGMDT_MEMBER {
 public:
  using DriveType = int;  // 0 flown, 1 to 12 on that support slot
  static constexpr DriveType kNotDeployed = -1;

  CGMMember() { m_nLevel = m_nQuality = 1; }
  explicit CGMMember(Word plane) : CGMMember() { InitWithID(plane); }
  void InitWithID(Word plane);  // as the player has it, or as a new one
  void UpdateMember(const tagGMDT_MEMBER& plane) { static_cast<tagGMDT_MEMBER&>(*this) = plane; }
  void UpdateLevel(Word level) { m_nLevel = level; }
  void UpdateExp(Dword exp) { m_nExp = exp; }
  void UpdateQuality(Word quality) { m_nQuality = quality; }
  void UpdateEquipByGMDT_ITEM(const tagGMDT_ITEM& item);
  DriveType getDriveType() const { return m_eDriveType; }
  void setDriveType(DriveType type) { m_eDriveType = type; }
  uint32_t GetCombatPoint() const { return uint32_t(m_nCombat); }  // the server's

  // --- What strengthens it, one by one ---
  void GetMemberProps(PropList& out) const;      // level and quality
  void GetEquipProps(PropList& out) const;       // of the pieces that the player's own plane wears
  void GetEquipTechProps(PropList& out) const;   // level, quality and star
  void GetMemberTechProps(PropList& out) const;  // reform
  uint32_t GetMemberCombatPoint() const;
  uint32_t GetEquipCombatPoint() const;
  uint32_t GetEquipTechCombatPoint() const;
  uint32_t GetMemberTechCombatPoint() const;
  void GetMemberSpecialPropsMap(PropMap& map) const;
  void GetMemberStarPropsMap(PropMap& map, bool next) const;
  void GetRelationPropsMap(PropMap& map) const;  // only while it is flown
  void GetWeaponPropsMap(PropMap& map) const;    // no part of GetPropsMap
  void GetMemberTechPropsMap(PropMap& map) const;
  void GetTechLevelPropsMap(PropMap& map) const;  // these three: only with a whole set of equipment
  void GetTechQualityPropsMap(PropMap& map) const;
  void GetTechStarPropsMap(PropMap& map) const;

  void GetPropsMap(PropMap& map) const;   // everything
  void GetMainProps(PropMap& map) const;  // of it, those that the plane's table row names

  // The skill of a plane's shot: of that weapon, else of the one it carries, else its common one.
  static int GetWeaponSkillID(Word plane, Word weapon, const CGMMember* member);

 private:
  void AddTechProps(Byte type, Byte level, PropMap& map) const;

  DriveType m_eDriveType = kNotDeployed;
};

// The player's planes.
class CGMMemberBag {
 public:
  void Reset() { m_oMembers.Clear(); }
  void UpdateMemberBag(const tagGMDT_MEMBER_BAG& bag);
  void UpdateMemberByGMDT_MEMBER(const tagGMDT_MEMBER& plane);
  void AddNewMemberByGMDT_MEMBER(const tagGMDT_MEMBER& plane);
  CGMMember* GetMemberByID(Word plane) const { return m_oMembers.Find(plane); }
  tagGMDT_MEMBER* GetGMDT_MEMBERByID(Word plane) const { return GetMemberByID(plane); }
  void UpdateMemberDriveType();
  void UpdateCombat(const std::vector<tagGMDT_MEMBER_COMBAT>& combats);

  KeptBag<CGMMember, &CGMMember::m_nPlane> m_oMembers;  // in the order in which they came
};
