// The flying chess, the exploration of the galaxy and the patrol.
#include <algorithm>
#include <cstdlib>

#include "features/chess/chess_rules.h"
#include "features/explore/galaxy_explore_data.h"
#include "features/patrol/interstellar_patrol_data.h"
#include "host/samples/grants.h"
#include "net/packets/exploration.h"
#include "net/packets/flying_chess.h"
#include "tables/base_tables.h"
#include "tables/picks.h"
#include "tables/plane_tables.h"

// --- The board ---

static const tagGMDT_FLYING_CHESS_BAG& board() { return player().m_oFlyingChessBag; }

constexpr Byte kBattleCell = 1, kChestCell = 3;

static void throwDie(const tagGMPKG_FLYING_CHESS_GO_REQ& request, tagGMPKG_FLYING_CHESS_GO_ACK& answer) {
  constexpr Byte kGoal = 56;
  if (board().m_nDice < request.m_nCount) return Refuse(answer);
  tagGMDT_FLYING_CHESS_BAG& bag = answer.m_oFlyingChessBag = board();
  tagGMDT_FLYING_CHESS_GO_RESULT& result = answer.m_oGoResult;
  const auto roll = [] { return Byte(std::rand() % 6 + 1); };
  result = {.m_nMultiple = 1, .m_nFace = request.m_nFace ? request.m_nFace : roll(), .m_nSuccessFlag = 1};
  for (Byte color = 0; color < bag.m_oVecPos.size(); ++color) {
    for (int steps = color ? roll() : result.m_nFace; steps > 0 && bag.m_oVecPos[color] < kGoal; --steps)
      result.m_oVecPathReport.push_back({color, ++bag.m_oVecPos[color]});
  }
  result.m_nCell = bag.m_oVecPos[0] % 5;
  if (bag.m_oVecPos[0] == kGoal) {
    answer.m_oEncounterResult = {100, 50, 1};
    bag.m_nPoint += 100;
    Gain({{kChessHonor, 50}});
    bag.m_oVecPos.assign(4, 0);
  }
  answer.m_nCount = request.m_nCount;
  answer.m_oMultipleGoResult = {{kChestCell}, {4}};
  if (result.m_nCell == kBattleCell || request.m_nCount > 1) answer.m_oVecItem = Gain({{1002, 2}});
  bag.m_nDice -= request.m_nCount;
  bag.m_nPoint += answer.m_nGainPoint = 10 * request.m_nCount;
  Gain({{kChessHonor, Int(answer.m_nGainHonor = 5 * request.m_nCount)}});
  bag.m_nHonor = Dword(SampleServer::Get().Held(kChessHonor));
  if (request.m_nFace) {
    if (bag.m_nRemoteDice) {
      --bag.m_nRemoteDice;
    } else {
      ++bag.m_nRemoteDiceBought;
    }
  }
}

static Int honor() { return SampleServer::Get().Held(kChessHonor); }

static void chessCosts(SampleServer& server) {
  server.Charge([](const tagGMPKG_FLYING_CHESS_BUY_REQ& request) {
    const auto* const cell = g_oTblFlyingChess.Get(kChestCell);  // ten throws have only passed it
    return cell && request.m_nKind == kChessChest
               ? Diamonds(GetBuyChestCost(cell->RefreshID, request.m_nCount))
               : SampleItems();
  });
  server.Charge([](const tagGMPKG_FLYING_CHESS_BUY_DICE_REQ& request) {
    return Diamonds(GetBuyDiceCost(request.m_nCount));
  });
  // A die that falls as the player likes.
  server.Charge([](const tagGMPKG_FLYING_CHESS_GO_REQ& request) {
    const bool paid = request.m_nFace && board().m_nRemoteDice == 0;
    return paid ? DiamondsIn(g_oTblSpBuy.Get(Byte(board().m_nRemoteDiceBought + 1)),
                             &CTblSpBuy::CItem::BuyRemoteDiceDiamondCost)
                : SampleItems();
  });
}

