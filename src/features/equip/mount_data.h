#pragma once
#include <map>
#include <string>
#include <vector>

#include "base/base_data.h"
#include "net/wire/fields.h"

// What a worn mount brings into a battle.
struct STC_MOUNT_INFO {
  Word m_nSkill = 0;  // 0: the part is empty
  Byte m_nLevel = 0;
  std::vector<std::string> m_oVecBind;
  Byte m_nAuto = 0;
  std::string m_strModel;
};

class MountData : public client_base::Single<MountData> {
 public:
  STC_MOUNT_INFO GetMountInfoByMountPart(Byte /*part, from 1*/) const { return {}; }
  static void CheckMountAchieve(std::map<Word, Byte>& counts);  // adds the mounts worn, by their quality
};
