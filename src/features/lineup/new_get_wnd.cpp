#include "features/lineup/new_get_wnd.h"

#include "effects/nodes/animation.h"
#include "effects/primitives/spiner.h"
#include "engine/layout.h"
#include "engine/sound.h"
#include "features/common/plane_looks.h"
#include "features/common/shortcuts.h"
#include "tables/companion_tables.h"
#include "tables/plane_tables.h"
#include "ui/guide_data.h"
#include "ui/showcase.h"
#include "ui/tip_wnd.h"

using namespace engine;

NewGetWnd::NewGetWnd() : m_nSound(sound().playEffect("audio/effect/getplane.mp3")) {
  if (const auto layout = loadLayout("Normal_New_Plane.json")) copyFrom(*layout);
  setAnchor(0.5f, 0.5f);
  const Ui root = Ui(this).Tap(TipWnd::Close);
  m_oModel = root["Image_Plane"];
  Node* const glow = PlaySpine(root["Image_Name_Bg2"].Get(), "uieffect/obtain_new_plane/eff_huodexinzhanji",
                               1, true, {13, 0});
  if (auto* const skeleton = dynamic_cast<Skeleton*>(glow)) {
    skeleton->setLocalZ(1);
    skeleton->play(size_t(0), 0);
  }
}

NewGetWnd::~NewGetWnd() { sound().stopEffect(m_nSound); }

void NewGetWnd::SetTexts(const std::string& name, const char* headline) {
  if (auto* const label = Ui(this)["Label_Fumo_Name"].Text(name).As<Text>())
    label->setOutline({0, 78, 117, 255}, 2);
  Ui(this)["Image_Tips_New_Plane"].Image(headline);
}

void NewGetWnd::SetMember(uint16_t plane) {
  const auto* const row = g_oTblMember.Get(plane);
  if (!row) return EmptyPanel(m_oModel);
  ShowModel(m_oModel, row->MemberModel);
  SetTexts(row->Name, "normalscene/plane/tips_text_new_plane.png");
}

void NewGetWnd::SetCommander(uint16_t commander) {
  m_bCommander = true;
  const auto* const row = g_oTblCommander.Get(commander);
  if (!row) return EmptyPanel(m_oModel);
  Node* const model = ShowCommanderModel(m_oModel, row->CommanderModel, 100, 0.65f);
  if (model && !IsSecondRuntime(row->CommanderModel)) model->setScale(0.9f);
  SetTexts(row->Name, "normalscene/plane/text_newcommmander.png");
}

void NewGetWnd::SetMystery(uint16_t mystery) {
  const auto* const row = g_oTblMystery.Get(mystery);
  if (!row || !m_oModel) return;
  SetTexts(row->Name, "normalscene/plane/text_newzhanshen.png");
  EmptyPanel(m_oModel);
  if (const std::string& file = row->FinalModel; file.ends_with(".spine")) {
    const std::string path = "battlemodel/hero/" + file.substr(0, file.rfind('.'));
    const auto spine = Spiner::createWithFile(path + ".json", path + ".atlas", 1);
    m_oModel.Get()->add(spine);
    Eff::PlaySpineAnimationMixWithNames(spine, "start", {}, "loop", false);
  } else if (const auto armature = Armature::isKnown(file) ? Armature::create(file) : nullptr) {
    m_oModel.Get()->add(armature);
    Eff::PlayAnimationMixWithNames1(armature, "start", "loop", {}, false);
  }
}

bool NewGetWnd::Show() {
  TipWnd::Get()->OnHideListener([commander = m_bCommander] {
    constexpr int kPresented = 5;
    if (GuideData::GetInstance()->isRunning()) GuideData::GetInstance()->NotifyNextGuide();
    if (commander) PostNumber("NC_DRIVER_INFO_UPDATE", kPresented);
  });
  return TipWnd::Get()->ShowTipNode(this);
}
