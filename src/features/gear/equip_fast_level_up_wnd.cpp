#include "features/gear/equip_fast_level_up_wnd.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "features/common/growth.h"
#include "features/common/prices.h"
#include "features/common/progress_chests.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/gear/refine.h"
#include "net/packets/mystery.h"
#include "net/packets/plane_equip.h"
#include "tables/base_tables.h"
#include "ui/quality.h"

static constexpr int kBatchSteps = 5;

void EquipFastLevelUpWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Plane_Equip_Up.json");
  BindCloseButton();
  FindWidgets({{"Panel_Fate%d", m_oRows}});
  m_oTabs.Bind(this, {m_oRoot["CheckBox_Equip_Up"], m_oRoot["CheckBox_Equip_Refine"]},
               [this](int) { OnTab(); });
  m_oTabs[kRefineTab].Show(!kind().IsMystery());
  m_oRoot["Button_Up"].Tap([this] { RequestQuickLevel(kOneStep); });
  m_oRoot["Button_Up_Five"].Tap([this] { RequestQuickLevel(kBatch); });
  m_oRoot["Image_Item"].Image(kind().IsMystery() ? "dailyicon/33.png" : "common/common_gold.png");
  m_oRoot["Image_Item_1"].Image("common/common_gold.png");
  m_oRoot["Image_Item_2"].Image(Format("dailyicon/%d.png", kRefineItem));
  for (const Ui& row : m_oRows) row["ProgressBar_Qianghua_Level"].Percent(0);
}

void EquipFastLevelUpWnd::Enter(bool opened) {
  model().SortWorn(model().getSelectUnit());
  if (opened) m_oTabs.Select(kLevelTab);
  m_nStepsLeft = 0;
  m_oVecSaved = worn();
  Listen();
  Refresh();
}

void EquipFastLevelUpWnd::Leave(bool) { KXNotification::GetInstance()->RemoveAllNotifications(this); }

std::vector<EquipPiece> EquipFastLevelUpWnd::worn() const {
  std::vector<EquipPiece> pieces = model().GetWorn(model().getSelectUnit());
  while (pieces.size() > std::size(m_oRows)) pieces.pop_back();
  return pieces;
}

void EquipFastLevelUpWnd::Listen() {
  KXNotification& notices = *KXNotification::GetInstance();
  notices.RemoveAllNotifications(this);
  const auto on = [&](const char* name, std::function<void(const Notice&)> call) {
    notices.BindNotification(this, name, std::move(call));
  };
  if (kind().IsMystery()) {
    on("NC_MYSTERY_EQUIP_LEVELUP_YJ", [this](const Notice& n) {
      OnRaised(n.As<tagGMPKG_MYSTERY_EQUIP_LEVELUP_YJ_ACK>().m_oVecChangeEquip);
    });
    on("NC_MYSTERY_EQUIP_LEVELUP", [this](const Notice& n) {
      OnLevelUpSmartCallback(n.As<tagGMPKG_MYSTERY_EQUIP_LEVELUP_ACK>().m_oEquip);
    });
    return;
  }
  on("NC_MEMBER_EQUIP_LEVELUP_YJ",
     [this](const Notice& n) { OnRaised(n.As<tagGMPKG_MEMBER_EQUIP_LEVELUP_YJ_ACK>().m_oVecChangeEquip); });
  on("NC_MEMBER_EQUIP_LEVELUP", [this](const Notice& n) {
    OnLevelUpSmartCallback(n.As<tagGMPKG_MEMBER_EQUIP_LEVELUP_ACK>().m_oOk.m_oItem);
  });
  on("NC_EQUIP_REFINE",
     [this](const Notice& n) { OnRaised({n.As<tagGMPKG_MEMBER_EQUIP_REFINE_ACK>().m_oItem.m_nSlot}); });
  on("NC_EQUIP_REFINEUP", [this](const Notice&) { Refresh(); });
}

