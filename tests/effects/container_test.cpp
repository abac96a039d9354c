/*
 * Plays effect containers on a simulated clock and checks which items appear, when they end and
 * who is told. A test mostly puts a row into the effect table, lets a container take it up, starts
 * it with PlayAction and moves time on with step(). Callbacks append words to one string, so a
 * single comparison covers both which of them ran and in what order. Whether a container has ended
 * is read from its parent, as one that is done leaves the scene while the test's RefPtr keeps it
 * alive.
 */
#include "effect_test.h"
#include "engine/action.h"
#include "support/sample_tables.h"

using namespace engine;

namespace {

TEST_F(EffectTest, ItemsComeAllAtOnceOrByTheirList) {
  // PlayAction(0) shows all items and PlayAction(n) follows list n - 1. An entry starts with the
  // item's id and ends with its delay in milliseconds, so item 2 comes after 0.5 s. Id 9 belongs
  // to no item and is passed over.
  const RefPtr<EffContainer> shown = container({item(1, 2, "dot"), item(2, 2, "dot"), item(3, 2, "dot")},
                                               {{{3, 0, 0}, {2, 0, 500}, {9, 0, 0}}});
  shown->PlayAction(0);
  EXPECT_EQ(shown->getChildren().size(), 3u);
  shown->PlayAction(1);
  EXPECT_NE(shown->GetEffItemByID(3), nullptr);
  EXPECT_EQ(shown->GetEffItemByID(2), nullptr);
  step(0.4f);
  EXPECT_EQ(shown->GetEffItemByID(2), nullptr);
  step(0.1f);
  EXPECT_NE(shown->GetEffItemByID(2), nullptr);
  // There is no second list, so nothing is shown, and the items of the play before are cleared
  // away as well.
  shown->PlayAction(2);
  EXPECT_TRUE(shown->getChildren().empty());
}

// The samples have every kind of item.
TEST_F(EffectTest, EverySampleShowsAndEnds) {
  // Kept to be put back at the end, so that later tests do not read their tables through the
  // samples' reader.
  const auto readFile = tables::port().readFile;
  const auto forget = [] {
    g_oTblEffContainer.Reset();
    g_oTblEffConf.Reset();
  };
  useSampleTables();
  forget();
  files().setSearchPaths({SOURCE_DIR "/samples/"});
  EXPECT_GT(g_oTblEffContainer.Rows().size(), 15u);
  for (const auto& row : g_oTblEffContainer.Rows())
    for (const bool endsItself : {false, true}) {
      lines.clear();
      const auto shown = make<EffContainer>();
      shown->UpdateEffContainer(row.EffIndex, false);
      // Thirty steps of 0.1 s outlast the 2000 ms, so a container that ends by itself is gone
      // before the stop below.
      show(shown, 30, 50)->PlayAction(row.EffActionList.empty() ? 0 : 1, {}, 2000, endsItself);
      bool seen = false;
      for (int i = 0; i < 30; ++i) {
        shown->setPositionX(30 + float(i % 10) * 4);  // streaks need a way
        step(0.1f);
        if (seen) continue;
        draw();
        seen = picture.pixels != filled(100, 100, {0, 0, 0}).pixels;
      }
      EXPECT_EQ(seen, row.EffIndex != "missing") << row.EffIndex;
      // The missing file is logged once only. The round with endsItself false comes first and gets
      // the line; the second finds nothing new to log.
      EXPECT_EQ(lines.empty(), row.EffIndex != "missing" || endsItself) << row.EffIndex;
      shown->StopActionInSeries({}, true);
      step(3);
      EXPECT_FALSE(shown->getParent()) << row.EffIndex;
      shown->remove();
    }
  forget();
  tables::port().readFile = readFile;
}

TEST_F(EffectTest, ItemsAreTurnedAndMirrored) {
  const struct {
    // Equal angles are a plain clockwise turn: at 90, right points down and up points right.
    // Apart, RotationY moves the right axis and RotationX the up axis, so 0 and 180 mirror the
    // item from left to right.
    Vec2 rotation, right, up;
  } cases[] = {{{90, 90}, {0, -1}, {1, 0}}, {{180, 180}, {-1, 0}, {0, -1}}, {{0, 180}, {-1, 0}, {0, 1}}};
  for (const auto& [rotation, right, up] : cases) {
    Item dot = item(1, 2, "dot");
    dot.RotationX = rotation.x;
    dot.RotationY = rotation.y;
    const RefPtr<EffContainer> shown = container({dot});
    shown->PlayAction(0);
    const Affine axes = shown->GetEffItemByID(1)->toWorld();
    EXPECT_LT((Vec2{axes.a, axes.b} - right).length(), 1e-5f) << rotation.x;
    EXPECT_LT((Vec2{axes.c, axes.d} - up).length(), 1e-5f) << rotation.x;
  }
}

TEST_F(EffectTest, ASeriesEndsWithItsLastItem) {
  const RefPtr<EffContainer> shown =
      container({item(1, 2, "dot"), item(2, 5, "wave"), item(3, 0, "burst"), item(4, 5, "still")});
  shown->SetPlayActionCallBackEnd({1, 0, tell("picture")});
  shown->SetPlayActionCallBackEnd({2, 2, tell("armature")});
  shown->SetPlayActionCallBackEnd({3, 0, tell("particles")});
  shown->PlayAction(0);
  step(0.2f);
  EXPECT_EQ(heard, "");
  shown->StopActionInSeries(tell("all"), true);
  // A picture has nothing to play out, so it goes within the call itself. The other three are
  // still there.
  EXPECT_EQ(heard, "picture ");
  EXPECT_EQ(shown->getChildren().size(), 3u);
  step(2);
  // The particles are gone after about 0.7 s (0.2 of emission and 0.5 of life). The wave has to
  // finish its start and then play its end, which takes 0.8 s or more.
  EXPECT_EQ(heard, "picture particles armature all ");
  EXPECT_EQ(shown->getParent(), nullptr);
}

TEST_F(EffectTest, EndsByItselfOnlyWhenTold) {
  const RefPtr<EffContainer> stays = container({item(1, 2, "dot")});
  stays->PlayAction(0, tell("stays"), 300, false);
  const RefPtr<EffContainer> goes = container({item(1, 2, "dot")});
  goes->PlayAction(0, tell("goes"), 300, true);
  step(1);
  EXPECT_EQ(heard, "goes ");
  EXPECT_NE(stays->getParent(), nullptr);
  EXPECT_EQ(goes->getParent(), nullptr);
}

TEST_F(EffectTest, AnEarlierPlaysEndDoesNotCutTheNextOne) {
  const RefPtr<EffContainer> shown = container({item(1, 2, "dot")});
  shown->PlayAction(0, tell("first"), 300, true);
  // A timer of the test's own on the same node: playing anew must drop the pending end of the
  // first play but leave this one alone.
  shown->after(0.5f, [this] { heard += "mine "; });
  step(0.2f);
  shown->PlayAction(0, tell("second"), 1000, true);
  // Now at 0.7 s, past the first play's end at 0.3 s. The second one runs from 0.2 s to 1.2 s.
  step(0.5f);
  EXPECT_EQ(heard, "mine ");
  EXPECT_NE(shown->getParent(), nullptr);
  step(0.6f);
  EXPECT_EQ(heard, "mine second ");
}

TEST_F(EffectTest, ACallbackMayPlayAnewOrDropTheContainer) {
  const RefPtr<EffContainer> again = container({item(1, 2, "dot")});
  again->PlayAction(0, {}, 100, true);
  // The picture ends at once, so this callback runs inside the stop. The removal asked for must
  // then give way to the new play.
  again->StopActionInSeries(
      [this](Node* node) { static_cast<EffContainer*>(node)->PlayAction(0, tell("second"), 300, true); },
      true);
  EXPECT_NE(again->getParent(), nullptr) << "it plays again";
  step(0.5f);
  EXPECT_EQ(heard, "second ");

  const RefPtr<EffContainer> dropped = container({item(1, 5, "wave"), item(2, 0, "burst")});
  // The raw pointer avoids a cycle: a RefPtr kept in the container's own callback would hold the
  // container for ever. The removal happens while the container is being stepped, and getting
  // through that is the whole check.
  dropped->SetPlayActionCallBackEnd({1, 2, [shown = dropped.get()](Node*) { shown->remove(); }});
  dropped->PlayAction(0);
  dropped->StopActionInSeries({}, false);
  step(2);
}

TEST_F(EffectTest, AddedItemsAreSharedAndKeepTheirPlace) {
  const RefPtr<EffContainer> shown = container({item(7, 2, "dot")});
  shown->PlayAction(0);
  Item more = item(0, 2, "dot");
  // New ids follow the highest one, 7, and 300 of them go well past what a byte can hold.
  for (uint32_t i = 0; i < 300; ++i) EXPECT_EQ(shown->AddEffItemIntoContainer(&more, true), 8 + i);
  EXPECT_EQ(shown->GetEffItemByName("dot7"), shown->GetEffItemByID(7));
  const auto other = make<EffContainer>();
  other->UpdateEffContainer("never heard of", false);
  EXPECT_EQ(other->AddEffItemIntoContainer(&more, true), 1u);
  // This container adds nothing itself. Its one child is the item added through the other
  // container under the same name.
  const auto third = make<EffContainer>();
  third->UpdateEffContainer("never heard of", false);
  third->PlayAction(0);
  EXPECT_EQ(third->getChildren().size(), 1u);
}

TEST_F(EffectTest, WhatWaitsForAnItemComesWithIt) {
  const RefPtr<EffContainer> shown =
      container({item(1, 13, "wave"), item(2, 2, "dot")}, {{{1, 0, 200}, {2, 0, 0}}});
  write("wave.ExportJson", *files().read("wave.xml"));
  shown->PlayAction(1);
  const auto flag = make<Node>(), hat = make<Node>();
  // Item 1 only comes after 200 ms, so the flag, the move and the hat have to wait for it. Id 9
  // never comes, which must do no harm.
  shown->AddNodeIntoEffItemByEffID(1, flag, moveBy(0.1f, {5, 0}));
  shown->AddNodeIntoEffItemByEffID(9, make<Node>());
  shown->UpdateEffItemDisplay(1, hat, "hand");
  EXPECT_EQ(flag->getParent(), nullptr);
  step(0.5f);
  EXPECT_EQ(flag->getParent(), shown->GetEffItemByID(1));
  // The container stands at 50, 50, so it is a node between it and the item that was moved by 5,
  // 0.
  EXPECT_EQ(flag->getParent()->getParent()->getPosition(), (Vec2{5, 0}));
  EXPECT_EQ(dynamic_cast<Skeleton*>(shown->GetEffItemByID(1))->getBone("hand")->getDisplay(), hat);
}

TEST_F(EffectTest, WhoeverWaitsForAMissingItemHearsOfIt) {
  const RefPtr<EffContainer> shown =
      container({item(1, 0, "none"), item(2, 13, "none"), item(3, 14, "none"), item(4, 15, "dot")});
  for (uint32_t id = 1; id <= 4; ++id) shown->SetPlayActionCallBackEnd({id, 0, tell(std::to_string(id))});
  shown->PlayAction(0);
  // The failure is told a step later, not from within PlayAction.
  EXPECT_EQ(heard, "");
  step(0.1f);
  EXPECT_EQ(heard, "1 2 3 ");
  lines.clear();
  shown->StopAction(false);
  shown->PlayAction(0, {}, 100, true);
  step(0.3f);
  EXPECT_TRUE(lines.empty()) << "logged once: " << lines[0];
  EXPECT_EQ(shown->getParent(), nullptr);
}

TEST_F(EffectTest, TheMainNodeStandsForTheContainer) {
  CTblEffContainer::CItem row;
  row.EffIndex = "wave";
  row.EffItemList.push_back(item(1, 14, "wave"));
  g_oTblEffContainer._AddItem("wave", &row);
  const auto shown = make<EffContainer>();
  shown->UpdateEffContainer("wave", true);
  // The main node is there before any play and is found under the container's name, while the item
  // itself is called "wave1".
  Node* const main = shown->GetEffItemByName("wave");
  ASSERT_NE(main, nullptr);
  show(shown, 50, 50)->PlayAction(0, tell("end"), 0, true);
  const Node* const first = main->getParent();
  ASSERT_NE(first, nullptr);
  shown->PlayAction(0, tell("end"), 0, true);
  // A new play takes the same main node over into a new parent, and the first play's callback
  // lapses: "end" is heard once.
  EXPECT_NE(main->getParent(), first);
  EXPECT_EQ(first->getChildren().size(), 0u);
  step(0.6f);
  EXPECT_EQ(heard, "end ");
  EXPECT_EQ(shown->getParent(), nullptr);
}

}  // namespace
