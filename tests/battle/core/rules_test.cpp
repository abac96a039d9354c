// Damage, drops and conditions, without a battle.
#include <cmath>
#include <fstream>
#include <numeric>

#include "battle/barrage/random.h"
#include "battle/core/buff_ctrl.h"
#include "battle/core/collision.h"
#include "battle/core/drop_package.h"
#include "battle/core/pickups.h"
#include "support/model.h"
#include "tables/battle_tables.h"
#include "tables/campaign_tables.h"
#include "tables/item_tables.h"

namespace {
// Fixture for rules that are plain calls and need no running battle. The generator starts from 1
// in each test, so the random sequences and the tolerances that depend on them repeat from run to
// run. critical is the output argument that _damageResult fills.
struct Rules : ModelTest {
  Rules() { g_oRandom = 1; }
  // Clears the whole set before filling it, so an id that isn't listed holds the cleared value
  // instead of chance memory. An empty list gives a fighter without attack or defence.
  static CoreAttributes attributes(std::initializer_list<CoreAttributes::Entry> entries) {
    CoreAttributes all;
    all.Clear();
    for (const auto& [id, value] : entries) all.Set(id, value);
    return all;
  }
  bool critical = false;
};
}  // namespace

TEST_F(Rules, EachWeaponPartHasItsOwnStrength) {
  const CoreAttributes nobody = attributes({});
  const CoreAttributes hero =
      attributes({{3, 100}, {11, 900}, {12, 900}, {13, 400}, {14, 0}, {18, 5000}, {20, 0}});
  // At level 10 the term 30 L is 300. A part of strength 0 still gets 100 / 400 + 0.2 = 0.45 of
  // the attack of 100, while one of strength 400 gets 500 / 800 + 0.2 = 0.825. The tolerance below
  // is relative, because the results reach from 45 to about 29000.
  const struct {
    WEAPON_PART part;
    float damage;
  } cases[] = {{kPetPart, (1000 / 1300.f + 0.2f) * 100 * 1.5f},  // (s + 100) / (30 L + s + 100) + 0.2
               {kSummonPart, (100 / 400.f + 0.2f) * 100},
               {kMountPart, (500 / 800.f + 0.2f) * 100},
               {kManualPart, (1000 / 1300.f + 0.2f) * 100 * 300}};
  const uint32_t before = g_oRandom;
  for (const auto& [part, damage] : cases)
    EXPECT_NEAR(_damageResult({.attacker = hero, .defender = nobody, .level = 10, .part = part}, critical),
                damage, damage * 1e-5);
  // A plain strike passes the attack of 100 through unchanged, without any strength or level term.
  EXPECT_EQ(_damageResult({.attacker = hero, .defender = nobody, .plain = true}, critical), 100);
  EXPECT_EQ(g_oRandom, before);  // only the common part draws
}

// A strike is critical when the draw is above the rate.
TEST_F(Rules, CommonStrikesAreCriticalAboveTheRate) {
  const CoreAttributes nobody = attributes({}), hero = attributes({{3, 100}, {5, 40}, {6, 1500}});
  // This is 600 / 2500 = 0.24, so about 76 of 100 strikes have to be critical.
  const float rate = 1500 * 0.4f / (10 * 50 + 1500 + 500);
  int criticals = 0;
  for (int i = 0; i < 2000; ++i) {
    // Takes the coming draw ahead of time and then puts the state back, so that _damageResult
    // draws the same number and each single strike can be predicted. Without the reset the two
    // would look at different draws.
    const uint32_t state = g_oRandom;
    const bool above = float(RandDraw() % 10000) / 10000 > rate;
    g_oRandom = state;
    const float damage = _damageResult({.attacker = hero, .defender = nobody, .level = 10}, critical);
    ASSERT_EQ(critical, above);
    ASSERT_EQ(damage, above ? 160 : 100);
    criticals += critical;
  }
  // With 2000 strikes the share strays by about 0.01 as a standard deviation, so 0.04 leaves four
  // of them.
  EXPECT_NEAR(criticals / 2000.f, 1 - rate, 0.04);
}

