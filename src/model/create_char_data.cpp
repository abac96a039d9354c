#include "model/create_char_data.h"

#include "battle/barrage/random.h"
#include "net/net_ctrl.h"
#include "net/packets/player.h"
#include "platform/sdk_manager.h"
#include "tables/frame_tables.h"

void CreateCharData::SendPacket(std::function<void(int)> onRefusal) {
  tagGMPKG_CREATE_ROLE_REQ request;
  request.m_nGender = Word(m_nRoleGender);
  request.m_nRandomBit = Byte(RandValue(2));
  request.m_strRoleName = m_strChosenName;
  const auto take = [onRefusal = std::move(onRefusal)](const tagGMPKG_CREATE_ROLE_ACK& answer) {
    if (answer.m_nResult == 0)
      SDKManager::onCreatRole();
    else if (onRefusal)
      onRefusal(answer.m_nResult);
  };
  NetCtrl::GetInstance()->Ask<tagGMPKG_CREATE_ROLE_ACK>(request, take);
}

// One word of each of three groups; there are two sets of them.
std::string CreateCharData::RandomName() {
  const uint32_t first = RandValue(100) > 54 ? 4 : 1;
  unsigned picks[3];
  for (uint32_t i = 0; i < 3; ++i) picks[i] = RandValue(unsigned(g_oTblRoleName.Get(first + i).size()));
  std::string name;
  for (uint32_t i = 0; i < 3; ++i)
    if (const auto words = g_oTblRoleName.Get(first + i); !words.empty()) name += words[picks[i]].CiZu;
  return name;
}
