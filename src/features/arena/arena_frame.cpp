#include "features/arena/arena_frame.h"

#include "engine/action.h"
#include "engine/director.h"
#include "engine/layout.h"
#include "features/common/shortcuts.h"
#include "ui/ui_actions.h"

using namespace engine;

static constexpr int kDimmerZ = 10;

// --- A page ---

ArenaBaseLayout::~ArenaBaseLayout() { KXNotification::GetInstance()->RemoveAllNotifications(this); }

void ArenaBaseLayout::loadJsonFiles(ArenaFrame& owner, const char* file) {
  m_poOwner = &owner;
  if (const auto layout = loadLayout(file)) copyFrom(*layout);
  onLoadRes();
}

void ArenaBaseLayout::updateData() {
  if (isEnabled() && isVisible()) onUpdateData();
}

void ArenaBaseLayout::setTopPanel(const char* name) {
  m_oTop = m_oRoot[name];
  if (m_oTop) m_oTopRest = m_oTop.Get()->getPosition();
}

void ArenaBaseLayout::runEnterMoveAction() { slideTop(m_oTopRest, true); }

void ArenaBaseLayout::runLeaveMoveAction(int side) {
  if (m_oTop) slideTop(m_oTopRest + Vec2{float(side) * m_oTop.Get()->getContentSize().width, 0}, false);
}

void ArenaBaseLayout::slideTop(Vec2 to, bool springy) {
  if (!m_oTop) return;
  m_oTop.Get()->stopAllActions();
  m_oTop.Get()->run(springy ? ease(Ease::BackInOut, moveTo(0.5f, to)) : moveTo(0.5f, to));
}

// --- The two views ---

void ArenaFrame::build(const char* file, View challenge, View ranking) {
  LoadJsonFile(file);
  BindExtraLayout();
  FindWidgets({{"Button_Ranking", &ArenaFrame::onRanking}, {"Button_Fanhui", &ArenaFrame::TouchBackButton}});
  m_poChallenge = challenge.page;
  m_poRanking = ranking.page;
  for (const View& view : {ranking, challenge}) {
    if (Node* const middle = m_oRoot["Panel_Main_Root_Mid"].Get()) middle->add(view.page, 10);
    view.page->loadJsonFiles(*this, view.file);
  }
}

void ArenaFrame::Enter(bool opened) {
  if (opened) {
    showView(m_bRanking, false);
  } else {
    m_poChallenge->showCosts();
  }
}

void ArenaFrame::AskAgain() { (m_bRanking ? m_poRanking : m_poChallenge)->updateData(); }

void ArenaFrame::showView(bool ranking, bool animate) {
  m_bRanking = ranking;
  ArenaBaseLayout &front = *(ranking ? m_poRanking : m_poChallenge),
                  &back = *(ranking ? m_poChallenge : m_poRanking);
  Ui(&back).Hide().Enable(false);
  Ui(&front).Show().Enable();
  m_oRoot["Button_Ranking"].Show(!ranking);
  front.updateData();
  if (!animate) return;
  front.runEnterMoveAction();
  back.runLeaveMoveAction(ranking ? -1 : 1);
}

void ArenaFrame::onRanking() {
  m_poChallenge->stopScrollViewActions();
  showView(true, true);
}

void ArenaFrame::TouchBackButton() {
  m_poChallenge->stopScrollViewActions();
  if (m_bRanking)
    showView(false, true);
  else
    home().PopTopSpecifyDialog(getDialogType());
}

// --- Pop-ups ---

Layout* ArenaFrame::getBackgroundWidget() {
  if (!m_poDimmer) {
    m_poDimmer = make<Layout>();
    m_poDimmer->setAnchor(0.5f, 0.5f);
    m_poDimmer->setBackground({0, 0, 0, 0});
    m_poDimmer->setContentSize(director().getDesignSize());
    m_poDimmer->setTouchEnabled(true);
  }
  return m_poDimmer;
}

void ArenaFrame::runBackGroundAction(bool show, uint8_t opacity) {
  Layout* const dimmer = getBackgroundWidget();
  if (show) add(dimmer, kDimmerZ);
  const auto shade = [dimmer](float now) { dimmer->setBackgroundOpacity(uint8_t(now)); };
  dimmer->stopAllActions();
  dimmer->run(sequence({floatOver(0.2f, dimmer->getBackgroundOpacity(), show ? opacity : 0, shade),
                        show ? nullptr : removeSelf()}));
}

void ArenaFrame::loadPopUp(ArenaBaseLayout& page, const char* file, const char* closeButton) {
  page.loadJsonFiles(*this, file);
  Ui(&page)[closeButton].Tap([this, &page] { ClosePopUp(&page); });
}

void ArenaFrame::openPopUp(Node& page) {
  if (auto* const own = dynamic_cast<ArenaBaseLayout*>(&page)) own->updateData();
  if (page.getParent() == this) return;
  runBackGroundAction(true);
  add(&page, kDimmerZ + 1);
  page.setAnchor(0.5f, 0.5f);
  page.setPosition(0, 0);
  RunPointToRectAction(&page);
}

void ArenaFrame::ClosePopUp(Node* page) {
  RunRectToPointAction(page, [this](Node* closed) {
    closed->remove();
    runBackGroundAction(false);
  });
}
