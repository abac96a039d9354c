#include "ui/message_wnd.h"

#include <algorithm>

#include "effects/primitives/tweens.h"
#include "engine/action.h"
#include "engine/director.h"
#include "engine/layout.h"
#include "engine/sprite.h"
#include "model/player.h"
#include "ui/global_logic_data.h"
#include "ui/item_object.h"
#include "ui/ui_actions.h"

using namespace engine;

namespace {
constexpr Color kCyan{1, 255, 252};
constexpr int kBannerPattern = 10001, kLinePattern = 10000, kLineTag = 10000;
constexpr Vec2 kBannerPlace{0, 100};  // from the middle
constexpr const char *kHide = "hide centre", *kFloat = "float";
const char* const kText = "Label_Wrong_Message_Hint";

const char* const pictures[] = {
    nullptr,
    "GUI/baoji.png",
    "GUI/shengji.png",
    "GUI/jinjie.png",
    "GUI/qianghua.png",
    "GUI/chaifen.png",
    "GUI/chaifen.png",
    "GUI/tech_levelup.png",
    "GUI/tech_quality.png",
    "GUI/tech_strength.png",
    "GUI/luck_shengji.png",
    "GUI/text_jihuojaicheng.png",
    "GUI/shengxing.png",
    "GUI/mine_text_lucky_item.png",
    "GUI/monthFund.png",
    "GUI/monthFundHaohua.png",
    "GUI/chenghaoActive.png",
    "GUI/commonActive.png",
    "GUI/text_star_up.png",
};

// Pops up, stays, fades and goes.
RefPtr<Action> popUp(float delay = 0) {
  return sequence(
      {wait(delay), scaleTo(0.08f, 1.3f), scaleTo(0.12f, 1), wait(0.8f), fadeOut(0.32f), removeSelf()});
}
}  // namespace

void MessageWnd::CenterMessage(const std::string& text) {
  if (MessageWnd* const wnd = GlobalLogicData::GetInstance()->getMessageWnd()) wnd->ShowCenterMessage(text);
}

// --- Parts: made when the window comes onto a scene, gone when it leaves ---

bool MessageWnd::init() {
  if (!UIBaseWnd::init()) return false;
  setName("I am MessageWnd");
  return true;
}

void MessageWnd::InitWnd(void*) {
  if (!beginInit()) return;
  const Size screen = director().getDesignSize();
  setPosition(screen.width / 2, screen.height / 2);
  setTouchEnabled(false);
}

void MessageWnd::onEnter() {
  UIBaseWnd::onEnter();
  load();
  every(
      0.26f, [this](float) { showNextFloat(); }, kFloat);
  setUpdating(true);
}

void MessageWnd::onExit() {
  UIBaseWnd::onExit();
  cancelAll();
  PurgeWnd();
}

RefPtr<Layout> MessageWnd::makeLayer() {
  const auto layer = make<Layout>();
  layer->setAnchor(0.5f, 0.5f);
  layer->setContentSize(director().getDesignSize());
  add(layer);
  return layer;
}

void MessageWnd::load() {
  if (!m_poNoteLayer) m_poNoteLayer = makeLayer();
  if (!m_poFloatLayer) m_poFloatLayer = makeLayer();
  if (!m_poBanner && (m_poBanner = loadLayout("Normal_Error_Hint.json"))) {
    m_poBanner->setAnchor(0.5f, 0.5f);
    m_poBanner->setVisible(false);
    add(m_poBanner);
  }
  if (!m_poCombat) loadCombat();
}

void MessageWnd::loadCombat() {
  m_poCombat = make<Sprite>("common/battle_piaozi.png");
  m_poCombat->setPosition(0, 300);
  m_poCombat->setOpacity(0);
  m_poCombat->setCascade(false, true);
  add(m_poCombat);
  const Size size = m_poCombat->getContentSize();
  const auto digits = [&](const char* text, const char* picture, int width, int height, char first,
                          Vec2 place) {
    const auto atlas = make<TextAtlas>(text, picture, width, height, first);
    atlas->setPosition(place);
    atlas->setOpacity(0);
    m_poCombat->add(atlas);
    return atlas;
  };
  m_poCombatValue = digits("0", "font/battle_up.png", 25, 30, '0', m_poCombat->getCenter() + Vec2{30, -6});
  m_poCombatDelta = digits("", "font/battle_up_delta.png", 20, 23, '/', {size.width, size.height - 12});
}

