#include "ui/common_wnd.h"

#include "base/screen.h"
#include "base/text.h"
#include "engine/director.h"
#include "engine/layout.h"
#include "engine/sound.h"
#include "ui/count_picker.h"
#include "ui/global_logic_data.h"
#include "ui/layout_helpers.h"
#include "ui/scene_manager.h"
#include "ui/ui_actions.h"

using namespace engine;

namespace {
constexpr const char *kYesNoFile = "Common_Window.json", *kYesFile = "Common_Window_Yes.json";
constexpr uint32_t kConfirm = 1000043, kCancel = 1000044, kOption = 3000220;

bool isYesNo(CommonMessage::Type type) {
  return type == CommonMessage::YesNo || type == CommonMessage::Gold || type == CommonMessage::Money;
}
bool isYes(CommonMessage::Type type) { return type == CommonMessage::Yes || type == CommonMessage::YesOnly; }
}  // namespace

CommonWnd::CommonWnd() = default;
CommonWnd::~CommonWnd() = default;

CommonWnd* CommonWnd::Get() { return GlobalLogicData::GetInstance()->getCommonWnd(); }

bool CommonWnd::init() {
  if (!UIBaseWnd::init()) return false;
  setName("I am CommonWnd");
  setLocalZ(10);
  setBackground({0, 0, 0, 50});
  setContentSize(director().getDesignSize());
  setTouchEnabled(true);  // whatever lies below gets none
  return true;
}

void CommonWnd::InitWnd(void*) {
  if (beginInit()) setPosition(getCenter());
}

void CommonWnd::setEnabled(bool enabled) {
  UIBaseWnd::setEnabled(enabled);
  ModalMask& mask = GlobalLogicData::GetInstance()->getMask();
  if (enabled) {
    sound().playEffect("audio/effect/button_click.mp3");
    RunPointToRectAction(this);
  }
  const int scene = SceneManager::GetInstance()->GetSceneType();
  if (scene == kSceneHome) {
    if (enabled) {
      mask.OpenAboveDialogs();
    } else {
      mask.CloseAboveDialogs();
    }
  }
  if (scene == kSceneBattle) {
    if (enabled) {
      mask.Show(getLocalZ() - 1);
    } else {
      mask.Hide();
    }
  }
}

void CommonWnd::PurgeWnd() {
  m_oMessage = {};
  for (const auto& [file, layout] : std::exchange(m_mapLayout, {})) {
    if (layout) layout->remove();
  }
  resetLayoutDisplay();
  m_bCloseOnButton = true;
}

void CommonWnd::resetLayoutDisplay() {
  m_bKept = false;
  for (const auto& [file, layout] : m_mapLayout) Ui(layout.get()).Hide();
  if (const auto last = std::exchange(m_poUnremembered, nullptr)) last->remove();
}

// --- Messages ---

void CommonWnd::Open(CommonMessage message) {
  resetLayoutDisplay();
  m_bCloseOnButton = true;
  setEnabled(true);
  m_oMessage = std::move(message);
  const bool yesNo = isYesNo(m_oMessage.type);
  if (!yesNo && !isYes(m_oMessage.type)) return;
  const std::string file = yesNo ? kYesNoFile : kYesFile;
  const bool fresh = !GetLayoutByJsonName(file);
  const Ui layout = host(file, true);
  if (!layout) return setEnabled(false);  // or the player would be shut in
  if (fresh) bindOwnLayout(layout, yesNo);
  fill(layout, yesNo);
}

void CommonWnd::bindOwnLayout(const Ui& layout, bool yesNo) {
  if (!yesNo) return;
  layout["Button_Tips_Close"].Tap([this] {
    if (m_bCloseOnButton) setEnabled(false);
  });
  if (auto* option = layout["CheckBox_Extra_Option"].As<CheckBox>()) {
    option->onChange([this](CheckBox*, bool selected) {
      if (const auto call = m_oMessage.onOption) call(selected);
    });
  }
  if (auto* text = layout["Label_Wangluo"].As<engine::Text>()) text->setWrapWidth(340);
}

void CommonWnd::fill(const Ui& layout, bool yesNo) {
  const auto caption = [](const std::string& own, uint32_t usual) {
    return own.empty() ? GetStr(usual) : own;
  };
  layout["Button_Tips_Confirm"].Text(caption(m_oMessage.confirmCaption, kConfirm));
  if (!yesNo) {
    layout["Label_Text"].Text(m_oMessage.text);
    layout["Button_Tips_Close"].Show(m_oMessage.type == CommonMessage::Yes);
    return;
  }
  layout["Label_Wangluo"].Text(m_oMessage.text);
  layout["Button_Tips_Cancel"].Text(caption(m_oMessage.cancelCaption, kCancel));
  layout["CheckBox_Extra_Option"].Show(m_oMessage.option).Select();
  const Ui label = layout["Label_Extra_Option"].Show(m_oMessage.option);
  if (m_oMessage.option) label.Text(caption(m_oMessage.optionText, kOption));
}

