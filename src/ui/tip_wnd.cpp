#include "ui/tip_wnd.h"

#include <algorithm>

#include "dialogs/normal_scene_data.h"
#include "engine/action.h"
#include "engine/director.h"
#include "engine/layout.h"
#include "engine/log.h"
#include "ui/global_logic_data.h"
#include "ui/level_up_layout.h"
#include "ui/ui_actions.h"

using namespace engine;

TipWnd::TipWnd() = default;
TipWnd::~TipWnd() = default;

TipWnd* TipWnd::Get() { return GlobalLogicData::GetInstance()->getTipWnd(); }

void TipWnd::Close() {
  if (TipWnd* const wnd = Get(); wnd && wnd->isEnabled()) wnd->setEnabled(false);
}

bool TipWnd::init() {
  if (!UIBaseWnd::init()) return false;
  setName("I am TipWnd");
  m_poContainer = make<Node>();
  add(m_poContainer);
  return true;
}

void TipWnd::InitWnd(void*) {
  const Size screen = director().getDesignSize();
  if (beginInit()) setPosition(screen.width / 2, screen.height / 2);
}

// --- Showing and hiding ---

void TipWnd::setEnabled(bool enabled) {
  UIBaseWnd::setEnabled(enabled);
  if (enabled) {
    show();
  } else {
    hide();
  }
}

static void runShowScaleByAnchor(Node* node, Vec2 anchor) {
  const Vec2 rest = node->getPosition();
  node->setScale(0);
  node->setOpacity(0);
  const auto grow = over(0.2f, [=](Node* grown, float progress) {
    const float scale = eased(Ease::BackOut, progress);
    grown->setScale(scale);
    grown->setPosition(rest + anchor * (1 - scale));
  });
  node->run(together({fadeIn(0.1f), grow}));
}

void TipWnd::show() {
  m_bCloseReady = false;
  after(
      0.5f, [this] { m_bCloseReady = true; }, "close ready");
  if (std::exchange(m_bScaleAnchor, false)) {
    runShowScaleByAnchor(this, m_oScaleAnchor);
  } else {
    RunPointToRectAction(this);
  }
  ModalMask& mask = GlobalLogicData::GetInstance()->getMask();
  mask.OpenAboveDialogs();
  if (const uint8_t opacity = std::exchange(m_nMaskOpacity, 0)) mask.SetOpacity(opacity);
  log("TipWnd: poDrawNodeWidgetAboveWnd add event listener");
  mask.OnTouch(guarded(this, [this] {
    log("TipWnd: poDrawNodeWidgetAboveWnd touch entered");
    if (m_bCloseReady && m_bMaskClose) setEnabled(false);
  }));
}

void TipWnd::hide() {
  forgetShown();
  if (const auto call = std::exchange(m_pfHide, nullptr)) call();
  if (isEnabled()) return;  // the listener has shown the next tip
  log("TipWnd: poDrawNodeWidgetAboveWnd removed from parent");
  ModalMask& mask = GlobalLogicData::GetInstance()->getMask();
  mask.OnTouch({});
  mask.CloseAboveDialogs();
  auto* const data = NormalSceneData::GetInstance();
  if (const RefPtr<UIBaseWnd> top = data->GetTopDialog()) {
    data->setUpdateFromTipWnd(true);
    top->UpdateWnd();
    data->setUpdateFromTipWnd(false);  // the next window's opening isn't meant
  }
}

void TipWnd::forgetShown() {
  if (const auto shown = std::exchange(m_poShown, nullptr)) {
    shown->setVisible(false);
    const auto isShown = [&](const auto& kept) { return kept.second == shown; };
    const bool isKept = std::ranges::any_of(m_mapLayout, isShown) || shown.get() == m_poLevelUp.get();
    if (!isKept) shown->remove();
  }
  m_poContainer->removeAllChildren();
}

void TipWnd::resetDisplay() {
  if (m_poShown) m_poShown->setPosition(0, 0);
  forgetShown();
}

void TipWnd::PurgeWnd() {
  forgetShown();
  m_pfHide = nullptr;
  for (const auto& [file, layout] : std::exchange(m_mapLayout, {})) {
    if (layout) layout->remove();
  }
  if (const auto levelUp = std::exchange(m_poLevelUp, nullptr)) levelUp->remove();
  m_bCloseReady = m_bMaskClose = true;
  m_bScaleAnchor = false;
  m_nMaskOpacity = 0;
}

// --- What it shows ---

Ui TipWnd::ShowTipLayoutFromJsonFile(const std::string& file, uint8_t maskOpacity, bool keep) {
  resetDisplay();
  m_nMaskOpacity = maskOpacity;
  setEnabled(true);
  const auto kept = m_mapLayout.find(file);
  const Ui layout = kept != m_mapLayout.end() && kept->second ? Ui(kept->second.get()) : load(file, keep);
  m_poShown = layout.As<Widget>();
  return layout.Show();
}

Ui TipWnd::PrepareTipLayout(const std::string& file) {
  const auto kept = m_mapLayout.find(file);
  return kept != m_mapLayout.end() && kept->second ? Ui(kept->second.get()) : load(file, true).Hide();
}

Ui TipWnd::load(const std::string& file, bool keep) {
  const auto layout = loadLayout<Layout>(file);
  if (!layout) return {};
  InitWnd(nullptr);
  layout->setAnchor(0.5f, 0.5f);
  layout->setPosition(0, 0);
  add(layout);
  if (keep) m_mapLayout[file] = layout;
  const auto close = [this] { setEnabled(false); };
  const Ui ui(layout.get());
  ui.Tap(close);
  if (!keep) GlobalLogicData::GetInstance()->getMask().OnTouch({});
  for (const char* name : {"Button_Tips_Close", "Button_Tip_Close", "Button_Tips_Cancel", "Button_Fanhui"}) {
    if (const Ui button = ui[name]) {
      button.Tap(close);
      break;
    }
  }
  return ui;
}

bool TipWnd::ShowTipNode(Node* node, uint8_t maskOpacity) {
  const RefPtr<Node> held(node);
  resetDisplay();
  m_nMaskOpacity = maskOpacity;
  if (node) m_poContainer->add(node);
  setEnabled(true);
  return true;
}

bool TipWnd::RemoveTipLayoutFromJsonFile(const std::string& file) {
  if (const auto found = m_mapLayout.find(file); found != m_mapLayout.end() && found->second) {
    std::exchange(found->second, nullptr)->remove();
  }
  return true;
}

void TipWnd::setTargetLayoutPostion(Vec2 position) {
  if (m_poShown) m_poShown->setPosition(position);
}

void TipWnd::ShowSimpleLevelUp(uint8_t maskOpacity) {
  resetDisplay();
  m_bMaskClose = true;
  m_nMaskOpacity = maskOpacity;
  setEnabled(true);
  if (!m_poLevelUp) {
    m_poLevelUp = make<CommonLevelUpLayout>();
    m_poLevelUp->InitLayout();
    m_poLevelUp->setAnchor(0.5f, 0.5f);
    m_poLevelUp->setPosition(0, 0);
    add(m_poLevelUp);
  }
  m_poShown = m_poLevelUp;
  m_poLevelUp->setVisible(true);
  m_poLevelUp->ShowCommonLevelUp(CommonLevelUpLayout::Title, guarded(this, [this] {
                                   if (m_poShown) setEnabled(false);
                                 }));
}
