#include "features/campaign/hero_campaign_data.h"

#include <algorithm>

#include "battle/battle_data.h"
#include "features/campaign/plays.h"
#include "features/common/shortcuts.h"
#include "tables/picks.h"
#include "tables/shop_tables.h"
#include "ui/message_center.h"
#include "ui/scene_manager.h"

static void Tell(Word message, void* data = nullptr) {
  MessageCenter::GetInstance()->PostMessage(message, data);
}

bool HeroCampaignData::Init() {
  Listen(this, "NETWORK_DISCONNECT", &HeroCampaignData::Disconnect);
  Listen(this, "NETWORK_RECONNECT", &HeroCampaignData::Connect);
  return true;
}

bool HeroCampaignData::Reset() {
  m_oBag.m_oVecCamps.clear();
  m_oBag.m_nStamina = m_oBag.m_nBestCamp = 0;
  m_nSelectCampID = m_nJumpToID = 0;
  return true;
}

// The open windows name a stage of it.
void HeroCampaignData::Disconnect(const Notice&) {
  const auto chosen = m_nSelectCampID;
  Reset();
  m_nSelectCampID = chosen;
}

// --- Requests ---

void HeroCampaignData::RequestBag() {
  const auto take = [this](const tagGMPKG_HEROCAMP_BAG_ACK& answer) {
    m_oBag = answer.m_oHeroCampBag;
    Post(kChanged);
  };
  NetCtrl::GetInstance()->Ask<tagGMPKG_HEROCAMP_BAG_ACK>(tagGMPKG_HEROCAMP_BAG_REQ(),
                                                         engine::guarded(this, take));
}

void HeroCampaignData::RequestBattle(unsigned stage) {
  const auto begin = [](const tagGMPKG_HEROCAMP_BEGIN_ACK& answer) {
    if (answer.m_nResult != 0) return;
    if (!SceneManager::GetInstance()->GotoBattle()) return;
    BattleData::GetInstance()->setEliteBattleFlag(true);
    BattleData::GetInstance()->setHeroCampaignID(answer.m_oOk.m_nCamp);
  };
  NetCtrl::GetInstance()->Ask<tagGMPKG_HEROCAMP_BEGIN_ACK>(tagGMPKG_HEROCAMP_BEGIN_REQ{Byte(stage)}, begin);
}

void HeroCampaignData::RequestDrawChest() {
  const auto stage = Word(m_nSelectCampID);
  const auto take = [this, stage](tagGMPKG_HEROCHEST_OPEN_ACK& answer) {
    if (answer.m_nResult != 0) return;
    m_oBag.m_nBestCamp = stage;
    Tell(kChestOpened, &answer);
    Post(kChanged);
  };
  NetCtrl::GetInstance()->Ask<tagGMPKG_HEROCHEST_OPEN_ACK>(tagGMPKG_HEROCHEST_OPEN_REQ{stage},
                                                           engine::guarded(this, take));
}

void HeroCampaignData::BuyBattleCount() {
  const auto* const row = GetSelectRow();
  if (!row) return;
  const tagGMDT_HEROCAMP* const record = getHeroCampInfoByID(m_nSelectCampID);
  const int left = row->DailyLimit - (record ? record->m_nUsed : 0);
  if (!record || left > 0) return Toast(1000261, left);  // use those first
  const auto* const price = g_oTblHeroCampBuy.Get(Byte(record->m_nBought + 1));
  if (!price) return Toast(PlayOffer::kNoMore);
  const auto buy = [request = tagGMPKG_HEROCAMP_BUYCOUNT_REQ{Byte(m_nSelectCampID)}] {
    NetCtrl::GetInstance()->Ask<tagGMPKG_HEROCAMP_BUYCOUNT_ACK>(request, [](const auto& answer) {
      if (answer.m_nResult != 0) return;
      Toast(PlayOffer::kBought);
      Tell(kPlaysBought);
      Tell(kPlaysBoughtForSweep);
    });
  };
  PlayOffer{.limits = row->DailyBuyLimit, .bought = record->m_nBought, .price = price->Diamond, .hero = true}
      .Show(buy);
}

bool HeroCampaignData::RequirePlay() {
  const auto* const row = GetSelectRow();
  if (!row) return false;
  const bool tired = m_oBag.m_nStamina < row->HeroSP;
  const bool usedUp = getHeroCampInfoByID(m_nSelectCampID) && Plays::OfHeroCampaign().left == 0;
  if (tired)
    OpenDialog(kDialogHeroCampBuySP);
  else if (usedUp)
    BuyBattleCount();
  return !tired && !usedUp;
}

// --- What the server tells ---

void HeroCampaignData::UpdateCampResult(const tagGMPKG_HEROCAMP_END_ACK& answer) {
  constexpr Byte won = 1;
  const tagGMDT_HEROCAMP_RESULT_OK& result = answer.m_oOk;
  if (result.m_nOutcome == won) {
    getHeroCampInfoByID(result.m_nCamp, true)->m_nUsed = result.m_oWin.m_nUsed;
    player().UpdateItemBagByGMDT_ITEM_CHANGE(result.m_oWin.m_oItemChange);
    m_oBag.m_nBestCamp = std::max(m_oBag.m_nBestCamp, result.m_nCamp);
    m_oBag.m_nStamina = result.m_oWin.m_nStamina;
  }
  Post(kChanged);
}

void HeroCampaignData::UpdateCampQuickBattleResult(const tagGMPKG_HEROCAMP_SAODANG_ACK& answer) {
  if (auto* record = getHeroCampInfoByID(answer.m_oOk.m_nCamp)) record->m_nUsed = answer.m_oOk.m_nUsed;
  m_oBag.m_nStamina = answer.m_oOk.m_nStamina;
}

void HeroCampaignData::UpdateCampBuy(const tagGMPKG_HEROCAMP_BUYCOUNT_ACK& answer) {
  const tagGMDT_HEROCAMP_BUYCOUNT_OK& bought = answer.m_oOk;
  if (auto* record = getHeroCampInfoByID(bought.m_nCamp))
    *record = {bought.m_nCamp, bought.m_nUsed, bought.m_nBought};
  player().UpdatePlayerDiamond(bought.m_nDiamond);
}

void HeroCampaignData::UpdateCampBuySP(const tagGMPKG_HEROCAMP_BUYSP_ACK& answer) {
  m_oBag.m_nBought = answer.m_oOk.m_nBought;
  m_oBag.m_nStamina = answer.m_oOk.m_nStamina;
  player().UpdatePlayerDiamond(answer.m_oOk.m_nDiamond);
}

void HeroCampaignData::UpdateDayPassNtf() {
  m_oBag.m_nStamina = GetMostStamina();
  m_oBag.m_nBought = 0;
  for (tagGMDT_HEROCAMP& record : m_oBag.m_oVecCamps) record.m_nUsed = record.m_nBought = 0;
}

// --- Questions ---

Word HeroCampaignData::GetMostStamina() {
  const auto* const rights = g_oTblVipRight.Get(player().m_nVipLevel);
  return rights ? rights->HeroSpMax : Word(0);
}

tagGMDT_HEROCAMP* HeroCampaignData::getHeroCampInfoByID(unsigned stage, bool create) {
  auto* const record = tables::firstOf(m_oBag.m_oVecCamps, &tagGMDT_HEROCAMP::m_nCamp, stage);
  return record || !create ? record : &m_oBag.m_oVecCamps.emplace_back(tagGMDT_HEROCAMP{Word(stage)});
}
