// The exploration's window, and the page on which its steps are made.
#include <algorithm>

#include "engine/action.h"
#include "engine/director.h"
#include "engine/settings.h"
#include "engine/shader.h"
#include "engine/sound.h"
#include "features/common/awaited.h"
#include "features/common/countdown.h"
#include "features/common/paged_wnd.h"
#include "features/common/reward_offer.h"
#include "features/common/shortcuts.h"
#include "features/explore/galaxy_explore_data.h"
#include "features/explore/wnds.h"
#include "model/loading_data.h"
#include "net/packets/exploration.h"
#include "tables/base_tables.h"
#include "ui/common_wnd.h"
#include "ui/global_logic_data.h"
#include "ui/item_count.h"
#include "ui/item_got_view.h"
#include "ui/message_wnd.h"
#include "ui/motions.h"
#include "ui/text_colors.h"

using namespace engine;
using normal_scene_ui::WidgetManager;

namespace {

const tagGMDT_EXPLORE_BAG& bag() { return galaxy().m_oBag; }

class GalaxyExploreWnd : public PagedWnd {
 public:
  void InitWnd(void*) override {
    LoadPagedLayout("Normal_Explore_Root.json");
    m_oRoot["Button_Guazai_Dazao"].Tap([] { OpenDialog(kDialogGuazaiComposeRoot); });
    m_oRedPoint = m_oRoot["Button_Guazai"].Tap(this, &GalaxyExploreWnd::OpenChests)["Image_red"];
    update(0);
    setUpdating(true);
  }

  void Enter(bool opened) override {
    if (opened) {
      if (getParamNumber() == 1) {
        OpenChests();
      } else {
        PushPage(WidgetManager::kExploreMain);
      }
    }
  }

  void update(float) override { m_oRedPoint.Show(galaxy().HasOpenChestRP()); }

 private:
  void AskForData() override {
    Ask(this, tagGMPKG_EXPLORE_DATA_REQ{}, [this](const tagGMPKG_EXPLORE_DATA_ACK& answer) {
      Accepted(answer);
      Opens(answer);
    });
  }

  void ShowButtonsOf(int page) override {
    m_oRoot["Button_Guazai"].Show(page != WidgetManager::kExploreOpenChest);
    m_oRoot["Button_Guazai_Dazao"].Show(page == WidgetManager::kExploreOpenChest);
  }

  void OpenChests() { PushPage(WidgetManager::kExploreOpenChest); }

  Ui m_oRedPoint;
};

// The layers of the background, which a step flies through.
class Flight {
 public:
  void Bind(const Ui& page) {
    m_oFar = page["Image_Explore_bg1"];
    m_oMiddle = page["Image_Explore_bg2"];
    m_oNear = page["Image_Explore_bg3"];
    m_oWarp = page["Image_Explore_bg4"].Hide();
    const auto look = LoadingData::GetInstance()->GetFshFromCache("Shaders2D/through.fsh", false);
    if (!m_oWarp || !look) return;
    const Size size = m_oWarp.Get()->getContentSize();
    look->setVec2("iResolution", {size.width, size.height});
    m_oWarp.Get()->setMaterial(look);
  }

  // A device that is slow in the first two seconds goes without the shader.
  void BeginProbe() { m_fProbed = m_fRates = 0; }
  void Probe(float dt) {
    constexpr float kSeconds = 2, kLeastRates = 3600;
    if (m_fProbed >= kSeconds) return;
    m_fProbed += dt;
    m_fRates += director().getFrameRate();
    if (m_fProbed < kSeconds || m_fRates >= kLeastRates || !m_oWarp) return;
    std::exchange(m_oWarp, {}).Get()->remove();
  }

