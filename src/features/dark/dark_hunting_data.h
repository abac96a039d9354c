#pragma once
#include <cstdint>
#include <functional>
#include <vector>

#include "base/base_data.h"
#include "net/records/dark.h"
#include "tables/rival_tables.h"

// Dark hunting: bosses whose items, kept in a bag of their own, pay for techniques. The state is the
// leader's.
class DarkHuntingData : public client_base::Single<DarkHuntingData> {
 public:
  static constexpr Int kHuntIsOver = 1901;  // a sweep is still open on the server

  bool Init() override;
  void Connect(const Notice&) override { RequestBag(); }
  void RequestBag();  // only at home; the open window follows

  static tagGMDT_DARK_BAG& GetBag();
  void UpdateDarkBagItems(const std::vector<tagGMDT_ITEM_COUNT>& items);  // a count of 0 takes one out
  bool CheckItemIsExitInBag(Word item) const;
  bool CheckDarkHuntingRP() const;

  // --- Hunts ---
  static int GetHuntLimit();
  static bool HasHuntLeft() { return GetBag().m_nFought < GetHuntLimit(); }
  static const CTblDarkBoss::CItem* GetBoss() { return g_oTblDarkBoss.Get(GetBag().m_nBoss); }
  static const CTblDarkDraw::CItem* GetNextDraw();  // null: no more
  void sendRefreshReq(std::function<void()> onRefreshed);
  void sendAttackReq();

  // --- Techniques of the player's level ---
  void GetDarkProps(std::vector<tagGMDT_PROP>& props) const;
  bool checkTechIfActive(Word tech) const;
  bool CheckHasEnoughItemToActive(Word tech) const;
  void ActivateTech(Byte tech, std::function<void(Byte tech)> onActive);

  Byte m_nDrawState = 0;  // 1: no further draw

 private:
  bool CanPay(const CTblDarkTech::CItem& tech) const;
};
