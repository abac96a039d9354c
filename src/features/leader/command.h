#pragma once
#include "base/ui_base_wnd.h"
#include "net/records/honor.h"
#include "net/records/item.h"
#include "tables/leader_tables.h"

// The leader's three lines of command: attack, defence and life. Their levels cost captain's books.

const CTblTongShuai::CItem* CommandRowOf(const tagGMDT_TONGSHUAI& line);
Word GetCaptainBook();  // the item
int64_t GetCaptainBooksHeld();
int64_t GetCaptainBooksShort(const CTblTongShuai::CItem& row);
void OnCaptainBtnClick(const tagGMDT_TONGSHUAI& line);  // buys the books that are short first

// Asks before books are bought for a line, and then raises it.
class CaptainBookBuy : public UIBaseWnd {
 public:
  void InitWnd(void*) override;
  void SetBuyInfo(Byte line, Word item, Int count);

 private:
  void OnSure();
  void Close();

  Byte m_nLine = 0;
  tagGMDT_ITEM_COUNT m_oBooks;
};
