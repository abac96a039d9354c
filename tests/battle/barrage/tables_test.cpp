// Start values from the tables.
#include "battle/barrage/attr_reader.h"
#include "fixture.h"
#include "support/sample_tables.h"
#include "tables/battle_tables.h"
#include "tables/table_files.h"

// Runs while statics are initialised, so the sample tables are in place before a test starts.
static const bool g_bUseSamples = [] {
  useSampleTables();
  return true;
}();

namespace {
struct StartValues : testing::Test {
  // Members are destroyed in reverse order: declared above table, this one resets only after the
  // test's text is gone.
  struct Samples {  // gone last
    ~Samples() {
      g_oTblBattleBltCfg.Reset();
      useSampleTables();
    }
  } samples;
  TableText table{
      "Bullets\n"
      "ID\tAnchor\tPosition\tAngle\tActiontype\tSpeed\tSpeed_acc\tCt_delta\tOmega\tDelta_"
      "r\tAlpha\tComment\nkinds\n"
      "213\t2\t120\t-3\t1\t100,-50\t1.5;-2.25\t\t90\t-7\t0.35\tx\n"
      "65535\t0\t1;2\t0\t0\t-0.5;1e2\t;5\t12345678;1\t0\t0\t1\tx\n"};
  StartValues() { g_oTblBattleBltCfg.Reset(); }
};
}  // namespace

TEST_F(StartValues, AreCopiedAndConverted) {
  BarrageObj::ObjAttribute a;
  a.ID = 9;
  // Ids are cut to 16 bits: 213 + 65536 finds row 213, and -1 further down finds row 65535.
  ASSERT_TRUE(Barrage_Middleware::AttrReader_kestrel_v2(a, 213 + 65536));
  EXPECT_TRUE(a.Anchor);
  // A single number sets x and leaves y at 0.
  EXPECT_EQ(a.Position, (BS_Vec2{120, 0}));
  EXPECT_EQ(a.Angle, -3);
  EXPECT_EQ(a.Actiontype, 1);
  EXPECT_EQ(a.Speed, (BS_Vec2{100, 0}));  // a comma ends it
  EXPECT_EQ(a.Speed_acc, (BS_Vec2{1.5f, -2.25f}));
  EXPECT_EQ(a.Ct_delta, BS_Vec2{});
  EXPECT_EQ(a.Omega, 90);
  EXPECT_EQ(a.Delta_r, -7);
  EXPECT_EQ(a.Alpha, 0.35f);
  // The reader fills in the start values but leaves the ID as the caller set it.
  EXPECT_EQ(a.ID, 9u);

  ASSERT_TRUE(Barrage_Middleware::AttrReader_kestrel_v2(a, -1));
  EXPECT_EQ(a.Speed, (BS_Vec2{-0.5f, 100}));
  // An empty first part ends the reading, so the 5 behind it is lost, and the earlier 1.5,-2.25
  // gives way to zeros.
  EXPECT_EQ(a.Speed_acc, BS_Vec2{});
  EXPECT_EQ(a.Ct_delta, (BS_Vec2{12345678, 1}));
}

TEST_F(StartValues, AMissingRowIsLoggedOnceAndChangesNothing) {
  Logged log;
  BarrageObj::ObjAttribute a;
  a.Speed = {1, 2};
  EXPECT_FALSE(Barrage_Middleware::AttrReader_kestrel_v2(a, 77));
  EXPECT_FALSE(Barrage_Middleware::AttrReader_kestrel_v2(a, 77));
  EXPECT_EQ(a.Speed, (BS_Vec2{1, 2}));
  EXPECT_EQ(std::count(log.lines.begin(), log.lines.end(), "data/battlebltcfg.tbl has no row 77."), 1);
}

TEST(StartDictionaries, AreReadWholeOrNotAtAll) {
  using engine::Value;
  Value::Dictionary start{{"anchor", Value(true)},
                          {"position", Value(std::string("3,4"))},
                          {"angle", Value(1.5)},
                          {"actiontype", Value(1.0)},
                          {"speed", Value(std::string("5"))},
                          {"speed_acc", Value(std::string("6;7"))},
                          {"ct_delta", Value(std::string(""))},
                          {"omega", Value(90.0)},
                          {"delta_r", Value(-2.0)},
                          {"alpha", Value(0.5)}};
  auto& units = Barrage_Middleware::GetAttrDictionaries().units;
  // Rows are keyed by ID_ and the number. Unlike in the table, a comma parts the two numbers of a
  // pair here.
  units["ID_7"] = Value(start);
  start.erase("alpha");
  units["ID_8"] = Value(start);
  BarrageObj::ObjAttribute a;
  ASSERT_TRUE(Barrage_Middleware::AttrReader_kestrel_plus(a, 7));
  EXPECT_TRUE(a.Anchor);
  EXPECT_EQ(a.Position, (BS_Vec2{3, 4}));
  EXPECT_EQ(a.Speed, (BS_Vec2{5, 0}));
  EXPECT_EQ(a.Speed_acc, (BS_Vec2{6, 0}));  // a semicolon ends it
  EXPECT_EQ(a.Omega, 90);
  a.Position = {1, 1};
  // Row 8 lacks alpha and is refused as a whole: its 3,4 must not reach Position.
  EXPECT_FALSE(Barrage_Middleware::AttrReader_kestrel_plus(a, 8));
  // The same number isn't found by this reader, as row 7 was added to units only.
  EXPECT_FALSE(Barrage_Middleware::AttrReader_kestrel(a, 7));
  EXPECT_EQ(a.Position, (BS_Vec2{1, 1}));
  // The dictionaries outlive the test, so its rows are taken out again.
  units.clear();
}
