#include "features/friends/friends_data.h"

#include "net/packets/friend.h"

void FriendsData::UpdateRecvSP(const tagGMPKG_FRIEND_RECESP_ACK& answer) {
  std::erase_if(m_oVecReceSps, [&](const tagGMDT_FRIEND_REQ& gift) {
    return gift.m_nRole == answer.m_nRole && gift.m_nGiftKey == answer.m_nGiftKey;
  });
  m_oFriendBag.m_nClaimed = answer.m_nClaimed;
}
