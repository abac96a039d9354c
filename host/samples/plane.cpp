// Planes and what flies with them: mounts, commanders, skins.
#include <algorithm>
#include <cstdlib>

#include "features/commander/commanders.h"
#include "features/mount/mount_data.h"
#include "features/plane/battle_plane_data.h"
#include "features/plane/staged_growth.h"
#include "features/skin/member_skin_data.h"
#include "host/samples/grants.h"
#include "net/packets/commander.h"
#include "net/packets/leader.h"
#include "net/packets/mount.h"
#include "net/packets/plane.h"
#include "net/packets/plane_weapon.h"
#include "net/packets/skin.h"
#include "tables/companion_tables.h"
#include "tables/item_tables.h"
#include "tables/plane_tables.h"

static SampleItems stepCost(const StagedStep& step) {
  return step.cost ? ItemsOf(*step.cost) : SampleItems();
}

static int expIn(const SampleItems& bottles) {
  int exp = 0;
  for (const auto& [item, count] : bottles) {
    if (const auto* row = g_oTblItem.Get(item)) exp += row->Result * count;
  }
  return exp;
}

// --- Planes ---

static tagGMDT_MEMBER newPlane(Word plane) {
  tagGMDT_MEMBER record{.m_nPlane = plane, .m_nLevel = 1, .m_nQuality = 200, .m_nStar = 1000};
  record.m_nCombat = 3000 + plane % 10 * 400;
  record.m_oVecSpecial = {{1, 1, 1}, {2, 1, 1}};
  record.m_oPatrol = {5};
  return record;
}

static tagGMDT_SPECIAL specialOf(const auto& request) {
  const CGMMember plane(request.m_nPlane);
  const auto* const special =
      tables::firstOf(plane.m_oVecSpecial, &tagGMDT_SPECIAL::m_nSpecial, request.m_nSpecial);
  return special ? *special : tagGMDT_SPECIAL();
}

static SampleItems priceOfPlane(const CTblMember::CItem& row) {
  switch (row.GetType) {
    case BattlePlaneData::kByGold: return Gold(row.GetNeedGold);
    case BattlePlaneData::kByDiamonds: return Diamonds(row.GetNeedDiamond);
    default: return {{row.GetPieceID, Int(row.GetPieceNumber)}};
  }
}

static void planeGrowthCosts(SampleServer& server) {
  server.Charge([](const tagGMPKG_MEMBER_ACTIVE_REQ& request) {
    const auto* const row = g_oTblMember.Get(request.m_nPlane);
    return row ? priceOfPlane(*row) : SampleItems();
  });
  server.Charge([](const tagGMPKG_MEMBER_LEVELUP_REQ& request) { return SampleItems{{request.m_nItem, 1}}; });
  server.Charge([](const tagGMPKG_MEMBER_QUALITYUP_REQ& request) {
    const auto* const row = g_oTblMemberQuality.Get(request.m_nPlane, CGMMember(request.m_nPlane).m_nQuality);
    if (!row) return SampleItems();
    return SampleItems{{kItemGold, Int(row->QualityUpGold)},
                       {row->QualityUpPiece, Int(row->QualityUpNumber)}};
  });
  server.Charge([](const tagGMPKG_MEMBER_STAR_UP_REQ& request) {
    const CGMMember plane(request.m_nPlane);
    const auto* const step = g_oTblMemberStar.Get(plane.m_nStar, plane.m_nStarStep);
    SampleItems price = ItemsIn(step, &CTblMemberStar::CItem::Item1);
    for (const auto& item : ItemsIn(step, &CTblMemberStar::CItem::Item2)) price.push_back(item);
    return price;
  });
  server.Charge([](const tagGMPKG_MEMBER_TECH_REFORM_REQ& request) {
    return ItemsIn(g_oTblMemberTechCost.Get(request.m_nKind), &CTblMemberTechCost::CItem::Cost);
  });
  server.Charge([](const tagGMPKG_MEMBER_SPECIAL_LEVELUP_REQ& request) {
    return stepCost(StagedStep(specialOf(request)));
  });
  server.Charge([](const tagGMPKG_MEMBER_SPECIAL_QUALITYUP_REQ& request) {
    return stepCost(StagedStep(specialOf(request)));
  });
}

