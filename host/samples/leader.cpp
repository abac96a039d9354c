// The leader: bag, honour, lines of command and equipment.
#include "net/packets/leader.h"
#include "features/bag/item_rules.h"
#include "features/explore/galaxy_explore_data.h"
#include "features/leader/command.h"
#include "features/leader_equip/equip_data.h"
#include "host/samples/grants.h"
#include "net/packets/honor.h"
#include "net/packets/item.h"
#include "net/packets/player.h"
#include "tables/item_tables.h"
#include "tables/picks.h"

namespace {

SampleItems missingFor(Word module) {
  SampleItems missing;
  for (const auto& [item, count] : ItemsIn(g_oTblCompose.Get(module), &CTblCompose::CItem::Material)) {
    if (const Int lack = count - SampleServer::Get().Held(item); lack > 0) missing.push_back({item, lack});
  }
  return missing;
}

void itemBag(SampleServer& server) {
  server.On([](const tagGMPKG_ITEM_SELL_REQ& request, tagGMPKG_ITEM_SELL_ACK&) {
    for (const auto& [slot, count] : request.m_oVecItems) {
      tagGMDT_ITEM held = SampleServer::Get().InSlot(slot);
      const auto* const row = g_oTblItem.Get(held.m_nItem);
      if (!row || count > held.m_nCount) continue;
      held.m_nCount -= count;
      Keep(held);
      Gain({{kItemGold, Int(row->SellPrice * count)}});
    }
  });
  server.Charge([](const tagGMPKG_ITEM_USE_REQ& request) {
    const tagGMDT_ITEM held = SampleServer::Get().InSlot(request.m_nSlot);
    return SampleItems{{held.m_nItem, request.m_nCount}};
  });
  server.On([](const tagGMPKG_ITEM_USE_REQ& request, tagGMPKG_ITEM_USE_ACK& answer) {
    const tagGMDT_ITEM* const held = player().GetItemBySlot(request.m_nSlot);
    if (!held) return Refuse(answer);
    if (held->m_nItem == GalaxyExploreData::GetStaminaItem()) return DrinkStamina(request.m_nCount);
    const auto* const chest = g_oTblChest.Get(held->m_nItem);
    if (!chest || size_t(request.m_nMode) >= chest->Items.size()) return;
    const tagSTblItemCount& content = chest->Items[size_t(request.m_nMode)];
    if (!IsBox(held->m_nKind)) {
      answer.m_oVecGetItem = Gain(ItemsOf(content, request.m_nCount));
      return;
    }
    for (int box = 0; box < request.m_nCount; ++box) {
      if (box > 0) answer.m_oVecGetItem.push_back({0, -1});  // parts the boxes
      answer.m_oVecGetItem.push_back(Gain(ItemsOf(content)).front());
    }
  });
  server.Charge([](const tagGMPKG_ITEM_BUY_REQ& request) {
    double price = 0;
    for (const auto& [item, count] : request.m_oVecItem) {
      if (const auto* row = g_oTblItem.Get(item)) price += row->UnitPrice * count;
    }
    return Diamonds(int64_t(price));
  });
  server.On([](const tagGMPKG_ITEM_BUY_REQ& request, tagGMPKG_ITEM_BUY_ACK& answer) {
    answer.m_oVecGetItem = Gain(request.m_oVecItem);
  });
  server.Charge([](const tagGMPKG_ITEM_COMPOSE_BUY_REQ& request) {
    int64_t price = 0;
    for (const auto& [item, count] : missingFor(request.m_nItem)) {
      if (const auto* row = g_oTblComposeBuy.Get(item)) price += int64_t{row->Diamond} * count;
    }
    return Diamonds(price);
  });
  server.On([](const tagGMPKG_ITEM_COMPOSE_BUY_REQ& request, tagGMPKG_ITEM_COMPOSE_BUY_ACK& answer) {
    answer.m_oOk.m_nBought = player().m_oLeader.m_oLeaderEquipBag.m_nBought + 1;
    answer.m_oOk.m_oVecBuyItem = Gain(missingFor(request.m_nItem));
  });
  constexpr Word kRenameCard = 5500;
  server.Charge([](const tagGMPKG_ROLE_RENAME_REQ&) { return SampleItems{{kRenameCard, 1}}; });
}

void honorCosts(SampleServer& server) {
  server.Charge([](const tagGMPKG_HONOR_GIVEN_REQ& request) {
    return ItemsIn(g_oTblHonorGiven.Get(request.m_nOffer), &CTblHonorGiven::CItem::CostItem);
  });
  server.Charge([](const tagGMPKG_HONOR_TUP_REQ& request) {
    const auto* const line =
        tables::firstOf(player().m_oHonorBag.m_oVecTongShuai, &tagGMDT_TONGSHUAI::m_nPost, request.m_nPost);
    return line ? ItemsIn(CommandRowOf(*line), &CTblTongShuai::CItem::CostItem) : SampleItems();
  });
}

void honor(SampleServer& server) {
  honorCosts(server);
  server.On([&server](const tagGMPKG_PLAYER_PROP_REQ&, tagGMPKG_PLAYER_PROP_ACK& answer) {
    answer.m_oPropBag = server.account.m_oPropBag;
  });
  server.On([](const tagGMPKG_HONOR_RANKUP_REQ&, tagGMPKG_HONOR_RANKUP_ACK& answer) {
    const tagGMDT_HONOR_BAG& honor = player().m_oHonorBag;
    const auto* const rank = g_oTblHonor.Get(honor.m_nHonorRank);
    if (!rank || rank->UpNeedExp == 0 || honor.m_nHonor < Int(rank->SingleExp)) return Refuse(answer);
    const Dword exp = honor.m_nHonorExp + rank->SingleExp;
    answer.m_nHonor = honor.m_nHonor - Int(rank->SingleExp);
    answer.m_nHonorRank = Byte(honor.m_nHonorRank + exp / rank->UpNeedExp);
    answer.m_nHonorExp = exp % rank->UpNeedExp;
    for (const Word prop : {5, 6}) answer.m_oVecProps.push_back({prop, 10 + 20 * answer.m_nHonorRank});
  });
  server.On([](const tagGMPKG_HONOR_GIVEN_REQ& request, tagGMPKG_HONOR_GIVEN_ACK& answer) {
    const auto* const offer = g_oTblHonorGiven.Get(request.m_nOffer);
    if (!offer) return Refuse(answer);
    answer.m_nHonor = player().m_oHonorBag.m_nHonor + offer->Honor;
    answer.m_oVecGiven = player().m_oHonorBag.m_oVecGiven;
    answer.m_oVecGiven.push_back(offer->ID);
  });
  server.On([](const tagGMPKG_HONOR_TUP_REQ& request, tagGMPKG_HONOR_TUP_ACK& answer) {
    for (const tagGMDT_TONGSHUAI& line : player().m_oHonorBag.m_oVecTongShuai) {
      if (line.m_nPost != request.m_nPost) continue;
      answer.m_nPost = line.m_nPost;
      answer.m_nLevel = Word(line.m_nLevel + 1);
    }
    if (!CommandRowOf({answer.m_nPost, answer.m_nLevel})) Refuse(answer);
  });
}

tagGMDT_LEADEREQUIP emptyPiece(Word equip, Word quality, Word level) {
  tagGMDT_LEADEREQUIP piece{equip, quality, level};
  piece.m_oVecComs.resize(EquipData::kModules);
  return piece;
}

// Its gold and diamonds, and what it is made of.
SampleItems priceIn(const auto* row, const SampleItems& materials) {
  if (!row) return {};
  SampleItems price = {{kItemGold, row->Gold}, {kItemDiamond, row->Diamond}};
  price.insert(price.end(), materials.begin(), materials.end());
  return price;
}

void equipmentCosts(SampleServer& server) {
  server.Charge([](const tagGMPKG_LEADEREQUIP_QIANGHUA_REQ& request) {
    const CGMLeaderEquip* const worn = EquipData::GetPiece(request.m_nPart);
    const auto* const level = worn ? g_oTblLeaderEquipQH.Get(worn->m_nLevel, request.m_nPart) : nullptr;
    return priceIn(level, ItemsIn(level, &CTblLeaderEquipQH::CItem::Item));
  });
  server.Charge([](const tagGMPKG_LEADEREQUIP_COMPOSE_EMBED_REQ&) {
    const auto* const recipe = EquipData::GetInstance()->getTblComposeItem();
    return priceIn(recipe, ItemsIn(recipe, &CTblCompose::CItem::Material));
  });
}

void equipment(SampleServer& server) {
  equipmentCosts(server);
  server.On([](const tagGMPKG_LEADEREQUIP_QIANGHUA_REQ& request, tagGMPKG_LEADEREQUIP_QIANGHUA_ACK& answer) {
    const CGMLeaderEquip* const worn = EquipData::GetPiece(request.m_nPart);
    const auto* const level = worn ? g_oTblLeaderEquipQH.Get(worn->m_nLevel, request.m_nPart) : nullptr;
    if (!level || !g_oTblLeaderEquipQH.Get(Word(worn->m_nLevel + 1), request.m_nPart)) return Refuse(answer);
    tagGMDT_LEADEREQUIP& piece = answer.m_oOk.m_oLeaderEquip = *worn;
    piece.m_nExp += level->ProvideEXP;
    if (piece.m_nExp >= Dword(level->UpNeedEXP)) {
      piece.m_nExp = 0;
      ++piece.m_nLevel;
    }
  });
  server.On([](const tagGMPKG_LEADEREQUIP_COMPOSE_EMBED_REQ& request,
               tagGMPKG_LEADEREQUIP_COMPOSE_EMBED_ACK& answer) {
    const auto* const recipe = EquipData::GetInstance()->getTblComposeItem();
    if (!recipe) return Refuse(answer);
    answer.m_oOk.m_nPart = request.m_nPart;
    answer.m_oOk.m_nPosition = request.m_nPosition;
    answer.m_oOk.m_nGem = recipe->ItemID;
  });
  server.On([](const tagGMPKG_LEADEREQUIP_SHENGJI_REQ& request, tagGMPKG_LEADEREQUIP_SHENGJI_ACK& answer) {
    const CGMLeaderEquip* const worn = EquipData::GetPiece(request.m_nPart);
    const auto* const next = worn ? g_oTblLeaderEquip.Next(worn->m_nEquip, worn->m_nQuality) : nullptr;
    if (!next) return Refuse(answer);
    answer.m_oLeaderEquip = emptyPiece(next->EquipID, next->Quality, worn->m_nLevel);
  });
}
}  // namespace

void leaderSamples(SampleServer& server) {
  tagGMDT_PLAYER& account = server.account;
  for (const tagGMDT_PROP prop : {tagGMDT_PROP{1, 48'000}, {3, 5200}, {4, 1900}, {5, 30}, {13, 240}})
    account.m_oPropBag.m_oVecProps.push_back(prop);
  account.m_oHonorBag.m_nHonor = 300;
  for (const Byte line : {1, 2, 3}) account.m_oHonorBag.m_oVecTongShuai.push_back({line, 1});
  for (const Word equip : {35001, 35002})
    account.m_oLeader.m_oLeaderEquipBag.m_oVecEquips.push_back(emptyPiece(equip, 300, 1));
  for (const Word item : {1001, 1002, 1003}) server.Give(item, 40);
  for (const Word item : {5500, 37001, 37002, 37003}) server.Give(item, 8);
  for (const auto add : {itemBag, honor, equipment}) add(server);
}
