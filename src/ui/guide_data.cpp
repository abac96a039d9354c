#include "ui/guide_data.h"

#include "engine/settings.h"
#include "features/building/building_data.h"
#include "model/login_data.h"
#include "model/player.h"
#include "net/dispatch.h"
#include "net/net_ctrl.h"
#include "net/notification.h"
#include "tables/base_tables.h"
#include "ui/guide_layer.h"
#include "ui/scene_manager.h"

static const char* const kHomeLayout = "MajorCity.json";
static constexpr uint16_t kBuildingStep = 1300, kBuildingLevelParam = 315;

GuideData::GuideData() = default;
GuideData::~GuideData() = default;

// --- Start and end ---

void GuideData::run() {
  m_bRunning = true;
  auto* const center = KXNotification::GetInstance();
  center->RemoveAllNotifications(this);
  center->BindNotification(this, "NC_GUIDE_OPEN_JSON", [this](const Notice& notice) {
    OnGuideOpenJsonNtf(notice.data ? static_cast<const char*>(notice.data) : "");
  });
  // The answer to the last tap may be lost with the connection.
  center->BindNotification(this, "NETWORK_RECONNECT", [this](const Notice&) { m_bTapAllowed = true; });
}

void GuideData::StartGuide() {
  if (m_bRunning) return;
  if (CGMPlayer::GetInstance()->m_nLevel == 1) {
    run();
  } else {
    StopGuide();
  }
}

void GuideData::PrepareGuide() {
  if (m_bRunning) GetGuideLayer()->StartGuide();
}

void GuideData::StopGuide() {
  m_bRunning = m_bFirstGuide = false;
  if (m_poLayer) m_poLayer->StopGuide();
  KXNotification::GetInstance()->RemoveAllNotifications(this);
}

void GuideData::HandleLevelUp(uint16_t oldLevel, uint16_t newLevel) {
  for (const auto& system : g_oTblSystem.Rows()) {
    if (system.OpenLevel <= oldLevel || system.OpenLevel > newLevel || system.GuideStepID == 0) continue;
    m_nStep = system.GuideStepID;
    return run();
  }
}

void GuideData::HandleBuildBaseLevelUp(uint16_t oldLevel, uint16_t newLevel) {
  const int level = int(GetParamDouble(kBuildingLevelParam));
  if (oldLevel >= level || newLevel < level || !BuildingData::MayBuild()) return;
  m_nStep = kBuildingStep;
  run();
}

// --- Steps ---

void GuideData::OnGuideOpenJsonNtf(const std::string& layout) {
  if (!m_bRunning) return;
  if (m_nStep == 1 && !std::exchange(m_bFirstShown, true)) return GetGuideLayer()->StartFirstGuide();
  if (layout == kHomeLayout) return;  // its windows are not in their places yet
  if (layout == "ZhuChengYinDaoChuFa") {
    NotifyNextGuide();
  } else {
    HandleGuideStep(layout);
  }
}

void GuideData::NotifyNextGuide() { HandleGuideStep(kHomeLayout); }

static bool isHere(const CTblGuide::CItem* step) {
  return step && step->SceneType == SceneManager::GetInstance()->GetSceneType();
}

void GuideData::HandleGuideStep(const std::string& layout) {
  const auto* const step = GetCurStep();
  if (isHere(step) && step->JsonName == layout) GetGuideLayer()->CheckGuide(*step);
}

void GuideData::HandleGuideStep() {
  const auto* const step = GetCurStep();
  if (isHere(step)) {
    GetGuideLayer()->CheckGuide(*step);
  } else {
    StopGuide();
  }
}

void GuideData::HandleNextStep() {
  const auto* const step = GetCurStep();
  if (!step || step->NeedNetCallbackID == 0) HandleNetCallback(0);
}

void GuideData::HandleNetCallback(uint32_t packet) {
  if (!m_bRunning) return;
  const auto* const step = GetCurStep();
  if (!step) {
    StopGuide();
  } else if (packet == step->NeedNetCallbackID && (packet != 0 || m_bTapAllowed)) {
    m_nStep = step->NextStepID ? step->NextStepID : uint16_t(m_nStep + 1);
    HandleGuideStep();
  }
  SaveLocalStep();
}

bool GuideData::IsAnswerDue() const {
  const auto* const step = GetCurStep();
  const auto request = g_mapReqToAck.find(Word(step ? step->NeedNetCallbackID : 0));
  return request != g_mapReqToAck.end() && NetCtrl::GetInstance()->IsAwaited(request->second);
}

// --- Overlay ---

GuideLayer* GuideData::GetGuideLayer() {
  if (!m_poLayer) {
    m_poLayer = engine::make<GuideLayer>();
    m_poLayer->InitLayer();
  }
  return m_poLayer;
}

bool GuideData::IsShown() const { return m_bRunning && m_poLayer && m_poLayer->AsksForTap(); }

void GuideData::ReleaseGuideLayer() { m_poLayer = nullptr; }

bool GuideData::FindTargetWidget() const {
  const auto* const step = GetCurStep();
  return step && GuideLayer::FindMaskWidget(*step);
}

// --- Kept between runs ---

static std::string stepKey() {
  return LoginData::GetInstance()->getSelectServerID() + "_" + CGMPlayer::GetInstance()->m_strRoleName;
}
void GuideData::SaveLocalStep() const { engine::settings().setInt(stepKey(), m_nStep); }
void GuideData::LoadLocalStep() { m_nStep = uint16_t(engine::settings().getInt(stepKey(), 1)); }