static void planeGrowthSamples(SampleServer& server) {
  planeGrowthCosts(server);
  server.On([](const tagGMPKG_MEMBER_ACTIVE_REQ& request, tagGMPKG_MEMBER_ACTIVE_ACK& answer) {
    answer.m_oOk.m_oPlane = newPlane(request.m_nPlane);
  });
  server.On([](const tagGMPKG_MEMBER_LEVELUP_REQ& request, tagGMPKG_MEMBER_LEVELUP_ACK& answer) {
    tagGMDT_MEMBER& plane = answer.m_oOk.m_oPlane = CGMMember(request.m_nPlane);
    plane.m_nExp += Dword(expIn({{request.m_nItem, 1}}));
    while (plane.m_nLevel < 10 && plane.m_nExp >= 100u * plane.m_nLevel)
      plane.m_nExp -= 100u * plane.m_nLevel++;
  });
  server.On([](const tagGMPKG_MEMBER_QUALITYUP_REQ& request, tagGMPKG_MEMBER_QUALITYUP_ACK& answer) {
    tagGMDT_MEMBER& plane = answer.m_oOk.m_oPlane = CGMMember(request.m_nPlane);
    plane.m_nQuality = plane.m_nQuality == 200 ? 201 : 300;
  });
  server.On([](const tagGMPKG_MEMBER_STAR_UP_REQ& request, tagGMPKG_MEMBER_STAR_UP_ACK& answer) {
    const CGMMember plane(answer.m_nPlane = request.m_nPlane);
    answer.m_nStar = Word(plane.m_nStar + plane.m_nStarStep);
    answer.m_nStarStep = plane.m_nStarStep == 0;
  });
  server.On([](const tagGMPKG_MEMBER_TECH_REFORM_REQ&, tagGMPKG_MEMBER_TECH_REFORM_ACK& answer) {
    for (const int prop : {1, 3, 4}) answer.m_oVecAddProps.push_back({Word(prop), std::rand() % 16 - 5});
  });
  server.On([](const tagGMPKG_MEMBER_TECH_REPLACE_REQ& request, tagGMPKG_MEMBER_TECH_REPLACE_ACK& answer) {
    const CGMMember plane(request.m_nPlane);
    const auto* const caps = MemberTechOf(plane.m_nQuality);
    if (!caps) return Refuse(answer);
    answer.m_oVecProps = plane.m_oTech.m_oVecAddProps;
    for (auto& [prop, value] : answer.m_oVecProps) {
      const auto* const now = tables::firstOf(plane.m_oTech.m_oVecProps, &tagGMDT_PROP::m_nProp, prop);
      const auto* const most = tables::firstOf(caps->MaxTotalProp, &tagSTblMemberTechProp::PropID, prop);
      value = std::clamp(value + (now ? now->m_nValue : 0), 0, most ? most->Value : 0);
    }
  });
  server.On(
      [](const tagGMPKG_MEMBER_SPECIAL_LEVELUP_REQ& request, tagGMPKG_MEMBER_SPECIAL_LEVELUP_ACK& answer) {
        answer = {0, request.m_nPlane, request.m_nSpecial, Word(specialOf(request).m_nLevel + 1)};
      });
  server.On([](const tagGMPKG_MEMBER_SPECIAL_QUALITYUP_REQ& request,
               tagGMPKG_MEMBER_SPECIAL_QUALITYUP_ACK& answer) {
    answer = {0, request.m_nPlane, request.m_nSpecial, Word(specialOf(request).m_nQuality + 1)};
  });
}

// The answer gets the weapon's plane, and that the weapon, if it lacks it.
static tagGMDT_MEMBER_WEAPON& weaponIn(auto& answer, Word weapon) {
  const auto* const row = g_oTblMemberWeapon.Get(weapon);
  answer.m_oPlane = CGMMember(row ? row->MemberID : Word(0));
  auto& weapons = answer.m_oPlane.m_oVecWeapon;
  auto* const held = tables::firstOf(weapons, &tagGMDT_MEMBER_WEAPON::m_nWeapon, weapon);
  return held ? *held : weapons.emplace_back(tagGMDT_MEMBER_WEAPON{weapon, 1, 100});
}

static SampleItems weaponStepCost(Word weapon) {
  struct {
    CGMMember m_oPlane;
  } own;
  return stepCost(StagedStep(weaponIn(own, weapon)));
}

