#pragma once

// The line is there again, and the player's record holds. What only reads and was lost is asked for again,
// and the open windows are drawn anew; what may have been done is never repeated.
void GoOnAfterLoss();
