#include "features/guild/guild_dialogs.h"

#include "effects/primitives/spiner.h"
#include "engine/log.h"
#include "features/common/awaited.h"
#include "features/common/drop_lists.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/common/window_words.h"
#include "net/packets/guild.h"
#include "tables/base_tables.h"
#include "tables/guild_tables.h"
#include "tables/item_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_got_view.h"
#include "ui/layout_helpers.h"

using namespace engine;

static constexpr int kListTag = 227676, kRowTag = 227666;

// --- Applying ---

void GuildApplyInfoWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_ArmyCorps_Apply.json");
  BindCloseButton();
  m_oRoot.Child("Button_Tips_Apply").Tap([this] {
    if (m_nGuild) guild().RequestApplyGuild(*m_nGuild);
    home().PopTopDialog();
  });
}

void GuildApplyInfoWnd::UpdateWnd() {
  constexpr int kPanelTag = 123486, kIconTag = 1000281239;
  if (size_t(m_nIndex) >= guild().getSearchList().size()) return;
  const tagGMDT_GUILD_INFO& info = guild().getSearchList()[size_t(m_nIndex)];
  const auto* const level = g_oTblGuildLevel.Get(info.m_nLevel);
  if (!level) return;
  m_nGuild = info.m_nGuild;
  const Ui panel = FindByTag(m_oRoot, kPanelTag);
  FindByTag(panel, kIconTag).Image(Format("GuildIcon/%d.png", level->IconID));
  panel["Label_ArmyCorps_Name"].Text(info.m_strGuildName);
  panel["Label_Commander_Name_Text"].Text(info.m_strCaptainName);
  panel["Label_Grade_Text"].Text(GetStr(1000369, info.m_nLevel));
  panel["Label_ArmyCorps_Level"].Text(info.m_nLimitFlag == 1 ? GetStr(1000368, info.m_nLimitLevel)
                                                             : GetStr(1000367));
  panel["Label_People_Text"].Text("%u/%u", info.m_nMemberCount, level->Capacity);
  panel["Label_Active_Text"].Text(info.m_nActiveValue);
}

// --- Founding ---

static int foundingPrice() { return int(GetParamDouble(160)); }

static void onFounded() {
  home().CloseDialog(kDialogGuildCreate);
  if (UIBaseWnd* const frame = FindWnd(kDialogGuild)) frame->UpdateWnd();
}

void GuildCreateWnd::InitWnd(void* param) {
  constexpr int kCloseTag = 136620;
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_ArmyCorps_Main_Creation.json");
  ReplaceTextFieldFunction(m_oRoot["TextField_Creation_Name"].As<TextField>());
  m_oRoot["AtlasLabel_Creation_Number"].Text(foundingPrice());
  m_oRoot["Button_Creation"].Tap(this, &GuildCreateWnd::OnCreateClicked);
  FindByTag(m_oRoot, kCloseTag).Tap(CloseTopDialog);
}

void GuildCreateWnd::OnCreateClicked() {
  constexpr int kNarrowest = 8, kWidest = 16;
  if (!CheckDiamonds(foundingPrice())) return;
  const auto* const field = m_oRoot["TextField_Creation_Name"].As<TextField>();
  const std::string name = field ? field->getString() : "";
  const int width = UTF8StrLen(name.c_str());
  if (width == 0) return Toast(1000370);
  if (width > kWidest || name.size() > kMostGuildNameBytes) return Toast(1000371);
  if (width < kNarrowest) return Toast(1000372);
  const Ui layout = CommonWnd::Get()->ShowCommonLayoutFromJsonFile(
      "Normal_ArmyCorps_Creation.json", [name] { guild().RequestCreateGuild(name, onFounded); });
  layout["AtlasLabel_Diamond_Number"].Text(foundingPrice());
  layout["Label_Shifouqueren_ArmyCorps_Name"].Text(name);
}

// --- News ---

void GuildNewsWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_ArmyCorps_Dynamic.json");
  BindCloseButton();
  m_oRows.Bind(FindByTag(m_oRoot, kListTag), FindByTag(m_oRoot, kRowTag));
  setUpdating(true);
}

void GuildNewsWnd::update(float) {
  if (!guild().getGuildNewsDirty()) return;
  guild().setGuildNewsDirty(false);
  const auto& news = guild().getGuildNews();
  m_oRows.Show(news.size(), [&](const Ui& row, size_t i) {
    const tagGMDT_GUILD_MSG& line = news[news.size() - 1 - i];
    row["Label_ArmyCorps_List_Text"].Text(line.m_strMsgContent);
    row["Label_Time"].Text(GetTimeString(line.m_nTime));
  });
}

// --- Applications ---

void GuildAuditWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_ArmyCorps_Audit_Set.json");
  BindCloseButton();
  m_oAudit.Bind(m_oRoot, kListTag, kRowTag, [this](int level) {
    if (level <= GuildAuditPanel::kHighestLevel) return m_oAudit.SendLimit();
    Toast(1000525);
    m_oAudit.ResetLevel();
  });
  if (auto* const field = m_oAudit.m_oLevel.As<TextField>()) field->setHint("30");
  setUpdating(true);
}

void GuildAuditWnd::UpdateWnd() {
  for (const Ui& setting : {m_oAudit.m_oSwitch, m_oAudit.m_oLevel})
    setting.Touchable(OwnPosition() == GuildData::kCaptain);
  m_oAudit.Show();
}

void GuildAuditWnd::setEnabled(bool enabled) {
  UIBaseWnd::setEnabled(enabled);
  if (enabled) m_oBefore = guild().m_oGuildInfo;
}

void GuildAuditWnd::update(float) {
  if (guild().getGuildAuditDirty()) m_oAudit.Show();
  guild().setGuildAuditDirty(false);
}

void GuildAuditWnd::Leave(bool closed) {
  if (!closed || OwnPosition() != GuildData::kCaptain || !m_oAudit.IsLimitChanged(m_oBefore)) return;
  m_oAudit.SendLimit();
  guild().RequestGuildMember();
}

// --- Red packets ---

static const CTblGuildRedBag::CItem* nextPacket() {
  return g_oTblGuildRedBag.Get(Byte(player().m_oGuildBag.m_nRedPacketDrawn + 1));
}

static const CTblGuildRedBag::CItem* shownPacket() {
  return nextPacket() ? nextPacket() : g_oTblGuildRedBag.Get(player().m_oGuildBag.m_nRedPacketDrawn);
}

static ItemCounts GetAllRandomItems(Word package) {
  if (!g_oTblDropPackage.Get(package))
    log("CGMItemMgr::RandDropPackage, can not get drop package %u in tbl", package);
  return AllGroupItems(package);
}

void GuildRedPocketWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  Listen(this, "NC_GUILD_RED_POCKET_UPDATE", &GuildRedPocketWnd::UpdateWnd);
  LoadJsonFile("Normal_ArmyCorps_Redpacket.json");
  BindCloseButton();
  if (Node* const panel = m_oRoot["Panel_Red_Packte"].Tap(this, &GuildRedPocketWnd::OnTouchRedPoint).Get()) {
    const std::string path = "uieffect/guild/eff_feijijuntuanbaoxiang";
    const auto packet = Spiner::createWithFile(path + ".json", path + ".atlas", 1);
    panel->add(packet, 10);
    packet->setPosition(panel->getCenter());
    m_oPacket = packet.get();
  }
}

void GuildRedPocketWnd::UpdateWnd() {
  const auto *const next = nextPacket(), *const shown = shownPacket();
  m_oRoot["Label_Open_Desc"].Text(!next         ? GetStr(1000375)
                                  : next->Price ? GetStr(1000553, next->Price)
                                                : GetStr(1000374));
  if (shown && !shown->Item.empty())
    ShowItem(m_oRoot["Panel_Icon_Shape_Item1"], shown->Item[0].ItemID, shown->Item[0].Count);
  ShowIconRow(m_oRoot["ScrollView_Item_List"], shown ? GetAllRandomItems(shown->PackageID) : ItemCounts(), 90,
              5);
}

void GuildRedPocketWnd::OnTouchRedPoint() {
  const auto* const next = nextPacket();
  if (m_bOpening || IsAwaited(GMPKG_GUILD_LUCKY_DRAW_REQ)) return;
  if (!next) return Toast(1000376);
  if (next->Price == 0) return open();
  if (CheckDiamonds(next->Price)) Confirm(GetStr(1000147, next->Price), guarded(this, [this] { open(); }));
}

void GuildRedPocketWnd::open() {
  guild().RequestRedPocket(guarded(this, [this](const tagGMPKG_GUILD_LUCKY_DRAW_ACK* answer) {
    m_bOpening = answer->m_nResult == 0;
    if (m_bOpening) PlayRedPocketAnimation(answer->m_oVecShowItems);
  }));
}

void GuildRedPocketWnd::PlayRedPocketAnimation(const ItemCounts& items) {
  if (auto* const packet = m_oPacket.As<Skeleton>()) packet->play("animation", 1);
  after(1.2f, [this, items] {
    ItemGotView::ShowWithItems(items);
    m_bOpening = false;
  });
}

RefPtr<UIBaseWnd> makeGuildApplyInfoWnd() { return make<GuildApplyInfoWnd>(); }
RefPtr<UIBaseWnd> makeGuildCreateWnd() { return make<GuildCreateWnd>(); }
RefPtr<UIBaseWnd> makeGuildNewsWnd() { return make<GuildNewsWnd>(); }
RefPtr<UIBaseWnd> makeGuildAuditWnd() { return make<GuildAuditWnd>(); }
RefPtr<UIBaseWnd> makeGuildRedPocketWnd() { return make<GuildRedPocketWnd>(); }
