// What the commanders wear, and its gems.
#include "net/packets/role_equip.h"

#include <algorithm>
#include <cstdlib>

#include "features/role_equip/gem_crucible.h"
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

const CTblRoleEquipGem::CItem* nextGem(Word position) {
  return g_oTblRoleEquipGem.Get(Byte(player().m_oLeader.GetRoleEquipGemLevel(position) + 1));
}

const CTblRoleEquipLingWu::CItem* nextInsight() {
  return g_oTblRoleEquipLingWu.Get(Word(wardrobe().m_nComprehensionLevel + 1));
}

// What it takes in diamonds, and what it brings.
std::pair<Int, SampleItems> resolve(const tagGMPKG_ROLEEQUIP_SPLIT_REQ& request) {
  Int price = 0;
  SampleItems parts;
  for (const Word place : request.m_oVecSlots) {
    const auto* const piece = g_oTblRoleEquip.Get(pieceAt(wardrobe().m_oVecOffEquips, place));
    if (!piece) continue;
    if (request.m_nKind) price += Int(piece->DmSplitCost);
    parts.push_back(request.m_nKind
                        ? tagGMDT_ITEM_COUNT{piece->DmSplitGetItemID, Int(piece->DmSplitGetItemCount)}
                        : tagGMDT_ITEM_COUNT{piece->SplitGetItemID, Int(piece->SplitGetItemCount)});
  }
  return {price, Summed(parts)};
}

SampleItems stonesFor(const tagGMPKG_ROLEEQUIP_GEM_COMPOSE_REQ& request, int times = 1) {
  return {{stoneOf(request.m_nGemLevel), request.m_nCount * times}};
}
// Answers how often it has worked.
int compose(const tagGMPKG_ROLEEQUIP_GEM_COMPOSE_REQ& request, int times = 1) {
  GemCrucible crucible;
  for (int i = 0; i < request.m_nCount; ++i) crucible.Put(stoneOf(request.m_nGemLevel));
  int made = 0;
  for (int i = 0; i < times; ++i) made += std::rand() % 100 < crucible.Percent().value_or(0);
  Gain({{crucible.Result(), made}});
  return made;
}

void costs(SampleServer& server) {
  server.Charge([](const tagGMPKG_ROLEEQUIP_COMPOSE_REQ& request) {
    const auto* const recipe = g_oTblRoleEquipCompose.Get(request.m_nPiece);
    return recipe ? SampleItems{{request.m_nPiece, Int(recipe->PieceNum)}} : SampleItems();
  });
  server.Charge([](const tagGMPKG_ROLEEQUIP_LINGWU_REQ&) {
    const auto* const row = g_oTblRoleEquipLingWu.Get(wardrobe().m_nComprehensionLevel);
    if (!row) return SampleItems();
    return SampleItems{{row->CostItemID, Int(row->CostItemCount)}, {kItemGold, Int(row->CostGold)}};
  });
  server.Charge([](const tagGMPKG_ROLEEQUIP_QIANGHUA_REQ& request) {
    constexpr Byte kWithDiamonds = 1;
    const auto* const step = RoleEquipData::GetStrengthening(request.m_nPosition);
    if (!step) return SampleItems();
    return request.m_nMode == kWithDiamonds ? Diamonds(step->DiamondCost) : ItemsOf(step->NormalCost);
  });
  server.Charge([](const tagGMPKG_ROLEEQUIP_GEM_UPGRADE_REQ& request) {
    const auto* const next = nextGem(request.m_nPosition);
    return next ? SampleItems{{next->ItemID, 1}} : SampleItems();
  });
  server.Charge([](const tagGMPKG_ROLEEQUIP_GEM_COMPOSE_REQ& request) { return stonesFor(request); });
  server.Charge([](const tagGMPKG_ROLEEQUIP_GEM_COMTEN_REQ& request) { return stonesFor(request, 10); });
  server.Charge([](const tagGMPKG_ROLEEQUIP_SPLIT_REQ& request) { return Diamonds(resolve(request).first); });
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
    for (const Word place : request.m_oVecSlots) answer.m_oOk.m_oVecOffEquips.push_back({0, place});
    answer.m_oOk.m_oVecGetItems = Gain(resolve(request).second);
  });
  server.On([&server](const tagGMPKG_ROLEEQUIP_COMPOSE_REQ& request, tagGMPKG_ROLEEQUIP_COMPOSE_ACK& answer) {
    const auto* const recipe = g_oTblRoleEquipCompose.Get(request.m_nPiece);
    if (!recipe || recipe->ComposeEquip.empty()) return;
    answer.m_oOk.m_nEquip = Word(recipe->ComposeEquip.front().Count);
    tagGMPKG_ROLEEQUIP_CHANGE_NTF made;
    made.m_oVecEquips.push_back({answer.m_oOk.m_nEquip, freePlace()});
    server.Send(made);
  });
}

void gemSamples(SampleServer& server) {
  server.On([](const tagGMPKG_ROLEEQUIP_LINGWU_REQ&, tagGMPKG_ROLEEQUIP_LINGWU_ACK& answer) {
    if (!nextInsight()) return Refuse(answer);
    answer.m_oOk.m_nComprehensionLevel = nextInsight()->Level;
  });
  server.On([](const tagGMPKG_ROLEEQUIP_QIANGHUA_REQ& request, tagGMPKG_ROLEEQUIP_QIANGHUA_ACK& answer) {
    answer.m_oOk.m_nPosition = request.m_nPosition;
    answer.m_oOk.m_nLevel = Word(player().m_oLeader.GetRoleEquipQhLevel(request.m_nPosition) + 1);
  });
  server.On(
      [](const tagGMPKG_ROLEEQUIP_GEM_UPGRADE_REQ& request, tagGMPKG_ROLEEQUIP_GEM_UPGRADE_ACK& answer) {
        const auto* const next = nextGem(request.m_nPosition);
        if (!next) return Refuse(answer);
        answer.m_oOk = {request.m_nPosition, next->Level};
      });
  server.On(
      [](const tagGMPKG_ROLEEQUIP_GEM_COMPOSE_REQ& request, tagGMPKG_ROLEEQUIP_GEM_COMPOSE_ACK& answer) {
        answer.m_oOk.m_nDoneFlag = Byte(compose(request));
      });
  server.On([](const tagGMPKG_ROLEEQUIP_GEM_COMTEN_REQ& request, tagGMPKG_ROLEEQUIP_GEM_COMTEN_ACK& answer) {
    answer.m_nDoneFlag = compose(request, 10);
  });
}

}  // namespace

void roleEquipSamples(SampleServer& server) {
  server.account.m_oLeader.m_oRoleEquipBag = {
      .m_oVecOnEquips = {{36010, 1}, {36021, 2}, {36030, 3}, {36051, 5}, {36060, 6}},
      .m_oVecOffEquips = {{36011, 0}, {36020, 1}, {36040, 2}, {36071, 3}, {36080, 4}},
      .m_nComprehensionLevel = 1,
      .m_oVecGemLevel = {1, 2, 0, 0, 1, 0, 0, 0}};
  server.Give(stoneOf(1), 12);
  server.Give(stoneOf(2), 4);
  server.Give(36201, 25);
  server.Give(36202, 25);
  costs(server);
  pieceSamples(server);
  gemSamples(server);
}