void MessageWnd::PurgeWnd() {
  removeAllChildren();
  m_poNoteLayer = m_poFloatLayer = nullptr;
  m_poBanner = nullptr;
  m_poCombat = nullptr;
  m_poCombatValue = m_poCombatDelta = nullptr;
  m_oNotes.clear();
}

// --- The message in the middle ---

// Only a text that is too long gets a width: the background goes by it.
static void centreOnScreen(Text& label) {
  constexpr float kScreenWidth = 640;
  TextStyle style = label.getStyle();
  style.horizontal = style.vertical = Align::Middle;
  style.width = style.height = 0;
  label.setStyle(style);
  if (label.getContentSize().width > kScreenWidth) label.setWrapWidth(kScreenWidth);
}

void MessageWnd::ShowCenterMessage(const std::string& text) {
  load();
  if (!m_poBanner) return;
  cancel(kHide);
  m_poBanner->stopAllActions();
  m_poBanner->setPosition(kBannerPlace);
  m_poBanner->setVisible(true);
  m_poBanner->setOpacity(255);
  const Ui label = Ui(m_poBanner.get())[kText].Text(text).Color(kCyan);
  if (auto* shown = label.As<Text>()) {
    shown->setFontPatternByTag(kBannerPattern);
    centreOnScreen(*shown);
    const float share = shown->getContentSize().width / 640 * 1.05f + 1;
    if (Node* back = Ui(m_poBanner.get())["Image_Wrong_Message_Hint"].Get()) back->setScaleX(share);
  }
  RunLineToRectAction(m_poBanner, [this](Node* banner) {
    const auto hide = [](Node* faded) { faded->setVisible(false); };
    after(
        0.5f, [=] { RunDisapperAction(banner, hide); }, kHide);
  });
}

std::string MessageWnd::GetCenterMessage() const {
  const auto* const label = Ui(m_poBanner.get())[kText].As<Text>();
  return label ? label->getString() : "";
}

// --- Messages that rise ---

void MessageWnd::PushFloatMessage(const std::string& text) {
  if (m_oFloats.empty() || m_oFloats.back() != text) m_oFloats.push_back(text);
}

void MessageWnd::showNextFloat() {
  if (!m_poFloatLayer || m_oFloats.empty()) return;
  const std::string text = m_oFloats.front();
  m_oFloats.pop_front();
  const auto hint = loadLayout("Normal_Error_Hint.json");
  if (!hint) return;
  Ui(hint.get())[kText].Text(text).Color({});
  const Vec2 place = m_poFloatLayer->getCenter() + kBannerPlace;
  hint->setAnchor(0.5f, 0.5f);
  hint->setPosition(place);
  m_poFloatLayer->add(hint);
  hint->run(popUp());
  hint->run(moveTo(1.1f, place + Vec2{0, 320}));
}

// --- Notes: the newest lowest ---

void MessageWnd::PushMessage(const std::vector<tagGMDT_ITEM_COUNT>& items) {
  const auto note = m_poNoteLayer ? loadLayout("Common_PanelCrit2.json") : nullptr;
  if (!note) return;
  for (size_t i = 0; i < std::min<size_t>(items.size(), 5); ++i) {
    const Ui panel = Ui(note.get())[Format("Panel_Icon_Shape_Item%d", i + 1)];
    if (ItemObject* icon = ItemObject::PutInto(panel)) icon->UpdateItemByGMDT_ITEM_COUNT(items[i]);
  }
  showNote(note);
}

void MessageWnd::PushMessage(const std::string& text, uint8_t multiple) {
  const auto note = m_poNoteLayer ? loadLayout("Common_PanelCrit.json") : nullptr;
  if (!note) return;
  const bool critical = multiple > 1;
  const Ui ui(note.get());
  ui["Label_Get_Name"].Show(!critical).Text(text).Color(kCyan);
  ui["Label_Get_Name2"].Show(critical).Text(text).Color(kCyan);
  const Ui mark = ui["Image_Get_multiple"].Show(critical);
  if (critical && mark) {
    mark.Image(Format("common/crit_%u.png", multiple));
    mark.Get()->setScale(5);
    mark.Get()->run(scaleTo(0.15f, 1));
  }
  showNote(note);
}

