#pragma once
#include <map>
#include <vector>

#include "base/base_data.h"
#include "net/records/item.h"

struct tagGMPKG_GUAZAI_AWAKE_ACK;
struct tagGMPKG_GUAZAI_PUTON_ACK;

// The pages of the window in which a mount is developed.
enum class MountAdvancetype { Strengthen = 1, Refine = 2, StarUp = 3, Evolution = 4 };

// The mounts, worn and spare, and what their windows have selected.
class MountData : public client_base::Single<MountData> {
 public:
  using ExpBottleType = Word;                  // an item; 0: none
  using Proficiencies = std::map<Byte, Byte>;  // how many worn mounts count for each
  static constexpr int kPositions = 4, kBottleKinds = 5;
  static constexpr ExpBottleType kFirstBottle = 23;

  MountData();
  ~MountData() override;
  bool Init() override { return Reset(); }
  bool Reset() override;
  void Disconnect(const Notice&) override { Reset(); }
  void Connect(const Notice&) override;

  // --- The mounts. Pointers live until the next change of their bag. ---
  static tagGMDT_ITEM* GetWornMount(int position);
  static std::vector<tagGMDT_ITEM*> GetMountItemsByPos(int position);  // the spare ones, in the bag's order
  static std::vector<Word> getMountSlotVecById(Word mount);            // of the spare ones of that kind
  static void GetProficientList(Proficiencies& achieved, Proficiencies& unachieved);

  // --- Red points ---
  static bool HasMountItems(int position) { return !GetMountItemsByPos(position).empty(); }
  static bool HasBetterMount(int position);
  static bool HasRefineUpdate(Word mount);
  static bool HasEvolutionUpdate(Word mount);
  static bool HasStarUpdate(Word mount);
  static bool HasExpBottle() { return FirstHeldBottle() != 0; }
  static std::vector<Word> GuaZaiStarHasRP();  // the worn mounts whose next star can be paid
  // Whether a recipe is ready. Given a list, it counts them there by their tabs instead.
  static bool GuaZaiHeChengHasRP(std::vector<int>* tabCounts = nullptr);

  // --- Answers ---
  void UpdateMountBag(const tagGMPKG_GUAZAI_PUTON_ACK& answer);
  void HandleUseExp(const tagGMPKG_GUAZAI_AWAKE_ACK& answer);  // on to the next bottle, once one has run out

  // --- What the windows share ---
  Byte getSelectMountType() const { return m_nSelectType; }  // a position
  void setSelectMountType(Byte position) { m_nSelectType = position; }
  tagGMDT_ITEM* getSelectMountData() const { return GetWornMount(m_nSelectType); }  // worn there
  void setSelectMountData(const tagGMDT_ITEM* worn) { m_nSelectType = worn ? Byte(worn->m_nSlot) : Byte(0); }
  Word getSelectMountItemSlot() const { return m_nSelectSlot; }  // of the one that is being put on
  void setSelectMountItemSlot(Word slot) { m_nSelectSlot = slot; }
  MountAdvancetype getAdvanceType() const { return m_eAdvanceType; }
  void setAdvanceType(MountAdvancetype type) { m_eAdvanceType = type; }
  static ExpBottleType FirstHeldBottle();
  ExpBottleType getExpBottleType() const { return m_nBottle; }  // for awakening
  void setExpBottleType(ExpBottleType bottle) { m_nBottle = bottle; }

 private:
  Byte m_nSelectType = 0;
  Word m_nSelectSlot = 0;
  MountAdvancetype m_eAdvanceType = MountAdvancetype::Strengthen;
  ExpBottleType m_nBottle = 0;
};
inline MountData& mounts() { return *MountData::GetInstance(); }
