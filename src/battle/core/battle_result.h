#pragma once
#include <string>

std::string GetDarkToken();  // of the dark hunt that has just ended, won or lost
