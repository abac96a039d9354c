#include "features/bulletin/bulletin_data.h"

#include <algorithm>

#include "base/md5.h"
#include "features/bulletin/global_banner.h"
#include "features/common/shortcuts.h"
#include "features/welfare/limit_reward.h"
#include "features/welfare/vivo_center_data.h"
#include "model/login_data.h"
#include "net/http.h"
#include "net/packets/notice.h"
#include "platform/sdk_manager.h"
#include "platform/settings/build_settings.h"
#include "tables/base_tables.h"
#include "ui/global_logic_data.h"

// --- The board ---

void BulletinData::ShowBulletinWnd() {
  m_oVecNotice.clear();
  Send(tagGMPKG_NOTICE_REQ{});
}

void BulletinData::onDataNetCallBack(const tagGMPKG_NOTICE_ACK& answer) {
  m_oVecNotice = answer.m_oVecNotice;
  std::ranges::stable_sort(m_oVecNotice, {}, &tagGMDT_NOTICE::m_nOrder);
  if (!m_oVecNotice.empty()) {
    OpenDialog(kDialogBulletin);
  } else if (m_bAskedByPlayer) {
    Toast(1000020);
  } else {
    ShowSigninWnd();
  }
}

// The signature is over the values as the partner decodes them.
std::string BulletinData::GetYiYuanUrl() {
  const WebAddresses& web = webAddresses();
  if (web.partner.empty()) return {};
  LoginData& login = *LoginData::GetInstance();
  const std::string account = login.getSelectServerID() + "_" + login.getUserName();
  const std::string rest = Format("&dbb=0&time=%u", player().GetCurServerTime());
  return web.partner + "/jump/?q=" + web.partnerCode + "&account=" + net::UrlValue(account) + rest +
         "&verify=" + Md5("account=" + account + rest + web.partnerKey);
}

// --- What follows it ---

static bool hasLevelFor(Word system) {
  const auto* const row = g_oTblSystem.Get(system);
  return !row || player().m_nLevel >= row->OpenLevel;
}

void BulletinData::ShowSigninWnd() {
  if (player().m_oStatFlags.m_nFlag[tagGMDT_STAT_FLAGS::kSignIn] != 1) {
    OfferLimitRewardOnceADay();
  } else if (hasLevelFor(kSystemSignIn)) {
    OpenDialog(kDialogSignIn);
  }
  if (hasLevelFor(kSystemZhanLing)) ShowVivoCenterWnd();
}

void BulletinData::ShowVivoCenterWnd() {
  if (SDKManager::getOpId() != "1016" || std::exchange(m_bAskedGameCenter, true)) return;
  VivoCenterData::GetInstance()->reqGetFlag([] {
    if (VivoCenterData::GetInstance()->m_nClaimedFlag == 0) OpenDialog(kDialogVivoCenterReward);
  });
}

// --- Running notices ---

void BulletinData::GetScrollMsg() { Send(tagGMPKG_NOTICE_SCROLL_REQ{}); }

void BulletinData::onScrollMsgCallBack(const tagGMPKG_NOTICE_SCROLL_ACK& answer) {
  for (const tagGMDT_NOTICE& notice : answer.m_oVecNotice) {
    if (m_oScrolled.insert(notice.m_nNotice).second)
      GlobalLogicData::GetInstance()->getGlobalBanner()->PushMsg(notice.m_strBody);
  }
}
