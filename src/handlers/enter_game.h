#pragma once

struct tagGMDT_PLAYER;

// The player's whole record has come. One of the first level is new to the game.
void TakePlayer(const tagGMDT_PLAYER& record);

// The line is there again, and the player's record holds. What only reads and was lost is asked for again,
// and the open windows are drawn anew; what may have been done is never repeated.
void GoOnAfterLoss();
