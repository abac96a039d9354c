// Patrols, the exploration of the galaxy, and the board game.
#include "net/packets/exploration.h"
#include "features/patrol/interstellar_patrol_data.h"
#include "handlers/verbs.h"
#include "net/packets/flying_chess.h"
#include "ui/item_got_view.h"

static CGMFlyingChessBag& chess() { return player().m_oFlyingChessBag; }

static void SetPatrolStamina(const auto& r) {
  if (CGMMember* const plane = PlaneOf(r.m_nPlane)) plane->m_oPatrol = r.m_oPatrol;
}

static void ProcGMPKG_PATROL_END_ACK(const tagGMPKG_PATROL_END_ACK& r) {
  if (!Accepted(r)) return;
  Take(r);
  patrol().UpdateBag(r.m_oPatrolBag);
  ItemGotView::ShowWithItems(r.m_oVecItem, r.m_oExtraItem, false);
  Post("NC_INTERSTELLAR_PATROL_EVENT");
}

static void ProcGMPKG_PATROL_BUYSP_ACK(const tagGMPKG_PATROL_BUYSP_ACK& r) {
  if (!Accepted(r)) return;
  SetPatrolStamina(r);
  Take(r);
  patrol().SetBought(r.m_nBought);
  Post("NC_INTERSTELLAR_PATROL_BUY_SP");
  Toast(1000105);
}

std::span<const PacketHandler> explorationHandlers() {
  static constexpr PacketHandler rows[] = {
      On([](tagGMPKG_PATROL_DATA_ACK& r) {
        Accepted(r);
        const bool changed = patrol().IsOutdatedBy(r.m_oPatrolBag);
        patrol().UpdateBag(r.m_oPatrolBag);  // a refusal brings it, too
        if (changed) Post("NC_INTERSTELLAR_PATROL_EVENT");
        Post("NC_INTERSTELLAR_PATROL_BUY_SP");
      }),
      On([](tagGMPKG_PATROL_START_ACK& r) {
        if (Accepted(r)) {
          SetPatrolStamina(r);
          patrol().UpdateBag(r.m_oPatrolBag);
        }
      }),
      On([](tagGMPKG_PATROL_END_ACK& r) { ProcGMPKG_PATROL_END_ACK(r); }),
      On([](tagGMPKG_PATROL_REFRESH_ACK& r) {
        if (!Accepted(r)) return;
        patrol().UpdateBag(r.m_oPatrolBag);
        Take(r);
        Post("NC_INTERSTELLAR_PATROL_EVENT");
        Toast(4000108);
      }),
      On([](tagGMPKG_PATROL_BUYSP_ACK& r) { ProcGMPKG_PATROL_BUYSP_ACK(r); }),
      On([](tagGMPKG_PATROL_SPEEDUP_ACK& r) {
        if (Accepted(r)) {
          Take(r);
          patrol().UpdateBag(r.m_oPatrolBag);
          Post("NC_INTERSTELLAR_PATROL_SPEEDUP");
        }
      }),
      On([](tagGMPKG_PATROL_MEMBER_RECOVER_NTF& r) { SetPatrolStamina(r); }),

      On([](tagGMPKG_EXPLORE_DATA_ACK& r) { Post("RECEIVE_GALAXY_EXPLORE_DATA", r); }),
      Posts<tagGMPKG_EXPLORE_SELECT_AREA_ACK, "RECEIVE_GALAXY_EXPLORE_SEL_AREA">,
      On([](tagGMPKG_EXPLORE_ACK& r) {  // its window gets a refusal, too, and the old items
        Post("RECEIVE_GALAXY_EXPLORE", r);
        if (!Accepted(r)) return;
        if (r.m_nRewardKind == r.kValues) Take(r.m_oRewardValue);
        if (r.m_nRewardKind == r.kItems) Take(r.m_oRewardItem);
      }),
      TakesAndPosts<tagGMPKG_EXPLORE_REWARD_ACK, "RECEIVE_GALAXY_EXPLORE_REWARD">,
      On([](tagGMPKG_EXPLORE_GEM_ACK& r) {
        if (r.m_nResult == 0) Take(r);
        Post("RECEIVE_GALAXY_EXPLORE_GEM", r);
      }),
      TakesAndPosts<tagGMPKG_EXPLORE_OPEN_ACK, "RECEIVE_GALAXY_EXPLORE_CHEST">,
      On([](tagGMPKG_EXPLORE_CHEST_NTF& r) { Post("NC_RECEIVE_GALAXY_CHEST_NTF", r); }),

      On([](tagGMPKG_FLYING_CHESS_GO_ACK& r) {
        if (Accepted(r)) {
          chess().UpdateFlyingChessBag(r.m_oFlyingChessBag);
          Take(r);
          Post("NC_FLYING_CHESS_GO", r);
        }
      }),
      TakesAndPosts<tagGMPKG_FLYING_CHESS_PAPER_ACK, "NC_FLYING_CHESS_PAPER">,
      On([](tagGMPKG_FLYING_CHESS_BUY_ACK& r) {
        if (Accepted(r)) Take(r);
        Post("NC_FLYING_CHESS_BUY", r);
      }),
      On([](tagGMPKG_FLYING_CHESS_BUY_DICE_ACK& r) {
        if (!Accepted(r)) return;
        chess().m_nDiceBought = r.m_nDiceBought;
        chess().m_nDice = r.m_nDice;
        chess().m_nRemoteDiceBought = r.m_nRemoteDiceBought;
        chess().m_nRemoteDice = r.m_nRemoteDice;
        Post("NC_FLYING_CHESS_BUY_DICE", r);
      }),
      On([](tagGMPKG_FLYING_CHESS_EXCHANGE_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        chess().m_nHonor = r.m_nHonor;
        chess().m_oVecExchangedReward = r.m_oVecExchangedReward;
        Post("NC_FLYING_CHESS_EXCHANGE", r);
      }),
      On([](tagGMPKG_FLYING_CHESS_HONOR_NTF& r) { chess().m_nHonor = r.m_nHonor; }),
      On([](tagGMPKG_FLYING_CHESS_DICE_NTF& r) { chess().m_nDice = r.m_nDice; }),
  };
  return rows;
}
