// The two dialogs that use and sell gift packs: those that save time, and those that hold resources.
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/building/building_rules.h"
#include "features/building/building_widgets.h"
#include "features/common/countdown.h"
#include "features/common/gestures.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "net/packets/build.h"
#include "net/packets/item.h"
#include "net/packets/welfare.h"
#include "tables/base_tables.h"
#include "tables/item_tables.h"
#include "tables/welfare_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_count.h"
#include "ui/item_got_view.h"
#include "ui/item_object.h"
#include "ui/text_colors.h"

namespace {
class PackWnd : public UIBaseWnd {
 protected:
  void Load(const char* file) {
    LoadJsonFile(file);
    BindCloseButton();
    m_oList.Bind(m_oRoot["ScrollView_Information"], m_oRoot["Panel_Build_List"]);
    Listen(this, "NC_WELFARE_BUY_ITEM", &PackWnd::OnBought);
    Listen(this, "NC_ITEM_USE_NOTIFY", &PackWnd::OnUsed);
  }

  // Those that the table has of so many numbers.
  void ListPacks(int first, int count) {
    m_oVecPack.clear();
    for (int id = first; id < first + count; ++id) {
      if (g_oTblFuLiGiftLimit.Get(Word(id))) m_oVecPack.push_back(Word(id));
    }
    m_oList.Show(m_oVecPack.size(), [this](const Ui& row, size_t index) {
      BindPack(row, m_oVecPack[index], g_oTblFuLiGiftLimit.Get(m_oVecPack[index])->Items.ItemID);
    });
    ShowPacks();
  }

  void ShowPacks() {
    for (size_t i = 0; i < m_oVecPack.size(); ++i) ShowPackRow(m_oList[i], m_oVecPack[i]);
  }

  virtual void BindPack(const Ui& row, Word gift, Word item) = 0;
  virtual void OnBought(const tagGMPKG_FULI_GIFT_BUY_ACK&) { ShowPacks(); }

 private:
  // Each item once.
  void OnUsed(const tagGMPKG_ITEM_USE_ACK& answer) {
    ItemCounts items;
    for (const tagGMDT_ITEM_COUNT& item : answer.m_oVecGetItem) {
      if (auto* const seen = tables::firstOf(items, &tagGMDT_ITEM_COUNT::m_nItem, item.m_nItem)) {
        seen->m_nCount = Int(int64_t{seen->m_nCount} + item.m_nCount);
      } else if (item.m_nCount > 0) {
        items.push_back(item);
      }
    }
    ItemGotView::ShowWithItems(items);
    ShowPacks();
  }

  RowList m_oList;
  std::vector<Word> m_oVecPack;
};

// Shortens the work that BuildingData names; the parameter is the time of its end.
class BuildingAccelerateWnd : public PackWnd {
 public:
  void InitWnd(void*) override {
    Load("Normal_Build_Jiasu.json");
    FindWidgets({{"Button_jiasu_Diamond", &BuildingAccelerateWnd::OnDiamonds}});
    Listen(this, "NC_BUILDING_ACCELERATE", &BuildingAccelerateWnd::OnAccelerated);
  }

  void Enter(bool opened) override {
    if (opened) {
      m_oWork = BuildingData::GetInstance()->getSelection();
      m_oRoot["Label_Rank_Tips"].Text(m_oWork.m_strAccName);
      m_oRoot["Panel_Top"]["Image_Chests_Bg"].Image(GetBuildingIconName(m_oWork.m_eDisplay));
      ListPacks(23, 5);
    } else {
      Refresh();
    }
    every(
        1, [this](float) { OnScheUpdateTimeCallback(); }, "clock", forever, 0);
  }

  void Leave(bool) override { cancelAll(); }

 private:
  static constexpr Word kWithDiamonds = 0;

  int64_t SecondsLeft() const { return SecondsUntil(Dword(getParamNumber())); }
  // What is left of the work and of the packs.
  void Refresh() {
    setParam(reinterpret_cast<void*>(intptr_t{GetFinishTime(m_oWork.m_eKind, m_oWork.m_nTask)}));
    ShowPacks();
  }

  void OnScheUpdateTimeCallback() {
    m_oRoot["Label_price"].Text(GetSpeedUpPrice(SecondsLeft()));
    m_oRoot["Label_Left_number"].Text(ClockText(SecondsLeft()));
    if (SecondsLeft() == 0) home().PopTopSpecifyDialog(getDialogType());
  }

