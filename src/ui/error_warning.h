#pragma once

// Tells the player what the server's result means: a way to get what is missing, or a toast.
void ErrorWarning(int code);
