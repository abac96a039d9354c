#include "features/common/rank_rows.h"
#include "features/common/shortcuts.h"
#include "features/endless/endless_battle_data.h"
#include "features/guild/guild_pages.h"
#include "net/packets/guild.h"
#include "tables/base_tables.h"
#include "tables/campaign_tables.h"

namespace normal_scene_ui {

static int dailyLikes() { return int(GetParamDouble(161)); }
static int boxes() { return EndlessBattleData::GetInstence()->m_oBag.m_nPower; }
static int mostBoxes() { return int(GetParamDouble(37)); }

bool GuildRank::init() {
  if (!LoadJsonFile("Normal_ArmyCorps_Rank.json")) return false;
  m_oRows.Bind(m_oRoot["ScrollView_ArmyCorps_Rank"], m_oRoot["Panel_Arena_Challenge_List"]);
  m_oTop = m_oRoot["Panel_ArmyCorps_Rank_Top"];
  return true;
}

void GuildRank::Enter() {
  BaseWidget::Enter();
  guild().setGuildRankWndDirty(true);
  guild().setGuildRankScrollDirty(true);
}

void GuildRank::update(float) {
  if (guild().getGuildRankWndDirty()) showTop();
  if (guild().getGuildRankScrollDirty()) {
    m_oRows.Show(guild().getGuildEndlessRankInfo().m_oVecGuildMembers.size(),
                 [this](const Ui& row, size_t i) { showRow(row, i); });
  }
  guild().setGuildRankWndDirty(false);
  guild().setGuildRankScrollDirty(false);
}

void GuildRank::showTop() {
  const tagGMDT_GUILD_ENDLESS_RANKING_OK& ranking = guild().getGuildEndlessRankInfo();
  if (const auto* const rank = g_oTblEndlessRank.Get(player().m_nEndlessRank))
    m_oRoot["Image_Treasure"].Image(Format("normalscene/common/common_treasure_%d.png", rank->DuanWei));
  m_oRoot["Label_Treasure_Num"].Text("%d/%d", boxes(), mostBoxes());
  m_oRoot["Label_Ranking_Text"].Text(guild().m_oGuildInfo.m_strGuildName);
  m_oRoot["Label_Ranking_Number"].Text(ranking.m_nRank);
  m_oRoot["Label_Challenge_Number"].Text("%d/%d", player().m_oGuildBag.m_nLiked, dailyLikes());
  m_oTop["Image_Icon_Rank"].Image(GuildLevelIcon(ranking.m_nLevel));
}

void GuildRank::showRow(const Ui& row, size_t index) {
  const auto& member = guild().getGuildEndlessRankInfo().m_oVecGuildMembers[index];
  const std::string name = member.m_strRoleName;
  const bool own = name == player().m_strRoleName;
  const auto* const rank = g_oTblEndlessRank.Get(member.m_nEndlessRank);
  ShowRankMark(row, int64_t(index) + 1);
  ShowRowBackground(row["Image_Arena_Challenge_List_Bg"], own);
  row["Label_Grade_Ranking"].Text("%dth", index + 1);
  row["Label_Name_Text"].Text(name);
  row["AtlasLabel_Level"].Text(member.m_nLevel);
  row["AtlasLabel_Zhan_Number"].Text(member.m_nCombat);
  row["AtlasLabel_Week_Score"].Text(member.m_nWeekScore);
  row["Image_Icon_Rank"].Image(rank ? Format("rankicon/%d.png", rank->Icon) : "");
  row["Image_Head_Portrait_Icon"].Image(HeadPicture(member.m_nHead)).Tap([name] { ShowPlayerCard(name); });
  row["Label_Agree_Num"].Show(!own).Text(member.m_nLikes);
  row["Button_Agree"].Show(!own).Tap([this, index, name] { DoLikeClick(index, name); });
}

void GuildRank::DoLikeClick(size_t index, const std::string& name) {
  if (name == player().m_strRoleName) return Toast(1000366);
  if (player().m_oGuildBag.m_nLiked >= dailyLikes()) return Toast(1000545, dailyLikes());
  if (boxes() >= mostBoxes()) return Confirm(GetStr(1000300), [] { OpenDialog(kDialogEndlessBattle); });
  Ask(this, tagGMPKG_GUILD_ENDLESS_RANKING_LIKE_REQ{{name}},
      [this, index, name](const tagGMPKG_GUILD_ENDLESS_RANKING_LIKE_ACK& answer) {
        if (answer.m_nResult != 0) return;
        Toast(1000513);
        guild().setGuildRankWndDirty(true);
        auto ranking = guild().getGuildEndlessRankInfo();
        auto& members = ranking.m_oVecGuildMembers;
        if (index >= members.size() || members[index].m_strRoleName != name) return;
        m_oRows[index]["Label_Agree_Num"].Text(++members[index].m_nLikes);
        guild().setGuildEndlessRankInfo(ranking);
        PlayLikeFlight(m_oRows[index]["Button_Agree"], m_oRows[index]["Image_Head_Portrait_Icon"]);
      });
}

}  // namespace normal_scene_ui

engine::RefPtr<normal_scene_ui::BaseWidget> makeGuildRank() {
  return engine::make<normal_scene_ui::GuildRank>();
}
