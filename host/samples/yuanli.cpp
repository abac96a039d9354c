// YuanLi, with the first units of its tree.
#include "net/packets/yuanli.h"
#include "features/yuanli/yuan_li_data.h"
#include "host/samples/grants.h"

void yuanLiSamples(SampleServer& server) {
  server.account.m_oLeader.m_oYuanLiBag = {.m_nLevel = 1,
                                           .m_nYuanLi = 140,
                                           .m_nScore = 260,
                                           .m_oVecParts = {{1, {1, 2, 5}}, {2, {1, 2}}, {3, {1}}, {4, {1}}}};
  server.On([](const tagGMPKG_YUANLI_BAG_REQ&, tagGMPKG_YUANLI_BAG_ACK& answer) {
    answer.m_oYuanLiBag = YuanLiData::GetRecord();
  });
  server.On([](const tagGMPKG_YUANLI_ACTIVE_REQ& request, tagGMPKG_YUANLI_ACTIVE_ACK& answer) {
    answer.m_oOk = {request.m_nPart, request.m_nUnit, YuanLiData::GetRecord().m_nLevel};
  });
  server.On(
      [](const tagGMPKG_YUANLI_MASTER_EFFECT_SHOW_REQ& request,
         tagGMPKG_YUANLI_MASTER_EFFECT_SHOW_ACK& answer) { answer.m_nEffectFlag = request.m_nEffectFlag; });
  server.On([](const tagGMPKG_YUANLI_ITEM_DECOMPOSE_REQ& request,
               tagGMPKG_YUANLI_ITEM_DECOMPOSE_ACK& answer) { answer.m_nGainCount = request.m_nCount; });
}
