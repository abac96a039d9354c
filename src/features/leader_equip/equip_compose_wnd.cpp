// Makes a module of its materials and sets it into the piece; sells what is missing.
#include <algorithm>

#include "effects/primitives/construct.h"
#include "engine/skeleton.h"
#include "features/common/copies.h"
#include "features/common/growth.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "features/leader_equip/equip_data.h"
#include "net/packets/item.h"
#include "net/packets/leader.h"
#include "tables/shop_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_count.h"
#include "ui/item_got_view.h"
#include "ui/item_object.h"
#include "ui/ui_actions.h"

using namespace engine;

namespace {
using Recipe = CTblCompose::CItem;
constexpr int kTopTag = 109406, kBottomTag = 109409, kResultTag = 107931, kIngredientTag = 107937,
              kSecondMaterialTag = 107935;

const Recipe* recipe() { return EquipData::GetInstance()->getTblComposeItem(); }

int64_t shortOf(const tagSTblItemCount& material) {
  return std::max<int64_t>(0, int64_t{material.Count} - GetItemCountById(material.ItemID));
}

int64_t priceOfMissing(const Recipe& recipe) {
  int64_t price = 0;
  for (const tagSTblItemCount& material : recipe.Material) {
    if (const auto* row = g_oTblComposeBuy.Get(material.ItemID)) price += shortOf(material) * row->Diamond;
  }
  return price;
}

int purchasesLeft() {
  const auto* const right = g_oTblVipRight.Get(player().m_nVipLevel);
  return (right ? right->ComposeBuyTimes : 0) - player().m_oLeader.m_oLeaderEquipBag.m_nBought;
}

void showMaterial(const Ui& slot, const tagSTblItemCount& material) {
  ItemObject* const icon = ShowMaterial(slot, material.ItemID);
  if (!icon || HoldsCost(material)) return;
  const auto plus = make<ImageView>("normalscene/depot/artifact_icon_added.png");
  plus->setPosition(icon->getCenter());
  icon->add(plus, 900);
}

class EquipComposeWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Equip_Advance_Compound.json");
    BindCloseButton();
    m_oTop = FindByTag(m_oRoot, kTopTag);
    m_oBottom = FindByTag(m_oRoot, kBottomTag);
    m_oBottom["Button_Add"].Tap(this, &EquipComposeWnd::OfferMissing);
    m_oRoot["Button_Tips_Confirm"].Tap(this, &EquipComposeWnd::Compose);
  }

  void Enter(bool opened) override {
    if (opened) return;
    if (!m_bBusy && IsSet()) return Close();  // the answer was lost
    UpdateWnd();
  }

  void UpdateWnd() override {
    if (!recipe()) return;
    updateLayoutTop(recipe()->ItemID);
    updateLayoutBottom(*recipe());
  }

 private:
  void updateLayoutTop(Word module) {
    KeepItem(m_oTop["Panel_Icon_Shape_Equip"], module);
    ShowItemName(m_oTop["Label_EquipName"], module);
    const auto* const row = g_oTblLeaderEquipCom.Get(module);
    for (size_t i = 0; i < 4; ++i) {
      const bool used = row && i < row->Prop.size();
      const Ui line = m_oTop[Format("Panel_Attribute%d", i + 1)];
      line["Label_Equip_Attriubete"].Show(used).Text(used ? GetPropName(row->Prop[i].PropID) : "");
      line["Label_Equip_Attriubete_Value"].Show(used).Text(used ? row->Prop[i].Value : 0);
    }
    const auto* const item = g_oTblItem.Get(module);
    if (!item) return;
    const bool early = player().m_nLevel < item->LevelReq;
    m_oTop["Label_Component_Attribute"].Show(!early).Text(item->ItemDesc);
    m_oTop["Panel_Reminder_Message"].Show(early)["Label_Reminder_Message_Level"].Text(item->LevelReq);
  }

  void updateLayoutBottom(const Recipe& recipe) {
    KeepItem(FindByTag(m_oBottom, kResultTag), recipe.ItemID);
    m_oRoot["AtlasLabel_Material_Cost_Value"].Text(recipe.Gold);
    const Ui slot = FindByTag(m_oBottom, kIngredientTag), count = m_oBottom["Panel_Material_Num1"];
    const float slotStep = StepBetween(slot, FindByTag(m_oBottom, kSecondMaterialTag)).x;
    const float countStep = StepBetween(count, m_oBottom["Panel_Material_Num2"]).x;
    for (const Ui& model : {slot, count}) RemoveCopies(model.Hide());
    m_oVecMaterial.clear();
    for (size_t i = 0; i < recipe.Material.size(); ++i) {
      showMaterial(m_oVecMaterial.emplace_back(PlaceCopy(slot, i, {slotStep * float(i), 0})),
                   recipe.Material[i]);
      PlaceCopy(count, i, {countStep * float(i), 0})["Label_Material_Num"].Text(CostText(recipe.Material[i]));
    }
  }

  // --- Composing ---

  static bool IsSet() {
    const EquipData& data = *EquipData::GetInstance();
    const CGMLeaderEquip* const piece = EquipData::GetPiece(data.getComposePart());
    return piece && EquipData::GetGem(*piece, data.getComposeEmbedSlot()) != 0;
  }

  void Compose() {
    if (m_bBusy || !recipe()) return;
    if (IsSet()) return Close();  // it was under way already when this window opened
    const EquipData& data = *EquipData::GetInstance();
    if (!EquipData::HasMaterials(recipe()->ItemID)) return Toast(1000213);
    if (player().m_nGold < recipe()->Gold) return Toast(1000211);
    if (player().m_nDiamond < recipe()->Diamond) return Toast(1000212);
    if (!EquipData::CanCompose(recipe()->ItemID)) return Toast(1000313);  // the level
    Ask(&home(),
        tagGMPKG_LEADEREQUIP_COMPOSE_EMBED_REQ{Byte(data.getComposePart()), data.getComposeEmbedSlot()},
        [wnd = Weak<EquipComposeWnd>(this)](const tagGMPKG_LEADEREQUIP_COMPOSE_EMBED_ACK& answer) {
          if (answer.m_nResult != 0) return;
          if (home().IsOpen(wnd.get())) return wnd->runHeChengAction();
          if (UIBaseWnd* const equipment = FindOpenWnd(kDialogLeaderEquip)) equipment->UpdateWnd();
        });
  }

  void runHeChengAction() {
    constexpr float kFlight = 0.4f;
    m_bBusy = true;
    UpdateWnd();
    PlayEffectSound("shenqi-hecheng");
    after(kFlight, [this] { iconMoveActionDone(); });
    const Node* const result = FindByTag(m_oBottom, kResultTag).Get();
    for (size_t i = 0; result && i < m_oVecMaterial.size(); ++i) {
      const Ui flyer = PlaceCopy(m_oVecMaterial[i], 1, {});
      if (!flyer) continue;
      RemoveItem(flyer);
      KeepItem(flyer, recipe()->Material[i].ItemID);
      flyer.Get()->setLocalZ(10000);
      RunMoveToPositionWithEaseForEquip(flyer.Get(), &Node::remove, result->getPosition(), kFlight);
    }
  }

  void iconMoveActionDone() {
    Node* const stage = m_oBottom["Image_Equip_Compound_Bg"].Get();
    const auto effect = Eff::CreateArmatureWithADD(stage, "UITX_zhuangbei_hecheng", false);
    if (!effect) return Close();
    effect->setPositionY(effect->getPosition().y - 25);
    effect->onMovement([this, effect = effect.get()](MovementEvent event, const std::string&) {
      if (event != MovementEvent::Complete) return;
      effect->remove();
      Close();
    });
  }

  void Close() { home().CloseDialog(getDialogType()); }

  // --- Buying ---

  void OfferMissing() {
    if (!recipe()) return;
    if (EquipData::HasMaterials(recipe()->ItemID)) return Toast(1000541);
    const Ui view = CommonWnd::Get()->ShowCommonLayoutFromJsonFile(
        "Normal_Equip_Advance_Compound_Replace.json", guarded(this, [this] { BuyMissing(); }));
    const auto& materials = recipe()->Material;
    for (size_t i = 0; i < 3; ++i) {
      const bool used = i < materials.size();
      const Ui slot = view[Format("Panel_Icon_Shape_Item%d", i + 1)].Show(used);
      view[Format("Label_Material_Num%d", i + 1)].Show(used).Text(used ? shortOf(materials[i]) : 0);
      if (used) KeepItem(slot, materials[i].ItemID, ItemObject::Material);
    }
    view["AtlasLabel_Diamond_Number"].Text(priceOfMissing(*recipe()));
    view["Label_Vip_Tips"].Show().Text(purchasesLeft() > 0 ? GetStr(1000396, purchasesLeft())
                                                           : GetStr(1000397));
  }

  void BuyMissing() {
    if (!recipe() || !CheckDiamonds(priceOfMissing(*recipe()))) return;
    if (purchasesLeft() <= 0) return Toast(1000397);
    Ask(this, tagGMPKG_ITEM_COMPOSE_BUY_REQ{recipe()->ItemID},
        [this](const tagGMPKG_ITEM_COMPOSE_BUY_ACK& answer) {
          if (answer.m_nResult != 0) return;
          ItemGotView::ShowWithItems(answer.m_oOk.m_oVecBuyItem);
          UpdateWnd();
        });
  }

  Ui m_oTop, m_oBottom;
  std::vector<Ui> m_oVecMaterial;
  bool m_bBusy = false;  // the module is made, and the window about to close
};
}  // namespace

RefPtr<UIBaseWnd> makeEquipComposeWnd() { return make<EquipComposeWnd>(); }
