#pragma once
#include <functional>

#include "base/ui.h"
#include "features/chess/chess_rules.h"
#include "features/common/rewards.h"
#include "tables/explore_tables.h"

// The board's dialogs are layouts of the common dialog. The board goes on when that is closed.

void CloseChessDialog();

// --- Dice ---
void ShowBuyDice();
void ShowRemoteDice(std::function<void(Byte face)> onThrow);

// --- What a cell holds ---
using ChessCell = CTblFlyingChess::CItem;
// `effectPlace` is that of the opening effect within the dialog's picture.
void ProcBattleEvent(bool won, const ItemCounts& items, engine::Vec2 effectPlace);
void ProcPaperEvent(const ChessCell& cell);
void ProcChestEvent(const ChessCell& cell);
void ProcLotteryEvent(const ChessCell& cell);
