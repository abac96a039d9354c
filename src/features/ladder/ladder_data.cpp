#include "features/ladder/ladder_data.h"

#include <algorithm>

#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "net/packets/ladder.h"
#include "tables/base_tables.h"
#include "tables/shop_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_got_view.h"
#include "ui/message_center.h"
#include "ui/scene_manager.h"

static uint32_t combat() { return player().GetCombatPoint(); }
static void post(uint16_t message) { MessageCenter::GetInstance()->PostMessage(message); }

// The mystery war's answers derive from the sky ladder's.
template <class Ack, class Then>
static auto whenAccepted(const LadderPath* path, Then then) {
  return engine::guarded(path, [then](void* record) {
    const Ack& answer = *static_cast<Ack*>(record);
    if (answer.m_nResult == 0) then(answer);
  });
}

bool LadderPath::Init() {
  Listen(this, "NETWORK_DISCONNECT", &LadderPath::Disconnect);
  Listen(this, "NETWORK_RECONNECT", &LadderPath::Connect);
  return true;
}

bool LadderPath::Reset() {
  m_oVecChest.clear();
  m_nFloor = m_nPosition = 0;
  return true;
}

void LadderPath::RequestBag() {
  const LadderRules& rules = GetRules();
  if (CheckSystemOpen(rules.system))
    rules.bag(0, [&rules](void*) {
      post(rules.floorMessage);
      Post("NC_LADDER_BAG");
    });
}

// --- Battles ---

LadderPath::Strength LadderPath::GetStrength(const WarStage& stage) {
  const uint32_t own = combat();
  if (stage.combatReq <= own && own < stage.combatRecommend) return Weak;
  if (stage.combatSkip && own >= *stage.combatSkip) return Overwhelming;
  return own < stage.combatRecommend ? TooWeak : Strong;
}

void LadderPath::RequestBattle() {
  const auto stage = GetStage();
  if (!stage) return;
  if (combat() < stage->combatReq) return Toast(1000321, stage->combatReq);
  if (combat() < stage->combatRecommend) {
    AskWeakPlayer(*stage);
  } else {
    GoBattle();
  }
}

void LadderPath::AskWeakPlayer(const WarStage& stage) {
  const Ui layout = CommonWnd::Get()->ShowCommonLayoutFromJsonFile(
      "Battle_CheckPoint_Compel_Combat.json", [] { OpenDialog(kDialogBattlePlane); },
      engine::guarded(this, [this] { GoBattle(); }));
  layout["Label_CheckPoint_Icon_Name"].Text(GetStr(1000262, combat(), stage.combatRecommend));
}

void LadderPath::GoBattle() {
  ClosePrepare();
  GetRules().start(m_nPosition, whenAccepted<tagGMPKG_WAR_START_ACK>(this, [this](const auto&) {
                     const auto stage = GetStage();
                     if (!stage) return;
                     if (!SceneManager::GetInstance()->GotoBattle()) return;
                     GetRules().setBattle(*stage);
                   }));
}

// Tells the player why not.
bool LadderPath::MaySweep(const LadderStage& stage) const {
  if (!CheckDiamonds(stage.sweepPrice)) return false;
  if (stage.combatSkip && combat() >= *stage.combatSkip) return true;
  const bool strong = combat() >= stage.combatRecommend;
  if (strong && m_nPosition < m_nLastPosition && m_nFloor <= m_nLastFloor) return true;
  Toast(strong ? GetStr(1000388) : GetStr(1000262, combat(), stage.combatRecommend));
  return false;
}

void LadderPath::RequestJumpBattle() {
  const auto stage = GetStage();
  if (!stage || !MaySweep(*stage)) return;
  const auto take = [this](const tagGMPKG_WAR_SAODANG_ACK& answer) {
    m_nPosition = answer.m_nPosition;
    ItemGotView::ShowWithItems(answer.m_oVecRewardItem);
    post(GetRules().positionMessage);
    ClosePrepare();
  };
  GetRules().sweep(m_nPosition, whenAccepted<tagGMPKG_WAR_SAODANG_ACK>(this, take));
}

void SkyLadderData::ClosePrepare() {
  const UIBaseWnd* const top = home().GetTopDialog();
  if (top && top->getDialogType() == kDialogSkyLadderPrepare) return home().PopTopDialogWithNoAnimation();
  home().CloseDialog(kDialogSkyLadderPrepare);
}

// --- The floor's chests ---

bool LadderPath::CheckChestIsDrawn(int chest) const { return std::ranges::count(m_oVecChest, chest) != 0; }

bool LadderPath::CheckChestIsAvail(int chest) const {
  return m_nPosition >= GetChestPosition(chest) && !CheckChestIsDrawn(chest);
}

bool LadderPath::HasRedPoint() const {
  return CheckSystemOpen(GetRules().system) && int(m_oVecChest.size()) < m_nPosition / kBossEvery;
}

// The last one leads to the next floor.
void LadderPath::RequestDrawChest(Byte chest) {
  const auto take = [this](const tagGMPKG_WAR_REWARD_ACK& answer) {
    const bool climbed = answer.m_nFloor != m_nFloor;
    m_oVecChest = answer.m_oVecReward;
    m_nFloor = answer.m_nFloor;
    m_nPosition = answer.m_nPosition;
    m_nLastFloor = answer.m_nLastFloor;
    m_nLastPosition = answer.m_nLastPosition;
    post(climbed ? GetRules().floorMessage : GetRules().positionMessage);
    ItemGotView::ShowWithItems(answer.m_oVecRewardItem);
  };
  GetRules().drawChest(chest, whenAccepted<tagGMPKG_WAR_REWARD_ACK>(this, take));
}

// --- Chests for sale ---

Word LadderPath::GetPriceKind() const { return Word(GetParamInt32(GetRules().chestPriceParam)); }

const tagSTblItemCount* LadderPath::GetChestPrice() const {
  const auto* const row = RefreshPrice(GetPriceKind(), Word(std::clamp<Int>(m_nBought, 0, UINT16_MAX)));
  return row && !row->Cost1.empty() ? &row->Cost1.front() : nullptr;
}

uint32_t LadderPath::GetChestsLeft() const {
  return uint32_t(std::max<int64_t>(int64_t{RefreshSteps(GetPriceKind())} - std::max(m_nBought, 0), 0));
}

int LadderPath::GetChestsCost(uint32_t count) const {
  int64_t cost = 0;
  for (uint32_t i = 0; i < count; ++i) {
    const auto* const row = g_oTblRefresh.Get(GetPriceKind(), Word(uint32_t(m_nBought) + i));
    if (!row) break;
    for (const tagSTblItemCount& price : row->Cost1) cost += price.Count;
  }
  return int(std::min<int64_t>(cost, INT32_MAX));
}
