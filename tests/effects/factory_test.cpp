/*
 * Makes effect nodes from rows of a table, stops them, and asks which files they want read ahead.
 * The fixture loads a small table whose rows cover working, endless and unusable effects. Its
 * make() puts a node on the scene and has its end recorded as "made", which the tests compare
 * after two simulated seconds.
 */
#include "effects/nodes/factory.h"

#include "effect_test.h"
#include "effects/port.h"
#include "engine/particles.h"
#include "tables/table_files.h"

using namespace engine;

namespace {

struct FactoryTest : EffectTest {
  FactoryTest() {
    g_oTblEffNode.Reset();
    g_oTblEffNode.LoadFromString(
        utf16("notes\nID\tClassType\tResPath\tActionParam\tDesc\ntypes\n"
              "1\t1\tburst.plist\t300;0\t\n"
              "2\t2\twave.xml\t\t\n"
              "3\t2\twave.xml\tstart;1\t\n"
              "4\t4\teff/late.xml\t\t\n"  // nobody else loads it
              "5\t5\tdot.png\t30;0\t\n"
              "6\t6\teff/wave.ExportJson\t\t\n"
              "7\t3\tnot there\t\t\n"
              "8\t2\twave\t\t\n"
              "9\t9\twave.xml\t\t\n"
              "10\t2\tstill.xml\t\t\n"
              "11\t1\tmissing.plist\t300;0\t\n"));
    // Not added to the armatures below, so row 4 works only if the factory loads the file itself.
    write("eff/late.xml", readFile(folder + "wave.xml").value_or(""));
    Armature::addFiles("", "", "wave.xml");
    Armature::addFiles("", "", "still.xml");
  }
  ~FactoryTest() override { g_oTblEffNode.Reset(); }
  RefPtr<Node> make(uint32_t id) {
    // This may be null, and then nothing is put on the scene.
    RefPtr<Node> node = CreateEffNodeByID(id, tell("made"));
    if (node) show(node, 50, 50);
    return node;
  }
};

TEST_F(FactoryTest, EachClassTellsItsEndInItsOwnWay) {
  const struct {
    uint32_t id;
    const char* heard;  // after two seconds
  } cases[] = {{1, "made "}, {2, "made "}, {3, ""}, {4, "made "}, {5, ""}, {7, ""}};
  // Rows 2 and 3 share a file. With "start;1" as its parameter, row 3 is still not heard to end
  // after two seconds.
  for (const auto& [id, expected] : cases) {
    heard.clear();
    const RefPtr<Node> node = make(id);
    ASSERT_NE(node, nullptr) << id;
    step(2);
    EXPECT_EQ(heard, expected) << id;
    node->remove();
  }
  // A path without an ending, an unknown class, a missing file and an id without a row all give
  // null.
  for (const uint32_t id : {8, 9, 11, 99}) EXPECT_EQ(CreateEffNodeByID(id), nullptr) << id;
}

TEST_F(FactoryTest, StoppedNodesPlayOutThenGo) {
  for (const uint32_t id : {1, 2, 4, 5, 7, 10}) {
    const RefPtr<Node> node = make(id);
    heard.clear();
    EXPECT_TRUE(StopEffNodeByID(node, id, tell("over"), true));
    step(2);
    // Exactly "over": the callback given to the stop takes the place of the "made" from creation.
    EXPECT_EQ(heard, "over ") << id;
    EXPECT_EQ(node->getParent(), nullptr) << id;
  }
  const RefPtr<Node> stays = make(1);
  EXPECT_TRUE(StopEffNodeByID(stays, 1, {}, false));
  step(2);
  EXPECT_NE(stays->getParent(), nullptr);
  EXPECT_FALSE(StopEffNodeByID(nullptr, 1));
  EXPECT_FALSE(StopEffNodeByID(stays, 99));
}

TEST_F(FactoryTest, TellsWhatToReadAhead) {
  std::vector<ResLoadProtocol> list;
  for (const uint32_t id : {1, 2, 5, 6, 8, 99}) LoadEffNodeResInAdvanceByID(id, list);
  std::string text;
  for (const auto& file : list)
    text += std::to_string(file.kind) + " " + file.file + " " + file.companion + "\n";
  // Picture names are derived from the path: .xml becomes .png, and .ExportJson becomes 0.png. Ids
  // 1, 8 and 99 add nothing.
  EXPECT_EQ(text, "2 wave.png wave.xml\n0 dot.png \n3 eff/wave0.png eff/wave.ExportJson\n");
}

TEST(EffectTables, TakeRowsWhileTheGameRuns) {
  constexpr uint32_t id = 4'000'001;
  const CTblEffNode::CItem first{id, 5, "first.png"}, second{id, 1, "second.plist"};
  g_oTblEffNode._AddItem(id, &first);
  // The first row wins. Row 1 above shows that class 1 lists no file, so the single "first.png"
  // proves that the second row was refused.
  EXPECT_FALSE(g_oTblEffNode._AddItem(id, &second));
  std::vector<ResLoadProtocol> files;
  LoadEffNodeResInAdvanceByID(id, files);
  ASSERT_EQ(files.size(), 1u);
  EXPECT_EQ(files[0].file, "first.png");
}

}  // namespace
