#pragma once
#include "base/base_data.h"
#include "net/wire/fields.h"

// The lottery for a plane's skins.
class SkinLotteryData : public client_base::Single<SkinLotteryData> {
 public:
  Dword getActid() const { return m_nActid; }
  void setActid(Dword activity) { m_nActid = activity; }

 private:
  Dword m_nActid = 0;
};
