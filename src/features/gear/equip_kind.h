#pragma once
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "base/dialog_type.h"
#include "model/properties.h"
#include "net/records/item.h"

// Planes and mysteries, the "units", wear equipment by the same rules. Only tables, packets and money differ:
// that is an EquipKind, and everything else is written once over it.

using EquipType = int;  // where a piece is worn, from 1
constexpr int kEquipSlots = 6;
constexpr int kStepsPerStar = 10;

enum EquipTech { kLevelTech, kQualityTech, kStarTech, kEquipTechs };

// --- Table rows, the same for both kinds. They point into the tables: don't keep them. ---

struct EquipRow {
  std::string name, steps;  // the steps above its quality: "", "0" or a number
  EquipType position = 0;
  Byte starTrack = 0;
  Word upItem = 0;                            // what it becomes; 0: nothing better
  std::span<const tagSTblItemCount> upItems;  // spare pieces, then perhaps one more item
  std::span<const tagSTblItemCount> splitItems;
  int64_t upPrice = 0, rebirthPrice = 0;
  double levelPriceFactor = 0;
};

struct EquipStarRow {
  int64_t needExp = 0;  // 0: the last one
  int singleExp = 0;
  std::span<const tagSTblProp> props;
  std::span<const tagSTblItemCount> prices[2];  // an item, or diamonds
};

struct EquipTechRow {
  int condition = 0;
  std::span<const tagSTblProp> props;
};

struct EquipState {
  int level = 0, star = 0, starExp = 0;
};

// What the player's own unit has of equipment.
struct EquipUnit {
  std::vector<tagGMDT_ITEM>& worn;
  Byte* tech[kEquipTechs];
};

class EquipKind {
 public:
  struct Facts {
    Byte itemKind;
    Word money;          // the item that pays for levels and qualities
    int starSystem;      // the feature that must be open for the red point of stars
    int starPageSystem;  // and for their page
    int firstTechPopUp;  // the kind of pop-up for a new level tech; the other two follow it
    Dialog_Type rootDialog, detailDialog, selectDialog, starUpDialog;
  };
  static const EquipKind& Plane();
  static const EquipKind& Mystery();
  bool IsMystery() const { return facts.itemKind == tagGMDT_ITEM::kMystery; }

  // --- Tables ---
  virtual std::optional<EquipRow> Row(Word item) const = 0;
  virtual std::optional<EquipStarRow> StarRow(Byte track, int star) const = 0;
  virtual int LastStar(Byte track) const = 0;
  virtual std::optional<EquipTechRow> TechRow(EquipTech tech, int level) const = 0;
  virtual std::optional<int> LevelPrice(int level, EquipType slot) const = 0;
  virtual int LastLevel() const = 0;
  virtual std::string SlotName(EquipType slot) const = 0;

  // --- The player ---
  virtual std::optional<EquipUnit> Unit(Word unit) const = 0;
  virtual int64_t Money() const = 0;
  virtual EquipState StateOf(const tagGMDT_ITEM& piece) const = 0;
  virtual PropMap PropsOf(const tagGMDT_ITEM& piece) const = 0;

  // --- Requests; the packets' handlers take the answers ---
  virtual void SendPutOn(Word unit, EquipType slot, Word bagSlot) const = 0;
  virtual void SendPutOff(Word unit, EquipType slot) const = 0;
  virtual void SendLevelUp(Word unit, EquipType slot) const = 0;
  virtual void SendLevelUpAll(Word unit) const = 0;
  virtual void SendQualityUp(Word unit, EquipType slot, const std::vector<Word>& bagSlots) const = 0;
  virtual void SendStarUp(Word unit, EquipType slot, Byte priceOption) const = 0;

  const Facts facts;

 protected:
  constexpr explicit EquipKind(Facts facts) : facts(facts) {}
  ~EquipKind() = default;
};