  static constexpr float kSeconds = 1.68f;
  void Play() const {
    if (settings().getInt("EFFECT_SWITCHER") == 1)
      RunFrom(m_oWarp.Show(), 1, 0, sequence({fadeIn(0.44f), wait(0.4f), fadeOut(0.44f), show(false)}));
    RunFrom(m_oMiddle, 1, 255, sequence({scaleTo(0.44f, 1.05f), wait(0.2f), scaleTo(0.64f, 1)}));
    RunFrom(m_oNear, 1, 255,
            sequence(
                {together({scaleTo(kSeconds, 2), fadeOut(kSeconds)}), together({scaleTo(0, 1), fadeIn(0)})}));
    RunFrom(m_oFar, 0.9f, 127, together({scaleTo(kSeconds, 1), fadeIn(kSeconds)}));
  }

 private:
  static void RunFrom(const Ui& layer, float scale, uint8_t opacity, const RefPtr<Action>& action) {
    Node* const node = layer.Get();
    if (!node) return;
    node->stopAllActions();
    node->setScale(scale);
    node->setOpacity(opacity);
    node->run(action);
  }

  Ui m_oFar, m_oMiddle, m_oNear, m_oWarp;
  float m_fProbed = 0, m_fRates = 0;
};

uint32_t staminaItems() { return GetItemCountById(GalaxyExploreData::GetStaminaItem()); }

// Offers to use one of the stamina items, or as many as `most`; without any, to buy some.
void offerStamina(uint32_t most = UINT32_MAX) {
  const uint32_t held = staminaItems();
  if (held == 0) {
    OpenDialogAt(kDialogWelfareBuyItem, GalaxyExploreData::kStaminaGift);
    return;
  }
  const auto use = [](uint32_t count) {
    return [count] {
      if (!staminaItems()) return Toast(4000128);
      GalaxyExploreData::UseStaminaItems(std::min(count, staminaItems()));
    };
  };
  CommonWnd::ShowMessage(
      {.text = GetStr(4000011, held),
       .onConfirm = use(most),
       .onCancel = use(1),
       .confirmCaption = held >= most ? GetStr(1000130, std::to_string(most)) : GetStr(4000127),
       .cancelCaption = GetStr(1000129)});
}

class GalaxyExploreMain : public LayoutPage {
 public:
  bool init() override {
    if (!LoadJsonFile("Normal_Explore_Main.json")) return false;
    FindWidgets({{"Image_area_bg", m_oBanner},
                 {"Label_explorecover2", m_oRecovery},
                 {"Label_explore_time", m_oHuntTime},
                 {"CheckBox_explore", m_oAuto},
                 {"Label_explore1", &GalaxyExploreMain::OnAutoLabel},
                 {"Label_explore2", &GalaxyExploreMain::OnAutoLabel},
                 {"Button_changearea", &GalaxyExploreMain::OnChangeArea},
                 {"Button_find_explore", &GalaxyExploreMain::OnExplore},
                 {"Button_explore", m_oHunt, &GalaxyExploreMain::OnHunt, Ui::Hidden}});
    m_oRoot["Image_treasure"].Tap(ShowAcceptTeasureBoxWnd);
    if (auto* const box = m_oAuto.As<CheckBox>()) box->onChange([this](CheckBox*, bool on) { SetAuto(on); });
    m_oHuntPlace = PlaceOf(m_oHunt);
    m_oFlight.Bind(m_oRoot);
    Listen(this, "RECEIVE_GALAXY_EXPLORE_DATA", &GalaxyExploreMain::OnData);
    Listen(this, "RECEIVE_GALAXY_EXPLORE_SEL_AREA", &GalaxyExploreMain::UpdateWidget);
    Listen(this, "RECEIVE_GALAXY_EXPLORE", &GalaxyExploreMain::OnExplored);
    Listen(this, "RECEIVE_GALAXY_EXPLORE_REWARD", &GalaxyExploreMain::OnAreaReward);
    Listen(this, "NC_WELFARE_BUY_ITEM", &GalaxyExploreMain::OnGiftBought);
    Listen(this, "NC_ITEM_USE_NOTIFY", &GalaxyExploreMain::AskForData);
    Listen(this, "NC_PLAYER_LEVEL_UP_NOTIFY", &GalaxyExploreMain::StopAuto);
    Listen(this, "NETWORK_DISCONNECT", &GalaxyExploreMain::StopAuto);
    return true;
  }

