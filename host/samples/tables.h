#pragma once
#include <string>

// From now on a table whose file is missing has the rows that stand as plain text in tables/ of that folder.
void useSampleRows(const std::string& samples);
