#pragma once
#include <deque>
#include <functional>
#include <string>
#include <vector>

#include "base/base_data.h"
#include "features/gear/equip_kind.h"

// In the order of the furnace's tabs.
enum SmelterPanelType {
  kEquipSplit,
  kEquipRebirth,
  kMountSplit,
  kMountRebirth,
  kPlaneRebirth,
  kMysterySplit,
  kMysteryRebirth,
  kCommanderRebirth,
  kSmelterPanels
};

// Anything that can go into the furnace, as its row shows it.
struct FurnaceEntry {
  Word id = 0;  // by which requests name it: a slot of the bag, a plane or a commander
  Word item = 0, quality = 0;
  Byte color = 0;
  int level = 0;
  std::string name, steps;
  PropList props;
  uint32_t combat = 0;
  int64_t rebirthPrice = 0;  // in diamonds
};

// What comes back, as the preview shows it.
struct FurnaceYield {
  int64_t money = 0;
  std::vector<tagGMDT_ITEM_COUNT> items;  // each once
};

// The furnace splits pieces into materials, and takes back what was spent on a piece, a plane or a commander.
class FurnaceData : public client_base::Single<FurnaceData> {
 public:
  using Items = std::vector<tagGMDT_ITEM_COUNT>;
  using Done = std::function<void(const Items& returned)>;

  static bool IsSplit(SmelterPanelType panel);
  static bool IsForMounts(SmelterPanelType panel) { return panel == kMountSplit || panel == kMountRebirth; }
  static bool IsForUnits(SmelterPanelType panel) {
    return panel == kPlaneRebirth || panel == kCommanderRebirth;
  }
  static const EquipKind& KindOf(SmelterPanelType panel);

  // Pieces of that slot, the plainest first; planes and commanders in the player's order.
  static std::vector<FurnaceEntry> GetEntries(SmelterPanelType panel, EquipType slot);
  static FurnaceYield SumUp(SmelterPanelType panel, const Items& returned);
  static std::vector<std::string> FormatInfo(const Items& returned);  // a line for each item

  FurnaceData();
  void Disconnect(const Notice&) override;

  // With `preview` only asks what would come back. The function hears of a success.
  void Request(SmelterPanelType panel, const std::vector<Word>& ids, bool preview, const Done& done);
  void HandleAnswer(SmelterPanelType panel, const Items* returned);  // null: refused

 private:
  // One for each request under way: only their order tells a preview's answer from a real one.
  std::deque<Done> m_oAwaited[kSmelterPanels];
};