void EquipFastLevelUpWnd::OnTab() {
  PlayTabSound();
  if (!PassesGate(kind().facts.starPageSystem)) m_oTabs.Select(m_oTabs.Previous());
  Refresh();
}

// --- What it shows ---

void EquipFastLevelUpWnd::Refresh() { RedrawSoon(this, &EquipFastLevelUpWnd::Redraw); }

static void showLevelledPiece(const Ui& row, const EquipPiece& piece) {
  if (auto* icon = KeepItem(row["Panel_Item"], piece.Item())) icon->UpdateItemCount(piece.Record().m_nCount);
  row["Label_Equip_Name"].Text(ItemName(piece.Item())).Color(GetColorByQuality(piece.Quality()));
  const PropRows props = PropRowsOf(piece.Props());
  PropLabels{"Label_Attribute%d", "Label_Attribute%d_Text", 2}.Show(row, props);
  for (const char* label :
       {"Label_Attribute1", "Label_Attribute1_Text", "Label_Attribute2", "Label_Attribute2_Text"}) {
    row[label].Show();
  }
}

void EquipFastLevelUpWnd::Redraw() {
  const std::vector<EquipPiece> pieces = worn();
  ShowMysteryPoints();
  ShowFirst(m_oRows, std::ssize(pieces));
  for (size_t i = 0; i < pieces.size(); ++i) showLevelledPiece(m_oRows[i], pieces[i]);
  if (m_oTabs.Current() == kRefineTab) {
    updateRefinePnl(pieces);
  } else {
    ShowLevels(pieces);
  }
}

void EquipFastLevelUpWnd::ShowLevels(const std::vector<EquipPiece>& pieces) {
  const int cap = kind().IsMystery() ? std::min(EquipLevelCap(), kind().LastLevel()) : EquipLevelCap();
  int64_t price = 0;
  for (const Ui* row = m_oRows; const EquipPiece& piece : pieces) {
    (*row)["Label_Level"].Text(GetStr(2004078));
    (*row)["AtlasLabel_Num"].Text("%d/%d", piece.Level(), cap);
    SlideBarTo((*row++)["ProgressBar_Qianghua_Level"], std::trunc(PercentOf(piece.Level(), cap)));
    if (piece.Level() < cap) price += piece.LevelUpPrice();
  }
  ShowPrices(price, 0, 0);
}

void EquipFastLevelUpWnd::updateRefinePnl(const std::vector<EquipPiece>& pieces) {
  int64_t prices[2] = {};
  for (size_t i = 0; i < pieces.size(); ++i) {
    const Refinement refinement(pieces[i]);
    const Ui& row =
        m_oRows[i].Show(refinement.row && pieces[i].Color() == 5 && pieces[i].Quality() % 100 != 0);
    if (!row.IsShown()) continue;
    row["Label_Level"].Text(GetStr(4000364));
    row["AtlasLabel_Num"].Text("%d/%d", refinement.Value(), refinement.FullValue());
    const Ui bar = row["ProgressBar_Qianghua_Level"];
    if (bar) bar.Get()->stopAllActions();
    bar.Percent(PercentOf(refinement.progress, refinement.row->RefineMax));
    if (refinement.StepsLeft() == 0) continue;
    const auto& costs = refinement.row->RefineCost;
    for (size_t k = 0; k < std::min(costs.size(), std::size(prices)); ++k) prices[k] += costs[k].Count;
  }
  ShowPrices(0, prices[0], prices[1]);
}

void EquipFastLevelUpWnd::ShowPrices(int64_t level, int64_t refineGold, int64_t refineItems) {
  const auto show = [this](const char* suffix, int64_t price, bool shown) {
    m_oRoot[Format("Image_Item%s", suffix)].Show(shown);
    m_oRoot[Format("Label_Item_Num%s", suffix)].Show(shown).Text(price);
  };
  show("", level, m_oTabs.Current() == kLevelTab);
  show("_1", refineGold, refineGold != 0);
  show("_2", refineItems, refineItems != 0);
}

