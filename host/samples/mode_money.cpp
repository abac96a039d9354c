// The money that one mode keeps for itself: the account's record has it, and a notice tells its new total.
#include "features/common/prices.h"
#include "host/samples/server.h"
#include "net/packets/arena.h"
#include "net/packets/cross_arena.h"
#include "net/packets/dark.h"
#include "net/packets/flying_chess.h"
#include "net/packets/ladder.h"
#include "net/packets/mine.h"
#include "net/packets/nebula.h"
#include "net/packets/plane_weapon.h"
#include "net/packets/yuanli.h"

std::map<Word, Int> SampleServer::startWith() {
  return {{kItemZiZuan, 600},     {kArenaPoints, 3000},  {kPieceCrystals, 2000},    {kDevilPoints, 2000},
          {kMysteryPoints, 9000}, {kMysteryHonor, 2000}, {kMineHonor, 2000},        {kYuanLiScore, 800},
          {kWarCrystals, 2000},   {kStarCoins, 2000},    {kCrossArenaPoints, 3000}, {kChessHonor, 2000},
          {kDarkPoints, 800}};
}

// The stores' answers tell the rest.
void SampleServer::tellTotal(Word money, Int total) {
  switch (money) {
    case kItemZiZuan:
      account.m_oLeader.m_oRoleEquipBag.m_nZiZuan = total;
      return Send(tagGMPKG_NEBULA_ZIZUAN_NTF{total});
    case kArenaPoints:
      account.m_oArenaBag.m_nPoint = total;
      return Send(tagGMPKG_ARENA_POINTS_CHANGE_NTF{0, total});
    case kCrossArenaPoints:
      account.m_oCrossArenaBag.m_nPoint = total;
      return Send(tagGMPKG_CROSS_ARENA_POINTS_CHANGE_NTF{0, total});
    case kChessHonor:
      account.m_oFlyingChessBag.m_nHonor = Dword(total);
      return Send(tagGMPKG_FLYING_CHESS_HONOR_NTF{Dword(total)});
    case kMineHonor: account.m_oMineBag.m_nHonor = total; return Send(tagGMPKG_MINE_HONOR_NTF{total});
    case kMysteryPoints:
      account.m_oMysteryWarBag.m_nPoint = total;
      return Send(tagGMPKG_MYSTERY_WAR_POINT_NTF{total});
    case kMysteryHonor:
      account.m_oMysteryWarBag.m_nHonor = total;
      return Send(tagGMPKG_MYSTERY_WAR_HONOR_NTF{total});
    case kYuanLiScore:
      account.m_oLeader.m_oYuanLiBag.m_nScore = total;
      return Send(tagGMPKG_YUANLI_SCORE_CHANGE_NTF{0, total});
    case kPieceCrystals: return Send(tagGMPKG_MEMBER_PIECE_CRYSTAL_NTF{total});
    case kWarCrystals: return Send(tagGMPKG_WAR_POINT_NTF{total});
    case kDarkPoints: return Send(tagGMPKG_DARK_POINT_NTF{total});
  }
}
