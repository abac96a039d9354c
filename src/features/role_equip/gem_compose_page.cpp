#include "features/role_equip/gem_compose_page.h"

#include <algorithm>

#include "effects/primitives/construct.h"
#include "engine/action.h"
#include "engine/skeleton.h"
#include "features/common/growth.h"
#include "features/common/plane_looks.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "net/packets/role_equip.h"
#include "ui/ui_actions.h"

using namespace engine;

static constexpr const char* kNextStep = "next step";

static RefPtr<ItemObject> makeStone(Word stone, Size size = {}) {
  const auto icon = ItemObject::create();
  icon->InitWithParams(ItemObject::Item, size);
  icon->UpdateItemByItemId(stone);
  return icon;
}

static void removeNode(const Ui& node) {
  if (node) node.Get()->remove();
}

bool RoleEquipGemCompose::init() {
  if (!LoadJsonFile("Normal_Commander_Compound.json")) return false;
  const Ui bottom = m_oRoot["Panel_Artifact_Bottom"];
  m_oRoot.Find(this,
               {{"Panel_Artifact_Top", m_oTop},
                {"Panel_Icon_Shape_Item", m_oResult, Ui::In{m_oTop}},
                {"Label_Material_Name", m_oResultName, Ui::In{m_oTop}},
                {"Label_Material_Name%d", m_oSlotNames, Ui::In{m_oTop}},
                {"Panel_Equip_Compound_Bottom", m_oSlotArea, Ui::In{m_oTop}},
                {"Panel_Icon_Shape_Item%d", m_oSlots, Ui::In{m_oSlotArea}},
                {"ScrollView_Material_Select", m_oList, Ui::In{bottom}},
                {"Button_Tips_Confirm", &RoleEquipGemCompose::handleComposeButtonTouched, Ui::In{bottom}}});
  m_oRoot["CheckBox_Selection"].Touchable();
  Listen(this, "NC_ROLEEQUIP_GEM_COMTEN", &RoleEquipGemCompose::OnComTenCallback);
  return true;
}

void RoleEquipGemCompose::UpdateWidget() {
  cancel(kNextStep);
  m_bBusy = false;
  m_oCrucible = {};
  removeNode(m_oEffect);
  for (const Ui& icon : m_oPlaced) removeNode(icon);
  for (const Ui& name : m_oSlotNames) name.Text("");
  ShowResult();
  updateBottomLayout();
}

void RoleEquipGemCompose::updateBottomLayout() {
  auto* const list = m_oList.As<ScrollView>();
  if (!list) return;
  std::vector<Word> stones = RoleEquipData::GetGemStonesFromBag();
  std::erase_if(stones, [this](Word stone) { return m_oCrucible.Left(stone) <= 0; });
  std::ranges::sort(stones);
  list->removeAllChildren();
  for (float x = 0; const Word stone : stones) {
    const auto icon = makeStone(stone);
    icon->UpdateItemCount(m_oCrucible.Left(stone));
    icon->setAnchor(0, 0);
    icon->setPosition(x, 0);
    icon->OnTap([this, stone, x] { moveStoneToSlot(stone, {x, 0}); });
    list->add(icon, 0, stone);
    x += icon->getContentSize().width;
  }
  list->setInnerSize({100 * float(stones.size()) + 45, list->getInnerSize().height});
}

// Grey, until it is made.
void RoleEquipGemCompose::ShowResult() {
  const Word result = m_oCrucible.Result();
  const std::optional<int> percent = m_oCrucible.Percent();
  EmptyPanel(m_oResult);
  if (ItemObject* const icon = result ? KeepItem(m_oResult, result) : nullptr) icon->SetImageGrey(true);
  m_oResultName.Show(result).Text(ItemName(result));
  m_oRoot["Label_Composed_Percent"].Show(bool(percent)).Text(GetStr(2000067, percent.value_or(0)));
}

// --- In and out ---