void MessageWnd::showNote(RefPtr<Widget> note) {
  for (const auto& older : m_oNotes) older->run(moveBy(0.16f, {0, older->getContentSize().height + 10}));
  const Size screen = director().getDesignSize();
  note->setAnchor(0.5f, 0.5f);
  note->setPosition(screen.width / 2, screen.height * 0.618f);
  m_poNoteLayer->add(note);
  m_oNotes.push_back(note);
  RunLineToRectAction(note, [this](Node* opened) { fadeNote(opened); });
}

void MessageWnd::fadeNote(Node* note) {
  const auto forget = [this] {
    if (!m_oNotes.empty()) m_oNotes.pop_front();
  };
  note->run(sequence({wait(1.4f), fadeOut(0.5f), call(forget), wait(5), removeSelf()}));
}

// --- Lines below a picture ---

// Around the middle, from the highest down.
static std::vector<float> linePlaces(size_t count) {
  std::vector<float> places;
  for (int k = 0; k < int(count); ++k)
    places.push_back(k % 2 ? 100 + 45 * float((k + 1) / 2) : 100 - 45 * float(k / 2));
  std::ranges::sort(places, std::greater());
  return places;
}

void MessageWnd::ShowTextMessage(const std::vector<std::string>& lines, MessageType type, float delay) {
  while (Node* old = childByTag(kLineTag)) old->remove();
  const std::vector<float> places = linePlaces(lines.size() + (type != None));
  size_t next = 0;
  const auto show = [&](RefPtr<Node> node) {
    node->setAnchor(0.5f, 0.5f);
    node->setPosition(0, places[next++]);
    add(node, 0, kLineTag);
    node->run(popUp(delay));
  };
  if (type != None && type < std::size(pictures)) show(make<Sprite>(pictures[type]));
  for (const std::string& line : lines) {
    TextStyle style;
    style.font = "simhei.ttf";
    style.size = 26;
    style.horizontal = Align::Middle;
    const auto label = make<Label>(line, style);
    label->setFontPatternByTag(kLinePattern);
    show(label);
  }
}

void MessageWnd::ShowPushedMessage(MessageType) { ShowTextMessage(std::exchange(m_oVecPushed, {}), None); }

// --- The combat point goes up ---

void MessageWnd::ShowCombatPointChangeMessage(int delta) {
  m_nCombatChange = int(std::clamp<int64_t>(int64_t{m_nCombatChange} + delta, -INT32_MAX, INT32_MAX));
  m_fCombatWait = 0;
}

void MessageWnd::update(float dt) {
  if (m_nCombatChange < 1) return;
  m_fCombatWait += dt;
  if (m_fCombatWait < 0.4f) return;
  m_fCombatWait = 0;
  ShowCombatMessage(std::exchange(m_nCombatChange, 0));
}

void MessageWnd::ShowCombatMessage(int delta) {
  load();
  TextAtlas *const value = m_poCombatValue, *const change = m_poCombatDelta;
  for (Node* node : std::initializer_list<Node*>{m_poCombat, value, change}) {
    node->stopAllActions();
    node->setOpacity(0);
  }
  m_poCombat->setScale(0, 1);
  m_poCombat->run(
      sequence({fadeIn(0.032f), scaleTo(0.128f, 1), wait(1.3f), scaleTo(0.128f, 0, 1), fadeOut(0.016f)}));
  change->run(sequence({wait(0.24f), fadeIn(0.032f), wait(1), fadeOut(0.016f)}));
  change->run(Eff::TextChangeAction::create(0.64f, 0, delta, "/"));
  value->run(sequence({fadeIn(0.192f), wait(1.2f), fadeOut(0.016f)}));
  value->run(Eff::TextChangeAction::create(0.64f, 0, int(CGMPlayer::GetInstance()->GetCombatPoint()), ""));
}
