#pragma once
#include <map>
#include <optional>
#include <vector>

#include "base/base_data.h"
#include "model/properties.h"
#include "net/records/leader.h"
#include "tables/leader_tables.h"

constexpr int kRoleEquipPositions = 8;

// The commanders' equipment: lists and red points over the leader's bag of it. Pieces that the tables don't
// know are in no list.
class RoleEquipData : public client_base::Single<RoleEquipData> {
 public:
  using Pieces = std::vector<tagGMDT_ROLEEQUIP>;
  enum WidgetType { kMainPage = 1, kBagPage = 2, kGemPage = 4, kGemComposePage = 5 };
  static void OpenPage(WidgetType page);  // the window, beginning there

  static std::optional<tagGMDT_ROLEEQUIP> GetOnRoleEquipBySlot(int position);
  static Pieces GetOffRoleEquipBySlot(int position);  // the best first
  static Pieces GetOffEquipsAfterSort();              // by quality, then by position, both falling
  static Pieces GetDecomposeEquipsWithCheck(bool green, bool blue);
  static std::vector<Word> GetMaterialsFromBag();  // items, each once, the best first
  static std::vector<Word> GetGemStonesFromBag();
  static std::map<Word, int> GetEquipProps(const PropList& props);  // cut to whole numbers at each step
  static uint32_t GetTotalCombatPoint();
  static int64_t GetPieceCombatPoint(const CTblRoleEquip::CItem& piece);  // with gem and strengthening
  static const CTblRoleEquipGem::CItem* GetGem(int position);             // null without one
  static const CTblRoleEquipQh::CItem* GetStrengthening(int position);
  static bool CanCompose(Word material);

  // --- Red points ---
  static bool CheckRoleEquipRedPoint();  // any of the others
  static bool CheckBetterEquipExist(int position);
  static bool CheckMaterialRedPoint();
  static bool CheckGemRedPoint();
  static bool DriverActivableRP();
  static bool DriverUpRP();
  static bool DriverUpRPById(Word commander);
};
