#pragma once

struct Options;

// The calls that a phone's system makes into the app.
void appFound();                           // first of all: where its files lie
void appLaunched(const Options& options);  // the graphics context stands, the frame size is known
void appRests();                           // out of sight
void appWakes();
