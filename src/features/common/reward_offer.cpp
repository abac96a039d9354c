#include "features/common/reward_offer.h"

#include "base/text.h"
#include "features/common/rewards.h"
#include "ui/global_logic_data.h"
#include "ui/reward_item_wnd.h"

void ShowRewardOffer(const RewardOffer& offer) {
  RewardItemWnd* const wnd = GlobalLogicData::GetInstance()->getRewardItemWnd();
  if (!wnd) return;
  const bool claimed = offer.state == ChestState::Emptied;
  wnd->setItemInfo(offer.items);
  wnd->m_bCanClaim = offer.state == ChestState::Filled;
  wnd->m_pfClaim = offer.claim;
  wnd->m_pfClose = nullptr;
  wnd->m_strMessage = offer.refusal;
  wnd->m_oBottom.Show();
  wnd->m_oClaim.Show(!claimed).Gray(!wnd->m_bCanClaim);
  wnd->m_oClaimed.Show(claimed);
  wnd->m_oTitle.Text(offer.title);
  wnd->show();
}

std::string MedalPicture(uint32_t rank) { return Format("normalscene/secretgold/icon_no%u.png", rank); }

void ShowRankRange(const Ui& row, uint32_t first, uint32_t last, const std::vector<tagSTblItemCount>& items) {
  const bool medal = last <= 3;
  row["Label_Rank_Name"].Show(!medal).Text(first == last ? GetStr(4000056, first)
                                                         : GetStr(4000057, first, last));
  const Ui picture = row["Image_RankNumber"].Show(medal);
  if (medal) picture.Image(MedalPicture(last));
  ShowItems(row, ToItemCounts(items), 4);
}
