// The base: work takes its time, and resources are spent.
#include "features/building/building_rules.h"
#include "features/building/building_shen_bing_data.h"
#include "features/building/building_task_data.h"
#include "host/samples/grants.h"
#include "net/packets/build.h"
#include "tables/picks.h"

namespace {
constexpr size_t kQueues = 3;  // of each building

tagGMDT_BUILD_VALUE afterPaying(const std::vector<tagSTblItemCount>& costs) {
  tagGMDT_BUILD_VALUE value = Buildings().m_oValue;
  for (const auto& [item, count] : costs)
    (item == 30 ? value.m_nIron : item == 31 ? value.m_nCopper : value.m_nCrystal) -= Int(count);
  return value;
}

// An item saves five minutes; diamonds save all.
void shorten(Dword& end, Word item) { end = item ? std::max(ServerNow(), end - 300) : ServerNow(); }

template <class Request>
void chargeSpeedUp(SampleServer& server, BuildingType kind) {
  server.Charge([kind](const Request& request) {
    const int64_t left = int64_t{GetFinishTime(kind, request.m_nWork)} - ServerNow();
    if (request.m_nItem) return SampleItems{{request.m_nItem, 1}};
    return Diamonds(GetSpeedUpPrice(std::max<int64_t>(left, 0)));
  });
}

void speedUps(SampleServer& server) {
  chargeSpeedUp<tagGMPKG_BUILD_SPEEDUP_REQ>(server, kBaseBuild);
  chargeSpeedUp<tagGMPKG_BUILD_RES_SPEEDUP_REQ>(server, kResBuild);
  chargeSpeedUp<tagGMPKG_BUILD_TECH_SPEEDUP_REQ>(server, kTechBuild);
  chargeSpeedUp<tagGMPKG_BUILD_EQUIP_SPEEDUP_REQ>(server, kEquipBuild);
}

// --- Mines and technologies ---

void begin(auto& building, Word work, Dword seconds) {
  building.m_oVecSubQueue.push_back(
      {.m_nQueue = Byte(work), .m_nBuild = work, .m_nEndTime = ServerNow() + seconds});
}

void drop(auto& building, Word work) {
  std::erase_if(building.m_oVecSubQueue, [=](const tagGMDT_QUEUE& queue) { return queue.m_nBuild == work; });
}

// What the level brings, as its window shows it.
void grow(tagGMDT_BUILD_VALUE& base, tagGMDT_RESBUILD& area, Word id) {
  const auto* const mine = g_oTblBuildRes.Get(id);
  const auto* const level = mine ? MineLevelOf(*mine) : nullptr;
  if (!level) return;
  base.m_nProsperity += Int(level->Boom);
  (mine->ResType == 1   ? area.m_nIronPerHour
   : mine->ResType == 2 ? area.m_nCopperPerHour
                        : area.m_nCrystalPerHour) += Int(level->Production);
}
void grow(tagGMDT_BUILD_VALUE& base, const tagGMDT_TECHBUILD&, Word id) {
  if (const auto* tech = TechRowOf(id)) base.m_nProsperity += Int(tech->Boom);
}

void finishDue(tagGMDT_BUILD_VALUE& base, auto& building) {
  for (const tagGMDT_QUEUE& queue : std::vector(building.m_oVecSubQueue)) {
    if (queue.m_nEndTime > ServerNow()) continue;
    grow(base, building, queue.m_nBuild);
    auto* const built = tables::firstOf(building.m_oVecSubBuild, &tagGMDT_BUILD::m_nSubBuild, queue.m_nBuild);
    if (built)
      ++built->m_nLevel;
    else
      building.m_oVecSubBuild.push_back({queue.m_nBuild, 2});
    drop(building, queue.m_nBuild);
  }
}

void speedUp(auto& building, const auto& request, auto& answer) {
  answer.m_oValue = Buildings().m_oValue;
  auto* const queue = tables::firstOf(building.m_oVecSubQueue, &tagGMDT_QUEUE::m_nBuild, request.m_nWork);
  if (!queue) return Refuse(answer);  // it is finished
  shorten(queue->m_nEndTime, request.m_nItem);
  finishDue(answer.m_oValue, building);
}

void mines(SampleServer& server) {
  server.On([](const tagGMPKG_BUILD_RES_UNLOCK_REQ& request, tagGMPKG_BUILD_RES_UNLOCK_ACK& answer) {
    answer.m_oValue = Buildings().m_oValue;
    answer.m_oResBuild = Buildings().m_oResBuild;
    answer.m_oResBuild.m_oVecSubBuild.push_back({request.m_nSubBuild, 1});
    grow(answer.m_oValue, answer.m_oResBuild, request.m_nSubBuild);
  });
  server.On([](const tagGMPKG_BUILD_RES_UPGRADE_REQ& request, tagGMPKG_BUILD_RES_UPGRADE_ACK& answer) {
    const auto* const mine = g_oTblBuildRes.Get(request.m_nSubBuild);
    const auto* const level = mine ? MineLevelOf(*mine) : nullptr;
    if (!level || Buildings().m_oResBuild.m_oVecSubQueue.size() >= kQueues) return Refuse(answer);
    answer.m_oValue = afterPaying(level->Cost);
    begin(answer.m_oResBuild = Buildings().m_oResBuild, mine->ID, level->BuildTime);
  });
  server.On([](const tagGMPKG_BUILD_RES_SPEEDUP_REQ& request, tagGMPKG_BUILD_RES_SPEEDUP_ACK& answer) {
    speedUp(answer.m_oResBuild = Buildings().m_oResBuild, request, answer);
  });
  server.On([](const tagGMPKG_BUILD_RES_CANCEL_REQ& request, tagGMPKG_BUILD_RES_CANCEL_ACK& answer) {
    answer.m_oValue = Buildings().m_oValue;
    drop(answer.m_oResBuild = Buildings().m_oResBuild, request.m_nSubBuild);
  });
}

void technologies(SampleServer& server) {
  server.On([](const tagGMPKG_BUILD_TECH_UPGRADE_REQ& request, tagGMPKG_BUILD_TECH_UPGRADE_ACK& answer) {
    const auto* const tech = TechRowOf(request.m_nSubBuild);
    if (!tech || Buildings().m_oTechBuild.m_oVecSubQueue.size() >= kQueues) return Refuse(answer);
    answer.m_oValue = afterPaying(tech->Cost);
    begin(answer.m_oTechBuild = Buildings().m_oTechBuild, tech->ID, tech->BuildTime);
  });
  server.On([](const tagGMPKG_BUILD_TECH_SPEEDUP_REQ& request, tagGMPKG_BUILD_TECH_SPEEDUP_ACK& answer) {
    speedUp(answer.m_oTechBuild = Buildings().m_oTechBuild, request, answer);
  });
  server.On([](const tagGMPKG_BUILD_TECH_CANCEL_REQ& request, tagGMPKG_BUILD_TECH_CANCEL_ACK& answer) {
    answer.m_oValue = Buildings().m_oValue;
    drop(answer.m_oTechBuild = Buildings().m_oTechBuild, request.m_nSubBuild);
  });
}

// --- The buildings: each has the queue of its own number ---

void buildings(SampleServer& server) {
  server.On([](const tagGMPKG_BUILD_UPGRADE_REQ& request, tagGMPKG_BUILD_UPGRADE_ACK& answer) {
    const auto* const row = BuildRowOf(request.m_nBuild);
    if (!row || Buildings().m_oVecMainQueue.size() >= kQueues) return Refuse(answer);
    CountTask(kBuildTask);
    answer.m_oValue = afterPaying(row->Cost);
    answer.m_oQueue = {Byte(row->ID), row->ID, Word(row->Level + 1), ServerNow() + row->BuildTime};
  });
  server.On([](const tagGMPKG_BUILD_SPEEDUP_REQ& request, tagGMPKG_BUILD_SPEEDUP_ACK& answer) {
    const tagGMDT_QUEUE* const queue = Buildings().GetQueueByID(request.m_nWork);
    if (!queue) return Refuse(answer);
    answer.m_oValue = Buildings().m_oValue;
    answer.m_oQueue = *queue;
    shorten(answer.m_oQueue.m_nEndTime, request.m_nItem);
    if (answer.m_oQueue.m_nEndTime > ServerNow()) return;
    answer.m_oQueue.m_nEndTime = 0;
    answer.m_oValue.m_nProsperity += Int(Buildings().GetBagByType(queue->m_nBuild)->GetBoom());
  });
  server.On([](const tagGMPKG_BUILD_CANCEL_REQ& request, tagGMPKG_BUILD_CANCEL_ACK& answer) {
    answer.m_oValue = Buildings().m_oValue;
    answer.m_oQueue = {Byte(request.m_nBuild), request.m_nBuild};
  });
  server.On([](const tagGMPKG_BUILD_BAG_REQ&, tagGMPKG_BUILD_NTF& answer) {
    CGMBuildingBag base = Buildings();
    for (const tagGMDT_QUEUE& queue : Buildings().m_oVecMainQueue) {
      if (queue.m_nEndTime > ServerNow()) continue;
      base.m_oValue.m_nProsperity += Int(Buildings().GetBagByType(queue.m_nBuild)->GetBoom());
      base.UpdateQueueByGMDT_QUEUE({queue.m_nQueue, queue.m_nBuild, queue.m_nLevel});
    }
    finishDue(base.m_oValue, base.m_oResBuild);
    finishDue(base.m_oValue, base.m_oTechBuild);
    answer.m_oBuildBag = {base.m_oValue, base.m_oBaseBuild, base.m_oResBuild, base.m_oTechBuild,
                          base.m_oEquipBuild};
    for (const tagGMDT_QUEUE& queue : base.m_oVecMainQueue)
      answer.m_oBuildBag.m_oVecMainQueue.push_back(queue);
  });
}

void factory(SampleServer& server) {
  server.Charge([](const tagGMPKG_BUILD_EQUIP_MAKE_REQ& request) {
    return ItemsIn(g_oTblBuildEquip.Get(request.m_nProduct), &CTblBuildEquip::CItem::Paper);
  });
  server.On([](const tagGMPKG_BUILD_EQUIP_MAKE_REQ& request, tagGMPKG_BUILD_EQUIP_MAKE_ACK& answer) {
    const auto* const recipe = g_oTblBuildEquip.Get(request.m_nProduct);
    answer.m_oEquipBuild = Buildings().m_oEquipBuild;
    if (!recipe || answer.m_oEquipBuild.m_oVecSubQueue.size() >= kQueues) return Refuse(answer);
    answer.m_oValue = afterPaying(recipe->Cost);
    answer.m_oEquipBuild.m_oVecSubQueue.push_back({recipe->ID, ServerNow() + recipe->CostTime});
  });
  server.Charge([](const tagGMPKG_BUILD_EQUIP_REWARD_GET_REQ& request) {
    const auto stages = BuildEquipRewardsOf(Buildings().m_oEquipBuild.m_nLevel);
    return DiamondsIn(tables::firstOf(stages, &CTblBuildEquipReward::CItem::ID, request.m_nReward),
                      &CTblBuildEquipReward::CItem::CostDiamond);
  });
  server.On([](const tagGMPKG_BUILD_EQUIP_REWARD_RESET_REQ&, tagGMPKG_BUILD_EQUIP_REWARD_RESET_ACK& answer) {
    answer.m_nReset = Byte(Buildings().m_oEquipBuild.m_nReset + 1);
  });
  server.On([](const tagGMPKG_BUILD_EQUIP_SPEEDUP_REQ& request, tagGMPKG_BUILD_EQUIP_SPEEDUP_ACK& answer) {
    answer.m_oEquipBuild = Buildings().m_oEquipBuild;
    auto* const queue = tables::firstOf(answer.m_oEquipBuild.m_oVecSubQueue, &tagGMDT_EQUIPQUEUE::m_nProduct,
                                        request.m_nWork);
    if (!queue || queue->m_nEndTime <= ServerNow()) return Refuse(answer);  // it is finished
    shorten(queue->m_nEndTime, request.m_nItem);
  });
  server.On([](const tagGMPKG_BUILD_EQUIP_GET_REQ& request, tagGMPKG_BUILD_EQUIP_GET_ACK& answer) {
    answer.m_oEquipBuild = Buildings().m_oEquipBuild;
    std::erase_if(answer.m_oEquipBuild.m_oVecSubQueue,
                  [&](const tagGMDT_EQUIPQUEUE& queue) { return queue.m_nProduct == request.m_nProduct; });
    if (const auto* recipe = g_oTblBuildEquip.Get(request.m_nProduct))
      answer.m_oVecItem = Gain({{recipe->ItemID, 1}});
  });
  server.On(
      [](const tagGMPKG_BUILD_EQUIP_REWARD_GET_REQ& request, tagGMPKG_BUILD_EQUIP_REWARD_GET_ACK& answer) {
        if (Buildings().m_oEquipBuild.IsExistedReward(request.m_nReward)) return Refuse(answer);
        answer.m_oVecReward = Buildings().m_oEquipBuild.m_oVecReward;
        answer.m_oVecReward.push_back(request.m_nReward);
        for (const auto& stage : BuildEquipRewardsOf(Buildings().m_oEquipBuild.m_nLevel)) {
          if (stage.ID == request.m_nReward) answer.m_oVecItem = Gain(ItemsOf(stage.Item));
        }
      });
}

// --- Divine weapons ---

tagGMDT_BUILD_SHENBING& weaponOf(const auto& request, auto& answer) {
  return answer.m_oShenBing = BuildingShenBingData::getShenBingDataByType(request.m_nBuild);
}

void weaponCosts(SampleServer& server) {
  server.Charge([](const tagGMPKG_BUILD_SHENBING_ACTIVE_REQ& request) {
    return ItemsIn(g_oTblShenBing.Get(Byte(request.m_nBuild)), &CTblShenBing::CItem::ActiveCost);
  });
  server.Charge([](const tagGMPKG_BUILD_SHENBING_LEVELUP_REQ& request) {
    const Word level = BuildingShenBingData::getShenBingDataByType(request.m_nBuild).m_nLevel;
    const auto* const row = g_oTblShenBingLevel.Get(Byte(request.m_nBuild), level);
    SampleItems price = ItemsIn(row, &CTblShenBingLevel::CItem::UpCostItem);
    if (row) price.push_back({BuildingShenBingData::kZhjyItem, Int(row->UpCostZhjy)});
    return price;
  });
  server.Charge([](const tagGMPKG_BUILD_SHENBING_QUALITYUP_REQ& request) {
    const Word quality = BuildingShenBingData::getShenBingDataByType(request.m_nBuild).m_nQuality;
    return ItemsIn(g_oTblShenBingQuality.Get(Byte(request.m_nBuild), quality),
                   &CTblShenBingQuality::CItem::UpCost);
  });
  server.Charge([](const tagGMPKG_BUILD_SHENBING_YUANSHI_PUT_REQ& request) {
    return request.m_nYuanShi ? SampleItems{{request.m_nYuanShi, 1}} : SampleItems();
  });
  server.Charge([](const tagGMPKG_BUILD_SHENBING_YUANSHI_COM_REQ& request) {
    const auto* const recipe = g_oTblYuanShiCom.Get(request.m_nRecipe);
    SampleItems price = ItemsIn(recipe, &CTblYuanShiCom::CItem::Item);
    if (recipe && recipe->SpecialItem.ItemID) price.push_back(ItemsOf(recipe->SpecialItem)[0]);
    return price;
  });
}

void weapons(SampleServer& server) {
  weaponCosts(server);
  server.On([](const tagGMPKG_BUILD_SHENBING_ACTIVE_REQ&, tagGMPKG_BUILD_SHENBING_ACTIVE_ACK& answer) {
    answer.m_oShenBing = {.m_nActiveFlag = 1, .m_nLevel = 1};
  });
  server.On([](const tagGMPKG_BUILD_SHENBING_LEVELUP_REQ& request,
               tagGMPKG_BUILD_SHENBING_LEVELUP_ACK& answer) { ++weaponOf(request, answer).m_nLevel; });
  server.On([](const tagGMPKG_BUILD_SHENBING_QUALITYUP_REQ& request,
               tagGMPKG_BUILD_SHENBING_QUALITYUP_ACK& answer) { ++weaponOf(request, answer).m_nQuality; });
  server.On([](const tagGMPKG_BUILD_SHENBING_YUANSHI_PUT_REQ& request,
               tagGMPKG_BUILD_SHENBING_YUANSHI_PUT_ACK& answer) {
    auto& sockets = weaponOf(request, answer).m_oVecYuanShi;
    if (const Word before = BuildingShenBingData::GetStoneAt(request.m_nBuild, request.m_nPosition))
      Gain({{before, 1}});
    std::erase_if(sockets, [&](const auto& socket) { return socket.m_nPosition == request.m_nPosition; });
    if (request.m_nYuanShi) sockets.push_back({request.m_nPosition, request.m_nYuanShi});
  });
  server.On([](const tagGMPKG_BUILD_SHENBING_YUANSHI_COM_REQ& request,
               tagGMPKG_BUILD_SHENBING_YUANSHI_COM_ACK& answer) {
    answer.m_oVecShowItem = Gain({{request.m_nRecipe, 1}});
  });
}

void baseTasks(SampleServer& server) {
  server.On([](const tagGMPKG_BUILD_TASK_DATA_REQ&, tagGMPKG_BUILD_TASK_DATA_ACK& answer) {
    const std::pair<Byte, size_t> chains[] = {{1, Buildings().m_oResBuild.m_oVecSubBuild.size()},
                                              {13, Buildings().m_oBaseBuild.m_nLevel}};
    for (const auto& [chain, progress] : chains) {
      const auto* const known = BuildingTaskData::GetInstance()->GetTaskByType(chain);
      answer.m_oVecTasks.push_back({chain, known ? known->m_nStep : Byte(0), Dword(progress)});
    }
  });
  server.On([](const tagGMPKG_BUILD_TASK_REWARD_REQ& request, tagGMPKG_BUILD_TASK_REWARD_ACK& answer) {
    const BuildingTaskData& tasks = *BuildingTaskData::GetInstance();
    if (!tasks.IsClaimable(request.m_nTask)) return Refuse(answer);
    const auto* const step = tasks.GetTaskInfoByType(request.m_nTask);
    answer.m_oTask = {step->Type, step->ID, tasks.GetTaskByType(request.m_nTask)->m_nProgress};
    answer.m_oVecItem = Gain(ItemsOf(step->Reward));
  });
}
}  // namespace

void buildingSamples(SampleServer& server) {
  tagGMDT_BUILD_BAG& base = server.account.m_oBuildBag;
  base.m_oValue.m_nCapacity = 20'000;
  base.m_oValue.m_nProsperity = 420;
  base.m_oBaseBuild.m_oShenBing = {.m_nActiveFlag = 1, .m_nLevel = 1};
  base.m_oResBuild.m_nIronPerHour = 360;
  base.m_oResBuild.m_oVecSubBuild.push_back({1, 3});
  for (const Word item : {46001, 46002, 46003, 46004}) server.Give(item, 12);
  server.Give(BuildingShenBingData::kZhjyItem, 300);
  for (Word stone = 46011; stone <= 46017; ++stone) server.Give(stone, 7);
  for (const auto add : {speedUps, buildings, mines, technologies, factory, weapons, baseTasks}) add(server);
}