TEST_F(Rules, YuanLiFloorsWeighAttackAgainstDefence) {
  rows(g_oTblYuanLiTower, "FloorID YuanLiAttack YuanLiDefense", {"3 100 400"});
  BattleData::GetInstance()->setYuanLiTowerFlag(true);
  BattleData::GetInstance()->setYuanLiTowerFloor(3);
  // Divides a boss strike by the same strike without a boss. Whatever else goes into the damage
  // cancels out, and the factor of the floor remains.
  const auto strike = [&](float own, float defence, bool plain, bool boss) {
    const CoreAttributes a = attributes({{3, 1000}, {22, own}}), d = attributes({{23, defence}});
    return _damageResult({.attacker = a, .defender = d, .part = kMountPart, .plain = plain, .boss = boss},
                         critical) /
           _damageResult({.attacker = a, .defender = d, .part = kMountPart, .plain = plain}, critical);
  };
  // An attack of 800 against the floor's defence of 400 is twice as strong and gives 1.5. The
  // floor's attack of 100 against a defence of 50 has the same ratio and gives the same factor
  // below.
  EXPECT_NEAR(strike(800, 0, false, true), 1.5, 1e-5);
  EXPECT_NEAR(strike(100, 0, false, true), 0.1, 1e-5);  // far too weak: a tenth remains
  // An attribute of 0 leaves the factor out altogether; it doesn't count as far too weak.
  EXPECT_EQ(strike(0, 0, false, true), 1);
  EXPECT_NEAR(strike(0, 50, true, true), 1.5, 1e-5);  // a boss against the hero's defence
  EXPECT_NEAR(strike(0, 500, true, true), 0.1, 1e-5);
}

TEST_F(Rules, TowerBossesTakeASharesOfTheLifeByStrength) {
  // Row 7 is the share of 0.5, which makes 500 of 1000. Rows 8 to 13 are divisors that grow with
  // the player's lead over the floor's requirement.
  rows(g_oTblBattleParam, "ParamID Value",
       {"7 0.5", "8 2", "9 3", "10 4", "11 5", "12 6", "13 10", "21 10", "22 5", "23 4"});
  rows(g_oTblBossTower, "FloorID CombatPointReq", {"1 1000"});
  BattleData::GetInstance()->setBossTowerFloor(1);
  // The steps are a tenth of the required 1000 wide and include their upper end: 1100 still
  // divides by 2, 1105 already by 3. Beyond 1500 the divisor is 10, hence 50.
  const struct {
    int combat;
    float damage;
  } cases[] = {{900, 500},        {1000, 500},       {1100, 250}, {1105, 500 / 3.f},
               {1200, 500 / 3.f}, {1500, 500 / 6.f}, {1510, 50}};
  for (const auto& [combat, wanted] : cases) {
    player.SetCombatPointFromServer(combat);
    float damage = 0;
    int planned = 0;
    ASSERT_TRUE(TowerBossDamage(7, 1000, damage, planned));
    EXPECT_FLOAT_EQ(damage, wanted) << combat;
    // The planned damage is cut to a whole number and not rounded: 500 / 3 gives 166.
    EXPECT_EQ(planned, int(wanted));
  }
  // Starts at an odd value, so that a refused call which writes to it all the same would be
  // noticed. The parameter table has no row 14.
  float kept = 7;
  int planned = 7;
  EXPECT_FALSE(TowerBossDamage(14, 1000, kept, planned));
  EXPECT_EQ(kept, 7);

  BattleData::GetInstance()->setWarBattleFlag(true);
  BattleData::GetInstance()->setWarBattleCombatPoint(1000);
  player.SetCombatPointFromServer(1000);
  // With equal combat points 1000 is divided by 10, and by 5 when the flag is set.
  EXPECT_EQ(WarDamage(1000, false, 1), 100);
  EXPECT_EQ(WarDamage(1000, true, 1), 200);
  player.SetCombatPointFromServer(2000);  // 1 / (sqrt(4) + 1)
  EXPECT_FLOAT_EQ(WarDamage(1000, false, 1), 100 / 3.f);
}

