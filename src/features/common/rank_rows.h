#pragma once
#include <cstdint>
#include <string>

#include "base/ui.h"

// Other players, as rankings and lists show them.

// From 1. The first three have a medal in "Image_Ranking_Logo", the others their number in
// "Label_Grade_Ranking" on "Image_Ranking_Bg".
void ShowRankMark(const Ui& row, int64_t rank);
std::string RankText(int64_t rank);  // 0: not ranked
void ShowRowBackground(const Ui& image, bool own);

std::string HeadPicture(uint16_t head);
std::string BareHeadPicture(uint16_t head);           // without its frame
void ShowTitle(const Ui& image, uint16_t title);      // hidden for none
std::string GuildNameText(const std::string& guild);  // says so when there is none

// From a layout of the common dialog, which is closed for it: that one comes back afterwards.
void ShowPlayerCard(const std::string& name, bool backToCommonWnd = false);
void PlayLikeFlight(const Ui& like, const Ui& head);  // its picture whirls over to the portrait