static void chessSamples(SampleServer& server) {
  server.account.m_oFlyingChessBag = {.m_oVecPos = {5, 0, 12, 52}, .m_nDice = 25, .m_nPoint = 155};
  chessCosts(server);
  server.On([](const tagGMPKG_FLYING_CHESS_GO_REQ& request, tagGMPKG_FLYING_CHESS_GO_ACK& answer) {
    throwDie(request, answer);
  });
  server.On([](const tagGMPKG_FLYING_CHESS_PAPER_REQ& request, tagGMPKG_FLYING_CHESS_PAPER_ACK& answer) {
    answer = {.m_nRightFlag = request.m_nAnswer == 2, .m_oVecItem = Gain({{1001, 5}})};
  });
  server.On([](const tagGMPKG_FLYING_CHESS_BUY_REQ& request, tagGMPKG_FLYING_CHESS_BUY_ACK& answer) {
    answer = {.m_nKind = request.m_nKind, .m_oVecItem = Gain({{1003, request.m_nCount}})};
  });
  server.On(
      [](const tagGMPKG_FLYING_CHESS_BUY_DICE_REQ& request, tagGMPKG_FLYING_CHESS_BUY_DICE_ACK& answer) {
        answer = {0, Byte(board().m_nDiceBought + request.m_nCount), Word(board().m_nDice + request.m_nCount),
                  board().m_nRemoteDiceBought, board().m_nRemoteDice};
      });
  server.On(
      [](const tagGMPKG_FLYING_CHESS_EXCHANGE_REQ& request, tagGMPKG_FLYING_CHESS_EXCHANGE_ACK& answer) {
        if (request.m_oVecID.empty()) return Refuse(answer);
        answer = {0, request.m_oVecID, Dword(honor()), board().m_oVecExchangedReward};
        for (const Byte reward : request.m_oVecID) {
          answer.m_oVecExchangedReward.push_back(reward);
          const auto* const row = g_oTblFlyingChessIntegrationReward.Get(reward);
          for (const auto& item : Gain(row, &CTblFlyingChessIntegrationReward::CItem::Reward))
            answer.m_oVecRewardItem.push_back(item);
        }
      });
}

// --- The galaxy: a hunt is on at first ---

static tagGMDT_EXPLORE_BAG galaxyBag() {
  const Dword now = ServerNow();
  tagGMDT_EXPLORE_BAG bag = GalaxyExploreData::GetInstance()->m_oBag;
  if (bag.m_nArea == 0)
    bag = {1, 6, 12, now + 600, now + 900, 0, {{41002, 12}, {41003, 10}, {41004, 3}, {41005, 1}, {41006, 1}}};
  for (; bag.m_nRecoverTime <= now; bag.m_nRecoverTime += 600)
    bag.m_nStamina += bag.m_nStamina < GalaxyExploreData::GetStaminaLimit();
  return bag;
}

void DrinkStamina(int drinks) {
  constexpr int kEach = 10;
  tagGMPKG_EXPLORE_DATA_ACK notice{.m_oExploreBag = galaxyBag()};
  notice.m_oExploreBag.m_nStamina += Word(kEach * drinks);
  SampleServer::Get().Send(notice);
}

