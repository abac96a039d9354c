#pragma once
#include <string>
#include <vector>

// Makes the armatures known that a scene shows without a table that names them.
void AddArmatures(bool battle);
std::vector<std::string> GetArmaturePictures(bool battle);  // theirs
void AddArmature(const std::string& picture, const std::string& sheet, const std::string& description);