static void weaponAndLineUpSamples(SampleServer& server) {
  server.Charge([](const tagGMPKG_MEMBER_WEAPON_ACTIVE_REQ& request) {
    const auto* const row = g_oTblMemberWeapon.Get(request.m_nWeapon);
    return row ? SampleItems{{row->CostID, Int(row->CostCount)}} : SampleItems();
  });
  server.Charge(
      [](const tagGMPKG_MEMBER_WEAPON_LEVELUP_REQ& request) { return weaponStepCost(request.m_nWeapon); });
  server.Charge(
      [](const tagGMPKG_MEMBER_WEAPON_QUALITYUP_REQ& request) { return weaponStepCost(request.m_nWeapon); });
  server.On([](const tagGMPKG_MEMBER_WEAPON_ACTIVE_REQ& request, tagGMPKG_MEMBER_WEAPON_ACTIVE_ACK& answer) {
    weaponIn(answer, request.m_nWeapon);
  });
  server.On(
      [](const tagGMPKG_MEMBER_WEAPON_LEVELUP_REQ& request, tagGMPKG_MEMBER_WEAPON_LEVELUP_ACK& answer) {
        ++weaponIn(answer, request.m_nWeapon).m_nLevel;
      });
  server.On(
      [](const tagGMPKG_MEMBER_WEAPON_QUALITYUP_REQ& request, tagGMPKG_MEMBER_WEAPON_QUALITYUP_ACK& answer) {
        ++weaponIn(answer, request.m_nWeapon).m_nQuality;
      });
  server.On([](const tagGMPKG_MEMBER_WEAPON_EQUIP_REQ& request, tagGMPKG_MEMBER_WEAPON_EQUIP_ACK& answer) {
    weaponIn(answer, request.m_nWeapon);
    answer.m_oPlane.m_nWeapon = request.m_nEquipFlag ? request.m_nWeapon : Word(0);
  });
  server.On([](const tagGMPKG_SAVE_CHUZHAN_CONF_REQ& request, tagGMPKG_SAVE_CHUZHAN_CONF_ACK& answer) {
    answer.m_oLineUp = request.m_oLineUp;
  });
  server.On([](const tagGMPKG_CHUZHAN_DATA_REQ&, tagGMPKG_CHUZHAN_DATA_ACK& answer) {
    for (Int* combat = answer.m_nCombat; const Word plane : player().m_oChuZhanBag.m_oLineUp.m_nSupport)
      *combat++ = CGMMember(plane).m_nCombat;
  });
}

// --- Mounts ---

static tagGMDT_ITEM newMount(size_t slot, int item) {
  return {Word(slot), Word(item), tagGMDT_ITEM::kMount, 1, {}, {.m_nLevel = 1}};
}

static tagGMDT_GUAZAI& mountIn(auto& answer, int position) {
  if (const tagGMDT_ITEM* const worn = MountData::GetWornMount(position)) answer.m_oMount = *worn;
  return answer.m_oMount.m_oMount;
}

static const CTblGuaZai::CItem* mountRow(int position) {
  const tagGMDT_ITEM* const worn = MountData::GetWornMount(position);
  return worn ? g_oTblGuaZai.Get(worn->m_nItem) : nullptr;
}

static SampleItems starCost(const tagGMPKG_GUAZAI_STARUP_REQ& request) {
  constexpr Byte kWithDiamonds = 2;
  const auto* const row = mountRow(request.m_nPosition);
  if (!row) return {};
  const Word star = MountData::GetWornMount(request.m_nPosition)->m_oMount.m_nStar;
  return ItemsIn(g_oTblGuaZaiStarUp.Get(row->StarType, Byte(star)),
                 request.m_nMode == kWithDiamonds ? &CTblGuaZaiStarUp::CItem::StarMaterial2
                                                  : &CTblGuaZaiStarUp::CItem::StarMaterial1);
}

