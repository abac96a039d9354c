#pragma once

// Fills the script registry. Calling it again does nothing.
void AddScripts();