static void galaxySamples(SampleServer& server) {
  server.Charge([](const tagGMPKG_EXPLORE_GEM_REQ&) {
    return DiamondsIn(galaxy().GetNextDraw(), &CTblExploreGemCost::CItem::Diamond);
  });
  server.On([](const tagGMPKG_EXPLORE_DATA_REQ&, tagGMPKG_EXPLORE_DATA_ACK& answer) {
    answer.m_oExploreBag = galaxyBag();
  });
  server.On([](const tagGMPKG_EXPLORE_SELECT_AREA_REQ& request, tagGMPKG_EXPLORE_SELECT_AREA_ACK& answer) {
    answer.m_oExploreBag = galaxyBag();
    answer.m_oExploreBag.m_nArea = request.m_nArea;
  });
  server.On([](const tagGMPKG_EXPLORE_REQ&, tagGMPKG_EXPLORE_ACK& answer) {
    const auto* const area = galaxy().GetArea();
    if (!area) return Refuse(answer);
    Gain(Gold(area->Gold));
    GainExp(area->Exp);
    answer = {0, galaxyBag(), answer.kValues, {1, Int(area->Exp), Int(area->Gold), Account().m_nGold}};
    ++answer.m_oExploreBag.m_nProgress;
    --answer.m_oExploreBag.m_nStamina;
  });
  server.On([](const tagGMPKG_EXPLORE_REWARD_REQ&, tagGMPKG_EXPLORE_REWARD_ACK& answer) {
    answer.m_oVecItem = Gain(galaxy().GetArea(), &CTblExplore::CItem::Reward);
  });
  server.On([](const tagGMPKG_EXPLORE_GEM_REQ&, tagGMPKG_EXPLORE_GEM_ACK& answer) {
    answer.m_nGemSearched = galaxyBag().m_nGemSearched + 1;
    answer.m_oVecItem = Gain({{1007, 1}});
  });
  server.On([](const tagGMPKG_EXPLORE_OPEN_REQ& request, tagGMPKG_EXPLORE_OPEN_ACK& answer) {
    const auto* const opening = g_oTblExploreTreasure.Get(request.m_nChest);
    if (!opening) return Refuse(answer);
    answer.m_oVecItem = Gain({{1008, Int(opening->CostItems.front().Count)}});
    answer.m_oVecChest = galaxyBag().m_oVecChest;
    for (const auto& [item, count] : opening->CostItems) {
      auto* const held = tables::firstOf(answer.m_oVecChest, &tagGMDT_EXPLORE_CHEST::m_nItem, item);
      if (held) held->m_nCount = std::max(held->m_nCount - Int(count), 0);
      SampleServer::Get().Change(item, -SampleServer::Get().Held(item));  // bought for it
    }
  });
}

// --- The patrol ---

static tagGMDT_PATROL_BAG patrolWith(const tagGMDT_PATROL_TASK& changed) {
  tagGMDT_PATROL_BAG bag = InterstellarPatrolData::GetInstance()->GetPatrolBag();
  if (bag.m_oVecTask.empty()) bag.m_oVecTask = {{1}, {3}};
  for (tagGMDT_PATROL_TASK& task : bag.m_oVecTask) {
    if (task.m_nTask == changed.m_nTask) task = changed;
  }
  return bag;
}

// One that isn't on the list.
static Word newTask(const tagGMDT_PATROL_BAG& bag) {
  for (const auto& row : g_oTblPatrolTask.Rows())
    if (!tables::firstOf(bag.m_oVecTask, &tagGMDT_PATROL_TASK::m_nTask, row.ID)) return row.ID;
  return 0;
}

// With the plane's pieces, which a rare task brings.
static SampleItems patrolReward(Word task, int times) {
  const auto* const row = g_oTblPatrolTask.Get(task);
  const auto* const state = patrol().GetTaskByID(task);
  if (!row || !state) return {};
  const CGMMember plane(state->m_nPlane);
  const auto* const pieces = PatrolFragmentsOf(*row, plane.m_nQuality);
  const auto* const quality = g_oTblMemberQuality.Get(plane.m_nPlane, plane.m_nQuality);
  SampleItems reward = ItemsOf(row->Award, times);
  if (pieces && quality) reward.push_back({quality->QualityUpPiece, Int(pieces->Count) * times});
  return reward;
}

static void patrolCosts(SampleServer& server) {
  server.Charge([](const tagGMPKG_PATROL_SPEEDUP_REQ& request) {
    const auto* const task = patrol().GetTaskByID(request.m_nTask);
    return task ? Diamonds(patrol().GetSpeedUpPrice(patrol().GetSecondsLeft(*task))) : SampleItems();
  });
  server.Charge([](const tagGMPKG_PATROL_END_REQ& request) {
    return request.m_nFlag
               ? DiamondsIn(g_oTblPatrolTask.Get(request.m_nTask), &CTblPatrolTask::CItem::ThreeBonus)
               : SampleItems();
  });
  server.Charge([](const tagGMPKG_PATROL_REFRESH_REQ&) {
    return ItemsIn(patrol().GetTblRefreshItem(), &CTblRefresh::CItem::Cost1);
  });
  server.Charge([](const tagGMPKG_PATROL_BUYSP_REQ&) {
    return DiamondsIn(PatrolSpPrice(patrol().GetPatrolBag().m_nBought),
                      &CTblPatrolMemberSp::CItem::DiamondCost);
  });
}