// --- Buttons. Each function may show the next message while it runs. ---

void CommonWnd::onButton(Done done) {
  if (m_bCloseOnButton) setEnabled(false);
  if (const auto call = m_oMessage.*done) call();
}

void CommonWnd::onCloseButton() {
  setEnabled(false);
  const auto call = std::move(m_oMessage.onClose);
  m_oMessage.onClose = m_oMessage.onConfirm = m_oMessage.onCancel = nullptr;
  if (call) call();
}

// --- Hosted layouts ---

Ui CommonWnd::host(const std::string& file, bool remember) {
  Ui layout = GetLayoutByJsonName(file);
  if (!layout) {
    const auto made = loadLayout(file);
    if (remember) m_mapLayout[file] = made;
    if (!made) return {};
    if (!remember) m_poUnremembered = made;
    InitWnd(nullptr);
    made->setAnchor(0.5f, 0.5f);
    made->setPosition(getCenter());
    add(made);
    layout = made.get();
    layout["Button_Tips_Confirm"].Tap([this] { onButton(&CommonMessage::onConfirm); });
    layout["Button_Tips_Cancel"].Tap([this] { onButton(&CommonMessage::onCancel); });
    layout["Button_Tips_Close"].Tap([this] { onCloseButton(); });
  }
  return layout.Show();
}

Ui CommonWnd::ShowCommonLayoutFromJsonFile(const std::string& file, std::function<void()> onConfirm,
                                           std::function<void()> onCancel, bool closeOnButton,
                                           bool remember) {
  resetLayoutDisplay();
  m_bCloseOnButton = closeOnButton;
  if (!isVisible()) setEnabled(true);
  m_oMessage = {
      .type = CommonMessage::Hosted, .onConfirm = std::move(onConfirm), .onCancel = std::move(onCancel)};
  const Ui layout = host(file, remember);
  if (!layout) setEnabled(false);
  return layout;
}

void CommonWnd::CloseHosted() {
  if (isEnabled() && m_oMessage.type == CommonMessage::Hosted && !m_bKept) setEnabled(false);
}

Ui CommonWnd::GetLayoutByJsonName(const std::string& file) const {
  const auto found = m_mapLayout.find(file);
  return found == m_mapLayout.end() ? nullptr : found->second.get();
}

bool CommonWnd::RemoveCommonLayoutFromJsonFile(const std::string& file) {
  if (const auto found = m_mapLayout.extract(file); found && found.mapped()) found.mapped()->remove();
  return true;
}

// --- Shortages ---

bool CommonWnd::refuses(CommonMessage::Type type) const {
  return isEnabled() && isVisible() && m_oMessage.type == type;
}

void CommonWnd::showShortage(uint32_t text, CommonMessage::Type type, std::function<void()> onConfirm,
                             std::function<void()> onCancel, std::function<void()> open) {
  Open({.text = GetStr(text),
        .type = type,
        .onConfirm =
            [onConfirm = std::move(onConfirm), open = std::move(open)] {
              if (onConfirm) onConfirm();
              open();
            },
        .onCancel = std::move(onCancel)});
}

void CommonWnd::ShowGoldMessage(std::function<void()> onConfirm, std::function<void()> onCancel) {
  if (refuses(CommonMessage::Gold)) return;
  showShortage(2000000, CommonMessage::Gold, std::move(onConfirm), std::move(onCancel),
               [] { screen::port().open(kDialogTreasure); });
}

void CommonWnd::ShowDiamondMessage(std::function<void()> onConfirm, std::function<void()> onCancel) {
  if (refuses(CommonMessage::Money)) return;
  showShortage(2000001, CommonMessage::Money, std::move(onConfirm), std::move(onCancel),
               screen::port().openRecharge);
}

void CommonWnd::ShowVipMessage(std::function<void()> onConfirm, std::function<void()> onCancel) {
  if (refuses(CommonMessage::Money)) return;
  showShortage(2000101, CommonMessage::Money, std::move(onConfirm), std::move(onCancel),
               screen::port().openRecharge);
}

void CommonWnd::ShowZiZuanMessage(std::function<void()> onConfirm, std::function<void()> onCancel) {
  showShortage(2000102, CommonMessage::YesNo, std::move(onConfirm), std::move(onCancel),
               [] { screen::port().open(kDialogZiZuanStore); });
}

void CommonWnd::ShowSpMessage() {
  showShortage(2000002, CommonMessage::YesNo, {}, {}, [] { screen::port().open(kDialogBuySp); });
}
