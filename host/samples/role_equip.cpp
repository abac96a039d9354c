// What the commanders wear, and its gems.
#include "net/packets/role_equip.h"

#include <algorithm>

#include "features/role_equip/role_equip_data.h"
#include "host/samples/grants.h"

namespace {

const tagGMDT_ROLEEQUIP_BAG& wardrobe() { return player().m_oLeader.m_oRoleEquipBag; }
Word stoneOf(int level) { return Word(36100 + level); }

Word pieceAt(const std::vector<tagGMDT_ROLEEQUIP>& pieces, Word place) {
  const auto* const piece = tables::firstOf(pieces, &tagGMDT_ROLEEQUIP::m_nPosition, place);
  return piece ? piece->m_nEquip : Word(0);
}

Word freePlace() {
  Word place = 0;
  while (pieceAt(wardrobe().m_oVecOffEquips, place)) ++place;
  return place;
}

void compose(const tagGMPKG_ROLEEQUIP_GEM_COMPOSE_REQ& request) {
  Pay(stoneOf(request.m_nGemLevel), request.m_nCount);
  Gain({{stoneOf(request.m_nGemLevel + 1), 1}});
}

void pieceSamples(SampleServer& server) {
  server.On([](const tagGMPKG_ROLEEQUIP_BAG_REQ&, tagGMPKG_ROLEEQUIP_BAG_ACK& answer) {
    answer.m_oRoleEquipBag = wardrobe();
  });
  server.On([](const tagGMPKG_ROLEEQUIP_PUTON_REQ& request, tagGMPKG_ROLEEQUIP_PUTON_ACK& answer) {
    answer.m_oOk = {{pieceAt(wardrobe().m_oVecOffEquips, request.m_nSlot), request.m_nPosition},
                    {pieceAt(wardrobe().m_oVecOnEquips, request.m_nPosition), request.m_nSlot}};
  });
  server.On([](const tagGMPKG_ROLEEQUIP_PUTOFF_REQ& request, tagGMPKG_ROLEEQUIP_PUTOFF_ACK& answer) {
    answer.m_oOk = {request.m_nPosition,
                    {pieceAt(wardrobe().m_oVecOnEquips, request.m_nPosition), freePlace()}};
  });
  server.On([](const tagGMPKG_ROLEEQUIP_SPLIT_REQ& request, tagGMPKG_ROLEEQUIP_SPLIT_ACK& answer) {
    const Int count = Int(request.m_oVecSlots.size());
    for (const Word place : request.m_oVecSlots) answer.m_oOk.m_oVecOffEquips.push_back({0, place});
    answer.m_oOk.m_oVecGetItems = Gain({{1003, count}});
  });
  server.On([&server](const tagGMPKG_ROLEEQUIP_COMPOSE_REQ& request, tagGMPKG_ROLEEQUIP_COMPOSE_ACK& answer) {
    const auto* const recipe = g_oTblRoleEquipCompose.Get(request.m_nPiece);
    if (!recipe || recipe->ComposeEquip.empty()) return;
    answer.m_oOk.m_nEquip = Word(recipe->ComposeEquip.front().Count);
    Pay(request.m_nPiece, recipe->PieceNum);
    tagGMPKG_ROLEEQUIP_CHANGE_NTF made;
    made.m_oVecEquips.push_back({answer.m_oOk.m_nEquip, freePlace()});
    server.Send(made);
  });
}

void gemSamples(SampleServer& server) {
  server.On([](const tagGMPKG_ROLEEQUIP_LINGWU_REQ&, tagGMPKG_ROLEEQUIP_LINGWU_ACK& answer) {
    if (const auto* row = g_oTblRoleEquipLingWu.Get(wardrobe().m_nComprehensionLevel))
      Pay({{row->CostItemID, Int(row->CostItemCount)}, {kItemGold, Int(row->CostGold)}});
    answer.m_oOk.m_nComprehensionLevel = Word(std::min(wardrobe().m_nComprehensionLevel + 1, 4));
  });
  server.On([](const tagGMPKG_ROLEEQUIP_QIANGHUA_REQ& request, tagGMPKG_ROLEEQUIP_QIANGHUA_ACK& answer) {
    answer.m_oOk.m_nPosition = request.m_nPosition;
    answer.m_oOk.m_nLevel = Word(player().m_oLeader.GetRoleEquipQhLevel(request.m_nPosition) + 1);
    Pay(g_oTblRoleEquipQh.Get(request.m_nPosition, Word(answer.m_oOk.m_nLevel - 1)),
        &CTblRoleEquipQh::CItem::NormalCost);
  });
  server.On(
      [](const tagGMPKG_ROLEEQUIP_GEM_UPGRADE_REQ& request, tagGMPKG_ROLEEQUIP_GEM_UPGRADE_ACK& answer) {
        const int level = std::min(player().m_oLeader.GetRoleEquipGemLevel(request.m_nPosition) + 1, 3);
        answer.m_oOk = {request.m_nPosition, Byte(level)};
        Pay(stoneOf(level), 1);
      });
  server.On(
      [](const tagGMPKG_ROLEEQUIP_GEM_COMPOSE_REQ& request, tagGMPKG_ROLEEQUIP_GEM_COMPOSE_ACK& answer) {
        answer.m_oOk.m_nDoneFlag = Byte(request.m_nGemLevel + 1);
        compose(request);
      });
  server.On([](const tagGMPKG_ROLEEQUIP_GEM_COMTEN_REQ& request, tagGMPKG_ROLEEQUIP_GEM_COMTEN_ACK& answer) {
    answer.m_nDoneFlag = 1;
    compose(request);
  });
}

}  // namespace

void roleEquipSamples(SampleServer& server) {
  server.account.m_oLeader.m_oRoleEquipBag = {
      .m_oVecOnEquips = {{36010, 1}, {36021, 2}, {36030, 3}, {36051, 5}, {36060, 6}},
      .m_oVecOffEquips = {{36011, 0}, {36020, 1}, {36040, 2}, {36071, 3}},
      .m_nComprehensionLevel = 1,
      .m_oVecGemLevel = {1, 2, 0, 0, 1, 0, 0, 0}};
  server.Give(stoneOf(1), 12);
  server.Give(stoneOf(2), 4);
  server.Give(36201, 25);
  server.Give(36202, 25);
  pieceSamples(server);
  gemSamples(server);
}
