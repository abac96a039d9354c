#pragma once
#include "base/strings.h"
#include "features/common/shortcuts.h"
#include "support/mode_test.h"
#include "tables/campaign_tables.h"
#include "tables/shop_tables.h"

// A player of level 1 with five of an item, before windows that take their time.
struct ModeScreenTest : ModeTest {
  static constexpr Word kItem = 1001;

  ModeScreenTest() {
    player.m_nLevel = 1;
    player.m_nGold = player.m_nDiamond = 1;
    player.m_oVecItems = change(5).m_oVecItems;
    battle().ResetBattleData();
    NetCtrl::GetInstance()->Reset();
    stopWaiting();
  }
  ~ModeScreenTest() override { battle().ResetBattleData(); }
  static tagGMDT_ITEM_CHANGE change(Word count) {
    return {.m_oVecItems = {{.m_nSlot = 3, .m_nItem = kItem, .m_nKind = 1, .m_nCount = count}}};
  }
  int items() const { return int(player.GetItemCountByID(kItem)); }

  // "1000166 1000238:%d/%d": each reads as it stands here.
  static void texts(const std::string& all) {
    std::vector<std::string> entries;
    stringSplit(all, " ", &entries);
    ModeTest::texts(entries);
  }
  Ui open(Dialog_Type type) {
    OpenDialog(type);
    step(1);
    return FindWnd(type);
  }
  void press(const Ui& widget, float seconds = 0.1f) {
    ModeTest::press(widget);
    step(seconds);
  }
  template <class Ack>
  void reply(Ack answer, float seconds = 0.1f) {
    ProcGameServerProto(Ack::kId, &answer);
    step(seconds);
  }
  static Ui dialog(const char* file) { return seen(hosted(file)) ? hosted(file) : Ui(); }
  template <class Request>
  bool wasSent() {
    return std::ranges::count(requests.take(), Request::kId) > 0;
  }
};
