#include "features/boss/full_boss_win_wnd.h"

#include "features/boss/full_boss_data.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "model/player.h"
#include "tables/shop_tables.h"

namespace normal_scene_ui {

void FullBossWinWnd::InitWnd(void*) {
  LoadOverBattle("Normal_ServerBoss_Boss_Jiesuan.json");
  OnAnyTap([this] { Close(Won); });
}

static void showSums(const Ui& panel, const ItemCounts& items) {
  constexpr Word kBossReward = 13;
  const auto sum = [&](Word item) {
    int64_t count = 0;
    for (const tagGMDT_ITEM_COUNT& entry : items) count += entry.m_nItem == item ? entry.m_nCount : 0;
    return count;
  };
  panel["AtlasLabel_Attribute2"].Text(sum(kBossReward));
  panel["AtlasLabel_Attribute3"].Text(sum(kItemGold));
}

static void showBonus(const Ui& panel, const ItemCounts& items, int percent) {
  showSums(panel, items);
  for (const char* name : {"Label_Increase_Num2", "Label_Increase_Num3"}) panel[name].Text("+%u%%", percent);
}

void FullBossWinWnd::UpdateByEndAck(const tagGMPKG_FULL_BOSS_ATTACK_END_ACK& answer) {
  const FullBossData& boss = *FullBossData::GetInstance();
  const auto* const rights = g_oTblVipRight.Get(CGMPlayer::GetInstance()->m_nVipLevel);
  const uint64_t damage = uint64_t(answer.m_nDamage), dealt = boss.GetDamage();
  m_oRoot["AtlasLabel_jiesuan_Number"].Text("%llu", damage);
  showSums(m_oRoot["Panel_Reward"], answer.m_oVecTotalRewardItem);
  showBonus(m_oRoot["Panel_VIP"], answer.m_oVecVipRewardItem, rights ? rights->FullBossAttackReward : 0);
  showBonus(m_oRoot["Panel_Diamond"], answer.m_oVecDiamondRewardItem, boss.GetRewardBonus());
  m_oRoot["Panel_Damage"]["Label_Damage_Increase"].Text("%llu", damage > dealt ? damage - dealt : 0);
  ReceiveMessage(nullptr);
}

}  // namespace normal_scene_ui
