// The panel with a piece's six modules, which together raise its quality.
#include "engine/action.h"
#include "engine/particles.h"
#include "features/common/copies.h"
#include "features/common/growth.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "features/leader_equip/equip_dialog.h"
#include "net/packets/leader.h"
#include "ui/common_wnd.h"
#include "ui/item_object.h"
#include "ui/panel_container.h"
#include "ui/quality.h"
#include "ui/tip_wnd.h"
#include "ui/ui_actions.h"

using namespace engine;

namespace {
constexpr int kFirstSlotTag = 105991, kSecondSlotTag = 132625, kSecondRowTag = 106036;

void handleTipUILayout(const CTblLeaderEquipCom::CItem& module) {
  const Ui tip = CommonWnd::ShowLayout("Normal_Equip_Advance_Module_Tips.json");
  if (tip) RunLineToRectAction(tip.Get(), {});
  KeepItem(tip["Panel_Icon_Shape_Equip"], module.ComID);
  tip["Button_Tips_Confirm"].Text(GetStr(1000043));
  if (!module.Prop.empty()) {
    tip["Label_Equip_Attriubete"].Text(GetPropName(module.Prop.front().PropID));
    tip["Label_Equip_Attriubete_Value"].Text(module.Prop.front().Value);
  }
  const auto* const item = g_oTblItem.Get(module.ComID);
  if (!item) return;
  tip["Label_EquipName"].Text(item->Name);
  if (auto* const text = tip["Label_Module_Desc"].Show().Text(item->ItemDesc).As<Text>())
    text->setWrapWidth(500);
}

void handleMaterialTouched(Word module, int part, size_t slot, bool filled) {
  const auto* const row = g_oTblLeaderEquipCom.Get(module);
  if (!row) return;
  if (filled) return handleTipUILayout(*row);
  EquipData::GetInstance()->m_wComposeModuleID = module;
  EquipData::GetInstance()->setComposeEmbedSlot(part, Byte(slot));
  OpenDialog(kDialogEquipCompose);
}

RefPtr<PanelContainer> makeSlot(const Ui& model, size_t index, Word module, Word gem) {
  const auto slot = PanelContainer::createWithLayout(model, PanelContainer::WithSymbol);
  KeepItem(slot.get(), module);
  slot->setTag(Node::noTag);
  slot->SetSymbolVisible(gem != module);
  slot->SetLabelVisible(gem != module);
  if (gem == 0 && module != 0) slot->SetSymbolColor(PanelContainer::Highlighted);
  slot->getRedPoint().Show(gem == 0 && EquipData::CanCompose(module));
  const int part = EquipData::GetInstance()->getCrtEquipPart();
  Ui(slot.get()).Show().Tap([=] { handleMaterialTouched(module, part, index, gem != 0); });
  return slot;
}
}  // namespace

void EquipDialog::updateLayoutBottom() {
  const CGMLeaderEquip* const piece = Piece();
  m_oAdvance.Show(piece != nullptr);
  const Ui closed = m_oRoot["Panel_EquipAdvance_Number"].Show(!piece);
  if (const auto* open = g_oTblLeaderEquipOpen.Get(Byte(Part())))
    closed["AtlasLabel_Text_Number_Cn"].Text(open->Chapter);
  for (const Ui& slot : std::exchange(m_oVecModule, {})) slot.Get()->remove();
  const Ui model = FindByTag(m_oAdvance, kFirstSlotTag).Hide();
  const Ui holder = m_oAdvance["Panel_EquipAdvance_Quality"];
  if (!piece || !Row() || !model.As<Widget>() || !holder) return;

  const bool top = piece->m_nQuality == EquipData::kTopQuality;
  m_oAdvance["Panel_EquipAdvance_Maxquality"].Show(top);
  holder.Show(!top);
  ShowReady(m_oAdvance["Button_Upgrade"], EquipData::IsFull(*piece));
  const float across = StepBetween(model, FindByTag(m_oAdvance, kSecondSlotTag).Hide()).x;
  const Vec2 down = StepBetween(model, FindByTag(m_oAdvance, kSecondRowTag).Hide());
  const auto modules = EquipData::GetModules(*Row());
  for (size_t i = 0; i < modules.size(); ++i) {
    const auto slot = makeSlot(model, i, modules[i], EquipData::GetGem(*piece, i));
    slot->setPosition(model.Get()->getPosition() + Vec2{across * float(i % 3), 0} + (i < 3 ? Vec2() : down));
    holder.Get()->add(slot);
    m_oVecModule.push_back(slot.get());
  }
}

