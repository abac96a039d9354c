#include "features/leader_equip/equip_dialog.h"

#include <cmath>

#include "effects/primitives/tweens.h"
#include "features/common/asking_wnd.h"
#include "features/common/copies.h"
#include "features/common/screens.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "login/armatures.h"
#include "ui/global_logic_data.h"
#include "ui/message_wnd.h"
#include "ui/quality.h"
#include "ui/slide_panel.h"

using namespace engine;

void EquipDialog::InitWnd(void*) {
  LoadJsonFile("Normal_Equip_Root.json");
  const Ui page = LoadScreen(m_oRoot["Panel_Root_Edit"], "Normal_Equip_Advance.json");
  m_oBody = FindByTag(page, 107206);
  m_oStrengthen = FindByTag(page, 107209);
  m_oAdvance = FindByTag(page, 107211);
  BindExtraLayout();
  BindCarousel();
  AddArmature("", "", "uieffect/light.ExportJson");
  CloseOnTap(m_oRoot["Panel_Main_Root_Bottom"]["Button_Fanhui"]);
  m_oAdvance["Button_Upgrade"].Tap(this, &EquipDialog::handleUpgradeTouched);
  m_oStrengthen["ProgressBar_Equip_Advance"].Percent(0);
  if (auto* const button = m_oStrengthen["Button_Intensify"].Touchable().As<Widget>())
    button->onTouch([this](Widget*, TouchPhase phase) { handleAdvanceTouched(phase); });
  if (auto* const tips = m_oBody["Label_Artifact_Tips"].As<Text>()) tips->setWrapWidth(180);
}

void EquipDialog::BindCarousel() {
  m_poCarousel->Bind(m_oBody, [this](int part) {
    EquipData::GetInstance()->setCrtEquipPart(part);
    UpdateWnd();
  });
  m_oRoot["Image_Arrow_Left"].Tap([this] { m_poCarousel->Turn(-1); });
  m_oRoot["Image_Arrow_Right"].Tap([this] { m_poCarousel->Turn(1); });
  if (!m_oBody) return;
  const auto slide = make<SlidePanel>();
  slide->setTargetPanel(m_oBody.Get(), true, SlidePanel::Horizontal);
  slide->m_oMovedCallback = [this](Vec2 offset) { m_poCarousel->Drag(offset.x); };
  slide->m_oEndedCallback = [this](Vec2, SLDirection way) {
    m_poCarousel->Turn(way == kSlideLeft ? 1 : way == kSlideRight ? -1 : 0);
  };
  add(slide);
  m_oSlide = slide.get();
}

void EquipDialog::Enter(bool opened) {
  if (m_oSlide) m_oSlide->setTouchEnabled(true);
  if (!opened) UpdateWnd();
}

void EquipDialog::Leave(bool) {
  if (m_oSlide) m_oSlide->setTouchEnabled(false);
  handleAdvanceTouched(TouchPhase::Cancelled);
}

const CTblLeaderEquipQH::CItem* EquipDialog::LevelRow() {
  return Piece() && Row() ? g_oTblLeaderEquipQH.Get(Piece()->m_nLevel, Row()->Part) : nullptr;
}

void EquipDialog::UpdateWnd() {
  EquipData& data = *EquipData::GetInstance();
  data.setLeaderEquipStruct(Piece());
  m_poCarousel->Show(Part());
  updateLayoutTop(false);
  updateLayoutBody();
  updateLayoutBottom();
  const EquipData::Row *const before = data.getLeaderEquipItem(), *const now = Row();
  data.setLeaderEquipItem(now);
  if (Piece() && before && now && before->Part == now->Part && before->Colour != now->Colour)
    ShowColorChangedWnd(*before, *now);
}

void EquipDialog::updateLayoutTop(bool levelled) {
  m_oRoot["AtlasLabel_Zhan_Number"].Text(Piece() ? Piece()->GetCombatPoint() : 0);
  m_oRoot["Image_Arrow_Left"].Show(Part() > 1);
  m_oRoot["Image_Arrow_Right"].Show(Part() < EquipCarousel::kLastPart);
  AddArtifactGlow(m_oRoot["Panel_EquipAdvance_Header"]);
  const EquipData::Row* const row = Row();
  if (!row) return;
  const Ui name = m_oBody["Label_EquipName"];
  if (Piece()) {
    SetTextNameColor(name.Text(row->Name), row->Colour);
  } else if (const auto* open = g_oTblLeaderEquipOpen.Get(Byte(Part()))) {
    name.Text(open->Desc).Color(EnoughColor(true));
  }
  if (const auto* item = g_oTblItem.Get(row->EquipID)) m_oBody["Label_Artifact_Tips"].Text(item->ItemDesc);
  updateEquipAttriubete(*row, levelled);
}

void EquipDialog::updateEquipAttriubete(const EquipData::Row& row, bool levelled) {
  const Ui first = m_oBody["Panel_Attribute1"];
  const float down = StepBetween(first, m_oBody["Panel_Attribute2"]).y;
  const std::span<const Word> gems = Piece() ? Piece()->m_oVecComs : std::span<const Word>();
  const double factor = LevelRow() ? LevelRow()->Result : 1;
  RemoveCopies(first.Hide());
  std::vector<std::string> gains;
  for (size_t i = 0; i < row.Prop.size(); ++i) {
    const Word id = row.Prop[i].PropID;
    const Ui line = PlaceCopy(first, i, {0, down * float(i)});
    line["Label_Equip_Attriubete"].Text(GetPropName(id)).Color(kPropNameColor);
    line["Label_Equip_Attriubete_Value_Inten"].Color({22, 255, 93});
    const auto own = Int(std::lround(row.Prop[i].Value * factor));  // the level doesn't raise modules
    const int value = EquipData::GetValueWith({id, own}, gems);
    if (const int64_t gain = playTextAction(line["Label_Equip_Attriubete_Value"], id, value))
      gains.push_back(Format("%s + %d", GetPropName(id), gain));
  }
  if (!levelled || gains.empty()) return;
  const auto* const bar = m_oStrengthen["ProgressBar_Equip_Advance"].As<LoadingBar>();
  const bool earned = bar && bar->getPercent() >= 100;  // or the level came by luck
  GlobalLogicData::GetInstance()->getMessageWnd()->ShowTextMessage(
      gains, earned ? MessageWnd::Strengthen : MessageWnd::LuckLevelUp);
}

int64_t EquipDialog::playTextAction(const Ui& label, Word prop, int value) {
  const int before = std::exchange(m_mapShown.try_emplace(prop, value).first->second, value);
  if (Node* const node = label.Text(before).Get()) {
    node->stopAllActions();
    if (before != value) node->run(Eff::TextChangeAction::create(0.5f, before, value, ""));
  }
  return int64_t{value} - before;
}

RefPtr<UIBaseWnd> makeEquipDialog() { return make<EquipDialog>(); }
