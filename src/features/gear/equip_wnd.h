#pragma once
#include <string>
#include <vector>

#include "base/ui_base_wnd.h"
#include "features/common/prop_rows.h"
#include "features/gear/equip_model.h"
#include "ui/message_wnd.h"

class ItemObject;

// A window that serves the equipment of planes and that of mysteries alike.
class EquipWnd : public UIBaseWnd {
 public:
  explicit EquipWnd(EquipModel& model) : m_poModel(&model) {}

 protected:
  EquipModel& model() const { return *m_poModel; }
  const EquipKind& kind() const { return m_poModel->Kind(); }
  void ShowMysteryPoints() const;  // the layouts have a place for them, hidden from the planes

 private:
  engine::RefPtr<EquipModel> m_poModel;
};

// One of them for one of the two models.
template <class Wnd, class Model>
struct EquipWndOf : Wnd {
  EquipWndOf() : Wnd(*Model::GetInstance()) {}
};

// --- What these windows say alike ---

ItemObject* ShowEquipIcon(const Ui& panel,
                          const EquipPiece& piece);  // with level and steps; null without a panel
void ShowEquipName(const Ui& label, const EquipPiece& piece);
std::string StarText(int star);  // whole stars and steps

// Hidden copies of a widget, in its place.
std::vector<Ui> ReplaceByCopies(const Ui& widget, size_t count);