TEST_F(Rules, SkillsAreWorthWhatTheirLevelSays) {
  // A row with id 0 continues the skill above it, here with the levels 2 to 9. In the lists the
  // first number of an entry is a key, and 100 serves the keys that have no entry of their own.
  rows(g_oTblBattleSkill, "SkillID SkillLv AddPercent AddValue FormulaPara1Pecent FormulaPara1Value",
       {"5 1;1 7;1.5|100;2 100;30 - -", "0 2;9 - - 100;2;5 8;10;1"});
  EXPECT_FLOAT_EQ(BattleSkillCtrl::GetResultScale(7, 5, 1), 1.5);
  EXPECT_FLOAT_EQ(BattleSkillCtrl::GetResultScale(8, 5, 1), 2);
  EXPECT_FLOAT_EQ(BattleSkillCtrl::GetResultValue(8, 5, 1), 30);
  // The formula is a factor times the level plus a constant: 2 * 3 + 5 = 11 by the entry 100, and
  // 10 * 3 + 1 = 31 by the entry for key 8.
  EXPECT_FLOAT_EQ(BattleSkillCtrl::GetResultScale(8, 5, 3), 11);
  EXPECT_FLOAT_EQ(BattleSkillCtrl::GetResultValue(8, 5, 3), 31);
  // Key 7 has no entry in the value formula and there is no entry 100 either, so nothing is added.
  EXPECT_FLOAT_EQ(BattleSkillCtrl::GetResultValue(7, 5, 3), 0);
  EXPECT_FLOAT_EQ(BattleSkillCtrl::GetResultValue(7, 5, 10), 1);  // no such level
}

TEST_F(Rules, BuffConditions) {
  // The last field counts in ten-thousandths, so a lone 1 gives 0.0001 and a word gives 0. The
  // flag depends on both other fields: it is set by up after 4 but by reduce after 5.
  const struct {
    const char* text;
    bool flag;
    float threshold;
  } cases[] = {{"4;up;5000", true, 0.5f},   {"4;reduce;5000", false, 0.5f}, {"5;reduce;2500", true, 0.25f},
               {"5;up;2500", false, 0.25f}, {"1", false, 0.0001f},          {"4;up", true, 0}};
  for (const auto& [text, flag, threshold] : cases) {
    const TriggerParam param = GetTriggerParam(text);
    EXPECT_EQ(param.flag, flag) << text;
    EXPECT_FLOAT_EQ(param.threshold, threshold) << text;
  }
  // A threshold of life: with the flag only the exact share doesn't fire.
  for (const bool flag : {false, true}) {
    EXPECT_TRUE(_doHanleTriggerOnLife({flag, 0.5f}, 499, 1000));
    EXPECT_FALSE(_doHanleTriggerOnLife({flag, 0.5f}, 500, 1000));
    EXPECT_EQ(_doHanleTriggerOnLife({flag, 0.5f}, 501, 1000), flag);
    // A loss of 300 from 1000 is 0.3 and exceeds the threshold of 0.2, yet it fires with the flag
    // alone. A gain of the same size fires either way.
    EXPECT_EQ(_doHanleTriggerOnLifeChange({flag, 0.2f}, 900, 600, 1000), flag);  // lost
    EXPECT_TRUE(_doHanleTriggerOnLifeChange({flag, 0.2f}, 600, 900, 1000));      // gained
    // A change exactly as large as the threshold doesn't fire. That also keeps a threshold of 0
    // quiet while the life stands still.
    EXPECT_FALSE(_doHanleTriggerOnLifeChange({flag, 0.2f}, 700, 900, 1000));
    EXPECT_FALSE(_doHanleTriggerOnLifeChange({flag, 0.f}, 700, 700, 1000));
  }
}

// --- Drops ---

