// The battle pass's small windows: the pass and levels to buy, all of its rewards, and its rules.
#include "features/common/asking_wnd.h"
#include "features/common/purchase.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/pass/zhan_ling_data.h"
#include "platform/settings/build_settings.h"
#include "tables/picks.h"
#include "tables/shop_tables.h"
#include "ui/item_object.h"

namespace {

class ZhanLingBuyLevelWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Zhanling_Level_Buy.json");
    BindCloseButton();
    m_oRoot["Button_Sold_Add"].Tap(
        [this] { Choose(m_nCount + (m_nCount < battlePass().GetAffordableLevels())); });
    m_oRoot["Button_Sold_Minus"].Tap([this] { Choose(m_nCount - (m_nCount > 1)); });
    m_oRoot["Button_Tips_Max"].Tap([this] { Choose(battlePass().GetAffordableLevels()); });
    m_oRoot["Button_Tips_Confirm"].Tap(this, &ZhanLingBuyLevelWnd::OnConfirm);
    Listen(this, "NC_ZHANLING_DATA_ACK", &ZhanLingBuyLevelWnd::UpdateWnd);
  }
  void Enter(bool) override {}  // the chosen count stays
  void UpdateWnd() override {
    if (!home().getUpdateFromTipWnd()) Choose(battlePass().GetLevelsAhead().empty() ? 0 : 1);
  }

 private:
  void Choose(int count) {
    m_nCount = Word(count);
    m_oRoot["Label_Sold_Num"].Text(count);
    m_oRoot["AtlasLabel_Diamond_Number"].Text(int64_t(battlePass().calculateTotalCost(m_nCount)));
  }

  void OnConfirm() {
    if (IsSettling(GMPKG_ZHANLING_BUY_LEVEL_REQ)) return;  // the next levels have another price
    if (player().m_nDiamond < int64_t(battlePass().calculateTotalCost(m_nCount))) return Toast(1000400);
    if (m_nCount > 0) ZhanLingData::RequestZhanLingBuyLevel(m_nCount);
    home().PopTopDialog();
  }

  Word m_nCount = 0;
};

// Sells the pass, and then its advanced grade.
class ZhanLingBuyWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Zhanling_Buy.json");
    BindCloseButton();
    CloseOnTap(m_oRoot);
    m_oRoot["Image_Preview_Bg"].Tap([] { OpenDialog(kDialogZhanLingRewardPreview); });
    m_oRoot["Button_Tips_Confirm"].Tap([] {
      if (!Product()) return Toast(4000235);
      PurchaseProduct(Product()->ID);
      home().PopTopDialog();
    });
    Listen(this, "NC_ZHANLING_DATA_ACK", &ZhanLingBuyWnd::UpdateWnd);
  }

  void UpdateWnd() override {
    const Byte grade = battlePass().GetZhanLingData().m_nGrade;
    ItemCounts items;
    for (const Word item : battlePass().GetPreviewListByType(grade == 0   ? kOrdinaryReward
                                                             : grade == 1 ? kTrumpReward
                                                                          : kFlyReward))
      items.push_back({item, kNoCount});
    ShowItems(m_oRoot["Panel_Item_Sell"], items, 3);
    m_oRoot["AtlasLabel_Sold_Price_Num"].Text(Product() ? int64_t(Product()->MoneyCost) : 0);
  }

 private:
  // The recharge table's first offer of the type for the next grade.
  static const CTblRecharge::CItem* Product() {
    const auto types = passProductTypes();
    const Byte grade = battlePass().GetZhanLingData().m_nGrade;
    return grade < types.size()
               ? tables::firstOf(g_oTblRecharge.Rows(), &CTblRecharge::CItem::Type, types[grade])
               : nullptr;
  }
};

class ZhanLingRewardPreviewWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    constexpr size_t kColumns = 5;
    LoadJsonFile("Normal_Zhanling_Reward_Preview.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    auto* const list = m_oRoot["ListView_All"].As<engine::ListView>();
    const auto* const title = m_oRoot["Panel_Reward_Title"].Hide().As<engine::Widget>();
    const auto* const line = m_oRoot["Panel_Reward_Item"].Hide().As<engine::Widget>();
    if (!list || !title || !line) return;
    const auto add = [list](const engine::Widget& model) {
      const auto row = model.clone();
      list->push(row);
      return Ui(row.get()).Show();
    };
    for (const ZhanLingType tier : {kOrdinaryReward, kFlyReward, kTrumpReward}) {
      add(*title)["Label_Title"].Text(GetStr(4000539u + tier));
      Ui row;
      for (size_t i = 0; const Word item : battlePass().GetPreviewListByType(tier)) {
        if (i % kColumns == 0) row = add(*line);
        if (ItemObject* const icon = ShowItem(row[Format("Reward_Item%d", i++ % kColumns + 1)], item))
          icon->setLocalZ(3);
      }
    }
  }
};

class ZhanLingTipsWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Zhanling_Tips.json");
    BindCloseButton();
  }
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeZhanLingBuyLevelWnd() { return engine::make<ZhanLingBuyLevelWnd>(); }
engine::RefPtr<UIBaseWnd> makeZhanLingBuyWnd() { return engine::make<ZhanLingBuyWnd>(); }
engine::RefPtr<UIBaseWnd> makeZhanLingRewardPreviewWnd() { return engine::make<ZhanLingRewardPreviewWnd>(); }
engine::RefPtr<UIBaseWnd> makeZhanLingTipsWnd() { return engine::make<ZhanLingTipsWnd>(); }
