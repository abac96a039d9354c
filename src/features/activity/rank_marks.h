#pragma once
#include <cstdint>
#include <string>

#include "base/ui.h"

// What the rows of the activities' rankings share.
void ShowRankBadge(const Ui& image, int64_t rank);  // for 1 to 3; else it hides
void ShowRankHead(const Ui& row, uint16_t head);
void ShowRankGround(const Ui& row, bool own);
void TapOpensCard(const Ui& widget, const std::string& roleName);
