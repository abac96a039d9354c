#include "features/common/countdown.h"
#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "net/packets/store.h"
#include "support/model.h"

namespace {
struct Common : ModelTest {};

TEST_F(Common, ClocksCountHoursBeyondADayAndStopAtZero) {
  EXPECT_EQ(ClockText(26 * 3600 + 189), "26:03:09");
  EXPECT_EQ(ClockText(-5), "00:00:00");
  EXPECT_EQ(SecondsUntil(player.GetCurServerTime() - 1), 0);
}

TEST_F(Common, ExactlyEnoughIsEnough) {
  player.m_nDiamond = 50;
  EXPECT_TRUE(CheckDiamonds(50));
  EXPECT_FALSE(CheckDiamonds(51));
  EXPECT_FALSE(CheckDiamonds((int64_t{1} << 32) + 1));
}

TEST_F(Common, ATabStaysSelectedWhenItIsTappedAgain) {
  const auto root = engine::loadLayout("Tabs.json");
  Tabs tabs;
  std::vector<int> chosen;
  tabs.Bind(root, root.get(), "CheckBox_Tab%d", 3, [&](int tab) { chosen.push_back(tab); });
  for (const int tab : {0, 2, 2, 1}) tabs[tab].As<engine::Widget>()->click();
  EXPECT_THAT(chosen, ElementsAre(2, 1));
  EXPECT_TRUE(!tabs[0].IsSelected() && tabs[1].IsSelected() && !tabs[2].IsSelected());
}

struct Listener : client_base::BaseData {
  explicit Listener(int& heard) : heard(heard) {}
  void OnAnything() { heard += 1; }
  void OnNotice(const Notice&) { heard += 10; }
  void OnNumber(const int& number) { heard += number; }
  int& heard;
};

TEST_F(Common, NobodyIsCalledAfterHisEnd) {
  int heard = 0, number = 100;
  auto listener = engine::make<Listener>(heard);
  Listen(listener.get(), "NC_TEST", &Listener::OnAnything);
  Listen(listener.get(), "NC_TEST", &Listener::OnNotice);
  Listen(listener.get(), "NC_TEST", &Listener::OnNumber);
  Post("NC_TEST", number);
  Ask(listener, tagGMPKG_STORE_DATA_REQ{}, [&](const tagGMPKG_STORE_DATA_ACK&) { heard = 0; });
  listener = nullptr;
  Post("NC_TEST", number);
  EXPECT_TRUE(requests.answer<tagGMPKG_STORE_DATA_REQ>(tagGMPKG_STORE_DATA_ACK{}));
  EXPECT_EQ(heard, 111);
}
}  // namespace