  void Enter() override {
    LayoutPage::Enter();
    StopAuto();
    m_oFlight.BeginProbe();
    AskForData();
  }

  void UpdateWidget() override {
    m_oRoot["Label_exploretimes2"].Text("%d/%d", bag().m_nStamina, GalaxyExploreData::GetStaminaLimit());
    m_oRoot["Button_changearea"]["Image_red"].Show(galaxy().HasNewAreaRP());
    const auto* const area = galaxy().GetArea();
    if (!area) return;
    m_oRoot["Label_area_explore"].Text(area->Name);
    m_oRoot["Label_process_number"].Text("%d/%d", bag().m_nProgress, area->RewardProgress);
    m_oRoot["Image_treasure"].Image(galaxy().IsRewardDue() ? "normalscene/explore/treasure_open.png"
                                                           : "normalscene/explore/treasure_close.png");
  }

  void update(float dt) override {
    m_oFlight.Probe(dt);
    ShowHunt();
    if (m_oAuto.IsSelected()) StepAuto(dt);
    ShowRecovery();
  }

 private:
  static constexpr const char *kFlying = "flying", *kJustAsked = "just asked";

  // --- Stamina ---

  void AskForData() { SendAndWait(tagGMPKG_EXPLORE_DATA_REQ{}); }

  // The server's clock may be a moment behind.
  void OnData() {
    after(
        1, [] {}, kJustAsked);
    UpdateWidget();
  }

  void ShowRecovery() {
    if (bag().m_nStamina >= GalaxyExploreData::GetStaminaLimit()) {
      m_oRecovery.Text(GetStr(4000015));
      return;
    }
    const int64_t left = SecondsUntil(bag().m_nRecoverTime);
    m_oRecovery.Text(SpacedClockText(left));
    if (left == 0 && !IsAwaited(GMPKG_EXPLORE_DATA_REQ) && !isScheduled(kJustAsked))
      Send(tagGMPKG_EXPLORE_DATA_REQ{});
  }

  void OnGiftBought() {
    if (staminaItems() == 0) return;
    offerStamina();
    StopAuto();
  }

  // --- Steps ---

  static bool MayStep() { return !galaxy().IsRewardDue() && bag().m_nStamina > 0; }

  void OnExplore() {
    if (galaxy().IsRewardDue()) return ShowAcceptTeasureBoxWnd();
    if (bag().m_nStamina == 0) return offerStamina();
    if (m_oAuto.IsSelected() || isScheduled(kFlying)) return;
    sound().playEffect("audio/effect/kongjiantansuo.mp3");
    m_oFlight.Play();
    after(
        Flight::kSeconds,
        [] {
          if (MayStep()) SendAndWait(tagGMPKG_EXPLORE_REQ{});  // an automatic one may have been the last
        },
        kFlying);
  }

  void OnExplored(const tagGMPKG_EXPLORE_ACK& answer) {
    if (answer.m_nResult != 0) return;
    UpdateWidget();
    if (galaxy().IsRewardDue()) ShowAcceptTeasureBoxWnd();
    if (!MayStep()) StopAuto();
    MessageWnd& notes = *GlobalLogicData::GetInstance()->getMessageWnd();
    const tagGMDT_EXPLORE_REWARD_VALUE& gain = answer.m_oRewardValue;
    if (answer.m_nRewardKind == answer.kItems) notes.PushMessage(answer.m_oRewardItem.m_oVecItem);
    if (answer.m_nRewardKind == answer.kValues) {
      notes.PushMessage(GetStr(4000101, kOrangeText, gain.m_nSecondAmount, gain.m_nFirstAmount),
                        gain.m_nMultiple);
    }
    Send(tagGMPKG_EXPLORE_DATA_REQ{});
  }

