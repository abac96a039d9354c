#include "ui/guide_layer.h"

#include "engine/action.h"
#include "engine/director.h"
#include "engine/layout.h"
#include "features/lineup/new_get_wnd.h"
#include "tables/plane_tables.h"
#include "ui/guide_data.h"
#include "ui/layout_helpers.h"
#include "ui/scene_manager.h"
#include "ui/showcase.h"

using namespace engine;

static constexpr uint16_t kFirstPlane = 710;

// --- Parts ---

static RefPtr<Sprite> holePicture() {
  auto picture = make<Sprite>("guide/loukong.png");
  if (!picture->isLoaded()) picture->setContentSize({100, 100});  // it is scaled to the target
  picture->setVisible(false);
  return picture;
}

void GuideLayer::InitLayer() {
  const Size size = director().getDesignSize();
  setContentSize(size);
  m_poMask = make<Layout>();
  m_poMask->setContentSize(size);
  m_poHole = holePicture();
  m_poOutline = holePicture();
  m_poClip = make<Clip>(m_poHole, true);
  m_poClip->add(m_poMask);
  add(m_poClip);
  add(m_poOutline);
  m_poFinger = make<Sprite>("guide/guide_hand.png");
  add(m_poFinger);
  if (const auto text = loadLayout("Guide.json")) {
    add(text);
    m_oText = text.get();
    m_oConfirm = m_oText["Button_Tips_Confirm"];
  }
  m_oText.Hide();
  SetMaskOpacity(0);
  HideMask();
  setVisible(false);
}

void GuideLayer::SetMaskOpacity(uint8_t opacity) {
  m_poMask->setBackground({0, 0, 0, opacity});
  m_poOutline->setOpacity(opacity);
}

void GuideLayer::SyncMaskOpacity() {
  m_poHole->stopAllActions();
  m_poOutline->stopAllActions();
  if (const auto* const step = row()) SetMaskOpacity(step->MaskOpacity);
}

void GuideLayer::SetMaskContentSize(Size target) {
  for (Sprite* part : {m_poHole.get(), m_poOutline.get()}) {
    const Size picture = part->getContentSize();
    part->setScale((target.width + 40) / picture.width, (target.height + 40) / picture.height);
  }
}

void GuideLayer::SetMaskPosition(Vec2 point) {
  m_poHole->setPosition(point);
  m_poOutline->setPosition(point);
}

void GuideLayer::SetMaskAnchorPoint(Vec2 anchor) {
  m_poHole->setAnchor(anchor.x, anchor.y);
  m_poOutline->setAnchor(anchor.x, anchor.y);
}

void GuideLayer::HideMask() {
  m_poHole->setVisible(false);
  m_poOutline->setVisible(false);
  m_poFinger->setOpacity(0);
}

void GuideLayer::StartGuide() {
  setVisible(true);
  setTouchEnabled(true);
  m_oText.Hide();
  m_oConfirm.Hide();
}

void GuideLayer::StopGuide() {
  setTouchEnabled(false);
  setVisible(false);
}

// --- The introduction ---

void GuideLayer::StartFirstGuide() {
  StartGuide();
  m_poHole->stopAllActions();
  m_poOutline->stopAllActions();
  SetMaskOpacity(200);
  m_oText.Show().Touchable();
  m_oConfirm.Show().Tap(this, &GuideLayer::confirm);
  Node* const panel = m_oConfirm["Panel_Plane"].Get();
  const auto* const plane = g_oTblMember.Get(kFirstPlane);
  if (!panel || !plane) return;
  panel->removeAllChildren();
  PlayPlaneFollowActions(plane->MemberModel, panel);
}

void GuideLayer::confirm() {
  m_oConfirm.Hide();
  m_oText.Hide();
  StopGuide();
  const auto wnd = make<NewGetWnd>();
  wnd->SetMember(kFirstPlane);
  wnd->Show();
}

// --- A step ---

void GuideLayer::CheckGuide(const CTblGuide::CItem& step) {
  StartGuide();
  cancel("answer");
  m_nStep = step.StepID;
  m_oTarget = nullptr;
  HideMask();
  HandleScrollView(step);
  after(
      float(step.DelayTime) / 1000,
      [this] {
        HandleGuide();
        GuideData::GetInstance()->setTapAllowed(true);
      },
      "step");
}

void GuideLayer::HandleScrollView(const CTblGuide::CItem& step) {
  if (step.ScrollViewName.empty()) return;
  auto* const view = dynamic_cast<ScrollView*>(seekNodeByName(director().getScene(), step.ScrollViewName));
  if (view) view->scrollToPercent(view->getScrolledPercent().x, step.ScrollPercent, 0.016f);
}

Widget* GuideLayer::FindMaskWidget(const CTblGuide::CItem& step) {
  Node* found = seekNodeByJsonName(director().getScene(), step.JsonName);
  const std::string& path = step.WidgetPath;
  if (step.UniqueWidget) return dynamic_cast<Widget*>(seekNodeByName(found, path));
  if (path.empty()) return nullptr;
  for (size_t from = 0, to = 0; found && to != path.npos; from = to + 1) {
    to = path.find('/', from);
    found = seekNodeByName(found, path.substr(from, to - from));
  }
  return dynamic_cast<Widget*>(found);
}

