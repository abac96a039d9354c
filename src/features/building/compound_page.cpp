// Three raw stones of one kind are combined into the next one.
#include <algorithm>

#include "dialogs/base_widget.h"
#include "engine/action.h"
#include "features/building/building_shen_bing_data.h"
#include "features/building/building_widgets.h"
#include "features/common/awaited.h"
#include "features/common/growth.h"
#include "features/common/plane_looks.h"
#include "features/common/screens.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "net/packets/build.h"
#include "ui/item_count.h"
#include "ui/item_object.h"
#include "ui/text_colors.h"

using namespace engine;

namespace {
using Stone = CTblYuanShi::CItem;
using Recipe = CTblYuanShiCom::CItem;
constexpr int kSlots = 3, kLongestRun = 5, kIconTag = 101;
constexpr const char* kRun = "run";

bool needsExtra(const Recipe& recipe) {
  const Stone* const stone = g_oTblYuanShi.Get(recipe.Item.ItemID);
  return stone && stone->Quality >= 400;
}
bool hasExtra(const Recipe& recipe) { return !needsExtra(recipe) || HoldsCost(recipe.SpecialItem); }

std::string stoneName(Word id, const char* color) {
  const Stone* const stone = g_oTblYuanShi.Get(id);
  return Format("[%s]%s", color, stone ? stone->Name : "");
}

void objScaleAni(
    Node* node, std::function<void()> then = [] {}) {
  if (!node) return;
  const float scale = node->getScale();
  node->run(sequence({scaleTo(0.1f, 1.2f * scale), scaleTo(0.15f, scale), call(std::move(then))}));
}

class BuildingYuanshiCompoundWidget : public normal_scene_ui::BaseWidget {
  using Self = BuildingYuanshiCompoundWidget;

 public:
  bool init() override {
    m_oRoot = LoadScreen(this, "Normal_Yuanshi_Compound.json");
    if (m_oRoot) m_oRoot.Get()->setPositionX(7);
    m_oRoot.Find(this, {{"Panel_Artifact_Top", m_oTop},
                        {"Panel_Artifact_Bottom", m_oBottom},
                        {"Panel_Icon_Shape_Item%d", m_oSlots, Ui::In{m_oTop}},
                        {"Label_Material_Name%d", m_oNames, Ui::In{m_oTop}, Ui::Hidden},
                        {"Panel_Icon_Shape_Item", m_oResult, Ui::In{m_oTop}},
                        {"Label_Material_Name", m_oResultName, Ui::In{m_oTop}},
                        {"Label_Sucess_Rate", m_oRate, Ui::In{m_oBottom}},
                        {"Image_Check", m_oCheck, Ui::In{m_oBottom}, Ui::Hidden},
                        {"BtnCompound5", &Self::ToggleRuns, Ui::In{m_oBottom}},
                        {"Button_Tips_Confirm", &Self::compoundClick, Ui::In{m_oBottom}}});
    m_poQuality = m_oBottom["Label_Quality_Num"].Hide().As<Widget>();
    m_poReward = m_oRoot["Reward_Item"].Hide().As<Widget>();
    refreshCompound();
    initBottom();
    Listen(this, "NC_BUILDING_YUANSHI_COMPOUND", &Self::OnCompoundCallback);
    Listen(this, "NETWORK_DISCONNECT", &Self::EndRun);
    return true;
  }

  void Enter() override {}
  void UpdateWidget() override {
    // What lies in the slots has been combined, and the answer was lost.
    if (Placed() > 0 && GetItemCountById(m_nSelected) < m_nHeld) EmptySlots();
    initBottom();
  }
  void Leave() override { KXNotification::GetInstance()->RemoveAllNotifications(this); }

 private:
  const Recipe* GetRecipe() const { return YuanShiComOf(m_nSelected); }
  int Placed() const { return int(std::ranges::count(m_bFilled, true)); }
  void ToggleRuns() { m_oCheck.Show(m_bRuns = !m_bRuns); }

  void AddQuality(ItemObject& icon) {
    if (!m_poQuality) return;
    const auto label = m_poQuality->clone();
    label->setPosition(75, 80);
    icon.add(label);
    ShowStoneQuality(label.get(), g_oTblYuanShi.Get(icon.getItemId()));
  }

