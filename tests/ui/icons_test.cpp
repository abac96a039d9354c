#include "base/scene_base.h"
#include "effects/primitives/spiner.h"
#include "support/items.h"
#include "ui/common_wnd.h"
#include "ui/equip_object.h"
#include "ui/icon_object.h"
#include "ui/item_object.h"
#include "ui/level_up_layout.h"
#include "ui/showcase.h"

using namespace engine;
using normal_scene_ui::IconObject;

namespace {
struct Icons : ItemTest {
  static std::string picture(Node* node, const char* name) {
    const auto* const image = Ui(node)[name].As<ImageView>();
    return image ? image->getTexturePath() : "none";
  }
  static std::string countOf(Node* icon) {
    const Ui label = Ui(icon)["Label_Item_Number"];
    return label.IsShown() ? label.As<Text>()->getString() : "hidden";
  }
  RefPtr<ItemObject> icon(uint16_t item, ItemObject::ItemObjectType type = ItemObject::Item,
                          bool gray = false) {
    const auto made = ItemObject::create();
    made->InitWithParams(type, {52, 52}, gray);
    made->UpdateItemByItemId(item);
    return made;
  }
  Node* layer() { return SceneManager::GetInstance()->GetScene(); }
};

TEST_F(Icons, AnItemShowsItsPictureFrameAndMarks) {
  struct Case {
    uint16_t item;
    ItemObject::ItemObjectType type;
    const char *icon, *frame;
    bool fragment;
  };
  CGMPlayer::GetInstance()->m_oMemberBag.AddNewMemberByGMDT_MEMBER({.m_nPlane = kPieces, .m_nQuality = 530});
  for (const Case& c : std::initializer_list<Case>{
           {kScrews, ItemObject::Item, "itemicon/7.png", "normalscene/common/common_icon_b_200.png", false},
           {kPieces, ItemObject::Item, "itemicon/9.png", "normalscene/common/common_icon_b_0.png", true},
           {kPieces, ItemObject::OwnPlane, "itemicon/9.png", "normalscene/common/common_icon_b_500.png",
            false},
           {kScrews, ItemObject::Gem, "roleequipgemicon/7.png", "normalscene/plane/plane_advance_blue_bg.png",
            false},
       }) {
    const auto made = icon(c.item, c.type);
    EXPECT_EQ(picture(made, "Image_Icon_Png"), c.icon);
    EXPECT_EQ(picture(made, "Image_Icon_Frame"), c.frame);
    EXPECT_EQ(Ui(made.get())["Image_Icon_Fragment"].IsShown(), c.fragment) << c.item << " " << c.type;
    EXPECT_FLOAT_EQ(made->getScale(), 0.5f);
  }
}

TEST_F(Icons, CountsShowAsPlayersReadThem) {
  const auto made = icon(kScrews);
  const std::tuple<uint16_t, int64_t, bool, const char*> cases[] = {{kScrews, 1, false, "hidden"},
                                                                    {kScrews, 2, false, "2"},
                                                                    {kScrews, 0, true, "0"},
                                                                    {kScrews, -1, true, "-1"},
                                                                    {kScrews, 5'000'000, false, "500.0万"},
                                                                    {2, 1, false, "10000"},
                                                                    {2, 500'000, false, "500000.0万"}};
  for (const auto& [item, count, always, text] : cases) {
    made->UpdateItemByItemId(item);
    made->UpdateItemCount(count, false, always);
    EXPECT_EQ(countOf(made), text) << item << " x " << count;
  }
  made->UpdateItemByItemId(kScrews);
  made->UpdateItemCount(8);
  made->UpdateItemCount(-3);
  EXPECT_EQ(countOf(made), "8");
}

TEST_F(Icons, AnIconThatIsUsedAgainShowsNothingOfItsLastItem) {
  const auto made = icon(kPieces);
  made->UpdateItemCount(5);
  made->UpdateItemByItemId(9999);
  EXPECT_EQ(picture(made, "Image_Icon_Png"), "");
  EXPECT_EQ(picture(made, "Image_Icon_Frame"), "");
  EXPECT_EQ(countOf(made), "hidden");
  EXPECT_FALSE(Ui(made.get())["Image_Icon_Fragment"].IsShown());
}

TEST_F(Icons, WhatThePlayerLacksIsGrayUntilItComes) {
  const auto made = icon(kScrews, ItemObject::Item, true);
  EXPECT_TRUE(made->isGray());
  own(kScrews, 3);
  made->updateItem();
  EXPECT_FALSE(made->isGray());
}

TEST_F(Icons, ATapTellsAboutTheItemOfTheIconThatWasTouched) {
  goHome();
  const auto made = icon(kScrews);
  made->SetItemInfoTouchEnable(true);
  const RefPtr<Widget> copy = made->clone();
  EXPECT_EQ(copy->getTag(), ItemObject::kCloneTag);
  made->UpdateItemByItemId(kPieces);
  layer()->add(copy, 3);
  tap(copy->worldPoint({50, 50}));
  const Ui tip = CommonWnd::Get()->GetLayoutByJsonName("Normal_Item_Message_Info_Tips.json");
  ASSERT_TRUE(tip);
  EXPECT_EQ(tip["Label_Icon_Name"].As<Text>()->getString(), "Screws");
}

TEST_F(Icons, AnimationsEndWhereTheyBegan) {
  goHome();
  const auto made = icon(kScrews);
  layer()->add(made);
  for (int i = 0; i < 3; ++i) {
    made->PlayScaleAnimate();
    made->PlayUpFadeAnimate();
    made->PlayLiuGuang(false);
    step(0.1f);
  }
  step(1);
  EXPECT_FLOAT_EQ(made->getScale(), 0.5f);
  EXPECT_EQ(made->getOpacity(), 255);
  const auto children = made->getChildren().size();
  made->PlayUpFadeAnimate();
  EXPECT_EQ(made->getChildren().size(), children + 1);
  made->PlayDisappearAnimate();
  step(0.5f);
  EXPECT_FALSE(made->getParent());
}

TEST_F(Icons, OnlyTheLastSelectedPlaneCarriesTheEffect) {
  const auto a = IconObject::createWithType(IconObject::Plane),
             b = IconObject::createWithType(IconObject::Plane);
  const auto isSelected = [](Node* icon) {
    for (const auto& child : icon->getChildren()) {
      if (dynamic_cast<Spiner*>(child.get())) return true;
    }
    return false;
  };
  a->setSelected(true);
  b->setSelected(true);
  b->setSelected(false);
  EXPECT_FALSE(isSelected(a));
  EXPECT_TRUE(isSelected(b));
  IconObject::DestroySpine();
  a->setSelected(true);
  EXPECT_FALSE(isSelected(a) || isSelected(b));
  EXPECT_FALSE(IconObject::createWithType(IconObject::IconType(3)));
}

TEST_F(Icons, TheLockGivesWayToThePlaceInTheLineUp) {
  goHome();
  const auto plane = IconObject::createWithType(IconObject::Plane);
  const auto mark = [&] {
    const auto* const lock = dynamic_cast<ImageView*>(plane->findByTag(1000327154));
    return lock->isVisible() ? lock->getTexturePath() : "";
  };
  plane->setDrivePosition(3);
  plane->setLocked(true);
  EXPECT_EQ(mark(), "normalscene/plane/plane_text_lock.png");
  plane->setLocked(false);
  EXPECT_EQ(mark(), "normalscene/plane/plane_text_drive3.png");
  plane->setLocked(true);
  plane->setDrivePosition(-1);
  EXPECT_EQ(mark(), "normalscene/plane/plane_text_lock.png");
  plane->setLocked(false);
  EXPECT_EQ(mark(), "");
  plane->setQuality(399);
  plane->setMemberID(7);
  layer()->add(plane);
  step(0.1f);
  EXPECT_EQ(dynamic_cast<ImageView*>(plane->findByTag(105302))->getTexturePath(),
            "normalscene/plane/Plane_Icon_Quality_300.png");
  EXPECT_EQ(dynamic_cast<ImageView*>(plane->findByTag(105422))->getTexturePath(), "membericon/7.png");
}

TEST_F(Icons, ShowsOnAWidgetGoOrAreUsedAgain) {
  goHome();
  const auto panel = make<Layout>();
  layer()->add(panel);
  PlaySpine(panel, "one");
  PlaySpine(panel, "two", 1, true);
  EXPECT_EQ(panel->getChildren().size(), 2u);
  step(2);
  EXPECT_EQ(panel->getChildren().size(), 1u);
  int ends = 0;
  const auto count = [&](Skeleton*, MovementEvent event, const std::string&) {
    ends += event == MovementEvent::Complete;
  };
  const Weak<Skeleton> first = PlayArmature(panel, "wings", {.onMovement = count});
  EXPECT_EQ(PlayArmature(panel, "wings", {.onMovement = count}), first.get());
  step(2);
  EXPECT_EQ(ends, 1);
  const RefPtr<Skeleton> held = first.get();
  EXPECT_NE(PlayArmature(panel, "wings", {.replace = true}), held.get());
  EXPECT_EQ(panel->getChildren().size(), 2u);
}

TEST_F(Icons, PlanesShowTheirMovementsInTurn) {
  goHome();
  for (const char* model : {"saibofeiji", "x_dragonbone_dragonbone", "abc"}) {
    const auto panel = make<Layout>();
    layer()->add(panel);
    PlayPlaneFollowActions(model, panel);
    ASSERT_EQ(panel->getChildren().size(), 1u) << model;
    auto* const plane = dynamic_cast<Skeleton*>(panel->getChildren()[0].get());
    std::vector<std::string> played;
    for (int i = 0; i < 1200; ++i) {
      if (played.empty() || played.back() != plane->getAnimation()) played.push_back(plane->getAnimation());
      step(1 / 60.f);
    }
    ASSERT_GE(played.size(), 7u) << model;
    const size_t from = played[0] == "daiji" ? 1 : 0;
    EXPECT_EQ(
        std::vector(played.begin() + int(from), played.begin() + int(from) + 6),
        (std::vector<std::string>{"bianxing_1", "putong", "BaoZou_Start", "BaoZou", "BaoZou_End", "putong"}));
  }
}

TEST_F(Icons, ALevelUpReportsBackOnceAlsoWhenShownAgainInTheMiddle) {
  goHome();
  const auto layout = make<CommonLevelUpLayout>();
  layout->InitLayout();
  layer()->add(layout);
  int first = 0, second = 0;
  layout->ShowCommonLevelUp(CommonLevelUpLayout::Title, [&] { ++first; });
  const Vec2 place = Ui(layout.get())["Image_Tips_Title"].Get()->getPosition();
  step(0.4f);
  layout->ShowCommonLevelUp(CommonLevelUpLayout::Title, [&] { ++second; });
  step(1.1f);
  EXPECT_EQ(second, 0);
  step(0.2f);
  EXPECT_EQ(first, 0);
  EXPECT_EQ(second, 1);
  EXPECT_EQ(layout->getChildren().size(), 1u);
  EXPECT_NEAR(Ui(layout.get())["Image_Tips_Title"].Get()->getPosition().y, place.y, 0.01f);
}
}  // namespace
