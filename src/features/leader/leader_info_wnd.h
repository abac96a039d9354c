#pragma once
#include <vector>

#include "base/ui_base_wnd.h"
#include "tables/leader_tables.h"

// A leader's head picture in its frame.
class HeadIconObject : public engine::Layout {
 public:
  static constexpr int kCloneTag = 9993;  // slots that are copied find their icon by it
  static engine::RefPtr<HeadIconObject> create() { return engine::make<HeadIconObject>(); }

  void InitWithParams(engine::Size size = {});  // 0: the layout's own
  void UpdateByIconId(uint16_t picture);
  void updateHeadIcon(const CTblLeaderIcon::CItem& row);  // the large picture

 protected:
  engine::RefPtr<engine::Widget> createClone() const override { return create(); }
  void copyProperties(const engine::Widget& other) override;
};

// A second profile: all of the leader's properties, and a page of head pictures to choose from. No dialog
// type leads here at present.
class LeaderInfoWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override;
  void UpdateWnd() override;
  void ShowIconPage(bool shown);

 private:
  void ShowProps();
  void ShowIcons();
  void AddIconRows(bool forVip);
  void ShowIcon(const Ui& cell, const CTblLeaderIcon::CItem& icon);
  Ui AddToList(const char* file);

  Ui m_oProps, m_oList;
  std::vector<Ui> m_oVecRow;
  bool m_bIconPage = false;
};
