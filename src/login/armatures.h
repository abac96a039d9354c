#pragma once
#include <string>

// Makes the armatures known that a scene shows without a table that names them.
void AddArmatures(bool battle);
void AddArmature(const std::string& picture, const std::string& sheet, const std::string& description);
