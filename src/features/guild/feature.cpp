#include "features/feature.h"

#include "features/guild/guild_dialogs.h"
#include "features/guild/guild_main.h"
#include "features/guild/guild_pages.h"
#include "features/guild/guild_root_wnd.h"

using namespace normal_scene_ui;

// Its model is one of the core's.
Feature guildFeature() {
  static constexpr DialogWnd dialogs[] = {
      {kDialogGuild, makeWnd<GuildRootWnd>},         {kDialogGuildApplyInfo, makeWnd<GuildApplyInfoWnd>},
      {kDialogGuildCreate, makeWnd<GuildCreateWnd>}, {kDialogGuildNews, makeWnd<GuildNewsWnd>},
      {kDialogGuildAudit, makeWnd<GuildAuditWnd>},   {kDialogGuildRedPocket, makeWnd<GuildRedPocketWnd>},
  };
  static constexpr Page pages[] = {
      {WidgetManager::kGuildSearch, makePage<GuildSearch>},
      {WidgetManager::kGuildMain, makePage<GuildMain>},
      {WidgetManager::kGuildRank, makePage<GuildRank>},
      {WidgetManager::kGuildBoss, makePage<GuildBoss>},
      {WidgetManager::kGuildBossRank, makePage<GuildBossRank>},
  };
  return {.dialogs = dialogs, .pages = pages};
}
