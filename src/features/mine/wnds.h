#pragma once
#include <string>

#include "base/ui_base_wnd.h"
#include "features/mine/mine_data.h"

engine::RefPtr<UIBaseWnd> makeMineWnd();
engine::RefPtr<UIBaseWnd> makeMineRewardWnd();
engine::RefPtr<UIBaseWnd> makeMineRuleWnd();
engine::RefPtr<UIBaseWnd> makeMineSelectWnd();
engine::RefPtr<UIBaseWnd> makeMineSelectTipsWnd();
engine::RefPtr<UIBaseWnd> makeMinePlunderWnd();
engine::RefPtr<UIBaseWnd> makeMinePlunderInfoWnd();
engine::RefPtr<UIBaseWnd> makeMinePlunderRuleWnd();
engine::RefPtr<UIBaseWnd> makeMinePlunderReportWnd();
engine::RefPtr<UIBaseWnd> makeMineRankingWnd();

// --- What they share ---
inline MineData& mine() { return *MineData::GetInstance(); }
std::string MineName(Byte mine);
std::string MineServerText(Dword server);
bool CheckMineOpen();  // else the player is told its hours
void OfferMineFight(MineData::Fight fight);
void ShowMineStrip(const Ui& layout, const MineData::Items& items, float middle);  // four at most, centred
