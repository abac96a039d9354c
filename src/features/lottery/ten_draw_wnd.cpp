// The chest that keys or diamonds open once or ten times.
#include <algorithm>
#include <set>

#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "engine/skeleton.h"
#include "features/activity/event_wnd.h"
#include "features/common/awaited.h"
#include "features/common/button_glow.h"
#include "features/common/drop_lists.h"
#include "features/common/paged_wnd.h"
#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "features/lottery/treasure_reward_data.h"
#include "net/packets/treasure.h"
#include "tables/item_tables.h"
#include "tables/plane_tables.h"
#include "tables/shop_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_object.h"
#include "ui/showcase.h"

using namespace engine;
using namespace normal_scene_ui;

namespace {
tagSTblItemCount keysFor(Byte kind) {
  const auto* const row = g_oTblTreasure.Get(kind);
  return row && !row->CostItem.empty() ? row->CostItem.front() : tagSTblItemCount();
}

void draw(Byte kind) { SendAndWait(tagGMPKG_TREASURE_MINING_REQ{kind}); }
void closeCommonWnd() { CommonWnd::Get()->setEnabled(false); }

// The same request serves: without keys the server takes diamonds.
void showTipWnd(Byte kind, uint32_t price) {
  const Ui layout = CommonWnd::ShowLayout("Normal_Shilianchou_Tips.json");
  layout["Label_keynumber"].Text(keysFor(kind).Count);
  layout["Label_key_number"].Text(price);
  layout["Button_Canel"].Tap(closeCommonWnd);
  layout["Button_Buy"].Tap([kind, price] {
    if (!CheckDiamonds(price)) return;
    draw(kind);
    closeCommonWnd();
  });
}

class TreasureTenDrawRootWnd : public PagedWnd {
 public:
  void InitWnd(void*) override {
    LoadPagedLayout("Normal_Devil_Root.json");
    if (!m_oPages) m_oPages = m_oRoot["Panel_Edit"];
  }
  void Enter(bool opened) override {
    if (opened) {
      PushPage(WidgetManager::kTreasureTenDraw);
    } else {
      PagedWnd::Enter(opened);
    }
  }

 private:
  void AskForData() override {
    Ask(this, tagGMPKG_TREASURE_DATA_REQ(),
        [this](const tagGMPKG_TREASURE_DATA_ACK& answer) { Opens(answer); });
  }
};

class TreasureTenDrawMainWnd : public LayoutPage {
 public:
  bool init() override {
    if (!LoadJsonFile("Normal_Shilianchou.json")) return false;
    const Ui chest = m_oRoot["Panel_treasure"].Tap([] { OpenDialog(kDialogTreasureTenDrawPreview); });
    m_oChest = PlaySpine(chest.Get(), "uieffect/shilianchou/eff_feijibaoxiang", 1, true);
    m_oRoot["Button_RateInfo"].Tap([] { CommonWnd::ShowLayout("Normal_TenChoujiang_RateInfo.json"); });
    for (const Byte kind : {kChestDraw, kTenChestDraws}) {
      PanelOf(kind)["Button_Compose"].Tap([this, kind] { OnDrawBtnClicked(kind); });
    }
    ButtonGlow(PanelOf(kTenChestDraws)["Button_Compose"], {1, 1.8f}, {1.3f, 1.3f}).Show(true);
    Listen(this, "NC_TREASURE_SHILIANCHOU", &TreasureTenDrawMainWnd::OnTreasureBuyCallback);
    return true;
  }
  void Enter(bool) override { Appear(); }
  void Leave() override { Vanish(); }

  void UpdateWidget() override {
    for (const Byte kind : {kChestDraw, kTenChestDraws}) {
      const auto [key, count] = keysFor(kind);
      if (const auto* row = g_oTblItem.Get(key))
        PanelOf(kind)["Image_Star"].Image(Format("dailyicon/%u.png", row->Icon));
      PanelOf(kind)["Label_Compose_number"].Text(count);
    }
  }

 private:
  Ui PanelOf(Byte kind) const {
    return m_oRoot[kind == kChestDraw ? "Panel_Guazai_Compose_1" : "Panel_Guazai_Compose_2"];
  }

