#include "features/dark/dark_hunting_data.h"

#include <algorithm>

#include "battle/battle_data.h"
#include "features/common/shortcuts.h"
#include "model/lists.h"
#include "net/packets/dark.h"
#include "tables/base_tables.h"
#include "ui/scene_manager.h"

static constexpr Word kHuntLimitParam = 261;

bool DarkHuntingData::Init() {
  Listen(this, "NETWORK_RECONNECT", &DarkHuntingData::Connect);
  return true;
}

void DarkHuntingData::RequestBag() {
  if (home().getDialogLayer()) SendAndWait(tagGMPKG_DARK_BAG_REQ{});
}

tagGMDT_DARK_BAG& DarkHuntingData::GetBag() { return player().m_oLeader.m_oDarkBag; }

void DarkHuntingData::UpdateDarkBagItems(const std::vector<tagGMDT_ITEM_COUNT>& items) {
  auto& bag = GetBag().m_oVecDarkItems;
  for (const tagGMDT_ITEM_COUNT& item : items) {
    if (item.m_nCount == 0) {
      DropRecord(bag, &tagGMDT_ITEM_COUNT::m_nItem, item.m_nItem);
    } else {
      PutRecord(bag, &tagGMDT_ITEM_COUNT::m_nItem, item);
    }
  }
}

bool DarkHuntingData::CheckItemIsExitInBag(Word item) const {
  return tables::firstOf(GetBag().m_oVecDarkItems, &tagGMDT_ITEM_COUNT::m_nItem, item);
}

static auto techs() { return g_oTblDarkTech.Get(DarkHuntingData::GetBag().m_nTechLevel); }

bool DarkHuntingData::CheckDarkHuntingRP() const {
  const auto waits = [this](const auto& tech) { return CanPay(tech) && !checkTechIfActive(tech.ID); };
  return CheckSystemOpen(kSystemDarkHunting) && (HasHuntLeft() || std::ranges::any_of(techs(), waits));
}

// --- Hunts ---

int DarkHuntingData::GetHuntLimit() { return GetParamInt32(kHuntLimitParam); }

const CTblDarkDraw::CItem* DarkHuntingData::GetNextDraw() {
  const auto* const boss = GetBoss();
  return boss ? g_oTblDarkDraw.Get(boss->Difficulty, GetBag().m_nDrawn) : nullptr;
}

// A sweep that the server still holds open is ended first, and the request repeated, once.
template <class Request, class Ack, class Then>
static void askHunt(Then then, bool repeated = false) {
  NetCtrl::GetInstance()->Ask<Ack>(Request{}, [then, repeated](const Ack& answer) {
    if (answer.m_nResult == 0) then(answer.m_oOk);
    if (answer.m_nResult != DarkHuntingData::kHuntIsOver) return;
    if (repeated) return ErrorWarning(answer.m_nResult);
    NetCtrl::GetInstance()->Send(tagGMPKG_DARK_SAODANG_QUIT_REQ{},
                                 [then](void*) { askHunt<Request, Ack>(then, true); });
  });
}

void DarkHuntingData::sendRefreshReq(std::function<void()> onRefreshed) {
  askHunt<tagGMPKG_DARK_REFRESH_BOSS_REQ, tagGMPKG_DARK_REFRESH_BOSS_ACK>(
      [onRefreshed](const auto&) { onRefreshed(); });
}

static void startBattle(const tagGMDT_DARK_START_BATTLE_OK& ok) {
  const auto* const boss = g_oTblDarkBoss.Get(ok.m_nBoss);
  if (!boss) return;
  if (!SceneManager::GetInstance()->GotoBattle()) return;
  BattleData& battle = *BattleData::GetInstance();
  battle.SetPropBag(ok.m_oPropBag);
  battle.setSeed(ok.m_nSeed);
  battle.setCampaignID(boss->CampaignID);
  battle.setDarkBossID(Byte(ok.m_nBoss));
  battle.setDarkBattleFlag(true);
  battle.setDarkMonsterLv(DarkMonsterLevel(*boss, player().GetCombatPoint()));
}

void DarkHuntingData::sendAttackReq() {
  askHunt<tagGMPKG_DARK_START_BATTLE_REQ, tagGMPKG_DARK_START_BATTLE_ACK>(startBattle);
}

// --- Techniques ---

void DarkHuntingData::GetDarkProps(std::vector<tagGMDT_PROP>& props) const {
  props.clear();
  if (const auto* const level = g_oTblDarkLevel.Get(GetBag().m_nTechLevel)) {
    for (const tagSTblProp& prop : level->Prop) props.push_back({prop.PropID, prop.Value});
  }
  for (const auto& tech : techs()) {
    if (tech.Prop.empty() || !checkTechIfActive(tech.ID)) continue;
    const auto [id, value] = tech.Prop.front();
    if (auto* const held = tables::firstOf(props, &tagGMDT_PROP::m_nProp, id)) {
      held->m_nValue += value;
    } else {
      props.push_back({id, value});
    }
  }
}

bool DarkHuntingData::checkTechIfActive(Word tech) const {
  return std::ranges::count(GetBag().m_oVecDarkTech, tech) != 0;
}

bool DarkHuntingData::CanPay(const CTblDarkTech::CItem& tech) const {
  return std::ranges::all_of(tech.ActiveItem, [this](Word item) { return CheckItemIsExitInBag(item); });
}

bool DarkHuntingData::CheckHasEnoughItemToActive(Word tech) const {
  return std::ranges::any_of(techs(), [&](const auto& row) { return row.ID == tech && CanPay(row); });
}

void DarkHuntingData::ActivateTech(Byte tech, std::function<void(Byte)> onActive) {
  const auto take = [onActive](const tagGMPKG_DARK_ACTIVE_TECH_ACK& answer) {
    if (answer.m_nResult == 0) onActive(answer.m_oOk.m_nTech);
  };
  Ask(this, tagGMPKG_DARK_ACTIVE_TECH_REQ{tech}, take);
}
