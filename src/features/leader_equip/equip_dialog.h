#pragma once
#include <map>
#include <vector>

#include "base/ui_base_wnd.h"
#include "features/leader_equip/equip_carousel.h"
#include "features/leader_equip/equip_data.h"

class SlidePanel;

// The leader's equipment, one part at a time.
class EquipDialog : public UIBaseWnd {
 public:
  void InitWnd(void*) override;
  void UpdateWnd() override;
  void Enter(bool opened) override;
  void Leave(bool closed) override;

 private:
  static int Part() { return EquipData::GetInstance()->getCrtEquipPart(); }
  static const CGMLeaderEquip* Piece() { return EquipData::GetPiece(Part()); }
  static const EquipData::Row* Row() { return EquipData::GetRow(Part()); }
  static const CTblLeaderEquipQH::CItem* LevelRow();

  void BindCarousel();
  void updateLayoutTop(bool levelled);
  void updateEquipAttriubete(const EquipData::Row& row, bool levelled);
  int64_t playTextAction(const Ui& label, Word prop, int value);  // answers what it has risen by

  // --- Strengthening: equip_strengthen.cpp ---
  void updateLayoutBody();
  void handleAdvanceTouched(engine::TouchPhase phase);
  void RepeatStrengthening(float delay);
  void advanceUpdate(bool repeated);
  void OnStrengthened(bool levelled);
  void OfferGift();

  // --- Modules and quality: equip_advance.cpp ---
  void updateLayoutBottom();
  void handleUpgradeTouched();
  void PlayAdvance();
  static void ShowColorChangedWnd(const EquipData::Row& before, const EquipData::Row& now);

  static constexpr float kFirstInterval = 0.3f;

  Ui m_oBody, m_oStrengthen, m_oAdvance;
  std::vector<Ui> m_oVecModule;
  engine::RefPtr<EquipCarousel> m_poCarousel = engine::make<EquipCarousel>();
  engine::Weak<SlidePanel> m_oSlide;
  std::map<Word, int> m_mapShown;  // of the properties; a changed one counts from there
  float m_fInterval = kFirstInterval;
};
