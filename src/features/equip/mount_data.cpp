#include "features/equip/mount_data.h"

#include "model/player.h"
#include "tables/companion_tables.h"

void MountData::CheckMountAchieve(std::map<Word, Byte>& counts) {
  for (const tagGMDT_ITEM& mount : CGMPlayer::GetInstance()->m_oMountBag.m_oVecGuaZais) {
    if (const auto* row = g_oTblGuaZai.Get(mount.m_nItem)) ++counts[row->Quality];
  }
}

STC_MOUNT_INFO MountData::GetMountInfoByMountPart(int part) {
  STC_MOUNT_INFO info;
  for (const tagGMDT_ITEM& mount : CGMPlayer::GetInstance()->m_oMountBag.m_oVecGuaZais) {
    const auto* row = g_oTblGuaZai.Get(mount.m_nItem);
    if (!row || row->Position != part) continue;
    info.m_nSkill = row->SkillID;
    info.m_strModel = row->Model;
    break;
  }
  return info;
}