TEST_F(Rules, DrawsByWeight) {
  int first = 0;
  for (int i = 0; i < 4000; ++i) {
    // The pool is built anew in each round because picking takes entries out of it. Entry 0 has 10
    // of 40 parts of the weight, hence the quarter expected below.
    std::vector<SRandomProbInfo> pool{{0, 10}, {1, 0}, {2, 30}};
    std::vector<unsigned short> picked;
    ASSERT_EQ(GetRandomProbInfoA(pool, picked, 1), 1);
    ASSERT_NE(picked.at(0), 1);
    first += picked[0] == 0;
  }
  EXPECT_NEAR(first / 4000.f, 0.25, 0.03);

  std::vector<SRandomProbInfo> pool{{4, 10}, {5, 0}, {6, 30}};
  std::vector<unsigned short> picked;
  // The result isn't the number of picks: here it is 0 after two picks, and below it is 2 after
  // none.
  EXPECT_EQ(GetRandomProbInfo(pool, picked, 9), 0);  // stops at the weightless one
  EXPECT_THAT(picked, testing::UnorderedElementsAre(4, 6));
  EXPECT_EQ(pool.size(), 1u);
  picked.clear();
  const uint32_t before = g_oRandom;
  EXPECT_EQ(GetRandomProbInfoA(pool, picked, 2), 2);
  EXPECT_TRUE(picked.empty());
  EXPECT_NE(g_oRandom, before);  // it draws all the same
}

TEST_F(Rules, DropPackages) {
  // Each pair is a group and its chance in ten-thousandths, so group 2 never drops from package 1
  // and groups 1, 3 and 9 are always tried. Group 9 has no rows.
  rows(g_oTblDropPackage, "DropPackageID DropGroup", {"1 1;10000|2;0|3;10000|9;10000", "2 2;10000"});
  // A drop item is id;count;weight, and rows with id 0 belong to the group above them. Group 1
  // gives one to three items and may repeat them; group 3 always gives two of 60007.
  rows(g_oTblDropGroup, "DropGroupID MinNum MaxNum DropItem IsRepeat",
       {"1 1 3 60002;1;5 1", "0 0 0 60000;4;5 0", "2 3 1 60004;1;1 0", "0 0 0 60005;1;1 0",
        "0 0 0 60006;1;1 0", "3 2 2 60007;1;1 1"});
  std::set<size_t> counts;
  for (int i = 0; i < 100; ++i) {
    std::vector<SItemInfo> items;
    ASSERT_TRUE(BattleDropPackage::RandDropPackage(1, items));
    ASSERT_GE(items.size(), 3u);
    // Takes off the two items of group 3, which leaves the number that group 1 drew. All three
    // numbers have to turn up within the hundred rounds.
    counts.insert(items.size() - 2);
    EXPECT_EQ(items.back().m_nItem, 60007);
    for (const SItemInfo& item : items) EXPECT_EQ(item.m_nCount, item.m_nItem == 60000 ? 4 : 1);
  }
  EXPECT_THAT(counts, ElementsAre(1u, 2u, 3u));
  // An unknown group is reported and skipped; the package as a whole still succeeds.
  EXPECT_EQ(lines.back(), "CGMItemMgr::RandDropPackage, can not get drop group 9");
  std::vector<SItemInfo> items;
  EXPECT_TRUE(BattleDropPackage::RandDropPackage(2, items));  // from 3 to 1: two
  EXPECT_EQ(items.size(), 2u);
  // An unknown package fails and leaves the list as it was.
  EXPECT_FALSE(BattleDropPackage::RandDropPackage(7, items));
  EXPECT_EQ(items.size(), 2u);
}

// --- Where an incoming missile is announced ---

