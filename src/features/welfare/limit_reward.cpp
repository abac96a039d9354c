// An offer for money that runs for a short time.
#include "features/welfare/limit_reward.h"

#include <cstdlib>

#include "engine/settings.h"
#include "features/activity/ams_wnd.h"
#include "features/activity/event_wnd.h"
#include "features/common/countdown.h"
#include "features/common/shortcuts.h"
#include "net/packets/activity.h"
#include "tables/shop_tables.h"

namespace {
constexpr Word kLeastLevel = 20;
// Stands for an offer not yet known: until the activity arrives, the buy button passes 0 in its
// place.
constexpr Word kNoOffer = 255;

// The description may name it after a "|".
int64_t discountOf(const tagGMDT_ACT& activity, double price) {
  // A second part of the description overrides the reckoning below.
  const auto parts = DescriptionParts(activity);
  if (parts.size() > 1) return std::strtoll(parts[1].c_str(), nullptr, 10);
  double worth = 0;
  for (const tagGMDT_ACT_ITEM& item : activity.m_oOp.m_oVecItems) worth += item.m_nWorth;
  // Worth 300 at a price of 30 gives 100. The least price keeps out a division by zero, as a
  // missing product comes with a price of 0.
  return price >= 0.01 ? int64_t(worth / price * 10) : 0;
}

// EventWnd hands the activity to ReceiveActInfo, which fills the window and stores the end time
// and the offer. From then on update() and the buy button work with these two.
class LimitRewardWnd : public EventWnd {
 public:
  LimitRewardWnd() : EventWnd(EventKind::LimitReward) {}

  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_Limit_Reward.json");
    CloseOnTap(m_oRoot);
    CloseOnTap(m_oRoot["Button_Tips_Close"]);
    m_oCountdown = m_oRoot["AtlasLabel_Daojishi"].Text("00:00:00");
    // The offer is read at the tap, not at the binding, because it arrives later.
    m_oRoot["Button_Tips_Confirm"].Tap(
        [this] { AMSWnd::BuyInActivity(this, m_nActivity, m_nOffer == kNoOffer ? 0 : m_nOffer); });
    setUpdating(true);
  }

  void update(float) override {
    // A zero part is written as "00" without the text table; any other goes through its own text.
    const auto part = [](int64_t count, uint32_t text) { return count ? GetStr(text, count) : "00"; };
    const TimeSpan left(SecondsUntil(m_nEndTime));
    m_oCountdown.Text("%s:%s:%s", part(left.allHours(), 4000183), part(left.minutes, 4000184),
                      part(left.seconds, 4000185));
  }

 private:
  void ReceiveActInfo(const tagGMPKG_AMS_DATA_ACK& answer) override {
    const tagGMDT_ACT& activity = answer.m_oAct;
    m_nEndTime = activity.m_nEndTime;
    m_nOffer = activity.m_oOp.m_nRecharge;
    const auto* const product = g_oTblRecharge.Get(m_nOffer);
    ShowItems(m_oRoot, ToItemCounts(activity.m_oOp.m_oVecItems), 3);
    // Without a product the price stays blank, and the discount is 0 unless the description names
    // one.
    m_oRoot["AtlasLabel_Sold_Price_Num"].Text(product ? std::to_string(int(product->MoneyCost)) : "");
    m_oRoot["AtlasLabel_Special_Price_Num"].Text("%d:",
                                                 discountOf(activity, product ? product->MoneyCost : 0));
    // Comes last, when the widgets have been filled.
    ShowOnce();
  }

  Ui m_oCountdown;
  Dword m_nEndTime = 0;
  Word m_nOffer = kNoOffer;
};

constexpr const char* kActivitiesCame = "NC_MAIN_CITY_ACTIVITIES";

void openOnceADay(const Notice&) {
  // Unbound first, whatever is decided below, so one request leads to one check at most.
  KXNotification::GetInstance()->RemoveNotification(&home(), kActivitiesCame);
  if (!IsHome()) return;
  const std::string key = "LIMIT_REWARD_FIRST_TIME_" + std::to_string(player().m_nRole);
  // The start of the day by the server's time is the same number all day long, so comparing it as
  // text is enough. The key holds the role's number, and each role thus has its own day.
  const std::string today = std::to_string(CGMPlayer::GetDayZeroTime(player().GetCurServerTime()));
  if (ActivityOfKind(EventKind::LimitReward) == 0 || engine::settings().getText(key, "0") == today) return;
  OpenDialog(kDialogLimitReward);
  // Noted after opening. When the player isn't at home or no offer runs, nothing is noted, and a
  // later call may still show it.
  engine::settings().setText(key, today);
}
}  // namespace

// The home screen asks the same; whichever answer comes next serves.
void OfferLimitRewardOnceADay() {
  // Bound only if the request could be sent; otherwise the handler would wait for an answer that
  // nobody asked for here.
  if (player().m_nLevel >= kLeastLevel && SendAndWait(tagGMPKG_AMS_TYPE_ACTID_REQ()))
    KXNotification::GetInstance()->BindNotification(&home(), kActivitiesCame, openOnceADay);
}

engine::RefPtr<UIBaseWnd> makeLimitRewardWnd() { return engine::make<LimitRewardWnd>(); }