  ItemObject* PutStone(const Ui& slot, Word stone) {
    ItemObject* const icon = ItemObject::PutInto(slot);
    if (!icon) return nullptr;
    icon->UpdateItemByItemId(stone);
    icon->setTag(kIconTag);
    AddQuality(*icon);
    return icon;
  }

  // --- The stones in the bag ---

  void initBottom() {
    auto* const list = m_oBottom["ScrollView_Material_Select"].As<ScrollView>();
    if (!list) return;
    list->removeAllChildren();
    m_bFlying = false;
    auto stones = BuildingShenBingData::GetBagStones();
    std::ranges::sort(stones, std::greater(),
                      [](const Stone* stone) { return std::pair(stone->Quality, stone->ID); });
    stones.erase(std::unique(stones.begin(), stones.end()), stones.end());
    float x = 0;
    for (const Stone* const stone : stones) {
      const int64_t count = int64_t{GetItemCountById(stone->ID)} - (stone->ID == m_nSelected ? Placed() : 0);
      if (count <= 0) continue;
      const auto icon = ItemObject::create();
      icon->InitWithParams(ItemObject::Item, {});
      icon->UpdateItemByItemId(stone->ID);
      icon->UpdateItemCount(count);
      icon->OnTap([this, icon = icon.get()] { OnStone(*icon); });
      icon->setAnchor(0, 0);
      icon->setPosition(x, 0);
      AddQuality(*icon);
      list->add(icon);
      x += icon->getContentSize().width + 6;
    }
    list->setInnerSize({x, list->getContentSize().height});
  }

  void OnStone(ItemObject& icon) {
    if (IsBusy() || m_bFlying) return;
    if (Placed() > 0 && icon.getItemId() != m_nSelected) return Toast(1001008);
    if (Placed() == kSlots) return;
    m_nSelected = icon.getItemId();
    if (Placed() == 0) ClearResult();
    if (!GetRecipe()) return Toast(1001017);
    objUpAni(icon);
  }

  void objUpAni(ItemObject& icon) {
    ItemObject* const ghost = ItemObject::PutInto(&icon);
    ghost->UpdateItemByItemId(m_nSelected);
    ghost->setLocalZ(10000);
    m_bFlying = true;
    ghost->run(
        sequence({together({moveBy(0.2f, {0, 100}), fadeOut(0.2f)}), call([this] { initCompound(); })}));
  }

  // --- The slots ---

