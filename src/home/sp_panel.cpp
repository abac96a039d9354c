#include "home/sp_panel.h"

#include "base/text.h"
#include "engine/layout.h"
#include "model/player.h"
#include "tables/shop_tables.h"
#include "ui/tip_wnd.h"

using namespace engine;

static constexpr int kInterval = 360;  // seconds for a point
static constexpr const char* kTimer = "stamina";

static std::string clockText(int64_t seconds) {
  return seconds < 0 ? GetStr(2000037)
                     : Format("%02d:%02d:%02d", seconds / 3600 % 24, seconds / 60 % 60, seconds % 60);
}

void NormalSceneMainUILayer::SPPanel::InitPanel() {
  Ui(this).Find(this, {{"AtlasLabel_Number_Of_Times%d", m_oTimes}, {"Label_Time_Text%d", m_oTexts}});
}

void NormalSceneMainUILayer::SPPanel::update(float) {
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  const tagGMDT_SPBAG& stamina = player.m_oStaminaBag;
  const auto* row = g_oTblSpVip.Get(player.m_nVipLevel);
  if (!row) row = g_oTblSpVip.Get(0);
  if (!row) return;
  m_oTimes[0].Text(stamina.m_nBought);
  m_oTimes[1].Text(row->BuySpTimes);
  m_oTexts[2].Text(clockText(kInterval));
  const int missing = row->SpLimit - stamina.m_nStamina;
  const int64_t next = int64_t{stamina.m_nRecoverTime} + kInterval - player.GetCurServerTime();
  m_oTexts[0].Text(missing > 0 ? clockText(next) : GetStr(2000037));
  m_oTexts[1].Text(missing > 0 ? clockText(next + int64_t{missing - 1} * kInterval) : GetStr(2000037));
}

void NormalSceneMainUILayer::initSPPanel() {
  const auto layout = loadLayout("Normal_Physical_Power_Main.json");
  const Ui button = m_oRoot["Button_Physical_Power"], label = m_oTop["AtlasLabel_Physical_Power_Number"];
  if (!layout || !m_oTop || !button || !label) return;
  const auto panel = SPPanel::create();
  panel->copyFrom(*layout);
  m_oTop.Get()->add(panel, 10);
  panel->InitPanel();
  panel->setAnchor(0, 1);
  panel->setPosition(button.Get()->getPosition().x - panel->getContentSize().width,
                     label.Get()->getPosition().y - 5);
  panel->setVisible(false);
  m_oSPPanel = panel.get();
  m_oRoot["Panel_Power_Touch"].Tap(this, &NormalSceneMainUILayer::OnSPClicked);
}

// The next touch anywhere hides it.
void NormalSceneMainUILayer::OnSPClicked() {
  SPPanel* const panel = m_oSPPanel.get();
  if (!panel) return;
  TipWnd::Get()->OnHideListener(guarded(panel, [panel] {
    panel->setVisible(false);
    panel->cancel(kTimer);
  }));
  TipWnd::Get()->ShowTipNode(nullptr, 1);
  panel->setVisible(true);
  panel->every(
      1, [panel](float dt) { panel->update(dt); }, kTimer);
  panel->update(0);
}
