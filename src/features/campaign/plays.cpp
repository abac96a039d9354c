/*
 * Works out how often the selected stage can still be played and sells more plays for diamonds.
 * The two makers of Plays set what the stamina pays for beside what the day still allows, and the
 * smaller count decides. An offer is a plain value that Show copies into the dialog's confirm
 * handler, so Confirm judges the same purchase count and price that were displayed, while the VIP
 * level is read afresh. BuyCampaignPlays fills an offer from the tables, and its request leaves
 * after Confirm has let it through.
 */
#include "features/campaign/plays.h"

#include <algorithm>

#include "features/campaign/hero_campaign_data.h"
#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "model/campaign_data.h"
#include "tables/picks.h"
#include "tables/shop_tables.h"
#include "ui/common_wnd.h"

// --- Plays ---

static int Affordable(int stamina, Word cost) { return cost ? stamina / cost : 0; }

Plays Plays::OfCampaign() {
  const auto* const row = g_oTblCampaign.Get(campaign().GetSelectCampaignID());
  const auto* const record = campaign().GetSelectCampaign();
  const int limit = campaign().CalcSelectPlayCountLimit();
  // A missing row or a cost of 0 gives 0 affordable, and a missing record counts as 0 used. With
  // 50 stamina and a cost of 6 the player affords 8.
  return {row ? Affordable(player().m_oStaminaBag.m_nStamina, row->SPCost) : 0,
          limit - (record ? record->m_nUsed : 0), limit};
}

Plays Plays::OfHeroCampaign() {
  HeroCampaignData& hero = *HeroCampaignData::GetInstance();
  const auto* const row = hero.GetSelectRow();
  if (!row) return {};
  const auto* const record = hero.getHeroCampInfoByID(hero.getSelectCampID());
  return {Affordable(hero.getBag().m_nStamina, row->HeroSP), row->DailyLimit - (record ? record->m_nUsed : 0),
          row->DailyLimit};
}

// With 8 affordable and 3 left it is 3; a negative count ends as 0.
int Plays::GetPossible() const { return std::max(std::min(affordable, left), 0); }

// Stamina is looked at first, so a player short of both reads about stamina. With 12 affordable
// and 9 left the caption says 5.
std::string Plays::GetSweepCaption() const {
  if (affordable == 0) return GetStr(2001208);  // no stamina
  if (left <= 0) return GetStr(2003622);        // no plays
  return GetStr(3000359, std::min(GetPossible(), kManySweeps));
}

// --- The offer ---

int PlayOffer::GetLimit() const {
  // Below the first step there is no row, hence no purchase. The steps have to rise by VIP, as
  // front and back are read as lowest and highest.
  const auto* const step = tables::lastReached(limits, &tagSTblCampaignVipLimit::VIP, player().m_nVipLevel);
  return step ? step->Count : 0;
}

// Players below the first step are shown that one, and sent to recharge when they confirm.
int PlayOffer::GetShownLimit() const {
  const bool below = !limits.empty() && player().m_nVipLevel < limits.front().VIP;
  // Outside the hero campaign this holds for VIP 0 alone: if the first step is VIP 3, a player of
  // VIP 1 sees a limit of 0.
  return below && (hero || player().m_nVipLevel == 0) ? limits.front().Count : GetLimit();
}

bool PlayOffer::HigherVipHelps() const {
  // A last step above the highest VIP level there is does not count, as nobody can reach it.
  return !limits.empty() && player().m_nVipLevel < std::min(HighestVip(), limits.back().VIP);
}

std::string PlayOffer::GetMessage() const {
  if (limits.empty() && !hero) return GetStr(1000237);  // not for this stage
  if (bought < GetShownLimit()) return GetStr(1000238, bought, GetShownLimit() - bought);
  return GetStr(HigherVipHelps() ? 1000256u : soldOut);
}

void PlayOffer::Show(std::function<void()> buy) const {
  const Ui layout = CommonWnd::Get()->ShowCommonLayoutFromJsonFile(
      "Battle_Barrage_ConfUI.json", [offer = *this, buy = std::move(buy)] { offer.Confirm(buy); });
  layout["Label_Quantity_Text"].Text(GetStr(1000145, price));
  layout["Label_Message_Text1"].Text(GetMessage());
  layout["Panel_Diamond"].Show(bought < GetShownLimit());
}

void PlayOffer::Confirm(const std::function<void()>& buy) const {
  if (!CheckDiamonds(price)) return;
  // This asks for the real limit, not the shown one, so a player below the first step falls
  // through to the recharge dialog.
  if (bought < GetLimit()) return buy();
  if (HigherVipHelps()) return OpenRechargeDialog();
  Toast(kNoMore);
}

// --- The campaign's selected stage ---

const tagGMDT_CAMPAIGN* RequireSelectCampaign() {
  if (const auto* record = campaign().GetSelectCampaign()) return record;
  Toast(1000234);
  campaign().Connect({"", nullptr, 0});
  return nullptr;
}

void BuyCampaignPlays(std::function<void()> bought, PlayOffer::Text soldOut) {
  const auto* const row = g_oTblCampaign.Get(campaign().GetSelectCampaignID());
  const auto* const record = campaign().GetSelectCampaign();
  // Prices go by the number of the purchase: after 2 bought, row 3 is looked up. Without a price
  // nothing opens.
  const auto* const price = row && record ? g_oTblCampBuy.Get(Byte(record->GetBought() + 1)) : nullptr;
  if (!price) return;
  if (const int left = Plays::OfCampaign().left; left > 0) return Toast(1000261, left);  // use those first
  // Built before the dialog opens, so the purchase stays with this stage even if another is
  // selected meanwhile.
  const tagGMPKG_CAMP_BUYCOUNT_REQ request{
      {Byte(campaign().getChapterType()), Byte(campaign().getSelectChapter()), row->CampaignID}};
  const auto buy = [request, bought] {
    NetCtrl::GetInstance()->Ask<tagGMPKG_CAMP_BUYCOUNT_ACK>(request, [bought](const auto& answer) {
      if (answer.m_nResult != 0) return;
      Toast(PlayOffer::kBought);
      if (bought) bought();
    });
  };
  PlayOffer{.limits = row->DailyBuyLimit,
            .bought = record->GetBought(),
            .price = price->Diamond,
            .soldOut = soldOut}
      .Show(buy);
}