TEST_F(Rules, MissileWarningsStandAtTheEdge) {
  const engine::Size window{640, 1136};
  // The lean of the window's diagonal from the vertical. Its slope is 1136 / 640 = 1.775, the
  // factor in the places below.
  const float lean = std::atan(640 / 1136.f), pi = 3.1415925f;
  // Warnings keep 70 away from the edge: 1136 - 70 = 1066 and 640 - 70 = 570. The target's height
  // is scaled by 0.5, from 400 to 200.
  const struct {
    bool diagonal;
    float angle;
    engine::Vec2 place;
  } cases[] = {{false, 0, {300, 1066}},
               {false, pi / 2, {570, 200}},
               {false, pi, {300, 70}},
               {false, 1.5f * pi, {70, 200}},
               {true, -lean, {70, 200 + 230 * 1.775f}},
               {true, pi + lean, {70, 200 - 230 * 1.775f}},
               {true, lean, {570, 200 + 270 * 1.775f}},
               {true, pi - lean, {570, 200 - 270 * 1.775f}}};
  engine::Vec2 place;
  for (const auto& [diagonal, angle, wanted] : cases) {
    ASSERT_TRUE(PlaceMissileWarning(diagonal, angle, {300, 400}, window, 0.5f, place)) << angle;
    EXPECT_NEAR(place.x, wanted.x, 0.1) << angle;
    // The table gives the climb of a diagonal before scaling. From x 300 to 70 it is 230 * 1.775 =
    // 408, and half of that is added to 200.
    if (!diagonal)
      EXPECT_NEAR(place.y, wanted.y, 0.1) << angle;
    else
      EXPECT_NEAR(place.y, 200 + (wanted.y - 200) / 2, 0.1) << angle;
  }
  // Each kind takes just its own directions: 0 isn't a diagonal, and 1 isn't one of the four
  // straight angles.
  EXPECT_FALSE(PlaceMissileWarning(true, 0, {300, 400}, window, 1, place));
  EXPECT_FALSE(PlaceMissileWarning(false, 1, {300, 400}, window, 1, place));
}

// --- Hit boxes from files ---

TEST_F(Rules, HitBoxesOfAModel) {
  std::filesystem::create_directories(folder + "battlescene/box");
  const std::string square =
      "<array><string>{-1.5,-2}</string><string>{1,0}</string><string>{0,3}</string></array>";
  const std::string circle =
      "<key>circle</key><dict><key>radius</key><real>7.5</real><key>position</key><string>{3,-4}</string></"
      "dict>";
  const auto form = [](int n, const std::string& fixtures) {
    return "<key>form" + std::to_string(n) + "</key><dict><key>fixtures</key><array>" + fixtures +
           "</array></dict>";
  };
  // The stream is a temporary, so the file is written and closed at the end of this statement,
  // before the boxes are read.
  std::ofstream(folder + "battlescene/box/boss.plist")
      << "<?xml version=\"1.0\"?><plist version=\"1.0\"><dict><key>bodies</key><dict>"
      << form(0, "<dict><key>polygons</key><array>" + square + square + "</array>" + circle +
                     "</dict><dict>" + circle + "</dict>")
      << form(1, "<dict><key>polygons</key><array/></dict>") << form(3, "") << "</dict></dict></plist>";
  const std::vector<ModelForm> forms = BattleCollision::GetModelBox("battlemodel/monster/boss.png");
  // form3 stands behind a gap in the numbers and has no fixtures; it doesn't become a form. form1
  // does, since its fixture counts even with an empty list of polygons.
  ASSERT_EQ(forms.size(), 2u);
  ASSERT_EQ(forms[0].m_oVecBox.size(), 2u);
  ASSERT_EQ(forms[0].m_oVecBox[0].m_oVecShape.size(), 2u);  // the circle beside polygons doesn't count
  EXPECT_THAT(forms[0].m_oVecBox[0].m_oVecShape[1].m_oVecPoint,
              ElementsAre(engine::Vec2{-1.5f, -2}, engine::Vec2{1, 0}, engine::Vec2{0, 3}));
  const ModelShape& round = forms[0].m_oVecBox[1].m_oVecShape.at(0);
  EXPECT_EQ(round.m_nKind, ModelShape::Circle);
  EXPECT_EQ(round.m_oCenter, (engine::Vec2{3, -4}));
  EXPECT_EQ(round.m_fRadius, 7.5f);
  EXPECT_TRUE(forms[1].m_oVecBox.at(0).m_oVecShape.empty());
  EXPECT_EQ(BattleCollision::GetModelBox("boss").size(), 2u);
  EXPECT_TRUE(BattleCollision::GetModelBox("boss.png").empty());  // without a folder the name is whole
  // A dot in the folder isn't taken for the start of an extension.
  EXPECT_EQ(BattleCollision::GetModelBox("some.folder/boss").size(), 2u);
}