// --- Requests ---

void EquipFastLevelUpWnd::RequestQuickLevel(LEVELUP_TYPE type) {
  PlayEffectSound("shengji");
  if (worn().empty()) return Toast(4000137);
  const int leastVip = kind().IsMystery() ? 0 : GetParamInt32(276);
  if (type == kBatch && player().m_nVipLevel < leastVip) return Toast(4000210, leastVip);
  if (m_oTabs.Current() == kRefineTab) return EquipRefine(type == kBatch ? kBatchSteps : 1);
  if (type == kOneStep) return kind().SendLevelUpAll(model().getSelectUnit());
  m_nStepsLeft = worn().size() * (kind().IsMystery() ? kBatchSteps : 1);
  AutoSmartLevelUp();
}

void EquipFastLevelUpWnd::AutoSmartLevelUp() {
  const std::vector<EquipPiece> pieces = worn();
  if (pieces.empty()) return;
  const EquipType lowest = std::ranges::min_element(pieces, {}, &EquipPiece::Level)->Slot();
  NetCtrl::GetInstance()->AskQuietly([&] {  // or the tap that closes the window would be lost
    kind().SendLevelUp(model().getSelectUnit(), lowest);
  });
}

void EquipFastLevelUpWnd::EquipRefine(int steps) {
  std::vector<EquipPiece> pieces = worn();
  // A piece that the table lacks ends a single step there, and a batch before it begins.
  const auto unknown = std::ranges::find_if(
      pieces, [](const EquipPiece& piece) { return piece.IsRefinable() && !Refinement(piece).row; });
  const bool whole = unknown == pieces.end();
  if (!whole && steps > 1) return;
  pieces.erase(unknown, pieces.end());
  const std::vector<Word> slots = PlanRefineSteps(pieces, steps);
  if (slots.empty() && whole) Toast(4000366);
  for (const Word slot : slots) SendAndWait(tagGMPKG_MEMBER_EQUIP_REFINE_REQ{model().getSelectUnit(), slot});
}

// --- Answers ---

void EquipFastLevelUpWnd::OnLevelUpSmartCallback(const tagGMDT_ITEM& piece) {
  if (m_nStepsLeft > 0 && --m_nStepsLeft > 0) AutoSmartLevelUp();
  Flash(piece.m_nSlot);
  Refresh();
}

void EquipFastLevelUpWnd::OnRaised(const std::vector<Word>& slots) {
  for (const Word slot : slots) Flash(slot);
  ShowFloatInfo();
  Refresh();
}

void EquipFastLevelUpWnd::Flash(Word slot) {
  const std::vector<EquipPiece> pieces = worn();
  const auto found = std::ranges::find(pieces, slot, &EquipPiece::Slot);
  if (found != pieces.end()) FlashIcon(m_oRows[found - pieces.begin()]["Panel_Item"]);
}

// What the first property of each piece has gained since the last banner.
void EquipFastLevelUpWnd::ShowFloatInfo() {
  std::map<Word, int64_t> gains;
  bool critical = false;
  for (const EquipPiece& piece : worn()) {
    const EquipPiece* const saved = tables::firstOf(m_oVecSaved, &EquipPiece::Slot, piece.Slot());
    if (!saved) continue;
    critical = critical || piece.Level() > saved->Level() + 1;
    const PropRows now = PropRowsOf(piece.Props()), before = PropRowsOf(saved->Props());
    if (now.empty() || before.empty() || now[0].value <= before[0].value) continue;
    gains[now[0].id] += now[0].value - before[0].value;
  }
  std::vector<std::string> lines;
  for (const auto& [prop, gain] : gains) lines.push_back(GainText(GetPropName(prop), gain));
  ShowBanner(lines, critical ? MessageWnd::Critical : MessageWnd::LevelUp);
  m_oVecSaved = worn();
}
