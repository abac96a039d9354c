// The guild boss's page of ranks and rewards.
#include <algorithm>

#include "features/common/rank_rows.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/common/window_words.h"
#include "features/guild/guild_pages.h"
#include "net/packets/guild_boss.h"
#include "tables/guild_tables.h"
#include "tables/picks.h"
#include "ui/item_got_view.h"

using namespace engine;

namespace normal_scene_ui {

namespace {
constexpr int kToTake = 0, kUnreached = 1, kTaken = 2;
constexpr int kRewardSlots = 3;

// A range of ranks shows its reward at its last one.
ItemCounts rewardAt(size_t index, auto ranges) {
  using Range = typename decltype(ranges)::value_type;
  const Range* const range = tables::lastWithin(ranges, &Range::MaxRank, &Range::MaxRank, int64_t(index) + 1);
  return range ? ToItemCounts(range->Reward) : ItemCounts();
}

void takeRewards(std::vector<Byte> tiers) {
  SendAndWait(tagGMPKG_GUILD_BOSS_GET_REWARD_REQ{std::move(tiers)});
}

void takeAllRewards() {
  std::vector<Byte> tiers = ListBossRewards();
  std::erase_if(tiers, [](Byte tier) { return guild().getRewardItemStatus(tier) != kToTake; });
  takeRewards(tiers);
}

void showReward(const Ui& row, const CTblGuildBossReward::CItem& tier) {
  const int state = guild().getRewardItemStatus(tier.ID);
  const tagSTblItemCount* const item = tier.Reward.empty() ? nullptr : &tier.Reward.front();
  row["Label_Receive_Conditon"].Text(tier.Title);
  row["Label_Bonous_Text"].Text(item ? Format("%sX%d", ItemName(item->ItemID), item->Count) : "");
  row["ProgressBar_Bonous"].Percent(
      tier.DamageReq > 0 ? float(double(bossBag().m_nRewardDamage) / tier.DamageReq * 100) : 100);
  const Ui icon = row["Panel_Icon_Shape_Item"].Show(item);
  if (item) ShowItem(icon, item->ItemID, item->Count);
  row["Panel_Receive_State1"].Show(state == kUnreached);
  row["Panel_Receive_State2"].Show(state == kToTake)["Button_Tips_Confirm"].Tap(
      [id = tier.ID] { takeRewards({id}); });
  row["Panel_Receive_State3"].Show(state == kTaken);
}

std::string ownShareText() {
  if (!guild().m_nBossOwnDamage || !guild().m_oBossOwnGuild.m_nDamage || !bossBag().m_nGuildDamage)
    return "0%";
  return Format("%.1f%%",
                std::min(100.f, float(guild().m_nBossOwnDamage) * 100 / float(bossBag().m_nGuildDamage)));
}
}  // namespace

bool GuildBossRank::init() {
  if (!LoadJsonFile("Normal_ArmyCorps_Boss_Rank.json")) return false;
  Listen(this, "NC_GUILD_BOSS_REWARD", &GuildBossRank::OnGetRewardCallback);
  m_oTabs.Bind(this, m_oRoot["Panel_ArmyCorps_Top"], "CheckBox_Common_Tab%d", 3,
               [this](int tab) { showTab(tab); });
  m_oRoot.Find(this, {{"Panel_ArmyCorps_Rank_Bonous", m_oPanels[kPlayers]},
                      {"Panel_ArmyCorps_Team_Bonous", m_oPanels[kGuilds]},
                      {"Panel_ArmyCorps_Person_Bonous", m_oPanels[kRewards]}});
  for (const Tab tab : {kPlayers, kGuilds, kRewards}) {
    const Ui list = m_oPanels[tab]["ScrollView_Bonous_List"];
    const auto* const view = list.As<ScrollView>();
    const bool byPlace = tab != kRewards && view && !view->getInner()->getChildren().empty();
    m_oLists[tab].Bind(
        list, byPlace ? Ui(view->getInner()->getChildren().front().get()) : list["Panel_Bonous_List1"]);
  }
  m_oRoot["Button_17"].Tap(takeAllRewards);
  return true;
}

void GuildBossRank::UpdateWidget() {
  guild().m_nGuildBossPage = 2;
  m_oTabs.Select(kPlayers);
  showTab(kPlayers);
}

void GuildBossRank::showTab(int tab) {
  ShowOnly(m_oPanels, tab);
  if (tab == kPlayers) updatePlayerRankView();
  if (tab == kGuilds) updateGuildRankView();
  if (tab == kRewards) updateRewardView();
  m_oLists[tab].SlideIn(0.1f, 0.4f);
  RedPointOf(m_oTabs[kRewards]).Show(guild().CheckRewardRedPoint());
}

void GuildBossRank::updatePlayerRankView() {
  const auto& players = guild().m_oVecBossPlayerRank;
  m_oPanels[kPlayers]["Label_My_Rank_Num"].Text(RankText(guild().m_nBossOwnPlayerRank));
  m_oPanels[kPlayers]["Label_My_Damage_Num"].Text("%llu", guild().m_nBossOwnDamage);
  m_oLists[kPlayers].Show(players.size(), [&](const Ui& row, size_t i) {
    ShowRankMark(row, int64_t(i) + 1);
    ShowItems(row, rewardAt(i, g_oTblGuildBossPlayerRank.Rows()), kRewardSlots);
    row["Label_Name_Text"].Text(players[i].m_strRoleName);
    row["Label_Damage_Num"].Text("%llu", players[i].m_nDamage);
    row["AtlasLabel_Zhan_Number"].Text(players[i].m_nCombat);
    row["Image_Head_Portrait_Icon"].Image(HeadPicture(players[i].m_nHead));
  });
}

void GuildBossRank::updateGuildRankView() {
  const auto& guilds = guild().m_oVecBossGuildRank;
  const Dword rank = guild().m_nBossOwnGuildRank;
  const auto* const own = rank ? GuildRankRewardOf(rank) : nullptr;
  m_oPanels[kGuilds]["Label_My_Rank_Num"].Text(RankText(rank));
  FillSlots(m_oPanels[kGuilds]["Panel_Bonous_Mid"], own ? ToItemCounts(own->Reward) : ItemCounts(),
            kRewardSlots);
  m_oLists[kGuilds].Show(guilds.size(), [&](const Ui& row, size_t i) {
    ShowRankMark(row, int64_t(i) + 1);
    FillSlots(row, rewardAt(i, g_oTblGuildBossGuildRank.Rows()), kRewardSlots);
    row["Label_Name_Text"].Text(guilds[i].m_strGuildName);
    row["Label_Damage_Num"].Text("%llu", guilds[i].m_nDamage);
    row["Label_Player_Num"].Text(guilds[i].m_nMemberCount);
    row["Image_Head_Portrait_Icon"].Image(GuildLevelIcon(guilds[i].m_nLevel));
  });
}

void GuildBossRank::updateRewardView() {
  const std::vector<Byte> tiers = ListBossRewards();
  m_oPanels[kRewards]["Label_My_Damage_Num"].Text("%llu", guild().m_nBossOwnDamage);
  m_oPanels[kRewards]["Label_My_Contribution_Percent"].Text(ownShareText());
  m_oLists[kRewards].Show(
      tiers.size(), [&](const Ui& row, size_t i) { showReward(row, *g_oTblGuildBossReward.Get(tiers[i])); });
}

void GuildBossRank::OnGetRewardCallback(const tagGMPKG_GUILD_BOSS_GET_REWARD_ACK& answer) {
  CBitFlag taken(bossBag().m_oVecRewardDraw);
  for (const Byte tier : answer.m_oOk.m_oVecID) {
    if (tier > 0) taken.Set(Word(tier - 1), true);
  }
  bossBag().m_oVecRewardDraw = taken.GetBytes();
  ItemGotView::ShowWithItems(answer.m_oOk.m_oVecRewardItem);
  if (!guild().CheckRewardRedPointWithGuildBossBagData())
    player().m_oStatFlags.m_nFlag[tagGMDT_STAT_FLAGS::kGuildReward] = 0;
  showTab(m_oTabs.Current());
}

}  // namespace normal_scene_ui

RefPtr<normal_scene_ui::BaseWidget> makeGuildBossRank() { return make<normal_scene_ui::GuildBossRank>(); }
