#pragma once

struct Options;

// The desktop's part of the start. From then on it calls the door, as a phone does.
bool findHostFiles(const Options& options);  // first of all: what can be opened depends on them
bool startGame(const Options& options, int width, int height);  // the graphics context stands