  void initCompound() {
    const Recipe* const recipe = GetRecipe();
    const auto slot = std::ranges::find(m_bFilled, false) - m_bFilled;
    if (recipe && slot < kSlots) {
      PutStone(m_oResult, recipe->ID);
      m_oRate.Show().Text("[%s]%s [%s]%d%s", kLabelText, GetStr(1001021), kWhiteText,
                          (10'000 - recipe->FailProp) / 100, "%");
      m_bFilled[slot] = true;
      m_nHeld = GetItemCountById(m_nSelected);
      m_oNames[slot].Show().Text(stoneName(m_nSelected, kLabelText));
      if (ItemObject* const icon = PutStone(m_oSlots[slot], m_nSelected)) {
        icon->OnTap([this, slot] { TakeOut(slot); });
        objScaleAni(icon);
      }
    }
    refreshCompound();
    initBottom();
  }

  void TakeOut(ptrdiff_t slot) {
    if (IsBusy() || !std::exchange(m_bFilled[slot], false)) return;
    EmptyPanel(m_oSlots[slot]);
    m_oNames[slot].Hide();
    refreshCompound();
    initBottom();
  }

  void EmptySlots() {
    for (int slot = 0; slot < kSlots; ++slot) {
      if (!std::exchange(m_bFilled[slot], false)) continue;
      EmptyPanel(m_oSlots[slot]);
      m_oNames[slot].Hide();
    }
    refreshCompound();
  }

  void ClearResult() {
    EmptyPanel(m_oResult);
    m_oResultName.Hide();
    m_oRate.Hide();
  }

  void refreshCompound() {
    const Recipe* const recipe = Placed() > 0 ? GetRecipe() : nullptr;
    const bool extra = recipe && needsExtra(*recipe);
    if (recipe)
      m_oResultName.Show().Text(stoneName(recipe->ID, kGreenText));
    else
      ClearResult();
    m_oBottom["Label_Material_Tip"].Text("[%s]%s", kPlainText, GetStr(extra ? 1001013 : 1001011));
    m_oBottom["Label_Material_Tip2"].Text("[%s]%s", kPlainText, GetStr(extra ? 1001014 : 1001012));
    ShowExtraPanel(extra);
    if (!extra) return;
    ItemObject* const icon = ShowMaterial(m_oTop["Panel_Icon_YuanShiHe_Widget"], recipe->SpecialItem.ItemID);
    if (icon) icon->UpdateItemCount(CostText(recipe->SpecialItem));
    objScaleAni(icon);
  }

  void ShowExtraPanel(bool shown) {
    m_oTop["Panel_Icon_YuanShiHe"].Show(shown);
    m_oTop["Label_Material_YuanShiHeName"].Show(shown);
  }

  // --- Combining ---

  static bool AwaitsAnswer() { return IsAwaited(GMPKG_BUILD_SHENBING_YUANSHI_COM_REQ); }
  bool IsBusy() const { return isScheduled(kRun) || AwaitsAnswer(); }
  void EndRun() { cancel(kRun); }

  void compoundClick() {
    if (IsBusy()) return;
    const Recipe* const recipe = GetRecipe();
    if (Placed() < kSlots || !recipe || !hasExtra(*recipe)) return Toast(1001009);
    if (!m_bRuns) {
      SendAndWait(tagGMPKG_BUILD_SHENBING_YUANSHI_COM_REQ{recipe->ID});
      return;
    }
    m_nSent = 0;
    every(
        0.5f, [this](float) { compoundSchedule(); }, kRun);
  }

  void compoundSchedule() {
    if (AwaitsAnswer()) return;  // the bag doesn't tell yet what is left
    const Recipe* const recipe = GetRecipe();
    if (!recipe || !HoldsCost({m_nSelected, kSlots}) || !hasExtra(*recipe)) return EndRun();
    if (!SendAndWait(tagGMPKG_BUILD_SHENBING_YUANSHI_COM_REQ{recipe->ID}) || ++m_nSent == kLongestRun)
      EndRun();
  }

  void OnCompoundCallback(const tagGMPKG_BUILD_SHENBING_YUANSHI_COM_ACK& answer) {
    const bool made = answer.m_nResult == 0;
    if (!made) ClearResult();
    if (made && !answer.m_oVecShowItem.empty()) objRewardFly(answer.m_oVecShowItem.front().m_nItem);
    if (made && Placed() > 0) after(0.4f, [this] { PulseResult(); });
    for (int slot = 0; slot < kSlots; ++slot) {
      if (std::exchange(m_bFilled[slot], false)) objCompoundAni(m_oSlots[slot].Tagged(kIconTag).Get());
      m_oNames[slot].Hide();
    }
    ShowExtraPanel(false);
    initBottom();
  }

  void objCompoundAni(Node* icon) {
    const Node* const result = m_oResult.Get();
    if (!icon || !result) return;
    const Vec2 target = icon->getParent()->nodePoint(result->worldPoint(result->getCenter()));
    icon->run(sequence({together({moveTo(0.4f, target), fadeOut(0.4f)}), removeSelf()}));
  }

  // The next stones may be in the slots by then.
  void PulseResult() {
    objScaleAni(m_oResult.Get(), [this] {
      if (Placed() == 0) ClearResult();
    });
  }

  void objRewardFly(Word item) {
    if (!m_poReward || !m_oRoot) return;
    const auto reward = m_poReward->clone();
    m_oRoot.Get()->add(reward, 100);
    if (auto* const icon = ItemObject::PutInto(Ui(reward.get()).Show()["Reward_Wgt"]))
      icon->UpdateItemByItemId(item);
    reward->run(sequence({together({moveBy(0.8f, {0, 200}), fadeOut(2)}), removeSelf()}));
  }

  Ui m_oTop, m_oBottom, m_oSlots[kSlots], m_oNames[kSlots], m_oResult, m_oResultName, m_oRate, m_oCheck;
  RefPtr<Widget> m_poQuality, m_poReward;  // to be copied
  Word m_nSelected = 0;
  uint32_t m_nHeld = 0;  // of these, when the last one was put into a slot
  int m_nSent = 0;       // in this run
  bool m_bFilled[kSlots] = {};
  bool m_bRuns = false;  // the button combines up to five times
  bool m_bFlying = false;
};
}  // namespace

RefPtr<normal_scene_ui::BaseWidget> makeBuildingYuanshiCompoundWidget() {
  return make<BuildingYuanshiCompoundWidget>();
}
