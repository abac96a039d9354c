#pragma once

// Asks for the leader's new name, which costs a rename card.
void OnRenameClick();
