/*
 * Drives the change between two scenes as a chain of steps, one call a frame through m_pfStep,
 * each setting its successor. Begin collects the resources the target needs, two purge steps free
 * the old ones, and Build shows the window and starts LoadingData. Prepare waits for that, then
 * registers the usual armatures; Load takes in the listed images one by one, and Finish enters the
 * target scene. The order matters: purging after Build would take away what was just loaded.
 */
#include "login/loading_wnd.h"

#include <algorithm>

#include "base/text.h"
#include "battle/barrage/random.h"
#include "battle/battle_data.h"
#include "battle/scenario/battle_loading.h"
#include "engine/label.h"
#include "engine/layout.h"
#include "engine/log.h"
#include "engine/model.h"
#include "engine/particles.h"
#include "engine/skeleton.h"
#include "engine/sound.h"
#include "engine/texture.h"
#include "login/account_models.h"
#include "login/armatures.h"
#include "model/loading_data.h"
#include "model/login_data.h"
#include "model/player.h"
#include "platform/screen_data.h"
#include "tables/base_tables.h"
#include "tables/campaign_tables.h"
#include "ui/global_logic_data.h"
#include "ui/guide_data.h"
#include "ui/icon_object.h"
#include "ui/scene_manager.h"
#include "ui/shader_effects.h"

using namespace engine;

static bool goesToBattle() { return SceneManager::GetInstance()->GetTargetType() == kSceneBattle; }

RefPtr<SceneBase> LoadingWnd::CreateScene() {
  const auto scene = make<SceneBase>();
  const auto window = make<LoadingWnd>();
  // If init fails, the scene is returned without a window.
  if (window->init()) scene->add(window);
  return scene;
}

bool LoadingWnd::init() {
  sound().stopMusic();
  setTouchEnabled(false);
  setUpdating(true);
  return UIBaseWnd::init();
}

// The scene that fades out is still drawn: nothing of it may go yet.
void LoadingWnd::update(float) {
  ScreenData::GetInstance()->onChangeScreenSize();
  if (!director().isFading()) (this->*m_pfStep)();
}

// A missing row gives 0, as does a ConfigFile that does not start with a number; Begin takes 0 as
// no map.
template <class Table>
static unsigned short mapOf(Table& table, Word stage) {
  const auto* const row = table.Get(stage);
  return row ? static_cast<unsigned short>(std::atoi(std::string(row->ConfigFile).c_str())) : 0;
}

// The flags are asked in this order and the first one set wins; the ordinary campaign is what
// remains.
static unsigned short nextMap() {
  const BattleData& battle = *BattleData::GetInstance();
  if (battle.getEliteBattleFlag()) return mapOf(g_oTblHeroCampaign, battle.getHeroCampaignID());
  if (battle.getWarBattleFlag()) return mapOf(g_oTblWarCampaign, battle.getWarCampaignID());
  if (battle.getMysteryWarBattleFlag())
    return mapOf(g_oTblMysteryWarCampaign, battle.getMysteryWarCampaignID());
  return mapOf(g_oTblCampaign, battle.getCampaignID());
}

void LoadingWnd::Begin() {
  Display::disposeAll();
  LoadingData& data = *LoadingData::GetInstance();
  if (goesToBattle()) {
    // Without a map nothing is added. Unlike the other branch, this one does not clear the
    // resources listed before.
    if (const auto map = nextMap()) data.AddResources(BattleLoading::Load(map));
  } else {
    data.ClearResources();
    data.AddResources(BattleLoading::LoadOutSideResources());
  }
  // Rest does nothing; it keeps update from running Begin again in each frame until the timer
  // moves on to the purge.
  m_pfStep = &LoadingWnd::Rest;
  after(0.7f, [this] { m_pfStep = &LoadingWnd::PurgeWindows; });
}

// Windows, skeletons, models and armatures are dropped here, a step before PurgePictures purges
// the textures they draw with.
void LoadingWnd::PurgeWindows() {
  GlobalLogicData::GetInstance()->PurgeWnds();
  normal_scene_ui::IconObject::DestroySpine();
  Skeleton::purge();
  Model::purge();
  Armature::removeFiles();
  purgeFonts();
  purgeLayouts();
  // Between two scenes of the same login the account's models stay.
  if (LoginData::GetInstance()->m_bNewLogin) DestroyAccountModels();
  m_pfStep = &LoadingWnd::PurgePictures;
}

void LoadingWnd::PurgePictures() {
  Particles::purge();
  textures().purge();
  LoadingData::GetInstance()->ReleaseCache();
  m_pfStep = &LoadingWnd::Build;
}

