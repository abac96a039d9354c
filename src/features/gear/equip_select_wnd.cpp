/*
 * Fills two windows with the pieces that the model lists for the selected slot and filter. The
 * first one puts a single piece on or takes the worn one off, through requests of the model. The
 * second one only gathers ticked bag slots and the sum of their worth, for its owner to read with
 * GetSelection. Both read the list again at each update, and share showPiece for what their rows
 * have in common.
 */
#include "features/gear/equip_select_wnd.h"

#include <algorithm>

#include "engine/action.h"
#include "features/common/growth.h"
#include "features/common/shortcuts.h"
#include "ui/text_colors.h"

static void showPiece(const Ui& row, const EquipPiece& piece) {
  ShowEquipIcon(row["Image_Equip_Icon_Bg"], piece);
  ShowEquipName(row["Label_Equip_Name"], piece);
  const PropRows props = PropRowsOf(piece.Props());
  // There are four labels: with two properties the last two are emptied, and a fifth property
  // isn't shown.
  for (size_t i = 0; i < 4; ++i) {
    row[Format("Label_Attribute%d", i + 1)].Text(i < props.size() ? PropRowText(props[i]) : "");
  }
  row["AtlasLabel_Zhan_Number"].Text(piece.CombatPoint());
  row["Label_Fujia_Attribute"].Text(piece.Star() ? GetStr(1000520, kBlueText, kPlainText, piece.Star()) : "");
}

// Copies of the hidden one, which fade in one after the other.
static void DrawStars(const Ui& row, int count) {
  using namespace engine;
  // The tag marks the copies, so that those of an earlier drawing can be found and removed.
  // Without that, a row drawn twice would pile up stars.
  constexpr int kStarTag = 198752, kMostStars = 20;
  auto* const first = row["Image_23"].Hide().As<Widget>();
  if (!first) return;
  while (Node* const old = first->getParent()->childByTag(kStarTag)) old->remove();
  for (int i = 0; i < std::min(count, kMostStars); ++i) {
    const auto star = first->clone();
    first->getParent()->add(star, first->getLocalZ(), kStarTag);
    star->setName("Image_Star");
    // The copy is as hidden as the image it was made from.
    star->setVisible(true);
    star->setAnchor(0.5f, 0.5f);
    star->setOpacity(0);
    // The step is cut to a whole number: at a width of 21 it is 31, so the third star stands 62 to
    // the right of the first.
    star->setPositionX(first->getPosition().x + float(i * int(1.5 * first->getContentSize().width)));
    star->run(sequence({wait(0.05f * float(i)), fadeIn(0.05f)}));
  }
}

// --- One piece ---

void EquipSelectWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Plane_Equip_Change_List.json");
  BindCloseButton();
  const Ui view = m_oRoot["ScrollView_Choose"];
  m_oList.Bind(view, view["Panel_Equip_Extract_List"],
               kind().IsMystery() ? KXScrollView::FromLeft : KXScrollView::Still,
               [this](const Ui& row, size_t index) { FillRow(row, index); });
}

void EquipSelectWnd::UpdateWnd() {
  m_oVecPiece = model().GetSelectList();
  // Stable, so pieces of equal quality keep the order in which the model listed them.
  std::ranges::stable_sort(m_oVecPiece, std::greater(), &EquipPiece::Quality);
  // Counted before the worn piece is added, so the number covers only the pieces to choose from.
  m_oRoot["Label_Zhupao_Text"].Text(GetStr(2004045, kBlueText, kind().SlotName(model().getSelectEquipPos()),
                                           kPlainText, m_oVecPiece.size()));
  const auto worn = model().GetSelected();
  // As material for a quality-up the worn piece is no choice, so it is left out then.
  m_bWornFirst = worn && model().getEquipFilterType() == EquipModel::kUsablePieces;
  if (m_bWornFirst) m_oVecPiece.insert(m_oVecPiece.begin(), *worn);
  // Comes last, because FillRow looks the pieces up by index in the finished vector.
  m_oList.Show(m_oVecPiece.size());
}

