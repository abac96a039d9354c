#include "features/player/title_wnd.h"

#include <algorithm>

#include "features/common/prop_rows.h"
#include "features/common/rank_rows.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "net/packets/honor.h"
#include "tables/leader_tables.h"
#include "tables/picks.h"
#include "ui/global_logic_data.h"
#include "ui/item_got_view.h"
#include "ui/message_wnd.h"
#include "ui/text_colors.h"

namespace {
constexpr size_t kTitles = 17, kProps = 5, kRewards = 3;
constexpr const char* kRedPoint = "common_new_information";

bool isActivated(Word title) {
  return std::ranges::count(player().m_oTitleBag.m_oVecTitleActivated, title) > 0;
}
bool isWorn(Word title) { return player().m_oTitleBag.m_nTitle == title; }
}  // namespace

void ChengHaoWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  Listen(this, "NC_CHENGHAO_GET_DATA", &ChengHaoWnd::OnGetDataCallback);
  Listen(this, "NC_CHENGHAO_ACTIVE", &ChengHaoWnd::OnActiveCallback);
  Listen(this, "NC_CHENGHAO_DRESS", &ChengHaoWnd::RefreshRightContent);
  LoadJsonFile("Normal_ChengHao.json");
  BindCloseButton();
  const Ui list = m_oRoot["ScrollView_ChengHao_List"];
  m_oTitles.Bind(list, list["Item_ChengHao"]);
  m_oTitles.Show(kTitles, [this](const Ui& row, size_t i) { showTitleRow(row, Word(i + 1)); });
  m_oRight = m_oRoot["Right"];
  m_oRight["Button_Confirm"].Tap([this] { Send(tagGMPKG_TITLE_ACTIVATE_REQ{m_nChosen}); });
  m_oRight["Button_Equip"].Tap(this, &ChengHaoWnd::onWear);
  Send(tagGMPKG_TITLE_DATA_REQ{});
}

void ChengHaoWnd::AskAgain() { Send(tagGMPKG_TITLE_DATA_REQ{}); }

void ChengHaoWnd::OnGetDataCallback(const tagGMPKG_TITLE_DATA_ACK& answer) {
  m_oVecState = answer.m_oVecTitleVar;
  RefreshRightContent();
}

void ChengHaoWnd::OnActiveCallback(const tagGMPKG_TITLE_ACTIVATE_ACK& answer) {
  GlobalLogicData::GetInstance()->getMessageWnd()->ShowTextMessage({}, MessageWnd::TitleActive);
  after(1, [items = ItemCounts(answer.m_oVecItem)] { ItemGotView::ShowWithItems(items); });
  DropRecord(m_oVecState, &tagGMDT_TITLE_DETAIL_VAR::m_nTitle, answer.m_nTitle);
  RefreshRightContent();
}

void ChengHaoWnd::onWear() {
  if (!IsSettling(GMPKG_TITLE_DRESS_REQ) && !IsSettling(GMPKG_TITLE_ACTIVATE_REQ))
    Send(tagGMPKG_TITLE_DRESS_REQ{isWorn(m_nChosen) ? Word(0) : m_nChosen});
}

bool ChengHaoWnd::canActivate(Word title) const {
  const auto* const entry = tables::firstOf(m_oVecState, &tagGMDT_TITLE_DETAIL_VAR::m_nTitle, title);
  return entry && entry->m_nState == 1;
}

void ChengHaoWnd::showTitleRow(const Ui& row, Word title) {
  const bool listed = tables::firstOf(m_oVecState, &tagGMDT_TITLE_DETAIL_VAR::m_nTitle, title);
  const uint8_t light = listed && !canActivate(title) ? 102 : 255;
  ShowTitle(row["Image_ChengHao"].Color({light, light, light}), title);
  row["Image_Choose"].Show(title == m_nChosen);
  row["Image_Equip"].Show(isWorn(title));
  row[kRedPoint].Show(canActivate(title));
  row.Tap([this, title] {
    m_nChosen = title;
    RefreshRightContent();
  });
}

void ChengHaoWnd::RefreshRightContent() {
  for (size_t i = 0; i < m_oTitles.size(); ++i) showTitleRow(m_oTitles[i], Word(i + 1));
  static const CTblTitle::CItem unknown{};
  const CTblTitle::CItem& title = g_oTblTitle.Get(m_nChosen) ? *g_oTblTitle.Get(m_nChosen) : unknown;
  const PropRows props = PropRowsOf(title.Property);
  for (size_t i = 0; i < kProps; ++i)
    m_oRight[Format("Label_Prop%d", i)]
        .Show(i < props.size())
        .Text(i < props.size() ? PropRowText(props[i]) : "");
  showRewards(title.Reward);
  const bool activated = isActivated(m_nChosen);
  m_oRight["Label_Condition"].Show(!activated).Text("[%s]%s", kBlueText, title.ActDescription);
  m_oRight["Label_Complete"].Show(activated).Text("[%s]%s", kBlueText, GetStr(2003970));
  m_oRight["Button_Confirm"].Show(!activated)[kRedPoint].Show(canActivate(m_nChosen));
  m_oRight["Button_Equip"].Show(activated).Text(GetStr(isWorn(m_nChosen) ? 1001022 : 1001184));
}

// Around the middle.
void ChengHaoWnd::showRewards(const std::vector<tagSTblItemCount>& rewards) {
  const size_t count = std::min(rewards.size(), kRewards);
  for (size_t i = 0; i < kRewards; ++i) {
    const Ui slot = m_oRight[Format("Item_Wgt%d", i)].Show(i < count);
    if (i >= count || !slot) continue;
    ShowItem(slot, rewards[i].ItemID, rewards[i].Count);
    slot.Get()->setPositionX(float(190 - 60 * count + 120 * i));
  }
}

engine::RefPtr<UIBaseWnd> makeChengHaoWnd() { return engine::make<ChengHaoWnd>(); }
