/*
 * Raises a line of command, buying the missing books first when there are too few. The free
 * functions find the cost and the shortage, and both the button handler and the confirming dialog
 * end in buyAndRaise.
 */
#include "features/leader/command.h"

#include <algorithm>

#include "features/common/growth.h"
#include "features/common/shortcuts.h"
#include "net/packets/honor.h"
#include "net/packets/item.h"
#include "tables/item_tables.h"

// The level is the index of the row that prices the next raise. With 10 rows, levels 0 to 9 have
// one and level 10 gives null.
const CTblTongShuai::CItem* CommandRowOf(const tagGMDT_TONGSHUAI& line) {
  const auto levels = g_oTblTongShuai.Get(line.m_nPost);
  return line.m_nLevel < levels.size() ? &levels[line.m_nLevel] : nullptr;
}

Word GetCaptainBook() {
  const auto* const first = CommandRowOf({1, 0});
  return first ? first->CostItem.ItemID : Word(0);
}

int64_t GetCaptainBooksHeld() { return CGMPlayer::GetInstance()->GetItemCountByID(GetCaptainBook()); }

int64_t GetCaptainBooksShort(const CTblTongShuai::CItem& row) {
  // A cost of 10 with 4 held gives 6; with 12 held it gives 0, not -2.
  return std::max<int64_t>(0, row.CostItem.Count - GetCaptainBooksHeld());
}

// The raise is sent only after the purchase succeeds, as it needs those books.
static void buyAndRaise(Byte line, tagGMDT_ITEM_COUNT books) {
  Ask(&home(), tagGMPKG_ITEM_BUY_REQ{{books}}, [line](const tagGMPKG_ITEM_BUY_ACK& answer) {
    if (answer.m_nResult != 0) return;
    PlayEffectSound("shengjie");
    SendAndWait(tagGMPKG_HONOR_TUP_REQ{line});
  });
}

void OnCaptainBtnClick(const tagGMDT_TONGSHUAI& line) {
  // A line can't be raised beyond the player's own level.
  if (line.m_nLevel >= player().m_nLevel) return Toast(4000006);
  const auto* const row = CommandRowOf(line);
  if (!row) return;
  if (const int64_t lack = GetCaptainBooksShort(*row)) {
    if (IsSettling(GMPKG_HONOR_TUP_REQ)) return;  // the tap was meant for the books that he had
    return buyAndRaise(line.m_nPost, {row->CostItem.ItemID, Int(lack)});
  }
  SendAndWait(tagGMPKG_HONOR_TUP_REQ{line.m_nPost});
}

// --- CaptainBookBuy ---

void CaptainBookBuy::InitWnd(void*) {
  LoadJsonFile("Major_Soul_Buy.json");
  BindCloseButton();
  FindWidgets({{"Button_Sure", &CaptainBookBuy::OnSure}, {"Button_Cancel", &CaptainBookBuy::Close}});
  Listen(this, "RECEIVE_CAPTAIN_RANKUP", &CaptainBookBuy::Close);
  // A count of 0 makes OnSure do nothing until real values are set.
  SetBuyInfo(0, 0, 0);
}

void CaptainBookBuy::SetBuyInfo(Byte line, Word item, Int count) {
  m_nLine = line;
  m_oBooks = {item, count};
  const auto* const row = g_oTblItem.Get(item);
  m_oRoot["Label_ArmyCorps_Name"].Text(count);
  m_oRoot["Panel_Major_Soul_Bottom"]["Label_Nature"].Text(row ? int64_t(row->UnitPrice * count) : 0);
}

void CaptainBookBuy::OnSure() {
  if (m_oBooks.m_nCount > 0) buyAndRaise(m_nLine, m_oBooks);
}

void CaptainBookBuy::Close() { home().CloseDialog(getDialogType()); }

engine::RefPtr<UIBaseWnd> makeCaptainBookBuy() { return engine::make<CaptainBookBuy>(); }
