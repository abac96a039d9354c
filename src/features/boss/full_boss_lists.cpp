// The pages of the ranking and of the rewards for damage.
#include <cstdlib>

#include "dialogs/base_widget.h"
#include "features/boss/full_boss_data.h"
#include "features/common/paged_wnd.h"
#include "features/common/rank_rows.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/window_words.h"
#include "tables/campaign_tables.h"

namespace {

void showOwn(const Ui& page, const std::string& rank) {
  const std::string& damage = worldBoss().GetMyRankData().m_strValue;
  page["Label_My_Rank_Num"].Text(rank);
  page["Label_My_Damage_Num"].Text(damage.empty() ? "0" : damage);
}

class FullBossRankWidget : public LayoutPage {
 public:
  bool init() override {
    if (!LoadJsonFile("Normal_ServerBoss_Damage_Rank.json")) return false;
    const Ui list = m_oRoot["ScrollView_Bonous_List"];
    m_oList.Bind(list, list["Panel_Bonous_List"], setRankInfo);
    Listen(this, "NC_FULL_BOSS_SHOW_RANK", &FullBossRankWidget::UpdateWidget);
    return true;
  }

  void UpdateWidget() override {
    showOwn(m_oRoot, RankText(worldBoss().GetMyRankData().m_nRank));
    m_oList.Show(worldBoss().GetRankData().size());
  }

 private:
  static void setRankInfo(const Ui& row, size_t index) {
    if (index >= worldBoss().GetRankData().size()) return;
    const FullBossData::RankItemData& entry = worldBoss().GetRankData()[index];
    ShowRankMark(row, entry.m_nRank);
    const Ui number = row["Label_Grade_Ranking"];
    if (number && number.Get()->getParent() != row.Get())
      Ui(number.Get()->getParent()).Show(number.IsShown());
    row["Image_Head_Portrait_Icon"].Image(
        HeadPicture(Word(std::strtol(entry.m_strHead.c_str(), nullptr, 10))));
    row["Label_Name_Text"].Text(entry.m_strRoleName);
    row["Label_Sever_Text"].Text(entry.m_strServerName);
    row["AtlasLabel_Zhan_Number"].Text(entry.m_strCombat);
    row["Label_Damage_Num"].Text(entry.m_strValue);
    const auto* const reward = FullBossRewardOf(uint32_t(entry.m_nRank));
    for (size_t i = 0; i < 3; ++i) {
      const Ui slot = row[Format("Panel_Icon_Shape_Item%d", i + 1)];
      const auto* const item = reward && i < reward->Reward.size() ? &reward->Reward[i] : nullptr;
      if (item) {
        ShowItem(slot, item->ItemID, item->Count, ItemObject::Equip);
      } else {
        FillSlot(slot, 0);
      }
    }
  }

  LongList m_oList;
};

void claim(const std::vector<Byte>& rewards) { SendAndWait(tagGMPKG_FULL_BOSS_REWARD_REQ{rewards}); }

class FullBossRewardWidget : public LayoutPage {
 public:
  bool init() override {
    if (!LoadJsonFile("Normal_ServerBoss_Damage_Reward.json")) return false;
    const Ui list = m_oRoot["ScrollView_Bonous_List"];
    m_oList.Bind(list, list["Panel_Bonous_List1"],
                 [this](const Ui& row, size_t index) { UpdateItem(row, index); });
    m_oRoot["Button_Tips_Confirm"].Tap([] { claim(worldBoss().GetRewards(FullBossData::Claimable)); });
    Listen(this, "NC_FULL_BOSS_REWARD", &FullBossRewardWidget::UpdateWidget);
    Listen(this, "NC_FULL_BOSS_BAG", &FullBossRewardWidget::UpdateWidget);
    return true;
  }

  void Enter() override { Appear(); }
  void Leave() override { Vanish(); }

  void UpdateWidget() override {
    showOwn(m_oRoot, std::to_string(worldBoss().GetMyRankData().m_nRank));
    m_oVecReward.clear();
    for (const auto state : {FullBossData::Claimable, FullBossData::Locked, FullBossData::Taken}) {
      for (const Byte reward : worldBoss().GetRewards(state)) m_oVecReward.push_back(reward);
    }
    m_oList.Show(m_oVecReward.size());
  }

 private:
  void UpdateItem(const Ui& row, size_t index) {
    const auto* const reward = g_oTblFullBossReward.Get(m_oVecReward[index]);
    if (!reward) return;
    ShowItem(row["Panel_Icon_Shape_Item"], reward->Icon);
    row["Label_Receive_Conditon"].Text(reward->Title);
    row["Label_Bonous_Text"].Text(reward->Reward.empty() ? ""
                                                         : Format("%sX%u", ItemName(reward->Reward[0].ItemID),
                                                                  reward->Reward[0].Count));
    const auto damage = double(worldBoss().GetData().m_nTotalDamage);
    row["ProgressBar_Bonous"].Percent(reward->DamageReq < 1 ? 0 : float(100 * damage / reward->DamageReq));
    const auto state = worldBoss().GetRewardState(reward->ID);
    row["Panel_Receive_State1"].Show(state == FullBossData::Locked);
    row["Panel_Receive_State3"].Show(state == FullBossData::Taken);
    row["Panel_Receive_State2"].Show(state == FullBossData::Claimable)["Button_Tips_Confirm"].Tap(
        [id = reward->ID] { claim({id}); });
  }

  LongList m_oList;
  std::vector<Byte> m_oVecReward;
};

}  // namespace

engine::RefPtr<normal_scene_ui::BaseWidget> makeFullBossRankWidget() {
  return engine::make<FullBossRankWidget>();
}
engine::RefPtr<normal_scene_ui::BaseWidget> makeFullBossRewardWidget() {
  return engine::make<FullBossRewardWidget>();
}