// A plane that has patrolled has one more point of stamina every ten minutes.
constexpr Dword kRest = 600;

static void restPlanes() {
  constexpr Word kMostStaminaParam = 268;
  const int most = GetParamInt32(kMostStaminaParam);
  for (const auto& plane : player().m_oMemberBag.m_oMembers.GetAll()) {
    tagGMDT_MEMBER_PATROL state = plane->m_oPatrol;
    while (state.m_nRecoverTime && state.m_nRecoverTime <= ServerNow()) {
      state.m_nStamina += state.m_nStamina < most;
      state.m_nRecoverTime = state.m_nStamina < most ? state.m_nRecoverTime + kRest : 0;
    }
    if (state.m_nRecoverTime != plane->m_oPatrol.m_nRecoverTime)
      SampleServer::Get().Send(tagGMPKG_PATROL_MEMBER_RECOVER_NTF{plane->m_nPlane, state});
  }
}

static void patrolSamples(SampleServer& server) {
  patrolCosts(server);
  server.chores.push_back(restPlanes);
  server.On([](const tagGMPKG_PATROL_BUYSP_REQ& request, tagGMPKG_PATROL_BUYSP_ACK& answer) {
    const auto* const offer = PatrolSpPrice(patrol().GetPatrolBag().m_nBought);
    answer.m_nPlane = request.m_nPlane;
    answer.m_oPatrol = CGMMember(request.m_nPlane).m_oPatrol;
    answer.m_oPatrol.m_nStamina += offer ? offer->GetSp : 0;
    answer.m_nBought = patrol().GetPatrolBag().m_nBought + 1;
  });
  server.On([](const tagGMPKG_PATROL_DATA_REQ&, tagGMPKG_PATROL_DATA_ACK& answer) {
    answer.m_oPatrolBag = patrolWith({});
  });
  server.On([](const tagGMPKG_PATROL_START_REQ& request, tagGMPKG_PATROL_START_ACK& answer) {
    const auto* const task = g_oTblPatrolTask.Get(request.m_nTask);
    tagGMDT_MEMBER_PATROL state = CGMMember(request.m_nPlane).m_oPatrol;
    if (!task || state.m_nStamina == 0) return Refuse(answer);
    --state.m_nStamina;
    if (!state.m_nRecoverTime) state.m_nRecoverTime = ServerNow() + kRest;
    answer = {0, patrolWith({request.m_nTask, request.m_nPlane, ServerNow() + 60u * task->Time}),
              request.m_nPlane, state};
  });
  server.On([](const tagGMPKG_PATROL_SPEEDUP_REQ& request, tagGMPKG_PATROL_SPEEDUP_ACK& answer) {
    const auto* const task = InterstellarPatrolData::GetInstance()->GetTaskByID(request.m_nTask);
    answer.m_oPatrolBag = patrolWith({request.m_nTask, task ? task->m_nPlane : Word(0), ServerNow()});
  });
  server.On([](const tagGMPKG_PATROL_END_REQ& request, tagGMPKG_PATROL_END_ACK& answer) {
    const int times = request.m_nFlag ? 3 : 1;
    answer.m_oPatrolBag = patrolWith({request.m_nTask});
    answer.m_oVecItem = Gain(patrolReward(request.m_nTask, times));
    if (const auto* const row = g_oTblPatrolTask.Get(request.m_nTask)) GainExp(Dword(row->Exp * times));
  });
  server.On([](const tagGMPKG_PATROL_REFRESH_REQ&, tagGMPKG_PATROL_REFRESH_ACK& answer) {
    answer.m_oPatrolBag = patrolWith({});
    for (tagGMDT_PATROL_TASK& task : answer.m_oPatrolBag.m_oVecTask)
      if (task.m_nPlane == 0) task.m_nTask = newTask(answer.m_oPatrolBag);
    ++answer.m_oPatrolBag.m_nRefreshed;
  });
}

void exploreSamples(SampleServer& server) {
  chessSamples(server);
  galaxySamples(server);
  patrolSamples(server);
}