  // One is used when the finger comes down, and one with every frame once it has stayed.
  void BindPack(const Ui& row, Word gift, Word item) override {
    if (auto* const icon = ItemObject::PutInto(row["Panel_Icon_Shape_Item"])) icon->UpdateItemByItemId(item);
    const auto use = [this, item] {
      const bool held = GetGMDT_ITEMById(item) != nullptr;
      if (held) SpeedUp(item);
      return held;
    };
    const auto useOrBuy = [use, gift] {
      if (use()) return true;
      OpenDialogAt(kDialogWelfareBuyItem, gift);
      return false;
    };
    OnHold(this, row["Button_Buy"], {.interval = 0, .press = useOrBuy, .repeat = [use](float) { use(); }});
  }

  void OnDiamonds() {
    const int64_t price = GetSpeedUpPrice(SecondsLeft());
    if (SecondsLeft() == 0 || price < int64_t(GetParamDouble(362))) return SpeedUp(kWithDiamonds);
    Confirm(GetStr(4000569, price), engine::guarded(this, [this] { SpeedUp(kWithDiamonds); }));
  }

  void SpeedUp(Word item) {
    if (SecondsLeft() == 0) return Toast(4000067);
    const Word task = m_oWork.m_nTask;
    switch (m_oWork.m_eKind) {
      case kBaseBuild: SendAndWait(tagGMPKG_BUILD_SPEEDUP_REQ{{task, item}}); break;
      case kResBuild: SendAndWait(tagGMPKG_BUILD_RES_SPEEDUP_REQ{{task, item}}); break;
      case kTechBuild: SendAndWait(tagGMPKG_BUILD_TECH_SPEEDUP_REQ{{task, item}}); break;
      case kEquipBuild: SendAndWait(tagGMPKG_BUILD_EQUIP_SPEEDUP_REQ{{task, item}}); break;
    }
  }

  void OnAccelerated() {
    Toast(4000066);
    Refresh();
    OnScheUpdateTimeCallback();
  }

  void OnBought(const tagGMPKG_FULI_GIFT_BUY_ACK& answer) override {
    ShowPacks();
    if (answer.m_oVecItem.empty()) return;
    const auto [item, count] = answer.m_oVecItem.front();
    if (item != kItemGold && item != kItemGoldMyriad) return ItemGotView::ShowWithItems(answer.m_oVecItem);
    Toast(1000182, kGoldText, int64_t{count} * (item == kItemGoldMyriad ? 10'000 : 1));
  }

  BuildingData::Selection m_oWork;
};

// The packs of one resource; the parameter counts the three from 0.
class BuildingBuyResourceWnd : public PackWnd {
 public:
  void InitWnd(void*) override { Load("Normal_Build_Item_Buy.json"); }

  void UpdateWnd() override {
    const int index = getParamNumber();
    const auto* const resource = index >= 0 && index < 3 ? g_oTblItem.Get(Word(kResIron + index)) : nullptr;
    if (!resource) return;
    ShowItem(m_oRoot["Panel_Top"]["Panel_Icon_Shape_Item"], resource->ItemID);
    m_oRoot["Label_Item_Name"].Text(resource->Name);
    m_oRoot["Label_Item_Discrible"].Text(resource->ItemDesc);
    ListPacks(40 + 10 * index, 9);
  }

 private:
  void BindPack(const Ui& row, Word gift, Word item) override {
    const auto* const pack = g_oTblItem.Get(item);
    if (auto* const icon = pack ? ItemObject::PutInto(row["Panel_Icon_Shape_Item"]) : nullptr)
      icon->UpdateItemByItemId(pack->Icon);
    row["Button_Buy"].Tap([gift, item] {
      if (GetGMDT_ITEMById(item))
        AskHowMany(item);
      else
        OpenDialogAt(kDialogWelfareBuyItem, gift);
    });
  }

  static void AskHowMany(Word item) {
    const auto use = [item](uint32_t count) {
      if (const auto* held = GetGMDT_ITEMById(item))
        SendAndWait(tagGMPKG_ITEM_USE_REQ{held->m_nSlot, Word(count)});
    };
    CommonWnd::Get()->ShowMultiplyWnd({.kind = CommonWnd::Purchase::Unpriced,
                                       .item = item,
                                       .most = GetItemCountById(item),
                                       .title = GetStr(2003803),
                                       .onConfirm = use});
  }
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeBuildingAccelerateWnd() { return engine::make<BuildingAccelerateWnd>(); }
engine::RefPtr<UIBaseWnd> makeBuildingBuyResourceWnd() { return engine::make<BuildingBuyResourceWnd>(); }
