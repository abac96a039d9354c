#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "model/player.h"

// The server moves the pieces; the game only has to know where that is, and what things cost.

inline constexpr int kChessColors = 4;  // green is the player's, then red, yellow and blue
enum ChessEvent : Byte { kChessBattle = 1, kChessPaper = 2, kChessChest = 3, kChessLottery = 4 };

inline const CGMFlyingChessBag& chessBag() { return CGMPlayer::GetInstance()->m_oFlyingChessBag; }

// Its name in the board's layout; empty for no such place.
std::string ChessCellName(int color, int position);

int64_t GetBuyChestCost(Word prices, uint32_t count);  // in diamonds
int64_t GetBuyDiceCost(uint32_t count);                // after today's purchases
uint32_t GetDicePurchasesLeft();

std::string ChessRankText();  // none without points
bool IsChessRewardClaimed(Byte reward);
std::vector<Byte> GetChessRewards();  // the claimed ones last
std::vector<Byte> GetClaimableChessRewards();
