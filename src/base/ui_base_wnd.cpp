#include "base/ui_base_wnd.h"

#include <algorithm>

#include "dialogs/base_widget.h"
#include "dialogs/dialog_ui_layer.h"
#include "dialogs/normal_scene_data.h"
#include "engine/director.h"
#include "engine/layout.h"
#include "engine/log.h"
#include "model/player.h"
#include "net/notification.h"
#include "ui/shader_effects.h"

using namespace engine;

float g_fTopLayoutPositionY = 0;

namespace {
constexpr int kOnlyChildTag = 198751;  // marks a child that a widget has once
constexpr float kUsualHeight = 960, kTallHeight = 1140, kTallestHeight = 1280;
}  // namespace

UIBaseWnd::~UIBaseWnd() {
  if (auto* data = NormalSceneData::GetInstNoNew()) {
    data->UnRegisterSPContext(m_oPower.As<Widget>());
    data->UnRegisterGoldContext(m_oGold.As<Widget>());
    data->UnRegisterDiamondContext(m_oDiamond.As<Widget>());
    data->UnRegisterCombatContext(m_oCombat.As<Widget>());
  }
  KXNotification::GetInstance()->RemoveAllNotifications(this);
}

bool UIBaseWnd::init() {
  const Size screen = director().getDesignSize();
  setAnchor(0.5f, 0.5f);
  setPosition(screen.width / 2, screen.height / 2);
  setLocalZ(2);
  return true;
}

void UIBaseWnd::InitWnd(void*) { m_bInitState = true; }

void UIBaseWnd::Enter(bool opened) {
  if (!opened) UpdateWnd();
  auto* const page = normal_scene_ui::WidgetManager::GetInstance()->GetTopBaseWidget(m_nDialogType);
  if (page) page->UpdateWidget();
}

void UIBaseWnd::EnterAgain() {
  Leave(false);
  Enter(false);
}

void UIBaseWnd::RequestData(std::function<void()>) {
  log("BaseWnd::RequestData has been called, this is a problem");
}

void UIBaseWnd::LoadJsonFile(const std::string& file) {
  const auto root = loadLayout(file);
  m_oRoot = root.get();
  if (!root) return;
  root->setAnchor(0.5f, 0.5f);
  root->setPosition(0, 0);
  add(root);
}

void UIBaseWnd::setEnabled(bool enabled) {
  if (enabled) m_oRoot.Touchable();
  Layout::setEnabled(enabled);
  setVisible(enabled);
}

Size UIBaseWnd::getContentSize() const {
  const Size own = Layout::getContentSize();
  if (own.width != 0 && own.height != 0) return own;
  const Node* const root = m_oRoot.Get();
  return root ? root->getContentSize() : Size();
}

float UIBaseWnd::GetBgWidth() const {
  const Node* const root = m_oRoot.Get();
  return root ? root->getContentSize().width : 0;
}

void UIBaseWnd::BindCloseButton() {
  for (const char* name : {"Button_Tips_Close", "Button_Tip_Close", "Button_Tips_Cancel", "Button_Fanhui"}) {
    if (const Ui button = m_oRoot[name]) {
      button.Tap([] { NormalSceneData::GetInstance()->PopTopDialog(); });
      return;
    }
  }
}

// --- The bars of a page ---

void UIBaseWnd::BindExtraLayout(bool ownCombatPoint) {
  const Ui top = m_oRoot["Panel_Main_Root_Top"], bottom = m_oRoot["Panel_Main_Root_Bottom"];
  if (!top || !bottom) return;
  addTopDecoration(*top.As<Widget>());
  const float height = director().getDesignSize().height;
  g_fTopLayoutPositionY =
      std::max(height - top.Get()->getContentSize().height, m_oRoot.Get()->worldPoint({0, 895}).y);
  bindMoneyLabels(ownCombatPoint);
  bindMoneyButtons(top);
}

// Fills what a tall screen leaves above and below the bars.
void UIBaseWnd::addTopDecoration(Widget& top) {
  const float height = director().getDesignSize().height;
  if (height <= kUsualHeight) return;
  const bool tall = height > kTallHeight;
  const auto image =
      make<ImageView>(tall ? "GUI/top_extra_large.png" : "normalscene/common/common_top_bg.png");
  const Size size = top.getContentSize();
  const float more = image->getContentSize().height - 20;
  if (more > 0) {  // else the picture is missing
    image->setAnchor(0, 0);
    image->setPosition(0, size.height - 20);
    top.add(image);
    top.setContentSize({size.width, size.height + more});
  }
  if (!tall) return;
  m_oRoot["Image_Major_City_Bottom_Bg"].Image(height > kTallestHeight ? "GUI/bottom_extra_large_x.png"
                                                                      : "GUI/bottom_extra_large.png");
}

void UIBaseWnd::bindMoneyLabels(bool ownCombatPoint) {
  FindWidgets({
      {"AtlasLabel_Power_Num_1", m_oPower},
      {"AtlasLabel_Gold", m_oGold},
      {"AtlasLabel_Diamond", m_oDiamond},
      {"AtlasLabel_Zhan_Num", m_oCombat},
  });
  auto* const data = NormalSceneData::GetInstance();
  data->RegisterSPContext(m_oPower.As<Widget>());
  data->RegisterGoldContext(m_oGold.As<Widget>());
  data->RegisterDiamondContext(m_oDiamond.As<Widget>());
  if (!ownCombatPoint) data->RegisterCombatContext(m_oCombat.As<Widget>());
  data->NotifyGoldChanged(CGMPlayer::GetInstance()->m_nGold);
  data->NotifyDiamondChanged(CGMPlayer::GetInstance()->m_nDiamond);
  data->NotifyActionChanged();
}

// A larger place to touch than the number is.
static Ui diamondArea(const Ui& label) {
  Node* const parent = label ? label.Get()->getParent() : nullptr;
  if (!parent) return {};
  if (Node* area = parent->childByTag(kOnlyChildTag)) return area;
  const auto area = make<Layout>();
  area->setContentSize({90, 30});
  area->setPosition(label.Get()->getPosition() - Vec2{0, 5});
  parent->add(area.get(), 0, kOnlyChildTag);
  return area.get();
}

void UIBaseWnd::bindMoneyButtons(const Ui& top) {
  for (const char* name : {"Button_Add_Gold", "Button_Add_Diamond", "Button_Add_Power"}) {
    RunBreathEffect(top[name]);
    top[name].Show();
  }
  for (const char* name : {"Button_Add_Gold", "AtlasLabel_Gold"}) {
    top[name].Tap([] { OpenDialog(kDialogTreasure); });
  }
  for (const char* name : {"Button_Add_Power", "AtlasLabel_Power_Num_1"}) {
    top[name].Tap([] { OpenDialog(kDialogBuySp); });
  }
  top["Button_Add_Diamond"].Tap(OpenRechargeDialog);
  diamondArea(m_oDiamond).Tap(OpenRechargeDialog);
}