void EquipSelectWnd::FillRow(const Ui& row, size_t index) {
  const EquipPiece& piece = m_oVecPiece[index];
  const bool worn = m_bWornFirst && index == 0;
  showPiece(row, piece);
  DrawStars(row, piece.Star() / kStepsPerStar);
  row["Label_Equiped_Prompt"].Show(worn);
  const Ui button = row["Button_Tips_Confirm"].Text(GetStr(worn ? 2003857 : 2003860));
  SetButtonColor(button, worn ? "blue" : "yellow");
  // The slot is captured by value: the next update replaces the vector, and a reference into it
  // would dangle.
  button.Tap([this, worn, slot = piece.Slot()] {
    if (worn) {
      TakeOff();
    } else {
      Choose(slot);
    }
  });
}

void EquipSelectWnd::TakeOff() {
  // Runs when the answer arrives, when this window may be gone. So it captures the model and the
  // dialog's name, but not the window.
  const auto done = [&model = model(), detail = kind().facts.detailDialog] {
    Toast(1000206);
    const bool showsAnother = model.GetSelected().has_value();  // by now
    if (!showsAnother && home().IsOpen(FindWnd(detail))) home().PopToDialogNext(detail);
  };
  model().RequestEquipPut(false, model().getSelectEquipPos(), 0, done);
}

void EquipSelectWnd::Choose(Word bagSlot) {
  if (!home().IsOpen(this)) return;  // a second tap, while it is leaving
  home().PopTopDialog();
  model().OnEquipChosen(bagSlot);
}

// --- Several ---

void EquipMultiSelectWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Plane_Equip_Extract_List.json");
  BindCloseButton();
  const Ui view = m_oRoot["ScrollView_Choose"];
  m_oList.Bind(view, view["Panel_Equip_Extract_List"]);
}

void EquipMultiSelectWnd::UpdateWnd() {
  const std::vector<EquipPiece> pieces = model().GetSelectList();
  const auto isTicked = [this](const EquipPiece& piece) {
    return std::ranges::count(m_oVecSelection, piece.Slot()) > 0;
  };
  // Ticks of pieces that have left the list are dropped, or GetSelection would go on naming their
  // slots.
  std::erase_if(m_oVecSelection,
                [&](Word slot) { return std::ranges::count(pieces, slot, &EquipPiece::Slot) == 0; });
  m_nTotal = 0;
  for (const EquipPiece& piece : pieces) m_nTotal += isTicked(piece) ? piece.Record().m_oEquip.m_nWorth : 0;
  m_oRoot["AtlasLabel_Money_Number"].Text(m_nTotal);
  m_oList.Show(pieces.size(), [&](const Ui& row, size_t index) {
    showPiece(row, pieces[index]);
    // Replaces the name set by showPiece, to write the steps even when they are "0".
    row["Label_Equip_Name"].Text("%s +%s", pieces[index].Row().name, pieces[index].Row().steps);
    row["Label_Equiped_Prompt"].Hide();
    auto* const box =
        row["CheckBox_Extract_Selection"].Select(isTicked(pieces[index])).Touchable().As<engine::CheckBox>();
    // The piece is copied into the handler, since the list is local to this update.
    if (box) box->onChange([this, piece = pieces[index]](auto*, bool on) { OnTick(piece, on); });
  });
  m_oList.SlideIn(0.1f, 0.36f);
}

void EquipMultiSelectWnd::OnTick(const EquipPiece& piece, bool on) {
  const int64_t worth = piece.Record().m_oEquip.m_nWorth;
  if (on) {
    m_oVecSelection.push_back(piece.Slot());
    m_nTotal += worth;
  } else if (std::erase(m_oVecSelection, piece.Slot())) {
    // Taken off only if the slot was ticked. With 500 and 300 ticked the sum is 800, and unticking
    // the first leaves 300.
    m_nTotal -= worth;
  }
  m_oRoot["AtlasLabel_Money_Number"].Text(m_nTotal);
}
