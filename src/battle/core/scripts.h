#pragma once

// The scripts that the core itself starts: how the hero enters, pets, bombardments, trails of units.
void addCoreScripts();
