#pragma once
#include <functional>

#include "base/base_data.h"

// The endless expedition.
class EndlessBattleData : public client_base::Single<EndlessBattleData> {
 public:
  static EndlessBattleData* GetInstence() { return GetInstance(); }
  void getBaseViewNeedReqWithCallBack(std::function<void()> then);

  unsigned m_nBestScore = 0;

 private:
  std::function<void()> m_pfBaseView;  // when the answer is in
};
