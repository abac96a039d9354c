#pragma once
#include <string>

#include "base/base_data.h"
#include "net/records/player_view.h"

// The card of a player who is looked at.
class PlayerInfoData : public client_base::Single<PlayerInfoData> {
 public:
  const std::string& GetViewPlayerName() const { return m_strViewPlayerName; }
  void SetViewPlayerName(const std::string& name) { m_strViewPlayerName = name; }
  const tagGMDT_PLAYER_INFO_DATA& GetPlayerData() const { return m_oPlayerData; }
  void SetPlayerData(const tagGMDT_PLAYER_INFO_DATA& card) { m_oPlayerData = card; }

 private:
  std::string m_strViewPlayerName;
  tagGMDT_PLAYER_INFO_DATA m_oPlayerData;
};
