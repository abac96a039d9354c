#include "features/endless/endless_battle_data.h"

#include <utility>

#include "app/error_warning.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/packets/endless.h"

void EndlessBattleData::getBaseViewNeedReqWithCallBack(std::function<void()> then) {
  m_pfBaseView = std::move(then);
  NetCtrl::GetInstance()->Send(tagGMPKG_ENDLESS_BAG_REQ{});
}

void EndlessBattleData::SaveEndlessBag(const tagGMPKG_ENDLESS_BAG_ACK& answer) {
  m_oBag = answer.m_oEndlessBag;
  CGMPlayer::GetInstance()->m_nEndlessRank = m_oBag.m_nEndlessRank;
  if (const auto then = std::exchange(m_pfBaseView, {})) then();
}

void EndlessBattleData::handlePromotionEvent(const tagGMPKG_ENDLESS_RANKUP_ACK& answer) {
  if (answer.m_nResult != 0) return ErrorWarning(answer.m_nResult);
  m_oBag.m_nEndlessRank = CGMPlayer::GetInstance()->m_nEndlessRank = answer.m_oOk.m_nEndlessRank;
  m_oBag.m_nRankProgress = answer.m_oOk.m_nRankProgress;
  m_bRankUpDirty = true;
}

void EndlessBattleData::handleChallengeEvent(const tagGMPKG_ENDLESS_STARTBATTLE_ACK& answer) {
  if (answer.m_nResult != 0) ErrorWarning(answer.m_nResult);
}
