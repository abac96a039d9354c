#include "features/boss/full_boss_win_wnd.h"

#include "engine/action.h"
#include "engine/director.h"
#include "features/boss/full_boss_data.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "model/player.h"
#include "tables/shop_tables.h"

namespace normal_scene_ui {

void FullBossWinWnd::InitWnd(void*) {
  const engine::Size screen = engine::director().getDesignSize();
  const auto mask = engine::make<engine::Layout>();
  mask->setBackground({0, 0, 0, 200});
  mask->setContentSize(screen);
  mask->setPosition(-screen.width / 2, -screen.height / 2);
  add(mask);
  LoadJsonFile("Normal_ServerBoss_Boss_Jiesuan.json");
  const Ui prompt = m_oRoot["Image_Text_Click"];
  if (prompt) prompt.Get()->run(engine::repeat(engine::blink(0.5f, 1)));
  for (const Ui& widget : {Ui(mask.get()), m_oRoot, prompt}) widget.Tap(this, &FullBossWinWnd::OnTap);
}

void FullBossWinWnd::OnTap() {
  if (!isEnabled()) return;
  setEnabled(false);
  OutBattle(Won);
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
}

}  // namespace normal_scene_ui