void LoadingWnd::Build() {
  // The handle is kept, so that ShowPercent can stop the sound at 100.
  m_nSound = sound().playEffect("audio/effect/loading.mp3");
  LoadJsonFile("Loading.json");
  FindWidgets({
      {"AtlasLabel_loading_Tips", m_oPercent},
      {"ProgressBar_Loading", m_oBar},
      {"Image_Loading_light", m_oLight},
  });
  if (auto* light = m_oLight.As<Widget>())
    if (const auto look = LoadingData::GetInstance()->GetFshFromCache("Shaders2D/login_boom.fsh", false))
      light->setMaterial(look);
  // Matches the 10 at which ShowPercent starts counting.
  m_oPercent.Text("10:");
  ShowTip();
  // Uses the same battle test as AddArmatures in Prepare, so the pictures unpacked are those of
  // the armatures registered there.
  LoadingData::GetInstance()->Start(LoginData::GetInstance()->m_bNewLogin,
                                    GetArmaturePictures(goesToBattle()));
  m_pfStep = &LoadingWnd::Prepare;
}

// The effects' pictures are unpacked as soon as the list is there.
void LoadingWnd::Prepare() {
  // While the status is not zero, the step stays and asks again next frame.
  if (LoadingData::GetInstance()->GetLoadingStatus()) return;
  AddArmatures(goesToBattle());
  m_pfStep = &LoadingWnd::Load;
}

void LoadingWnd::ShowTip() {
  static constexpr const char* portraits[] = {"bingnv.png",  "gongzhu.png", "gangtiezhanshen.png",
                                              "xinshou.png", "huonv.png",   "datianshi.png"};
  // The table is read from 1, the portraits from 0. A tip of 7 reads row 8 and, with 7 % 6, takes
  // portrait 1, "gongzhu.png".
  const unsigned tip = RandValue(unsigned(g_oTblTips.Rows().size()));
  if (const auto* row = g_oTblTips.Get(tip + 1)) m_oRoot["Label_Loading_Tips"].Text(GetStr(row->StringID));
  const Ui portrait = m_oRoot["Image_Frame_Player"];
  portrait.Image(std::string("membericon/") + portraits[tip % std::size(portraits)]);
  RunLiuGuangEffect(portrait, 0.1f, 1.2f, 2, true, false);
}

void LoadingWnd::ShowPercent() {
  if (!m_oPercent || !m_oBar || !m_oLight) return;
  const size_t all = LoadingData::GetInstance()->GetImageList().size();
  // Loading starts at 10, so 100 is reached early and has to be capped. With 200 images, 50 loaded
  // give 25 + 10 = 35, and 180 already give 100. An empty list stays at 10.
  const size_t percent = std::min<size_t>(all ? m_nLoaded * 100 / all + 10 : 10, 100);
  m_oPercent.Text("%u:", unsigned(percent));
  m_oBar.Percent(float(percent));
  const float width = m_oBar.Get()->getContentSize().width;
  // Puts the light at the end of the filled part, counted from the bar's left edge. For a bar at
  // 400 that is 300 wide, 50 percent gives 400 - 150 + 150 - 18 = 382.
  m_oLight.Get()->setPositionX(m_oBar.Get()->getPosition().x - width / 2 + float(percent) * width / 100 - 18);
  if (percent == 100) sound().stopEffect(m_nSound);
}

// Named as the picture, with another ending.
static std::string sheetOf(const std::string& picture) {
  size_t end = picture.find(".jpg");
  if (end == picture.npos) end = picture.find(".png");
  return end == picture.npos ? "" : picture.substr(0, end) + ".plist";
}

// A skeleton set is registered from its two json files. Any other image is loaded as a texture
// first, and kinds 2 and 3 are then registered as armatures too, with the companion as
// description. A failed texture is logged and loading goes on.
static void loadImage(const LoadingData::Image& image) {
  if (image.isSkeletonSet()) {
    AddArmature(image.file, image.companion + "_tex.json", image.companion + "_ske.json");
  } else if (!textures().load(image.file)) {
    log("KXDebug: load texture=%s failed", image.file.c_str());
  } else if (const std::string sheet = sheetOf(image.file); sheet.empty()) {
    log("file an image which is not a jpg or png, file is %s", image.file.c_str());
  } else if (image.kind == 2 || image.kind == 3) {
    AddArmature(image.file, sheet, image.companion);
  }
}

// One a frame, when its picture is unpacked: the screen keeps moving.
void LoadingWnd::Load() {
  const LoadingData& data = *LoadingData::GetInstance();
  const auto& images = data.GetImageList();
  // The index moves only when the picture at it is unpacked, so the list is worked off in order
  // and a slow picture holds back those behind it. A failed image counts as loaded, so it cannot
  // stall the window.
  if (m_nLoaded < images.size() && data.IsUnpacked(images[m_nLoaded])) loadImage(images[m_nLoaded++]);
  if (m_nLoaded >= images.size()) m_pfStep = &LoadingWnd::Finish;
  ShowPercent();
}

void LoadingWnd::Finish() {
  // Drops what is still scheduled on this window before the scene changes.
  cancelAll();
  if (LoginData::GetInstance()->m_bNewLogin && CGMPlayer::GetInstance()->m_nLevel == 1)
    GuideData::GetInstance()->setFirstGuide(true);  // the one that heard of the player is gone
  SceneManager::GetInstance()->DirectGotoScene(SceneManager::GetInstance()->GetTargetType());
}