static void mountCosts(SampleServer& server) {
  server.Charge(
      [](const tagGMPKG_GUAZAI_LEVELUP_REQ& request) { return SampleItems(request.m_oVecSrcItem); });
  server.Charge([](const tagGMPKG_GUAZAI_AWAKE_REQ& request) { return SampleItems(request.m_oVecSrcItem); });
  server.Charge([](const tagGMPKG_GUAZAI_STARUP_REQ& request) { return starCost(request); });
  server.Charge([](const tagGMPKG_GUAZAI_EVOLUTIONUP_REQ& request) {
    return ItemsIn(mountRow(request.m_nPosition), &CTblGuaZai::CItem::EvolutionUpNeed);
  });
  // The first of what a quality needs are mounts, which the request names.
  server.Charge([](const tagGMPKG_GUAZAI_QUALITYUP_REQ& request) {
    SampleItems price = ItemsIn(mountRow(request.m_nPosition), &CTblGuaZai::CItem::QualityUpNeed);
    if (!price.empty()) price.erase(price.begin());
    return price;
  });
  server.Charge([](const tagGMPKG_GUAZAI_AWAKEUP_REQ& request) {
    const tagGMDT_ITEM* const worn = MountData::GetWornMount(request.m_nPosition);
    return worn ? ItemsIn(g_oTblGuaZaiAwake.Get(request.m_nPosition, worn->m_oMount.m_nAwakeLevel),
                          &CTblGuaZaiAwake::CItem::UpCost)
                : SampleItems();
  });
  server.Charge([](const tagGMPKG_GUAZAI_HECHENG_REQ& request) {
    const auto* const recipe = g_oTblGuaZaiHeCheng.Get(request.m_nMount);
    if (!recipe) return SampleItems();
    return SampleItems{ItemsOf(recipe->Item)[0], ItemsOf(recipe->SpecialItem)[0]};
  });
}

static void mountSamples(SampleServer& server) {
  mountCosts(server);
  server.On([](const tagGMPKG_GUAZAI_PUTON_REQ& request, tagGMPKG_GUAZAI_PUTON_ACK& answer) {
    if (const tagGMDT_ITEM* const worn = MountData::GetWornMount(request.m_nPosition))
      answer.m_oBagItem = *worn;
    if (const tagGMDT_ITEM* const spare = player().GetItemBySlot(request.m_nSlot)) answer.m_oMount = *spare;
    answer.m_oBagItem.m_nSlot = request.m_nSlot;
    answer.m_oMount.m_nSlot = request.m_nPosition;
    SampleServer::Get().Book(answer.m_oBagItem);
  });
  server.On([](const tagGMPKG_GUAZAI_LEVELUP_REQ& request, tagGMPKG_GUAZAI_LEVELUP_ACK& answer) {
    tagGMDT_GUAZAI& mount = mountIn(answer, request.m_nPosition);
    mount.m_nExp += expIn(request.m_oVecSrcItem);
    while (mount.m_nLevel < 5 && mount.m_nExp >= 200 * mount.m_nLevel) mount.m_nExp -= 200 * mount.m_nLevel++;
  });
  server.On([](const tagGMPKG_GUAZAI_QUALITYUP_REQ& request, tagGMPKG_GUAZAI_QUALITYUP_ACK& answer) {
    mountIn(answer, request.m_nPosition);
    ++answer.m_oMount.m_nItem;
    for (const Word slot : request.m_oVecSrcPos) Keep({slot});
  });
  server.On([](const tagGMPKG_GUAZAI_EVOLUTIONUP_REQ& request, tagGMPKG_GUAZAI_EVOLUTIONUP_ACK& answer) {
    mountIn(answer, request.m_nPosition);
    ++answer.m_oMount.m_nItem;
  });
  server.On([](const tagGMPKG_GUAZAI_STARUP_REQ& request, tagGMPKG_GUAZAI_STARUP_ACK& answer) {
    tagGMDT_GUAZAI& mount = mountIn(answer, request.m_nPosition);
    const int steps = 4 * mount.m_nStar + mount.m_nStarExp / 25 + 1;
    mount.m_nStar = Word(steps / 4);
    mount.m_nStarExp = steps % 4 * 25;
    mount.m_oVecStarProps = {{3, 5 * steps}, {1, 100 * mount.m_nStar}};
  });
  server.On([](const tagGMPKG_GUAZAI_AWAKE_REQ& request, tagGMPKG_GUAZAI_AWAKE_ACK& answer) {
    tagGMDT_GUAZAI& mount = mountIn(answer, request.m_nPosition);
    if (!g_oTblGuaZaiAwake.Get(request.m_nPosition, Word(mount.m_nAwakeLevel + 1))) return Refuse(answer);
    mount.m_nAwakeExp += expIn(request.m_oVecSrcItem);
  });
  server.On([](const tagGMPKG_GUAZAI_AWAKEUP_REQ& request, tagGMPKG_GUAZAI_AWAKEUP_ACK& answer) {
    tagGMDT_GUAZAI& mount = mountIn(answer, request.m_nPosition);
    ++mount.m_nAwakeLevel;
    mount.m_nAwakeExp = 0;
  });
  server.On([](const tagGMPKG_GUAZAI_HECHENG_REQ& request, tagGMPKG_GUAZAI_HECHENG_ACK& answer) {
    answer.m_oVecGetItems = Gain({{request.m_nMount, 1}});
  });
}

