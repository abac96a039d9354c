#pragma once
#include "features/common/row_list.h"
#include "features/role_equip/role_equip_views.h"

// What is worn, what it adds up to, and the comprehension of the whole set.
class RoleEquipMainWidget : public LayoutPage {
 public:
  bool init() override;
  void UpdateWidget() override;

 private:
  void updateTopLayout();
  void updateBodyLayout();
  void updateBottomLayout();
  void ShowCommander() const;
  void OnPosition(int position);
  void handleLingwuButtonTouched();

  Ui m_oTop, m_oMiddle, m_oBottom;
};

// The pieces that aren't worn, ten to a page, to be resolved into items.
class RoleEquipBag : public LayoutPage {
 public:
  bool init() override;
  void UpdateWidget() override;

 private:
  void Turn(int pages);
  void setItemLayoutData(const Ui& row, tagGMDT_ROLEEQUIP piece);
  void handleChooseDecomposeTypeLayout(tagGMDT_ROLEEQUIP piece);
  void handleOneKeyDecompose();
  void Resolve(const RoleEquipData::Pieces& pieces, bool withDiamonds, size_t mostShown = SIZE_MAX);

  RowList m_oList;
  int m_nPage = 0;
};

// The gem of each position, and raising the selected one.
class RoleEquipGemWidget : public LayoutPage {
 public:
  bool init() override;
  void UpdateWidget() override;

 private:
  using Gem = CTblRoleEquipGem::CItem;

  Ui cell(int position) const { return m_oTop[Format("Panel_Shenshi_Part%d", position)]; }
  const Gem* nextGem() const;  // null at the last level
  void ShowPosition(int position);
  void Select(int position);
  void playSelectedAnimation();
  void updateCurGemLayout();
  void updateBottomLayout();
  void handleGemButtonTouched();

  Ui m_oTop, m_oBottom, m_oRing;
  int m_nPosition = 1;
  OwnChoice m_oChoice{this, [this] { return m_nPosition; }, [this](int position) { Select(position); }};
};
