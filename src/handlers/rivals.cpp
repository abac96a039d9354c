// Players against players: arenas, mines and the nebula.
#include "features/arena/cross_arena_data.h"
#include "features/mine/mine_data.h"
#include "features/nebula/nebula_mine_data.h"
#include "handlers/verbs.h"
#include "model/guild_data.h"
#include "net/packets/arena.h"
#include "net/packets/cross_arena.h"
#include "net/packets/guild.h"
#include "net/packets/mine.h"
#include "net/packets/nebula.h"
#include "ui/global_logic_data.h"
#include "ui/item_got_view.h"

// The model keeps the answer and tells its windows.
template <class Answer, auto kKeep>
constexpr PacketHandler Keeps = On([](Answer& r) {
  if (Accepted(r)) (CrossArenaData::GetInstance()->*kKeep)(r);
});

static void ProcGMPKG_MINE_START_ACK(const tagGMPKG_MINE_START_ACK& r) {
  if (!Accepted(r)) return;
  player().m_oMineBag = r.m_oMineBag;
  if (!r.m_oMine.m_oVecLuckReward.empty())
    GlobalLogicData::GetInstance()->getMessageWnd()->ShowTextMessage({}, MessageWnd::LuckyItem);
}

static void ProcGMPKG_NEBULA_BUYENERGY_ACK(const tagGMPKG_NEBULA_BUYENERGY_ACK& r) {
  if (!Accepted(r)) return;
  NebulaMineData::GetInstance()->m_oBag = {r.m_oOk.m_nEnergy, r.m_oOk.m_nBought};
  Take(r);
}

std::span<const PacketHandler> rivalHandlers() {
  static constexpr PacketHandler rows[] = {
      On([](tagGMPKG_GUILD_ENDLESS_RANKING_ACK& r) {
        if (!Accepted(r)) return;
        GuildData::GetInstance()->setGuildEndlessRankInfo(r.m_oOk);
        GuildData::GetInstance()->setGuildRankScrollDirty(true);
        GuildData::GetInstance()->setGuildRankWndDirty(true);
      }),

      OnlyRefusals<tagGMPKG_ARENA_OPEN_ACK>,
      OnlyRefusals<tagGMPKG_ARENA_REPORT_ACK>,
      OnlyRefusals<tagGMPKG_ARENA_RANK_TOP_LIST_ACK>,
      On([](tagGMPKG_ARENA_LIKE_ACK& r) {
        if (!Accepted(r)) return;
        Take(r);
        player().m_oArenaBag.m_nLiked = r.m_oOk.m_nLiked;
      }),
      OnlyTakes<tagGMPKG_ARENA_CHALLENGE_ACK>,
      OnlyRefusals<tagGMPKG_ARENA_CHALLENGE_COUNT_BUY_ACK>,
      On([](tagGMPKG_ARENA_POINTS_CHANGE_NTF& r) { player().m_oArenaBag.m_nPoint = r.m_nPoint; }),
      On([](tagGMPKG_ARENA_DAY_REWARD_ACK& r) {
        if (Accepted(r)) ItemGotView::ShowWithItems(r.m_oOk.m_oVecRewardItem);
      }),
      On([](tagGMPKG_ARENA_SAODANG_ACK& r) { Post("NC_ARENA_SAODANG", r); }),

      QuietlyTakes<tagGMPKG_NEBULA_MINE_ACK>,
      QuietlyTakes<tagGMPKG_NEBULA_OPENCHEST_ACK>,
      QuietlyTakes<tagGMPKG_NEBULA_ROB_ACK>,
      QuietlyTakes<tagGMPKG_NEBULA_ROB_LIST_REFRESH_ACK>,
      On([](tagGMPKG_NEBULA_BUYENERGY_ACK& r) { ProcGMPKG_NEBULA_BUYENERGY_ACK(r); }),
      On([](tagGMPKG_NEBULA_NERGY_NTF& r) {
        NebulaMineData::GetInstance()->m_oBag = r.m_oNebulaBag;
        Post("NC_NEBULA_ENERGY_NTF");
      }),
      On([](tagGMPKG_NEBULA_ZIZUAN_NTF& r) { Take(r); }),

      On([](tagGMPKG_MINE_DATA_ACK& r) {
        if (Accepted(r)) {
          player().m_oMineBag = r.m_oMineBag;
          MineData::GetInstance()->m_oMine = r.m_oMine;
        }
      }),
      On([](tagGMPKG_MINE_START_ACK& r) { ProcGMPKG_MINE_START_ACK(r); }),
      OnlyRefusals<tagGMPKG_MINE_END_ACK>,
      OnlyRefusals<tagGMPKG_MINE_LIST_ACK>,
      On([](tagGMPKG_MINE_UP_ACK& r) {
        if (Accepted(r)) player().m_oMineBag = r.m_oMineBag;
      }),
      OnlyRefusals<tagGMPKG_MINE_PLUNDER_ACK>,
      OnlyRefusals<tagGMPKG_MINE_PLUNDER_LIST_ACK>,
      OnlyRefusals<tagGMPKG_MINE_RETAKE_ACK>,
      OnlyRefusals<tagGMPKG_MINE_RETAKE_LIST_ACK>,
      OnlyRefusals<tagGMPKG_MINE_RETAKE_REWARD_ACK>,
      OnlyRefusals<tagGMPKG_MINE_HELP_ACK>,
      OnlyRefusals<tagGMPKG_MINE_HELP_RETAKE_ACK>,
      On([](tagGMPKG_MINE_HONOR_NTF& r) { player().m_oMineBag.m_nHonor = r.m_nHonor; }),

      Keeps<tagGMPKG_CROSS_ARENA_OPEN_ACK, &CrossArenaData::SetBag>,
      Keeps<tagGMPKG_CROSS_ARENA_REFRESH_ACK, &CrossArenaData::SetRefresh>,
      OnlyRefusals<tagGMPKG_CROSS_ARENA_REPORT_ACK>,
      On([](tagGMPKG_CROSS_ARENA_RANK_TOP_LIST_ACK& r) {
        if (Accepted(r)) {
          CrossArenaData::GetInstance()->SetRank(r);
        } else {
          Post("NC_CROSSARENA_RANK_REFUSED");
        }
      }),
      Keeps<tagGMPKG_CROSS_ARENA_LIKE_ACK, &CrossArenaData::SetLike>,
      Keeps<tagGMPKG_CROSS_ARENA_CHALLENGE_ACK, &CrossArenaData::SetChallenge>,
      Keeps<tagGMPKG_CROSS_ARENA_YJ_CHALLENGE_ACK, &CrossArenaData::SetFastChallenge>,
      Keeps<tagGMPKG_CROSS_ARENA_CHALLENGE_COUNT_BUY_ACK, &CrossArenaData::SetChallengeTicket>,
      On([](tagGMPKG_CROSS_ARENA_POINTS_CHANGE_NTF& r) { CrossArenaData::GetInstance()->SetPoint(r); }),
  };
  return rows;
}
