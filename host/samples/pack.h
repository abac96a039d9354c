#pragma once
#include <map>
#include <string>
#include <vector>

// From now on the game finds what it lacks in samples/: pictures, sounds, layouts, models and table rows. The
// host and the tests call it once the ports are bound.
void useSamplePack();

// Its two halves.
std::vector<std::string> sampleFolders();
void useSampleRows();  // for the tables whose files are missing

// The rows of samples/tables/ as the files that the game reads, by their paths.
std::map<std::string, std::string> sampleTableFiles();
