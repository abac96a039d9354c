// NuclearGoods that the first score of the nuclear crisis unlocks, each bought once.
#include <algorithm>

#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/common/asking_wnd.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/nuclear/nuclear_crisis_data.h"
#include "features/store/goods.h"
#include "net/packets/mode_stores.h"
#include "tables/shop_tables.h"

namespace {
using NuclearGoods = CTblNuclearStore::CItem;

// All below the score, and the next goal.
std::vector<NuclearGoods> goodsInSight(int64_t score) {
  std::vector<NuclearGoods> shown;
  bool goalShown = false;
  for (const NuclearGoods& goods : g_oTblNuclearStore.Rows()) {
    if (score <= goods.Cond && goalShown) continue;
    shown.push_back(goods);
    if (score < goods.Cond) goalShown = true;
  }
  return shown;
}

class NuclearStoreWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Crisis_Store.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    m_oList.Bind(m_oRoot["ScrollView_Gift_List"], m_oRoot["Panel_Gift_List1"]);
  }
  void Enter(bool opened) override {
    if (!opened) AskForData();
  }
  void ReceiveData(void* record) override {
    const auto& answer = *static_cast<tagGMPKG_NUCLEAR_STORE_DATA_ACK*>(record);
    if (!Opens(answer)) return;
    const int64_t score = NuclearCrisisData::GetInstance()->m_iFirstScore;
    m_oRoot["Label_Jifen_Num"].Text(score);
    m_oVecGoods = goodsInSight(score);
    m_oList.Show(m_oVecGoods.size(),
                 [this](const Ui& row, size_t index) { FillRow(row, m_oVecGoods[index]); });
    ShowBought(answer.m_oVecID);
  }

 private:
  // The crisis may not have been opened yet, and then nobody knows the score.
  void AskForData() override {
    NuclearCrisisData::GetInstance()->UpdateBagFromSvr(
        engine::guarded(this, [](bool) { SendAndWait(tagGMPKG_NUCLEAR_STORE_DATA_REQ()); }));
  }

  void FillRow(const Ui& row, const NuclearGoods& goods) {
    ShowItem(row["Panel_Icon_Shape_Item"], goods.Item.ItemID, goods.Item.Count);
    row["Label_Gift_Name"].Text(goods.Name);
    row["Label_Gift_Introduce"].Text(goods.Desc);
    row["AtlasLabel_Original_Price_Num"].Text(goods.Cost);
    row["Label_Buy_Condition"].Text(GetStr(1000537, goods.Cond));
    row["Button_Tips_Confirm"].Tap([this, goods] { Buy(goods); });
  }

  void ShowBought(const std::vector<Word>& ids) {
    for (size_t i = 0; i < m_oVecGoods.size(); ++i) {
      const bool bought = std::ranges::count(ids, m_oVecGoods[i].ID) > 0;
      m_oList[i]["Image_Shop_Purchased"].Show(bought);
      m_oList[i]["Button_Tips_Confirm"].Show(!bought);
    }
  }

  void Buy(const NuclearGoods& goods) {
    if (!CanPay(goods.CostType, goods.Cost)) return;
    Ask(this, tagGMPKG_NUCLEAR_STORE_BUY_REQ{goods.ID}, [this](const tagGMPKG_NUCLEAR_STORE_BUY_ACK& answer) {
      if (answer.m_nResult == 0) ShowBought(answer.m_oVecIDS);
    });
  }

  std::vector<NuclearGoods> m_oVecGoods;
  RowList m_oList;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeNuclearStoreWnd() { return engine::make<NuclearStoreWnd>(); }
