#pragma once
#include <vector>

#include "base/ui_base_wnd.h"
#include "features/common/row_list.h"
#include "net/records/honor.h"
#include "tables/records.h"

struct tagGMPKG_TITLE_ACTIVATE_ACK;
struct tagGMPKG_TITLE_DATA_ACK;

// The player's titles: earning them, and wearing one.
class ChengHaoWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void AskAgain() override;

 private:
  void OnGetDataCallback(const tagGMPKG_TITLE_DATA_ACK& answer);
  void OnActiveCallback(const tagGMPKG_TITLE_ACTIVATE_ACK& answer);
  void onWear();
  bool canActivate(Word title) const;
  void RefreshRightContent();
  void showTitleRow(const Ui& row, Word title);
  void showRewards(const std::vector<tagSTblItemCount>& rewards);

  RowList m_oTitles;
  Ui m_oRight;
  Word m_nChosen = 1;
  OwnChoice m_oChoice{this, [this] { return m_nChosen; },
                      [this](int title) {
                        m_nChosen = Word(title);
                        RefreshRightContent();
                      }};
  std::vector<tagGMDT_TITLE_DETAIL_VAR> m_oVecState;  // of those not activated yet
};
