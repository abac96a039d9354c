#include "battle/barrage/random.h"
#include "features/common/shortcuts.h"
#include "features/guild/guild_pages.h"
#include "tables/guild_tables.h"
#include "ui/layout_helpers.h"

namespace normal_scene_ui {

static constexpr const char* kField = "TextField_ArmyCorps_Search";

// The beginning, in whole letters; without one, any of the stock sayings.
static std::string shortAnnouncement(const std::string& text) {
  if (text.empty()) return GetStr(600001 + RandValue(8));
  size_t end = std::min<size_t>(text.size(), 15);
  while (end > 0 && (text[end] & 0xC0) == 0x80) --end;
  return text.substr(0, end);
}

static void showGuild(const Ui& row, size_t index) {
  const tagGMDT_GUILD_INFO& info = guild().getSearchList()[index];
  const auto* const level = g_oTblGuildLevel.Get(info.m_nLevel);
  row["Image_ArmyCorps_Icon"].Image(GuildLevelIcon(info.m_nLevel));
  row["Label_ArmyCorps_Name_0"].Text(info.m_strGuildName);
  row["Label_ArmyCorps_People"].Text("%u/%u", info.m_nMemberCount, level ? level->Capacity : 0);
  row["Label_ArmyCorps_Active"].Text("活跃 %u", info.m_nActiveValue);
  row["Label_ArmyCorps_People_Text"].Text(shortAnnouncement(info.m_strAnnouncement));
  row["Label_ArmyCorps_Tips"].Show(info.m_nLimitFlag != 1 || player().m_nLevel < info.m_nLimitLevel);
  row["Button_Apply"].Tap([index] {
    if (auto* const layer = home().getDialogLayer()) layer->ShowGuildApplyInfoDialog(true, int(index));
  });
}

static void turnPage(int by) {
  const int page = guild().getCurSearchPage() + by;
  if (page >= 1 && page <= guild().getMaxSearchPage()) guild().RequestGuildList(page);
}

bool GuildSearch::init() {
  constexpr int kListTag = 199936, kRowTag = 199942;
  if (!LoadJsonFile("Normal_ArmyCorps_Search.json")) return false;
  m_oRows.Bind(FindByTag(m_oRoot, kListTag).Touchable(false), FindByTag(m_oRoot, kRowTag));
  ReplaceTextFieldFunction(m_oRoot[kField].As<engine::TextField>());
  m_oRoot.Find(this, {{"Button_Search", &GuildSearch::OnSearchClicked},
                      {"Button_Recommend", &GuildSearch::OnRecommendGuildListClicked}});
  m_oRoot["Button_Page_Up"].Tap([] { turnPage(-1); });
  m_oRoot["Button_Page_Down"].Tap([] { turnPage(1); });
  guild().setSearchType(GuildData::kPagedList);
  guild().setSearchList({}, true);
  if (guild().getJumpToSearchName().empty()) {
    guild().RequestGuildList(1);
  } else {
    searchForWanted();
  }
  return true;
}

// Another window has named a guild.
void GuildSearch::searchForWanted() {
  m_oRoot[kField].Text(guild().getJumpToSearchName());
  guild().RequestGuildList(guild().getJumpToSearchName());
  guild().setJumpToSearchName({});
}

void GuildSearch::update(float) {
  constexpr Word kHighestLevel = 10;
  if (!guild().getJumpToSearchName().empty()) searchForWanted();
  if (!guild().getGuildSearchDirty()) return;
  guild().setGuildSearchDirty(false);
  std::vector<size_t> shown;
  for (size_t i = 0; i < guild().getSearchList().size(); ++i) {
    if (guild().getSearchList()[i].m_nLevel <= kHighestLevel) shown.push_back(i);
  }
  m_oRows.Show(shown.size(), [&](const Ui& row, size_t i) { showGuild(row, shown[i]); });
  m_oRows.SlideIn(0.1f, 0.36f, true);
  const int page = guild().getCurSearchPage(), last = guild().getMaxSearchPage();
  m_oRoot["Label_Page_Num"].Text("%d/%d", page, last);
  m_oRoot["Button_Page_Up"].Touchable(page > 1).Gray(page <= 1);
  m_oRoot["Button_Page_Down"].Touchable(page < last).Gray(page >= last);
}

void GuildSearch::OnSearchClicked() {
  const auto* const field = m_oRoot[kField].As<engine::TextField>();
  const std::string name = field ? field->getString() : "";
  if (name.find_first_not_of(' ') == name.npos) return Toast(1000339);
  if (name.size() > kMostGuildNameBytes) return Toast(1000371);
  guild().RequestGuildList(name);
}

void GuildSearch::OnRecommendGuildListClicked() {
  const bool paged = guild().getSearchType() == GuildData::kRecommended;
  guild().setSearchType(paged ? GuildData::kPagedList : GuildData::kRecommended);
  if (paged) {
    guild().RequestGuildList(guild().getCurSearchPage());
  } else {
    guild().RequestGuildList();
  }
  m_oRoot["Button_Recommend"].Text(GetStr(paged ? 1000338 : 1000337));
  m_oRoot["Button_Page_Up"].Show(paged);
  m_oRoot["Button_Page_Down"].Show(paged);
}

}  // namespace normal_scene_ui

engine::RefPtr<normal_scene_ui::BaseWidget> makeGuildSearch() {
  return engine::make<normal_scene_ui::GuildSearch>();
}
