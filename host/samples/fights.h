#pragma once
#include "host/samples/server.h"

// Into the answer that begins a battle: strong enough for the sample stages.
void ArmForBattle(auto& begin) {
  begin.m_oPropBag.m_oVecProps = {{1, 20000}, {3, 900}};  // life, attack
}

// Into an answer that tells a reward and brings it.
void GiveLoot(auto& answer) {
  answer.m_oVecRewardItem = {{1001, 4}, {1002, 2}, {1003, 1}};
  for (const auto& item : answer.m_oVecRewardItem)
    SampleServer::Change(answer.m_oItemChange, item.m_nItem, item.m_nCount);
}