// --- Commanders and skins ---

static tagGMDT_COMMANDER& commanderIn(auto& answer, Word id) {
  const tagGMDT_COMMANDER* const owned = player().m_oLeader.GetDriverByID(id);
  return answer.m_oCommander = owned ? *owned : tagGMDT_COMMANDER{id, 0, 1, 0};
}

template <class Request>
static void chargeTrack(SampleServer& server, int kind) {
  server.Charge([kind](const Request& request) {
    const auto* const cost = commanders::Track(commanders::RecordOf(request.m_nCommander), kind).cost;
    return cost ? ItemsOf(*cost) : SampleItems();
  });
}

static void commanderSamples(SampleServer& server) {
  chargeTrack<tagGMPKG_COMMANDER_LEVELUP_REQ>(server, commanders::Track::kLevel);
  chargeTrack<tagGMPKG_COMMANDER_QUALITYUP_REQ>(server, commanders::Track::kQuality);
  chargeTrack<tagGMPKG_COMMANDER_STARUP_REQ>(server, commanders::Track::kStar);
  server.Charge([](const tagGMPKG_COMMANDER_ACTIVE_REQ& request) {
    return ItemsIn(g_oTblCommander.Get(request.m_nCommander), &CTblCommander::CItem::ActiveNeed);
  });
  server.On([](const tagGMPKG_COMMANDER_ACTIVE_REQ& request, tagGMPKG_COMMANDER_ACTIVE_ACK& answer) {
    commanderIn(answer, request.m_nCommander);
  });
  server.On([](const tagGMPKG_COMMANDER_LEVELUP_REQ& request, tagGMPKG_COMMANDER_LEVELUP_ACK& answer) {
    ++commanderIn(answer, request.m_nCommander).m_nLevel;
  });
  server.On([](const tagGMPKG_COMMANDER_QUALITYUP_REQ& request, tagGMPKG_COMMANDER_QUALITYUP_ACK& answer) {
    ++commanderIn(answer, request.m_nCommander).m_nQuality;
  });
  server.On([](const tagGMPKG_COMMANDER_STARUP_REQ& request, tagGMPKG_COMMANDER_STARUP_ACK& answer) {
    ++commanderIn(answer, request.m_nCommander).m_nStar;
  });
  server.On([](const tagGMPKG_COMMANDER_BATTLEFIELD_ACTIVE_REQ& request,
               tagGMPKG_COMMANDER_BATTLEFIELD_ACTIVE_ACK& answer) {
    answer.m_oBattleField = {request.m_nPosition};
  });
  server.On([](const tagGMPKG_COMMANDER_BATTLEFIELD_PUTON_REQ& request,
               tagGMPKG_COMMANDER_BATTLEFIELD_PUTON_ACK& answer) {
    answer = {0,
              request.m_nPosition,
              {request.m_nPosition, request.m_nCommander},
              Word(request.m_nCommander % 4 + 1)};  // one of the four heads
  });
}

// The first one is the player's from the start.
static void listSkins(tagGMDT_MEMBER_SKIN_BAG& bag, Word gained = 721) {
  for (const auto& row : g_oTblMemberSkin.Rows()) {
    const Word star = MemberSkinData::GetInstance()->GetSkinData(row.SkinID);
    if (star != MemberSkinData::kNone) {
      bag.m_oVecMemberSkin.push_back({row.SkinID, star});
    } else if (row.SkinID == gained) {
      bag.m_oVecMemberSkin.push_back({gained, 0});
    }
  }
}

