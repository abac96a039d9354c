// Choosing a plane for a task, and buying it stamina.
#include "engine/layout.h"
#include "features/common/asking_wnd.h"
#include "features/common/countdown.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/patrol/interstellar_patrol_data.h"
#include "features/patrol/wnds.h"
#include "net/packets/exploration.h"
#include "tables/base_tables.h"
#include "tables/explore_tables.h"
#include "tables/picks.h"
#include "tables/plane_tables.h"
#include "ui/item_object.h"

namespace {

void choose(Word plane) {
  PostNumber(kPatrolPlaneChosen, plane);
  home().PopTopDialog();
}

void showPlane(const Ui& row, const CGMMember& plane) {
  const Word id = plane.m_nPlane;
  if (const auto* const info = g_oTblMember.Get(id)) row["Label_Name"].Text(info->Name);
  if (const auto* const quality = g_oTblMemberQuality.Get(id, plane.m_nQuality))
    row["Label_More_2"].Text(ItemName(quality->QualityUpPiece));
  if (auto* const icon = ItemObject::PutInto(row["Panel_Plane"], ItemObject::OwnPlane))
    icon->UpdateItemByItemId(id);
  row["Button_Tips_Add"].Tap([id] { OpenDialogAt(kDialogPatrolBuySp, id); });
  row["Button_Tips_Confirm"].Tap([id] { choose(id); });
}

void showStamina(const Ui& row, const tagGMDT_MEMBER_PATROL& stamina) {
  constexpr Word kMostStaminaParam = 268;
  const auto most = int64_t(GetParamDouble(kMostStaminaParam));
  const TimeSpan left(SecondsUntil(stamina.m_nRecoverTime));
  row["Label_Choose_Time"].Text(stamina.m_nRecoverTime
                                    ? GetStr(4000036, left.allHours(), left.minutes, left.seconds)
                                    : GetStr(4000037));
  row["Label_Left_Time"].Text("%d/%d", stamina.m_nStamina, most);
  row["ProgressBar_Energy"].Percent(float(tables::percentOf(stamina.m_nStamina, most)));
}

class InterstellarPatrolSelectPlaneWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Patrol_Choose.json");
    m_oRoot["Button_Tips_Close"].Tap([] { choose(0); });
    m_oRows.Bind(m_oRoot["ScrollView_Patrol"], engine::loadLayout("Normal_Patrol_Chooseplane.json").get());
    if (auto* const list = m_oRows.View().As<engine::ScrollView>()) list->setBounce(true);
    every(1, [this](float) { ShowStamina(); });
  }

  void UpdateWnd() override {
    m_oVecPlane = patrol().GetFreePlanes();
    m_oRows.Show(m_oVecPlane.size(),
                 [this](const Ui& row, size_t i) { showPlane(row, *PlaneOf(m_oVecPlane[i])); });
    ShowStamina();
  }

 private:
  void ShowStamina() {
    for (size_t i = 0; i < m_oVecPlane.size(); ++i) {
      if (const CGMMember* const plane = PlaneOf(m_oVecPlane[i])) showStamina(m_oRows[i], plane->m_oPatrol);
    }
  }

  RowList m_oRows;
  std::vector<Word> m_oVecPlane;
};

class BuySPWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Patrol_Buysp.json");
    for (const char* name : {"Button_Tips_Close", "Button_Tips_Cancel"}) CloseOnTap(m_oRoot[name]);
    m_oRoot["Button_Tips_Confirm"].Tap(this, &BuySPWnd::BuySpReq);
    Listen(this, "NC_INTERSTELLAR_PATROL_BUY_SP", &BuySPWnd::RefreshPanel);
  }

  void Enter(bool) override { RefreshPanel(); }

 private:
  static int GetBought() { return patrol().GetPatrolBag().m_nBought; }
  static const CTblPatrolMemberSp::CItem* GetPrice() { return PatrolSpPrice(uint32_t(GetBought())); }
  static int GetAllowed() {
    const auto* const rights = g_oTblVipRight.Get(player().m_nVipLevel);
    return rights ? rights->PatrolBuy : 0;
  }

  void RefreshPanel() {
    m_oRoot["Label_Buy1"].Text(GetStr(4000038, GetBought()));
    m_oRoot["Label_VIP_Buy_Time"].Text(GetAllowed() - GetBought());
    if (!GetPrice()) return;
    m_oRoot["Panel_Buy1"]["AtlasLabel_Diamond_Number"].Text(GetPrice()->GetSp);
    m_oRoot["Panel_Buy2"]["AtlasLabel_Diamond_Number"].Text(GetPrice()->DiamondCost);
  }

  void BuySpReq() {
    if (IsSettling(GMPKG_PATROL_BUYSP_REQ)) return;
    const auto* const price = GetPrice();
    if (!price || !CheckDiamonds(price->DiamondCost)) return;
    if (price->Times >= GetAllowed()) return Confirm(GetStr(4000162), OpenRechargeDialog);
    tagGMPKG_PATROL_BUYSP_REQ request;
    request.m_nPlane = Word(getParamNumber());
    SendAndWait(request);
  }
};

}  // namespace

engine::RefPtr<UIBaseWnd> makeInterstellarPatrolSelectPlaneWnd() {
  return engine::make<InterstellarPatrolSelectPlaneWnd>();
}
// Opened at a plane.
engine::RefPtr<UIBaseWnd> makePatrolBuySPWnd() { return engine::make<BuySPWnd>(); }
