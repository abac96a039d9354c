// Raising the kind of mine, and starting it.
#include "effects/primitives/spiner.h"
#include "features/common/asking_wnd.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/mine/mine_data.h"
#include "net/packets/mine.h"
#include "tables/base_tables.h"
#include "tables/item_tables.h"
#include "tables/picks.h"
#include "tables/rival_tables.h"
#include "tables/shop_tables.h"
#include "ui/global_logic_data.h"
#include "ui/message_wnd.h"
#include "ui/motions.h"

namespace {

const tagGMDT_MINE_BAG& bag() { return player().m_oMineBag; }

void startMine() {
  Ask(&home(), tagGMPKG_MINE_START_REQ{}, [](const tagGMPKG_MINE_START_ACK& answer) {
    if (answer.m_nResult != 0) return;
    home().CloseDialog(kDialogMineSelectTips);
    home().CloseDialog(kDialogMineSelect);
  });
}

void showKind(const Ui& panel, const CTblMine::CItem& kind) {
  ItemCounts items = ToItemCounts(kind.OutputResource);
  items.push_back({MineData::kHonorItem, Int(kind.GetHonor)});
  panel["Label_Integral_Number_Text"].Text(kind.GetIntegral);
  RowList list;
  list.Bind(panel["ScrollView_Reward_List"], panel["Panel_Reward_Item"], RowList::Flow::Horizontal);
  list.Show(items.size(), [&](const Ui& slot, size_t i) {
    ShowItem(slot["Panel_Reward_Item_Container"], items[i].m_nItem, items[i].m_nCount);
    slot["Image_Reward_Item_Badge"].Show(items[i].m_nItem != MineData::kHonorItem &&
                                         MineData::isDoubleTime());
  });
}

class MineSelectWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Mine_Select.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    FindWidgets({{"Panel_Mine_Item%d", m_oKinds},
                 {"Image_Mime_Select_Item", m_oFrame},
                 {"CheckBox_Onekey", m_oOneKey},
                 {"Button_Mine_Up", &MineSelectWnd::OnUp},
                 {"Button_Mine_Start", &MineSelectWnd::OnStart}});
    if (auto* const box = m_oOneKey.As<engine::CheckBox>())
      box->onChange([this](auto*, bool) { ShowPrice(); });
    for (Byte kind = 1; kind <= MineData::kTopMine; ++kind) {
      if (const auto* const row = g_oTblMine.Get(kind)) showKind(m_oKinds[kind - 1], *row);
    }
    playSelectEffect();
  }

  void UpdateWnd() override {
    const int limit = MineData::getMiningTotalTimes();
    m_oRoot["Label_Minging_Num_Text"].Text(GetStr(4000392, limit - bag().m_nMined, limit));
    m_oRoot["Label_Tips_Text3"].Text(GetStr(4000455, MineData::getMineLucky()));
    ShowPrice();
    const Byte kind = bag().m_nMine;
    const auto* const row = g_oTblMine.Get(kind);
    if (!row || kind < 1 || kind > MineData::kTopMine) return;
    m_oRoot["ProgressBar_Mine"].Percent(float(tables::percentOf(bag().m_nExp, row->UpExp)));
    m_oRoot["AtlasLabel_ProgressBar_Value"].Text("%d/%d", bag().m_nExp, row->UpExp);
    Place(m_oFrame, {PlaceOf(m_oFrame).x, PlaceOf(m_oKinds[kind - 1]).y - 20});
  }

 private:
  void playSelectEffect() {
    if (!m_oFrame) return;
    const auto shine =
        Spiner::createWithFile("uieffect/kuangquxuanzhong.json", "uieffect/kuangquxuanzhong.atlas", 1);
    shine->setPosition(m_oFrame.Get()->getCenter());
    m_oFrame.Get()->add(shine, 1);
    shine->play(size_t{0}, 0);
  }

  void ShowCost(Word item, const std::string& amount) {
    if (const auto* const row = g_oTblItem.Get(item))
      m_oRoot["Image_Diamond_Item"].Image(Format("dailyicon/%d.png", row->Icon));
    m_oRoot["Label_Diamond_Num"].Text(amount);
  }

  // A step costs a ticket while the player has one, else money.
  void ShowPrice() {
    constexpr Word kOneKeyParam = 304, kPricesParam = 309;
    if (m_oOneKey.IsSelected())
      return ShowCost(kItemDiamond, std::to_string(int(GetParamDouble(kOneKeyParam))));
    const auto kind = Word(GetParamDouble(kPricesParam));
    const uint32_t last = std::max(RefreshSteps(kind), 1u) - 1;
    const auto* const row = g_oTblRefresh.Get(kind, Word(std::min<uint32_t>(bag().m_nUpgraded, last)));
    if (!row || row->Cost1.empty()) return Toast(1000229);
    const auto [ticket, needed] = row->Cost1.front();
    const uint32_t held = player().GetItemCountByID(ticket);
    if (held >= needed || row->Cost2.empty()) return ShowCost(ticket, Format("%d/%d", held, needed));
    ShowCost(row->Cost2[0].ItemID, std::to_string(row->Cost2[0].Count));
  }

  static bool CheckMinesLeft() {
    const bool left = bag().m_nMined < MineData::getMiningTotalTimes();
    if (!left) Toast(4000395);
    return left;
  }

  void OnUp() {
    constexpr Byte kOneStep = 1, kOneKey = 2;
    if (IsSettling(GMPKG_MINE_UP_REQ)) return;
    if (!CheckMinesLeft()) return;
    if (bag().m_nMine == MineData::kTopMine) return Toast(4000396);
    Ask(this, tagGMPKG_MINE_UP_REQ{m_oOneKey.IsSelected() ? kOneKey : kOneStep},
        [this, before = bag().m_nMine](const tagGMPKG_MINE_UP_ACK& answer) {
          if (answer.m_nResult != 0) return;
          if (bag().m_nMine > before)
            GlobalLogicData::GetInstance()->getMessageWnd()->ShowTextMessage({}, MessageWnd::LevelUp);
          UpdateWnd();
        });
  }

  void OnStart() {
    if (!CheckMinesLeft()) return;
    if (bag().m_nMine == MineData::kTopMine)
      startMine();
    else
      OpenDialog(kDialogMineSelectTips);
  }

  Ui m_oKinds[MineData::kTopMine], m_oFrame, m_oOneKey;
};

// Asks whether a lesser mine will do.
class MineSelectTipsWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Mine_Tips.json");
    for (const char* name : {"Button_Tips_Close", "Button_Tips_Cancel"}) CloseOnTap(m_oRoot[name]);
    m_oRoot["Button_Tips_Confirm"].Tap(startMine);
  }
};

}  // namespace

engine::RefPtr<UIBaseWnd> makeMineSelectWnd() { return engine::make<MineSelectWnd>(); }
engine::RefPtr<UIBaseWnd> makeMineSelectTipsWnd() { return engine::make<MineSelectTipsWnd>(); }