static void skinCosts(SampleServer& server) {
  server.Charge([](const tagGMPKG_MEMBER_SKIN_ACTIVE_REQ& request) {
    return ItemsIn(g_oTblMemberSkin.Get(request.m_nSkin), &CTblMemberSkin::CItem::Cost);
  });
  server.Charge([](const tagGMPKG_MEMBER_SKIN_STARUP_REQ& request) {
    const Word star = MemberSkinData::GetInstance()->GetSkinData(request.m_nSkin);
    return ItemsIn(g_oTblMemberSkinStar.Get(request.m_nSkin, star), &CTblMemberSkinStar::CItem::Cost);
  });
  server.Charge([](const tagGMPKG_DRESS_GET_REQ& request) {
    return ItemsIn(g_oTblDress.Get(request.m_nDress), &CTblDress::CItem::Open);
  });
  server.Charge([](const tagGMPKG_DRESS_UP_REQ& request) {
    const auto* const row = g_oTblDress.Get(request.m_nDress);
    const auto* const owned = player().m_oDressBag.GetDress(request.m_nDress);
    if (!row || !owned) return SampleItems();
    return ItemsIn(g_oTblDressType.Get(row->Type, owned->m_nLevel), &CTblDressType::CItem::Advance);
  });
}

static void skinSamples(SampleServer& server) {
  skinCosts(server);
  server.On([](const tagGMPKG_MEMBER_SKIN_DATA_REQ&, tagGMPKG_MEMBER_SKIN_DATA_ACK& answer) {
    listSkins(answer.m_oPlaneSkinBag);
  });
  server.On([](const tagGMPKG_MEMBER_SKIN_ACTIVE_REQ& request, tagGMPKG_MEMBER_SKIN_ACTIVE_ACK& answer) {
    listSkins(answer.m_oPlaneSkinBag, answer.m_nSkin = request.m_nSkin);
  });
  server.On([](const tagGMPKG_MEMBER_SKIN_LOAD_REQ& request, tagGMPKG_MEMBER_SKIN_LOAD_ACK& answer) {
    (answer.m_oPlane = CGMMember(request.m_nPlane)).m_nSkin = request.m_nSkin;
  });
  server.On([](const tagGMPKG_MEMBER_SKIN_UNLOAD_REQ& request, tagGMPKG_MEMBER_SKIN_UNLOAD_ACK& answer) {
    (answer.m_oPlane = CGMMember(request.m_nPlane)).m_nSkin = 0;
  });
  server.On([](const tagGMPKG_MEMBER_SKIN_STARUP_REQ& request, tagGMPKG_MEMBER_SKIN_STARUP_ACK& answer) {
    answer = {0, request.m_nSkin, Word(MemberSkinData::GetInstance()->GetSkinData(request.m_nSkin) + 1)};
  });
  server.On([](const tagGMPKG_DRESS_GET_REQ& request, tagGMPKG_DRESS_GET_ACK& answer) {
    answer.m_oDress = {request.m_nDress, 0};
  });
  server.On([](const tagGMPKG_DRESS_UP_REQ& request, tagGMPKG_DRESS_UP_ACK& answer) {
    const auto* const owned = player().m_oDressBag.GetDress(request.m_nDress);
    if (!owned) return Refuse(answer);
    answer.m_oDress = {request.m_nDress, Word(owned->m_nLevel + 1)};
  });
  server.On([](const tagGMPKG_DRESS_WEAR_REQ& request, tagGMPKG_DRESS_WEAR_ACK& answer) {
    answer = {0, request.m_nPlane, request.m_nDress};
  });
}

void planeSamples(SampleServer& server) {
  tagGMDT_PLAYER& account = server.account;
  for (Word plane = 710; plane <= 713; ++plane) account.m_oPlaneBag.m_oVecMembers.push_back(newPlane(plane));
  account.m_oLineUpBag.m_oLineUp.m_nSupport[0] = 711;
  account.m_oLineUpBag.m_nLevel = 1;
  account.m_oMountBag.m_oVecGuaZais = {newMount(1, 5313), newMount(2, 5321)};
  auto& items = account.m_oItemBag.m_oVecItems;
  for (const int mount : {5311, 5321, 5323, 5331}) items.push_back(newMount(items.size(), mount));
  for (const Word item : {23, 24, 39, 501, 502, 1001, 1002, 1003, 1004, 1005, 1006, 1007, 1008, 1012, 1013})
    server.Give(item, 60);
  account.m_oLeader.m_oCommanderBag.m_oVecCommander = {{1, 0, 2, 2}, {2, 0, 1, 0}};
  account.m_oLeader.m_oCommanderBag.m_oVecBattleField = {{1, 1}, {2, 0}};
  planeGrowthSamples(server);
  weaponAndLineUpSamples(server);
  mountSamples(server);
  commanderSamples(server);
  skinSamples(server);
}
