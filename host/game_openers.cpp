// Everything of the game that has a number or a name.
#include <utility>

#include "base/scene_base.h"
#include "dialogs/dialogs.h"
#include "engine/settings.h"
#include "host/openers.h"
#include "host/samples/routes.h"
#include "host/samples/services.h"
#include "login/armatures.h"
#include "net/net_ctrl.h"
#include "platform/sdk_manager.h"
#include "ui/common_second_confirm.h"
#include "ui/common_wnd.h"
#include "ui/global_logic_data.h"
#include "ui/message_obj.h"
#include "ui/message_wnd.h"
#include "ui/net_message_wnd.h"
#include "ui/scene_manager.h"
#include "ui/shader_effects.h"
#include "ui/test_ui_layer.h"
#include "ui/tip_wnd.h"

using namespace engine;

// Made on the heap and never deleted, so no destructor runs at exit, when other statics may be
// gone already. endServices is the way to end the services in time.
static auto& services = *new std::optional<SampleServices>;

// emplace ends services that are still running before it makes the new ones, so a second start
// begins from nothing. The reference returned holds until the next start or endServices.
static SampleServices& startServices(Word level = SampleServer::kVeteran) {
  services.emplace(level).PlayJava();
  return *services;
}

// Does nothing if no services were started.
void endServices() { services.reset(); }

// While the link is up the running services are kept, so an opener called in the middle of the
// game doesn't throw its state away.
void enterSamples() {
  if (!NetCtrl::GetInstance()->IsLinkUp()) startServices().Enter();
}

// Starts afresh even over a live link, unlike enterSamples, and leaves out Enter, as the game goes
// through its own login here.
static void startAtLogin() {
  startServices();
  SDKManager::GetInstance();
  SceneManager::GetInstance()->StartUp();
}

// With the scene as a template argument this is a plain function without captures, which is what
// the table in addGameOpeners can hold.
template <SceneType kScene>
static void enterScene() {
  enterSamples();
  SceneManager::GetInstance()->GotoScene(kScene);
}

void addStartOpeners(std::vector<Opener>& all) {
  all.push_back({"scene", "start", "the game from its login on", startAtLogin});
  all.push_back({"scene", "tutorial", "a new player's first steps", [] {
                   // Level 1 in place of the veteran's default, and always with new services, so
                   // that the player really is new.
                   startServices(1).Enter();
                   SceneManager::GetInstance()->GotoScene(kSceneHome);
                 }});
}

// The loading screen has no windows.
static void afterLoading(const std::function<void()>& open) {
  // Outside the loading screen open runs at once, inside this call. Otherwise the question is put
  // off to a later turn of the main thread, again and again until the screen has gone. The lambda
  // copies open, because the reference would be dead by then.
  if (SceneManager::GetInstance()->GetSceneType() != kSceneLoading) return open();
  director().onMainThread([open] { afterLoading(open); });
}

// Home at once, with what the loading screen would have brought.
static void onSomeScene(const std::function<void()>& open) {
  enterSamples();
  // A type below 0 stands for no scene yet. Once there is one it is left as it is, and the window
  // opens over it.
  if (SceneManager::GetInstance()->GetSceneType() < 0) {
    AddArmatures(false);
    SceneManager::GetInstance()->DirectGotoScene(kSceneHome);
  }
  afterLoading(open);
}

void openOnScene(const std::function<void()>& open) {
  // The scene is asked for inside the lambda, once loading is over, so the timer sits on the scene
  // that follows and not on the loading screen.
  onSomeScene([open] { SceneManager::GetInstance()->GetScene()->after(0.5f, open); });
}

void openRoute(const Route& route) {
  // The route is copied, since callers pass temporaries and the loading screen may hold it up past
  // their end.
  onSomeScene([route] { FollowRoute(route); });
}

// The looks that shaders give to widgets, side by side on the same picture.
static void showLooks() {
  settings().setInt("EFFECT_SWITCHER", 1);
  static constexpr std::pair<const char*, void (*)(const Ui&)> looks[] = {
      {"plain", [](const Ui&) {}},
      {"flowing light", [](const Ui& ui) { RunLiuGuangEffect(ui, 45, 0.7f, 0.3f, true, false); }},
      {"round light", [](const Ui& ui) { RunRoundEffect(ui, 0.4f, 0.5f); }},
      {"signal", RunSignalEffect},
      {"breath", RunBreathEffect},
      {"burst", [](const Ui& ui) { RunPartBoomEffect(ui, 0.5f); }},
      {"stars", [](const Ui& ui) { RunStarEffect(ui, 180, 180); }},
  };
  Scene* const scene = director().getScene();
  Vec2 place{120, 800};
  for (const auto& [name, run] : looks) {
    const auto image = make<ImageView>("picture/hero.png");
    image->setContentSize({180, 180});
    image->setPosition(place);
    run(image.get());
    const auto label = make<Text>(name, 20);
    label->setPosition(place - Vec2{0, 110});
    scene->add(image, 5);
    scene->add(label, 5);
    // Places run 120, 320 and 520 across; 520 is beyond 500, so the next picture goes back to 120
    // and 250 lower. The seven looks thus fill rows at 800 and 550, with the last one alone at
    // 300.
    place = place.x > 500 ? Vec2{120, place.y - 250} : place + Vec2{200, 0};
  }
}