  void OnAreaReward(const tagGMPKG_EXPLORE_REWARD_ACK& answer) {
    UpdateWidget();
    ItemGotView::ShowWithItems(answer.m_oVecItem);
  }

  void OnChangeArea() {
    if (galaxy().IsRewardDue()) return ShowAcceptTeasureBoxWnd();
    StopAuto();
    OpenDialog(kDialogGalaxyExploreSwitchArea);
  }

  // --- Steps by themselves, for VIPs ---

  void OnAutoLabel() { SetAuto(!m_oAuto.IsSelected()); }
  void StopAuto() { m_oAuto.Select(false); }

  void SetAuto(bool on) {
    constexpr Word kVipParam = 275;
    const bool allowed = player().m_nVipLevel >= GetParamInt32(kVipParam);
    if (!allowed) Toast(4000129, GetParamInt32(kVipParam));
    m_oAuto.Select(on && allowed);
    m_fAutoWait = 0;
  }

  void StepAuto(float dt) {
    constexpr uint32_t kItemsAtOnce = 5;
    if (IsCovered()) return StopAuto();
    m_fAutoWait -= dt;
    if (m_fAutoWait >= 0 || IsAwaited(GMPKG_EXPLORE_REQ)) return;
    if (!MayStep()) {
      StopAuto();
      return galaxy().IsRewardDue() ? ShowAcceptTeasureBoxWnd() : offerStamina(kItemsAtOnce);
    }
    m_fAutoWait = 0.5f;
    Send(tagGMPKG_EXPLORE_REQ{});  // the waiting screen would take the tap that stops it
  }

  // --- The treasure hunt ---

  void ShowHunt() {
    const Dword left = galaxy().GetHuntSecondsLeft();
    const bool on = left > 0 && galaxy().GetNextDraw();
    if (on && !m_oHunt.IsShown()) AnnounceHunt();
    m_oBanner.Show(on);
    m_oHunt.Show(on);
    m_oHuntTime.Show(on);
    if (on) m_oHuntTime.Text(GetStr(4000017, left / 60, left % 60));
  }

  void AnnounceHunt() {
    if (!m_oHunt || !m_oBanner) return;
    Node &banner = *m_oBanner.Get(), &button = *m_oHunt.Get();
    banner.setScaleX(0);
    banner.setOpacity(0);
    banner.run(sequence({together({scaleTo(0.64f, 1), fadeIn(0.64f)}), wait(2), fadeOut(0.64f)}));
    button.setPosition(m_oHuntPlace + Vec2{0, 200});
    button.run(sequence({ease(Ease::In, scaleTo(0.16f, 1.8f)), wait(0.5f),
                         together({moveTo(0.3f, m_oHuntPlace), scaleTo(0.3f, 0.8f)})}));
  }

  void OnHunt() {
    if (galaxy().GetHuntSecondsLeft() == 0) return Toast(4000010);
    StopAuto();
    OpenDialog(kDialogGalaxyExploreFindTreasure);
  }

  Flight m_oFlight;
  Ui m_oBanner, m_oHunt, m_oHuntTime, m_oRecovery, m_oAuto;
  Vec2 m_oHuntPlace;
  float m_fAutoWait = 0;
};

}  // namespace

void ShowAcceptTeasureBoxWnd() {
  const auto* const area = galaxy().GetArea();
  if (!area) return;
  ShowRewardOffer({.title = GetStr(4000013),
                   .items = area->Reward,
                   .state = ChestStateOf(galaxy().IsRewardDue(), false),
                   .refusal = GetStr(4000014),
                   .claim = [] { SendAndWait(tagGMPKG_EXPLORE_REWARD_REQ{}); }});
}

// Opened at 1, it begins with the chests.
RefPtr<UIBaseWnd> makeGalaxyExploreWnd() { return make<GalaxyExploreWnd>(); }
RefPtr<normal_scene_ui::BaseWidget> makeGalaxyExploreMain() { return make<GalaxyExploreMain>(); }
