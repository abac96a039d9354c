#pragma once

// The phone's edit box, in a window: a line over the game that takes the keys until Return, Escape or a
// click.
void playEditBox();
bool endTyping();  // whether it was open