static void addWindows(std::vector<Opener>& all) {
  // The functions capture nothing and may use the current scene without a check, because they are
  // called through openOnScene alone.
  static const std::pair<const char*, void (*)()> windows[] = {
      {"toast", [] { MessageWnd::CenterMessage("背包已满 The bag is full"); }},
      {"long-toast",
       [] {
         MessageWnd::CenterMessage(
             "背包已满 The bag is full. Sell or use some of what it holds, and then try again.");
       }},
      {"float", [] { GlobalLogicData::GetInstance()->getMessageWnd()->PushFloatMessage("升级 Level up"); }},
      {"note", [] { GlobalLogicData::GetInstance()->getMessageWnd()->PushMessage("金币 Gold +500", 2); }},
      {"item-note",
       [] {
         GlobalLogicData::GetInstance()->getMessageWnd()->PushMessage(
             std::vector<tagGMDT_ITEM_COUNT>{{1, 500}, {3, 20}, {1001, 2}});
       }},
      {"lines",
       [] {
         GlobalLogicData::GetInstance()->getMessageWnd()->ShowTextMessage(
             {"攻击 Attack +12", "防御 Defence +7", "生命 Life +300"}, MessageWnd::LevelUp);
       }},
      {"combat-point",
       [] { GlobalLogicData::GetInstance()->getMessageWnd()->ShowCombatPointChangeMessage(800); }},
      {"dialog",
       [] {
         CommonWnd::ShowMessage({.text = "确定要购买吗？ Buy it for 50 diamonds?",
                                 .onConfirm = [] { MessageWnd::CenterMessage("Confirm"); },
                                 .confirmCaption = "确定 Yes",
                                 .cancelCaption = "取消 No",
                                 .option = true,
                                 .optionText = "不再提示 Don't ask again"});
       }},
      {"dialog-one-button",
       [] {
         CommonWnd::ShowMessage(
             {.text = "购买成功 Done", .type = CommonMessage::Yes, .confirmCaption = "确定 Yes"});
       }},
      {"no-gold", [] { SHOW_GOLD_MESSAGE(); }},
      {"no-diamonds", [] { SHOW_DIAMOND_MESSAGE(); }},
      {"tip", [] { TipWnd::Get()->ShowTipLayoutFromJsonFile("Normal_Help_Tips.json"); }},
      {"waiting",
       [] { GlobalLogicData::GetInstance()->getNetMessageWnd()->ShowEff(NetMessageWnd::kWaitOn); }},
      {"waiting-dialog", [] { GlobalLogicData::GetInstance()->getNetMessageWnd()->ShowWaitingDialog(); }},
      {"disconnected",
       [] { GlobalLogicData::GetInstance()->getNetMessageWnd()->ShowDisconnectDialog({}, "", ""); }},
      {"rising-lines",
       [] {
         const auto lines = make<MessageObj>();
         for (const char* text : {"+100", "+20", "暴击 Critical +999"})
           lines->ShowMessage(SceneManager::GetInstance()->GetScene()->getTopLayer(), text);
       }},
      {"model",
       [] {
         const auto layer = make<TestUILayer>("effect/crystal");
         SceneManager::GetInstance()->GetScene()->add(layer, 5);
         layer->InitLayer();
       }},
      {"looks", showLooks},
      {"second-confirm",
       [] {
         const auto wnd = make<CommonSecondConfirm>();
         wnd->init();
         wnd->InitWnd(nullptr);
         SceneManager::GetInstance()->GetScene()->add(wnd, 5);
       }},
  };
  for (const auto& [name, open] : windows) {
    // The pointer is copied under its own name, as a structured binding can't be captured directly
    // before C++20.
    all.push_back({"window", name, "", [open = open] { openOnScene(open); }});
  }
}

void addGameOpeners(std::vector<Opener>& all) {
  // The scene type itself is the index into these rows, so their order must follow SceneType. A
  // type added between login and loading needs its row at the same position, or the loop below
  // pairs the wrong ones or reads past the end. The battle row takes the first sample battle, so
  // there must be at least one.
  static constexpr std::pair<const char*, void (*)()> scenes[] = {
      {"login", startAtLogin},
      {"character creation", enterScene<kSceneCreateChar>},
      {"home", enterScene<kSceneHome>},
      {"battle", [] { openRoute({SampleBattles().front().steps}); }},
      {"loading, on the way home", enterScene<kSceneHome>},
  };
  for (int type = kSceneLogin; type <= kSceneLoading; ++type)
    all.push_back({"scene", std::to_string(type), scenes[type].first, scenes[type].second});
  for (const Dialog& dialog : allDialogs()) {
    // Copied out so that the opener keeps the number and not a reference to the dialog.
    const Dialog_Type type = dialog.type;
    // An empty window name means that the dialog gets no opener. The pointer itself must not be
    // null.
    if (*dialog.wnd)
      all.push_back({"dialog", std::to_string(type), dialog.wnd, [type] { openRoute(RouteToDialog(type)); }});
  }
  addWindows(all);
  addWidgetOpeners(all);
  addHomeOpeners(all);
}
