#include <algorithm>

#include "base/strings.h"
#include "features/common/prices.h"
#include "features/common/window_words.h"
#include "features/tower/tower_wnds.h"
#include "ui/common_wnd.h"
#include "ui/motions.h"

using namespace engine;

static constexpr int kBuffs = TowerFloor::kBuffs;
static constexpr uint32_t kTooWeak = 1000500;

void TowerBossWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile(m_pFile);
  Ui frames[kBuffs];
  FindWidgets({{"Button_Tips_Close", &TowerBossWnd::OnClose},
               {"Button_Chuji", &TowerBossWnd::handleChujiButtonTouched},
               {"Button_Refresh", &TowerBossWnd::OnRefresh},
               {"Panel_Starcraft_Boss", Ui::Untouchable},
               {"Panel_Boss_Bottom", Ui::Untouchable},
               {"Label_State_Desc%d", m_oLines},
               {"Image_Item_Quality%d", frames, Ui::Untouchable},
               {"Image_Buff_Icon_%d", m_oIcons, &TowerBossWnd::handleInfoButtonTouched},
               {"Image_Buff_Checked", m_oMarker, Ui::Hidden},
               {"Panel_Buff_Tips_Left", Ui::Untouchable},
               {"Panel_Buff_Tips_Right", Ui::Untouchable}});
  Listen(this, Tower::kBagNotice, &TowerBossWnd::OnBag);
}

// After a lost line a buff may have been drawn, and the next one have another price.
void TowerBossWnd::OnBag() {
  if (!m_bSpinning) UpdateWnd();
}

void TowerBossWnd::ShowNeeded(const Ui& label, int64_t needed, int64_t own) {
  label.Text(own < needed ? "[255,0,0]%d" : "[255,255,255]%d", needed);
}

void TowerBossWnd::UpdateWnd() {
  if (const auto* stage = g_oTblCampaign.Get(m_poTower->GetStage())) {
    std::string description = stage->Description;
    StringReplace(description, "\\n", "\n");
    m_oRoot["Label_Boss_Name"].Text(stage->CampaignName);
    m_oRoot["Label_Boss_Desc"].Text(description);
    m_oRoot["Image_Boss"].Image(Format("normalscene/checkpoint/checkpoint_boss_%d.png", stage->BossID));
  }
  const auto floor = m_poTower->GetFloor();
  if (!floor) return;
  ShowNeeded(m_oRoot["Label_Battle_Num"], floor->combatNeeded, player().GetCombatPoint());
  ShowBuff(m_poTower->m_oBag.m_nBuff);
  const size_t made = m_poTower->m_oBag.m_nRefreshed;
  const bool left = made < floor->buffPrices.size();
  m_oRoot["Button_Refresh"].Enable(left).Gray(!left);
  m_oRoot["AtlasLabel_Treasure_Quantity"].Show(left).Text(left ? floor->buffPrices[made] : 0);
}

void TowerBossWnd::ShowBuff(int buff) {
  const bool any = buff >= 1 && buff <= kBuffs;
  if (any) Place(m_oMarker, PlaceOf(m_oIcons[buff - 1]));
  m_oMarker.Show(any);
  ShowBuffText(m_oLines, buff);
}

void TowerBossWnd::ShowBuffText(const Ui (&lines)[3], int buff) const {
  std::vector<std::string> pieces;
  if (const auto floor = m_poTower->GetFloor()) stringSplit(floor->GetBuff(buff).text, "$", &pieces);
  std::erase(pieces, "");
  pieces.resize(std::size(lines));
  for (size_t i = 0; i < std::size(lines); ++i) lines[i].Text(pieces[i]);
}

// --- Buttons; none of them while the marker spins ---

void TowerBossWnd::OnClose() {
  if (!m_bSpinning) CloseTopDialog();
}

bool TowerBossWnd::Require(bool met, uint32_t otherwise) {
  if (!met) CommonWnd::ShowMessage({.text = GetStr(otherwise), .type = CommonMessage::Yes});
  return met;
}

bool TowerBossWnd::RequireForFight(const TowerFloor& floor) const {
  return Require(player().GetCombatPoint() >= floor.combatNeeded, kTooWeak);
}

void TowerBossWnd::handleChujiButtonTouched() {
  const RefPtr<Tower> tower = m_poTower;
  const auto floor = tower->GetFloor();
  if (m_bSpinning || !floor || !RequireForFight(*floor)) return;
  home().PopTopDialogWithNoAnimation();
  tower->StartBattle();
}

void TowerBossWnd::OnRefresh() {
  const auto floor = m_poTower->GetFloor();
  if (m_bSpinning || !floor || !TowerBossWnd::RequireForFight(*floor)) return;
  const size_t made = m_poTower->m_oBag.m_nRefreshed;
  if (made >= floor->buffPrices.size()) return Toast(1000218);
  if (!CheckDiamonds(floor->buffPrices[made])) return;
  const int from = std::max<int>(m_poTower->m_oBag.m_nBuff, 1);
  m_poTower->RefreshBuff(guarded(this, [this, from] {
    ShowBuff(from);
    runningBuffEff(from, GetSpinSteps(from, m_poTower->m_oBag.m_nBuff));
  }));
}

int TowerBossWnd::GetSpinSteps(int from, int to) { return 3 * kBuffs + (to - from) % kBuffs; }

// It slows down towards its end. The index begins as a buff. The boss tower counts icons from 0 by it: there
// the first step skips one.
void TowerBossWnd::runningBuffEff(int index, int steps) {
  m_bSpinning = steps > 0;
  if (!m_bSpinning) return UpdateWnd();
  const float pause = steps < 4 ? 0.35f : steps < 8 ? 0.25f : steps < 13 ? 0.15f : 0.1f;
  after(pause, [this, next = index + 1, steps] {
    const int icon = m_poTower->GetKind().yuanLi ? next - 1 : next;
    ShowBuff(icon % kBuffs + 1);
    runningBuffEff(next, steps - 1);
  });
}

// A bubble above the icon; that of the last two opens to the left.
void TowerBossWnd::handleInfoButtonTouched(int index) {
  const Ui board = m_oRoot["Panel_Starcraft_Boss"];
  if (m_bSpinning || !board || !m_oMarker) return;
  const Ui tips[] = {m_oRoot["Panel_Buff_Tips_Left"], m_oRoot["Panel_Buff_Tips_Right"]};
  for (const Ui& tip : tips) Still(tip).Hide();
  const Ui& tip = tips[index > 3];
  if (!tip.Show()) return;
  const float y = board.Get()->nodePoint(m_oMarker.Get()->worldPoint({})).y + SizeOf(m_oIcons[0]).height;
  Place(tip, {PlaceOf(m_oIcons[index]).x + 25, y + 25});
  tip.Get()->setOpacity(255);
  Run(tip, sequence({wait(1.5f), fadeOut(0.5f)}));
  ShowBuffText({tip["Label_State_Desc1"], tip["Label_State_Desc2"], tip["Label_State_Desc3"]}, index + 1);
}
