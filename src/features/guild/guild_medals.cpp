#include <algorithm>

#include "features/common/growth.h"
#include "features/common/prices.h"
#include "features/common/prop_rows.h"
#include "features/common/shortcuts.h"
#include "features/guild/guild_main.h"
#include "tables/guild_tables.h"
#include "tables/picks.h"

namespace normal_scene_ui {

static Word levelOf(Word medal) {
  const auto* const owned =
      tables::firstOf(player().m_oGuildBag.m_oVecGuildMedals, &tagGMDT_GUILD_MEDAL::m_nMedal, medal);
  return owned ? owned->m_nLevel : Word(0);
}

// Like the red point, it goes by the present level's price, though the row shows the next one's. Asking for
// more than that could keep back what the server would sell.
static void onMedal(Word medal) {
  const auto* const entry = guild().GetMedalActTypeByID(medal);
  if (!entry) return;
  if (entry->m_eState == GuildData::kOpensByLevel) return Toast(1000362);
  if (entry->m_eState == GuildData::kOpensByContribution) return Toast(1000363);
  const bool owned = entry->m_eState == GuildData::kOwned;
  const auto* const cost = g_oTblGuildHonorLevel.Get(medal, owned ? levelOf(medal) : Word(1));
  if (!cost || !CheckGold(cost->Gold)) return;
  if (player().m_oGuildBag.m_nContribution < int64_t{cost->Contribution}) return Toast(1000359);
  if (IsSettling(GMPKG_GUILD_ACTIVE_MEDAL_REQ)) return;  // the button has become that for raising it
  if (!owned) return guild().RequestActiveMetal(medal, [] { Toast(1000361); });
  guild().RequestLevelupMetal(medal, [] {
    PlayEffectSound("shengji");
    Toast(1000360);
  });
}

static void showAttribute(const Ui& label, const CTblGuildHonorLevel::CItem& level) {
  if (!level.Prop.empty()) label.Text(PropRowText(PropRowsOf(level.Prop).front()));
}

static void showButton(const Ui& button, Word medal, bool owned) {
  button.Text(GetStr(owned ? 2004025 : 2004026)).Tap([medal] { onMedal(medal); });
  if (owned) SetButtonColor(button, "big_blue");
}

static void showMedal(const Ui& row, const GuildData::STC_MEDAL_ACTIVE& entry) {
  const auto& [id, state] = entry;
  const auto* const medal = g_oTblGuildHonor.Get(id);
  if (!medal) return;
  row["Label_Medal_Name"].Text(medal->Name);
  const Word level = levelOf(id);
  const auto *const now = g_oTblGuildHonorLevel.Get(id, std::max<Word>(level, 1)),
                    *const next = g_oTblGuildHonorLevel.Get(id, Word(level + 1));
  if (!now) return;
  const bool owned = state == GuildData::kOwned, locked = state >= GuildData::kOpensByLevel;
  row["Image_Medal_Icon"].Image(Format("GuildIcon/%d.png", id)).Gray(!owned);
  row["AtlasLabel_Level_Number"].Text(level);
  if (locked) {
    row["Label_Attribute"]
        .Text(GetStr(state == GuildData::kOpensByLevel ? 1000483 : 1000484, medal->Ucat1))
        .Color({230, 63, 5});
  } else {
    showAttribute(row["Label_Attribute"], *now);
  }
  showButton(row["Button_Active"].Show(!locked), id, owned);
  row["Image_Armycorps_Medal"].Show(!locked);
  if (auto* const cost = row["AtlasLabel_Contribute"].Show(!locked).As<engine::TextAtlas>(); cost && next)
    cost->setProperty(std::to_string(next->Contribution), "font/common_grade_number.png", 13, 19, '0');
  row["Panel_Medal_Active"].Show(next && !locked);
  row["Panel_Medal_Unactive"].Show(next && locked);
  row["Panel_Medal_Max"].Show(!next);
}

void GuildMain::BindMetalPanel() {
  constexpr int kListTag = 221125;
  const Ui& panel = m_oPanels[kMedals];
  m_oMedals.Bind(FindByTag(panel, kListTag), panel["Panel_Medal1"]);
  m_oTotalContribution = panel["AtlasLabel_Contribute"];  // before there are rows with one of that name
  m_oMedalPoints = panel["AtlasLabel_Gold"];
}

void GuildMain::RefreshMetalPanel() {
  showMedalMark();
  const auto& medals = guild().GetAllMedalActiveType();
  m_oMedals.Clear();  // rows keep the layout's looks for what their state doesn't set
  m_oMedals.Show(medals.size(), [&](const Ui& row, size_t i) { showMedal(row, medals[i]); });
  m_oTotalContribution.Text(player().m_oGuildBag.m_nTotalContribution);
  m_oMedalPoints.Text(player().m_oGuildBag.m_nContribution);
}

}  // namespace normal_scene_ui