void GuideLayer::HandleGuide() {
  const auto* const step = row();
  if (!step) return;
  SyncMaskOpacity();
  if (step->UseCustomRect) {
    return PlaceHole({float(step->CustomRectLeft), float(step->CustomRectTop)},
                     {float(step->CustomRectWidth), float(step->CustomRectHeight)});
  }
  Widget* const target = FindMaskWidget(*step);
  m_oTarget = target;
  if (!target) return StopGuide();
  PlaceHole(target->worldPoint(target->getCenter()), target->getContentSize());
}

void GuideLayer::PlaceHole(Vec2 middle, Size target) {
  SetMaskAnchorPoint({0.5f, 0.5f});
  SetMaskContentSize(target);
  SetMaskPosition(middle);
  RunMaskAimAction();
  ShowFinger(middle);
  ShowAvatar(middle);
}

// The hole closes in on the target.
void GuideLayer::RunMaskAimAction() {
  for (Sprite* part : {m_poHole.get(), m_poOutline.get()}) {
    const float x = part->getScaleX(), y = part->getScaleY();
    part->setVisible(true);
    part->setScale(x + 0.2f, y + 0.2f);
    part->run(scaleTo(0.16f, x, y));
  }
}

void GuideLayer::ShowFinger(Vec2 point) {
  const auto pulse = repeat(sequence({scaleTo(0.2f, 1), scaleTo(0.2f, 1.2f)}), 2);
  const auto press = together({scaleTo(0.4f, 1.2f), moveBy(0.4f, {0, -40})});
  m_poFinger->stopAllActions();
  m_poFinger->setOpacity(0);
  m_poFinger->setPosition(point - Vec2{0, m_poFinger->getContentSize().height / 2});
  m_poFinger->run(fadeIn(0.15f));
  m_poFinger->run(repeat(sequence({press, moveBy(0.4f, {0, 40}), repeat(sequence({pulse, wait(0.1f)}), 2)})));
}

// Out of the target's way, but for the one step whose target lies between.
void GuideLayer::ShowAvatar(Vec2 point) {
  const auto* const step = row();
  m_oText.Show(step->Icon != "0").Touchable(false);
  m_oConfirm.Hide();
  m_oText["Label_Guide_Text"].Text(step->Desc);
  const bool low = point.y >= director().getDesignSize().width || step->StepID == 1300;
  if (Node* const box = m_oText["Image_Guide_Dialog_Box"].Get()) box->setPosition(320, low ? 318 : 718);
}

// --- Touches ---

void GuideLayer::setTouchEnabled(bool on) {
  if (on == (m_nListener != 0)) return;
  if (!on) return events().unlisten(std::exchange(m_nListener, 0));
  const auto listener = make<TouchListener>();
  listener->swallows = true;
  listener->began = [self = Weak<GuideLayer>(this)](const Touch& touch) {
    return self && self->touchBegan(touch);
  };
  listener->ended = guarded(this, [this](const Touch& touch) { touchEnded(touch); });
  m_nListener = events().listenTouch(m_poMask, listener);
}

static bool isHome() { return SceneManager::GetInstance()->GetSceneType() == kSceneHome; }

bool GuideLayer::touchBegan(const Touch& touch) {
  const auto* const step = row();
  if (!isHome() || !step) return false;
  if (!step->UseCustomRect) return true;
  const float width = step->CustomRectWidth, height = step->CustomRectHeight;
  const Rect place{float(step->CustomRectLeft) - width / 2, float(step->CustomRectTop) - height / 2, width,
                   height};
  if (place.contains(m_poMask->nodePoint(touch.position))) endStep();
  return false;
}

void GuideLayer::touchEnded(const Touch& touch) {
  auto* const guide = GuideData::GetInstance();
  if (!isHome() || !guide->isTapAllowed() || !m_poHole->isVisible()) return;
  const RefPtr<GuideLayer> held(this);
  const RefPtr<Widget> target = m_oTarget.get();
  if (!target || !target->isRunning()) return HandleGuide();  // it has gone: look again, or let go
  if (!m_poHole->getBoundingBox().contains(m_poMask->nodePoint(touch.position))) return;
  const uint16_t step = guide->GetCurStepID();
  m_oText.Hide();
  target->click();
  if (guide->GetCurStepID() == step) endStep();
}

void GuideLayer::endStep() {
  GuideData* const guide = GuideData::GetInstance();
  const uint16_t step = guide->GetCurStepID();
  m_oText.Hide();
  guide->HandleNextStep();
  guide->setTapAllowed(false);
  if (guide->GetCurStepID() != step) return;
  constexpr float kLatestRequest = 2;  // some windows play an effect before they ask
  after(
      kLatestRequest, [this] { letGo(); }, "answer");
}

// The tap has sent nothing, as the player can't pay: no answer will end the step. It comes back with its
// window.
void GuideLayer::letGo() {
  GuideData* const guide = GuideData::GetInstance();
  if (guide->isTapAllowed() || guide->IsAnswerDue()) return;
  guide->setTapAllowed(true);
  StopGuide();
}
