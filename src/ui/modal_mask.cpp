#include "ui/modal_mask.h"

#include "dialogs/normal_scene_data.h"
#include "engine/director.h"
#include "ui/global_logic_data.h"

using namespace engine;

Layout* ModalMask::GetWidget() {
  if (m_poMask) return m_poMask;
  m_poMask = make<Layout>();
  m_poMask->setName("I am eat event wnd");
  m_poMask->setAnchor(0.5f, 0.5f);
  m_poMask->setBackground({0, 0, 0, 0});
  m_poMask->setContentSize(director().getDesignSize());
  m_poMask->setTouchEnabled(true);
  m_poMask->onTap([this] { touched(); });
  return m_poMask;
}

void ModalMask::Show(int z) {
  GetWidget()->setLocalZ(z);
  m_poMask->setTouchEnabled(true);
  SetOpacity(200);
}

void ModalMask::Hide() {
  GetWidget()->setTouchEnabled(false);
  SetOpacity(0);
}

void ModalMask::SetOpacity(uint8_t opacity) { GetWidget()->setBackgroundOpacity(opacity); }

void ModalMask::touched() {
  if (const auto call = m_pfTouch) call();
  if (GlobalLogicData::GetInstance()->IsQuestionOrTipShown()) return;
  const int highest = NormalSceneData::GetInstance()->GetHighestZ();
  m_poMask->setLocalZ(highest > 0 ? highest - 1 : 0);
  if (highest <= 0) Hide();
}

void ModalMask::OpenAboveDialogs() {
  m_nSavedZ = GetWidget()->getLocalZ();
  const UIBaseWnd* const top = NormalSceneData::GetInstance()->GetTopDialog();
  Show(top ? top->getLocalZ() + 1 : 1);
}

void ModalMask::CloseAboveDialogs() {
  if (GlobalLogicData::GetInstance()->IsQuestionOrTipShown()) return OpenAboveDialogs();
  GetWidget()->setLocalZ(m_nSavedZ);
  const UIBaseWnd* const top = NormalSceneData::GetInstance()->GetTopDialog();
  if (top) {
    Show(top->getLocalZ() - 1);
  } else {
    Hide();
  }
}