void RoleEquipGemCompose::moveStoneToSlot(Word stone, Vec2 from) {
  constexpr float kFlight = 0.2f;
  if (m_bBusy) return;
  if (const GemCrucible::Refusal refusal = m_oCrucible.Check(stone)) return Toast(refusal);
  const int slot = m_oCrucible.Put(stone);
  updateBottomLayout();
  const auto flying = makeStone(stone);
  flying->setAnchor(0, 0);
  flying->setPosition(from);
  m_oList.Get()->add(flying);
  flying->run(sequence({together({moveBy(kFlight, {0, 100}), fadeOut(kFlight)}), removeSelf()}));
  m_bBusy = true;
  after(
      kFlight, [this, slot] { moveStoneActionDone(slot); }, kNextStep);
}

void RoleEquipGemCompose::moveStoneActionDone(int slot) {
  m_bBusy = false;
  m_oSlotNames[slot].Text(ItemName(m_oCrucible.Stone()));
  ShowResult();
  const Node* const panel = m_oSlots[slot].Get();
  if (!panel) return;
  const auto icon = makeStone(m_oCrucible.Stone(), panel->getContentSize());
  icon->setAnchor(panel->getAnchor());
  icon->setPosition(panel->getPosition());
  icon->OnTap([this, slot] { TakeOut(slot); });
  m_oSlotArea.Get()->add(icon);
  icon->run(sequence({scaleTo(0.1f, icon->getScale() * 1.2f), scaleTo(0.15f, icon->getScale())}));
  m_oPlaced[slot] = icon.get();
}

void RoleEquipGemCompose::TakeOut(int slot) {
  if (m_bBusy) return;
  m_oCrucible.TakeOut(slot);
  removeNode(m_oPlaced[slot]);
  m_oSlotNames[slot].Text("");
  ShowResult();
  updateBottomLayout();
}

// --- Composing ---

void RoleEquipGemCompose::handleComposeButtonTouched() {
  if (m_bBusy) return;
  if (m_oCrucible.Count() == 0) return Toast(2000069);
  const tagGMPKG_ROLEEQUIP_GEM_COMPOSE_REQ request{m_oCrucible.Level(), m_oCrucible.Count()};
  if (m_oRoot["CheckBox_Selection"].IsSelected()) {
    SendAndWait(tagGMPKG_ROLEEQUIP_GEM_COMTEN_REQ{request});
    return;
  }
  Ask(this, request, [this](const tagGMPKG_ROLEEQUIP_GEM_COMPOSE_ACK& answer) {
    if (answer.m_nResult == 0) Melt(answer.m_oOk.m_nDoneFlag != 0);
  });
}

void RoleEquipGemCompose::OnComTenCallback(const tagGMPKG_ROLEEQUIP_GEM_COMTEN_ACK& answer) {
  Melt(answer.m_nDoneFlag != 0);
}

void RoleEquipGemCompose::Melt(bool success) {
  constexpr float kFlight = 0.4f;
  PlayEffectSound("shenshihecheng");
  m_bBusy = true;
  for (const Ui& icon : m_oPlaced) {
    if (icon && m_oResult)
      RunMoveToPositionWithEaseForEquip(icon.Get(), {}, m_oResult.Get()->getPosition(), kFlight);
  }
  after(
      kFlight, [this, success] { iconMoveActionDone(success); }, kNextStep);
}

void RoleEquipGemCompose::iconMoveActionDone(bool success) {
  if (!success) Toast(2000068);
  Node* const stage = success ? m_oSlotArea["Image_Equip_Compound_Bg"].Get() : nullptr;
  const auto effect = stage ? Eff::CreateArmatureWithADD(stage, "UITX_zhuangbei_hecheng", false) : nullptr;
  if (!effect) return UpdateWidget();
  for (const Ui& name : m_oSlotNames) name.Text("");
  m_oResultName.Text("");
  if (ItemObject* const icon = KeepItem(m_oResult, m_oCrucible.Result())) icon->SetImageGrey(false);
  effect->setPositionY(effect->getPosition().y - 25);
  effect->onMovement([this](MovementEvent event, const std::string&) {
    if (event == MovementEvent::Complete)
      after(
          0, [this] { UpdateWidget(); }, kNextStep);
  });
  m_oEffect = effect.get();
}

RefPtr<normal_scene_ui::BaseWidget> makeRoleEquipGemCompose() { return make<RoleEquipGemCompose>(); }
