#pragma once
#include <map>
#include <string>
#include <vector>

#include "base/base_data.h"
#include "net/records/item.h"

struct tagGMPKG_GUAZAI_PUTON_ACK;

// What a worn mount brings into a battle.
struct STC_MOUNT_INFO {
  Word m_nSkill = 0;  // 0: the part is empty
  Byte m_nLevel = 1;
  std::vector<std::string> m_oVecBind{"3"};
  Byte m_nAuto = 1;
  std::string m_strModel;
};

class MountData : public client_base::Single<MountData> {
 public:
  static STC_MOUNT_INFO GetMountInfoByMountPart(int part);  // from 1
  void ResetMountClasses() {}
  void UpdateMountBag(const tagGMPKG_GUAZAI_PUTON_ACK&) {}  // another one is worn
  void HandleUseExp(void* /*answer*/) {}                    // after a mount has taken in experience items
  tagGMDT_ITEM& getSelectMountData() { return m_oSelectMount; }  // that the mount windows show
  bool HasRefineUpdate(Word /*mount*/) const { return false; }
  bool HasEvolutionUpdate(Word /*mount*/) const { return false; }
  bool HasBetterMount(int /*position*/) const { return false; }
  bool HasMountItems(int /*position*/) const { return false; }  // one in the bag fits there
  bool GuaZaiHeChengHasRP() const { return false; }
  bool GuaZaiStarHasRP() const { return false; }
  static void CheckMountAchieve(std::map<Word, Byte>& counts);  // adds the mounts worn, by their quality

 private:
  tagGMDT_ITEM m_oSelectMount;
};
