#pragma once
#include <array>
#include <functional>
#include <optional>
#include <vector>

#include "base/base_data.h"
#include "features/gear/equip_piece.h"

// What one of a unit's six slots offers.
struct EquipSlot {
  enum State { Empty = 0, Worn = 1, LevelUp = 2, QualityUp = 3, Better = 4, Fillable = 5, StarUp = 6 };
  State state = Empty;
  Word item = 0;  // worn there
  bool HasRedPoint() const { return state > LevelUp; }
};
using EquipSlots = std::array<EquipSlot, kEquipSlots>;  // slot 1 first

// The equipment of the planes, or that of the mysteries: what their windows have selected, lists, red points,
// requests and answers. Lists are read from the player at each call.
class EquipModel : public client_base::BaseData {
 public:
  using Done = std::function<void()>;
  enum EquipFilterType { kUsablePieces = 0, kQualityUpMaterial = 1 };  // what the select windows list

  virtual const EquipKind& Kind() const = 0;
  virtual void RefreshUnitPage() = 0;  // that shows the selected unit with its six slots
  bool Reset() override;

  // --- What the windows work on ---
  Word getSelectUnit() const { return m_nSelectUnit; }
  EquipType getSelectEquipPos() const { return m_nSelectEquipPos; }
  void setSelectEquipPos(EquipType slot) { m_nSelectEquipPos = slot; }
  EquipFilterType getEquipFilterType() const { return m_eFilter; }
  void setEquipFilterType(EquipFilterType filter) { m_eFilter = filter; }
  bool getEquipDetailDirty() const { return m_bDetailDirty; }
  void setEquipDetailDirty(bool dirty) { m_bDetailDirty = dirty; }
  bool getIsPutEquipRightNow() const { return m_bPutRightNow; }  // the next tech notice is silent

  // A worn piece, if none is selected: of the unit that its window shows, or of the flown one. False: none.
  bool SelectWorn();
  // A tap on a slot of the selected unit: the worn piece, the pieces that fit, or where to get one.
  void OpenSlot(EquipType slot);
  // The list of pieces for the selected slot. The chosen one is put on, and then `onPutOn` is called.
  void OpenEquipSelect(Done onPutOn = {});
  void OnEquipChosen(Word bagSlot) { RequestEquipPut(true, m_nSelectEquipPos, bagSlot, m_fnChosenCallback); }

  // --- Lists ---
  std::vector<EquipPiece> GetWorn(Word unit) const;
  std::optional<EquipPiece> GetWorn(Word unit, EquipType slot) const;
  std::optional<EquipPiece> GetSelected() const { return GetWorn(m_nSelectUnit, m_nSelectEquipPos); }
  std::vector<EquipPiece> GetUsable(EquipType slot) const;  // in the bag, the strongest first
  std::vector<EquipPiece> GetQualityUpUsable(Word unit, EquipType slot) const;
  std::vector<EquipPiece> GetSelectList() const;
  EquipSlots GetSlots(Word unit) const;
  int GetTechLevel(Word unit, EquipTech tech) const;
  void SortWorn(Word unit);  // those that can be refined first

  // --- Red points ---
  bool HasUpgradeEquip(Word unit, EquipType slot) const;  // a better piece lies in the bag
  bool HasCanEquipment(Word unit, EquipType slot) const;  // empty, and a piece would fit
  bool HasEquipLevelup(Word unit, EquipType slot) const;
  bool HasEquipQualityUp(Word unit, EquipType slot) const;
  bool HasEquipStar(Word unit, EquipType slot) const;

  // --- Requests. Each kind keeps its latest function and calls it for every answer that isn't a refusal. ---
  void RequestEquipPut(bool on, EquipType slot, Word bagSlot, Done done = {});
  void RequestEquipLevelup(std::function<void(bool critical)> done);  // this one only once
  void RequestEquipQualityUp(Word unit, EquipType slot, const std::vector<Word>& bagSlots, Done done);
  void RequestEquipStarUp(Byte priceOption, Word unit, EquipType slot);

  // --- Answers, after their handlers ---
  void HandleEquipPutOn(Word unit, const tagGMDT_ITEM& worn, const tagGMDT_ITEM& inBag);
  void HandleEquipPutOff(Word unit, EquipType slot, const tagGMDT_ITEM& inBag);
  void HandleEquipLevelup(int levelsGained);
  void HandleEquipQualityUp(Word unit, const tagGMDT_ITEM& piece);
  void HandleEquipStarUp(Word unit, const tagGMDT_ITEM& piece, bool critical);
  void HandleEquipTechNotify(Word unit, std::array<Byte, kEquipTechs> levels);

 protected:
  // By a copy: the function may ask again, and so replace itself.
  static void call(Done done) {
    if (done) done();
  }

  Word m_nSelectUnit = 0;

 private:
  std::vector<EquipPiece> inBag(EquipType slot) const;
  EquipSlot::State offerOf(Word unit, EquipType slot) const;
  void afterPut(Word unit);
  void replaceWorn(Word unit, const tagGMDT_ITEM& piece);

  EquipType m_nSelectEquipPos = 0;
  EquipFilterType m_eFilter = kUsablePieces;
  bool m_bDetailDirty = true, m_bPutRightNow = false;
  Done m_fnChosenCallback, m_fnPutCallback, m_fnQualityUpCallback;
  std::function<void(bool)> m_fnLevelupCallback;
};
