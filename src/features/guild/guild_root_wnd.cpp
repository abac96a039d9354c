#include "features/guild/guild_root_wnd.h"

#include "features/chat/chat_data.h"
#include "features/common/shortcuts.h"
#include "features/guild/guild_common.h"
#include "net/packets/guild.h"

namespace normal_scene_ui {

static WidgetManager& pages() { return *WidgetManager::GetInstance(); }

static bool isOnTop(WidgetManager::Type page) {
  return pages().GetWidget(page) && pages().GetWidget(page) == pages().GetTopBaseWidget(kDialogGuild);
}

static void showAlone(WidgetManager::Type page) {
  if (isOnTop(page)) return;
  pages().PopAllWidgetByDialogType(kDialogGuild);
  PushGuildPage(page);
}

void GuildRootWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  setIsPreLoadWnd(true);
  LoadJsonFile("Normal_ArmyCorps_Root.json");
  m_oPages = m_oRoot["Panel_Main_Root_Mid"];
  m_oRoot["Panel_Main_Root_Bottom"].Find(
      this, {{"Button_Fanhui", &GuildRootWnd::OnBackClicked},
             {"Button_Rank", m_oRank, &GuildRootWnd::OnMiddleClicked},
             {"Button_Active", m_oBossRank},
             {"Button_Compound", m_oChatOrCreate, &GuildRootWnd::OnTopRightClicked}});
  m_oBossRank.Tap(
      [] { guild().RequestGuildBossPlayerRank([] { PushGuildPage(WidgetManager::kGuildBossRank); }); });
  BindExtraLayout();
  Listen(this, "NC_GUILD_JOINED", &GuildRootWnd::OnJoined);
}

void GuildRootWnd::RequestData(std::function<void()> ready) {
  if (!IsGuildMember()) return ready();
  Ask(this, tagGMPKG_GUILD_INFO_REQ{}, [ready](const tagGMPKG_GUILD_INFO_ACK& answer) {
    if (answer.m_nResult == 0) ready();
  });
}

void GuildRootWnd::UpdateWnd() {
  if (home().getUpdateFromTipWnd() && IsGuildMember() && pages().IsExistedWidgetForDialog(kDialogGuild))
    return;
  const std::string picture = IsGuildMember() ? "normalscene/common/common_bottom_audit"
                                              : "normalscene/common/common_bottom_armycorps";
  if (auto* const button = m_oChatOrCreate.Show().As<engine::Button>())
    button->setTextures(picture + ".png", picture + "_click.png");
  if (home().GetTopDialog() != this) return;
  if (!IsGuildMember()) {
    guild().setIsInGuild(false);  // also if the answer to leaving was lost
    showAlone(WidgetManager::kGuildSearch);
  } else if (guild().m_nGuildBossPage != 0) {  // back from a battle
    OpenGuildBoss();
  } else if (guild().getJumpToRank()) {
    guild().setJumpToRank(false);
    m_oChatOrCreate.Hide();
    PushGuildPage(WidgetManager::kGuildRank);
  } else {
    showAlone(WidgetManager::kGuildMain);
  }
}

// The search gives way to the main page.
void GuildRootWnd::OnJoined() {
  if (!IsHome() || !home().IsOpen(this)) return;  // a closing one would take the others along
  home().PopToDialog(kDialogGuild);
  pages().PopWithoutQuit(kDialogGuild, [] {
    pages().Push(kDialogGuild, WidgetManager::kGuildMain);
    if (UIBaseWnd* const top = home().GetTopDialog()) top->UpdateWnd();
  });
}

void GuildRootWnd::Enter(bool opened) {
  if (!opened && !IsGuildMember()) UpdateWnd();  // expelled while another window lay over it
  guild().setGuildMainDirty(true);
  guild().setGuildAuditDirty(true);
  guild().setGuildRankWndDirty(true);
  guild().setGuildRankScrollDirty(true);
  guild().setGuildSearchDirty(true);
}

// The boss's next challenge may cost something by now.
void GuildRootWnd::AskAgain() {
  if (!IsGuildMember()) return;
  guild().RequestGuildInfo();
  if (!isOnTop(WidgetManager::kGuildBoss)) return;
  guild().RequestGuildBossBag([] {
    if (isOnTop(WidgetManager::kGuildBoss)) pages().GetWidget(WidgetManager::kGuildBoss)->UpdateWidget();
  });
}

void GuildRootWnd::Leave(bool closed) {
  if (closed) guild().m_nGuildBossPage = 0;
}

void GuildRootWnd::setEnabled(bool enabled) {
  UIBaseWnd::setEnabled(enabled);
  setUpdating(enabled);
}

void GuildRootWnd::update(float) {
  m_oRank.Show(isOnTop(WidgetManager::kGuildMain) || !pages().IsExistedWidgetForDialog(kDialogGuild));
  RedPointOf(m_oBossRank.Show(isOnTop(WidgetManager::kGuildBoss))).Show(guild().CheckRewardRedPoint());
}

void GuildRootWnd::OnBackClicked() {
  m_oChatOrCreate.Show();  // whoever came for the ranking alone had none
  pages().Pop(kDialogGuild, [] { home().PopTopDialog(); });
  if (!isOnTop(WidgetManager::kGuildBoss) && !isOnTop(WidgetManager::kGuildBossRank))
    guild().m_nGuildBossPage = 0;
}

void GuildRootWnd::OnMiddleClicked() {
  if (!IsGuildMember()) return Toast(1000305);
  guild().RequestGuildInfo();
  guild().RequestGuildRank();
  PushGuildPage(WidgetManager::kGuildRank);
}

void GuildRootWnd::OnTopRightClicked() {
  if (IsGuildMember()) ChatData::GetInstance()->setCurChannel(ChatData::kGuild);
  OpenDialog(IsGuildMember() ? kDialogChat : kDialogGuildCreate);
}

}  // namespace normal_scene_ui

engine::RefPtr<UIBaseWnd> makeGuildRootWnd() { return engine::make<normal_scene_ui::GuildRootWnd>(); }
