#include "features/endless/endless_battle_data.h"

#include "net/net_ctrl.h"
#include "net/packets/endless.h"

void EndlessBattleData::getBaseViewNeedReqWithCallBack(std::function<void()> then) {
  m_pfBaseView = std::move(then);
  NetCtrl::GetInstance()->Send(tagGMPKG_ENDLESS_BAG_REQ{});
}