void EquipDialog::handleUpgradeTouched() {
  if (!Piece() || !Row()) return;
  if (!EquipData::IsFull(*Piece())) return Toast(1000487);
  Ask(this, tagGMPKG_LEADEREQUIP_SHENGJI_REQ{Row()->Part},
      [this](const tagGMPKG_LEADEREQUIP_SHENGJI_ACK& answer) {
        if (answer.m_nResult != 0) return;
        PlayAdvance();
        UpdateWnd();
        PlayEffectSound("shengjie");
      });
}

// The modules that the slots still show fly into the piece, one after the other.
void EquipDialog::PlayAdvance() {
  constexpr float kStep = 0.1f, kFlight = 0.5f, kAfterglow = 1;
  Node *const body = m_oBody.Get(), *const panel = m_oAdvance.Get();
  const EquipData::Row* const before = EquipData::GetInstance()->getLeaderEquipItem();
  if (!body || !panel || !before) return;
  const Vec2 target = panel->nodePoint(body->worldPoint(m_poCarousel->GetMiddle()));
  for (size_t i = 0; i < m_oVecModule.size(); ++i) {
    const Node& slot = *m_oVecModule[i].Get();
    const auto flyer = make<Widget>();
    flyer->setContentSize(slot.getContentSize());
    flyer->setPosition(panel->nodePoint(slot.worldPoint(slot.getCenter())));
    KeepItem(flyer.get(), EquipData::GetModules(*before)[i]);
    panel->add(flyer, 100);
    flyer->run(sequence({wait(kStep * float(i + 1)), moveTo(kFlight, target), removeSelf()}));
  }
  for (const char* file : {"uieffect/shenqihechenglizi.plist", "uieffect/shenqihechengliuguang.plist"}) {
    const auto sparks = Particles::load(file);
    if (!sparks) continue;
    sparks->setPosition(m_poCarousel->GetMiddle());
    body->add(sparks, 10);
    sparks->run(sequence({wait(kStep * EquipData::kModules + kFlight + kAfterglow), removeSelf()}));
  }
}

// The old values are those with all six modules.
void EquipDialog::ShowColorChangedWnd(const EquipData::Row& before, const EquipData::Row& now) {
  const Ui tip = TipWnd::Get()->ShowTipLayoutFromJsonFile("Normal_Equip_Advance_Result.json");
  const Ui first = tip["Panel_Attribute_Advance1"];
  const float down = StepBetween(first, tip["Panel_Attribute_Advance2"].Hide()).y;
  RemoveCopies(first.Hide());
  for (size_t i = 0; i < before.Prop.size(); ++i) {
    const Ui line = PlaceCopy(first, i, {0, down * float(i)});
    line["Label_Fighting"].Text(GetPropName(before.Prop[i].PropID)).Color(kPropNameColor);
    line["Label_Result_Attribute1"].Text(
        EquipData::GetValueWith(before.Prop[i], EquipData::GetModules(before)));
    line["Label_Result_Attribute2"].Text(i < now.Prop.size() ? now.Prop[i].Value : 0);
  }
  for (int number = 1; const EquipData::Row* row : {&before, &now}) {
    KeepItem(tip[Format("Panel_Icon_Shape_Equip%d", number)], row->EquipResID, ItemObject::Equip);
    SetTextNameColor(tip[Format("Label_Result_Icon_Name%d", number++)].Text(row->Name), row->Colour);
  }
  if (const Ui cover = tip.Child("Panel_Touch")) cover.Tap(TipWnd::Close);
}
