#pragma once
#include <string>

// Tells the player what the server's result means: a way to get what is missing, or a toast.
void ErrorWarning(int code);

// Whether a feature is open to the player; else the reason, if asked for.
bool CheckSystemOpen(int system, std::string* reason = nullptr);
