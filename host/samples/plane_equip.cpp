// What planes and mysteries wear, the mysteries themselves, and the furnace.
#include <algorithm>
#include <array>

#include "engine/director.h"
#include "features/furnace/furnace_data.h"
#include "features/gear/refine.h"
#include "features/mystery/mystery_equip_data.h"
#include "features/mystery/mystery_rules.h"
#include "features/plane/battle_plane_data.h"
#include "host/samples/grants.h"
#include "net/packets/commander.h"
#include "net/packets/mount.h"
#include "net/packets/mystery.h"
#include "net/packets/plane.h"
#include "net/packets/plane_equip.h"
#include "tables/companion_tables.h"

namespace {

BattlePlaneData& planes() { return *BattlePlaneData::GetInstance(); }
MysteryEquipData& mysteries() { return *MysteryEquipData::GetInstance(); }
Int points() { return SampleServer::Get().Held(kMysteryPoints); }

// Both states are kept alike: the piece's kind decides which one is sent.
void setState(tagGMDT_ITEM& piece, EquipState state) {
  piece.m_oEquip.m_nLevel = piece.m_oMystery.m_nLevel = Word(state.level);
  piece.m_oEquip.m_nStar = piece.m_oMystery.m_nStar = Word(state.star);
  piece.m_oEquip.m_nStarExp = piece.m_oMystery.m_nStarExp = state.starExp;
}

tagGMDT_ITEM newPiece(Byte kind, size_t slot, int item, EquipState state = {.level = 1}) {
  tagGMDT_ITEM piece{.m_nSlot = Word(slot), .m_nItem = Word(item), .m_nKind = kind, .m_nCount = 1};
  setState(piece, state);
  return piece;
}

tagGMDT_ITEM at(Word slot, tagGMDT_ITEM piece) {
  piece.m_nSlot = slot;
  return piece;
}

Word freeSlot() { return SampleServer::Get().FreeSlot(); }
tagGMDT_ITEM inBag(Word slot) { return SampleServer::Get().InSlot(slot); }

// --- Pieces. Requests always mean the selected unit. ---

tagGMDT_ITEM worn(const EquipModel& model, int slot) {
  const auto piece = model.GetWorn(model.getSelectUnit(), slot);
  return piece ? piece->Record() : tagGMDT_ITEM();
}

// The bonuses of the unit's set, as soon as the game has its new pieces from the answer.
void tellBonuses(const EquipModel& model) {
  SampleServer& server = SampleServer::Get();
  engine::director().onMainThread(engine::guarded(&server, engine::guarded(&model, [&server, &model] {
    const std::vector<EquipPiece> set = model.GetWorn(model.getSelectUnit());
    const auto reaches = [&](EquipTech tech, int level) {
      const auto row = model.Kind().TechRow(tech, level);
      return row && set.size() == kEquipSlots && std::ranges::all_of(set, [&](const EquipPiece& piece) {
               const int values[kEquipTechs] = {piece.Level(), piece.Quality(), piece.Star()};
               return values[tech] >= row->condition;
             });
    };
    Byte levels[kEquipTechs]{};
    for (const EquipTech tech : {kLevelTech, kQualityTech, kStarTech})
      while (reaches(tech, levels[tech] + 1)) ++levels[tech];
    if (model.Kind().IsMystery()) {
      server.Send(tagGMPKG_MYSTERY_EQUIP_TECH_NTF{model.getSelectUnit(), levels[0], levels[1], levels[2]});
    } else {
      server.Send(tagGMPKG_MEMBER_EQUIP_TECH_NTF{model.getSelectUnit(), levels[0], levels[1], levels[2]});
    }
  })));
}

// Into that slot of the bag.
tagGMDT_ITEM takeOff(const EquipModel& model, int slot, Word bagSlot) {
  const tagGMDT_ITEM piece = at(bagSlot, worn(model, slot));
  SampleServer::Get().Book(piece);
  tellBonuses(model);
  return piece;
}

bool grows(const EquipModel& model, int slot) {
  const auto piece = model.GetWorn(model.getSelectUnit(), slot);
  return piece && piece->Level() < std::min(EquipLevelCap(), model.Kind().LastLevel());
}

tagGMDT_ITEM levelled(const EquipModel& model, int slot) {
  tagGMDT_ITEM piece = worn(model, slot);
  EquipState state = model.Kind().StateOf(piece);
  ++state.level;
  setState(piece, state);
  tellBonuses(model);
  return piece;
}

void levelAll(const EquipModel& model, auto& answer) {
  for (const EquipPiece& piece : model.GetWorn(model.getSelectUnit())) {
    if (!grows(model, piece.Slot())) continue;
    answer.m_oVecEquips.push_back(levelled(model, piece.Slot()));
    answer.m_oVecChangeEquip.push_back(piece.Slot());
  }
  if (answer.m_oVecEquips.empty()) Refuse(answer);
}

tagGMDT_ITEM bettered(const EquipModel& model, const auto& request) {
  tagGMDT_ITEM piece = worn(model, request.m_nPosition);
  if (const auto row = model.Kind().Row(piece.m_nItem); row && row->upItem) piece.m_nItem = row->upItem;
  for (const Word slot : request.m_oVecSrcPos) Keep({slot});
  tellBonuses(model);
  return piece;
}

tagGMDT_ITEM starred(const EquipModel& model, const auto& request) {
  constexpr int kHalfStep = 50;
  tagGMDT_ITEM piece = worn(model, request.m_nPosition);
  const EquipState state = model.Kind().StateOf(piece);
  const int halves = std::min(2 * state.star + state.starExp / kHalfStep + 1, 2 * model.Kind().LastStar(1));
  setState(piece, {state.level, halves / 2, halves % 2 * kHalfStep});
  tellBonuses(model);
  return piece;
}

// --- What that costs ---

SampleItems levelCost(const EquipModel& model, const EquipPiece& piece) {
  return {{model.Kind().facts.money, Int(piece.LevelUpPrice())}};
}
SampleItems levelAllCost(const EquipModel& model) {
  SampleItems price = {{model.Kind().facts.money, 0}};
  for (const EquipPiece& piece : model.GetWorn(model.getSelectUnit()))
    price[0].m_nCount += grows(model, piece.Slot()) ? Int(piece.LevelUpPrice()) : 0;
  return price;
}
// The first of what it takes are spare pieces, which the request names.
SampleItems qualityCost(const EquipModel& model, int slot) {
  const auto row = model.Kind().Row(worn(model, slot).m_nItem);
  if (!row) return {};
  SampleItems price = {{model.Kind().facts.money, Int(row->upPrice)}};
  for (size_t i = 1; i < row->upItems.size(); ++i) price.push_back(ItemsOf(row->upItems[i])[0]);
  return price;
}
SampleItems starCostOf(const EquipModel& model, const auto& request) {
  constexpr Byte kWithDiamonds = 2;
  const auto step = EquipPiece(model.Kind(), worn(model, request.m_nPosition)).StarRow();
  return step ? ItemsOf(step->prices[request.m_nMode == kWithDiamonds]) : SampleItems();
}

template <class LevelUp, class LevelAll, class QualityUp, class StarUp>
void chargePieces(SampleServer& server, const EquipModel& (*model)()) {
  server.Charge([model](const LevelUp& request) {
    return levelCost(model(), EquipPiece(model().Kind(), worn(model(), request.m_nPosition)));
  });
  server.Charge([model](const LevelAll&) { return levelAllCost(model()); });
  server.Charge([model](const QualityUp& request) { return qualityCost(model(), request.m_nPosition); });
  server.Charge([model](const StarUp& request) { return starCostOf(model(), request); });
}

void chargeRefining(SampleServer& server) {
  const auto rowOf = [](Word slot) {
    return Refinement(EquipPiece(planes().Kind(), worn(planes(), slot))).row;
  };
  server.Charge([rowOf](const tagGMPKG_MEMBER_EQUIP_REFINE_REQ& request) {
    return ItemsIn(rowOf(request.m_nPosition), &CTblMemberEquipRefine::CItem::RefineCost);
  });
  server.Charge([rowOf](const tagGMPKG_MEMBER_EQUIP_REFINEUP_REQ& request) {
    return ItemsIn(rowOf(request.m_nPosition), &CTblMemberEquipRefine::CItem::LevelUpCost);
  });
}

void planePieceSamples(SampleServer& server) {
  chargePieces<tagGMPKG_MEMBER_EQUIP_LEVELUP_REQ, tagGMPKG_MEMBER_EQUIP_LEVELUP_YJ_REQ,
               tagGMPKG_MEMBER_EQUIP_QUALITYUP_REQ, tagGMPKG_MEMBER_EQUIP_STARUP_REQ>(
      server, []() -> const EquipModel& { return planes(); });
  chargeRefining(server);
  server.On([](const tagGMPKG_MEMBER_EQUIP_PUTON_REQ& request, tagGMPKG_MEMBER_EQUIP_PUTON_ACK& answer) {
    answer.m_oOk = {request.m_nPlane, at(request.m_nPosition, inBag(request.m_nSlot)),
                    takeOff(planes(), request.m_nPosition, request.m_nSlot)};
  });
  server.On([](const tagGMPKG_MEMBER_EQUIP_PUTOFF_REQ& request, tagGMPKG_MEMBER_EQUIP_PUTOFF_ACK& answer) {
    answer.m_oOk = {request.m_nPlane, request.m_nPosition,
                    takeOff(planes(), request.m_nPosition, freeSlot())};
  });
  server.On([](const tagGMPKG_MEMBER_EQUIP_LEVELUP_REQ& request, tagGMPKG_MEMBER_EQUIP_LEVELUP_ACK& answer) {
    if (!grows(planes(), request.m_nPosition)) return Refuse(answer);
    answer.m_oOk = {request.m_nPlane, 1, levelled(planes(), request.m_nPosition)};
  });
  server.On(
      [](const tagGMPKG_MEMBER_EQUIP_LEVELUP_YJ_REQ& request, tagGMPKG_MEMBER_EQUIP_LEVELUP_YJ_ACK& answer) {
        answer.m_nPlane = request.m_nPlane;
        levelAll(planes(), answer);
      });
  server.On(
      [](const tagGMPKG_MEMBER_EQUIP_QUALITYUP_REQ& request, tagGMPKG_MEMBER_EQUIP_QUALITYUP_ACK& answer) {
        answer.m_oOk.m_nPlane = request.m_nPlane;
        answer.m_oOk.m_oItem = bettered(planes(), request);
      });
  server.On([](const tagGMPKG_MEMBER_EQUIP_STARUP_REQ& request, tagGMPKG_MEMBER_EQUIP_STARUP_ACK& answer) {
    answer.m_nPlane = request.m_nPlane;
    answer.m_oItem = starred(planes(), request);
  });
  server.On([](const tagGMPKG_MEMBER_EQUIP_REFINE_REQ& request, tagGMPKG_MEMBER_EQUIP_REFINE_ACK& answer) {
    answer = {0, request.m_nPlane, worn(planes(), request.m_nPosition)};
    ++answer.m_oItem.m_oEquip.m_nRefined;
  });
  server.On(
      [](const tagGMPKG_MEMBER_EQUIP_REFINEUP_REQ& request, tagGMPKG_MEMBER_EQUIP_REFINEUP_ACK& answer) {
        answer = {0, request.m_nPlane, worn(planes(), request.m_nPosition)};
        ++answer.m_oItem.m_oEquip.m_nRefineLevel;
        answer.m_oItem.m_oEquip.m_nRefined = 0;
      });
}

void mysteryPieceSamples(SampleServer& server) {
  chargePieces<tagGMPKG_MYSTERY_EQUIP_LEVELUP_REQ, tagGMPKG_MYSTERY_EQUIP_LEVELUP_YJ_REQ,
               tagGMPKG_MYSTERY_EQUIP_QUALITYUP_REQ, tagGMPKG_MYSTERY_EQUIP_STARUP_REQ>(
      server, []() -> const EquipModel& { return mysteries(); });
  server.Charge([](const tagGMPKG_MYSTERY_EQUIP_HECHENG_REQ& request) {
    const auto* const recipe = g_oTblMysteryEquipHeCheng.Get(request.m_nEquip);
    if (!recipe) return SampleItems();
    return SampleItems{ItemsOf(recipe->Item)[0], ItemsOf(recipe->SpecialItem)[0]};
  });
  server.On([](const tagGMPKG_MYSTERY_EQUIP_PUTON_REQ& request, tagGMPKG_MYSTERY_EQUIP_PUTON_ACK& answer) {
    answer = {0, request.m_nMystery, at(request.m_nPosition, inBag(request.m_nSlot)),
              takeOff(mysteries(), request.m_nPosition, request.m_nSlot)};
  });
  server.On([](const tagGMPKG_MYSTERY_EQUIP_PUTOFF_REQ& request, tagGMPKG_MYSTERY_EQUIP_PUTOFF_ACK& answer) {
    answer = {0, request.m_nMystery, request.m_nPosition,
              takeOff(mysteries(), request.m_nPosition, freeSlot())};
  });
  server.On(
      [](const tagGMPKG_MYSTERY_EQUIP_LEVELUP_REQ& request, tagGMPKG_MYSTERY_EQUIP_LEVELUP_ACK& answer) {
        if (!grows(mysteries(), request.m_nPosition)) return Refuse(answer);
        answer = {0, request.m_nMystery, 1, levelled(mysteries(), request.m_nPosition), points()};
      });
  server.On([](const tagGMPKG_MYSTERY_EQUIP_LEVELUP_YJ_REQ& request,
               tagGMPKG_MYSTERY_EQUIP_LEVELUP_YJ_ACK& answer) {
    answer = {0, request.m_nMystery, points()};
    levelAll(mysteries(), answer);
  });
  server.On(
      [](const tagGMPKG_MYSTERY_EQUIP_QUALITYUP_REQ& request, tagGMPKG_MYSTERY_EQUIP_QUALITYUP_ACK& answer) {
        answer = {.m_nMystery = request.m_nMystery, .m_nPoint = points()};
        answer.m_oEquip = bettered(mysteries(), request);
      });
  server.On([](const tagGMPKG_MYSTERY_EQUIP_STARUP_REQ& request, tagGMPKG_MYSTERY_EQUIP_STARUP_ACK& answer) {
    answer.m_nMystery = request.m_nMystery;
    answer.m_oEquip = starred(mysteries(), request);
  });
  server.On(
      [](const tagGMPKG_MYSTERY_EQUIP_HECHENG_REQ& request, tagGMPKG_MYSTERY_EQUIP_HECHENG_ACK& answer) {
        answer.m_oVecGetItems = Gain({{request.m_nEquip, 1}});
      });
}

void mysterySamples(SampleServer& server) {
  server.Charge([](const tagGMPKG_MYSTERY_ACTIVE_REQ& request) {
    const auto* const row = g_oTblMystery.Get(request.m_nMystery);
    const auto item = row ? MysteryActivationItem(*row) : std::nullopt;
    return item ? ItemsOf(*item) : SampleItems();
  });
  server.Charge([](const tagGMPKG_MYSTERY_UP_REQ& request) {
    const CGMMystery* const mystery = player().m_oMysteryBag.GetMystery(request.m_nMystery);
    const auto* const level =
        mystery ? g_oTblMysteryLevel.Get(request.m_nMystery, mystery->m_nLevel) : nullptr;
    SampleItems price = ItemsIn(level, &CTblMysteryLevel::CItem::UPCost);
    if (level) price.push_back({kItemGold, Int(level->UPGoldCost)});
    return price;
  });
  server.On([](const tagGMPKG_MYSTERY_ACTIVE_REQ& request, tagGMPKG_MYSTERY_ACTIVE_ACK& answer) {
    const auto* const row = g_oTblMystery.Get(request.m_nMystery);
    if (!row || !CanActivateMystery(*row)) return Refuse(answer);
    answer.m_oMystery = {request.m_nMystery, 1};
  });
  server.On([](const tagGMPKG_MYSTERY_UP_REQ& request, tagGMPKG_MYSTERY_UP_ACK& answer) {
    const CGMMystery* const mystery = player().m_oMysteryBag.GetMystery(request.m_nMystery);
    if (!mystery) return Refuse(answer);
    answer.m_oMystery = *mystery;
    ++answer.m_oMystery.m_nLevel;
  });
}

// --- The furnace: everything melts into alloy ---

constexpr Byte kPreview = 1;

// As the furnace's rows tell it.
template <class Ids>
SampleItems rebirthCost(SmelterPanelType panel, const Ids& ids) {
  if (FurnaceData::IsSplit(panel)) return {};
  int64_t price = 0;
  const int slots = FurnaceData::IsForUnits(panel) ? 1 : kEquipSlots;
  for (int slot = 1; slot <= slots; ++slot) {
    for (const FurnaceEntry& entry : FurnaceData::GetEntries(panel, slot))
      price += std::ranges::count(ids, entry.id) ? entry.rebirthPrice : 0;
  }
  return Diamonds(price);
}

template <class Request, class Answer>
void melts(SampleServer& server, SmelterPanelType panel) {
  constexpr Word kAlloy = 1003;
  server.Charge([panel](const Request& request) {
    return request.m_nMode == kPreview ? SampleItems() : rebirthCost(panel, request.m_oVecBagSlot);
  });
  server.On([splits = FurnaceData::IsSplit(panel)](const Request& request, Answer& answer) {
    const Int count = Int(request.m_oVecBagSlot.size());
    answer.m_oVecGetItems = {{kAlloy, count}};
    if constexpr (requires { answer.m_nPoint; }) answer.m_nPoint = points();
    if (request.m_nMode == kPreview) return;
    Gain(answer.m_oVecGetItems);
    for (const Word slot : request.m_oVecBagSlot) {
      tagGMDT_ITEM piece = at(slot, inBag(slot));
      setState(piece, {.level = 1});
      piece.m_oMount = {.m_nLevel = 1};
      piece.m_nCount = !splits && piece.m_nCount;
      Keep(piece);
    }
  });
}

void furnaceSamples(SampleServer& server) {
  melts<tagGMPKG_MEMBER_EQUIP_SPLIT_REQ, tagGMPKG_MEMBER_EQUIP_SPLIT_ACK>(server, kEquipSplit);
  melts<tagGMPKG_MEMBER_EQUIP_REBIRTH_REQ, tagGMPKG_MEMBER_EQUIP_REBIRTH_ACK>(server, kEquipRebirth);
  melts<tagGMPKG_GUAZAI_SPLIT_REQ, tagGMPKG_GUAZAI_SPLIT_ACK>(server, kMountSplit);
  melts<tagGMPKG_GUAZAI_REBIRTH_REQ, tagGMPKG_GUAZAI_REBIRTH_ACK>(server, kMountRebirth);
  melts<tagGMPKG_MYSTERY_EQUIP_SPLIT_REQ, tagGMPKG_MYSTERY_EQUIP_SPLIT_ACK>(server, kMysterySplit);
  melts<tagGMPKG_MYSTERY_EQUIP_REBIRTH_REQ, tagGMPKG_MYSTERY_EQUIP_REBIRTH_ACK>(server, kMysteryRebirth);
  server.Charge([](const tagGMPKG_MEMBER_REBIRTH_REQ& request) {
    return request.m_nMode == kPreview ? SampleItems()
                                       : rebirthCost(kPlaneRebirth, std::array{request.m_nPlane});
  });
  server.Charge([](const tagGMPKG_COMMANDER_REBIRTH_REQ& request) {
    return request.m_nMode == kPreview ? SampleItems()
                                       : rebirthCost(kCommanderRebirth, std::array{request.m_nCommander});
  });
  server.On([](const tagGMPKG_MEMBER_REBIRTH_REQ& request, tagGMPKG_MEMBER_REBIRTH_ACK& answer) {
    answer.m_oPlane = CGMMember(request.m_nPlane);
    answer.m_oVecGetItems = {{501, answer.m_oPlane.m_nLevel}};
    if (request.m_nMode == kPreview) return;
    answer.m_oPlane.m_nLevel = 1;
    Gain(answer.m_oVecGetItems);
  });
  server.On([](const tagGMPKG_COMMANDER_REBIRTH_REQ& request, tagGMPKG_COMMANDER_REBIRTH_ACK& answer) {
    answer.m_oCommanderBag = player().m_oLeader.m_oCommanderBag;
    answer.m_oVecGetItems = {{1002, 3}};
    if (request.m_nMode == kPreview) return;
    Gain(answer.m_oVecGetItems);
    for (tagGMDT_COMMANDER& commander : answer.m_oCommanderBag.m_oVecCommander) {
      if (commander.m_nCommander == request.m_nCommander) commander = {request.m_nCommander, 0, 1, 0};
    }
  });
}

// A whole set to wear, of all three qualities; spare pieces go into the bag.
void dress(auto& unit, Byte kind, int firstItem, std::vector<tagGMDT_ITEM>& bag) {
  for (int slot = 1; slot <= kEquipSlots; ++slot) {
    const int plain = firstItem + 100 * slot;
    unit.m_oVecEquips.push_back(newPiece(kind, size_t(slot), plain + (slot + 1) % 3, {1 + slot, 11 - slot}));
    if (slot <= 3) bag.push_back(newPiece(kind, bag.size(), plain, {.level = slot % 2 + 1}));
  }
  unit.m_nEquipTechLevel = unit.m_nEquipTechStar = 1;
}

}  // namespace

// After the planes' samples: it dresses the first of them.
void planeEquipSamples(SampleServer& server) {
  tagGMDT_PLAYER& account = server.account;
  tagGMDT_MEMBER& plane = account.m_oPlaneBag.m_oVecMembers.front();
  tagGMDT_MYSTERY& mystery = account.m_oMysteryBag.m_oVecMystery.emplace_back(tagGMDT_MYSTERY{1, 2});
  if (account.m_nLevel > 1) account.m_oLineUpBag.m_oLineUp.m_nMystery = mystery.m_nMystery;
  dress(plane, tagGMDT_ITEM::kEquip, 8000, account.m_oItemBag.m_oVecItems);
  dress(mystery, tagGMDT_ITEM::kMystery, 9000, account.m_oItemBag.m_oVecItems);
  server.Give(kRefineItem, 40);
  server.Give(216, 30);

  // For the windows that are opened by their number.
  planes().setSelectPlane(plane.m_nPlane);
  planes().setSelectEquipPos(1);
  mysteries().setSelectMystery(mystery.m_nMystery);
  mysteries().setSelectEquipPos(1);

  planePieceSamples(server);
  mysteryPieceSamples(server);
  mysterySamples(server);
  furnaceSamples(server);
}
