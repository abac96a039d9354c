/*
 * Drives the loading pass, a renewed login and the screen for a new player through singletons that
 * live in the running game. Resources are queued first, then a pass is started and waited for, and
 * only after that are its images and its list read. The login test travels home twice and compares
 * one table row across both trips. The name test fills its table and word list before it enters
 * the scene, because the screen proposes a name as soon as it is shown.
 */
#include "effects/nodes/factory.h"
#include "engine/widget.h"
#include "login/create_char_ui_layer.h"
#include "support/game.h"
#include "support/sample_tables.h"
#include "tables/base_tables.h"
#include "tables/frame_tables.h"

using namespace engine;

namespace {
struct Loading : GameTest {
  LoadingData& data = *LoadingData::GetInstance();
  void wait() {
    data.Wait();
    step(0.02f);
  }
};

TEST_F(Loading, SortsWhatExistsAndDropsAnEarlierPass) {
  for (const char* file : {"a.png", "b.png", "c.png", "effect.png"})
    savePng({1, 1, {255, 255, 255, 255}}, folder + file);
  workerFiles().purgeLookups();
  // Of all entries two remain: a.png, with the companion that was added last, and b.png. The
  // missing file drops out, and so does c.png under 1 and 7 although it exists.
  data.AddResources(
      {{0, "b.png", ""}, {1, "c.png", ""}, {3, "a.png", "old"}, {0, "missing.png", ""}, {7, "c.png", ""}});
  data.AddResources({{3, "a.png", "a.xml"}});
  data.Start(false, {"effect.png"});
  EXPECT_TRUE(data.GetLoadingStatus());
  wait();
  for (const char* file : {"effect.png", "a.png", "b.png"}) EXPECT_TRUE(textures().isReady(file)) << file;
  ASSERT_EQ(data.GetImageList().size(), 2u);
  EXPECT_EQ(data.GetImageList()[0].companion, "a.xml");
  EXPECT_EQ(data.GetImageList()[1].file, "b.png");

  // Started, cleared and started again without a wait between, so nothing of the abandoned pass
  // may turn up in the list later.
  data.Start(false);
  data.ClearResources();
  data.Start(false);
  wait();
  EXPECT_TRUE(data.GetImageList().empty());
}

TEST_F(Loading, ANewLoginBringsFreshTables) {
  fill(g_oTblString, "ID\tReadme\tStringDesc\r\n-\r\n1\t-\told");
  const auto* const old = g_oTblString.Get(1);
  ASSERT_TRUE(old);

  goHome();
  EXPECT_EQ(SceneManager::GetInstance()->GetSceneType(), kSceneHome);
  EXPECT_EQ(g_oTblString.Get(1), old);

  GlobalLogicData::GetInstance()->setLogicConnected(true);
  NormalSceneData* const models = NormalSceneData::GetInstance();
  models->PushDialogPath(5);
  SceneManager::GetInstance()->GotoScene(kSceneLogin);
  step(1);
  // Set for the second trip only. The first trip must keep the very same row pointer, while this
  // one has to read the tables anew.
  LoginData::GetInstance()->m_bNewLogin = true;
  CGMPlayer::GetInstance()->m_nLevel = 1;
  goHome();
  EXPECT_EQ(SceneManager::GetInstance()->GetSceneType(), kSceneHome);
  EXPECT_EQ(g_oTblString.Get(1), nullptr) << "there is no such file";
  EXPECT_EQ(old->StringDesc, "old") << "a row that somebody holds stays readable";
  EXPECT_TRUE(GuideData::GetInstance()->getFirstGuide());
  EXPECT_TRUE(GlobalLogicData::GetInstance()->IsLogicConnected());
}

struct NewPlayer : GameTest {
  NewPlayer() {
    // Rows 1 and 4, 2 and 5, 3 and 6 hold the same word, so one pick from each pair gives
    // SkyBlueLark whichever row is drawn.
    fill(g_oTblRoleName, "ID\tCiZu\r\n-\r\n1\tSky\r\n2\tBlue\r\n3\tLark\r\n4\tSky\r\n5\tBlue\r\n6\tLark");
    // The literal is split because a hex escape would swallow the d and a of the word as further
    // digits. The byte order mark and the CR LF must not become part of the word, or "a darn"
    // would pass.
    writeFile(folder + "wordlist.txt",
              "\xEF\xBB\xBF"
              "darn\r\n");
    files().purgeLookups();
    SceneManager::GetInstance()->GotoScene(kSceneCreateChar);
    step(0.5f);
    layer = SceneManager::GetInstance()->GetScene()->getUILayer();
  }
  Node* layer = nullptr;
};

TEST_F(NewPlayer, GetsANameThatMayBeUsed) {
  auto* const screen = dynamic_cast<CreateCharUILayer*>(layer);
  ASSERT_TRUE(screen);
  auto* const field = layer->find<TextField>("TextField_Name");
  EXPECT_EQ(field->getString(), "SkyBlueLark");
  EXPECT_TRUE(screen->IsNameValid());
  // Length isn't a count of characters: two Chinese ones pass where three letters fail.
  for (const auto& [name, valid] :
       std::initializer_list<std::pair<const char*, bool>>{{"abc", false},
                                                           {"abcd", true},
                                                           {"abcdefghijklm", false},
                                                           {"云雀", true},
                                                           {"云", false},
                                                           {"a darn", false}}) {
    field->setString(name);
    screen->CheckTextFieldName();
    EXPECT_EQ(screen->IsNameValid(), valid) << name;
  }
  layer->find<Button>("Button_Login_Choice_Girl")->click();
  EXPECT_EQ(CreateCharData::GetInstance()->getRoleGender(), CreateCharData::kSecondFigure);
  EXPECT_TRUE(layer->find<CheckBox>("CheckBox_Right")->isSelected());
  EXPECT_FALSE(layer->find<CheckBox>("CheckBox_Left")->isSelected());
  // The last name checked was refused, so choosing the other figure must have replaced it with a
  // valid one.
  EXPECT_TRUE(screen->IsNameValid());
  make<CreateCharUILayer>()->InitLayer();
  EXPECT_EQ(CreateCharData::GetInstance()->getRoleGender(), CreateCharData::kFirstFigure)
      << "the one that a new screen shows";
}
}  // namespace