  void OnDrawBtnClicked(Byte kind) {
    const auto* const row = g_oTblTreasure.Get(kind);
    if (!row || m_bOpening || IsAwaited(GMPKG_TREASURE_MINING_REQ)) return;
    const auto [key, count] = keysFor(kind);
    if (player().GetItemCountByID(key) < count) {
      showTipWnd(kind, row->Cost);
    } else {
      ::draw(kind);
    }
  }

  void OnTreasureBuyCallback(const tagGMPKG_TREASURE_MINING_ACK& answer) {
    TreasureRewardData& prizes = *TreasureRewardData::GetInstance();
    prizes.m_oVecItem = answer.m_oVecItem;
    prizes.m_bGrid = answer.m_nKind == kTenChestDraws;
    auto* const chest = m_oChest.As<Skeleton>();
    if (!prizes.m_bGrid || !chest) {
      OpenDialog(kDialogTreasureReward);
      return;
    }
    m_bOpening = true;
    chest->onMovement([this, chest](MovementEvent event, const std::string&) {
      if (event == MovementEvent::Start || !std::exchange(m_bOpening, false)) return;
      chest->play("animation", 0);
      OpenDialog(kDialogTreasureReward);
    });
    chest->play("animation2", 1);
  }

  Ui m_oChest;
  bool m_bOpening = false;
};

// --- All that it can give ---

constexpr Byte kEquipType = 9, kPlaneType = 30;

std::set<Word> possiblePrizes() {
  std::set<Word> items;
  for (const Byte kind : {kChestDraw, kTenChestDraws}) {
    const auto* const row = g_oTblTreasure.Get(kind);
    if (!row) continue;
    std::vector<Word> packages = row->PackageID;
    packages.push_back(row->FirstPackageID);
    for (const Word package : packages) {
      for (const auto& prize : PackageItems(package)) items.insert(prize.m_nItem);
    }
  }
  return items;
}

int ratingOf(const tagGMDT_ITEM_COUNT& prize) {
  const auto* const item = g_oTblItem.Get(prize.m_nItem);
  const auto* const plane = item->Type == kPlaneType ? g_oTblMember.Get(item->Icon) : nullptr;
  return plane ? plane->PingJia.Grade : 0;
}

// The layout's first place tells where the icons begin, and how large they are.
void showStrip(const Ui& view, const ItemCounts& prizes) {
  auto* const strip = view.As<ScrollView>();
  const Node *const model = view["Panel_Gift_List1"].Get(), *const place =
                                                                view["Panel_Gift_List1"]["Panel_Gift1"].Get();
  if (!strip || !place) return;
  const Size size = place->getContentSize();
  const Vec2 first{place->getPosition().x, model->getPosition().y};
  const float step = size.width + 50;
  strip->removeAllChildren();
  for (size_t i = 0; i < prizes.size(); ++i) {
    const auto icon = ItemObject::create();
    icon->InitWithParams(ItemObject::Item, size);
    icon->UpdateItemByItemId(prizes[i].m_nItem);
    icon->SetItemInfoTouchEnable(true);
    icon->setAnchor(0.5f, 0.5f);
    icon->setPosition(first + Vec2{step * float(i), 0});
    strip->add(icon);
  }
  strip->setInnerSize({step * float(prizes.size()), 0});
}

class TreasureTenDrawPreviewWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Shilianchou_yulan.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    ItemCounts best, rest;
    for (const Word item : possiblePrizes()) {
      const auto* const row = g_oTblItem.Get(item);
      if (!row) continue;
      const bool fine = row->Quality >= 300 && (row->Type == kEquipType || row->Type == kPlaneType);
      (fine ? best : rest).push_back({item, kNoCount});
    }
    std::ranges::stable_sort(best, std::greater(), ratingOf);
    const Ui strip = m_oRoot["ScrollView_Gift_List"], grid = m_oRoot["ScrollView_Gift_List2"];
    showStrip(strip, best);
    m_oRows.Bind(grid, grid["Panel_Gift_List1"]);
    ShowPrizeGrid(m_oRows, rest);
  }

 private:
  RowList m_oRows;
};
}  // namespace

RefPtr<UIBaseWnd> makeTreasureTenDrawRootWnd() { return make<TreasureTenDrawRootWnd>(); }
RefPtr<BaseWidget> makeTreasureTenDrawMainWnd() { return make<TreasureTenDrawMainWnd>(); }
RefPtr<UIBaseWnd> makeTreasureTenDrawPreviewWnd() { return make<TreasureTenDrawPreviewWnd>(); }
