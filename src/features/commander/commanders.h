#pragma once
#include <vector>

#include "features/common/prop_rows.h"
#include "net/records/leader.h"
#include "tables/companion_tables.h"

// Rules over the player's commanders and the positions, from 1, that they stand on.
namespace commanders {

int PositionCount();
Word At(int position);           // 0: nobody
int PositionOf(Word commander);  // 0: none
bool IsPositionReached(int position);
bool HasPositionToFill();

std::vector<Word> Listed();                  // all: those on positions, the other own ones, the rest
std::vector<Word> Candidates(int position);  // who stands there, then those who stand nowhere
tagGMDT_COMMANDER RecordOf(Word commander);  // as it would begin, if it isn't owned
PropRows PropsOf(const tagGMDT_COMMANDER& commander);
PropRows PropsOfAllPositions();
bool IsReached(const CTblCommanderAddtion::CItem& bonus);

// One of the three ways in which a commander grows.
struct Track {
  enum Kind { kLevel, kQuality, kStar, kKinds };
  Track(const tagGMDT_COMMANDER& commander, int kind);

  int value = 0;  // at most the highest
  bool top = true;
  const tagSTblItemCount* cost = nullptr;  // of the next step
};

}  // namespace commanders
