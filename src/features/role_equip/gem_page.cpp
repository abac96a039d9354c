/*
 * Draws the gem of each position and lets the player raise the one that is selected. Select is
 * where the parts meet: it stores the position, moves the ring onto that cell and redraws the two
 * panels that read the stored position. UpdateWidget draws the cells and then selects the same
 * position again, which is also how an accepted upgrade gets onto the screen.
 */
#include "engine/skeleton.h"
#include "features/common/growth.h"
#include "features/common/plane_looks.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/role_equip/role_equip_pages.h"
#include "net/packets/role_equip.h"
#include "ui/item_count.h"

static double bonusOf(const CTblRoleEquipGem::CItem* gem) { return gem ? gem->PropCoe : 0; }
static int percentOf(const CTblRoleEquipGem::CItem* gem) { return int(bonusOf(gem) * 100); }

static std::string withGem(int value, const CTblRoleEquipGem::CItem* gem) {
  // The share is added in float and the fraction cut off: 25 with a coefficient of 0.5 gives 37.
  return std::to_string(int64_t(float(value) + float(bonusOf(gem)) * float(value)));
}

// The first four go down one side of the circle, the others up the other.
static float getAngleByPart(int position) {
  // Positions 1 to 4 give 0, 45, 90 and 135 degrees; 5 to 8 give 315, 270, 225 and 180.
  return 45.f * float(position <= 4 ? position - 1 : 12 - position);
}

bool RoleEquipGemWidget::init() {
  if (!LoadJsonFile("Normal_Commander_Shenyou.json")) return false;
  m_oRoot.Find(this, {{"Panel_Commander_Top", m_oTop},
                      {"Panel_Commander_Bottom", m_oBottom},
                      {"Button_Update", Ui::In{m_oBottom}, &RoleEquipGemWidget::handleGemButtonTouched}});
  return true;
}

const RoleEquipGemWidget::Gem* RoleEquipGemWidget::nextGem() const {
  const size_t level = player().m_oLeader.GetRoleEquipGemLevel(Word(m_nPosition));
  // The level is checked before it is narrowed to a Byte. Level 0, no gem yet, leads to row 1.
  return level < g_oTblRoleEquipGem.Rows().size() ? g_oTblRoleEquipGem.Get(Byte(level + 1)) : nullptr;
}

void RoleEquipGemWidget::UpdateWidget() {
  for (int position = 1; position <= kRoleEquipPositions; ++position) ShowPosition(position);
  Select(m_nPosition);
}

void RoleEquipGemWidget::ShowPosition(int position) {
  const Ui pieceHolder = m_oTop[Format("Panel_Equip_Part%d", position)]["Panel_Icon_Shape_Equip"];
  const Ui gemHolder = cell(position)["Panel_Icon_Shape_Plane"].Tap([this, position] { Select(position); });
  // Both are emptied first, so a position that has lost its piece or has no gem is left bare.
  EmptyPanel(pieceHolder);
  EmptyPanel(gemHolder);
  if (const auto worn = RoleEquipData::GetOnRoleEquipBySlot(position)) ShowItem(pieceHolder, worn->m_nEquip);
  const Gem* const gem = RoleEquipData::GetGem(position);
  if (ItemObject* const icon = gem ? KeepItem(gemHolder, gem->ItemID, ItemObject::Gem) : nullptr) {
    icon->UpdateGemLevel(gem->Level);
    icon->setTouchEnabled(false);  // its holder takes the tap
  }
}

void RoleEquipGemWidget::Select(int position) {
  m_nPosition = position;
  playSelectedAnimation();
  updateCurGemLayout();
  updateBottomLayout();
}

void RoleEquipGemWidget::playSelectedAnimation() {
  // The ring is a child of the cell it marks, so a new choice removes the old one and puts a fresh
  // one in the new cell.
  if (m_oRing) m_oRing.Get()->remove();
  engine::Node* const selected = cell(m_nPosition).Get();
  const auto ring = engine::Armature::create("quan");
  if (!selected || !ring) return;
  selected->add(ring);
  ring->setPosition(selected->getCenter());
  ring->setRotation(-getAngleByPart(m_nPosition));
  ring->play(size_t(0), 0);
  m_oRing = ring.get();
}

void RoleEquipGemWidget::updateCurGemLayout() {
  const Gem* const gem = RoleEquipData::GetGem(m_nPosition);
  const Ui panel = m_oTop["Panel_Shenyou_Effect"];
  panel["Label_Shenyou_Effect1"].Text(GetStr(2004027, gem ? gem->Level : 0));
  panel["Label_Shenyou_Effect2"].Text(GetStr(2004028, RoleEquipPositionName(m_nPosition)));
  panel["Label_Shenyou_Num"].Text("+%d%%", percentOf(gem));
}

void RoleEquipGemWidget::updateBottomLayout() {
  const Gem *const now = RoleEquipData::GetGem(m_nPosition), *const next = nextGem();
  const Ui panel = m_oBottom["Panel_Shenyou_Advance"].Show();
  panel["Label_Now_Shenyou_Effect"].Text("%d%%", percentOf(now));
  panel["Label_Next_Shenyou_Effect"].Text(next ? Format("%d%%", percentOf(next)) : "Max");
  const auto worn = RoleEquipData::GetOnRoleEquipBySlot(m_nPosition);
  // The row is there to be read: GetOnRoleEquipBySlot leaves out pieces that the table doesn't
  // know.
  const PropRows props = worn ? PropRowsOf(g_oTblRoleEquip.Get(worn->m_nEquip)->Prop) : PropRows();
  for (size_t i = 0; i < 3; ++i) {
    const Ui before = panel[Format("Panel_Now_Attribute%d", i + 1)].Show(i < props.size());
    const Ui after = panel[Format("Panel_Next_Attribute%d", i + 1)].Show(i < props.size());
    // Cells beyond the piece's properties were hidden just above and have no entry in props to
    // read.
    if (i >= props.size()) continue;
    ShowPropCell(before, props[i].name, withGem(int(props[i].value), now));
    ShowPropCell(after, props[i].name, next ? withGem(int(props[i].value), next) : "Max");
  }
  m_oBottom["Panel_Item_Shenshi"].Show(next);
  EmptyPanel(m_oBottom["Panel_Icon_Shape_Item"]);
  // At the last level there is no stone to name, and next can't be read below.
  if (!next) return;
  PutRoleEquipIcon(m_oBottom["Panel_Icon_Shape_Item"], next->ItemID);
  // One stone is the price of a level, as the check on the button has it too.
  m_oBottom["Label_Item_Name"].Text("%d/1", GetItemCountById(next->ItemID));
}

// At the last level it is the server that refuses.
void RoleEquipGemWidget::handleGemButtonTouched() {
  const Gem* const next = nextGem();
  if (next && GetItemCountById(next->ItemID) == 0) return Toast(1000538, ItemName(next->ItemID));
  Ask(this, tagGMPKG_ROLEEQUIP_GEM_UPGRADE_REQ{Word(m_nPosition)},
      [this](const tagGMPKG_ROLEEQUIP_GEM_UPGRADE_ACK& answer) {
        if (answer.m_nResult != 0) return;
        PlayEffectSound("shenyou");
        UpdateWidget();
        FlashIcon(cell(m_nPosition)["Panel_Icon_Shape_Plane"]);
      });
}

engine::RefPtr<normal_scene_ui::BaseWidget> makeRoleEquipGemWidget() {
  return engine::make<RoleEquipGemWidget>();
}
