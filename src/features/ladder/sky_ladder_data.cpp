/*
 * Sends each ladder's bag request, with NetCtrl::JustWait in place of an answer handler.
 */
#include "features/ladder/sky_ladder_data.h"

#include "net/net_ctrl.h"
#include "net/packets/ladder.h"

void SkyLadderData::RequestBag() { NetCtrl::GetInstance()->Send(tagGMPKG_WAR_BAG_REQ{}, NetCtrl::JustWait); }

void MysteryWarData::RequestBag() {
  NetCtrl::GetInstance()->Send(tagGMPKG_MYSTERY_WAR_BAG_REQ{}, NetCtrl::JustWait);
}
