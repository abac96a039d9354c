// The bars of a page, with the player's money.
#include <algorithm>

#include "dialogs/dialog_ui_layer.h"
#include "dialogs/normal_scene_data.h"
#include "engine/director.h"
#include "model/player.h"
#include "ui/shader_effects.h"
#include "ui/ui_actions.h"

using namespace engine;

namespace {
constexpr int kOnlyChildTag = 198751;  // marks a child that a widget has once
constexpr float kUsualHeight = 960, kTallHeight = 1140, kTallestHeight = 1280;
}  // namespace

// Fills what a tall screen leaves above and below the bars.
static void addTopDecoration(const Ui& root, Widget& top) {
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
  root["Image_Major_City_Bottom_Bg"].Image(height > kTallestHeight ? "GUI/bottom_extra_large_x.png"
                                                                   : "GUI/bottom_extra_large.png");
}

static void bindMoneyLabels(const Ui& root, bool ownCombatPoint) {
  auto* const data = NormalSceneData::GetInstance();
  data->RegisterSPContext(root["AtlasLabel_Power_Num_1"].As<Widget>());
  data->RegisterGoldContext(root["AtlasLabel_Gold"].As<Widget>());
  data->RegisterDiamondContext(root["AtlasLabel_Diamond"].As<Widget>());
  if (!ownCombatPoint) data->RegisterCombatContext(root["AtlasLabel_Zhan_Num"].As<Widget>());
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

static void bindMoneyButtons(const Ui& root, const Ui& top) {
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
  diamondArea(root["AtlasLabel_Diamond"]).Tap(OpenRechargeDialog);
}

void BindPageBars(const Ui& root, bool ownCombatPoint) {
  const Ui top = root["Panel_Main_Root_Top"], bottom = root["Panel_Main_Root_Bottom"];
  if (!top || !bottom) return;
  addTopDecoration(root, *top.As<Widget>());
  const float height = director().getDesignSize().height;
  g_fTopLayoutPositionY =
      std::max(height - top.Get()->getContentSize().height, root.Get()->worldPoint({0, 895}).y);
  bindMoneyLabels(root, ownCombatPoint);
  bindMoneyButtons(root, top);
}
